namespace Tavrel.Content.Gathering;

/// <summary>The hero at work. A swing begins and ends in the same pose, so that any number of them follow each other.</summary>
internal static class WorkClips
{
    private const string Done = "PickUpOrInteractionCompleted", Sound = "WorkSound";

    private static readonly Pose upright =
        new() { ArmL = (4, 10), ElbowL = 24, ArmR = (10, 12), ElbowR = 30, LegL = (6, 4), KneeL = 8, LegR = (0, 4), KneeR = 8 };

    /// <summary>How far the hips of a seated body are behind its feet.</summary>
    private const float KneeToHip = 0.36f;

    private static readonly Pose seated = Seated(0);

    /// <summary>His weight rocks back before it rests.</summary>
    private static readonly Pose settling = new()
    {
        Hips = -12, Chest = 14, Head = -2, ArmL = (6, 10), ElbowL = 40, ArmR = (6, 10), ElbowR = 40, LegL = (90, 8), KneeL = 74, LegR = (90, 8), KneeR = 74,
    };

    private static readonly Pose ready = Astride(26, new()
    {
        Hips = (6, 0, -8), Chest = 10, Head = -6, ArmL = (48, 0, -24), ElbowL = 58, ArmR = (42, 4, -18), ElbowR = 62, HandR = -20,
    });

    /// <summary>Far back over the right shoulder, then level into the trunk.</summary>
    public static readonly Clip Chop = Swing("chop", 0.72f, hit: 0.36f,
        Astride(22, new()
        {
            Hips = (0, 0, -34), Chest = (-4, 4, -46), Head = (6, 0, 62),
            ArmL = (88, 0, -52), ElbowL = 58, ArmR = (62, 52, 34), ElbowR = 88, HandR = -10,
        }),
        Astride(42, new()
        {
            Hips = (10, 0, 10), Chest = (18, -6, 22), Head = (-10, 0, -26),
            ArmL = (52, 0, -26), ElbowL = 22, ArmR = (50, 22, -22), ElbowR = 14, HandR = -58,
        }));

    /// <summary>High above the head, then down with all his weight.</summary>
    public static readonly Clip Mine = Swing("mine", 0.8f, hit: 0.42f,
        Astride(12, new() { Hips = -6, Chest = (-16, 0, -8), Head = 16,
            ArmL = (150, 0, -14), ElbowL = 48, ArmR = (152, 4, -10), ElbowR = 52, HandR = -10 }),
        Astride(46, new() { Hips = 14, Chest = (22, 0, 4), Head = -20,
            ArmL = (80, 0, -22), ElbowL = 20, ArmR = (82, 0, -18), ElbowR = 20, HandR = -40 }));

    /// <summary>A tool with a motor or a flame is only held against the work.</summary>
    public static readonly Clip Cut = new()
    {
        Name = "cut", Seconds = 0.8f, Events = [(0.1f, "PlayInstrumentEffect"), (0.5f, "Hit"), (0.6f, "SwingSpent"), (0.8f, Recovery.Ended)],
        Keys =
        [
            (0, ready),
            (0.5f, Astride(38, new() { Hips = 12, Chest = 16, Head = -14,
                ArmL = (66, 0, -22), ElbowL = 30, ArmR = (62, 0, -16), ElbowR = 30, HandR = -50 })),
            (0.8f, ready),
        ],
    };

    public static readonly Clip Throw = Actions.Swing.With((0.32f, "Hit"), (0.42f, "SwingSpent"), (0.7f, Recovery.Ended));

    public static readonly Clip PickUp = Reach("pick up", 0.4f, 0.12f,
        Astride(84, new() { Hips = (38, 0, -14), Chest = (24, 0, -14), Head = -30, ArmL = (84, 4, -6), ElbowL = 10, ArmR = (-14, 22), ElbowR = 40 }));

    /// <summary>A handle or a lever that has not been moved for years: he tries it, leans into it, and after a second it gives.</summary>
    public static readonly Clip Activate = new()
    {
        Name = "activate", Seconds = 1.75f, Events = [new(0.28f, Sound, "door-bolt"), (1.75f, Done)],
        Keys = [(0, upright), (0.25f, Pushing(0)), (0.5f, Pushing(1)), (0.8f, Pushing(-0.6f)), (1.05f, Pushing(1.5f)), (1.4f, upright),
            (1.75f, upright)],
    };

    /// <summary>Both arms, crossed over the head again and again, as one sends off a plane.</summary>
    public static readonly Clip Wave = new()
    {
        Name = "Wave", Seconds = 3,
        Keys =
        [
            (0, upright),
            .. Enumerable.Range(0, 7).Select(i => (0.35f + i * 0.38f, Astride(10, new()
            {
                Chest = -6, Head = -16, ArmL = (150, i % 2 == 0 ? 52 : -14), ElbowL = 12, HandL = -75,
                ArmR = (150, i % 2 == 0 ? 52 : -14), ElbowR = 12, HandR = -75,
            }))),
            (3, upright),
        ],
    };

    /// <summary>Down on his heels beside somebody, one hand on him, until it is over.</summary>
    public static readonly Clip Kneel = new()
    {
        Name = "kneel", Seconds = 6,
        Keys = [(0, upright), (0.8f, Kneeling(0)), (2.8f, Kneeling(4)), (5.1f, Kneeling(8)), (6, upright)],
    };

    /// <summary>One second, which is stretched to the time of the search: bent over, hand after hand. A moment later he straightens up, unless he
    /// goes on low.</summary>
    public static readonly Clip Search = new()
    {
        Name = "search", Seconds = 1.06f,
        Events = [.. new[] { 0.08f, 0.27f, 0.55f, 0.71f }.Select(time => new ClipEvent(time, Sound, "rummage")), (1, Done)],
        Keys =
        [
            (0, upright),
            .. Enumerable.Range(1, 9).Select(i => (i / 9f, Astride(62, new()
            {
                Hips = 26, Chest = (22, 0, i % 2 * 20 - 10), Head = (-14, 0, i % 3 * 10 - 10),
                ArmL = (i % 2 == 0 ? 92 : 56, 6, -8), ElbowL = i % 2 == 0 ? 14 : 64,
                ArmR = (i % 2 == 1 ? 92 : 56, 6, -8), ElbowR = i % 2 == 1 ? 14 : 64,
            }))),
        ],
    };

    public static readonly Clip Sit = Breathing("sit", Seated);

    /// <summary>His feet stay before the seat: the hands feel for it, the knees give way, and his weight comes down and back.</summary>
    public static readonly Clip SitDown = new()
    {
        Name = "sit down", Seconds = 0.95f,
        Keys = [(0, Over(0)), (0.38f, Over(0.55f)), (0.62f, Over(1)), (0.76f, settling), (0.95f, seated)],
    };

    /// <summary>Forward over his feet, with a push from both knees. He can walk off as soon as his weight is on them.</summary>
    public static readonly Clip GetUp = new()
    {
        Name = "get up", Seconds = 0.6f, Events = [(0.2f, "AttackCompleted")],
        Keys = [(0, Pushes(1)), (0.2f, Pushes(0.6f)), (0.45f, Over(0.12f)), (0.6f, upright)],
    };

    public static readonly Clip ReadPlan = Breathing("read plan", chest => Astride(8, new()
    {
        Chest = 6 + chest, Head = 18, ArmL = (44, 14), ElbowL = 56, ArmR = (44, 14), ElbowR = 56,
    }));

    private static Pose Seated(float chest) => new()
    {
        Hips = -4, Chest = 6 + chest, Head = -4, ArmL = (22, 8), ElbowL = 52, ArmR = (22, 8), ElbowR = 52,
        LegL = (80, 8), KneeL = 78, FootL = 0, LegR = (80, 8), KneeR = 78, FootR = 0,
    };

    /// <summary>Between standing before a seat, at 0, and touching it, at 1: the back leans as far forward as the hips go back.</summary>
    private static Pose Over(float down)
    {
        float lean = 32 * MathF.Sin(down * MathF.PI * 0.6f), thigh = 76 * down, knee = 78 * down + 20 * MathF.Sin(down * MathF.PI);
        Bend arm = (-30 * down, 10 + 8 * down), leg = (thigh + lean, 4 + 4 * down);
        return new()
        {
            Hips = lean, Chest = 10 * down, Head = -16 * down, ArmL = arm, ArmR = arm, ElbowL = 22, ElbowR = 22, HandL = -30 * down, HandR = -30 * down,
            LegL = leg, LegR = leg, KneeL = knee, KneeR = knee, Ahead = KneeToHip * (1 - MathF.Sin(thigh * Euler.Degree)),
        };
    }

    /// <summary>The same way back, the hands on the knees.</summary>
    private static Pose Pushes(float down)
    {
        var pose = Over(down);
        (pose[Bone.ArmL], pose[Bone.ArmR], pose[Bone.ElbowL], pose[Bone.ElbowR]) = ((34, 6), (34, 6), 30, 30);
        return pose;
    }

    /// <summary>Slowly up, down within three frames, a moment's rest in the wood, and back.</summary>
    private static Clip Swing(string name, float seconds, float hit, Pose woundUp, Pose landed) => new()
    {
        Name = name, Seconds = seconds,
        Events = [new(hit - 0.12f, Sound, "swing-heavy"), (hit, "Hit"), (hit + 0.1f, "SwingSpent"), (seconds, Recovery.Ended)],
        Keys = [(0, ready), (hit - 0.11f, woundUp), (hit, landed), (hit + 0.12f, landed), (seconds, ready)],
    };

    private static Clip Reach(string name, float seconds, float touch, Pose reaching) => new()
    {
        Name = name, Seconds = seconds, Events = [(touch + 0.08f, Done)],
        Keys = [(0, upright), (touch, reaching), (seconds, upright)],
    };

    private static Pose Pushing(float weight) => Astride(24 + 10 * weight, new()
    {
        Hips = (6 + 6 * weight, 0, -10), Chest = (8 + 6 * weight, 0, -16), Head = (-8 * weight, 0, 20),
        ArmL = (76 + 8 * weight, 0, 18), ElbowL = 30 - 12 * weight, ArmR = (-8, 14), ElbowR = 34,
    });

    /// <param name="bowed">Degrees by which he hangs his head.</param>
    private static Pose Kneeling(float bowed) => new()
    {
        Hips = 6, Chest = 16 + bowed, Head = 10 + bowed, ArmL = (30, 0, -34), ElbowL = 92, ArmR = (62, 4, -6), ElbowR = 18,
        LegL = 76, KneeL = 158, FootL = -84, LegR = 76, KneeR = 158, FootR = -84,
    };

    private static Clip Breathing(string name, Func<float, Pose> at) =>
        new() { Name = name, Seconds = 4, Loops = true, Keys = [(0, at(0)), (2, at(-3)), (4, at(0))] };

    /// <summary>The left foot ahead, and the knees bent by so many degrees.</summary>
    private static Pose Astride(float knees, Pose above)
    {
        float hips = above[Bone.Hips].Forward;
        above[Bone.LegL] = (hips + 14 + knees * 0.55f, 8);
        above[Bone.KneeL] = knees;
        above[Bone.FootL] = knees * 0.4f - 12;
        above[Bone.LegR] = (hips - 20 + knees * 0.45f, 10, 16);
        above[Bone.KneeR] = knees * 0.9f;
        above[Bone.FootR] = 18 + knees * 0.3f;
        return above;
    }
}
