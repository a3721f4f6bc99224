/*
 * Builds the bunker's props as static models, mainly by lambdas that paint and shape a MeshKit.
 * Paint colours the shapes chained after it, so the order within a chain matters. Cuboid takes the
 * underside of a block as its y, while Box takes the centre. Envelope adds letters to the kit it
 * is handed, and chute uses it for its heap. The hatchway, sleeve, hand, envelope and RECEIVED
 * mark are moved together by ReceiveLetter, which relies on their measures and on those of the
 * chute.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class BunkerNine
{
    /// <summary>Claims that have come in since there was room for them.</summary>
    private static readonly Model[] piles = Stock.Variants(3, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2390 + i);
        // Top of the pile so far. A file is set on it and then raises it by its own thickness, so
        // the files meet without gaps whatever thickness is thrown.
        float high = 0;
        // i gives 5, 8 or 11 files, so the three variants differ in height and not only in their
        // throws.
        for (int file = 0; file < 5 + i * 3; file++)
        {
            float thick = kit.Dice(0.08f, 0.16f);
            using (kit.At(new(kit.Dice(-0.05f, 0.05f), high, kit.Dice(-0.05f, 0.05f)), new(0, kit.Dice(-16, 16), 0)))
                kit.Paint(file % 4 == 2 ? Khaki : Paper * kit.Dice(0.86f, 1), 0.02f).Cuboid(0, 0, 0, 0.5f, thick, 0.66f);
            high += thick;
        }
        // The strap is 0.04 deeper than a file and 0.02 higher than the pile, so it shows on top
        // and at both ends. It has to come after the loop, when high is final.
        return kit.Paint(Paints.Red).Cuboid(0, 0, 0, 0.07f, high + 0.02f, 0.7f);
    }, 0.6f, 0.8f, 0.7f));

    private static readonly Model waitHere = Lettering.Stencil("WAIT HERE", 0.55f, Mustard);

    /// <summary>A row of the mile. The wheel is at its east end.</summary>
    private static readonly Model cabinets = Stock.Tall(() =>
    {
        const float length = 18;
        var kit = new MeshKit(2330).Paint(Khaki * 0.9f, 0.02f).Cuboid(0, 0.12f, 0, length, 1.75f, 1.1f).Paint(Iron)
            .Cuboid(0, 0, 0, length, 0.14f, 0.9f);
        // Twelve fronts at a step of 1.5 fill the length of 18, and four drawers at 0.4 fill a
        // front of 1.6, so another length needs another count. The face of the body lies at z
        // 0.55. Front, gap and label lie at 0.57, 0.58 and 0.585, because flat marks in one plane
        // would flicker through each other.
        kit.Repeat(12, 1.5f, (x, i) => kit.Paint(Olive * 1.1f, 0.06f).Mark(new(x, 1, 0.57f), 1.36f, 1.6f)
            .Repeat(4, 0.4f, (y, _) => kit.Paint(Charcoal).Mark(new(x, 1 + y, 0.58f), 1.36f, 0.03f).Paint(Paper)
            .Mark(new(x, 1.1f + y, 0.585f), 0.3f, 0.12f))
            .Paint(Paper, 0.08f).Cuboid(x, 1.87f, kit.Dice(-0.2f, 0.2f), 0.8f, kit.Dice(0.05f, 0.25f), 0.5f));
        // The wheel is built on the -X side, which comes to lie in the east once the row is turned
        // by 180 degrees.
        return kit.Paint(Khaki).Cuboid(-length / 2 - 0.02f, 0.1f, 0, 0.08f, 1.8f, 1.2f).Paint(Paints.Red)
            .Rod(new(-length / 2 - 0.05f, 1.1f, 0), new(-length / 2 - 0.2f, 1.1f, 0), 0.36f, 10);
    }, 18, 1.8f, 1.1f, shade: 1);

    /// <summary>Cabinet C stands where none is, and has one folder in it.</summary>
    private static readonly Model cabinetC = Stock.Low(() => new MeshKit(2338).Paint(Khaki * 0.9f, 0.02f).Cuboid(0, 0, 0, 0.9f, 1.3f, 0.7f, 0.02f)
        .Paint(Charcoal).Cuboid(0, 0.62f, 0.36f, 0.8f, 0.03f, 0.01f).Paint(Paper).Letters("C", new(0, 0.95f, 0.36f), 0.3f), 0.9f, 1.3f, 0.7f);

    private static readonly Model rail = new(() =>
    {
        var kit = new MeshKit(2331);
        return kit.OnGround(() => kit.Paint(Steel * 0.8f).Mark(default, 24, 0.14f), 0.01f);
    });

    private static readonly Model blastDoor = Stock.Tall(() =>
    {
        var kit = new MeshKit(2332).Paint(Iron).Cuboid(0, 0, 0, 4, 2.2f, 0.34f, 0.04f);
        // Eight stripes of 0.5 make up the width of 4. They are 0.36 deep against 0.34 for the
        // door, so they stand out by 0.01 on either face and are not swallowed by it.
        return kit.Repeat(8, 0.5f, (x, i) => kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(x, 0.9f, 0, 0.5f, 0.35f, 0.36f))
            .Around(2, _ =>
            {
                // A wheel to shut it by.
                var hub = new Vector3(0, 1.66f, 0.3f);
                // The axle starts at z 0.1, inside the door, whose face is at 0.17, so no gap
                // shows between them.
                kit.Paint(Charcoal).Rod(hub with { Z = 0.1f }, hub, 0.07f, 6);
                for (int i = 0; i < 10; i++)
                {
                    // Rim(10) is a full turn on from Rim(0), so the tenth piece closes the ring.
                    // Only even numbers get a spoke, which makes five.
                    kit.Paint(Paints.Red).Rod(Rim(i), Rim(i + 1), 0.04f);
                    if (i % 2 == 0) kit.Paint(Paints.Red * 0.8f).Rod(hub, Rim(i), 0.03f);
                }

                Vector3 Rim(int i) => hub + new Vector3(MathF.Sin(i * MathF.Tau / 10), MathF.Cos(i * MathF.Tau / 10), 0) * 0.36f;
            });
    }, 4, 2, 0.4f);

    private static readonly Model bars = new(() =>
    {
        var kit = new MeshKit(2333).Paint(Steel * 0.8f).Cuboid(0, 2.1f, 0, 4, 0.16f, 0.2f).Cuboid(0, 0, 0, 4, 0.12f, 0.2f);
        // Thirteen bars have twelve gaps of 0.32, together 3.84, which fits within the 4 of the
        // two beams.
        return kit.Repeat(13, 0.32f, (x, _) => kit.Column(x, 0, 0, 2.2f, 0.04f, 4));
    }, tall: true, loose: true);

    /// <summary>Out of the wall over a desk, down a slide, and onto the pile.</summary>
    private static readonly Model chute = Stock.Tall(() =>
    {
        // The plate, the slot, the sign and the struts are measured from Wall. Half is half the
        // width of the slide.
        const float Wall = -0.47f, Half = 0.4f;
        var kit = new MeshKit(2334).Paint(Steel * 0.8f).Cuboid(0, 1.36f, Wall, 1.06f, 0.72f, 0.08f, 0.02f)
            .Paint(Charcoal * 0.1f).Cuboid(0, 1.5f, Wall + 0.03f, 0.78f, 0.3f, 0.04f)
            .Paint(Paints.Red).Cuboid(0, 1.86f, Wall + 0.03f, 0.6f, 0.18f, 0.05f).Paint(Paper, 0).Letters("IN", new(0, 1.95f, Wall + 0.065f), 0.12f);

        // The slide, its two sides, and the lip over which things fall.
        Vector3 top = new(0, 1.54f, Wall + 0.04f), lip = new(0, 1.14f, 0.08f), end = new(0, 1.12f, 0.2f);
        // Two stretches: a steep one that falls 0.4 over 0.51, which is about 38 degrees, and an
        // almost level one. ReceiveLetter tilts its letter by the same 38 and has its own figures
        // for the way down, so a new shape here needs new figures there.
        foreach (var (from, to) in new[] { (top, lip), (lip, end) })
        {
            Vector3 side = new(Half, 0, 0), under = new(0, -0.05f, 0), over = new(0, 0.13f, 0);
            // Each face is given twice, the second time with its corners in reverse order, so that
            // it can be seen from either side.
            kit.Paint(Steel).Face(from - side, from + side, to + side, to - side).Face(to - side, to + side, from + side, from - side)
                .Paint(Steel * 0.7f).Face(from - side + under, from + side + under, to + side + under, to - side + under)
                .Face(to - side + under, to + side + under, from + side + under, from - side + under);
            // The sign of hand mirrors one side into the other. Each reaches from 0.05 under the
            // slide to 0.13 over it, with a brass rail along its upper edge.
            foreach (float hand in (float[])[-1, 1])
                kit.Paint(Brass).Rod(from + side * hand + over, to + side * hand + over, 0.03f, 5).Paint(Steel * 0.85f)
                    .Face(from + side * hand + under, from + side * hand + over, to + side * hand + over, to + side * hand + under)
                    .Face(to + side * hand + under, to + side * hand + over, from + side * hand + over, from + side * hand + under);
        }
        foreach (float x in (float[])[-0.32f, 0.32f]) kit.Paint(Iron).Rod(new(x, 1, Wall), new(x, 1.16f, -0.06f), 0.025f, 4);

        kit.Paint(Khaki * 0.8f, 0.02f).Cuboid(0, 0, 0.3f, 1, 0.7f, 0.8f, 0.02f);
        foreach (float y in (float[])[0.06f, 0.37f])
            kit.Paint(Khaki * 0.62f, 0).Cuboid(0, y, 0.705f, 0.88f, 0.27f, 0.02f).Paint(Brass).Cuboid(0, y + 0.14f, 0.725f, 0.22f, 0.035f, 0.03f)
                .Paint(Paper, 0).Cuboid(0, y + 0.19f, 0.715f, 0.16f, 0.05f, 0.015f);
        const int Letters = 16;
        // The desk top is at 0.7. A letter lies only 0.012 above the last although it is 0.022
        // thick, so they sink into each other and the heap stays low: the sixteenth starts at
        // 0.88.
        for (int i = 0; i < Letters; i++)
        {
            // Numbers 13 to 15 stray by no more than 0.06 in x, so the top of the heap stays near
            // the middle, where the letter of the film comes to rest.
            float spread = i < Letters - 3 ? 0.17f : 0.06f;
            using (kit.At(new(kit.Dice(-spread, spread), 0.7f + i * 0.012f, 0.3f + kit.Dice(-0.1f, 0.1f)), new(0, kit.Dice(-26, 26), 0))) Envelope(kit, i);
        }
        return kit;
    }, 1, 1, 0.9f);

    /// <summary>With a stamp, an address, and now and then the stripes of air mail.</summary>
    private static void Envelope(MeshKit kit, int number)
    {
        // Remainders of number choose the look, so a heap is mixed without a list. Number 5 gets
        // khaki paper (5 % 4 is 1), a teal stamp (it is odd) and stripes (5 % 3 is 2).
        kit.Paint(number % 4 == 1 ? Khaki * 1.3f : Paper * kit.Dice(0.84f, 1), 0).Cuboid(0, 0, 0, 0.5f, 0.022f, 0.32f)
            .Paint(number % 2 == 0 ? Paints.Red : Teal, 0).Cuboid(0.18f, 0.022f, -0.09f, 0.08f, 0.004f, 0.09f);
        kit.Paint(Charcoal, 0);
        // The lines of the address grow shorter, 0.2, 0.16 and 0.12, and lie on the paper's top at
        // 0.022.
        for (int line = 0; line < 3; line++) kit.Cuboid(-0.03f, 0.022f, -0.01f + line * 0.045f, 0.2f - line * 0.04f, 0.003f, 0.014f);
        if (number % 3 != 2) return;
        // The stripes reach 0.0025 above the paper and 0.002 past its edge, so they show from
        // above and from the front.
        for (int stripe = 0; stripe < 6; stripe++)
            kit.Paint(stripe % 2 == 0 ? Paints.Red : Navy, 0).Cuboid(-0.2f + stripe * 0.08f, 0.001f, 0.155f, 0.05f, 0.0235f, 0.014f);
    }

    /// <summary>The lower part of a wall in the colour of a way, so that one knows from any corner which way one is in.</summary>
    private static Model Dado(Vector3 colour, float length) => new(() => new MeshKit(2346)
        .Paint(colour, 0.03f).Cuboid(0, 0.06f, 0.02f, length, 0.68f, 0.05f).Paint(Paper * 0.9f, 0).Cuboid(0, 0.74f, 0.02f, length, 0.06f, 0.06f), tall: true, loose: true);

    /// <summary>Two along the wall, with a valve. They end where the next ones begin.</summary>
    private static readonly Model pipes = new(() => new MeshKit(2344)
        .Paint(Rust * 1.1f, 0.04f).Rod(new(-1.5f, 1.5f, 0.14f), new(1.5f, 1.5f, 0.14f), 0.08f, 7)
        .Paint(Steel * 0.8f, 0.04f).Rod(new(-1.5f, 1.28f, 0.12f), new(1.5f, 1.28f, 0.12f), 0.05f, 6)
        .Paint(Iron).Cuboid(-1.2f, 1.18f, 0.1f, 0.08f, 0.46f, 0.24f).Cuboid(1.2f, 1.18f, 0.1f, 0.08f, 0.46f, 0.24f)
        .Paint(Paints.Red).Rod(new(0.3f, 1.5f, 0.22f), new(0.3f, 1.5f, 0.28f), 0.14f, 8), tall: true, loose: true);

    /// <summary>Bolted to the wall, with three cables that come out of the next one.</summary>
    private static readonly Model fuseBox = new(() =>
    {
        var kit = new MeshKit(2347).Paint(Steel * 0.7f, 0.03f).Box(new(0, 1.32f, 0.12f), new(0.7f, 0.8f, 0.2f)).Paint(Steel * 0.9f, 0)
            .Box(new(0, 1.32f, 0.225f), new(0.6f, 0.7f, 0.02f)).Paint(Mustard, 0).Box(new(0, 1.5f, 0.24f), new(0.22f, 0.2f, 0.01f));
        // Each cable is drawn to both sides of the box in four straight pieces. A piece starts
        // where the last one ended, as both ask Hung for the same point.
        foreach (var (i, colour) in new[] { Charcoal, Paints.Red * 0.8f, Teal * 0.8f }.Index())
            foreach (float side in (float[])[-1, 1])
                for (int part = 0; part < 4; part++)
                    kit.Paint(colour, 0).Rod(Hung(i, side, part), Hung(i, side, part + 1), 0.035f, 5);
        return kit;

        // A point on cable i. The sine is 0 at parts 0 and 4 and 1 at part 2, so a cable leaves
        // the box at x 0.35, sags most in the middle and ends at x 1.63 as high as it began. The
        // lowest, i = 2, goes from 1.34 down to 1.06.
        static Vector3 Hung(int i, float side, int part) =>
            new(side * (0.35f + part * 0.32f), 1.62f - i * 0.14f - MathF.Sin(part * MathF.PI / 4) * (0.14f + i * 0.07f), 0.12f);
    }, tall: true, loose: true);

    /// <summary>Welded up, as its seam shows, with a number over it.</summary>
    private static readonly Model[] sealedDoors = Stock.Variants(3, i => new(() =>
    {
        var kit = new MeshKit(2350 + i).Paint(Iron * 0.8f, 0).Box(new(0, 0.98f, 0.08f), new(1.32f, 1.96f, 0.12f))
            .Paint(((i % 3) switch { 0 => Olive, 1 => Rust, _ => Teal * 0.8f }), 0.03f).Box(new(0, 0.95f, 0.15f), new(1.1f, 1.8f, 0.06f))
            .Paint(Charcoal, 0).Box(new(0, 1.45f, 0.185f), new(0.5f, 0.22f, 0.02f)).Paint(Steel, 0).Rod(new(0.36f, 0.85f, 0.2f), new(0.36f, 1.1f, 0.2f), 0.03f, 5);
        // The bands are 1.4 wide against 1.32 for the frame and lie in front of the door, so they
        // run across both.
        foreach (float y in (float[])[0.5f, 1.2f])
            kit.Paint(Steel * 0.6f, 0.04f).Box(new(0, y, 0.19f), new(1.4f, 0.11f, 0.04f));
        // The variants are numbered 1, 5 and 9.
        return kit.Paint(Charcoal, 0).Letters($"{i * 4 + 1}", new(0, 2.1f, 0.06f), 0.2f);
    }, tall: true, loose: true));

    /// <summary>What has been pinned to the wall over the years: some of it says the same.</summary>
    private static readonly Model[] notices = Stock.Variants(3, i => new(() =>
    {
        var kit = new MeshKit(2345 + i);
        // The sheets are centred at -0.63, -0.21, 0.21 and 0.63. Tilted by the full 7 degrees, a
        // sheet of 0.36 by 0.48 is just under 0.42 wide, so neighbours do not overlap.
        for (int sheet = 0; sheet < 4; sheet++)
            using (kit.At(new(sheet * 0.42f - 0.63f, 1.38f + kit.Dice(-0.12f, 0.12f), 0.04f), new(0, 0, kit.Dice(-7, 7))))
            {
                // Adding i shifts the order, so each variant has the same four papers but begins
                // with another one.
                kit.Paint(((sheet + i) % 4) switch { 0 => Mustard, 1 => Paper, 2 => Mint, _ => Paper * 0.85f }, 0).Box(default, new(0.36f, 0.48f, 0.01f))
                    .Paint((sheet + i) % 3 == 0 ? Paints.Red : Charcoal, 0).Mark(new(0, 0.15f, 0.008f), 0.26f, 0.07f);
                for (int line = 0; line < 3; line++) kit.Mark(new(0, 0.03f - line * 0.07f, 0.008f), 0.26f, 0.018f);
            }
        return kit;
    }, tall: true, loose: true));

    /// <summary>
    /// ReceiveLetter lays its mark 0.035 above the origin of this model, just clear of the paper's
    /// top at 0.03. Thicker paper would hide the mark.
    /// </summary>
    private static readonly Model envelope = new(() => new MeshKit(2341).Paint(Paper).Cuboid(0, 0, 0, 0.62f, 0.03f, 0.4f)
        .Paint(Mustard).Cuboid(0.22f, 0.03f, -0.12f, 0.09f, 0.005f, 0.1f));

    private static readonly Model received = Lettering.Stencil("RECEIVED", 0.07f, Paints.Red);

    /// <summary>A dark hole in the wall under a rolled-up blind, through which one reaches without being seen.</summary>
    private static readonly Model hatchway = new(() => new MeshKit(2343).Paint(Steel).Cuboid(0, -0.3f, -0.12f, 0.9f, 0.8f, 0.34f, 0.02f)
            .Paint(Charcoal * 0.08f).Cuboid(0, -0.22f, 0.03f, 0.74f, 0.64f, 0.1f)
            .Paint(Rgb(0x5C6258)).Rod(new(-0.37f, 0.38f, 0.07f), new(0.37f, 0.38f, 0.07f), 0.05f, 8));

    /// <summary>With folds, from the hatch to the cuff along Z. It is as long as the arm is stretched.</summary>
    private static readonly Model stampingSleeve = new(() => new MeshKit(2342).Paint(Olive)
        .Tube(new(0, 0.12f, 0), new(0, 0.13f, Dark), 0.15f, 0.145f, 10).Tube(new(0, 0.13f, Dark), new(0, 0.13f, Shadow), 0.145f, 0.14f, 10)
        .Tube(new(0, 0.13f, Shadow), new(0, 0.14f, 0.55f), 0.14f, 0.13f, 10).Tube(new(0, 0.14f, 0.55f), new(0, 0.12f, 0.62f), 0.145f, 0.12f, 10)
        .Tube(new(0, 0.12f, 0.62f), new(0, 0.1f, SleeveLength), 0.135f, 0.12f, 10).Smooth(0, 0.8f)
        .Recolour(corner => corner.Colour * Math.Clamp((corner.Place.Z - Dark) / (0.55f - Dark), 0.02f, 1)));

    /// <summary>How much of the sleeve is as dark as the hatch, and where the light is half up.</summary>
    private const float Dark = 0.24f, Shadow = 0.4f;

    /// <summary>
    /// Here the sleeve ends and the cuff of stampingHand begins, so the two join when they share an
    /// origin. ReceiveLetter divides by it to find how much sleeve is out of the hatch. The cloth
    /// is shaded along Z by its corners: 0.02 of its colour up to Dark, about half at Shadow, and
    /// all of it from 0.55 on.
    /// </summary>
    private const float SleeveLength = 1.12f;

    /// <summary>A cuff with a button, and fingers round the grip of a stamp.</summary>
    private static readonly Model stampingHand = new(() =>
    {
        // Grip is the stamp's place along Z. It nearly equals the 1.58 between hatch and heap in
        // ReceiveLetter, so a fully stretched arm brings the stamp over the letter.
        const float Size = 1.75f, Grip = 1.575f;
        var kit = new MeshKit(2342).Paint(Olive, 0).Tube(new(0, 0.1f, SleeveLength), new(0, 0.1f, 1.3f), 0.12f, 0.125f, 12)
            .Paint(Paper, 0).Tube(new(0, 0.1f, 1.3f), new(0, 0.1f, 1.37f), 0.1f, 0.104f, 12).Paint(Brass).Blob(new(0.09f, 0.17f, 1.24f), new(0.05f), 0, 0);
        // Where the wrist lies after the turn of -90 degrees about X, which takes (x, y, z) to (x,
        // z, -y), and after scaling. Subtracting it below puts the wrist itself at the end of the
        // cuff, at z 1.37, whatever the Size.
        var wrist = new Vector3(People.Wrist.X, People.Wrist.Z, -People.Wrist.Y) * Size;
        using (kit.At(new Vector3(0, 0.1f, 1.37f) - wrist, new(-90, 0, 0), Size)) Hands.Closed(kit, Rgb(0x9DAE8C));
        // The red pad ends at y -0.18. With the hand at the hatch's height of 1.1 that is 0.92,
        // within the thickness of a letter lying at 0.91, so the stamp touches it.
        return kit.Paint(PlankDark, 0).Rod(new(0, -0.1f, Grip), new(0, 0.22f, Grip), 0.034f, 10).Blob(new(0, 0.27f, Grip), new(0.13f, 0.12f, 0.13f), 0, 2)
            .Smooth(0, 0.8f).Paint(Plank).Cuboid(0, -0.15f, Grip, 0.42f, 0.06f, 0.15f, 0.01f)
            .Paint(Paints.Red).Cuboid(0, -0.18f, Grip, 0.4f, 0.03f, 0.13f);
    });

    /// <summary>Policy number 1 has one to itself. Somebody writes to it at Christmas.</summary>
    private static readonly Model pigeonhole = Stock.Low(() =>
    {
        var kit = new MeshKit(2336).Paint(PlankDark).Cuboid(0, 0, 0, 0.12f, 0.95f, 0.12f).Paint(Plank).Cuboid(0, 0.95f, 0, 0.7f, 0.5f, 0.4f, 0.02f)
            .Paint(Charcoal).Cuboid(0, 1.02f, 0.19f, 0.58f, 0.36f, 0.03f);
        return kit.Shine(Paper, 0.5f).Cuboid(0.04f, 1.04f, 0.2f, 0.42f, 0.24f, 0.05f).Paint(Paints.Red)
            .Cuboid(0.2f, 1.2f, 0.23f, 0.08f, 0.07f, 0.01f);
    }, 0.7f, 1.4f, 0.4f);

    /// <summary>What three years of pacing do to a floor: bare feet, eleven times, and where he turns, all round.</summary>
    private static readonly Model wornFloor = new(() =>
    {
        const float End = 5.9f;
        var kit = new MeshKit(2337);
        return kit.OnGround(() =>
        {
            // Step 5 falls on the middle, so eleven steps spread evenly, from -5 to 5 step
            // lengths. Even steps go to -0.22 and odd ones to 0.22, as left and right feet do.
            for (int step = 0; step < ElevenSteps.Steps; step++) Foot((step - 5) * ElevenSteps.StepLength, step % 2 * 0.44f - 0.22f, 0);
            // Six feet at each end, 60 degrees apart on a circle of 0.42, each turned by its own
            // angle on the circle.
            foreach (float end in (float[])[-End, End])
                for (int turn = 0; turn < 360; turn += 60) Foot(end + 0.42f * MathF.Cos(float.DegreesToRadians(turn)), 0.42f * MathF.Sin(float.DegreesToRadians(turn)), turn);
        }, 0.012f);

        void Foot(float x, float y, float turn)
        {
            using (kit.Paint(Charcoal * 0.7f, 0.08f).At(new(x, y, 0), new(0, 0, turn)))
                kit.Mark(new(0.1f, 0, 0), 0.26f, 0.22f).Mark(new(-0.14f, 0, 0), 0.16f, 0.17f).Mark(new(0.27f, 0.06f, 0), 0.06f, 0.08f).Mark(new(0.26f, -0.05f, 0), 0.05f, 0.1f);
        }
    });

    private static readonly Model stairs = new(() =>
    {
        var kit = new MeshKit(2335).Paint(Stone * 0.8f);
        // Each step is a block from the floor up and 0.2 higher than the one before, so the fifth
        // is 1 high and nothing is left open underneath.
        return kit.Repeat(5, 0.3f, (z, i) => kit.Cuboid(0, 0, z, 2.6f, 0.2f + i * 0.2f, 0.3f));
    });

    private static readonly Model counterSign = Lettering.Board("CLAIMS", Charcoal, Mustard, 0.28f),
        quiet = Lettering.Board("QUIET", Paper, Paints.Red, 0.4f), claimsStore = Lettering.Board("CLAIMS STORE", Paper, Charcoal, 0.2f);

    /// <summary>One file. It reaches from his belt to his chin.</summary>
    private static readonly Model file = new(() =>
    {
        var kit = new MeshKit(2339);
        // The spacing is 0, so the height comes from i alone. A layer is 0.046 thick at a step of
        // 0.048, which leaves a fine gap, and nine make about 0.43. Mustard falls on 0, 4 and 8,
        // and so on the bottom and the top.
        return kit.Repeat(9, 0, (_, i) => kit.Paint(i % 4 == 0 ? Mustard : Paper * kit.Dice(0.84f, 1), 0)
            .Cuboid(kit.Dice(-0.02f, 0.02f), i * 0.048f, kit.Dice(-0.02f, 0.02f), 0.4f, 0.046f, 0.28f));
    }, loose: true);

    /// <summary>In a frame, with a ribbon. It hangs where he could see it if he looked up.</summary>
    private static readonly Model certificate = new(() =>
        new MeshKit(2341).Paint(PlankDark).Box(new(0, 1.5f, 0), new(0.9f, 0.68f, 0.06f)).Paint(Paper)
        .Box(new(0, 1.5f, 0.03f), new(0.76f, 0.54f, 0.02f)).Paint(Paints.Red).Box(new(0.26f, 1.36f, 0.045f), new(0.1f, 0.16f, 0.01f)).Paint(Charcoal)
        .Box(new(0, 1.6f, 0.045f), new(0.5f, 0.05f, 0.01f)).Box(new(-0.06f, 1.48f, 0.045f), new(0.36f, 0.02f, 0.01f)));
}
