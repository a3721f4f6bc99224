/*
 * Redraws the words and buttons of the bag only when something they depend on has changed.
 * LateFrame gathers that into a tuple, compares it with the one last shown, and on a difference
 * fills the title and text, the button that makes room, and those for using, moving, dropping and
 * separating. Changes that the tuple can't reveal clear it through the Changed events, which
 * forces a redraw. UseOf also serves BoxPanel, for its button that puts on better clothes.
 */
using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>Says which item is chosen, and keeps the buttons to what can be done with it.</summary>
public sealed class BagButtons : Component
{
    /// <summary>Beside the name of what is chosen.</summary>
    private const float RoomToLeave = 190;

    /// <summary>
    /// What the buttons were last drawn for; null forces the next LateFrame to draw them anew.
    /// Anything new that the drawing depends on must go in here or clear it.
    /// </summary>
    private (InventoryItemBase? Item, ItemCollectionBase? In, uint Count, float Durability, bool HasBox, bool IsFed, bool IsWatered, int Free)? shown;

    public Button chooseButton = null!, moveButton = null!, separateButton = null!, dropButton = null!, stowButton = null!;
    public Tooltip stowWords = null!;
    public Label title = null!, text = null!;

    /// <summary>What is put on or taken off leaves as many free slots as before.</summary>
    protected override void Started()
    {
        InventoryWindow.Instance?.inventory.Changed += () => shown = null;
        InventoryManager.instance?.box?.Changed += () => shown = null;
    }

    protected override void SwitchedOn()
    {
        shown = null;
        // Draws at once instead of leaving the old words until the frame's own call.
        LateFrame();
    }

    protected override void LateFrame()
    {
        // Leaves before shown is set, so the next frame tries again.
        if (InventoryWindow.Instance is not { } bag || GameManager.Instance is not { } game) return;
        var item = bag.selected?.item;
        // Hunger and water enter only as full or not: going from 41 to 42 redraws nothing,
        // reaching 100 does, since food may then be refused.
        var now = (item, item?.itemCollection, item?.currentStackSize ?? 0, item?.durability ?? 0, HasBox: bag.Beside != null, game.hunger >= 100, game.water >= 100,
            Free: (int)InventoryManager.GetCountEmptySlotsInventory());
        if (shown == now) return;
        shown = now;

        // Empty whenever something is chosen, so the methods below may take a filled array to mean
        // that nothing is.
        EquippableInventoryItem[] better = item != null ? [] : [.. BoxUI.BetterAmong(InventoryManager.GetItemInventory())];
        // With no box beside the bag the call yields null, which differs from false, so a chosen
        // item then counts as at hand.
        bool isAtHand = item != null && bag.Beside?.MayHandle(item) != false;
        Describe(item, better, now.Free, now.HasBox);
        OfferRoom(bag, now.HasBox);
        OfferUse(item, better, isAtHand, now.HasBox);
        OfferMove(item, bag);

        dropButton.IsUsable = isAtHand;
        dropButton.WhyNot = item == null ? "Bag/ChooseFirst" : "Bag/TakeFirst";
        // Without an item the comparison with null is false, so the button is off.
        separateButton.IsUsable = isAtHand && item?.currentStackSize > 1 && item.itemCollection != bag.skillbar;
        separateButton.WhyNot = isAtHand ? "Bag/OnlyStacks" : dropButton.WhyNot;
        chooseButton.WhyNot = isAtHand ? "Bag/NoUse" : dropButton.WhyNot;
    }

    /// <param name="better">What the hero carries and would be better off wearing, while nothing is chosen.</param>
    private void Describe(InventoryItemBase? item, EquippableInventoryItem[] better, int free, bool hasBox)
    {
        title.Text = item?.nameWithTier ?? Translations.Format("Bag/NothingChosen");
        title.Color = item != null ? Palette.Bone : Palette.Ash;
        if (item != null) text.Text = EffectsOf(item) + item.description + WhetherDoneWith(item);
        else if (free == 0) text.Text = HowToMakeRoom(hasBox);
        else if (better.Length == 0) text.Text = Translations.Format("Bag/HowToChoose");
        else text.Text = InventoryWindow.BetterThanWorn(better);
    }

    private void OfferUse(InventoryItemBase? item, EquippableInventoryItem[] better, bool isAtHand, bool hasBox)
    {
        bool isFurniture = InventoryWindow.FurnitureOf(item) != null;
        // With nothing chosen the button speaks for the first of the better things.
        if (better.Length > 0) chooseButton.Term = UseOf(better[0]);
        else chooseButton.Term = isFurniture ? "Bag/Place" : UseOf(item);
        // The && binds first, so being at hand matters only to the last case; furniture and better
        // gear are usable regardless.
        chooseButton.IsUsable = isFurniture || better.Length > 0 || isAtHand && InventoryWindow.ChooseButtonStatus(item);
        chooseButton.Kind = hasBox || WouldRefuse(item) ? ButtonKind.Plain : ButtonKind.Main;
        chooseButton.Action = better.Length > 0 || item is EquippableInventoryItem ? GameKeys.Wear : GameKeys.UseItem;
        // Beside an open box the key is left out, because BoxPanel may give TakeAll to its own
        // button.
        chooseButton.Key = hasBox ? Key.None : Controls.Actions[GameKeys.TakeAll][0];
    }

    /// <summary>Into the open box and out of it, or else between bag and pocket.</summary>
    private void OfferMove(InventoryItemBase? item, InventoryWindow bag)
    {
        bool isOthers = item != null && !WindowRules.IsHeros(item.itemCollection);
        // A box that only hands out still lets its own things be taken; what is the hero's can't
        // be put into it. With no box, anything chosen can be moved.
        moveButton.IsUsable = item != null && (bag.Beside is not { TakesItems: false } || isOthers);
        moveButton.WhyNot = item == null ? "Bag/ChooseFirst" : "Inventory/OnlyHandsOut_Label";
        if (bag.Beside != null) moveButton.Term = isOthers ? "Bag/Take" : "Bag/PutIn";
        else moveButton.Term = item is null || item.itemCollection == bag.inventory ? "Bag/ToPocket" : "Bag/ToBag";
    }

    /// <summary>One key makes room everywhere, and its button says how.</summary>
    private void OfferRoom(InventoryWindow bag, bool hasBox)
    {
        var box = InventoryManager.instance!.box!;
        (string? Icon, string Term, string Words)? way = null;
        // The first way that fits wins: leaving something in the box, then stowing if none is
        // open, then the bin. The empty term marks words that are worked out below.
        if (box.CanLeaveLeast) way = (null, "", "Bag/LeaveWords");
        else if (!hasBox && box.CanStow) way = ("container", "Bag/Stow", "Bag/StowWords");
        else if (bag.FirstToBin.Length > 0) way = box.BinsOnlyRubbish ? ("bin", "Bag/BinRubbish", "Bag/BinWords") : ("bag", "Bag/MakeRoom", "Bag/BinWords");
        stowButton.Object.SetActive(way != null);
        // Starts again from the full width, or each redraw would narrow the title further. In a
        // parent 500 wide it gets 464, and a button of 120 leaves 344.
        title.Area.Width = title.Object.Parent!.Area().Width - 36;
        if (way is not var (icon, term, words)) return;
        if (term.Length > 0) stowButton.Term = term;
        else stowButton.Text = InventoryWindow.LeaveWords(RoomToLeave).Words;
        stowButton.Icon = icon;
        stowWords.Text = words;
        // Measured only after words and icon are set, since both belong to what is measured.
        stowButton.Area.Width = ((IHasContent)stowButton).Measure(axis: 0, width: 0).Wanted;
        title.Area.Width -= stowButton.Area.Width;
    }

    private static string WhetherDoneWith(InventoryItemBase item) =>
        InventoryManager.instance!.box!.IsLeftFromATask(item) ? "\n" + Translations.Format("Bag/LeftFromATask") : "";

    private static string HowToMakeRoom(bool hasBox)
    {
        var box = InventoryManager.instance!.box!;
        if (box.CanLeaveLeast) return InventoryWindow.SwapLine(box);
        InventoryItemBase[] least = [.. box.FirstToBin];
        // The hint about the bank is added only while no box is open.
        if (least.Length > 0) return InventoryWindow.LeastMissed(least) + (hasBox ? "" : BankObject.Hint);
        if (hasBox) return Translations.Format("Bag/HowToChoose");
        return Translations.Format(BoxUI.IsOutsideHome ? "Bag/RoomAtHome" : "Bag/HowToMakeRoom") + BankObject.Hint;
    }

    /// <summary>On a line of its own: what food and medicine do to the hero, such as "+20 health", or how clothes protect and weapons strike.</summary>
    private static string EffectsOf(InventoryItemBase item)
    {
        var known = ItemManager.database.Hero;
        if (item is EquippableInventoryItem gear)
        {
            var numbers = gear.GetInfo2().SelectMany(static rows => rows).Where(row => row.stat is { } stat
                && (stat == known.statArmor || stat == known.statDamage || stat == known.statDurability)).Select(static row => $"{row.title} {row.text}");
            // Without any such row nothing is returned, not even the line break, so the
            // description starts at the top.
            return string.Join(" · ", numbers) is { Length: > 0 } first ? first + "\n" : "";
        }
        if (item is not ConsumableInventoryItem food) return "";
        StatDefinition?[] told = [known.statHP, known.statHunger, known.statWater, known.statRadiation];
        // OfType drops stats that the database lacks, and those that the food leaves unchanged are
        // not named.
        var effects = told.OfType<StatDefinition>().Where(stat => food.GivesHim(stat) != 0).Select(Told);
        return string.Join(", ", effects) is { Length: > 0 } line ? line + "\n" : "";

        string Told(StatDefinition stat)
        {
            float own = Gives(food, stat), all = food.GivesHim(stat);
            // Healing spread over time gets a sentence of its own: what is given at once, what
            // follows, and in how many seconds.
            if (stat == known.statHP && food.SecondsToHeal > 0)
                return Translations.Fill(Translations.Format("Bag/BitByBit"),
                    ("health", own), ("more", food.Healing - own), ("seconds", food.SecondsToHeal));
            string words = $"{all.ToString("+0.#;-0.#", CultureInfo.InvariantCulture)} {stat.statNameLocalize.ToLowerInvariant()}";
            // The share owed to skills is told only for a gain: with 20 of its own and 23 in all,
            // the words begin with +23 and the brackets receive 20 and 3.
            return own > 0 && all > own ? $"{words} ({Translations.Fill(Translations.Format("Bag/BySkills"), ("own", own), ("more", MathF.Round(all - own, 1)))})" : words;
        }
    }

    /// <summary>A plan that he knows, and food when he is full: the button only says so.</summary>
    private static bool WouldRefuse(InventoryItemBase? item) => item is ConsumableInventoryItem food && (food.IsKnownPlan || food.IsTooMuch());

    /// <summary>
    /// The order of the cases matters: weapons come before other gear, and a known plan before food
    /// that is too much. Water 30 and hunger 10 is a drink, 10 of each is eaten, and neither gives
    /// the plain "Bag/Use", as does null.
    /// </summary>
    public static string UseOf(InventoryItemBase? item) => item switch
    {
        EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon } weapon => weapon.isEquipped ? "Bag/PutAway" : "Bag/Hold",
        EquippableInventoryItem clothes => clothes.isEquipped ? "Bag/TakeOff" : "Bag/Wear",
        ConsumableInventoryItem { IsKnownPlan: true } => "Bag/Known",
        ConsumableInventoryItem food when food.IsTooMuch() => "Bag/HadEnough",
        ItemPouchInventoryItem => "Bag/Open",
        _ when Gives(item, ItemManager.database.Hero.statWater) > Gives(item, ItemManager.database.Hero.statHunger) => "Bag/Drink",
        _ when Gives(item, ItemManager.database.Hero.statHunger) > 0 => "Bag/Eat",
        _ => "Bag/Use",
    };

    /// <summary>
    /// The item's own value, without what skills add; a missing item, stat or entry counts as 0.
    /// </summary>
    private static float Gives(InventoryItemBase? item, StatDefinition? stat) => item?.Decorator(stat)?.floatValue ?? 0;
}
