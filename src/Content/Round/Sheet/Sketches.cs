namespace Tavrel.Content.Screens;

/// <summary>Aunt Wilma's small drawings, by name, and the colours in her box.</summary>
internal static class Sketches
{
    public static readonly SKColor Ink = SKColor.Parse("#2B3346"), Paper = SKColor.Parse("#F1E6C8"), Sea = SKColor.Parse("#6E9C9E"),
        Grass = SKColor.Parse("#A9AE62"), Leaf = SKColor.Parse("#7E9A57"), Ash = SKColor.Parse("#9A8E83"), Stone = SKColor.Parse("#BBA68C"),
        Earth = SKColor.Parse("#CDA565"), Yellow = SKColor.Parse("#E5B94C"), Red = SKColor.Parse("#BE4A35");

    private static readonly Lazy<ILookup<string, (SKColor Color, float Width, string Path)>> all = new(() =>
        Table.Read(ContentFolder.Of("Round/Sheet/drawings.tsv")).ToLookup(row => row["name"], row => (Color(row), row.Real("width"), row["path"])));

    /// <summary>On a canvas whose origin is its middle.</summary>
    public static void Draw(Pen pen, string name)
    {
        foreach (var (color, width, data) in all.Value[name])
            if (width > 0) pen.Stroke(data, width, color, .45f);
            else using (var path = SKPath.ParseSvgPathData(data)) pen.Fill(path, color);
    }

    private static SKColor Color(TableRow row) => row["color"] switch
    {
        "ink" => Ink, "paper" => Paper, "sea" => Sea, "grass" => Grass, "leaf" => Leaf, "ash" => Ash, "stone" => Stone, "earth" => Earth,
        "yellow" => Yellow, "red" => Red, var other => throw row.Wrong($"\"{other}\" is no colour of hers"),
    };
}
