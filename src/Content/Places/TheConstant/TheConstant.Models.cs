/*
 * Builds the meshes of the freighter, her cargo and her fittings, which Ship, Foredeck, Stacks,
 * Way, Afterdeck and Mast then put in place. The hull sections are modelled in the coordinates of
 * the place itself, x along the ship and z across her, while the other models stand round an
 * origin of their own and are moved into position. HullSection takes its outline from HalfWidth
 * and leaves the faces to Plate and the bulwarks to Side. The crane draws its jib to JibTip, and
 * Foredeck hangs the slung container from that same point.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class TheConstant
{
    /// <summary>
    /// Six sections of 14 make the 84 from Stern at -38 to Bow at 46, so another length needs
    /// another count in hull. It must stay a multiple of the 2 by which HullSection steps, or the
    /// last strip of one section would run into the next.
    /// </summary>
    private const float SectionLength = 14;

    /// <summary>
    /// Measured from the foot of the crane. Foredeck adds it to the crane's position, so the load
    /// follows when this point moves.
    /// </summary>
    private static Vector3 JibTip => new(6.4f, 8.2f, 0.4f);

    /// <summary>In sections, so that only those in view are drawn.</summary>
    private static readonly Model[] hull = [.. Enumerable.Range(0, 6).Select(i => new Model(() => HullSection(Stern + i * SectionLength)))];

    /// <summary>
    /// Way takes its index modulo the length of this array, so paints may be added or dropped as
    /// long as one remains.
    /// </summary>
    private static readonly Model[] shortContainers = [.. new[] { Red * 0.85f, Teal, Mustard * 0.9f, Steel * 0.9f }.Select(paint => new Model(() =>
    {
        var kit = new MeshKit(2310).Paint(paint * 0.8f).Cuboid(0, 0, 0, 2.1f, 1.9f, 3.7f);
        // A throw below 0.25 mixes the rib halfway to rust, which befalls about one in four.
        kit.Repeat(8, 0.44f, (z, _) => kit.Paint(Vector3.Lerp(paint, Rust, kit.Dice(0, 1) < 0.25f ? 0.5f : 0))
            .Cuboid(0, 0.1f, z, 2.2f, 1.86f, 0.24f));
        return kit.Paint(paint * 0.55f).Legs(1.05f, 1.82f, 2, radius: 0.11f).Paint(Paper).Cuboid(0, 1.2f, 0.9f, 2.23f, 0.36f, 0.8f);
    }, tall: true, loose: true))];

    private static readonly Model landingCircle = new(() =>
    {
        var kit = new MeshKit(2311).Paint(Rgb(0x3E5048), 0).Column(0, 0.03f, 0, 0.02f, 5.2f, 28);
        // A circle of radius 4.7 is 29.5 round, or 1.05 for each of 28 marks. At 1.08 wide they
        // just overlap and read as an unbroken ring.
        kit.Around(28, _ => kit.Paint(Mustard, 0.08f).Cuboid(0, 0.05f, 4.7f, 1.08f, 0.015f, 0.36f));
        kit.Around(8, _ => kit.Shine(Flame).Column(0, 0.03f, 5.5f, 0.14f, 0.11f));
        // The uprights of the H are 2.2 apart and 0.5 wide, which leaves 1.7 between them: the
        // length of the crossbar.
        return kit.Paint(Paper, 0.08f).Repeat(2, 2.2f, (x, _) => kit.Cuboid(x, 0.05f, 0, 0.5f, 0.015f, 4)).Cuboid(0, 0.05f, 0, 1.7f, 0.015f, 0.5f);
    });

    private static readonly Model hatchCover = new(() =>
    {
        var kit = new MeshKit(2320).Paint(Rgb(0x6E4434)).Cuboid(0, 0.03f, 0, 5.6f, 0.012f, 5.6f);
        kit.Repeat(7, 0.76f, (x, _) => kit.Paint(Rgb(0x844E38), 0.08f).Cuboid(x, 0.03f, 0, 0.62f, 0.025f, 5.2f));
        // Fourteen blocks of 0.43 make a side of 6.02, and the outer edge lies at 2.9 + 0.11 =
        // 3.01, half of that, so the four sides meet at the corners. The even count lets the two
        // colours go on alternating from one side to the next.
        return kit.Around(4, _ => kit.Repeat(14, 0.43f, (x, i) =>
            kit.Paint(i % 2 == 0 ? Mustard * 0.9f : Charcoal).Cuboid(x, 0.03f, 2.9f, 0.43f, 0.02f, 0.22f)));
    });

    /// <summary>Rust, a puddle, a coil of rope and a grating.</summary>
    private static readonly Model[] deckLitter =
    [
        new(() => Stain(2321, Rgb(0x744830))), new(() => Stain(2322, Rgb(0x6A5040))), new(() => Stain(2323, Rgb(0x34444E))),
        new(() =>
        {
            var kit = new MeshKit(2324).Paint(Sacking);
            return kit.Around(10, _ => kit.Repeat(3, 0.12f, (step, _) =>
                kit.Rod(new(-0.14f, 0.08f, 0.32f + step), new(0.14f, 0.08f, 0.32f + step), 0.055f)));
        }),
        new(() =>
        {
            var kit = new MeshKit(2325).Paint(Charcoal * 0.6f).Column(0, 0.03f, 0, 0.03f, 0.42f, 10).Paint(Iron);
            return kit.Repeat(4, 0.17f, (x, _) => kit.Cuboid(x, 0.05f, 0, 0.07f, 0.02f, 0.6f));
        }),
    ];

    private static readonly Model ventilator = Stock.Low(() => new MeshKit(2326).Paint(Linen).Column(0, 0, 0, 1.3f, 0.28f, 8)
        .Blob(new(0, 1.4f, 0), new(0.72f), 0).Tube(new(0, 1.45f, 0), new(0, 1.5f, 0.5f), 0.33f, 0.48f, 10)
        .Paint(Red * 0.7f).Rod(new(0, 1.5f, 0.46f), new(0, 1.505f, 0.51f), 0.4f, 10), 0.7f, 1.8f, 0.7f);

    private static readonly Model crane = Stock.Tall(() =>
    {
        var kit = new MeshKit(2312).Paint(Iron).Lathe(10, (0, 1.3f), (0.4f, 1.2f), (0.5f, 0.8f), (2.6f, 0.7f))
            .Paint(Mustard).Cuboid(0, 2.6f, 0, 2.2f, 1.7f, 2, 0.1f).Paint(Rust).Cuboid(-1.3f, 2.7f, 0.3f, 0.8f, 1.1f, 1.4f, 0.05f)
            .Shine(LampLight, 0.7f).Cuboid(0.3f, 3.4f, -0.3f, 1.64f, 0.6f, 1.44f).Shine(Red).Blob(JibTip + new Vector3(0, 0.3f, 0), new(0.3f), 0, 0);
        Vector3[] feet = [new(0.9f, 3, 0.2f), new(0.4f, 3, -0.9f), new(0.2f, 4.4f, -0.1f)];
        foreach (var (i, foot) in feet.Index())
        {
            kit.Shine(Mustard, 0.15f).Rod(foot, JibTip, 0.09f);
            // Each brace climbs a seventh of the way to the tip while crossing to the next chord,
            // and the modulo leads the third chord back to the first. The last runs from 5/7 to
            // 6/7, short of the tip where the chords meet.
            for (int k = 0; k < 6; k++) kit.Rod(Vector3.Lerp(foot, JibTip, k / 7f), Vector3.Lerp(feet[(i + 1) % 3], JibTip, (k + 1) / 7f), 0.045f);
        }
        return kit.Rod(new(-0.6f, 4.2f, 0.3f), new(-0.8f, 6.4f, 0.4f), 0.1f).Paint(Charcoal).Rod(new(-0.8f, 6.4f, 0.4f), JibTip, 0.03f);
    }, 2.2f, 3, 2.2f);

    /// <summary>Its origin is the tip of the jib.</summary>
    private static readonly Model slungContainer = new(() =>
    {
        var kit = new MeshKit(2313).Add(Industry.ShippingContainer(Red), new(0, -5, 0), new(0, 60, 0), 0.8f)
            .Shine(Steel, 0.15f).Column(0, -1.6f, 0, 1.6f, 0.05f, 4).Paint(Mustard).Cuboid(0, -1.9f, 0, 0.3f, 0.4f, 0.3f, 0.05f);
        // The same turn of 60 as the container above, so that the slings come down on its corners.
        // The parity of i picks the side and i < 2 the end, which gives the four corners once
        // each.
        using (kit.At(default, new(0, 60, 0)))
            for (int i = 0; i < 4; i++)
                kit.Shine(Steel, 0.15f).Rod(new(0, -1.8f, 0), new(i % 2 == 0 ? 0.85f : -0.85f, -3.1f, i < 2 ? 2.1f : -2.1f), 0.03f);
        return kit;
    }, tall: true, loose: true);

    /// <summary>
    /// Both sines complete whole waves while t goes from 0 to 1, so the loop closes without a jerk.
    /// At t = 0.25 the load is turned by the full 14 degrees and its tilt is back at 0. The angles
    /// are set outright, so a turn given to the load elsewhere would be lost.
    /// </summary>
    private static readonly Clip swing = new()
    {
        Name = "swing", Seconds = 12, Loops = true,
        Moves = (load, t) => load.LocalAngles = new(2.5f * MathF.Sin(2 * t * MathF.Tau), 14 * MathF.Sin(t * MathF.Tau), 0),
    };

    private static readonly Model deckhouse = Stock.Tall(() =>
    {
        var kit = new MeshKit(2314);
        for (int storey = 0; storey < 3; storey++)
        {
            // The storeys shrink as they rise: depths of 17, 14.4 and 11.8, widths of 7.4, 6.4 and
            // 5.4.
            float y = storey * 2.3f, depth = 17 - storey * 2.6f, width = 7.4f - storey;
            kit.Paint(Linen * 0.92f).Cuboid(0, y, 0, width, 2.2f, depth, 0.06f)
                .Paint(Teal * 0.7f).Cuboid(0, y + 2.15f, 0, width + 0.6f, 0.15f, depth + 0.6f);
            // The cast drops the fraction, so the second storey gets 14.4 / 1.7 = 8 windows and
            // the third 11.8 / 1.7 = 6.
            kit.Repeat((int)(depth / 1.7f), 1.6f, (z, i) =>
            {
                // One window in three is dark, and adding the storey shifts the pattern so that
                // dark ones don't line up: the second on the lowest floor, the first on the next.
                if ((i + storey) % 3 == 1) kit.Paint(Charcoal);
                else kit.Shine(Flame, 0.8f);
                // The rust streak starts higher by as much as it is shorter, so its top stays at y
                // + 1.15, the sill of the window.
                kit.Cuboid(width / 2, y + 1.15f, z, 0.08f, 0.55f, storey == 2 ? 1.3f : 0.55f)
                    .Paint(Rust, 0.15f).Cuboid(width / 2, y + 0.3f + i % 3 * 0.2f, z + 0.15f, 0.03f, 0.85f - i % 3 * 0.2f, 0.12f);
            });
            kit.Repeat(3, 1.7f, (x, _) => kit.Shine(Flame, 0.8f).Cuboid(x, y + 1.15f, -depth / 2, 0.55f, 0.55f, 0.08f));
        }
        // The funnel stands at 6.9, the top of three storeys of 2.3, and its dark cap at 6.9 +
        // 2.2.
        return kit.Paint(Teal).Column(-0.6f, 6.9f, 0, 2.2f, 1.3f, 10).Paint(Charcoal).Column(-0.6f, 9.1f, 0, 0.5f, 1.32f, 10);
    }, 7.4f, 4, 17);

    /// <summary>The housing over the stairs to the hold, open to the east.</summary>
    private static readonly Model companionway = Stock.Tall(() => new MeshKit(2315).Paint(Linen).Cuboid(0, 0, 0, 2.8f, 2.3f, 2.8f, 0.1f)
        .Paint(Teal).Cuboid(0.1f, 2.3f, 0, 3.2f, 0.14f, 3, 0.04f).Paint(Iron).Cuboid(1.38f, 0, 0, 0.12f, 2.05f, 1.7f)
        .Shine(Mint * 0.8f, 0.7f).Cuboid(1.42f, 0.1f, 0, 0.08f, 1.8f, 1.3f)
        .Paint(Orange).Cuboid(0, 1, -1.42f, 0.8f, 0.8f, 0.1f, 0.2f), 2.6f, 2.3f, 2.8f);

    private static readonly Model hatchBars = new(() =>
    {
        var kit = new MeshKit(2316).Paint(Iron).Cuboid(0, 0, -0.62f, 1.6f, 1.95f, 0.12f, 0.04f)
            .Paint(Red).Cuboid(0, 0.85f, -0.52f, 0.5f, 0.5f, 0.1f, 0.12f);
        return kit.Repeat(7, 0.36f, (x, i) => kit.Paint(i % 2 == 0 ? Mustard : Charcoal).Cuboid(x, 0.8f, 0.5f, 0.36f, 0.2f, 0.08f))
            .Paint(Iron).Repeat(2, 2.4f, (x, _) => kit.Column(x, 0, 0.5f, 1.05f, 0.06f));
    }, loose: true);

    private static readonly Model gangwayCrates = new(() => new MeshKit(2317).Add(Things.Crate(), new(-0.5f, 0, 0))
        .Add(Things.Crate(), new(0.45f, 0, 0.1f), new(0, 15, 0)).Add(Things.Crate(), new(0, 0.78f, 0), new(0, -20, 0)), loose: true);

    private static readonly Model winch = Stock.Low(() => new MeshKit(2318).Paint(Iron).Cuboid(0, 0, 0, 2.6f, 0.3f, 1.4f)
        .Paint(Rust).Rod(new(-1, 0.8f, 0), new(1, 0.8f, 0), 0.45f, 8).Paint(Teal * 0.7f).Rod(new(-1.2f, 0.8f, 0), new(-1, 0.8f, 0), 0.7f, 10)
        .Rod(new(1, 0.8f, 0), new(1.2f, 0.8f, 0), 0.7f, 10).Paint(Charcoal).Rod(new(0, 0.9f, 0.3f), new(0, 0.1f, 4.6f), 0.1f), 2.6f, 1.4f, 1.4f);

    private static readonly Model deckLamp = Stock.Tall(() => new MeshKit(2319).Paint(Iron).Column(0, 0, 0, 3.8f, 0.08f)
        .Rod(new(0, 3.8f, 0), new(0, 4, 0.8f), 0.06f).Cuboid(0, 3.95f, 0.95f, 0.3f, 0.1f, 0.6f)
        .Shine(Flame).Cuboid(0, 3.8f, 0.95f, 0.36f, 0.16f, 0.66f, 0.04f), 0.25f, 2, 0.25f);

    /// <summary>Plates, some of them rusted through, between bulwarks with a gap for each gangway.</summary>
    private static MeshKit HullSection(float from)
    {
        const int Across = 20;
        var kit = new MeshKit((int)from + 2400);
        for (float x = from; x < from + SectionLength; x += 2)
        {
            float aft = HalfWidth(x), fore = HalfWidth(x + 2);
            // A dark sheet just below the plates, which shows through the seams between them.
            Plate(kit.Paint(Rgb(0x3E4A48), 0), new(x, 0.015f, -aft), new(x + 2, 0.015f, -fore), new(x + 2, 0.015f, fore), new(x, 0.015f, aft));
            for (int plate = 0; plate < Across; plate++)
            {
                // Across the ship, as a share of the half width from -1 to 1. Each plate takes 0.1
                // less 0.004, so the seam is about 5 cm amidships and narrows with the hull.
                float near = 2f * plate / Across - 1, far = near + 2f / Across - 0.004f;
                float rust = Math.Clamp(Region.Noise(x / 2, near * HalfBeam, 3, 3) * 1.5f - 0.7f, 0, 0.55f);
                // One plate in three stops 0.04 short and leaves a cross seam. Adding x / 2 moves
                // these seams over by a plate from strip to strip.
                float end = x + ((plate + (int)(x / 2)) % 3 == 0 ? 1.96f : 2);
                Plate(kit.Paint(Vector3.Lerp(Rgb(0x566864), Rgb(0x7A5238), rust), 0.01f), new(x, 0.03f, aft * near), new(end, 0.03f, fore * near),
                    new(end, 0.03f, fore * far), new(x, 0.03f, aft * far));
            }
            foreach (float side in (float[])[-1, 1])
            {
                // The wharf lies on the negative side. Measured from the middle of the strip, two
                // strips fall within 2 of each gangway: for the one at 22 those at 20 and 22, an
                // opening from 20 to 24.
                bool isGap = side < 0 && (MathF.Abs(x + 1 - ForeGangway) < 2 || MathF.Abs(x + 1 - AftGangway) < 2);
                Side(kit, new(x, Sheer(x), side * aft), new(x + 2, Sheer(x + 2), side * fore), isGap);
            }
        }
        // Only the stern needs closing, for at the bow HalfWidth is 0 and the two sides meet.
        if (from == Stern) Side(kit, new(Stern, Sheer(Stern), -HalfBeam), new(Stern, Sheer(Stern), HalfBeam), isGap: false);
        return kit;

        // The top of the bulwark: level at 0.95 up to x = 26, then curving up to 2.45 at the bow.
        static float Sheer(float x) => 0.95f + MathF.Pow(MathF.Max(0, x - 26) / 20, 2) * 1.5f;
    }

    private static MeshKit Stain(int seed, Vector3 colour)
    {
        var kit = new MeshKit(seed).Paint(colour, 0);
        // The discs end at 0.038, just above the deck plates at 0.03, so they aren't swallowed by
        // them.
        for (int i = 0; i < 6; i++) kit.Column(kit.Dice(-0.8f, 0.8f), 0.02f, kit.Dice(-0.35f, 0.35f), 0.018f, kit.Dice(0.15f, 0.5f), 7);
        return kit;
    }

    /// <summary>
    /// A and b are the upper corners, and their heights are replaced for the lower edges. The red
    /// strake below the deck is drawn at a gap too; bulwark, rail and post are left out there.
    /// </summary>
    private static void Side(MeshKit kit, Vector3 a, Vector3 b, bool isGap)
    {
        Plate(kit.Paint(Red * 0.7f), a with { Y = -1.5f }, b with { Y = -1.5f }, b with { Y = 0.03f }, a with { Y = 0.03f });
        if (isGap) return;
        Plate(kit.Paint(Vector3.Lerp(Navy, Rust, kit.Dice(0, 1) < 0.25f ? 0.45f : 0)), a with { Y = 0.03f }, b with { Y = 0.03f }, b, a);
        kit.Paint(Linen).Rod(a, b, 0.09f).Paint(Iron).Rod(a with { Y = 0 }, a, 0.08f);
    }

    /// <summary>
    /// The second face takes the corners in reverse and so looks the other way, which lets bulwarks
    /// be seen from the deck as well as from outside.
    /// </summary>
    private static void Plate(MeshKit kit, Vector3 a, Vector3 b, Vector3 c, Vector3 d) => kit.Face(a, b, c, d).Face(d, c, b, a);
}
