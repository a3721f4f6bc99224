/*
 * Keeps a breakable machine's state as a JSON record in the LocationSavingObject on its own
 * object. Damage leads to Save, which writes the place, health and broken flag; Load puts them
 * back and sends a broken machine through the same virtual Breaking that a subclass extends for a
 * fresh break. Created has to fetch the saving object first, since without it Save and Remove do
 * nothing.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A machine whose place remembers what is left of it, and that it is broken.</summary>
public abstract class RememberedDeviceController : BreakableController, ISaveable
{
    private LocationSavingObject? iSO;

    public string QuestName = "";

    protected override void Damaged() => Save();

    public virtual void Save() => iSO?.SetSavedState(CreateSaveState());

    public virtual string CreateSaveState() => JsonHelper.WriteRecord(new StationaryDevice_DataSO
    {
        ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", questName = QuestName, position = Position, rotation = Object.Rotation,
        isBroken = isBroken, health = Health,
    });

    public virtual void Load(string? dataJson)
    {
        // With a null or empty record the machine is taken out of the scene, and no field is
        // restored.
        if (string.IsNullOrEmpty(dataJson))
        {
            Object.Destroy();
            return;
        }
        var record = JsonHelper.ReadRecord<StationaryDevice_DataSO>(dataJson);
        iSO?.ID = record.ID;
        record.Place(Object);
        SetHealth(record.health);
        QuestName = record.questName;
        // A record with isBroken false leaves the flag as it stands.
        if (record.isBroken) Breaking();
    }

    public virtual void Remove() => iSO?.RemoveSavedState();

    protected override void Created()
    {
        base.Created();
        iSO = Object.Get<LocationSavingObject>();
    }

    protected override void Started()
    {
        base.Started();
        navObstacle?.Enabled = true;
        // This only logs; the first init below still runs.
        if (iSO is { NeedFirstInit: false }) Log.Error("Ошибка инициализации");
        iSO?.DoFirstInit(this);
        // A wreck starts no distance routine.
        if (isBroken) UnRegister();
        else if (!IsDestroyed) StartRoutine(StationaryCalculateDistanceToPlayer());
    }

    /// <summary>From now on it is a wreck. Also when it is found as one.</summary>
    protected virtual void Breaking()
    {
        isBroken = true;
        UnRegister();
        GetResourceController?.SetOff();
        MovementController.State = BaseMovementController.CharacterState.Dead;
    }
}
