/*
 * Shapes the great dish, the mixer and the folding chair. The dish is made as two models, a stand
 * and a bowl, so that the bowl can turn while the stand keeps still. Both measure height from the
 * ground.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class OldStation
{
    private static readonly Model dish = Stock.Tall(() =>
    {
        var kit = new MeshKit(2040).Paint(Rgb(0xB8BCBC)).Lathe(6, (0, 1.3f), (0.5f, 1.2f), (0.6f, 0.8f), (4.6f, 0.55f))
            .Paint(Iron).Column(0, 4.5f, 0, 0.3f, 0.95f, 12);
        return kit;
    }, 2, 3, 2, shade: 4);

    /// <summary>What turns on it.</summary>
    private static readonly Model bowl = new(() =>
    {
        // The axle lies at 4.6, where the stand ends, so both models fit when put on the same
        // spot.
        var kit = new MeshKit(2034).Paint(Iron).Rod(new(-0.9f, 4.6f, 0), new(0.9f, 4.6f, 0), 0.5f, 8)
            .Rod(new(0, 5.6f, -1.6f), new(0, 4.4f, 0.6f), 0.25f).Cuboid(0, 5.2f, -1.8f, 1.2f, 0.9f, 0.9f);
        // Within this block up is tilted 112 degrees forward, so the bowl looks ahead and 22
        // degrees below level. The tilt ends with the block.
        using (kit.At(new(0, 4.5f, 0.5f), new(112, 0, 0)))
        {
            // The pairs are height and radius. They climb the outside to the rim at 3.6 and come
            // back down the inside, which gives the bowl a thickness.
            kit.Paint(Rgb(0xE4E8E4), 0.03f)
                .Lathe(16, (0, 0.4f), (0.35f, 1.8f), (1, 3), (1.6f, 3.6f), (1.62f, 3.5f), (1.1f, 2.8f), (0.5f, 1.6f), (0.3f, 0.1f));
            kit.Around(3, _ => kit.Paint(Steel).Rod(new(0, 1.5f, 3.3f), new(0, 3.8f, 0), 0.06f))
                .Around(8, _ => kit.Paint(Rust).Rod(new(0, -0.1f, 0.5f), new(0, 0.9f, 3.05f), 0.06f))
                .Paint(Charcoal).Column(0, 3.6f, 0, 0.5f, 0.25f).Shine(Red).Blob(new(0, 4.15f, 0), new(0.25f), 0, 0);
        }
        return kit;
    }, loose: true);

    private static readonly Model mixer = Stock.Low(() =>
    {
        var kit = new MeshKit(2042).Paint(Iron).Legs(0.5f, 0.4f, 0.8f, radius: 0.05f).Cuboid(0, 0.7f, 0, 1.1f, 0.1f, 0.9f);
        // The drum is tilted by 40 degrees. A thin dark disc at 1.2, where its outline ends,
        // passes for the opening.
        using (kit.At(new(0, 0.8f, -0.3f), new(40, 0, 0)))
            kit.Paint(Orange).Lathe(10, (0, 0.3f), (0.4f, 0.6f), (0.7f, 0.6f), (1.2f, 0.35f)).Paint(Charcoal).Column(0, 1.2f, 0, 0.01f, 0.3f, 10);
        return kit;
    }, 1.2f, 1.6f, 1.1f);

    /// <summary>Wherever Observers sit.</summary>
    public static readonly Model FoldingChair = Stock.Low(() => new MeshKit(2041).Paint(Steel).Legs(0.2f, 0.2f, 0.45f, radius: 0.02f)
        .Column(-0.2f, 0.45f, -0.2f, 0.45f, 0.02f, 4).Column(0.2f, 0.45f, -0.2f, 0.45f, 0.02f, 4)
        .Paint(Paper).Cuboid(0, 0.44f, 0, 0.48f, 0.04f, 0.46f).Cuboid(0, 0.68f, -0.2f, 0.48f, 0.24f, 0.04f), 0.45f, 0.8f, 0.45f);
}
