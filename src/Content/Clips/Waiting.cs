namespace Tavrel.Content.Clips;

/// <summary>
/// What people do who have waited for a long time: they doze, look who is next, scratch themselves, and change the leg on which they stand. Each round is
/// long enough that nobody sees it begin again.
/// </summary>
public static class Waiting
{
    // ---- On a chair ----

    private static readonly Pose lap = Sitting(new(0.15f, 1, 0.26f), new(-0.14f, 1, 0.27f));

    /// <summary>The head sinks on the chest, and comes up when he is about to fall.</summary>
    public static readonly Clip Dozing = Round("dozing", 13,
        (0, With(lap, new() { Hips = -8, Chest = (10, 4), Neck = 18, Head = (34, 10) })),
        (6, With(lap, new() { Hips = -6, Chest = (18, 12), Neck = 22, Head = (40, 20) })),
        (9.4f, With(lap, new() { Hips = -4, Chest = (22, 18), Neck = 24, Head = (42, 26) })),
        (9.8f, With(lap, new() { Hips = -10, Chest = (-4, -4), Neck = -4, Head = (-10, -4, -24) })),
        (11, With(lap, new() { Hips = -10, Chest = 0, Neck = 2, Head = (4, 0, 16) })));

    /// <summary>Holds a newspaper with both hands, and looks over it now and then.</summary>
    public static readonly Clip Reading = Round("reading", 17,
        (0, With(Sitting(new(0.27f, 1.16f, 0.36f), new(-0.25f, 1.16f, 0.36f)), new() { Hips = -10, Neck = 8, Head = (14, 0, 10) })),
        (5, With(Sitting(new(0.27f, 1.17f, 0.36f), new(-0.25f, 1.17f, 0.36f)), new() { Hips = -10, Neck = 8, Head = (18, 0, -10) })),
        (10, With(Sitting(new(0.27f, 1.16f, 0.36f), new(-0.25f, 1.16f, 0.36f)), new() { Hips = -10, Neck = 8, Head = (16, 0, 8) })),
        (11, With(Sitting(new(0.26f, 1.02f, 0.38f), new(-0.24f, 1.02f, 0.38f)), new() { Hips = -8, Neck = -4, Head = (-4, 0, 34) })),
        (13.5f, With(Sitting(new(0.26f, 1.02f, 0.38f), new(-0.24f, 1.02f, 0.38f)), new() { Hips = -8, Neck = -4, Head = (-4, 0, -30) })));

    /// <summary>Something lies across the lap, and one hand on it.</summary>
    public static readonly Clip Minding = Round("minding", 11,
        (0, With(Sitting(new(0.16f, 1.01f, 0.27f), new(-0.14f, 1, 0.27f)), new() { Chest = 8, Neck = 10, Head = (22, 0, -12) })),
        (5, With(Sitting(new(0.16f, 1.01f, 0.27f), new(-0.14f, 1, 0.27f)), new() { Chest = 6, Neck = 8, Head = (20, 6, 4) })),
        (6, With(Sitting(new(0.17f, 1.07f, 0.3f), new(-0.14f, 1, 0.27f)), new() { Chest = -4, Neck = -4, Head = (-6, 0, 38) })),
        (8.5f, With(Sitting(new(0.17f, 1.07f, 0.3f), new(-0.14f, 1, 0.27f)), new() { Chest = -4, Neck = -4, Head = (-4, 10, 30) })));

    /// <summary>Compares the number in one hand with the one on the wall.</summary>
    public static readonly Clip Comparing = Round("comparing", 9,
        (0, With(Sitting(new(0.12f, 1.2f, 0.34f), new(-0.15f, 1, 0.27f)), new() { Chest = 6, Neck = 10, Head = (16, 0, -6) })),
        (3.4f, With(Sitting(new(0.12f, 1.21f, 0.34f), new(-0.15f, 1, 0.27f)), new() { Chest = 6, Neck = 10, Head = (18, 0, -4) })),
        (4, With(Sitting(new(0.16f, 1.16f, 0.34f), new(-0.15f, 1, 0.27f)), new() { Chest = -6, Neck = -8, Head = (-16, 0, 20) })),
        (6.8f, With(Sitting(new(0.16f, 1.16f, 0.34f), new(-0.15f, 1, 0.27f)), new() { Chest = -6, Neck = -8, Head = (-14, 8, 24) })));

    /// <summary>The elbows on the knees, the head in both hands.</summary>
    public static readonly Clip Brooding = Round("brooding", 14,
        (0, With(Sitting(new(0.09f, 1.42f, 0.27f), new(-0.09f, 1.42f, 0.27f)), new() { Hips = 22, Chest = 18, Neck = 10, Head = 16 })),
        (7, With(Sitting(new(0.09f, 1.42f, 0.27f), new(-0.09f, 1.42f, 0.27f)), new() { Hips = 24, Chest = 20, Neck = 12, Head = (18, 4) })),
        (8.5f, With(Sitting(new(0.12f, 1.06f, 0.34f), new(-0.12f, 1.06f, 0.34f)), new() { Hips = 18, Chest = 14, Neck = -8, Head = (-16, 0, 26) })),
        (11.5f, With(Sitting(new(0.12f, 1.06f, 0.34f), new(-0.12f, 1.06f, 0.34f)), new() { Hips = 18, Chest = 14, Neck = -8, Head = (-14, 0, -22) })));

    /// <summary>Leans back with folded arms, one leg over the other, and that foot beats time.</summary>
    public static readonly Clip Drumming = Round("drumming", 8, [.. Enumerable.Range(0, 16).Select(beat => (beat * 0.5f, With(
        Sitting(new(-0.04f, 1.14f, 0.24f), new(0.06f, 1.1f, 0.2f)),
        new() { Hips = -12, Neck = 4, Head = (2, 0, beat < 8 ? 22 : -18), LegL = (14, -14), KneeL = -14, FootL = beat % 2 == 0 ? 14 : -10 })))]);

    // ---- On one's feet ----

    private static readonly Pose left = new()
    {
        Hips = (0, 5, 8), Chest = (2, -8, -8), Head = (0, 3), ArmL = (-4, 5), ElbowL = 20, ArmR = (4, 7), ElbowR = 26,
        LegL = (2, 4, 4), KneeL = 2, LegR = (12, 2, 20), KneeR = 24, FootR = 10,
    },
        right = new()
        {
            Hips = (0, -5, -8), Chest = (2, 8, 8), Head = (0, -3), ArmL = (4, 7), ElbowL = 26, ArmR = (-4, 5), ElbowR = 20,
            LegR = (2, 4, 4), KneeR = 2, LegL = (12, 2, 20), KneeL = 24, FootL = 10,
        };

    /// <summary>All ways to stand in a queue. Neighbours have different ones.</summary>
    public static readonly Clip[] Standing =
    [
        Round("scratching", 15, (0, With(left, new() { Head = (0, 0, 12) })), (4, With(left, new() { Head = (4, 0, -16) })), (5, right), (8.6f, right),
            (9.3f, Scratching(0.02f)), (9.6f, Scratching(-0.02f)), (9.9f, Scratching(0.02f)), (10.2f, Scratching(-0.02f)), (10.5f, Scratching(0.02f)),
            (11.4f, right), (13.6f, With(right, new() { Head = (-6, 0, 30) }))),
        Round("folding his arms", 16, (0, Folded(left)), (4.6f, With(Folded(left), new() { Head = (0, 0, 34) })), (6, Folded(left)), (7, Folded(right)),
            (11, With(Folded(right), new() { Head = (14, 6) })), (14, With(Folded(right), new() { Head = (-4, 0, -26) }))),
        Round("leaning out", 12, (0, Behind(right)), (4.4f, Behind(right)), (5.4f, With(Behind(left), new() { Hips = (0, 8), Chest = (6, 14), Head = (0, 8, 20) })),
            (7.6f, With(Behind(left), new() { Hips = (0, 8), Chest = (6, 14), Head = (0, 8, 8) })), (8.6f, Behind(left)), (10.6f, With(Behind(left), new() { Chest = 10, Head = 22 }))),
        Round("nodding off", 14, (0, With(left, new() { Chest = 6, Neck = 8, Head = 14 })), (6, With(left, new() { Chest = (18, 6), Neck = 20, Head = (34, 8), ArmL = 10, ArmR = 10 })),
            (8, With(left, new() { Chest = (22, 8), Neck = 22, Head = (38, 10), ArmL = 16, ArmR = 16 })), (8.4f, With(left, new() { Chest = -8, Neck = -8, Head = (-8, 0, 20) })),
            (10, With(right, new() { Head = (0, 0, -20) })), (12, right)),
    ];

    private static Pose Scratching(float aside)
    {
        var pose = With(right, new() { Chest = (0, -4), Head = (10, -12) });
        Limbs.Reach(pose, Bone.ArmR, new(0.16f + aside, 1.72f + aside, 0.12f));
        return pose;
    }

    private static Pose Folded(Pose stance)
    {
        var pose = With(stance, new() { Chest = -4 });
        Limbs.Reach(pose, Bone.ArmR, new(-0.04f, 1.15f, 0.26f));
        Limbs.Reach(pose, Bone.ArmL, new(0.06f, 1.1f, 0.21f));
        return pose;
    }

    private static Pose Behind(Pose stance)
    {
        var pose = With(stance, new() { Chest = -4 });
        (pose[Bone.ArmL], pose[Bone.ElbowL], pose[Bone.ArmR], pose[Bone.ElbowR]) = ((-34, 4, -50), 62, (-34, 4, -50), 62);
        return pose;
    }

    /// <param name="right">Where the wrists are, on the trunk of somebody who stands.</param>
    private static Pose Sitting(Vector3 right, Vector3 left)
    {
        var pose = new Pose { LegL = (84, 5), KneeL = 86, LegR = (84, 7), KneeR = 80 };
        Limbs.Reach(pose, Bone.ArmR, right);
        Limbs.Reach(pose, Bone.ArmL, left);
        return pose;
    }

    private static Pose With(Pose one, Pose more)
    {
        var both = new Pose();
        both.Copy(one);
        both.Add(more);
        return both;
    }

    /// <summary>Back to the first pose at its end, breathing all the while.</summary>
    private static Clip Round(string name, float seconds, params (float Time, Pose Pose)[] keys)
    {
        var poses = new Clip { Name = name, Seconds = seconds, Loops = true, Keys = [.. keys, (seconds, keys[0].Pose)] };
        return new()
        {
            Name = name, Seconds = seconds, Loops = true,
            Motion = (t, pose) =>
            {
                poses.Sample(t * seconds, pose);
                float breath = MathF.Sin(t * MathF.Tau * MathF.Round(seconds / 4));
                pose[Bone.Chest] += breath * 1.5f;
                pose[Bone.Neck] += -breath;
            },
        };
    }
}
