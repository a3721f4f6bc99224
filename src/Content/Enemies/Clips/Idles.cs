namespace Tavrel.Content.Enemies;

/// <summary>What enemies do while nobody is in the way of their day. Each begins and ends at rest, so any can follow any.</summary>
internal static class Idles
{
    // ---- The late shift ----

    public static readonly Clip Sway = Loop("sway", 4,
        (0.25f, new() { Hips = (0, 5, 6), Chest = (4, -10, -8), Head = (-8, -8, 24), ArmL = (-22, 6), ArmR = (8, 10), LegR = 8, KneeR = 18 }),
        (0.7f, new() { Hips = (0, -5, -6), Chest = (-4, 6, 10), Head = (-14, 14, -20), ArmL = (-10, 10), ArmR = (-4, 2), LegL = 8, KneeL = 18 }));

    /// <summary>Where the hair was.</summary>
    public static readonly Clip Scratch = Repeat("scratch", 3.6f, 4, AtHisHead(0.02f), AtHisHead(-0.03f));

    /// <summary>The head sinks on the chest, and comes up with a start.</summary>
    public static readonly Clip NodOff = Loop("nod-off", 7,
        (0.5f, new() { Chest = (4, 6), Neck = 22, Head = (44, 14), ArmL = -20, ArmR = 6 }), (0.72f, new() { Chest = (10, 10), Neck = 24, Head = (50, 20), ArmL = -16, ArmR = 10 }),
        (0.78f, new() { Chest = -14, Neck = -6, Head = (-6, 0, 24), ArmL = (-6, 16), ArmR = (0, 16) }), (0.9f, new() { Chest = -4, Head = (0, 0, -26) }));

    /// <summary>At a tree, or a rock, that went long ago.</summary>
    public static readonly Clip Hew = Loop("hew", 2.6f,
        (0.42f, new() { Chest = (-22, 0, -16), ArmR = (122, 10), ElbowR = 56, ArmL = (64, 0, -34), ElbowL = 50 }),
        (0.52f, new() { Hips = 8, Chest = (22, 0, 10), ArmR = (58, 0, -16), HandR = -44, ArmL = (22, 0, -24),
            LegL = 20, KneeL = 20, LegR = 14, KneeR = 14 }),
        (0.72f, new() { Hips = 8, Chest = (24, 0, 10), ArmR = (54, 0, -16), HandR = -44, ArmL = (20, 0, -24),
            LegL = 20, KneeL = 20, LegR = 14, KneeR = 14 }));

    public static readonly Clip Count = Repeat("count", 4, 4,
        new() { Chest = -10, Head = 2, ArmL = (4, 0, -20), ElbowL = 60, ArmR = (70, 6), ElbowR = 50 },
        new() { Chest = -8, Head = 10, ArmL = (4, 0, -20), ElbowL = 60, ArmR = (40, 0, -24), ElbowR = 56 });

    public static readonly Clip Cough = Repeat("cough", 2.4f, 3,
        new() { Chest = 4, ArmR = (60, 0, -30), ElbowR = 110 },
        new() { Chest = 24, Head = 16, ArmR = (70, 0, -30), ElbowR = 110, LegL = 8, KneeL = 14, LegR = 8, KneeR = 14 });

    public static readonly Clip Swim = Repeat("swim", 5, 3,
        new() { Chest = 10, ArmL = (66, 0, -10), ElbowL = -20, ArmR = (96, 0, -10) }, new() { Chest = -8, ArmL = (50, 0, 80), ArmR = (80, 0, 80) });

    public static readonly Clip Stir = Repeat("stir", 4, 4,
        new() { Head = 6, ArmR = (56, 10), ElbowR = 30, HandR = -110, ArmL = (30, 6), ElbowL = 40 },
        new() { Head = 6, Chest = (4, 0, 10), ArmR = (40, 0, -36), ElbowR = 56, HandR = -120, ArmL = (30, 6), ElbowL = 40 });

    public static readonly Clip Fidget = Repeat("fidget", 2.4f, 4,
        new() { ArmL = -40, ElbowL = 50, Head = (0, 0, 10), LegL = 34, KneeL = 62 },
        new() { ArmL = -30, ElbowL = 60, Head = (0, 0, -10), LegR = 34, KneeR = 62 });

    public static readonly Clip CheckWatch = Repeat("check-watch", 2.6f, 2,
        new() { Head = (34, 0, 12), ArmL = (20, 10, -34), ElbowL = 110 }, new() { Head = (-8, 0, -30), ArmL = (14, 10, -34), ElbowL = 104 });

    /// <summary>A load from the ground to the shoulder.</summary>
    public static readonly Clip Heave = Loop("heave", 4.5f,
        (0.3f, new() { Hips = 20, Chest = 34, ArmL = 56, ArmR = 56, LegL = 56, KneeL = 56, FootL = 20, LegR = 56, KneeR = 56, FootR = 20 }),
        (0.55f, new() { Chest = (-12, 8), ArmL = (70, 0, -40), ElbowL = 70, ArmR = (96, 30), ElbowR = 90 }),
        (0.8f, new() { Chest = (-4, 10), ArmL = (66, 0, -40), ElbowL = 70, ArmR = (92, 30), ElbowR = 90 }));

    public static readonly Clip Preach = Repeat("preach", 5, 2,
        new() { Chest = -8, Head = -18, ArmL = (110, 40), ArmR = (110, 40) }, new() { Chest = 10, Head = 10, ArmL = (50, 30), ArmR = (70, 10) });

    public static readonly Clip Knock = Repeat("knock", 3, 3, new() { ArmL = (60, 4), ElbowL = 80 }, new() { ArmL = (66, 4), ElbowL = 40 });

    public static readonly Clip Grope = Repeat("grope", 5, 2, new() { ArmL = (50, 20), ElbowL = -40 }, new() { ArmR = (50, 20), ElbowR = -40 });

    /// <summary>The gait of one whom no leg carries: hand over hand, and the knees are drawn along.</summary>
    public static readonly Clip Drag = new()
    {
        Name = "drag", Seconds = 1, Loops = true, Events = [(0, "Dragged"), (0.5f, "Dragged")],
        Motion = (t, pose) =>
        {
            float pull = MathF.Sin(t * MathF.Tau);
            pose[Bone.ArmL] = 20 + 36 * pull;
            pose[Bone.ArmR] = 20 - 36 * pull;
            pose[Bone.ElbowL] = -20 - 26 * pull;
            pose[Bone.ElbowR] = -20 + 26 * pull;
            pose[Bone.Chest] = (0, 12 * pull);
            pose[Bone.Hips] = (0, 0, 8 * pull);
            pose[Bone.LegL] = (0, 14 * pull);
            pose[Bone.KneeL] = (0, -18 * pull);
            pose[Bone.LegR] = (0, -12 * pull);
            pose[Bone.KneeR] = (0, 22 * pull);
        },
    };

    // ---- The living ----

    public static readonly Clip Breathe = Loop("breathe", 3, (0.5f, new() { Chest = -3, Head = (0, 0, 8), ArmL = (2, 4), ArmR = (2, 4) }));

    public static readonly Clip Scan = Repeat("scan", 5, 1, new() { Head = (0, 0, 55) }, new() { Head = (0, 0, -55) });

    public static readonly Clip Kneel = Repeat("kneel", 8, 2, Kneeling(-6, 150), Kneeling(56, 120));

    /// <summary>Passes for a bush.</summary>
    public static readonly Clip Crouch = Repeat("crouch", 9, 2, Squatting(14), Squatting(-14));

    // ---- Beasts ----

    /// <summary>The gait of one on castors.</summary>
    public static readonly Clip Roll = Repeat("roll", 1, 2, new() { Neck = -8, Head = 8 }, new() { Neck = -12, Head = 12, Lift = 0.015f });

    public static readonly Clip Graze = Repeat("graze", 6, 4, new() { Chest = 8, Neck = 78, Head = -24, ArmL = 8, ArmR = 8, Tail = (0, 0, 20) },
        new() { Chest = 8, Neck = (70, 0, 10), Head = -34, ArmL = 8, ArmR = 8, Tail = (0, 0, -20) });

    public static readonly Clip Sniff = Repeat("sniff", 2.4f, 3, new() { Chest = (4, 0, 14), Head = (16, 0, 20), Tail = (0, 0, 20) },
        new() { Chest = (4, 0, -14), Head = (10, 0, -20), Tail = (0, 0, -20) });

    public static readonly Clip SitUp = Repeat("sit-up", 3, 3, Upright(20), Upright(-20));
    public static readonly Clip Howl = Repeat("howl", 3.5f, 1, new() { Neck = -22, Head = -40, Tail = -24 },
        new() { Neck = -28, Head = -50, Tail = -28 });
    public static readonly Clip Bask = Repeat("bask", 6, 2, new() { Neck = -8, Head = -12, Tail = (0, 0, 24) },
        new() { Neck = (-6, 0, 8), Head = -10, Tail = (0, 0, -24) });

    private static Pose AtHisHead(float aside)
    {
        var pose = new Pose { Chest = (-6, -4), Head = (12, -12) };
        Limbs.Reach(pose, Bone.ArmR, new(0.2f + aside, 1.66f + aside, 0.08f));
        return pose;
    }

    private static Pose Kneeling(float bow, float arms) =>
        new() { Chest = bow, ArmL = (arms, 14), ArmR = (arms, 14), LegL = (10, 4), KneeL = 104, LegR = (10, 4), KneeR = 104, FootL = -30,
            FootR = -30 };

    private static Pose Squatting(float look) => new()
    {
        Hips = 20, Chest = 26, Head = (-24, 0, look), ArmL = 40, ElbowL = 70, ArmR = 40, ElbowR = 70,
        LegL = (120, 12), KneeL = 128, FootL = 28, LegR = (120, 12), KneeR = 128, FootR = 28,
    };

    private static Pose Upright(float look) =>
        new() { Hips = -52, Head = (44, 0, look), Tail = 52, ElbowL = -70, ElbowR = -70, LegL = -50, LegR = -50 };

    /// <summary>From one pose to the other and back, some times over.</summary>
    private static Clip Repeat(string name, float seconds, int times, Pose one, Pose other) =>
        Loop(name, seconds, [.. Enumerable.Range(0, times * 2).Select(i => (0.16f + 0.68f * i / (times * 2 - 1), i % 2 == 0 ? one : other))]);

    /// <param name="keys">At moments from 0 to 1.</param>
    private static Clip Loop(string name, float seconds, params (float Moment, Pose Pose)[] keys) => new()
    {
        Name = name, Seconds = seconds, Loops = true, Keys = [(0, new()), .. keys.Select(key => (key.Moment * seconds, key.Pose)), (seconds, new())],
    };
}
