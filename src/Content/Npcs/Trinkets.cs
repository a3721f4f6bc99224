/*
 * Draws small accessories into the mesh of a person. The public methods share one signature
 * because Role finds them by name from the words in its tables and makes delegates of them. Those
 * for the face build inside OnHead, and those for the body choose a bone with kit.On and often
 * take their sizes from the figure, so that they fit thin and stout people. Places are in the
 * model's own space: y is up, positive z is ahead, and the left side has negative x. Bone and
 * paint stay set on the kit until changed, so the order of calls matters.
 */
using static Tavrel.Content.Models.Faces;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>The small things by which somebody is known: the words of the columns "extras" and "carries".</summary>
internal static class Trinkets
{
    // ---- On the face ----

    public static void Glasses(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(Charcoal * 0.8f, 0).Both(() =>
    {
        // Eight straight pieces make the ring; Rim(8) is a full turn and falls on Rim(0), which
        // closes it.
        for (int i = 0; i < 8; i++) kit.Tube(Rim(i), Rim(i + 1), 0.005f, 0.005f, 3);
        // Rim(4) is the side nearest the nose and Rim(0) the one nearest the ear. From the first
        // goes half the bridge, to the middle of the face, and from the second the arm. Both
        // mirrors the halves into a whole.
        kit.Tube(new(0, EyeY + 0.012f, 0.182f), Rim(4), 0.005f, 0.005f, 3).Tube(Rim(0), new(0.15f, EyeY + 0.012f, 0.02f), 0.005f, 0.005f, 3);

        // The pattern with var always matches, so the default is never used; it is there to name
        // both results within one expression. The outer edge lies 0.024 further back than the
        // inner one, as the face curves.
        static Vector3 Rim(int i) => MathF.SinCos(i * MathF.Tau / 8) is var (up, aside)
            ? new(EyeX + aside * 0.045f, EyeY + up * 0.036f, 0.175f - aside * 0.012f) : default;
    }));

    public static void Shades(MeshKit kit, Outfit o, Look l)
    {
        // Glasses opens the head by itself, so it is called outside the OnHead below. The lens,
        // 0.09 by 0.07, is about as large as the rim, which reaches 0.045 and 0.036 from its
        // middle.
        Glasses(kit, o, l);
        OnHead(kit, () => kit.Both(() => Spot(kit.Paint(Charcoal * 0.5f, 0), EyeX, EyeY, 0.09f, 0.07f, layer: 10)));
    }

    /// <summary>Tinted glass before the eyes, which show through, with a glint across it.</summary>
    public static void Visor(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        // The lower and upper edge of the glass. At works out its share of the height from them,
        // so the points given to it should lie between the two.
        const float Low = 1.64f, High = 1.745f;
        kit.Shine(Titanium * 0.8f, 0.15f).Loft(10, new(Low, 0.31f, 0.325f, 0.3f, 0, 0.085f), new(High, 0.32f, 0.29f, 0.3f, 0, 0.08f));
        kit.Paint(Titanium * 0.56f, 0).Both(() => Oval(0.064f, 1.682f, 0.02f, 0.022f));
        // Two slanted strips, 0.02 and 0.007 wide with 0.01 between them. Both move 0.036 sideways
        // on their way up and stay 0.006 inside the edges of the glass.
        kit.Shine(Paper, 0.35f).Face(At(-0.052f, Low + 0.006f), At(-0.032f, Low + 0.006f), At(0.004f, High - 0.006f), At(-0.016f, High - 0.006f))
            .Face(At(-0.022f, Low + 0.006f), At(-0.015f, Low + 0.006f), At(0.021f, High - 0.006f), At(0.014f, High - 0.006f));

        void Oval(float x, float y, float wide, float high)
        {
            const int Corners = 8;
            // A fan of triangles from the middle, each point laid on the curved glass by At.
            for (int i = 0; i < Corners; i++) kit.Face(At(x, y), Rim(i), Rim(i + 1));

            Vector3 Rim(int i) => MathF.SinCos(i * MathF.Tau / Corners) is var (up, aside) ? At(x + aside * wide, y + up * high) : default;
        }

        static Vector3 At(float x, float y)
        {
            // At repeats the curve of the Loft above, so these numbers go with it: 0.155 and 0.16
            // are half its widths, 0.1625 and 0.145 half its depths, and the power comes from its
            // roundness of 0.3. Lift keeps what is drawn just off the glass.
            const float Power = 2 / (1 - 0.3f), Lift = 0.003f;
            float t = (y - Low) / (High - Low), half = float.Lerp(0.155f, 0.16f, t);
            // At the middle of the lower edge this gives 0.085 + 0.1625 + 0.003 = 0.2505. Beyond
            // half the width, the root would be of a negative number and give NaN.
            return new(x, y, float.Lerp(0.085f, 0.08f, t) + float.Lerp(0.1625f, 0.145f, t) * MathF.Pow(1 - MathF.Pow(MathF.Abs(x) / half, Power), 1 / Power) + Lift);
        }
    });

    public static void Patch(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        Spot(kit.Paint(Charcoal * 0.5f, 0), EyeX, EyeY, 0.08f, 0.062f, layer: 7);
        // The class has to be named, since Patch alone would mean the method of this class. The
        // strap is 0.01 high and slopes down towards the covered eye.
        Faces.Patch(kit, -0.1f, 0.135f, t => 1.715f - t * 0.06f, t => 1.725f - t * 0.06f, layer: 9, steps: 6);
    });

    /// <summary>
    /// Two fifths of the way from his own skin to red, so that it suits any tone.
    /// </summary>
    public static void Scar(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
        Faces.Patch(kit.Paint(Vector3.Lerp(o.Skin, Red, 0.4f), 0), -0.108f, -0.078f, t => 1.615f - t * 0.03f, t => 1.632f - t * 0.03f, steps: 2));

    public static void Freckles(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(o.Skin * 0.74f, 0).Both(() =>
    {
        // Four spots 0.016 apart, from 0.048 to 0.096, those with an odd number 0.013 lower. Both
        // repeats them on the other cheek.
        for (int i = 0; i < 4; i++) Spot(kit, 0.048f + i * 0.016f, 1.632f - i % 2 * 0.013f, 0.009f, 0.009f, steps: 2);
    }));

    /// <summary>Across a nose that has been in the way of something.</summary>
    public static void Plaster(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        // Slope tilts the strip: at x = 0.05 it is 0.008 higher, and at -0.05 as much lower.
        const float Middle = 1.652f, Half = 0.0115f, Slope = 0.16f;
        // The outer points follow the skin, and the two in the middle stand at a fixed depth so
        // that the strip bridges the nose.
        ReadOnlySpan<Vector3> over =
        [
            OnSkin(-0.05f, Middle, 0.004f), OnSkin(-0.034f, Middle, 0.012f), new(-0.017f, Middle, 0.208f), new(0.017f, Middle, 0.208f),
            OnSkin(0.034f, Middle, 0.012f), OnSkin(0.05f, Middle, 0.004f),
        ];
        kit.Paint(Paper, 0);
        // Starts at 1 because each piece joins a point to the one before it: six points, five
        // pieces.
        for (int i = 1; i < over.Length; i++) kit.Face(At(over[i - 1], -Half), At(over[i], -Half), At(over[i], Half), At(over[i - 1], Half));

        static Vector3 At(Vector3 place, float up) => place + new Vector3(0, up + Slope * place.X, 0);
    });

    /// <summary>Dried mud, smeared across a cheek. Its edge is ragged, and flecks lie beside it, or it would be taken for a mole or a shadow.</summary>
    public static void Dirt(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        kit.Paint(Vector3.Lerp(o.Skin, Rgb(0x4A3322), 0.52f), 0);
        // The two edges get different numbers of teeth, 8 and -11, so that they don't run in step
        // and look like a wavy ribbon.
        Faces.Patch(kit, 0.054f, 0.122f, t => Middle(t) - Edge(t, 8), t => Middle(t) + Edge(t, -11), steps: 10);
        Spot(kit, 0.046f, 1.622f, 0.009f, 0.008f, steps: 3);
        Spot(kit, 0.108f, 1.634f, 0.012f, 0.009f, steps: 3);

        static float Middle(float t) => 1.607f + 0.007f * t;
        // The root narrows the smear to nothing where t comes to 1 or -1. Max keeps a rounding
        // error from making it the root of a negative number.
        static float Edge(float t, float teeth) => 0.013f * MathF.Sqrt(MathF.Max(0, 1 - t * t)) * (1 + 0.45f * MathF.Sin(t * teeth));
    });

    /// <summary>Down the temple, and through the cloth. Where it has come through is each person's own.</summary>
    public static void Blood(MeshKit kit, Outfit o, Look l)
    {
        // Paints is named because Blood alone would mean this method. The place on the shirt comes
        // from the numbers of head, nose and cut, so it stays the same for the same face: a sum of
        // 7 leaves 3 and gives (0.07, 1.22).
        OnHead(kit, () => Spot(kit.Paint(Paints.Blood, 0), 0.112f, 1.7f, 0.018f, 0.12f, layer: 6));
        (float x, float y, float size) = (((int)o.Face.Head + (int)o.Face.Nose + (int)o.Face.Cut) % 4) switch
        {
            0 => (-0.1f, 1.13f, 0.075f), 1 => (0.09f, 1.1f, 0.085f), 2 => (-0.12f, 1.3f, 0.06f), _ => (0.07f, 1.22f, 0.065f),
        };
        // The shirt's own colour goes in, so that the edge of the stain blends with the cloth.
        Stain(kit.On(Bone.Chest), o, o.Shirt, x, y, size, lift: 0.03f);
    }

    /// <summary>
    /// A tube 0.01 long and 0.024 in radius is a disc. It hangs at the right ear alone, as there is
    /// no Both.
    /// </summary>
    public static void Earring(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => kit.Paint(Brass, 0).Tube(new(0.152f, 1.595f, 0.004f), new(0.162f, 1.595f, 0.004f), 0.024f, 0.024f, 6));

    public static void Tooth(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => Spot(kit.Shine(Steel, 0.6f), 0.016f, MouthY - 0.008f, 0.016f, 0.018f, 4));

    /// <summary>A corncob on a black stem, out beside the jaw: it shows before any skin and beard.</summary>
    public static void Pipe(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(Charcoal, 0)
        .Tube(new(0.035f, MouthY, 0.155f), new(0.125f, 1.525f, 0.27f), 0.011f, 0.011f, 5)
            .Paint(Mustard * 1.15f, 0.03f).Tube(new(0.13f, 1.505f, 0.275f), new(0.13f, 1.585f, 0.275f), 0.03f, 0.036f, 7)
            .Paint(Charcoal, 0).Tube(new(0.13f, 1.583f, 0.275f), new(0.13f, 1.596f, 0.275f), 0.037f, 0.034f, 7));

    /// <summary>Between his teeth, unlit.</summary>
    public static void Match(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(Paper, 0)
        .Tube(new(0.03f, MouthY, 0.155f), new(0.085f, MouthY - 0.014f, 0.255f), 0.007f, 0.007f, 4).Paint(Red, 0)
            .Blob(new(0.087f, MouthY - 0.015f, 0.259f), new(0.022f), 0, 0));

    /// <summary>A jeweller's, held by the brow.</summary>
    public static void Loupe(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
        kit.Paint(Charcoal, 0).Tube(new(EyeX, EyeY, 0.135f), new(EyeX + 0.004f, EyeY, 0.205f), 0.034f, 0.046f, 8)
            .Paint(Brass, 0).Tube(new(EyeX + 0.004f, EyeY, 0.2f), new(EyeX + 0.005f, EyeY, 0.215f), 0.051f, 0.051f, 8)
            .Shine(Glass, 0.5f).Tube(new(EyeX + 0.005f, EyeY, 0.21f), new(EyeX + 0.005f, EyeY, 0.219f), 0.04f, 0.04f, 8));

    /// <summary>Behind the ear.</summary>
    public static void Daisy(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        // From here on, places are measured from the middle of the flower and turned with it. This
        // ends with the lambda, before OnHead lets go of the head.
        using var heart = kit.At(new(-0.165f, 1.775f, 0.115f), new(0, -35, 0));
        for (int i = 0; i < 6; i++)
        {
            var (up, aside) = MathF.SinCos(i * MathF.Tau / 6);
            kit.Paint(Paper, 0).Blob(new(aside * 0.045f, up * 0.045f, 0), new(0.055f, 0.055f, 0.025f), 0, 0);
        }
        // Set 0.012 forward, so that the heart stands out from the petals.
        kit.Paint(Mustard, 0).Blob(new(0, 0, 0.012f), new(0.05f, 0.05f, 0.035f), 0, 0);
    });

    public static void Pencil(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => kit.Paint(Mustard, 0).Tube(new(0.165f, 1.68f, -0.06f), new(0.16f, 1.73f, 0.11f), 0.01f, 0.008f, 4));

    /// <summary>
    /// The two pieces meet at the same point with the same radius of 0.055, so vane and tip join
    /// without a step.
    /// </summary>
    public static void Feather(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
        kit.Paint(Paper).Tube(new(0.15f, 1.82f, 0), new(0.24f, 2.05f, -0.16f), 0.02f, 0.055f, 4)
            .Paint(Navy).Tube(new(0.24f, 2.05f, -0.16f), new(0.28f, 2.12f, -0.32f), 0.055f, 0.005f, 4));

    public static void Wreath(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        // An even number, so that the two colours still alternate where the ring closes.
        for (int i = 0; i < 10; i++)
        {
            var (ahead, aside) = MathF.SinCos(i * MathF.Tau / 10);
            kit.Paint(i % 2 == 0 ? Flower : Violet, 0.05f).Blob(new(aside * 0.155f, 1.835f, ahead * 0.16f), new(0.085f), 0.1f, 0);
        }
    });

    /// <summary>Over the left shoulder, tied off with a band.</summary>
    public static void Braid(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        Vector3 from = new(-0.13f, 1.6f, -0.03f), to = new(-0.13f, 1.2f, 0.17f);
        for (int i = 0; i < 8; i++)
        {
            // Divided by 7 and not 8, so that the last of the eight lumps lies right at the end.
            // The f keeps it from being a division of integers, which would give 0 until the last.
            float share = i / 7f;
            // Odd and even lumps lie 0.012 to either side, which makes the plait. The sine is 0 at
            // both ends and pushes the middle 0.06 forward, over the shoulder.
            var at = Vector3.Lerp(from, to, share) + new Vector3(i % 2 == 0 ? 0.012f : -0.012f, 0, 0.06f * MathF.Sin(share * MathF.PI));
            kit.Paint(o.Hair * (i % 2 == 0 ? 1 : 0.9f), 0.03f).Blob(at, new Vector3(0.125f, 0.115f, 0.1f) * (1 - 0.35f * share), 0.03f, 1);
        }
        // The band lies from 0.035 to 0.06 below the end, and the tuft starts at 0.05, inside it,
        // so that no gap shows.
        kit.Paint(l.Trim, 0).Tube(to - new Vector3(0, 0.035f, 0), to - new Vector3(0, 0.06f, 0), 0.03f, 0.03f, 6)
            .Paint(o.Hair, 0.03f).Tube(to - new Vector3(0, 0.05f, 0), to - new Vector3(0, 0.14f, -0.01f), 0.028f, 0.006f, 5);
    });

    // ---- On the body ----

    /// <summary>A dressing round the left upper arm, tied off, with a little that has come through.</summary>
    public static void BoundArm(MeshKit kit, Outfit o, Look l)
    {
        // x is the middle of the arm, moved out with the figure as the arm itself is. What lies on
        // the surface is scaled by limbs: the knot starts 0.085 out, half the dressing's width of
        // 0.17 at that height.
        float limbs = o.Figure.UpperArms, x = -0.264f - People.ArmShift(o.Figure);
        kit.On(Bone.ArmL).Paint(Paints.Linen * 1.05f, 0.02f).Loft(8, Ring(1.13f, 0.152f), Ring(1.19f, 0.17f), Ring(1.26f, 0.178f))
            .Tube(new(x - 0.085f * limbs, 1.2f, 0.02f), new(x - 0.13f * limbs, 1.13f, 0.05f), 0.012f, 0.022f, 4)
            .Paint(Paints.Blood * 0.9f, 0).Blob(new(x - 0.03f, 1.2f, 0.078f * limbs), new(0.075f, 0.06f, 0.03f), 0.2f, 0);

        Ring Ring(float y, float width) => new(y, width * limbs, width * limbs, 0, x);
    }

    /// <summary>Round the waist, over whatever he wears, and soaked at one side.</summary>
    public static void BoundBelly(MeshKit kit, Outfit o, Look l)
    {
        // The two turns overlap between 1.12 and 1.13, so that no cloth shows between them, and
        // the lower one stands 0.002 further out.
        People.Shell(kit.On(Bone.Chest).Paint(Paints.Linen * 1.05f, 0.02f), o, 1.05f, 1.13f, 0.042f);
        People.Shell(kit.Paint(Paints.Linen * 0.94f, 0.02f), o, 1.12f, 1.19f, 0.04f);
        // The lift of 0.05 is more than that of the dressing, 0.042, or the stain would vanish
        // under it.
        Stain(kit, o, Paints.Linen, -0.07f, 1.12f, 0.055f, lift: 0.05f);
    }

    /// <summary>Round the right thigh.</summary>
    public static void BoundThigh(MeshKit kit, Outfit o, Look l)
    {
        // The leg's thickness scales the dressing and the depth of the stain, while the middle of
        // the leg stays where it is.
        float limbs = o.Figure.Legs;
        kit.On(Bone.LegR).Paint(Paints.Linen * 1.05f, 0.02f)
            .Loft(8, new(0.6f, 0.205f * limbs, 0.215f * limbs, 0, 0.112f), new(0.73f, 0.222f * limbs, 0.24f * limbs, 0, 0.108f))
            .Paint(Paints.Blood * 0.9f, 0).Blob(new(0.1f, 0.67f, 0.108f * limbs), new(0.09f, 0.075f, 0.03f), 0.2f, 0);
    }

    /// <summary>Two slats along the left shin, and what was at hand to tie them with.</summary>
    public static void Splint(MeshKit kit, Outfit o, Look l)
    {
        float limbs = o.Figure.Legs, x = -0.117f;
        kit.On(Bone.KneeL).Paint(Plank, 0.03f);
        // Each slat reaches from 0.07 to 0.53 in height, so both ties below cross it.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) kit.Box(new(x + side * 0.108f * limbs, 0.3f, 0.01f), new(0.024f, 0.46f, 0.06f));
        kit.Paint(Paints.Linen * 1.05f, 0.02f);
        // Wide enough to go round the slats: with limbs at 1 they end 0.108 + 0.012 = 0.12 from
        // the middle, and the tie is 0.1225 there.
        foreach (float y in (ReadOnlySpan<float>)[0.15f, 0.38f])
            kit.Loft(8, new(y, 0.245f * limbs, 0.225f * limbs, 0.2f, x), new(y + 0.07f, 0.25f * limbs, 0.23f * limbs, 0.2f, x));
    }

    /// <summary>What has soaked into cloth: dark where it is thick, and the cloth's own colour still in it at its ragged edge.</summary>
    private static void Stain(MeshKit kit, Outfit o, Vector3 cloth, float x, float y, float size, float lift)
    {
        const int Corners = 9;
        // Three patches from large and pale to small and dark. Each lies 0.003 above the last, so
        // that they don't flicker in the same plane.
        Patch(Soaked(0.25f), size * 1.1f, lift);
        Patch(Soaked(0.5f), size * 0.85f, lift + 0.003f);
        Patch(Soaked(0.75f), size * 0.5f, lift + 0.006f);

        Vector3 Soaked(float share) => Vector3.Lerp(cloth * (1 - 0.5f * share), Paints.Blood * 0.6f, share);

        void Patch(Vector3 colour, float radius, float above)
        {
            kit.Paint(colour, 0);
            // Corner 0 with radius 0 is the middle, and the triangles fan out from it.
            for (int i = 0; i < Corners; i++) kit.Face(At(0, 0, above), At(i, radius, above), At(i + 1, radius, above));
        }

        // It has run down more than up.
        Vector3 At(int corner, float radius, float above)
        {
            // The remainder turns corner 9 back into corner 0, so the outline closes exactly.
            var (up, aside) = MathF.SinCos(corner % Corners * MathF.Tau / Corners);
            // Corners 1, 4 and 7 are drawn in to 0.72, which makes the edge ragged. For a radius
            // of 0.1, corner 6 points down and gets 0.135, while corner 2 points up and gets 0.09.
            float ragged = radius * (corner % Corners % 3 == 1 ? 0.72f : 1) * (up < 0 ? 1.35f : 0.9f);
            Vector3 place = new(x + aside * ragged * 0.85f, y + up * ragged, 0);
            // The depth is asked for at each corner's own place, so that the stain bends with the
            // body.
            return place with { Z = People.Front(o.Figure, place.X, place.Y) + above };
        }
    }

    public static void Strap(MeshKit kit, Outfit o, Look l) => Clothes.Sling(kit, o.Figure, Leather * 0.85f);

    /// <summary>A sailor's, round the chest and the sleeves.</summary>
    public static void Stripes(MeshKit kit, Outfit o, Look l)
    {
        // Gives four stripes, at 1.13, 1.205, 1.28 and 1.355; the next would be at 1.43, past the
        // end.
        for (float y = 1.13f; y < 1.42f; y += 0.075f)
        {
            People.Shell(kit.On(Bone.Chest).Paint(Navy, 0), o, y, y + 0.03f, 0.003f);
            if (y > 1.36f) continue;
            kit.Both(() => People.Band(kit, o.Figure, y, y + 0.03f, 0.002f));
        }
    }

    /// <summary>For the neck of somebody who sleeps sitting. Open at the front.</summary>
    public static void Pillow(MeshKit kit, Outfit o, Look l)
    {
        // Builds one half from the nape forward, which Both mirrors. The lump at the last point
        // rounds off the open end.
        kit.On(Bone.Chest).Paint(Mustard, 0.02f).Both(() =>
        {
            kit.Bow(8, (Round(0), 0.072f), (Round(2), 0.072f), (Round(4), 0.072f));
            kit.Blob(Round(4), new(0.15f), 0, 1);
        });

        // Step 0 is right behind the neck, at x = 0 and z = -0.14, where the halves meet. Step 4
        // comes to x = 0.09 and z = 0.13, which leaves the gap in front.
        static Vector3 Round(int step) => MathF.SinCos((step * 0.2f - 0.5f) * MathF.PI) is var (ahead, aside)
            ? new(aside * 0.155f, 1.475f - step * 0.008f, ahead * 0.15f + 0.01f) : default;
    }

    /// <summary>A vet's, against licking.</summary>
    public static void Funnel(MeshKit kit, Outfit o, Look l)
    {
        const int Sides = 12;
        kit.On(Bone.Neck).Paint(Paper, 0.01f);
        for (int i = 0; i < Sides; i++)
        {
            // One panel between the narrow ring at the neck and the wide one. Rim lowers the wide
            // ring by 0.28 * 0.2 = 0.056 at the front and raises it as much behind, while the
            // narrow ring stays level.
            Vector3 a = Rim(i, 0.11f, 1.43f), b = Rim(i + 1, 0.11f, 1.43f), c = Rim(i + 1, 0.31f, 1.56f), d = Rim(i, 0.31f, 1.56f);
            // Drawn twice with the corners in opposite order, since the funnel is seen from inside
            // as well as outside.
            kit.Face(a, d, c, b).Face(b, c, d, a);
        }
        for (int i = 0; i < Sides; i++) kit.Paint(Teal, 0).Tube(Rim(i, 0.31f, 1.56f), Rim(i + 1, 0.31f, 1.56f), 0.011f, 0.011f, 4);

        // Lower at the front, so that he sees where he goes.
        static Vector3 Rim(int i, float radius, float y) => MathF.SinCos(i * MathF.Tau / Sides) is var (ahead, aside)
            ? new(aside * radius, y - 0.28f * ahead * (radius - 0.11f), ahead * radius) : default;
    }

    /// <summary>A tailor's measure round the neck, and a cushion of pins at the wrist.</summary>
    public static void Tape(MeshKit kit, Outfit o, Look l)
    {
        kit.On(Bone.Chest).Paint(Mustard * 1.1f, 0).Both(() =>
        {
            Vector3 neck = new(0.1f, 1.475f, -0.02f);
            kit.Tube(neck, At(0.095f, 1.38f), 0.02f, 0.02f, 4).Tube(new(0, 1.475f, -0.11f), neck, 0.02f, 0.02f, 4);
        });
        // The ends hang unevenly: the right one stops at 1.22 and the left one at 0.98.
        foreach (var (side, end) in (ReadOnlySpan<(int, float)>)[(1, 1.22f), (-1, 0.98f)])
        {
            kit.Paint(Mustard * 1.1f, 0).Tube(At(side * 0.095f, 1.38f), At(side * 0.08f, end), 0.02f, 0.02f, 4);
            kit.Paint(Charcoal, 0);
            // A mark at each 0.05 down from 1.36, as long as the tape lasts: three on the short
            // end and eight on the long one.
            for (float y = 1.36f; y > end; y -= 0.05f) kit.Box(At(side * 0.09f, y) + new Vector3(0, 0, 0.014f), new(0.03f, 0.008f, 0.014f));
        }
        kit.On(Bone.ElbowL).Paint(Red, 0).Blob(Wrist(o) - new Vector3(0.045f, 0, 0), new(0.07f, 0.085f, 0.085f), 0, 0);

        // Follows the front of this figure at each point, so that the tape neither sinks into a
        // stout chest nor floats before a thin one.
        Vector3 At(float x, float y) => new(x, y, People.Front(o.Figure, x, y) + 0.014f);
    }

    /// <summary>At the left wrist. It is still going.</summary>
    public static void Watch(MeshKit kit, Outfit o, Look l)
    {
        // The strap's radius grows with the limbs, and case and dial are placed from it.
        float thick = 0.047f * o.Figure.Limbs;
        var wrist = Wrist(o);
        // The case begins inside the strap, at 0.8 of its radius, so that it looks attached. The
        // dial ends 0.003 further out than the case and so shows. Minus x is the outer side of
        // this wrist.
        kit.On(Bone.ElbowL).Paint(Leather * 0.7f, 0).Tube(wrist - new Vector3(0, 0.016f, 0), wrist + new Vector3(0, 0.016f, 0), thick, thick, 8)
            .Paint(Steel, 0).Tube(wrist - new Vector3(thick * 0.8f, 0, 0), wrist - new Vector3(thick + 0.014f, 0, 0), 0.032f, 0.03f, 8)
            .Paint(Paper, 0).Tube(wrist - new Vector3(thick + 0.01f, 0, 0), wrist - new Vector3(thick + 0.017f, 0, 0), 0.023f, 0.023f, 8);
    }

    public static void Card(MeshKit kit, Outfit o, Look l) =>
        kit.On(Bone.Chest).Paint(Paper).Box(new(0, 1.2f, Attire.Depth(o, 1.2f) + 0.05f), new(0.11f, 0.17f, 0.015f));

    public static void Pack(MeshKit kit, Outfit o, Look l)
    {
        // A copy with colours of its own, so the pack doesn't take on those of his clothes, and
        // the look stays as it was for the other garments.
        var pack = l with { Size = 1, First = Olive, Second = Khaki, Trim = Leather };
        Bodywear.SackFor(o.Figure, kit, pack, above: 0.036f);
        Bodywear.Roll(kit, pack);
    }

    /// <summary>A whole shop on one back.</summary>
    public static void Wares(MeshKit kit, Outfit o, Look l)
    {
        // The same pack at 1.6 times the size. The flasks take another copy, with steel in place
        // of red.
        var pack = l with { Size = 1.6f, First = Sacking, Second = Red, Trim = Brass };
        Bodywear.SackFor(o.Figure, kit, pack, above: 0.036f);
        Bodywear.Roll(kit, pack);
        Bodywear.Flasks(kit, pack with { Second = Steel });
    }

    /// <summary>
    /// One tank and its glowing top to the right of the spine; Both adds the other.
    /// </summary>
    public static void Tanks(MeshKit kit, Outfit o, Look l) => kit.On(Bone.Chest).Both(() =>
        kit.Paint(Copper).Tube(new(0.1f, 1.05f, -0.23f), new(0.1f, 1.42f, -0.23f), 0.09f, 0.09f, 8)
            .Shine(Slime, 0.7f).Blob(new(0.1f, 1.48f, -0.23f), new(0.15f), 0, 0));

    public static void Satchel(MeshKit kit, Outfit o, Look l)
    {
        // The bag brings its own strap, so a cell that names the satchel needn't name the strap
        // too.
        Strap(kit, o, l);
        Bodywear.Postbag(kit, l with { First = Red, Trim = Brass });
    }

    /// <summary>In the colour of the trim: from above it is most of the person.</summary>
    public static void Cape(MeshKit kit, Outfit o, Look l) => Clothes.Cape(kit, l.Trim);

    /// <summary>Flat on the back, the muzzle beside an ear.</summary>
    public static void Rifle(MeshKit kit, Outfit o, Look l)
    {
        // The depth of the trunk at this height sets how far back the rifle lies: half of it
        // behind the middle, and 0.075 more.
        var back = People.TrunkAt(o.Figure, 1.25f);
        // What follows is in the rifle's own space, with y along the barrel and the butt at the
        // negative end. The turn of -28 degrees slants the whole of it.
        using var slung = kit.On(Bone.Chest).At(new(0.02f, 1.2f, back.Z - back.Depth / 2 - 0.075f), new(0, 0, -28));
        // Butt and grip share the edge at -0.18, and the fore-end, 0.54 long round 0.18, starts at
        // -0.09 where the grip stops. Moving one of them opens a gap.
        kit.Paint(PlankDark, 0.02f).Slab(0.055f, new(-0.08f, -0.42f), new(0.034f, -0.42f), new(0.03f, -0.18f), new(-0.045f, -0.18f))
            .Slab(0.045f, new(-0.045f, -0.18f), new(0.03f, -0.18f), new(0.014f, -0.09f), new(-0.028f, -0.09f))
            .Box(new(-0.006f, 0.18f, 0), new(0.058f, 0.54f, 0.05f), 0.01f, 0.82f);
        kit.Paint(Iron).Box(new(0.012f, -0.03f, 0), new(0.05f, 0.16f, 0.044f), 0.006f).Box(new(-0.023f, -0.43f, 0), new(0.116f, 0.02f, 0.058f))
            .Tube(new(0.01f, 0, 0), new(0.01f, 0.6f, 0), 0.019f, 0.015f, 7).Tube(new(0.01f, 0.57f, 0), new(0.01f, 0.61f, 0), 0.022f, 0.022f, 7)
            .Box(new(0.034f, 0.55f, 0), new(0.03f, 0.024f, 0.012f)).Tube(new(0.02f, -0.06f, 0), new(0.04f, -0.085f, -0.07f), 0.009f, 0.009f, 4)
            .Blob(new(0.04f, -0.087f, -0.075f), new(0.034f), 0, 0);
        // Slightly wider than the wood, 0.066 against 0.058, so that the bands show round it.
        kit.Paint(Brass, 0).Box(new(-0.006f, 0.17f, 0), new(0.066f, 0.022f, 0.058f)).Box(new(-0.005f, 0.4f, 0), new(0.062f, 0.022f, 0.054f));
    }

    public static void Camera(MeshKit kit, Outfit o, Look l)
    {
        float front = Attire.Depth(o, 1.2f);
        // The lens starts at 0.06, inside the case, which reaches to 0.075, and so there is no gap
        // between them.
        kit.On(Bone.Chest).Paint(Steel).Box(new(0, 1.2f, front + 0.04f), new(0.2f, 0.12f, 0.07f), 0.01f)
            .Paint(Charcoal).Tube(new(0, 1.2f, front + 0.06f), new(0, 1.2f, front + 0.16f), 0.045f, 0.05f, 8);
    }

    public static void Epaulettes(MeshKit kit, Outfit o, Look l) => Bodywear.Epaulettes(kit, l with { Trim = Brass });

    /// <summary>
    /// The left wrist, moved out with the arm of the figure. Tape and Watch choose Bone.ElbowL
    /// before they draw here, so that their things move with the forearm.
    /// </summary>
    private static Vector3 Wrist(Outfit o) => new(-0.283f - People.ArmShift(o.Figure), 0.85f, 0.005f);

    /// <summary>
    /// The using ends the head's placement once build is done, even if it throws, so that later
    /// garments aren't built on the head.
    /// </summary>
    private static void OnHead(MeshKit kit, Action build)
    {
        using (People.OnHead(kit)) build();
    }
}
