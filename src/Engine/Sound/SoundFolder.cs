namespace Tavrel.Engine.Sound;

/// <summary>Where the files of sounds are. A game without them is silent, no more.</summary>
public static class SoundFolder
{
    /// <summary>Beside the program, as it is published, or where the build of a working copy leaves them.</summary>
    public static string? Find()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "sounds");
        if (Directory.Exists(beside)) return beside;
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (Path.Combine(at.FullName, "artifacts", "sounds") is var made && File.Exists(Path.Combine(made, "recipes"))) return made;
        return null;
    }
}
