using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>How what the hero doesn't need on the way gets into his boxes.</summary>
public sealed partial class BoxUI
{
    /// <summary>The kinds that the hero has taken out of boxes or left luggage one by one: in this place, and gear in any.</summary>
    private (Scene? Since, HashSet<uint> Kinds) chosen = (null, []);

    /// <summary>Whether he carries anything of no use on the way.</summary>
    public bool HasToPutAway => ForHome.Any();

    /// <summary>Whether <see cref="PutAway"/> would move anything.</summary>
    public bool CanPutAway => Shown is { } box && CanPutAwayWith(box.onlyGives ? null : box);

    /// <summary>Whether <see cref="Stow"/> would move anything.</summary>
    public bool CanStow => CanPutAwayWith(open: null);

    /// <summary>Notes that the player takes this kind of item out himself.</summary>
    public void Choose(InventoryItemBase item)
    {
        if (chosen.Since != Scenes.Active) chosen = (Scenes.Active, [.. chosen.Kinds.Where(static kind => ItemManager.database.items[kind] is EquippableInventoryItem)]);
        chosen.Kinds.Add(item.ID);
    }

    /// <summary>He has put them back.</summary>
    public void TakeBack(IEnumerable<InventoryItemBase> items)
    {
        foreach (var item in items) chosen.Kinds.Remove(item.ID);
    }

    private bool IsChosen(InventoryItemBase item) => (chosen.Since == Scenes.Active || item is EquippableInventoryItem) && chosen.Kinds.Contains(item.ID);

    /// <summary>All that is in the hero's bags, as far as there is room.</summary>
    public void GiveAll()
    {
        if (takesThings) Give(InventoryManager.GetItemInventory(), this);
    }

    /// <summary>The same for a place that is no box.</summary>
    public static void GiveAllTo(ItemCollectionBase storage) => Give(InventoryManager.GetItemInventory(), storage);

    /// <summary>What the hero has no use for on the way, into a place that is no box.</summary>
    public void PutAwayInto(ItemCollectionBase storage) => Give(ForHome, storage);

    private static void Give(IEnumerable<InventoryItemBase> things, ItemCollectionBase storage)
    {
        foreach (var item in things.ToArray())
            if (item.isStorable && storage.CanAddItem(item)) storage.AddItemAndRemove(item);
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

    /// <summary>The same for what has just come, unless he carried some of its kind already.</summary>
    /// <param name="before">The kinds that he carried.</param>
    public void StowNews(HashSet<uint> before)
    {
        if (HomeStock.Boxes.Any() && ForHome.Any(own => !before.Contains(own.ID))) PutAwayWith(open: null, before);
    }

    /// <summary>Whether the bag lacks room for something in an open find, and the hero carries what he would rather leave there.</summary>
    public bool CanLeaveLeast => FirstToLeave.Any(CanAddItem);

    /// <summary>Leaves the least useful things in the find, and takes what they make room for. They aren't lost there, so nobody has to be asked.</summary>
    public void Swap(bool staysOpen)
    {
        (InventoryItemBase Own, InventoryItemBase Find)[] swaps = [.. Swaps];
        Leave([.. swaps.Select(static swap => swap.Own)]);
        TakeAll(staysOpen, first: [.. swaps.Select(static swap => swap.Find)]);
    }

    private void Leave(InventoryItemBase[] least)
    {
        InventoryItemBase[] before = [.. Held];
        string[] left = [.. least.Where(own => AddItemAndRemove(own)).Select(static own => own.nameLocalize)];
        leftBehind.UnionWith(Held.Except(before));
        if (left.Length > 0) InventoryManager.langDatabase.leftBehind.Show(Listed(left), "", Translations.Format("Inventory/LeftHere"));
    }

    /// <summary>As many things stay in an open find, and are named.</summary>
    /// <param name="kept">Kinds of which all stays with him.</param>
    /// <returns>False if there aren't as many, or no room for them. Then nothing has moved.</returns>
    public bool LeaveLeast(int count, uint[] kept)
    {
        if (!isLoot || !takesThings || GetEmptySlotsCount() < count || LeftUnasked.Where(own => !kept.Contains(own.ID)).Take(count).ToArray() is not { } least || least.Length < count) return false;
        Leave(least);
        return true;
    }

    /// <summary>At home, so many things go into boxes with a free slot, and are named.</summary>
    /// <returns>False if there aren't as many, or no room for them. Then nothing has moved.</returns>
    public bool StowLeast(int count, uint[] kept)
    {
        InventoryItemBase[] least = [.. Surplus.Union(LeastMissed).Where(own => own.isStorable && !kept.Contains(own.ID)).Take(count)];
        if (least.Length < count || HomeStock.CountFreeSlots() < count) return false;
        Tell([.. least.Select(static own => (HomeStock.PutAway(own), own.ID))]);
        return true;
    }

    private bool CanPutAwayWith(BoxTrigger? open) => (open != null || HomeStock.Boxes.Any())
        && ForHome.Any(own => open != null && CanAddItem(own) || HomeStock.HasFreeSlot(except: open)
            || open?.ExistItem((int)own.ID) != true && HomeStock.CanJoinAlike(own.ID, except: open));

    /// <summary>Whatever finds no place is named after what has.</summary>
    /// <param name="open">The box that comes before the others, if any does.</param>
    /// <param name="kept">Kinds of which all stays with him.</param>
    private void PutAwayWith(BoxTrigger? open, HashSet<uint>? kept = null)
    {
        InventoryItemBase[] things = [.. ForHome.Where(own => kept?.Contains(own.ID) != true)];
        IEnumerable<InventoryItemBase> StillCarried() => things.Intersect(InventoryManager.GetItemInventory());
        List<(BoxTrigger Taker, uint Kind)> stowed = [];
        foreach (uint kind in things.Select(static own => own.ID).Distinct())
            if (open?.ExistItem((int)kind) != true) stowed.AddRange(HomeStock.JoinAlike(kind, except: open).Select(taker => (taker, kind)));
        bool isForAll = open is { IsEmpty: true };
        foreach (var own in StillCarried().Reverse())
        {
            uint kind = own.ID;
            if (open != null && CanAddItem(own) && HomeStock.Suits(open, own, isForAll))
            {
                AddItemAndRemove(own);
                stowed.Add((open, kind));
            }
            else if (HomeStock.HasFreeSlot(except: open)) stowed.Add((HomeStock.PutAway(own, except: open), kind));
        }
        var texts = InventoryManager.langDatabase;
        string left = Listed(StillCarried().Select(static own => own.nameLocalize), most: stowed.Count > 0 ? 1 : 5);
        if (left.Length > 0 && AnotherBox is { Length: > 0 } wayOut) left += ". " + wayOut;
        if (stowed.Count > 0) Tell(stowed, left);
        else if (left.Length > 0) texts.boxesFull.Show(left);
    }

    /// <summary>
    /// What to do about full boxes: put up the one that he carries; make another, and what it takes; or, without the parts for that but with those to
    /// enlarge one, which.
    /// </summary>
    private static string AnotherBox
    {
        get
        {
            const uint Box = (uint)ItemName.Furniture_Box;
            if (InventoryManager.GetItemCount(Box) > 0) return Words("Inventory/PutUpABox", GameKeys.Build);
            if (InventoryManager.instance?.craftingStandard is not { } book || book.OfferOf(Box) is not (CraftAction.Craft or CraftAction.Learn)) return "";
            var parts = InventoryManager.GetFurnitureBlueprints().First(static plan => plan.resultItem?.ID == Box).requiredItems;
            if (!HomeStock.Has(parts) && LargerSoon is { } larger) return Translations.Fill(Translations.Format("Inventory/EnlargeABox"), ("box", HomeStock.NameOf(larger)));
            string term = book.HasRoomToMake(ItemName.Furniture_Box) ? "Inventory/MakeABox" : "Inventory/RoomForABox";
            return Words(term, GameKeys.Blueprints, string.Join(", ", parts.Select(static part => $"{Translations.InSentence(part.item.nameLocalize)} {HomeStock.Count(part.item.ID)}/{part.amount}")));
        }
    }

    private static BoxTrigger? LargerSoon =>
        HomeStock.WholeBoxes.FirstOrDefault(static box => box.Object.GetInChildren<BuildingController>()?.buildingItem is { } built && UpgradeDialog.CanUpgrade(built));

    private static string Words(string term, string key, string parts = "") =>
        Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(key).Cap()), ("parts", parts));

    /// <summary>What has gone where, in two lines at most. Boxes that have taken weapons, tools or clothes come first: he may want those back.</summary>
    private static void Tell(List<(BoxTrigger Taker, uint Kind)> moved, string left = "")
    {
        const int MostBoxes = 2;
        foreach (var (taker, _) in moved) HomeStock.Know(taker);
        var boxes = moved.Select(static one => (Box: HomeStock.NameOf(one.Taker), Item: ItemManager.database.items[one.Kind]))
            .OrderByDescending(static one => one.Item is EquippableInventoryItem).GroupBy(static one => one.Box, static one => one.Item.nameLocalize).ToArray();
        int named = left.Length > 0 ? 1 : MostBoxes, most = boxes.Length > 1 ? 1 : MostNamed;
        string things = string.Join("; ", boxes.Take(named).Select(box => $"“{box.Key}”: {Listed(box, most)}"));
        int others = boxes.Skip(named).SelectMany(static box => box).Distinct().Count();
        if (others > 0) things = Translations.Fill(Translations.Format("Inventory/InOtherBoxes"), ("things", things), ("count", others));
        if (left.Length > 0) things = Translations.Fill(Translations.Format("Inventory/NoRoomForRest"), ("things", things), ("left", left));
        InventoryManager.langDatabase.stowed.Show(things);
    }

    /// <summary>No more than can be read in passing.</summary>
    public static string Listed(IEnumerable<string> names, int most = 5)
    {
        string[] all = [.. names.Distinct()];
        if (all.Length <= most + 1) return string.Join(", ", all);
        return Translations.Fill(Translations.Format("Inventory/AndMore"), ("things", string.Join(", ", all[..most])), ("count", all.Length - most));
    }
}
