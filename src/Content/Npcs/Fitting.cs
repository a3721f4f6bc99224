namespace Tavrel.Content.Npcs;

/// <summary>
/// The bearings are made for a body of middle size. This bends the arms of any other so that they fold over its own chest and rest on its own hips.
/// </summary>
internal static class Fitting
{
    private const float WristFromElbow = 0.26f;

    /// <summary>What is added to the bearing, on top of what the body is used to. None where nothing has to meet.</summary>
    public static Pose? Of(Role role, Bearing bearing)
    {
        var (outfit, fitted) = (role.Outfit, new Pose());
        float shift = People.ArmShift(outfit.Figure), side = 0.245f + shift;
        switch (bearing)
        {
            case Bearing.Crossed:
                // Broad shoulders bring the elbows in and ahead, or the hands wouldn't pass each other.
                float thick = 0.05f * outfit.Figure.Limbs, front = MathF.Max(Attire.Depth(outfit, 1.2f), Attire.Depth(outfit, 1.1f)) + thick;
                float aside = MathF.Min(side + 0.015f, 0.235f), ahead = front * 0.45f + side + 0.015f - aside;
                Reach(right: true, new(aside, 1.1f, ahead), new(aside - WristFromElbow, 1.11f, front + 1.5f * thick));
                Reach(right: false, new(aside, 1.13f, ahead), new(aside - WristFromElbow, 1.21f, front + 0.2f * thick));
                break;
            case Bearing.Akimbo:
                var hip = People.TrunkAt(outfit.Figure, 1);
                foreach (bool right in (ReadOnlySpan<bool>)[true, false])
                    Reach(right, new(side + 0.17f, 1.14f, -0.1f), new(hip.Width / 2 + 0.075f, 1.02f, hip.Z + 0.04f));
                break;
            default: return null;
        }
        return fitted;

        void Reach(bool right, Vector3 elbow, Vector3 wrist)
        {
            Bone arm = right ? Bone.ArmR : Bone.ArmL, joint = right ? Bone.ElbowR : Bone.ElbowL;
            var usual = new Pose();
            Bearings.Of(bearing).Sample(0, usual);
            var (bend, fold) = Solve(role.Model.Skeleton, usual[Bone.ArmR], usual[Bone.ElbowR], elbow, wrist);
            fitted[arm] = bend + (usual[arm] + role.Outfit.Habit[arm]) * -1;
            fitted[joint] = fold + (usual[joint] + role.Outfit.Habit[joint]) * -1;
        }
    }

    /// <summary>How a right arm is bent that has its elbow and its wrist as near as can be to these places of the body at rest.</summary>
    private static (Bend Arm, Bend Elbow) Solve(Skeleton skeleton, Bend arm, Bend elbow, Vector3 elbowAt, Vector3 wristAt)
    {
        float[] best = [arm.Forward, arm.Out, arm.Aim, elbow.Forward];
        float least = Miss();
        for (float step = 24; step > 0.5f; step /= 2)
            for (bool isBetter = true; isBetter;)
            {
                isBetter = false;
                for (int i = 0; i < 8; i++)
                {
                    float change = i % 2 == 0 ? step : -step;
                    best[i / 2] += change;
                    float miss = Miss();
                    if (miss < least - 1e-6f) (least, isBetter) = (miss, true);
                    else best[i / 2] -= change;
                }
            }
        return (new(best[0], best[1], best[2]), best[3]);

        float Miss()
        {
            Vector3 shoulder = skeleton.Joints[(int)Bone.ArmR], joint = skeleton.Joints[(int)Bone.ElbowR], hand = skeleton.Joints[(int)Bone.HandR];
            Matrix4x4 upper = new Bend(best[0], best[1], best[2]).Matrix(Bone.ArmR), lower = new Bend(best[3]).Matrix(Bone.ElbowR);
            var elbowIs = shoulder + Vector3.TransformNormal(joint - shoulder, upper);
            var wristIs = elbowIs + Vector3.TransformNormal(hand - joint, lower * upper);
            return 0.4f * Vector3.DistanceSquared(elbowIs, elbowAt) + Vector3.DistanceSquared(wristIs, wristAt) + (best[3] is < 0 or > 150 ? 1 : 0);
        }
    }
}
