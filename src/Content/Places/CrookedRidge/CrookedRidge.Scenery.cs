/*
 * Supplies the ridge's plants and small models, and sets out the dressing that belongs to no
 * single landmark. Build calls Furnish after the landmarks are placed, and Furnish ends with two
 * set pieces, the painted rock and the queue for the shop. The heath flora is what Build hands to
 * Forest and Dress for the ground that is left over. Several positions here answer to figures in
 * the landmark methods, above all the bus bay.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Grey scrub on red rock, trees that the wind has combed, and a road that the regiment keeps whitewashed.</summary>
internal sealed partial class CrookedRidge
{
    private static readonly Model[] scrub = Stock.Variants(2, i =>
        Stock.Low(() => Woodland.Thicket(i + 7, i == 1 ? Rgb(0x687C70) : Rgb(0x74744C), i == 2 ? Mustard : null), 1.5f, 1, 1.5f));

    /// <summary>Flat on top and far over to one side.</summary>
    private static readonly Model[] bentPines = Stock.Variants(2, i => Stock.Tall(() =>
    {
        var kit = new MeshKit(2004 + i);
        // The trunk, the crooked upper stem and the side branch meet at the knee, so it is moved
        // in one place. The top lies 1.5 out along +X, which gives the lean.
        Vector3 knee = new(0.3f, 1.5f, 0), top = new(1.5f, 2.6f + i * 0.3f, 0);
        kit.Paint(BarkDark * 1.2f, 0.1f).Tube(default, knee, 0.26f, 0.17f, 5).Tube(knee, top, 0.17f, 0.07f, 5)
            .Tube(knee, new(-0.3f, 2.2f, 0.3f), 0.1f, 0.04f, 4);
        // Crowns are 0.4 as high as their radius, hence flat. The first two sit at the top and
        // beyond it on the leaning side, and the small one covers the end of the side branch.
        foreach (var (at, radius) in new[] { (top, 1.3f), (top + new Vector3(0.7f, 0.35f, 0.2f), 0.8f), (new(-0.2f, 2.2f, 0.3f), 0.7f) })
            Trees.Skirt(kit.Sway(0.08f).Paint(Rgb(0x40605C), 0.1f), at, radius, radius * 0.4f, 7);
        return kit;
    }, 0.5f, 2, 0.5f, shade: 1.6f));

    /// <summary>
    /// Built from scrub and bentPines, which must stay above it because static fields are set in
    /// written order. Some lists hold bentPines or scrub twice, so that an even pick would take
    /// them twice as often.
    /// </summary>
    private static readonly Flora heath = Flora.Heath with
    {
        Trees = [.. Stock.Snags, .. Stock.Tors, .. bentPines, .. bentPines], Hedge = [.. scrub, .. scrub, .. Stock.Slabs, Stock.Tors[0]],
        High = [.. Stock.Tors, .. bentPines], Middle = [.. scrub, .. Stock.Slabs],
    };

    private static readonly Model whiteStone = new(() => new MeshKit(2007).Paint(Paper).Blob(new(0, 0.12f, 0), new(0.5f, 0.45f, 0.42f), 0.15f, 0)),
        oreHeap = Stock.Low(() => new MeshKit(2008).Rough(0.12f)
            .Paint(Rgb(0x5C4444), 0.14f).Lathe(9, (0, 1.5f), (0.6f, 0.85f), (1.1f, 0.15f)), 2, 1, 2),
        slow = Lettering.Board("AGR/SLOW", Slate, Mustard), land = Lettering.Stencil("LAND/HERE", 0.8f, Paper),
        north = Lettering.Board("NORTH", Paper, Red),
        south = Lettering.Board("SOUTH", Paper, Navy), caps = new(() => Traces.Pegs(Slate, Navy), shade: 1),
        parade = Lettering.Stencil("AGR", 1.2f, Paper * 0.9f);

    private static readonly ParticleStyle grit = new(Sand, Sand, 0.05f, 0.07f, 2.2f) { Alpha = 0.3f, Soft = 0.8f, Streak = 0.16f, Spread = 0.3f };

    private static void Furnish(Site site)
    {
        // Stones line the road just off its edge, with gaps wherever a track comes near, so that
        // the junctions stay open.
        site.Edge(road.Grown(0.9f), [whiteStone], 2.4f, where: !tracks.Grown(1));
        foreach (var (x, z) in new[] { (-31.6f, -23.4f), (-11.4f, -8.4f), (0.6f, 18.4f), (17, 23.8f) }) site.Put(Stock.TelegraphPole, x, z, 130);
        // The three clouds are spaced some 26 to 28 apart from south-west to north-east, and the
        // push carries the grit mostly towards +X.
        foreach (var (x, z) in new[] { (-20f, -20f), (-6, 4), (14, 20) })
            site.Ground.Emits(grit, 4, new(x, 1, z), always: true, push: new(5, 0, 2), extent: new(14, 1.4f, 14));
        site.Put(slow, -21.4f, -17.4f, 150);
        site.Mark(Stock.Scorch, -14.4f, -14, 0, 2.8f);

        site.Mark(parade, -28, 1.6f, 135);
        site.Put(caps, -27.6f, 11.4f, 170);
        site.Mark(land, -20.2f, 25.6f, 150);
        site.Put(Stock.Telescope, -27.4f, 29.4f, 130);
        site.Put(oreHeap, 7, 36.4f);
        site.Put(Stock.DownedTools, -2.6f, 33.4f, 130);
        site.Put(Stock.Telescope, 11.4f, 9.6f, 100);
        site.Put(north, 13.4f, 13, 160);
        site.Put(south, 23.6f, 6.6f, 215);
        site.Put(Stock.Pots, 10.4f, -25);
        PaintedRock(site);
        Queue(site);
    }

    private static void PaintedRock(Site site)
    {
        site.Put(whitewashed, -36.6f, -27, 150);
        site.Put(Stock.Ladder, -35, -28, 325);
        site.Put(wetPaint, -33.6f, -25.6f, 150);
        site.Put(Stock.Pails[0], -34, -27.4f);
        site.Put(Stock.Pails[1], -34.8f, -29.2f, 70);
        site.Mark(spilt, -34.4f, -30, 30, 1.3f);
        // Lamp returns the light it has set up, and LitAtNight takes it from there. The lamp by
        // the burnt jeep isn't passed on in this way.
        site.LitAtNight(site.Lamp(-34.4f, 2.2f, -28.6f, new(3.4f, 3, 2), 7));
    }

    /// <summary>Larson comes on Wednesdays. Her bay is kept free, and everybody's turn by what he could spare.</summary>
    private static void Queue(Site site)
    {
        // The strip of earth has the same middle, near enough, and the same turn of 100 as the
        // LarsonBus glade in Pitch.
        site.Paint(GroundCover.Earth, Region.Box(19, -16.4f, 3.2f, 9, turn: 100).Ragged(0.3f) + Region.Circle(17.6f, -23, 2.8f).Ragged(0.7f));
        site.Mark(busBay, 18.6f, -16.4f, 170);
        // Half the length and half the width of the bay, at right angles to each other: about 8.7
        // by 3.5 in full, turned to match the strip of earth. Turn one and the other must follow.
        Vector2 middle = new(19, -16.4f), along = new(4.3f, -0.76f), across = new(0.3f, 1.7f);
        // Runs along one long side, round the west end and back along the other. The first corner
        // isn't repeated, so no line is asked for across the east end.
        site.Lay(Stock.YellowLine, 2, middle + along - across, middle - along - across, middle - along + across, middle + along + across);
        site.Put(shopDay, 25.2f, -17.2f, 160);
        Model[] keepers = [Stock.Chair, Stock.Pails[0], Stock.Books[0], Stock.Stool, Stock.Lantern, Stock.Pots, Stock.Books[1]];
        // A keeper's index picks its number as well, so an eighth keeper would run past the end of
        // turns.
        foreach (var (place, keeper) in keepers.Index())
        {
            // The line runs south from the shop board: place 0 stands at z = -18.9 and place 6 at
            // -25.8, while x drifts by a mere 0.06 a step. Each number is painted 1 to the east of
            // its keeper.
            site.Put(keeper, 23.7f + place * 0.06f, -18.9f - place * 1.15f, 10 + place * 25);
            site.Mark(turns[place], 24.7f + place * 0.06f, -18.9f - place * 1.15f, 150);
        }
        site.Lay(Stock.Bulbs, 4, new(12.6f, -19.4f), new(20.6f, -20.8f));
        site.LitAtNight(site.Lamp(18, 2.3f, -20, new(4, 2.7f, 1.2f), 9));
    }
}
