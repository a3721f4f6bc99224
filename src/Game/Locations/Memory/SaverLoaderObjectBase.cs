using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>
/// Remembers a few named values of an object of the scene. Whoever changes them calls <see cref="Changed"/>; they are read back
/// when the place is ready, before anybody in it starts, or when the object starts if it is switched on later.
/// An object made at run time also stores its template and its place, so that it is made again.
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

    private sealed class SpawnedEntries : PlacedData
    {
        public Entry[] items = [];
    }

    private bool isRestored;

    public bool notSave;

    public virtual string SavedDataJson() => "";

    public virtual void LoadData(string data) { }

    /// <summary>Saves the object, because its values have changed.</summary>
    public void Changed() => Save();

    public void Save()
    {
        if (notSave || Object.Get<LocationSavingObject>() is not { } saving) return;
        saving.SetSavedState(saving.isStatic ? SavedDataJson() : SpawnedRecord(saving));
    }

    public void Load(string? dataJson)
    {
        isRestored = true;
        if (dataJson is not { Length: > 0 } or "{}") return;
        if (Object.Get<LocationSavingObject>() is { isStatic: false }) JsonHelper.ReadRecord<SpawnedEntries>(dataJson).Place(Object);
        LoadData(dataJson);
    }

    public void Remove() => Object.Get<LocationSavingObject>()?.RemoveSavedState();

    public static string ToJson(Dictionary<string, string> values) => JsonHelper.WriteRecord(new Entries { items = EntriesOf(values) });

    /// <summary>The later of two equal keys wins.</summary>
    public static Dictionary<string, string> FromJson(string text)
    {
        var values = new Dictionary<string, string>();
        if (text.Length == 0) return values;
        foreach (var entry in JsonHelper.ReadRecord<Entries>(text).items) values[entry.key] = entry.value;
        return values;
    }

    protected override void Created() => LocationManager.LocationManagerInit += Restore;

    protected override void Started()
    {
        if (LocationManager.Instance is { isInitializationCompleted: true }) Restore();
        if (Object.Get<LocationSavingObject>() is { isStatic: false, namePrefab.Length: > 0 }) Save();
    }

    protected override void Destroyed() => LocationManager.LocationManagerInit -= Restore;

    protected void Restore()
    {
        LocationManager.LocationManagerInit -= Restore;
        if (notSave || isRestored) return;
        if (LocationManager.Record?.TryRead(Name, () => Load(Object.Get<LocationSavingObject>()?.GetSavedState())) == false) Save();
    }

    private string SpawnedRecord(LocationSavingObject saving)
    {
        saving.AssingID();
        var record = new SpawnedEntries { ID = saving.ID, namePrefab = saving.namePrefab, items = EntriesOf(FromJson(SavedDataJson())) };
        record.SetPlace(Object);
        return JsonHelper.WriteRecord(record);
    }

    private static Entry[] EntriesOf(Dictionary<string, string> values) =>
        [.. values.Select(pair => new Entry { key = pair.Key, value = pair.Value })];
}
