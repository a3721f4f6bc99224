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
    private static bool isInitialization;

    static PlayerPrefsExtend()
    {
        Preferences.Opened += () => isInitialization = false;
        Preferences.Flushing += WriteKeys;
        XMLHelper.Prepare<string[]>([""]);
    }

    public static IReadOnlyList<string> ListOfKeyFloat => Loaded(floats).Keys;
    public static IReadOnlyList<string> ListOfKeyInt => Loaded(ints).Keys;
    public static IReadOnlyList<string> ListOfKeyString => Loaded(texts).Keys;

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
        Loaded(ints).Add(key);
        Preferences.SetInt(key, value);
    }

    public static void SetFloat(string key, float value)
    {
        Loaded(floats).Add(key);
        Preferences.SetFloat(key, value);
    }

    public static void SetString(string key, string value)
    {
        Loaded(texts).Add(key);
        Preferences.SetText(key, value);
    }

    public static void DeleteKey(string key)
    {
        InitKeys();
        floats.Remove(key);
        ints.Remove(key);
        texts.Remove(key);
        Preferences.Delete(key);
    }

    public static void DeleteAll()
    {
        floats.Clear();
        ints.Clear();
        texts.Clear();
        Preferences.DeleteAll();
        Preferences.Flush();
    }

    /// <summary>Everything set until now reaches the disk, together with the items, the place and the lists of keys.</summary>
    public static void Save()
    {
        GameManager.Instance?.WriteDownItems();
        InitKeys();
        Preferences.Flush();
    }

    public static void InitKeys()
    {
        if (isInitialization) return;
        isInitialization = true;
        floats.Read();
        ints.Read();
        texts.Read();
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
