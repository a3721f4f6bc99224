namespace Tavrel.Content.Enemies;

/// <summary>What a blow does to those whom it can't hurt.</summary>
internal static class Reactions
{
    private static readonly Pose atTheCollar = new()
    {
        Chest = -14, Neck = -8, Head = (6, 0, 10), ArmL = (24, 4, -34), ElbowL = 96, ArmR = (-30, 4), LegL = (2, 4), LegR = (2, 4),
    };

    /// <summary>Back on his heels, forward again, and a hand at his collar. The right one holds what he takes to work.</summary>
    public static readonly Clip StraightenUp = new()
    {
        Name = "straighten up", Seconds = 2.4f,
        Keys =
        [
            (0, new() { Hips = -10, Chest = (-34, 6, 14), Head = (-26, 0, -20), ArmL = (-20, 46),
                ElbowL = 20, ArmR = (10, 40), LegL = (24, 4), LegR = (-18, 6), KneeR = 20 }),
            (0.3f, new() { Hips = -12, Chest = (-40, 8, 18), Head = (-14, 0, -10), ArmL = (-10, 54),
                ElbowL = 26, ArmR = (20, 44), LegL = (30, 4), LegR = (-20, 6), KneeR = 24 }),
            (0.75f, new() { Hips = 4, Chest = (6, -6), Head = 10, ArmL = (10, 20), ElbowL = 30, ArmR = (0, 16),
                LegL = (6, 4), KneeL = 10, LegR = (0, 4), KneeR = 6 }),
            (1.15f, atTheCollar), (1.4f, With(atTheCollar, 10)), (1.65f, With(atTheCollar, -8)), (1.9f, With(atTheCollar, 6)), (2.4f, new()),
        ],
    };

    /// <summary>The head turns one way while the hand pulls the other.</summary>
    private static Pose With(Pose at, float turn)
    {
        var pose = new Pose();
        pose.Copy(at);
        pose[Bone.Head] += (-4, 0, turn * 2);
        pose[Bone.ElbowL] += (turn, 0, turn);
        return pose;
    }
}
