/*
 * Builds the wolf's mesh on a hand-placed skeleton, which Model pairs with Build. The local
 * functions share the kit and colours of Build: Along lays a stretch of body down on one bone, and
 * Leg shapes a limb over three. Trunk, neck and head come first, Both adds ears, eyes and legs
 * from their right-hand shapes, and after the tail two stains go over the whole before Occlude.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A lean grey hunter: heavy shoulders, dark back, pale throat.</summary>
public static class Wolf
{
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.72f, -0.40f).Joint(Bone.Chest, 0, 0.74f, -0.05f).Joint(Bone.Neck, 0, 0.86f, 0.42f).Joint(Bone.Head, 0, 1.02f, 0.66f)
            .Joint(Bone.Tail, 0, 0.78f, -0.62f)
        .Joint(Bone.ArmR, 0.13f, 0.66f, 0.34f).Joint(Bone.ElbowR, 0.13f, 0.36f, 0.36f).Joint(Bone.HandR, 0.13f, 0.09f, 0.36f)
        .Joint(Bone.LegR, 0.12f, 0.66f, -0.44f).Joint(Bone.KneeR, 0.12f, 0.36f, -0.50f).Joint(Bone.FootR, 0.12f, 0.09f, -0.46f)
        .Touch(Bone.HandR, 0.13f, 0, 0.42f).Touch(Bone.FootR, 0.12f, 0, -0.40f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        Vector3 fur = Rgb(0x7E7C80), dark = Rgb(0x45464F), pale = Rgb(0xC9BFAE);
        var kit = new MeshKit(40);

        // Bodies are lofted nose to tail: laid down, "up" is forwards and "front" is the belly.
        Along(Bone.Hips, 0.71f, new(-0.70f, 0.18f, 0.22f), new(-0.54f, 0.34f, 0.40f), new(-0.25f, 0.32f, 0.36f), new(0.05f, 0.34f, 0.40f));
        // The chest starts at -0.08, behind the hips' end at 0.05; the overlap covers the joint
        // between the two bones.
        Along(Bone.Chest, 0.73f, new(-0.08f, 0.33f, 0.39f), new(0.16f, 0.42f, 0.52f), new(0.38f, 0.42f, 0.54f), new(0.56f, 0.24f, 0.34f));
        using (kit.On(Bone.Neck).At(new(0, 0.80f, 0.38f), new(52, 0, 0)))
            kit.Paint(fur, 0.10f).Rough(0.015f).Loft(8, new(-0.06f, 0.42f, 0.46f), new(0.08f, 0.44f, 0.44f), new(0.24f, 0.33f, 0.33f),
                new(0.38f, 0.22f, 0.23f)).Rough(0);

        kit.On(Bone.Head);
        using (kit.At(new(0, 1.05f, 0.62f), new(96, 0, 0)))
        {
            kit.Paint(fur, 0.06f).Loft(7, new(-0.04f, 0.20f, 0.19f), new(0.08f, 0.27f, 0.24f), new(0.20f, 0.21f, 0.19f),
                new(0.25f, 0.12f, 0.13f, 0, 0, 0.02f));
            kit.Paint(pale, 0.05f).Loft(6, new(0.20f, 0.13f, 0.13f, 0.3f, 0, 0.03f), new(0.40f, 0.09f, 0.09f, 0.3f, 0, 0.035f))
                .Paint(Charcoal * 0.5f, 0).Box(new(0, 0.40f, 0.005f), new(0.06f, 0.05f, 0.05f));
        }
        kit.Both(() =>
        {
            using (kit.On(Bone.Head).At(new(0, 1.12f, 0.66f), new(-18, 0, 0)))
                kit.Paint(dark, 0.08f).Slab(0.06f, new(0.02f, 0), new(0.13f, -0.03f), new(0.105f, 0.19f));
            kit.Shine(Mustard, 0.6f).Box(new(0.082f, 1.075f, 0.795f), new(0.03f, 0.028f, 0.05f));
            Leg(Bone.ArmR, 0.13f, 0.35f, 0.36f, 0.20f);
            Leg(Bone.LegR, 0.12f, -0.44f, -0.48f, 0.25f);
        });
        // Turning by -125 points the tail backwards and down. The dark tip starts 0.02 inside the
        // fur, at the same 0.14 width.
        using (kit.On(Bone.Tail).At(new(0, 0.79f, -0.60f), new(-125, 0, 0)))
            kit.Paint(fur, 0.08f).Loft(6, new(0, 0.09f, 0.09f), new(0.22f, 0.18f, 0.18f), new(0.42f, 0.14f, 0.14f))
                .Paint(dark).Loft(6, new(0.40f, 0.14f, 0.14f), new(0.56f, 0.02f, 0.02f));

        // The limits keep the dark off the muzzle, ahead of 0.60, and off the feet. The next stain
        // takes surfaces that face down, so no spot gets both.
        kit.Stain(dark, 0.8f, (p, normal) => normal.Y > 0.60f && p.Z < 0.60f && p.Y > 0.6f);
        kit.Stain(pale, 0.8f, (p, normal) => normal.Y < -0.35f && p.Y > 0.45f);
        return kit.Occlude(0.55f, 0.2f, ground: false);

        void Along(Bone bone, float height, params ReadOnlySpan<Ring> rings)
        {
            using (kit.On(bone).At(new(0, height, 0), new(90, 0, 0))) kit.Paint(fur, 0.08f).Loft(8, rings);
        }

        void Leg(Bone top, float x, float hip, float foot, float wide)
        {
            // The hind knee lies behind both hip (-0.44) and foot (-0.48), the fore one almost in
            // line with them. Any top other than LegR gets the fore knee.
            float knee = top == Bone.LegR ? -0.52f : 0.35f;
            // No frame is turned here, so a ring's first number is its height and the last two
            // place it across and along. The upper leg ends at 0.34 and the shin starts at 0.40
            // with the same size, which covers the knee.
            kit.On(top).Paint(fur, 0.08f).Loft(6, new(0.78f, 0.12f, wide, 0, x - 0.01f, hip), new(0.62f, 0.15f, wide, 0, x, hip),
                new(0.34f, 0.085f, 0.11f, 0, x, knee));
            kit.On(top + 1).Paint(pale * 0.92f, 0.06f).Loft(6, new(0.40f, 0.085f, 0.11f, 0, x, knee), new(0.07f, 0.07f, 0.08f, 0, x, foot));
            kit.On(top + 2).Paint(pale, 0.05f).Box(new(x, 0.04f, foot + 0.04f), new(0.105f, 0.08f, 0.17f), 0.02f, 0.85f);
        }
    }
}
