/*
 * Holds the soil, the plants and the models that Build and its helpers set out in the yard. Most
 * models are drawn by a chain of calls on a MeshKit, where a colour stays in force until the next
 * Paint. The three numbers after such a drawing are roughly its width, height and depth, and
 * should be kept in step with it. House fronts and their lit panes are separate models that
 * PutHouse joins, so their sizes have to agree.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class MastersRow
{
    /// <summary>
    /// Copies the country palette and changes just the colours named here; Build hands it to the
    /// site.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x587454), GrassLush = Rgb(0x44684C), GrassDry = Rgb(0x7C8858), Litter = Rgb(0x5C5444), Earth = Rgb(0x786454),
            Trodden = Rgb(0xA08C74),
        Rock = Rgb(0x5C6474), Moss = Rgb(0x486850), Paving = Rgb(0x8A8070), PavingStyle = PavingStyle.Cobbles,
    };

    /// <summary>
    /// Pinewood with its own birches, bushes and low growth. Build uses it twice, for the forest
    /// outside and for the growth between.
    /// </summary>
    private static readonly Flora flora = Flora.Pinewood with { High = [Stock.Birches[0]], Middle = Stock.Bushes,
        Low = [Stock.Ferns, Stock.Heather, Stock.LongGrass],
        Patches = [GroundCover.Moss] };

    /// <summary>
    /// Panes must be as wide and high as the house they light: 5.6 by 4 for the joiner and the
    /// tailor, 5 by 3.8 for the closed houses below. Otherwise the light wouldn't sit in the
    /// windows.
    /// </summary>
    private static readonly Model joinersHouse = Facades.Building(5.6f, 4, Plaster, Teal),
        tailorsHouse = Facades.Building(5.6f, 4, Plaster, Red * 0.9f), litPanes = Facades.LitPanes(5.6f, 4),
        closedPanes = Facades.LitPanes(5, 3.8f);

    private static readonly Model[] closedHouses = [Facades.Building(5, 3.8f, Linen, Mustard * 0.9f),
        Facades.Building(5, 3.8f, Plaster, Rgb(0x6C7CA4))];

    private static readonly Model wheel = Stock.Low(() =>
    {
        var kit = new MeshKit(2376);
        // The hub is 0.62 above the ground and the rim 0.58 from it, so the wheel nearly touches
        // the ground, and the whole leans by 12 degrees. The frame applies until the loop has
        // ended.
        using (kit.At(new(0, 0.62f, 0), new(-12, 0, 0)))
            for (int i = 0; i < 10; i++)
            {
                // Each round draws one piece of rim and one spoke from the hub, which is the
                // origin here. The tenth piece ends at Rim(10), a full turn, and so closes the
                // ring.
                Vector3 from = Rim(i), to = Rim(i + 1);
                kit.Paint(Plank).Rod(from, to, 0.06f).Paint(PlankDark).Rod(default, from, 0.03f, 3);
            }
        return kit;

        // Ten points at steps of 36 degrees, beginning at the top: Rim(0) is (0, 0.58) and Rim(1)
        // about (0.34, 0.47).
        static Vector3 Rim(int i) => new(MathF.Sin(i * MathF.Tau / 10) * 0.58f, MathF.Cos(i * MathF.Tau / 10) * 0.58f, 0);
    }, 1.2f, 1.2f, 0.3f);

    /// <summary>A roof on posts, a hearth, and the chimney that is seen from Shift End.</summary>
    private static readonly Model smithy = Stock.Tall(() =>
    {
        // The back wall and the posts are both 2.6 high, which is the height given to the roof at
        // the end; change all three together.
        var kit = new MeshKit(2370).Paint(Rgb(0x646C78), 0.08f).Cuboid(0, 0, -1.8f, 8, 2.6f, 0.5f);
        kit.Repeat(4, 2.4f, (x, _) => kit.Paint(PlankDark).Cuboid(x, 0, 1.7f, 0.24f, 2.6f, 0.24f));
        // The chimney is stacked: a hearth up to 0.95, a gap for the embers, a hood from 1.6 to 3,
        // the shaft to 6.2 and a cap on it. Forge sets its smoke by this position.
        kit.Paint(Brick, 0.08f).Cuboid(-1.8f, 0, -0.9f, 2.2f, 0.95f, 1.8f, 0.05f).Cuboid(-1.8f, 1.6f, -1.1f, 1.9f, 1.4f, 1.4f)
            .Cuboid(-1.8f, 3, -1.1f, 1.1f, 3.2f, 1.1f).Paint(StoneDark).Cuboid(-1.8f, 6.2f, -1.1f, 1.4f, 0.24f, 1.4f)
            .Shine(Ember).Blob(new(-1.8f, 1, -0.8f), new(1.5f, 0.3f, 1.1f), 0.2f, 0);
        kit.Paint(Leather).Tube(new(0, 0.9f, -1), new(1.1f, 0.95f, -1), 0.12f, 0.46f, 8).Paint(PlankDark)
            .Rod(new(1.1f, 0.95f, -1), new(1.5f, 1.5f, -0.4f), 0.05f);
        // Five rods hang from height 2. Odd ones reach down to 1.2 and even ones to 1.4, so that
        // the row looks uneven.
        kit.Repeat(5, 0.4f, (x, i) => kit.Paint(Steel).Rod(new(x + 2.4f, 2, -1.5f), new(x + 2.4f, 1.4f - i % 2 * 0.2f, -1.5f), 0.04f));
        return Facades.Roof(kit, 8.4f, 4.4f, 2.6f, PlankDark, Slate);
    }, 8, 2.6f, 2.6f, shade: 4);

    /// <summary>Before the smithy, open to all sides: there is always something to see under its fire.</summary>
    private static readonly Model hearth = Stock.Low(() => new MeshKit(2380).Paint(Brick, 0.08f).Cuboid(0, 0, 0, 1.7f, 0.8f, 1.3f, 0.05f)
        .Paint(StoneDark, 0.06f).Cuboid(0, 0.78f, 0.58f, 1.8f, 0.16f, 0.22f, 0.03f).Cuboid(0, 0.78f, -0.58f, 1.8f, 0.16f, 0.22f, 0.03f)
        .Cuboid(0.79f, 0.78f, 0, 0.22f, 0.16f, 1, 0.03f).Cuboid(-0.79f, 0.78f, 0, 0.22f, 0.16f, 1, 0.03f)
        .Paint(Charcoal).Cuboid(0, 0.2f, -0.64f, 0.7f, 0.4f, 0.06f).Blob(new(0, 0.8f, 0), new(1.3f, 0.24f, 0.9f), 0.2f, 1)
        .Shine(Ember).Blob(new(0, 0.86f, 0), new(0.9f, 0.2f, 0.6f), 0.25f, 0), 1.7f, 0.8f, 1.3f);

    /// <summary>
    /// Block, waist and face stand on one another, the face sunk by 0.02 so that no gap shows. The
    /// horn tapers to 0.01, and a glowing piece lies on top at 0.86.
    /// </summary>
    private static readonly Model anvil = Stock.Low(() => new MeshKit(2371).Paint(PlankDark).Column(0, 0, 0, 0.5f, 0.34f, 8).Paint(Iron)
        .Cuboid(0, 0.5f, 0, 0.34f, 0.2f, 0.3f).Cuboid(0, 0.68f, 0, 0.8f, 0.18f, 0.3f, 0.02f)
            .Tube(new(0.4f, 0.77f, 0), new(0.75f, 0.8f, 0), 0.1f, 0.01f, 5)
        .Shine(Ember).Cuboid(-0.1f, 0.86f, 0, 0.4f, 0.04f, 0.07f), 0.8f, 0.9f, 0.6f);

    /// <summary>
    /// Each pair in a Lathe is a height and a radius. The basin's wall is 1.1 to 1.3 from the
    /// middle, and the water, with radius 1.08, ends just inside it and below the rim.
    /// </summary>
    private static readonly Model pump = Stock.Low(() => new MeshKit(2372).Paint(Rgb(0x707C88), 0.06f)
        .Lathe(10, (0, 1.3f), (0.5f, 1.3f), (0.5f, 1.1f))
        .Paint(Water).Column(0, 0.44f, 0, 0.02f, 1.08f, 10).Paint(Red).Lathe(8, (0, 0.24f), (1.4f, 0.16f), (1.45f, 0.24f), (1.8f, 0.04f))
        .Rod(new(0, 1.2f, 0), new(0, 1.1f, 0.6f), 0.07f, 6).Paint(Iron).Rod(new(0, 1.6f, 0), new(0.9f, 2, -0.2f), 0.04f), 2.4f, 1.2f, 2.4f);

    private static readonly Model cradle = Stock.Low(() =>
    {
        var kit = new MeshKit(2373).Paint(Plank, 0.06f).Cuboid(0, 0.2f, 0, 0.6f, 0.08f, 1);
        // The height depends on the end: 0.85 at -0.5 and 0.55 at 0.5, so one end board is higher
        // than the other.
        foreach (float end in (float[])[-0.5f, 0.5f]) kit.Cuboid(0, 0.05f, end, 0.8f, 0.7f - end * 0.3f, 0.07f, 0.02f);
        // One side board is drawn at x 0.33, and Both mirrors it to the other side.
        return kit.Both(() => kit.Paint(Plank).Cuboid(0.33f, 0.22f, 0, 0.06f, 0.34f, 1)).Paint(Linen)
            .Cuboid(0, 0.28f, 0.05f, 0.5f, 0.14f, 0.85f, 0.04f);
    }, 0.8f, 0.7f, 1.1f);

    private static readonly Model dummy = Stock.Low(() => new MeshKit(2374).Paint(PlankDark).Column(0, 0, 0, 0.9f, 0.04f)
        .Lathe(6, (0, 0.3f), (0.06f, 0.26f))
        .Paint(Navy).Loft(7, new(0.7f, 0.5f, 0.4f), new(1.1f, 0.36f, 0.28f), new(1.5f, 0.5f, 0.32f), new(1.62f, 0.16f, 0.14f))
        .Paint(Mustard).Mark(new(0.08f, 1.3f, 0.18f), 0.1f, 0.5f), 0.5f, 1.5f, 0.5f);

    /// <summary>
    /// The right shoe stands 0.03 further forward, sole and heel alike, so the pair isn't quite in
    /// line.
    /// </summary>
    private static readonly Model shoes = new(() => new MeshKit(2375).Paint(Leather).Cuboid(-0.13f, 0, 0, 0.17f, 0.14f, 0.42f, 0.04f)
        .Cuboid(0.13f, 0, 0.03f, 0.17f, 0.14f, 0.42f, 0.04f).Cuboid(-0.13f, 0.1f, -0.12f, 0.15f, 0.16f, 0.17f)
            .Cuboid(0.13f, 0.1f, -0.09f, 0.15f, 0.16f, 0.17f), shade: 0.5f);

    /// <summary>Swords, by the week in which they were ordered.</summary>
    private static readonly Model rack = Stock.Low(() =>
    {
        var kit = new MeshKit(2378).Paint(PlankDark, 0.05f).Cuboid(-1.1f, 0, 0, 0.12f, 1.3f, 0.5f).Cuboid(1.1f, 0, 0, 0.12f, 1.3f, 0.5f)
            .Cuboid(0, 0.2f, 0, 2.2f, 0.1f, 0.5f).Cuboid(0, 1.05f, 0, 2.2f, 0.08f, 0.12f);
        // Six swords stand from x -0.85 to 0.85, between the uprights at 1.1. Box is placed by its
        // middle and Cuboid by its foot: a blade 1.1 long about 0.85 begins at 0.3, right on the
        // lower board. Swords 1 and 4 get brass guards, and the grips alternate.
        return kit.Repeat(6, 0.34f, (x, i) => kit.Paint(Steel, 0.05f).Box(new(x, 0.85f, 0.12f), new(0.09f, 1.1f, 0.03f))
            .Paint(i % 3 == 1 ? Brass : Iron).Cuboid(x, 1.38f, 0.12f, 0.26f, 0.05f, 0.07f).Paint(i % 2 == 0 ? Red : Leather)
            .Cuboid(x, 1.42f, 0.12f, 0.06f, 0.24f, 0.06f));
    }, 2.3f, 1.3f, 0.5f);

    /// <summary>It has never hit back, and still looks as if it might.</summary>
    private static readonly Model strawMan = Stock.Low(() => new MeshKit(2379).Paint(PlankDark).Column(0, 0, 0, 1.9f, 0.06f, 5)
        .Rod(new(-0.7f, 1.35f, 0), new(0.7f, 1.35f, 0), 0.05f, 5).Paint(Mustard * 0.95f, 0.08f)
        .Box(new(0, 1.1f, 0), new(0.6f, 0.8f, 0.4f), 0.08f, 1.15f)
        .Blob(new(0, 1.75f, 0), new(0.46f, 0.5f, 0.46f), 0.06f, 1).Paint(Red).Cuboid(0, 1.1f, 0.21f, 0.3f, 0.3f, 0.02f).Paint(Steel)
        .Cuboid(0, 1.9f, 0, 0.56f, 0.14f, 0.56f, 0.03f), 0.7f, 1.2f, 0.5f);

    /// <summary>Somebody has laid a cart wheel into the yard, to scale with his opinion of it.</summary>
    private static readonly Model greatWheel = new(() => Traces.Inlay(Rgb(0x7C8890), 2.2f, 7.4f, 10, 0.4f));

    private static readonly Model priceList = Lettering.Board("TWENTY/THIRTY", Charcoal, Paper);

    /// <summary>Somebody ordered a hammer, and gave the length in feet.</summary>
    private static readonly Model hammer = Stock.Tall(() =>
    {
        var kit = new MeshKit(2379).Paint(Steel, 0.03f).Cuboid(0, 0, 0, 1.5f, 1, 1, 0.08f);
        // The striking face reaches from 0.73 to 1.23 and the head ends at 0.75, so they overlap
        // slightly; Both gives the other end its face.
        kit.Both(() => kit.Paint(Steel * 0.8f).Cuboid(0.98f, 0.06f, 0, 0.5f, 0.88f, 0.88f, 0.1f));
        // The shaft starts 0.1 below the top of the head and leans by 5 degrees. The frame closes
        // before the lettering, which has to stay upright.
        using (kit.At(new(0, 0.9f, 0), new(0, 0, -5)))
            kit.Paint(Red, 0.03f).Lathe(8, (0, 0.26f), (0.5f, 0.28f))
                .Paint(Plank, 0.04f).Lathe(8, (0.5f, 0.2f), (1.4f, 0.25f), (2.5f, 0.19f), (2.9f, 0.24f), (3, 0));
        // The letters stand 0.02 in front of the head, whose face is at 0.5, or they would flicker
        // in it.
        return kit.Paint(Charcoal, 0).Letters("AS/ORDERED", new(0, 0.5f, 0.52f), 0.22f);
    }, 2.4f, 3, 1, shade: 1.6f);
}
