namespace Tavrel.Content.Enemies;

/// <summary>
/// The entrance of whoever hunts from below: it lies in the mud up to its back until the hero comes near. Then the mud swells, and it breaks out
/// before the player's eyes. Whoever is hurt down there is up at once. Only where a quest has put it: others are met on their way.
/// </summary>
internal sealed class Surfaces : Component
{
    private const float Near = 7.5f, Waits = 0.5f, Deep = 1.1f;

    /// <summary>Seconds for which the mud swells, and for which it rises out of it and comes down again. Then it hunts.</summary>
    private const float Swells = 0.9f, Rises = 0.3f, Stands = 0.45f, Falls = 0.35f;

    private static readonly ParticleStyle
        clods = ParticleStyle.Splinter with
        {
            From = Paints.Earth * 0.8f, To = Paints.Earth * 0.6f, SizeFrom = 0.1f, SizeTo = 0.05f, Rise = 6.5f,
            Fall = 13, Spread = 2.8f, Life = 1,
        },
        ripple = new(Paints.Sand, Paints.Earth, 0.4f, 2.2f, 0.9f) { Alpha = 0.6f, Spread = 0, Flat = 1, Ring = 0.1f },
        bubble = new(Paints.Sand, Paints.Earth, 0.05f, 0.14f, 0.5f) { Rise = 0.5f, Spread = 0.4f };

    private readonly Pose leap = new();
    private EnemyCharacterController it = null!;
    private EnemyMovementController legs = null!;
    private Creature body = null!;
    private float age, untilBubble;
    private bool comes, isOut;

    private float Out => age - Swells;

    protected override void Started()
    {
        it = Object.Need<EnemyCharacterController>();
        legs = Object.Need<EnemyMovementController>();
        body = Object.Need<Creature>();
        if (it.IsDead || legs.isHunting || string.IsNullOrEmpty(it.QuestName) || Object.Get<ComesIn>() != null)
        {
            Destroy();
            return;
        }
        legs.searchMultiplayer = 0;
        legs.BreaksOutWithin = Near;
        body.Manner += Hold;
    }

    protected override void Frame()
    {
        if (it.IsDead || Out > Rises + Stands + Falls) Hunt();
        else if (!comes) Lurk();
        else Come();
    }

    protected override void SwitchedOff() => body.OrNone()?.Manner -= Hold;

    private void Lurk()
    {
        Bubble(0.5f);
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || PlayerMainCharacterController.IsArriving) return;
        if (!legs.isHunting && Vector3.Distance(hero.Position, Position) > Near) return;
        comes = true;
        if (!legs.isHunting) CameraController.Instance?.Meet(Object);
        SoundSource.PlayAt(Audio.Clip("step-water"), Position);
    }

    private void Come()
    {
        age = MathF.Max(age + GameTime.Delta, legs.isHunting ? Swells : 0);
        if (Out < 0)
        {
            Bubble(0.06f);
            if (PlayerMainCharacterController.Instance is { } hero) Object.Yaw = Euler.Yaw(hero.Position - Position);
        }
        else if (!isOut) BreakOut();
    }

    private void BreakOut()
    {
        isOut = true;
        ParticleQueue.Emit(Specialities.Mud, Position, 40);
        ParticleQueue.Emit(clods, Position + Vector3.UnitY * 0.3f, 30);
        ParticleQueue.Emit(ripple with { SizeTo = 4.5f }, Position + Vector3.UnitY * Signs.OverGrass);
        SoundSource.PlayAt(Audio.Clip("crocodile-hiss"), Position);
        CameraController.Instance?.DoShake();
    }

    private void Bubble(float seconds)
    {
        if ((untilBubble -= GameTime.Delta) > 0) return;
        untilBubble = seconds;
        var aside = Object.Right * (Random.Shared.NextSingle() - 0.5f) + Object.Forward * (2.4f * (Random.Shared.NextSingle() - 0.5f));
        ParticleQueue.Emit(bubble, Position + aside + Vector3.UnitY * 0.05f, 2);
        if (comes) ParticleQueue.Emit(Specialities.Mud, Position + aside, 1, Vector3.UnitY * 0.6f);
        ParticleQueue.Emit(ripple, Position + aside * 0.4f + Vector3.UnitY * Signs.OverGrass);
    }

    private void Hunt()
    {
        legs.searchMultiplayer = 1;
        legs.BreaksOutWithin = 0;
        if (!it.IsDead) legs.HeroSpotted();
        Destroy();
    }

    /// <summary>Up to its back in the mud; right under; up on its hind legs; and down.</summary>
    private void Hold(Pose pose)
    {
        if (Out < 0)
        {
            pose.Lift -= float.Lerp(Waits, Deep, MathF.Min(1, age * 2 / Swells));
            return;
        }
        float up = Math.Clamp(Out / Rises, 0, 1), down = Math.Clamp((Out - Rises - Stands) / Falls, 0, 1);
        up *= 2 - up;
        leap.Mix(pose, Blows.FromBelow.Struck, up * (1 - down * down));
        leap.Lift -= Deep * (1 - up);
        pose.Copy(leap);
    }
}
