using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Tutorial;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>What goes from the box into the bag, onto the hero or into his pocket, and what stays behind for it.</summary>
public sealed partial class BoxUI
{
    /// <summary>In caps for the whole stack, such as ten logs.</summary>
    private const int LittleWorth = 6;

    /// <summary>For what is worth so many times more, the hero may want to leave something.</summary>
    private const int WorthASwap = 2;

    /// <summary>A notice of more things no longer fits on one line.</summary>
    private const int MostNamed = 3;

    /// <summary>Whether taking all would put something on him.</summary>
    public bool WouldDressHim => Shown != null && Held.Any(item => FreePlaceFor(item) != null);

    /// <summary>
    /// Puts on what is worn nowhere yet and takes the rest: what a task asks for, then better clothes, then the dearest, and rubbish last. In a
    /// full bag, begun stacks, the pocket and a larger bag take what they can, and the rest stays where it is.
    /// </summary>
    /// <param name="staysOpen">Also once nothing that he wants is left in it.</param>
    /// <param name="first">For these he has made room.</param>
    public void TakeAll(bool staysOpen = false, params InventoryItemBase[] first)
    {
        if (Shown is not { } box) return;
        isFound = false;
        var before = Counted();
        var worn = InventoryManager.WornNow;
        Lessons.Tell(lesson => lesson.TakingAll());
        TakeCurrencies();
        var (found, putIn) = ForTheTaking();
        news.Clear();
        foreach (var item in found)
            if (PutOn(item)) Lessons.Tell(lesson => lesson.ItemPutOn(item));
        PackAll(first);
        PackAll(found);
        if (Held.Intersect(found).Any() && PutOnLargerBag()) PackAll(found);
        PackAll(putIn);
        TellPutOn(worn, before);
        TellTaken(before);
        PlayerMainCharacterController.Instance?.NewGear.Add(found);
        InventoryItemBase[] stays = [.. Held.Intersect(found)];
        if (stays.Length > 0 && InventoryWindow.Instance is not { ShowsFind: true }) SayFull(stays); // the panel of a small find names what stays, and why

        if (box.uniqueName == "box_car" && PlayerPrefsExtend.GetInt(CarHint) == 0)
        {
            PlayerPrefsExtend.SetInt(CarHint, 1);
            EventManager.TriggerEvent("TakeAllFromCarEvent");
        }
        Lessons.Tell(lesson => lesson.TookAll());
        if (stays.Length == 0 && !staysOpen && (box.isLoot || box.onlyGives)) window.Hide();
    }

    /// <summary>As <see cref="Take(uint)"/>, while the bag isn't on show: a line says what has gone into it.</summary>
    public bool TakeFound(uint slot)
    {
        if (this[slot].item is not { } item) return false;
        var before = Counted();
        var worn = InventoryManager.WornNow;
        Choose(item);
        bool isTaken = Take(slot);
        TellPutOn(worn, before);
        TellTaken(before);
        PlayerMainCharacterController.Instance?.NewGear.Add([item]);
        return isTaken;
    }

    private Dictionary<uint, long> Counted() =>
        Held.GroupBy(static item => item.ID).ToDictionary(static kind => kind.Key, static kind => kind.Sum(static item => item.currentStackSize));

    /// <summary>Whoever takes all of a find at once may not have seen what was in it. What he left behind when he died he knows.</summary>
    private void TellTaken(Dictionary<uint, long> before)
    {
        if (!isLoot && Shown is not { onlyGives: true } || Shown is { IsOfHero: true }) return;
        var left = Counted();
        foreach (var (id, count) in before.OrderByDescending(kind => IsAskedFor((ItemName)kind.Key)))
        {
            if (count - left.GetValueOrDefault(id) is not (> 0 and var taken) || ItemManager.database[(ItemName)id] is not { } item) continue;
            Status.Instance?.AddItemInfo(item, (uint)taken);
            string? task = item.isUniqueQuestItem ? TaskFor((ItemName)id) : null;
            if (task != null) Status.Instance?.AddKey(item.nameLocalize, Translations.Fill(Translations.Format("Inventory/WantedFor"), ("task", task)));
            else if (item.categoryName == nameof(ItemNameCategory.CardAccess)) Status.Instance?.AddKey(item.nameLocalize, item.description);
        }
    }

    /// <summary>What he now wears and didn't before comes first, and isn't counted among the finds as well.</summary>
    private static void TellPutOn(EquippableInventoryItem[] before, Dictionary<uint, long> found)
    {
        foreach (var item in InventoryManager.WornNow.Except(before).OrderByDescending(static item => item.extendBySlots))
        {
            uint old = before.FirstOrDefault(own => own.equipmentType == item.equipmentType)?.extendBySlots ?? 0;
            string term = item.extendBySlots > old ? "Hud/NewBag" : item.equipmentType?.equipmentName == EquipmentName.Weapon ? "Hud/InHand" : "Hud/PutOn";
            Status.Instance?.ItemFeed?.Add(new(Translations.Fill(Translations.Format(term), ("item", item.nameLocalize), ("count", item.extendBySlots - old)),
                Icon: item.Picture));
            if (found.ContainsKey(item.ID)) found[item.ID]--;
        }
    }

    /// <summary>
    /// What the hero has just put into a find himself comes last, and only if there is room for it after all. What he was told is left here for something
    /// else stays, unless nothing else is there. In a box of his own, what others have put there comes alone.
    /// </summary>
    private (InventoryItemBase[] Found, InventoryItemBase[] PutIn) ForTheTaking()
    {
        if (TakesOnlyNews) return ([.. Held.Where(news.Contains)], []);
        InventoryItemBase[] all = [.. Held], found = Array.FindAll(all, contents.Contains);
        return isLoot && found.Length > 0 ? (found, [.. all.Except(found).Except(leftBehind)]) : (all, []);
    }

    private void PackAll(InventoryItemBase[] found)
    {
        var inOrder = Held.Intersect(found).OrderByDescending(item => IsAskedFor((ItemName)item.ID)).ThenByDescending(InventoryManager.IsBetterThanWorn)
            .ThenBy(static item => item.categoryName == nameof(ItemNameCategory.Trash) || IsKnownPlan(item) || IsSpare(item))
            .ThenByDescending(IsLacking).ThenByDescending(static item => item.Worth());
        foreach (var item in inOrder.ToArray())
            if (Take(item)) Lessons.Tell(lesson => lesson.ItemPacked(item));
    }

    public void TakeCurrencies()
    {
        foreach (var money in currenciesGroup.lookups)
        {
            if (money.amount <= 0 || !InventoryManager.AddCurrency(money.currency!.ID, money.amount)) continue;
            if (money.currency == ItemManager.database.currencies[0])
                GameManager.Instance?.SaveGold(InventoryManager.GetCurrencyCount(money.currency.ID));
            money.amount = 0;
        }
    }

    private static EquippableSlot? FreePlaceFor(InventoryItemBase? item) =>
        item is EquippableInventoryItem { MaxDurability: > 0 } gear && gear.GetBestEquipToCollection() is { } character
        && gear.GetBestEquipSlot(character) is { item: null } place ? place : null;

    /// <summary>Better clothes can still be worn from where they lie, and whoever reads that needs no room for them.</summary>
    private static void SayFull(params InventoryItemBase[] stays)
    {
        InventoryItemBase[] better = [.. stays.Where(InventoryManager.IsBetterThanWorn)];
        if (better.Length > 0) Say("Inventory/WearFromHere", better);
        else InventoryManager.SayFull(stays);
    }

    /// <summary>What stays in a find that he has passed in haste.</summary>
    public void SayWhatStays() => Say("Inventory/StaysHere", Held);

    /// <summary>He walks off from a find, and leaves in it what a task asks for or what is better than his own.</summary>
    public void SayWhatHeMisses()
    {
        InventoryItemBase[] missed = [.. Held.Where(item => IsAskedFor((ItemName)item.ID) || InventoryManager.IsBetterThanWorn(item))];
        if (isLoot && missed.Length > 0) Say("Inventory/NotTaken", missed);
    }

    private static void Say(string term, IEnumerable<InventoryItemBase> things) =>
        InventoryManager.langDatabase.collectionFull.Show(Listed(things.Select(InventoryManager.NameOf), MostNamed), "", Translations.Format(term));

    /// <summary>More of the medicine that he has in his pocket goes there, unless a task wants it: tasks count what is in the bag.</summary>
    /// <returns>Whether nothing is left of it.</returns>
    private bool JoinsPocket(InventoryItemBase item)
    {
        if (item.Healing <= 0 || IsWanted((ItemName)item.ID) || InventoryManager.GetCurrentSkillbarItem() is not { itemCollection: { } pocket } own) return false;
        uint slot = item.index;
        return own.ID == item.ID && MergeAddTradeSlots(slot, pocket, own.index, item.currentStackSize) && this[slot].item == null;
    }

    /// <summary>It goes onto the begun stacks that the hero carries, as much of it as they take.</summary>
    /// <returns>Whether nothing is left of it.</returns>
    private bool FillUp(InventoryItemBase item, bool alsoPocket)
    {
        uint slot = item.index;
        foreach (var own in InventoryManager.FindAll(item.ID).Append(alsoPocket ? InventoryManager.GetCurrentSkillbarItem() : null).ToArray())
        {
            if (own?.itemCollection is { } bag) MergeAddTradeSlots(slot, bag, own.index, item.currentStackSize);
            if (this[slot].item == null) return true;
        }
        return false;
    }

    /// <summary>Of the bags that he carries or has found, when the one on his back has run out of room. The old one is carried in it.</summary>
    private bool PutOnLargerBag()
    {
        var larger = LargerBag(Held);
        return larger?.GetBestEquipToCollection() is { } character && larger.GetBestEquipSlot(character) is { } back && larger.Equip(back);
    }

    private static EquippableInventoryItem? LargerBag(IEnumerable<InventoryItemBase?> found) =>
        InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag) is not EquippableInventoryItem worn ? null
        : InventoryManager.GetItemInventory().Concat(found).OfType<EquippableInventoryItem>()
            .Where(own => own.extendBySlots > worn.extendBySlots && own.GetBestEquipToCollection() != null).MaxBy(static own => own.extendBySlots);

    /// <summary>Whether <see cref="TakeAll"/> would bring anything.</summary>
    public bool HasRoomForSome
    {
        get
        {
            if (currenciesGroup.lookups.Exists(static money => money.amount > 0)) return true;
            var (found, putIn) = ForTheTaking();
            InventoryItemBase[] wanted = [.. found, .. putIn];
            return wanted.Length > 0 && (InventoryManager.GetCountEmptySlotsInventory() > 0 || LargerBag(Held) != null
                || Array.Exists(wanted, static find => FreePlaceFor(find) != null || RoomOnStacks(find) > 0 || InventoryManager.FitsIntoPocket(find)));
        }
    }

    /// <summary>Whether he could leave something in the find for so many things that a task asks for.</summary>
    public bool WouldMakeRoom(BoxTrigger? find, int wanted) =>
        LargerBag(find?.items ?? []) != null || LeftUnasked.Count() >= wanted;
}
