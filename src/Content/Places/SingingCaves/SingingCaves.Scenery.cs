/*
 * Holds the colours, rock, plants and models of the caves, and sets out the loose furniture. Build
 * takes the palette and the flora for its ground, water and cavern walls, and the room methods
 * take the pipes and the smooth wall. Furnish runs after those methods and adds to their rooms at
 * fixed coordinates, so a room that moves has to be moved here too.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Six-sided columns, violet light and crystals; an audience of empty chairs, and the Institute's horns.</summary>
internal sealed partial class SingingCaves
{
    private static readonly Vector3 basalt = Rgb(0x7C7498);

    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x585474), Rgb(0x7C7490)) with
        { Moss = Rgb(0x3C6878), Water = (Rgb(0x9CE0E8), Rgb(0x58A0D0), Rgb(0x4058B0)) };

    /// <summary>
    /// With i at 0, 1 and 2 the last argument of Causeway is 0.4, 0.65 and 0.9. The flora takes
    /// causeways[2] alone for High, so at least three variants have to stay.
    /// </summary>
    private static readonly Model[] causeways = Stock.Variants(3,
        i => Stock.Low(() => Grotto.Causeway(i, basalt, 0.4f + i * 0.25f), 1.3f, 0.7f, 1.3f)),
        shards = Stock.Variants(2, i => new(() => Grotto.Shards(i, i == 1 ? Violet : Titanium * 1.2f)));

    /// <summary>
    /// Spreads causeways and shards while it is being initialised, and static fields are set in the
    /// order of the text. Moved above them it would read null and the class would fail to load.
    /// </summary>
    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, seed) => CaveWalls.Columns(kit, basalt, seed == 1 ? Titanium : Violet), count: 4),
        Hedge = [.. Stock.Crystals, .. causeways], High = [causeways[2]], Middle = [.. causeways, Stock.Crystals[0]], Low = [shards, Stock.Pebbles],
        Bank = shards, Patches = [GroundCover.Moss],
    };

    private static readonly Model[] pipes = [.. Enumerable.Range(0, 3).Select(row => Stock.Tall(() =>
    {
        var kit = new MeshKit(2020 + row);
        return kit.Repeat(5, 0.56f, (x, i) =>
        {
            // The middle pipe of five is the tallest: row 0 gives 2, 2.5, 3, 2.5 and 2, and row 2
            // peaks at 5.2, each give or take 0.15.
            float height = 2 + row * 1.1f + (2 - Math.Abs(i - 2)) * 0.5f + kit.Dice(-0.15f, 0.15f);
            // The dark disc on top is 0.18 in radius against the pipe's 0.25, which leaves a rim
            // and makes the solid tube look hollow.
            kit.Paint(Rgb(0xB8ACD0), 0.06f).Tube(new(x, 0, 0), new(x, height, 0), 0.31f, 0.25f, 7)
                .Paint(Rgb(0x281C40)).Column(x, height, 0, 0.01f, 0.18f, 7).Shine(Violet, 0.8f).Mark(new(x, 0.9f, 0.3f), 0.2f, 0.3f);
        }).Tone(new(0.6f, 0.58f, 0.7f), new(1.1f));
    }, 2.8f, 2, 0.6f))];

    /// <summary>
    /// The brass piece is centred on the slab's face at z = 0.2, so only half of its 0.04 depth
    /// stands out.
    /// </summary>
    private static readonly Model smoothWall = new(() => new MeshKit(2024).Paint(Rgb(0x948AA8), 0).Cuboid(0, 0, 0, 3.4f, 3, 0.4f, 0.05f)
        .Paint(Brass).Cuboid(1.2f, 1.1f, 0.2f, 0.08f, 0.08f, 0.04f), tall: true, loose: true);

    private static readonly Model noClapping = Lettering.Board("DO NOT/CLAP", Paper, Charcoal),
        results = Lettering.Board("TRIAL 12/B FLAT", Rgb(0x2C4840), Paper);

    private static void Furnish(Site site)
    {
        // Both arcs lie on one circle round the pool and leave a gap from 128 to 168 degrees. The
        // remainder keeps the sign of x, so chairs are skewed by less than 20 degrees either way:
        // x = 5 adds 15, x = -5 takes 15 off.
        foreach (var (x, z, turn) in Arrangements.Arc(new(0, 3), 9.4f, 112, 128, 3).Concat(Arrangements.Arc(new(0, 3), 9.4f, 168, 184, 3)))
            site.Put(Stock.Chair, x, z, turn + x * 7 % 20);
        site.Put(noClapping, 9.8f, 1.6f, 150);
        site.Lamp(0, 0.8f, 3, new(0.7f, 2.6f, 3.4f), 7.5f, 0.08f);
        site.Put(Stock.Horn, -7.4f, 6.6f, 320);
        // Runs from the horn by the pool to the generator that FieldOffice puts at (-31, -14);
        // move either and these points must follow.
        site.Lay(Stock.Cable, 2, new(-7.6f, 6), new(-10, -2), new(-17, -9), new(-29, -13.4f));

        site.Put(results, -26, -5.4f, 175);
        site.Put(Stock.Horn, -21, -8.4f, 60);
        site.Put(Stock.Horn, -22, -17, 100);
        site.Put(Stock.Table, -27, -17.4f, 20);
        site.Put(Stock.Books[0], -29.8f, -7.6f);
        site.Mark(Stock.Papers[1], -26, -14.4f);

        site.Put(Stock.Washing, 22.6f, 17.6f, 160, 0.8f);
        site.Put(Stock.Bedrolls[0], 30.4f, 14.6f, 210);
        site.Put(Stock.Pots, 31, 8);
        site.Lay(Stock.Bulbs, 4, new(20, 12.4f), new(21.6f, 16));
        site.Lamp(23, 2.2f, 15, new(2.8f, 1.9f, 0.9f), 6);

        // The Alchemist's milk is still delivered.
        site.Decorate(Stock.Pails[0], new(-20.4f, 27.6f), 0);
        site.Put(Stock.Plant, -23.9f, 27.8f);
        foreach (var (x, z) in new[] { (8f, -23.2f), (-17, -7.6f), (11.4f, -9) })
        {
            site.Put(Stock.Crystals[1], x, z, x * 30, 1.2f);
            site.Lamp(x + 0.5f, 1.5f, z - 0.8f, new(0.9f, 2.2f, 3.4f), 6.5f);
        }
    }
}
