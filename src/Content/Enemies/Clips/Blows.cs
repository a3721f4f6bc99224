namespace Tavrel.Content.Enemies;

/// <summary>A way to strike: the pose that announces it, the one in which it lands, and the events of its beginning and its landing.</summary>
internal sealed record Blow(Pose Raised, Pose Struck, string Lands = "Hit", string Misses = "Miss")
{
    private const float Fall = 0.1f;

    /// <summary>
    /// Up quickly, so that it can be seen coming, a little further, and down within three frames. It ends as the blow lands: until then it can
    /// be dodged.
    /// </summary>
    public Clip WindUp(float seconds) => Flying is not { } air ? Raising(seconds, (seconds, Struck))
        : Raising(seconds - LeapAttack.Flight, (seconds - LeapAttack.Flight * 0.55f, air), (seconds, Struck));

    /// <summary>What it does before it runs: the blow itself comes at the end of the run.</summary>
    public Clip Crouch(float seconds) => Raising(seconds);

    private Clip Raising(float seconds, params (float, Pose)[] after)
    {
        var nearly = new Pose();
        nearly.Mix(new(), Raised, 0.85f);
        float raised = seconds - Fall;
        return new() { Name = "wind-up", Seconds = after is [.., var (end, _)] ? end : raised, Events = [(0, "BlowBegun"), (0, "Threaten")],
            Keys = [(0, new()), (raised * Quickness, nearly), (raised, Raised), .. after] };
    }

    /// <summary>Between the two, of one who jumps.</summary>
    public Pose? Flying { get; init; }

    /// <summary>After this share of the wind-up the pose is nearly reached.</summary>
    public float Quickness { get; init; } = 0.55f;

    /// <summary>Held where it has landed, and back.</summary>
    public Clip Strike(float recovery, params ClipEvent[] events) => new()
    {
        Name = "strike", Seconds = recovery, Events = events,
        Keys = [(0, Struck), (recovery * 0.3f, Struck), (recovery * 0.85f, new())],
    };

    public Clip Landing(float recovery) => Strike(recovery, [(0, Lands), (recovery, "AttackCompleted"), .. Later]);

    /// <summary>The blow that misses. It leaves the enemy bent over it for as long as the hero can strike back.</summary>
    public Clip Missing(float opening) => new()
    {
        Name = "miss", Seconds = opening, Events = [(0, Misses), (opening, "AttackCompleted")],
        Keys = [(0, Struck), (opening * 0.75f, Struck), (opening, new())],
    };

    /// <summary>The blow that misses and carries the enemy on into its next.</summary>
    public Clip Passing(Blow next) => Passing(next, 0.34f, (0, Misses));

    /// <summary>Back to where it can begin the next.</summary>
    public Clip Passing(Blow next, float seconds, params ClipEvent[] events)
    {
        var half = new Pose();
        half.Mix(Struck, next.Raised, 0.3f);
        return new()
        {
            Name = "passing", Seconds = seconds, Events = [.. events, (seconds, nameof(EnemyMovementController.StrikesAgain))],
            Keys = [(0, Struck), (seconds * 0.6f, Struck), (seconds, half)],
        };
    }

    /// <summary>What follows a blow that isn't dodged.</summary>
    public ClipEvent[] Later { get; init; } = [];
}

/// <summary>All ways in which enemies strike. The habit of the body, such as a stoop, comes on top.</summary>
internal static class Blows
{
    public const float SpitFlight = 0.28f;

    // ---- On two legs ----

    public static readonly Blow Overhead = new(
        Back(new() { Chest = (-34, 0, -24), Head = (10, 0, 20), ArmR = (165, 18), ElbowR = 46, HandR = 10, ArmL = (30, 34), ElbowL = 20 }),
        Ahead(new() { Chest = (20, 0, 20), Head = (-14, 0, -14), ArmR = (100, 0, -18), ElbowR = -6, HandR = -50, ArmL = (-50, 24) }));

    public static readonly Blow Swipe = new(
        Back(new() { Chest = (-18, 0, -58), Head = (6, 0, 52), ArmR = (84, 0, 84), ElbowR = 40, ArmL = (24, 10), ElbowL = 30 }),
        Ahead(new() { Chest = (6, 0, 46), Head = (-6, 0, -36), ArmR = (104, 0, -34), HandR = -50, ArmL = (-50, 30), ElbowL = 20 }));

    public static readonly Blow Claw = new(
        Back(new() { Chest = -36, Head = 4, ArmL = (116, 30), ElbowL = 20, ArmR = (146, 30), ElbowR = 30 }),
        Ahead(new() { Chest = 18, Head = -20, ArmL = (84, 0, -12), ElbowL = -14, ArmR = (114, 0, -12), ElbowR = -6 }));

    public static readonly Blow Jab = new(
        Back(new() { Chest = (-24, 0, 54), Head = (6, 0, -50), ArmL = (-40, 78), ElbowL = 118, ArmR = (58, 16), ElbowR = 30 }),
        Ahead(new() { Chest = (14, 0, -34), Head = (-10, 0, 30), ArmL = (68, 0, 20), ElbowL = 32, ArmR = (-36, 20), ElbowR = 40 }));

    public static readonly Blow Belly = new(
        Back(new() { Chest = 24, Head = -20, ArmL = (60, 10), ElbowL = 40, ArmR = (60, 10), ElbowR = 40 }),
        Ahead(new() { Ahead = 0.4f, Chest = -44, Head = 20, ArmL = (-56, 44), ArmR = (-56, 44), Lift = 0.14f }));

    /// <summary>Throws the hero down.</summary>
    public static readonly Blow Haymaker = new(
        Back(new() { Chest = (22, 0, -56), Head = (-14, 0, 50), ArmR = (-62, 34), ElbowR = 50, ArmL = (56, 14), ElbowL = 30 }),
        Ahead(new() { Chest = (-18, 0, 40), Head = (6, 0, -30), ArmR = (112, 0, -16), ElbowR = 30, ArmL = (-40, 26) }), nameof(EnemyCharacterController.HeavyHit));

    /// <summary>Both fists into the ground.</summary>
    public static readonly Blow Slam = new(
        new() { Chest = -32, Head = 10, ArmL = (166, 6), ElbowL = 10, ArmR = (166, 6), ElbowR = 10, LegL = (0, 8), LegR = (0, 8), Lift = 0.2f },
        new()
        {
            Hips = 22, Chest = 40, Head = -34, ArmL = (84, -10), ElbowL = -16, ArmR = (84, -10), ElbowR = -16,
            LegL = (84, 14), KneeL = 92, FootL = 30, LegR = (84, 14), KneeR = 92, FootR = 30,
        }, "SlamPerformed");

    /// <summary>Up from his heels, and down on all fours.</summary>
    public static readonly Blow Vault = Slam with
    {
        Raised = new()
        {
            Hips = 24, Chest = 22, Head = -40, ArmL = (-50, 24), ElbowL = 20, ArmR = (-50, 24), ElbowR = 20,
            LegL = (84, 14), KneeL = 104, FootL = 30, LegR = (84, 14), KneeR = 104, FootR = 30,
        },
        Flying = new()
        {
            Lift = 1.1f, Hips = 14, Chest = -20, Head = -10, ArmL = (150, 34), ArmR = (160, 34), ElbowR = 30,
            LegL = (50, 16), KneeL = 100, LegR = (-10, 16), KneeR = 90,
        },
    };

    /// <summary>Belly first, and flat on it.</summary>
    public static readonly Blow Flop = new(
        new()
        {
            Hips = -8, Chest = -26, Head = 6, ArmL = (150, 60), ArmR = (150, 60),
            LegL = (30, 14), KneeL = 50, FootL = 16, LegR = (30, 14), KneeR = 50, FootR = 16,
        },
        new() { Ahead = -0.5f, Hips = 86, Chest = -10, Head = -26, ArmL = (150, 60), ArmR = (150, 60), LegL = (-10, 20), LegR = (-10, 20) }, "SlamPerformed")
    {
        Flying = new()
        {
            Lift = 0.85f, Hips = 62, Chest = -24, Head = -30, ArmL = (130, 70), ArmR = (130, 70),
            LegL = (-24, 20), KneeL = 40, LegR = (-24, 20), KneeR = 40,
        },
    };

    /// <summary>From one side to the other, as far round as his arms go.</summary>
    public static readonly Blow Sweep = Swipe with { Lands = "SlamPerformed" };

    /// <summary>What he works with, into the ground before his feet.</summary>
    public static readonly Blow Pound = Overhead with { Lands = "SlamPerformed" };

    /// <summary>Down like a runner before the shot, and bent over at the end of the run.</summary>
    public static readonly Blow Rush = new(
        Back(new() { Hips = 14, Chest = 18, Head = -34, ArmL = (50, 10), ElbowL = 60, ArmR = (-60, 24), ElbowR = 70 }),
        Ahead(new() { Chest = 24, Head = 10, ArmL = (30, 20), ArmR = (24, 20) }));

    public static readonly Blow Spit = new(
        Back(new() { Chest = -46, Neck = -18, Head = -14, ArmL = (-70, 34), ElbowL = 30, ArmR = (-40, 34), ElbowR = 40 }),
        Ahead(new() { Chest = 14, Neck = 16, Head = -28, ArmL = (-84, 22), ArmR = (-54, 22) }),
        "Spit", "SpitShort") { Later = [(SpitFlight, "SpitLands")] };

    public static readonly Blow Throw = Spit with { Raised = Overhead.Raised, Struck = Overhead.Struck };

    /// <summary>A bell, or a bare hand, high over the head.</summary>
    public static readonly Blow Ring = new(
        new() { Chest = -14, Head = -16, ArmR = (172, 20), ElbowR = 40, HandR = 40, ArmL = (40, 50) },
        new() { Chest = -4, Head = -24, ArmR = (150, 10), HandR = -60, ArmL = (120, 40) }, "CallPerformed");

    /// <summary>From the ground, at the ankles.</summary>
    public static readonly Blow Grab = new(
        new() { Ahead = -0.2f, Chest = -24, ArmL = (40, 40), ArmR = (40, 40) },
        new() { Ahead = 0.25f, Chest = 20, Head = -16, ArmL = (70, -14), ElbowL = -50, ArmR = (70, -14), ElbowR = -50 });

    /// <summary>Aims as the hero does with such a gun.</summary>
    public static Blow Shot(string style)
    {
        var aim = Array.Find(Styles.All, one => one.Name == style)!.Guard;
        Pose aiming = new(), kicked = new();
        aim.Fill(aiming);
        (aim with { Pitch = -14, Lean = aim.Lean - 8 }).Fill(kicked);
        return new(aiming, kicked, "Shoot", "AttackWide");
    }

    // ---- On four ----

    public static readonly Blow Snap = new(
        new() { Ahead = -0.25f, Hips = 10, Neck = -24, Head = 14, Tail = 40, ArmL = 40, ElbowL = -20, ArmR = 40, ElbowR = -20,
            LegL = 30, KneeL = 30, LegR = 30, KneeR = 30 },
        new() { Ahead = 0.25f, Hips = 6, Neck = 42, Head = (-40, 24), Tail = 10, ArmL = -20, ArmR = -20, LegL = -26, LegR = -26 });

    public static readonly Blow Pounce = new(
        new() { Ahead = -0.15f, Hips = -38, Head = 30, Tail = 46, ArmL = 30, ElbowL = -70, ArmR = 30, ElbowR = -70,
            LegL = 10, KneeL = 56, LegR = 10, KneeR = 56 },
        new() { Ahead = 0.3f, Hips = 8, Neck = 16, Head = -16, Tail = 10, ArmL = 56, ArmR = 56, LegL = -40, LegR = -40, Lift = 0.12f });

    public static readonly Blow Chomp = new(
        new() { Ahead = -0.3f, Chest = -16, Neck = -20, Head = -22, Tail = (10, 0, 20), ArmL = -16, ArmR = -16 },
        new() { Ahead = 0.3f, Chest = 2, Neck = 4, Head = (6, 26), Tail = (0, 0, -30) });

    /// <summary>Throws the hero down.</summary>
    public static readonly Blow TailSweep = new(
        new() { Hips = (0, 0, -26), Chest = (0, 0, -14), Neck = (-8, 0, 20), Tail = (22, 0, 66) },
        new() { Hips = (0, 0, 112), Chest = (0, 0, -26), Neck = (0, 0, -26), Tail = (6, 0, 50) }, nameof(EnemyCharacterController.HeavyHit));

    /// <summary>Right under the mud, and out of it with its whole length.</summary>
    public static readonly Blow FromBelow = new(
        new() { Lift = -1.1f, Neck = -6, Tail = (0, 0, 20) },
        new() { Lift = 0.35f, Hips = -48, Chest = -14, Neck = -14, Head = (-10, 0, 20), Tail = 50, ArmL = -40, ArmR = -40 }, "SlamPerformed")
        { Quickness = 0.18f };

    /// <summary>Of whoever comes up past the hero, and is under again at once.</summary>
    public static readonly Pose BackOnly = new() { Lift = -0.58f, Hips = -9, Neck = 12, Tail = (10, 0, -24) };

    /// <summary>With its whole weight, at the end of a charge. Throws the hero down.</summary>
    public static readonly Blow Ram = new(
        new() { Ahead = -0.6f, Hips = 6, Neck = 14, Head = 14, ArmL = 24, ArmR = -16, Tail = 50 },
        new() { Ahead = 0.6f, Hips = -5, Neck = -14, Head = -26, LegL = -26, LegR = -26 }, nameof(EnemyCharacterController.HeavyHit));

    /// <summary>As far as its legs carry it.</summary>
    public static readonly Blow Leap =
        new(Pounce.Raised, new() { Ahead = 0.2f, Hips = 12, Neck = 30, Head = 10, ArmL = 40, ArmR = 30, LegL = -30, LegR = -20 }, "SlamPerformed")
        { Flying = new() { Lift = 0.9f, Hips = -14, Neck = 10, Head = 20, Tail = 40, ArmL = 70, ArmR = 60, LegL = -60, LegR = -50 } };

    public static readonly Blow Stamp = new(
        new() { Hips = -38, Head = 10, ArmL = 30, ElbowL = -50, ArmR = 30, ElbowR = -50, LegL = -34, LegR = -34 },
        new() { Hips = 5, Head = 14, ArmL = (10, 14), ArmR = (10, 14) }, "SlamPerformed");

    public static readonly Blow Peck = new(
        new() { Ahead = -0.3f, Chest = -16, Neck = -36, Head = 10 }, new() { Ahead = 0.55f, Chest = 8, Neck = 40, Head = -36 });

    public static readonly Blow Gush = Spit with
        { Raised = new() { Neck = -16, Head = -20 }, Struck = new() { Ahead = -0.15f, Neck = 14, Head = 8 } };

    public static readonly Blow Bump = new(new() { Ahead = -0.45f, Neck = -24, Head = 24 }, new() { Ahead = 0.45f, Neck = 30, Head = -20 });

    public static readonly Blow Discharge =
        new(new() { Neck = -30, Head = (-40, 0, 170) }, new() { Lift = 0.2f, Neck = 50, Head = 30 }, "SlamPerformed");

    /// <summary>With the weight on the rear foot.</summary>
    private static Pose Back(Pose pose) =>
        With(pose, new() { Hips = (-6, 0, -10), LegL = (12, 6), KneeL = 8, LegR = (-10, 8), KneeR = 22, FootR = 26 });

    /// <summary>With a step into the blow.</summary>
    private static Pose Ahead(Pose pose) =>
        With(pose, new() { Ahead = 0.25f, Hips = (12, 0, 8), LegL = (46, 6), KneeL = 44, FootL = 8, LegR = (-18, 8), KneeR = 16, FootR = 30 });

    private static Pose With(Pose pose, Pose legs)
    {
        pose.Add(legs);
        return pose;
    }
}
