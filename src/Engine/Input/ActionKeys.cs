namespace Tavrel.Engine.Input;

/// <summary>Which keys do what. The game names its actions with their usual keys; players may choose others.</summary>
public sealed class ActionKeys
{
    private readonly Dictionary<string, Key[]> usual = [], chosen = [];
    private readonly Dictionary<string, string> groups = [];

    public ActionKeys()
    {
        Add("Left", Key.A, Key.Left);
        Add("Right", Key.D, Key.Right);
        Add("Up", Key.W, Key.Up);
        Add("Down", Key.S, Key.Down);
    }

    /// <summary>Grows when keys were chosen or given back, so that hints can follow.</summary>
    public int Version { get; private set; }

    public IEnumerable<string> Names => usual.Keys;

    /// <summary>The keys of an action; none for an unknown one.</summary>
    public ReadOnlySpan<Key> this[string action] => chosen.GetValueOrDefault(action) ?? usual.GetValueOrDefault(action) ?? [];

    public void Add(string action, params Key[] keys) => usual[action] = keys;

    /// <summary>An action that only counts in one kind of window, where it may have a key that means something else outside.</summary>
    public void Add(string group, string action, params Key[] keys)
    {
        usual[action] = keys;
        groups[action] = group;
    }

    /// <summary>Empty for those that count everywhere else.</summary>
    public string GroupOf(string action) => groups.GetValueOrDefault(action, "");

    /// <summary>
    /// Gives the action other keys. One of its group that loses its last key to it keeps none, and <see cref="WithoutKey"/> names it.
    /// </summary>
    public void Choose(string action, params Key[] keys)
    {
        foreach (var other in usual.Keys.Where(other => other != action && GroupOf(other) == GroupOf(action)).ToArray())
            if (this[other].IndexOfAny(keys) >= 0) chosen[other] = this[other].ToArray().Except(keys).ToArray();
        chosen[action] = keys;
        Version++;
    }

    public void Reset()
    {
        chosen.Clear();
        Version++;
    }

    public IEnumerable<string> WithoutKey => usual.Keys.Where(action => this[action].IsEmpty);

    /// <summary>The key to show for an action, of the device that the player has in hand.</summary>
    public Key Shown(string action)
    {
        foreach (var key in this[action])
            if (key.IsGamepad() == Controls.UsesGamepad) return key;
        return this[action] is [var first, ..] ? first : Key.None;
    }

    /// <summary>The player's own choices as text to be stored: "Attack=MouseLeft,GamepadX;Hide=C".</summary>
    public string Choices
    {
        get => string.Join(';', chosen.Select(pair => $"{pair.Key}={string.Join(',', pair.Value)}"));
        set
        {
            chosen.Clear();
            foreach (var entry in value.Split(';', StringSplitOptions.RemoveEmptyEntries))
                if (entry.Split('=') is [var action, var keys] && usual.ContainsKey(action))
                    chosen[action] = keys.Split(',').Select(name => Enum.TryParse(name, out Key key) && Enum.IsDefined(key) ? key : Key.None)
                        .Where(key => key != Key.None).ToArray();
            Version++;
        }
    }
}
