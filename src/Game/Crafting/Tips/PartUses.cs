using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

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

    /// <summary>What is made and mended with it, and how many lie at home already; empty for what is eaten, worn or set up.</summary>
    public static string Of(InventoryItemBase item)
    {
        if (!IsMaterial(item)) return "";
        List<string> lines = [MadeOf(item)];
        if (MendsTheHouse(item)) lines.Add(Translations.Format("Inventory/MendsHouse"));
        if (HomeStock.WhereStored(item.ID) is { } stored) lines.Add(stored);
        return string.Join('\n', lines.Where(static line => line.Length > 0));
    }

    /// <summary>What is made with it; empty for what is no material.</summary>
    public static string GoesInto(InventoryItemBase item) => IsMaterial(item) ? MadeOf(item) : "";

    private static bool IsMaterial(InventoryItemBase item) =>
        (ItemNameCategory?)item.category?.ID is ItemNameCategory.Resources or ItemNameCategory.MinedResources or ItemNameCategory.Trash;

    /// <summary>What waits for it at home comes first, then what he knows how to make, and of that what he hasn't put up yet and is nearest to his level.</summary>
    private static string MadeOf(InventoryItemBase item)
    {
        var kit = OpenKits.With(item.ID);
        int level = GameManager.Instance?.LVL ?? 1;
        string[] made = [.. PlansWith(item).OrderBy(static plan => CraftingWindowStandard.BookOffer(plan).Action is CraftAction.NeedLevel or CraftAction.Learn)
            .ThenBy(static plan => QuestBuildings.CountByResult((ItemName)plan.resultItem!.ID) > 0)
            .ThenBy(plan => Math.Abs(plan.accessLevel - level)).ThenBy(static plan => plan.accessLevel)
            .Select(static plan => plan.resultItem!.nameLocalize).Distinct()];
        if (made.Length == 0 && kit == null) made = [.. MachinesWith(item).Distinct()];
        if (kit is var (waiting, has, takes)) made = [$"{waiting} {has}/{takes}", .. made];
        if (made.Length > 0) return Translations.Fill(Translations.Format("Inventory/GoesInto"), ("things", BoxUI.Listed(made, MostNamed)));
        return IsSwapped(item) ? Translations.Format("Inventory/IsSwapped") : "";
    }

    private static IEnumerable<CraftingBlueprint> PlansWith(InventoryItemBase item) =>
        trades.SelectMany(static trade => ItemManager.database.Crafting(trade)?.Offered ?? [])
            .Where(plan => plan is { isFinding: false, specialBlueprint: false, resultItem: not null }
                && Array.Exists(plan.requiredItems, part => part.item.ID == item.ID));

    private static IEnumerable<string> MachinesWith(InventoryItemBase item) => (ItemManager.database.Crafting(BlueprintCategory.Mechanism)?.blueprints ?? [])
        .Where(plan => plan.resultItem != null && Array.Exists(plan.requiredItems, part => part.item.ID == item.ID))
        .Select(static plan => plan.resultItem!.nameLocalize);

    /// <summary>Whether the hero knows how to make something of it, or a bench of his does.</summary>
    public static bool GoesIntoSomething(InventoryItemBase item) => PlansWith(item).Any();

    /// <summary>
    /// Whether so many are too few for something that the hero has learned to make and doesn't have yet, or for what a bench of his makes for that.
    /// </summary>
    public static bool IsLacking(InventoryItemBase item, long owned) => IsMaterial(item)
        && (IsTooLittle(item.ID, owned) || PlansWith(item).Any(static plan => IsMaterial(plan.resultItem!) && IsTooLittle(plan.resultItem!.ID, Owned(plan.resultItem.ID))));

    private static bool IsTooLittle(uint part, long owned) => ItemManager.database.craftingCategories.SelectMany(static page => page?.blueprints ?? [])
        .Any(plan => plan is { playerLearnedBlueprint: true, accessPoints: > 0, resultItem: not null }
            && Array.Exists(plan.requiredItems, row => row.item.ID == part && row.amount > owned) && CraftingWindowStandard.IsLearned(plan) && IsStillToMake(plan.resultItem!));

    /// <summary>Gear that is better than his, and what he hasn't put up yet.</summary>
    private static bool IsStillToMake(InventoryItemBase thing) => Owned(thing.ID) == 0 && (ItemNameCategory?)thing.category?.ID switch
    {
        ItemNameCategory.Clothes or ItemNameCategory.Weapons => InventoryManager.IsBetter(thing),
        ItemNameCategory.Furniture or ItemNameCategory.HomeFurniture or ItemNameCategory.Building => QuestBuildings.CountByResult((ItemName)thing.ID) == 0,
        _ => false,
    };

    private static long Owned(uint item) => InventoryManager.GetItemCount(item) + HomeStock.Stored(item);

    /// <summary>Whether it is only good for being collected and swapped.</summary>
    public static bool IsKeepsake(InventoryItemBase item) => IsSwapped(item) && !GoesIntoSomething(item);

    /// <summary>Whether something at home is half worn or worse, and takes such a part.</summary>
    private static bool MendsTheHouse(InventoryItemBase item) => GameManager.Instance?.BuildingDataModel.GetAllBuildingItems()
        .Exists(piece => piece.Durability < piece.BuildingInventoryItem.maxDurability / 2
            && Array.Exists(piece.BuildingInventoryItem.requiredItems, part => part.item.ID == item.ID)) == true;

    /// <summary>Whether the travelling trader ever asks for it.</summary>
    private static bool IsSwapped(InventoryItemBase item) => InventoryManager.GetBlueprints(BlueprintCategory.Trader)
        .Any(deal => Array.Exists(deal.requiredItems, part => part.item.ID == item.ID));
}
