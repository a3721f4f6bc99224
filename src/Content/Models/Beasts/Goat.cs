/*
 * Builds a goat from lofted rings and tubes, together with the skeleton that moves it. Model pairs
 * the shared bones with Build as a method, and Build sets a bone before each group of shapes so
 * that they follow it. Horns, ears, eyes and legs are drawn on the right and mirrored, while
 * beard, bell and tail lie in the middle.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The one creature that minds its own business: cream and brown, with horns, a beard and somebody's bell.</summary>
public static class Goat
{
    /// <summary>
    /// The hind leg does not mirror the fore leg as in BeastParts.Frame: its knee lies at -0.37,
    /// behind both hip and foot. The 0.12 to the side returns in Leg.
    /// </summary>
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.62f, -0.28f).Joint(Bone.Chest, 0, 0.64f, -0.02f).Joint(Bone.Neck, 0, 0.70f, 0.30f).Joint(Bone.Head, 0, 0.98f, 0.46f)
            .Joint(Bone.Tail, 0, 0.74f, -0.44f)
        .Joint(Bone.ArmR, 0.12f, 0.56f, 0.24f).Joint(Bone.ElbowR, 0.12f, 0.30f, 0.25f).Joint(Bone.HandR, 0.12f, 0.07f, 0.25f)
        .Joint(Bone.LegR, 0.12f, 0.56f, -0.32f).Joint(Bone.KneeR, 0.12f, 0.30f, -0.37f).Joint(Bone.FootR, 0.12f, 0.07f, -0.34f)
        .Touch(Bone.HandR, 0.12f, 0, 0.26f).Touch(Bone.FootR, 0.12f, 0, -0.33f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        Vector3 coat = Rgb(0xE9DFC8), patch = Rgb(0x9A6238), horn = Rgb(0x6A5A4A);
        var kit = new MeshKit(44);
        using (kit.On(Bone.Hips).At(new(0, 0.60f, 0), new(90, 0, 0)))
            kit.Paint(patch, 0.07f).Loft(8, new(-0.48f, 0.20f, 0.22f), new(-0.36f, 0.36f, 0.38f), new(-0.14f, 0.42f, 0.44f),
                new(0.02f, 0.40f, 0.42f));
        // The cream half starts at -0.08, inside the brown one that ends at 0.02, and is the wider
        // of the two there, so the coat changes colour without a gap.
        using (kit.On(Bone.Chest).At(new(0, 0.60f, 0), new(90, 0, 0)))
            kit.Paint(coat, 0.05f).Loft(8, new(-0.08f, 0.43f, 0.45f), new(0.22f, 0.38f, 0.44f), new(0.40f, 0.22f, 0.28f));
        // The red collar runs along the neck's own line and is a little thicker. At a height of
        // 0.80 the neck has come 0.16 / 0.36 of its way, so it is about 0.123 thick there, against
        // 0.135 for the collar.
        kit.On(Bone.Neck).Tube(new(0, 0.64f, 0.26f), new(0, 1.0f, 0.47f), 0.15f, 0.09f, 7)
            .Paint(Red, 0).Tube(new(0, 0.80f, 0.353f), new(0, 0.85f, 0.382f), 0.135f, 0.128f, 7)
            .Paint(Brass, 0).Box(new(0, 0.71f, 0.50f), new(0.09f, 0.11f, 0.08f), 0, 0.6f);
        // A turn of 90 degrees would lay the head level, and the other 22 lower the muzzle. The
        // nose is drawn inside the same turn, so it stays on the tip.
        using (kit.On(Bone.Head).At(new(0, 1.04f, 0.42f), new(112, 0, 0)))
            kit.Paint(coat, 0.04f).Loft(7, new(-0.03f, 0.15f, 0.15f), new(0.08f, 0.21f, 0.21f), new(0.24f, 0.13f, 0.14f), new(0.32f, 0.10f, 0.10f))
                .Paint(Charcoal, 0).Box(new(0, 0.32f, -0.02f), new(0.06f, 0.03f, 0.04f));
        kit.Paint(coat * 0.85f).Tube(new(0, 0.90f, 0.63f), new(0, 0.76f, 0.61f), 0.04f, 0.008f, 4);
        kit.On(Bone.Tail).Paint(coat).Tube(new(0, 0.72f, -0.43f), new(0, 0.87f, -0.53f), 0.05f, 0.015f, 5);
        kit.Both(() =>
        {
            kit.On(Bone.Head).Paint(horn, 0.08f).Tube(new(0.05f, 1.09f, 0.49f), new(0.08f, 1.25f, 0.40f), 0.036f, 0.026f, 5)
                .Tube(new(0.08f, 1.25f, 0.40f), new(0.12f, 1.26f, 0.24f), 0.026f, 0.006f, 5)
                .Paint(patch).Tube(new(0.08f, 1.05f, 0.45f), new(0.24f, 1.0f, 0.43f), 0.04f, 0.02f, 4)
                .Paint(Charcoal * 0.5f, 0).Box(new(0.088f, 1.035f, 0.555f), new(0.03f));
            Leg(Bone.ArmR, coat, 0.24f, 0.25f, 0.25f);
            Leg(Bone.LegR, patch, -0.31f, -0.37f, -0.34f);
        });
        return kit.Occlude(0.5f, 0.2f, ground: false);

        void Leg(Bone top, Vector3 colour, float hip, float knee, float foot)
        {
            // Only the thigh takes the colour given. It reaches down to 0.28 and the shin up to
            // 0.32, which keeps the knee closed when it bends.
            kit.On(top).Paint(colour).Tube(new(0.12f, 0.60f, hip), new(0.12f, 0.28f, knee), 0.095f, 0.045f, 6);
            kit.On(top + 1).Paint(coat * 0.92f).Tube(new(0.12f, 0.32f, knee), new(0.12f, 0.05f, foot), 0.042f, 0.034f, 5);
            kit.On(top + 2).Paint(horn * 0.7f).Box(new(0.12f, 0.035f, foot + 0.01f), new(0.08f, 0.07f, 0.10f), 0, 0.8f);
        }
    }
}
