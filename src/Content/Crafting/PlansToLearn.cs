namespace Tavrel.Content.Crafting;

/// <summary>Why a plan is worth a look or a point now. The last reason is the best.</summary>
internal enum WorthLearning { Nothing, HasParts, IsBetter, IsAskedFor }

/// <summary>What the task in hand has him make, and the few plans, of all that he could learn, that would help him most now.</summary>
internal static class PlansToLearn
{
    private const int Most = 3;

    /// <summary>One of each page at most.</summary>
    public static (CraftingBlueprint Plan, WorthLearning Why)[] Suggested(CraftingWindowStandard book) =>
    [
        .. book.craftingCategories.Select(page => book.Page(page).Select(plan => (Plan: plan, Why: plan == book.wanted.Blueprint ? WorthLearning.IsAskedFor : WorthOf(plan)))
                .OrderByDescending(static one => one.Why).ThenByDescending(static one => one.Plan.accessLevel).FirstOrDefault())
            .Where(static one => one.Why != WorthLearning.Nothing).OrderByDescending(static one => one.Why).Take(Most),
    ];

    /// <summary>Where he makes what is too fine to be made by hand.</summary>
    public static ItemName DeskFor(InventoryItemBase item) => (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Clothes => ItemName.Furniture_ArmorsDeskTier2,
        ItemNameCategory.Weapons when item.weaponType == WeaponType.Range => ItemName.Furniture_WeaponsShootingDeskTier2,
        ItemNameCategory.Weapons => ItemName.Furniture_WeaponsMeleeDeskTier2,
        _ => ItemName.Furniture_MedicalTable,
    };

    private static WorthLearning WorthOf(CraftingBlueprint plan)
    {
        if (CraftingWindowStandard.BookOffer(plan).Action != CraftAction.Learn || plan.accessPoints > GameManager.Instance!.points) return WorthLearning.Nothing;
        var item = plan.resultItem!;
        if (QuestBook.WhoHasHimMake((ItemName)item.ID) != null) return WorthLearning.IsAskedFor;
        if (!CanBeMade(item)) return WorthLearning.Nothing;
        if (InventoryManager.IsBetter(item)) return WorthLearning.IsBetter;
        bool isNew = item is not EquippableInventoryItem && HomeStock.Stored(item.ID) == 0 && CraftingViews.Standing(plan) == 0;
        return isNew && Array.TrueForAll(plan.requiredItems, static part => HomeStock.Count(part.item.ID) + HomeStock.OutOfReach(part.item.ID) >= part.amount)
            ? WorthLearning.HasParts : WorthLearning.Nothing;
    }

    /// <summary>By hand, or at a desk that stands at home and is good enough.</summary>
    private static bool CanBeMade(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem || item.rarity is not { ID: > 1 and var tier }) return true;
        string desk = $"{DeskFor(item)}"[..^1];
        return GameManager.Instance!.BuildingDataModel?.GetAllBuildingItems()
            .Exists(piece => piece.BuildingInventoryItem.resultItem is { } built && built.name.StartsWith(desk, StringComparison.Ordinal) && built.rarity?.ID >= tier) == true;
    }
}
