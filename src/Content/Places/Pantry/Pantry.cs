/*
 * Builds the Pantry, a small cave with a hall in the middle and the stores, a spring, the rats'
 * room and a mushroom cellar around it. Build lays ground cover and trails, carves the cave from a
 * character map, dresses the way out, and then calls one helper for each room. The helpers place
 * things by world position, so the map and their numbers have to be changed together. The rats'
 * room is shut by a gate that answers to a lever outside it, and the two are tied by a shared
 * name. The models made for this place are static fields, built apart from the site.
 */
namespace Tavrel.Content.Places;

/// <summary>The Pantry: somebody's winter stores, on shelves cut into the rock. The rats see it as theirs.</summary>
internal sealed partial class Pantry : Place
{
    public override InnerLocationConfiguration Entry { get; } =
        new() { name = "The Pantry", sceneToLoad = SceneName.Small_Cave_1_T1, difficulty = DifficultyLevels.D1 };

    private static readonly TerrainPalette soil =
        TerrainPalette.Bedrock(Paints.Rgb(0x74686C), Paints.Rgb(0x8D7D6E)) with { Moss = Paints.Rgb(0x5C6448) };

    private static readonly Model stockTaking = Lettering.Board("TINS 40/RATS 41", Paints.Charcoal, Paints.Paper);

    /// <summary>The other side keeps a table too. It has better manners.</summary>
    private static readonly Model ratsTable = Stock.Low(() =>
    {
        var kit = new MeshKit(340).Paint(Paints.Plank, 0.1f).Cuboid(0, 0, 0, 0.9f, 0.4f, 0.9f, 0.03f);
        Vector3 rind = Paints.Mustard;
        // Seven wedges of 45 degrees, turned from 60 to 330, leave one slice missing at 15. Each
        // wedge is 0.5 wide at a depth of 0.6, which comes to just over 45 degrees, so neighbours
        // meet without a gap.
        for (int slice = 0; slice < 7; slice++)
            using (kit.At(new(0, 0.4f, 0), new(0, slice * 45 + 60, 0)))
                kit.Paint(rind, 0.03f).Face(new(0, 0.38f, 0), new(-0.25f, 0.38f, 0.6f), new(0.25f, 0.38f, 0.6f))
                    .Paint(Paints.Red * 0.9f, 0.03f)
                    .Face(new(-0.25f, 0, 0.6f), new(0.25f, 0, 0.6f), new(0.25f, 0.38f, 0.6f), new(-0.25f, 0.38f, 0.6f));
        // Turned to the 15 degrees left open, so this shows where the slice is missing. The tops
        // end at 0.365, just under the rind at 0.38.
        using (kit.At(new(0, 0.4f, 0), new(0, 15, 0)))
            kit.Paint(Paints.Flame).Box(new(0.1f, 0.185f, 0.02f), new(0.5f, 0.36f, 0.04f)).Box(new(-0.1f, 0.185f, -0.02f), new(0.04f, 0.36f, 0.5f));
        // The turned frames are closed by now, so the eight seats are set round the table's own
        // centre, 1.15 out and red and teal by turns. The last column starts at 0.78, which is the
        // 0.4 of the table plus the 0.38 of the wheel.
        return kit.Around(8, i => kit.Paint(Paints.Tin).Column(0, 0, 1.15f, 0.22f, 0.13f, 8).Paint(i % 2 == 0 ? Paints.Red : Paints.Teal)
            .Column(0, 0.04f, 1.15f, 0.13f, 0.135f, 8))
            .Shine(Paints.Flame).Column(0, 0.78f, 0, 0.14f, 0.025f, 5);
    }, 1.2f, 0.7f, 1.2f);

    /// <summary>Forty tins, by the last count of one side.</summary>
    private static readonly Model tinTower = Stock.Low(() =>
    {
        var kit = new MeshKit(341);
        Vector3[] labels = [Paints.Red, Paints.Teal, Paints.Mustard, Paints.Linen];
        // Rows of 7, 6, 5, 4, 3 and 2 make 27 tins. Each row is centred by dividing by 2f:
        // whole-number division would lose the half step that sets a tin over the gap between two
        // below. The label's radius of 0.128 lets it show outside the tin's 0.12.
        for (int row = 0; row < 6; row++)
            for (int i = 0; i < 7 - row; i++)
                kit.Paint(Paints.Tin).Column((i - (6 - row) / 2f) * 0.28f, row * 0.3f, 0, 0.3f, 0.12f, 8)
                    .Paint(labels[(row + i) % 4]).Column((i - (6 - row) / 2f) * 0.28f, row * 0.3f + 0.05f, 0, 0.2f, 0.128f, 8);
        return kit;
    }, 2, 1, 0.35f);

    private static readonly Model ratsOnly = Lettering.Board("MEMBERS/ONLY", Paints.Charcoal, Paints.Mustard, 0.16f);

    public override Postcard Postcard => new(35.2f, -3, Turn: 12, Distance: 0.5f);

    protected override Site Build()
    {
        var site = new Site(soil, shore: Spring, size: 96);
        var land = site.Land;
        site.Paint(GroundCover.Gravel, Region.Box(9, -4, 72, 50));
        site.Paint(GroundCover.Moss, (Region.Circle(11, -21, 4.4f) + Region.Circle(8.4f, 13, 3.8f) + Region.Circle(32, 6.6f, 3.6f)).Ragged());
        // All three trails pass through (5, -5), so that junction has to be moved in each of them.
        // The wider one links the way out with the stores, and the others lead to the spring and
        // the cellar.
        land.Path(1.5f, new(11, -30), new(11, -10), new(5, -5), new(-5, -3), new(-13, 4));
        land.Path(1.1f, new(5, -5), new(7, 4), new(6, 11));
        land.Path(1.1f, new(5, -5), new(14, -3), new(22, -2), new(28, 0), new(32, 4));
        // The numbers fit two units to a character, with the first at (-27, 20). Column 19 is then
        // x 11, the line that the way out, its lamps and its plants keep to, and row 15 is z -10,
        // where the rats' passage runs.
        _ = new Cave(site, -27, 20,
            "####################################",
            "####################################",
            "################....################",
            "####.....######.......##############",
            "###.......####........##############",
            "###........###.......######.....####",
            "###.........##......######........##",
            "####........###....#######........##",
            "####.........###...########.......##",
            "######..............######........##",
            "#######..............###.....##...##",
            "#########....................#....##",
            "####..####..............#.........##",
            "###....###...........######......###",
            "###.....#......#.....#######....####",
            "###............##.....##############",
            "####.....#######......##############",
            "######..#########....###############",
            "##################...###############",
            "##################...###############",
            "##################...###############",
            "##################...###############",
            "#################....###############",
            "#################.....##############",
            "####################################");
        site.Light(indoors: new(0.062f, 0.056f, 0.066f));

        // The way out, where the day looks in and things grow.
        site.Put(Stock.MineProps[0], 11, -17, 0);
        site.Lamp(11, 1.8f, -17.6f, new(2.4f, 2.9f, 3.2f), 6.5f);
        site.Lamp(11, 2.6f, -23, new(4.4f, 4.2f, 2.6f), 7);
        // The plants alternate between 2.1 left and 2.1 right of the passage, 0.9 further south
        // each time, with a bush for every third. They start beyond the exit at z -18.4, so they
        // dress the view past it.
        for (int i = 0; i < 8; i++)
            site.Put(i % 3 == 0 ? Stock.Bushes[0] : Stock.Ferns[i % 2], 11 + (i % 2 * 2 - 1) * 2.1f, -19.8f - i * 0.9f, i * 50, 0.9f);
        site.Put(Stock.Arrows, 11, -16.6f, scale: 0.8f);
        site.Put(Stock.Ferns[0], 8.8f, -16.6f);
        site.Put(Stock.Ferns[1], 13.2f, -15.6f);
        site.Put(Stock.Ferns[0], 12.8f, -18.2f);
        site.Put(Stock.Bushes[0], 8, -14.6f, 0, 0.7f);

        Hall(site);
        Shelves(site);
        SpringRoom(site);
        RatsRoom(site);
        MushroomCellar(site);

        // Arrival is about seven units north of the exit and faces away from it, which keeps
        // newcomers clear of its zone.
        site.Arrive(SceneName.Small_Cave_1_T1, new(10.4f, -11.5f), new(8, -7));
        site.Exit(SceneName.LevelJungleEasy, new(11, -18.4f), new(7, 1.6f));
        return site;
    }

    /// <summary>
    /// The height is 1.1 in the middle of the spring and falls by 1.1 for each unit beyond a radius
    /// of about 1.9, reaching zero near 2.9. The sine shifts that edge by up to 0.3 so that it is
    /// no perfect circle. The centre is repeated in the moss painted by Build.
    /// </summary>
    private static float Spring(float x, float z) =>
        1.1f - 1.1f * MathF.Max(0, Vector2.Distance(new(x, z), new(8.4f, 13)) - 1.9f + 0.3f * MathF.Sin(x * 2));

    /// <summary>Stores came in here on rails, while there were people to push.</summary>
    private static void Hall(Site site)
    {
        // Each step of -1.85 and 0.75 is two units long and points 22 degrees north of west, which
        // is the heading of 292. The cart stands on the same line with the same heading, so the
        // three numbers go together.
        for (int i = 0; i < 6; i++) site.Put(Stock.Rails, 10 - i * 1.85f, -8.6f + i * 0.75f, 292);
        site.Put(Stock.Cart, 3.5f, -6, 292);
        site.Put(Stock.MineProps[1], -4.4f, 0.6f, 45);
        site.Put(Stock.MineProps[0], 6.4f, 3, 8);
        site.Put(Stock.Firewood, -2.4f, -6.4f, 120);
        site.Put(Stock.Pebbles[0], 4, -9.4f);
        site.Put(Stock.Pebbles[1], 8.8f, 0.4f);
        site.Put(stockTaking, -1, 1.6f, 150);
        site.Put(Stock.Pails[1], 12.6f, -7.4f);
        site.Lantern(1.5f, -1.6f, reach: 7.5f);
        site.Lantern(11.6f, -5, reach: 5.5f);
        site.Put(tinTower, 17, -1.6f, 180);
        site.Lantern(15.4f, -1.7f, reach: 6);
    }

    private static void Shelves(Site site)
    {
        for (int i = 0; i < 4; i++)
        {
            var shelf = site.Put(Stock.RockShelves[i % 3], -18.4f + i * 2.7f, 13.4f - i % 2 * 0.2f);
            // The third shelf, at x -13, is the one that can be searched, and it always holds the
            // same two things.
            if (i == 2) shelf.Searchable().Holding((ItemName.Food_CannedMeat, 4), (ItemName.Heal_FirstAidKit, 1));
        }
        site.Put(Stock.RockShelves[1], -20.6f, 9.4f, 90);
        site.Put(Stock.RockShelves[2], -20.6f, 6.6f, 90);
        site.Put(Stock.Table, -13, 7.6f, 165);
        site.Put(Stock.Chair, -11.6f, 6.6f, 300);
        site.Put(Stock.Rug, -13.2f, 7.4f, 165);
        site.Put(Stock.Stove, -8.6f, 10, 220);
        site.Put(Stock.Pots, -9, 8);
        site.Put(Stock.Bedrolls[2], -18, 4.4f, 100);
        // The lift sets this lantern on the table placed above at almost the same point, so they
        // have to move together.
        site.Lantern(-13.3f, 7.7f, lift: 0.84f, reach: 7);
        site.Lantern(-18.8f, 11.2f, reach: 5);
        site.Lantern(-7.2f, 1.4f, reach: 5);
    }

    /// <summary>Water comes out of the rock here, and keeps the butter cold.</summary>
    private static void SpringRoom(Site site)
    {
        site.Put(Stock.SmokePole, 13, 7.4f, 150);
        site.Put(Stock.Pebbles[0], 5.6f, 10);
        site.Put(Stock.Pebbles[1], 11, 14.6f);
        site.Put(Stock.Ferns[0], 6.2f, 14.8f);
        site.Put(Stock.Ferns[1], 10.8f, 11.6f);
        site.Lamp(8.4f, 1.6f, 14, new(0.9f, 2.3f, 2.9f), 6.5f, 0.03f);
        site.Lantern(4.6f, 6, reach: 4.5f);
    }

    private static void RatsRoom(Site site)
    {
        // The passage at z -10 is the one opening between this room and the hall. The name given
        // here has to match the lever's exactly, or pulling the lever would not reach the gate.
        Doors.Grille(site.Point("Passage", new(-10, -10), 90), "Rats' gate", "PantryLeverPulled");
        site.Stakes(new(-6.6f, -10), 270);
        // The lever stands east of the gate, on the hall's side, so it can be reached while the
        // gate is still shut.
        site.Lever(-8.2f, -7.9f, "PantryLeverPulled", 90);
        site.Lantern(-7, -7.6f, reach: 5);
        site.BestFind(Containers.ToolChest, -19.4f, -8.6f, 120, "RatCatcher", ItemName.Clothes_TirereinforcedPants, ItemName.Food_CannedFish, tier: 2);
        site.Put(Stock.Shelf, -16, -4.2f);
        site.Put(Stock.WallTorch, -12.8f, -6.8f);
        // The torch and its flame are placed separately, so moving the one means moving the other.
        site.Fire(-12.75f, 1.6f, -6.8f, new(5, 2.2f, 0.7f), 6);
    }

    /// <summary>Logs in rows, for the one crop that needs no sun. It has done well without its gardener.</summary>
    private static void MushroomCellar(Site site)
    {
        site.Put(Stock.MineProps[1], 20, -3, 90);
        site.Lantern(23.4f, -0.2f, reach: 5.5f);
        // i / 2 drops the remainder, so the logs lie in pairs at z 4.6, 6.6 and 8.6, with turns
        // from -14 to 21 degrees to keep them from looking laid by rule.
        for (int i = 0; i < 6; i++) site.Put(Stock.Log, 29.4f + i % 2 * 3.8f, 4.6f + i / 2 * 2, i * 7 - 14);
        // i % 3 takes the caps through the same three rows of z as the logs while x moves on by
        // 0.7, and the lift raises them from the floor to log height.
        for (int i = 0; i < 9; i++) site.Decorate(Stock.GlowCaps[i % 2], new(28.8f + i * 0.7f, 4.6f + i % 3 * 2), i * 40, 1.4f, lift: 0.25f);
        site.Put(Stock.Barrow, 37, 3, 200);
        site.Put(Stock.SmokePole, 37.4f, 8, 170);
        site.Put(Stock.Firewood, 28.6f, -6, 30);
        // The postcard is taken from (35.2, -3), right at this table, so moving the table changes
        // that picture.
        site.Put(ratsTable, 35, -3.4f, 150);
        site.Put(ratsOnly, 37.2f, -1.8f, 150);
        site.Put(Stock.Pebbles[0], 35.6f, -5.4f);
        site.Lamp(31.4f, 1.9f, 6.4f, new(1.5f, 2.6f, 1.6f), 7, 0.04f);
        site.Put(Stock.WallTorch, 32, -4.4f);
        site.Fire(32.05f, 1.6f, -4.4f, new(5, 2.2f, 0.7f), 6.5f);
    }
}
