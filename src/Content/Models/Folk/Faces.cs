/*
 * Builds the head of a living figure and lays its expression onto it. Living makes the solid
 * parts, which are skull, ears, nose and hair, and Mien adds eyes, brows and mouth afterwards;
 * Lids and OpenMouth are further pieces that cover those. Flat features are drawn by Patch, mostly
 * through Spot, and Patch asks OnSkin for the depth of each point. OnSkin computes that from the
 * same rings that shape the skull, so a change to them moves the features too. Layer numbers set
 * which feature lies in front, and they have to stay in step between the methods.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The head of somebody who lives, in the measures of <see cref="People.OnHead"/>. Its features are laid onto the skull.</summary>
public static class Faces
{
    /// <summary>
    /// The eye is given for positive X; the other one comes from mirroring.
    /// </summary>
    public const float EyeX = 0.064f, EyeY = 1.678f, MouthY = 1.56f;

    /// <summary>
    /// Squareness shapes the skull and is also the source of the exponent in OnSkin, which would
    /// otherwise miss the surface.
    /// </summary>
    private const float Squareness = 0.2f, EyeWidth = 0.04f, EyeHeight = 0.056f;

    /// <summary>
    /// Must run upwards without two equal heights: the searches take the first ring that is not
    /// below a point and divide by the distance to the ring before it.
    /// </summary>
    private static readonly Ring[] skull =
    [
        new(1.47f, 0.11f, 0.11f, Squareness, 0, 0.075f), new(1.495f, 0.175f, 0.19f, Squareness, 0, 0.056f),
        new(1.55f, 0.245f, 0.265f, Squareness, 0, 0.03f), new(1.625f, 0.285f, 0.3f, Squareness, 0, 0.013f),
        new(1.72f, 0.29f, 0.305f, Squareness, 0, 0.008f), new(1.8f, 0.275f, 0.295f, Squareness), new(1.855f, 0.205f, 0.225f, Squareness),
        new(1.88f, 0.09f, 0.1f, Squareness),
    ];

    public static readonly Vector3 Lipstick = Rgb(0xB3322C);

    private static readonly Vector3 ink = Rgb(0x231915);

    public static void Living(MeshKit kit, Outfit o)
    {
        var face = o.Face;
        int from = kit.Corners.Count;
        // A fine face has its three lowest rings, up to 1.55, drawn in by 13 percent, which
        // narrows chin and jaw.
        kit.Paint(o.Skin, 0).Loft(12, [.. skull.Select(ring => face.IsFine && ring.Y < 1.6f ? ring with { Width = ring.Width * 0.87f } : ring)]);
        // Overwrites colours, whereas Warm multiplies them. In the other order the stubble would
        // wipe out the tint of the throat. Both run to the last corner in the kit, so they must
        // come before ears and nose.
        if (face.Whiskers == Whiskers.Stubble) Shade(kit, from, Vector3.Lerp(o.Skin, o.Hair, 0.36f));
        Warm(kit, from);
        Ears(kit, o);
        Nose(kit, o);
        // Covers skull, ears and nose. Hair is added after it and is left as it is.
        kit.Smooth(from, 0.7f);
        Hairstyles.Grow(kit, o);
    }

    /// <summary>What moves on a face. It comes last, or it would cast shade on the skin that it lies on.</summary>
    public static void Mien(MeshKit kit, Outfit o)
    {
        Eye(kit, o, o.Face.Glance);
        // Eye takes its glance outwards. With the sign turned here, both eyes look the same way:
        // at 0.5 the right pupil moves away from the nose and the left one towards it.
        People.OnLeft(kit, () => Eye(kit, o, -o.Face.Glance));
        // Called for each side and not mirrored, since a wry face or an arched look sets the two
        // brows differently.
        Brow(kit, o, side: 1);
        Brow(kit, o, side: -1);
        if (o.IsAsleep) Lids(kit, o);
        Mouth(kit, o);
    }

    /// <summary>Closed, over the open eyes.</summary>
    public static void Lids(MeshKit kit, Outfit o) => kit.Both(() =>
    {
        kit.Paint(o.Skin * 0.93f, 0);
        if (o.Face.IsFine) Spot(kit, EyeX + 0.006f, EyeY + 0.004f, EyeWidth + 0.052f, EyeHeight + 0.03f, layer: 6, steps: 8); // long lashes
        else Spot(kit, EyeX, EyeY, EyeWidth + 0.032f, EyeHeight + 0.016f, layer: 6, steps: 8);
        // The line of the closed lashes sags: its middle lies 0.013 lower than a straight one
        // would. The factor 0.9 keeps Round above zero at the ends, so the line stays about 0.006
        // thick there. Layer 11 is above the lid's 6.
        Patch(kit.Paint(ink, 0), EyeX - 0.031f, EyeX + 0.031f, t => EyeY - 0.006f - 0.013f * (1 - t * t) - 0.0065f * Round(t * 0.9f),
            t => EyeY - 0.006f - 0.013f * (1 - t * t) + 0.003f, layer: 11, steps: 8);
    });

    /// <summary>Open, over the closed one: what shows of it between two syllables.</summary>
    public static void OpenMouth(MeshKit kit, Outfit o)
    {
        var face = o.Face;
        // The first match counts: a grin comes before a loud voice, and that before a pout or a
        // smile.
        var (wide, high) = face switch
        {
            { Mouth: MouthShape.Grin } => (0.13f, 0.056f), { IsLoud: true } => (0.1f, 0.062f), { Mouth: MouthShape.Pout } => (0.05f, 0.042f),
            { Mood: Mood.Smile or Mood.Beaming } => (0.084f, 0.034f), _ => (0.064f, 0.034f),
        };
        // A mouth opens mostly downwards. For a height of 0.062 instead of 0.034 the middle sinks
        // by 0.007, so the upper edge rises by 0.007 and the lower one drops by 0.021.
        float middle = MouthY - 0.005f - (high - 0.034f) / 4;
        // Larger than the opening and one layer below it, so that a rim of about 0.008 remains
        // visible as lips.
        if (face.HasLipstick) Spot(kit.Paint(Lipstick, 0), 0, middle, wide + 0.016f, high + 0.018f, layer: 5, steps: 6);
        Spot(kit.Paint(Rgb(0x4A1A18), 0), 0, middle, wide, high, layer: 6, steps: 8);
        if (face.Mouth == MouthShape.Buck) BuckTeeth(kit, middle + high * 0.44f);
        else
            Patch(kit.Paint(Paper * 0.95f, 0), -wide * 0.34f, wide * 0.34f, _ => middle + high * 0.12f,
                t => middle + high * 0.44f * Round(t * 0.6f), layer: 7);
    }

    /// <summary>Two, below the upper lip and above the lower one.</summary>
    private static void BuckTeeth(MeshKit kit, float top)
    {
        kit.Paint(Paper * 0.95f, 0);
        // Centres at 0.0115 on either side and widths of 0.019 leave a gap of 0.004 between the
        // teeth. Their lower edges are rounded, 0.0175 below the top in the middle and 0.0135 at
        // the sides.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            Patch(kit, side * 0.0115f - 0.0095f, side * 0.0115f + 0.0095f, t => top - 0.0175f + 0.004f * t * t, _ => top, layer: 7, steps: 4);
    }

    /// <summary>A band on the skin from one x to a greater one, between two curves; t runs from -1 to 1.</summary>
    /// <param name="layer">Higher layers lie over lower ones.</param>
    public static void Patch(MeshKit kit, float fromX, float toX, Func<float, float> low, Func<float, float> high, int layer = 1, int steps = 4)
    {
        // Stays set on the kit, hence the reset after the loop; without that, later shapes would
        // be softened as well.
        kit.Soften(0.8f, new(0, 1.66f, -0.06f));
        for (int i = 0; i < steps; i++)
        {
            // Four steps cut t at -1, -0.5, 0, 0.5 and 1. A strip begins at the t where the last
            // one ended, so no gap can open between them.
            float a = 2f * i / steps - 1, b = 2f * (i + 1) / steps - 1;
            kit.Face(At(a, low(a)), At(b, low(b)), At(b, high(b)), At(a, high(a)));
        }
        kit.Soften(0);

        // The curves get t, and x is found from it here. A layer is worth 0.0015, so layer 3
        // floats 0.0045 before the skin.
        Vector3 At(float t, float y) => OnSkin(float.Lerp(fromX, toX, t / 2 + 0.5f), y, 0.0015f * layer);
    }

    /// <summary>
    /// An oval whose two edges meet at either end. The number of steps decides how round it is: two
    /// give just a diamond.
    /// </summary>
    public static void Spot(MeshKit kit, float x, float y, float width, float height, int layer = 1, int steps = 4) =>
        Patch(kit, x - width / 2, x + width / 2, t => y - height / 2 * Round(t), t => y + height / 2 * Round(t), layer, steps);

    /// <summary>The point of the face at that width and height.</summary>
    public static Vector3 OnSkin(float x, float y, float lift = 0)
    {
        // Finds the two rings around y: for 1.678 those at 1.625 and 1.72. The lower bound of 1
        // makes sure that there is a ring below. The height has to lie on the skull, from 1.47 to
        // 1.88.
        int i = Math.Clamp(Array.FindIndex(skull, ring => ring.Y >= y), 1, skull.Length - 1);
        Ring a = skull[i - 1], b = skull[i];
        // The exponent of the rounded outline: 2 would be an ellipse, and a squareness of 0.2
        // gives 2.5.
        float t = (y - a.Y) / (b.Y - a.Y), power = 2 / (1 - Squareness);
        // How far x is on the way from the middle to the side. The cap keeps the root below from
        // getting a negative number, which would yield NaN, when x lies beyond the skull.
        float aside = MathF.Min(0.999f, MathF.Abs(x) * 2 / float.Lerp(a.Width, b.Width, t));
        // The ring's middle plus that part of half its depth which remains at this x. At x = 0 and
        // y = 1.72 it is 0.008 + 0.1525 = 0.1605.
        return new(x, y, float.Lerp(a.Z, b.Z, t) + float.Lerp(a.Depth, b.Depth, t) / 2 * MathF.Pow(1 - MathF.Pow(aside, power), 1 / power) + lift);
    }

    /// <summary>From the middle of the skull to its side, at that height.</summary>
    public static float HalfWidth(float y)
    {
        int i = Math.Clamp(Array.FindIndex(skull, ring => ring.Y >= y), 1, skull.Length - 1);
        Ring a = skull[i - 1], b = skull[i];
        // Clamped, so that a height below the lowest ring gets the half width of that ring, 0.055.
        return float.Lerp(a.Width, b.Width, Math.Clamp((y - a.Y) / (b.Y - a.Y), 0, 1)) / 2;
    }

    /// <summary>
    /// The height of a half circle: 1 in the middle and 0 at -1 and 1. Beyond those the Max keeps
    /// it at 0 where the root would be NaN.
    /// </summary>
    private static float Round(float t) => MathF.Sqrt(MathF.Max(0, 1 - t * t));

    /// <summary>Tints the jaw of the skull that begins at that corner.</summary>
    private static void Shade(MeshKit kit, int from, Vector3 colour)
    {
        const float UpperLip = 1.59f;
        // Replaces the colour on the three lowest rings, up to 1.55. The next ring is at 1.625 and
        // keeps its own.
        for (int i = from; i < kit.Corners.Count; i++)
            if (kit.Corners[i].Place.Y < UpperLip) kit.Corners[i] = kit.Corners[i] with { Colour = colour };
    }

    /// <summary>Gives blood to the cheeks and a shade to the throat of the skull that begins at that corner, whatever its colour.</summary>
    private static void Warm(MeshKit kit, int from)
    {
        const float CheekX = 0.115f, CheekY = 1.625f, Reach = 0.075f, Throat = 1.52f;
        Vector3 blood = new(1.04f, 0.8f, 0.76f), shade = new(0.86f, 0.82f, 0.84f);
        for (int i = from; i < kit.Corners.Count; i++)
        {
            var corner = kit.Corners[i];
            // The absolute X lets one cheek point serve for both sides. The result is 0 on the
            // cheek and 1 at a distance of 0.075.
            float off = Vector2.Distance(new(MathF.Abs(corner.Place.X), corner.Place.Y), new(CheekX, CheekY)) / Reach;
            var tint = Vector3.One;
            // The throat goes first and gets no blood. In front, the tint fades with distance:
            // half way out it is (1.02, 0.9, 0.88). The back of the head keeps its colour.
            if (corner.Place.Y < Throat) tint = shade;
            else if (corner.Place.Z > 0) tint = Vector3.Lerp(blood, Vector3.One, MathF.Min(off, 1));
            kit.Corners[i] = corner with { Colour = corner.Colour * tint };
        }
    }

    private static void Ears(MeshKit kit, Outfit o)
    {
        float size = o.Face.HasBigEars ? 1.4f : 1;
        // Big ears are also moved out by about 0.003, so that they do not simply sink deeper into
        // the skull.
        kit.Paint(o.Skin * new Vector3(0.98f, 0.92f, 0.9f), 0)
            .Both(() => kit.Blob(new(0.145f + 0.008f * size, 1.65f, -0.005f), new Vector3(0.045f, 0.095f, 0.07f) * size, 0, 0));
    }

    private static void Nose(MeshKit kit, Outfit o)
    {
        kit.Paint(o.Skin * new Vector3(1.02f, 0.93f, 0.89f), 0);
        float size = o.Face.IsFine ? 0.85f : 1;
        switch (o.Face.Nose)
        {
            // The enum needs its namespace here, because the plain name means this method.
            case Models.Nose.Button: kit.Blob(new(0, 1.627f, 0.17f), new Vector3(0.076f, 0.066f, 0.082f) * size, 0, 0); break;
            case Models.Nose.Long: Bridge((1.588f, 0.04f, 0.17f), (1.6f, 0.07f, 0.25f), (1.65f, 0.05f, 0.213f), (1.712f, 0.034f, 0.17f)); break;
            case Models.Nose.Hooked:
                Bridge((1.586f, 0.034f, 0.2f), (1.608f, 0.064f, 0.228f), (1.662f, 0.054f, 0.226f), (1.712f, 0.036f, 0.17f));
                break;
            case Models.Nose.Bulb:
                // A short bridge first, and then the bulb over its lower end, in a redder paint.
                Bridge((1.6f, 0.06f, 0.175f), (1.64f, 0.062f, 0.2f), (1.7f, 0.036f, 0.168f));
                kit.Paint(o.Skin * new Vector3(1.03f, 0.83f, 0.78f), 0).Blob(new(0, 1.614f, 0.196f), new Vector3(0.108f, 0.09f, 0.098f) * size, 0, 1);
                break;
            case Models.Nose.Broad: Bridge((1.594f, 0.09f, 0.175f), (1.614f, 0.122f, 0.216f), (1.648f, 0.07f, 0.195f), (1.7f, 0.04f, 0.166f)); break;
            default: Bridge((1.596f, 0.046f, 0.175f), (1.611f, 0.076f, 0.22f), (1.65f, 0.05f, 0.2f), (1.706f, 0.032f, 0.168f)); break;
        }

        // Each cross-section reaches from inside the skull to its front.
        void Bridge(params ReadOnlySpan<(float Y, float Width, float Front)> profile)
        {
            const float Back = 0.125f;
            var rings = new Ring[profile.Length];
            for (int i = 0; i < rings.Length; i++)
            {
                var (y, width, front) = profile[i];
                // Scales just what stands out from 0.165, about where the skin is. A long nose of
                // 0.25 becomes 0.237 in a fine face, and its root stays on the skull.
                front = 0.165f + (front - 0.165f) * size;
                // A ring is given by its middle and its depth, so the span from Back to front is
                // turned into those two.
                rings[i] = new(y, width * size, front - Back, 0, 0, (front + Back) / 2);
            }
            kit.Loft(6, rings);
        }
    }

    /// <summary>A dark oval, large enough to be seen from where the player stands. The lids cut it as the mood has it.</summary>
    /// <param name="glance">Outwards.</param>
    private static void Eye(MeshKit kit, Outfit o, float glance)
    {
        var face = o.Face;
        // Where the upper lid crosses the eye, and how much higher its outer end is.
        var (lid, slope) = face.Mood switch
        {
            Mood.Grim => (0.008f, 0.009f), Mood.Tired => (0.002f, -0.004f), Mood.Worried => (0.03f, -0.004f), _ => (0.023f, 0),
        };
        if (face.IsAsking) lid += 0.007f;
        float under = face.Mood switch { Mood.Smile => 0.018f, Mood.Beaming => 0.011f, _ => 0.03f };
        // The shape of the eye is applied after the mood and wins over it. A squint replaces both
        // lids but keeps the mood's slope; a deep eye can lower the upper lid but never raise it.
        if (face.Eyes == EyeShape.Squint) (lid, under) = (0.007f, 0.008f);
        if (face.Eyes == EyeShape.Heavy) (lid, slope) = (0.001f, -0.003f);
        if (face.Eyes == EyeShape.Deep) (lid, slope) = (MathF.Min(lid, 0.012f), 0.003f);
        bool hasLids = face.Mood is Mood.Grim or Mood.Tired || face.Eyes is EyeShape.Squint or EyeShape.Heavy or EyeShape.Deep;
        var (wide, high) = EyeSize(face.Head);
        // A bead is too small to be cut: its lid at 0.03 is above its half height of 0.017, and
        // the fold is left out.
        if (face.Eyes == EyeShape.Bead) (wide, high, lid, hasLids) = (0.03f, 0.034f, 0.03f, false);
        if (face.Eyes == EyeShape.Deep) Spot(kit.Paint(o.Skin * 0.77f, 0), EyeX, EyeY + 0.008f, EyeWidth + 0.05f, EyeHeight + 0.034f, steps: 8);
        // Dark eyes need fairer surroundings, the more the darker the skin is.
        Spot(kit.Paint(Vector3.Lerp(o.Skin, Paper, MathF.Max(0.1f, 0.5f - 0.45f * o.Skin.X)), 0), EyeX, EyeY, EyeWidth + 0.028f, EyeHeight + 0.012f, steps: 8);
        // A full glance of 1 moves the pupil by 30 percent of the eye's width, 0.012 for an
        // ordinary eye.
        float x = EyeX + glance * wide * 0.3f;
        if (face.Eyes == EyeShape.Stare) // the white shows all round it
        {
            Spot(kit.Paint(Vector3.Lerp(o.Skin, Paper, 0.85f), 0), EyeX, EyeY, EyeWidth + 0.026f, EyeHeight + 0.012f, layer: 2, steps: 8);
            (wide, high, lid, slope) = (wide * 0.62f, high * 0.62f, 0.03f, 0);
        }
        else if (glance != 0) // the white shows beside it
            Patch(kit.Paint(Vector3.Lerp(o.Skin, Paper, 0.75f), 0), EyeX - wide * 0.8f, EyeX + wide * 0.8f, t => EyeY - MathF.Min(high * 0.42f * Round(t), under),
                t => EyeY + MathF.Min(high * 0.42f * Round(t), lid + slope * t), layer: 2, steps: 8);
        if (face.IsOld || face.Mood == Mood.Tired)
            Patch(kit.Paint(o.Skin * 0.8f, 0), EyeX - 0.03f, EyeX + 0.034f, t => EyeY - 0.026f - 0.018f * Round(t),
                t => EyeY - 0.022f - 0.01f * Round(t));
        // The smaller of oval and lid counts at each t. With a height of 0.056 and a lid at 0.023,
        // the oval would reach 0.028, so it is cut flat in the middle, for t between about -0.57
        // and 0.57.
        Patch(kit.Paint(ink, 0), x - wide / 2, x + wide / 2, t => EyeY - MathF.Min(high / 2 * Round(t), under),
            t => EyeY + MathF.Min(high / 2 * Round(t), lid + slope * t), layer: 3, steps: 6);
        // Fills the lower part only and ends 0.004 above the lower lid's line, so that dark ink
        // remains around it.
        Patch(kit.Paint(Iris(o), 0), x - wide * 0.34f, x + wide * 0.34f, t => EyeY - MathF.Min(high * 0.4f * Round(t), under - 0.004f),
            _ => EyeY - 0.004f, layer: 4, steps: 6);
        // The light sinks with the lid, or it would shine on the skin above the eye. For a lid at
        // 0.023 it is 0.012 up, for a grim one at 0.008 just 0.001.
        Spot(kit.Shine(Paper, 0.3f), x + 0.007f, EyeY + MathF.Min(0.012f, lid - 0.007f), 0.011f, 0.012f, layer: 5, steps: 2);
        if (hasLids && face.Eyes != EyeShape.Stare)
            Patch(kit.Paint(o.Skin * 0.74f, 0), EyeX - 0.026f, EyeX + 0.028f, t => EyeY + lid + slope * t,
                t => EyeY + lid + slope * t + 0.008f, layer: 4);
        if (!face.IsFine) return;
        // Lashes only at the outer corner, which they draw out to a point: a line above the eye would be a second brow, and an angry one.
        float corner = wide * (glance != 0 ? 0.8f : 0.5f), top = EyeY + MathF.Min(lid, high * 0.42f);
        // The two edges are 0.014 apart at the inner end and meet at the outer one, which makes
        // the point.
        Patch(kit.Paint(ink, 0), EyeX + corner * 0.5f, EyeX + corner + 0.013f, t => top - 0.007f + (slope + 0.009f) * t, t => top + (slope + 0.002f) * t, layer: 5, steps: 2);
    }

    /// <summary>Round in a round head, narrow in a pointed one, small and deep under a heavy brow.</summary>
    private static (float Width, float Height) EyeSize(HeadShape head)
    {
        var (wide, high) = head switch
        {
            HeadShape.Round => (1.2f, 1.1f), HeadShape.Long => (0.88f, 1.12f), HeadShape.Square => (1, 0.86f), HeadShape.Heavy => (0.84f, 0.8f),
            HeadShape.Pointed => (1.2f, 0.84f), HeadShape.Firm => (1.12f, 1.08f), HeadShape.Lantern => (0.95f, 0.95f), HeadShape.Egg => (1.1f, 1.18f),
            HeadShape.Pear => (0.9f, 0.95f), _ => (1, 1),
        };
        // The factors scale the ordinary eye: in a round head it becomes 0.048 wide and 0.0616
        // high.
        return (EyeWidth * wide, EyeHeight * high);
    }

    /// <summary>Fair people have blue eyes, the red-haired green ones, and all others brown.</summary>
    private static Vector3 Iris(Outfit o)
    {
        bool isFair = o.Skin.X > 0.85f;
        // Comes before the test for blue, which red hair would pass as well. It is red when the
        // green part is less than half of the red one.
        if (isFair && o.Hair.X > 0.4f && o.Hair.Y < 0.5f * o.Hair.X) return Rgb(0x4F7A48);
        return isFair && o.Hair.X > 0.3f ? Rgb(0x3F6C98) : Rgb(0x74431F);
    }

    /// <summary>Its slope says most of the mood: the inner end is low when grim and high when worried.</summary>
    private static void Brow(MeshKit kit, Outfit o, int side)
    {
        // Heights of the inner and the outer end. The mood sets them, and all that follows shifts
        // them, so the effects of age, look and shape of the eye add up.
        var (inner, outer) = o.Face.Mood switch
        {
            Mood.Grim => (1.71f, 1.728f), Mood.Worried => (1.742f, 1.716f), Mood.Tired => (1.73f, 1.712f), Mood.Smile => (1.73f, 1.732f),
            Mood.Beaming => (1.74f, 1.74f),
            _ => (1.722f, 1.724f),
        };
        if (o.Face is { IsFine: true, Mood: not Mood.Grim }) inner += 0.008f; // with lashes, level brows look cross
        if (o.Face.IsAsking) (inner, outer) = (inner + 0.027f, outer + 0.015f);
        // A wry face raises the left brow alone.
        if (o.Face.IsWry && side < 0) (inner, outer) = (inner + 0.013f, outer + 0.014f);
        switch (o.Face.Eyes)
        {
            case EyeShape.Arch: (inner, outer) = side < 0 ? (inner + 0.02f, outer + 0.027f) : (inner - 0.007f, outer - 0.003f); break;
            case EyeShape.Squint: (inner, outer) = (inner - 0.008f, outer - 0.008f); break;
            case EyeShape.Heavy: (inner, outer) = (inner + 0.012f, outer + 0.022f); break;
            case EyeShape.Stare: (inner, outer) = (inner + 0.026f, outer + 0.024f); break;
            case EyeShape.Deep: (inner, outer) = (inner - 0.004f, outer + 0.004f); break;
            case EyeShape.Bead: (inner, outer) = (inner + 0.014f, outer + 0.002f); break;
        }
        // Being fine comes before being old, so an old fine face has thin brows.
        float thick = o.Face switch { { IsFine: true } => 0.0065f, { IsOld: true } => 0.0145f, _ => 0.011f };
        var (bushy, arch) = o.Face.Head switch
        {
            HeadShape.Heavy => (1.5f, 0), HeadShape.Firm => (1.35f, 0.006f),
            HeadShape.Square => (1.25f, 0.002f), HeadShape.Pointed => (0.8f, 0.015f), HeadShape.Round => (0.85f, 0.012f),
            HeadShape.Long => (0.9f, 0.009f), HeadShape.Lantern => (1.45f, 0.01f), HeadShape.Egg => (0.7f, 0.018f), HeadShape.Pear => (1, 0.014f),
            _ => (1, 0.006f),
        };
        thick *= bushy;
        // The arch is added to the mean of the two ends, so it stays the same whatever their
        // slope.
        Vector3 middle = OnSkin(EyeX + 0.008f, (inner + outer) / 2 + arch, 0.004f);
        float from = 0.026f;
        // Starting at x = 0, the brows of the two sides meet above the nose.
        if (o.Face.Eyes == EyeShape.Joined) (thick, from) = (thick * 1.25f, 0);
        // All points are found on the right half and turned to the other one by the sign of X.
        Vector3 root = OnSkin(from, inner, 0.004f), end = OnSkin(0.108f, outer, 0.002f), aside = new(side, 1, 1);
        kit.Paint(o.Hair * 0.8f, 0).Tube(root * aside, middle * aside, thick, thick, 5).Tube(middle * aside, end * aside, thick, thick * 0.5f, 5);
    }

    private static void Mouth(MeshKit kit, Outfit o)
    {
        var face = o.Face;
        // Positive values lift the corners. Line adds 0.6 of the curve at the corners and takes
        // 0.4 of it in the middle: for 0.036 that is 0.0216 up and 0.0144 down.
        float curve = face.Mood switch { Mood.Smile => 0.024f, Mood.Beaming => 0.036f, Mood.Calm => 0.005f, Mood.Grim => -0.009f, _ => -0.014f };
        float half = face.Mood switch { Mood.Smile => 0.058f, Mood.Beaming => 0.07f, Mood.Worried => 0.036f, _ => 0.046f };
        switch (face.Mouth)
        {
            // The shape of the mouth replaces what the mood gave. Two cases build on the mood's
            // curve: buck teeth only keep it from drooping, and an underbite lowers it by 0.008.
            case MouthShape.Grin: (curve, half) = (0.038f, 0.086f); break;
            case MouthShape.Smirk: (curve, half) = (0.014f, 0.054f); break;
            case MouthShape.Buck: curve = MathF.Max(curve, 0.004f); break;
            case MouthShape.Underbite: (curve, half) = (curve - 0.008f, 0.06f); break;
            case MouthShape.Pout: (curve, half) = (0.002f, 0.026f); break;
        }
        // Raises the left corner and lowers the right one by this much. The smirk takes precedence
        // over the arched look.
        float aslant = face.Mouth == MouthShape.Smirk ? 0.022f : face.Eyes == EyeShape.Arch ? 0.013f : 0;
        bool showsTeeth = face.Mood == Mood.Beaming || face.Mouth == MouthShape.Grin;
        Spot(kit.Paint(o.Skin * new Vector3(0.93f, 0.77f, 0.74f), 0), 0, MouthY - 0.012f - curve * 0.4f, half * 1.25f, 0.024f, steps: 6);
        if (face.HasLipstick)
            Patch(kit.Paint(Lipstick, 0), -half * 0.8f, half * 0.8f, t => Line(t * 0.8f) - 0.018f * (1 - t * t),
                t => Line(t * 0.8f) + 0.013f * (1 - t * t));
        Patch(kit.Paint(Vector3.Lerp(o.Skin * 0.3f, Rgb(0x5A1F1A), 0.5f), 0), -half, half, t => Line(t) - 0.0055f,
            t => Line(t) + 0.0045f, layer: 2, steps: 6);
        if (showsTeeth)
        {
            // Sets no paint: it is to be as dark as the line of the mouth just drawn, so nothing
            // may repaint in between. The teeth cover its upper part, and the rest reads as the
            // open mouth.
            Patch(kit, -half * 0.86f, half * 0.86f, t => Line(t * 0.86f) - 0.03f * (1 - t * t), t => Line(t * 0.86f), layer: 3, steps: 6);
            Patch(kit.Paint(Paper * 0.95f, 0), -half * 0.74f, half * 0.74f, t => Line(t * 0.74f) - 0.013f * (1 - t * t), t => Line(t * 0.74f), layer: 4, steps: 6);
        }
        switch (face.Mouth)
        {
            case MouthShape.Buck: // the lips are a little open over them
                Patch(kit.Paint(Rgb(0x4A1A18), 0), -half * 0.7f, half * 0.7f, t => Line(t * 0.7f) - 0.021f * (1 - t * t), t => Line(t * 0.7f), layer: 3, steps: 6);
                BuckTeeth(kit, Line(0));
                break;
            case MouthShape.Underbite: // the lower lip stands before the upper one, and two teeth with it
                // The lip is placed below the line at 0.7 of the half width. The teeth start 0.004
                // under the line's height at 0.5 and rise 0.016 above it.
                float lip = Line(0.7f) - 0.012f, teeth = Line(0.5f);
                kit.Paint(o.Skin * new Vector3(0.9f, 0.7f, 0.66f), 0)
                    .Tube(OnSkin(-half * 0.7f, lip, 0.006f), OnSkin(half * 0.7f, lip, 0.006f), 0.011f, 0.011f, 5)
                    .Paint(Paper * 0.95f, 0).Both(() => Patch(kit, 0.02f, 0.037f, _ => teeth - 0.004f, _ => teeth + 0.016f, layer: 4, steps: 1));
                break;
            case MouthShape.Pout:
                // These lips are on layer 3 and hide the ordinary line on layer 2, so a line of
                // their own follows on layer 4.
                var lips = face.HasLipstick ? Lipstick : o.Skin * new Vector3(0.86f, 0.6f, 0.57f);
                Spot(kit.Paint(lips, 0), 0, MouthY - 0.001f, half * 2.3f, 0.036f, layer: 3, steps: 6);
                Patch(kit.Paint(o.Skin * 0.35f, 0), -half * 0.9f, half * 0.9f, t => MouthY - 0.005f + 0.003f * t * t, _ => MouthY + 0.002f, layer: 4);
                break;
        }
        // Folds beside the mouth, which fall by 0.034 from their inner to their outer end.
        if (face.IsOld)
            kit.Both(() => Patch(kit.Paint(o.Skin * 0.8f, 0), 0.05f, 0.08f, t => 1.59f - 0.017f * t, t => 1.6f - 0.017f * t, steps: 2));

        // One corner is a little higher than the other.
        float Line(float t) => MouthY + curve * (t * t - 0.4f) + (face.IsWry ? -0.009f : 0.003f) * t - aslant * t;
    }
}
