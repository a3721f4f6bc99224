/*
 * Builds the dog's mesh in parts, with a skeleton whose lid bone carries the ears. Model is the
 * only way in from outside: it pairs the bones with the private Build, which passes one kit
 * through Trunk, Leg, Head and Kerchief. The order matters, because staining and smoothing are
 * steps between the parts and are meant for what has been drawn by then. Head also counts on its
 * caller to have set the bone.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A dog of no particular make: a large head with drop ears, a short back, white paws and a white tip to his tail. He wears a red neckerchief.</summary>
public static class Mongrel
{
    /// <summary>
    /// How far ahead the fore and hind paws stand. Joints, touches and the mesh of the legs all use
    /// these, so that they move together.
    /// </summary>
    private const float Fore = 0.19f, Hind = -0.23f;

    /// <summary>His ears hang on the bone of the eyelids, which no animal has.</summary>
    public const Bone Ears = Bone.Lids;

    private static readonly Vector3 ginger = Rgb(0xD08440), white = Rgb(0xF2E4CA), brown = Rgb(0x8C4E2A);

    /// <summary>
    /// Each paw has two touches, one under the joint and one 0.1 ahead at the toes. The one on the
    /// hips lies under the rump at 0.32, and meets the ground only when the hips come down.
    /// </summary>
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.45f, -0.2f).Joint(Bone.Chest, 0, 0.46f, -0.02f).Joint(Bone.Neck, 0, 0.54f, 0.18f).Joint(Bone.Head, 0, 0.72f, 0.3f)
            .Joint(Ears, 0, 0.93f, 0.33f).Joint(Bone.Tail, 0, 0.54f, -0.31f)
        .Joint(Bone.ArmR, 0.1f, 0.4f, Fore).Joint(Bone.ElbowR, 0.1f, 0.22f, Fore).Joint(Bone.HandR, 0.1f, 0.07f, Fore)
        .Joint(Bone.LegR, 0.1f, 0.4f, Hind).Joint(Bone.KneeR, 0.1f, 0.22f, Hind - 0.04f).Joint(Bone.FootR, 0.1f, 0.07f, Hind)
        .Touch(Bone.HandR, 0.1f, 0, Fore).Touch(Bone.HandR, 0.1f, 0, Fore + 0.1f).Touch(Bone.FootR, 0.1f, 0, Hind).Touch(Bone.FootR, 0.1f, 0, Hind + 0.1f)
        .Touch(Bone.Hips, 0, 0.32f, -0.33f);

    public static CreatureModel Model => new(bones, Build) { Size = 1.12f };

    private static MeshKit Build()
    {
        var kit = new MeshKit(46);
        Trunk(kit);
        kit.Both(() => { Leg(kit, Bone.ArmR, Fore, Fore, 0.17f); Leg(kit, Bone.LegR, Hind, Hind - 0.03f, 0.22f); });
        // The tail leans back by 34 degrees, and the growing last numbers curl it up again. The
        // white tip begins at 0.25, before the ginger ends at 0.27, and is just as wide there,
        // 0.128 against 0.1275, so no gap shows.
        using (kit.On(Bone.Tail).At(new(0, 0.53f, -0.32f), new(-34, 0, 0)))
            kit.Paint(ginger, 0.02f).Loft(8, new(-0.04f, 0.07f, 0.07f), new(0.1f, 0.12f, 0.12f), new(0.23f, 0.135f, 0.135f, 0, 0, 0.03f), new(0.27f, 0.12f, 0.12f, 0, 0, 0.045f))
                .Paint(white, 0.02f).Loft(8, new(0.25f, 0.128f, 0.128f, 0, 0, 0.04f), new(0.33f, 0.095f, 0.095f, 0, 0, 0.07f), new(0.42f, 0.02f, 0.02f, 0, 0, 0.12f));
        Head(kit.On(Bone.Head));
        // Comes before the kerchief, which is thereby left out of the smoothing.
        kit.Smooth(0, 0.55f);
        Kerchief(kit);
        return kit.Occlude(0.5f, 0.14f, ground: false);
    }

    /// <summary>Lofted from tail to nose: laid down, "up" is forwards and "front" is the belly.</summary>
    private static void Trunk(MeshKit kit)
    {
        Along(Bone.Hips, 0.45f, new(-0.35f, 0.14f, 0.16f, 0, 0, -0.03f), new(-0.28f, 0.26f, 0.28f), new(-0.12f, 0.28f, 0.3f), new(0.05f, 0.27f, 0.29f));
        Along(Bone.Chest, 0.46f, new(-0.06f, 0.265f, 0.285f), new(0.1f, 0.31f, 0.36f), new(0.22f, 0.3f, 0.36f), new(0.3f, 0.2f, 0.24f));
        // Leaning forward by 36 degrees, the neck ends at a height of about 0.73 and 0.32 ahead,
        // close to the joint of the head.
        using (kit.On(Bone.Neck).At(new(0, 0.5f, 0.16f), new(36, 0, 0)))
            kit.Paint(ginger, 0.02f).Loft(8, new(0, 0.27f, 0.29f), new(0.12f, 0.25f, 0.25f), new(0.28f, 0.21f, 0.21f));
        // White goes on what faces down, and on what faces forwards only beyond 0.2, which is the
        // breast. It is done before legs, tail and head are drawn, as these have undersides too
        // and bring their own white.
        kit.Stain(white, 0.9f, (place, normal) => normal.Y < -0.45f || normal.Z > 0.45f && place.Z > 0.2f);

        void Along(Bone bone, float height, params ReadOnlySpan<Ring> rings)
        {
            using (kit.On(bone).At(new(0, height, 0), new(90, 0, 0))) kit.Paint(ginger, 0.02f).Loft(8, rings);
        }
    }

    /// <summary>In socks, on paws with toes.</summary>
    private static void Leg(MeshKit kit, Bone top, float z, float knee, float wide)
    {
        const float X = 0.1f;
        kit.On(top).Paint(ginger, 0.02f).Loft(8, new(0.5f, 0.07f, wide * 0.8f, 0, X, z), new(0.4f, 0.13f, wide, 0, X, z), new(0.2f, 0.095f, 0.11f, 0, X, knee));
        // The shin keeps the ginger of the line above. The sock starts at 0.15, a little over the
        // shin's end at 0.14, and is wider, so it lies outside. The paw then keeps the sock's
        // white.
        kit.On(top + 1).Loft(8, new(0.25f, 0.09f, 0.105f, 0, X, knee), new(0.14f, 0.088f, 0.098f, 0, X, z))
            .Paint(white, 0.02f).Loft(8, new(0.15f, 0.096f, 0.106f, 0, X, z), new(0.06f, 0.094f, 0.1f, 0, X, z));
        kit.On(top + 2).Loft(8, new(0, 0.13f, 0.17f, 0.3f, X, z + 0.035f), new(0.045f, 0.135f, 0.175f, 0.2f, X, z + 0.035f), new(0.095f, 0.095f, 0.11f, 0, X, z + 0.008f));
        for (int toe = -1; toe <= 1; toe++) kit.Blob(new(X + toe * 0.04f, 0.03f, z + 0.112f - MathF.Abs(toe) * 0.012f), new(0.046f, 0.054f, 0.05f), 0, 0);
    }

    /// <summary>Round, with a short white muzzle, dark eyes under white brows, and a tongue that is always out.</summary>
    private static void Head(MeshKit kit)
    {
        kit.Paint(ginger, 0.02f).Loft(10, new(0.655f, 0.2f, 0.2f, 0, 0, 0.33f), new(0.72f, 0.33f, 0.3f, 0, 0, 0.335f), new(0.8f, 0.37f, 0.34f, 0, 0, 0.335f),
            new(0.885f, 0.335f, 0.32f, 0, 0, 0.33f), new(0.95f, 0.2f, 0.2f, 0, 0, 0.325f));
        using (kit.At(new(0, 0.76f, 0.42f), new(90, 0, 0)))
            kit.Paint(white, 0.02f).Loft(8, new(0, 0.24f, 0.17f, 0.1f), new(0.1f, 0.2f, 0.145f, 0.1f), new(0.175f, 0.155f, 0.11f, 0.1f, 0, -0.008f),
                new(0.2f, 0.08f, 0.06f, 0, 0, -0.015f));
        kit.Loft(6, new(0.82f, 0.075f, 0.05f, 0, 0, 0.495f), new(0.9f, 0.05f, 0.05f, 0, 0, 0.468f), new(0.955f, 0.02f, 0.03f, 0, 0, 0.4f)); // a blaze
        kit.Paint(Charcoal * 0.5f, 0).Blob(new(0, 0.808f, 0.61f), new(0.09f, 0.062f, 0.06f), 0, 0).Box(new(0, 0.688f, 0.5f), new(0.13f, 0.03f, 0.18f));
        kit.Paint(white * 0.95f, 0).Box(new(0, 0.668f, 0.49f), new(0.12f, 0.03f, 0.18f), 0.01f);
        // The tongue is two boxes, one lying in the mouth and one hanging from its front edge. It
        // is a little off the middle and drawn once, outside Both.
        kit.Paint(Pink, 0).Box(new(0.012f, 0.688f, 0.59f), new(0.07f, 0.016f, 0.06f)).Box(new(0.012f, 0.658f, 0.618f), new(0.07f, 0.07f, 0.018f), 0.006f);
        kit.Both(() =>
        {
            kit.Paint(Charcoal * 0.4f, 0).Blob(new(0.098f, 0.838f, 0.478f), new(0.062f, 0.078f, 0.042f), 0);
            kit.Shine(Paper, 0.5f).Blob(new(0.09f, 0.855f, 0.498f), new(0.02f, 0.022f, 0.014f), 0, 0);
            kit.Paint(white, 0).Blob(new(0.09f, 0.905f, 0.452f), new(0.06f, 0.03f, 0.04f), 0, 0);
            kit.On(Ears).Paint(brown, 0.02f);
            // An ear has two pieces: the first goes out almost level, the second turns by 162
            // degrees and hangs down to about 0.94 - 0.24 * 0.95 = 0.71.
            using (kit.At(new(0.11f, 0.915f, 0.325f), new(0, 0, -84))) kit.Loft(6, new(-0.03f, 0.06f, 0.1f), new(0.075f, 0.07f, 0.15f));
            using (kit.At(new(0.168f, 0.94f, 0.325f), new(0, 0, -162)))
                kit.Loft(6, new(0, 0.07f, 0.14f), new(0.1f, 0.065f, 0.18f), new(0.19f, 0.055f, 0.15f), new(0.24f, 0.03f, 0.06f));
            // Eyes and brows set no bone of their own, so the brush has to return to the head
            // after the ears.
            kit.On(Bone.Head);
        });
    }

    private static void Kerchief(MeshKit kit)
    {
        // The place and the lean are those of the neck in Trunk and must change with them, or the
        // band would cut into it. The cloth in front hangs on the chest instead, and so does not
        // turn with the neck.
        using (kit.On(Bone.Neck).At(new(0, 0.5f, 0.16f), new(36, 0, 0)))
            kit.Paint(Red, 0.02f).Loft(8, new(0.08f, 0.3f, 0.31f), new(0.12f, 0.31f, 0.315f), new(0.16f, 0.27f, 0.27f));
        using (kit.On(Bone.Chest).At(new(0, 0.5f, 0.35f), new(10, 0, 0))) kit.Slab(0.025f, new(-0.13f, 0.03f), new(0, -0.17f), new(0.13f, 0.03f));
    }
}
