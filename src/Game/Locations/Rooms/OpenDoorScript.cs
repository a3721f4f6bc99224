/*
 * Started fetches the animator and the sound, hands the door to iSO, and runs DoorOpen if
 * CanInteract is set by then. DoorOpen animates, raises the flag, tells its listeners and saves.
 * Load takes ID, place and flag from a record, but leaves the animation to DoorOpen.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>A door that stays open once it has been opened, on all later visits too.</summary>
public class OpenDoorScript : Component, ISaveable
{
    private Animator animator = null!;
    private SoundSource? audioData;

    public LocationSavingObject? iSO;

    /// <summary>Whether the door is open.</summary>
    public bool CanInteract;

    /// <summary>The door has opened, now or on an earlier visit.</summary>
    public event Action? Opened;

    public void DoorOpen()
    {
        audioData?.Play();
        animator.SetBool("DoorOpen", true);
        // Must precede Save, which writes this flag into the record.
        CanInteract = true;
        Opened?.Invoke();
        Save();
    }

    public virtual void Save() => iSO?.SetSavedState(CreateSaveState());

    public virtual void Load(string? dataJson)
    {
        // Without a record the door is removed from the scene, not reset to shut.
        if (string.IsNullOrEmpty(dataJson))
        {
            Object.Destroy();
            return;
        }

        var record = JsonHelper.ReadRecord<Resource_LocationDataSO>(dataJson);
        iSO?.ID = record.ID;
        record.Place(Object);
        CanInteract = record.canInteract;
    }

    public virtual void Remove() => iSO?.RemoveSavedState();

    public virtual string CreateSaveState()
    {
        var record = new Resource_LocationDataSO { ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", canInteract = CanInteract };
        record.SetPlace(Object);
        return JsonHelper.WriteRecord(record);
    }

    protected override void Started()
    {
        animator = Object.Need<Animator>();
        audioData = Object.Get<SoundSource>();
        iSO?.DoFirstInit(this);
        // This repeats all of DoorOpen, so sound, Opened and saving recur for a door already open.
        if (CanInteract) DoorOpen();
    }
}
