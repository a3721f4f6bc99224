/*
 * Shapes the things that stand about the fort: stones, flagpole, tower, hedges, signs, flower beds
 * and the like. The static fields hold the finished models or arrays of variants, and other
 * methods of the class place them, such as LooseStone with the white stone and MotorPool with the
 * numbers and buckets. Numbers after a builder in Stock.Tall or Stock.Low are written by hand and
 * don't follow the mesh, so look at both when a size changes. Block does the one shape that is
 * laid face by face.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class FortTidy
{
    /// <summary>
    /// Kept at the top because static fields are set in the order of the text. A builder that ran
    /// during that setting would otherwise read a hedge of zero, which is black.
    /// </summary>
    private static readonly Vector3 white = new(3.4f, 3.7f, 3.9f), hedge = Rgb(0x3C7448);

    /// <summary>
    /// The middle is at 0.1 and the height 0.34, so the stone reaches 0.07 into the ground and
    /// shows no gap beneath.
    /// </summary>
    private static readonly Model whiteStone = new(() => new MeshKit(2340).Paint(Rgb(0xF0F0E8), 0.02f)
        .Blob(new(0, 0.1f, 0), new(0.42f, 0.34f, 0.36f), 0.1f, 0));

    private static readonly Model flagpole = Stock.Tall(() =>
    {
        // Cuboid and Column count y from their foot, so the parts stack by adding: two steps of
        // 0.25, then 7 of pole up to 7.5, where the ball sits.
        var kit = new MeshKit(2341).Paint(Stone).Cuboid(0, 0, 0, 2.4f, 0.25f, 2.4f).Cuboid(0, 0.25f, 0, 1.5f, 0.25f, 1.5f).Paint(Linen)
            .Column(0, 0.5f, 0, 7, 0.07f)
            .Paint(Brass).Blob(new(0, 7.6f, 0), new(0.3f), 0, 0);
        // Repeat's offset is used as height here. Bands 0.5 high at a spacing of 0.5 meet without
        // a gap, and their inner edge at x 0.05 touches the pole.
        return kit.Repeat(3, 0.5f, (y, i) => kit.Paint(i == 1 ? Mustard : Slate).Sway(0.1f).Cuboid(1.3f, 6.4f + y, 0, 2.5f, 0.5f, 0.04f));
    }, 2.4f, 1, 2.4f);

    private static readonly Model tower = Stock.Tall(() =>
    {
        // Box is given by its middle, unlike Cuboid: 3.2 with a height of 6.4 stands on the ground
        // and ends where the slab begins. The glass then runs from 6.7 to 8 and carries the roof.
        var kit = new MeshKit(2343).Paint(Rgb(0xC8CCC8), 0.02f).Box(new(0, 3.2f, 0), new(4.4f, 6.4f, 4.4f), 0, 0.86f).Paint(Slate)
            .Cuboid(0, 6.4f, 0, 5.4f, 0.3f, 5.4f)
            .Shine(Rgb(0xE8F4FF), 0.5f).Cuboid(0, 6.7f, 0, 4.2f, 1.3f, 4.2f).Paint(Slate).Cuboid(0, 8, 0, 5, 0.4f, 5, 0.1f);
        // One corner post and one middle post are drawn, and the four turns make eight of them.
        kit.Around(4, _ => kit.Paint(Linen).Cuboid(2.1f, 6.7f, 2.1f, 0.2f, 1.3f, 0.2f).Cuboid(0, 6.7f, 2.1f, 0.12f, 1.3f, 0.1f)
            .Paint(Mustard).Mark(new(0, 5.6f, 2.06f), 3.8f, 0.3f));
        return kit.Paint(Teal * 0.7f).Cuboid(0, 0, 2.1f, 1.1f, 2.1f, 0.3f).Paint(Iron).Column(1.6f, 8.4f, 1.6f, 0.7f, 0.1f).Shine(Neon)
            .Rod(new(1.6f, 9.2f, 1.4f), new(1.6f, 9.1f, 2.1f), 0.4f, 8);
    }, 4.6f, 3, 4.6f);

    /// <summary>
    /// The hoops have a radius of 0.43 where the staves have about 0.41, so they stand out a
    /// little.
    /// </summary>
    private static readonly Model beer = Stock.Low(() => new MeshKit(2344).Paint(PlankDark, 0.08f)
        .Lathe(9, (0, 0.36f), (0.45f, 0.46f), (0.9f, 0.36f)).Paint(Iron)
        .Column(0, 0.2f, 0, 0.07f, 0.43f, 9).Column(0, 0.65f, 0, 0.07f, 0.43f, 9), 0.9f, 0.9f, 0.9f);

    /// <summary>Box, in three shapes that are allowed.</summary>
    private static readonly Model[] clipped = Stock.Variants(3, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2354 + i).Paint(Earth, 0.1f).Cuboid(0, 0, 0, 1.4f, 0.06f, 1.4f).Paint(BarkDark).Column(0, 0, 0, 0.5f, 0.08f, 5);
        // Set before the switch because Block and the other two shapes draw with whatever paint
        // the kit has at that moment.
        kit.Paint(hedge, 0.2f).Rough(0.045f);
        switch (i)
        {
            case 0:
                Block(kit, 0.12f, new(1.15f, 1.05f, 1.15f));
                break;
            case 1:
                kit.Lathe(9, (0.2f, 0.62f), (0.32f, 0.66f), (0.7f, 0.52f), (1.1f, 0.36f), (1.5f, 0.2f), (1.9f, 0.05f));
                break;
            default:
                kit.Blob(new(0, 0.65f, 0), new(1.2f, 1.1f, 1.2f), 0.06f, 1).Blob(new(0, 1.4f, 0), new(0.7f), 0.05f, 1);
                break;
        }
        return kit.Tone(new(0.72f, 0.8f, 0.86f), new(1.22f, 1.16f, 0.92f));
    }, 1.1f, 1.1f, 1.1f));

    /// <summary>Clipped straight, and still all leaves.</summary>
    private static void Block(MeshKit kit, float foot, Vector3 size)
    {
        // Leaves is the number of cells along an edge: 16 cells of two triangles on a face, 160
        // triangles for the top and four sides. There is no underside.
        const int Leaves = 4;
        // On the top the first coordinate goes across, on the sides it goes up. That difference
        // makes the corners turn the same way seen from outside, so the faces look outwards.
        Side((across, along) => new((across - 0.5f) * size.X, foot + size.Y, (along - 0.5f) * size.Z));
        // The same side is turned four times, so size.X and size.Z have to be equal, as 1.15 and
        // 1.15 are, or the sides won't meet at the corners.
        kit.Around(4, _ => Side((up, across) => new((across - 0.5f) * size.X, foot + up * size.Y, size.Z / 2)));

        void Side(Func<float, float, Vector3> at)
        {
            for (int i = 0; i < Leaves * Leaves; i++)
            {
                // Cell 6 is u 2, v 1, and starts at 0.5 and 0.25 of the face.
                int u = i % Leaves, v = i / Leaves;
                Vector3 a = At(u, v), b = At(u, v + 1), c = At(u + 1, v + 1), d = At(u + 1, v);
                // The diagonal changes from cell to cell like a chessboard, so no crease runs
                // straight across the hedge. Cell 6 has the sum 3 and is cut from b to d.
                if ((u + v) % 2 == 0) kit.Face(a, b, c).Face(a, c, d);
                else kit.Face(a, b, d).Face(b, c, d);
            }

            // The cast prevents whole-number division. At 4 it gives exactly 1, so the edge of one
            // face lies on the edge of the next.
            Vector3 At(int u, int v) => at(u / (float)Leaves, v / (float)Leaves);
        }
    }

    /// <summary>A hedge that knows what it owes to an officer.</summary>
    private static readonly Model saluting = Stock.Low(() => new MeshKit(2358).Paint(hedge * 0.85f, 0.2f).Cuboid(0, 0, 0, 0.95f, 0.4f, 0.95f, 0.05f)
        .Paint(hedge, 0.2f).Box(new(0, 1.05f, 0), new(0.85f, 1.4f, 0.6f), 0.06f, 1.25f).Blob(new(0, 2.1f, 0), new(0.62f), 0.04f, 1)
        .Cuboid(0, 2.3f, 0.05f, 0.74f, 0.16f, 0.8f).Rod(new(-0.5f, 1.6f, 0), new(-0.95f, 1.8f, 0.15f), 0.15f, 6)
        .Rod(new(-0.95f, 1.8f, 0.15f), new(-0.36f, 2.22f, 0.36f), 0.13f, 6).Rod(new(0.55f, 1.6f, 0), new(0.6f, 0.8f, 0), 0.15f, 6), 1, 2, 1);

    private static readonly Model keepOff = Lettering.Board("KEEP OFF/THE GRASS", Paper, Slate, 0.17f);

    private static readonly Model course = Lettering.Board("RUN/3 MIN", Slate, Paper);

    private static readonly Model target = Stock.Low(() =>
    {
        var kit = new MeshKit(2346).Paint(PlankDark).Column(0, 0, 0, 1.2f, 0.05f, 4);
        // Smaller discs reach further forward, with radii 0.6, 0.4, 0.2 and fronts at 0.06, 0.08,
        // 0.1. With equal fronts the rings would fight for the same surface.
        for (int ring = 0; ring < 3; ring++) kit.Paint(ring % 2 == 0 ? Paper : Red)
            .Rod(new(0, 1.3f, 0), new(0, 1.3f, 0.06f + ring * 0.02f), 0.6f - ring * 0.2f, 10);
        return kit;
    }, 1.1f, 1, 0.2f);

    /// <summary>
    /// The index is one less than the digit: standHere[0] reads 1.
    /// </summary>
    private static readonly Model[] standHere = [.. "1234".Select(digit => Lettering.Stencil($"{digit}", 0.6f, Slate))];

    private static readonly Model sentryBox = Stock.Tall(() =>
    {
        var kit = new MeshKit(2347);
        // Five bands of 0.44 end at 2.2, where the roof is laid. Another band needs a higher roof.
        for (int band = 0; band < 5; band++) kit.Paint(band % 2 == 0 ? Mustard : Slate, 0.02f).Cuboid(0, band * 0.44f, 0, 1.1f, 0.44f, 1.1f);
        return kit.Paint(Charcoal).Mark(new(0, 0.95f, 0.56f), 0.7f, 1.8f).Paint(Linen).Cuboid(0, 2.2f, 0, 1.4f, 0.14f, 1.4f);
    }, 1.1f, 2.2f, 1.1f);

    private static readonly Model nameBoard = Lettering.Board("FORT TIDY", Slate, Paper, 0.34f),
        forInspection = Lettering.Board("TENTS ARE/NOT FOR/SLEEPING", Slate, Paper, 0.2f);

    private static readonly Model doormat = new(() =>
    {
        var kit = new MeshKit(2348).Paint(Leather, 0.06f).Cuboid(0, 0, 0, 3.4f, 0.06f, 2.1f).Paint(Paper, 0);
        return kit.OnGround(() => kit.Letters("WIPE/FEET", default, 0.7f), 0.08f);
    });

    /// <summary>
    /// The sand's radius of 0.19 fits inside the rim of 0.22, and its top at 0.41 just shows over
    /// the edge at 0.4.
    /// </summary>
    private static readonly Model fireBucket = new(() => new MeshKit(2349).Paint(Red, 0.02f).Tube(default, new(0, 0.4f, 0), 0.15f, 0.22f, 8)
        .Paint(Sand).Column(0, 0.38f, 0, 0.03f, 0.19f, 8));

    private static readonly Model[] flowerBeds = [.. new[] { Red, Mustard, Linen }.Select((colour, i) => Stock.Low(() =>
    {
        var kit = new MeshKit(2350 + i).Paint(Rgb(0xE8E8E0), 0.02f).Cuboid(0, 0, 0, 3, 0.14f, 1.2f).Paint(Humus).Cuboid(0, 0.1f, 0, 2.8f, 0.08f, 1);
        // The back row is 0.25 taller, so its flowers at 0.65 show over those in front at 0.4.
        for (int row = 0; row < 2; row++)
            kit.Repeat(5, 0.55f, (x, _) => kit.Paint(Rgb(0x4C8C48), 0.06f).Cuboid(x, 0.16f, 0.25f - row * 0.5f, 0.3f, 0.14f + row * 0.25f, 0.3f)
                .Paint(colour, 0.05f).Blob(new(x, 0.4f + row * 0.25f, 0.25f - row * 0.5f), new(0.4f, 0.28f, 0.4f), 0.2f, 0));
        return kit;
    }, 3, 0.7f, 1.2f))];

    /// <summary>Watered on Mondays.</summary>
    private static readonly Model fern = Stock.Low(() =>
    {
        var kit = new MeshKit(2345).Paint(Linen).Lathe(8, (0, 0.35f), (0.5f, 0.45f), (0.55f, 0.4f)).Paint(Rgb(0x3CA050), 0.04f);
        // The remainder is taken first, so fronds alternate between 0.5 and 0.7.
        return kit.Around(9, i => kit.Frond(new(0, 0.5f, 0), 0.9f, 0.22f, 0.5f + i % 2 * 0.2f, 0.35f));
    }, 0.8f, 0.8f, 0.8f);
}
