using Tavrel.Game.Building;

namespace Tavrel.Game.Characters;

/// <summary>The built parts that attackers go for. They are still solids, which no volume notices, so attackers look for them.</summary>
public static class Destructibles
{
    public const string Tag = "Destructible";

    /// <summary>Seconds between two looks.</summary>
    public const float LookEvery = 0.2f;
    private const float Reach = 0.8f, Height = 0.7f;

    private static readonly List<Collider> found = [];

    /// <summary>The distance to the nearest of the buildings; 100000 when there is none.</summary>
    public static float Distance(Vector3 point, List<SceneObject> buildings) =>
        buildings.Select(part => Vector3.Distance(part.Position, point)).Append(100_000).Min();

    /// <summary>Keeps a list of what a character touches, in the order in which he came to touch it.</summary>
    public static void UpdateTouched(Vector3 feet, List<SceneObject> touched)
    {
        found.Clear();
        PhysicsQuery.Overlap(feet + Vector3.UnitY * Height, Reach, found);
        touched.RemoveAll(static part => !IsFound(part));
        foreach (var shape in found)
            if (shape.Object.Tag == Tag && !touched.Contains(shape.Object)) touched.Add(shape.Object);
        found.Clear();

        static bool IsFound(SceneObject part)
        {
            foreach (var shape in found) if (shape.Object == part) return true;
            return false;
        }
    }

    /// <returns>The record of the part, if it can be ruined and still stands.</returns>
    public static BuildingItem? Breakable(SceneObject? part) =>
        part.OrNone()?.GetInParent<BuildingController>()?.buildingItem is
            { BuildingInventoryItem.isCanBeRuined: true, Durability: > 0 } item ? item : null;
}
