/*
 * Looks for figures that stand too close together or have a thing through the chest. Overlaps
 * picks out the figures and props that count, compares them, and leaves the exact test against a
 * prop's mesh to IsIn. It is an iterator, so nothing is looked up until the result is enumerated.
 */
namespace Tavrel.Content.Check;

/// <summary>Finds people on their feet who stand in each other, or with their chests in a thing.</summary>
internal static class BodyCheck
{
    private const float Apart = 0.65f, HalfAChest = 0.15f, HeightOfChest = 1.15f, OnHisFeet = 0.7f;

    /// <returns>What is wrong, in words.</returns>
    public static IEnumerable<string> Overlaps(List<Creature> figures)
    {
        // Hips no more than 0.7 above the left foot mean sitting or lying, which doesn't count.
        // Figures with a NavAgent are left out too.
        var standing = figures.FindAll(static one => one is { Model: not null, HeldBy: null } && one.Joint(Bone.Hips).Y - one.Joint(Bone.FootL).Y > OnHisFeet
            && one.Object.Get<NavAgent>() == null);
        var things = World.FindAll<Prop>().FindAll(static thing => thing is { Model: not null, Fade: < 0.5f });
        for (int i = 0; i < standing.Count; i++)
        {
            var one = standing[i];
            // Looks only at earlier figures, so each pair is reported once.
            for (int other = 0; other < i; other++)
                if (Vector3.Distance(one.Position, standing[other].Position) < Apart) yield return $"{one.Name} stands in {standing[other].Name} at {one.Position}";
            // What belongs to the figure itself is passed over, and only the first thing found is
            // reported.
            if (things.Find(thing => !thing.Object.IsWithin(one.Object) && IsIn(thing, one.Position with { Y = one.Position.Y + HeightOfChest })) is { } solid)
                yield return $"{one.Name} at {one.Position} stands in {solid.Object.Name} at {solid.Position}";
        }
    }

    private static bool IsIn(Prop thing, Vector3 chest)
    {
        var (low, high) = thing.Bounds;
        // Clamping gives the nearest point of the bounds, or the chest itself if it is inside,
        // which spares distant things the test against their mesh.
        if (Vector3.Distance(Vector3.Clamp(chest, low, high), chest) > HalfAChest) return false;
        return Crosses(Vector3.UnitX) || Crosses(Vector3.UnitZ);

        bool Crosses(Vector3 side)
        {
            // Both ends are taken into the thing's own space, so its turn and scale are allowed
            // for. The direction is the full 0.3 across the chest, and within: 1 stops at its far
            // end.
            var from = thing.Object.ToLocal(chest - side * HalfAChest);
            return thing.Model!.Mesh.IsHit(from, thing.Object.ToLocal(chest + side * HalfAChest) - from, within: 1);
        }
    }
}
