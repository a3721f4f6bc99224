namespace Tavrel.Engine.Scenery;

/// <summary>A body on the way from where something has held its limbs to what its animation does. They keep hanging together.</summary>
internal sealed class Loosened(ReadOnlySpan<Matrix4x4> held, double since, float seconds)
{
    private readonly Matrix4x4[] held = held.ToArray();

    /// <param name="bones">As the animation has them.</param>
    /// <returns>False once they are all its own.</returns>
    public bool Mix(Skeleton skeleton, Span<Matrix4x4> bones)
    {
        float passed = (float)(GameTime.Now - since) / seconds;
        if (passed >= 1) return false;
        float share = passed * passed * (3 - 2 * passed);
        for (int i = 0; i < bones.Length; i++)
        {
            Matrix4x4.Decompose(held[i], out _, out var from, out _);
            Matrix4x4.Decompose(bones[i], out var size, out var to, out _);
            var joint = skeleton.Joints[i];
            var place = i == 0 ? Vector3.Lerp(Vector3.Transform(joint, held[0]), Vector3.Transform(joint, bones[0]), share)
                : Vector3.Transform(joint, bones[(int)((Bone)i).Parent()]);
            var bone = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(from, to, share));
            bone.Translation = place - Vector3.TransformNormal(joint, bone);
            bones[i] = bone;
        }
        return true;
    }
}
