/*
 * Drawings come from a table in which each row is one path with a colour and a width, and rows of
 * the same name make up one drawing. Draw paints them straight onto a pen, while Load records them
 * as a picture with a paper rim for keys that begin with the prefix. Register offers the pictures
 * to the interface, and all ways in share the one lazily read table.
 */
namespace Tavrel.Content.Round;

/// <summary>Aunt Wilma's small drawings, by name, and the colours in her box. As pictures ("sketch-goat") they are cut out of paper.</summary>
[ContentModule]
internal sealed class Sketches : IPictureSource
{
    private const string Prefix = "sketch-";

    public static readonly SKColor Ink = SKColor.Parse("#2B3346"), Paper = SKColor.Parse("#F1E6C8"), Sea = SKColor.Parse("#6E9C9E"),
        Grass = SKColor.Parse("#A9AE62"), Leaf = SKColor.Parse("#7E9A57"), Ash = SKColor.Parse("#9A8E83"), Stone = SKColor.Parse("#BBA68C"),
        Earth = SKColor.Parse("#CDA565"), Yellow = SKColor.Parse("#E5B94C"), Red = SKColor.Parse("#BE4A35"),
        Pink = SKColor.Parse("#D77E93"), Violet = SKColor.Parse("#8C78B4");

    /// <summary>
    /// Read on first use and then kept. The whole table is converted at once, so one unknown colour
    /// stops every drawing, not only its own. Rows keep their order within a name, and later ones
    /// are painted over earlier ones.
    /// </summary>
    private static readonly Lazy<ILookup<string, (SKColor Color, float Width, string Path)>> all = new(() =>
        Table.Read(ContentFolder.Of("Round/Sheet/drawings.tsv")).ToLookup(row => row["name"], row => (Color(row), row.Real("width"), row["path"])));

    public IEnumerable<string> Keys => all.Value.Select(static drawing => Prefix + drawing.Key);

    public static void Register() => InterfaceAssets.Pictures.Add(new Sketches());

    public static bool Has(string name) => all.Value.Contains(name);

    public SKPicture? Load(string key)
    {
        const int half = 56; // the drawing, and its paper edge
        // The prefix is tested before it is cut off, so a shorter key never reaches the slice.
        // "sketch-goat" looks up "goat"; an unknown name gives null.
        if (!key.StartsWith(Prefix, StringComparison.Ordinal) || !Has(key[Prefix.Length..])) return null;
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new SKRect(0, 0, 2 * half, 2 * half));
        // The paths are drawn around their origin, so it moves to (56, 56), the middle of the 112
        // by 112 picture.
        canvas.Translate(half, half);
        DrawCutOut(new(canvas), key[Prefix.Length..]);
        return recorder.EndRecording();
    }

    /// <summary>On a canvas whose origin is its middle.</summary>
    public static void Draw(Pen pen, string name)
    {
        // A positive width makes a line of the path; zero or less makes it a filled shape. A name
        // without rows draws nothing.
        foreach (var (color, width, data) in all.Value[name])
            if (width > 0) pen.Stroke(data, width, color, .45f);
            else using (var path = SKPath.ParseSvgPathData(data)) pen.Fill(path, color);
    }

    private static void DrawCutOut(Pen pen, string name)
    {
        // Two full passes, so that no dark edge of one path lies over the paper of another. The
        // widths 13 and 10 leave a rim of 1.5 on each side.
        foreach (var (_, _, data) in all.Value[name]) pen.Stroke(data, 13, Palette.Print.Fade(.35f), .1f);
        foreach (var (_, _, data) in all.Value[name]) pen.Stroke(data, 10, Paper, .1f);
        Draw(pen, name);
    }

    private static SKColor Color(TableRow row) => row["color"] switch
    {
        "ink" => Ink, "paper" => Paper, "sea" => Sea, "grass" => Grass, "leaf" => Leaf, "ash" => Ash, "stone" => Stone, "earth" => Earth,
        "yellow" => Yellow, "red" => Red, "pink" => Pink, "violet" => Violet, var other => throw row.Wrong($"\"{other}\" is no colour of hers"),
    };
}
