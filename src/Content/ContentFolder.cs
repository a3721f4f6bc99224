namespace Tavrel.Content;

/// <summary>
/// Where the data files lie. A copy for players has them beside the program. A working copy reads them here in the sources, so that a
/// changed table needs no build.
/// </summary>
public static class ContentFolder
{
    public static string Root { get; } = Find();

    /// <summary>Every data file. The folders are read once.</summary>
    public static IReadOnlyList<string> Files { get; } =
    [
        .. Directory.EnumerateDirectories(Root).Where(folder => Path.GetFileName(folder) is not ("bin" or "obj"))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)).Order(StringComparer.Ordinal),
    ];

    public static string Of(string folder) => Path.Combine(Root, folder);

    /// <summary>The file "keys.tsv", then all like "Boats.keys.tsv", in whatever folder they lie.</summary>
    public static IEnumerable<string> Named(string name) =>
        Files.Where(file => file.EndsWith(Path.DirectorySeparatorChar + name, StringComparison.Ordinal))
            .Concat(Files.Where(file => file.EndsWith('.' + name, StringComparison.Ordinal)));

    private static string Find()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "Content");
        if (HasTables(beside)) return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Path.Combine(at.FullName, "src", "Content") is var sources && HasTables(sources)) return sources;
        throw new DirectoryNotFoundException($"The game's data are missing: {beside}");
    }

    /// <summary>Builds leave empty folders behind.</summary>
    private static bool HasTables(string folder) => File.Exists(Path.Combine(folder, "Items", "items.tsv"));
}
