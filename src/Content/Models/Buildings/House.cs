namespace Tavrel.Content.Models;

/// <summary>What a house is put together from. All parts are two metres long and run along X, with the room at +Z.</summary>
public sealed record HouseParts(Model Floor, Model Tiles, Model Wall, Model Window, Model Door, Model Doorway, Model LowWall, Model Sill, Model Post,
    Model LowPost)
{
    public static HouseParts Of(Func<MeshKit> floor, Func<MeshKit> tiles, Func<MeshKit> wall, Func<MeshKit> window, Func<bool, MeshKit> door,
        Func<MeshKit> lowWall, Func<MeshKit> sill, Func<MeshKit> post, Func<MeshKit> lowPost) =>
        new(new(floor), new(tiles), new(wall, tall: true, shade: 0.9f), new(window, tall: true, shade: 0.9f),
            new(() => door(true), tall: true, shade: 0.9f), new(() => door(false), tall: true, shade: 0.9f),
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

    private readonly Site site;
    private readonly HouseParts parts;
    private readonly Vector2 corner;

    /// <summary>Each 'D' of the plan, in the order of reading. See <see cref="Doors"/>.</summary>
    public List<SceneObject> Doorways { get; } = [];

    /// <summary>All its cells. A place that is all indoors gives it to <see cref="Site.Walkable"/>.</summary>
    public Region Floor { get; private set; } = Region.Nowhere;

    /// <param name="x">The north-west corner.</param>
    public House(Site site, HouseParts parts, float x, float z, params string[] plan)
    {
        this.site = site;
        this.parts = parts;
        corner = new(x, z);
        for (int row = 0; row < plan.Length; row++)
            for (int column = 0; column < plan[row].Length; column++)
                Build(plan, row, column, x + column * Cell / 2, z - row * Cell / 2);
    }

    private void Build(string[] plan, int row, int column, float x, float z)
    {
        char mark = At(row, column);
        if (mark == ' ') return;
        bool cell = row % 2 == 1 && column % 2 == 1, corner = row % 2 == 0 && column % 2 == 0;
        if (cell)
        {
            site.Put(mark == 't' ? parts.Tiles : parts.Floor, x, z, tint: (row * 7 + column * 3) % 5 * 0.02f);
            site.Land.Cover(new(x, z), new(Cell));
            Floor += Region.Box(x, z, Cell + 0.4f, Cell + 0.4f);
        }
        else if (corner)
        {
            (int, int)[] edges = [(row - 1, column), (row + 1, column), (row, column - 1), (row, column + 1)];
            if (edges.Any(e => At(e.Item1, e.Item2) != ' ')) site.Put(edges.Any(e => Full(e.Item1, e.Item2)) ? parts.Post : parts.LowPost, x, z);
        }
        else
        {
            var part = (mark, Full(row, column)) switch
            {
                ('d' or 'D', false) => parts.Sill, (_, false) => parts.LowWall, ('d', _) => parts.Door, ('D', _) => parts.Doorway,
                ('w', _) => parts.Window, _ => parts.Wall,
            };
            var put = site.Put(part, x, z, row % 2 == 1 ? 90 : 180);
            if (mark is 'd' or 'D') site.Take(x, z, Cell);
            if (mark == 'D') Doorways.Add(put);
        }

        char At(int r, int c) => r < 0 || c < 0 || r >= plan.Length || c >= plan[r].Length ? ' ' : plan[r][c];

        // A wall stands at full height when no room lies behind it, as the camera sees it.
        bool Full(int r, int c) => At(r, c) != ' ' && (r % 2 == 1 ? At(r, c - 1) : At(r - 1, c)) == ' ';
    }

    /// <summary>Puts a piece of furniture into a cell: whole numbers are the middles of cells, from the north-west.</summary>
    public SceneObject Put(Model piece, float column, float row, float turn = 180) =>
        site.Put(piece, corner.X + (column + 0.5f) * Cell, corner.Y - (row + 0.5f) * Cell, turn);
}
