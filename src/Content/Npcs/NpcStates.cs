/*
 * Builds the table of states and transitions that Npc.Person hands to an Animator. A bearing's
 * state is named after its enum value, so a person can be started in it with Play and later led to
 * another by the number under "Bearing". Attacks supplies the fighting states with their triggers
 * and transitions, and WaysOn the ways out of every state listed in Free.
 */
namespace Tavrel.Content.Npcs;

/// <summary>
/// The one state machine of the whole cast, whichever controller moves them. They walk by "Pace", rest in the bearing that "Bearing" names,
/// and fight with the hero's clips.
/// </summary>
internal static class NpcStates
{
    /// <summary>
    /// The conditions below spell "Pace" out in their text, so a new value here has to be changed
    /// there too.
    /// </summary>
    public const string Pace = "Pace", BearingValue = "Bearing", Rest = "Rest";

    /// <summary>The states in which somebody gets to his feet.</summary>
    public static readonly string[] Rising = ["StandUp", "dying_stand_to_idle"];

    /// <summary>
    /// Between 0.2 and 0.3 neither holds, so a pace that wavers there doesn't flip him between
    /// walking and resting.
    /// </summary>
    private const string Moves = "Pace > 0.3", Stands = "Pace < 0.2";

    /// <summary>
    /// Static fields are set from top to bottom, and Machine reads this one, Rising and held, so
    /// they must stay above it.
    /// </summary>
    private static readonly Bearing[] bearings = Enum.GetValues<Bearing>();

    /// <summary>Poses that hold until they are ended by name, wherever he is put meanwhile.</summary>
    private static readonly ClipState[] held = [new("LieDown", Bearings.Of(Bearing.Lying)), new("HeldLying", Bearings.Of(Bearing.Hurt)),
        new("HeldTied", Bearings.Of(Bearing.Tied)), new("Idle_Hero_01", Bearings.Of(Bearing.Holding))];

    /// <summary>
    /// The trigger carries only the number, so styles share it: attack 1 of any style answers to
    /// "Attack1Trigger", and the style's When decides which is meant.
    /// </summary>
    private static IEnumerable<(Style Style, string State, string Trigger, Clip Clip, bool Shoots)> Attacks =>
        from style in Styles.All from attack in style.Attacks
        select (style, $"{style.Name} {attack.Number}", $"Attack{attack.Number}Trigger", attack.Clip, attack.Clip.Name == "shot");

    /// <summary>
    /// An empty When would leave a dangling "&amp;" in an attack's condition, which TrimEnd cuts
    /// off.
    /// </summary>
    public static readonly StateMachine Machine = new()
    {
        States =
        [
            new(Rest, Postures.Idle),
            .. bearings.Select(bearing => new ClipState(bearing.ToString(), Bearings.Of(bearing)) { Tag = "Idle" }),
            new("Walk", Gaits.Walk) { Speed = 1 / 1.5f, SpeedBy = Pace }, new("Run", Gaits.Run) { Speed = 1 / 4f, SpeedBy = Pace },
            .. held, .. Rising.Select(name => new ClipState(name, Bearings.StandUp)), new("Die", Bearings.Die), new("Take 001", Bearings.LastBreath),
            new("Down", Bearings.Of(Bearing.Lying)),
            .. Styles.All.Select(style => new ClipState(style.Name, style.Waiting.With((0.15f, "Relax")))),
            .. Attacks.Select(attack => new ClipState(attack.State, attack.Clip) { SpeedBy = "AttackSpeed" }),
        ],
        Transitions =
        [
            new("*", "Die", "Die", 0.35f), new("*", "StandUp", "Reanimate", 0), .. Rising.Select(name => new Transition(name, Rest)),
            new("*", "HeldLying", "Lying", 0), new("*", "HeldTied", "StandTied", 0), new("HeldLying", "StandUp", "Stop"),
                new("HeldTied", Rest, "Stop", 0.4f),
            new("LieDown", "StandUp", "!isLying", 0.4f), new("Down", "StandUp", "!IsDead", 0.3f),
            .. Attacks.Select(attack => new Transition("*", attack.State, $"{attack.Trigger} & {attack.Style.When}".TrimEnd(' ', '&'), 0.07f)),
            .. Attacks.Where(attack => attack.Shoots).Select(attack => new Transition(attack.State, attack.State, "end & Attacking", 0)),
            .. Attacks.Select(attack => new Transition(attack.State, attack.Style.Name, "end", 0.05f)),
            .. Attacks.Select(attack => new Transition(attack.State, "Down", "IsDead", 0.5f)),
            .. Styles.All.Select(style => new Transition(style.Name, Rest, "end", 0.35f)),
            .. Free.SelectMany(WaysOn),
        ],
        Triggers = ["Die", "Reanimate", "Lying", "StandTied", "Stop", .. Attacks.Select(attack => attack.Trigger).Distinct()],
        Values = [("Weapon", -1), ("AttackSpeed", 1), ("Speed", 0), (Pace, 0)],
    };

    /// <summary>The states from which he can set out.</summary>
    private static IEnumerable<string> Free =>
        [Rest, "Walk", "Run", .. bearings.Select(bearing => bearing.ToString()), .. Styles.All.Select(style => style.Name)];

    /// <summary>
    /// Conditions avoid ways from a state to itself.
    /// </summary>
    private static IEnumerable<Transition> WaysOn(string from)
    {
        yield return new(from, "Down", "IsDead", 0.6f);
        yield return new(from, "LieDown", "isLying", 0.8f);
        // Walking begins only below 2.3, so at 2.4 a runner runs on and a walker walks on.
        if (from != "Run") yield return new(from, "Run", "Pace > 2.5", 0.15f);
        if (from != "Walk") yield return new(from, "Walk", $"{Moves} & Pace < 2.3", 0.15f);
        // A fighting stance goes back to Rest by its own "end" transition, and takes up a bearing
        // from there.
        if (Styles.All.Any(style => style.Name == from)) yield break;
        foreach (var bearing in bearings.Where(bearing => bearing.ToString() != from))
            yield return new(from, bearing.ToString(), $"{Stands} & {BearingValue} = {(int)bearing}", 0.25f);
    }
}
