namespace Tavrel.Content.Hero;

/// <summary>
/// All that the hero's body can do. Standing and walking are here; each other field of his life brings its own states,
/// which begin from "*" at a trigger and end in "Idle".
/// </summary>
internal static class HeroStates
{
    /// <summary>Between a walk and a run, in units a second.</summary>
    private const string Slow = "Pace < 2.4", Fast = "Pace > 2.4";

    /// <summary>The ways to stand and go, each with what must hold for it.</summary>
    private static readonly (ClipState State, string When)[] footing =
    [
        (new("Idle", HeroClips.Idles[0]) { Tag = "Idle" }, "!Moving & !Sneaking"),
        (new("Crouch", HeroClips.Crouch), "!Moving & Sneaking"),
        (Gait("Sneak", Gaits.Prowl, 1.5f), "Moving & Sneaking"),
        (Gait("Walk", Gaits.Walk, 1.5f), $"Moving & !Sneaking & {Slow}"),
        (Gait("Run", Gaits.Run, 4), $"Moving & !Sneaking & {Fast}"),
    ];

    /// <summary>What he does now and then while he waits, but not while somebody talks to him.</summary>
    private static readonly ClipState[] whiles =
        [.. HeroClips.Idles.Skip(1).Select((clip, i) => new ClipState($"Idle {i + 1}", clip) { Tag = "Idle" })];

    private static readonly StateMachine Walking = new()
    {
        States = [.. footing.Select(way => way.State), .. whiles],
        Transitions =
        [
            .. whiles.Select((state, i) => new Transition("Idle", state.Name, $"IdleChangeTrigger & !{Conversing.Flag} & Idle = {i + 1}", 0.3f)),
            .. footing.Select(to => new Transition("*", to.State.Name, "InstantSwitchTrigger & " + to.When, 0.12f)),

            // He walks away from a blow that is spent, and whoever wants to strike too early, or waits for his enemy, stands on guard until he can.
            .. from attack in FightStates.AttackNames from to in footing where to.When.StartsWith("Moving")
               select new Transition(attack, to.State.Name, "!Attacking & " + to.When, 0.12f),
            .. from state in footing from style in Styles.All
               select new Transition(state.State.Name, style.Name, $"Attacking & {Recovery.Flag} & {style.When}", 0.12f),
            .. from state in whiles.Prepend(footing[0].State) from style in Styles.All
               select new Transition(state.Name, style.Name, $"{OnGuard.Flag} & !Sneaking & {style.When}", 0.12f),
            .. from state in footing.Select(way => way.State).Concat(whiles)
               from to in footing
               where to.State != state && !(to.State.Name == "Idle" && whiles.Contains(state))
               select new Transition(state.Name, to.State.Name, to.When, to.When.StartsWith("Moving") ? 0.1f : 0.13f),
            .. whiles.Select(state => new Transition(state.Name, "Idle")),
            new("Idle", "Idle", "IdleChangeTrigger"),
        ],
        Triggers = ["InstantSwitchTrigger", "IdleChangeTrigger"],
        Values = [("Weapon", -1)],
    };

    private static readonly StateMachine Sleeping = new()
    {
        States = [new("Sleep", HeroClips.Sleep), new("GetUp", HeroClips.GetUp)],
        Transitions =
        [
            new("*", "Sleep", "StartSleep", 0.9f), new("*", "Sleep", "SetSleeping", 0), new("Sleep", "GetUp", "StopSleep", 0.1f),
            .. from to in footing where to.When.StartsWith("Moving") select new Transition("GetUp", to.State.Name, to.When, 0.3f),
            new("GetUp", "Idle"),
        ],
        Triggers = ["StartSleep", "SetSleeping", "StopSleep"],
    };

    public static readonly StateMachine Machine = Join(
        Walking,
        Vehicles.Riding,
        WorkStates.Machine,
        FightStates.Machine,
        Sleeping);

    /// <param name="speed">At which its feet don't slide, in units a second.</param>
    private static ClipState Gait(string name, Clip clip, float speed) => new(name, clip) { Speed = 1 / speed, SpeedBy = "Pace" };

    private static StateMachine Join(params StateMachine[] parts) => new()
    {
        States = [.. parts.SelectMany(part => part.States)],
        Transitions = [.. parts.SelectMany(part => part.Transitions)],
        Triggers = [.. parts.SelectMany(part => part.Triggers)],
        Values = [.. parts.SelectMany(part => part.Values)],
        UpperLayer = parts.Select(part => part.UpperLayer).OfType<StateMachine>().ToArray() is { Length: > 0 } over ? Join(over) : null,
    };
}
