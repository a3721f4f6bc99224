namespace Tavrel.Engine.Interface;

/// <summary>What every part of the interface draws with, for as long as the program runs: fonts, pictures and the caches.</summary>
public static class InterfaceAssets
{
    public static PictureLibrary Pictures { get; } = new();
    public static DecorationCache Decorations { get; } = new();
    public static Shaper Shaper => lettering.Value.Shaper;
    public static Typesetter Typesetter => lettering.Value.Typesetter;

    /// <summary>The paint that all drawing shares, since the library's objects are costly to make.</summary>
    internal static SKPaint Paint { get; } = new() { IsAntialias = true };

    /// <summary>Fonts are only read once a text is measured or drawn.</summary>
    private static readonly Lazy<(Shaper Shaper, Typesetter Typesetter)> lettering = new(() =>
    {
        var shaper = new Shaper(new FontLibrary());
        shaper.Shape("Lull", TextStyle.Title); // the first text of all takes much longer than any other
        return (shaper, new Typesetter(shaper));
    });

    /// <summary>Reads fonts and pictures and computes the textures on other cores, so that the first window does not wait for them.</summary>
    public static Task Prepare() => Task.WhenAll(
        Task.Run(() => _ = lettering.Value),
        Task.Run(() => _ = Textures.Weave),
        Task.Run(Pictures.Prepare));
}
