/*
 * Builds the meshes of quest props in code, each from a MeshKit that is painted and then given
 * boxes, tubes, lofts and blobs. A paint holds for the shapes that follow it until the next one,
 * so the order of calls matters. The number given to a kit is the seed of its dice, and another
 * roll put between two others changes what comes after it. Boot, Bar, Strewn and Stones draw what
 * several models or sides have in common. QuestFixtures hangs several of these models on the
 * things it puts in a scene.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The models of cages, graves, letters and charges.</summary>
internal static class PropModels
{
    /// <summary>
    /// QuestFixtures.Bars sets its walls, hinge and lock by these two as well, so the models and
    /// what blocks the hero change together.
    /// </summary>
    public const float CageHalf = 1.08f, DoorWidth = 1.2f;

    /// <summary>
    /// Without a roof, so that its prisoner is seen from above. Its front, +Z, has a gap for the door. Who stands behind it is seen between its bars, and
    /// without them its prisoner would be free.
    /// </summary>
    public static readonly Model Cage = new(() =>
    {
        var kit = new MeshKit(3).Paint(PlankDark, 0.06f).Box(new(0, 0.02f, 0), new(2.3f, 0.05f, 2.3f));
        // Side 0 is the front. One corner post and one top rail are drawn for each side, and four
        // quarter turns make the whole frame of them.
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                kit.Paint(PlankDark * 0.9f).Box(new(CageHalf, 1.1f, CageHalf), new(0.14f, 2.2f, 0.14f))
                    .Box(new(0, 2.14f, CageHalf), new(2.2f, 0.1f, 0.1f));
                // Seven bars, from -0.86 to 0.85. On the front only these two outermost ones are
                // farther than 0.6 from the middle, which leaves the doorway open.
                for (float x = -0.86f; x < 0.9f; x += 0.285f)
                    if (side != 0 || MathF.Abs(x) > DoorWidth / 2) Bar(kit, x, CageHalf);
            }
        // It reaches from 0.69 to 0.99 in X, beside the doorway that ends at 0.6, and lies just
        // before the bars.
        return kit.Paint(Mustard).Box(new(0.84f, 1.3f, 1.12f), new(0.3f, 0.22f, 0.03f));
    }) { StaysWhole = true };

    /// <summary>Its hinge is the origin.</summary>
    public static readonly Model CageDoor = new(() =>
    {
        var kit = new MeshKit(4);
        // The bars stand at 0.04 to 1.16, so the door extends from its hinge toward +X only, and
        // turning the object swings it.
        for (int i = 0; i < 5; i++) Bar(kit, 0.04f + i * 0.28f, 0);
        // These have no paint of their own: they take the iron that Bar left in the kit.
        foreach (float y in (ReadOnlySpan<float>)[0.2f, 1.1f, 1.95f]) kit.Box(new(DoorWidth / 2, y, 0), new(DoorWidth, 0.08f, 0.05f));
        return kit.Paint(Brass).Box(new(DoorWidth - 0.08f, 1.05f, 0.06f), new(0.18f, 0.22f, 0.08f), 0.02f);
    }, loose: true) { StaysWhole = true };

    /// <summary>A pair, side by side, as one leaves them before a door: worn, laced and polished, with a sock in one of them.</summary>
    public static readonly Model Boots = new(() =>
    {
        var kit = new MeshKit(18);
        using (kit.At(new(0.095f, 0, 0), new(0, 6, 0))) Boot(kit, sags: 0.012f);
        // Both shafts lean toward +X, this one almost three times as far, and the sock below is
        // placed to fit it: another place or sag here needs other points there.
        using (kit.At(new(-0.095f, 0, -0.015f), new(0, -9, 0))) Boot(kit, sags: 0.035f);
        // The sock as a chain of points, each with its thickness. It begins inside the shaft at
        // 0.25, crosses the rim (0.302) at 0.312 and hangs down outside to 0.225.
        return kit.Paint(Khaki * 0.8f, 0.05f).Bow(8, (new(-0.075f, 0.25f, -0.05f), 0.026f), (new(-0.088f, 0.312f, -0.06f), 0.03f),
            (new(-0.13f, 0.305f, -0.068f), 0.026f), (new(-0.158f, 0.26f, -0.07f), 0.022f), (new(-0.165f, 0.225f, -0.062f), 0.012f));
    }, loose: true);

    /// <summary>Its shaft is open, and leans to the right by so much.</summary>
    private static void Boot(MeshKit kit, float sags)
    {
        const int Sides = 12, Laces = 5;
        const float Lace = 0.0048f;
        kit.Paint(Charcoal, 0.04f).Loft(Sides, new(0, 0.116f, 0.296f, 0.2f, Z: 0.044f), new(0.028f, 0.122f, 0.306f, 0.2f, Z: 0.044f))
            .Box(new(0, 0.02f, -0.06f), new(0.1f, 0.04f, 0.08f));
        // Rings from the sole upward: height, width, depth, then how far the ring is shifted.
        // After the rim at 0.3 the last two are narrower and go down again to 0.2, which gives the
        // shaft an inner side.
        kit.Paint(Leather, 0.04f).Loft(Sides, new(0.028f, 0.112f, 0.3f, 0.2f, Z: 0.04f), new(0.065f, 0.116f, 0.295f, 0.15f, Z: 0.038f),
            new(0.1f, 0.106f, 0.235f, 0.1f, Z: 0.012f), new(0.135f, 0.098f, 0.17f, Z: -0.018f), new(0.19f, 0.1f, 0.135f, X: sags * 0.3f, Z: -0.035f),
            new(0.27f, 0.114f, 0.138f, X: sags * 0.8f, Z: -0.035f), new(0.3f, 0.122f, 0.145f, X: sags, Z: -0.035f),
            new(0.302f, 0.1f, 0.122f, X: sags, Z: -0.035f), new(0.2f, 0.08f, 0.1f, X: sags * 0.3f, Z: -0.035f));
        // The dark inside begins with the same ring that the leather ends with, so change both
        // together. At 0.23 it is 0.09 wide where the shaft within is about 0.086, so no gap shows
        // between them.
        kit.Paint(BarkDark * 0.5f).Loft(Sides, new(0.2f, 0.08f, 0.1f, X: sags * 0.3f, Z: -0.035f), new(0.23f, 0.09f, 0.11f, X: sags * 0.5f, Z: -0.035f));
        kit.Paint(Leather * 1.35f, 0.03f).Blob(new(0, 0.062f, 0.125f), new(0.118f, 0.085f, 0.15f), 0); // the polished toe
        using (kit.At(new(sags, 0.3f, 0.03f), new(14, 0, 0))) kit.Paint(Leather * 1.15f).Box(default, new(0.062f, 0.1f, 0.014f), 0.01f, 0.85f); // its tongue
        kit.Paint(Linen, 0);
        for (int i = 0; i < Laces; i++)
        {
            // Heights run from 0.14 to 0.248. The instep brings only the lowest two forward (0.05
            // and 0.023), and lean follows the shaft: at 0.27 it would be 0.81 of sags, where the
            // leather has 0.8. The side changes with each lace, so one begins about where the last
            // ended and they zigzag upward.
            float y = 0.14f + i * 0.027f, instep = MathF.Max(0, 0.19f - y), lean = sags * (y - 0.135f) * 6, side = i % 2 == 0 ? 0.031f : -0.031f;
            kit.Bow(5, (new(lean - side, y, 0.02f + instep * 0.55f), Lace), (new(lean, y + 0.01f, 0.034f + instep * 0.6f), Lace),
                (new(lean + side, y + 0.02f, 0.02f + instep * 0.4f), Lace));
        }
        // For either side a loop that returns to the knot, and a loose end that hangs to 0.195.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Bow(5, (new(sags, 0.282f, 0.042f), Lace), (new(sags + side * 0.03f, 0.296f, 0.046f), Lace), (new(sags + side * 0.045f, 0.27f, 0.036f), Lace),
                    (new(sags, 0.276f, 0.042f), Lace))
                .Bow(5, (new(sags, 0.28f, 0.042f), Lace), (new(sags + side * 0.016f, 0.24f, 0.042f), Lace), (new(sags + side * 0.03f, 0.195f, 0.034f), Lace));
    }

    /// <summary>
    /// A mound with a spade stuck in it. Burial shows it from the start, while the Grave at the
    /// same spot is still switched off.
    /// </summary>
    public static readonly Model Heap = new(() => new MeshKit(5).Paint(Humus, 0.12f).Blob(new(0, 0.05f, 0), new(1.2f, 0.6f, 1.9f), 0.2f)
        .Paint(Heartwood).Tube(new(0.3f, 0.2f, 0.3f), new(0.5f, 1.3f, 0.45f), 0.025f, 0.025f, 5).Box(new(0.5f, 1.3f, 0.45f), new(0.2f, 0.04f, 0.04f))
        .Paint(Steel).Box(new(0.31f, 0.3f, 0.31f), new(0.22f, 0.26f, 0.03f)), loose: true);

    /// <summary>
    /// The marker stands at the -Z end, so the turn of the spot decides where the head lies.
    /// </summary>
    public static readonly Model Grave = new(() => new MeshKit(6).Paint(Earth, 0.08f).Box(new(0, 0.08f, 0), new(0.95f, 0.18f, 1.9f), 0.08f, 0.85f)
        .Paint(Weathered).Box(new(0, 0.5f, -1), new(0.1f, 1, 0.06f)).Box(new(0, 0.72f, -1), new(0.56f, 0.16f, 0.07f))
        .Paint(Flower).Blob(new(0.05f, 0.2f, -0.4f), new(0.26f, 0.14f, 0.26f), 0.3f, 0), loose: true);

    /// <summary>Laid, and not yet lit.</summary>
    public static readonly Model Pyre = new(() =>
    {
        var kit = new MeshKit(14);
        for (int i = 0; i < 9; i++)
        {
            // SinCos gives the sine first, hence north before east. The nine poles are 40° apart;
            // each starts 0.45 from the middle and ends 0.06 beyond it, so that they cross at the
            // top, within a ring of stones at 0.7.
            var (north, east) = MathF.SinCos(i * MathF.Tau / 9);
            kit.Paint(Bark, 0.15f).Tube(new(east * 0.45f, 0, north * 0.45f), new(east * -0.06f, 0.85f, north * -0.06f), 0.07f, 0.04f, 5)
                .Paint(Stone, 0.1f).Blob(new(east * 0.7f, 0.06f, north * 0.7f), new(0.3f, 0.22f, 0.3f), 0.2f, 0);
        }
        return kit;
    }, loose: true);

    /// <summary>Logs laid crosswise, as long as whoever is to lie on them.</summary>
    public static readonly Model Bier = new(() =>
    {
        const float Thick = 0.1f;
        var kit = new MeshKit(15).Paint(Bark, 0.15f);
        // Five logs each way. The lower ones reach up to 0.2 at their thick end and the upper ones
        // down to 0.17, so they sink into each other a little and none floats.
        for (int i = -2; i <= 2; i++)
            kit.Tube(new(-0.55f, Thick, i * 0.42f), new(0.55f, Thick, i * 0.42f), Thick, Thick * 0.85f, 6)
                .Tube(new(i * 0.2f, 2.7f * Thick, -1.05f), new(i * 0.2f, 2.7f * Thick, 1.05f), Thick * 0.85f, Thick, 6);
        return kit;
    }, loose: true);

    /// <summary>An envelope with a red seal, under a stone.</summary>
    public static readonly Model Letter = new(() => new MeshKit(7).Shine(Paper, 0.35f).Box(new(0, 0.1f, 0), new(0.56f, 0.03f, 0.38f))
        .Paint(Red).Tube(new(0, 0.11f, 0), new(0, 0.13f, 0), 0.06f, 0.06f).Paint(Stone)
            .Blob(new(0.22f, 0.16f, 0.12f), new(0.2f, 0.14f, 0.18f), 0.2f, 0)
        .Paint(StoneDark).Box(new(0, 0.04f, 0), new(0.7f, 0.09f, 0.55f), 0.03f), loose: true);

    /// <summary>Three sticks and a clock.</summary>
    public static readonly Model Charge = new(() =>
    {
        var kit = new MeshKit(8).Paint(Red * 1.1f);
        // Height and depth of each stick. With a radius of 0.075 the upper one, about 0.153 from
        // either lower one, rests in the groove between them.
        foreach (var (y, z) in (ReadOnlySpan<(float, float)>)[(0.08f, -0.08f), (0.08f, 0.08f), (0.21f, 0)])
            kit.Tube(new(-0.3f, y, z), new(0.3f, y, z), 0.075f, 0.075f);
        return kit.Paint(Charcoal).Box(new(0, 0.14f, 0), new(0.1f, 0.3f, 0.33f)).Shine(Paper, 0.5f)
            .Tube(new(0, 0.28f, 0), new(0, 0.34f, 0), 0.11f, 0.11f, 8);
    }, loose: true);

    public static readonly Model Roadblock = new(() =>
    {
        var kit = new MeshKit(9);
        // Blocks of 1.42 at steps of 1.5 leave joints of 0.08, and the three are 4.42 long. The
        // eight boards above them come to 4.4, so the two lengths belong together.
        for (int i = -1; i <= 1; i++) kit.Paint(Stone, 0.08f).Box(new(i * 1.5f, 0.45f, 0), new(1.42f, 0.9f, 0.9f), 0.06f, 0.7f);
        for (int i = 0; i < 8; i++) kit.Paint(i % 2 == 0 ? Red : Paper).Box(new(-1.93f + i * 0.55f, 1.08f, 0), new(0.55f, 0.3f, 0.08f));
        return kit;
    }, loose: true);

    /// <summary>
    /// With a size above 1, Stones lifts every other stone, and the heap becomes a barrier instead
    /// of a scatter.
    /// </summary>
    public static readonly Model Rockfall = new(() => Stones(seed: 10, count: 11, size: 1.7f, width: 1.7f, depth: 0.45f), loose: true, tall: true);

    /// <summary>What a blast leaves; low enough to walk over.</summary>
    public static readonly Model Debris = new(() => Stones(seed: 11, count: 16, size: 0.36f, width: 2.6f, depth: 1.6f), loose: true);

    /// <summary>Pit props and planks between two rows of sandbags.</summary>
    public static readonly Model Barricade = new(() =>
    {
        var kit = new MeshKit(19);
        // The feet are evenly spaced from -2.2 to 2.2, and only the tops are moved, by up to 0.1.
        for (int i = 0; i < 5; i++) kit.Paint(Bark, 0.1f).Tube(new(i * 1.1f - 2.2f, 0, 0), new(i * 1.1f - 2.2f + kit.Dice(-0.1f, 0.1f), 2.3f, 0), 0.13f, 0.11f, 6);
        // Rows 0.34 apart with planks 0.28 high leave slits of about 0.06. The highest plank ends
        // near 2.19, below the tops of the props at 2.3, and each row has a plank on either face
        // of them.
        for (int row = 0; row < 6; row++)
            using (kit.At(new(kit.Dice(-0.15f, 0.15f), 0.35f + row * 0.34f, row % 2 * 0.06f), new(0, 0, kit.Dice(-4, 4))))
                kit.Paint(row % 3 == 1 ? Weathered : PlankDark, 0.1f).Box(new(0, 0, 0.14f), new(4.5f - row % 2 * 0.4f, 0.28f, 0.06f))
                    .Box(new(0, 0, -0.14f), new(4.4f, 0.28f, 0.06f));
        // The bags are given at positive X only; the other half is left to Both.
        return kit.Both(() =>
        {
            for (int i = 0; i < 3; i++)
                kit.Paint(Sacking, 0.1f).Blob(new(0.4f + i * 0.78f, 0.16f, 0.5f), new(0.8f, 0.34f, 0.5f), 0.08f)
                    .Blob(new(0.4f + i * 0.78f, 0.16f, -0.5f), new(0.8f, 0.34f, 0.5f), 0.08f);
            kit.Blob(new(1.5f, 0.45f, 0.5f), new(0.8f, 0.32f, 0.46f), 0.08f);
        });
    }, loose: true, tall: true);

    /// <summary>What a blast leaves of it.</summary>
    public static readonly Model Splinters = new(() => Strewn(seed: 20, count: 13, Vector2.One with { X = 2.4f }, 0.5f, 1.3f, 0.09f, PlankDark, Weathered));

    /// <summary>Two rows of stakes after a night with customers.</summary>
    public static readonly Model BrokenStakes = new(() =>
    {
        // Strewn hands over its kit, so the three stumps that still stand are added to the same
        // mesh and roll on with the same dice.
        var kit = Strewn(seed: 21, count: 11, new(0.8f, 0.5f), 0.5f, 1.1f, 0.055f, LeafLight * 0.9f, Mustard * 0.8f);
        for (int i = 0; i < 3; i++)
            kit.Paint(LeafLight * 0.9f, 0.08f).Tube(new(i * 0.5f - 0.5f, 0, -0.1f), new(i * 0.5f - 0.46f, kit.Dice(0.25f, 0.5f), 0.12f), 0.055f, 0.05f, 5);
        return kit.Occlude();
    }, loose: true);

    /// <summary>Longer than it looks.</summary>
    public static readonly Model OpenGrave = new(() =>
    {
        var kit = new MeshKit(22);
        // No hole is dug: three flat marks lie 0.01 above each other, each smaller and darker. The
        // darkest is shifted by 0.09 and -0.14, just enough to touch two edges of the one below
        // ((1 - 0.82) / 2 and (2.1 - 1.82) / 2), and the strips left at the other two look like
        // the walls of a pit.
        return kit.OnGround(() => kit.Paint(Earth * 0.8f, 0.05f).Mark(default, 1.5f, 2.5f)
            .Paint(Humus * 0.55f, 0.05f).Mark(new(0, 0, 0.01f), 1, 2.1f)
            .Paint(Humus * 0.12f, 0).Mark(new(0.09f, -0.14f, 0.02f), 0.82f, 1.82f), 0.05f);
    });

    public static readonly Model Shroud = new(() => new MeshKit(12).Paint(Linen).Blob(new(0, 0.18f, 0), new(0.62f, 0.42f, 1.7f), 0.08f)
        .Blob(new(0, 0.24f, 0.8f), new(0.38f), 0.05f).Paint(Sacking).Box(new(0, 0.2f, 0.3f), new(0.62f, 0.4f, 0.05f), 0.1f)
        .Box(new(0, 0.18f, -0.4f), new(0.58f, 0.38f, 0.05f), 0.1f), loose: true);

    /// <summary>
    /// Its middle is at ground level, so only the upper half of the blob is seen.
    /// </summary>
    public static readonly Model Ashes = new(() => new MeshKit(13).Paint(Ash, 0.2f).Blob(default, new(1, 0.25f, 2), 0.25f), loose: true);

    /// <summary>
    /// It reaches from the cage's floor (0.045) to the underside of its rail (2.09). It leaves the
    /// kit painted iron.
    /// </summary>
    private static void Bar(MeshKit kit, float x, float z) => kit.Paint(Iron, 0.06f).Tube(new(x, 0.05f, z), new(x, 2.1f, z), 0.028f, 0.028f, 4);

    /// <summary>Poles or boards, flat on the ground and across each other.</summary>
    private static MeshKit Strewn(int seed, int count, Vector2 reach, float shortest, float longest, float thick, params ReadOnlySpan<Vector3> paints)
    {
        // The rolls below must keep their order, or the same seed strews something else. At least
        // one paint is needed, since the index is taken modulo their number.
        var kit = new MeshKit(seed);
        for (int i = 0; i < count; i++)
        {
            // Half, because the pole is laid from -half to half about the spot where it is turned.
            float half = kit.Dice(shortest, longest) / 2;
            // Three layers by turns, at one, two and three times the thickness (0.09, 0.18, 0.27),
            // so that crossing poles lie over each other.
            using (kit.At(new(kit.Dice(-reach.X, reach.X), thick + i % 3 * thick, kit.Dice(-reach.Y, reach.Y)), new(0, kit.Dice(0, 180), kit.Dice(-5, 5))))
                kit.Paint(paints[i % paints.Length], 0.1f).Tube(new(-half, 0, 0), new(half, 0, 0), thick, thick * 0.8f, 5);
        }
        return kit;
    }

    /// <summary>
    /// Spreads stones evenly from -width to width and rolls only their size and depth.
    /// </summary>
    private static MeshKit Stones(int seed, int count, float size, float width, float depth)
    {
        var kit = new MeshKit(seed);
        for (int i = 0; i < count; i++)
        {
            // For 11 stones and a width of 1.7 the step is 0.34. The count must be above 1: a
            // single stone would divide 0 by 0 and have no valid place.
            float x = width * (2f * i / (count - 1) - 1), big = size * kit.Dice(0.6f, 1);
            // A centre at a quarter of the size leaves about a quarter of the stone in the ground.
            // Only large ones have an upper layer: a stone of 1.7 with an odd index has its centre
            // at 1.53.
            kit.Paint(i % 3 == 0 ? StoneDark : Stone, 0.08f)
                .Blob(new(x, big * (i % 2 == 1 && size > 1 ? 0.9f : 0.25f), kit.Dice(-depth, depth)), new(big), 0.25f, 0);
        }
        return kit;
    }
}
