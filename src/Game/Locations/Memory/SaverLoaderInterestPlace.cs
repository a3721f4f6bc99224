/*
 * Stores the site's place and quest name through the saving object beside it, which on start
 * decides whether to read an entry or write the first one.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Remembers where a site stands that was put into the place at run time.</summary>
public sealed class SaverLoaderInterestPlace : Component, ISaveable
{
    private LocationSavingObject? saving;

    public string QuestName { get; set; } = "";

    protected override void Created() => saving = Object.Get<LocationSavingObject>();

    protected override void Started() => saving?.DoFirstInit(this);

    public void Save()
    {
        if (saving == null) return;
        // DoFirstInit assigns a missing number before it calls this, so the record carries the
        // number it is filed under.
        var record = new Resource_LocationDataSO { ID = saving.ID, namePrefab = saving.namePrefab, questName = QuestName };
        record.SetPlace(Object);
        saving.SetSavedState(JsonHelper.WriteRecord(record));
    }

    public void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson))
        {
            Object.Destroy();
            return;
        }

        var record = JsonHelper.ReadRecord<Resource_LocationDataSO>(dataJson);
        // Taking the old number back keeps later saves in the same entry.
        if (saving != null) saving.ID = record.ID;
        record.Place(Object);
        QuestName = record.questName;
    }

    public void Remove() => saving?.RemoveSavedState();
}
