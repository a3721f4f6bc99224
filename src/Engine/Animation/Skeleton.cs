namespace Tavrel.Engine.Animation;

/// <summary>Where the joints of a creature are while it stands at rest, and the points that can touch the ground.</summary>
public sealed class Skeleton
{
    private readonly List<(Bone Bone, Vector3 Place)> soles = [];

    public Vector3[] Joints { get; } = new Vector3[Bones.Count];

    /// <summary>Sets a joint; one at a side sets the other side too.</summary>
    public Skeleton Joint(Bone bone, float x, float y, float z)
    {
        Joints[(int)bone] = new(x, y, z);
        if (bone.Mirrored() != bone) Joints[(int)bone.Mirrored()] = new(-x, y, z);
        return this;
    }

    /// <summary>A point that must not sink into the ground.</summary>
    public Skeleton Touch(Bone bone, float x, float y, float z)
    {
        soles.Add((bone, new(x, y, z)));
        if (bone.Mirrored() != bone) soles.Add((bone.Mirrored(), new(-x, y, z)));
        return this;
    }

    /// <summary>Turns a pose into one matrix for each bone, from the body at rest to the world, and stands the body on the ground.</summary>
    public void Solve(Pose pose, in Matrix4x4 world, Span<Matrix4x4> bones)
    {
        for (int i = 0; i < Bones.Count; i++)
        {
            // About the joint: the shift there and back only adds to the last row.
            var joint = Joints[i];
            var turn = pose[(Bone)i].Matrix((Bone)i);
            turn.Translation = joint - Vector3.TransformNormal(joint, turn);
            bones[i] = i == 0 ? turn : turn * bones[(int)((Bone)i).Parent()];
        }
        float lowest = float.MaxValue;
        foreach (var (bone, place) in soles) lowest = MathF.Min(lowest, Vector3.Transform(place, bones[(int)bone]).Y);
        var stand = Matrix4x4.CreateTranslation(pose.Aside, pose.Lift - (soles.Count == 0 ? 0 : lowest), pose.Ahead) * world;
        for (int i = 0; i < Bones.Count; i++) bones[i] *= stand;
    }
}
