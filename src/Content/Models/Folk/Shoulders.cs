namespace Tavrel.Content.Models;

/// <summary>Lets the shoulders of a finished body fall, and its arms hang past a belly, with all that is worn on them.</summary>
public static class Shoulders
{
    /// <summary>How far those that slope the most come down, and from which height of the chest on it follows them.</summary>
    private const float Lowest = 0.08f, Ribs = 1.12f, Top = 1.4f;

    /// <summary>From the middle of the body to where the slope begins, and on to the joint.</summary>
    private const float Neck = 0.06f, ToTheJoint = 0.2f;

    /// <summary>Where a part of the usual body is on this figure.</summary>
    public static Vector3 Settled(Figure figure, Bone bone, Vector3 at) => Settled(figure.Slope * Lowest, People.PastTheBelly(figure), bone, at);

    private static Vector3 Settled(float fall, float past, Bone bone, Vector3 at)
    {
        if (bone is Bone.Chest)
            return at with { Y = at.Y - fall * Share(at.Y - Ribs, Top - Ribs) * Share(MathF.Abs(at.X) - Neck, ToTheJoint) };
        if (bone is not (>= Bone.ArmL and <= Bone.HandR)) return at;
        float aside = past * Share(1.34f - at.Y, 0.28f);
        return new(at.X + MathF.CopySign(aside, at.X), at.Y - fall, at.Z);
    }

    public static void Settle(MeshKit kit, Figure figure)
    {
        if (figure.Slope == 0 && figure.Paunch == 0) return;
        float fall = figure.Slope * Lowest, past = People.PastTheBelly(figure);
        for (int i = 0; i < kit.Corners.Count; i++)
            kit.Corners[i] = kit.Corners[i] with { Place = Settled(fall, past, kit.Corners[i].Bone, kit.Corners[i].Place) };
    }

    private static float Share(float of, float whole) => Math.Clamp(of / whole, 0, 1);
}
