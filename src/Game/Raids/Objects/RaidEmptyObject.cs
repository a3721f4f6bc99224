using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>A part of somebody else's building that the place remembers. By itself it can't be used: a floor, an arch, a chair.</summary>
public class RaidEmptyObject : InteractionObject, ISaveable
{
    private LocationSavingObject? iSO => Object.Get<LocationSavingObject>();

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss) => instrumentDurabilityLoss = 0;

    public void Save()
    {
        if (iSO is not { } saving) return;
        saving.AssingID();
        var record = CreateSaveState();
        record.ID = saving.ID;
        record.namePrefab = saving.namePrefab;
        record.SetPlace(Object);
        saving.SetSavedState(JsonHelper.WriteRecord<object>(record));
    }

    public void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson)) Object.Destroy();
        else Read(dataJson).Place(Object);
    }

    public void Remove() => iSO?.RemoveSavedState();

    internal void JoinRecord() => iSO?.DoFirstInit(this);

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
