/*
 * Makes the parts of a hospital from two-metre pieces and hands them to HouseParts as functions.
 * Panel adds one stretch of wall to a kit and returns that kit, so Window and Door can nest calls
 * to it and leave an opening between the stretches. Steel caps the full-height pieces, and Occlude
 * follows once their shapes are in.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A hospital: faintly chequered floor, tiles to the shoulder, paint above, steel on all edges.</summary>
public static class Clinic
{
    private static readonly Vector3 tile = Rgb(0xA9CBBE), paint = Rgb(0xDDE3D6), dark = Rgb(0x3E5A5C), pale = Rgb(0xE3E4D8);

    /// <summary>
    /// Paints.Steel is written out because the method Steel in this class hides the imported
    /// colour.
    /// </summary>
    public static readonly HouseParts Parts =
        HouseParts.Of(() => Floor(pale * 0.64f, pale * 0.56f), () => Floor(tile * 0.72f, tile * 0.6f), Wall, Window, Door, LowWall, Sill,
        () => Post(House.Height, Paints.Steel * 0.7f), () => Post(0.4f, House.CutFace(tile)));

    /// <summary>What lies around it: old lawns, and wet asphalt for the ambulances.</summary>
    public static readonly TerrainPalette Yard = TerrainPalette.Country with { Paving = Rgb(0x74807E), PavingStyle = PavingStyle.Asphalt };

    private static MeshKit Floor(Vector3 light, Vector3 dark)
    {
        // The squares part the tiles. A dark joint is thinner than a pixel from where the player looks, and would be a row of dots.
        var kit = new MeshKit(50).Paint(dark * 0.92f, 0).Box(new(0, 0.0275f, 0), new(2, 0.055f, 2));
        // Squares 0 and 3 lie on one diagonal and take the light colour. Each is 0.985 wide, so
        // the base shows in the gaps, 0.005 below their tops.
        for (int i = 0; i < 4; i++)
            kit.Paint(i is 0 or 3 ? light : dark, 0.03f).Box(new(i % 2 - 0.5f, 0.03f, i / 2 - 0.5f), new(0.985f, 0.06f, 0.985f), 0.008f);
        return kit;
    }

    private static MeshKit Wall() => Steel(Panel(new(51), -1, 1, 0, House.Height)).Occlude(0.6f, 0.6f);

    /// <summary>Rows of tiles up to 1.2 metres, then paint.</summary>
    private static MeshKit Panel(MeshKit kit, float from, float to, float low, float high)
    {
        float middle = (from + to) / 2, width = to - from;
        kit.Paint(paint * 0.8f, 0).Box(new(middle, (low + high) / 2, -0.03f), new(width, high - low, 0.10f));
        // Columns are as near 0.4 wide as fits a whole number: five for a width of 2, one for 0.3.
        // Paint and tiles share the count, so their edges line up.
        int count = Math.Max(1, (int)MathF.Round(width / 0.4f));
        float plain = MathF.Max(low, 1.2f);
        for (int i = 0; i < count * 3; i++)             // small squares, so that baked shade stays soft
            kit.Paint(paint, 0.01f).Mark(new(from + (i % count + 0.5f) * width / count, plain + (i / count + 0.5f) * (high - plain) / 3, 0.08f),
                width / count, (high - plain) / 3);
        if (low < 1.15f) kit.Paint(Shapes.InTheJoints(tile), 0).Box(new(middle, (low + MathF.Min(high, 1.2f)) / 2, 0.055f), new(width, MathF.Min(high, 1.2f) - low, 0.06f));
        // Stopping at 1.15 instead of 1.2 keeps rounding in y from starting a fourth row: a full
        // wall gets rows at 0, 0.4 and 0.8.
        for (float y = low; y < MathF.Min(high, 1.15f); y += 0.4f)
            for (int i = 0; i < count; i++)
                kit.Paint(tile, 0.05f).Tile(from + (i + 0.5f) * width / count, y + 0.2f, 0.091f, width / count, 0.4f);
        // The dark strip covers the change from tile to paint, so a panel that just touches 1.2,
        // like those in Window, gets none.
        return low < 1.2f && high > 1.2f ? kit.Paint(dark, 0).Box(new(middle, 1.22f, 0.07f), new(width, 0.05f, 0.07f)) : kit;
    }

    private static MeshKit Steel(MeshKit kit) => kit.Paint(Paints.Steel * 0.75f, 0.03f)
        .Box(new(0, House.Height - 0.02f, 0.01f), new(2, 0.08f, 0.20f), 0.015f);

    private static MeshKit Window()
    {
        // The innermost call runs first: the wall below 1.2, then a strip on either side, which
        // leaves an opening from -0.7 to 0.7.
        var kit = Panel(Panel(Panel(new(52), -1, 1, 0, 1.2f), -1, -0.7f, 1.2f, House.Height), 0.7f, 1, 1.2f, House.Height);
        kit.Paint(Paints.Steel).Both(() => kit.Box(new(0.68f, 1.7f, 0), new(0.06f, 1.0f, 0.16f)));
        kit.Box(new(0, 1.22f, 0), new(1.4f, 0.06f, 0.2f));
        kit.Around(2, _ => kit.Mark(new(0, 1.7f, 0.018f), 0.05f, 0.96f));
        return Steel(kit.Shine(Rgb(0x9FC4CC), 0.25f).Box(new(0, 1.72f, 0), new(1.32f, 0.95f, 0.02f))).Occlude(0.5f, 0.6f);
    }

    /// <summary>Two wings, one ajar, each with a round window.</summary>
    private static MeshKit Door(bool withWings)
    {
        var kit = Panel(Panel(Panel(new(53), -1, -0.72f, 0, 2.0f), 0.72f, 1, 0, 2.0f), -1, 1, 2.0f, House.Height);
        kit.Paint(Paints.Steel).Both(() => kit.Box(new(0.70f, 1.0f, 0), new(0.06f, 2.0f, 0.18f)));
        // Without wings the list is empty and just the frame stands. The frame's origin is the
        // hinge at 0.66 * side, and the wing reaches from it towards the middle, so the turn of 52
        // or -8 swings it about its outer edge.
        foreach (int side in withWings ? (ReadOnlySpan<int>)[-1, 1] : [])
            using (kit.At(new(0.66f * side, 0, 0), new(0, side > 0 ? 52 : -8, 0)))
            {
                kit.Paint(Teal, 0.03f).Box(new(-0.32f * side, 1.0f, 0), new(0.63f, 1.92f, 0.05f))
                    .Paint(Paints.Steel).Box(new(-0.32f * side, 0.18f, 0), new(0.60f, 0.28f, 0.062f));
                // The tubes go right through the wing. The glass is narrower than the pale ring
                // but reaches 0.004 further out on both faces, so it shows inside the ring.
                kit.Paint(pale).Tube(new(-0.32f * side, 1.45f, -0.032f), new(-0.32f * side, 1.45f, 0.032f), 0.15f, 0.15f, 8)
                    .Shine(Rgb(0x9FC4CC), 0.3f).Tube(new(-0.32f * side, 1.45f, -0.036f), new(-0.32f * side, 1.45f, 0.036f), 0.11f, 0.11f, 8);
            }
        return Steel(kit).Occlude(0.6f, 0.6f);
    }

    /// <summary>
    /// The one row of tiles is 0.4 high and rises past 0.36; the rail, from 0.355 to 0.405, covers
    /// its top edge.
    /// </summary>
    private static MeshKit LowWall() => Panel(new(54), -1, 1, 0, 0.36f)
        .Paint(House.CutFace(tile), 0).Box(new(0, 0.38f, 0.01f), new(2, 0.05f, 0.18f), 0.012f);

    /// <summary>
    /// The blocks at the sides run from 0.72 to 1, which leaves just the 1.44 that the board fills.
    /// </summary>
    private static MeshKit Sill() => new MeshKit(55).Paint(Paints.Steel, 0.03f).Box(new(0, 0.035f, 0), new(1.44f, 0.07f, 0.24f), 0.01f)
        .Paint(paint).Box(new(0.86f, 0.2f, 0), new(0.28f, 0.4f, 0.18f), 0.012f).Box(new(-0.86f, 0.2f, 0), new(0.28f, 0.4f, 0.18f), 0.012f);

    /// <summary>
    /// The extra 0.02 lets the post stand out by 0.01 at both ends: a height of 0.4 runs from -0.01
    /// to 0.41.
    /// </summary>
    private static MeshKit Post(float height, Vector3 colour) => new MeshKit(56)
        .Paint(colour, 0.03f).Box(new(0, height / 2, 0), new(0.26f, height + 0.02f, 0.26f), 0.015f).Occlude(0.4f, 0.4f);
}
