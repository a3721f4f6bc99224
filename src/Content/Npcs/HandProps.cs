/*
 * Models each prop from a few boxes, tubes and lathed shapes, placed around the fist that holds
 * it. A colour set by Paint or Shine holds for the shapes after it, so the order within a chain
 * matters. Parts that join overlap or touch, and a flat part that has to show on another is made a
 * little thicker than what it lies on. Whoever moves one part has to move its neighbours too.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>What the cast holds, by the word in the column "holds". The grip is the origin, and y runs out of the top of the fist.</summary>
internal static class HandProps
{
    /// <summary>
    /// Their shapes belong to Tools, so a change there shows in the hand as well.
    /// </summary>
    public static readonly Model Pickaxe = Tools.Pickaxe, Ladle = Tools.IdleLadle, Briefcase = Tools.Briefcase;

    public static readonly Model Pole = Make(kit =>
    {
        // Six lengths of 0.3 end to end, from -0.85 to 0.95, the even ones red.
        for (int i = 0; i < 6; i++) kit.Paint(i % 2 == 0 ? Red : Paper)
            .Tube(new(0, -0.85f + i * 0.3f, 0), new(0, -0.55f + i * 0.3f, 0), 0.024f, 0.024f, 5);
    });

    /// <summary>
    /// A short arm leads 0.2 forward from the top of the staff, and the bell hangs from its end,
    /// widening downwards.
    /// </summary>
    public static readonly Model Bell = Make(kit => kit.Paint(Bark).Tube(new(0, -0.85f, 0), new(0, 0.85f, 0), 0.022f, 0.02f, 5)
        .Tube(new(0, 0.84f, 0), new(0, 0.92f, 0.2f), 0.02f, 0.016f, 5).Paint(Brass).Tube(new(0, 0.9f, 0.2f), new(0, 0.7f, 0.2f), 0.04f, 0.1f, 8));

    /// <summary>
    /// The paper is thicker than the board, 0.024 against 0.016, so it stands out on both faces,
    /// and smaller, so a rim of board remains.
    /// </summary>
    public static readonly Model Clipboard = Make(kit => kit.Paint(PlankDark).Box(new(-0.06f, 0.12f, 0), new(0.24f, 0.3f, 0.016f))
        .Paint(Paper).Box(new(-0.06f, 0.12f, 0), new(0.2f, 0.25f, 0.024f)));

    public static readonly Model Flask = Make(kit => kit.Paint(Glass).Tube(new(0, 0.1f, 0), new(0, 0.24f, 0), 0.025f, 0.03f)
        .Shine(Slime, 0.7f).Lathe(8, (-0.05f, 0.04f), (0.02f, 0.085f), (0.12f, 0.025f)));

    /// <summary>
    /// The jaws stand 0.045 to either side of the middle and are 0.035 thick, which leaves a gap of
    /// 0.055 between them. The last box joins them to the handle.
    /// </summary>
    public static readonly Model Wrench = Make(kit => kit.Paint(Steel).Box(new(0, 0.12f, 0), new(0.025f, 0.42f, 0.045f))
        .Box(new(0, 0.36f, 0.045f), new(0.03f, 0.12f, 0.035f)).Box(new(0, 0.36f, -0.045f), new(0.03f, 0.12f, 0.035f))
        .Box(new(0, 0.31f, 0), new(0.03f, 0.04f, 0.12f)));

    public static readonly Model Hammer = Make(kit => kit.Paint(Heartwood).Tube(new(0, -0.1f, 0), new(0, 0.36f, 0), 0.02f, 0.02f, 5)
        .Paint(Iron).Box(new(0, 0.36f, 0), new(0.09f, 0.09f, 0.2f), 0.01f));

    /// <summary>For both hands.</summary>
    public static readonly Model Sledge = Make(kit => kit.Paint(Heartwood).Tube(new(0, -0.16f, 0), new(0, 0.62f, 0), 0.024f, 0.022f, 5)
        .Paint(Iron).Box(new(0, 0.58f, 0), new(0.13f, 0.14f, 0.3f), 0.015f));

    /// <summary>Rolled up, and hanging from the hand.</summary>
    public static readonly Model Umbrella = Make(kit => kit.Paint(Leather).Tube(new(0, 0, -0.07f), new(0, 0, 0.04f), 0.024f, 0.024f, 5)
        .Paint(Navy).Tube(new(0, 0, 0.02f), new(0, 0, 0.12f), 0.036f, 0.06f, 6).Tube(new(0, 0, 0.12f), new(0, 0, 0.52f), 0.06f, 0.016f, 6)
        .Paint(Steel).Tube(new(0, 0, 0.52f), new(0, 0, 0.58f), 0.008f, 0.006f, 4));

    /// <summary>
    /// Beside the origin rather than on it, so that the fist doesn't close inside the mug.
    /// </summary>
    public static readonly Model Mug = Make(kit => kit.Paint(Paper).Tube(new(-0.05f, -0.04f, 0.03f), new(-0.05f, 0.11f, 0.03f), 0.055f, 0.06f, 8));

    /// <summary>A pint, still full, held by its neck.</summary>
    public static readonly Model Milk = Make(kit => kit.Paint(Paper * 1.05f, 0)
        .Lathe(8, (-0.26f, 0.058f), (-0.1f, 0.06f), (-0.04f, 0.03f), (0.07f, 0.03f)).Paint(Red, 0).Lathe(8, (0.065f, 0.036f), (0.09f, 0.034f)));

    /// <summary>
    /// The blade begins at 0.53, just under the end of the shaft at 0.55, so no gap shows.
    /// </summary>
    public static readonly Model Oar = Make(kit => kit.Paint(Plank).Tube(new(0, -0.85f, 0), new(0, 0.55f, 0), 0.022f, 0.022f, 5)
        .Box(new(0, 0.76f, 0), new(0.1f, 0.46f, 0.025f), 0, 1.6f));

    /// <summary>
    /// Hangs below the fist: the lid fills -0.1 to -0.14, and the light goes on from there to -0.3.
    /// </summary>
    public static readonly Model Lantern = Make(kit => kit.Paint(Iron).Tube(new(0, 0.04f, 0), new(0, -0.1f, 0.06f), 0.01f, 0.01f, 4)
        .Box(new(0, -0.12f, 0.06f), new(0.15f, 0.04f, 0.15f), 0, 0.4f).Shine(LampLight).Box(new(0, -0.22f, 0.06f), new(0.11f, 0.16f, 0.11f)));

    /// <summary>Open, for both hands. It is of the day on which he came.</summary>
    public static readonly Model Newspaper = Make(kit =>
    {
        foreach (int side in (ReadOnlySpan<int>)[0, 1])
            using (kit.At(new(-0.25f, 0.06f, 0.05f), new(0, side == 0 ? -16 : 16, 0)))
            {
                // Half the width of a page to either side, so both inner edges meet at the fold,
                // about which the pages turn.
                float middle = side == 0 ? 0.14f : -0.14f;
                kit.Paint(Paper * 1.05f, 0.02f).Box(new(middle, 0.05f, 0), new(0.28f, 0.4f, 0.008f));
                kit.Paint(Charcoal, 0).Box(new(middle, 0.2f, 0), new(0.22f, 0.045f, 0.012f));
                // Two columns that both end at -0.11. The second starts lower, at 0.01 instead of
                // 0.15.
                kit.Paint(Slate, 0).Box(new(middle - 0.06f, 0.02f, 0), new(0.09f, 0.26f, 0.011f)).Box(new(middle + 0.06f, -0.05f, 0), new(0.09f, 0.12f, 0.011f));
            }
    });

    /// <summary>The number with which somebody waits.</summary>
    public static readonly Model Ticket = Make(kit => kit.Paint(Paper * 1.1f, 0).Box(new(-0.02f, 0.13f, 0), new(0.13f, 0.17f, 0.012f))
        .Paint(Red, 0).Box(new(-0.02f, 0.15f, 0), new(0.08f, 0.07f, 0.016f)));

    /// <summary>One of the dead holds it until somebody has time to put it back. It lies across his lap.</summary>
    public static readonly Model OwnArm = Make(kit => kit.Paint(Blood, 0).Tube(new(0.2f, 0, 0.02f), new(0.17f, 0, 0.02f), 0.03f, 0.06f, 6)
        .Paint(DeadSkin, 0.04f).Tube(new(0.18f, 0, 0.02f), new(-0.06f, 0.02f, 0.03f), 0.062f, 0.052f, 6).Tube(new(-0.05f, 0.02f, 0.03f), new(-0.32f, -0.03f, 0.05f), 0.056f, 0.04f, 6)
        .Box(new(-0.38f, -0.04f, 0.05f), new(0.12f, 0.05f, 0.1f)).Tube(new(-0.43f, -0.04f, 0.02f), new(-0.53f, -0.06f, 0), 0.022f, 0.01f, 4)
        .Tube(new(-0.43f, -0.04f, 0.05f), new(-0.55f, -0.05f, 0.055f), 0.022f, 0.01f, 4).Tube(new(-0.43f, -0.04f, 0.08f), new(-0.53f, -0.06f, 0.11f), 0.022f, 0.01f, 4));

    /// <summary>
    /// Each build gets a kit of its own, so no paint or shape of one prop gets into another.
    /// </summary>
    private static Model Make(Action<MeshKit> build) => new(() =>
    {
        var kit = new MeshKit();
        build(kit);
        return kit;
    }, loose: true);
}
