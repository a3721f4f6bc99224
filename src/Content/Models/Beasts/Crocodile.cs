/*
 * Builds the crocodile's mesh and the skeleton that moves it in one space: X to the right, Y up, Z
 * towards the nose. Model pairs the shared bones with the Build that takes no colours, and
 * BuildConcierge takes the same body in brown and dresses it. Both bodies come from the private
 * Build, which sets a bone, a paint and a place on the kit before each shape, so the order of
 * these calls decides what a shape belongs to.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Four metres that look like a log until the log turns round. Two rows of plates and a long jaw show from above.</summary>
public static class Crocodile
{
    /// <summary>
    /// Only the right limbs are given, as the mesh draws them on the right and mirrors them. If a
    /// joint moves, the shapes on its bone have to move with it, since Build repeats the numbers.
    /// </summary>
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.36f, -0.55f).Joint(Bone.Chest, 0, 0.36f, -0.10f).Joint(Bone.Neck, 0, 0.36f, 0.55f).Joint(Bone.Head, 0, 0.36f, 0.80f)
            .Joint(Bone.Tail, 0, 0.34f, -0.80f)
        .Joint(Bone.ArmR, 0.28f, 0.32f, 0.38f).Joint(Bone.ElbowR, 0.52f, 0.26f, 0.36f).Joint(Bone.HandR, 0.54f, 0.06f, 0.40f)
        .Joint(Bone.LegR, 0.28f, 0.32f, -0.58f).Joint(Bone.KneeR, 0.54f, 0.28f, -0.56f).Joint(Bone.FootR, 0.56f, 0.06f, -0.58f)
        .Touch(Bone.HandR, 0.54f, 0, 0.45f).Touch(Bone.FootR, 0.56f, 0, -0.50f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build() => Build(Rgb(0xB3A873), belly: Rgb(0xCFC58E));

    /// <summary>Brown as the mud that it lies in, which shows on grass, with the cap of the guard whom it has eaten. The strap of his satchel hangs out of its mouth.</summary>
    public static MeshKit BuildConcierge()
    {
        var kit = Build(Rgb(0xA8663C), belly: Rgb(0xB98A58));
        // The inner shift works first: what the cap has at a height of 1.83 comes to the origin,
        // where the outer one tilts it and then lifts it onto the head.
        using (kit.At(new(0, 0.515f, 0.69f), new(2, 10, -8)))
        using (kit.At(new(0, -1.83f, 0))) Hats.FlatCap(kit, Cast.Guard);
        kit.On(Bone.Head).Paint(Leather * 1.25f, 0).Tube(new(0.12f, 0.36f, 1.16f), new(0.27f, 0.33f, 1.12f), 0.035f, 0.035f, 4)
            .Tube(new(0.27f, 0.33f, 1.12f), new(0.4f, 0.05f, 0.86f), 0.035f, 0.035f, 4)
            .Paint(Brass, 0).Box(new(0.39f, 0.08f, 0.88f), new(0.1f, 0.1f, 0.06f), 0.01f);
        return kit;
    }

    private static MeshKit Build(Vector3 hide, Vector3 belly)
    {
        Vector3 dark = Rgb(0x5C5238), plates = Rgb(0xF0E6BE), mouth = Rgb(0xC4625A);
        var kit = new MeshKit(43);
        Along(Bone.Hips, new(-0.98f, 0.36f, 0.30f, 0.3f), new(-0.62f, 0.60f, 0.42f, 0.3f), new(-0.20f, 0.71f, 0.45f, 0.3f),
            new(0.15f, 0.62f, 0.38f, 0.3f));
        Along(Bone.Chest, new(-0.10f, 0.72f, 0.46f, 0.3f), new(0.30f, 0.66f, 0.44f, 0.3f), new(0.62f, 0.46f, 0.36f, 0.3f));
        Along(Bone.Neck, new(0.45f, 0.44f, 0.32f, 0.3f), new(0.86f, 0.42f, 0.32f, 0.3f));
        // Once the piece is laid down, the last number of a ring shifts it towards the belly, so
        // the middle of the tail sinks from 0.36 to 0.36 - 0.14 = 0.22 at its tip.
        Along(Bone.Tail, new(-0.84f, 0.40f, 0.32f, 0.3f), new(-1.35f, 0.26f, 0.28f, 0.3f, 0, 0.04f), new(-1.95f, 0.12f, 0.20f, 0.3f, 0, 0.09f),
            new(-2.35f, 0.03f, 0.08f, 0.3f, 0, 0.14f));

        // The jaw hangs open: the upper half is lifted about its hinge.
        kit.On(Bone.Head);
        // Jaw sets no bone, so the head must be the current one. The lower half dips by 6 degrees
        // and the upper rises by 13, which leaves 19 between them.
        Jaw(new(0, 0.30f, 0.80f), 6, hide * 0.95f, 0.10f, -1);
        Jaw(new(0, 0.40f, 0.78f), -13, hide, 0.17f, 1);
        kit.Both(() =>
        {
            kit.On(Bone.Head).Paint(hide * 1.05f).Blob(new(0.125f, 0.555f, 0.90f), new(0.13f, 0.13f, 0.17f), 0, 0)
                .Shine(Violet, 0.85f).Box(new(0.175f, 0.57f, 0.935f), new(0.05f, 0.055f, 0.07f));
            Leg(Bone.ArmR, 0.38f, 0.40f);
            Leg(Bone.LegR, -0.58f, -0.56f);
            // Plates stand up in rows along the back and meet on the tail. They are light, or by night there would be nothing to see but the ground.
            for (int i = 0; i < 11; i++)
            {
                // Eleven plates a side run from 0.62 back to -1.68. The first seven stand 0.13
                // from the middle, the last four only 0.045. The height follows the back: at 0.62
                // it is 0.575 - 0.37 * 0.18, about 0.508.
                float z = 0.62f - i * 0.23f, y = z > -0.85f ? 0.575f - MathF.Max(0, z - 0.25f) * 0.18f : 0.50f + (z + 0.85f) * 0.12f,
                    x = z > -0.85f ? 0.13f : 0.045f;
                var bone = z switch { > 0.55f => Bone.Neck, > -0.08f => Bone.Chest, > -0.85f => Bone.Hips, _ => Bone.Tail };
                kit.On(bone).Paint(plates, 0.08f);
                using (kit.At(new(x, y, z))) kit.Lathe(4, (-0.02f, 0.085f), (0.11f, 0.01f));
            }
        });
        // The limit on the height keeps the soles of the feet, which also face down, out of the
        // belly's colour.
        kit.Stain(belly, 0.75f, (p, normal) => normal.Y < -0.45f && p.Y > 0.1f);
        for (int i = 0; i < 13; i++) // the dead lie on their backs
        {
            float z = 0.58f - i * 0.12f, half = z is < -0.75f or > 0.45f ? 0.15f : 0.2f;
            var bone = z switch { > 0.5f => Bone.Neck, > -0.12f => Bone.Chest, _ => Bone.Hips };
            // Each band shows 0.006 below the belly: at -0.02 the belly is at 0.36 - 0.226 = 0.134
            // and the band's lower face at 0.128.
            kit.On(bone).Paint(belly * 0.68f, 0.05f).Box(new(0, Under(z) + 0.004f, z), new(half * 2, 0.02f, 0.03f));
        }
        return kit.Occlude(0.5f, 0.2f, ground: false);

        // The height of the belly.
        float Under(float z) => z > 0 ? 0.36f - float.Lerp(0.226f, 0.165f, z / 0.62f) : 0.36f - float.Lerp(0.226f, 0.16f, MathF.Max(0, -z - 0.2f) / 0.78f);

        void Along(Bone bone, params ReadOnlySpan<Ring> rings)
        {
            using (kit.On(bone).At(new(0, 0.36f, 0), new(90, 0, 0))) kit.Paint(hide, 0.10f).Loft(8, rings);
        }

        void Jaw(Vector3 hinge, float open, Vector3 colour, float thick, int up)
        {
            using var jaw = kit.At(hinge, new(open, 0, 0));
            using (kit.At(default, new(90, 0, 0)))
                kit.Paint(colour, 0.08f).Loft(8, new(-0.06f, 0.40f, thick, 0.5f), new(0.16f, 0.42f, thick, 0.5f),
                    new(0.45f, 0.25f, thick * 0.8f, 0.5f), new(0.84f, 0.20f, thick * 0.75f, 0.5f), new(0.93f, 0.13f, thick * 0.5f, 0.5f));
            // The sign of up puts the mouth and the teeth on the inner side, which is below for
            // the upper jaw and above for the lower.
            kit.Paint(mouth, 0).Box(new(0, -up * thick * 0.42f, 0.42f), new(0.17f, 0.02f, 0.80f));
            kit.Both(() =>
            {
                for (int i = 0; i < 6; i++)
                {
                    float z = 0.32f + i * 0.1f, y = -up * thick * 0.36f;
                    // Each tooth is drawn twice with its corners in opposite order, so that it
                    // shows from either side.
                    kit.Paint(Paper, 0).Face(new(0.118f - i * 0.004f, y, z - 0.028f), new(0.118f - i * 0.004f, y, z + 0.028f),
                        new(0.105f - i * 0.004f, y - up * 0.075f, z))
                        .Face(new(0.118f - i * 0.004f, y, z + 0.028f), new(0.118f - i * 0.004f, y, z - 0.028f),
                        new(0.105f - i * 0.004f, y - up * 0.075f, z));
                }
            });
        }

        void Leg(Bone top, float z, float foot)
        {
            float x = top == Bone.ArmR ? 0.54f : 0.56f;
            kit.On(top).Paint(hide * 0.95f, 0.08f).Tube(new(0.22f, 0.34f, z), new(x, 0.26f, z), 0.17f, 0.12f, 6);
            // The lower tube starts at 0.31, above the upper one's end at 0.26, and so covers the
            // bend. top + 1 and top + 2 count on Bone listing each limb's joints in a row.
            kit.On(top + 1).Tube(new(x - 0.01f, 0.31f, z), new(x, 0.05f, foot), 0.12f, 0.085f, 6);
            kit.On(top + 2).Paint(dark, 0.06f).Box(new(x + 0.02f, 0.03f, foot + 0.07f), new(0.21f, 0.06f, 0.28f), 0.015f);
        }
    }
}
