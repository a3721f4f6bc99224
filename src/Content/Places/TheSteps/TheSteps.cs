using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>The Steps: the Company's first open pit, white at any hour, with a pond where they dug too deep.</summary>
internal sealed partial class TheSteps : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "The Steps", nameKey = LocationNameKey.Rocks, sceneToLoad = SceneName.LevelRocksEasy, difficulty = DifficultyLevels.D1,
    };

    public override Destination OnMap => new(Entry, new(1090, 490), "resources", Danger: 2,
        Resources_Sandstone, Resources_IronOre, Resources_CopperOre, Resources_ScrapMetal, Resources_Bolts);

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.GrassDry, GrassLush = Paints.Grass, GrassDry = Paints.Rgb(0xB0A868), Earth = Paints.Rgb(0x9A8462),
        Trodden = Paints.Rgb(0xB29B74),
    };

    private static readonly Trail[] roads =
    [
        new(2.6f, new(68, -28.5f), new(38, -27), new(24, -21), new(14, -11), new(4, -3), new(-8, 3), new(-20, 9), new(-26, 18)),
        new(2, new(4, -3), new(5, 8), new(2, 18), new(12, 23), new(28, 22)),
        new(1.6f, new(14, -11), new(22, 3), new(30, 11)),
    ];

    protected override Site Build()
    {
        var site = new Site(soil, Pond, growth: 0.6f, size: 136);
        site.Light(hour: 12).Object.Add<DayAndNight>();
        site.Ground.Need<Daylight>().Paint = new(0.98f, 1, 1.04f);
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
        Floor(site.Land);
        Face(site);
        Loading(site);
        Office(site);
        ChangingHut(site);

        foreach (var (x, z, _) in shelves) site.Take(x, z, 1);
        foreach (var spot in clearings) site.Take(spot.X, spot.Y, 4);
        site.Take(-27.6f, 27.6f, 2);
        site.Scatter(Stock.Offcuts, 46,
            (x, z) => IsDry(x, z) && z > -24 && x < 30 && !Array.Exists(roads, road => road.IsNear(new(x, z), 0.6f)), seed: 23);
        site.Scatter([.. Stock.Ferns, .. Stock.Saplings, Stock.Bushes[0], Stock.Flowers[0], Stock.Flowers[1]], 200,
            (x, z) => Beyond(x, z) < -1 && site.Land.IsFree(x, z), seed: 22);
        site.Scatter(Stock.Pebbles, 170, IsDry);
        site.Banks(Pond, isStill: false);
        site.Thicket(Beyond);

        site.Floor(100, (x, z) => Pond(x, z) < -1.5f && Beyond(x, z) < 0);
        site.Driveway(site.Arrive(SceneName.LevelRocksEasy, new(35, -25.6f), new(24, -21)), from: new(43, -27.8f), to: new(32.4f, -24.8f));
        site.WayOut(new(45, -27.5f), new(4, 8), sign: new(38, -23.8f));
        return site;
    }

    /// <summary>In the north and the west the edge lies inside the rock.</summary>
    private static float Beyond(float x, float z) =>
        MathF.Min(Outskirts.Beyond(x, z, new(-35, -35), new(40, 34)), MathF.Max(MathF.Abs(z + 27.5f) - 2.6f, 30 - x));

    private static bool IsDry(float x, float z) => Beyond(x, z) < -2 && Pond(x, z) < -3;

    private static float Pond(float x, float z) =>
        5.4f - 0.95f * (Vector2.Distance(new(x, z * 1.3f), new(-17, -17)) + MathF.Sin(x * 0.6f + z) * 0.5f);

    /// <summary>Bare wherever they worked; grass has come back in the corners.</summary>
    private static void Floor(Terrain land)
    {
        foreach (var road in roads) land.Path(road.Width, road.Points);
        (float, float, float)[] worked =
        [
            (-22, 20, 9), (-8, 18, 7), (6, 20, 7), (20, 24, 7), (-22, 2, 7), (-4, 5, 7), (15, 10, 7), (30, -4, 6), (-2, -18, 7), (13, -17, 6),
            (-26, -14, 6),
        ];
        foreach (var (x, z, radius) in worked) land.Earth(new(x, z), radius);
    }

    /// <summary>Where the work was going on, on the day that it stopped.</summary>
    private static void Face(Site site)
    {
        site.Put(Stock.Digger, -3.4f, 9, 205);
        site.Put(Stock.SpoilHeaps[0], 1.6f, 12.6f);
        site.Put(Stock.SpoilHeaps[1], -9.6f, 11.4f, 70, 0.8f);
        for (int i = 0; i < 9; i++) site.Put(Stock.Rails, -24 + i * 2, 17, 90);
        site.Put(Stock.Cart, -18, 17, 90);
        site.Put(Stock.Cart, -15.8f, 17, 90);
        site.Put(Stock.Barrow, -25, 22, 40);
        site.LampPost(-21, 14.6f);
        site.Put(Stock.Flag, -28.4f, 24.6f, 190);
        site.Put(Stock.SpoilHeaps[1], 25, 25.4f, 10);
        site.Put(Stock.Barrow, 9, 20.4f, 250);
        site.LampPost(7.6f, 4);
        site.Put(Stock.Derrick, -13.6f, 14.4f, 20);
        site.Put(Stock.Derrick, 24.2f, 12.4f, 270);

        // Two surveyors marked the same line, and did not agree.
        for (int i = 0; i < 8; i++) site.Put(Stock.SurveyPole, 26 + i / 2 * 2.6f + i % 2 * 0.3f, 15.5f + i / 2 * 1.1f - i % 2 * 0.3f);
    }

    /// <summary>Blocks wait by the road in the order of their numbers.</summary>
    private static void Loading(Site site)
    {
        for (int i = 0; i < 6; i++)
            site.Put(Stock.CutBlocks[i % 2], 9.4f + i % 3 * 3.1f + i / 3 * 0.8f, -18.6f - i / 3 * 2.9f - i % 3 * 1.1f, 160 + i * 7);
        site.Put(Stock.Derrick, 9.6f, -14.4f, 140);
        site.Put(Stock.Barrow, 19.4f, -10.6f, 120);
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
        var hut = new House(site, Timber.Parts, -2, -22,
            "+w+-+",
            "|t t|",
            "+ + +",
            "|t t|",
            "+-+D+");
        Doors.Coded(hut.Doorways[0], "Changing hut door", "621", "CodePad/Hint_Stock");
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
        Doors.Boarded(hut.Doorways[0], "Office door");
        hut.Put(Stock.Table, 0.3f, 0.1f);
        hut.Put(Stock.Chair, 0.3f, 0.6f, 10);
        hut.Put(Stock.Files, 1.3f, -0.15f);
        site.Lamp(24.5f, 1.9f, -14, new(2.8f, 1.9f, 0.9f), 5.5f);
        site.LampPost(27.6f, -17);
    }
}
