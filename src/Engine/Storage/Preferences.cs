namespace Tavrel.Engine.Storage;

/// <summary>
/// The player's progress and settings: one value under each key. They live in memory while playing; <see cref="Flush"/> brings
/// everything changed since the last one to the disk, whole or not at all. For the main thread alone.
/// </summary>
public static class Preferences
{
    private static Dictionary<string, Preference> values = [];
    private static Dictionary<string, Preference> changes = [];
    private static PreferenceFile? file;

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    /// <summary>Other values have taken the place of those known so far: whoever remembers some has to read them again.</summary>
    public static event Action? Opened;

    /// <summary>The last moment to set what belongs to this flush.</summary>
    public static event Action? Flushing;

    /// <summary>What the player should be told about the progress on disk.</summary>
    public static StorageTrouble Trouble => file?.Trouble ?? StorageTrouble.None;

    public static IReadOnlyDictionary<string, Preference> All => values;

    /// <summary>Reads the progress kept in the folder, which is made when missing, and keeps it there from now on.</summary>
    /// <exception cref="IOException">Another running game keeps its progress there, or the file can't be read at the moment.</exception>
    public static void Open(string folder)
    {
        Close();
        file = new PreferenceFile(folder, out values);
        Opened?.Invoke();
    }

    /// <summary>Starts with nothing, and keeps nothing on disk.</summary>
    public static void OpenInMemory()
    {
        Close();
        Opened?.Invoke();
    }

    /// <summary>Ends once all that was flushed is on disk. What was not flushed is forgotten.</summary>
    public static void Close()
    {
        file?.Dispose();
        file = null;
        values = [];
        changes = [];
    }

    /// <summary>A value made no sense to its reader. From now on this progress doesn't replace the copy, and the player is told.</summary>
    /// <returns>What the copy held under that key when this run began.</returns>
    public static Preference ReportDamage(string key)
    {
        file?.KeepEarlierCopy();
        return file?.Earlier(key, values.GetValueOrDefault(key)) ?? default;
    }

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) =>
        values.TryGetValue(key, out var value) && value.Kind == PreferenceKind.Int ? value.Int : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        values.TryGetValue(key, out var value) && value.Kind == PreferenceKind.Float ? value.Float : otherwise;

    public static string GetText(string key, string otherwise = "") =>
        values.TryGetValue(key, out var value) && value.Kind == PreferenceKind.Text ? value.Text : otherwise;

    public static void SetInt(string key, int value) => Set(key, new(PreferenceKind.Int, Int: value));

    public static void SetFloat(string key, float value) => Set(key, new(PreferenceKind.Float, Float: value));

    public static void SetText(string key, string? value) => Set(key, new(PreferenceKind.Text, Text: value ?? ""));

    public static void Delete(string key)
    {
        if (values.Remove(key)) changes[key] = default;
    }

    public static void DeleteAll()
    {
        foreach (string key in values.Keys) changes[key] = default;
        values.Clear();
    }

    /// <summary>Hands the changes to a writer in the background. They reach the disk before the program ends.</summary>
    public static void Flush()
    {
        Flushing?.Invoke();
        if (file == null || changes.Count == 0) return;
        file.Write(changes);
        changes = [];
    }

    /// <summary>Waits until the disk holds all that was flushed.</summary>
    public static void Finish() => file?.Finish();

    private static void Set(string key, Preference value)
    {
        if (values.TryGetValue(key, out var known) && known == value) return;
        values[key] = value;
        changes[key] = value;
    }
}
