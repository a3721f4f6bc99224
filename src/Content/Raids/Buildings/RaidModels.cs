/*
 * Builds the shapes of the raid buildings from MeshKit calls and offers them as models. RaidParts
 * looks up a row's model in All, first with the owner's name behind it and then without, while its
 * Outline and Roof take Ridge, Vent, Roof and TopOfRoof directly. The builders return a kit, which
 * Small and Wall wrap into a model; Wall also sets posts and a beam about it. Heights start at the
 * floor, and whatever lies on top is measured from Walls.Height, so Roof, TopOfRoof and Ridge have
 * to change together.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Raids;

/// <summary>The looks that parts.tsv names: what stands about in a store, and the walls of the ice works.</summary>
internal static class RaidModels
{
    private const float High = Walls.Height;

    private static readonly Vector3 ice = Rgb(0xA8D2E4), tile = Rgb(0xDCE4E4);

    /// <summary>A name with a faction's behind it holds for that faction's store.</summary>
    public static readonly Dictionary<string, Model> All = new()
    {
        ["Drums"] = Small(() => Drum(Olive, Mustard)), ["DrumsSmuggler"] = Small(Cask),
        ["Cartons"] = Small(Cartons), ["Sacks"] = Small(Sacks), ["Stove"] = Small(Stove), ["Bucket"] = new(Bucket),
        ["Ice"] = Small(() => Ice(new MeshKit(), default, 0.7f, 0.6f).Add(Ice(new MeshKit(), default, 0.55f, 0.5f), new(0, 0.6f, 0), new(0, 20, 0))),
        ["Load"] = Stock.Low(() => Load(Olive), 1.1f, 1, 1.1f), ["LoadSmuggler"] = Stock.Low(() => Load(Teal), 1.1f, 1, 1.1f),
        ["Cards"] = Stock.Low(Cards, 0.9f, 0.8f, 0.9f), ["Desk"] = Stock.OfficeDesk, ["Bunk"] = Stock.Low(Cot, 0.8f, 0.5f, 1.7f),
        ["Papers"] = Stock.Papers[0], ["Bathtub"] = Stock.Bathtub, ["Armchair"] = Stock.Armchair, ["Stool"] = Stock.Stool, ["Plant"] = Stock.Plant,
        ["Timber"] = Stock.SawHorse, ["Barrow"] = Stock.Barrow, ["Scaffold"] = Stock.Scaffold, ["Bricks"] = Stock.Low(Bricks, 1, 0.6f, 0.7f),
        ["Awning"] = new(() => Awning(Slate, Mustard), tall: true), ["AwningSmuggler"] = new(() => Awning(Orange, Linen), tall: true),
        ["TiledWall"] = Wall(() => Tiled(new MeshKit(), -1, 1)), ["TiledArch"] = Wall(TiledFrame), ["ColdDoor"] = Wall(ColdDoor),
        ["Bars"] = Wall(Bars), ["CellGate"] = Wall(CellGate), ["IceWall"] = Wall(IceWall),
    };

    /// <summary>
    /// The upper face of the ribs: the sheet ends at High + 0.16 and a rib adds 0.05. RaidParts
    /// lifts what lies on a roof by this much, so it must follow any change to Roof.
    /// </summary>
    public const float TopOfRoof = High + 0.21f;

    public static readonly Model Roof = new(() =>
    {
        var kit = new MeshKit().Shine(new(0.7f), 0.06f).Block(0, High + 0.06f, 0, 2, 0.1f, 2);
        // Five ribs 0.4 apart, at x = -0.8 to 0.8, so the pattern runs on with the same spacing
        // over the next cell's sheet.
        for (int rib = 0; rib < 5; rib++) kit.Shine(new(0.86f), 0.06f).Block(rib * 0.4f - 0.8f, High + 0.16f, 0, 0.14f, 0.05f, 2);
        return kit;
    }, tall: true);

    /// <summary>Along the north edge of a cell.</summary>
    public static readonly Model Ridge =
        new(() => new MeshKit().Paint(Linen * 0.9f, 0).Block(0, High + 0.08f, 0.93f, 2.14f, 0.2f, 0.28f), tall: true);

    public static readonly Model Vent = new(() => new MeshKit().Paint(Steel).Lathe(6, (High + 0.1f, 0.16f), (High + 0.6f, 0.16f))
        .Paint(Iron).Lathe(6, (High + 0.6f, 0.3f), (High + 0.8f, 0.03f)), tall: true);

    /// <summary>
    /// The width serves for both x and z, so a block is square from above. Its shade comes from the
    /// kit's dice, so blocks drawn on one kit can differ.
    /// </summary>
    public static MeshKit Ice(MeshKit kit, Vector3 foot, float width, float height) =>
        kit.Shine(ice * kit.Dice(0.92f, 1.08f), 0.12f).Block(foot.X, foot.Y, foot.Z, width, height, width, 0.06f);

    private static Model Small(Func<MeshKit> build) => Stock.Low(build, 0.66f, 1, 0.66f);
    private static Model Wall(Func<MeshKit> build) => new(() => Posts(build()), tall: true);

    /// <summary>
    /// The band's radius is 0.01 more than the drum's, which keeps it in front of the paint below
    /// it.
    /// </summary>
    private static MeshKit Drum(Vector3 paint, Vector3 band) => new MeshKit().Paint(paint).Lathe(8, (0, 0.32f), (0.95f, 0.32f))
        .Paint(band).Lathe(8, (0.55f, 0.33f), (0.7f, 0.33f)).Paint(Red).Block(0, 0.95f, 0, 0.34f, 0.36f, 0.16f, 0.04f);

    private static MeshKit Cask() => new MeshKit().Paint(PlankDark).Lathe(8, (0, 0.27f), (0.45f, 0.35f), (0.9f, 0.27f))
        .Paint(Iron).Lathe(8, (0.4f, 0.355f), (0.5f, 0.355f)).Paint(Plank).Tube(new(-0.24f, 1.06f, 0), new(0.24f, 1.06f, 0), 0.17f, 0.17f);

    private static MeshKit Cartons()
    {
        // Each carton is 0.45 high and 0.08 narrower than the one below: 0.68, 0.6, 0.52. The
        // paper label goes right through and is 0.01 deeper than its carton, so it shows by 0.005
        // at front and back.
        var kit = new MeshKit(2);
        for (int i = 0; i < 3; i++)
            using (kit.At(new(0, i * 0.45f, 0), new(0, kit.Dice(-14, 14), 0)))
                kit.Paint(Sacking * kit.Dice(1, 1.3f)).Block(0, 0, 0, 0.68f - i * 0.08f, 0.45f, 0.62f - i * 0.08f)
                    .Paint(Paper).Block(0, 0.3f, 0, 0.1f, 0.155f, 0.63f - i * 0.08f);
        return kit;
    }

    private static MeshKit Sacks()
    {
        var kit = new MeshKit(3);
        // Sacks rise by 0.23 though each is given a height of 0.34, so they sink into one another
        // and leave no gaps. The turn of 80 degrees a step keeps their long sides from lining up.
        for (int i = 0; i < 4; i++)
            using (kit.At(new(0, 0.14f + i * 0.23f, 0), new(0, i * 80, 0)))
                kit.Paint(i == 2 ? Sacking : Linen * 0.9f).Blob(default, new(0.82f, 0.34f, 0.62f), 0.08f, 0);
        return kit;
    }

    private static MeshKit Stove() => new MeshKit().Paint(Charcoal).Lathe(7, (0, 0.24f), (0.4f, 0.3f), (0.8f, 0.26f))
        .Post(0, 0.8f, -0.12f, 0.07f, 1.4f)
        .Shine(Ember).Block(0, 0.3f, 0.22f, 0.24f, 0.2f, 0.18f).Paint(Red).Post(0.08f, 0.8f, 0.08f, 0.11f, 0.18f);

    private static MeshKit Bucket() =>
        new MeshKit().Paint(Steel).Lathe(7, (0, 0.14f), (0.34f, 0.19f)).Paint(ice).Lathe(7, (0.34f, 0.16f), (0.37f, 0.14f));

    /// <summary>A pallet under a tarpaulin.</summary>
    private static MeshKit Load(Vector3 tarpaulin)
    {
        var kit = new MeshKit().Paint(Plank).Block(0, 0, 0, 1.15f, 0.14f, 1.15f)
            .Paint(tarpaulin).Box(new(0, 0.56f, 0), new(1.08f, 0.84f, 1.08f), 0.1f, taper: 0.9f);
        // The strap is slightly taller and deeper than the tarpaulin and has the same taper, so it
        // stays just outside the cloth all the way up. Both repeats it on the other side.
        return kit.Both(() => kit.Paint(Khaki).Box(new(0.26f, 0.57f, 0), new(0.06f, 0.85f, 1.11f), 0.02f, taper: 0.9f));
    }

    /// <summary>A stack from which the top rows have been used.</summary>
    private static MeshKit Bricks()
    {
        var kit = new MeshKit(4).Paint(Plank).Block(0, 0, 0, 1.05f, 0.1f, 0.75f);
        // Eight bricks make a layer, four along x in two rows along z, and the whole-number
        // divisions pick the place. Brick 25 gets x = 25 % 4 * 0.25 - 0.375 = -0.125, layer 25 / 8
        // = 3 at y = 0.55, and row 25 / 4 % 2 = 0 at z = -0.17. So 26 bricks fill three layers and
        // leave two on top.
        for (int brick = 0; brick < 26; brick++)
            kit.Paint(Brick * kit.Dice(0.85f, 1.15f), 0)
                .Block(brick % 4 * 0.25f - 0.375f, 0.1f + brick / 8 * 0.15f, brick / 4 % 2 * 0.34f - 0.17f, 0.24f, 0.14f, 0.32f);
        return kit;
    }

    /// <summary>A game that its players have only just left.</summary>
    private static MeshKit Cards()
    {
        var kit = new MeshKit(5).Paint(PlankDark).Post(0, 0, 0, 0.14f, 0.7f).Paint(PineLight).Lathe(8, (0.7f, 0.5f), (0.76f, 0.5f));
        kit.Both(() => kit.Paint(Plank).Post(0.7f, 0, 0.1f, 0.18f, 0.42f));
        // The table top ends at 0.76. Each card lies 0.001 above the one before, since cards that
        // overlap in one plane would flicker. Turning by 63 degrees a card, from 0 to 315, deals
        // them round the table.
        for (int card = 0; card < 6; card++)
            using (kit.At(new(0, 0.765f + card * 0.001f, 0), new(0, card * 63, 0)))
                kit.Paint(card == 2 ? Red : Paper).Flat(new(0, 0, kit.Dice(0.2f, 0.36f)), 0.11f, 0.16f);
        return kit.Paint(Brass).Post(0, 0.76f, 0, 0.07f, 0.06f).Shine(LampLight).Post(0, 0.82f, 0, 0.05f, 0.14f);
    }

    /// <summary>On the wall at the back of its cell.</summary>
    private static MeshKit Awning(Vector3 cloth, Vector3 stripe)
    {
        var kit = new MeshKit();
        // The whole cloth is tilted once, by the kit's placement, so the stripes can be laid out
        // flat. Seven of 0.26 reach from x = -0.91 to 0.91, and the even ones, the two outer ones
        // among them, have the cloth's colour.
        using (kit.At(new(0, 2.08f, -0.55f), new(18, 0, 0)))
            for (int i = 0; i < 7; i++) kit.Paint(i % 2 == 0 ? cloth : stripe, 0).Block(i * 0.26f - 0.78f, 0, 0, 0.26f, 0.04f, 0.8f);
        return kit;
    }

    private static MeshKit Cot() => new MeshKit().Paint(Iron).Block(0, 0, -0.82f, 0.8f, 0.7f, 0.05f).Block(0, 0, 0.82f, 0.8f, 0.5f, 0.05f)
        .Paint(Slate).Block(0, 0.24f, 0.15f, 0.78f, 0.18f, 1.3f, 0.04f).Paint(Linen).Block(0, 0.24f, -0.64f, 0.74f, 0.22f, 0.3f, 0.06f);

    /// <summary>
    /// Draws onto the kit it is given, after the wall itself. The posts stand on the cell's side
    /// edges, where neighbouring walls share them, and end at High + 0.1, inside the roof's sheet,
    /// so no gap shows between wall and roof.
    /// </summary>
    private static MeshKit Posts(MeshKit kit) =>
        kit.Paint(Slate, 0).Both(() => kit.Block(1, -0.06f, 0, 0.24f, High + 0.16f, 0.24f, 0.03f)).Block(0, High - 0.08f, 0, 1.8f, 0.12f, 0.2f);

    private static MeshKit Tiled(MeshKit kit, float from, float to)
    {
        // The courses divide Walls.Height into five, so the tiling fills any height. Only from and
        // to decide the width: -1 and 1 give a whole wall, and TiledFrame calls this twice for the
        // strips beside an opening.
        for (int course = 0; course < 5; course++)
            kit.Paint(course == 1 ? Titanium : tile * kit.Dice(0.92f, 1.02f), 0.01f)
                .Block((from + to) / 2, course * High / 5, 0, to - from, High / 5, 0.16f, 0.02f);
        return kit;
    }

    /// <summary>
    /// Tiles one jamb at each end and leaves 2 - 2 * Walls.Jamb open between them. The lintel's
    /// width of 1.3 is a fixed number, as is the leaf in ColdDoor, so a change of Jamb has to be
    /// matched in both.
    /// </summary>
    private static MeshKit TiledFrame() =>
        Tiled(Tiled(new MeshKit(), -1, Walls.Jamb - 1), 1 - Walls.Jamb, 1).Paint(tile).Block(0, 1.95f, 0, 1.3f, 0.3f, 0.16f);

    private static MeshKit ColdDoor() => TiledFrame().Paint(Mustard).Block(0, 0.04f, 0, 1.28f, 1.9f, 0.2f, 0.04f)
        .Paint(Charcoal).Block(0.35f, 0.95f, 0, 0.45f, 0.08f, 0.3f).Paint(ice).Block(0, 1.35f, 0, 0.4f, 0.3f, 0.22f);

    private static MeshKit Bars()
    {
        var kit = new MeshKit().Paint(Iron, 0).Block(0, 0.06f, 0, 1.8f, 0.1f, 0.08f).Block(0, 1.1f, 0, 1.8f, 0.06f, 0.07f);
        // Seven bars, from x = -0.75 to 0.75. CellGate draws its frame over them.
        for (int bar = -3; bar <= 3; bar++) kit.Block(bar * 0.25f, 0, 0, 0.05f, High, 0.05f);
        return kit;
    }

    private static MeshKit CellGate()
    {
        var kit = Bars().Paint(Rust);
        // The frame is 0.11 deep, more than the bars and rails of 0.05 to 0.08, so it stands out
        // on both faces.
        return kit.Both(() => kit.Block(0.5f, 0, 0, 0.1f, 2, 0.11f)).Block(0, 1.92f, 0, 1, 0.1f, 0.11f).Block(0, 1, 0, 1, 0.22f, 0.11f)
            .Paint(Brass).Block(0.36f, 0.9f, 0, 0.22f, 0.26f, 0.18f, 0.03f);
    }

    private static MeshKit IceWall()
    {
        var kit = new MeshKit(6);
        // Three blocks to a row and four rows. Block 7 lies at x = 7 % 3 * 0.6 - 0.6 = 0 and y = 7
        // / 3 * 0.54 = 1.08. The row reaches x = 0.89 on either side, just into the posts that
        // Wall adds.
        for (int i = 0; i < 12; i++)
            kit.Shine(ice * kit.Dice(0.85f, 1.1f), 0.12f)
                .Block(i % 3 * 0.6f - 0.6f, i / 3 * 0.54f, kit.Dice(-0.03f, 0.03f), 0.58f, 0.54f, 0.26f, 0.04f);
        return kit;
    }
}
