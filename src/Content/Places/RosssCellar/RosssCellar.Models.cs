/*
 * Shapes the props that Build and its helpers set down in the cellar: helmets, rug, table, tea
 * urn, agenda board and the steps up. The models are static, and all but the rug are drawn with a
 * MeshKit of their own. Things that stand on other things repeat the height of what is below them,
 * so a changed height has to be followed through the whole model.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class RosssCellar
{
    private static readonly Model helmet = new(() => new MeshKit(2380).Paint(Red)
        .Lathe(9, (0, 0.24f), (0.03f, 0.18f), (0.14f, 0.14f), (0.2f, 0.02f)));

    /// <summary>Minutes, mugs, and a tin that holds one biscuit.</summary>
    private static readonly Model carpet = new(() => Furniture.Rug(Teal, Linen));

    private static readonly Model longTable = Stock.Low(() =>
    {
        var kit = new MeshKit(2381).Paint(PlankDark).Legs(2.4f, 0.5f, 0.75f, radius: 0.07f).Paint(Plank, 0.07f);
        // Planks 0.33 deep at a step of 0.34 leave a slit of 0.01. Their top is at 0.75 + 0.07 =
        // 0.82, and what lies on the table starts there or just above.
        kit.Repeat(4, 0.34f, (z, _) => kit.Cuboid(0, 0.75f, z, 5.4f, 0.07f, 0.33f));
        // For i = 0, 3, 6 and 9 it is a mug, for the other seven a sheet of paper.
        for (int i = 0; i < 11; i++)
            using (kit.At(new(kit.Dice(-2.4f, 2.4f), 0.83f, kit.Dice(-0.45f, 0.45f)), new(0, kit.Dice(0, 180), 0)))
                kit.Paint(i % 3 == 0 ? Tin : Paper)
                    .Cuboid(0, 0, 0, i % 3 == 0 ? 0.11f : 0.24f, i % 3 == 0 ? 0.14f : 0.03f, i % 3 == 0 ? 0.11f : 0.32f);
        return kit.Paint(Teal).Column(0.3f, 0.82f, 0, 0.16f, 0.16f, 9).Paint(Sand).Column(0.3f, 0.99f, 0, 0.02f, 0.06f, 8).Occlude(0.5f, 0.5f);
    }, 5.4f, 0.8f, 1.3f);

    private static readonly Model urn = Stock.Low(() => new MeshKit(2382).Paint(PlankDark).Cuboid(0, 0, 0, 0.9f, 0.8f, 0.7f, 0.02f)
        .Paint(Brass * 1.05f, 0.02f)
        .Lathe(12, (0.8f, 0.24f), (0.9f, 0.36f), (1.6f, 0.36f), (1.75f, 0.2f), (1.85f, 0.06f)).Paint(Iron)
            .Rod(new(0, 1, 0.34f), new(0, 0.98f, 0.56f), 0.04f, 5)
        .Paint(Red).Blob(new(0, 1.9f, 0), new(0.12f), 0, 0), 0.9f, 1.6f, 0.7f);

    /// <summary>Nine items. It has been nine for three years.</summary>
    private static readonly Model agenda = Stock.Low(() =>
    {
        var kit = new MeshKit(2383).Paint(PlankDark).Cuboid(0, 0.6f, -0.03f, 2.9f, 1.6f, 0.08f);
        foreach (float x in (float[])[-1.2f, 1.2f]) kit.Cuboid(x, 0, -0.05f, 0.09f, 0.7f, 0.09f);
        // Board front, slate and letters lie at 0.01, 0.03 and 0.04, so that no two surfaces share
        // a depth and flicker.
        kit.Paint(Rgb(0x2C4038)).Mark(new(0, 1.4f, 0.03f), 2.7f, 1.4f).Paint(Paper)
            .Letters("1 TEA/2 MINUTES/3 A O B", new(-0.1f, 1.42f, 0.04f), 0.22f);
        return kit;
    }, 2.9f, 1.8f, 0.2f);

    private static readonly Model helmets = Stock.Low(() =>
    {
        var kit = new MeshKit(2384).Paint(PlankDark).Cuboid(0, 1.5f, 0, 3, 0.12f, 0.08f);
        foreach (float x in (float[])[-1.4f, 1.4f]) kit.Cuboid(x, 0, 0, 0.1f, 1.7f, 0.1f);
        return kit.Repeat(5, 0.56f, (x, i) =>
        {
            // Leaves only this turn of Repeat: the fourth place stays bare, and four helmets hang.
            if (i == 3) return;
            using (kit.At(new(x, 1.5f, 0.1f), new(75, 0, 0))) kit.Paint(Red).Lathe(8, (0, 0.22f), (0.04f, 0.17f), (0.16f, 0.12f), (0.2f, 0.02f));
        });
    }, 3, 1.7f, 0.3f);

    /// <summary>
    /// Four steps, 0.3 to 1.2 high, rising towards -z. Depth and spacing are both 0.5, so they
    /// touch.
    /// </summary>
    private static readonly Model ladder = new(() => new MeshKit(2385).Paint(Stone * 0.8f, 0.06f).Cuboid(0, 0, 0.5f, 2, 0.3f, 0.5f)
        .Cuboid(0, 0, 0, 2, 0.6f, 0.5f)
        .Cuboid(0, 0, -0.5f, 2, 0.9f, 0.5f).Cuboid(0, 0, -1, 2, 1.2f, 0.5f).Shine(Paper * 0.8f, 0.5f).Cuboid(0, 1.2f, -1.2f, 1.6f, 0.02f, 0.4f));
}
