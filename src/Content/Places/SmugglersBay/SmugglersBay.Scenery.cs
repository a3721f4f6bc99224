/*
 * Gives the bay its colours and plants. Build takes the palette for the ground, and the flora for
 * the shore, the forest and the undergrowth.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Rose sand, tamarisk and sea holly, in an evening that takes all day.</summary>
internal sealed partial class SmugglersBay
{
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x8C8464), GrassLush = Rgb(0x748068), GrassDry = Rgb(0xAC9874), Litter = Rgb(0x745C50), Earth = Rgb(0xA88068),
        Trodden = Rgb(0xC4A084), Sand = Rgb(0xC8A48C), Rock = Rgb(0x946C68), Moss = Rgb(0x947870), Mud = Rgb(0x6C5450),
        Water = (Rgb(0xC49C98), Rgb(0x7C7C98), Rgb(0x4C5C7C)),
    };

    /// <summary>
    /// The second of the three is passed null instead of Pink, and the third has a greener colour
    /// of its own.
    /// </summary>
    private static readonly Model[] tamarisk = Stock.Variants(3, i =>
        Stock.Low(() => Woodland.Thicket(i + 14, i == 2 ? Rgb(0x78846C) : Rgb(0x6C7868), i == 1 ? null : Pink), 1.5f, 1, 1.5f));

    private static readonly Model[] holly = Stock.Variants(2, i => new(() => Woodland.Tussock(i + 8, Rgb(0x64748C), Rgb(0xB0A0B0))));

    /// <summary>
    /// Reads tamarisk and holly while it is initialised, so both must stay above it.
    /// </summary>
    private static readonly Flora flora = Flora.Coast with
    {
        Trees = [.. Stock.Palms, .. Stock.Tors, .. tamarisk], Hedge = [.. tamarisk, .. tamarisk, .. Stock.Slabs], High = [Stock.Tors[0]],
        Middle = [tamarisk[0], Stock.BleachedLog, .. Stock.Slabs], Low = [Stock.DryGrass, holly, Stock.DryGrass],
        Patches = [GroundCover.Moss],
    };
}
