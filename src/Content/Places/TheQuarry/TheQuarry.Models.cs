/*
 * Holds the quarry's models, each built in code from simple solids. Heights are stacked by hand:
 * the base of one part is the top of the one below, so changing a height means working out the
 * parts above it again. The step count also runs through several of them, with 412 on the sign,
 * 413 on the waiting block and 413 to 415 on the stencils, and these have to change together.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheQuarry
{
    private static readonly Vector3 chalk = Rgb(0xECE8DC);

    /// <summary>Fourteen steps, and air.</summary>
    private static readonly Model stairs = Stock.Tall(() =>
    {
        var kit = new MeshKit(2350);
        // Each step is four blocks side by side, 9.2 wide, standing on the ground: step 0 is 0.5
        // high and step 13 is 7. They are 0.82 deep but only 0.8 apart, so no slit opens between
        // steps.
        for (int step = 0; step < 14; step++)
            for (int block = 0; block < 4; block++)
                kit.Paint(chalk * (0.9f + step * 0.008f), 0.05f) // they part by their tones: a gap would be a line of dashes
                    .Cuboid(block * 2.3f - 3.45f, 0, 5.2f - step * 0.8f, 2.3f, 0.5f + step * 0.5f, 0.82f);
        return kit.Occlude(0.5f, 0.5f);
    }, 9.4f, 3, 11.4f, shade: 5.4f);

    private static readonly Model coat = Stock.Low(() =>
    {
        // The shovel stands blade up: the blade ends at 1.94 and the cap begins at 1.9, so no gap
        // shows between them.
        var kit = new MeshKit(2351).Paint(Plank).Column(0, 0, 0, 1.7f, 0.03f).Paint(Steel).Cuboid(0, 1.6f, 0, 0.28f, 0.34f, 0.05f)
            .Paint(Olive).Box(new(0, 1, 0), new(0.72f, 0.95f, 0.3f), 0.06f, 0.75f);
        return kit.Both(() => kit.Rod(new(0.3f, 1.4f, 0), new(0.62f, 0.85f, 0.1f), 0.09f))
            .Paint(Red).Lathe(8, (1.9f, 0.24f), (2.05f, 0.2f), (2.12f, 0.06f));
    }, 0.7f, 1, 0.5f);

    /// <summary>The post of the sundial, cut from one bench of the wall, course by course.</summary>
    private static readonly Model gnomon = Stock.Tall(() =>
    {
        var kit = new MeshKit(2354).Paint(chalk * 0.86f, 0.03f).Cuboid(0, 0, 0, 1.5f, 0.36f, 1.5f, 0.05f);
        for (int course = 0; course < 5; course++)
        {
            float width = 1.04f - course * 0.12f;
            // Courses rise by 0.66 but are 0.64 high, which leaves a thin joint. Widths shrink
            // from 1.04 to 0.56, and the tone alternates. A sixth would begin at 3.66, just where
            // the red tip sits.
            kit.Paint(chalk * (0.92f + course % 2 * 0.06f), 0.03f).Cuboid(0, 0.36f + course * 0.66f, 0, width, 0.64f, width, 0.04f);
        }
        return kit.Paint(Red).Lathe(4, (3.66f, 0.36f), (4.2f, 0)).Occlude(0.5f, 0.5f);
    }, 1.5f, 4.2f, 1.5f, shade: 1.2f);

    /// <summary>The next step on its way to the stairs, on rollers. It has been on its way since the rope was needed elsewhere.</summary>
    private static readonly Model nextBlock = Stock.Tall(() =>
    {
        var kit = new MeshKit(2357).Paint(PlankDark, 0.06f);
        kit.Repeat(5, 0.72f, (z, _) => kit.Rod(new(-1.9f, 0.17f, z), new(1.9f, 0.17f, z), 0.17f, 7));
        // The rollers have a radius of 0.17, so their tops are at 0.34, where the block rests. The
        // red bands stand 0.04 proud of it all round, so that their faces do not fight with the
        // stone's.
        kit.Paint(chalk, 0.02f).Cuboid(0, 0.34f, 0, 3.2f, 2.3f, 2.8f, 0.08f).Paint(Red, 0.03f);
        foreach (float x in (float[])[-1.15f, 1.15f]) kit.Cuboid(x, 0.32f, 0, 0.24f, 2.36f, 2.88f, 0.06f);
        return kit.Around(2, _ => kit.Letters("413", new(0, 1.5f, 1.42f), 0.9f)).Occlude(0.4f, 0.5f);
    }, 3.4f, 2.6f, 3.2f, shade: 2.4f);

    private static readonly Model coats = new(() => Traces.Pegs(Olive, Red), shade: 1);

    private static readonly Model chalkLine = new(() => Traces.Line(Rust, 0.09f));

    /// <summary>
    /// Number n is at index n - 1.
    /// </summary>
    private static readonly Model[] numbers = [.. Enumerable.Range(1, 12).Select(number => Lettering.Stencil($"{number}", 0.6f, Slate))];

    /// <summary>
    /// The second argument is a count and not an end: 413, 414, 415.
    /// </summary>
    private static readonly Model[] nextSteps = [.. Enumerable.Range(413, 3).Select(number => Lettering.Stencil($"{number}", 0.8f, Red))];

    private static readonly Model countedSign = Lettering.Board("STEPS/412", Slate, Paper, 0.3f),
        powderSign = Lettering.Board("POWDER/NO SONGS", Red, Paper),
        noShade = Lettering.Board("NO SHADE", Red, Paper, 0.3f), tailingsSign = Lettering.Board("TAILINGS", Weathered, Charcoal);
}
