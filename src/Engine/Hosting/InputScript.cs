namespace Tavrel.Engine.Hosting;

/// <summary>
/// A player written down, a line an event: the second at which it happens, what is done, and to what.
/// <code>
/// 2.0 hold W 1.5             press E                    type Larson
/// 5.0 click 640 360          click Take All             also: move, right, double
/// 6.0 drag 200 300 800 300   drag Slot 1 to Slot 8      scroll -3
/// </code>
/// A place is a pixel of the window, from its upper left corner, or the name of a control, so that a script outlives a change of layout.
/// Controls of one name are told apart by those above them: <c>click BagWindow/Close</c>.
/// </summary>
public sealed class InputScript
{
    private readonly List<(double At, Action Do)> deeds = [];
    private int next;

    /// <summary>Takes note of what the script asked for and the game didn't offer.</summary>
    public event Action<string>? Missed;

    public static InputScript Read(string file) => new(File.ReadAllText(file), file);

    /// <exception cref="FormatException">Names the line that makes no sense.</exception>
    public InputScript(string text, string name = "script")
    {
        int number = 0;
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            number++;
            if (line.Length > 0 && line[0] != '#') deeds.AddRange(new InputScriptLine(line, $"{name}:{number}", what => Missed?.Invoke(what)).Deeds);
        }
        deeds = [.. deeds.OrderBy(deed => deed.At)]; // keeps the order of those that share a moment
    }

    public bool IsOver => next >= deeds.Count;

    /// <summary>Does what is due.</summary>
    public void Play(double now)
    {
        while (next < deeds.Count && deeds[next].At <= now + 1e-6) deeds[next++].Do();
    }
}
