/*
 * Shapes a line of text into glyphs placed from the start of its baseline. Shape answers from the
 * cache or calls ShapeNow, which has Runs cut the text by font face, shapes each piece with
 * HarfBuzz and sets the pieces one after the other from left to right. Ordinary styles end as a
 * text blob, stencil styles as one path joined from the glyph outlines that Stencil cuts and
 * keeps.
 */
using System.Text;
using Buffer = HarfBuzzSharp.Buffer;

namespace Tavrel.Engine.Interface;

/// <summary>Turns text into positioned glyphs: right font for every script, kerning, tracking, stencil bridges. Results are cached.</summary>
public sealed class Shaper(FontLibrary fonts)
{
    private const int CacheLimit = 4000;

    private static readonly HarfBuzzSharp.Feature[] Proportional = [];
    private static readonly HarfBuzzSharp.Feature[] Tabular = [HarfBuzzSharp.Feature.Parse("tnum")];

    private readonly Dictionary<(string, TextStyle), ShapedText> cache = [];
    /// <summary>
    /// The size is part of the key because outlines are stored at their final size. Null is kept
    /// too, for glyphs that have no outline, such as a space.
    /// </summary>
    private readonly Dictionary<(ushort, SKTypeface, float), SKPath?> stencils = [];

    public ShapedText Shape(string text, TextStyle style)
    {
        if (cache.TryGetValue((text, style), out var shaped)) return shaped;
        if (cache.Count >= CacheLimit) cache.Clear(); // rare: changing numbers fill it up over an hour or so
        // Stored under the text as it was asked for, so capitals are made only on a miss.
        return cache[(text, style)] = ShapeNow(style.Capitals ? text.ToUpperInvariant() : text, style);
    }

    private ShapedText ShapeNow(string text, TextStyle style)
    {
        using var builder = new SKTextBlobBuilder();
        using var outline = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        float x = 0;
        var runs = Runs(text, style.Weight);
        // Pieces come in reading order but are placed from the left, so right-to-left text starts
        // with its last piece. Within a piece HarfBuzz already gives such glyphs in visual order.
        foreach (var (run, face) in IsRightToLeft(text) ? runs.Reverse() : runs)
        {
            using var buffer = new Buffer();
            buffer.AddUtf16(run);
            buffer.GuessSegmentProperties();
            face.Shaper.Shape(buffer, style.Figures ? Tabular : Proportional);

            var infos = buffer.GetGlyphInfoSpan();
            var moves = buffer.GetGlyphPositionSpan();
            var glyphs = new ushort[infos.Length];
            var places = new SKPoint[infos.Length];
            // Font units to pixels: at size 20 with 1000 units to the em, an advance of 600
            // becomes 12.
            float unit = style.Size / face.UnitsPerEm;
            for (int i = 0; i < infos.Length; i++)
            {
                glyphs[i] = (ushort)infos[i].Codepoint;
                // HarfBuzz counts offsets upwards and Skia downwards, hence the minus.
                places[i] = new SKPoint(x + moves[i].XOffset * unit, -moves[i].YOffset * unit);
                x += moves[i].XAdvance * unit + style.Tracking * style.Size;
            }

            using var font = new SKFont(face.Typeface, style.Size)
            {
                Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, SkewX = style.Slanted ? -.2f : 0,
            };
            if (!style.Stencil) builder.AddPositionedRun(glyphs, font, places);
            else for (int i = 0; i < glyphs.Length; i++)
                if (Stencil(glyphs[i], font) is { } path) outline.AddPath(path, places[i].X, places[i].Y, SKPathAddMode.Append);
        }
        // Tracking was added after each glyph, so the last one is taken off again. For empty text
        // that alone would give a negative width.
        float width = Math.Max(0, x - style.Tracking * style.Size);
        return style.Stencil ? new(null, outline.Detach(), width) : new(builder.Build(), null, width);
    }

    /// <summary>Whether its first letter belongs to a script such as Arabic or Hebrew.</summary>
    public static bool IsRightToLeft(string text)
    {
        // Digits, spaces and signs are passed over; text without a letter counts as left-to-right.
        foreach (char letter in text)
            if (char.IsLetter(letter)) return letter is >= '\u0590' and < '\u0900' or >= '\uFB1D' and < '\uFEFF';
        return false;
    }

    /// <summary>Cuts the text where the font has to change. Spaces and marks stay with the letters before them.</summary>
    private IEnumerable<(string Text, FontFace FontFace)> Runs(string text, FontWeight weight)
    {
        FontFace? current = null;
        int start = 0, at = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            // A space or sign keeps the current face if that can draw it, which avoids needless
            // cuts: "Hi 你" becomes "Hi " and "你" when the first face lacks the last character.
            bool follows = current is not null && !Rune.IsLetterOrDigit(rune) && current.Has(rune.Value);
            var face = follows ? current! : fonts.For(rune.Value, weight);
            if (face != current && current is not null)
            {
                yield return (text[start..at], current);
                start = at;
            }
            current = face;
            // Counted in UTF-16 units like the slices, as a rune can take two.
            at += rune.Utf16SequenceLength;
        }
        if (current is not null) yield return (text[start..], current);
    }

    /// <summary>The outline of a glyph with an upright bridge through every closed counter, whatever the script, and through round open letters.</summary>
    private SKPath? Stencil(ushort glyph, SKFont font)
    {
        var key = (glyph, font.Typeface, font.Size);
        if (stencils.TryGetValue(key, out var known)) return known;
        using var drawn = font.GetGlyphPath(glyph);
        var path = drawn?.Simplify(); // letters are drawn of strokes that overlap; this leaves only their edge and true holes
        if (path is null || path.IsEmpty) return stencils[key] = null;

        float bridge = font.Size * .085f, stroke = font.Size * .19f;
        using var cuts = new SKPathBuilder();
        var contours = Contours(path);
        // A contour whose box lies within another's is taken for a counter. Its cut reaches past
        // it by the stroke, to break through the letter above and below: at size 100 it is 8.5
        // wide and 19 longer at either end. A box also contains itself, so equal ones are left
        // out.
        foreach (var inner in contours)
            if (contours.Exists(outer => outer != inner && outer.Contains(inner)))
                cuts.AddRect(new SKRect(inner.MidX - bridge / 2, inner.Top - stroke, inner.MidX + bridge / 2, inner.Bottom + stroke));
        // These have no closed counter to find, so they are recognised by their glyph in this font
        // and cut at the top and bottom of their middle.
        if ("CGS".Any(letter => font.GetGlyph(letter) == glyph))
        {
            var (box, left) = (path.Bounds, path.Bounds.MidX - bridge / 2);
            cuts.AddRect(new SKRect(left, box.Top - 1, left + bridge, box.Top + stroke));
            cuts.AddRect(new SKRect(left, box.Bottom - stroke, left + bridge, box.Bottom + 1));
        }
        using var cut = cuts.Detach();
        // The stored path is shared by later calls, so callers must not change or dispose it.
        return stencils[key] = cut.IsEmpty ? path : path.Op(cut, SKPathOp.Difference);
    }

    private static List<SKRect> Contours(SKPath path)
    {
        var contours = new List<SKRect>();
        var points = new SKPoint[4];
        using var steps = path.CreateRawIterator();
        SKPathVerb verb;
        while ((verb = steps.Next(points)) != SKPathVerb.Done)
        {
            if (verb == SKPathVerb.Move) contours.Add(new SKRect(points[0].X, points[0].Y, points[0].X, points[0].Y));
            // Points that the step adds; the first in the array is where the step before it ended.
            // Control points count too, so a box can be larger than its curve.
            int last = verb switch { SKPathVerb.Line => 1, SKPathVerb.Quad or SKPathVerb.Conic => 2, SKPathVerb.Cubic => 3, _ => 0 };
            for (int i = 1; i <= last; i++)
            {
                var box = contours[^1];
                var point = points[i];
                contours[^1] = new SKRect(MathF.Min(box.Left, point.X), MathF.Min(box.Top, point.Y),
                    MathF.Max(box.Right, point.X), MathF.Max(box.Bottom, point.Y));
            }
        }
        return contours;
    }
}
