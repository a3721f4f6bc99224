namespace Tavrel.Content.Gear;

/// <summary>
/// What is seen of a shot, whoever fires it: it lights up the ground and those who stand near, draws its line through the air, and strikes sparks
/// from a wall. It changes no outcome.
/// </summary>
internal static class Shots
{
    private const float Step = 0.45f, Buckshot = 0.45f, LitWithin = 3.5f, Shine = 0.3f;

    private static readonly ParticleStyle chips = ParticleStyle.Splinter with { SizeFrom = 0.035f, Life = 0.6f };

    /// <param name="feet">Where the shooter stands.</param>
    public static void Show(WeaponController gun, Vector3 feet, Vector3 end)
    {
        if (gun is not { Impact: { Tracers: > 0 } impact, Tip: { } muzzle }) return;
        gun.Object.GetInParent<BoneAttachment>()?.Settle();
        var place = muzzle.Position;
        if (impact.Light is { } light)
        {
            muzzle.GetInChildren<MuzzleLight>()?.Flash();
            ParticleQueue.Emit(light, place with { Y = feet.Y });
            LightUp(place);
        }
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, end - place));
        for (int line = 0; line < impact.Tracers; line++)
        {
            var (up, out_) = MathF.SinCos(line * 2.4f);
            Trace(impact, place, line == 0 ? end : end + (aside * out_ + Vector3.UnitY * up * 0.5f) * Buckshot);
        }
    }

    private static void Trace(Impact impact, Vector3 from, Vector3 to)
    {
        var way = Euler.Direction(from, to);
        float length = Vector3.Distance(from, to);
        bool hitsWall = PhysicsQuery.Ray(from, way, length, out var wall);
        if (hitsWall) length = wall.Distance;
        ParticleQueue.Emit(impact.Trail, from + way * (length * (0.5f - impact.Trail.Life / 2)), 1, way * length);
        for (float at = 0.3f; impact.Wake != null && at < length - 0.3f; at += Step) ParticleQueue.Emit(impact.Wake, from + way * at);
        var end = from + way * (length - 0.1f);
        if (hitsWall)
        {
            ParticleQueue.Emit(impact.Sparks, end, 5, way * -2);
            ParticleQueue.Emit(chips, end, 4, way * -1.5f);
            ParticleQueue.Emit(ParticleStyle.Dust, end, 2, way * -0.5f);
        }
        if (impact.Blaze != null) ParticleQueue.Emit(impact.Blaze, end, 16);
    }

    private static void LightUp(Vector3 muzzle)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            float away = Vector3.Distance(one.Position, muzzle);
            if (away < LitWithin && one.Object.Get<Creature>() is { } body) body.Flash = MathF.Max(body.Flash, Shine * (1 - away / LitWithin));
        }
    }
}
