namespace Tavrel.Content.Enemies;

/// <summary>Whoever has been felled comes down with his whole weight: that is heard, raises what he falls on, and jolts the view.</summary>
internal sealed class FallenBody : Component
{
    /// <summary>Of the height at which its middle was, once it lies.</summary>
    private const float Lying = 0.4f;

    private const float LongestFall = 2.5f, Near = 9, Jolt = 0.55f;

    /// <summary>The dust flies up round the body, and not over it.</summary>
    private const int Puffs = 12;
    private const float Round = 0.5f, Outwards = 3.4f;

    /// <summary>Its radius among others: the stouter, the heavier.</summary>
    public float Girth;

    protected override void Started() => Object.Need<BaseCharacterController>().OnDeath += _ => StartRoutine(Land());

    private IEnumerator<Wait> Land()
    {
        var body = Object.Need<RagdollDie>();
        float stood = 0;
        for (float passed = 0; !body.IsFalling || Height() > stood * Lying; passed += GameTime.Delta)
        {
            if (passed > LongestFall) yield break; // it hangs over something, or has burst
            if (body.IsFalling) stood = MathF.Max(stood, Height());
            yield return Wait.Frame;
        }
        Strike(body.Middle with { Y = Position.Y });
        LooksRound.AtAFall(Position);
        if (PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, body.Middle) < Near) CameraController.Instance?.DoShake(Girth * Jolt);

        float Height() => body.Middle.Y - Position.Y;
    }

    /// <summary>A body strikes the ground there.</summary>
    public static void Strike(Vector3 place)
    {
        place.Y += 0.1f;
        bool isWater = Underfoot.Struck(place) == Ground.Water;
        SoundSource.PlayAt(Audio.Clip(isWater ? "blow-water" : "body-falls"), place);
        ParticleQueue.EmitRing(isWater ? MissedBlow.Splash : ParticleStyle.Scuff, place, Round, Puffs, Outwards);
    }
}
