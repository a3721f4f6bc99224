/*
 * Models the one striped heap that Heap scales to each size, and holds the measures from which
 * Bath works out how high the summit is.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheTailings
{
    private const float HeapRadius = 4, HeapHeight = 2.9f;

    private static readonly Vector3[] bands = [Rgb(0xA4644C), Rgb(0xBC9888), Rgb(0x94809C), Rgb(0xAC6C50), Rgb(0xC8B4AC), Rgb(0x84708C),
        Rgb(0xA87458)];

    /// <summary>A band for each thing that they mined, in the order in which it ran out.</summary>
    private static readonly Model heap = new(() =>
    {
        var kit = new MeshKit(2360).Rough(0.3f);
        float height = HeapHeight / bands.Length;
        // Seven rings are stacked from the foot, each about 0.41 high, and narrow from 4.1 to
        // 0.56. The extra 0.02 pushes a ring into the next, so no seam opens.
        foreach (var (i, band) in bands.Index())
            kit.Paint(band, 0.04f).Lathe(13, (i * height, Width(i)), ((i + 1) * height + 0.02f, Width(i + 1)));
        return kit.Tone(new(0.86f), new(1.1f));

        static float Width(int band) => HeapRadius * (1 - band / (bands.Length + 0.9f)) + 0.1f;
    }, tall: true, shade: HeapRadius);
}
