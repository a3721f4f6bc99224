/*
 * Builds the wood directly from paths, functions and fixed coordinates. Build shapes the land and
 * the light, sets the landmarks, plants rows, bananas and forest, and then lays the floor and the
 * ways in and out. One function, Pond, gives the shore, keeps the floor out of the water and tells
 * the bananas where the bank is, so a change to it moves all three. Bananas asks the site for
 * room, so its result depends on what was put down before it.
 */
namespace Tavrel.Content.Places;

/// <summary>Prop Wood: pines planted in rows for the pits, and bananas gone wild between them.</summary>
internal static class PropWoods
{
    /// <summary>
    /// Half the side of the square in which the hero moves; forest and floor are both measured by
    /// it.
    /// </summary>
    private const float Edge = 43;

    public static void Build(Scene scene)
    {
        var site = new Site(shore: Pond, size: 124);
        var land = site.Land;
        land.Path(1.4f, new(-60, -10), new(-40, -9), new(-24, -4), new(-9, -6.5f), new(6, -8), new(18, -4), new(32, -7), new(60, -4));
        land.Path(0.9f, new(-9, -6.5f), new(-7.5f, 4), new(-3, 14), new(3, 22), new(4, 33));
        land.Path(0.8f, new(18, -4), new(22, 8), new(25, 17));
        land.Path(0.7f, new(6, -8), new(8, -18), new(4, -27));
        foreach (var (x, z, radius) in new[] { (-26f, 14f, 12f), (-30, 28, 9), (28, 2, 7), (-4, -24, 8), (30, -26, 11), (12, 14, 7), (-34, -26, 8) }) land.Woodland(new(x, z), radius);
        site.Light(hour: 10).Object.Add<DayAndNight>();
        site.Ground.Need<Daylight>().Paint = new(1.06f, 1.07f, 0.84f); // green and gold, as under leaves

        DanceFloor(site);
        CutFace(site);
        Woodcutters(site);
        RedFlag(site);
        site.Put(Stock.TippedCart, -22, -7.4f, 62);
        site.Put(Stock.Cell, -27, 24, 150);
        site.Put(Stock.Sign, -9.8f, -4.4f, 170);
        site.Put(Stock.Crate, -29.4f, 22.6f, 25);

        // Whatever the planters did, they did in straight lines.
        site.Rows(new(-24, 13), new(22, 26), 24, seed: 4);
        site.Rows(new(-28, -21), new(15, 15), 24, seed: 5);
        site.Rows(new(17, 15), new(10, 13), 24, seed: 6, felled: 0.4f);
        site.Rows(new(30, -25), new(18, 18), 24, seed: 7);
        site.Rows(new(33, 5), new(12, 14), 24, seed: 8);
        Bananas(site);
        // The border: trees from 42 outwards, on either axis.
        site.Forest(520, (x, z) => MathF.Abs(x) > Edge - 1 || MathF.Abs(z) > Edge - 1, seed: 11);
        // Trees inside the square, but none within about 11 of the middle (the root of 120), which
        // keeps the dance floor open.
        site.Forest(150, (x, z) => MathF.Abs(x) < Edge && MathF.Abs(z) < Edge && x * x + z * z > 120, seed: 12);

        // The floor is the square, plus a strip 4 wide and 6 longer at each end for the road,
        // whose middle is at Z -9.4 in the west and -6.5 in the east. So (-46, -9) has floor and
        // (-46, 0) has none. The pond's condition holds for both parts, and the exits at X -47 and
        // 47 need the strips. The size comes to 100, which covers the strips' reach of 49.
        site.Floor(2 * Edge + 14, (x, z) => Pond(x, z) < -1.5f && (MathF.Abs(x) < Edge && MathF.Abs(z) < Edge || MathF.Abs(x) < Edge + 6 && MathF.Abs(z + (x < 0 ? 9.4f : 6.5f)) < 2));
        site.Arrive(SceneName.LevelJungleEasy, new(-37, -8.4f), new(-24, -4));
        site.Exit(SceneName.MapScene, new(-47, -9.5f), new(4, 8));
        site.Exit(SceneName.MapScene, new(47, -6), new(4, 8));
        site.Descend(Atlas.Pantry, new(4, 32.6f), new(2.4f, 1.6f), back: new(4, 29));
    }

    /// <summary>
    /// Positive in the pond and falling by 0.9 for each unit outwards; the sine makes the shore
    /// wavy. Z is stretched by 1.25 before measuring, so the pond is shorter along Z and its middle
    /// lies at -37 / 1.25 = -29.6.
    /// </summary>
    private static float Pond(float x, float z) => 4.6f - 0.9f * (Vector2.Distance(new(x, z * 1.25f), new(-9, -37)) - 0.7f + MathF.Sin(x * 0.9f) * 0.5f);

    /// <summary>The middle of everything: a stump on which people danced, when there were people.</summary>
    private static void DanceFloor(Site site)
    {
        site.Land.Earth(new(3, 3), 5.5f);
        site.Put(Stock.GreatStump, 3, 3, 20);
        site.Lantern(4.6f, 2.2f, lift: 0.8f, reach: 6);
        site.Put(Stock.Bench, -2.6f, 3.4f, 95);
        site.Put(Stock.Log, 3.6f, -2.6f, 12);
        site.Put(Stock.BlueBarrel, 8.2f, 5.4f);
        site.Put(Stock.Stump, 8.6f, 1.2f, 0, 1.2f);
        site.Put(Stock.Saplings[0], -1.2f, 8.4f);
        site.Put(Stock.Saplings[1], 8.8f, 8.2f);
    }

    /// <summary>Grey rock at the back of the wood, with a way in that somebody has propped.</summary>
    private static void CutFace(Site site)
    {
        site.Put(Stock.CaveMouth, 4, 33.4f);
        // A fixed seed gives the same boulders on every run. An extra draw in the loop would
        // change all that follow.
        var random = new Random(5);
        for (int i = 0; i < 18; i++)
        {
            float x = -16 + i * 2.5f;
            // Leaves a gap for the cave mouth: the boulders at X 1.5, 4 and 6.5 are left out,
            // while those at -1 and 9 stay.
            if (MathF.Abs(x - 4) < 4.6f) continue;
            site.Put(Stock.Boulders[i % 3], x, 34.6f + random.NextSingle() * 2.2f, random.Next(360), 2 + random.NextSingle() * 1.2f, random.NextSingle() * 0.1f - 0.05f);
        }
        site.LampPost(7.4f, 29.6f, 200);
        site.Put(Stock.Sacks, 0.4f, 30.8f, 160);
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
        site.Put(Stock.Crate, 16.6f, -17.6f, 15);
        site.Put(Stock.Barrel, 17.6f, -18.3f);
        // Rows of four: stump 5 stands in column 1 of the second row, at (14.4, -28.1), with a
        // size of 0.8 + 2 * 0.15 = 1.1.
        for (int i = 0; i < 7; i++) site.Put(Stock.Stump, 11 + i % 4 * 3.4f, -25 - i / 4 * 3.1f, i * 50, 0.8f + i % 3 * 0.15f);
    }

    /// <summary>Somebody from the plane camped here, and wanted to be found.</summary>
    private static void RedFlag(Site site)
    {
        site.Land.Earth(new(25, 21), 3);
        site.Put(Stock.Flag, 27, 23.4f, 190);
        site.Put(Stock.Tent, 22.4f, 23.6f, 150);
        site.Put(Stock.Campfire, 25.4f, 20);
        site.Put(Stock.Crate, 28.6f, 20.4f, 35);
        site.Put(Stock.Log, 24.4f, 17.6f, 20, 0.9f);
        site.Put(Stock.Boulders[1], 30.4f, 24, 50, 1.2f);
    }

    private static void Bananas(Site site)
    {
        var random = new Random(9);
        for (int i = 0; i < 300; i++)
        {
            float x = random.NextSingle() * 60 - 36, z = random.NextSingle() * 26 - 40;
            float beyond = Pond(x, z);
            // These are 300 tries and not 300 plants. Only the bank counts, where Pond lies
            // between -9 and -2.2, and each plant takes room from the ones after it.
            if (beyond is > -2.2f or < -9 || !site.HasRoom(x, z, 1.3f)) continue;
            site.Put(Stock.Bananas[i % 3], x, z, random.Next(360), 0.85f + random.NextSingle() * 0.4f);
        }
        foreach (var (x, z) in new[] { (-13f, -2f), (-14.6f, -0.8f), (12, 6), (24, -10), (-33, -3), (-34.4f, -2.2f), (10.6f, 24), (-12, 22) })
            if (site.HasRoom(x, z, 0.9f)) site.Put(Stock.Bananas[(int)(x * x) % 3], x, z, x * 40);
    }
}
