using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>What stands at home, as quests count it.</summary>
public static class QuestBuildings
{
    private static List<BuildingItem> Built => GameManager.Instance?.BuildingDataModel.GetAllBuildingItems() ?? [];

    /// <summary>As it was made, or improved since.</summary>
    public static int CountByResult(ItemName item)
    {
        var asked = InventoryManager.GetFurnitureBlueprints().FirstOrDefault(plan => plan.resultItem?.ID == (uint)item);
        return Built.Count(piece => piece.BuildingInventoryItem is var plan && (plan.resultItem?.ID == (uint)item
            || asked != null && plan.improveName == asked.improveName && plan.level > asked.level));
    }

    public static int CountByName(string name) => Built.Count(piece => piece.BuildingInventoryItem.name == name);

    /// <returns>Null when nothing has that unique name.</returns>
    public static float? DurabilityOf(string uniqueName) => Built.Find(piece => piece.uniqueName == uniqueName)?.Durability;
}
