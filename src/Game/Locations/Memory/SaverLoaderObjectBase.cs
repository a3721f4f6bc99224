using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>
/// Remembers a few named values of an object of the scene. Whoever changes them calls <see cref="Changed"/>; they are read back
/// when the place is ready, before anybody in it starts.
/// </summary>
public abstract class SaverLoaderObjectBase : Component, ISaveable
{
    public sealed class Entry
    {
        public string key = "", value = "";
    }

    public sealed class Entries
    {
        public Entry[] items = [];
    }

    public bool notSave;

    public virtual string SavedDataJson() => "";

    public virtual void LoadData(string data) { }

    /// <summary>Its values are others now.</summary>
    public void Changed() => Save();

    public void Save()
    {
        if (!notSave) Object.Get<LocationSavingObject>()?.SetSavedState(SavedDataJson());
    }

    public void Load(string? dataJson)
    {
        if (dataJson is { Length: > 0 } and not "{}") LoadData(dataJson);
    }

    public void Remove() => Object.Get<LocationSavingObject>()?.RemoveSavedState();

    public static string ToJson(Dictionary<string, string> values) =>
        JsonHelper.WriteRecord(new Entries { items = [.. values.Select(pair => new Entry { key = pair.Key, value = pair.Value })] });

    /// <summary>The later of two equal keys wins.</summary>
    public static Dictionary<string, string> FromJson(string text)
    {
        var values = new Dictionary<string, string>();
        if (text.Length == 0) return values;
        foreach (var entry in JsonHelper.ReadRecord<Entries>(text).items) values[entry.key] = entry.value;
        return values;
    }

    protected override void Created() => LocationManager.LocationManagerInit += Restore;

    protected override void Destroyed() => LocationManager.LocationManagerInit -= Restore;

    private void Restore()
    {
        LocationManager.LocationManagerInit -= Restore;
        if (!notSave && LocationManager.Instance is { isNew: false }) Load(Object.Get<LocationSavingObject>()?.GetSavedState());
    }
}
