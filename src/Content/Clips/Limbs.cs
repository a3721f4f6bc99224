namespace Tavrel.Content.Clips;

/// <summary>Puts hands where they belong, whatever somebody's build is.</summary>
public static class Limbs
{
    /// <summary>Metres from the right fist to the left one, towards the end of the shaft.</summary>
    private const float Apart = 0.13f;

    private static readonly Vector3[] middling = People.Model(new()).Skeleton.Joints;

    /// <summary>Keeps the left hand on the shaft that the right one swings.</summary>
    /// <param name="share">How far the left arm follows, from 0 to 1.</param>
    public static void HoldWithBoth(Pose pose, CreatureModel body, float share = 1)
    {
        if (share <= 0) return;
        var joints = body.Skeleton.Joints;
        Vector3 shoulder = joints[(int)Bone.ArmR], elbow = joints[(int)Bone.ElbowR], hand = joints[(int)Bone.HandR];
        Matrix4x4 upper = pose[Bone.ArmR].Matrix(Bone.ArmR), lower = pose[Bone.ElbowR].Matrix(Bone.ElbowR) * upper;
        var wrist = shoulder + Vector3.TransformNormal(elbow - shoulder, upper) + Vector3.TransformNormal(hand - elbow, lower);
        var shaft = Vector3.TransformNormal(Vector3.UnitY, body.Grip * pose[Bone.HandR].Matrix(Bone.HandR) * lower);
        Bend arm = pose[Bone.ArmL], fold = pose[Bone.ElbowL];
        Reach(pose, Bone.ArmL, wrist - shaft * Apart, joints);
        pose[Bone.ArmL] = arm * (1 - share) + pose[Bone.ArmL] * share;
        pose[Bone.ElbowL] = fold * (1 - share) + pose[Bone.ElbowL] * share;
    }

    /// <summary>Bends an arm so that its wrist comes there, on the trunk at rest. The elbow stays below the line from the shoulder to the wrist.</summary>
    public static void Reach(Pose pose, Bone arm, Vector3 wrist, Vector3[] joints)
    {
        float upper = Vector3.Distance(joints[(int)arm], joints[(int)arm + 1]), lower = Vector3.Distance(joints[(int)arm + 1], joints[(int)arm + 2]);
        var way = wrist - joints[(int)arm];
        float outward = arm.IsRight() ? way.X : -way.X, ahead = MathF.Max(way.Z, 0.06f), level = MathF.Sqrt(outward * outward + ahead * ahead);
        float span = Math.Clamp(MathF.Sqrt(level * level + way.Y * way.Y), 0.16f, upper + lower - 0.002f);
        pose[arm] = (MathF.Atan2(level, -way.Y) / Euler.Degree - Corner(upper, span, lower), 0, MathF.Atan2(outward, ahead) / Euler.Degree);
        pose[arm + 1] = 180 - Corner(upper, lower, span);

        static float Corner(float one, float other, float opposite) =>
            MathF.Acos((one * one + other * other - opposite * opposite) / (2 * one * other)) / Euler.Degree;
    }

    /// <summary>The same for a body of middle size.</summary>
    public static void Reach(Pose pose, Bone arm, Vector3 wrist) => Reach(pose, arm, wrist, middling);
}
