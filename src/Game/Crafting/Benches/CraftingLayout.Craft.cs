/*
 * Decides whether a blueprint can be made from the grid, makes it once, and describes the bench's
 * work for its effect. Begin calls Craft for each craft that the time away has room for, and
 * Complete calls it when a countdown ends or is cut short. Publish then has the effect's state
 * built anew from the grid, the results and the running time. A generator takes its fuel by the
 * same path but gives nothing.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;

namespace Tavrel.Inventory;

/// <summary>One craft, and what the effects are told of the crafts to come.</summary>
public partial class CraftingLayout
{
    /// <summary>
    /// A craft of 10 seconds takes 8 with coal.
    /// </summary>
    private const float ShareWithCoal = .8f;

    /// <summary>
    /// A generator needs no room for results, only a layout that its grid fulfils.
    /// </summary>
    public bool CanCraft(CraftingBlueprint? blueprint) =>
        blueprint != null && FittingLayout(blueprint) != null && (generator || CanAddItemsReward(blueprint));

    /// <summary>
    /// Also false for a bench without reward slots, which has no collection to receive anything.
    /// </summary>
    public bool CanAddItemsReward(CraftingBlueprint blueprint) =>
        !generator && craftingRewardItemsCollection?.CanReceive(blueprint.resultItems) == true;

    /// <summary>
    /// Coal in any slot counts, and Craft takes it only if the layout asks for it.
    /// </summary>
    public bool IsCoal() => craftingCategory.isHotterWithCoal && craftingItemsCollection.Find((uint)ItemName.Resources_Coal) != null;

    /// <summary>How many of that item lie in that slot.</summary>
    public uint GetItemCount(uint id, uint index) =>
        index < craftingItemsCollection.collectionSize && craftingItemsCollection[index].item is { } item
            && item.ID == id ? item.currentStackSize : 0;

    /// <summary>How many of that item lie done here, with those from the time that it has yet to catch up.</summary>
    public uint CountDone(uint id) => (craftingRewardItemsCollection?.GetItemCount(id) ?? 0)
        + (isLoad && !generator ? Object.Get<CraftingEffect>()?.State?.MadeSince(id) ?? 0 : 0);

    public void StartCraftingEffect() => Object.Get<CraftingEffect>()?.StartShowingEffect(uniqueName);

    /// <summary>At least a second, so that catching up comes to an end.</summary>
    private float Duration() => Math.Max(1, currentBlueprint!.craftingTimeDuration * (IsCoal() ? ShareWithCoal : 1));

    /// <summary>
    /// The first enabled layout wins whose cells all hold enough; more than enough is fine, and
    /// slots that it doesn't name are ignored.
    /// </summary>
    private CraftingBlueprintLayout? FittingLayout(CraftingBlueprint blueprint) => Array.Find(blueprint.blueprintLayouts, layout =>
        layout.enabled && Array.TrueForAll(layout.Required, cell => GetItemCount(cell.Item.ID, cell.Slot) >= cell.Amount));

    /// <summary>
    /// Takes the layout's items, then gives the results.
    /// </summary>
    private void Craft()
    {
        // The grid or the results may have changed since the countdown began; then nothing is
        // taken or given.
        if (!CanCraft(currentBlueprint)) return;
        isMovingItems = true;
        foreach (var (slot, _, amount) in FittingLayout(currentBlueprint!)!.Required) RemoveItem(craftingItemsCollection[slot].item!, amount);
        // Room was checked for the full amounts, and Yield doesn't exceed them.
        ItemAmountRow[] results = generator ? [] : [.. currentBlueprint!.resultItems.Select(row => row with { amount = Yield(row.amount) })];
        craftingRewardItemsCollection?.Receive(InventoryItemUtility.RowsToItems(results, abideMaxStackSize: true));
        isMovingItems = false;
        foreach (var (item, amount) in results) QuestBus.Send(this, $"Craft:{(ItemName)item.ID}:{amount}");
    }

    /// <summary>
    /// With leastYield 2 and 5 at most, it rolls with the bounds 2 and 6; a leastYield of 0, or one
    /// not below the amount, gives the full amount.
    /// </summary>
    private uint Yield(uint most) =>
        craftingCategory.leastYield is > 0 and var least && least < most ? (uint)Chance.Range((int)least, (int)most + 1) : most;

    private void RemoveItem(InventoryItemBase stack, uint amount)
    {
        // A stack that is used up exactly goes the other way, so none of size 0 stays in the grid.
        if (amount < stack.currentStackSize)
        {
            stack.currentStackSize -= amount;
            craftingItemsCollection.Touch();
            return;
        }
        craftingItemsCollection.RemoveItem(stack);
        stack.Object.Destroy();
    }

    private void SaveStateForCraftingEffect()
    {
        if (Object.Get<CraftingEffect>() is not { } effect) return;
        effect.State = CreateSaveStateForCraftingEffect();
        effect.Refresh();
    }

    /// <summary>A bench that stands still has only its results to show.</summary>
    private CraftingEffectState? CreateSaveStateForCraftingEffect()
    {
        var made = craftingRewardItemsCollection;
        if (!isCrafting || FittingLayout(currentBlueprint!) is not { } layout)
            return made is not { isEmpty: false } ? null : new()
            {
                durationOneCraft = 1, rewardsForCraft = [.. made.Held.Select(item => Entry(item, item.currentStackSize, 1))],
            };
        // The start is reckoned back from what is left: of 10 seconds with 4 to go, it lies 6
        // before now.
        return new()
        {
            timeStart = GameManager.CurrentDate - (long)(timeDuration - counter), durationOneCraft = timeDuration,
            itemsForCraft = [.. layout.Required.Select(cell => Entry(cell.Item, GetItemCount(cell.Item.ID, cell.Slot), cell.Amount))],
            rewardsForCraft = [.. currentBlueprint!.resultItems.Select(row => Entry(row.item, made?.GetItemCount(row.item.ID) ?? 0, row.amount))],
        };

        // The last value is the limit for that item: stacks of 20 and 3 reward slots give 60, and
        // no slots count as one.
        CraftingEffectState.Item Entry(InventoryItemBase kind, uint count, uint forOne) =>
            new(kind.ID, count, forOne, generator ? uint.MaxValue : kind.maxStackSize * Math.Max(1, rewardSlots));
    }
}
