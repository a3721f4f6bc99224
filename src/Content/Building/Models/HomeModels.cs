/*
 * Fills a dictionary from item to model in the static constructor, and Of answers from it.
 * Building parts and furniture suites are filed by their place in the ItemName enum, chests, safes
 * and stakes by lists of levels, and single pieces by the names of methods in Ornaments, Apparatus
 * and Festive. Block, Post, Legs and Flat are the shapes those classes build with.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>Which model an item has when it stands at home; and the marks of building mode.</summary>
internal static class HomeModels
{
    private const int Levels = 5, Styles = 4;

    private static readonly Dictionary<ItemName, Model> all = [];

    /// <summary>
    /// Levels count from 1, so level 1 is at index 0, here and in the two arrays below.
    /// </summary>
    public static readonly Model[] Leaves = [.. Enumerable.Range(1, Levels).Select(level => new Model(() => Walls.Leaf(level), tall: true))];

    public static readonly Model[] Piles = [.. Enumerable.Range(1, Levels).Select(level => new Model(() => Floors.Piles(level)))],
        LowFloors = [.. Enumerable.Range(1, Levels).Select(level => new Model(() => Floors.LowFloor(level)))];

    public static readonly Model LitPanes = new(() => new MeshKit()
        .Shine(LitPane).Block(0, 0.9f, 0, 1, 0.9f, 0.035f));

    /// <summary>
    /// Half of every line lies beyond the cell's edge, where it meets the neighbour's. The lines
    /// are at 0.012 and GridEdge at 0.016, so that the two don't flicker where they overlap.
    /// </summary>
    public static readonly Model GridCell = new(() => new MeshKit().Shine(Linen * 0.62f, 0.35f)
        .Flat(new(0, 0.012f, -1), 2, 0.04f).Flat(new(-1, 0.012f, 0), 0.04f, 2).Flat(new(0, 0.012f, 1), 2, 0.04f).Flat(new(1, 0.012f, 0), 0.04f, 2));

    /// <summary>Round the whole grid, whose middle is the origin.</summary>
    public static Model GridEdge(float width, float depth) => new(() =>
    {
        const float Line = 0.16f;
        var edge = new MeshKit().Shine(Flame * 0.7f);
        // Each strip is longer than its side by one Line, which fills the corners.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            edge.Flat(new(0, 0.016f, side * depth / 2), width + Line, Line).Flat(new(side * width / 2, 0.016f, 0), Line, depth + Line);
        return edge;
    });

    /// <summary>
    /// The arms run from 0.04 back to -0.4 on X and on Z, so unturned this is the +X, +Z corner;
    /// HomeGrid turns copies of it for the others.
    /// </summary>
    public static readonly Model SelectCorner = new(() => new MeshKit().Shine(Flame * 0.7f)
        .Block(-0.18f, 0.02f, 0, 0.44f, 0.05f, 0.08f).Block(0, 0.02f, -0.18f, 0.08f, 0.05f, 0.44f));

    public static readonly Model Roof = new(() => new MeshKit().Paint(Brick).Box(new(0, 0.15f, 0), new(2, 0.3f, 2), 0, 0.6f)),
        Gutter = new(() => new MeshKit().Paint(Steel).Block(0, 0, -1.04f, 2.1f, 0.1f, 0.14f));

    /// <summary>
    /// If a public static method of the three classes searched below has no item in
    /// BuildingTable.Pieces that ends in its name, First throws and this whole class can't be used.
    /// Helpers there must not be public.
    /// </summary>
    static HomeModels()
    {
        Func<int, MeshKit>[] parts = [Floors.Floor, Walls.Wall, Walls.Window, Walls.Door, Walls.Arch, Floors.Steps];
        // Relies on the enum's order: floors, walls, windows, doors, arches, steps, with five
        // levels of each. For i = 7, 7 / 5 = 1 picks the wall and 7 % 5 + 1 = 3 is its level.
        for (int i = 0; i < parts.Length * Levels; i++)
            Add(ItemName.Building_BambooFloor + i, parts[i / Levels], i % Levels + 1, tall: i / Levels is >= 1 and <= 4);

        Func<int, MeshKit>[] suites =
            [Suites.Bed, Suites.Chair, Suites.Table, Suites.Cabinet, Suites.Sofa, Suites.Armchair, Suites.Lamp, Suites.Shelf, Suites.Rug,
                Suites.Sink];
        // Four styles in a row for each kind, counted from 0 and not from 1: i = 6 is a chair of
        // style 2.
        for (int i = 0; i < suites.Length * Styles; i++) Add(ItemName.HomeFurniture_MakeshiftBed + i, suites[i / Styles], i % Styles);

        Chain(Storage.Chest, ItemName.Furniture_Box, ItemName.Furniture_MiddleBox, ItemName.Furniture_BigBox, ItemName.Furniture_Rack);
        Chain(Storage.Safe, ItemName.Furniture_SafeTier1, ItemName.Furniture_SafeTier2, ItemName.Furniture_SafeTier3);
        Chain(Storage.Stakes, ItemName.Furniture_Stakes, ItemName.Furniture_StakesTier2, ItemName.Furniture_StakesTier3,
            ItemName.Furniture_StakesTier4,
            ItemName.Furniture_StakesTier5);

        // The others are named after their items.
        foreach (var make in new[] { typeof(Ornaments), typeof(Apparatus), typeof(Festive) }.SelectMany(type => type.GetMethods())
            .Where(method => method.IsStatic))
            all[Enum.GetValues<ItemName>().First(item => item.ToString().EndsWith("_" + make.Name) && BuildingTable.Pieces.ContainsKey(item))] =
                new(make.CreateDelegate<Func<MeshKit>>());
    }

    public static Model? Of(ItemName item) => all.GetValueOrDefault(item);

    /// <summary>A box by the middle of its underside.</summary>
    public static MeshKit Block(this MeshKit kit, float x, float y, float z, float width, float height, float depth, float bevel = 0) =>
        kit.Box(new(x, y + height / 2, z), new(width, height, depth), bevel);

    /// <summary>An upright cylinder by the middle of its underside.</summary>
    public static MeshKit Post(this MeshKit kit, float x, float y, float z, float radius, float height, int sides = 6, float top = -1) =>
        kit.Tube(new(x, y, z), new(x, y + height, z), radius, top < 0 ? radius : top, sides);

    public static MeshKit Legs(this MeshKit kit, float x, float z, float height, float thickness) =>
        kit.Both(() => kit.Block(x, 0, z, thickness, height, thickness).Block(x, 0, -z, thickness, height, thickness));

    /// <summary>A rectangle that looks up.</summary>
    public static MeshKit Flat(this MeshKit kit, Vector3 centre, float width, float depth)
    {
        Vector3 x = new(width / 2, 0, 0), z = new(0, 0, depth / 2);
        // The order of the corners turns the face up: the first edge runs to +X, the second to -Z,
        // and their cross product points to +Y.
        return kit.Face(centre - x + z, centre + x + z, centre + x - z, centre - x - z);
    }

    private static void Chain(Func<int, MeshKit> make, params ItemName[] levels)
    {
        for (int i = 0; i < levels.Length; i++) Add(levels[i], make, i + 1);
    }

    /// <summary>
    /// The lambda captures number, a parameter, so each model keeps its own; capturing a loop's i
    /// would leave them all with its last value. An item added twice keeps the later model.
    /// </summary>
    private static void Add(ItemName item, Func<int, MeshKit> make, int number, bool tall = false) => all[item] = new(() => make(number), tall);
}
