namespace Tavrel.Content.Npcs;

/// <summary>How somebody is found. The first four are on their feet.</summary>
public enum Bearing { Standing, Crossed, Akimbo, Holding, Digging, Seated, Kneeling, Tied, Hurt, Lying, Dead }

/// <summary>The clips of people who wait, suffer and get up.</summary>
internal static class Bearings
{
    /// <summary>The weight rests on the left leg: that hip is the higher one, the other knee gives way, and the shoulders make up for it.</summary>
    private static readonly Pose onTheLeftLeg = new()
    {
        Hips = (0, -4), Chest = (0, 7), Head = (0, -3), LegL = (2, -2, 8), KneeL = 2, LegR = (12, 9, 16), KneeR = 22, FootR = 10,
    };

    /// <summary>What changes for whoever rests on the other one.</summary>
    public static readonly Pose OnTheRightLeg = new()
    {
        Hips = (0, 8), Chest = (0, -14), Head = (0, 6), LegL = (10, 11, 8), KneeL = 20, FootL = 10, LegR = (-10, -11, -8), KneeR = -20, FootR = -10,
    };

    /// <summary>On the ground, both legs flat and apart: a knee that stands up looks like a chair from above.</summary>
    private static readonly Pose hurt = new()
    {
        Hips = -24, Chest = (18, 6), Head = (16, 8), ArmL = (8, 6, -60), ElbowL = 77, ArmR = (-30, 16), ElbowR = 6, HandR = 60,
        LegL = (70, 42), KneeL = (6, -105), FootL = 10, LegR = (68, 26), KneeR = 4, FootR = -4,
    };

    /// <summary>Where a wound has left somebody, by the word in the column "hurt" of cast.tsv.</summary>
    private static readonly Dictionary<string, Pose> ownHurt = new()
    {
        // Sits on the other side, the hand on the wound.
        ["clutching"] = new()
        {
            Hips = -24, Chest = (16, -8), Head = (20, -10), ArmR = (8, 6, -60), ElbowR = 77, ArmL = (-30, 16), ElbowL = 6, HandL = 60,
            LegR = (70, 42), KneeR = (6, -105), FootR = 10, LegL = (68, 26), KneeL = 4, FootL = -4,
        },
        // Leans far back on both hands, the legs straight: one of them doesn't bend any more.
        ["propped"] = new()
        {
            Hips = -40, Chest = 12, Head = (30, 0, 12), ArmL = (-28, 24), ElbowL = 6, HandL = 60, ArmR = (-28, 24), ElbowR = 6, HandR = 60,
            LegL = (52, 20), KneeL = 4, FootL = -8, LegR = (52, 8), KneeR = 6, FootR = -14,
        },
        // Holds his head.
        ["dazed"] = new()
        {
            Hips = -22, Chest = (24, 4), Head = (22, 14), ArmL = (74, 10, -26), ElbowL = 122, ArmR = (30, 2, -40), ElbowR = 64,
            LegL = (70, 42), KneeL = (6, -105), FootL = 10, LegR = (68, 18), KneeR = 4, FootR = -4,
        },
        // Bent over both arms, which hold the belly.
        ["curled"] = new()
        {
            Hips = -8, Chest = (28, 4), Head = (-8, 6), ArmL = (26, 2, -58), ElbowL = 84, ArmR = (16, 2, -58), ElbowR = 92,
            LegL = (80, 42), KneeL = (6, -105), FootL = 10, LegR = (80, 38), KneeR = (6, -100), FootR = 10,
        },
        // Has come as far as one knee.
        ["rising"] = new()
        {
            Hips = 4, Chest = (18, 6), Head = -14, ArmL = (56, 6), ElbowL = 34, ArmR = (14, 4, -60), ElbowR = 84,
            LegL = (88, 14), KneeL = 92, FootL = 10, LegR = (8, 8), KneeR = 98, FootR = -60,
        },
        // On his heels, one hand on the ground ahead.
        ["sunk"] = new()
        {
            Hips = 8, Chest = (16, -6), Head = -16, ArmL = (48, 8), ElbowL = 2, HandL = -40, ArmR = (34, 0, -62), ElbowR = 96,
            LegL = 76, KneeL = 150, FootL = -70, LegR = (76, 16), KneeR = 150, FootR = -70,
        },
    };

    private static readonly Pose dead = new()
    {
        Hips = -90, Chest = (0, -10), Neck = -4, Head = (0, -8, 30), Lids = Postures.Shut, ArmL = (-4, 24), ElbowL = 12,
        ArmR = (-4, 50), ElbowR = 16, LegL = (0, 6), KneeL = 2, FootL = -28, LegR = (4, 34), KneeR = (4, -90), FootR = -28,
    };
    private static readonly Pose onOneKnee = new()
    {
        Hips = 16, Chest = 26, Head = -20, ArmL = (50, 8), ElbowL = 50, ArmR = (30, 14), ElbowR = 20, LegL = (96, 8), KneeL = 100, FootL = 14,
        LegR = (16, 8), KneeR = 100,
    };

    /// <summary>Over his shoulder, so that his face is seen, and down on a stone at the height of his knees.</summary>
    private static readonly Clip stroke = Stroke();

    private static readonly Pose upright = AtEase(new() { Chest = 4, ArmL = (0, 10), ElbowL = 24, ArmR = (10, 12), ElbowR = 34 });

    public static readonly Clip StandUp = new()
    {
        Name = "stand up", Seconds = 1.6f, Events = [(1.6f, "ReanimateCompleted")],
            Keys = [(0, hurt), (0.5f, Postures.SittingUp), (1.1f, onOneKnee), (1.6f, upright)],
    };

    /// <summary>From wherever he is, by the fade into it.</summary>
    public static readonly Clip Die = new() { Name = "die", Seconds = 1.4f,
        Keys = [(0, Postures.SittingUp), (0.5f, hurt), (1.1f, dead), (1.4f, dead)] };

    public static readonly Clip LastBreath = new() { Name = "last breath", Seconds = 2, Keys = [(0, hurt), (1.6f, dead), (2, dead)] };

    /// <summary>
    /// What turns <see cref="Bearing.Hurt"/> into somebody's own way to sit there, whatever his carriage is: a bowed back, bent once more over a wound,
    /// would seem to sink into the ground.
    /// </summary>
    public static Pose OwnHurt(Role role)
    {
        var own = new Pose();
        if (role.Suffering.Length > 0)
        {
            own.Copy(ownHurt[role.Suffering]);
            own.Add(hurt, -1);
        }
        own.Add(role.Outfit.Habit, -1);
        return own;
    }

    public static Clip Of(Bearing bearing) => bearing switch
    {
        Bearing.Crossed =>
            Postures.Still("crossed", AtEase(new() { Chest = -4, ArmL = (36, 14, -66), ElbowL = 96, ArmR = (26, 12, -70), ElbowR = 88 })),
        Bearing.Akimbo =>
            Postures.Still("akimbo", AtEase(new() { Chest = -4, ArmL = (-28, 36, -44), ElbowL = 84, ArmR = (-28, 36, -44), ElbowR = 84 })),
        Bearing.Holding =>
            Postures.Still("holding", AtEase(new() { Hips = (0, 0, 6), ArmL = (-2, 10), ElbowL = 20, ArmR = (8, -2, 22), ElbowR = 82 })),
        Bearing.Digging =>
            new()
            {
                Name = "digging", Seconds = 1.7f, Loops = true, Events = [(0.87f, nameof(ThrowsChips.Strikes))],
                Motion = (t, pose) => stroke.Sample(t * stroke.Seconds, pose),
            },
        Bearing.Seated => Postures.Seated,
        Bearing.Kneeling => Postures.Still("kneeling", new() // on his heels: who kneels upright shows his soles, and seems to hang in the air
        {
            Hips = 2, Chest = 8, Head = 18, ArmL = (30, 0, -34), ElbowL = 92, ArmR = (30, 0, -34), ElbowR = 92, LegL = 76, KneeL = 158, LegR = 76,
            KneeR = 158, FootL = -84, FootR = -84,
        }),
        Bearing.Tied => Postures.Still("tied",
            AtEase(new() { Chest = 6, Head = (16, 8), ArmL = (-30, 4, -60), ElbowL = 74, ArmR = (-30, 4, -60), ElbowR = 74 })),
        Bearing.Hurt => Postures.Still("hurt", hurt),
        Bearing.Lying => Postures.Still("lying", Postures.Asleep),
        Bearing.Dead => new() { Name = "dead", Seconds = 1, Loops = true, Keys = [(0, dead)] },
        _ => Postures.Idle,
    };

    /// <summary>With both hands on the shaft all the way.</summary>
    private static Clip Stroke()
    {
        var ready = new Stance(new(0.08f, 0.98f, 0.38f), 42, 8, Twist: 10, Lean: 12, Lunge: 0.4f) { Left = new(0, -0.14f, 0), BothHands = true };
        var raised = ready with { Right = new(0.34f, 1.5f, 0.12f), Pitch = -56, Tilt = 6, Twist = 12, Lean = -8, Lunge = 0.2f };
        var landed = ready with { Right = new(0.03f, 0.98f, 0.44f), Pitch = 112, Tilt = 0, Twist = -12, Lean = 30, Lunge = 0.8f };
        return Style.Blow(0.409f, ready, raised, landed, landed);
    }

    private static Pose AtEase(Pose above)
    {
        above.Add(onTheLeftLeg);
        return above;
    }
}
