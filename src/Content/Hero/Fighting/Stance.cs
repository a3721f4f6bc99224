namespace Tavrel.Content.Hero;

/// <summary>
/// A fighter's pose, told by where his hands are and where the weapon points; shoulders, elbows and knees follow.
/// That keeps both hands on one shaft and a barrel level, which angles of joints can't promise.
/// </summary>
/// <param name="Right">Where the right hand is, from the ground between his feet.</param>
/// <param name="Pitch">Of the weapon: 0 holds a shaft upright and a barrel level, 90 points the shaft ahead.</param>
/// <param name="Tilt">Lays the plane of that pitch over to his right: 90 makes a chop a sweep.</param>
/// <param name="Twist">Of the trunk, to his right.</param>
/// <param name="Lunge">From 0, standing easy, to 1.</param>
public readonly record struct Stance(Vector3 Right, float Pitch, float Tilt = 0, float Twist = 0, float Lean = 4, float Lunge = 0.2f)
{
    private static readonly Vector3[] joints = People.Model(new()).Skeleton.Joints;
    private static readonly Vector3 breast = new(0, 1.25f, 0), wristFromGrip = new(0, 0.107f, -0.01f);

    /// <summary>Where the left hand is: from the ground, or, with <see cref="BothHands"/>, on the weapon from its grip.</summary>
    public Vector3 Left { get; init; } = new(-0.22f, 1.12f, 0.3f);
    public bool BothHands { get; init; }

    /// <summary>The right hand goes around the body, not through it.</summary>
    public Stance Towards(in Stance next, float amount)
    {
        Vector3 from = Right - breast, to = next.Right - breast;
        var hand = breast + Vector3.Normalize(Vector3.Lerp(from, to, amount)) * float.Lerp(from.Length(), to.Length(), amount);
        return new(hand, float.Lerp(Pitch, next.Pitch, amount), float.Lerp(Tilt, next.Tilt, amount), float.Lerp(Twist, next.Twist, amount),
            float.Lerp(Lean, next.Lean, amount), float.Lerp(Lunge, next.Lunge, amount))
            { Left = Vector3.Lerp(Left, next.Left, amount), BothHands = BothHands };
    }

    public void Fill(Pose pose)
    {
        pose[Bone.Hips] = (Lean * 0.3f, 0, -10 - Twist * 0.3f);
        pose[Bone.Chest] = (Lean * 0.7f, 0, 10 - Twist * 0.7f);
        pose[Bone.Neck] = 0;
        pose[Bone.Head] = (-Lean * 0.6f, 0, Twist * 0.85f);
        pose.Lift = 0;
        pose[Bone.LegL] = (16 + 30 * Lunge + Lean * 0.3f, 7);
        pose[Bone.KneeL] = 16 + 32 * Lunge;
        pose[Bone.FootL] = 2;
        pose[Bone.LegR] = (-4 - 20 * Lunge + Lean * 0.3f, 9, 18);
        pose[Bone.KneeR] = 16 + 6 * Lunge;
        pose[Bone.FootR] = 20 + 16 * Lunge;

        Matrix4x4.Invert(About(Bone.Chest, pose) * About(Bone.Hips, pose), out var toChest);
        var weapon = Matrix4x4.CreateRotationX(Pitch * Euler.Degree) * Matrix4x4.CreateRotationZ(-Tilt * Euler.Degree);
        var hand = Matrix4x4.CreateRotationX(-MathF.PI / 2) * weapon;
        var wrist = Vector3.TransformNormal(wristFromGrip, hand);
        Limbs.Reach(pose, Bone.ArmR, Vector3.Transform(Right + wrist, toChest), joints);
        var left = BothHands ? Right + Vector3.TransformNormal(Left, weapon) + wrist : Left;
        Limbs.Reach(pose, Bone.ArmL, Vector3.Transform(left, toChest), joints);
        Hold(pose, hand * toChest);
        pose[Bone.HandL] = 0;
    }

    private static Matrix4x4 About(Bone bone, Pose pose) =>
        Matrix4x4.CreateTranslation(-joints[(int)bone]) * pose[bone].Matrix(bone) * Matrix4x4.CreateTranslation(joints[(int)bone]);

    /// <summary>The wrist makes up for what the arm has done to the weapon.</summary>
    private static void Hold(Pose pose, Matrix4x4 hand)
    {
        var arm = pose[Bone.ElbowR].Matrix(Bone.ElbowR) * pose[Bone.ArmR].Matrix(Bone.ArmR);
        var angles = Euler.Angles(Quaternion.CreateFromRotationMatrix(hand * Matrix4x4.Transpose(arm)));
        float pitch = Euler.Between(0, angles.X);
        float yaw = Euler.Between(0, angles.Y);
        float roll = Euler.Between(0, angles.Z);

        // Two sets of angles mean the same turn. The one nearer to rest fades into other clips without a twirl.
        if (MathF.Abs(yaw) + MathF.Abs(roll) > 180)
        {
            pitch = Euler.Between(0, 180 - pitch);
            yaw = Euler.Between(0, yaw + 180);
            roll = Euler.Between(0, roll + 180);
        }
        pose[Bone.HandR] = (-pitch, roll, yaw);
    }
}
