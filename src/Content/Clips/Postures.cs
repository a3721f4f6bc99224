namespace Tavrel.Content.Clips;

/// <summary>Ways to stand, and habits that show through whatever else a body does.</summary>
public static class Postures
{
    /// <summary>Brings the eyelids of a person down.</summary>
    public const float Shut = 180;

    private const float SecondsBetweenBlinks = 4.3f, SecondsOfABlink = 0.13f;

    // ---- Standing: the weight rests on one leg, the shoulders tilt against the hips ----

    public static readonly Clip Idle = Still("idle", new()
    {
        Hips = (0, 5, 10), Chest = (2, -8, -12), Neck = (2, 3), Head = (2, 0, 6), ArmL = (-6, 3, -20), ElbowL = 26, ArmR = (6, 8, -14), ElbowR = 36,
        LegL = (2, 4, 4), KneeL = 2, LegR = (12, 1, 20), KneeR = 24, FootR = 10,
    });

    /// <summary>Arms crossed, feet apart: someone who can wait.</summary>
    public static readonly Clip Crossed = Still("crossed", new()
    {
        Hips = (0, 2, 6), Chest = (-4, -3), Head = (6, 0, -8), ArmL = (34, 6, -30), ElbowL = 104, ArmR = (28, 6, -30), ElbowR = 108,
            LegL = (2, 4, 10), KneeL = 2, LegR = (6, 4, 16), KneeR = 12, FootR = 4,
    });

    /// <summary>On a chair, hands on the knees, looking at the number in one of them.</summary>
    public static readonly Clip Seated = Still("seated", new()
    {
        Head = 10, ArmL = (22, 4), ElbowL = 44, ArmR = (24, 2), ElbowR = 76, LegL = (84, 5), KneeL = 86, LegR = (84, 7), KneeR = 80,
    });

    /// <summary>Deep in a seat that has a back. The chest takes away the stoop of the dead.</summary>
    public static readonly Pose SunkBack = new()
    {
        Hips = -14, Chest = -16, Neck = 8, Head = 50, ArmL = (22, 6), ElbowL = 46, ArmR = (20, 4), ElbowR = 52, LegL = (98, 5), KneeL = 84,
        LegR = (96, 8), KneeR = 78,
    };

    public static readonly Clip Sunk = Still("sunk", SunkBack);

    /// <summary>On one side, the head on an arm, the knees drawn up.</summary>
    public static readonly Pose Asleep = new()
    {
        Hips = (0, -90, -90), Chest = 14, Neck = 6, Head = (14, 14), Lids = Shut, ArmL = (46, 0, -10), ElbowL = 70, ArmR = (140, 0, 10),
        ElbowR = 112, LegL = 78, KneeL = 84, FootL = -20, LegR = 34, KneeR = 52, FootR = -24, Lift = -0.1f,
    };

    /// <summary>Propped on both hands behind the back.</summary>
    public static readonly Pose SittingUp = new()
    {
        Hips = -38, Chest = 30, Head = 14, ArmL = (-40, 20), ArmR = (-40, 20), LegL = (80, 10), KneeL = 80, LegR = (56, 12), KneeR = 20,
    };

    /// <summary>Beasts, and anyone who only breathes.</summary>
    public static readonly Clip Stand = Still("stand", new() { Tail = -8 });

    /// <summary>Breath moves the chest and arms, and now and then the head turns.</summary>
    public static Clip Still(string name, Pose at) => new()
    {
        Name = name, Seconds = 4, Loops = true,
        Motion = (t, pose) =>
        {
            float breath = MathF.Sin(t * MathF.Tau), look = MathF.Sin(t * MathF.Tau * 2 + 1) * MathF.Max(0, breath);
            pose.Copy(at);
            pose[Bone.Chest] += breath * 1.5f;
            pose[Bone.Neck] += -breath;
            pose[Bone.Head] += (0, 0, look * 16);
            pose[Bone.Tail] += (0, 0, look * 12);
            pose[Bone.ArmL] += -breath * 2;
            pose[Bone.ArmR] += -breath * 2;
        },
    };

    // ---- Habits ----

    public static readonly Pose Upright = new();
    public static readonly Pose Braced = new() { Chest = (4, 0, -8), Head = (0, 0, 8), ArmL = (8, 10), ElbowL = 20, ArmR = (10, 12), ElbowR = 28,
        LegL = (0, 3), LegR = (0, 3) };

    /// <summary>The dead: a crooked back, one arm out ahead, one foot dragged.</summary>
    public static readonly Pose Stooped = new()
    {
        Hips = 4, Chest = (22, 7, 4), Neck = 4, Head = (-30, -11, 6), ArmL = (38, 4), ElbowL = 24, HandL = -24, ArmR = (8, 6), ElbowR = 14,
            HandR = -10, LegR = (0, 0, 14),
    };

    /// <summary>Takes the stoop from one of the dead who only works there: it belongs to those who come for somebody, and warns of them from afar.</summary>
    public static Creature AtPeace(this Creature body)
    {
        if (body.Model?.Habit == Stooped) body.Manner += static pose => pose.Add(Stooped, -1);
        return body;
    }

    /// <summary>Ten minutes late, for three years: head first, one hand ahead.</summary>
    public static readonly Pose Late = new() { Chest = 12, Neck = 8, Head = -14, ArmL = (46, 6), ElbowL = -30 };

    public static readonly Pose Heavy = new() { Chest = (10, 0, 0), Neck = 14, Head = -14, ArmL = (6, 14), ElbowL = 26, ArmR = (6, 14), ElbowR = 26,
        LegL = (0, 7), LegR = (0, 7) };

    /// <summary>The right hand holds a light ahead.</summary>
    public static readonly Pose Lighting = new() { ArmR = (24, 2, -6), ElbowR = 44, HandR = -104 };

    /// <summary>Turns head and neck by so many degrees, clockwise as seen from above.</summary>
    public static void LookAside(Pose pose, float degrees)
    {
        pose[Bone.Head] += (0, 0, -degrees * 0.7f);
        pose[Bone.Neck] += (0, 0, -degrees * 0.3f);
    }

    /// <summary>Whoever has his eyes open closes them for a moment now and then.</summary>
    public static void Blink(Pose pose, double seconds)
    {
        if (seconds % SecondsBetweenBlinks < SecondsOfABlink) pose[Bone.Lids] = Shut;
    }
}
