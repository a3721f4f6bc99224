using System.Globalization;

namespace GlobalMap;

/// <summary>Time left, as 05:09, 26:05:09 or 01:02:05:09, or in words. It is painted figure by figure, so that a running countdown allocates nothing.</summary>
public sealed class ClockFace : Graphic
{
    private const int Longest = 28;
    private const float Gap = 6, SignSize = 17;

    private static readonly string[] signs = [.. "0123456789:".Select(sign => sign.ToString())];

    public TextStyle Style = TextStyle.Count;
    public SKColor Color = Palette.Bone;

    /// <summary>Shows the hours also while there are none.</summary>
    public bool HasHours;

    /// <summary>What ends or comes then, written before the figures.</summary>
    public string Before = "";

    /// <summary>Written behind the figures.</summary>
    public string Behind = "";

    /// <summary>A sign before all of that, which sets it apart from the time of day; none if empty.</summary>
    public string Sign = "";

    /// <summary>What is shown in place of figures for so many seconds.</summary>
    public Func<long, string>? Words;

    /// <summary>Those words lie on the map.</summary>
    public bool IsOnPaper;

    public ClockFace() => TakesPointer = false;

    /// <summary>Sets whole days apart.</summary>
    public bool HasDays;

    /// <summary>Never below 0.</summary>
    public long Seconds { get; set => Show(ref field, Math.Max(0, value)); }

    public string Text => new(Write(stackalloc char[Longest]));

    protected override void Paint(Painter painter, SKRect box)
    {
        if (Words != null)
        {
            string words = Words(Seconds);
            if (IsOnPaper) Slip(painter, words, box);
            else painter.Text(words, box, Style, Color, Align.Center);
            return;
        }
        var text = Write(stackalloc char[Longest]);
        float x = box.MidX - (WidthOf(Before) + WidthOf(Behind) + (Sign.Length > 0 ? SignSize + Gap : 0)) / 2, baseline = Painter.Baseline(box.MidY, Style);
        foreach (char sign in text) x -= Painter.Measure(signs[sign - '0'], Style) / 2;
        if (Sign.Length > 0)
        {
            painter.Glyph(Sign, x + SignSize / 2, box.MidY, SignSize, Color);
            x += SignSize + Gap;
        }
        if (Before.Length > 0) x += painter.Text(Before, x, baseline, Style, Color) + Gap;
        foreach (char sign in text) x += painter.Text(signs[sign - '0'], x, baseline, Style, Color);
        if (Behind.Length > 0) painter.Text(Behind, x + Gap, baseline, Style, Color);
    }

    private float WidthOf(string words) => words.Length > 0 ? Painter.Measure(words, Style) + Gap : 0;

    /// <summary>On a slip of paper, so that no name of the map runs into the words.</summary>
    private void Slip(Painter painter, string words, SKRect box)
    {
        var style = painter.Enlarge(words, Style, box.Width);
        var slip = SKRect.Inflate(box, (Painter.Measure(words, style) + 44 - box.Width) / 2, 0);
        painter.Box(slip, Palette.Paper, Corner.Button);
        painter.Frame(slip, Palette.Print.Fade(.45f), 2, Corner.Button);
        painter.Text(words, box.MidX, Painter.Baseline(box.MidY, style), style, Palette.Print, Align.Center);
    }

    private ReadOnlySpan<char> Write(Span<char> into)
    {
        long hours = Seconds / 3600, minutes = Seconds / 60 % 60, seconds = Seconds % 60;
        int length;
        if (HasDays && hours >= 24)
            into.TryWrite(CultureInfo.InvariantCulture, $"{hours / 24:D2}:{hours % 24:D2}:{minutes:D2}:{seconds:D2}", out length);
        else if (HasHours || hours > 0) into.TryWrite(CultureInfo.InvariantCulture, $"{hours:D2}:{minutes:D2}:{seconds:D2}", out length);
        else into.TryWrite(CultureInfo.InvariantCulture, $"{minutes:D2}:{seconds:D2}", out length);
        return into[..length];
    }
}
