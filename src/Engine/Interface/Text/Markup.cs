using System.Globalization;
using System.Text;

namespace Tavrel.Engine.Interface;

/// <summary>A stretch of text in one style. No colour means the paragraph's own.</summary>
public readonly record struct Span(string Text, TextStyle Style, SKColor? Color);

/// <summary>
/// Inline tags: <c>&lt;b&gt;</c>, <c>&lt;i&gt;</c>, <c>&lt;size=20&gt;</c>, <c>&lt;color=#F2A63B&gt;</c> and
/// <c>&lt;color=amber&gt;</c>, each with its end.
/// What is no such tag is text like any other.
/// </summary>
public static class Markup
{
    /// <summary>Text that comes from players: shown as it stands, whatever it holds.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u2060"); // a word joiner: takes no room and breaks the tag

    public static IEnumerable<Span> Read(string markup, TextStyle style)
    {
        if (!markup.Contains('<'))
        {
            yield return new(markup, style, null);
            yield break;
        }
        var open = new Stack<(string Name, TextStyle Style, SKColor? Color)>();
        var now = style;
        var color = (SKColor?)null;
        var text = new StringBuilder();
        for (int i = 0; i < markup.Length; i++)
        {
            int end = markup[i] == '<' ? markup.IndexOf('>', i) : -1;
            var before = (now, color);
            if (end < 0 || !Apply(markup.AsSpan(i + 1, end - i - 1), open, ref now, ref color))
            {
                text.Append(markup[i]);
                continue;
            }
            if (text.Length > 0) yield return new(text.ToString(), before.now, before.color);
            text.Clear();
            i = end;
        }
        if (text.Length > 0) yield return new(text.ToString(), now, color);
    }

    private static bool Apply(ReadOnlySpan<char> tag, Stack<(string Name, TextStyle Style, SKColor? Color)> open,
        ref TextStyle style, ref SKColor? color)
    {
        if (tag.StartsWith("/"))
        {
            if (tag[1..] is not ("b" or "i" or "size" or "color")) return false;
            if (open.TryPeek(out var last) && tag[1..].SequenceEqual(last.Name))
            {
                open.Pop();
                style = last.Style;
                color = last.Color;
            }
            return true; // an end without a beginning is left out
        }

        int equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        var before = (name.ToString(), style, color);
        switch (name)
        {
            case "b" when equals < 0: style = style with { Weight = FontWeight.Bold }; break;
            case "i" when equals < 0: style = style with { Slanted = true }; break;
            case "size" when float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out float size) && size is > 0 and < 1000:
                style = style with { Size = value.EndsWith("%") ? style.Size * size / 100 : size };
                break;
            case "color" when ReadColor(value) is { } read: color = read; break;
            default: return false;
        }
        open.Push(before);
        return true;
    }

    /// <summary>A name of the palette, or red, green, blue and at the end the opacity in hexadecimal digits.</summary>
    private static SKColor? ReadColor(ReadOnlySpan<char> value)
    {
        if (value is not ['#', .. var digits]) return Palette.Named(value.ToString());
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint bits)) return null;
        if (digits.Length == 6) bits = bits << 8 | 0xFF;
        return new SKColor((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }
}
