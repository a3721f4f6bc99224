namespace Tavrel.Content.Gear;

/// <summary>
/// What is seen of a shot, whoever fires it: it lights up the ground and those who stand near, draws its line through the air, and strikes sparks
/// from a wall. It changes no outcome.
/// </summary>
internal static class Shots
{
    private const float Buckshot = 0.45f, LitWithin = 3.5f, Shine = 0.3f;

    /// <summary>Metres of the way over which a bullet is drawn out.</summary>
    private const float Longest = 4;

    /// <summary>Where a bullet strikes.</summary>
    private static readonly ParticleStyle strike = new(Paints.Paper * 1.6f, Paints.LampLight * 1.3f, 0.26f, 0.1f, 0.14f) { Soft = 0.8f, Spread = 0, Glows = true };

    private static readonly ParticleStyle chips = ParticleStyle.Splinter with { SizeFrom = 0.035f, Life = 0.6f };

    /// <param name="feet">Where the shooter stands.</param>
    /// <param name="target">Whom it hits, if anybody.</param>
    public static void Show(WeaponController gun, Vector3 feet, Vector3 end, SceneObject? target = null)
    {
        if (gun is not { Impact: { Tracers: > 0 } impact, Tip: { } muzzle }) return;
        gun.Object.GetInParent<BoneAttachment>()?.Settle();
        var place = muzzle.Position;
        if (impact.Flashes)
        {
            var hand = feet with { Y = place.Y };
            muzzle.GetInChildren<MuzzleLight>()?.Flash(hand, Euler.Direction(hand, end with { Y = place.Y }));
            muzzle.GetInChildren<MuzzleFire>()?.Flash();
            LightUp(hand);
        }
        if (impact.Burns) Flare.Fire(place, EndOf(place, end, out _), feet.Y, target);
        if (target != null) ParticleQueue.Emit(strike, EndOf(place, end, out _));
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, end - place));
        for (int line = 0; line < impact.Tracers; line++)
        {
            var (up, out_) = MathF.SinCos(line * 2.4f);
            Trace(impact, place, line == 0 ? end : end + (aside * out_ + Vector3.UnitY * up * 0.5f) * Buckshot);
        }
    }

    /// <summary>A bullet on its way from the muzzle, and what flies from a wall that it ends in.</summary>
    public static void Trace(Impact impact, Vector3 from, Vector3 to)
    {
        var way = Euler.Direction(from, to);
        float length = Vector3.Distance(from, EndOf(from, to, out bool hitsWall));
        float half = MathF.Min(length, Longest) / 2, speed = MathF.Max(length - half * 2, 0.1f) / impact.Trail.Life;
        ParticleQueue.Emit(impact.Trail with { Streak = half / speed }, from + way * half, 1, way * speed);
        if (!hitsWall) return;
        var end = from + way * (length - 0.1f);
        ParticleQueue.Emit(strike, end);
        ParticleQueue.Emit(impact.Sparks, end, 5, way * -2);
        ParticleQueue.Emit(chips, end, 4, way * -1.5f);
        ParticleQueue.Emit(ParticleStyle.Dust, end, 2, way * -0.5f);
    }

    private static Vector3 EndOf(Vector3 from, Vector3 to, out bool hitsWall)
    {
        var way = Euler.Direction(from, to);
        hitsWall = PhysicsQuery.Ray(from, way, Vector3.Distance(from, to), out var wall);
        return hitsWall ? from + way * wall.Distance : to;
    }

    /// <summary>Nobody behind a wall is lit.</summary>
    private static void LightUp(Vector3 muzzle)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            var there = one.Position with { Y = muzzle.Y };
            float away = Vector3.Distance(there, muzzle);
            if (away < LitWithin && one.Object.Get<Creature>() is { } body && !PhysicsQuery.Ray(muzzle, Euler.Direction(muzzle, there), away, out _))
                body.Flash = MathF.Max(body.Flash, Shine * (1 - away / LitWithin));
        }
    }
}
