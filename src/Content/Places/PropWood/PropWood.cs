using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Prop Wood: pines planted in rows for the pits, and bananas gone wild between them.</summary>
internal sealed partial class PropWood : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Prop Wood", nameKey = LocationNameKey.Forest, sceneToLoad = SceneName.LevelJungleEasy, difficulty = DifficultyLevels.D1,
    };

    public override Destination OnMap =>
        new(Entry, new(790, 770), "camp", Danger: 1, Resources_Wood, Food_Bananas, Resources_SweetPotatoFiber, Resources_Rope, Food_CannedMeat);

    public override SceneName? Inner => SceneName.Small_Cave_1_T1;

    private const float Edge = 42;

    private static Trail[] Trails =>
    [
        new(1.4f, new(-68, -9.6f), new(-40, -9), new(-24, -4), new(-9, -6.5f), new(6, -8), new(18, -4), new(32, -7), new(68, -4.6f)),
        new(0.9f, new(-9, -6.5f), new(-7.5f, 4), new(-3, 14), new(3, 22), new(4, 33)),
        new(0.8f, new(18, -4), new(22, 8), new(25, 17)),
        new(0.7f, new(6, -8), new(8, -18), new(4, -27)),
    ];

    protected override Site Build()
    {
        var site = new Site(shore: Pond, size: 136);
        var land = site.Land;
        foreach (var trail in Trails) land.Path(trail.Width, trail.Points);
        (float, float, float)[] shaded = [(-26, 14, 12), (-30, 28, 9), (28, 2, 7), (-4, -24, 8), (30, -26, 11), (12, 14, 7), (-34, -26, 8)];
        foreach (var (x, z, radius) in shaded) land.Woodland(new(x, z), radius);
        site.Light(hour: 10).Object.Add<DayAndNight>();
        site.Ground.Need<Daylight>().Paint = new(1.06f, 1.07f, 0.84f); // green and gold, as under leaves

        DanceFloor(site);
        CutFace(site);
        Woodcutters(site);
        RedFlag(site);
        site.Put(Stock.TippedCart, -22, -7.4f, 62);
        site.Put(Stock.Cell, -27, 24, 150);
        site.Put(Stock.Sign, -9.8f, -4.4f, 170).WithRemarks("Verb/Read", "WoodSign");

        // Trees that only stand there grow beyond the edge: whichever the hero can walk up to, he can fell.
        foreach (var spot in rows.Concat(shelves.Select(shelf => new Vector2(shelf.X, shelf.Z)))) site.Take(spot.X, spot.Y, 1);
        foreach (var spot in clearings) site.Take(spot.X, spot.Y, 4);
        site.Take(-33.5f, -9, 4);
        site.Scatter([.. Stock.Bushes, .. Stock.Bushes, Stock.Stump, Stock.Stump, Stock.Log, Stock.Boulders[0]], 110,
            (x, z) => IsWild(x, z) && !Array.Exists(Trails, trail => trail.IsNear(new(x, z), 1.2f)), seed: 13);
        site.Scatter([.. Stock.Ferns, .. Stock.Ferns, .. Stock.Saplings, .. Stock.Pebbles], 330, IsWild, seed: 12);
        site.Scatter(Stock.Flowers, 130, (x, z) => IsWild(x, z) && land.Wood[x, z] < 0.3f && Terrain.Tone(x * 5, z * 5) > 0.52f, seed: 14);
        site.Banks(Pond, isStill: true);
        site.Thicket(Beyond);

        site.Floor(100, (x, z) => Pond(x, z) < -1.5f && Beyond(x, z) < 0);
        site.Driveway(site.Arrive(SceneName.LevelJungleEasy, new(-37, -8.4f), new(-24, -4)), from: new(-45, -9.4f), to: new(-34.6f, -7.6f));
        site.WayOut(new(-47, -9.2f), new(4, 8), sign: new(-40.6f, -6.4f));
        site.WayOut(new(47, -5.7f), new(4, 8), sign: new(39.4f, -3.6f));
        site.Descend(SceneName.Small_Cave_1_T1, new(4, 33.6f), new(2.4f, 1.6f), back: new(4, 29)); // deep enough to walk past
        HintTrigger.ToSneak();
        return site;

        bool IsWild(float x, float z) => Beyond(x, z) < -1 && land.IsFree(x, z);
    }

    /// <summary>The road cuts through on both sides; in the north the wood ends at the rock.</summary>
    private static float Beyond(float x, float z)
    {
        float road = MathF.Abs(z + (x < 0 ? 9.3f : 5.6f)) - 2.2f, rock = MathF.Min(z - 34.5f, 22.5f - MathF.Abs(x - 5));
        return MathF.Min(road, MathF.Max(rock, Outskirts.Beyond(x, z, new(-Edge), new(Edge))));
    }

    private static float Pond(float x, float z) =>
        4.6f - 0.9f * (Vector2.Distance(new(x, z * 1.25f), new(-9, -37)) - 0.7f + MathF.Sin(x * 0.9f) * 0.5f);

    /// <summary>The middle of everything: a stump on which people danced, when there were people.</summary>
    private static void DanceFloor(Site site)
    {
        site.Land.Earth(new(3, 3), 5.5f);
        site.Put(Stock.GreatStump, 3, 3, 20);
        site.Lantern(4.6f, 2.2f, lift: 0.8f, reach: 6);
        site.Seat(-2.6f, 3.4f, 95);
        site.Put(Stock.Log, 3.6f, -2.6f, 12);
        site.Put(Stock.Stump, 8.6f, 1.2f, 0, 1.2f);
        site.Put(Stock.Saplings[0], -1.2f, 8.4f);
        site.Put(Stock.Saplings[1], 8.8f, 8.2f);
    }

    /// <summary>Grey rock at the back of the wood, with a way in that somebody has propped.</summary>
    private static void CutFace(Site site)
    {
        site.Put(Stock.CaveMouth, 4, 33.4f);
        var random = new Random(5);
        for (int i = 0; i < 18; i++)
        {
            float x = -16 + i * 2.5f;
            if (MathF.Abs(x - 4) < 4.6f) continue;
            site.Put(Stock.Boulders[i % 3], x, random.Between(34.6f, 36), random.Next(360), random.Between(2.2f, 3.2f),
                random.Between(-0.05f, 0.05f));
        }
        site.LampPost(7.4f, 29.6f, 200);
        site.Put(Stock.Pebbles[0], 6, 30.6f);
    }

    private static void Woodcutters(Site site)
    {
        site.Hearth(13, -15);
        site.Put(Stock.Tent, 17.4f, -13, 215);
        site.Put(Stock.PropStack, 8.4f, -12.8f, 15);
        site.Put(Stock.PropStack, 20.8f, -19, 100);
        site.Put(Stock.SawHorse, 11.6f, -20.2f, 30);
        site.Put(Stock.Stump, 9.6f, -18.6f);
        for (int i = 0; i < 5; i++) site.Put(Stock.Stump, 8 + i % 3 * 3.1f, -26 - i / 3 * 3.1f, i * 50, 0.8f + i % 3 * 0.15f);

        var shed = new House(site, Timber.Parts, 17, -23,
            "+-+w+",
            "|. .|",
            "+ + +",
            "w. .|",
            "+-+D+");
        Doors.Sprung(shed.Doorways[0], "Shed door");
        shed.Put(Stock.Bed, -0.1f, 0.3f);
        site.Lamp(19, 1.9f, -25, new(2.8f, 1.9f, 0.9f), 5);
    }

    /// <summary>Somebody from the plane camped here, and wanted to be found.</summary>
    private static void RedFlag(Site site)
    {
        site.Land.Earth(new(25, 21), 3);
        BuriedCache.Bury(site, 28.2f, 17.4f, "Passenger's suitcase");
        site.Put(Stock.Flag, 27, 23.4f, 190);
        site.Put(Stock.Tent, 22.4f, 23.6f, 150);
        site.Put(Stock.Campfire, 25.4f, 20);
        site.Put(Stock.Log, 24.4f, 17.6f, 20, 0.9f);
        site.Put(Stock.Boulders[1], 30.4f, 24, 50, 1.2f);
    }
}
