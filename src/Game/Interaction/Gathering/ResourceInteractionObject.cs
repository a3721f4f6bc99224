using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>Something that is gathered or used up. The place remembers it until then, and forgets it afterwards.</summary>
public abstract class ResourceInteractionObject : InteractionObject, ISaveable
{
    protected LocationSavingObject? iSO;

    /// <summary>Heard when something of it goes into the bag.</summary>
    public SoundClip? SoundTaken;

    public virtual void Save() => iSO?.SetSavedState(CreateSaveState());

    public virtual void Remove() => iSO?.RemoveSavedState();

    /// <summary>A thing of the scene that was used up has left an empty entry, and doesn't come back.</summary>
    public virtual void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson))
        {
            Object.Destroy();
            return;
        }

        var record = JsonHelper.ReadRecord<Resource_LocationDataSO>(dataJson);
        if (iSO != null) iSO.ID = record.ID;
        record.Place(Object);
        CanInteract = record.canInteract;
        QuestName = record.questName;
    }

    public virtual string CreateSaveState() => JsonHelper.WriteRecord(Describe(new Resource_LocationDataSO()));

    public void SendMessage_GetResources(InventoryItemBase item, uint count)
    {
        QuestBus.Send(this, $"GetResource:{item.name}:{count}");
        QuestBus.Send(this, $"GetResourceID:{item.ID}:{count}");
    }

    protected override void Created() => iSO = Object.Get<LocationSavingObject>();

    protected override void Started()
    {
        base.Started();
        iSO?.DoFirstInit(this);
    }

    protected T Describe<T>(T record) where T : Resource_LocationDataSO
    {
        record.ID = iSO?.ID ?? 0;
        record.namePrefab = iSO?.namePrefab ?? "";
        record.questName = QuestName;
        record.canInteract = CanInteract;
        record.SetPlace(Object);
        return record;
    }

    /// <summary>Hands over as many as fit, and tells the player and the quests of just those.</summary>
    protected uint Give(InventoryItemBase item, uint count)
    {
        uint given = 0;
        while (given < count && InventoryManager.CanAddItemLight(item) && InventoryManager.AddItem(item)) given++;
        if (given > 0)
        {
            SoundSource.PlayAt(SoundTaken, Position);
            Status.Instance?.AddItemInfo(item, given);
            SendMessage_GetResources(item, given);
        }

        if (given < count) Status.Instance?.AddLeftLying(item);
        return given;
    }

    /// <summary>A practised hand now and then finds one more: the perk's value is that chance in a hundred.</summary>
    protected static uint WithLuck(uint count, StatDefinition? perk) =>
        Math.Max(1, ItemUser.Stats?.Get(perk) is { } skill && Chance.Percent(skill.currentValue) ? count + 1 : count);

    /// <summary>Nothing more is to be had here: it leaves the hero's choice, the small map and the memory of the place.</summary>
    protected void UseUp()
    {
        CanInteract = false;
        Object.Tag = SceneObject.Untagged;
        GetResourceController?.SetOff();
        Object.Get<MapMarker>()?.hide();
        Remove();
    }
}
