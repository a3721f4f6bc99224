using SkiaSharp.HarfBuzz;

namespace Tavrel.Engine.Interface;

/// <summary>A typeface together with the HarfBuzz font that shapes it.</summary>
public sealed class FontFace
{
    public SKTypeface Typeface { get; }
    public HarfBuzzSharp.Font Shaper { get; }
    public int UnitsPerEm { get; }

    private readonly SKFont probe;

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        probe = new SKFont(typeface);
        using var blob = typeface.OpenStream(out int index).ToHarfBuzzBlob();
        using var face = new HarfBuzzSharp.Face(blob, index);
        UnitsPerEm = face.UnitsPerEm;
        Shaper = new HarfBuzzSharp.Font(face);
        Shaper.SetScale(UnitsPerEm, UnitsPerEm);
        Shaper.SetFunctionsOpenType();
    }

    public bool Has(int codepoint) => probe.ContainsGlyph(codepoint);
}

/// <summary>Inter in four weights (Latin, Greek, Cyrillic) and Caveat for handwriting; the machine's own fonts for every other script.</summary>
public sealed class FontLibrary
{
    private readonly Dictionary<FontWeight, FontFace> own = [];
    private readonly List<FontFace> borrowed = [];
    private readonly Dictionary<int, FontFace?> found = [];

    public FontLibrary()
    {
        foreach (var weight in Enum.GetValues<FontWeight>())
        {
            string name = weight == FontWeight.Written ? "Caveat" : "Inter-" + weight;
            using var file = typeof(FontLibrary).Assembly.GetManifestResourceStream(name + ".ttf")!;
            own[weight] = new FontFace(SKTypeface.FromData(SKData.Create(file)));
        }
    }

    /// <summary>The face that can draw the character: the one asked for, else Inter, else one of the machine's, else an empty box.</summary>
    public FontFace For(int codepoint, FontWeight weight)
    {
        var asked = own[weight];
        if (asked.Has(codepoint)) return asked;
        if (weight == FontWeight.Written && own[FontWeight.SemiBold] is var printed && printed.Has(codepoint)) return printed;
        if (!found.TryGetValue(codepoint, out var face)) found[codepoint] = face = Borrow(codepoint);
        return face ?? asked;
    }

    private FontFace? Borrow(int codepoint)
    {
        if (borrowed.Find(face => face.Has(codepoint)) is { } known) return known;

        // Some systems match a character themselves; on others every family is asked, sans-serif ones first.
        var fonts = SKFontManager.Default;
        var match = fonts.MatchCharacter(codepoint);
        if (match is null)
        {
            var families = fonts.FontFamilies.OrderBy(name => name.Contains("Mono")).ThenBy(name => !name.Contains("Sans"));
            match = families.Select(name => fonts.MatchFamily(name)).FirstOrDefault(face => Contains(face, codepoint));
        }
        if (match is null) return null;
        var added = new FontFace(match);
        borrowed.Add(added);
        return added;
    }

    private static bool Contains(SKTypeface? face, int codepoint)
    {
        if (face is null) return false;
        using var font = new SKFont(face);
        return font.ContainsGlyph(codepoint);
    }
}
