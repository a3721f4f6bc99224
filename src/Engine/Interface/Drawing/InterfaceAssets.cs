namespace Tavrel.Engine.Interface;

/// <summary>What every part of the interface draws with, for as long as the program runs: fonts, pictures and the caches.</summary>
public static class InterfaceAssets
{
    public static PictureLibrary Pictures { get; } = new();
    public static DecorationCache Decorations => Brushes.Decorations;
    public static Shaper Shaper => lettering.Value.Shaper;
    public static Typesetter Typesetter => lettering.Value.Typesetter;

    /// <summary>The paint that all drawing shares, since the library's objects are costly to make.</summary>
    internal static SKPaint Paint => Brushes.Paint;

    /// <summary>Fonts are only read once a text is measured or drawn.</summary>
    private static readonly Lazy<(Shaper Shaper, Typesetter Typesetter)> lettering = new(() =>
    {
        var shaper = new Shaper(new FontLibrary());
        shaper.Shape("Lull", TextStyle.Title); // the first text of all takes much longer than any other
        return (shaper, new Typesetter(shaper));
    });

    /// <summary>Reads the fonts and these pictures and computes the textures on other cores, while the program starts.</summary>
    public static Task Prepare(params string[] firstPictures) => Task.WhenAll(
        Task.Run(() => _ = lettering.Value),
        Task.Run(() => _ = Textures.Weave),
        Task.Run(() => Parallel.ForEach(firstPictures, key => Pictures.Has(key))));

    /// <summary>Made when something is first drawn: the library takes a tenth of a second to load, and content is registered meanwhile.</summary>
    private static class Brushes
    {
        public static readonly DecorationCache Decorations = new();
        public static readonly SKPaint Paint = new() { IsAntialias = true };
    }
}
