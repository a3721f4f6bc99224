using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Allotments under a peach sky: soot on the leaves, and hollyhocks that nobody has asked to leave.</summary>
internal sealed partial class ShiftEnd
{
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x7C8A4C), GrassLush = Rgb(0x5E7C48), GrassDry = Rgb(0xA89858), Litter = Rgb(0x746248), Earth = Rgb(0x86644C),
        Trodden = Rgb(0xB48C70), Rock = Rgb(0x746C6C), Moss = Rgb(0x6C7A48), Paving = Rgb(0x807478), PavingStyle = PavingStyle.Cobbles,
    };

    private static readonly Model[] hollyhocks = Stock.Variants(2, i => new(() => Woodland.Spikes(i + 6, i == 1 ? Pink : Rgb(0xD88860), 1.3f, 4)));

    private static readonly Model[] currants = Stock.Variants(3, i =>
        Stock.Low(() => Woodland.Thicket(i + 17, i == 2 ? Rgb(0x6C7448) : Rgb(0x847C4C), i == 1 ? Berry : null), 1.5f, 1, 1.5f));

    private static readonly Flora flora = Flora.Meadow with
    {
        Trees = [.. Stock.Birches, .. Stock.Birches, Stock.Oaks[2], .. Stock.Snags], Hedge = [.. currants, .. currants, .. Stock.Thickets], High = [],
        Middle = [.. currants, Stock.Boulders[1]], Low = [Stock.LongGrass, hollyhocks, Stock.DryGrass],
            Patches = [GroundCover.Moss],
    };
}
