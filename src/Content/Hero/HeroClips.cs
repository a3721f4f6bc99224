namespace Tavrel.Content.Hero;

/// <summary>What the hero does when he does nothing.</summary>
internal static class HeroClips
{
    private static readonly Pose awake = new()
    {
        Hips = (-6, -78, -80), Chest = (14, 16), Neck = -4, Head = (4, 24), ArmL = (60, 0, -20), ElbowL = 40, ArmR = (100, 0, 10), ElbowR = 90,
        LegL = 78, KneeL = 84, FootL = -20, LegR = 50, KneeR = 70, FootR = -24, Lift = -0.04f,
    };
    private static readonly Pose onOneKnee = new()
    {
        Hips = (10, -8), Chest = (34, 6), Head = (-6, 6), ArmL = (60, 0, -16), ElbowL = 64, ArmR = (40, 14), ElbowR = 10, HandR = 40,
        LegL = (100, 6), KneeL = 104, FootL = 10, LegR = (10, 4), KneeR = 100, FootR = -30,
    };
    private static readonly Pose rising = new()
    {
        Hips = 14, Chest = 30, Head = 4, ArmL = (50, 2, -14), ElbowL = 40, ArmR = (26, 10), ElbowR = 14, LegL = (60, 4), KneeL = 70,
        LegR = (40, 4), KneeR = 70, FootR = 10,
    };
    private static readonly Pose holdingHisHead = new()
    {
        Chest = 8, Head = 14, ArmL = (112, 10, -30), ElbowL = 116, ArmR = (4, 10), ElbowR = 20, LegL = (4, 5), KneeL = 6, LegR = (8, 4), KneeR = 14,
    };

    /// <summary>The hero stands; or he looks round, sets his cap straight, looks at his wrist, stretches.</summary>
    public static readonly Clip[] Idles =
    [
        Postures.Idle.With((Postures.Idle.Seconds, "IdleCompleted")),
        Gesture("look round", new() { Chest = (0, 0, 22), Head = (-4, 0, 48) }, new() { Chest = (0, 0, -16), Head = (-4, 0, -56) }),
        Gesture("cap", new() { Head = 8, ArmL = (104, 8, -24), ElbowL = 84 }, new() { Head = -6, ArmL = (116, 8, -24), ElbowL = 76 }),
        Gesture("wrist", new() { Neck = 10, Head = (16, 0, -16), ArmL = (46, 4, -44), ElbowL = 72 },
            new() { Neck = 12, Head = (20, 6, -16), ArmL = (52, 4, -44), ElbowL = 78 }),
        Gesture("stretch", new() { Chest = -12, Head = -16, ArmL = (-24, 20), ArmR = (-34, 16) },
            new() { Chest = (-8, 10), Head = (-8, 14), ArmL = (-24, 20), ArmR = (-34, 16) }),
    ];

    /// <summary>How he stands to be looked at. A gun leans on his shoulder: held like a blade, it would point at who looks.</summary>
    public static readonly Pose Portrait = Shown((4, 6, 12), 84, -6), PortraitWithGun = Shown((4, 10, 12), 138, -14);

    public static readonly Clip Crouch = Postures.Still("crouch", new()
    {
        Hips = (12, 0, -12), Chest = (32, 0, 10), Neck = -16, Head = -18, ArmL = (32, 12), ElbowL = 62, ArmR = (24, 12), ElbowR = 66,
        LegL = (68, 8), KneeL = 92, FootL = 16, LegR = (38, 10, 14), KneeR = 96, FootR = 44,
    });

    public static readonly Clip Sleep = Postures.Still("sleep", Postures.Asleep);

    /// <summary>The hero opens his eyes, sits up, finds a knee and then his feet, and holds his head.</summary>
    public static readonly Clip GetUp = new()
    {
        Name = "get up", Seconds = 3,
        Keys =
        [
            (0, Postures.Asleep), (0.5f, awake), (1, Postures.SittingUp), (1.2f, Postures.SittingUp), (1.65f, onOneKnee), (1.8f, onOneKnee),
            (2.1f, rising), (2.45f, holdingHisHead), (2.7f, holdingHisHead),
            (3, new() { Chest = 4, ArmL = (0, 10), ElbowL = 24, ArmR = (10, 12), ElbowR = 34 }),
        ],
    };

    /// <summary>On a thwart, a hand on each gunwale.</summary>
    public static readonly Clip Ride = Postures.Still("ride", new()
    {
        Hips = -6, Chest = 14, Head = -8, ArmL = (14, 26), ElbowL = 24, ArmR = (14, 26), ElbowR = 24,
        LegL = (92, 10), KneeL = 64, FootL = -18, LegR = (96, 12), KneeR = 78, FootR = -8,
    });

    /// <summary>Astride a saddle, the hands on the bar.</summary>
    public static readonly Clip Drive = Postures.Still("drive", new()
    {
        Hips = 6, Chest = 14, Head = -16, ArmL = (66, 12), ElbowL = 26, ArmR = (66, 12), ElbowR = 26,
        LegL = (70, 24), KneeL = 84, FootL = 10, LegR = (70, 24), KneeR = 84, FootR = 10,
    });

    private static readonly Pose shoving = new() { Hips = 20, Chest = 14, Head = -22, ArmL = (92, 6), ArmR = (92, 6), LegL = 12, LegR = 12 };

    /// <summary>The hero pushes something: he walks with his weight on his arms.</summary>
    public static readonly Clip Push = new()
    {
        Name = "push", Seconds = Gaits.Walk.Seconds, Loops = true,
        Motion = (t, pose) =>
        {
            Gaits.Walk.Sample(t * Gaits.Walk.Seconds, pose);
            pose[Bone.ArmL] = pose[Bone.ArmR] = default;
            pose.Add(shoving);
        },
    };

    public static readonly Clip Leap = new()
    {
        Name = "leap", Seconds = 0.62f,
        Keys =
        [
            (0.00f, new Pose { Chest = 24, ArmL = (-30, 16), ArmR = (-30, 16), LegL = 56, KneeL = 80, LegR = 40, KneeR = 76 }),
            (0.22f, new Pose { Chest = 8, ArmL = (-24, 40), ElbowL = 40, ArmR = (60, 30), ElbowR = 50,
                LegL = 62, KneeL = 60, LegR = -18, KneeR = 36 }),
            (0.47f, new Pose { Chest = 22, ArmL = (24, 26), ElbowL = 40, ArmR = (24, 26), ElbowR = 40,
                LegL = 50, KneeL = 74, FootL = 22, LegR = 36, KneeR = 70, FootR = 30 }),
            (0.62f, new Pose { Chest = 6, ArmL = (4, 12), ElbowL = 24, ArmR = (10, 12), ElbowR = 30, LegL = 10, KneeL = 16, LegR = 12, KneeR = 22 }),
        ],
    };

    /// <summary>Two poses on top of standing, reached and left softly.</summary>
    private static Clip Gesture(string name, Pose first, Pose second) => new()
    {
        Name = name, Seconds = Postures.Idle.Seconds,
        Motion = (t, pose) =>
        {
            Postures.Idle.Sample(t * Postures.Idle.Seconds, pose);
            float amount = Ease(t, 0.05f, 0.22f) * (1 - Ease(t, 0.68f, 0.88f)), later = Ease(t, 0.36f, 0.54f);
            pose.Add(first, amount * (1 - later));
            pose.Add(second, amount * later);
        },
    };

    private static float Ease(float t, float from, float to)
    {
        float part = Math.Clamp((t - from) / (to - from), 0, 1);
        return part * part * (3 - 2 * part);
    }

    /// <summary>Weight on one leg, the free hand on his hip, the other lifted so that what it holds is seen.</summary>
    private static Pose Shown(Bend arm, Bend elbow, Bend hand) => new()
    {
        Hips = (0, 4, -4), Chest = (-2, -6, -8), Neck = (0, 2), Head = (2, 4, 4), ArmL = (-26, 32, -42), ElbowL = 84,
        ArmR = arm, ElbowR = elbow, HandR = hand, LegL = (2, 4, 6), KneeL = 2, LegR = (12, 2, 22), KneeR = 22, FootR = 10,
    };
}
