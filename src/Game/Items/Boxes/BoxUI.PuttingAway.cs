using Tavrel.Game.Crafting;

namespace Kestrin.Holdfast;

/// <summary>How what the hero doesn't need on the way gets into his boxes.</summary>
public sealed partial class BoxUI
{
    /// <summary>Whether he carries anything of no use on the way.</summary>
    public bool HasToPutAway => ForHome.Any();

    /// <summary>Whether <see cref="PutAway"/> would move anything.</summary>
    public bool CanPutAway => Shown is { } box && CanPutAwayWith(box.onlyGives ? null : box);

    /// <summary>Whether <see cref="Stow"/> would move anything.</summary>
    public bool CanStow => CanPutAwayWith(open: null);

    /// <summary>All that is in the hero's bags, as far as there is room.</summary>
    public void GiveAll()
    {
        if (!takesThings) return;
        foreach (var item in InventoryManager.GetItemInventory())
            if (item.isStorable && CanAddItem(item)) AddItemAndRemove(item);
    }

    /// <summary>
    /// What the hero has no use for on the way. At home it joins its like, in whichever box that lies; the rest goes where its sort is kept, and
    /// into this box if it suits as well as any other. Before a box that only hands things out, all of it goes into the others.
    /// </summary>
    public void PutAway()
    {
        if (Shown is { } box) PutAwayWith(box.onlyGives ? null : box);
    }

    /// <summary>As <see cref="PutAway"/>, without opening a box: at home, each thing goes into whichever has its like, or room.</summary>
    public void Stow() => PutAwayWith(open: null);

    /// <summary>Whether a find is open that takes what the hero would throw away first.</summary>
    public bool CanLeaveLeast => isLoot && takesThings && FirstToBin.Any(CanAddItem);

    /// <summary>It stays in the find in place of going for good, so nobody has to be asked.</summary>
    public void LeaveLeast()
    {
        InventoryItemBase[] least = [.. FirstToBin], before = [.. Held];
        string[] left = [.. least.Where(own => AddItemAndRemove(own)).Select(static own => own.nameLocalize)];
        leftBehind.UnionWith(Held.Except(before));
        if (left.Length > 0) InventoryManager.langDatabase.leftBehind.Show(Listed(left), "", Translations.Format("Inventory/LeftHere"));
        IsLeftOver = false;
    }

    /// <summary>At home, so many things go into boxes with a free slot, and are named.</summary>
    /// <returns>False if there aren't as many, or no room for them. Then nothing has moved.</returns>
    public bool StowLeast(int count)
    {
        InventoryItemBase[] least = [.. Surplus.Where(static own => own.isStorable).OrderBy(own => !IsForHome(own)).Take(count)];
        if (least.Length < count || HomeStock.CountFreeSlots() < count) return false;
        Tell(InventoryManager.langDatabase.stowed, [.. least.Select(static own => (HomeStock.PutAway(own), own.ID))]);
        return true;
    }

    private bool CanPutAwayWith(BoxTrigger? open) => (open != null || HomeStock.Boxes.Any())
        && ForHome.Any(own => open != null && CanAddItem(own) || HomeStock.HasFreeSlot(except: open)
            || open?.ExistItem((int)own.ID) != true && HomeStock.CanJoinAlike(own.ID, except: open));

    /// <summary>Food that he keeps is mentioned, and whatever finds no place is named after what has.</summary>
    /// <param name="open">The box that comes before the others, if any does.</param>
    private void PutAwayWith(BoxTrigger? open)
    {
        bool hasSpareFood = ForHome.Any(IsFood);
        List<(BoxTrigger Taker, uint Kind)> stowed = [];
        foreach (uint kind in ForHome.Select(static own => own.ID).Distinct().ToArray())
            if (open?.ExistItem((int)kind) != true) stowed.AddRange(HomeStock.JoinAlike(kind, except: open).Select(taker => (taker, kind)));
        int joined = open == null ? 0 : stowed.Count;
        bool isForAll = open is { IsEmpty: true };
        foreach (var own in ForHome.Reverse().ToArray())
            if (open != null && CanAddItem(own) && HomeStock.Suits(open, own, isForAll)) AddItemAndRemove(own);
            else if (HomeStock.HasFreeSlot(except: open)) stowed.Add((HomeStock.PutAway(own, except: open), own.ID));
        var texts = InventoryManager.langDatabase;
        string left = Listed(ForHome.Select(static own => own.nameLocalize), most: stowed.Count > 0 ? 2 : 5);
        if (left.Length > 0 && stowed.Count == 0) texts.boxesFull.Show(left);
        else Tell(joined > 0 && joined == stowed.Count ? texts.joinedAlike : texts.stowed, stowed, open == null ? null : HomeStock.NameOf(open), hasSpareFood, left);
    }

    /// <summary>One line, since a second would lie over the title of the bag.</summary>
    private static void Tell(InventoryMessage notice, List<(BoxTrigger Taker, uint Kind)> moved, string? ownTitle = null, bool hasSpareFood = false, string left = "")
    {
        const int MostNamed = 3;
        string[] boxes = [.. moved.Select(static one => HomeStock.NameOf(one.Taker)).Distinct()];
        if (boxes.Length == 0 && hasSpareFood) InventoryManager.langDatabase.foodKept.Show();
        if (boxes.Length == 0) return;
        string things = Listed(moved.Select(static one => ItemManager.database.items[one.Kind].nameLocalize), MostNamed), where = $"“{boxes[0]}”";
        if (left.Length > 0) things = Translations.Fill(Translations.Format("Inventory/NoRoomForRest"), ("things", things), ("left", left));
        else if (hasSpareFood) things = Translations.Fill(Translations.Format("Inventory/FoodKept"), ("things", things));
        if (boxes.Length > 1) where = Translations.Fill(Translations.Format("Inventory/SeveralBoxes"), ("count", boxes.Length));
        else if (boxes[0] == ownTitle) where = Translations.Format("Inventory/AnotherBox");
        notice.Show(things, where);
    }

    /// <summary>No more than can be read in passing.</summary>
    public static string Listed(IEnumerable<string> names, int most = 5)
    {
        string[] all = [.. names.Distinct()];
        if (all.Length <= most + 1) return string.Join(", ", all);
        return Translations.Fill(Translations.Format("Inventory/AndMore"), ("things", string.Join(", ", all[..most])), ("count", all.Length - most));
    }
}
