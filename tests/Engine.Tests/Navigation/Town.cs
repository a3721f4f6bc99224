/*
 * Builds a repeatable town in the current World: the ground first, then houses in a square grid,
 * then props scattered clear of them. Houses are put together from the static helpers Floor and
 * Box, which tests also call directly for small scenes. Props and Anywhere draw from one Random
 * with a fixed seed, so an added or removed draw shifts the places that come after it.
 */
namespace Tavrel.Engine.Tests.Navigation;

/// <summary>Houses with rooms, doors, ramps and upper floors, and trees and fences between them.</summary>
internal sealed class Town
{
    private const float Storey = 3, Room = 7, Thickness = 0.2f, DoorWidth = 1.4f;
    private readonly Random random = new(7);
    private readonly List<(Vector2 Low, Vector2 High)> houses = [];

    public List<NavGate> Doors { get; } = [];
    public Vector2 Size { get; }

    public Town(Vector2 size, int houses, int storeys, int props)
    {
        Size = size;
        Floor(default, size, 0, 0);
        // Nine houses give three columns with corners at 12, 58 and 104. A house is 21 m wide, so
        // the town must then reach past 125. With no houses the loop is skipped and nothing is
        // divided by the zero columns.
        int columns = (int)MathF.Ceiling(MathF.Sqrt(houses));
        for (int i = 0; i < houses; i++) House(new Vector2(12 + i % columns * 46, 12 + i / columns * 46), 3, 3, storeys);
        while (props > 0) Prop(ref props);
    }

    /// <summary>
    /// Guesses on the ground or one storey up until a guess lies within 1 m of the mesh, so it does
    /// not return while there is no mesh to find.
    /// </summary>
    public Vector3 Anywhere()
    {
        while (true)
        {
            var guess = new Vector3(random.NextSingle() * Size.X, random.Next(2) * Storey, random.NextSingle() * Size.Y);
            if (NavQuery.Nearest(guess, 1, out var place)) return place;
        }
    }

    /// <summary>
    /// The end height belongs to the edge at high Z, so a ramp slopes only along Z.
    /// </summary>
    public static NavFloor Floor(Vector2 low, Vector2 high, float height, int area, float? endHeight = null) =>
        new SceneObject("floor").Add<NavFloor>(floor =>
        {
            floor.Area = area;
            floor.Outline =
            [
                new(low.X, height, low.Y), new(high.X, height, low.Y),
                new(high.X, endHeight ?? height, high.Y), new(low.X, endHeight ?? height, high.Y),
            ];
        });

    public static T Box<T>(Vector2 centre, Vector2 size, float bottom, float height, float yaw = 0) where T : NavWall, new() =>
        new SceneObject("box") { Position = new(centre.X, bottom, centre.Y), Yaw = yaw }.Add<T>(box =>
        {
            box.Size = new(size.X, height, size.Y);
            box.Centre = new(0, height / 2, 0);
            // A gate blocks while it is enabled, so gates start open and other walls start solid.
            box.Enabled = typeof(T) != typeof(NavGate);
        });

    private void House(Vector2 corner, int columns, int rows, int storeys)
    {
        var end = corner + new Vector2(columns, rows) * Room;
        houses.Add((corner, end));
        Floor(corner, end, 0, 1);
        for (int storey = 0; storey < storeys; storey++)
        {
            float bottom = storey * Storey;
            // Walls between rooms have doors, outer walls none but the entrance on the ground.
            // Three by three rooms make 13 doors there and 12 on each higher storey.
            for (int row = 0; row <= rows; row++)
                for (int column = 0; column < columns; column++)
                    Wall(corner + new Vector2(column, row) * Room, true, bottom,
                        row is > 0 && row < rows || (row == 0 && storey == 0 && column == 1));
            for (int column = 0; column <= columns; column++)
                for (int row = 0; row < rows; row++)
                    Wall(corner + new Vector2(column, row) * Room, false, bottom, column is > 0 && column < columns);
            if (storey + 1 == storeys) break;

            // A ramp along the outer wall, and the next floor around the opening above it.
            var foot = corner + new Vector2(0.1f, storey % 2 * Room + 1.5f);
            // Odd storeys shift the ramp by one room, so it does not start in the opening of the
            // ramp below. The opening begins 1 m along, where the ramp has risen 0.75 m and leaves
            // 2.25 m of headroom.
            Floor(foot, foot + new Vector2(1.6f, 4), bottom, 1, bottom + Storey);
            Vector2 open = foot + new Vector2(0, 1), close = foot + new Vector2(1.6f, 4);
            Floor(corner, new Vector2(end.X, open.Y), bottom + Storey, 1);
            Floor(new Vector2(corner.X, close.Y), end, bottom + Storey, 1);
            Floor(new Vector2(corner.X, open.Y), new Vector2(open.X, close.Y), bottom + Storey, 1);
            Floor(new Vector2(close.X, open.Y), new Vector2(end.X, close.Y), bottom + Storey, 1);
        }
    }

    private void Wall(Vector2 from, bool alongX, float bottom, bool hasDoor)
    {
        float left = (Room - DoorWidth) / 2, right = (Room + DoorWidth) / 2;
        if (!hasDoor) Piece<NavWall>(0, Room);
        else
        {
            Piece<NavWall>(0, left);
            Piece<NavWall>(right, Room);
            Doors.Add(Piece<NavGate>(left, right));
        }

        T Piece<T>(float start, float end) where T : NavWall, new()
        {
            var along = alongX ? Vector2.UnitX : Vector2.UnitY;
            return Box<T>(from + along * (start + end) / 2, along * (end - start) + (Vector2.One - along) * Thickness, bottom, Storey - 0.2f);
        }
    }

    private void Prop(ref int left)
    {
        var place = new Vector2(random.NextSingle(), random.NextSingle()) * Size;
        foreach (var (low, high) in houses)
            if (place.X > low.X - 3 && place.X < high.X + 3 && place.Y > low.Y - 3 && place.Y < high.Y + 3) return;
        // Only a prop that is placed counts down; a spot within 3 m of a house has returned above,
        // and the constructor's loop tries again.
        var size = left-- % 4 == 0 ? new Vector2(6, 0.2f) : new Vector2(0.4f + random.NextSingle() * 2, 0.4f + random.NextSingle() * 2);
        Box<NavWall>(place, size, 0, 1.5f, random.NextSingle() * 180);
    }
}
