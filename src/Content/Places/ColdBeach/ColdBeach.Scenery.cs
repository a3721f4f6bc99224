/*
 * Models and places the scenery of the beach. The static fields hold models described by lambdas
 * over a MeshKit, many of them coloured from the shared paints array. Furnish is the entry: it
 * calls IceCream, SandcastleContest and Swimmers for their corners, then sets out groynes, towels,
 * windbreaks and paths itself. Dunes is the one public piece, a set of plants that other places
 * can use too.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>A northern seaside: marram, groynes, windbreaks and painted huts.</summary>
internal sealed partial class ColdBeach
{
    private static readonly Model[] marram = Stock.Variants(2, i => new(() => Woodland.Tussock(i + 5, Rgb(0x4C7250), Rgb(0x88A070))));

    /// <summary>
    /// Has to stay above Dunes, which spreads this array while the static fields are set up in the
    /// order they are written; below it, the array would still be null and the spread would throw.
    /// </summary>
    private static readonly Model[] hummocks = Stock.Variants(2, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2200 + i).Paint(Rgb(0xD2B884), 0.03f).Soften(0.15f, new(0, -1, 0)).Blob(default, new(3, 1 + i * 0.3f, 2.4f), 0.2f)
            .Stand()
            .Stain(Rgb(0x94985C), 0.7f, (place, _) => place.Y > 0.4f + i * 0.12f); // bare sand below, or a beach would pass for a wood
        // The tuft's height grows by the same 0.12 for each variant as the edge of the stain, so
        // its foot stays 0.02 above that edge.
        return kit.Soften(0).Add(Woodland.Tussock(i, Rgb(0x4C7250), Rgb(0x88A070)), new(0.3f - i * 0.5f, 0.42f + i * 0.12f, 0.2f), default, 1.2f);
    }, 1.8f, 0.7f, 1.5f));

    /// <summary>Here and at Sea Gifts.</summary>
    public static readonly Flora Dunes = Flora.Coast with
    {
        Trees = [Stock.Firs[0], .. hummocks, .. hummocks], Hedge = [.. hummocks, .. hummocks, Stock.Gorse[0]], High = [],
        Middle = [hummocks[0], Stock.BleachedLog, Stock.Slabs[0]],
        Low = [marram, marram, Stock.DryGrass], Litter = Stock.Shells, Patches = [],
    };

    /// <summary>
    /// Huts and towels are made in this order, so the same index gives the same colour in both. The
    /// windbreak takes entries 0 to 3 by band and the swim queue takes towels 0 to 3, so at least
    /// four are needed.
    /// </summary>
    private static readonly Vector3[] paints = [Red, Paints.Sky, Mustard, Teal];

    private static readonly Model[] huts = [.. paints.Select((paint, number) => Stock.Tall(() =>
    {
        var kit = new MeshKit(2203);
        // Boards get lower away from the middle to form the gable: 2.5 at x = 0, about 1.95 at x =
        // 0.78. Even boards are painted and odd ones linen, so both outer boards carry the colour.
        kit.Repeat(7, 0.26f, (x, i) => kit.Paint(i % 2 == 0 ? paint : Linen, 0.02f).Cuboid(x, 0, 0, 0.26f, 2.5f - MathF.Abs(x) * 0.7f, 1.6f))
            .Paint(paint * 0.7f).Cuboid(0, 0.1f, 0.8f, 0.8f, 1.6f, 0.06f).Paint(Paper).Letters($"{number + 1}", new(0, 1.3f, 0.84f), 0.4f);
        return kit.Both(() =>
        {
            // A fall of 0.7 for each unit is a slope of about 35 degrees, which is the turn given
            // to this roof board. Change the two together, or the roof lifts off the gable.
            using (kit.At(new(0.52f, 2.3f, 0), new(0, 0, -35))) kit.Paint(Slate).Box(default, new(1.36f, 0.1f, 1.95f));
        });
    }, 1.8f, 2.2f, 1.6f))];

    private static readonly Model[] towels = [.. paints.Select(paint => new Model(() =>
    {
        var kit = new MeshKit(2204);
        // Of the seven stripes, numbers 1 and 4 are linen.
        return kit.OnGround(() => kit.Repeat(7, 0.27f, (y, i) => kit.Paint(i % 3 == 1 ? Linen : paint).Mark(new(0, y, 0), 0.9f, 0.27f)));
    }))];

    /// <summary>
    /// The second argument of Range is a count, so the pegs are numbered 205 to 212, one model for
    /// each.
    /// </summary>
    private static readonly Model[] pegs = [.. Enumerable.Range(205, 8)
        .Select(number => new Model(() => new MeshKit(2205).Paint(Plank).Column(0, 0, 0, 0.8f, 0.03f, 4)
        .Paint(Navy).Cuboid(0, 0.6f, 0.03f, 0.7f, 0.36f, 0.03f).Paint(Paper).Letters($"{number}", new(0, 0.78f, 0.05f), 0.26f)))];

    private static readonly Model windbreak = Stock.Low(() =>
    {
        var kit = new MeshKit(2206);
        return kit.Repeat(3, 1, (x, i) =>
        {
            // The middle panel stands at z = 0, the outer two 0.25 in front and turned 30 degrees
            // in opposite directions, which makes a shallow bay.
            using (kit.At(new(x * 0.95f, 0, i == 1 ? 0 : 0.25f), new(0, x * -30, 0)))
                kit.Paint(Plank).Column(-0.5f, 0, 0, 1.25f, 0.03f, 4).Column(0.5f, 0, 0, 1.25f, 0.03f, 4)
                    .Repeat(4, 0.25f, (y, band) => kit.Paint(paints[band]).Cuboid(0, y + 0.5f, 0, 1, 0.25f, 0.03f));
        });
    }, 2.8f, 1, 0.4f);

    private static readonly Model sandcastle = new(() =>
    {
        var kit = new MeshKit(2207).Paint(Rgb(0xB0A080)).Cuboid(0, 0, 0, 0.9f, 0.25f, 0.9f).Lathe(6, (0, 0.3f), (0.7f, 0.2f));
        // The towers stand at 0.45, half the width of the 0.9 base, and so on its corners.
        return kit.Around(4, _ => kit.Tube(new(0.45f, 0, 0.45f), new(0.45f, 0.45f, 0.45f), 0.22f, 0.15f))
            .Paint(Red).Blade(new(0, 0.8f, 0), new(0, 1.05f, 0), new(0.35f, 0.92f, 0)).Paint(Plank).Column(0, 0.7f, 0, 0.36f, 0.015f, 3);
    }, shade: 0.9f);

    /// <summary>
    /// The posts start 1.4 below the model's origin, which leaves them footing where Furnish sinks
    /// the groyne or the sand falls away.
    /// </summary>
    private static readonly Model groyne = new(() => new MeshKit(2208).Paint(BarkDark * 1.2f, 0.12f).Column(-0.6f, -1.4f, 0.15f, 2.2f, 0.16f)
        .Column(0.5f, -1.4f, 0.15f, 2, 0.16f).Paint(Weathered * 0.8f, 0.1f).Cuboid(0, -0.1f, 0, 2, 0.3f, 0.1f)
        .Paint(LeafDark * 0.8f).Cuboid(0, -0.5f, 0, 2, 0.36f, 0.1f));

    /// <summary>As high as the van, and the only one that has kept.</summary>
    private static readonly Model cone = Stock.Tall(() =>
    {
        var kit = new MeshKit(2209).Paint(Iron).Column(0, 0, 0, 0.12f, 0.62f, 8).Paint(Rgb(0xD09850), 0.08f)
            .Lathe(10, (0.1f, 0.12f), (1.7f, 0.62f), (1.85f, 0.66f));
        // Ten steps of 36 degrees, each with two rods leaning opposite ways, weave the waffle
        // pattern. The rods run from radius 0.18 at height 0.25 to about 0.63 at 1.75, close to
        // the skin of the cone; if its profile changes, these ends have to follow, or the pattern
        // sinks in or floats.
        for (int i = 0; i < 10; i++)
            using (kit.At(default, new(0, i * 36, 0)))
                kit.Paint(Rgb(0xA87038)).Rod(new(0, 0.25f, 0.18f), new(0.36f, 1.75f, 0.52f), 0.022f, 3)
                    .Rod(new(0, 0.25f, 0.18f), new(-0.36f, 1.75f, 0.52f), 0.022f, 3);
        kit.Paint(Pink * 1.15f, 0.03f).Blob(new(0, 2.05f, 0), new(1.5f, 1, 1.5f), 0.08f).Paint(Paper, 0.03f)
            .Blob(new(0, 2.6f, 0), new(1.1f, 0.9f, 1.1f), 0.08f);
        return kit.Paint(Red).Blob(new(0, 3.12f, 0), new(0.34f), 0).Paint(Rgb(0x8C5A34)).Rod(new(0.3f, 2.6f, 0.1f), new(0.75f, 3.5f, 0.2f), 0.09f, 6);
    }, 1.1f, 2, 1.1f), ices = Lettering.Board("ICES/ONE LEFT", Pink, Paper);

    /// <summary>Whoever goes for a swim leaves a towel in the queue.</summary>
    private static void IceCream(Site site)
    {
        // Taking the patches out of the box leaves holes in the paving where the ground shows.
        site.Paint(GroundCover.Paving, Region.Box(26.4f, -10.8f, 8, 6, turn: -25) - Region.Patches(1.6f, 0.1f, seed: 5));
        site.Put(cone, 24.6f, -5, 150);
        site.Put(ices, 20.6f, -9.4f, 150);
        for (int i = 0; i < 4; i++) site.Mark(towels[i], 27 + i * 0.62f, -11.9f - i * 1.2f, 155);
        site.LitAtNight(site.Lamp(26.4f, 2.2f, -11.4f, new(4, 2.4f, 2.6f), 8));
    }

    /// <summary>First prize. It has a cellar.</summary>
    private static readonly Model grandCastle = Stock.Tall(() =>
    {
        var sand = Rgb(0xBCA47C);
        var kit = new MeshKit(2210).Paint(sand, 0.03f).Cuboid(0, 0, 0, 3.5f, 0.3f, 3.5f, 0.12f).Cuboid(0, 0.3f, 0, 2.5f, 0.9f, 2.5f, 0.05f)
            .Lathe(9, (1.2f, 0.85f), (2.3f, 0.7f), (2.3f, 0.85f), (2.55f, 0.85f), (2.55f, 0.5f));
        // One pass for each side: a corner tower, five battlements and an opening.
        kit.Around(4, i =>
        {
            using (kit.At(new(1.3f, 0, 1.3f)))
                kit.Paint(sand * 1.05f, 0.03f).Lathe(8, (0.2f, 0.52f), (1.65f, 0.42f), (1.65f, 0.54f), (1.85f, 0.54f), (2.6f, 0));
            // Runs from -0.8 to 0.8. The bound of 1 lies halfway to the next step, so rounding in
            // the float sum cannot add or drop a battlement. Height 1.2 is the top of the wall,
            // 0.3 + 0.9.
            for (float x = -0.8f; x < 1; x += 0.4f) kit.Cuboid(x, 1.2f, 1.17f, 0.2f, 0.2f, 0.16f);
            // Only side 0 gets the wide gate; the other three get a slit. The slab reaches z =
            // 1.26, just proud of the wall's face at 1.25, so the two do not flicker.
            kit.Paint(sand * 0.45f).Cuboid(0, 0.3f, 1.24f, i == 0 ? 0.6f : 0.16f, i == 0 ? 0.65f : 0.4f, 0.04f);
        });
        return kit.Around(8, _ => kit.Paint(sand).Cuboid(0, 2.55f, 0.74f, 0.28f, 0.22f, 0.16f)).Paint(Plank).Column(0, 2.5f, 0, 1.3f, 0.035f, 4)
            .Paint(Red).Blade(new(0, 3.75f, 0), new(0, 3.25f, 0), new(-0.9f, 3.5f, 0)).Occlude(0.5f, 0.5f);
    }, 3.4f, 2.4f, 3.4f, shade: 1.8f);

    private static readonly Model[] prizes = [.. ((string[])["1ST", "2ND", "3RD"]).Select(prize => Lettering.Board(prize, Navy, Paper, 0.3f))];

    /// <summary>Judged by the tide, which has been lenient. The third prize went to Tony.</summary>
    private static void SandcastleContest(Site site)
    {
        site.Put(grandCastle, 28, 5.4f, 150);
        site.Put(prizes[0], 26, 1.6f, 150);
        site.Put(sandcastle, 31.4f, 4.6f, 20);
        site.Put(prizes[1], 31, 3, 150);
        Dig(site, new(34, 4.4f), 20);
        site.Put(prizes[2], 33.6f, 2.4f, 150);
        site.Lay(Stock.Bunting, 4, new(25.4f, 9.4f), new(29, 9.4f));
        site.LitAtNight(site.Lamp(28.6f, 2.4f, 2.6f, new(4, 3, 1.8f), 8));
    }

    private static readonly Model coats = new(() => Traces.Pegs(Navy, Mustard), shade: 1), backByTea = Lettering.Board("BACK/BY TEA", Paper, Navy),
        shoes = new(() =>
        {
            var kit = new MeshKit(2211).Paint(Leather * 0.8f);
            // Only the shoe at positive x is described; Both supplies its partner. The inner edge
            // is at 0.035, which leaves 0.07 between the two.
            return kit.Both(() => kit.Cuboid(0.12f, 0, 0, 0.17f, 0.14f, 0.46f, 0.04f).Cuboid(0.12f, 0.1f, -0.13f, 0.15f, 0.14f, 0.18f, 0.03f));
        });

    /// <summary>Seven went in for a swim. The shoes still point the way.</summary>
    private static void Swimmers(Site site)
    {
        for (int i = 0; i < 7; i++)
        {
            // The turn goes from -12 to 18 degrees along the row, so the pairs do not stand in
            // parallel.
            site.Mark(shoes, -11 + i * 0.95f, 13.4f, i * 5 - 12, 1.25f);
            // Seven towels from four models: the remainder starts the colours again at the fifth.
            site.Mark(towels[i % 4], -11 + i * 0.95f, 12, 180, 0.7f);
        }
        site.Put(coats, -11.4f, 9.8f, 150);
        site.Put(coats, -8.6f, 10.6f, 150);
        site.Put(backByTea, -5, 10.8f, 150).WithRemarks("Verb/Read", "Swimmers");
    }

    private static readonly Model seaTemperature = Lettering.Board("SEA 6/AIR 5", Charcoal, Paper);

    private static void Furnish(Site site)
    {
        IceCream(site);
        SandcastleContest(site);
        Swimmers(site);
        // The lift cancels the height of the land, so the row ignores bumps, and then sinks by
        // 0.06 for each unit seaward: 0 at z = 16, 0.48 at z = 24. Five pieces, each 2 long and
        // set 2 apart, join end to end.
        foreach (float x in (float[])[-4, 14, 27])
            for (float z = 16; z < 25; z += 2) site.Decorate(groyne, new(x, z), 90, lift: -site.Land.Height(x, z) - (z - 16) * 0.06f);
        // The index sets both colour and turn, so neighbouring towels differ: 170 degrees for the
        // first, 197 for the fourth.
        foreach (var (i, (x, z)) in new[] { (13.4f, 11f), (14.8f, 10.6f), (4.6f, 7), (21.6f, 4.6f) }.Index()) site.Mark(towels[i % 4], x, z,
            170 + i * 9);
        site.Put(windbreak, 14, 12.8f, 170);
        site.Put(windbreak, 22.4f, 10.6f, 200);
        site.Put(sandcastle, 5.4f, 12.4f, 20);
        site.Put(Stock.Pails[2], 6.6f, 11.8f);
        site.Put(seaTemperature, 27.6f, 12.6f, 160);
        site.Lay(Stock.Duckboards, 2, new(-16, -3.4f), new(-15, 5), new(-15, 12));
        site.Lay(Stock.Duckboards, 2, new(3, -8.6f), new(13, -8.6f));
        site.Lay(Stock.Bunting, 4, new(-25.6f, -9), new(-17.6f, -8));
        site.Put(Stock.DownedTools, -28, 4, 140);
        foreach (float x in (float[])[-20, 16]) site.Surf(x, 19);
    }
}
