/*
 * Builds an open-pit map: its menu entry, its ground and what stands on it. The static regions
 * shape the ground, and Build reads them, so an edit to pit changes both where one can walk and
 * where the forest begins. Build lays water, paint and terraces first, calls a helper for each
 * group of props, then adds moss, trees and plants, and last the arrival and the ways out. The
 * helpers work on the Site they are given with fixed coordinates, some of which are repeated in
 * other methods.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>The Steps: the Company's first open pit, white at any hour, with a pond where they dug too deep.</summary>
internal sealed partial class TheSteps : Place
{
    /// <summary>
    /// The scene named here is the one that Build passes to Arrive, so change both together.
    /// </summary>
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Steps", nameKey = LocationNameKey.Rocks, sceneToLoad = SceneName.LevelRocksEasy, difficulty = DifficultyLevels.D1,
        _iconsItems = [Resources_Sandstone, Resources_IronOre, Resources_CopperOre, Resources_ScrapMetal, Resources_Bolts],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x76904C), GrassLush = Paints.Rgb(0x5C8248), GrassDry = Paints.Rgb(0x98964E), Earth = Paints.Rgb(0x9E8054),
        Trodden = Paints.Rgb(0xC4A676), Rock = Paints.Rgb(0xA4A6A2), Sand = Paints.Rgb(0xC8C4B0), Mud = Paints.Rgb(0x7C7468),
        Moss = Paints.Rgb(0x5E7048), Water = (Paints.Rgb(0x8CD4C4), Paints.Rgb(0x48B0B0), Paints.Rgb(0x2C8498)),
    };

    /// <summary>
    /// Both side roads start on a point of the main one, (4, -3) and (14, -11), which is why they
    /// join it without a gap. Such a point has to be moved in both places.
    /// </summary>
    private static readonly Region roads =
        Region.Way(3.4f, new(68, -28.5f), new(38, -27), new(24, -21), new(14, -11), new(4, -3), new(-8, 3), new(-20, 9), new(-26, 18))
        + Region.Way(2.6f, new(4, -3), new(5, 8), new(2, 18), new(12, 23), new(28, 22)) + Region.Way(2, new(14, -11), new(22, 3), new(30, 11));

    /// <summary>In the north and the west the edge lies inside the rock.</summary>
    private static readonly Region pit = Region.Box(2.5f, -0.5f, 76, 70, round: 9).Ragged() + Region.Box(45, -27.5f, 30, 5.4f);

    /// <summary>
    /// Has to stay above worked: static fields are set in the order of the text, and worked would
    /// otherwise subtract a region that has no value yet.
    /// </summary>
    private static readonly Region pitch = Region.Box(-2, -9, 12.4f, 8.4f, round: 1);

    /// <summary>Bare wherever they worked; heather has come back in the corners.</summary>
    private static readonly Region worked = Region.Box(-10, 16, 92, 84).Ragged(2) - Region.Patches(7, 0.24f, seed: 4) - pitch;

    private static readonly Region pond = Region.Box(-17, -17, 13, 9, round: 3).Ragged(0.4f);

    /// <summary>
    /// Offcuts are spread in twice, which doubles their share if the entries are drawn evenly.
    /// </summary>
    private static readonly Flora stonework = Flora.Heath with
    {
        High = [Stock.Snags[0], .. Stock.YoungFirs], Middle = [.. Stock.Offcuts, .. Stock.Offcuts, .. Stock.Slabs, Stock.Gorse[0]],
            Bank = Stock.Reeds, Patches = [],
    };

    public override Postcard Postcard => new(-7, 13, Hour: 15.5f, Turn: 15, Distance: 1.4f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.7f, size: 136);
        site.OpenSky();
        // A cool tint, with blue at 1.04 and red at 0.98.
        site.Ground.Need<Daylight>().Paint = new(0.98f, 1, 1.04f);
        // The strip for the road is centred on x 45 and 30 wide, so it runs on to x 60. The box of
        // 100 cuts it off at 50, a little behind the way out.
        site.Walkable(pit & Region.Box(0, 0, 100, 100));
        site.Water(pond, stonework, isStill: false);
        site.Paint(GroundCover.Gravel, worked);
        site.Paint(GroundCover.Earth, roads);
        site.Paint(GroundCover.Mud, Region.Circle(0, 0, 2.6f) + Region.Circle(21, -18, 2) + Region.Circle(10, 22, 2.4f));
        // Read it as a map with north at the top and west at the left: digits are ledges, dots the
        // floor. The fifth row comes down from the west by 4, 3, 2, 1, crosses five cells of
        // floor, meets a spur one step high and four cells wide, and after more floor ends on
        // another ledge. The rows have 23 cells each, so keep the length when you move a ledge.
        site.Terrace(
            "44444444444444444444444",
            "44333333334444333333344",
            "43322222233332222222333",
            "43221111122221111112222",
            "4321.....1111......1111",
            "4321......11...........",
            "4321...................",
            "4321..........221......",
            "43211.........211......",
            "432211........11.......",
            "432111.................",
            "4321...................",
            "4321..............21...",
            "4321..............11...",
            "3321...................",
            "3221......21...........",
            "2211......11...........",
            "111....................",
            "1......................",
            ".......................",
            ".......................",
            ".......................",
            ".......................");
        Face(site);
        Loading(site);
        Office(site);
        ChangingHut(site);
        Crusher(site);
        Canteen(site);
        Furnish(site);
        site.Paint(GroundCover.Moss, Region.Patches(6, 0.22f) - (carPark + mess + pitch));
        // The complement of the pit is taken first, then two boxes are cut from it: x -61 to -31
        // in the west and z 30 to 62 in the north, where the rock stands instead of trees.
        site.Forest(!pit - Region.Box(-46, 10, 30, 90) - Region.Box(0, 46, 92, 32), Flora.Heath);
        site.Dress(stonework, density: 1.1f);

        site.Overtimer(new(-25, 25), new(14, 26), new(-26, -3));
        // Arrive runs first, and its result is handed to Driveway with the two ends of the drive,
        // from x 43 in to x 32.4.
        site.Driveway(site.Arrive(SceneName.LevelRocksEasy, new(35, -25.6f), new(24, -21)), from: new(43, -27.8f), to: new(32.4f, -24.8f));
        site.OnEntering<TriggerNeedPickAxe>(new(26.4f, -21.8f), radius: 2);
        WayOut(site);
        return site;
    }

    /// <summary>In the hard game rocks have come down on the road, and the way out begins before them.</summary>
    private static void WayOut(Site site)
    {
        // Measured about their centres, this exit covers x 43 to 47 and the wide one below x 41 to
        // 47, so the wide one is reached two metres sooner, well before the rocks at x 48.
        var usual = site.WayOut(new(45, -27.5f), new(4, 8), sign: new(38, -23.8f), "LEVEL/STEPS");
        var wide = site.Exit(SceneName.MapScene, new(44, -27.5f), new(6, 10)).Object;
        // Off from the start, so that the two exits don't overlap in use; the component below is
        // given both of them along with the rocks.
        wide.SetActive(false);
        site.Point("Rockfall", new(48, -27.5f), 90).Add<LocationRockInit>(init =>
        {
            init.Rocks = init.Object.Shows(PropModels.Rockfall);
            init.ExitLocation = usual.Object;
            init.ExitLocationLarge = wide;
        });
    }

    /// <summary>What was too small to sell as blocks went up the belt.</summary>
    private static void Crusher(Site site)
    {
        site.Put(Stock.Conveyor, 32.6f, 7, 20);
        site.Put(Stock.SpoilHeaps[0], 34, 10, 40, 0.9f);
        site.Put(Stock.Genset, 35.6f, 4.6f, 200);
        site.Put(Stock.CableDrum, 36, 20.6f, 60);
        site.Put(Stock.WaterTower, 30.6f, 25, 10);
        site.Put(Stock.FuelTank, 35, -17.6f, 160);
        site.Put(Stock.Tyres, 32.4f, -16.4f);
        site.Put(Stock.Scaffold, -9, 26.6f, 0);
        site.Put(Stock.Floodlight, -17, 22, 150);
        site.Lamp(-16.4f, 2.4f, 21, new(3.4f, 3.6f, 3.2f), 8);
        site.Row([Stock.Pipeline], 2, new(-22, -11.5f), new(-26, -7.5f));
        site.Put(Stock.Genset, -20, -10, 170);
        var leak = site.Radiation(new(-22.4f, -8.2f), 2.6f);
        // The zone starts switched off, and the controller receives it as its zone. It overlaps
        // the spawn circle west in Plan.
        leak.SetActive(false);
        site.Ground.Add<RadiationController>(hard => hard.zone = leak);
        site.Put(Stock.RoadBarrier, 37, -30.4f, 70);
        // The cones stand just outside the mud that Build paints around (0, 0) with a radius of
        // 2.6: the nearest is 2.63 from the middle.
        foreach (var (x, z) in new[] { (-0.4f, -2.6f), (2.8f, 1.6f), (-2.8f, -1) }) site.Put(Stock.TrafficCone, x, z);
    }

    /// <summary>The canteen lost its roof to a charge that was meant for the north face.</summary>
    private static void Canteen(Site site)
    {
        site.Ruin(-28, -27, 6, 6);
        site.Put(Stock.Stove, -28, -24.8f);
        site.Put(Stock.PicnicTable, -12, -29.6f, 20);
        site.Put(Stock.NoticeBoard, 31, -21, 160).WithRemarks("Verb/Read", "PitSafety");
        site.Put(Stock.Outhouse, 14, -31, 170);
    }

    /// <summary>Where the work was going on, on the day that it stopped.</summary>
    private static void Face(Site site)
    {
        site.NowAndThen("pick-stone", -20, 30, seconds: 5, far: 40);
        // The digger's place is written here, in the two calls below and, as the circle digger, in
        // Plan. They don't follow one another, so move them together.
        site.NowAndThen("gull", -3.4f, 9, seconds: 16);
        site.Put(Stock.Digger, -3.4f, 9, 205);
        site.Names(("Digger", -3, 9));
        site.Put(Stock.SpoilHeaps[0], 1.6f, 12.6f);
        site.Put(Stock.SpoilHeaps[1], -9.6f, 11.4f, 70, 0.8f);
        // The two carts below stand on this track: they share its z of 17 and are turned by 90 to
        // lie along it.
        site.Track(new(-25, 17), new(-7, 17));
        site.Put(Stock.Cart, -18, 17, 90);
        site.Put(Stock.Cart, -15.8f, 17, 90);
        site.Put(Stock.Barrow, -25, 22, 40);
        site.LampPost(-21, 14.6f);
        site.Put(Stock.Flag, -28.4f, 24.6f, 190);
        site.Put(Stock.Barrow, 6.4f, 17, 250);
        site.LampPost(7.6f, 4);
        site.Put(Stock.Derrick, -13.6f, 14.4f, 20);
        site.Put(Stock.Derrick, 24.2f, 12.4f, 270);

        // Two surveyors marked the same line, and did not agree.
        for (int i = 0; i < 8; i++) site.Put(Stock.SurveyPole, 26 + i / 2 * 2.6f + i % 2 * 0.3f, 15.5f + i / 2 * 1.1f - i % 2 * 0.3f);
    }

    /// <summary>Blocks wait in the order of their numbers to become the rest of a founder.</summary>
    private static void Loading(Site site)
    {
        // Arc gives six places with their turns around (11, -22), and the remainder of the index
        // alternates the two block models: 0, 1, 0, 1, 0, 1.
        foreach (var (index, (x, z, turn)) in Arrangements.Arc(new(11, -22), 5.2f, -30, 120, 6).Index())
            site.Put(Stock.CutBlocks[index % 2], x, z, turn);
        site.Put(Stock.Derrick, 9.6f, -14.4f, 140);
        site.Put(Stock.Barrow, 19.4f, -10.6f, 120);
        site.Put(loadedLorry, 13.6f, -3.8f, 24);
        site.Put(Stock.Wreck, 29, -28.6f, 100);
        site.Put(Stock.SpoilHeaps[0], 33, 1.4f, 200, 0.9f);
        site.Put(Stock.CutBlocks[0], -22.6f, 3.4f, 200);
        site.Seat(-9.4f, -8.2f, 230);
        site.Put(Stock.Boat, -11.4f, -17.2f, 60, 0.8f);
        site.Hearth(-6, -27);
    }

    /// <summary>Its code is a count of what stands about: whoever moves a block, a cart or the boat must change it.</summary>
    private static void ChangingHut(Site site)
    {
        // The plan is drawn from its north-west corner at (-2, -22). The lamp at (0, -24) then
        // hangs in the middle, as the plan is two cells wide and two deep.
        var hut = new House(site, Timber.Parts, -2, -22,
            "+w+-+",
            "|t t|",
            "+ + +",
            "|t t|",
            "+-+D+");
        hut.Roof(Roofs.Tin);
        // The plan has a single D, so the first doorway is this door. The things that the code
        // counts are put down in other methods, the carts in Face and the boat in Loading, and
        // nothing here notices when they change.
        Doors.Coded(hut.Doorways[0], "Changing hut door", "621", "CodePad/Hint_Stock");
        site.BestFind(Containers.ToolChest, 0.4f, -22.8f, 180, "BlockCutter", Weapons_Sledgehammer, Food_StrikeBiscuits, tier: 2);
        site.Lamp(0, 1.9f, -24, new(2.8f, 1.9f, 0.9f), 5);
    }

    /// <summary>The foreman's, with a view of the road.</summary>
    private static void Office(Site site)
    {
        var hut = new House(site, Timber.Parts, 21.5f, -12,
            "+-+w+-+",
            "|. . .|",
            "+ + + +",
            "w. . .|",
            "+-+D+-+");
        hut.Roof(Roofs.Tin);
        Doors.Boarded(hut.Doorways[0], "Office door");
        // The furniture is placed by small offsets within the hut, while the lamps below take
        // coordinates of the whole site. If the hut moves, the furniture goes with it and the
        // lamps stay behind.
        hut.Put(Stock.Table, 0.3f, 0.1f);
        hut.Put(Stock.Chair, 0.3f, 0.6f, 10);
        hut.Put(Stock.Files, 1.3f, -0.15f);
        site.Lamp(24.5f, 1.9f, -14, new(2.8f, 1.9f, 0.9f), 5.5f);
        site.LampPost(27.6f, -17);
    }
}
