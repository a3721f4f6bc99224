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
        lowBridge = Lettering.Board("NO DIVING", Paints.Red, Paints.Paper, 0.26f);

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

        void Sunk(Model thing, float x, float z, float turn, float under) =>
            site.Decorate(thing, new(x, z), turn, lift: Terrain.WaterLevel - site.Land.Height(x, z) - under);
    }
}
