/*
 * Lists a fixed house for tests: nine floors on cells 23 to 25 by 3 to 5, with walls, openings and
 * furniture on and around them. Durabilities of 0 or less, such as -420, count as ruins for the
 * pointer tools. Some angles lie a hair under a multiple of 90 or beyond a full turn: 899.999939
 * is two turns and almost 180 degrees.
 */
using static Tavrel.Game.Building.Cell.Positions;

namespace Tavrel.Debug;

/// <summary>A small house with ruins, and with durabilities and angles out of range.</summary>
internal static class TestLayout
{
    public static BuildingCollection Make() => new()
    {
        buildingItems =
        [
            Item("Floor", 24, 3, 0, Right, 200), Item("Floor", 25, 3, 0, Bottom, 200), Item("Floor", 25, 4, 0, Bottom, 200),
            Item("Floor", 24, 4, 0, Right, 200), Item("Floor", 23, 3, 0, Top, 200), Item("Floor", 23, 4, 0, Right, 200),
            Item("Floor", 23, 5, 0, Bottom, 200), Item("Floor", 24, 5, 0, Right, 200), Item("Floor", 25, 5, 0, Right, 200),
            Item("Ladder", 26, 3, 270, Left, 200), Item("Door", 25, 3, 90, Right, 20), Item("Window", 23, 4, 90, Left, 60),
            Item("Wall", 23, 3, 90, Left, -420), Item("Wall", 23, 3, 0, Bottom, -420), Item("Window", 24, 3, 0, Bottom, 60),
            Item("Wall", 25, 3, 0, Bottom, 50), Item("Window", 25, 4, 0, Right, 30), Item("Wall", 25, 5, 0, Right, 20),
            Item("Wall", 25, 5, 0, Top, -420), Item("Window", 24, 5, 0, Top, 40), Item("Wall", 23, 5, 0, Top, 30),
            Item("Bed", 23, 5, 90, Left, 150), Item("Wall", 23, 5, 0, Left, 50),
            Item("Box", 23, 4, 360, Left, 520, "Simple Box 1575639080680"),
            Item("Garden", 25, 7, 359.999939f, Left, 200, "Garden 157563917272"),
            Item("Carpentry Workbench", 24, 5, 269.999939f, Top, 140, "Carpentry Workbench 1575639518537"),
            Item("Stakes", 22, 3, 899.999939f, Left, -320), Item("Stakes", 23, 2, 90, Top, -244), Item("Stakes", 23, 6, 180, Right, 80),
            Item("Stakes", 23, 7, 180, Top, 120),
        ],
    };

    /// <summary>
    /// The cell is given as i, then j, followed by the angle and the side. Without a name of its
    /// own an item is called after its blueprint, so the nine floors share the uniqueName "Floor".
    /// </summary>
    private static BuildingItem Item(string blueprint, int i, int j, float angle, Cell.Positions side, float durability, string? name = null) => new()
    {
        blueprintName = blueprint, uniqueName = name ?? blueprint, cellI = i, cellJ = j, rotateAngle = angle,
        position = side, durability = durability,
    };
}
