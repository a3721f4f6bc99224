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
        scroll.Area.Fill(Gap.Inside - Rim, SidePanels.Top - Rim, Gap.Inside - 2 * Rim, Gap.Inside + Sizes.Button + 12);
        scroll.Content.FitsHeight = true;
        scroll.Content.Object.Add<Grid>(grid => { grid.Columns = Columns; grid.Padding = new(Rim); });
        scroll.Content.Object.Add<SlotGrid>(slots => { slots.collection = bank; slots.counter = panel; });
        panel.Put<Button>("Sort", button => { button.Term = "Bag/Sort"; button.Icon = "sort"; button.Clicked = bank.SortCollection; })
            .Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, Sizes.Slots(Columns), Sizes.Button);
        return new BankRules(bank);
    });

    private sealed class BankRules(BankUI bank) : WindowRules(bank)
    {
        public override bool Receive(InventoryItemBase item)
        {
            if (item.isStorable) return base.Receive(item);
            ItemSounds.Refuse(item, "Inventory/ItemCannotBeStored_Label");
            return false;
        }
    }
}
