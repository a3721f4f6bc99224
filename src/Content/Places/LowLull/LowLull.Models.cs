/*
 * Builds the meshes that the drowned village is dressed with and, in Drowned, sets out roofs,
 * poles and reeds around it. Boards makes a deck of a given size: planks first, then for each of
 * the four sides two rows of tiles and, through Moor, the piles and their rope. It keeps one model
 * per size, so roofs of equal size share it. Drowned takes the height of the land off every lift,
 * so its things stand level however deep the ground lies.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class LowLull
{
    /// <summary>
    /// Whatever isn't named here stays as in Country. Sand has the very value of Earth, so the two
    /// look alike.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x7C8850), GrassLush = Rgb(0x6C8050), GrassDry = Rgb(0xA09860), Earth = Rgb(0x94744C), Trodden = Rgb(0xB09468),
            Sand = Rgb(0x94744C),
        Mud = Rgb(0x6C5438), Paving = Rgb(0xB0A078), PavingStyle = PavingStyle.Cobbles, Water = (Rgb(0x94AC88), Rgb(0x4C7E76), Rgb(0x2E5C68)),
    };

    /// <summary>Bare, and scrubbed.</summary>
    private static readonly Model bench = Stock.Low(() => new MeshKit(2402).Paint(Plank, 0.05f).Legs(0.66f, 0.36f, 0.7f, radius: 0.05f)
        .Cuboid(0, 0.7f, 0, 1.5f, 0.06f, 0.9f), 1.5f, 0.76f, 0.9f);

    /// <summary>
    /// Keyed by size alone: the tile colour of the first call for a size also holds for later calls
    /// with that size.
    /// </summary>
    private static readonly Dictionary<Vector2, Model> boards = [];

    /// <summary>Planks over a ridge, and what shows of its tiles on all four sides.</summary>
    private static Model Boards(Vector2 size, Vector3 tiles)
    {
        if (!boards.TryGetValue(size, out var model)) boards[size] = model = new(() => Build(size, tiles));
        return model;

        static MeshKit Build(Vector2 size, Vector3 tiles)
        {
            const float run = 0.7f, drop = 0.5f;
            // The seed comes from the size, so decks of different sizes don't all get the same
            // dice.
            var kit = new MeshKit((int)(size.X * 7 + size.Y));
            // Rounded down, and the planks are widened to fill the rest: a size of 6.4 gives 12
            // planks, 0.53 apart, each 0.03 narrower than its share.
            int count = (int)(size.X / 0.5f);
            kit.Paint(Plank * 0.6f, 0).Cuboid(0, -0.05f, 0, size.X + 0.02f, 0.06f, size.Y + 0.02f); // or the sea would show between them, in dashes
            kit.Repeat(count, size.X / count, (x, _) => kit.Paint(Vector3.Lerp(Plank, Weathered, kit.Dice(0.1f, 0.5f)) * kit.Dice(0.7f, 0.9f), 0.03f)
                .Cuboid(x, -0.06f, kit.Dice(-0.08f, 0.08f), size.X / count - 0.03f, 0.1f, size.Y));
            kit.Around(4, side =>
            {
                // Even sides run along X and lie half of Y out, odd ones the other way round. A
                // deck of 8 by 6 has sides of 8 at 3 and sides of 6 at 4.
                float length = side % 2 == 0 ? size.X : size.Y, away = (side % 2 == 0 ? size.Y : size.X) / 2;
                int across = (int)(length / 0.7f);
                for (int row = 0; row < 2; row++)
                {
                    // Row 0 falls from 0 to -0.25, row 1 from there to -0.5. The extra 0.04 lets
                    // the upper row jut out over the start of the lower one, so no slit shows
                    // between them.
                    float near = away + row * run / 2, far = near + run / 2 + 0.04f, high = -row * drop / 2, low = high - drop / 2;
                    // A side grows at both ends by as much as it moves out. With a length of 8
                    // there are 11 tiles, 0.73 wide at the top of row 0 and 0.80 at its foot.
                    float above = (length + 2 * (near - away)) / across, below = (length + 2 * (far - away)) / across; // the sides meet at the corners
                    // The lower row is the greener: the share of moss runs from 0.15 to 0.6 in row
                    // 0 and from 0.5 to 0.95 in row 1.
                    float mossy = 0.15f + row * 0.35f;
                    // The step is 1, so x counts tiles and not metres. Each edge multiplies it by
                    // its own width, which keeps neighbours joined although the tiles widen
                    // downwards.
                    kit.Repeat(across, 1, (x, _) => kit.Paint(Vector3.Lerp(tiles * 0.8f, Moss * 0.62f, mossy + kit.Dice(0, 0.45f)), 0.06f).Face(
                        new((x - 0.5f) * below, low, far), new((x + 0.5f) * below, low, far), new((x + 0.5f) * above, high, near),
                        new((x - 0.5f) * above, high, near)));
                }
                Moor(kit, length, away + Outside);
            });
            return kit;
        }
    }

    /// <summary>Metres from the boards to the piles that hold them.</summary>
    private const float Outside = 0.2f;

    /// <summary>Piles along one side, no higher than the boards, with a slack rope from one to the next and weed where the water comes to.</summary>
    private static void Moor(MeshKit kit, float length, float away)
    {
        const float Top = 0.05f;
        // A side shorter than 2.6 has no gaps, and the loop then draws nothing.
        int gaps = (int)(length / 2.6f);
        float apart = (length + 2 * Outside) / gaps;
        for (int i = 0; i < gaps; i++)
        {
            // The pile at the far end is left out, since the next side begins with it. A length of
            // 8 gives 3 gaps of 2.8 and piles at -4.2, -1.4 and 1.4; the one at 4.2 stands on the
            // corner and belongs to the neighbour.
            float x = (i - gaps / 2f) * apart;
            kit.Paint(PlankDark * 0.8f, 0.1f).Tube(new(x, -1.6f, away + 0.06f), new(x, Top, away), 0.15f, 0.13f, 6)
                .Paint(Weathered * 0.75f).Tube(new(x, Top, away), new(x, Top + 0.03f, away), 0.13f, 0.11f, 6)
                .Paint(Moss * 0.6f, 0.1f).Tube(new(x, -0.6f, away + 0.03f), new(x, -0.2f, away + 0.01f), 0.2f, 0.15f, 6);
            Vector3 from = new(x, Top - 0.07f, away + 0.14f), to = from + new Vector3(apart, 0, 0);
            kit.Paint(Sacking, 0.05f);
            // Four straight rods pass for a curve. Each begins where the last one ended, as both
            // ask Sagging for the same share.
            for (int part = 0; part < 4; part++) kit.Rod(Sagging(from, to, part / 4f), Sagging(from, to, (part + 1) / 4f), 0.035f, 4);
        }

        // The drop is nothing at both ends and greatest halfway, where 0.5 * 0.5 * 0.5 makes
        // 0.125.
        static Vector3 Sagging(Vector3 from, Vector3 to, float share) =>
            Vector3.Lerp(from, to, share) - new Vector3(0, share * (1 - share) * 0.5f, 0);
    }

    /// <summary>What still shows of a house that nobody lives on.</summary>
    private static readonly Model[] drownedRoofs = Stock.Variants(3, i => new(() =>
    {
        // The number of the variant sets size and covering together: 5 with brick, 6 with rusty
        // sheet, 7 with slate.
        var kit = new MeshKit(2390 + i);
        Facades.Roof(kit, 5 + i, 4, -0.9f, Plaster, i switch { 1 => Rust, 2 => Slate, _ => Brick }, isSheet: i == 1);
        return kit.Paint(Brick, 0.08f).Cuboid(1.4f, -0.4f, 0.2f, 0.7f, 1.8f, 0.7f).Paint(Charcoal).Column(1.4f, 1.4f, 0.2f, 0.24f, 0.16f);
    }, tall: true));

    private static readonly Model banner = Stock.Low(() =>
    {
        var kit = new MeshKit(2394);
        foreach (float x in (float[])[-4.6f, 4.6f]) kit.Paint(PlankDark).Column(x, 0, -0.05f, 3.5f, 0.08f, 5);
        for (int fold = 0; fold < 12; fold++)
        {
            // Twelve folds of 0.76 make 9.12, centred between the posts at 4.6 on either side. The
            // sine is nothing at folds 0 and 11, so the cloth hangs lowest in the middle and not
            // at the posts.
            float x = fold * 0.76f - 4.56f, sag = 0.1f * MathF.Sin(fold * MathF.PI / 11);
            kit.Paint(Red * (fold % 2 == 0 ? 1 : 0.93f), 0.01f).Cuboid(x + 0.38f, 1.7f - sag, fold % 2 * 0.02f, 0.78f, 1.5f, 0.03f);
        }
        // The front of the foremost folds lies at 0.035, so letters at 0.06 stay clear of the
        // cloth.
        return kit.Paint(Paper).Letters("STILL ON STRIKE", new(0, 2.42f, 0.06f), 0.75f);
    }, 9.4f, 1, 0.3f);

    /// <summary>A chimney with a ring of sandbags, for a gun.</summary>
    private static readonly Model gunPost = new(() =>
    {
        // The slab ends at 1.6 + 0.2 = 1.8. Guns sets the post at -0.5, which brings that to 1.3,
        // the value of ChimneyTop: whoever changes one height must change the others.
        var kit = new MeshKit(2395).Paint(Brick, 0.08f).Cuboid(0, -1, 0, 1.5f, 2.6f, 1.5f).Paint(Stone).Cuboid(0, 1.6f, 0, 1.8f, 0.2f, 1.8f);
        return kit.Around(8, _ => kit.Paint(Sacking, 0.08f).Blob(new(0, 1.95f, 0.8f), new(0.66f, 0.34f, 0.4f), 0.1f, 0));
    }, tall: true);

    /// <summary>
    /// The walls end at 2 from the middle. The pale disc reaches 2.1 and the two marks on it lie at
    /// 2.12; any farther in and they would vanish in what is behind them.
    /// </summary>
    private static readonly Model steeple = new(() => new MeshKit(2396).Paint(Rgb(0xC8B890), 0.05f).Cuboid(0, -1, 0, 4, 5.4f, 4).Paint(Stone)
        .Cuboid(0, 4.3f, 0, 4.4f, 0.3f, 4.4f).Paint(Slate, 0.05f).Box(new(0, 6.9f, 0), new(4.2f, 5, 4.2f), 0, 0.04f).Paint(Brass)
            .Column(0, 9.3f, 0, 1, 0.05f)
        .Cuboid(0, 9.9f, 0, 0.6f, 0.09f, 0.09f).Paint(Paper).Rod(new(0, 2.9f, 1.9f), new(0, 2.9f, 2.1f), 0.9f, 14).Paint(Charcoal)
        .Mark(new(0, 3.2f, 2.12f), 0.1f, 0.66f).Mark(new(0.2f, 2.85f, 2.12f), 0.42f, 0.1f), tall: true);

    private static readonly Model hatch = Stock.Low(() =>
    {
        var kit = new MeshKit(2397).Paint(PlankDark).Cuboid(0, 0, 0, 1.9f, 0.24f, 1.7f).Shine(Flame * 0.6f, 0.6f)
            .Cuboid(0, 0.22f, 0.05f, 1.4f, 0.04f, 1.2f);
        // The lid begins at its own zero, with its middle at 0.65 and a depth of 1.3, so the turn
        // swings it about its edge like a hinge.
        using (kit.At(new(0, 0.26f, -0.7f), new(-66, 0, 0))) return kit.Paint(Plank, 0.08f).Cuboid(0, 0, 0.65f, 1.5f, 0.07f, 1.3f);
    }, 1.9f, 0.4f, 1.7f);

    private static readonly Model skylight = Stock.Low(() =>
    {
        var kit = new MeshKit(2398).Paint(PlankDark).Cuboid(0, 0, 0, 2.2f, 0.3f, 1.8f).Shine(Rgb(0x6CA8A0), 0.4f)
            .Cuboid(0, 0.28f, 0, 1.9f, 0.04f, 1.5f);
        return kit.Paint(Linen).Cuboid(0, 0.3f, 0, 0.07f, 0.06f, 1.5f).Cuboid(0, 0.3f, 0, 1.9f, 0.06f, 0.07f)
            .Paint(Plank).Rod(new(-1.1f, 0.4f, -0.5f), new(0.2f, 1.3f, 0), 0.025f).Paint(Paper)
                .Rod(new(0.2f, 1.3f, 0), new(0.3f, 0.3f, 0), 0.008f, 3);
    }, 2.2f, 0.4f, 1.8f);

    private static readonly Model password = Lettering.Board("PASSWORD/PLEASE", Red, Paper),
        rota = Lettering.Board("MON ROSS/TUE ROSS/WED ROSS", Charcoal, Paper, 0.2f),
        sharedRota = Lettering.Board("MON ROSS/TUE ROSS/WED POST", Charcoal, Paper, 0.2f);

    private static void Drowned(Site site)
    {
        // Water level less land height puts the model's zero on the surface, whatever the depth
        // there. The index deals out the three variants in turn.
        foreach (var (i, (x, z, turn)) in new[] { (-14f, -16f, 12f), (15, -14, 96), (-30, -18, 80), (30, -16, 8), (-13, 14, 4), (-39, 4, 92),
            (36, 8, 14), (-10, 38, 96),
            (17, 33, 10), (33, 26, 85), (-34, 31, 20), (-17, -36, 100), (18, -38, 14) }.Index())
            site.Decorate(drownedRoofs[i % 3], new(x, z), turn, lift: Terrain.WaterLevel - site.Land.Height(x, z));
        // Poles are measured from height zero and not from the water: their feet come to -1.6.
        foreach (var (x, z) in new[] { (-6f, -14f), (12, 9), (-14, 24), (28, 8), (-32, -8), (5, -40), (-5, -42) })
            site.Decorate(Stock.TelegraphPole, new(x, z), x * 20, lift: -site.Land.Height(x, z) - 1.6f);
        foreach (var (x, z) in new[] { (-4f, -37f), (4.2f, -39f), (-4, -44), (4, -45), (-24, -12), (13, 18), (30, -8), (-17, 8) })
            site.Decorate(Stock.Reeds[0], new(x, z), x * 30, 1.2f, lift: Terrain.WaterLevel - site.Land.Height(x, z) - 0.2f);

        // The other half of each roof that the strikers live on is still a roof.
        foreach (var (i, (x, z, turn)) in new[] { (-6.4f, -23.8f, 0f), (-28.6f, -4, 90), (24.6f, 4.2f, 0), (-29, 24.4f, 0), (22.6f, 21.4f, 0),
            (7.6f, 30.8f, 0),
            (-13.8f, 6.2f, 90) }.Index())
            site.Decorate(drownedRoofs[(i + 1) % 3], new(x, z), turn, 1.15f, lift: 0.5f - site.Land.Height(x, z));
        site.NowAndThen("gull", 0, 12, seconds: 12);
    }
}
