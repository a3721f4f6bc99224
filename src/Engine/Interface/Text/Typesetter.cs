using System.Text;

namespace Tavrel.Engine.Interface;

/// <summary>Breaks text with <see cref="Markup"/> into lines.</summary>
public sealed class Typesetter(Shaper shaper)
{
    private const int CacheLimit = 2000;
    private const string Ellipsis = "…";

    private readonly Dictionary<(string, TextStyle, float, int), Paragraph> cache = [];

    public Paragraph Set(string markup, TextStyle style, float width, int maxLines = int.MaxValue)
    {
        var key = (markup, style, width, maxLines);
        if (cache.TryGetValue(key, out var known)) return known;
        if (cache.Count >= CacheLimit) cache.Clear();
        return cache[key] = SetNow(markup, style, width, maxLines);
    }

    /// <summary>The largest size between the two at which the whole text fits into the box.</summary>
    public TextStyle Fit(string markup, TextStyle style, float width, float height, float smallest, float largest, int maxLines = int.MaxValue)
    {
        for (float size = largest; size > smallest; size--)
        {
            var tried = style with { Size = size };
            var text = Set(markup, tried, width, maxLines);
            if (text.IsWhole && text.Height <= height && text.Width <= width + .5f) return tried;
        }
        return style with { Size = smallest };
    }

    /// <summary>The style in letters that are so many times as large, or as nearly as the line stays in its box.</summary>
    public TextStyle Enlarge(string text, TextStyle style, float times, float width, float height)
    {
        if (times <= 1) return style;
        for (float size = MathF.Min(MathF.Round(style.Size * times), height * .8f); size > style.Size; size--)
        {
            var tried = style with { Size = size };
            if (shaper.Shape(text, tried).Width <= width) return tried;
        }
        return style;
    }

    private Paragraph SetNow(string markup, TextStyle style, float width, int maxLines)
    {
        var lines = Break(markup, style, width, maxLines);
        bool whole = lines.Count <= maxLines;
        if (!whole)
        {
            lines.RemoveRange(maxLines, lines.Count - maxLines);
            if (maxLines > 0) Shorten(lines[^1], width, always: true);
        }
        foreach (var line in lines) whole &= !Shorten(line, width, always: false);
        return Place(lines, style, whole);
    }

    /// <summary>Words go onto a line until one does not fit; neighbours of one look are joined, to be shaped as one piece.</summary>
    private List<List<Span>> Break(string markup, TextStyle style, float width, int maxLines)
    {
        var lines = new List<List<Span>> { new() };
        float x = 0;
        bool isBroken = false; // the line goes on from the one before it
        foreach (var word in Markup.Read(markup, style).SelectMany(Words))
        {
            if (word.Text == "\n")
            {
                if (isBroken && lines.Count <= maxLines) Accompany(lines[^2], lines[^1], width);
                lines.Add([]);
                x = 0;
                isBroken = false;
                continue;
            }
            float full = shaper.Shape(word.Text, word.Style).Width, visible = shaper.Shape(word.Text.TrimEnd(), word.Style).Width;
            if (x > 0 && x + visible > width)
            {
                lines.Add([]);
                x = 0;
                isBroken = true;
            }
            var line = lines[^1];
            if (line.Count > 0 && line[^1].Style == word.Style && line[^1].Color == word.Color)
                line[^1] = word with { Text = line[^1].Text + word.Text };
            else line.Add(word);
            x += full + word.Style.Tracking * word.Style.Size; // the gap after its last letter
        }
        if (isBroken && lines.Count <= maxLines) Accompany(lines[^2], lines[^1], width);
        return lines;
    }

    /// <summary>No word stands alone in the last line: it gets the one before it, if that leaves the line above at least two.</summary>
    private void Accompany(List<Span> above, List<Span> last, float width)
    {
        if (string.Concat(last.Select(static span => span.Text)).TrimEnd().Contains(' ')) return;
        var source = above[^1];
        var words = source.Text.TrimEnd();
        int start = words.LastIndexOf(' ') + 1;
        if (start == 0 || !words[..start].TrimEnd().Contains(' ')) return;
        var moved = source with { Text = source.Text[start..] };
        if (shaper.Shape(moved.Text, moved.Style).Width + last.Sum(span => shaper.Shape(span.Text, span.Style).Width) > width) return;
        above[^1] = source with { Text = source.Text[..start] };
        if (last[0].Style == moved.Style && last[0].Color == moved.Color) last[0] = moved with { Text = moved.Text + last[0].Text };
        else last.Insert(0, moved);
    }

    private Paragraph Place(List<List<Span>> lines, TextStyle style, bool isWhole)
    {
        var pieces = new List<TextRun>();
        var set = new TextLine[lines.Count];
        float top = 0;
        bool turns = Shaper.IsRightToLeft(string.Concat(lines.SelectMany(line => line).Select(span => span.Text)));
        for (int i = 0; i < lines.Count; i++)
        {
            float right = 0, size = 0;
            for (int j = 0; j < lines[i].Count; j++)
            {
                var span = lines[i][j];
                var shaped = shaper.Shape(j == lines[i].Count - 1 ? span.Text.TrimEnd() : span.Text, span.Style);
                pieces.Add(new(shaped, right, i, span.Color));
                right += shaped.Width;
                size = MathF.Max(size, span.Style.Size);
            }
            if (size == 0) size = style.Size;
            if (turns)
                for (int j = pieces.Count - lines[i].Count; j < pieces.Count; j++)
                    pieces[j] = pieces[j] with { X = right - pieces[j].X - pieces[j].Text.Width };
            set[i] = new(right, top, MathF.Round(size * 1.42f), size);
            top += set[i].Height;
        }
        return new(pieces.ToArray(), set) { IsWhole = isWhole };
    }

    /// <summary>The text itself if it fits, else as much of it as fits with an ellipsis.</summary>
    public string Fit(string text, TextStyle style, float width)
    {
        text = text.Replace("  ", " ");
        return shaper.Shape(text, style).Width <= width ? text : Cut(text, style, width);
    }

    private string Cut(string text, TextStyle style, float width)
    {
        int fits = 0, tooLong = text.Length + 1;
        while (tooLong - fits > 1)
        {
            int middle = (fits + tooLong) / 2;
            if (shaper.Shape(text[..middle].TrimEnd() + Ellipsis, style).Width <= width) fits = middle; else tooLong = middle;
        }
        if (fits > 0 && char.IsHighSurrogate(text[fits - 1])) fits--;
        return text[..fits].TrimEnd() + Ellipsis;
    }

    /// <summary>Ends a line with an ellipsis if it is too long, or always when more would follow. True if it was shortened.</summary>
    private bool Shorten(List<Span> line, float width, bool always)
    {
        if (line.Count == 0) return false;
        float before = 0;
        for (int i = 0; i < line.Count; i++)
        {
            var span = line[i];
            float own = shaper.Shape(span.Text.TrimEnd(), span.Style).Width;
            bool last = i == line.Count - 1;
            if (before + own > width + .5f || last && always)
            {
                line[i] = span with { Text = Cut(span.Text, span.Style, width - before) };
                line.RemoveRange(i + 1, line.Count - i - 1);
                return true;
            }
            before += shaper.Shape(span.Text, span.Style).Width;
        }
        return false;
    }

    /// <summary>Words with the spaces after them. Scripts that write without spaces may break after any character.</summary>
    private static IEnumerable<Span> Words(Span span)
    {
        var word = new StringBuilder();
        string Take()
        {
            var text = word.ToString();
            word.Clear();
            return text;
        }

        var all = span.Text;
        for (int i = 0; i < all.Length; i++)
        {
            char c = all[i];
            if (c == '\r' || c == ' ' && i + 1 < all.Length && all[i + 1] == ' ') continue; // one blank is enough
            if (c == '\n')
            {
                if (word.Length > 0) yield return span with { Text = Take() };
                yield return span with { Text = "\n" };
                continue;
            }
            word.Append(c);
            if (c is ' ' && !IsBeforeUnit(all, i) || c is >= '\u3000' and < '\uD800') yield return span with { Text = Take() };
        }
        if (word.Length > 0) yield return span with { Text = Take() };
    }

    /// <summary>Between a number and the letter that says of what: "58 s" stays on one line.</summary>
    private static bool IsBeforeUnit(string text, int space) => space > 0 && space + 1 < text.Length && char.IsAsciiDigit(text[space - 1])
        && char.IsAsciiLetterLower(text[space + 1]) && (space + 2 == text.Length || !char.IsLetterOrDigit(text[space + 2]));
}
