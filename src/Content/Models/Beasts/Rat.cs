/*
 * Builds the rat's mesh on a hand-placed skeleton, which Model pairs with Build. Body and head are
 * lofted in turned frames that lay them along the ground, each part on its own bone. Both then
 * takes ears, eyes and legs from their right-hand shapes, the tail is added as a chain of tubes,
 * and Stain and Occlude come last, over the finished shape.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>One size too large, with the violet eyes of all that drank from the river. A round back and a pink tail show from above.</summary>
public static class Rat
{
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.30f, -0.22f).Joint(Bone.Chest, 0, 0.30f, 0).Joint(Bone.Neck, 0, 0.30f, 0.22f).Joint(Bone.Head, 0, 0.29f, 0.30f)
            .Joint(Bone.Tail, 0, 0.20f, -0.44f)
        .Joint(Bone.ArmR, 0.12f, 0.20f, 0.18f).Joint(Bone.ElbowR, 0.13f, 0.12f, 0.20f).Joint(Bone.HandR, 0.13f, 0.04f, 0.21f)
        .Joint(Bone.LegR, 0.15f, 0.22f, -0.24f).Joint(Bone.KneeR, 0.17f, 0.13f, -0.20f).Joint(Bone.FootR, 0.17f, 0.04f, -0.26f)
        .Touch(Bone.HandR, 0.13f, 0, 0.25f).Touch(Bone.FootR, 0.17f, 0, -0.20f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        Vector3 fur = Rgb(0x6E5C50), dark = Rgb(0x463B3A), pink = Rgb(0xD9938A);
        var kit = new MeshKit(42);
        // Turned by 90, a ring's first number runs forwards and its last one downwards: 0.06 drops
        // the rump to 0.22, where the tail starts, and -0.03 lifts the back into a hump.
        using (kit.On(Bone.Hips).At(new(0, 0.28f, 0), new(90, 0, 0)))
            kit.Paint(fur, 0.10f).Rough(0.012f).Loft(8, new(-0.50f, 0.12f, 0.12f, 0, 0, 0.06f), new(-0.38f, 0.36f, 0.32f),
                new(-0.18f, 0.44f, 0.42f, 0, 0, -0.03f), new(0.04f, 0.38f, 0.36f));
        // Paint and roughness carry over from the hips. The loft starts at -0.06, inside the hips'
        // end at 0.04, so the joint stays covered.
        using (kit.On(Bone.Chest).At(new(0, 0.28f, 0), new(90, 0, 0)))
            kit.Loft(8, new(-0.06f, 0.38f, 0.37f), new(0.12f, 0.33f, 0.31f), new(0.30f, 0.21f, 0.21f)).Rough(0);
        using (kit.On(Bone.Head).At(new(0, 0.29f, 0.24f), new(98, 0, 0)))
        {
            kit.Loft(7, new(-0.02f, 0.20f, 0.20f), new(0.10f, 0.23f, 0.20f), new(0.24f, 0.13f, 0.12f, 0, 0, 0.01f),
                new(0.34f, 0.06f, 0.06f, 0, 0, 0.02f));
            kit.Paint(pink, 0).Blob(new(0, 0.35f, 0.015f), new(0.06f), 0, 0).Paint(Paper, 0).Box(new(0, 0.30f, 0.065f), new(0.04f, 0.02f, 0.05f));
        }
        kit.Both(() =>
        {
            using (kit.On(Bone.Head).At(new(0.085f, 0.385f, 0.28f), new(-10, 25, -25)))
                kit.Paint(pink, 0.05f).Slab(0.025f, new(-0.03f, 0), new(0.03f, 0), new(0.075f, 0.07f), new(0.045f, 0.135f), new(-0.045f, 0.135f),
                    new(-0.07f, 0.07f));
            kit.Shine(Violet, 0.85f).Box(new(0.083f, 0.325f, 0.415f), new(0.035f, 0.04f, 0.045f));
            Leg(Bone.ArmR, 0.13f, 0.19f, 0.07f);
            Leg(Bone.LegR, 0.17f, -0.23f, 0.13f);
        });
        // The tail is one bone, so its bend is built in.
        Vector3 last = new(0, 0.22f, -0.44f);
        // Each piece starts at the end of the one before, and just as thick. The tail sinks to
        // 0.05 by the third piece and then lies level. The radius falls by 0.005 a piece, from
        // 0.031 to 0.006 at the tip, so a seventh piece would end below zero.
        for (int i = 1; i < 6; i++)
        {
            Vector3 next = new(0.10f * MathF.Sin(i * 1.1f), 0.22f - 0.17f * MathF.Min(1, i / 3f), -0.44f - i * 0.13f);
            kit.On(Bone.Tail).Paint(pink * 0.9f, 0.06f).Tube(last, next, 0.036f - i * 0.005f, 0.031f - i * 0.005f, 5);
            last = next;
        }
        kit.Stain(dark, 0.7f, (p, normal) => normal.Y > 0.75f && p.Z < 0.30f && p.Z > -0.45f && MathF.Abs(p.X) < 0.12f);
        return kit.Occlude(0.55f, 0.15f, ground: false);

        // The lower parts are found as top + 1 and top + 2, so Bone must list a limb's joints in a
        // row, as ArmR, ElbowR, HandR.
        void Leg(Bone top, float x, float z, float thick)
        {
            kit.On(top).Paint(fur * 0.92f, 0.06f).Blob(new(x - 0.01f, 0.17f, z), new(thick + 0.03f, 0.20f, thick * 1.7f), 0, 0);
            kit.On(top + 1).Paint(pink, 0.05f).Tube(new(x, 0.13f, z + 0.01f), new(x, 0.03f, z + 0.02f), 0.026f, 0.022f, 4);
            kit.On(top + 2).Box(new(x, 0.018f, z + 0.05f), new(0.06f, 0.035f, 0.11f));
        }
    }
}
