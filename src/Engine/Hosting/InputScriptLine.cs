using System.Globalization;

namespace Tavrel.Engine.Hosting;

/// <summary>One line of an input script, as the presses and moves that it stands for.</summary>
internal sealed class InputScriptLine
{
    // Longer than the longest frame, so that the game sees every press go down before it comes up.
    private const double Moment = 0.05;

    private readonly string line, source, target;
    private readonly Action<string> missed;
    private readonly double at;

    /// <param name="source">The file and the number of the line, for its errors.</param>
    /// <param name="missed">Is told of a control that isn't there when its time has come.</param>
    /// <exception cref="FormatException">It makes no sense.</exception>
    public InputScriptLine(string line, string source, Action<string> missed)
    {
        this.line = line;
        this.source = source;
        this.missed = missed;
        var (time, rest) = Cut(line);
        (string what, target) = Cut(rest);
        if (!Number(time, out at) || at < 0) throw Wrong("must begin with the second at which it happens");
        switch (what)
        {
            case "press": Hold(target, 2 * Moment); break;
            case "hold":
                int space = target.LastIndexOf(' ');
                if (space < 0 || !Number(target[(space + 1)..], out double length)) throw Wrong("needs a key and how many seconds to hold it");
                Hold(target[..space], Math.Max(length, Moment));
                break;
            case "type": Then(0, () => Controls.Type(target)); break;
            case "scroll":
                if (!Number(target, out double notches)) throw Wrong("needs how far to scroll");
                Then(0, () => Controls.TurnWheel((float)notches));
                break;
            case "move": Click(Key.MouseLeft, 0); break;
            case "click": Click(Key.MouseLeft, 1); break;
            case "right": Click(Key.MouseRight, 1); break;
            case "double": Click(Key.MouseLeft, 2); break;
            case "drag": Drag(); break;
            default: throw Wrong("says neither press, hold, type, scroll, move, click, right, double nor drag");
        }
    }

    /// <summary>Each with the second at which it is due.</summary>
    public List<(double At, Action Do)> Deeds { get; } = [];

    private void Then(double after, Action deed) => Deeds.Add((at + after, deed));

    private void Hold(string called, double seconds)
    {
        var key = KeyCalled(called) ?? throw Wrong($"names no key: \"{called}\"");
        Then(0, () => Controls.Press(key));
        if (key is >= Key.Digit0 and <= Key.Digit9) Then(0, () => Controls.Type(key.Cap())); // as on a keyboard, for locks
        Then(seconds, () => Controls.Release(key));
    }

    private void Click(Key button, int times)
    {
        var place = Place(target);
        bool isThere = false;
        Then(0, () =>
        {
            var point = place();
            isThere = point != null;
            if (isThere) Controls.MovePointer(point!.Value);
        });
        for (int i = 0; i < times; i++)
        {
            Then(Moment + i * 2 * Moment, () =>
            {
                if (isThere) Controls.Press(button);
            });
            Then(Moment + i * 2 * Moment + Moment, () => Controls.Release(button));
        }
    }

    private void Drag()
    {
        const int stretches = 8;
        var (from, to) = Ends();
        Vector2? start = null, end = null;
        Then(0, () =>
        {
            start = from();
            end = to();
            if (start is { } point) Controls.MovePointer(point);
        });
        Then(Moment, () =>
        {
            if (start != null && end != null) Controls.Press(Key.MouseLeft);
        });
        for (int i = 1; i <= stretches; i++)
        {
            float way = i / (float)stretches;
            Then(Moment * (1 + i), () =>
            {
                if (start is { } a && end is { } b) Controls.MovePointer(Vector2.Lerp(a, b, way));
            });
        }
        Then(Moment * (stretches + 3), () => Controls.Release(Key.MouseLeft));
    }

    private (Func<Vector2?> From, Func<Vector2?> To) Ends()
    {
        var words = target.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 4 && words.All(word => Number(word, out _)))
            return (Place($"{words[0]} {words[1]}"), Place($"{words[2]} {words[3]}"));
        var ends = target.Split(" to ", 2, StringSplitOptions.TrimEntries);
        return ends.Length == 2 ? (Place(ends[0]), Place(ends[1])) : throw Wrong("needs two places: \"200 300 800 300\" or \"Slot 1 to Slot 8\"");
    }

    /// <summary>Looks for it when its time has come.</summary>
    private Func<Vector2?> Place(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0) throw Wrong("needs a place");
        if (words.Length == 2 && Number(words[0], out double x) && Number(words[1], out double y))
            return () => new Vector2((float)x, InterfaceSystem.Current.WindowSize.Y - (float)y);
        return () =>
        {
            if (InterfaceSystem.Current.FindPoint(text) is { } found) return found;
            missed($"{source}: no control \"{text}\" is in sight");
            return null;
        };
    }

    private FormatException Wrong(string why) => new($"{source}: \"{line}\" {why}");

    /// <summary>The key of that name, or the one that is labelled so.</summary>
    private static Key? KeyCalled(string text)
    {
        if (Enum.TryParse(text, ignoreCase: true, out Key key) && Enum.IsDefined(key) && !char.IsDigit(text[0])) return key;
        if (Enum.GetValues<Key>().FirstOrDefault(other => other.Cap().Equals(text, StringComparison.OrdinalIgnoreCase)) is not Key.None and var found)
            return found;
        return null;
    }

    private static (string First, string Others) Cut(string text)
    {
        int space = text.IndexOf(' ');
        return space < 0 ? (text, "") : (text[..space], text[(space + 1)..].Trim());
    }

    private static bool Number(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number);
}
