namespace Tavrel.Content.Clips;

/// <summary>Things done once: a few key poses, and the moment at which they take effect. An action without legs can be done while walking.</summary>
public static class Actions
{
    /// <summary>A blow with one hand that leaves the legs free.</summary>
    public static readonly Clip Swing = new()
    {
        Name = "swing", Seconds = 0.7f, UpperBody = true, Events = [(0.32f, "Hit"), (0.7f, "AttackCompleted")],
        Keys =
        [
            (0.00f, new Pose { ArmR = (30, 20), ElbowR = 60, ArmL = (20, 10), ElbowL = 50 }),
            (0.20f, new Pose { Chest = (-4, 0, -36), Head = (0, 0, 30), ArmR = (104, 10, 66), ElbowR = 78, ArmL = (50, 10), ElbowL = 60 }),
            (0.34f, new Pose { Chest = (14, 0, 34), Head = (-6, 0, -24), ArmR = (76, 0, -30), ElbowR = 14, ArmL = (-10, 24), ElbowL = 60 }),
            (0.46f, new Pose { Chest = (14, 0, 40), Head = (-6, 0, -28), ArmR = (58, 0, -44), ElbowR = 24, ArmL = (-14, 24), ElbowL = 60 }),
            (0.70f, new Pose { ArmR = (30, 20), ElbowR = 60, ArmL = (20, 10), ElbowL = 50 }),
        ],
    };

    /// <summary>The dead reach out and claw with both arms.</summary>
    public static readonly Clip Claw = new()
    {
        Name = "claw", Seconds = 1.1f, UpperBody = true, Events = [(0.56f, "Hit"), (1.1f, "AttackCompleted")],
        Keys =
        [
            (0.00f, new Pose { Chest = 6, ArmL = (70, 6), ElbowL = 14, ArmR = (78, 6), ElbowR = 10 }),
            (0.38f, new Pose { Chest = (-12, 0, -20), Head = -10, ArmL = (104, 20), ElbowL = 40, ArmR = (150, 24), ElbowR = 46 }),
            (0.56f, new Pose { Chest = (34, 0, 18), Head = -24, ArmL = (76, 0, -8), ElbowL = 10, ArmR = (64, 0, -16), ElbowR = 6 }),
            (1.10f, new Pose { Chest = 6, ArmL = (70, 6), ElbowL = 14, ArmR = (78, 6), ElbowR = 10 }),
        ],
    };

    /// <summary>Knees give way, then flat on the back.</summary>
    public static readonly Clip Die = new()
    {
        Name = "die", Seconds = 1.2f, Events = [(0.85f, "Fallen")],
        Keys =
        [
            (0.00f, new Pose()),
            (0.25f, new Pose { Hips = (-8, 0, 10), Chest = (-22, 6, 16), Head = -20, ArmL = (30, 50), ElbowL = 40, ArmR = (10, 60), ElbowR = 30,
                LegL = 26, KneeL = 50, FootL = 20, LegR = 8, KneeR = 40, FootR = 30 }),
            (0.85f, new Pose { Hips = (-84, 0, 14), Chest = (4, 4, 6), Head = (16, 0, 20), ArmL = (30, 80), ElbowL = 20, ArmR = (20, 74), ElbowR = 50,
                LegL = (24, 12), KneeL = 50, FootL = -10, LegR = (4, 16), KneeR = 12, FootR = -20 }),
            (1.20f, new Pose { Hips = (-90, 0, 14), Chest = (0, 4, 4), Head = (2, 0, 34), ArmL = (-4, 84), ElbowL = 16, ArmR = (-4, 60), ElbowR = 62,
                LegL = (3, 14), KneeL = 8, FootL = -24, LegR = (-2, 16), KneeR = 4, FootR = -30 }),
        ],
    };

    /// <summary>A deep breath, and out with it.</summary>
    public static readonly Clip Spit = new()
    {
        Name = "spit", Seconds = 1.2f, UpperBody = true, Events = [(0.66f, "Shoot"), (1.2f, "AttackCompleted")],
        Keys =
        [
            (0.00f, new Pose()),
            (0.50f, new Pose { Chest = -22, Neck = -16, Head = -22, ArmL = (-30, 24), ElbowL = 40, ArmR = (-30, 24), ElbowR = 40 }),
            (0.66f, new Pose { Chest = 26, Neck = 18, Head = -30, ArmL = (-50, 20), ElbowL = 10, ArmR = (-50, 20), ElbowR = 10 }),
            (1.20f, new Pose()),
        ],
    };

    /// <summary>Beasts: crouch, lunge, snap.</summary>
    public static readonly Clip Bite = new()
    {
        Name = "bite", Seconds = 0.8f, UpperBody = true, Events = [(0.40f, "Hit"), (0.8f, "AttackCompleted")],
        Keys =
        [
            (0.00f, new Pose()),
            (0.26f, new Pose { Chest = 6, Neck = 16, Head = -10, Tail = -12 }),
            (0.40f, new Pose { Chest = -8, Neck = -20, Head = (16, 0, 10), Tail = 20 }),
            (0.80f, new Pose()),
        ],
    };
}
