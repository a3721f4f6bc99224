using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Building;

/// <summary>Repairing, and clearing ruins.</summary>
public sealed partial class BuildingAssistant
{
    private const int MostAlignments = 8;

    /// <summary>The sum of their durability, from 0 to 100. An empty list has 0.</summary>
    public static float GetRealDurabilityPercent(IReadOnlyCollection<BuildingItem> items) =>
        items.Count == 0 ? 0 : (float)Math.Clamp(100.0 * items.Sum(item => item.Durability) / MostDurability(items), 0, 100);

    public static int GetDurabilityPercent(IReadOnlyCollection<BuildingItem> items) => (int)GetRealDurabilityPercent(items);

    /// <summary>How many of a resource a repair takes out of the bag.</summary>
    public static uint Taken(InventoryItemBase item, float amount) => Math.Min((uint)MathF.Ceiling(amount), InventoryManager.GetItemCount(item.ID));

    /// <summary>Takes what the hero has of the price, never more.</summary>
    /// <param name="newDurability">The percentage points that are bought.</param>
    public void RepairBuiltItems(List<BuildingItem> items, Dictionary<InventoryItemBase, float> requiredResources, float price, int newDurability,
        ConfirmRepairBuildingWndController.PriceType priceType)
    {
        int target = GetDurabilityPercent(items) + newDurability;
        if (target >= 100) items.ForEach(item => item.Durability = item.BuildingInventoryItem.maxDurability);
        else
        {
            IncreaseDurablity(items, OnePercent(items) * newDurability);
            AlignDurabilityValue(items, target);
        }
        BuildingDataModel.SaveCollection();

        if (priceType == ConfirmRepairBuildingWndController.PriceType.Gold)
        {
            var game = GameManager.Instance!;
            game.SpendGold(MathF.Min(price, game.gold));
            GameAnaliticsManager.Instance?.RepairBuildingWithGold(items[0].blueprintName, items.Count, newDurability, (int)price);
        }
        else
        {
            foreach (var (item, amount) in requiredResources)
                if (Taken(item, amount) is > 0 and var taken) InventoryManager.RemoveItem(item.ID, taken);
            GameAnaliticsManager.Instance?.RepairBuildingWithResources(items[0].blueprintName, items.Count, newDurability);
        }
        QuestBus.Send(this, "Repaired:" + items[0].blueprintName);
        ReDrawBuiltItems(items);
    }

    /// <summary>Each gets the share; what one can't take passes to the next, from the soundest to the worst.</summary>
    public static void IncreaseDurablity(List<BuildingItem> items, float share)
    {
        float carry = 0;
        foreach (var item in items.OrderByDescending(item => item.Durability).ToArray())
        {
            float wanted = item.Durability + share + carry;
            item.Durability = wanted;
            carry = wanted - item.Durability;
        }
    }

    public static void DecreaseDurablity(List<BuildingItem> items, float share) => items.ForEach(item => item.Durability -= share);

    /// <summary>Brings the whole percentage to the target. It aims just above it, since rounding can swing round the exact value for ever.</summary>
    public static void AlignDurabilityValue(List<BuildingItem> items, int target)
    {
        for (int round = 0; round < MostAlignments && GetDurabilityPercent(items) != target; round++)
        {
            float step = (target + 0.01f - GetRealDurabilityPercent(items)) * OnePercent(items);
            if (step > 0) IncreaseDurablity(items, step);
            else DecreaseDurablity(items, -step);
        }
    }

    /// <summary>Clears a ruin. Of each thing that it was made of or held, 20 to 79 in 100 come back; what the bag can't take is mailed.</summary>
    public void RemoveDestroyedObject(BuildingItem item)
    {
        if (Drawn(item) is not { } built) return;
        var blueprint = item.BuildingInventoryItem;
        built.buildingItemGO.Get<ObjectSaverLoader>()?.Save(anyway: false);
        var materials = blueprint.requiredItems.Where(row => item.Kind == CraftingBlueprint.ConstructionTypes.Construction || row.amount >= 2);
        var contents = ObjectSaverLoader.GetSaved(item.uniqueName, built.buildingItemGO.Get<IInventoryItemContainer>() != null);
        foreach (var kind in materials.Select(row => (ID: (int)row.item.ID, row.amount))
            .Concat(contents.Select(stack => (ID: (int)stack.ID, amount: (uint)stack.amount))).GroupBy(part => part.ID))
        {
            int count = (int)Math.Round(Chance.Range(20, 80) * kind.Sum(part => part.amount) / 100.0);
            while (count > 0 && InventoryManager.AddItem((ItemName)kind.Key)) count--;
            if (count > 0) StoreMailBox.NewMailItem(kind.Key, count, true);
        }
        RemoveBuildingItemGameObject(built);
    }

    private static float MostDurability(IEnumerable<BuildingItem> items) => items.Sum(item => item.BuildingInventoryItem.maxDurability);

    /// <summary>The share of each that raises the whole by one percentage point.</summary>
    private static float OnePercent(List<BuildingItem> items) => MostDurability(items) / items.Count / 100;
}
