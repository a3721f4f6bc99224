namespace Tavrel.Content.Places;

/// <summary>The village as it was. Its streets lie so little below the water that their cobbles show. All that is tall stands out of it.</summary>
internal sealed partial class LowLull
{
    /// <summary>In the measure of <see cref="Terrain.Shore"/>. Any deeper and nothing is seen; any less and it foams.</summary>
    private const float StreetDepth = 1.05f;

    private static readonly Region streets = Region.Way(4.4f, new(0, -27), new(0, -2), new(-2, 12), new(0, 20), new(-1, 46))
        + Region.Way(3.8f, new(-46, -12), new(-28, -11), new(0, -12.6f), new(16, -9), new(46, -10))
        + Region.Way(3.8f, new(-44, 11), new(-20, 10), new(-2, 13), new(14, 10), new(30, 8), new(46, 9));

    private static readonly Model highStreet = Lettering.Board("HIGH STREET", Paints.Navy, Paints.Paper, 0.3f),
        lowBridge = Lettering.Board("NO DIVING", Paints.Red, Paints.Paper, 0.26f),
        twinned = Lettering.Board("LOW LULL/TWINNED WITH/THE SEA", Paints.Navy, Paints.Paper, 0.2f);

    private static void HighStreet(Site site)
    {
        Sunk(Stock.DoubleDecker, 9.4f, -10.8f, 83, 2.1f);
        Sunk(Stock.Wreck, -10.4f, -12, 98, 0.7f);
        Sunk(Stock.Van, -17, -12.2f, 84, 1.1f);
        Sunk(Stock.PhoneBox, -3.6f, -15.6f, 200, 0.9f);
        Sunk(Stock.BusStop, 3.4f, -16.4f, 262, 1);
        Sunk(Stock.Letterbox, 2, -7.4f, 250, 0.35f);
        Sunk(highStreet, -3.4f, -10, 150, 0.35f);
        Sunk(Stock.Ambulance, -12.4f, 11.4f, 80, 1.1f);
        Sunk(Stock.Stalls[1], 13, 12.2f, 170, 0.6f);
        Sunk(lowBridge, 3, 13.6f, 150, 0.3f);
        Sunk(Stock.Lorry, 30, -8.4f, 96, 0.9f);
        foreach (var (x, z) in new[] { (-3f, -20f), (3.2f, -11), (-13, -9.6f), (-24, -13.4f), (19, -6.6f), (-8, 13.6f), (9, 13.2f), (-21, 12.4f),
            (28, 10.4f) })
            Sunk(Stock.StreetLamp, x, z, x * 40, 0.9f);
        foreach (var (x, z) in new[] { (-2.6f, -19.4f), (3.4f, -10.4f) }) // still on the mains
            site.LitAtNight(site.Lamp(x, 1.6f, z, new(2.6f, 2.4f, 1.3f), 6.5f));
        foreach (var (x, z) in new[] { (-11f, -17.6f), (13.4f, -19), (-28.6f, -14.8f), (16, 4.6f), (-15.4f, 16.4f), (31, 3.6f), (-31, 7.4f),
            (12.6f, 31) })
            Sunk(Stock.Snags[0], x, z, x * 50, 0.6f);

        void Sunk(Model thing, float x, float z, float turn, float under) => LowLull.Sunk(site, thing, x, z, turn, under);
    }

    private static Prop Sunk(Site site, Model thing, float x, float z, float turn, float under) =>
        site.Decorate(thing, new(x, z), turn, lift: Terrain.WaterLevel - site.Land.Height(x, z) - under);

    /// <summary>The last of the road in: what is left of its cobbles, two ruts, and along its edges whatever the village lives on.</summary>
    private static void Causeway(Site site)
    {
        site.Paint(GroundCover.Paving, causeway.Grown(-0.5f) - Region.Patches(2.6f, 0.5f, seed: 2));
        site.Paint(GroundCover.Mud, (Region.Way(0.4f, new(-0.9f, -63), new(-0.7f, -46), new(-1, -40), new(-0.6f, -33))
            + Region.Way(0.4f, new(0.9f, -63), new(1.1f, -47), new(0.7f, -40), new(1, -33))) - Region.Patches(2, 0.35f, seed: 5));

        // On the side away from the viewer, where nothing hides who comes.
        site.Decorate(twinned, new(-2.2f, -36.2f), 150);
        site.Decorate(Stock.Net, new(-2.2f, -39.4f), 96);
        site.Decorate(Stock.Pails[0], new(-1.9f, -37.7f), 20);
        site.Decorate(Stock.Crate, new(-2, -41.2f), 24, 0.7f);

        // In the water: a boat on its line, one that has gone, and whoever missed the road.
        foreach (float z in (float[])[-35, -40.6f, -46.2f, -51.8f]) site.Decorate(Stock.Bollard, new(1.95f, z), 0);
        Sunk(site, Stock.Boat, 3.9f, -41.6f, 12, 0.06f);
        Sunk(site, Stock.Wreck, 5.6f, -47.4f, 196, 0.75f);
        Sunk(site, Stock.Buoy, -5, -39.6f, 30, 0.25f);
        for (int i = 0; i < 22; i++)
        {
            float side = i % 2 == 0 ? -1 : 1, z = -34 - i * 1.15f;
            Sunk(site, Stock.Slabs[i % 3], side * (2.62f + i % 3 * 0.14f), z, i * 63, 0.3f).Paint = new(1.12f, 1.02f, 0.86f);
            if (i % 3 != 1) Sunk(site, Stock.Reeds[i % 2], side * (3.2f + i % 2 * 0.4f), z + 0.6f, i * 40, 0.2f);
        }
    }
}
