namespace Tavrel.Content.Models;

/// <summary>What the bodies on four legs have in common.</summary>
internal static class BeastParts
{
    /// <param name="back">The height of the spine.</param>
    /// <param name="feet">Where the right fore foot stands; the hind feet mirror it.</param>
    /// <param name="knee">The right fore knee.</param>
    public static Skeleton Frame(float back, Vector2 feet, Vector3 knee, Vector3 neck, Vector3 head, float tail, float shoulders) => new Skeleton()
        .Joint(Bone.Hips, 0, back, -feet.Y * 0.8f).Joint(Bone.Chest, 0, back, 0).Joint(Bone.Tail, 0, back, tail)
        .Joint(Bone.Neck, 0, neck.Y, neck.Z).Joint(Bone.Head, 0, head.Y, head.Z)
        .Joint(Bone.ArmR, shoulders, back * 0.92f, knee.Z * 0.8f).Joint(Bone.ElbowR, knee.X, knee.Y, knee.Z).Joint(Bone.HandR, feet.X, 0.05f, feet.Y)
        .Joint(Bone.LegR, shoulders, back * 0.92f, -knee.Z * 0.8f).Joint(Bone.KneeR, knee.X, knee.Y, -knee.Z)
            .Joint(Bone.FootR, feet.X, 0.05f, -feet.Y)
        .Touch(Bone.HandR, feet.X, 0, feet.Y).Touch(Bone.FootR, feet.X, 0, -feet.Y);

    /// <summary>All four, along the joints, in the brush's paint.</summary>
    public static MeshKit Legs(this MeshKit kit, Skeleton bones, float top, float knee, float foot, int sides = 5) => kit.Both(() =>
    {
        foreach (var leg in (Bone[])[Bone.ArmR, Bone.LegR])
        {
            Vector3 hip = bones.Joints[(int)leg], joint = bones.Joints[(int)leg + 1];
            kit.On(leg).Tube(hip, joint, top, knee, sides).On(leg + 1).Tube(joint, bones.Joints[(int)leg + 2] with { Y = 0 }, knee, foot, sides);
        }
    });

    /// <summary>A trunk that lies along the ground at a height; the first number of each ring is how far ahead it is.</summary>
    public static MeshKit Trunk(this MeshKit kit, Bone bone, float height, params ReadOnlySpan<Ring> rings)
    {
        using (kit.On(bone).At(new(0, height, 0), new(90, 0, 0))) return kit.Loft(8, rings);
    }

    /// <summary>The eyes of all that drank the river.</summary>
    public static MeshKit VioletEyes(this MeshKit kit, Vector3 right, float size) =>
        kit.Both(() => kit.On(Bone.Head).Shine(Paints.Violet, 0.85f).Blob(right, new(size), 0, 0));

    public static MeshKit Finish(this MeshKit kit) => kit.Occlude(0.5f, 0.2f, ground: false);
}
