/*
 * Builds models out of boxes, rods and marks, each in a lambda handed to its Model. Calls on a
 * MeshKit run in order, and a paint holds for the shapes after it until the next one. A Cuboid's
 * second number is its underside, so stacked pieces start where the one below ends, and changing
 * one height means moving what rests on it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the quests on the other shore.</summary>
internal static partial class QuestProps
{
    /// <summary>All prices of the beach, in chalk.</summary>
    public static readonly Model PriceSlate = new(() =>
    {
        var kit = new MeshKit(2360).Paint(PlankDark).Legs(0.5f, 0.3f, 1.1f).Cuboid(0, 0.5f, 0, 1.1f, 0.9f, 0.06f)
            .Paint(Charcoal).Cuboid(0, 0.56f, 0.03f, 0.96f, 0.78f, 0.03f);
        // Five lines from 0.68 to 1.2, which keeps them on the dark board between 0.56 and 1.34.
        // At 0.05 they lie just in front of its face at 0.045.
        for (int line = 0; line < 5; line++) kit.Paint(Paper).Mark(new(kit.Dice(-0.08f, 0.02f), 0.68f + line * 0.13f, 0.05f), kit.Dice(0.5f, 0.74f),
            0.035f);
        return kit;
    }, loose: true);

    /// <summary>With two carbon copies, under an oar.</summary>
    public static readonly Model ReceiptPad = new(() => new MeshKit(2361).Paint(PlankDark).Cuboid(0, 0, 0, 0.7f, 0.4f, 0.5f)
        .Shine(Paper, 0.35f).Cuboid(0, 0.4f, 0, 0.42f, 0.05f, 0.32f).Paint(Navy).Cuboid(0.04f, 0.39f, 0.03f, 0.42f, 0.03f, 0.32f)
        .Paint(Plank).Rod(new(-0.7f, 0.47f, -0.1f), new(0.5f, 0.47f, 0.1f), 0.03f, 5), loose: true);

    /// <summary>On its block, on a stool.</summary>
    public static readonly Model Gavel = new(() => new MeshKit(2362).Paint(PlankDark).Legs(0.4f, 0.4f, 0.6f).Cuboid(0, 0.6f, 0, 0.5f, 0.05f, 0.5f)
        .Column(0, 0.65f, 0, 0.06f, 0.16f, 10).Paint(Plank).Rod(new(-0.12f, 0.8f, 0), new(0.12f, 0.8f, 0), 0.09f, 9)
        .Rod(new(0, 0.8f, 0), new(0.06f, 0.76f, 0.42f), 0.028f, 5), loose: true);

    /// <summary>Numbered hooks, most of them empty.</summary>
    public static readonly Model LostProperty = new(() =>
    {
        // Solid below repeats the size of this first box, so change both together.
        var kit = new MeshKit(2363).Paint(Plank).Cuboid(0, 0, 0, 2.2f, 0.9f, 0.6f, 0.02f).Paint(PlankDark).Cuboid(0, 0.9f, 0, 2.4f, 0.07f, 0.75f)
            .Cuboid(0, 0.97f, -0.3f, 2.2f, 0.9f, 0.06f);
        // Six hooks from -0.85 to 0.85, centred on the counter, since 5 * 0.34 = 1.7.
        for (int hook = 0; hook < 6; hook++)
            kit.Paint(Brass).Rod(new(hook * 0.34f - 0.85f, 1.66f, -0.26f), new(hook * 0.34f - 0.85f, 1.6f, -0.14f), 0.02f, 4)
                .Paint(Paper).Mark(new(hook * 0.34f - 0.85f, 1.76f, -0.265f), 0.12f, 0.09f);
        return kit.Paint(Charcoal).Rod(new(-0.85f, 1.1f, -0.16f), new(-0.85f, 1.62f, -0.16f), 0.05f, 6).Paint(Leather)
            .Cuboid(0.2f, 1.2f, -0.2f, 0.26f, 0.3f, 0.12f, 0.03f).Occlude(0.4f, 0.3f);
    }, loose: true) { Solid = new(2.2f, 0.9f, 0.6f) };
}
