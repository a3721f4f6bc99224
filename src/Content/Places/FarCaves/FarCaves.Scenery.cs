/*
 * Dresses the caves: the palette and flora that Build shapes the rock with, the models, and
 * Furnish, which sets them out room by room. Furnish asks site.Land for heights, so Build runs it
 * only after the water and the cavern exist. Static fields are initialised from top to bottom, so
 * giantCaps has to stay above flora, which copies it into its lists.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Black rock, ochre cloth and toadstools that glow. Everything that the cult has made is a copy of something from a workplace.</summary>
internal sealed partial class FarCaves
{
    private static readonly Vector3 ochre = Mustard * 0.9f, glow = Rgb(0x48B8B0);

    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x4C4650), Rgb(0x6C6064)) with
    {
        Paving = Rgb(0x585058), PavingStyle = PavingStyle.Cobbles, Moss = Rgb(0x2C5654), Water = (Rgb(0x2C5058), Rgb(0x162C38), Rgb(0x0A1018)),
    };

    private static readonly Model[] giantCaps = Stock.Variants(2, i => new(() => Grotto.GiantCaps(i, glow), shade: 0.6f));

    private static readonly Flora flora = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Flowstone(kit, Rgb(0x645A68))),
        Hedge = [.. giantCaps, .. Stock.Stalagmites], Low = [Stock.GlowCaps, Stock.Dripstones],
        Bank = [.. Stock.GlowCaps, .. Stock.GlowCaps, giantCaps[0]],
        Patches = [GroundCover.Moss],
    };

    /// <summary>The floor of the ring is the face of a time clock, at five to nine.</summary>
    private static readonly Model dial = new(() =>
    {
        var kit = new MeshKit(2015).Paint(ochre);
        // Twelve strokes in a circle; every third, from 0 on, is broad.
        kit.Around(12, hour => kit.OnGround(() => kit.Mark(new(0, 3.75f, 0), hour % 3 == 0 ? 0.4f : 0.16f, 0.7f)));
        // Seen as a clock, -30 degrees is the eleven, where the long hand shows 55 minutes; the
        // short one, at -92, is just short of nine at -90. Subtracting 0.2 lets each hand stick
        // out that much behind the centre.
        foreach (var (turn, length) in new[] { (-30f, 3.1f), (-92, 2.1f) })
            using (kit.At(default, new(0, turn, 0))) kit.Paint(Paper * 0.85f)
                .OnGround(() => kit.Mark(new(0, length / 2 - 0.2f, 0), 0.24f, length), length / 99);
        return kit;
    });

    /// <summary>A rack of time cards, nearly all on the side that says "in".</summary>
    private static readonly Model cardRack = Stock.Low(() =>
    {
        var kit = new MeshKit(2016).Paint(PlankDark).Cuboid(0, 0, 0, 1.9f, 2, 0.2f, 0.04f)
            .Paint(ochre).Letters("IN  OUT", new(0, 1.75f, 0.11f), 0.24f);
        // Cards 0 to 15 fill a grid of four by four. Card 16 hangs alone at x -0.6, and the second
        // remainder brings its row, 16 / 4 = 4, back to 0, so it is level with the top row.
        for (int i = 0; i < 17; i++)
            kit.Paint(Paper, 0.12f).Mark(new(i < 16 ? 0.78f - i % 4 * 0.24f : -0.6f, 1.35f - i / 4 % 4 * 0.32f, 0.11f), 0.16f, 0.26f);
        return kit;
    }, 1.9f, 2, 0.3f);

    private static readonly Model sheetsOnPegs = new(() => Traces.Pegs(ochre, ochre * 1.1f), shade: 1), next = Lettering.Stencil("NEXT", 0.7f, ochre),
        hired = Lettering.Stencil("HIRED", 0.7f, ochre), menu = Lettering.Board("SUPPER/AT 6", Charcoal, Paper),
        found = Lettering.Board("FOUND ON/APPLICANTS", Charcoal, ochre), arrivals = Lettering.Board("ARRIVALS/DELAYED", Charcoal, ochre),
        floatingLight = new(() => new MeshKit(2017).Paint(Plank).Column(0, 0, 0, 0.05f, 0.2f, 5)
            .Shine(Flame).Lathe(4, (0.05f, 0.13f), (0.3f, 0.16f)));

    private static void Furnish(Site site)
    {
        // Applicants wait on a bench, and those who reach the far end are told so.
        site.Put(Stock.Bench, 29.6f, -21.6f, 195);
        site.Put(Stock.TicketPost, 24, -23, 140);
        site.Put(Stock.CultBanner, 23, -29, 100);
        site.Torch(27.8f, -21);
        site.Mark(next, 21, -26, 90);
        site.Mark(hired, -19.6f, -26, 90);
        foreach (float x in (float[])[18.6f, 11, 2.6f, -8]) site.Decorate(Stock.CultBanner, new(x, -23.9f), 180);
        foreach (var (x, z) in new[] { (7.6f, -27.4f), (-7.6f, -27.2f) }) site.Mark(Stock.Bones, x, z, x * 30);
        site.Put(cardRack, -24.4f, -20.8f, 150);
        site.Lantern(-23.6f, -16, reach: 6);

        site.Put(sheetsOnPegs, -22.6f, 0.2f, 150);
        // Whole-number division: bed / 2 is 0, 0 and 1. The third bedroll so lies at (-19.2,
        // -10.4), which leaves the passage at z -8 free between it and the second at -6.4.
        for (int bed = 0; bed < 3; bed++) site.Put(Stock.Bedrolls[1], -18.2f - bed / 2, -5.2f - bed * 1.2f - bed / 2 * 2.8f, 270);
        site.Put(Stock.Pots, -28, -12);
        site.Lantern(-27.4f, -2.4f, reach: 6);

        foreach (var (x, z, turn) in Arrangements.Arc(new(-3, 12), 7.2f, -70, -10, 3)) site.Put(Stock.CultBanner, x, z, turn);
        // Subtracting the ground's height puts the lantern at level 0 whatever the depth there,
        // over the boat that Shore moors at the same spot.
        site.Decorate(Stock.Lantern, new(5, 21.6f), 0, 1.5f, lift: -site.Land.Height(5, 21.6f));
        for (int i = 0; i < 14; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, with a growing radius spread the lights
            // in a spiral without rows: from 2 out to 7.85 along X, 1.4 to 4 along Z.
            Vector2 at = new(4 + MathF.Sin(i * 2.4f) * (2 + i * 0.45f), 26 + MathF.Cos(i * 2.4f) * (1.4f + i * 0.2f));
            // Lifts each light from the lake bed to the surface.
            site.Decorate(floatingLight, at, i * 40, lift: Terrain.WaterLevel - site.Land.Height(at.X, at.Y));
        }
        site.Decorate(found, new(-4.4f, -5.2f), 160);
        site.Decorate(Stock.Bicycle, new(-2.6f, -8.8f), 120);
        site.Decorate(Stock.Parasol, new(-6.4f, -10.6f), 0, 0.8f);
        site.Lamp(-4.6f, 2, -8, new(4, 2.6f, 1.2f), 6);
        site.Decorate(arrivals, new(13, 35.2f), 150);
        site.Decorate(giantCaps[1], new(15.8f, 33.4f), 30, 1.4f);
        site.Lamp(13.6f, 2, 33.8f, new(1.6f, 3.2f, 3.2f), 8);
        site.Put(giantCaps[0], -10, 13.6f, 40, 1.5f);
        foreach (var (x, z) in new[] { (10f, 15.4f), (21, 10.4f) })
        {
            site.Put(giantCaps[1], x, z, x * 20, 1.5f);
            site.Lamp(x + 0.5f, 1.9f, z - 0.5f, new(0.6f, 2.6f, 2.6f), 6.5f);
        }

        // Jack lays places for the missing.
        site.Put(Stock.Stove, 26.4f, 14.4f, 170);
        site.Lamp(26.4f, 0.9f, 13.2f, new(3.8f, 1.7f, 0.5f), 6, 0.2f);
        site.Put(menu, 22.4f, 12.4f, 130);
        site.Put(Stock.Pots, 31.6f, 10.6f);
        site.Put(Stock.Stool, 30.4f, 4.8f);
    }
}
