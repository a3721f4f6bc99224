namespace Tavrel.Content.Npcs;

/// <summary>
/// The bearings are made for a body of middle size. This bends the arms of any other so that they fold over its own chest and rest on its own hips.
/// </summary>
internal static class Fitting
{
    private const float Forearm = 0.28f;

    /// <summary>Half of a hand, and the cloth under it.</summary>
    private const float Flat = 0.055f;

    /// <summary>What is added to the bearing, on top of what the body is used to. None where nothing has to meet.</summary>
    /// <param name="isRightFull">He holds something, and has only the left hand for what he usually does with both.</param>
    public static Pose? Of(Role role, Bearing bearing, bool isRightFull = false)
    {
        var outfit = role.Outfit;
        float side = Side(outfit);
        switch (bearing)
        {
            case Bearing.Crossed:
                return Arms(role, bearing, Over(outfit), Under(outfit));
            case Bearing.Akimbo:
                var onHip = AtRest.OnHip(outfit);
                return Arms(role, bearing, onHip, onHip);
            case Bearing.Tied: // the elbows at his sides, under the rope, and the hands behind his back
                ArmAt behind = new(new(side + 0.03f, 1.13f, -0.06f), new(0.04f, 1.02f, -Attire.Depth(outfit, 1.05f) - 0.05f));
                return Arms(role, bearing, behind, behind);
            case Bearing.Hurt: return Bearings.OwnHurt(role);
            case Bearing.Standing or Bearing.Holding or Bearing.Seated: return AtEase(role, bearing, isRightFull);
            default: return null;
        }
    }

    /// <summary>All of him, as he waits on his feet. Whoever is found otherwise has got up for it.</summary>
    /// <param name="holds">Whether he has in his hand what he is known to hold.</param>
    public static Pose OnHisFeet(Role role, bool holds)
    {
        var bearing = Bearing.Standing;
        if (holds) bearing = Bearing.Holding;
        else if (role.Bearing is Bearing.Crossed or Bearing.Akimbo) bearing = role.Bearing;
        var pose = new Pose();
        Bearings.Of(bearing).Sample(0, pose);
        if (Of(role, bearing, holds) is { } fitting) pose.Add(fitting);
        return pose;
    }

    private static Pose? AtEase(Role role, Bearing bearing, bool isRightFull)
    {
        var (right, left, body) = AtRest.Of(role.Hands, role.Outfit, isSeated: bearing == Bearing.Seated);
        if (isRightFull) right = null;
        if (right == null && left == null) return null;
        var stance = Arms(role, bearing, right, left);
        stance.Add(body);
        return stance;
    }

    /// <summary>What somebody does now and then with the thing in his hand, as an addition to how he holds it. None if he only holds it.</summary>
    public static Pose? Pastime(Role role)
    {
        float side = Side(role.Outfit), front = Attire.Depth(role.Outfit, 1.15f);
        var tool = role.Outfit.Tool;
        Vector3 low = new(side + 0.02f, 1.09f, 0.1f), high = new(side + 0.1f, 1.2f, 0.16f);
        if (tool == HandProps.Mug) return Drinking(role, Bearing.Holding);
        if (tool == HandProps.Flask) return Arms(role, Bearing.Holding, new(high, new(side - 0.04f, 1.4f, 0.3f)), null, nod: -4);
        if (tool == HandProps.Clipboard)
            return WithBoth(new(0.16f, 1.08f, front + 0.16f), new(0, 1.14f, front + 0.2f), nod: 20);
        if (tool != HandProps.Hammer && tool != HandProps.Wrench) return null;
        var weighed = WithBoth(new(0.14f, 1.04f, front + 0.14f), new(0.02f, 1.04f, front + 0.2f), nod: 16);
        weighed[Bone.HandR] = (-20, 55);
        return weighed;

        Pose WithBoth(Vector3 right, Vector3 left, float nod)
        {
            var both = Arms(role, Bearing.Holding, new(low, right), new(low, left), nod);
            if (AtEase(role, Bearing.Holding, isRightFull: true) is { } stance) both.Add(stance, -1); // the left hand comes from there
            return both;
        }
    }

    /// <summary>What is added to a bearing that holds a long tool upright, to lay it on the shoulder, clear of the face.</summary>
    public static Pose Shouldering(Role role, Bearing bearing)
    {
        float side = Side(role.Outfit);
        return Arms(role, bearing, new(new(side + 0.06f, 1.09f, 0.02f), new(side + 0.04f, 1.27f, 0.2f)), null);
    }

    /// <summary>What is added to the bearing to bring the right hand to the mouth.</summary>
    public static Pose Drinking(Role role, Bearing bearing) =>
        Arms(role, bearing, new(new(Side(role.Outfit) + 0.1f, 1.2f, 0.16f), new(0.1f, 1.4f, 0.24f)), null, nod: -8);

    /// <summary>What is added to it to hold out a cup to the others, upright.</summary>
    public static Pose Toasting(Role role, Bearing bearing) =>
        Arms(role, bearing, new(new(Side(role.Outfit), 1.36f, 0.26f), new(0.2f, 1.44f, 0.5f)), null, nod: -12);

    /// <summary>Of folded arms, the one that lies over the other, its hand on the upper arm there.</summary>
    public static ArmAt Over(Outfit outfit)
    {
        float side = Side(outfit), thick = 0.1f * outfit.Figure.Forearms;
        return new(new(side - 0.02f, 1.1f, OnTrunk(outfit, 0.2f, 1.1f).Z + 0.02f),
            OnTrunk(outfit, Across(side), 1.15f) + new Vector3(0, 0, thick), Tips: new(-side, 1.17f, 1.5f * thick));
    }

    /// <summary>The one that lies close on the chest. Its hand is tucked under the other arm, out of sight.</summary>
    public static ArmAt Under(Outfit outfit)
    {
        float side = Side(outfit), across = Across(side);
        return new(new(side - 0.02f, 1.11f, OnTrunk(outfit, 0.2f, 1.11f).Z), OnTrunk(outfit, across, 1.11f) - new Vector3(0, 0, Flat / 2),
            Tips: new(across - 0.14f, 1.11f, 0));
    }

    /// <summary>How far a wrist comes across the chest. That of thin people would come out on the other side.</summary>
    private static float Across(float side) => MathF.Max(side - Forearm, -0.02f);

    /// <summary>Where a hand lies on the front of the body, at that height.</summary>
    public static Vector3 OnTrunk(Outfit outfit, float x, float y) => new(x, y, People.Front(outfit.Figure, x, y) + Flat);

    public static float Side(Outfit outfit) => 0.245f + People.ArmShift(outfit.Figure);

    /// <summary>What is added to the bearing to bring the arms there.</summary>
    private static Pose Arms(Role role, Bearing bearing, ArmAt? right, ArmAt? left, float nod = 0)
    {
        var (usual, added) = (new Pose(), new Pose { Head = nod });
        Bearings.Of(bearing).Sample(0, usual);
        if (right != null) Reach(Bone.ArmR, right);
        if (left != null) Reach(Bone.ArmL, left);
        return added;

        void Reach(Bone arm, ArmAt to)
        {
            Bone joint = arm + 1, hand = arm + 2;
            var (bend, fold) = Solve(role.Model.Skeleton, usual[Bone.ArmR], usual[Bone.ElbowR], to.Elbow, to.Wrist);
            added[arm] = bend + (usual[arm] + role.Outfit.Habit[arm]) * -1;
            added[joint] = fold + (usual[joint] + role.Outfit.Habit[joint]) * -1;
            added[hand] = to.Tips is { } tips ? LaidOn(tips, to.Wrist, new Bend(fold.Forward).Matrix(Bone.ElbowR) * bend.Matrix(Bone.ArmR)) : to.Turn;
        }
    }

    /// <summary>How a right hand is bent that points at those tips, with its palm to the body.</summary>
    /// <param name="forearm">How that is turned.</param>
    private static Bend LaidOn(Vector3 tips, Vector3 wrist, Matrix4x4 forearm)
    {
        var up = Vector3.Normalize(wrist - tips);
        var back = tips with { Y = 0 };
        back = Vector3.Normalize(back - up * Vector3.Dot(back, up));
        var ahead = Vector3.Cross(back, up);
        var wanted = new Matrix4x4(back.X, back.Y, back.Z, 0, up.X, up.Y, up.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1);
        var turn = wanted * Matrix4x4.Transpose(forearm);
        // As in Bend.Matrix: first outwards, then forward, then round the arm.
        float forward = -MathF.Asin(Math.Clamp(-turn.M32, -1, 1)), aim = MathF.Atan2(turn.M31, turn.M33), aside = MathF.Atan2(turn.M12, turn.M22);
        return new Bend(forward, aside, aim) * (1 / Euler.Degree);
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
