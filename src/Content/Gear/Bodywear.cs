/*
 * Draws worn things into a mesh kit, in the coordinates of a standing body whose front is +Z. A
 * shape chooses a bone, which decides what it moves with, and a colour from the look, and then
 * adds its solids; small helpers at the end do this for the chest, for pairs of legs or feet, and
 * for the back. The kit keeps its bone and paint from one call to the next, so the order of calls
 * matters. Some shapes ask the look what else is worn and shift to lie over it.
 */
namespace Tavrel.Content.Gear;

/// <summary>Shapes that are worn below the neck, over a shirt, trousers or boots in the look's first colour.</summary>
public static class Bodywear
{
    /// <summary>
    /// The figure that the shapes are fitted to, and the measure against which SackFor compares
    /// other figures.
    /// </summary>
    private static readonly Outfit usual = new();

    // ---- On the trunk ----

    public static void Vest(MeshKit kit, Look l) => People.Shell(Chest(kit, l.Second), usual, 1.04f, 1.43f, 0.03f);
    /// <summary>
    /// The shell of the vest is 0.03 thick, and Over gives 0.04 when a vest is worn, so the hoop
    /// stays 0.01 outside it. Without a vest it lies at 0.01.
    /// </summary>
    public static void Hoop(MeshKit kit, Look l) => People.Shell(Chest(kit, l.Trim), usual, 1.17f, 1.23f, Over(l));

    /// <summary>A plate with two seams, held by a strap at each corner.</summary>
    public static void Bib(MeshKit kit, Look l)
    {
        Clothes.Braces(Chest(kit, l.Second).Box(new(0, 1.23f, 0.14f), new(0.27f, 0.24f, 0.05f), 0.015f), usual);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The plate is 0.05 deep around 0.14, so its face is at 0.165. The seams are centred
            // at 0.166 and thus half sunk into it, at heights 1.19 and 1.27.
            Chest(kit, l.Second * 0.7f).Box(new(0, 1.23f + side * 0.04f, 0.166f), new(0.25f, 0.012f, 0.006f));
            kit.Both(() => Chest(kit, l.Trim).Box(new(0.105f, 1.23f + side * 0.095f, 0.166f), new(0.05f, 0.04f, 0.012f)));
        }
    }

    public static void Collar(MeshKit kit, Look l) =>
        Chest(kit, l.Second).Loft(8, new(1.41f, 0.33f, 0.28f, 0.2f), new(1.5f, 0.26f, 0.25f, 0.2f, 0, -0.01f));
    /// <summary>
    /// Starts inside the trunk at 0.1, so that no gap shows behind it, and ends at 0.15, or at 0.18
    /// over a vest.
    /// </summary>
    public static void Emblem(MeshKit kit, Look l) => Chest(kit, l.Trim).Tube(new(0, 1.3f, 0.1f), new(0, 1.3f, 0.14f + Over(l)), 0.08f, 0.07f);

    /// <summary>With crossed bones below it, as large as it can be on a chest.</summary>
    public static void Skull(MeshKit kit, Look l)
    {
        float front = 0.135f + Over(l);
        Chest(kit, l.Trim).Tube(new(0, 1.325f, 0.1f), new(0, 1.325f, front), 0.075f, 0.07f, 10).Box(new(0, 1.25f, front - 0.02f), new(0.075f, 0.05f, 0.04f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Takes the paint that was set last, which has to be the trim. The sign of side swaps
            // the ends, so the two bones cross.
            kit.Tube(new(-0.09f * side, 1.16f, front), new(0.09f * side, 1.215f, front), 0.012f, 0.012f, 5);
            // The eye reaches 0.006 beyond the face, or it would be hidden in it. The trim is put
            // back at the end for the bone of the next turn.
            Chest(kit, l.First * 0.6f).Tube(new(0.028f * side, 1.32f, front - 0.01f), new(0.028f * side, 1.32f, front + 0.006f), 0.021f, 0.02f, 7).Paint(l.Trim);
        }
    }

    public static void Pouches(MeshKit kit, Look l) =>
        kit.Both(() => Chest(kit, l.Trim).Box(new(0.075f, 1.14f, 0.165f), new(0.11f, 0.13f, 0.07f), 0.015f));

    public static void Skirt(MeshKit kit, Look l)
    {
        // Marks where the skirt's own corners begin, so that Drape can be told to start there and
        // not at what the kit held before.
        int from = kit.Corners.Count;
        kit.On(Bone.Hips).Paint(l.First).Loft(8, new(0.7f, 0.57f, 0.43f, 0.4f), new(0.9f, 0.45f, 0.33f, 0.4f), new(1.05f, 0.36f, 0.26f, 0.3f));
        People.Drape(kit, from);
    }

    /// <summary>
    /// The trim begins 0.01 inside the front of the tyre and ends 0.015 before it, so it shows as a
    /// raised hub.
    /// </summary>
    public static void Tyre(MeshKit kit, Look l) => Chest(kit, l.Second).Tube(new(0, 1.22f, -0.17f), new(0, 1.22f, 0.2f), 0.2f, 0.2f, 10)
        .Paint(l.Trim).Tube(new(0, 1.22f, 0.19f), new(0, 1.22f, 0.215f), 0.1f, 0.08f, 8);

    public static void Cask(MeshKit kit, Look l)
    {
        Chest(kit, l.Second).Loft(10, new(1.02f, 0.43f, 0.37f), new(1.38f, 0.47f, 0.39f));
        // The cask is at most 0.47 by 0.39, so bands of 0.48 by 0.41 stand out from it at both
        // heights.
        foreach (float y in (ReadOnlySpan<float>)[1.08f, 1.28f]) kit.Paint(l.Trim).Loft(10, new(y, 0.48f, 0.41f), new(y + 0.035f, 0.48f, 0.41f));
    }

    public static void Buttons(MeshKit kit, Look l)
    {
        // The buttons sit at heights 1.12, 1.22 and 1.32, and each lies 0.007 further forward than
        // the one below, to follow the chest.
        for (int i = 0; i < 3; i++) Chest(kit, l.Trim).Box(new(0, 1.12f + i * 0.1f, 0.122f + i * 0.007f), new(0.04f));
    }

    public static void Spots(MeshKit kit, Look l)
    {
        // Of the five spots the third alone, where i is 2, lands on the back. Dice shifts each one
        // sideways, while the heights rise evenly from 1.1 to 1.34.
        for (int i = 0; i < 5; i++)
            Chest(kit, l.Trim).Blob(new(kit.Dice(-0.11f, 0.11f), 1.1f + i * 0.06f, i % 3 == 2 ? -0.12f : 0.12f), new(0.1f, 0.1f, 0.05f), 0.2f, 0);
    }

    /// <summary>
    /// Bound to the arm, so these swing with it, unlike the epaulettes.
    /// </summary>
    public static void Shoulders(MeshKit kit, Look l) => kit.Both(() => kit.On(Bone.ArmR).Paint(l.Second)
        .Loft(6, new(1.24f, 0.2f, 0.215f, 0, 0.275f), new(1.37f, 0.21f, 0.23f, 0, 0.255f), new(1.445f, 0.11f, 0.14f, 0, 0.225f)));

    /// <summary>Sewn on at the collar: they lie over the shoulder, and stay there however the arm is held.</summary>
    public static void Epaulettes(MeshKit kit, Look l) => kit.Both(() =>
    {
        // Until this is disposed at the end of the lambda, positions count from the shoulder,
        // which is why the box lies almost at zero.
        using var shoulder = People.OnShoulder(kit, usual.Figure);
        kit.Paint(l.Trim).Box(new(0.01f, 0, 0), new(0.17f, 0.05f, 0.135f), 0.012f);
    });

    // ---- On the legs ----

    public static void Baggy(MeshKit kit, Look l) => Pair(kit, Bone.LegR, l.First, () =>
        kit.Loft(6, new(0.88f, 0.21f, 0.23f, 0, 0.1f), new(0.64f, 0.265f, 0.27f, 0, 0.12f), new(0.5f, 0.18f, 0.19f, 0, 0.115f)));

    public static void Knees(MeshKit kit, Look l) =>
        Pair(kit, Bone.KneeR, l.Second, () => kit.Blob(new(0.115f, 0.48f, 0.07f), new(0.17f, 0.19f, 0.13f), 0, 0));
    public static void Thighs(MeshKit kit, Look l) =>
        Pair(kit, Bone.LegR, l.Second, () => kit.Loft(6, new(0.78f, 0.245f, 0.27f, 0, 0.11f), new(0.62f, 0.225f, 0.24f, 0, 0.115f)));
    public static void Pockets(MeshKit kit, Look l) =>
        Pair(kit, Bone.LegR, l.Second * 0.8f, () => kit.Box(new(0.205f, 0.68f, 0), new(0.06f, 0.15f, 0.13f), 0.012f));
    /// <summary>
    /// Has to stay wider than baggy trousers, which narrow to about 0.22 at the height of 0.565,
    /// where the cuff is 0.235.
    /// </summary>
    public static void Cuffs(MeshKit kit, Look l) =>
        Pair(kit, Bone.LegR, l.Trim, () => kit.Loft(8, new(0.565f, 0.235f, 0.245f, 0, 0.115f), new(0.48f, 0.22f, 0.23f, 0, 0.115f)));

    public static void Seams(MeshKit kit, Look l) => Pair(kit, Bone.LegR, l.Trim, () =>
    {
        // A baggy leg reaches out to about 0.25 at this height. The tube has a radius of 0.026, so
        // at 0.236 it still shows, while at 0.193 it would vanish inside the cloth.
        Vector3 hip = new(0.2f, 0.78f, 0), thigh = new(l.Has(Baggy) ? 0.236f : 0.193f, 0.64f, 0), knee = new(0.188f, 0.49f, 0);
        kit.Tube(hip, thigh, 0.026f, 0.026f, 4).Tube(thigh, knee, 0.026f, 0.022f, 4);
    });

    // ---- On the feet ----

    public static void Shoe(MeshKit kit, Look l) =>
        Pair(kit, Bone.FootR, l.First, () => Feet.Shoe(kit, l.First, 1.06f));

    /// <summary>A sole, and soft stuff over the toes.</summary>
    public static void Slipper(MeshKit kit, Look l) => Pair(kit, Bone.FootR, l.First, () =>
        kit.Box(new(0.125f, 0.018f, 0.045f), new(0.15f, 0.036f, 0.29f), 0.01f).Blob(new(0.125f, 0.052f, 0.115f), new(0.165f, 0.1f, 0.18f), 0.02f, 1));

    public static void Toe(MeshKit kit, Look l) =>
        Pair(kit, Bone.FootR, l.Second, () => kit.Loft(8, new(0.034f, 0.188f, 0.16f, 0.3f, 0.125f, 0.15f), new(0.085f, 0.196f, 0.155f, 0.25f, 0.125f, 0.148f),
            new(0.128f, 0.14f, 0.09f, 0.2f, 0.124f, 0.128f)));
    public static void Bobble(MeshKit kit, Look l) => Pair(kit, Bone.FootR, l.Trim, () => kit.Blob(new(0.125f, 0.14f, 0.14f), new(0.1f), 0.1f, 0));

    /// <summary>A plate bent round the front of the shaft, which ends below the band at its top.</summary>
    public static void Greave(MeshKit kit, Look l) => Pair(kit, Bone.KneeR, l.Second, () =>
        kit.Loft(6, new(0.1f, 0.16f, 0.13f, 0, 0.12f, 0.04f), new(0.27f, 0.185f, 0.15f, 0, 0.12f, 0.04f), new(0.285f, 0.15f, 0.12f, 0, 0.12f, 0.03f)));

    /// <summary>
    /// Spans 0.26 to 0.33 and so covers the upper edge of a greave, which ends at 0.285.
    /// </summary>
    public static void Top(MeshKit kit, Look l) =>
        Pair(kit, Bone.KneeR, l.Trim, () => kit.Loft(6, new(0.33f, 0.22f, 0.25f, 0, 0.12f, 0.005f), new(0.26f, 0.215f, 0.245f, 0, 0.12f, 0.005f)));

    public static void Straps(MeshKit kit, Look l) => Pair(kit, Bone.FootR, l.First, () =>
        kit.Box(new(0.125f, 0.012f, 0.052f), new(0.175f, 0.03f, 0.33f)).Paint(l.Trim).Box(new(0.125f, 0.06f, 0.11f), new(0.16f, 0.1f, 0.06f), 0.02f));

    // ---- On the back ----

    public static void Sack(MeshKit kit, Look l) => SackFor(usual.Figure, kit, l, above: 0.022f);

    /// <param name="above">The chest: more over thick clothes.</param>
    public static void SackFor(Figure figure, MeshKit kit, Look l, float above)
    {
        // Moves the straps with the width of the shoulders: a figure a fifth broader than the
        // usual one has them at 0.144 instead of 0.12.
        float x = 0.12f * figure.Shoulders / usual.Figure.Shoulders;
        Vector3 low = OnFront(figure, x, 1.19f, above), chest = OnFront(figure, x * 1.03f, 1.34f, above), shoulder = OnFront(figure, x * 1.05f, 1.43f, above),
            top = new(x * 1.04f, 1.465f, 0), side = new(People.TrunkAt(figure, 1.1f).Width / 2, 1.1f, 0);
        // Each tube starts where the last one ended, from the side up the chest, over the shoulder
        // and down behind, so a moved point must be moved in both of its neighbours.
        Chest(kit, l.Second * 0.7f).Both(() => kit.Tube(side, low, 0.024f, 0.024f, 4).Tube(low, chest, 0.024f, 0.024f, 4).Tube(chest, shoulder, 0.024f, 0.024f, 4)
            .Tube(shoulder, top, 0.024f, 0.024f, 4).Tube(top, new(0.11f, 1.4f, -0.16f), 0.024f, 0.024f, 4));
        // Opened after the straps, because they are given in body coordinates. From here on
        // positions count from the back and grow with the size of the look.
        using var back = OnBack(kit, l);
        kit.Paint(l.First).Loft(8, new(-0.3f, 0.3f, 0.16f, 0.7f, 0, -0.08f), new(-0.24f, 0.35f, 0.22f, 0.7f, 0, -0.1f),
            new(0, 0.33f, 0.21f, 0.7f, 0, -0.1f), new(0.07f, 0.27f, 0.14f, 0.7f, 0, -0.08f));
        kit.Paint(l.First * 0.8f).Box(new(0, -0.16f, -0.22f), new(0.22f, 0.16f, 0.06f), 0.012f).Paint(l.Trim)
            .Box(new(0, -0.02f, -0.2f), new(0.06f, 0.14f, 0.035f));
    }

    /// <summary>A letter sewn onto the pocket: from above and behind, it is how the hero is told from everybody else.</summary>
    public static void Letter(MeshKit kit, Look l)
    {
        // With a satchel the letter moves with the hips and keeps its size; otherwise it goes on
        // the back and is scaled like the sack.
        using var pocket = l.Has(Satchel) ? kit.On(Bone.Hips).At(new(-0.1f, 1.21f, 0.045f)) : OnBack(kit, l);
        // The point where the two fold lines meet and from which the red seal stands out, just
        // beyond the paper's face at -0.26.
        Vector3 seal = new(0, -0.165f, -0.262f);
        kit.Paint(Paints.Paper * 1.05f, 0).Box(new(0, -0.15f, -0.253f), new(0.27f, 0.175f, 0.014f)).Paint(Paints.Khaki * 0.8f, 0)
            .Both(() => kit.Tube(new(0.125f, -0.07f, -0.261f), seal, 0.007f, 0.007f, 3)).Paint(Paints.Red, 0)
            .Tube(seal, seal - new Vector3(0, 0, 0.012f), 0.034f, 0.03f, 7);
    }

    public static void Roll(MeshKit kit, Look l)
    {
        using var back = OnBack(kit, l);
        // The straps have a radius of 0.078 against the roll's 0.07, so they show as bands around
        // it.
        kit.Paint(l.Second).Tube(new(-0.2f, 0.1f, -0.13f), new(0.2f, 0.1f, -0.13f), 0.07f, 0.07f, 7)
            .Both(() => kit.Paint(l.Trim).Tube(new(0.1f, 0.1f, -0.13f), new(0.13f, 0.1f, -0.13f), 0.078f, 0.078f, 7));
    }

    public static void Flasks(MeshKit kit, Look l)
    {
        // The sack is at most 0.35 wide, so flasks at 0.19 to each side stick out from it.
        using var back = OnBack(kit, l);
        kit.Both(() => kit.Paint(l.Second).Tube(new(0.19f, -0.26f, -0.11f), new(0.19f, -0.06f, -0.11f), 0.05f, 0.05f));
    }

    public static void Satchel(MeshKit kit, Look l)
    {
        Clothes.Sling(kit, new(), l.Second);
        Postbag(kit, l);
    }

    /// <summary>Without its strap.</summary>
    public static void Postbag(MeshKit kit, Look l) => kit.On(Bone.Hips).Paint(l.First).Box(new(-0.1f, 0.92f, -0.2f), new(0.32f, 0.24f, 0.12f), 0.02f)
        .Paint(l.Trim).Box(new(-0.1f, 0.95f, -0.265f), new(0.05f, 0.06f, 0.02f));

    /// <summary>
    /// Sets bone and paint together, as either may still be left from the shape before.
    /// </summary>
    private static MeshKit Chest(MeshKit kit, Vector3 colour) => kit.On(Bone.Chest).Paint(colour);

    /// <summary>Where a strap runs down the chest, over whatever is worn there.</summary>
    private static Vector3 OnFront(float x, float y) => OnFront(usual.Figure, x, y, 0.022f);

    /// <summary>
    /// Asks the figure how far forward its chest is at that point, so that straps follow its curve
    /// and lie the given distance above it.
    /// </summary>
    private static Vector3 OnFront(Figure figure, float x, float y, float above) => new(x, y, People.Front(figure, x, y) + above);

    /// <summary>How far from the skin something lies that is worn on top.</summary>
    private static float Over(Look l) => l.Has(Vest) ? 0.04f : 0.01f;

    /// <summary>
    /// The shape is described once, for the right side, and kit.Both makes the pair of it. Colours
    /// changed within the action apply to both sides.
    /// </summary>
    private static void Pair(MeshKit kit, Bone bone, Vector3 colour, Action right) => kit.On(bone).Paint(colour).Both(right);

    /// <summary>
    /// The caller must dispose what this returns, which is why it is taken with "using": until then
    /// all positions are relative to the back.
    /// </summary>
    private static MeshKit.Placing OnBack(MeshKit kit, Look l) => kit.On(Bone.Chest).At(new(0, 1.3f, -0.13f), scale: l.Size);
}
