using Tavrel.Game.Characters;

namespace Tavrel.Game.Tutorial;

/// <summary>A spot on a way past guns. The arrow leads over it for as long as the short way lies under their fire.</summary>
public sealed class WayRound : Component
{
    private const float Snap = 3;

    private static readonly PerRun<List<WayRound>> all = new(() => []);
    private static readonly PerRun<List<TurretController>> guns = new(() => []);
    private static readonly PerRun<NavPath> other = new(() => new());

    /// <summary>Replaces a way under fire by the one to such a spot.</summary>
    /// <returns>Where the way leads now; none if it stays as it is.</returns>
    public static Vector3? Find(Vector3 from, NavPath way)
    {
        World.FindAll(all.Value);
        if (all.Value.Count == 0) return null;
        World.FindAll(guns.Value);
        if (!IsUnderFire(from, way)) return null;
        foreach (var spot in all.Value)
        {
            if (!NavQuery.Nearest(spot.Position, Snap, out var place) || !NavQuery.Find(from, place, other.Value) || IsUnderFire(from, other.Value)) continue;
            way.CopyFrom(other.Value);
            return place;
        }
        return null;
    }

    private static bool IsUnderFire(Vector3 from, NavPath way)
    {
        foreach (var gun in guns.Value)
        {
            if (gun.isBroken) continue;
            var last = from;
            foreach (var corner in way.Corners)
            {
                if (Distance(gun.Position, last, corner.Position) < gun.TargetingDistance) return true;
                last = corner.Position;
            }
        }
        return false;
    }

    /// <summary>From a point to a leg of the way, over the ground.</summary>
    internal static float Distance(Vector3 point, Vector3 start, Vector3 end)
    {
        Vector2 at = new(point.X - start.X, point.Z - start.Z), leg = new(end.X - start.X, end.Z - start.Z);
        float share = leg == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(at, leg) / leg.LengthSquared(), 0, 1);
        return (at - leg * share).Length();
    }
}
