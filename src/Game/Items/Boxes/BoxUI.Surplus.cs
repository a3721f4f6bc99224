using Tavrel.Game.Crafting;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>What the hero doesn't need on the way.</summary>
public sealed partial class BoxUI
{
    /// <summary>With so many of a material at home, nobody misses what he throws away on the way.</summary>
    private const int Plenty = 20;

    /// <summary>In coins for one piece: a police badge is rubbish as well.</summary>
    private const float DearRubbish = 1;

    /// <summary>Also for one piece: stamps, a lipstick, whatever somebody has kept.</summary>
    private const float Dear = 3;

    /// <summary>Gear with no more of its life left is soon replaced.</summary>
    public const float NearlyBroken = 1 / 3f;

    /// <summary>Of rubbish that goes into something, he keeps so many pieces.</summary>
    private const int Handful = 6;

    /// <summary>In percent: he needs nothing to eat or drink for a good while.</summary>
    private const float WellFed = 60;

    /// <summary>From this tier on, gear is a reward, or part of a uniform.</summary>
    private const uint FineTier = 4;

    /// <summary>Kinds that he takes along.</summary>
    private const int Meals = 2, Drinks = 1;

    /// <summary>All that may stay somewhere without a word from him: whatever he has taken by hand in this place he means to take along.</summary>
    private IEnumerable<InventoryItemBase> Carried => InventoryManager.GetItemInventory().Where(own => !IsChosen(own));

    /// <summary>What the hero carries and has no use for on the way, that which he would miss least first.</summary>
    public IEnumerable<InventoryItemBase> Surplus => InOrder(Carried.Where(IsSurplus));

    /// <summary>What of that belongs into a box at home: nothing that bears the mark of a task, and no clothes that are better than his or will soon replace them.</summary>
    private IEnumerable<InventoryItemBase> ForHome => InOrder(Carried.Where(IsForHome).Except(ForSale));

    private bool IsForHome(InventoryItemBase item) =>
        item.isStorable && (IsSurplus(item) || IsSpareFood(item)) && !HasUseFor((ItemName)item.ID)
        && !InventoryManager.IsBetterThanWorn(item) && !IsNextToWear(item);

    /// <summary>
    /// While a task sends him to somebody who buys: what sells best of the spare gear and rubbish that he carries or keeps at home, as much as she takes at once.
    /// </summary>
    private IEnumerable<InventoryItemBase> ForSale => !HasHimSell() ? []
        : InventoryManager.GetItemInventory().Concat(HomeStock.InBoxes).Where(MaySell).OrderByDescending(Scavenger.GetCoins).Take(ScavengerUI.RowSlots);

    /// <summary>Whether it is one of those that he had better take to her.</summary>
    public bool SellsWell(InventoryItemBase item) => HasHimSell() && MaySell(item) && ForSale.Contains(item);

    /// <summary>Whether he could do without it, and somebody pays a whole cap for it.</summary>
    private bool MaySell(InventoryItemBase item) => (item.categoryName == nameof(ItemNameCategory.Trash) || IsSpare(item))
        && Scavenger.Takes(item) && Scavenger.GetCoins(item) >= 1 && !HasUseFor((ItemName)item.ID);

    /// <summary>
    /// Whether he has enough of other kinds with him, of which there is more to eat or drink. What is raw and does him harm is for the fire, not for the way.
    /// </summary>
    private bool IsSpareFood(InventoryItemBase item)
    {
        if (!IsFood(item) || IsWanted((ItemName)item.ID)) return false;
        if (IsHarmful(item)) return true;
        bool isDrink = IsDrink(item);
        return InventoryManager.GetItemInventory().Where(own => IsFood(own) && !IsHarmful(own) && IsDrink(own) == isDrink).GroupBy(static own => own.ID)
            .OrderByDescending(static kind => kind.Sum(static own => own.currentStackSize * MathF.Max(Stat(own, ItemManager.database.Hero.statHunger), Stat(own, ItemManager.database.Hero.statWater))))
            .Skip(isDrink ? Drinks : Meals).Any(kind => kind.Key == item.ID);
    }

    private static bool IsFood(InventoryItemBase item) =>
        (ItemNameCategory?)item.category?.ID is ItemNameCategory.Food or ItemNameCategory.CollectiveFood or ItemNameCategory.CookedFood;

    private static bool IsHarmful(InventoryItemBase food) => Stat(food, ItemManager.database.Hero.statHP) < 0;
    private static bool IsDrink(InventoryItemBase food) => Stat(food, ItemManager.database.Hero.statWater) > Stat(food, ItemManager.database.Hero.statHunger);
    private static float Stat(InventoryItemBase item, StatDefinition? stat) => item.Decorator(stat)?.floatValue ?? 0;

    /// <summary>With him and at home.</summary>
    private static long Owned(InventoryItemBase item) => InventoryManager.GetItemCount(item.ID) + HomeStock.Stored(item.ID);

    /// <summary>What he wears in its place is wearing out and protects no better, or will soon be gone.</summary>
    private static bool IsNextToWear(InventoryItemBase own) => InventoryManager.WornInPlaceOf(own) is { } worn && worn.categoryName == own.categoryName
        && worn.DurabilityPercentage < InventoryManager.HalfWorn && own.DurabilityPercentage > worn.DurabilityPercentage
        && (worn.DurabilityPercentage < NearlyBroken || InventoryManager.ArmourOf(own) >= InventoryManager.ArmourOf(worn));

    /// <summary>
    /// Whether nobody would miss it: rubbish, unless a plan or bench of his takes it and he has only a few; a little of what grows everywhere, and materials of
    /// which there are plenty at home.
    /// </summary>
    public bool IsJunk(InventoryItemBase item) => !HasUseFor((ItemName)item.ID) && (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Trash => item.Coins is > 0 and < DearRubbish && (Owned(item) > Handful || !PartUses.GoesIntoSomething(item)),
        ItemNameCategory.MinedResources when item.Worth() < LittleWorth => true,
        ItemNameCategory.Resources or ItemNameCategory.MinedResources => HomeStock.Stored(item.ID) >= Plenty,
        _ => false,
    };

    /// <summary>
    /// Food, medicine, the best weapons and tools, larger bags and keys stay with him, and so does what a task wants, what mends them, what can be
    /// opened, and bait for his net.
    /// </summary>
    private bool IsSurplus(InventoryItemBase item) => !IsWanted((ItemName)item.ID) && item.Keeping != Keeping.WithHim && item is not ItemPouchInventoryItem && !RepairKitUI.IsKit(item)
        && (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Clothes => item is EquippableInventoryItem { extendBySlots: 0 } ? !IsFilter(item) : !InventoryManager.IsBetterThanWorn(item),
        ItemNameCategory.Resources or ItemNameCategory.MinedResources or ItemNameCategory.Trash or ItemNameCategory.Furniture
            or ItemNameCategory.HomeFurniture or ItemNameCategory.Building or ItemNameCategory.Mechanism => true,
        ItemNameCategory.Weapons => IsSpare(item),
        _ => false,
    };

    /// <summary>Unlike materials, which he may have gathered for something.</summary>
    private bool IsRubbish(InventoryItemBase item) =>
        IsKnownPlan(item) || IsLeftFromATask(item) || IsJunk(item) && item.categoryName == nameof(ItemNameCategory.Trash);

    /// <summary>A task's own thing, and nobody will ask for it any more.</summary>
    public bool IsLeftFromATask(InventoryItemBase item) =>
        item is { isUniqueQuestItem: true, Healing: <= 0, Keeping: Keeping.None } && !HasUseFor((ItemName)item.ID) && IsDoneWith((ItemName)item.ID);

    /// <summary>
    /// Whether the hero won't find another: what somebody has given him to keep, a task's own thing, a plan that he hasn't read yet, or fine gear of which
    /// he has no other, unless he has outgrown it.
    /// </summary>
    private bool IsSingular(InventoryItemBase item) =>
        item.Keeping == Keeping.AtHome || item.isUniqueQuestItem && !IsLeftFromATask(item) || item is ConsumableInventoryItem { IsUnreadPlan: true } || IsFine(item) && !HasTwin(item);

    private static bool IsFine(InventoryItemBase item) => item is EquippableInventoryItem { rarity.ID: >= FineTier } && !IsOutgrown(item);

    private static bool IsKnownPlan(InventoryItemBase item) => item is ConsumableInventoryItem { IsKnownPlan: true };
}
