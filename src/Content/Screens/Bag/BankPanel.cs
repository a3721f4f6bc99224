/*
 * Registers the window of the bank with SidePanels, which runs the function given here when the
 * window is made, while its object is still switched off. The function names the collection, fills
 * the panel with scrolled slots and three buttons, and returns the BankRules by which items move.
 * The bag's box takes part throughout: it finds what can be put away, and it is told what goes
 * into the bank and what comes out.
 */
namespace Tavrel.Content.Screens;

/// <summary>Left luggage: many slots beside the bag, which hold the same things at every counter.</summary>
[ContentModule]
internal static class BankPanel
{
    private const int Columns = 5;
    private const float Rim = 8; // room for the frames of the outermost slots

    public static void Register() => SidePanels.Register<BankUI>("Bank", "Bank/Title", "container", SidePanels.Narrow, (bank, panel) =>
    {
        bank.collectionName = "Bank";
        bank.Object.Add<ObjectSaverLoader>();
        var scroll = panel.Put<ScrollView>("Scroll");
        // The bottom margin keeps the row of buttons clear of the slots, with 12 between.
        scroll.Area.Fill(Gap.Inside - Rim, SidePanels.Top - Rim, Gap.Inside - 2 * Rim, Gap.Inside + Sizes.Button + 12);
        scroll.Content.FitsHeight = true;
        scroll.Content.Object.Add<Grid>(grid => { grid.Columns = Columns; grid.Padding = new(Rim); });
        scroll.Content.Object.Add<SlotGrid>(slots => { slots.collection = bank; slots.counter = panel; });

        // As below a box at home.
        var (bag, box) = (InventoryWindow.Instance!, InventoryManager.instance!.box!);
        // In shares of the row of slots, the buttons take 0 to 0.26, 0.28 to 0.72 and 0.74 to 1.
        var putAll = Button("PutAll", "", 0, 0.26f, () => bag.PutButton(() => BoxUI.GiveAllTo(bank)));
        var putAway = Button("PutAway", GameKeys.PutAway, 0.28f, 0.44f, () => bag.PutButton(() => box.PutAwayInto(bank)));
        putAway.Kind = ButtonKind.Main;
        putAway.Object.Add<Tooltip>(tip => tip.Text = "Bank/PutAwayWords");
        Button("Sort", "", 0.74f, 0.26f, bank.SortCollection);
        (putAll.WhyNot, putAway.WhyNot) = ("Bag/NothingCarried", "Bag/NothingToPutAway");
        // Changes are passed over while the window is hidden, so the buttons must be brought up to
        // date whenever it is shown.
        bank.window.OnShow += ShowWhatCanGo;
        foreach (var carried in InventoryManager.GetLootToCollections()) carried.Changed += ShowWhatCanGo;
        // The counterpart of box.Choose in BankRules: that one hears of what leaves the bank, this
        // one of what enters it.
        bank.OnAddedItem += (items, _, _) => box.TakeBack(items);
        return new BankRules(bank, box);

        Button Button(string name, string key, float from, float part, Action deed)
        {
            var button = SidePanels.Button(panel, name, "Bag/" + name, null, key, deed);
            button.Area.Place(Side.BottomLeft, Gap.Inside + from * Sizes.Slots(Columns), Gap.Inside, part * Sizes.Slots(Columns), Sizes.Button);
            return button;
        }

        void ShowWhatCanGo()
        {
            if (bank.window.isVisible) (putAll.IsUsable, putAway.IsUsable) = (!InventoryManager.IsInventoryEmpty, box.HasToPutAway);
        }
    });

    private sealed class BankRules(BankUI bank, BoxUI box) : WindowRules(bank)
    {
        public override bool Move(UIDragModel drag)
        {
            // Only a drag from the bank to the hero counts, not one within the bank. The box is
            // told before the move is tried, whatever base.Move then returns.
            if (drag.startItemCollection == bank && IsHeros(drag.endItemCollection) && drag.startItem is { } taken) box.Choose(taken);
            return base.Move(drag);
        }

        public override bool Release(InventoryItemBase item)
        {
            box.Choose(item);
            return base.Release(item);
        }

        public override bool Receive(InventoryItemBase item)
        {
            // What can't be stored is refused with a sound and a message, and base.Receive is not
            // reached.
            if (item.isStorable) return base.Receive(item);
            ItemSounds.Refuse(item, "Inventory/ItemCannotBeStored_Label");
            return false;
        }
    }
}
