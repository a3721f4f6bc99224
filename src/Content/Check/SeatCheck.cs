namespace Tavrel.Content.Check;

/// <summary>Finds people who sit where there is nothing to sit on.</summary>
internal static class SeatCheck
{
    /// <summary>A seat is looked for from above the joints of the hips, which may sink in, to below them.</summary>
    private const float Above = 0.12f, Below = 0.3f;

    public static bool IsWithoutSeat(Creature figure)
    {
        if (figure.Model == null || figure.HeldBy != null || !Sits(figure, Bone.LegL, Bone.KneeL, Bone.FootL)
            || !Sits(figure, Bone.LegR, Bone.KneeR, Bone.FootR)) return false;
        var back = Vector3.Normalize(figure.Joint(Bone.Neck) - figure.Joint(Bone.Hips));
        if (back.Y < 0.8f) return false; // a beast
        var hips = (figure.Joint(Bone.LegL) + figure.Joint(Bone.LegR)) / 2;
        return !World.FindAll<Prop>().Exists(prop => Carries(prop, hips));
    }

    /// <summary>A level thigh and an upright shin.</summary>
    private static bool Sits(Creature figure, Bone hip, Bone knee, Bone foot)
    {
        var thigh = Vector3.Normalize(figure.Joint(knee) - figure.Joint(hip));
        var shin = Vector3.Normalize(figure.Joint(foot) - figure.Joint(knee));
        return MathF.Abs(thigh.Y) < 0.35f && shin.Y < -0.85f;
    }

    private static bool Carries(Prop prop, Vector3 hips)
    {
        var (low, high) = prop.Bounds;
        bool isAbove = hips.X >= low.X && hips.X <= high.X && hips.Z >= low.Z && hips.Z <= high.Z;
        if (!isAbove || high.Y < hips.Y - Below) return false;
        var from = prop.Object.ToLocal(hips + new Vector3(0, Above, 0));
        return prop.Model!.Mesh.IsHit(from, prop.Object.ToLocal(hips - new Vector3(0, Below, 0)) - from, within: 1);
    }
}
