/*
 * Runs a creature's flames and soot off one clock, since. Touch sets it back to 0, while Blacken
 * and PutOut bring it to the end of the flames. Frame reads it: before FlameSeconds it darkens the
 * body and calls Flicker, afterwards it fades the soot, and at none it switches the component off
 * until the next touch wakes it.
 */
namespace Tavrel.Content.Hazards;

/// <summary>Whom a fire has touched: flames in his clothes for a moment, and soot for longer. The fire itself does the harm.</summary>
internal sealed class Scorched : Component
{
    private const float FlameSeconds = 2, SecondsBetweenFlames = 0.07f, BeforeHim = 0.7f, Blackest = 0.65f, SecondsToBlacken = 0.7f, SootSeconds = 12;

    private static readonly ParticleStyle
        flame = ParticleStyle.Fire with { SizeFrom = 0.17f, SizeTo = 0.08f, Life = 0.55f, Rise = 1.5f, Spread = 0.2f },
        smoke = ParticleStyle.Smoke with { From = Paints.Charcoal, SizeFrom = 0.12f, SizeTo = 0.4f, Life = 1.2f };

    private static readonly Bone[] burning = [Bone.Chest, Bone.ArmL, Bone.Hips, Bone.ElbowR, Bone.Neck, Bone.ElbowL, Bone.KneeR, Bone.ArmR, Bone.KneeL];

    private Creature body = null!;
    private float since, untilFlame;
    private int flames;

    public static void Touch(SceneObject whom)
    {
        if (whom.GetInChildren<Creature>() is not { } body) return;
        var scorched = body.Object.GetOrAdd<Scorched>();
        scorched.since = 0;
        scorched.Enabled = true;
    }

    /// <summary>Only soot, and at once.</summary>
    public static void Blacken(Creature body)
    {
        // With the clock already at FlameSeconds, Frame skips flames and darkening and only fades,
        // so the soot has to be set here.
        var scorched = body.Object.GetOrAdd<Scorched>();
        (scorched.since, body.Soot, scorched.Enabled) = (FlameSeconds, Blackest, true);
    }

    /// <summary>It has gone under. The soot stays.</summary>
    public static void PutOut(SceneObject whom)
    {
        if (whom.Get<Scorched>() is not { } scorched) return;
        scorched.since = MathF.Max(scorched.since, FlameSeconds);
        ParticleQueue.Emit(ParticleStyle.Smoke, whom.Position + Vector3.UnitY * 0.4f, 16, Vector3.UnitY);
    }

    protected override void Created() => body = Object.Need<Creature>();

    protected override void SwitchedOff() => body.Soot = 0;

    protected override void Frame()
    {
        since += GameTime.Delta;
        if (since < FlameSeconds)
        {
            // From clean, full black takes 0.7 seconds. A body touched again while it fades
            // darkens from the soot it still has.
            body.Soot = MathF.Min(Blackest, body.Soot + Blackest / SecondsToBlacken * GameTime.Delta);
            if ((untilFlame -= GameTime.Delta) < 0) Flicker();
            return;
        }
        body.Soot = MathF.Max(0, body.Soot - Blackest / SootSeconds * GameTime.Delta);
        // Max stops at exactly 0, so this equality is met, 12 seconds after the flames if he was
        // at his blackest.
        if (body.Soot == 0) Enabled = false;
    }

    private void Flicker()
    {
        untilFlame = SecondsBetweenFlames;
        var place = body.Joint(burning[flames++ % burning.Length]);
        if (Camera.Main is { } camera) place -= camera.Object.Forward * BeforeHim; // or his body would hide them
        ParticleQueue.Emit(flame, place);
        // Every sixth flame, about 0.42 seconds apart. Over nine bones that falls on ElbowL, Hips
        // and KneeL in turn.
        if (flames % 6 == 0) ParticleQueue.Emit(smoke, place + Vector3.UnitY * 0.3f);
    }
}
