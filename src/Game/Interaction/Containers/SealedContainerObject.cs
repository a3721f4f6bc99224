/*
 * Keeps a container shut until enough blows have broken the seal, then leaves the hero to the
 * container itself. ApplyInteraction passes a blow to ApplyHit, which calls Unseal once HitCount
 * falls below 1; Unseal fills an empty box, shows the change and saves. ShowState derives from
 * isSealed which of the two objects can be used. Started makes the seal the box's saveableObject,
 * and one record holds both the seal's state and the items.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Interaction;

/// <summary>The chains or boards on a container. They are broken with a tool, and it is they that remember what lies in it.</summary>
public sealed class SealedContainerObject : InteractionObject, ISaveable
{
    private const int ParticlesOfBlow = 10;

    private InstrumentData? currentInstrument;

    public ContainerObject SealedChest = null!;

    /// <summary>What is seen of the seal.</summary>
    public SceneObject? DestroySealObject;
    public Animator? UnsealAnimator;

    /// <summary>What it still stands. On the next visit it is whole again.</summary>
    public int HitCount = 5;

    /// <summary>For each blow.</summary>
    public int Exp = 10;
    public ParticleEmitter? ParticleHit;
    public SoundClip? SoundHit, SoundDestruct;

    public bool isSealed { get; private set; } = true;

    private LocationSavingObject? iSO => Object.Get<LocationSavingObject>();

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        currentInstrument = DataOf(instrument);
        instrumentDurabilityLoss = currentInstrument?.InstrumentDurabilityLoss ?? 0;
        DoActionsOnApplyInteraction();
        // With the seal already broken, the tool's durability loss is still reported and the
        // actions still run, but no experience is given.
        if (isSealed) ApplyHit();
    }

    public void ApplyHit()
    {
        GameManager.Instance?.AddExperience(Exp);
        ParticleHit.OrNone()?.Emit(ParticlesOfBlow);
        // Without tool data a blow takes 1. With a damage of 2 the count goes 5, 3, 1, -1, so the
        // third blow breaks the seal.
        HitCount -= currentInstrument?.InstrumentDamage ?? 1;
        if (HitCount < 1) Unseal();
        // Comes after Unseal, because the sound is chosen by the isSealed it leaves behind: the
        // breaking blow plays SoundDestruct.
        SoundSource.PlayAt(isSealed ? SoundHit : SoundDestruct, Position);
    }

    public void Unseal()
    {
        isSealed = false;
        // Loot has to be in the box before ShowState, which calls StopCalling on an empty one, and
        // before Save, which records the items.
        if (SealedChest.boxTrigger is { IsEmpty: true }) SealedChest.Object.Get<InventoryItemPercentageLootGenerator>()?.GenerateLoot();
        ShowState();
        Save();
    }

    public void Save() => iSO?.SetSavedState(CreateSaveState());
    public void Remove() => iSO?.RemoveSavedState();

    /// <summary>An emptied container has a state too: without one it would come back sealed and full.</summary>
    public string? CreateSaveState()
    {
        if (SealedChest.boxTrigger is not { } box) return null;
        var record = new SealedContainer_DataSO
        {
            ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", questName = QuestName, isSealed = isSealed, itemsList = box.CreateSaveItemsFrom(),
        };
        record.SetPlace(Object);
        return JsonHelper.WriteRecord(record);
    }

    public void Load(string? dataJson)
    {
        if (ContainerObject.Read<SealedContainer_DataSO>(dataJson) is not { } record) return;
        if (iSO is { } identity)
        {
            identity.ID = record.ID;
            identity.namePrefab = record.namePrefab;
        }
        record.Place(Object);
        QuestName = record.questName;
        isSealed = record.isSealed;
        if (SealedChest.boxTrigger is { } box) box.FillItems(record.itemsList);
        else Log.Error("Wrong sealed container settings, check ISO");
    }

    protected override void Started()
    {
        base.Started();
        if (SealedChest.boxTrigger is { } box) box.saveableObject = this;
        if (iSO is { isStatic: true } && LocationManager.IsFresh && SealedChest.Object.Get<BoxInit>() is { isInitialized: false } picked)
            picked.Init();
        iSO?.DoFirstInit(this);
        // Load sets only the fields and the items; what can be seen and used is brought into line
        // with them here.
        ShowState();
    }

    private void ShowState()
    {
        CanInteract = isSealed;
        SealedChest.CanInteract = !isSealed;
        if (isSealed) return;
        SealedChest.MarkSearched();
        DestroySealObject.OrNone()?.SetActive(false);
        UnsealAnimator.OrNone()?.SetTrigger("Unsealed");
        if (SealedChest.boxTrigger is { IsEmpty: true } box) box.StopCalling();
    }
}
