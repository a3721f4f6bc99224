namespace Tavrel.Game.Core;

/// <summary>The keys that were used for one kind of value, in the order of their first use.</summary>
internal sealed class KeyList(string storedUnder, PreferenceKind kind)
{
    private readonly List<string> keys = [];
    private readonly HashSet<string> known = [];
    private bool isChanged;

    public IReadOnlyList<string> Keys => keys;

    public void Add(string key)
    {
        if (!known.Add(key)) return;
        keys.Add(key);
        isChanged = true;
    }

    public void Remove(string key)
    {
        if (!known.Remove(key)) return;
        keys.Remove(key);
        isChanged = true;
    }

    /// <summary>Forgets all keys. The caller deletes the stored list itself.</summary>
    public void Clear()
    {
        keys.Clear();
        known.Clear();
        isChanged = false;
    }

    /// <summary>Keys deleted since are dropped. A damaged list is made anew from what the store holds.</summary>
    public void Read()
    {
        Clear();
        if (!Preferences.Has(storedUnder)) return;
        try
        {
            foreach (string key in XMLHelper.Deserialize<string[]>(Preferences.GetText(storedUnder))) if (Preferences.Has(key)) Add(key);
        }
        catch (InvalidOperationException error)
        {
            Log.Error(error, $"The list of keys {storedUnder} is damaged and was made anew");
            foreach (var (key, value) in Preferences.All) if (value.Kind == kind && !key.StartsWith("_listOfKey")) Add(key);
        }
    }

    public void Write()
    {
        if (!isChanged) return;
        Preferences.SetText(storedUnder, XMLHelper.Serialize(keys.ToArray()));
        isChanged = false;
    }
}
