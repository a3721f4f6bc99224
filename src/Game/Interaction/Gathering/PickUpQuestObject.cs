using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

public sealed record PickUpQuestItem(InventoryItemBase pickupItem, int amount = 1);

/// <summary>What a quest has left for the hero. He takes all of it or nothing, so that no part can be lost.</summary>
public sealed class PickUpQuestObject : InteractionObject
{
    public List<PickUpQuestItem> pickUpQuestItems = [];

    /// <summary>What the quest knows it by, unless it was made from a template.</summary>
    public string qusetPrefabName = "";

    public override bool IgnoreAuto => true;

    protected override void Used()
    {
        if (!CanInteract) return;
        if (!InventoryManager.CanAddItems(pickUpQuestItems.Select(entry => new ItemAmountRow(entry.pickupItem, (uint)entry.amount))))
        {
            InventoryManager.SayFull(pickUpQuestItems[0].pickupItem);
            return;
        }

        List<InventoryItemBase> taken = [];
        foreach (var (item, amount) in pickUpQuestItems)
            for (int i = 0; i < amount; i++) InventoryManager.AddItem(item, taken);
        PlayerMainCharacterController.Instance?.NewGear.Add(taken);
        CanInteract = false;
        var saving = Object.Get<LocationSavingObject>();
        saving?.RemoveSavedState();
        QuestBus.Send(this, "Loot:" + (saving?.namePrefab ?? qusetPrefabName));
        DoActionsOnApplyInteraction();
        Object.Destroy();
    }
}
