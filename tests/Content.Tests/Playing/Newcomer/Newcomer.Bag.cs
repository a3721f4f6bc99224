/*
 * Runs the newcomer's bag through the game's own windows, by keys, clicks and drags. Loot empties
 * an opened box and trades cheap things for wanted ones; Tend then opens parcels, puts on better
 * gear, fills the pocket and meets his needs through Meet. Both act through Handle, which opens
 * the bag and clears interruptions first. The set of needed items is shared: Loot adds to it, and
 * IsWanted, TakeAll and Tend obey it.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>His bag: what he takes, wears, eats and stores.</summary>
internal sealed partial class Newcomer
{
    private static readonly string[] needs = ["Health", "Water", "Hunger"];

    private static InventoryUI Bag => InventoryWindow.Instance!.inventory;
    private static BoxUI Box => InventoryManager.instance!.box!;
    private static bool IsBagOpen => InventoryWindow.Instance!.window.isVisible;
    private static InventoryItemBase? Weapon => InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);

    /// <summary>
    /// Gear is listed piece by piece with its condition, other things as one sum: stacks of 3 and 2
    /// become 5.
    /// </summary>
    public static string List(IEnumerable<InventoryItemBase?> items) => string.Join(", ", items.OfType<InventoryItemBase>()
        .GroupBy(item => item.nameLocalize).Select(like => like.First() is EquippableInventoryItem
            ? $"{like.Key} {string.Join('/', like.Select(item => $"{item.DurabilityPercentage:0%}"))}"
            : $"{like.Sum(item => item.currentStackSize)} {like.Key}"));

    /// <summary>
    /// For health, an item's healing over time comes before its plain stat; a missing item or stat
    /// counts as 0.
    /// </summary>
    private static float Stat(InventoryItemBase? item, string name) =>
        name == "Health" && item is { Healing: > 0 and var healing } ? healing
            : item?.stats.FirstOrDefault(stat => stat.stat?.statName == name)?.floatValue ?? 0;

    /// <summary>A dressing is at work, so another one has to wait.</summary>
    private static bool IsMending => InventoryManager.GetCurrentSkillbarItem() is ConsumableInventoryItem { Lock: > 0 };

    private static float Punch(InventoryItemBase? weapon) => Stat(weapon, "Damage") * Stat(weapon, "Attack Speed");
    /// <summary>
    /// The 1 makes even gear without useful stats worth more than an empty slot, which is 0.
    /// </summary>
    public static float Worth(InventoryItemBase? item) =>
        item is EquippableInventoryItem gear ? 1 + Punch(gear) + Stat(gear, "Armor") + gear.extendBySlots : 0;

    /// <summary>
    /// Food that costs health is refused, however well it fills or quenches.
    /// </summary>
    private static bool Helps(InventoryItemBase item, string need) =>
        item is ConsumableInventoryItem && Stat(item, need) >= (need == "Health" ? 10 : 4) && Stat(item, "Health") >= 0;

    /// <summary>Radiation stays until he takes something for it, and no dressing heals what it has spoilt.</summary>
    private static bool IsCure(InventoryItemBase item) => item is ConsumableInventoryItem && Stat(item, "Radiation") <= -10;

    private bool IsWanted(InventoryItemBase item) =>
        needed.Contains((ItemName)item.ID) || item is EquippableInventoryItem || needs.Any(need => Helps(item, need));

    /// <summary>The smallest stack goes first: that makes room.</summary>
    private static InventoryItemBase? Best(string need) =>
        Bag.Held.Append(InventoryManager.GetCurrentSkillbarItem()).Where(item => item != null && Helps(item, need))
            .MinBy(item => item!.currentStackSize * Stat(item, need));

    /// <summary>
    /// An empty slot is worth 0, so gear for it is better at once.
    /// </summary>
    private static bool IsBetter(InventoryItemBase item) =>
        item is EquippableInventoryItem gear && gear.GetBestEquipToCollection() is { } hero && Worth(item) > Worth(gear.GetBestEquipSlot(hero)?.item);

    private static string SlotOf(InventoryItemBase item)
    {
        // Indexes begin at 0 and slot names at 1, so index 0 is Slot 1.
        if (item.itemCollection == Bag) return $"Inventory/Slot {item.index + 1}";
        return item.itemCollection == Box ? $"Box/Slot {item.index + 1}" : "UI_Item_Pocket";
    }

    private void Handle(string how, InventoryItemBase item, string rest = "")
    {
        // Listening may close the bag or switch the window, so it is opened again until nothing
        // interrupts. He may die meanwhile, hence the check afterwards.
        do
        {
            if (!IsBagOpen || InventoryWindow.Instance!.ShowsFind) game.Press(GameKeys.Bag);
            game.Wait(0.5f);
        } while (Listen());
        if (!Hero.IsDead && IsBagOpen) game.Do($"{how} {SlotOf(item)}{rest}");
    }

    private void CloseBag()
    {
        Listen();
        if (IsBagOpen) game.Press(Key.Escape);
        game.Wait(0.3f);
    }

    /// <summary>Takes all, and leaves the cheapest of his things in exchange for what he needs.</summary>
    private void Loot(params ItemSet[] sought)
    {
        needed.UnionWith(sought.Select(set => set.item));
        game.Wait(Reading);
        Listen();
        if (!IsBagOpen) return;
        // Counted before anything is taken, since the box is emptied afterwards.
        foreach (var item in Box.Held.Where(IsWanted)) Diary.Count("found " + item.nameLocalize, (int)item.currentStackSize);
        if (PlansAhead) TakeTheBest();
        else TakeAll();
        CloseBag();
    }

    private void TakeAll()
    {
        game.Press(Key.R);
        if (Box.Held.Any()) Diary.Count("bag full");
        foreach (var item in Box.Held) Diary.Count("left " + item.nameLocalize, (int)item.currentStackSize);
        // What didn't fit is swapped for the unwanted stack of least total value: five at 2 coins
        // (10) go before one at 12. The copy is needed because each drag changes the box.
        foreach (var item in Box.Held.Where(IsWanted).ToArray())
            if (Bag.Held.Where(own => !IsWanted(own)).MinBy(own => own.Coins * own.currentStackSize) is { } cheapest)
                Handle("drag", item, " to " + SlotOf(cheapest));

        // What a quest needs is worth more than spare gear and food.
        foreach (var item in Box.Held.Where(item => needed.Contains((ItemName)item.ID)).ToArray())
            if (Bag.Held.Where(own => !needed.Contains((ItemName)own.ID)).MinBy(own => own.Coins * own.currentStackSize) is { } spare)
                Handle("drag", item, " to " + SlotOf(spare));
    }

    private void Tend()
    {
        foreach (var parcel in Bag.Held.OfType<ItemPouchInventoryItem>().Where(_ => Bag.GetEmptySlotsCount() > 3).ToArray()) Handle("right", parcel);
        foreach (var lesson in Bag.Held.Where(item => PlansAhead && IsWholeLesson(item) && !needed.Contains((ItemName)item.ID)).ToArray())
            Handle("right", lesson);
        // Best first, and each piece is judged again on its turn: once the best is worn, weaker
        // ones of its kind no longer pass.
        foreach (var gear in Bag.Held.OrderByDescending(Worth).ToArray())
            if (!keepsGear && IsBetter(gear)) Handle("right", gear);
        if (InventoryManager.GetCurrentSkillbarItem() == null && Best("Health") is { } dressing) Handle("drag", dressing, " to UI_Item_Pocket");
        Meet("Water", () => State.water < (isCareful ? 60 : 20));
        Meet("Hunger", () => State.hunger < (isCareful ? 60 : 20));
        // Cures have negative values, so the smallest is the strongest.
        Meet("Radiation", () => State.radiation >= 10, () => Bag.Held.Where(IsCure).MinBy(item => Stat(item, "Radiation")));
        // The limit stays 15 below his present maximum, as he could not heal past that: with a
        // maximum of 50 it is 35, not 70.
        Meet("Health", () => State.HP < MathF.Min(isCareful ? 70 : 40, State.GetMaxEHP() - 15));
        // A second try with lower demands: anything that gives some health will do, unless he is
        // nearly full.
        Meet("Health", () => State.HP < MathF.Min(60, State.GetMaxEHP() - 15) && State.hunger < 95,
            () => Best("Health") ?? Bag.Held.FirstOrDefault(item => Stat(item, "Health") > 0));
        CloseBag();
    }

    private void Meet(string need, Func<bool> isFelt, Func<InventoryItemBase?>? choice = null)
    {
        // The choice is made anew for each bite, as stacks run out. Eight bites at most keep a
        // need that can't be met from looping for ever.
        for (int bites = 0; bites < 8 && isFelt() && !IsHunted && (choice != null ? choice() : Best(need)) is { } item; bites++)
        {
            Diary.Count("used " + item.nameLocalize);
            if (item.itemCollection == Bag) Handle("right", item);
            else
            {
                // Not in the bag means in the pocket, which is used by its key with the bag
                // closed.
                CloseBag();
                game.Press(GameKeys.Pocket);
            }
            // Waits until the healing is over, 3.1 seconds for one of 3, so that the need is
            // measured after its effect.
            game.Wait(MathF.Max(1, item.SecondsToHeal + 0.1f));
        }
    }
}
