namespace Tavrel.Game.Core;

/// <summary>
/// The way to all stored progress. It remembers which keys were used as what, so that the whole progress can be listed and copied.
/// A key that should stay on this machine goes to <see cref="Preferences"/> directly.
/// </summary>
public static class PlayerPrefsExtend
{
    private static readonly KeyList floats = new("_listOfKeyFloat", PreferenceKind.Float);
    private static readonly KeyList ints = new("_listOfKeyInt", PreferenceKind.Int);
    private static readonly KeyList texts = new("_listOfKeyString", PreferenceKind.Text);
    private static readonly PerRun<GameManager?> outdatedGame = new(() => null);
    private static bool isInitialization, isGathering;

    static PlayerPrefsExtend()
    {
        Preferences.Opened += () => isInitialization = false;
        Preferences.Flushing += WriteKeys;
        XMLHelper.Prepare<string[]>([""]);
    }

    public static IReadOnlyList<string> ListOfKeyFloat => Loaded(floats).Keys;
    public static IReadOnlyList<string> ListOfKeyInt => Loaded(ints).Keys;
    public static IReadOnlyList<string> ListOfKeyString => Loaded(texts).Keys;

    /// <summary>The progress was replaced while the game ran. What that game still holds in memory is no longer stored.</summary>
    public static bool IsReplaced => outdatedGame.Value != null;

    public static bool HasKey(string key) => Preferences.Has(key);

    public static int GetInt(string key, int defaultValue = 0)
    {
        RecordKnown(ints, key);
        return Preferences.GetInt(key, defaultValue);
    }

    public static float GetFloat(string key, float defaultValue = 0)
    {
        RecordKnown(floats, key);
        return Preferences.GetFloat(key, defaultValue);
    }

    public static string GetString(string key, string defaultValue = "")
    {
        RecordKnown(texts, key);
        return Preferences.GetText(key, defaultValue);
    }

    public static void SetInt(string key, int value)
    {
        if (IsReplaced) return;
        Loaded(ints).Add(key);
        Preferences.SetInt(key, value);
    }

    public static void SetFloat(string key, float value)
    {
        if (IsReplaced) return;
        Loaded(floats).Add(key);
        Preferences.SetFloat(key, value);
    }

    public static void SetString(string key, string value)
    {
        if (IsReplaced) return;
        Loaded(texts).Add(key);
        Preferences.SetText(key, value);
    }

    /// <summary>
    /// Seconds since 1970. They are stored as an int without its sign, which lasts until 2106; a small negative mark stays what it is.
    /// </summary>
    public static long GetDate(string key, long defaultValue = 0)
    {
        if (Preferences.All.GetValueOrDefault(key).Kind != PreferenceKind.Int) return defaultValue;
        int stored = GetInt(key);
        return stored < -GameManager.SECONDS_IN_DAY ? unchecked((uint)stored) : stored;
    }

    public static void SetDate(string key, long date) => SetInt(key, unchecked((int)date));

    public static void DeleteKey(string key)
    {
        if (IsReplaced) return;
        InitKeys();
        floats.Remove(key);
        ints.Remove(key);
        texts.Remove(key);
        Preferences.Delete(key);
    }

    public static void DeleteAll()
    {
        ForgetAll();
        Preferences.Flush();
    }

    /// <summary>Everything set until now reaches the disk, together with the items, the place and the lists of keys.</summary>
    public static void Save()
    {
        if (isGathering) return; // a saver that saves: the outer call flushes
        isGathering = true;
        try
        {
            if (!IsReplaced) GameManager.Instance?.WriteDownItems();
        }
        finally
        {
            isGathering = false;
        }
        Flush();
    }

    /// <summary>Like <see cref="Save"/>, but the items and the place are not gathered first.</summary>
    public static void Flush()
    {
        InitKeys();
        Preferences.Flush();
    }

    /// <summary>
    /// Puts another progress, or none, in the place of this one, in one transaction. Until the game state is made anew, nothing else is stored.
    /// </summary>
    /// <param name="write">Sets the keys of the new progress.</param>
    public static void ReplaceAll(Action? write = null)
    {
        outdatedGame.Value = null;
        ForgetAll();
        write?.Invoke();
        Flush();
        outdatedGame.Value = GameManager.Instance;
    }

    public static void InitKeys()
    {
        if (isInitialization) return;
        isInitialization = true;
        floats.Read();
        ints.Read();
        texts.Read();
    }

    private static void ForgetAll()
    {
        floats.Clear();
        ints.Clear();
        texts.Clear();
        Preferences.DeleteAll();
    }

    private static void WriteKeys()
    {
        if (!isInitialization) return;
        floats.Write();
        ints.Write();
        texts.Write();
    }

    private static void RecordKnown(KeyList list, string key)
    {
        if (Preferences.Has(key)) Loaded(list).Add(key);
    }

    private static KeyList Loaded(KeyList list)
    {
        InitKeys();
        return list;
    }
}
