using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What lies on a pitched roof. The kit stands on the ridge, with X along it and Z down the slope.</summary>
internal static class RoofCovers
{
    /// <summary>Metres along the ridge from which a roof has windows, or it would be one plain slope.</summary>
    private const float LargeRoof = 7;

    /// <summary>Rows of tiles, each with the shade of the row above. Moss comes up from the eaves, and here and there a tile has slipped.</summary>
    public static void Tiles(MeshKit kit, float width, float slope, Vector3 colour)
    {
        int rows = Math.Clamp((int)(slope / 0.42f), 4, 7), across = (int)(width / 0.45f) + 1;
        float length = slope / rows, tile = (width + 0.5f) / across;
        for (int row = 0; row < rows; row++)
        {
            float under = row == 0 ? 0 : 0.12f; // the row above, whose lower edge has no face, or the gable would shine through
            float thick = 0.16f - row * 0.09f / (rows - 1), down = (row + 0.5f) * length;
            kit.Paint(colour * 0.72f, 0).Cuboid(0, 0, down - under / 2, width + 0.5f, thick, length + under);
            // Each second row is laid half a tile on, and leaves half a tile at its end.
            using (kit.At(new(0, thick + 0.006f, down), new(-90, 0, 0)))
                kit.Repeat(across - row % 2, tile, (x, _) => kit.Paint(Weathered(x, row), 0).Mark(new(x, -0.03f, 0), tile - Shapes.Joint, length - 0.06f));
        }
        if (width >= LargeRoof)
            kit.Repeat((int)(width / 4), 4, (x, _) => kit.Paint(Linen * 0.9f).Cuboid(x, 0, slope * 0.45f, 1.2f, 0.24f, 1)
                .Paint(Rgb(0x6C9CA8), 0.06f).Cuboid(x, 0.22f, slope * 0.45f, 1, 0.05f, 0.8f));

        Vector3 Weathered(float x, int row)
        {
            float damp = GroundNoise.Sample(x * 0.09f + width, row * 0.11f + slope) + row * 0.4f / rows;
            var tone = colour * (kit.Dice(0, 1) < 0.015f ? 0.45f : kit.Dice(0.92f, 1.08f));
            return Vector3.Lerp(tone, Moss * 0.9f, Math.Clamp((damp - 0.8f) * 2.5f, 0, 0.55f));
        }
    }

    /// <summary>Corrugated sheets with rust running down them. One has lost its corner, and a tyre holds another.</summary>
    public static void Sheets(MeshKit kit, float width, float slope, Vector3 colour)
    {
        const float Thick = 0.07f, Torn = 0.7f;
        float whole = width + 0.5f;
        int count = (int)(whole / 0.9f), torn = 1 + (int)kit.Dice(0, count - 2);
        float sheet = whole / count;
        kit.Paint(Charcoal * 0.6f, 0).Cuboid(0, 0, slope / 2, whole, Thick - 0.03f, slope).Paint(Plank * 0.8f)
            .Cuboid(0, 0, slope - 0.16f, whole, Thick, 0.12f).Cuboid(0, 0, slope - 0.5f, whole, Thick, 0.12f);
        kit.Repeat(count, sheet, (x, i) =>
        {
            var tone = (i % 4 == 2 ? Vector3.Lerp(colour, Tin * 0.8f, 0.5f) : colour) * kit.Dice(0.86f, 1.06f);
            float length = slope - (i == torn ? Torn : kit.Dice(0, 0.08f));
            kit.Paint(tone, 0).Cuboid(x, Thick - 0.02f, length / 2, sheet - 0.03f, 0.03f, length);
            kit.Repeat(3, sheet / 3, (rib, _) => kit.Paint(tone * 1.12f, 0).Cuboid(x + rib, Thick, length / 2, 0.1f, 0.05f, length));
            using (kit.At(new(x, Thick + 0.014f, 0), new(-90, 0, 0)))
            {
                kit.Paint(tone * 0.62f, 0).Mark(new(0, -slope * 0.52f, 0), sheet - 0.03f, 0.06f); // where two overlap
                foreach (float from in (float[])[0.1f, slope * 0.54f])
                    for (int run = 0; run < 2; run++)
                    {
                        float long_ = kit.Dice(0.2f, slope * 0.34f);
                        kit.Paint(Vector3.Lerp(Rust * 0.45f, tone, kit.Dice(0, 0.5f)), 0)
                            .Mark(new((run - 0.5f) * sheet / 3, -from - long_ / 2, 0.002f), kit.Dice(0.08f, 0.17f), long_);
                    }
            }
        });
        using (kit.At(new((torn > count / 2 ? -0.24f : 0.24f) * width, Thick + 0.04f, slope * 0.5f)))
            kit.Paint(Charcoal, 0.04f).Lathe(10, (0, 0.2f), (0, 0.36f), (0.1f, 0.4f), (0.2f, 0.36f), (0.2f, 0.2f), (0, 0.2f));
    }
}
