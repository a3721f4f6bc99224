namespace Tavrel.Content.Clips;

/// <summary>With a clipboard in the right hand.</summary>
public static class NoteTaking
{
    private static readonly Pose overTheBoard = new()
    {
        Hips = (0, 3, 6), Chest = 5, Head = (18, 0, -4), ArmL = (36, 6, -44), ElbowL = 92, ArmR = (8, -2, 22), ElbowR = 82, LegL = (2, 4, 8),
        KneeL = 2,
        LegR = (8, 4, 16), KneeR = 14, FootR = 6,
    };

    public static readonly Clip Writing = new()
    {
        Name = "writing", Seconds = 1.6f, Loops = true,
        Motion = (t, pose) =>
        {
            pose.Copy(overTheBoard);
            pose[Bone.ElbowL] += MathF.Sin(t * MathF.Tau * 5) * 5;
            pose[Bone.ArmL] += (0, 0, 10 * t - 5); // along the line, and back to the next
        },
    };

    /// <summary>The left hand takes the page over the top.</summary>
    public static readonly Clip TurnPage = new()
    {
        Name = "turn page", Seconds = 1.5f, Loops = true,
        Motion = (t, pose) =>
        {
            pose.Copy(overTheBoard);
            float over = MathF.Sin(t * MathF.PI);
            pose[Bone.ArmL] += (30 * over, 0, 14 * over);
            pose[Bone.ElbowL] += -24 * over;
        },
    };
}
