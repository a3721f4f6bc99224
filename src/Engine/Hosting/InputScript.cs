using System.Globalization;

namespace Tavrel.Engine.Hosting;

/// <summary>
/// A player written down, a line an event: the second at which it happens, what is done, and to what.
/// <code>
/// 2.0 hold W 1.5             press E                    type Larson
/// 5.0 click 640 360          click Take All             also: move, right, double
/// 6.0 drag 200 300 800 300   drag Slot 1 to Slot 8      scroll -3
/// </code>
/// A place is a point in the window or the name of a control, so that a script outlives a change of layout.
/// </summary>
public sealed class InputScript
{
    // Longer than the longest frame, so that the game sees every press go down before it comes up.
    private const double Moment = 0.05;

    private readonly string name;
    private readonly List<(double At, Action<IHands> Do)> deeds = [];
    private int next;

    /// <summary>Takes note of what the script asked for and the game didn't offer.</summary>
    public event Action<string>? Missed;

    public static InputScript Read(string file) => new(File.ReadAllText(file), file);

    public InputScript(string text, string name = "script")
    {
        this.name = name;
        int number = 0;
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries))
        {
            number++;
            if (line.Length > 0 && line[0] != '#') Add(line, number);
        }
        deeds = [.. deeds.OrderBy(deed => deed.At)]; // keeps the order of those that share a moment
    }

    /// <summary>Does what is due.</summary>
    public void Play(double now, IHands hands)
    {
        while (next < deeds.Count && deeds[next].At <= now + 1e-6) deeds[next++].Do(hands);
    }

    private void Add(string line, int number)
    {
        var (time, rest) = Cut(line);
        var (what, target) = Cut(rest);
        if (!Number(time, out double at) || at < 0) throw Wrong("begins with the second at which it happens");
        switch (what)
        {
            case "press": Hold(target, 2 * Moment); break;
            case "hold":
                int space = target.LastIndexOf(' ');
                if (space < 0 || !Number(target[(space + 1)..], out double length)) throw Wrong("needs a key and how many seconds to hold it");
                Hold(target[..space], Math.Max(length, Moment));
                break;
            case "type": Then(0, hands => hands.Type(target)); break;
            case "scroll":
                if (!Number(target, out double steps)) throw Wrong("needs how far to scroll");
                Then(0, hands => hands.Scroll((float)steps));
                break;
            case "move": Move(Place(target)); break;
            case "click": Click(0, 1); break;
            case "right": Click(1, 1); break;
            case "double": Click(0, 2); break;
            case "drag": Drag(); break;
            default: throw Wrong("says neither press, hold, type, scroll, move, click, right, double nor drag");
        }

        void Then(double after, Action<IHands> deed) => deeds.Add((at + after, deed));

        void Hold(string key, double seconds)
        {
            if (key.Length == 0) throw Wrong("needs a key");
            Then(0, hands =>
            {
                if (hands.KnowsKey(key)) hands.Key(key, true);
                else Miss($"there is no key \"{key}\"");
            });
            Then(seconds, hands =>
            {
                if (hands.KnowsKey(key)) hands.Key(key, false);
            });
        }

        void Move(Func<IHands, Vector2?> place) => Then(0, hands =>
        {
            if (place(hands) is { } point) hands.Point(point);
        });

        void Click(int button, int times)
        {
            Move(Place(target));
            for (int i = 0; i < times; i++)
            {
                Then(Moment + i * 2 * Moment, hands => hands.Button(button, true));
                Then(Moment + i * 2 * Moment + Moment, hands => hands.Button(button, false));
            }
        }

        void Drag()
        {
            const int stretches = 8;
            var (from, to) = Ends();
            Vector2? start = null, end = null;
            Then(0, hands =>
            {
                (start, end) = (from(hands), to(hands));
                if (start is { } point) hands.Point(point);
            });
            Then(Moment, hands => hands.Button(0, true));
            for (int i = 1; i <= stretches; i++)
            {
                float way = i / (float)stretches;
                Then(Moment * (1 + i), hands =>
                {
                    if (start is { } a && end is { } b) hands.Point(Vector2.Lerp(a, b, way));
                });
            }
            Then(Moment * (stretches + 3), hands => hands.Button(0, false));
        }

        (Func<IHands, Vector2?>, Func<IHands, Vector2?>) Ends()
        {
            var words = target.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 4 && words.All(word => Number(word, out _)))
                return (Place($"{words[0]} {words[1]}"), Place($"{words[2]} {words[3]}"));
            var ends = target.Split(" to ", 2, StringSplitOptions.TrimEntries);
            return ends.Length == 2 ? (Place(ends[0]), Place(ends[1])) : throw Wrong("needs two places: \"200 300 800 300\" or \"Slot 1 to Slot 8\"");
        }

        Func<IHands, Vector2?> Place(string text)
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 2 && Number(words[0], out double x) && Number(words[1], out double y)) return _ => new((float)x, (float)y);
            if (words.Length == 0) throw Wrong("needs a place");
            return hands =>
            {
                var found = hands.Find(text);
                if (found is null) Miss($"no control \"{text}\" is in sight");
                return found;
            };
        }

        void Miss(string why) => Missed?.Invoke($"{name}:{number}: {why}");

        FormatException Wrong(string why) => new($"{name}:{number}: \"{line}\" {why}");
    }

    private static (string First, string Others) Cut(string text)
    {
        int space = text.IndexOf(' ');
        return space < 0 ? (text, "") : (text[..space], text[(space + 1)..].Trim());
    }

    private static bool Number(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && double.IsFinite(number);
}
