/*
 * Dresses the three parallel passages north of the counter and prepares the barriers that shut
 * them. Ways lays the guide lines, stencils and wall pieces, then builds one object for each way
 * under the ground, holding barriers across the other two mouths, and hands all three to
 * MilitaryBunkerWayManager. Fire, Beams and Gas add the dangers to their own passage, whichever
 * way is open.
 */
namespace Tavrel.Content.Places;

/// <summary>The three ways in. Each has room to watch its danger from, and to wait for the gap.</summary>
internal sealed partial class BunkerNine
{
    private static readonly Vector3 green = Paints.Rgb(0x48A860);

    /// <summary>What is shut is shut at the counter, so that a change of way locks nobody in.</summary>
    private static void Ways(Site site)
    {
        // The three lines start side by side, half a unit apart at the red mouth, so that none
        // covers another before they part.
        site.Ground.FloorLine(Paints.Mustard, new(Red - 0.5f, -42), new(Yellow, -42), new(Yellow, -22));
        site.Ground.FloorLine(Paints.Red, new(Red, -42), new(Red, -18));
        site.Ground.FloorLine(green, new(Red + 0.5f, -42), new(Green, -42), new(Green, -22));
        foreach (var (x, colour, risk) in new[] { (Yellow, Paints.Mustard, "FIRE"), (Red, Paints.Red, "LIGHT"), (Green, green, "AIR") })
        {
            site.Put(Dado(colour, 16.4f), x - 1.9f, -31.2f, 90);
            site.Mark(Lettering.Stencil(risk, 0.44f, colour), x + 1.2f, -41.1f, lift: 0.06f);
        }
        site.Put(Dado(Paints.Mustard, 19.6f), Yellow / 2, NorthWall, 180);
        site.Put(Dado(green, 19.6f), Green / 2, NorthWall, 180);
        site.Ground.Add<MilitaryBunkerWayManager>(ways =>
        {
            // The arguments are the mouths to shut, not the one to leave open: the red way closes
            // yellow and green.
            ways.RedWay = Way("Red way", Yellow, Green);
            ways.YellowWay = Way("Yellow way", Red, Green);
            ways.GreenWay = Way("Green way", Yellow, Red);
        });
        // The index also picks from sealedDoors, so that array has to keep the order yellow, red,
        // green.
        foreach (var (index, x) in new[] { Yellow, Red, Green }.Index())
        {
            site.Put(pipes, x - 1.9f, -33.4f, 90);
            site.Put(sealedDoors[index], x - 1.85f, -28.6f, 90);
            site.Put(fuseBox, x - 1.85f, -24, 90);
        }
        Fire(site);
        Beams(site);
        Gas(site);

        SceneObject Way(string name, params float[] shut)
        {
            var way = new SceneObject(name, site.Ground);
            foreach (float x in shut) way.Barrier(blastDoor, new(x, Counter), 180, new(4, 2, 0.5f)).WithRemarks("Verb/Read", "ShutMouth", reach: 2.2f);
            return way;
        }
    }

    private static void Fire(Site site)
    {
        // Side moves the jet off the middle and turns it back across the passage: -1 gives x =
        // -25.6 and a turn of 90, 1 gives x = -22.4 and -90.
        foreach (var (z, side) in new[] { (-36f, -1), (-31.6f, 1), (-27.2f, -1) })
            site.FireJet(new(Yellow + side * 1.6f, z), -side * 90, length: 3);
        site.Lamp(Yellow, 2.1f, -38.4f, new(3.6f, 2, 0.6f), 6);
        site.Lamp(Yellow, 2.1f, -24, new(3.6f, 2, 0.6f), 6);
        site.Glade("Yellow mouth", new(Yellow, -38.6f), 0.8f, turn: 0);
    }

    private static void Beams(Site site)
    {
        // The off value drops from 1.8 to 1.4 on the way north. Each beam starts 1.7 left of the
        // middle and is 3.4 long, so it spans the passage evenly.
        foreach (var (z, off) in new[] { (-35f, 1.8f), (-30, 1.6f), (-25, 1.4f) }) site.TimedLaser(new(Red - 1.7f, z), 90, length: 3.4f, off: off);
        foreach (float z in (float[])[-37.6f, -27.4f, -20]) site.Lamp(Red, 2.1f, z, alarm * 0.7f, 6);
        site.Glade("Red mouth", new(Red, -38.6f), 0.8f, turn: 0);
    }

    private static void Gas(Site site)
    {
        // The middles are 6.2 apart and each cloud is 3.2 deep, which leaves 3 units between them
        // to stand in.
        foreach (float z in (float[])[-34.6f, -28.4f]) site.PulsingGas(new(Green, z), new(3.6f, 3.2f));
        site.Lamp(Green, 2.1f, -38.4f, new(1, 3, 1.2f), 6);
        site.Lamp(Green, 2.1f, -24, new(1, 3, 1.2f), 6);
        site.Glade("Green mouth", new(Green, -38.6f), 0.8f, turn: 0);
    }
}
