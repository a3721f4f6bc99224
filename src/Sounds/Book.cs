using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using NWaves.Audio;
using NWaves.Signals;

namespace Tavrel.Sounds;

/// <summary>All sounds of the game, and the folder in which they are kept once made.</summary>
public static class Book
{
    public static IReadOnlyList<Recipe> Recipes { get; } =
    [
        .. Steps.Page, .. Tools.Page, .. Weapons.Page, .. Weapons.Running, .. LateShift.Page, .. Animals.Page,
        .. Doors.Page, .. Machines.Page, .. Machines.Running,
        .. Hero.Page, .. Hero.Voice, .. Items.Page, .. Signals.Page, .. Weather.Page, .. Pieces.Page,
    ];

    /// <summary>
    /// Makes what the folder lacks; everything, if the recipes have changed since. Two may do it at once: the second one waits, and is done.
    /// </summary>
    public static void Fill(string folder)
    {
        Directory.CreateDirectory(folder);
        using var _ = Alone(Path.Combine(folder, ".lock"));
        string stamp = Path.Combine(folder, "recipes"), current = Version();
        bool all = !File.Exists(stamp) || File.ReadAllText(stamp) != current;
        var names = Recipes.SelectMany(recipe => Enumerable.Range(0, recipe.Takes).Select(take => FileOf(recipe, take))).ToHashSet();
        foreach (var old in Directory.GetFiles(folder, "*.wav"))
            if (!names.Contains(Path.GetFileName(old))) File.Delete(old);
        Make((recipe, take) => all || !File.Exists(Path.Combine(folder, FileOf(recipe, take))),
            (recipe, take, recording) => Save(recording, Path.Combine(folder, FileOf(recipe, take))));
        File.WriteAllText(stamp, current); // also when nothing was missing: its time tells the build that the folder is up to date
    }

    /// <summary>Makes the wanted takes on all cores and hands each over.</summary>
    public static void Make(Func<Recipe, int, bool> wanted, Action<Recipe, int, Recording> made)
    {
        var jobs = from recipe in Recipes.OrderByDescending(r => r.Group == Group.Music).ThenByDescending(r => r.Loops) // the longest first
                   from take in Enumerable.Range(0, recipe.Takes)
                   where wanted(recipe, take)
                   select (recipe, take);
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), job =>
            made(job.recipe, job.take, job.recipe.Take(job.take)));
    }

    /// <summary>Differs when the text of any recipe does.</summary>
    static string Version()
    {
        var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var name in typeof(Book).Assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            using var text = new StreamReader(typeof(Book).Assembly.GetManifestResourceStream(name)!);
            hash.AppendData(Encoding.UTF8.GetBytes(text.ReadToEnd()));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static string FileOf(Recipe recipe, int take) => recipe.Takes == 1 ? $"{recipe.Name}.wav" : $"{recipe.Name}-{take + 1}.wav";

    static void Save(Recording recording, string file)
    {
        var signals = Array.ConvertAll(recording.Channels, c => new DiscreteSignal(Wave.Rate, c.Samples));
        // Written under another name first: the folder must never hold half a sound.
        using (var stream = File.Create(file + ".part")) new WaveFile(signals, 16).SaveTo(stream);
        File.Move(file + ".part", file, overwrite: true);
    }

    static FileStream Alone(string file)
    {
        while (true)
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(file)) { Thread.Sleep(200); }
    }
}
