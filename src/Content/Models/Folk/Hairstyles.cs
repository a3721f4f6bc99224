/*
 * Builds the hair and beard of one head from lofts, tubes and blobs in a MeshKit. Grow is the way
 * in: it sets the hair colour, calls Cut and then Beard, and smooths from the first corner they
 * added. Cut lays the masses that several styles share, then calls the helpers for the locks of
 * each, many of which are left out when IsUnderHat is set. Nothing here enters People.OnHead, so
 * the caller must have done so before Grow.
 */
namespace Tavrel.Content.Models;

/// <summary>Hair and beards, in the measures of <see cref="People.OnHead"/>.</summary>
internal static class Hairstyles
{
    public static void Grow(MeshKit kit, Outfit o)
    {
        int from = kit.Corners.Count;
        kit.Paint(o.Hair, 0.07f);
        Cut(kit, o.Face);
        // The outfit's Beard wins over the face: with it set, even Whiskers.None gives a full
        // beard.
        Beard(kit, o.Beard ? Whiskers.Full : o.Face.Whiskers);
        kit.Smooth(from, 0.5f);
    }

    /// <summary>
    /// Works in layers and leaves early. Bald adds nothing, Fringe and Island stop after the hair
    /// round the back and sides, a bare-headed Flattop has a top of its own, and the rest share a
    /// close cap and add locks to it. A cut without a case of its own gets that cap and a Forelock.
    /// </summary>
    private static void Cut(MeshKit kit, Features face)
    {
        if (face.Cut == Haircut.Bald) return;
        kit.Loft(12, new(1.57f, 0.2f, 0.15f, 0.2f, 0, -0.06f), new(1.66f, 0.285f, 0.19f, 0.2f, 0, -0.068f),
            new(1.71f, 0.318f, 0.25f, 0.25f, 0, -0.044f), new(1.765f, 0.3f, 0.23f, 0.2f, 0, -0.045f));
        kit.Both(() => Strand(kit, new(0.13f, 1.745f, 0.04f), new(0.138f, 1.7f, 0.042f), new(0.139f, 1.645f, 0.046f), 0.021f)); // before the ears
        // The tuft rises to 1.905 and would come through a hat, so under one an Island is the same
        // as a Fringe.
        if (face is { Cut: Haircut.Island, IsUnderHat: false })
            for (int i = 0; i < 3; i++)
                kit.Tube(new(i * 0.035f - 0.03f, 1.855f, 0.045f), new(i * 0.05f - 0.045f, 1.905f, 0.09f), 0.036f, 0.03f, 5)
                    .Tube(new(i * 0.05f - 0.045f, 1.9f, 0.086f), new(i * 0.055f - 0.02f, 1.87f, 0.152f), 0.03f, 0.004f, 5);
        if (face.Cut is Haircut.Fringe or Haircut.Island) return;

        // Under a hat a Flattop goes on to the close cap below, and gets no locks.
        if (face is { Cut: Haircut.Flattop, IsUnderHat: false })
        {
            kit.Loft(12, new(1.72f, 0.316f, 0.26f, 0.25f, 0, -0.04f), new(1.8f, 0.318f, 0.325f, 0.25f, 0, -0.004f),
                new(1.86f, 0.3f, 0.308f, 0.28f, 0, 0.002f), new(1.892f, 0.24f, 0.25f, 0.3f, 0, 0.004f), new(1.9f, 0.12f, 0.13f, 0.2f, 0, 0.004f));
            for (int i = 0; i < 12; i++) // bristles, so that from above it is hair and no lid
            {
                float x = (i % 4 - 1.5f) * 0.058f, z = (i / 4 - 1) * 0.082f;
                kit.Tube(new(x, 1.875f, z), new(x * 1.15f, 1.927f, z + 0.014f), 0.034f, 0.009f, 4);
            }
            for (int i = 0; i < 5; i++)
                kit.Tube(new(-0.11f + i * 0.055f, 1.895f, 0.09f), Faces.OnSkin(-0.1f + i * 0.05f, 1.79f, 0.007f), 0.042f, 0.014f, 5);
            return;
        }
        // Widens the cap by 0.012 and lifts its top from 1.895 to 1.907, but not where the hair
        // must lie close.
        float full = face.Cut is Haircut.Crop or Haircut.Flattop || face.IsUnderHat ? 0 : 0.012f;
        kit.Loft(12, new(1.72f, 0.316f, 0.26f, 0.25f, 0, -0.04f), new(1.79f, 0.312f + full, 0.32f + full, 0.2f, 0, -0.008f),
            new(1.86f, 0.25f + full, 0.275f + full, 0.2f, 0, -0.002f), new(1.895f + full, 0.12f, 0.14f, 0, 0, -0.01f));
        // Called under a hat too, because the locks at the nape hang below it; Cowlick itself then
        // leaves out the crown.
        if (face.Cut == Haircut.Cowlick) Cowlick(kit, face);
        if (face.Cut is Haircut.Bob or Haircut.Long) Curtain(kit, face.Cut == Haircut.Bob ? 1.53f : 1.36f);
        if (face.Cut == Haircut.Bun) kit.Both(() => Strand(kit, new(0.115f, 1.785f, 0.09f), new(0.143f, 1.7f, 0.078f), new(0.14f, 1.59f, 0.07f), 0.019f));
        if (face.Cut == Haircut.Bun) kit.Blob(face.IsUnderHat ? new(0, 1.68f, -0.2f) : new(0, 1.87f, -0.14f), new(0.16f), 0.05f, 1);
        // At most one branch runs. Tufts has no hat test here because it makes its own and keeps
        // its lowest ring. The other cuts get nothing more from this chain under a hat.
        if (face.Cut is Haircut.Curly or Haircut.Wild) Tufts(kit, face);
        else if (face is { Cut: Haircut.Cowlick, IsUnderHat: false }) Uncombed(kit);
        else if (face is { Cut: Haircut.Quiff, IsUnderHat: false }) Quiff(kit);
        else if (face is { Cut: Haircut.Bowl, IsUnderHat: false }) Bowl(kit);
        else if (!face.IsUnderHat) Forelock(kit, face.Cut);
    }

    /// <summary>A thin lock that bends and runs out in a point.</summary>
    private static void Strand(MeshKit kit, Vector3 root, Vector3 bend, Vector3 tip, float thick) =>
        kit.Tube(root, bend, thick * 0.9f, thick, 5).Tube(bend, tip, thick, 0.003f, 5);

    /// <summary>Hair that falls to that height: full at the back, and in locks that frame the face and run out in points.</summary>
    private static void Curtain(MeshKit kit, float end)
    {
        float middle = (end + 1.7f) / 2;
        kit.Loft(12, new(end + 0.03f, 0.2f, 0.09f, 0.2f, 0, -0.125f), new(float.Lerp(end, 1.6f, 0.4f), 0.325f, 0.19f, 0.2f, 0, -0.1f),
            new(1.62f, 0.345f, 0.22f, 0.25f, 0, -0.075f), new(1.77f, 0.33f, 0.27f, 0.25f, 0, -0.04f));
        kit.Both(() =>
        {
            // This lock beside the face never ends below 1.5, so with Long (end = 1.36) it stops
            // at the jaw while the three behind it fall to 1.34, 1.31 and 1.30.
            Lock(new(0.1f, 1.83f, 0.09f), new(0.168f, 1.69f, 0.07f), new(0.158f, MathF.Max(end, 1.5f), 0.075f), 0.036f);
            Lock(new(0.13f, 1.8f, 0.03f), new(0.18f, middle, 0.01f), new(0.15f, end - 0.02f, 0.02f), 0.046f);
            Lock(new(0.13f, 1.75f, -0.05f), new(0.175f, middle - 0.03f, -0.06f), new(0.11f, end - 0.05f, -0.09f), 0.052f);
            Lock(new(0.06f, 1.7f, -0.14f), new(0.09f, middle - 0.04f, -0.17f), new(0.04f, end - 0.06f, -0.14f), 0.055f);
        });

        void Lock(Vector3 root, Vector3 bulge, Vector3 tip, float thick) =>
            kit.Tube(root, bulge, thick * 0.7f, thick, 6).Tube(bulge, tip, thick, thick * 0.22f, 6);
    }

    /// <summary>Made to be seen from behind: locks down the nape, and a tuft at the crown that no comb has ever kept down.</summary>
    private static void Cowlick(MeshKit kit, Features face)
    {
        for (int i = 0; i < 5; i++)
        {
            float x = (i - 2) * 0.05f, back = -0.168f + MathF.Abs(i - 2) * 0.014f;
            kit.Tube(new(x * 0.9f, 1.74f, back + 0.012f), new(x + 0.018f, 1.565f + MathF.Abs(i - 2) * 0.012f, back + 0.01f), 0.04f, 0.008f, 5);
        }
        if (face.IsUnderHat) return;
        Vector3 crown = new(0.01f, 1.875f, -0.075f);
        Tuft(new(0.03f, 0.125f, -0.06f), 0.055f);
        Tuft(new(-0.075f, 0.09f, -0.05f), 0.048f);
        Tuft(new(0.1f, 0.06f, -0.03f), 0.044f);

        // The second piece starts at 0.4 of the way, before the first ends at 0.45, so that no gap
        // opens at the bend.
        void Tuft(Vector3 way, float thick) => kit.Tube(crown - way * 0.3f, crown + way * 0.45f, thick, thick * 0.85f, 5)
            .Tube(crown + way * 0.4f, crown + way + new Vector3(0.03f, -0.01f, 0), thick * 0.86f, 0.004f, 5);
    }

    /// <summary>Locks over the brow, all swept one way.</summary>
    private static void Forelock(MeshKit kit, Haircut cut)
    {
        float drop = cut switch { Haircut.Crop => 1.8f, Haircut.Bob or Haircut.Long => 1.745f, _ => 1.772f };
        float sweep = cut switch { Haircut.Crop => 0.01f, Haircut.Short => 0.045f, _ => 0.08f };
        for (int i = 0; i < 4; i++)
        {
            float x = -0.085f + i * 0.05f;
            // With a sweep of 0.08 the tips land at -0.005, 0.045, 0.095 and 0.125; without the
            // limit the last would be at 0.145, further round the side of the head. Each tip hangs
            // 0.006 lower than the one before, which slants the hairline.
            kit.Tube(new(x - 0.02f, 1.86f - MathF.Abs(x) * 0.25f, 0.085f),
                Faces.OnSkin(MathF.Min(x + sweep, 0.125f), drop + (3 - i) * 0.006f, 0.018f),
                0.048f, 0.012f, 5);
        }
    }

    /// <summary>Combed up from the brow and back over the crown, in one wave.</summary>
    private static void Quiff(MeshKit kit)
    {
        for (int i = 0; i < 4; i++)
        {
            // Counting from 1.2 and not from the middle, 1.5, makes the second lock the highest
            // (low = 0.003) and the fourth the lowest (0.025), so the wave is lopsided.
            float x = (i - 1.5f) * 0.062f, low = MathF.Abs(i - 1.2f) * 0.014f;
            Vector3 crest = new(x * 1.1f + 0.01f, 1.915f - low, 0.15f - low), back = new(x * 0.9f, 1.915f - low, 0.03f);
            kit.Tube(new(x, 1.815f, 0.12f - low), crest, 0.05f, 0.062f, 6).Tube(crest, back, 0.064f, 0.06f, 6).Tube(back, new(x * 0.6f, 1.86f, -0.11f), 0.06f, 0.02f, 6);
        }
    }

    /// <summary>Cut round a bowl: to the brows, and over half of the ears.</summary>
    private static void Bowl(MeshKit kit)
    {
        const int Locks = 15;
        for (int i = 0; i < Locks; i++)
        {
            float turn = (i - (Locks - 1) / 2f) * 0.235f, ahead = MathF.Cos(turn), aside = MathF.Sin(turn);
            // For the middle seven locks ahead is above 0.625, so the fringe is level there at
            // 1.752, give or take the dice; towards the sides it sinks to 1.69. The outermost
            // locks have a cosine below zero, and the clamp keeps them from hanging lower still.
            float end = float.Lerp(1.69f, 1.752f, Math.Clamp(ahead * 1.6f, 0, 1)) + kit.Dice(0, 0.008f);
            kit.Tube(new(aside * 0.085f, 1.88f, ahead * 0.09f), new(aside * 0.148f, 1.815f, ahead * 0.153f), 0.05f, 0.046f, 5)
                .Tube(new(aside * 0.148f, 1.82f, ahead * 0.153f), new(aside * 0.164f, end, ahead * 0.168f), 0.046f, 0.03f, 5);
        }
    }

    /// <summary>Locks that end where they like. One of them hangs over the brow.</summary>
    private static void Uncombed(MeshKit kit)
    {
        Lock(-0.1f, -0.118f, 1.765f, 0.05f);
        Lock(-0.07f, -0.06f, 1.775f, 0.056f);
        Lock(-0.035f, 0.02f, 1.755f, 0.062f);
        Lock(0.01f, 0.075f, 1.748f, 0.06f);
        Lock(0.06f, 0.125f, 1.745f, 0.054f);

        void Lock(float root, float tip, float end, float thick)
        {
            float bend = (root + tip) / 2;
            kit.Tube(new(root, 1.875f - MathF.Abs(root) * 0.25f, 0.075f), Faces.OnSkin(bend, 1.825f, 0.03f), thick, thick, 5)
                .Tube(Faces.OnSkin(bend, 1.83f, 0.028f), Faces.OnSkin(tip, end, 0.014f), thick, 0.006f, 5);
        }
    }

    /// <summary>
    /// Sets three rings: nine tufts level with the root, eight raised by 0.65 rad and three near
    /// the crown at 1.2. Curly makes a ball of each; Wild makes a lock, which hangs in the lowest
    /// ring and stands out in the others.
    /// </summary>
    private static void Tufts(MeshKit kit, Features face)
    {
        for (int i = 0; i < 20; i++)
        {
            float rise = i switch { < 9 => 0, < 17 => 0.65f, _ => 1.2f };
            // SinCos gives the sine first, so ahead is the sine. The low ring runs from 2.75 to
            // 6.67 rad by way of 4.71, which is straight back, and so leaves the face free.
            var (ahead, aside) = MathF.SinCos(i switch { < 9 => 2.75f + i * 0.49f, < 17 => i * 0.785f, _ => i * 2.1f });
            // Relies on the low ring coming first: at i = 9 the rise becomes 0.65, and a hat ends
            // the whole loop with nine tufts done.
            if (face.IsUnderHat && rise > 0) return;
            var way = new Vector3(aside * MathF.Cos(rise), MathF.Sin(rise), ahead * MathF.Cos(rise));
            var root = new Vector3(0, rise > 0 ? 1.755f : 1.72f, -0.015f) + way * 0.145f;
            if (face.Cut == Haircut.Curly) kit.Blob(root, new(kit.Dice(0.1f, 0.125f)), 0.1f, 0);
            else Tousled(kit, root, way, hangs: rise == 0);
        }
    }

    /// <summary>A lock that has been slept on: it leaves the head at its root, leans on its neighbour, and ends in a point.</summary>
    private static void Tousled(MeshKit kit, Vector3 root, Vector3 way, bool hangs)
    {
        // The cross product is level and square to the way out, so the locks all lean the same way
        // round the head. For a way straight up it would be zero, and normalising that gives NaN;
        // the added 0.001 prevents it.
        var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way) + new Vector3(0, 0, 0.001f)) * kit.Dice(0.03f, 0.06f);
        var bend = root + way * (hangs ? 0 : kit.Dice(0.02f, 0.035f)) + aside * 0.4f;
        var tip = bend + aside + (hangs ? way * 0.01f - new Vector3(0, kit.Dice(0.07f, 0.1f), 0) : way * kit.Dice(0.05f, 0.085f));
        kit.Tube(root - way * 0.05f, bend, 0.075f, 0.056f, 5).Tube(bend - (tip - bend) * 0.12f, tip, 0.058f, 0.004f, 5);
    }

    /// <summary>
    /// Stubble adds no shape here. The other kinds all pass through Moustache, and then Chops,
    /// Goatee and the full beards add their own parts.
    /// </summary>
    private static void Beard(MeshKit kit, Whiskers whiskers)
    {
        if (whiskers is Whiskers.None or Whiskers.Stubble) return;
        kit.Both(() => Moustache(kit, whiskers));
        if (whiskers == Whiskers.Chops) kit.Both(() => kit.Tube(new(0.138f, 1.69f, 0.04f), new(0.138f, 1.575f, 0.07f), 0.03f, 0.056f, 6)
            .Tube(new(0.138f, 1.575f, 0.07f), Faces.OnSkin(0.075f, 1.562f, 0.008f), 0.056f, 0.026f, 6));
        if (whiskers == Whiskers.Goatee) kit.Loft(6, new(1.43f, 0.03f, 0.03f, 0, 0, 0.14f), new(1.49f, 0.09f, 0.07f, 0, 0, 0.132f),
            new(1.53f, 0.06f, 0.04f, 0, 0, 0.145f));
        if (whiskers is not (Whiskers.Full or Whiskers.Long or Whiskers.Curtain)) return;
        float end = whiskers == Whiskers.Long ? 1.3f : 1.425f;
        kit.Loft(10, new(end, 0.07f, 0.05f, 0.2f, 0, 0.15f), new(1.48f, 0.225f, 0.2f, 0.2f, 0, 0.082f), new(1.538f, 0.275f, 0.26f, 0.2f, 0, 0.05f));
        // Reaches up to 1.66, past the tips of the strands before the ears at 1.645, so that beard
        // and hair meet.
        kit.Both(() => kit.Tube(new(0.095f, 1.52f, 0.09f), new(0.135f, 1.66f, 0.05f), 0.045f, 0.02f, 5));
    }

    /// <summary>Its right half.</summary>
    private static void Moustache(MeshKit kit, Whiskers whiskers)
    {
        Vector3 root = Faces.OnSkin(0.002f, 1.59f, 0.014f);
        switch (whiskers)
        {
            // Has to be named, or the default would give it a moustache.
            case Whiskers.Curtain: break;
            case Whiskers.Pencil: kit.Tube(Faces.OnSkin(0.008f, 1.585f, 0.004f), Faces.OnSkin(0.062f, 1.576f, 0.004f), 0.0075f, 0.004f, 4); break;
            case Whiskers.Handlebar:
                Vector3 bend = Faces.OnSkin(0.08f, 1.568f, 0.016f);
                // The tip keeps the depth of the bend instead of following the skin back, so it
                // curls up clear of the cheek, from 1.568 to 1.632.
                kit.Tube(root, bend, 0.021f, 0.017f, 5).Tube(bend, new(0.132f, 1.59f, bend.Z), 0.017f, 0.012f, 5)
                    .Tube(new(0.132f, 1.59f, bend.Z), new(0.136f, 1.632f, bend.Z), 0.012f, 0.002f, 5);
                break;
            case Whiskers.Walrus: // hangs over the upper lip
                Vector3 middle = Faces.OnSkin(0.052f, 1.574f, 0.022f);
                kit.Tube(root, middle, 0.028f, 0.036f, 6).Tube(middle, Faces.OnSkin(0.098f, 1.515f, 0.014f), 0.036f, 0.006f, 6);
                break;
            default: kit.Tube(root, Faces.OnSkin(0.068f, 1.568f, 0.01f), 0.019f, 0.009f, 5); break;
        }
    }
}
