namespace Tavrel.Content;

/// <summary>Where the data files lie: beside the program, in folders as in this project.</summary>
public static class ContentFolder
{
    public static string Root { get; } = Path.Combine(AppContext.BaseDirectory, "Content");

    /// <summary>Every data file. The folders are read once.</summary>
    public static IReadOnlyList<string> Files { get; } =
        [.. Directory.EnumerateFiles(Root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];

    public static string Of(string folder) => Path.Combine(Root, folder);

    /// <summary>The file "keys.tsv", then all like "Boats.keys.tsv", in whatever folder they lie.</summary>
    public static IEnumerable<string> Named(string name) =>
        Files.Where(file => file.EndsWith(Path.DirectorySeparatorChar + name, StringComparison.Ordinal))
            .Concat(Files.Where(file => file.EndsWith('.' + name, StringComparison.Ordinal)));
}
