using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Fort Tidy: the guards' base, where two paths cross at a flag and white stones are sorted by size. Barracks and bar lie west,
/// garage and prison east, the tower north, and the pier on the sea.
/// </summary>
internal sealed partial class FortTidy : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Fort Tidy", nameKey = LocationNameKey.GRAOutpost, sceneToLoad = SceneName.GRA_Outposts, difficulty = DifficultyLevels.D5,
        updateDelay = 4 * 3600, _iconsItems = [Resources_Gunpowder, Resources_SteelBar, Resources_Paint, Resources_GasCanister],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x6E984E), GrassLush = Paints.Rgb(0x547F42), GrassDry = Paints.Rgb(0x749E54), Paving = Paints.Rgb(0xB4B4AC),
        Rock = Paints.Rgb(0xA4A8A8), Earth = Paints.Rgb(0x988C74), Trodden = Paints.Rgb(0xB0A488), Sand = Paints.Rgb(0xB4B0A0),
    };

    private static readonly Region grounds = Region.Box(0.5f, -2, 73, 68, round: 1), sea = Region.Box(118, 0, 160, 300),
        road = Region.Line(5, new(0, -70), new(0, -30));

    /// <summary>Trodden by those who were late for the parade. It leaves the road before the guns reach, and comes in by the course.</summary>
    private static readonly Region shortCut = Region.Way(2.6f, new(0, -43.4f), new(-9, -42.6f), new(-17, -41), new(-18.4f, -35), new(-17, -32.6f));

    /// <summary>The camera looks across it at the doormat, so no tree grows there.</summary>
    private static readonly Region beforeTheMat = Region.Line(9, new(4, -44), new(10, -50));

    /// <summary>All of them meet at right angles.</summary>
    private static readonly Region paths = Region.Line(5, new(0, -36), new(0, 24)) + Region.Line(4, new(-14, 0), new(34, 0))
        + Region.Line(3, new(-14, -7), new(-14, 15)) + Region.Line(3, new(13, -9), new(13, 10.4f)) + Region.Line(3, new(-18, -7), new(-14, -7))
        + Region.Line(3, new(-18, 15), new(-14, 15)) + Region.Line(3, new(13, 10.4f), new(17, 10.4f)) + Region.Line(3, new(13, -9), new(18, -9))
        + Region.Box(25, -17, 16, 6) + Region.Box(14, -22, 12.4f, 6) + Region.Box(0, 0, 10, 10) + Region.Box(0, 27, 14, 9) + Region.Box(34, 3, 6, 9);

    /// <summary>All that is mown.</summary>
    private static readonly Region lawn = grounds.Grown(-0.4f) - paths.Grown(0.3f) - shortCut.Grown(0.6f) - Region.Box(-24, -9, 12.6f, 10.6f)
        - Region.Box(-23, 17, 10.6f, 10.6f) - Region.Box(22, 18, 12.6f, 12.6f) - Region.Box(25, -10, 14.6f, 8.6f);

    /// <summary>Whether the post of the fort has been stamped: forty barrels of it.</summary>
    private static bool IsBeerServed => QuestUtilities.IsQuestSuccessful(TheRoadBack.QuestId);

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-1, 1, Hour: 10, Turn: 10, Distance: 1.8f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.25f, size: 136);
        site.OpenSky(Climates.Dry); // fine weather, by order
        site.Water(sea, Flora.Coast, beach: 1.5f, isStill: false);
        site.Walkable((grounds + road + shortCut) & Region.Box(0, -9, 100, 85));
        site.Paint(GroundCover.Paving, paths);
        site.Paint(GroundCover.Earth, road + shortCut);
        site.Land.Tended = Stripes;
        Gate(site);
        Flag(site);
        Barracks(site);
        Bar(site);
        Tower(site);
        Prison(site);
        Garage(site);
        Pier(site);
        Exercises(site);
        MotorPool(site);
        Parade(site);
        Watch(site);
        Stones(site);
        FlowerBeds(site);
        Hedges(site);
        site.Names(("Barracks", -24, -9), ("Bar", -23, 17), ("Tower", 0, 28), ("Prison", 22, 18), ("Garage", 24, -10), ("Pier", 38, 4));

        var outside = !(grounds.Grown(1.4f) + road.Grown(1.5f) + shortCut.Grown(0.8f) + sea.Grown(3));
        site.Edge(grounds.Grown(0.6f), [Stock.WireFence], 2, where: !(road.Grown(2) + shortCut + sea.Grown(2)));
        site.Forest(outside - beforeTheMat, Flora.Heath);
        site.Dress(Flora.Heath, outside, density: 0.6f);

        site.Overtimer(new(30, 28), new(-32, 26));
        site.Driveway(site.Arrive(Scene, new(-1.6f, -42.6f), new(0, -24)), from: new(1, -51), to: new(1.6f, -43.6f));
        foreach (var (x, z) in new[] { (-18.4f, -35f), (-10, -42.4f) })
            new SceneObject("Behind the guns", site.Ground) { LocalPosition = new(x, 0, z) }.Add<WayRound>();
        site.WayOut(new(0, -52), new(7, 4), sign: new(4, -48), "UNTIDY/TIDY");
        return site;
    }

    /// <summary>Mown to and fro, by the metre.</summary>
    private static float? Stripes(float x, float z)
    {
        const float Width = 2, Lush = 0.78f, Plain = 0.47f;
        if (!lawn.Contains(x, z)) return null;
        return (x + 100 * Width) / Width % 2 < 1 ? Lush : Plain;
    }

    /// <summary>One colour to a house, and the tall ones at the back.</summary>
    private static void FlowerBeds(Site site)
    {
        foreach (var (colour, z, places) in new (int, float, float[])[] { (0, -14.9f, [-28.2f, -24, -19.8f]), (1, 11.1f, [-26.2f, -23, -19.8f]),
            (2, 11.1f, [22, 26]), (1, -24.4f, [-5.4f, 5.4f]) })
            foreach (float x in places) site.Put(flowerBeds[colour], x, z);
        foreach (var (x, z) in new[] { (0f, -2.3f), (2.3f, 0), (0, 2.3f), (-2.3f, 0) }) site.Put(flowerBeds[1], x, z, x * 39, 0.8f);
    }

    /// <summary>Cut by the same rule as the stones are sorted. The last two have been promoted.</summary>
    private static void Hedges(Site site)
    {
        foreach (float x in (float[])[-5, 5])
        {
            foreach (var (i, z) in new[] { -20.6f, -17.4f, -14.2f, 9, 12.2f, 18.2f }.Index())
                site.Put(clipped[i % clipped.Length], x, z, 0, 0.7f + i * 0.08f);
            site.Put(saluting, x, 21.6f, 180);
        }
        foreach (var (x, z) in new[] { (18.4f, 3.4f), (22, 3.4f), (25.6f, 3.4f), (18.4f, -3), (-18, 4), (-18, 8), (-10, -16), (-14, -16), (-18, -16),
            (-22, -16), (-26, -16), (-10, 20), (-10, 24), (9.6f, 22) }) site.Put(clipped[2], x, z, 0, 0.8f);
        foreach (var (x, z, turn) in new[] { (9.6f, 3.6f, 160f), (-8.4f, -11.4f, 140), (-14.6f, 19.4f, 160), (27.6f, 6, 150) })
            site.Put(keepOff, x, z, turn);
    }

    /// <summary>
    /// Small ones at the gate, large ones at the tower. A guard puts back whichever is moved, until there is beer: then one row is left as it is.
    /// </summary>
    private static void Stones(Site site) => site.Later(() =>
    {
        var row = Region.Box(3, 14, 3, 16);
        var random = new Random(14);
        foreach (var place in site.Along(paths.Grown(0.35f), 1.3f))
        {
            bool isLeft = IsBeerServed && row.Contains(place.X, place.Y);
            var at = isLeft ? place + new Vector2(random.Between(0, 1.2f), random.Between(-0.6f, 0.6f)) : place;
            if (!site.HasRoom(at.X, at.Y, 0) || !grounds.Contains(at.X, at.Y)) continue;
            site.Decorate(whiteStone, at, at.X * 70, float.Lerp(0.5f, 1.25f, (at.Y + 36) / 68));
        }
    });
}
