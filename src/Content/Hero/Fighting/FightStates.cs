/*
 * Builds the fighter's states and transitions: lying, getting up alone or with a reanimator, each
 * style's attacks and waiting, and an upper layer that loads guns. The clips for the ground are
 * keyed here from five poses, while what concerns weapons is generated from Styles.All, so a new
 * style there gets its states without a change here. Triggers and flags set elsewhere drive it;
 * Recovery and OnGuard each set one flag every frame.
 */
namespace Tavrel.Content.Hero;

/// <summary>The fighter's share of the hero's state machine: attacks, flinching, and the ways up from the ground.</summary>
internal static class FightStates
{
    /// <summary>
    /// Lunge compares the current state's tag with this, and Recovery keeps a constant of its own
    /// with the same text, so change both together.
    /// </summary>
    public const string AttackTag = "Attack";

    /// <summary>Flat on his back, one arm thrown out, one leg drawn up sideways.</summary>
    private static readonly Pose lying = new()
    {
        Hips = -90, Head = (2, 0, 34), Lids = Postures.Shut, ArmL = (-14, 72), ElbowL = 4, ArmR = (-14, 30), ElbowR = 8,
        LegL = (3, 9), FootL = -24, LegR = (34, 0, 84), KneeR = 74, FootR = -24, Lift = -0.03f,
    };
    private static readonly Pose jolted = new()
    {
        Hips = -78, Chest = -24, Head = -20, ArmL = (50, 40), ElbowL = 30, ArmR = (50, 40), ElbowR = 30,
        LegL = (26, 10), KneeL = 30, LegR = (20, 12), KneeR = 24, Lift = 0.14f,
    };
    private static readonly Pose sitting = new()
    {
        Hips = -38, Chest = 30, Head = 14, ArmL = (-40, 20), ArmR = (-40, 20), LegL = (80, 10), KneeL = 80, LegR = (56, 12), KneeR = 20,
    };
    private static readonly Pose kneeling = new()
    {
        Hips = 16, Chest = 26, Head = -20, ArmL = (50, 8), ElbowL = 50, ArmR = (30, 14), ElbowR = 20,
        LegL = (96, 8), KneeL = 100, FootL = 14, LegR = (16, 8), KneeR = 100,
    };
    private static readonly Pose standing = new() { Chest = 6, ArmL = (0, 10), ElbowL = 24, ArmR = (10, 12), ElbowR = 34, LegL = (6, 4), KneeL = 8,
        LegR = (6, 4), KneeR = 8 };

    private static readonly Clip down = new() { Name = "down", Seconds = 1, Loops = true, Keys = [(0, lying)] };

    /// <summary>
    /// The event comes at 0.15 s, just before he kneels at 0.16 s, so its listeners act while the
    /// clip still has 0.25 s of rising to show.
    /// </summary>
    private static readonly Clip standUp = new()
    {
        Name = "stand up", Seconds = 0.4f, Events = [(0.15f, "StandUpCompleted")],
        Keys = [(0, lying), (0.07f, sitting), (0.16f, kneeling), (0.4f, standing)],
    };

    /// <summary>
    /// The jolt peaks at 0.75 s, while ReviveDrone hovers if both clips start together. Unlike
    /// standing up, this reports completion only at its very end.
    /// </summary>
    private static readonly Clip reanimate = new()
    {
        Name = "reanimate", Seconds = 2.3f, Events = [(2.3f, "ReanimateCompleted")],
        Keys = [(0.65f, lying), (0.75f, jolted), (1, lying), (1.4f, sitting), (1.9f, kneeling), (2.3f, standing)],
    };

    /// <summary>
    /// One row for each attack of each style, such as "Handgun 1" with "Attack1Trigger". Styles
    /// share triggers by number, so only the style's own condition tells their attacks apart.
    /// </summary>
    private static IEnumerable<(Style Style, string State, string Trigger, Clip Clip)> Attacks =>
        from style in Styles.All from attack in style.Attacks
            select (style, $"{style.Name} {attack.Number}", $"Attack{attack.Number}Trigger", attack.Clip.Renaming(Recovery.Completed, Recovery.Ended));

    public static IEnumerable<string> AttackNames => Attacks.Select(static attack => attack.State);

    private static IEnumerable<Style> Guns => Styles.All.Where(style => style.Loading != null);

    /// <summary>
    /// Must stay below the clips: static fields are set in the order of the text, and the states
    /// would otherwise get null. Recovering bars an attack from any state, but not the step from
    /// one attack's end to the next of the same style.
    /// </summary>
    public static readonly StateMachine Machine = new()
    {
        States =
        [
            new("Down", down), new("StandUp", standUp), new("Reanimate", reanimate),
            .. Styles.All.Select(style => new ClipState(style.Name, style.Waiting)),
            .. Attacks.Select(attack => new ClipState(attack.State, attack.Clip) { Tag = AttackTag, SpeedBy = "AttackSpeed" }),
        ],
        Transitions =
        [
            new("Down", "StandUp", "StandUp", 0), new("StandUp", "Idle"), new("Down", "Reanimate", "Reanimate", 0), new("Reanimate", "Idle"),
            .. Attacks.Select(attack => new Transition("*", attack.State, $"{attack.Trigger} & !{Recovery.Flag} & {attack.Style.When}", 0.07f)),
            .. from last in Attacks from next in Attacks where next.Style == last.Style
               select new Transition(last.State, next.State, $"end & {next.Trigger} & {next.Style.When}", 0.07f),

            // A handgun goes on by itself; every other attack waits for its trigger.
            new("Handgun 1", "Handgun 1", "end & Attacking", 0),
            .. Attacks.Select(attack => new Transition(attack.State, attack.Style.Name, "end", 0.05f)),
            .. Styles.All.Select(style => new Transition(style.Name, style.Name, $"end & {OnGuard.Flag} & {style.When}", 0)),
            .. from style in Styles.All from when in (string[])["Moving", "Sneaking", "end"]
                select new Transition(style.Name, "Idle", when, when == "end" ? 0.35f : 0.1f),
        ],
        Triggers = ["StandUp", "Reanimate", .. Attacks.Select(attack => attack.Trigger).Distinct()],

        // A gun is loaded whatever his legs do.
        UpperLayer = new()
        {
            // No transition watches for a change of weapon here. It ends the loading all the same,
            // because Recovery then counts no seconds left and drops its flag.
            States = [new("Free", null), .. Guns.Select(gun => new ClipState("Load " + gun.Name, gun.Loading))],
            Transitions =
            [
                .. Guns.Select(gun => new Transition("Free", "Load " + gun.Name, $"{Recovery.Flag} & Moving & {gun.When}", 0.15f)),
                .. from gun in Guns from when in (string[])["Interacting", "!" + Recovery.Flag]
                   select new Transition("Load " + gun.Name, "Free", when, 0.1f),
            ],
        },
    };
}
