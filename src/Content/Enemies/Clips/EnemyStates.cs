namespace Tavrel.Content.Enemies;

/// <summary>
/// The state machine of an enemy. Every wind-up leads to a blow or a miss, and both to the end of the attack. Wounds cut short only spitting and
/// throwing. A tier's haste shortens only the rest after a blow that has landed.
/// </summary>
internal static class EnemyStates
{
    /// <summary>A factor for its standing about, so that no two do it in step.</summary>
    public const string Tempo = "Tempo";

    /// <summary>Set while another's blow comes first: he stands poised before he raises his own.</summary>
    public const string Waits = "Waits";

    /// <summary>The tag of standing poised.</summary>
    public const string Poised = "Poised";

    /// <summary>Set when it is struck while it is bent over a blow that has missed: it loses its footing, once.</summary>
    public const string Stumbles = "Stumbles";

    /// <summary>How fast it gets up from that: each further blow makes it hurry.</summary>
    public const string GetsUp = "GetsUp";

    /// <summary>Set for one blow after it has got up: it minds its feet, and a miss doesn't carry it away.</summary>
    private const string Steady = "Steady";

    /// <summary>Set when one who spits or throws is struck while he leans back for it: he loses it.</summary>
    public const string Loses = "Loses";

    /// <summary>The wind-up of a special attack.</summary>
    public const string Rear = "Rear";

    private const float LongestStumble = 2.2f, SecondsLost = 1.2f, SecondsToTurn = 0.5f;

    /// <summary>Of a miss that doesn't carry it away.</summary>
    private const float ShortestMiss = 0.7f;

    /// <summary>Of the usual wind-up, that of a second blow right after one that has missed, but never less than so many seconds.</summary>
    private const float Quicker = 0.9f, QuickestAgain = 0.65f;

    private const string Haste = "AttackSpeedMultiplayer", Rest = "Idle1";

    private static readonly Pose Crouched = new() { Chest = 16, LegL = 46, KneeL = 70, FootL = 24, LegR = 46, KneeR = 70, FootR = 24 };
    private static readonly Clip Jump = new()
    {
        Name = "jump", Seconds = 0.6f, Events = [(0.2f, "JumpStarted")],
        Keys = [(0, new()), (0.2f, Crouched), (0.42f, new() { ArmL = (60, 30), ArmR = (60, 30), LegL = 40, KneeL = 50, Lift = 0.7f }),
            (0.6f, new() { Lift = 0.2f })],
    };
    private static readonly Clip Land = new()
    {
        Name = "land", Seconds = 0.3f, Events = [(0, "JumpLanded"), (0.3f, "JumpEnded")], Keys = [(0, Crouched), (0.3f, new())],
    };

    private static readonly Pose Thrown = new()
    {
        Ahead = -0.35f, Hips = -16, Chest = (-30, 0, 24), Head = -14, ArmL = (50, 70), ArmR = (30, 80),
        LegL = 40, KneeL = 30, LegR = -14, KneeR = 30,
    },
        OnHisKnees = new()
        {
            Ahead = -0.35f, Hips = 16, Chest = 30, Head = 22, ArmL = (50, 10), ElbowL = 10, ArmR = (10, 30),
            LegL = (84, 14), KneeL = 92, FootL = 30, LegR = (84, 14), KneeR = 92, FootR = 30,
        },
        Sprawling = new()
        {
            Ahead = -0.3f, Hips = (4, 40), Neck = 20, Head = (20, 20), Tail = (-20, 0, 40),
            ArmL = (40, 30), ArmR = -30, LegL = 40, LegR = (-30, 20),
        };

    private static readonly Pose OnGuard = new()
    {
        Hips = 6, Chest = (4, 0, -14), Head = (4, 0, 12), ArmL = (66, 0, 16), ElbowL = 92, ArmR = (56, 0, 12), ElbowR = 96,
        LegL = (26, 8), KneeL = 30, FootL = 6, LegR = (-6, 10), KneeR = 26, FootR = 24,
    };

    private static readonly Pose Dressing = new()
    {
        Hips = 20, Chest = 26, Head = 26, ArmL = (46, 4), ElbowL = 76, ArmR = (50, 0, 30), ElbowR = 84,
        LegL = (84, 10), KneeL = 92, FootL = 10, LegR = (10, 10), KneeR = 96, FootR = 50,
    };

    private static readonly Pose Diving = new()
    {
        Ahead = 0.3f, Lift = 0.12f, Hips = 52, Chest = -16, Head = -30, ArmL = (120, 30), ArmR = (140, 24),
        LegL = (-34, 6), KneeL = 50, LegR = (10, 6), KneeR = 20,
    },
        OnHisFace = new()
        {
            Ahead = 0.5f, Hips = 88, Head = (6, 0, 40), ArmL = (150, 40), ElbowL = 30, ArmR = (128, 56), ElbowR = 46,
            LegL = (-6, 12), LegR = (4, 16), KneeR = 14,
        },
        HeadUp = new()
        {
            Ahead = 0.5f, Hips = 88, Chest = -18, Head = (-26, 0, -20), ArmL = (150, 40), ElbowL = 30, ArmR = (128, 56), ElbowR = 46,
            LegL = (-6, 12), LegR = (4, 16), KneeR = 46,
        };

    private static readonly Pose Gagging = new()
    {
        Ahead = -0.1f, Hips = (10, 0, 8), Chest = 38, Neck = 16, Head = 20, ArmL = (70, -8), ElbowL = 96, ArmR = (40, 10), ElbowR = 50, KneeL = 20, KneeR = 24,
    };

    /// <summary>What he was about to spit, throw or ring is gone. He is open for one blow more, and then begins anew.</summary>
    /// <param name="events">Among them the one that ends his attack.</param>
    private static Clip Lost(params ClipEvent[] events) => new()
    {
        Name = "lost", Seconds = SecondsLost, Events = events, Keys = [(0, new()), (0.16f, Gagging), (0.85f, Gagging), (SecondsLost, new())],
    };

    /// <summary>Down on one knee over his wounds, and round and round with the bandage.</summary>
    private static Clip Dress(bool isUpright)
    {
        const float Seconds = 2.4f, Turn = 0.3f;
        Pose down = isUpright ? Dressing : Sprawling, round = new();
        round.Mix(new(), down, 1);
        if (isUpright) round.Add(new() { Chest = (4, 0, 10), ArmR = (14, 0, -44), ElbowR = -30 });
        List<(float, Pose)> keys = [(0, new()), (0.35f, down)];
        for (float at = 0.35f + Turn; at < Seconds - 0.4f; at += Turn) keys.Add((at, keys.Count % 2 == 0 ? round : down));
        return new()
        {
            Name = "dress", Seconds = Seconds, Events = [(Seconds - 0.3f, nameof(WoundDressing.Dressed))], Keys = [.. keys, (Seconds, new())],
        };
    }

    /// <summary>The end of an attack that never began.</summary>
    private static readonly Clip LetGo = new() { Name = "let go", Seconds = 0.05f, Events = [(0, "AttackCompleted")], Keys = [(0, new())] };

    public static readonly ClipState[] JumpStates = [new("Jump", Jump), new("Land", Land)];
    public static readonly Transition[] JumpTransitions = [new("*", "Jump", "Jump", 0.05f), new("Jump", "Land", "JumpEnd", 0.05f), new("Land", Rest)];

    /// <summary>
    /// The hero who was there in time has two or three blows for it, however quick his weapon or long the miss: it hurries, and gets up with its
    /// guard raised.
    /// </summary>
    private static Clip Stumble(Species species)
    {
        float seconds = MathF.Min(species["opening"], LongestStumble);
        Pose thrown = species.IsUpright ? Thrown : Sprawling, down = species.IsUpright ? OnHisKnees : Sprawling;
        var risen = species.IsUpright ? OnGuard : new();
        return new()
        {
            Name = "stumble", Seconds = seconds, Events = [(seconds, nameof(EnemyMovementController.FoundItsFeet))],
            Keys = [(0, new()), (0.14f, thrown), (0.4f, down), (seconds * 0.7f, down), (seconds * 0.88f, risen), (seconds, risen)],
        };
    }

    /// <summary>
    /// Whoever has run at a hero who wasn't there any more falls over his own feet, and lies for longer than he would have stood bent. Of all that
    /// can be made to miss, this pays best.
    /// </summary>
    private static Clip Tumble(Species species, float recovery)
    {
        const float Longer = 1.3f, Down = 0.34f;
        float seconds = recovery * Longer;
        bool isUpright = species.IsUpright;
        Pose diving = isUpright ? Diving : Thrown, down = isUpright ? OnHisFace : Sprawling;
        return new()
        {
            Name = "tumble", Seconds = seconds, Events = [(Down, nameof(RushAttack.Fallen)), (seconds, "SpecialCompleted")],
            Keys =
            [
                (0, new()), (Down / 2, diving), (Down, down), (seconds * 0.4f, down), (seconds * 0.55f, isUpright ? HeadUp : down),
                (seconds * 0.75f, down), (seconds * 0.88f, isUpright ? OnHisKnees : down), (seconds, new()),
            ],
        };
    }

    public static StateMachine Of(Species species)
    {
        var nature = species.Nature;
        float pace = species.Speed * nature.Gait.Seconds / (nature.Stride * species.Model.Size);
        List<ClipState> states = [];
        List<Transition> ways = [new("Move", Rest, "!Moving", 0.2f), .. JumpTransitions];

        for (int i = 1; i <= nature.Idles.Length; i++)
        {
            var idle = nature.Idles[i - 1];
            states.Add(new($"Idle{i}", idle.With((idle.Seconds * 0.3f, "Mutter"), (idle.Seconds, "IdleCompleted")))
                { Tag = "Idle", SpeedBy = Tempo });
            ways.Add(new($"Idle{i}", "Move", "Moving", 0.2f));
            for (int next = 1; next <= nature.Idles.Length; next++)
                ways.Add(new($"Idle{i}", $"Idle{next}", $"IdleChangeTrigger & Idle = {next}", 0.3f));
        }
        var gait = nature.Gait.With([(0, "Mutter"), .. nature.Gait.Events.Where(moment => moment.Name == "Dragged")]);
        states.Add(new("Lower", LetGo));
        ways.Add(new("Lower", Rest));
        states.AddRange([new("Move", gait) { Speed = pace, SpeedBy = "MovingSpeedMultiplayer" }, .. JumpStates]);

        states.Add(new("Stumble", Stumble(species)) { Tag = "Open", SpeedBy = GetsUp });
        ways.Add(new("Stumble", Rest));
        if (nature.IsRanged)
        {
            states.Add(new("Dress", Dress(species.IsUpright)) { Tag = "Open" });
            ways.AddRange(new("*", "Dress", WoundDressing.Begins, 0.12f), new("Dress", Rest, WoundDressing.Drops, 0.1f), new("Dress", Rest));
        }
        bool canLose = nature.Throws != null && species.IsUpright;
        if (canLose)
        {
            states.Add(new("Lost", Lost((SecondsLost, "AttackCompleted"))) { Tag = "Open" });
            ways.Add(new("Lost", Rest));
        }
        for (int i = 1; i <= nature.Blows.Length; i++)
        {
            var blow = nature.Blows[i - 1];
            states.Add(new($"WindUp{i}", blow.WindUp(species.WindUp)) { Tag = "WindUp", SpeedBy = "BlowPace" });
            states.Add(new($"Strike{i}", blow.Landing(species["recovery"])) { Tag = "Strike", SpeedBy = Haste });
            states.Add(new($"Miss{i}", blow.Missing(species["opening"])) { Tag = "Open" });
            states.Add(new($"Short{i}", blow.Missing(MathF.Max(species["recovery"], ShortestMiss))) { Tag = "Strike" });
            states.Add(new($"Poised{i}", nature.Idles[0]) { Tag = Poised, SpeedBy = Tempo });
            if (species.StrikesTwice > 0)
            {
                int other = i % nature.Blows.Length + 1;
                var second = nature.Blows[other - 1];
                states.Add(new($"Passing{i}", blow.Passing(second)) { Tag = "Strike" });
                states.Add(new($"Again{i}", second.WindUp(MathF.Max(QuickestAgain, species.WindUp * Quicker))) { Tag = "WindUp", SpeedBy = "BlowPace" });
                ways.AddRange(new($"WindUp{i}", $"Passing{i}", "end & Dodged & Twice", 0), new($"Passing{i}", $"Again{i}"),
                    new($"Again{i}", $"Strike{other}", "end & !Dodged", 0), new($"Again{i}", $"Miss{other}", "end", 0));
            }
            if (canLose) ways.Add(new($"WindUp{i}", "Lost", Loses, 0.06f));
            if (nature.IsRanged) ways.Add(new($"Miss{i}", "Lower", EnemyMovementControllerShooting.HasReloaded, 0.2f));
            ways.AddRange(new Transition("*", $"WindUp{i}", $"Attack{i}Trigger & !{Waits}", 0.12f), new("*", $"Poised{i}", $"Attack{i}Trigger"),
                new($"Poised{i}", $"WindUp{i}", $"!{Waits}", 0.12f), new($"Poised{i}", "Lower", "!Ready"),
                new($"WindUp{i}", $"Strike{i}", "end & !Dodged", 0),
                new($"WindUp{i}", $"Short{i}", $"end & {Steady}", 0), new($"Short{i}", Rest),
                new($"WindUp{i}", $"Miss{i}", "end", 0), new($"Strike{i}", Rest),
                new($"Miss{i}", "Stumble", Stumbles, 0.06f), new($"Miss{i}", Rest));
        }

        if (nature.Special is var (move, windUp, recovery, leavesOpen, runs, repeats, keepsItsFeet))
        {
            states.Add(new(Rear, runs ? move.Crouch(windUp) : move.WindUp(windUp))
                { Tag = runs || move.Lands == "SlamPerformed" ? "Slam" : "Special", SpeedBy = "BlowPace" });
            ClipEvent end = (float.MaxValue, "SpecialCompleted");
            states.Add(new("Special", runs ? move.Strike(recovery, end) : move.Strike(recovery, (0, move.Lands), end))
                { Tag = leavesOpen ? "Open" : "Special", SpeedBy = leavesOpen ? FromBelowAttack.GoesUnder : null });
            if (repeats)
            {
                states.Add(new(FromBelowAttack.Past, (move with { Misses = move.Lands, Struck = Blows.BackOnly }).Passing(move)) { Tag = "Special" });
                ways.AddRange(new(Rear, FromBelowAttack.Past, "end & Dodged & Twice", 0), new(FromBelowAttack.Past, Rear));
            }
            ways.AddRange(new Transition("*", Rear, "SpecialAttack1Trigger"), new(Rear, runs ? "Rush" : "Special", "end", 0), new("Special", Rest));
            if (canLose && move.Lands == nameof(CallAttack.CallPerformed))
            {
                states.Add(new("Silenced", Lost((0, nameof(CallAttack.Silenced)), (SecondsLost, "SpecialCompleted"))) { Tag = "Open" });
                ways.AddRange(new(Rear, "Silenced", Loses, 0.06f), new("Silenced", Rest));
            }
            if (runs)
            {
                var run = species.IsUpright ? Gaits.Run : nature.Gait;
                states.Add(new("Rush", run.With((0, move.Lands))) { Tag = "Special", Speed = 1.6f });
                states.Add(new("Tumble", Tumble(species, recovery)) { Tag = "Open" });
                states.Add(new(RushAttack.Turns, move.Passing(move with { Raised = OnGuard }, SecondsToTurn)) { Tag = "Special" });
                ways.AddRange(new Transition("Rush", "Special", "Arrived", 0.05f), new("Rush", RushAttack.Turns, "Tumbles & Twice", 0.05f),
                    new(RushAttack.Turns, keepsItsFeet ? Rest : Rear), new("Rush", "Tumble", "Tumbles", 0.05f), new("Tumble", Rest));
            }
        }

        return new()
        {
            States = [.. states], Transitions = [.. ways], Values = [(Waits, 1)],
            Triggers =
            [
                "Attack1Trigger", "Attack2Trigger", "Attack3Trigger", "SpecialAttack1Trigger", "Arrived", "Tumbles", "IdleChangeTrigger", "Jump",
                "JumpEnd", Stumbles, .. canLose ? (string[])[Loses] : [],
                .. nature.IsRanged ? (string[])[WoundDressing.Begins, WoundDressing.Drops] : [],
            ],
        };
    }
}
