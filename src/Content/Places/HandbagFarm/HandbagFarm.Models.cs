/*
 * Builds the farm's own models in code: the giant handbag, the small bags, the bell frame, the
 * nest, two signs and the gaping head. Most chain shapes on a MeshKit, where Paint colours the
 * shapes that come after it until the next Paint, so the order of the calls matters. The methods
 * that furnish the farm place them by field, and the small bags by index.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class HandbagFarm
{
    /// <summary>
    /// Has to stay above staffSign, which reads it while the static fields are being set in the
    /// order they are written.
    /// </summary>
    private static readonly Vector3 pink = Rgb(0xE878A8);

    /// <summary>As big as a house, and it is one: the owner lives behind the zip.</summary>
    private static readonly Model handbag = Stock.Tall(() =>
    {
        var kit = new MeshKit(2370).Paint(pink, 0.03f)
            .Loft(20, new(0.4f, 11, 4.4f, 0.7f), new(1.2f, 11.8f, 5, 0.7f), new(4.4f, 10.6f, 4.2f, 0.65f), new(6.2f, 9, 2.6f, 0.6f),
            new(6.7f, 8.6f, 1.4f, 0.6f));
        for (int row = 0; row < 4; row++) // its scales, stitched down on both sides of the clasp
            kit.Repeat(10, 1.08f, (x, i) =>
            {
                // The middle is left free for the clasp. The shade steps through 0.84, 0.94 and
                // 1.04 and starts one further on in each row, so no scale matches the one above
                // it; each row also sits 0.2 further back, as the bag narrows upwards.
                if (MathF.Abs(x) > 1.4f) kit.Paint(pink * (0.84f + (i + row) % 3 * 0.1f), 0.02f)
                    .Cuboid(x, 2.9f + row * 0.78f, 2.1f - row * 0.2f - MathF.Abs(x) * 0.03f, 0.98f, 0.68f, 0.3f, 0.1f);
            });
        kit.Paint(Brass).Cuboid(0, 6.6f, 0, 8.8f, 0.2f, 0.5f).Cuboid(3.4f, 6.7f, 0, 0.3f, 0.5f, 0.7f).Cuboid(0, 4.2f, 2, 1.7f, 1.5f, 0.4f, 0.1f)
            .Paint(Charcoal)
            .Mark(new(0, 4.9f, 2.22f), 0.4f, 0.5f);
        var before = new Vector3(-3, 6.4f, 0);
        for (int i = 1; i <= 10; i++)
        {
            // The handle is a half circle of ten rods, each starting where the last one ended.
            // Step 5 has sine 1 and cosine 0, which puts the top at (0, 9.6, 0).
            var (sine, cosine) = MathF.SinCos(i * MathF.PI / 10);
            var next = new Vector3(-3 * cosine, 6.4f + 3.2f * sine, 0);
            kit.Paint(pink * 0.75f).Rod(before, next, 0.22f, 6);
            before = next;
        }

        // The shop front in its side.
        return kit.Paint(Linen).Cuboid(0, 0, 2.3f, 8.4f, 0.5f, 1).Shine(LampLight, 0.5f).Mark(new(0, 1.1f, 2.72f), 3, 1.4f).Paint(pink * 0.6f)
            .Cuboid(0, 2, 2.3f, 7, 0.8f, 0.9f, 0.06f).Paint(Linen).Letters("HANDBAGS", new(0, 2.4f, 2.78f), 0.56f);
    }, 11.6f, 3, 5.4f, shade: 6);

    /// <summary>
    /// The order of the colours is the index that callers use: 0 teal, 1 mustard, 2 red.
    /// </summary>
    private static readonly Model[] bags = [.. ((Vector3[])[Teal, Mustard, Red]).Select((leather, i) => Stock.Low(() =>
    {
        var kit = new MeshKit(2371 + i).Paint(Linen).Cuboid(0, 0, 0, 0.7f, 0.8f, 0.6f).Paint(leather)
            .Box(new(0, 1.05f, 0), new(0.62f, 0.46f, 0.26f), 0.05f, 0.85f);
        return kit.Both(() => kit.Rod(new(0.2f, 1.25f, 0), new(0.12f, 1.55f, 0), 0.03f)).Rod(new(-0.12f, 1.55f, 0), new(0.12f, 1.55f, 0), 0.03f)
            .Paint(Paper).Cuboid(0, 0.5f, 0.31f, 0.36f, 0.2f, 0.02f);
    }, 0.7f, 1, 0.6f))];

    private static readonly Model bellFrame = new(() => new MeshKit(2374).Paint(PlankDark).Column(-0.55f, 0, 0, 2.4f, 0.07f)
        .Column(0.55f, 0, 0, 2.4f, 0.07f)
        .Cuboid(0, 2.35f, 0, 1.5f, 0.14f, 0.16f).Paint(Brass).Lathe(9, (1.5f, 0.42f), (1.62f, 0.34f), (2, 0.24f), (2.2f, 0.08f)).Paint(Sacking)
        .Rod(new(0, 1.5f, 0), new(0, 0.9f, 0), 0.03f), tall: true, loose: true);

    private static readonly Model nest = Stock.Low(() =>
    {
        var kit = new MeshKit(2375).Paint(Sand, 0.08f).Lathe(9, (0, 0.7f), (0.3f, 0.62f), (0.32f, 0.4f), (0.2f, 0.1f));
        // Odd eggs lie at 0.3 from the middle and even ones at 0.22, so the five don't make an
        // even ring.
        return kit.Around(5, i => kit.Paint(Paper, 0.03f).Blob(new(0, 0.36f, 0.22f + i % 2 * 0.08f), new(0.22f, 0.28f, 0.22f), 0, 0));
    }, 1.2f, 0.4f, 1.2f);

    private static readonly Model feedSign = Lettering.Board("FEED YOUR/HANDBAG", Rgb(0xE878A8), Paper);

    private static readonly Model staffSign = Lettering.Board("STAFF/ENTRANCE", pink, Paper);

    /// <summary>A head of painted boards, with its mouth open.</summary>
    private static readonly Model jaws = Stock.Tall(() =>
    {
        Vector3 hide = Rgb(0x4C7A42);
        var kit = new MeshKit(2377).Paint(hide, 0.04f).Cuboid(0, 0, -1.1f, 2.2f, 1.3f, 1.4f, 0.2f).Cuboid(0, 0, 0.9f, 1.9f, 0.42f, 3, 0.12f)
            .Paint(pink * 0.8f).Cuboid(0, 0.42f, 0.7f, 1.3f, 0.08f, 2.5f);
        Teeth(0.42f);
        // The hinge: whatever is built in this block tilts with the upper jaw, so the 34 degrees
        // set how wide the mouth is open.
        using (kit.At(new(0, 1.1f, -0.9f), new(-34, 0, 0)))
        {
            kit.Paint(hide, 0.04f).Cuboid(0, 0, 1.5f, 1.9f, 0.46f, 3.6f, 0.14f).Paint(pink * 0.7f).Cuboid(0, -0.06f, 1.5f, 1.4f, 0.08f, 3.2f);
            kit.Both(() => kit.Paint(hide * 0.85f).Cuboid(0.42f, 0.44f, 2.9f, 0.34f, 0.2f, 0.34f, 0.08f)
                .Cuboid(0.6f, 0.4f, 0.1f, 0.64f, 0.56f, 0.7f, 0.14f)
                .Paint(Mustard * 1.2f).Cuboid(0.6f, 0.54f, 0.42f, 0.44f, 0.32f, 0.1f).Paint(Charcoal).Cuboid(0.6f, 0.56f, 0.46f, 0.1f, 0.28f, 0.1f));
            // Turned over about the long axis, the teeth that stand up from the lower jaw hang
            // down from this one.
            using (kit.At(new(0, 0, 0.6f), new(0, 0, 180))) Teeth(0);
        }
        return kit;

        void Teeth(float height) => kit.Paint(Paper, 0.02f).Both(() =>
        {
            // Five spikes to a side, from z 0.1 to 2.18. The height is the surface they stand on:
            // 0.42 is the top of the lower jaw's board.
            for (int tooth = 0; tooth < 5; tooth++)
                using (kit.At(new(0.8f, height, 0.1f + tooth * 0.52f))) kit.Lathe(4, (0, 0.15f), (0.4f, 0));
        });
    }, 2, 2, 4, shade: 2.4f);
}
