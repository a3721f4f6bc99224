using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A machine that the hero can attack and break. Quests are told as of a killed enemy, and its place remembers it.</summary>
public class StationaryDeviceCharacterController : BreakableController, ISaveable
{
    private LocationSavingObject? iSO;

    /// <summary>Plays the break at the trigger "Die".</summary>
    public Animator? BreakingState;

    /// <summary>Swapped as the break begins.</summary>
    public SceneObject? BreakingStateOff, BreakingStateOn;

    /// <summary>Takes the place of the breaking model at the end of its clip.</summary>
    public SceneObject? BrokenState;
    public string QuestName = "";

    protected override void Damaged() => Save();

    public override void Die()
    {
        if (isBroken) return;
        base.Die();
        Breaking();
        QuestBus.Send(this, $"EnemyDead:{LocalizationNameKey}:{Scenes.Active.Name}");
    }

    // ---- Events of the breaking clip ----

    public void SwapContainer()
    {
        BreakingState?.Object.SetActive(false);
        BrokenState?.SetActive(true);
    }

    public void BreakSoundStart() => Object.GetInChildren<SoundSource>()?.Play();

    // ---- Its record ----

    public virtual void Save() => iSO?.SetSavedState(CreateSaveState());

    public virtual string CreateSaveState() => JsonHelper.WriteRecord(new StationaryDevice_DataSO
    {
        ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", questName = QuestName, position = Position, rotation = Object.Rotation,
        isBroken = isBroken, health = Health,
    });

    public virtual void Load(string? dataJson)
    {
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
        if (record.isBroken) Breaking();
    }

    public virtual void Remove() => iSO?.RemoveSavedState();

    protected override void Created()
    {
        base.Created();
        iSO = Object.Get<LocationSavingObject>();
        if (BreakingState != null) animator = BreakingState;
    }

    protected override void Started()
    {
        base.Started();
        navObstacle?.Enabled = true;
        if (iSO is { NeedFirstInit: false }) Log.Error("Ошибка инициализации");
        iSO?.DoFirstInit(this);
        if (isBroken) UnRegister();
        else if (!IsDestroyed) StartRoutine(StationaryCalculateDistanceToPlayer());
    }

    private void Breaking()
    {
        isBroken = true;
        UnRegister();
        BreakingState?.Object.SetActive(true);
        if (BreakingStateOff != null)
        {
            BreakingStateOn?.SetActive(true);
            BreakingStateOff.SetActive(false);
        }
        animator?.SetTrigger("Die");
        GetResourceController?.SetOff();
        MovementController.State = BaseMovementController.CharacterState.Dead;
    }
}
