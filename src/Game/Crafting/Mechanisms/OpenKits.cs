using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>The kits that stand at home and wait for parts, such as the quad bike, wherever the hero is.</summary>
public static class OpenKits
{
    private static readonly PerRun<Dictionary<ItemName, ItemName>> results = new(() => []);

    /// <param name="result">What it becomes.</param>
    public static void Add(ItemName kit, ItemName result) => results.Value[kit] = result;

    /// <summary>The first kit that takes such a part: its name, how many the hero has for it, and how many it takes.</summary>
    public static (string Name, uint Has, uint Takes)? With(uint part)
    {
        if (GameManager.Instance is not { } game) return null;
        foreach (var piece in game.BuildingDataModel.GetAllBuildingItems())
        {
            if (piece.BuildingInventoryItem.resultItem is not { } kit || !results.Value.TryGetValue((ItemName)kit.ID, out var result)) continue;
            var plan = ItemManager.database.Crafting(BlueprintCategory.Mechanism)!.blueprints.First(plan => plan.resultItems[0].item.ID == (uint)result);
            uint takes = (uint)plan.requiredItems.Where(row => row.item.ID == part).Sum(static row => row.amount);
            if (takes == 0) continue;
            uint has = LaidInto(piece.uniqueName, part) + InventoryManager.GetItemCount(part) + HomeStock.Stored(part);
            return (plan.resultItem!.nameLocalize, Math.Min(has, takes), takes);
        }
        return null;
    }

    public static bool Lack(uint part) => With(part) is { } kit && kit.Has < kit.Takes;

    private static uint LaidInto(string kit, uint part) => Scenes.Active.Name == nameof(SceneName.Home)
        ? World.FindAll<MechanismTrigger>().FirstOrDefault(trigger => trigger.uniqueName == kit)?.craftingItemsCollection.GetItemCount(part) ?? 0
        : (uint)ObjectSaverLoader.GetSaved(kit, box: false).Where(stack => stack.ID == part).Sum(static stack => stack.amount);
}
