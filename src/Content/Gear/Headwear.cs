/*
 * Builds headgear out of small shapes, which a Look lists and calls in turn on one MeshKit, and
 * works out what is left of a hat when the face is bared. The shapes stand at fixed heights with
 * the face towards +Z, and none reads the look's size, so parts fit together only by their own
 * numbers. Unmasked swaps or drops parts by comparing them with the methods here, and HidesTheFace
 * asks whether that changed anything. A new shape that covers the face must therefore be entered
 * in Unmasked.
 */
namespace Tavrel.Content.Gear;

/// <summary>Shapes of hats, helmets and masks, in the measures of <see cref="People.OnHead"/>.</summary>
public static class Headwear
{
    /// <summary>A hat without what hides the face: a visor is pushed up. None where nothing else is left, or where it hides the whole head.</summary>
    public static Look? Unmasked(Look look)
    {
        if (look.Has(Hood) || look.Has(Gourd)) return null;
        // Delegates for the same static method compare equal, so parts that Look.Of found by
        // reflection match the names here. ConvertAll makes a new array, which leaves the given
        // look as it was. Dome with Visor becomes Dome with RaisedVisor, while Cheeks and Bars
        // stay.
        var left = Array.FindAll(Array.ConvertAll(look.Parts, part => part == Visor ? RaisedVisor : part), part => part != Snout && part != Grin && part != Eyes && part != Goggles && part != Plume);
        // Goggles alone leave nothing and give null, so callers must be ready for no hat at all.
        return left.Length > 0 ? look with { Parts = left } : null;
    }

    /// <summary>
    /// True as soon as one part was swapped or dropped, Plume included. A line that names
    /// RaisedVisor itself passes unchanged and counts as open.
    /// </summary>
    public static bool HidesTheFace(Look look) => Unmasked(look) is not { } left || !left.Parts.SequenceEqual(look.Parts);

    // ---- What covers the skull ----

    public static void Cap(MeshKit kit, Look l) =>
        kit.Paint(l.First).Loft(8, new(1.76f, 0.365f, 0.385f, 0.2f), new(1.86f, 0.36f, 0.39f, 0.2f), new(1.935f, 0.21f, 0.23f));

    public static void Dome(MeshKit kit, Look l) =>
        kit.Paint(l.First).Loft(8, new(1.75f, 0.40f, 0.42f, 0.2f), new(1.87f, 0.375f, 0.395f, 0.2f), new(1.96f, 0.21f, 0.23f));

    public static void Crown(MeshKit kit, Look l) =>
        kit.Paint(l.First).Loft(8, new(1.78f, 0.37f, 0.39f), new(1.98f, 0.29f, 0.33f), new(2f, 0.2f, 0.26f));
    public static void Stovepipe(MeshKit kit, Look l) => kit.Paint(l.First).Lathe(8, (1.77f, 0.19f), (2.14f, 0.2f));
    public static void Plate(MeshKit kit, Look l) => kit.Paint(l.First).Lathe(8, (1.77f, 0.19f), (1.84f, 0.19f), (1.9f, 0.25f), (1.94f, 0.22f));

    /// <summary>
    /// The rings shift back along Z as they rise, by 0.02 and then 0.16, so the tip droops behind
    /// the head and the ball must sit there too.
    /// </summary>
    public static void Cone(MeshKit kit, Look l) => kit.Paint(l.First)
        .Loft(8, new(1.77f, 0.38f, 0.4f), new(1.95f, 0.27f, 0.28f, 0, 0, -0.02f), new(2.1f, 0.05f, 0.05f, 0, 0, -0.16f))
        .Paint(l.Trim).Blob(new(0, 2.1f, -0.17f), new(0.1f), 0, 0);

    /// <summary>
    /// A cloth over the head and the face. From behind, as the hero is mostly seen, it has a seam over the crown, the strap of the mask, and a darn.
    /// </summary>
    public static void Hood(MeshKit kit, Look l)
    {
        // The cloth is darker than the piece over the face, which takes the full colour below and
        // so stands apart from it.
        var cloth = l.First * 0.78f;
        kit.Paint(cloth).Loft(8, new(1.44f, 0.26f, 0.3f, 0.3f, 0, 0.03f), new(1.56f, 0.37f, 0.44f, 0.4f, 0, 0.02f),
            new(1.78f, 0.385f, 0.44f, 0.4f, 0, 0.02f), new(1.88f, 0.34f, 0.38f, 0.2f), new(1.945f, 0.2f, 0.22f));
        // Lies just before the cloth: at a height of 1.6 its front is at 0.195 + 0.05 = 0.245, and
        // the cloth's at 0.02 + 0.22 = 0.24. Any less and the cloth would swallow it.
        kit.Paint(l.First).Loft(8, new(1.5f, 0.24f, 0.1f, 0.4f, 0, 0.165f), new(1.6f, 0.3f, 0.1f, 0.4f, 0, 0.195f),
            new(1.77f, 0.3f, 0.1f, 0.4f, 0, 0.195f), new(1.86f, 0.2f, 0.08f, 0.3f, 0, 0.16f));

        kit.Paint(cloth * 0.62f, 0);
        // These points follow the back of the cloth's rings: at 1.56 that is 0.02 - 0.22 = -0.2.
        // When the rings change, the seam and the strap must move with them.
        ReadOnlySpan<Vector3> seam = [new(0, 1.945f, 0.1f), new(0, 1.95f, -0.1f), new(0, 1.885f, -0.187f), new(0, 1.78f, -0.2f), new(0, 1.56f, -0.2f)];
        for (int i = 1; i < seam.Length; i++) kit.Tube(seam[i - 1], seam[i], 0.019f, 0.019f, 4);
        // One half of the strap, from the temple to the middle of the back; Both adds the mirrored
        // half, and they meet at X = 0.
        kit.Paint(l.Second * 0.9f, 0).Both(() => kit.Tube(new(0.188f, 1.7f, 0.06f), new(0.188f, 1.72f, -0.04f), 0.017f, 0.017f, 4)
            .Tube(new(0.188f, 1.72f, -0.04f), new(0.1f, 1.75f, -0.198f), 0.017f, 0.017f, 4).Tube(new(0.1f, 1.75f, -0.198f), new(0, 1.755f, -0.203f), 0.017f, 0.017f, 4));
        // The offset is 2 cm long and square to the slope between the two topmost rings, so the
        // patch lies flat on the cloth instead of cutting into it.
        Vector3 darn = new(0.075f, 1.908f, -0.135f), outwards = new(0, 0.0155f, -0.0126f);
        kit.Paint(Vector3.Lerp(cloth, l.Trim, 0.6f), 0).Tube(darn - outwards, darn + outwards, 0.07f, 0.065f, 4);
    }

    public static void Gourd(MeshKit kit, Look l)
    {
        kit.Paint(l.First, 0.1f).Lathe(10, (1.45f, 0.14f), (1.55f, 0.25f), (1.8f, 0.25f), (1.94f, 0.14f))
            .Paint(Paints.LeafDark).Tube(new(0, 1.93f, 0), new(0.03f, 2.03f, 0), 0.035f, 0.022f, 5);
        // Mouth and eyes are boxes sunk into the shell. The mouth reaches 0.255 where the shell's
        // radius is 0.25, so only a few millimetres stand out.
        kit.Shine(l.Trim).Box(new(0, 1.6f, 0.225f), new(0.17f, 0.045f, 0.06f))
            .Both(() => kit.Box(new(0.08f, 1.72f, 0.215f), new(0.08f, 0.07f, 0.06f), 0, 0.2f));
    }

    /// <summary>
    /// Set back along Z, so the front edge lies at about 0.09 to 0.12 and the face stays open.
    /// </summary>
    public static void Cheeks(MeshKit kit, Look l) =>
        kit.Paint(l.First).Loft(8, new(1.55f, 0.36f, 0.28f, 0.3f, 0, -0.05f), new(1.76f, 0.4f, 0.33f, 0.3f, 0, -0.045f));

    // ---- What sticks out ----

    public static void Peak(MeshKit kit, Look l) => kit.Paint(l.Second * 0.85f).Box(new(0, 1.78f, 0.23f), new(0.27f, 0.025f, 0.17f), 0, 0.9f);
    /// <summary>
    /// Goes out to 0.35 and back to 0.2 a little higher, which gives the thin brim both an
    /// underside and a top.
    /// </summary>
    public static void Brim(MeshKit kit, Look l) => kit.Paint(l.Second * 0.85f).Lathe(10, (1.77f, 0.2f), (1.8f, 0.35f), (1.81f, 0.2f));
    public static void Rim(MeshKit kit, Look l) =>
        kit.Paint(l.First * 0.85f).Loft(8, new(1.745f, 0.47f, 0.53f, 0.2f, 0, 0.02f), new(1.78f, 0.41f, 0.44f, 0.2f));
    public static void Band(MeshKit kit, Look l) => kit.Paint(l.Trim).Loft(8, new(1.785f, 0.41f, 0.43f, 0.2f), new(1.835f, 0.4f, 0.42f, 0.2f));
    public static void Crest(MeshKit kit, Look l) => kit.Paint(l.Trim).Box(new(0, 1.92f, 0), new(0.07f, 0.11f, 0.36f), 0.03f);
    public static void Badge(MeshKit kit, Look l) =>
        kit.Paint(l.Trim).Box(new(0, 1.89f, 0.17f), new(0.035f, 0.15f, 0.04f)).Box(new(0, 1.91f, 0.17f), new(0.11f, 0.035f, 0.04f));
    public static void Plume(MeshKit kit, Look l) =>
        kit.Both(() => kit.Paint(l.Trim).Tube(new(0, 1.76f, 0.19f), new(0.09f, 2.08f, 0.1f), 0.02f, 0.06f, 4));

    public static void Knot(MeshKit kit, Look l) => kit.Paint(l.First).Blob(new(0, 1.77f, -0.22f), new(0.1f), 0, 0)
        .Both(() => kit.Tube(new(0, 1.77f, -0.22f), new(0.07f, 1.58f, -0.28f), 0.035f, 0.008f, 4));

    /// <summary>
    /// The lens ends 7 mm before the housing and is narrower, 0.052 against 0.068, which leaves a
    /// rim round it.
    /// </summary>
    public static void Lamp(MeshKit kit, Look l) => kit.Paint(l.Second).Tube(new(0, 1.85f, 0.15f), new(0, 1.85f, 0.24f), 0.062f, 0.068f)
        .Shine(l.Trim).Tube(new(0, 1.85f, 0.235f), new(0, 1.85f, 0.247f), 0.052f, 0.052f);

    // ---- Before the face ----

    /// <summary>It mirrors the ground, and the sky above it. A dark rim holds it.</summary>
    public static void Visor(MeshKit kit, Look l)
    {
        const float Low = 1.6f, Horizon = 1.675f, High = 1.765f;
        // Five bands are stacked edge to edge, from the lower rim to the upper. Inside this method
        // Band is the local function below, not the hat band of the same name.
        Band(Low - 0.012f, Low, l.Second * 0.22f, 0.012f);
        Band(Low, Horizon, l.Second * 0.5f);
        Band(Horizon, Horizon + 0.016f, Vector3.Lerp(l.Second, Paints.Paper, 0.7f), 0.002f);
        Band(Horizon + 0.016f, High, l.Second);
        Band(High, High + 0.022f, l.Second * 0.22f, 0.012f);

        void Band(float from, float to, Vector3 colour, float above = 0) => kit.Paint(colour, 0).Loft(8, Around(from, above), Around(to, above));

        static Ring Around(float y, float above)
        {
            // At Horizon t is 0.075 / 0.165, about 0.45. The rims lie outside Low and High, where
            // t drops below 0 or passes 1; Lerp doesn't clamp, so they carry on the slope of the
            // glass.
            float t = (y - Low) / (High - Low);
            return new(y, float.Lerp(0.34f, 0.37f, t) + above, float.Lerp(0.26f, 0.28f, t) + above, 0.3f, 0, float.Lerp(0.125f, 0.115f, t));
        }
    }

    public static void RaisedVisor(MeshKit kit, Look l) =>
        kit.Paint(l.Second, 0.02f).Loft(8, new(1.79f, 0.38f, 0.26f, 0.3f, 0, 0.15f), new(1.93f, 0.32f, 0.24f, 0.3f, 0, 0.1f));

    public static void Snout(MeshKit kit, Look l) => kit.Paint(l.Trim).Tube(new(0, 1.57f, 0.2f), new(0, 1.52f, 0.32f), 0.06f, 0.075f);
    public static void Grin(MeshKit kit, Look l) => kit.Paint(l.Trim, 0).Box(new(0, 1.585f, 0.225f), new(0.12f, 0.06f, 0.03f), 0, 1.4f);
    public static void Eyes(MeshKit kit, Look l) =>
        kit.Both(() => kit.Shine(l.Second, 0.4f).Tube(new(0.075f, 1.7f, 0.2f), new(0.075f, 1.7f, 0.245f), 0.052f, 0.046f));

    public static void Goggles(MeshKit kit, Look l)
    {
        kit.Paint(l.Trim).Loft(8, new(1.69f, 0.365f, 0.39f, 0.3f), new(1.74f, 0.365f, 0.39f, 0.3f));
        // The frame is painted and built first, as the argument of Eyes. Its front is at 0.225 and
        // the lenses run from 0.2 to 0.245, so they sit in it and stand out by 2 cm.
        Eyes(kit.Paint(l.First).Box(new(0, 1.7f, 0.19f), new(0.3f, 0.12f, 0.07f), 0.02f), l);
    }

    /// <summary>They come out of the cheeks of the helmet.</summary>
    public static void Bars(MeshKit kit, Look l)
    {
        const float Low = 1.53f, High = 1.61f;
        kit.Paint(l.Second);
        // Each bar starts at X = 0.168, inside the cheeks, whose half width is at least 0.18, so
        // its end is hidden; without Cheeks it would hang free.
        foreach (float y in (ReadOnlySpan<float>)[Low, High])
            kit.Both(() => kit.Tube(new(0.168f, y + 0.05f, -0.02f), new(0.1f, y, 0.25f), 0.012f, 0.012f, 4)
                .Tube(new(0.1f, y, 0.25f), new(0, y, 0.26f), 0.012f, 0.012f, 4));
        kit.Both(() => kit.Tube(new(0.1f, Low, 0.25f), new(0.1f, High, 0.25f), 0.012f, 0.012f, 4));
    }
}
