namespace Tavrel.Content.Hazards;

/// <summary>What is seen and heard where a trap strikes somebody: a flash that lights him up, sparks, and a sound. The trap itself does the harm.</summary>
internal sealed class TrapStroke : Component
{
    /// <summary>So far before his chest towards the player, or his body would hide it.</summary>
    private const float BeforeHim = 0.45f;

    private static readonly ParticleStyle
        flash = new(Paints.Paper * 2, Paints.LampLight * 1.5f, 0.42f, 0.1f, 0.13f) { Soft = 0.5f, Spread = 0, Glows = true },
        sparks = new(Paints.Paper * 1.4f, Paints.Ember * 1.3f, 0.026f, 0.01f, 0.5f) { Spread = 3.6f, Rise = 1.4f, Fall = 9, Streak = 0.05f, Glows = true },
        singed = ParticleStyle.Smoke with { SizeFrom = 0.1f, SizeTo = 0.36f, Life = 1.1f, Spread = 0.3f };

    private MuzzleLight light = null!;

    /// <summary>What a trap does to whomever it strikes.</summary>
    /// <param name="burns">It also leaves smoke.</param>
    public static Action<SceneObject> With(string sound, bool burns = false) => whom =>
    {
        if (whom.GetInChildren<Creature>() is not { } body) return;
        var place = body.Joint(Bone.Chest);
        if (Camera.Main is { } camera) place += Euler.Direction(place, camera.Position) * BeforeHim;
        ParticleQueue.Emit(flash, place);
        ParticleQueue.Emit(sparks, place, 16);
        if (burns) ParticleQueue.Emit(singed, place, 5);
        SoundSource.PlayAt(Audio.Clip(sound), place);
        var light = body.Object.Child("Trap stroke") ?? new SceneObject("Trap stroke", body.Object);
        light.Position = place;
        light.GetOrAdd<TrapStroke>().light.Flash();
    };

    protected override void Created() => light = Object.Add<MuzzleLight>(static flash => (flash.Strength, flash.Reach, flash.ByDay) = (0.8f, 4, 0.6f));
}
