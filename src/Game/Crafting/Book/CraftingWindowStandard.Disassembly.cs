/*
 * Turns an item from the bag back into parts. The wear of the chosen item sets a range for each
 * part; a click draws an amount from each range, checks the room, removes one item and only then
 * gives the parts. Afterwards the list is rebuilt with nothing selected, and the drawn amounts
 * stay in partsReceived, which turns the offer into a notice.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The dismantling desk: a thing from the bag gives some of its parts back, and fewer the more worn it is.</summary>
public sealed partial class CraftingWindowStandard
{
    /// <summary>What the last thing gave, until another is chosen. Parts that it didn't give have the amount 0.</summary>
    public ItemAmountRow[]? partsReceived { get; private set; }

    /// <summary>The parts that the chosen thing can give.</summary>
    public IEnumerable<(InventoryItemBase Part, uint Least, uint Most)> partsOffered => Chosen is not { } item ? []
        : from row in currentBlueprint!.requiredItems
          let range = GetDisassembleAmount(row, item.DurabilityPercentage)
          where range.Most > 0
          select (row.item, range.Least, range.Most);

    private InventoryItemBase? Chosen => selected < 0 ? null : entries[selected].item.OrNone();

    /// <param name="left">The share of its durability that the thing has left.</param>
    public static (uint Least, uint Most) GetDisassembleAmount(ItemAmountRow row, float left)
    {
        // The perk is in percentage points and is added to the share itself: 10 lifts .75 to .85,
        // which then counts as hardly worn.
        left += Math.Max(0, ItemUser.Stats?.Get(ItemManager.database.Hero.craftingPerk_SalvagingWearoutEffectReduction)?.currentValue ?? 0) / 100;
        bool isSpecial = row.item.ID is >= 239 and <= 242 or >= 264 and <= 269; // weapon parts and bases
        // For an amount of 2, most is 2 (1.5 rounded) and fifth is 1 (.4 rounded up). A share from
        // .8 gives exactly 2; one above .2 gives 0 to 2, or 1 to 2 if special; a lower one gives 0
        // to 1, or exactly 1 if special.
        uint most = (uint)MathF.Round(.75f * row.amount), fifth = (uint)MathF.Ceiling(.2f * row.amount);
        if (left >= .8f) return (most, most);
        if (left > .2f) return (isSpecial ? fifth : (uint)MathF.Round(.2f * row.amount), most);
        return (isSpecial ? fifth : 0, fifth);
    }

    public void OnDisassembleButtonClicked()
    {
        if (Chosen is not { itemCollection: { } bag } item) return;
        ItemAmountRow[] drawn =
            [.. partsOffered.Select(part => new ItemAmountRow(part.Part, (uint)Chance.Range((int)part.Least, (int)part.Most + 1)))];
        var parts = Array.FindAll(drawn, row => row.amount > 0);
        // Only the last of a stack frees its slot, so only then does it count towards the room.
        ItemAmountRow[] leaves = item.currentStackSize > 1 ? [] : [ItemAmountRow.Whole(item)];
        if (!HasRoomFor(parts, leaves))
        {
            // This draw is dropped; the next click draws anew.
            Refuse(item, parts, leaves);
            return;
        }
        var name = (ItemName)item.ID;
        if (item.currentStackSize > 1)
        {
            item.currentStackSize--;
            bag.NotifyItemRemoved(item, item.ID, item.index, 1);
        }
        else
        {
            bag.RemoveItem(item);
            item.Object.Destroy();
        }
        // Comes after the removal, because the room was reckoned with the slot of the last one
        // already free.
        Give(parts);
        ItemSounds.Play("item-breaks");
        GameAnaliticsManager.Instance?.StartCrafting(table!.category.name, (int)name, $"{name}", "make out");
        QuestBus.Send(this, $"DisassembleTrash:{name}:1");

        entries.Clear();
        entries.AddRange(DisassemblyEntries());
        selected = -1;
        partsReceived = drawn;
        NotifyRepaint();
    }

    private (CraftAction, string) DisassemblyOffer()
    {
        if (Chosen != null) return (CraftAction.Disassemble, "");
        if (partsReceived != null) return (CraftAction.Notice, "Inventory/ItemsSentToBackpack_Label");
        return default;
    }

    private static IEnumerable<BlueprintEntry> DisassemblyEntries() =>
        InventoryManager.GetItemInventory().Where(item => item.PartsBlueprint != null).Select(item => new BlueprintEntry(item.PartsBlueprint!, item));
}
