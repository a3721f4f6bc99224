using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>What the place remembers of it.</summary>
public partial class ContainerObject : ISaveable
{
    /// <summary>Under which it is filed. That of a corpse is its character's.</summary>
    public LocationSavingObject? iSO;

    /// <summary>A container with a lock is remembered even when it is empty, or it would lock itself again.</summary>
    protected virtual bool HasLock => false;

    private LocationSavingObject? Identity => iSO ??= this is MonsterLootObject ? null : Object.Get<LocationSavingObject>();

    public void Save() => Identity?.SetSavedState(CreateSaveState());
    public void Remove() => Identity?.RemoveSavedState();

    /// <returns>None for loot that has been taken. One that was empty and shut from the start has to stay shut.</returns>
    public string? CreateSaveState()
    {
        if (boxTrigger is not { } box || box.isLoot && box.IsEmpty && CanInteract && !HasLock) return null;
        var record = new Box_LocationDataSO
        {
            ID = Identity?.ID ?? 0, namePrefab = Identity?.namePrefab ?? "", questName = QuestName, canInteract = CanInteract,
            isLoot = box.isLoot, isGenDynamic = box.isGenDynamic, firstCheck = box.FirstCheck, notSaveWhenEmpty = box.notSaveWhenEmpty,
            showMapMarker = Object.Get<MapMarker>() is { isActive: true }, itemsList = box.CreateSaveItemsFrom(),
        };
        record.SetPlace(Object);
        return JsonHelper.WriteRecord(record);
    }

    /// <summary>Without a record it has been emptied. All else about it stays as the scene placed it.</summary>
    public void Load(string? dataJson)
    {
        if (boxTrigger is not { } box) return;
        if (string.IsNullOrEmpty(dataJson))
        {
            box.FillItems([]);
            box.StopCalling();
            isKnownEmpty = true;
        }
        if (Read<Box_LocationDataSO>(dataJson) is not { } record) return;
        if (Identity is { isStatic: false } identity)
        {
            identity.ID = record.ID;
            record.Place(Object);
        }
        QuestName = record.questName;
        CanInteract = record.canInteract;
        box.FirstCheck = record.firstCheck;
        box.notSaveWhenEmpty = record.notSaveWhenEmpty;
        box.isLoot = record.isLoot;
        box.isGenDynamic |= record.isGenDynamic;
        box.FillItems(record.itemsList);
        if (!record.firstCheck) MarkSearched();
        isLeftByChoice = IsCheked && !box.IsEmpty;
        if (Object.Get<MapMarker>() is not { } marker) return;
        if (record.showMapMarker) marker.show();
        else marker.hide();
    }

    /// <returns>None when there is no record, or a damaged one.</returns>
    internal static T? Read<T>(string? dataJson) where T : class
    {
        T? record = null;
        if (!string.IsNullOrEmpty(dataJson)) LocationManager.Record?.TryRead("a container", () => record = JsonHelper.ReadRecord<T>(dataJson));
        return record;
    }
}
