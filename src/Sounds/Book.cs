using System.Collections.Concurrent;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Tavrel.Sounds;

/// <summary>All sounds of the game, and the folder in which they are kept once made.</summary>
public static class Book
{
    public static IReadOnlyList<Recipe> Recipes { get; } =
    [
        .. typeof(Book).Assembly.GetTypes().OrderBy(type => type.FullName, StringComparer.Ordinal)
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static)).Where(member => member.FieldType == typeof(Page))
            .SelectMany(member => (Page)member.GetValue(null)!),
    ];

    /// <summary>
    /// Makes what the folder lacks, and what has changed since. Two may do it at once: the second one waits, and is done.
    /// </summary>
    public static void Fill(string folder)
    {
        Directory.CreateDirectory(folder);
        using var _ = Alone(Path.Combine(folder, ".lock"));
        string stamp = Path.Combine(folder, "recipes");
        var versions = Versions();
        string[] made = File.Exists(stamp) ? File.ReadAllLines(stamp) : [];
        var names = Recipes.SelectMany(recipe => Enumerable.Range(0, recipe.Takes).Select(take => FileOf(recipe, take))).ToHashSet();
        foreach (var old in Directory.GetFiles(folder).Where(file => Path.GetExtension(file) is ".qoa" or ".wav"))
            if (!names.Contains(Path.GetFileName(old))) File.Delete(old);
        Make((recipe, take) => !made.Contains(versions[recipe.Source]) || !File.Exists(Path.Combine(folder, FileOf(recipe, take))),
            (recipe, take, recording) => Save(recording, Path.Combine(folder, FileOf(recipe, take))));
        File.WriteAllLines(stamp, versions.Values); // also when nothing was missing: its time tells the build that the folder is up to date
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

    /// <summary>For each file of recipes, a hash of its text, of the files of recipes that it names, and of all the tools.</summary>
    static Dictionary<string, string> Versions()
    {
        var assembly = typeof(Book).Assembly;
        var texts = assembly.GetManifestResourceNames().Order(StringComparer.Ordinal)
            .Select(name => (Name: name.Split('.')[^2], Text: new StreamReader(assembly.GetManifestResourceStream(name)!).ReadToEnd())).ToArray();
        var sources = Recipes.Select(recipe => recipe.Source).ToHashSet();
        return sources.ToDictionary(source => source, source =>
        {
            string own = string.Concat(texts.Where(file => file.Name == source).Select(file => file.Text));
            var used = texts.Where(file => !sources.Contains(file.Name) || file.Name != source && own.Contains(file.Name + '.'));
            return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(own + string.Concat(used.Select(file => file.Text)))));
        });
    }

    static string FileOf(Recipe recipe, int take) => recipe.Takes == 1 ? $"{recipe.Name}.qoa" : $"{recipe.Name}-{take + 1}.qoa";

    static void Save(Recording recording, string file)
    {
        int channels = recording.Channels.Length;
        var samples = new short[recording.Channels[0].Samples.Length * channels];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)Math.Clamp(MathF.Round(recording.Channels[i % channels].Samples[i / channels] * 32768), short.MinValue, short.MaxValue);

        // Written under another name first: the folder must never hold half a sound.
        File.WriteAllBytes(file + ".part", Qoa.Encode(samples, channels, Wave.Rate));
        File.Move(file + ".part", file, overwrite: true);
    }

    static FileStream Alone(string file)
    {
        while (true)
            try { return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(file)) { Thread.Sleep(200); }
    }
}
