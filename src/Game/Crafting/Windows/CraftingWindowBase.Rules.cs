/*
 * Decides whether a craft is allowed and carries out its exchange of parts and gold for results.
 * CanCraftBlueprint runs the checks and tells the player what stands in the way;
 * RemoveRequiredCraftItemsAndCurrency and GiveCraftReward do not check again, so they rely on it
 * having passed. FirstMissing does the counting behind both the check and the message of
 * SayMissing. Source picks the craft's own collection or the inventory, for counting and for
 * removal alike, so that both look in the same place.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

using static Kestrin.Holdfast.CraftingProgressContainer;

namespace Kestrin.Holdfast;

/// <summary>Whether a craft may happen, what it takes and what it gives.</summary>
public abstract partial class CraftingWindowBase
{
    /// <summary>
    /// Stops at the first rule that fails, in the order stats, parts, room, price, and shows the
    /// message for that one alone. It is no silent query; CanRemoveRequiredItems asks about the
    /// parts without a message.
    /// </summary>
    public virtual bool CanCraftBlueprint(CraftInfo craftInfo)
    {
        var blueprint = craftInfo.blueprint;
        var texts = InventoryManager.langDatabase;
        string name = blueprint.nameLocalize;
        // With no stats to test against, the usage requirements are skipped.
        if (ItemUser.Stats is { } hero && Array.Find(blueprint.usageRequirement, needed => !needed.CanUse(hero)) is { } unmet)
            texts.craftingCannotStatNotValid.Show(name, blueprint.description, unmet.stat.statNameLocalize);
        else if (!CanRemoveRequiredItems(craftInfo)) SayMissing(craftInfo);
        else if (!CanAddItemsRewardItems(craftInfo))
        {
            // The key is spelled with U+0421, the Cyrillic letter that looks like a Latin C.
            // Typing a C here would make a different key.
            texts.collectionFull.Show(name, blueprint.description, craftInfo.storeItemsInCollection == null
                ? InventoryLangDatabase.InventoriesAreFull : Translations.Format("Inventory/IsFull_Reward\u0421ollection"));
            ReportRefusal(craftInfo, "Reward collection is full");
        }
        else if (!InventoryManager.CanRemoveCurrency(blueprint.craftingCost, true, craftInfo.category.alsoScanBankForRequiredItems))
            texts.userNotEnoughGold.Show(name, blueprint.description, craftInfo.craftAmount,
                blueprint.craftingCost.ToString(craftInfo.craftAmount, ""));
        else return true;
        return false;
    }

    public virtual bool CanRemoveRequiredItems(CraftInfo craftInfo) => FirstMissing(craftInfo) is null;

    public virtual bool WaitsForParts(CraftInfo craftInfo) => false;

    /// <summary>
    /// For a store, a result of 2 crafted 5 times asks for room for 10.
    /// </summary>
    public virtual bool CanAddItemsRewardItems(CraftInfo craftInfo) => craftInfo.storeItemsInCollection is { } store
        ? store.CanReceive(craftInfo.blueprint.resultItems.Select(row => row with { amount = row.amount * (uint)craftInfo.craftAmount }))
        : InventoryManager.CanAddItems(craftInfo.blueprint.resultItems);

    /// <summary>For one craft of the batch.</summary>
    public virtual void RemoveRequiredCraftItemsAndCurrency(CraftInfo craftInfo)
    {
        foreach (var (item, amount) in craftInfo.blueprint.requiredItems)
            if (Source(craftInfo) is { } source) source.RemoveItem(item.ID, amount);
            else InventoryManager.RemoveItem(item.ID, amount, craftInfo.category.alsoScanBankForRequiredItems);
        Pay(craftInfo.blueprint);
    }

    public virtual void GiveCraftReward(CraftInfo craftInfo)
    {
        var made = InventoryItemUtility.RowsToItems(craftInfo.blueprint.resultItems, abideMaxStackSize: true);
        if (craftInfo.storeItemsInCollection is { } store) store.Receive(made);
        else InventoryManager.AddItems(made);
    }

    /// <summary>How many of an item the craft can draw on.</summary>
    protected virtual uint Available(CraftInfo craftInfo, uint itemID) =>
        Source(craftInfo)?.GetItemCount(itemID) ?? InventoryManager.GetItemCount(itemID, craftInfo.category.alsoScanBankForRequiredItems);

    /// <summary>Names the first thing that is lacking, and how many of it.</summary>
    protected void SayMissing(CraftInfo craftInfo)
    {
        // The pattern does not match null, so no message appears if nothing is lacking; the
        // refusal is reported either way.
        if (FirstMissing(craftInfo) is var (item, lacking))
            InventoryManager.langDatabase.craftingDontHaveRequiredItems
                .Show(item.nameLocalize, item.description, craftInfo.blueprint.nameLocalize, lacking);
        ReportRefusal(craftInfo, "No required items");
    }

    /// <summary>The purse only mirrors the hero's gold, so the price comes off that.</summary>
    protected static void Pay(CraftingBlueprint blueprint)
    {
        // A free blueprint skips the save.
        if (blueprint.craftingCost.amount > 0 && GameManager.Instance is { } game) game.SaveGold(game.gold - blueprint.craftingCost.amount);
    }

    private static void ReportRefusal(CraftInfo craftInfo, string reason)
    {
        if (craftInfo.blueprint.resultItem is { } result)
            GameAnaliticsManager.Instance?.CraftButtonTap(craftInfo.category.name, $"{(ItemName)result.ID}", reason);
    }

    /// <summary>
    /// A collection with useReferences set counts as none, which sends the craft to the inventory.
    /// </summary>
    private static ItemCollectionBase? Source(CraftInfo craftInfo) =>
        craftInfo.removeItemsFromCollection is { useReferences: false } own ? own : null;

    private ItemAmountRow? FirstMissing(CraftInfo craftInfo)
    {
        // Rows of the same item are added up first, since each alone could pass on stock that does
        // not cover them all. Rows of 3 and 2 crafted twice need 10; with 7 at hand, 3 are
        // lacking. The difference is signed, so a surplus falls below zero and does not wrap
        // round.
        foreach (var kind in craftInfo.blueprint.requiredItems.GroupBy(row => row.item))
            if (kind.Sum(row => row.amount) * craftInfo.craftAmount - Available(craftInfo, kind.Key.ID) is > 0 and var lacking)
                return new(kind.Key, (uint)lacking);
        return null;
    }
}
