using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>A part of somebody else's building that the place remembers. By itself it can't be used: a floor, an arch, a chair.</summary>
public class RaidEmptyObject : InteractionObject, ISaveable
{
    private ISavingObject? iSO => Object.Get<ISavingObject>();

    public void Save()
    {
        if (iSO is not { } saving) return;
        var placed = saving as LocationSavingObject;
        placed?.AssingID();
        var record = CreateSaveState();
        record.ID = saving.ID;
        record.namePrefab = placed?.namePrefab ?? "";
        record.SetPlace(Object);
        saving.SetSavedState(JsonHelper.WriteRecord<object>(record));
    }

    public void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson)) Object.Destroy();
        else Read(dataJson).Place(Object);
    }

    public void Remove() => iSO?.RemoveSavedState();

    internal void JoinRecord() => Object.Get<LocationSavingObject>()?.DoFirstInit(this);

    /// <summary>Takes up a state that was kept elsewhere, and stays where it stands.</summary>
    internal void Recall(string dataJson) => Read(dataJson);

    protected virtual PlacedData CreateSaveState() => new RaidBuildingObject_DataSO();
    protected virtual PlacedData Read(string dataJson) => JsonHelper.ReadRecord<RaidBuildingObject_DataSO>(dataJson);

    protected override void Started() => JoinRecord();
}

/// <summary>A piece of roof that rests on no wall, such as an awning.</summary>
public sealed class RaidRoofObject : RaidEmptyObject
{
    protected override PlacedData CreateSaveState() => new RaidBuildingRoofObject_DataSO();
    protected override PlacedData Read(string dataJson) => JsonHelper.ReadRecord<RaidBuildingRoofObject_DataSO>(dataJson);
}
