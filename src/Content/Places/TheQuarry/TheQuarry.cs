/*
 * Builds the quarry scene from typed coordinates. Build makes a Site, lays down regions, cliffs
 * and ground paint, and hands that Site in turn to private methods that each place one group of
 * props; bots, entry and exit come last. Those methods return nothing and share the Site, the
 * static regions and models, and one list of number marks. Positions are site coordinates in x and
 * z, except for furniture put through a House. Several numbers repeat between regions and props,
 * so moving one thing often means moving its partner.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// The Quarry: a white bowl without shade, where a row of people cut steps for a staircase to nowhere. Cages and strikers' house lie west,
/// crane and powder store east, and a track leads down to the Tailings.
/// </summary>
internal sealed partial class TheQuarry : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Quarry", nameKey = LocationNameKey.Stone_Quarry, sceneToLoad = SceneName.Stone_Quarry, difficulty = DifficultyLevels.D6,
        _iconsItems = [Resources_TitaniumOre, Resources_Saltpetre, Resources_Sandstone, Resources_IronOre],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0xC4B898), GrassLush = Paints.Rgb(0xBCAE8C), GrassDry = Paints.Rgb(0xCCC2A4), Rock = Paints.Rgb(0xA8A098),
        Earth = Paints.Rgb(0xA07C54), Trodden = Paints.Rgb(0xB88C5C), Sand = Paints.Rgb(0xC8AC80), Litter = Paints.Rgb(0x988458),
        Moss = Paints.Rgb(0x848856), Mud = Paints.Rgb(0x94785A), Paving = Paints.Rgb(0xC8BEA8),
        Water = (Paints.Rgb(0x9CD4C0), Paints.Rgb(0x58B0AC), Paints.Rgb(0x3C8C98)),
    };

    /// <summary>Where the floor was cut into blocks, and the deepest cut, which has filled with rain.</summary>
    private static readonly Region floor = Region.Box(0, 14.4f, 27, 16) + Region.Box(-1, -4, 33, 7) + Region.Box(-10, 8, 9, 9)
        + Region.Box(-25, -16, 12, 11) + Region.Box(21, 15, 9, 8) + Region.Box(-30, -2.4f, 13, 6.4f) + Region.Box(29, -24, 12, 7), pool = Region.Box(14.4f, 4.6f, 7.4f, 5.4f);

    /// <summary>
    /// Ragged is called before the two lines are added, so it roughens the box alone and the entry
    /// road and the way down keep plain edges. Each line has an end inside the box, which keeps the
    /// ground in one piece.
    /// </summary>
    private static readonly Region bowl = Region.Box(0, -3, 78, 68, round: 14).Ragged() + Region.Line(9, new(0, -70), new(0, -30))
        + Region.Line(7, new(30, 20), new(38, 26));

    /// <summary>Where the barrows go: from the gate past the row to the stairs, and down to the Tailings.</summary>
    private static readonly Region track = Region.Way(3.4f, new(0, -70), new(0, -30), new(3, -16), new(2, -8), new(0, 4), new(0, 20))
        + Region.Way(2.4f, new(3, -16), new(16, -12), new(24, 2), new(30, 16), new(39, 27)) + Region.Way(2, new(2, -9), new(-12, -10), new(-22, -14))
        + Region.Way(2, new(-2, 6), new(-14, 8), new(-24, 9));

    /// <summary>The rim, and a second step behind it.</summary>
    private static readonly Region rim = (Region.Box(-8, 58, 150, 46) + Region.Box(-62, 0, 44, 160)).Ragged(1.4f)
        - Region.Line(8, new(30, 20), new(42, 31)),
        top = (Region.Box(-8, 66, 150, 48) + Region.Box(-70, 0, 46, 160)).Ragged(1.6f);

    /// <summary>
    /// Offcuts is spread into Middle twice, so an even draw meets an offcut twice as often as a
    /// slab. The empty lists matter too: without them Heath's own entries would be kept.
    /// </summary>
    private static readonly Flora rubble = Flora.Heath with
    {
        Trees = Stock.Snags, Hedge = [.. Stock.Tors, .. Stock.Slabs], High = [], Middle = [.. Stock.Offcuts, .. Stock.Slabs, .. Stock.Offcuts],
        Low = [Stock.DryGrass], Litter = [], Patches = [],
    };

    public override int MinLevel => 32;
    public override SceneName? Inner => SceneName.Wasteland;
    public override Postcard Postcard => new(-1, 19, Hour: 12.5f, Turn: 14, Distance: 1.9f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.05f, size: 136);
        site.OpenSky(Climates.Dry).Paint = new(1.08f, 1.06f, 1.02f);
        // The bowl's road runs out to z -70, but this box ends at z -42 (centre -4 less half of
        // 76), the same z as the WayOut below.
        site.Walkable(bowl & Region.Box(0, -4, 84, 76));
        // The gap in rim follows the way down and is slightly wider than the bowl's line there, 8
        // against 7. The upper step has no gap; its faces start 7 further out, at z 42 and x -47
        // instead of 35 and -40.
        site.Cliff(rim, height: 3.6f);
        site.Cliff(top, height: 3);
        // Grown(-4) pulls the edge inward before the ! turns the region inside out, so gravel
        // covers a band 4 wide inside the bowl and the ground beyond it.
        site.Paint(GroundCover.Gravel, !bowl.Grown(-4)); // only along the foot of the walls: white dust lies on the rest
        site.Paint(GroundCover.Paving, floor - track.Grown(0.4f) - pool.Grown(1.2f));
        site.Paint(GroundCover.Earth, track);
        site.Water(pool, new Flora { Bank = [] }, beach: 0.4f);
        Row(site);
        NextToBeCut(site, new(-8.6f, -18.4f), first: 1);
        NextToBeCut(site, new(10.4f, -22.4f), first: 7);
        Stairs(site);
        Cages(site);
        StrikersHouse(site);
        PowderStore(site);
        Crane(site);
        WayDown(site);
        Unclaimed(site);
        Leftovers(site);
        Plans(site);
        Gate(site);
        // These points are typed apart from the props they name. The crane's (22, 15) repeats the
        // derrick's place in Crane, so a moved derrick needs this entry moved too.
        site.Names(("Row", 0, -4), ("Stairs", 0, 26), ("Cages", -25, -16), ("StrikersHouse", -27, 12), ("PowderStore", 30, -10), ("Crane", 22, 15));
        site.Forest(!(bowl + rim + top), rubble);
        site.Dress(rubble, density: 0.45f);

        site.Overtimer(new(-30, -26), new(32, -26));
        site.Bot(Breed.Guard, new(0, -6), seconds: 200);
        Cutters(site);
        Sight(site);
        site.Driveway(site.Arrive(Scene, new(-1.6f, -33.8f), new(0, -24)), from: new(1, -42), to: new(1.6f, -36));
        site.WayOut(new(0, -42), new(9, 4), sign: new(-4, -38), "SHADE/QUARRY");
        return site;
    }

    /// <summary>Twelve places, and a block at each. Number seven is a coat on a shovel, and has been for a year.</summary>
    private static void Row(Site site)
    {
        for (int number = 1; number <= 12; number++)
        {
            // Number 1 stands at x -13 and number 12 at -13 + 11 * 2.3 = 12.3; number 7, with its
            // coat, comes to 0.8.
            float x = -13 + (number - 1) * 2.3f;
            site.Put(Stock.Offcuts[number % 3], x, -2.6f, number * 40, 1.25f);
            // The places count from 1 and the array from 0. The list needs at least twelve
            // entries, in order, because NextToBeCut and the dial in Plans index it the same way.
            site.Mark(numbers[number - 1], x, -4.6f);
            if (number == 7) site.Put(coat, x, -3.8f, 0).WithRemarks("Verb/Look", "NumberSeven");
        }
        site.Put(countedSign, 15.6f, -5.4f, 190).WithRemarks("Verb/Read", "StepsCut");
        for (int i = 0; i < 5; i++) site.Put(Stock.Barrow, 3.6f + i % 2 * 0.3f, 3 + i * 2.6f, 4 + i * 3);
        site.Put(Stock.Parasol, 13.4f, -8.8f, 40); // the only shade there is
        site.Put(Stock.Deckchair, 14, -8, 240);
        site.NowAndThen("pick-stone", 0, -4, seconds: 4, far: 40);
        site.LitAtNight(site.Lamp(-6, 2.4f, -6, new(3.6f, 3.2f, 2.2f), 9));
        site.LitAtNight(site.Lamp(7, 2.4f, -6, new(3.6f, 3.2f, 2.2f), 9));
        site.Glade("Row", new(0, -7), 2, turn: 0);
        site.Glade("QuariesAssistant", new(17, -1.6f), 1.2f, turn: 250);
    }

    /// <summary>Six blocks that are only drawn on the floor so far.</summary>
    private static void NextToBeCut(Site site, Vector2 middle, int first)
    {
        // The side of one block. The line - 1.5 offsets put the four long lines at -3.15, -1.05,
        // 1.05 and 3.15 from middle, which frames three blocks by two.
        const float Block = 2.1f;
        for (int line = 0; line <= 3; line++)
            site.Lay(chalkLine, Block, middle + new Vector2(line - 1.5f, -1) * Block, middle + new Vector2(line - 1.5f, 1) * Block);
        for (int line = -1; line <= 1; line++)
            site.Lay(chalkLine, Block, middle + new Vector2(-1.5f, line) * Block, middle + new Vector2(1.5f, line) * Block);
        // The parameter first counts from 1, and with twelve numbers it can be 7 at most. i % 3
        // picks the column and the whole-number i / 3 the row, lower numbers at the higher z. With
        // first 7 and i 4 the mark is numbers[10], in the middle column, 1.05 below middle.Y.
        for (int i = 0; i < 6; i++) site.Mark(numbers[first + i - 1], middle.X + (i % 3 - 1) * Block, middle.Y + (0.5f - i / 3) * Block);
    }

    private static void Stairs(Site site)
    {
        site.Put(stairs, 0, 27.6f);
        site.Put(Stock.CutBlocks[0], -7.4f, 21, 20);
        site.Put(Stock.CutBlocks[1], 7.6f, 22, 170);
        site.Put(Stock.Scaffold, 6.6f, 27, 0);
        // The first pair is written with two floats so that the array's type becomes (float,
        // float), to which the pairs with whole numbers convert. The index alternates the two
        // blocks and turns each one 7 further.
        foreach (var (i, (x, z)) in new[] { (-12f, 26f), (-14.6f, 27), (13, 27), (15.8f, 27), (14.4f, 24), (-6, 13), (8, 11) }.Index())
            site.Put(Stock.CutBlocks[i % 2], x, z, i * 7);
        site.LitAtNight(site.Lamp(0, 2.6f, 19.6f, new(3.6f, 3.4f, 2.8f), 10));
        site.Glade("Stairs", new(0, 19), 1.4f);
    }

    /// <summary>Steps that were cut, counted and never fetched: by the rails in the west, and stacked for a lorry in the east.</summary>
    private static void Unclaimed(Site site)
    {
        site.Track(new(-36, -1), new(-25, -1));
        site.Put(Stock.Cart, -31, -1, 90);
        site.Put(Stock.Cart, -27.4f, -1, 90);
        for (int i = 0; i < 3; i++) site.Put(Stock.CutBlocks[i % 2], -34 + i * 3.4f, -4, i * 5);
        for (int i = 0; i < 3; i++) site.Put(Stock.CutBlocks[(i + 1) % 2], 25.4f + i * 3.4f, -22.4f, i * 4);
        site.Put(Stock.Pallets, 25, -25.6f, 12);
        site.Put(Stock.SurveyPole, 33.6f, -25.4f);
        site.Put(Stock.Barrow, 29, -25.4f, 70);
    }

    /// <summary>Benches of white rock that the saws left for later, along the edge of the floor.</summary>
    private static void Leftovers(Site site) => site.Terrace(
        "......................",
        "......................",
        "......................",
        "......................",
        "2.....................",
        "1.....................",
        "......................",
        ".....................1",
        "1....................2",
        "21...................1",
        "......................",
        "......................",
        "......................",
        "......................",
        "1....................1",
        "2...................12",
        "21.................122",
        "3221.............12233");

    /// <summary>The next steps are drawn on the floor already, and in the pit without shade a stone tells the time.</summary>
    private static void Plans(Site site)
    {
        for (int i = 0; i < 3; i++)
        {
            var at = new Vector2(7.4f + i * 3.6f, -20);
            site.Mark(nextSteps[i], at.X, at.Y, 180);
            foreach (float side in (float[])[-1, 1]) site.Lay(Stock.WhiteLine, 2, at + new Vector2(-1.4f, side * 0.9f), at + new Vector2(1.4f, side * 0.9f));
        }
        Vector2 dial = new(-6.2f, -32);
        site.Paint(GroundCover.Paving, Region.Circle(dial.X, dial.Y, 3.4f));
        site.Put(gnomon, dial.X, dial.Y, 45);
        for (int hour = 1; hour <= 12; hour++)
        {
            // An hour is a twelfth of a turn. Hour 12 gives sine 0 and cosine 1 and lands at z
            // -34.6; hour 3 gives 1 and 0 and lands at x -8.8. The radius of 2.6 keeps the marks
            // on the paved circle of 3.4.
            var (sine, cosine) = MathF.SinCos(hour * MathF.Tau / 12);
            site.Mark(numbers[hour - 1], dial.X - sine * 2.6f, dial.Y - cosine * 2.6f);
        }
    }

    /// <summary>What the last lorry left at the gate. It was going to come back.</summary>
    private static void Gate(Site site)
    {
        // The pieces here keep the way in open: each lies at least 2.9 to one side of x 0, the
        // line the track follows up to z -30.
        site.Put(Stock.CutBlocks[0], 5.4f, -33.6f, 8);
        site.Put(Stock.CutBlocks[1], 6.2f, -30.6f, 14);
        site.Put(Stock.Barrow, 3.4f, -28.4f, 110);
        site.Put(noShade, -3.6f, -27.2f, 150);
        site.Put(nextBlock, -2.9f, -21, 8);
        site.Put(Stock.Offcuts[0], -9.6f, -29.4f, 60, 1.2f);
        site.Put(Stock.Offcuts[2], 4.2f, -37.4f, 20, 1.3f);
    }

    private static void Cages(Site site)
    {
        foreach (var (number, (x, z, turn)) in new[] { (-29f, -17f, 100f), (-26.4f, -12.6f, 140), (-25, -21.4f, 60) }.Index())
            site.Put(Stock.Cell, x, z, turn).Name = $"Quarry cage {number + 1}";
        site.Put(Stock.NoticeBoard, -20.4f, -18.6f, 160);
        site.Put(Stock.Well, -19, -23);
        site.LampPost(-21.6f, -12.4f);
        site.Glade("Cages", new(-23.4f, -16.4f), 1.4f);
    }

    /// <summary>Each who goes takes a coat, and leaves one.</summary>
    private static void StrikersHouse(Site site)
    {
        var house = new House(site, Timber.Parts, -32, 17,
            "+w+-+w+-+",
            "|. . . .|",
            "+       +",
            "|. . . .|",
            "+       +",
            "|. . . .|",
            "+-+-+d+-+");
        house.Roof(Roofs.Boards);
        // Furniture is measured from the house at (-32, 17), not from the site's origin. The lamp
        // and the glade at the end go through site instead, so they stay behind if the house is
        // moved.
        house.Put(Stock.Stove, 0, -0.1f);
        house.Put(Stock.Table, 1.6f, 1);
        house.Put(Stock.Chair, 1.6f, 1.6f, 10);
        house.Put(coats, 3.3f, 0.6f, 270);
        house.Put(Stock.Rug, 1.6f, 1.1f);
        house.Put(Stock.Shelf, 1.6f, -0.3f);
        house.Put(Stock.Bedrolls[0], 0, 1.4f, 90);
        house.Put(Stock.Bedrolls[2], 0, 2, 90);
        house.Put(Stock.Pots, 0.8f, 0);
        site.Lamp(-28, 1.9f, 14, new(3.6f, 2.3f, 1), 7);
        site.Glade("QuariesRebelsHouse", new(-27, 8.4f), 1.2f);
    }

    private static void PowderStore(Site site)
    {
        var store = new House(site, Masonry.Brick, 27, -7,
            "+-+-+-+",
            "|. . .|",
            "+     +",
            "|. . .|",
            "+-+d+-+");
        store.Roof(Roofs.Slates);
        store.Put(Stock.Barrel, 0, 0);
        store.Put(Stock.Barrel, 0.5f, -0.1f);
        store.Put(Stock.Crate, 1.9f, 0, 10);
        // The scene named here repeats sceneToLoad in Entry, and the two must agree.
        HiddenPlans.Case(site, SceneName.Stone_Quarry, 32, -10.2f, 270);
        site.Put(powderSign, 25.4f, -11.6f, 160);
        site.Lamp(30, 1.9f, -9, new(2.4f, 1.7f, 0.9f), 5.5f);
        site.Put(Stock.Sandbags, 34.4f, -9, 90);
        site.Glade("RealCourierJobContainer", new(32.4f, -13), 1);
        site.Glade("SalvationLostBoxTeleport", new(26.6f, -15), 1.2f);
    }

    /// <summary>
    /// Places heavy plant from all over the pit, not only the crane: the digger stands at (-15, 21)
    /// and the lorry at (17.4, -20.6), far from the derrick.
    /// </summary>
    private static void Crane(Site site)
    {
        site.Put(Stock.Derrick, 22, 15, 220, 1.9f);
        site.Put(Stock.CutBlocks[0], 18.6f, 12, 30);
        site.Put(Stock.Digger, -15, 21, 160);
        site.Put(Stock.Lorry, 17.4f, -20.6f, 60);
        site.Put(Stock.Tyres, 20, -24);
        site.Put(Stock.SpoilHeaps[0], -13, -25, 40);
        site.Put(Stock.SpoilHeaps[1], 30, 6, 80);
        site.LampPost(19.4f, -15.6f);
        site.Glade("ATVUpdateFourth", new(21.6f, -20), 1);
        site.Glade("QuariesEntrance", new(2, -26), 1.2f, turn: 0);
    }

    /// <summary>
    /// The way down depends on four things meeting near (38, 26): the end of the track, the bowl's
    /// second line, the gap in rim and the Descend point. The scene given to Descend is also the
    /// one Inner names.
    /// </summary>
    private static void WayDown(Site site)
    {
        site.Put(tailingsSign, 31.4f, 23, 150);
        site.Mark(Stock.Arrows, 34.4f, 22.6f, 50, 0.8f);
        site.LampPost(29.4f, 20.4f);
        site.Descend(SceneName.Wasteland, new(38.4f, 26.4f), new(3, 5), back: new(33, 20));
    }
}
