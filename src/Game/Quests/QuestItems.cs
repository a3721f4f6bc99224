using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Game.Quests;

/// <summary>What the hero owns, as quests count it.</summary>
public static class QuestItems
{
    /// <param name="withHome">Also what lies in the boxes at home, wherever he is.</param>
    public static uint Count(int itemID, bool withHome = false)
    {
        uint carried = InventoryManager.GetItemCount((uint)itemID);
        return withHome ? carried + HomeStock.Stored((uint)itemID) : carried;
    }

    /// <summary>With what does as well in a hand-over.</summary>
    public static uint CountServing(ItemName item, bool withHome = false) =>
        Count((int)item, withHome) + (InPlaceOf(item) is { } better ? Count((int)better, withHome) : 0);

    public static uint CountInPocket(ItemName item) =>
        InventoryManager.GetCurrentSkillbarItem() is { } pocketed && pocketed.ID == (uint)item ? pocketed.currentStackSize : 0;

    /// <summary>As <see cref="CountServing"/>.</summary>
    public static uint CountServingInPocket(ItemName item) => CountInPocket(item) + (InPlaceOf(item) is { } better ? CountInPocket(better) : 0);

    /// <summary>What he could put from his pocket into the bag, with <see cref="TakeOutOfPocket"/>.</summary>
    public static uint CountToTakeOut(ItemName item) =>
        InventoryManager.GetCurrentSkillbarItem() is { } pocketed && InventoryManager.CanAddItemLight(pocketed) ? CountInPocket(item) : 0;

    /// <summary>Whoever asks for it now gets it, from the bag or the pocket.</summary>
    public static bool IsAtHand(ItemSet set) => CountServing(set.item) + CountServingInPocket(set.item) >= set.amount;

    public static bool AreAtHand(IEnumerable<ItemSet> sets) => sets.All(IsAtHand);

    /// <summary>Whether the hero has these items to hand over, with <see cref="Take"/>.</summary>
    public static bool Serve(IEnumerable<ItemSet> sets, bool withHome = false) => sets.All(set => CountServing(set.item, withHome) >= set.amount);

    /// <summary>
    /// Hands these over, out of the bag and then the pocket. What does as well is only taken when there is too little of what was asked for.
    /// </summary>
    public static void Take(ItemSet set)
    {
        uint carried = Remove(set.item, (uint)set.amount), lacking = (uint)set.amount - carried;
        if (carried > 0 && ItemManager.database[set.item] is { } kind) Status.Instance?.AddHandedOver(kind, carried);
        if (lacking > 0 && InPlaceOf(set.item) is { } better) Remove(better, lacking);
    }

    private static uint Remove(ItemName item, uint amount)
    {
        uint removed = InventoryManager.RemoveItem(item, amount);
        return removed == amount ? amount : removed + (InventoryManager.Pocket?.RemoveItem((uint)item, amount - removed) ?? 0);
    }

    /// <summary>The better kind, which nobody refuses.</summary>
    private static ItemName? InPlaceOf(ItemName item) => item == ItemName.Heal_Bandages ? ItemName.Heal_DisinfectantBandages : null;

    public static bool Has(IEnumerable<ItemSet> sets, bool withHome = false) => sets.All(set => Count((int)set.item, withHome) >= set.amount);

    /// <summary>Some of these are missing in his bag, and in his pocket there are some. The pocket doesn't count.</summary>
    public static bool AreInPocket(IEnumerable<ItemSet> sets, bool withHome = false) => InventoryManager.GetCurrentSkillbarItem() is { } pocketed
        && sets.Any(set => (uint)set.item == pocketed.ID && CountServing(set.item, withHome) < set.amount);

    /// <summary>Moves items that are asked for from the hero's pocket into his bag, as far as the bag lacks them and has room.</summary>
    public static void TakeOutOfPocket(IEnumerable<ItemSet> sets)
    {
        if (InventoryManager.GetCurrentSkillbarItem() is not { itemCollection: { } pocket } pocketed) return;
        long lacking = sets.Where(set => (uint)set.item == pocketed.ID).Sum(static set => set.amount) - CountServing((ItemName)pocketed.ID);
        uint taken = (uint)Math.Clamp(lacking, 0, pocketed.currentStackSize);
        if (taken == 0 || !InventoryManager.CanAddItem(new ItemAmountRow(pocketed, taken))) return;
        if (taken == pocketed.currentStackSize) InventoryManager.AddItemAndRemove(pocketed);
        else if (InventoryManager.AddItem(ItemPieces.Of(pocketed, taken)))
        {
            pocketed.currentStackSize -= taken;
            pocket.NotifyItemRemoved(pocketed, pocketed.ID, pocketed.index, taken);
            pocket[pocketed.index].Repaint();
        }
    }
}
