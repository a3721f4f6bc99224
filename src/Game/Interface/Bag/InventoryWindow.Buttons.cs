using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;
using Tavrel.Game.Tutorial;

namespace Tavrel.Inventory;

/// <summary>What the buttons of the bag do. All but sorting are about the chosen slot.</summary>
public sealed partial class InventoryWindow
{
    private (InventoryItemBase? Item, double At) askedOf;

    /// <summary>One slot at a time, of whichever window.</summary>
    public ItemCollectionSlot? selected
    {
        get => field.OrNone();
        set
        {
            if (field == value) return;
            field.OrNone()?.face.IsSelected = false;
            field = value;
            value?.face.IsSelected = true;
        }
    }

    /// <summary>Whether the button of use has anything to do for such an item.</summary>
    public static bool ChooseButtonStatus(InventoryItemBase? item) =>
        item is EquippableInventoryItem or ConsumableInventoryItem or ItemPouchInventoryItem or HoldfastQuestItem || RepairKitUI.IsKit(item);

    /// <summary>The blueprint by which an item of the bag is put up. None away from home, and for all but furniture.</summary>
    public static CraftingBlueprint? FurnitureOf(InventoryItemBase? item) =>
        item != null && BuildingAssistant.Instance != null && InventoryManager.IsInventoryCollection(item.itemCollection)
            ? BuildingAssistant.GetFurnitureBlueprint().Find(blueprint => blueprint.resultItem?.ID == item.ID) : null;

    /// <summary>
    /// With nothing chosen, he puts on or takes in hand all that is better than his. Nothing is once the chosen thing has left its slot: the next press
    /// would be for whatever lies there instead. Only after a parcel is the next of its kind, so that the same key opens them all.
    /// </summary>
    public void ChooseButton()
    {
        if (Settled() is { item: { } item } chosen)
        {
            if (AsksFirst(item)) return;
            chosen.ChooseUse();
            if (chosen.item != item) selected = item is ItemPouchInventoryItem ? SlotOf(InventoryManager.Find(item.ID)) : null;
        }
        else BoxUI.WearBetter(BoxUI.BetterAmong(InventoryManager.GetItemInventory()));
    }

    private static ItemCollectionSlot? SlotOf(InventoryItemBase? item) =>
        item == null ? null : World.FindAll<ItemCollectionSlot>().Find(slot => slot.item == item);

    /// <summary>As the pocket's key does: the first press at medicine that would be wasted, or that a task wants, only asks.</summary>
    private bool AsksFirst(InventoryItemBase item)
    {
        bool insists = askedOf.Item == item && GameTime.RealNow - askedOf.At < Status.SecondsToInsist;
        askedOf = default;
        if (insists || Status.ReasonToKeep(item, GameKeys.UseItem) is not { } reason) return false;
        askedOf = (item, GameTime.RealNow);
        InventoryManager.langDatabase.collectionFull.Show("", "", reason);
        return true;
    }

    public static void BuildButton(CraftingBlueprint furniture)
    {
        GameManager.HideInventoryWindows();
        BuildingAssistant.Instance?.AutoBuildFurniture(furniture);
        Lessons.Tell(lesson => lesson.FurnitureChosen());
    }

    public void MoveButton() => Settled()?.TriggerMove();
    public void SeparateButton() => Settled()?.TriggerUnstack();

    public void DropButton() => Settled()?.TriggerDrop();


    public void SortButton()
    {
        Settled();
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.SortCollection();
    }

    /// <summary>Puts things into the open box, and what stays in the bag closes its ranks.</summary>
    public void PutButton(Action put)
    {
        Settled();
        put();
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.CloseRanks();
    }

    /// <summary>
    /// Makes room, wherever he is. Beside an open find, what he would miss least stays in there, and he takes all the rest. At home, the boxes take what is of
    /// no use on the way. Elsewhere all rubbish is thrown away or, out of a full bag, what he would miss least; but he is asked first.
    /// </summary>
    public void RoomButton()
    {
        if (InventoryManager.instance?.box is not { } box) return;
        Settled();
        if (box.CanLeaveLeast)
        {
            TakeFrom(box, () => box.Swap(staysOpen: !ShowsFind));
        }
        else if (box.CanStow) PutButton(box.Stow);
        else if (box.BinsOnlyRubbish) AskToBin(InventoryManager.langDatabase.confirmationDialogDrop, FirstToBin);
        else AskForRoom();
    }

    private void AskForRoom(Action? then = null) =>
        AskToBin(InventoryManager.langDatabase.confirmationDialogRoom, FirstToBin,
            (InventoryManager.GetCountEmptySlotsInventory() > 0 ? Translations.Format("Inventory/NearlyFull") : InventoryLangDatabase.InventoriesAreFull) + BankObject.Hint, then);

    /// <summary>
    /// After a refusal. At home, things of no use on the way go into a box, and beside an open find whatever he can do without stays there, and what he
    /// has pressed for is done. Elsewhere he is asked first whether to throw away what he would miss least.
    /// </summary>
    /// <param name="places">How many slots are missing.</param>
    /// <param name="things">What they are for.</param>
    /// <param name="kept">Kinds that stay in the bag.</param>
    /// <param name="then">Follows once there is room.</param>
    /// <returns>False if he can do without too little.</returns>
    public static bool MakeRoom(int places, string things, uint[] kept, Action then)
    {
        if (InventoryManager.instance?.box is not { } box) return false;
        if (box.StowLeast(places, kept) || box.LeaveLeast(places, kept))
        {
            then();
            return true;
        }
        InventoryItemBase[] least = [.. box.LeastMissed.Where(own => !kept.Contains(own.ID)).Take(places)];
        if (least.Length < places) return false;
        string needed = Translations.Fill(Translations.Format("Inventory/NeedsSlots"), ("count", places), ("things", things));
        AskToBin(InventoryManager.langDatabase.confirmationDialogRoom, least, needed, then);
        return true;
    }

    /// <summary>
    /// For something that the bag has no room for. At home, his boxes take what is of no use on the way; elsewhere, whoever agrees to throw something away is
    /// back there at once.
    /// </summary>
    public void ShowForRoom()
    {
        if (InventoryManager.instance?.box is { CanStow: true } box)
        {
            box.Stow();
            return;
        }
        Show();
        StartRoutine(Ask());

        IEnumerator<Wait> Ask()
        {
            yield return Wait.Frame; // the question comes over the open bag
            if (window.isVisible) AskForRoom(Close);
        }
    }

    /// <summary>What he can throw away to make room. Whoever has boxes with room needs no bin.</summary>
    public InventoryItemBase[] FirstToBin => Beside == null && InventoryManager.instance?.box is { CanStow: false } box ? [.. box.FirstToBin] : [];

    /// <summary>What is better in a find, in place of what he wears or holds.</summary>
    public void WearButton()
    {
        Settled();
        if (Beside?.collection is not BoxUI box) return;
        box.WearBetter();
        NoteIfClosed();
    }

    /// <summary>On the button that leaves something in an open find, and takes what it had no room for: as much of that as it has room to say.</summary>
    /// <returns>The words, and whether they name both.</returns>
    public static (string Words, bool NameAll) LeaveWords(float room)
    {
        var swaps = InventoryManager.instance!.box!.Swaps.ToArray();
        string left = string.Join(", ", swaps.GroupBy(static swap => Translations.InSentence(swap.Own.nameLocalize))
            .Select(static kind => Times(kind.Key, kind.Sum(static swap => swap.Own.currentStackSize))));
        string taken = string.Join(", ", swaps.Select(static swap => Translations.InSentence(swap.Find.nameLocalize)).Distinct());
        string words = Translations.Fill(Translations.Format("Bag/LeaveAndTake"), ("left", left), ("taken", taken));
        if (Fits(words)) return (words, true);
        words = Translations.Fill(Translations.Format("Bag/Leave"), ("thing", left));
        return (Fits(words) ? words : Translations.Fill(Translations.Format("Bag/LeaveSeveral"), ("count", swaps.Length)), false);

        bool Fits(string words) => Painter.Measure(words, TextStyle.Strong) <= room;
    }

    /// <summary>The line that names what he can do without, and what he gets in its place.</summary>
    public static string SwapLine(BoxUI box) =>
        LeastMissed(box.FirstToLeave) + " " + Translations.Fill(Translations.Format("Bag/TakenInstead"), ("things", BoxUI.Listed(box.Swaps.Select(static swap => swap.Find.nameLocalize), most: 3)));

    /// <summary>The line that names what he can do without.</summary>
    public static string LeastMissed(IEnumerable<InventoryItemBase> least) =>
        Translations.Fill(Translations.Format("Bag/LeastMissed"), ("things", BoxUI.Listed(WithAmounts(least), most: 3)));

    /// <summary>What is better about one thing, and by how much; or which are better, of several.</summary>
    public static string BetterThanWorn(IReadOnlyList<EquippableInventoryItem> gear) => gear is [var one]
        ? Translations.Fill(Translations.Format("Bag/Better/" + InventoryManager.GainOf(one)), ("thing", one.nameLocalize)) + "\n" + InfoBox.AgainstWorn(gear)
        : Translations.Fill(Translations.Format("Bag/BetterThanWorn"), ("things", string.Join(", ", gear.Select(static item => item.nameLocalize))));

    private static void AskToBin(InventoryMessage question, InventoryItemBase[] things, string? finds = null, Action? then = null)
    {
        if (things.Length == 0) return;
        ItemDialog.Confirm(question, things[0], () => { Bin(things); then?.Invoke(); },
            things.Length == 1 ? WithStock(things[0]) : string.Join(", ", WithAmounts(things)), finds);
    }

    /// <summary>Whoever has plenty at home sees why he would miss just this least.</summary>
    private static string WithStock(InventoryItemBase item)
    {
        long stored = HomeStock.Stored(item.ID);
        return stored == 0 ? WithAmounts([item]).Single()
            : Translations.Fill(Translations.Format("Inventory/AlsoAtHome"), ("item", Times(item.nameLocalize, item.currentStackSize)), ("count", stored));
    }

    /// <summary>What goes, with its reasons, and how much of it.</summary>
    private static IEnumerable<string> WithAmounts(IEnumerable<InventoryItemBase> things) =>
        things.GroupBy(WithReason).Select(static kind => Times(kind.Key, kind.Sum(static own => own.currentStackSize)));

    private static string Times(string thing, long amount) => amount > 1 ? $"{thing} × {amount}" : thing;

    /// <summary>With what the player can't see: that he knows a plan, that a task is over, or that he has gear as good.</summary>
    public static string WithReason(InventoryItemBase item) =>
        ReasonAgainst(item) is { } reason ? Translations.Fill(Translations.Format(reason), ("item", item.nameLocalize)) : InventoryManager.NameOf(item);

    private static string? ReasonAgainst(InventoryItemBase item) => item switch
    {
        ConsumableInventoryItem { IsKnownPlan: true } => "Inventory/KnownPlan",
        _ when InventoryManager.instance?.box?.IsLeftFromATask(item) == true => "Inventory/LeftFromATask",
        _ when !BoxUI.IsSpare(item) => null,
        EquippableInventoryItem { DurabilityPercentage: <= BoxUI.NearlyBroken } => "Inventory/WornOut",
        { categoryName: nameof(ItemNameCategory.Clothes) } => "Inventory/NoBetter",
        _ => "Inventory/Spare",
    };

    private static void Bin(InventoryItemBase[] rubbish)
    {
        foreach (var item in rubbish)
        {
            if (item.OrNone()?.itemCollection is not { } bag) continue;
            bag.RemoveItem(item);
            item.Object.Destroy();
        }
        ItemSounds.Play(ItemSounds.Dropped);
    }

    /// <summary>What finds no room lies there until he leaves something for it, or walks on. Held on, the key is for the next find.</summary>
    public void TakeAllButton()
    {
        Settled();
        Controls.TakePress(GameKeys.TakeAll);
        if (Beside?.collection is BoxUI box) TakeFrom(box, () => box.TakeAll());
    }

    /// <summary>The key is held on. The find at which it went down stays open with what doesn't fit; of any later one, a line says what stays in it.</summary>
    private void TakeInPassing()
    {
        TakeAllButton();
        if (!window.isVisible || Beside?.collection is not BoxUI { isLoot: true } box || PlayerMainCharacterController.Instance is { HasGoneOn: false }) return;
        if (ShowsFind) box.SayWhatStays(); // of a large one it has been said
        Close();
    }

    /// <summary>One thing out of a small find, which closes with the last.</summary>
    public void TakeFound(ItemCollectionSlot slot)
    {
        if (slot is not { item: not null, itemCollection: BoxUI box }) return;
        Settled();
        ItemSounds.Play(box.TakeFound(slot.index) ? ItemSounds.Taken : ItemSounds.Refused);
        if (!box.HasSomething) Close();
    }

    private void TakeFrom(BoxUI box, Action take)
    {
        InventoryItemBase[] before = [.. box.Held];
        take();
        NoteIfClosed();
        if (before.Length > 0) ItemSounds.Play(before.Except(box.Held).Any() ? ItemSounds.Taken : ItemSounds.Refused);
    }

    /// <summary>What is still on its way goes back first, since its slot may hold something else afterwards.</summary>
    private ItemCollectionSlot? Settled()
    {
        InventoryUIDragUtility.OnEndDrag(null);
        return selected;
    }
}
