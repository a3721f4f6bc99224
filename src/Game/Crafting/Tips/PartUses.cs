using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>Tells what a material is good for, so that the player knows what to leave behind.</summary>
public static class PartUses
{
    private const int MostNamed = 3;

    /// <summary>Other categories are for exchanges, raids and wrecks, or have to be found first.</summary>
    private static readonly BlueprintCategory[] trades =
    [
        BlueprintCategory.Weapons, BlueprintCategory.Clothes, BlueprintCategory.Medicine, BlueprintCategory.Resources, BlueprintCategory.Furniture,
        BlueprintCategory.Building, BlueprintCategory.Carpentry, BlueprintCategory.Stonework, BlueprintCategory.Sewing, BlueprintCategory.Furnace,
        BlueprintCategory.Mill, BlueprintCategory.Distiller, BlueprintCategory.SkinDryer, BlueprintCategory.WaterCollector,
    ];

    /// <summary>A sentence; empty for what is eaten, worn or set up.</summary>
    public static string Of(InventoryItemBase item)
    {
        if ((ItemNameCategory?)item.category?.ID is not (ItemNameCategory.Resources or ItemNameCategory.MinedResources or ItemNameCategory.Trash)) return "";
        int level = GameManager.Instance?.LVL ?? 1;
        string[] made = [.. trades.SelectMany(static trade => ItemManager.database.Crafting(trade)?.Offered ?? [])
            .Where(plan => plan is { isFinding: false, specialBlueprint: false, resultItem: not null }
                && Array.Exists(plan.requiredItems, part => part.item.ID == item.ID))
            .OrderBy(plan => Math.Abs(plan.accessLevel - level)).ThenBy(static plan => plan.accessLevel)
            .Select(static plan => plan.resultItem!.nameLocalize).Distinct().Take(MostNamed)];
        if (made.Length > 0) return Translations.Fill(Translations.Format("Inventory/GoesInto"), ("things", string.Join(", ", made)));
        return IsSwapped(item) ? Translations.Format("Inventory/IsSwapped") : "";
    }

    /// <summary>Whether the travelling trader ever asks for it.</summary>
    private static bool IsSwapped(InventoryItemBase item) => InventoryManager.GetBlueprints(BlueprintCategory.Trader)
        .Any(deal => Array.Exists(deal.requiredItems, part => part.item.ID == item.ID));
}
