using Tavrel.Game.Characters;

namespace Tavrel.Game.Tutorial;

/// <summary>A spot on a way past guns. The arrow leads over it for as long as the short way lies under their fire.</summary>
public sealed class WayRound : Component
{
    private const float Snap = 3;

    private static readonly PerRun<List<WayRound>> all = new(() => []);
    private static readonly PerRun<List<TurretController>> guns = new(() => []);
    private static readonly PerRun<(NavPath ToSpot, NavPath Onward)> other = new(() => (new(), new()));

    /// <summary>Replaces a way under fire by the one to such a spot, if he then comes less near to the guns.</summary>
    /// <returns>Where the way leads now; none if it stays as it is.</returns>
    public static Vector3? Find(Vector3 from, NavPath way)
    {
        const float Clearly = 0.1f;
        World.FindAll(all.Value);
        if (all.Value.Count == 0) return null;
        World.FindAll(guns.Value);
        float clearance = Clearance(from, way);
        if (clearance >= 1) return null;
        float better = clearance + Clearly;
        var (toSpot, onward) = other.Value;
        var goal = way.Corners[^1].Position;
        foreach (var spot in all.Value)
        {
            if (!NavQuery.Nearest(spot.Position, Snap, out var place)) continue;
            NavQuery.Find(place, goal, onward);
            if (Clearance(place, onward) < better) continue; // he is past them already
            if (IsBetter(from, place)) return Take(place);

            // The shortest way there may lead past the guns itself. Then another spot comes first.
            foreach (var earlier in all.Value)
                if (earlier != spot && NavQuery.Nearest(earlier.Position, Snap, out var first) && IsBetter(first, place) && IsBetter(from, first)) return Take(first);
        }
        return null;

        bool IsBetter(Vector3 start, Vector3 end) => NavQuery.Find(start, end, toSpot) && Clearance(start, toSpot) >= better;

        Vector3 Take(Vector3 place)
        {
            way.CopyFrom(toSpot);
            return place;
        }
    }

    /// <summary>How near the way comes to a gun, as a share of the gun's range.</summary>
    private static float Clearance(Vector3 from, NavPath way)
    {
        float least = float.MaxValue;
        foreach (var gun in guns.Value)
        {
            if (gun.isBroken) continue;
            var last = from;
            foreach (var corner in way.Corners)
            {
                least = MathF.Min(least, Distance(gun.Position, last, corner.Position) / gun.TargetingDistance);
                last = corner.Position;
            }
        }
        return least;
    }

    /// <summary>From a point to a leg of the way, over the ground.</summary>
    internal static float Distance(Vector3 point, Vector3 start, Vector3 end)
    {
        Vector2 at = new(point.X - start.X, point.Z - start.Z), leg = new(end.X - start.X, end.Z - start.Z);
        float share = leg == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(at, leg) / leg.LengthSquared(), 0, 1);
        return (at - leg * share).Length();
    }
}
