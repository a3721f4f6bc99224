/*
 * Builds hats as coloured mesh pieces: a method adds lofts, tubes, boxes and blobs to the MeshKit
 * it is given, tinted from the First colour of the Look. Where no placing is open, heights count
 * from the feet, so a hat sits at about 1.75 and above. A placing from At or Pushed is held in a
 * using variable and moves what is drawn after it until the method ends, but nothing drawn before.
 * The paint set last also holds for the pieces that follow, so the order of calls matters twice
 * over.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>The hats of the cast, by the word in the column "hat", in the measures of <see cref="People.OnHead"/>.</summary>
internal static class Millinery
{
    /// <summary>Of eight pieces that meet under a button, high at the back and drawn down to the peak.</summary>
    public static void Flatcap(MeshKit kit, Look l)
    {
        Hats.Peak(kit, l.First * 0.55f, 1.768f, 0.16f);
        kit.Paint(l.First * 0.6f, 0).Loft(10, new(1.765f, 0.335f, 0.35f, 0.2f), new(1.805f, 0.338f, 0.353f, 0.2f));
        // Peak and band are drawn already and stay level; only the crown tips. Six degrees bring
        // its front edge, some 0.23 out, about 0.024 down and lift the back as much. Heights from
        // here on count from 1.795.
        using var forward = kit.At(new(0, 1.795f, 0), new(6, 0, 0));
        // Marks where the crown begins, so that the shading below leaves peak and band alone.
        int from = kit.Corners.Count;
        kit.Paint(l.First, 0).Loft(8, new(0, 0.335f, 0.35f), new(0.04f, 0.43f, 0.455f, 0, 0, 0.012f), new(0.085f, 0.41f, 0.43f, 0, 0, 0.002f),
            new(0.13f, 0.24f, 0.25f, 0, 0, -0.01f), new(0.142f, 0.03f, 0.03f, 0, 0, -0.01f));
        // Three corners in a row make one triangle, hence the step of three.
        for (int i = from; i < kit.Corners.Count; i += 3)
        {
            // The direction of the middle picks one of eight sectors of 45 degrees, and a triangle
            // gets one shade even if it touches a border. At 50 degrees the quotient 1.11 rounds
            // to 1 and is darkened; at -170 it rounds to -4 and is left.
            var middle = (kit.Corners[i].Place + kit.Corners[i + 1].Place + kit.Corners[i + 2].Place) / 3;
            // An odd negative sector leaves -1, not 1, so the test has to be against 0.
            if ((int)MathF.Round(MathF.Atan2(middle.Z, middle.X) / (MathF.PI / 4)) % 2 == 0) continue;
            for (int k = i; k < i + 3; k++) kit.Corners[k] = kit.Corners[k] with { Colour = kit.Corners[k].Colour * 0.8f };
        }
        // Added after the loop, so the button keeps its own paint.
        kit.Paint(l.First * 0.6f, 0).Blob(new(0, 0.145f, -0.01f), new(0.05f, 0.03f, 0.05f), 0, 0);
    }

    /// <summary>
    /// The cap starts at 1.81, just inside the cuff that ends at 1.815, so no gap opens between
    /// them. Bobble builds on these measures.
    /// </summary>
    public static void Beanie(MeshKit kit, Look l) =>
        kit.Paint(l.First * 0.82f).Loft(10, new(1.755f, 0.345f, 0.36f, 0.2f), new(1.815f, 0.35f, 0.365f, 0.2f))
        .Paint(l.First).Loft(10, new(1.81f, 0.33f, 0.345f, 0.2f), new(1.9f, 0.27f, 0.29f), new(1.96f, 0.1f, 0.11f, 0, 0, -0.03f));

    public static void Bandage(MeshKit kit, Look l)
    {
        // Both the band and the stain are drawn under this tilt, so they stay together if the
        // angle changes.
        using var tilt = kit.At(new(0, 1.785f, 0), new(0, 0, 9));
        kit.Paint(l.First).Loft(10, new(-0.035f, 0.335f, 0.35f, 0.2f), new(0.04f, 0.325f, 0.345f, 0.2f))
            .Paint(Blood, 0).Blob(new(0.09f, 0, 0.145f), new(0.07f, 0.05f, 0.03f), 0.2f, 0);
    }

    /// <summary>Over one eye.</summary>
    public static void Eyeband(MeshKit kit, Look l)
    {
        // The roll makes the band miss one eye: at 0.062 to either side its centre line lies about
        // 0.04 higher or lower than in the middle.
        using var tilt = kit.At(new(0, 1.716f, 0), new(0, 0, 33));
        kit.Paint(l.First).Loft(12, new(-0.04f, 0.345f, 0.36f, 0.2f), new(0.042f, 0.345f, 0.36f, 0.2f));
    }

    /// <summary>Under the chin and over the top, as for a toothache.</summary>
    public static void Jawband(MeshKit kit, Look l)
    {
        // A loft grows upwards; a quarter turn lays that axis from front to back, so the ring
        // stands upright. Its depth of 0.5 becomes height, from about 1.45 under the chin to 1.95,
        // and the two loose ends come out on top.
        using var upright = kit.At(new(0, 1.7f, -0.005f), new(90, 0, 0));
        kit.Paint(l.First).Loft(14, new(-0.05f, 0.35f, 0.5f, 0.15f), new(0.045f, 0.35f, 0.5f, 0.15f))
            .Both(() => kit.Tube(new(0.005f, 0, -0.24f), new(0.1f, 0.01f, -0.35f), 0.02f, 0.038f, 4));
    }

    /// <summary>From a road: on a square foot, with two white bands and a blunt end.</summary>
    public static void Cone(MeshKit kit, Look l)
    {
        using var back = Pushed(kit, 12);
        kit.Paint(l.First * 0.8f, 0).Box(new(0, 1.785f, 0), new(0.46f, 0.05f, 0.46f), 0.012f)
            .Paint(l.First).Lathe(10, (1.8f, 0.195f), (2.12f, 0.06f), (2.125f, 0.04f)).Paint(Paper * 1.1f, 0);
        // These bands take the Paper paint set at the end of the chain above.
        foreach (float y in (ReadOnlySpan<float>)[1.87f, 1.99f]) kit.Lathe(10, (y, Wide(y)), (y + 0.06f, Wide(y + 0.06f)));

        // Follows the slope of the cone, 0.135 in 0.32 or about 0.42, but 0.008 further out, so
        // the bands are not swallowed. At 1.87 it gives 0.174 where the cone has about 0.166.
        // Change it together with the cone.
        static float Wide(float y) => 0.203f - (y - 1.8f) * 0.42f;
    }

    /// <summary>A fisherman's for rain: low and round, with a brim all about that is longest over the neck.</summary>
    public static void Souwester(MeshKit kit, Look l)
    {
        using var back = Pushed(kit, 10);
        // The brim is set back by 0.035: with a depth of 0.64 it reaches about 0.285 to the front
        // and 0.355 over the neck.
        kit.Paint(l.First * 0.82f, 0).Loft(12, new(1.75f, 0.36f, 0.38f), new(1.755f, 0.6f, 0.64f, 0, 0, -0.035f), new(1.77f, 0.6f, 0.64f, 0, 0, -0.035f))
            .Paint(l.First).Loft(12, new(1.77f, 0.59f, 0.63f, 0, 0, -0.035f), new(1.82f, 0.39f, 0.41f), new(1.89f, 0.35f, 0.37f),
                new(1.95f, 0.2f, 0.22f));
    }

    public static void Cap(MeshKit kit, Look l)
    {
        // Opened before anything is drawn, so that badge and peak tilt along with the cap.
        using var back = Pushed(kit, 7);
        kit.Paint(Charcoal).Loft(10, new(1.775f, 0.335f, 0.355f, 0.2f), new(1.84f, 0.335f, 0.355f, 0.2f))
            .Paint(l.First).Loft(10, new(1.835f, 0.34f, 0.36f), new(1.895f, 0.45f, 0.46f), new(1.93f, 0.4f, 0.41f))
            .Paint(Brass, 0).Box(new(0, 1.85f, 0.19f), new(0.055f, 0.055f, 0.02f));
        Hats.Peak(kit, Charcoal * 0.8f, 1.785f, 0.16f);
    }

    public static void Toque(MeshKit kit, Look l) =>
        kit.Paint(l.First, 0.03f).Loft(10, new(1.77f, 0.335f, 0.35f, 0.2f), new(1.87f, 0.315f, 0.335f, 0.2f),
        new(1.93f, 0.43f, 0.44f), new(2.03f, 0.44f, 0.45f), new(2.08f, 0.28f, 0.29f));

    /// <summary>Pushed up onto the brow.</summary>
    public static void Goggles(MeshKit kit, Look l)
    {
        kit.Paint(l.First).Loft(10, new(1.79f, 0.345f, 0.36f, 0.2f), new(1.83f, 0.325f, 0.345f, 0.2f));
        // The glass begins just inside the end of the brass tube and stands out 0.007 beyond it;
        // being narrower, 0.04 against 0.052, it leaves a rim of brass.
        kit.Both(() => kit.Paint(Brass).Tube(new(0.062f, 1.81f, 0.13f), new(0.066f, 1.84f, 0.2f), 0.052f, 0.052f, 8)
            .Shine(Glass, 0.4f).Tube(new(0.066f, 1.838f, 0.196f), new(0.067f, 1.843f, 0.207f), 0.04f, 0.04f, 8));
    }

    public static void Bandana(MeshKit kit, Look l)
    {
        kit.Paint(l.First).Loft(10, new(1.76f, 0.335f, 0.35f, 0.2f), new(1.85f, 0.3f, 0.325f, 0.2f), new(1.915f, 0.15f, 0.17f));
        Headwear.Knot(kit, l);
    }

    public static void Helmet(MeshKit kit, Look l)
    {
        using var back = Pushed(kit, 11);
        Headwear.Rim(kit, l);
        Headwear.Dome(kit, l);
        // The changed Look is a copy, so only the crest gets the lighter trim; rim and dome were
        // drawn with the one handed in.
        Headwear.Crest(kit, l with { Trim = l.First * 1.1f });
    }

    /// <summary>A miner's: close, with a lamp and a short peak.</summary>
    public static void Lamphelmet(MeshKit kit, Look l)
    {
        using var back = Pushed(kit, 9);
        kit.Paint(l.First).Loft(10, new(1.765f, 0.375f, 0.4f, 0.2f), new(1.87f, 0.36f, 0.385f, 0.2f), new(1.95f, 0.2f, 0.22f))
            .Paint(l.First * 0.78f).Loft(10, new(1.76f, 0.39f, 0.415f, 0.2f), new(1.785f, 0.39f, 0.415f, 0.2f));
        Hats.Peak(kit, l.First * 0.7f, 1.775f, 0.16f);
        // The lamp reads its colours from Second and Trim, which are replaced in a copy, so the
        // colours of the cast member don't reach it.
        Headwear.Lamp(kit, l with { Second = Iron, Trim = LampLight });
    }

    /// <summary>Lined with fleece, its flaps tied up by nobody.</summary>
    public static void Earflaps(MeshKit kit, Look l)
    {
        kit.Paint(l.First).Loft(10, new(1.78f, 0.36f, 0.38f, 0.2f), new(1.9f, 0.31f, 0.33f, 0.2f), new(1.96f, 0.16f, 0.17f))
            .Paint(Linen, 0.04f).Blob(new(0, 1.845f, 0.16f), new(0.29f, 0.14f, 0.1f), 0.08f)
            .Both(() => kit.Blob(new(0.172f, 1.715f, -0.015f), new(0.085f, 0.25f, 0.175f), 0.08f));
    }

    /// <summary>Knitted by somebody who had time.</summary>
    public static void Bobble(MeshKit kit, Look l)
    {
        Beanie(kit, l);
        // The stripe must stay wider than the Beanie beneath: at 1.85 that is about 0.303 across,
        // the stripe 0.325. The bobble reaches down to about 1.925, so the tip at 1.96 is sunk in
        // it.
        kit.Paint(Paper, 0.04f).Loft(10, new(1.85f, 0.325f, 0.345f, 0.1f), new(1.88f, 0.305f, 0.325f, 0.1f))
            .Blob(new(0, 2, -0.035f), new(0.15f), 0.1f, 1);
    }

    /// <summary>A welder's mask, pushed up over a cloth cap.</summary>
    public static void Welder(MeshKit kit, Look l)
    {
        kit.Paint(Charcoal).Loft(10, new(1.765f, 0.335f, 0.35f, 0.2f), new(1.86f, 0.3f, 0.325f, 0.2f), new(1.925f, 0.15f, 0.17f));
        kit.Both(() => kit.Paint(Iron).Tube(new(0.16f, 1.8f, 0.01f), new(0.185f, 1.8f, 0.01f), 0.035f, 0.03f, 6));
        // Hinges the mask at the brow: what lies above this point leans back over the cap. The
        // side pivots are drawn before it and stay upright.
        using var up = kit.At(new(0, 1.8f, 0.185f), new(-38, 0, 0));
        // Plate, frame and glass each end a little further forward, at about 0.035, 0.044 and
        // 0.05, or the inner ones would vanish in the plate.
        kit.Paint(l.First).Box(new(0, 0.14f, 0), new(0.31f, 0.3f, 0.07f), 0.03f, 0.85f)
            .Paint(Charcoal * 0.6f, 0).Box(new(0, 0.15f, 0.034f), new(0.2f, 0.1f, 0.02f))
            .Shine(Glass, 0.25f).Box(new(0, 0.15f, 0.042f), new(0.16f, 0.06f, 0.015f));
    }

    public static void Beret(MeshKit kit, Look l)
    {
        // Slides the beret towards positive x and lets that side hang, by about 0.05 at its
        // widest.
        using var tilt = kit.At(new(0.02f, 1.81f, 0), new(0, 0, -13));
        kit.Paint(l.First).Lathe(10, (-0.01f, 0.165f), (0.05f, 0.225f), (0.105f, 0.14f), (0.11f, 0.015f), (0.15f, 0.01f));
    }

    public static void Brim(MeshKit kit, Look l)
    {
        Headwear.Brim(kit, l);
        Headwear.Crown(kit, l);
        // The height of this band is fixed here, while brim and crown come from Headwear; a change
        // there has to be matched here.
        kit.Paint(l.First * 0.5f).Loft(8, new(1.8f, 0.375f, 0.395f), new(1.845f, 0.36f, 0.385f));
    }

    /// <summary>Leaves the face free.</summary>
    public static void Hood(MeshKit kit, Look l) => kit.Paint(l.First).Loft(10, new(1.44f, 0.36f, 0.24f, 0.3f, 0, -0.07f),
        new(1.58f, 0.39f, 0.3f, 0.3f, 0, -0.06f), new(1.74f, 0.385f, 0.33f, 0.3f, 0, -0.05f), new(1.78f, 0.37f, 0.42f, 0.3f),
        new(1.88f, 0.3f, 0.35f, 0.2f, 0, -0.02f), new(1.95f, 0.08f, 0.1f, 0, 0, -0.09f));

    /// <summary>A judge's, from the court that the bar was.</summary>
    public static void Wig(MeshKit kit, Look l)
    {
        kit.Paint(l.First, 0.02f).Loft(10, new(1.6f, 0.3f, 0.16f, 0.2f, 0, -0.1f), new(1.78f, 0.36f, 0.34f, 0.2f, 0, -0.03f),
            new(1.87f, 0.31f, 0.33f, 0.1f), new(1.915f, 0.16f, 0.18f));
        for (int row = 0; row < 5; row++)
        {
            // Rows are 0.06 apart but 0.072 thick, so the curls overlap; the alternating shades
            // keep them apart to the eye.
            float y = 1.56f + row * 0.06f;
            kit.Paint(l.First * (row % 2 == 0 ? 1 : 0.9f), 0).Both(() => kit.Tube(new(0.175f, y, -0.11f), new(0.172f, y, 0.055f), 0.036f, 0.036f, 7));
        }
        // Each roll lies 0.045 higher and 0.05 further back. The first is the darker one, because
        // the topmost side curl has the full colour.
        for (int row = 0; row < 3; row++)
            kit.Paint(l.First * (row % 2 == 0 ? 0.92f : 1), 0).Tube(new(-0.12f, 1.81f + row * 0.045f, 0.155f - row * 0.05f),
                new(0.12f, 1.81f + row * 0.045f, 0.155f - row * 0.05f), 0.034f, 0.034f, 7);
    }

    /// <summary>For sleeping by day, pushed up.</summary>
    public static void Sleepmask(MeshKit kit, Look l)
    {
        kit.Paint(l.First * 0.8f, 0).Loft(12, new(1.775f, 0.325f, 0.335f, 0.2f), new(1.8f, 0.32f, 0.33f, 0.2f));
        // Each half reaches slightly past the middle, so the two join over the nose. The two
        // strokes dip at 0.062 and draw a closed lid.
        kit.Both(() => kit.Paint(l.First, 0).Blob(new(0.062f, 1.787f, 0.148f), new(0.138f, 0.1f, 0.036f), 0, 1)
            .Paint(Paper, 0).Tube(new(0.03f, 1.785f, 0.176f), new(0.062f, 1.775f, 0.178f), 0.005f, 0.005f, 3)
                .Tube(new(0.062f, 1.775f, 0.178f), new(0.095f, 1.785f, 0.17f), 0.005f, 0.005f, 3));
    }

    /// <summary>A gunsmith's, against bangs and questions.</summary>
    public static void Defenders(MeshKit kit, Look l)
    {
        const int Steps = 8;
        kit.Paint(Charcoal, 0);
        // Eight pieces need nine points, so the last one ends at Over(8).
        for (int i = 0; i < Steps; i++) kit.Tube(Over(i), Over(i + 1), 0.018f, 0.018f, 5);
        kit.Both(() => kit.Paint(Charcoal, 0).Tube(new(0.13f, 1.66f, 0), new(0.172f, 1.66f, 0), 0.068f, 0.068f, 8)
            .Paint(l.First, 0).Tube(new(0.168f, 1.66f, 0), new(0.215f, 1.66f, 0), 0.075f, 0.058f, 8));

        // Half a circle from ear to ear: step 0 is at 0.19 to one side, step 4 on top at 1.915,
        // step 8 at -0.19. The pattern matches whatever the angle, so default is never returned.
        static Vector3 Over(int step) => MathF.SinCos(step * MathF.PI / Steps) is var (up, aside) ? new(aside * 0.19f, 1.7f + up * 0.215f, 0) : default;
    }

    public static void Pillbox(MeshKit kit, Look l)
    {
        using var tilt = kit.At(new(0.035f, 1.85f, 0.02f), new(6, 0, -14));
        kit.Paint(l.First).Lathe(10, (0, 0.135f), (0.1f, 0.125f)).Paint(Brass, 0).Box(new(0, 0.05f, 0.128f), new(0.1f, 0.02f, 0.015f));
    }

    /// <summary>Starched, with the front folded up.</summary>
    public static void Nurse(MeshKit kit, Look l)
    {
        using var back = kit.At(new(0, 1.855f, 0), new(-16, 0, 0));
        kit.Paint(l.First, 0).Loft(10, new(0, 0.27f, 0.24f, 0.2f), new(0.06f, 0.26f, 0.24f, 0.2f, 0, -0.01f), new(0.095f, 0.13f, 0.12f, 0, 0, -0.02f));
        // No paint is set, so the folded front has the colour of the cap. The two crossed bars
        // stand out of it by less than 0.01.
        kit.Loft(10, new(-0.015f, 0.27f, 0.06f, 0.3f, 0, 0.115f), new(0.1f, 0.32f, 0.05f, 0.3f, 0, 0.13f))
            .Paint(Red, 0).Box(new(0, 0.045f, 0.152f), new(0.08f, 0.025f, 0.012f)).Box(new(0, 0.045f, 0.152f), new(0.025f, 0.08f, 0.012f));
    }

    public static void Leaves(MeshKit kit, Look l)
    {
        for (int i = 0; i < 12; i++)
        {
            // One leaf every 30 degrees. The root lies 0.12 out and the tip 0.33; across is at
            // right angles to that direction and gives the leaf its width.
            var (ahead, aside) = MathF.SinCos(i * MathF.Tau / 12);
            Vector3 root = new(aside * 0.12f, 1.85f, ahead * 0.12f), across = new(-ahead * 0.06f, 0, aside * 0.06f);
            // The tip's height comes from the dice, at least 0.03 above the root, so the wreath
            // looks ragged.
            kit.Paint(l.First, 0.2f).Blade(root + across, root - across, new(aside * 0.33f, kit.Dice(1.88f, 2.08f), ahead * 0.33f));
        }
    }

    /// <summary>Back from the brow by so many degrees: seen from above, a peak would hide the eyes.</summary>
    private static MeshKit.Placing Pushed(MeshKit kit, float degrees)
    {
        // The point at the nape that stays put while the front rises.
        const float Nape = 1.77f, Behind = -0.16f;
        var (sin, cos) = MathF.SinCos(degrees * Euler.Degree);
        // The turn goes about the origin at the feet, so the shift brings the nape back to its
        // place. At 12 degrees that is about 0.07 up and 0.36 forward, and a point at 0.16 in
        // front rises by 0.067. The caller must hold the result with using.
        return kit.At(new(0, Nape - Nape * cos - Behind * sin, Behind - Behind * cos + Nape * sin), new(-degrees, 0, 0));
    }
}
