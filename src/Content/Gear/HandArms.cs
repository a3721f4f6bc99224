/*
 * Builds the meshes of hand weapons out of small shapes, which a Look lists and calls in turn on
 * one MeshKit. Each public method fits GearPart, and Look.Of finds such methods by name in the
 * classes it is given, so renaming one breaks the table lines that use it, and an overload would
 * make the lookup ambiguous. The shapes share no state but the kit, whose paint stays set for
 * later calls, so each shape sets its own first. Heads are placed by the look's size, so they move
 * up with a longer shaft.
 */
namespace Tavrel.Content.Gear;

/// <summary>
/// Shapes of what is swung or thrust: the grip is at the origin, the shaft runs up to the look's size, the edge faces +Z.
/// All are stouter than life, or they would vanish when seen from above.
/// </summary>
public static class HandArms
{
    // ---- To hold it by ----

    public static void Hilt(MeshKit kit, Look l) => kit.Paint(l.First).Lathe(6, (-0.10f, 0.032f), (-0.07f, 0.024f), (0.08f, 0.027f));

    /// <summary>
    /// The shaft runs 3 cm past the size and shows above a head that sits lower. The trim sleeve is
    /// thicker, 0.033 against 0.026, and begins 1 cm lower, so it covers the shaft's end.
    /// </summary>
    public static void Haft(MeshKit kit, Look l) =>
        kit.Paint(l.First).Tube(Y(-0.2f), Y(l.Size + 0.03f), 0.026f, 0.022f, 5).Paint(l.Trim).Tube(Y(-0.21f), Y(-0.08f), 0.033f, 0.03f, 5);

    /// <summary>
    /// Ends 0.2 m short of the size, so it needs a head that reaches down to it: Point begins 0.3 m
    /// below the size, Prongs at 0.2 m.
    /// </summary>
    public static void Pole(MeshKit kit, Look l) => kit.Paint(l.First).Tube(Y(-0.42f), Y(l.Size - 0.2f), 0.024f, 0.022f, 5);

    public static void Bludgeon(MeshKit kit, Look l) =>
        kit.Paint(l.First).Lathe(6, (-0.18f, 0.036f), (-0.15f, 0.024f), (0.14f, 0.028f), (l.Size - 0.05f, 0.06f), (l.Size, 0.04f));

    /// <summary>
    /// Its length grows with the weapon: 0.25 m for a size of 1, about 0.15 m for 0.4. It encloses
    /// the height of 0.08 at which Edge and Curve begin, and so hides the root of the blade.
    /// </summary>
    public static void Guard(MeshKit kit, Look l) => kit.Paint(l.Trim).Box(Y(0.09f), new(0.05f, 0.032f, 0.08f + l.Size * 0.17f), 0.008f);

    public static void Basket(MeshKit kit, Look l) => kit.Paint(l.Trim).Lathe(6, (0.08f, 0.065f), (0.105f, 0.04f))
        .Tube(new(0, 0.09f, 0.05f), new(0, 0, 0.11f), 0.014f, 0.014f, 4).Tube(new(0, 0, 0.11f), Y(-0.1f), 0.014f, 0.014f, 4);

    public static void Pommel(MeshKit kit, Look l) => kit.Paint(l.Trim).Blob(Y(-0.12f), new(0.085f), 0, 0);

    // ---- Blades ----

    public static void Edge(MeshKit kit, Look l) => kit.Paint(l.Second, 0.03f)
        .Loft(4, new(0.08f, 0.04f, 0.11f), new(l.Size - 0.12f, 0.036f, 0.125f), new(l.Size, 0.004f, 0.004f));

    /// <summary>
    /// With a height of 0 the outline's Y counts from the grip. The belly widens with the size: at
    /// 0.6 the edge runs out to 0.09 m, then the corner is cut back to 0.02 near the top.
    /// </summary>
    public static void Cleaver(MeshKit kit, Look l) => Plate(kit.Paint(l.Second, 0.03f), 0, 0.024f,
        new(-0.025f, 0.08f), new(0.05f, 0.08f), new(0.03f + l.Size * 0.1f, l.Size - 0.12f), new(0.02f, l.Size - 0.03f), new(-0.025f, l.Size));

    /// <summary>
    /// The last number of a ring shifts it along Z: 0.015 towards the edge at half the length, then
    /// 0.03 and 0.1 backwards, which gives the blade its bend.
    /// </summary>
    public static void Curve(MeshKit kit, Look l) => kit.Paint(l.Second, 0.03f).Loft(4, new(0.08f, 0.035f, 0.085f),
        new(l.Size * 0.5f, 0.035f, 0.09f, 0, 0, 0.015f), new(l.Size * 0.85f, 0.03f, 0.095f, 0, 0, -0.03f), new(l.Size, 0.004f, 0.004f, 0, 0, -0.1f));

    public static void Teeth(MeshKit kit, Look l)
    {
        // They point to -Z, away from the edge, and end at 0.7 of the size: a size of 0.8 gets
        // seven, from 0.15 to 0.51.
        for (float y = 0.15f; y < l.Size * 0.7f; y += 0.06f) kit.Paint(l.Trim).Tube(new(0, y, -0.02f), new(0, y - 0.015f, -0.075f), 0.022f, 0, 3);
    }

    // ---- Heads ----

    public static void Bit(MeshKit kit, Look l)
    {
        // The socket reaches 0.06 along Z and the blade begins at 0.05, so they overlap and no gap
        // shows between them.
        kit.Paint(l.Second * 0.8f).Box(Y(l.Size - 0.05f), new(0.065f, 0.10f, 0.12f), 0.01f);
        Plate(kit.Paint(l.Second), l.Size - 0.05f, 0.034f, new(0.05f, -0.045f), new(0.19f, -0.125f), new(0.215f, 0), new(0.19f, 0.1f),
            new(0.05f, 0.045f));
    }

    public static void BackBit(MeshKit kit, Look l)
    {
        // Turns the kit half round, so the same bit points to -Z. The using turns it back, or the
        // parts that follow would be built the wrong way round.
        using (kit.At(default, new(0, 180, 0))) Bit(kit, l);
    }

    public static void Spike(MeshKit kit, Look l) => kit.Paint(l.Second).Tube(Y(l.Size - 0.04f), new(0, l.Size - 0.08f, -0.25f), 0.045f, 0.004f, 4);

    public static void Horn(MeshKit kit, Look l) => kit.Paint(l.Second).Tube(Y(l.Size - 0.04f), new(0, l.Size - 0.07f, 0.33f), 0.055f, 0.004f, 4);

    public static void Pick(MeshKit kit, Look l)
    {
        // The last Paint is for the loop below, which sets none itself.
        kit.Paint(l.Second * 0.8f).Box(Y(l.Size - 0.02f), new(0.07f, 0.09f, 0.11f), 0.01f).Paint(l.Second);
        // Each arm is two pieces, the outer one falling more steeply. It begins at 0.16, within
        // the inner one's end at 0.17, which closes the bend.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Tube(Y(l.Size), new(0, l.Size - 0.02f, 0.17f * side), 0.04f, 0.034f, 4)
                .Tube(new(0, l.Size - 0.017f, 0.16f * side), new(0, l.Size - 0.11f, 0.33f * side), 0.034f, 0.004f, 4);
    }

    public static void Sickle(MeshKit kit, Look l) =>
        Plate(kit.Paint(l.Second), l.Size, 0.024f, new(-0.03f, -0.09f), new(0.52f, -0.16f), new(0.38f, -0.02f), new(0.18f, 0.03f),
            new(-0.03f, 0.03f));

    public static void Block(MeshKit kit, Look l) => kit.Paint(l.Second).Box(Y(l.Size - 0.04f), new(0.14f, 0.15f, 0.28f), 0.02f);

    public static void Mallet(MeshKit kit, Look l) => kit.Paint(l.Second).Tube(new(0, l.Size, -0.18f), new(0, l.Size, 0.18f), 0.11f, 0.11f, 8)
        .Paint(l.Trim).Tube(new(0, l.Size, -0.04f), new(0, l.Size, 0.04f), 0.12f, 0.12f, 8);

    public static void Knuckles(MeshKit kit, Look l) =>
        kit.Paint(l.Second).Tube(new(0, l.Size, -0.12f), new(0, l.Size - 0.05f, 0.26f), 0.05f, 0.012f, 5)
        .Blob(new(0, l.Size + 0.04f, -0.13f), new(0.12f), 0.1f, 0).Blob(new(0, l.Size - 0.04f, -0.13f), new(0.12f), 0.1f, 0);

    public static void Ball(MeshKit kit, Look l) => kit.Paint(l.Second).Blob(Y(l.Size - 0.04f), new(0.21f), 0, 0);

    public static void Disc(MeshKit kit, Look l)
    {
        var middle = new Vector3(0, l.Size - 0.03f, 0.05f);
        kit.Paint(l.Second).Tube(middle with { X = -0.018f }, middle with { X = 0.018f }, 0.14f, 0.14f, 10);
        for (int i = 0; i < 10; i++)
        {
            // Ten teeth, 36 degrees apart. Each has its root at 0.12, inside the disc's radius of
            // 0.14, and its tip at 0.19, so 5 cm stick out.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 10);
            kit.Tube(middle + new Vector3(0, sine, cosine) * 0.12f, middle + new Vector3(0, sine, cosine) * 0.19f, 0.028f, 0, 3);
        }
    }

    public static void Spade(MeshKit kit, Look l) => Plate(kit.Paint(l.Second), l.Size, 0.058f,
        new(-0.10f, -0.26f), new(0, -0.32f), new(0.10f, -0.26f), new(0.11f, 0), new(0, 0.07f), new(-0.11f, 0));

    public static void Hook(MeshKit kit, Look l) => kit.Paint(l.Second).Tube(Y(l.Size), new(0, l.Size + 0.07f, 0.07f), 0.026f, 0.026f, 5)
        .Tube(new(0, l.Size + 0.07f, 0.06f), new(0, l.Size, 0.18f), 0.026f, 0.01f, 5);

    /// <summary>
    /// The upper box ends 1 cm above the size and the lower one 5 cm below it, which leaves a mouth
    /// of 6 cm.
    /// </summary>
    public static void Jaws(MeshKit kit, Look l) => kit.Paint(l.Second).Box(new(0, l.Size + 0.04f, 0.05f), new(0.06f, 0.06f, 0.19f), 0.015f)
        .Box(new(0, l.Size - 0.08f, 0.05f), new(0.06f, 0.06f, 0.17f)).Paint(l.First).Tube(Y(l.Size - 0.12f), new(0, -0.1f, 0.08f), 0.022f, 0.02f, 5);

    public static void Rest(MeshKit kit, Look l) => kit.Paint(l.First).Tube(Y(0.3f), new(0, l.Size, 0.1f), 0.018f, 0.018f, 4)
        .Tube(Y(0.3f), new(0, l.Size, -0.1f), 0.018f, 0.018f, 4).Paint(l.Second).Box(Y(l.Size + 0.02f), new(0.08f, 0.07f, 0.3f), 0.02f);

    public static void Point(MeshKit kit, Look l) =>
        kit.Paint(l.Second).Loft(4, new(l.Size - 0.3f, 0.05f, 0.05f), new(l.Size - 0.21f, 0.13f, 0.13f), new(l.Size, 0.004f, 0.004f));

    public static void Barbs(MeshKit kit, Look l) =>
        kit.Both(() => kit.Paint(l.Second).Tube(Y(l.Size - 0.17f), new(0.11f, l.Size - 0.36f, 0), 0.028f, 0, 4));

    public static void Prongs(MeshKit kit, Look l)
    {
        kit.Paint(l.Second).Box(Y(l.Size - 0.2f), new(0.2f, 0.04f, 0.045f));
        // The outer prongs spread from 0.085 to 0.1, and the tips stand 8 cm above the size, so
        // the weapon is longer than its size says.
        for (int i = -1; i <= 1; i++) kit.Tube(new(i * 0.085f, l.Size - 0.2f, 0), new(i * 0.1f, l.Size + 0.08f, 0), 0.02f, 0.005f, 4);
    }

    public static void Bristles(MeshKit kit, Look l) => kit.Paint(l.Second, 0.12f).Loft(8, new(l.Size - 0.3f, 0.08f, 0.07f), new(l.Size, 0.3f, 0.13f))
        .Paint(l.Trim).Loft(8, new(l.Size - 0.27f, 0.125f, 0.095f), new(l.Size - 0.22f, 0.16f, 0.105f));

    public static void Bottle(MeshKit kit, Look l) => kit.Paint(l.First).Lathe(7, (0.06f, 0.05f), (0.09f, 0.075f), (0.2f, 0.075f), (0.26f, 0.025f))
        .Paint(l.Second).Lathe(6, (-0.06f, 0.028f), (0.07f, 0.028f));

    // ---- Trimmings ----

    public static void Collar(MeshKit kit, Look l) => kit.Paint(l.Trim).Lathe(6, (l.Size * 0.68f, 0.056f), (l.Size * 0.68f + 0.05f, 0.058f));

    public static void Boss(MeshKit kit, Look l) =>
        kit.Paint(l.Trim).Tube(new(-0.05f, l.Size - 0.04f, 0), new(0.05f, l.Size - 0.04f, 0), 0.05f, 0.05f, 6);

    public static void Bands(MeshKit kit, Look l)
    {
        // A size of 0.9 gets bands at 0.25, 0.44 and 0.63; a size of 0.35 or less gets none.
        for (float y = 0.25f; y < l.Size - 0.1f; y += 0.19f)
        {
            // A Bludgeon thickens upwards, so its bands must widen too or they would sink into it:
            // at 0.63 of 0.9 the radius is about 0.058, where the club has 0.050. The fixed 0.033
            // clears Haft and Pole.
            float radius = l.Has(Bludgeon) ? 0.036f + 0.032f * y / l.Size : 0.033f;
            kit.Paint(l.Trim).Lathe(6, (y, radius), (y + l.Size * 0.07f, radius + 0.002f));
        }
    }

    public static void Spikes(MeshKit kit, Look l) => AllAround(l, (root, way) => kit.Paint(l.Trim).Tube(root, root + way * 0.18f, 0.035f, 0, 4));

    public static void Knots(MeshKit kit, Look l) => AllAround(l, (root, way) => kit.Paint(l.Second).Blob(root + way * 0.045f, new(0.075f), 0.1f, 0));

    /// <summary>Wound round the shaft, with two short ends that hang close to it.</summary>
    public static void Ribbon(MeshKit kit, Look l)
    {
        float knot = l.Size * 0.7f;
        kit.Paint(l.Trim).Lathe(6, (knot - 0.035f, 0.036f), (knot + 0.035f, 0.036f));
        // The side also enters the height, so the ends differ by 3 cm: for a size of 1 they hang
        // down to 0.595 and 0.565.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            kit.Tube(new(0, knot - 0.01f, 0.03f * side), new(0, knot - 0.12f - 0.015f * side, 0.055f * side), 0.016f, 0.022f, 4);
    }

    public static void Glow(MeshKit kit, Look l) => kit.Shine(l.Trim).Blob(Y(l.Size), new(0.13f, 0.22f, 0.13f), 0, 0);

    private static Vector3 Y(float height) => new(0, height, 0);

    /// <summary>
    /// Gives seven places near the top to a callback, as a root on the axis and a unit direction.
    /// The callers' factors are therefore metres from the axis, and part of that length is hidden
    /// in the head.
    /// </summary>
    private static void AllAround(Look l, Action<Vector3, Vector3> put)
    {
        for (int i = 0; i < 7; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep the seven from lining up above one
            // another.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            // The roots climb 7 cm in all while the directions tip from downwards to upwards: the
            // first is (1, -0.5, 0) before it is normalised, and the last has 0.7 for its height.
            put(Y(l.Size - 0.1f + i * 0.012f), Vector3.Normalize(new(cosine, i * 0.2f - 0.5f, sine)));
        }
    }

    /// <summary>A plate in the plane of the swing; the outline's X runs towards the edge.</summary>
    private static void Plate(MeshKit kit, float height, float thickness, params ReadOnlySpan<Vector2> outline)
    {
        // Turning by -90 degrees about Y takes the outline's X to +Z, and its Y is added to the
        // height. The outlines given here run anticlockwise, with X to the right and Y up; keep to
        // that in new ones.
        using (kit.At(Y(height), new(0, -90, 0))) kit.Slab(thickness, outline);
    }
}
