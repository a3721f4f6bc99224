/*
 * Saves and restores one JSON record for a component of the scene. Created subscribes to
 * LocationManagerInit; when that is raised, JoinRecord hands the component to the
 * LocationSavingObject on the same object. Subclasses turn their state into a record and back
 * through CreateSaveState and Read.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>A part of the scene itself that keeps one record in the place. It has read it before anybody starts.</summary>
public abstract class RaidSceneRecord<T> : Component, ISaveable where T : BaseLocationDataSO
{
    private LocationSavingObject? iSO => Object.Get<LocationSavingObject>();

    public void Save()
    {
        if (iSO is not { } saving) return;
        var record = CreateSaveState();
        record.ID = saving.ID;
        saving.SetSavedState(JsonHelper.WriteRecord(record));
    }

    public void Load(string? dataJson)
    {
        if (!string.IsNullOrEmpty(dataJson)) Read(JsonHelper.ReadRecord<T>(dataJson));
    }

    public void Remove() { }

    protected abstract T CreateSaveState();
    protected abstract void Read(T record);

    protected override void Created() => LocationManager.LocationManagerInit += JoinRecord;
    protected override void Destroyed() => LocationManager.LocationManagerInit -= JoinRecord;

    private void JoinRecord()
    {
        // Unsubscribes first so that a later raise does not join again; the removal in Destroyed
        // then simply finds nothing.
        LocationManager.LocationManagerInit -= JoinRecord;
        iSO?.DoFirstInit(this);
    }
}
