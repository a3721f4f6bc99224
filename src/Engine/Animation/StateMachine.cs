namespace Tavrel.Engine.Animation;

/// <summary>One thing that somebody can be doing.</summary>
public sealed record ClipState(string Name, Clip? Clip)
{
    /// <summary>What the game may ask about it, such as "Idle".</summary>
    public string Tag { get; init; } = "";

    /// <summary>How fast the clip runs, and the value that this is multiplied by, if any.</summary>
    public float Speed { get; init; } = 1;
    public string? SpeedBy { get; init; }
}

/// <summary>A way from one state to another.</summary>
/// <param name="From">"*" stands for all states.</param>
/// <param name="When">
/// Conditions joined by '&amp;': a name (a flag that is set, or a trigger), "!name", or a value as in "Weapon = 3" and "Speed > 0.1".
/// "end" waits for the end of the clip.
/// </param>
/// <param name="Fade">Seconds in which one pose goes over into the other.</param>
public sealed record Transition(string From, string To, string When = "end", float Fade = 0.15f);

/// <summary>
/// What a body can do, and what leads from one thing to the next. The game sets flags, values and triggers by name;
/// the first state is where it begins.
/// </summary>
public sealed class StateMachine
{
    private CompiledStateMachine? plan;

    public required ClipState[] States { get; init; }
    public Transition[] Transitions { get; init; } = [];

    /// <summary>Once set, they hold until a transition has made use of them.</summary>
    public string[] Triggers { get; init; } = [];

    /// <summary>Values that begin at something else than 0, or that no transition names.</summary>
    public (string Name, float Value)[] Values { get; init; } = [];

    /// <summary>Laid over this one: what it plays takes the body, or its upper half, for as long as it lasts. It hears the same names.</summary>
    public StateMachine? UpperLayer { get; init; }

    public bool HasState(string name) => IndexOf(name) >= 0;

    public int IndexOf(string state)
    {
        for (int i = 0; i < States.Length; i++) if (States[i].Name == state) return i;
        return -1;
    }

    /// <summary>The machine with numbers in place of names, as animators run it.</summary>
    internal CompiledStateMachine Plan => plan ??= new(this);
}
