namespace Tavrel.Content.Models;

/// <summary>What a house is put together from. All parts are two metres long and run along X, with the room at +Z.</summary>
public sealed record HouseParts(Model Floor, Model Tiles, Model Wall, Model Window, Model Door, Model Doorway, Model LowWall, Model Sill, Model Post,
    Model LowPost)
{
    public static HouseParts Of(Func<MeshKit> floor, Func<MeshKit> tiles, Func<MeshKit> wall, Func<MeshKit> window, Func<bool, MeshKit> door,
        Func<MeshKit> lowWall, Func<MeshKit> sill, Func<MeshKit> post, Func<MeshKit> lowPost) =>
        new(new(floor), new(tiles), new(wall, tall: true, shade: 0.9f), new(window, tall: true, shade: 0.9f),
            new(() => door(true), tall: true, shade: 0.9f) { IsDoorway = true }, new(() => door(false), tall: true, shade: 0.9f) { IsDoorway = true },
            new(lowWall, shade: 0.9f), new(sill), new(post, shade: 0.5f), new(lowPost, shade: 0.5f));
}

/// <summary>
/// A house on a grid of two-metre cells, drawn as a plan, north at the top. Between the cells stand the edges:
/// '-' and '|' walls, 'w' windows, 'd' doors that stand open, 'D' doorways for real doors, a space for none.
/// Cells are '.' floor, 't' tiles, a space for nothing.
/// Walls between the camera and a room are cut low, so that the room can be seen.
/// </summary>
public sealed class House
{
    public const float Cell = 2, Height = 2.3f;

    /// <summary>Of the upper faces of low walls: the wall's own colour in the shade, so that they are quiet and nobody takes them for steps.</summary>
    internal static Vector3 CutFace(Vector3 wall) => wall * 0.62f;

    private readonly HouseParts parts;
    private readonly Vector2 corner;

    /// <summary>What was cut low at its outer walls, as it would be at full height.</summary>
    internal List<(Model Part, Vector2 At, float Turn)> CutAway { get; } = [];

    internal bool IsPost(Model part) => part == parts.Post;

    /// <summary>The walls at full height: behind them is no room, as the camera sees it.</summary>
    internal List<(Vector2 At, float Turn)> Backs { get; } = [];

    internal Site Site { get; }

    /// <summary>They stay dry.</summary>
    internal RoofedRooms Roofed { get; }

    /// <summary>The cells of the house, room by room: what no wall or door divides is one room.</summary>
    internal List<List<Vector2>> Rooms { get; } = [];

    /// <summary>Each 'D' of the plan, in the order of reading. See <see cref="Doors"/>.</summary>
    public List<SceneObject> Doorways { get; } = [];

    /// <summary>All its cells. A place that is all indoors gives it to <see cref="Site.Walkable"/>.</summary>
    public Region Floor { get; private set; } = Region.Nowhere;

    /// <param name="x">The north-west corner.</param>
    public House(Site site, HouseParts parts, float x, float z, params string[] plan)
    {
        Site = site;
        this.parts = parts;
        corner = new(x, z);
        Roofed = new SceneObject("Roofed rooms", site.Ground) { LocalPosition = new(x, 0, z) }.Add<RoofedRooms>(rooms => rooms.Cell = Cell);
        for (int row = 0; row < plan.Length; row++)
            for (int column = 0; column < plan[row].Length; column++)
                Build(plan, row, column, x + column * Cell / 2, z - row * Cell / 2);
        HashSet<(int, int)> seen = [];
        for (int row = 1; row < plan.Length; row += 2)
            for (int column = 1; column < plan[row].Length; column += 2)
                if (Enter(plan, row, column, seen) is { Count: > 0 } room) Rooms.Add(room);
    }

    private List<Vector2> Enter(string[] plan, int row, int column, HashSet<(int, int)> seen)
    {
        List<Vector2> room = [];
        Stack<(int, int)> next = new([(row, column)]);
        while (next.TryPop(out var cell))
        {
            var (r, c) = cell;
            if (At(plan, r, c) == ' ' || !seen.Add(cell)) continue;
            room.Add(corner + new Vector2(c, -r) * (Cell / 2));
            foreach (var (down, right) in (ReadOnlySpan<(int, int)>)[(-1, 0), (1, 0), (0, -1), (0, 1)])
                if (At(plan, r + down, c + right) == ' ') next.Push((r + 2 * down, c + 2 * right));
        }
        return room;
    }

    private static char At(string[] plan, int r, int c) => r < 0 || c < 0 || r >= plan.Length || c >= plan[r].Length ? ' ' : plan[r][c];

    private void Build(string[] plan, int row, int column, float x, float z)
    {
        char mark = At(plan, row, column);
        if (mark == ' ') return;
        bool cell = row % 2 == 1 && column % 2 == 1, corner = row % 2 == 0 && column % 2 == 0;
        if (cell)
        {
            Site.Put(mark == 't' ? parts.Tiles : parts.Floor, x, z, tint: (row * 7 + column * 3) % 5 * 0.02f);
            Site.Land.Cover(new(x, z), new(Cell));
            Roofed.Add(new(x, z));
            Floor += Region.Box(x, z, Cell + 0.4f, Cell + 0.4f);
        }
        else if (corner)
        {
            (int, int)[] edges = [(row - 1, column), (row + 1, column), (row, column - 1), (row, column + 1)];
            if (edges.All(e => At(plan, e.Item1, e.Item2) == ' ')) return;
            bool isFull = edges.Any(e => Full(e.Item1, e.Item2));
            Site.Put(isFull ? parts.Post : parts.LowPost, x, z);
            if (!isFull) CutAway.Add((parts.Post, new(x, z), 180));
        }
        else
        {
            float turn = row % 2 == 1 ? 90 : 180;
            bool isFull = Full(row, column), isOuter = (row % 2 == 1 ? At(plan, row, column + 1) : At(plan, row + 1, column)) == ' ';
            var whole = mark switch { 'd' => parts.Door, 'D' => parts.Doorway, 'w' => parts.Window, _ => parts.Wall };
            var low = mark is 'd' or 'D' ? parts.Sill : parts.LowWall;
            var put = Site.Put(isFull ? whole : low, x, z, turn);
            if (isFull) Backs.Add((new(x, z), turn));
            if (!isFull && isOuter) CutAway.Add((whole, new(x, z), turn + 180));
            if (mark is 'd' or 'D') Site.Take(x, z, Cell);
            if (mark == 'D') Doorways.Add(put);
        }

        // A wall stands at full height when no room lies behind it, as the camera sees it.
        bool Full(int r, int c) => At(plan, r, c) != ' ' && (r % 2 == 1 ? At(plan, r, c - 1) : At(plan, r - 1, c)) == ' ';
    }

    /// <summary>Puts a piece of furniture into a cell: whole numbers are the middles of cells, from the north-west.</summary>
    public SceneObject Put(Model piece, float column, float row, float turn = 180) =>
        Site.Put(piece, corner.X + (column + 0.5f) * Cell, corner.Y - (row + 0.5f) * Cell, turn);
}
