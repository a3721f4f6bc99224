using System.Globalization;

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

    /// <summary>The clips of a list: a line each with name, number of takes, seconds and loudness.</summary>
    /// <param name="folder">None leaves them silent.</param>
    public static IEnumerable<SoundClip> Read(IEnumerable<string> list, string? folder)
    {
        foreach (var line in list)
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, var takes, var seconds, var loudness]) continue;
            int count = folder is null ? 0 : int.Parse(takes, CultureInfo.InvariantCulture);
            var files = Enumerable.Range(1, count).Select(take => new Take(Path.Combine(folder!, count == 1 ? $"{name}.wav" : $"{name}-{take}.wav")));
            yield return new(name, float.Parse(seconds, CultureInfo.InvariantCulture), float.Parse(loudness, CultureInfo.InvariantCulture), [.. files]);
        }
    }
}
