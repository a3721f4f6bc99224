namespace Tavrel.Content.Npcs;

/// <summary>Ground beside a fight, for those who have no part in it: behind the hero, away from all enemies, and out of the way of those who charge.</summary>
internal static class Refuge
{
    /// <summary>More metres than this to the next fighter make no difference.</summary>
    private const float Enough = 6;

    /// <summary>A blow goes on so many metres behind the hero. Beside its lane one is as safe as at so many times the distance from a fighter.</summary>
    private const float LaneBehindHim = 6, BesideALane = 2.5f;

    /// <summary>Nobody runs past the fight to get away from it.</summary>
    private const float OnTheirSide = 0.4f;

    /// <summary>Nor does he leave the hero: each metre beyond this is as bad as one nearer to a fighter.</summary>
    private const float Farthest = 7;

    private const float ElbowRoom = 1, Toll = 0.12f;
    private const int Ways = 16;

    /// <summary>The best place within a straight walk. It may be where he stands.</summary>
    /// <param name="taken">The places of all who look for one.</param>
    /// <param name="own">Which of them is his.</param>
    public static Vector3 From(Vector3 place, List<Vector3> taken, int own)
    {
        var best = place;
        float most = Worth(place);
        for (int i = 0; i < Ways; i++)
            foreach (float length in (ReadOnlySpan<float>)[3, 6, 9])
            {
                var way = Vector3.Transform(Vector3.UnitZ, Euler.Of(i * 360f / Ways)) * length;
                bool isClear = NavQuery.IsClear(place, place + way, out var end);
                if (Worth(end) is var worth && worth > most) (best, most) = (end, worth);
                if (!isClear) break;
            }
        return best;

        float Worth(Vector3 there)
        {
            for (int i = 0; i < taken.Count; i++) if (i != own && Vector3.DistanceSquared(taken[i], there) < ElbowRoom * ElbowRoom) return float.MinValue;
            return Room(there) + MathF.Min(0, Room((place + there) / 2) - ElbowRoom) - Toll * Vector3.Distance(place, there);
        }
    }

    /// <summary>Metres to the next fighter, less those that he is too far from the hero.</summary>
    public static float Room(Vector3 place)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || LocationSettings.Instance is not { } here) return Enough;
        float toHero = Vector3.Distance(place, hero.Position), room = MathF.Min(Enough, toHero);
        foreach (var one in here.EnemyBaseControllers)
        {
            if (one == null || one.IsDead) continue;
            float away = Vector3.Distance(place, one.Position);
            room = MathF.Min(room, away < toHero ? away * OnTheirSide : away);
            if (one.MovementController is not { IsOnHunt: true }) continue;
            var way = (hero.Position - one.Position) with { Y = 0 };
            float length = way.Length();
            if (length > 0.1f) way /= length;
            float along = Math.Clamp(Vector3.Dot(place - one.Position, way), 0, length + LaneBehindHim);
            room = MathF.Min(room, BesideALane * Vector3.Distance(place, one.Position + way * along));
        }
        return room - MathF.Max(0, toHero - Farthest);
    }
}
