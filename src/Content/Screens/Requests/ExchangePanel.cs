/*
 * Lays out the exchange once and then keeps it in step with its AlchimistUI in two ways. Build
 * makes the controls, ties the buttons to the window's methods and subscribes to its events;
 * Repainted leads to Repaint, which reads the whole state afresh. The time left is no part of
 * that: Frame polls it. Build has to run before either of them, since the fields are null until
 * then.
 */
namespace Tavrel.Content.Screens;

/// <summary>Shows an <see cref="AlchimistUI"/>: who asks, for what, for how long, and the sealed reward.</summary>
internal sealed class ExchangePanel : Component
{
    private const int Cells = 4;
    private const float Top = SidePanels.Top, CellsTop = Top + 400;

    private AlchimistUI exchange = null!;
    private Panel panel = null!;
    private Picture npc = null!;
    private Label role = null!, message = null!, timeLeft = null!;
    private Slot[] questItemCells = [];
    private Slot rewardCell = null!;
    private Button exchangeButton = null!, nextListButton = null!, surchargeButton = null!;
    /// <summary>
    /// No time shown yet; -1 differs from 0, so a time that has already run out is still written in
    /// the first frame.
    /// </summary>
    private int shownTime = -1;

    public void Build(AlchimistUI window, Panel frame)
    {
        exchange = window;
        panel = frame;
        var recess = panel.Put<Surface>("Recess", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.At(Gap.Inside, Top, RequestPanels.Inner, 260);
        recess.Put<Surface>("Spot", surface => surface.Kind = SurfaceKind.Spot).Area.Fill();
        npc = recess.Put<Picture>("Portrait", picture => picture.Style = PictureStyle.Person);
        npc.Area.Place(Side.Bottom, 0, 4, 212, 250);
        role = recess.Text("Role", TextStyle.Overline, Palette.Dust);
        role.Area.At(16, 12, 200, 22);
        message = panel.Text("Message", TextStyle.Body, Palette.Bone, wraps: true);
        message.Area.At(Gap.Inside, Top + 276, RequestPanels.Inner, 80);
        timeLeft = panel.Text("TimeLeft", TextStyle.Count, Palette.AmberLit);
        timeLeft.Area.At(Gap.Inside, Top + 360, RequestPanels.Inner, 28);

        questItemCells = [.. Enumerable.Range(0, Cells).Select(i => Cell($"Wanted {i + 1}", Gap.Inside + i * (Sizes.Slot + Sizes.SlotGap)))];
        panel.Icon("Arrow", "ui-right", Palette.Thread).Area.At(Gap.Inside + Sizes.Slots(Cells) + 8, CellsTop + 32, 24, 24);
        rewardCell = Cell("Reward", SidePanels.Narrow - Gap.Inside - Sizes.Slot);
        exchangeButton = RequestPanels.MainButton(panel, "Exchange", "Alchemist/Exchange", "swap", exchange.Exchange);
        // Only hides the inventory window; it asks nothing of the exchange itself.
        nextListButton = RequestPanels.MainButton(panel, "NextList", "Alchemist/NextList", "swap", static () => InventoryWindow.Instance!.Hide());
        surchargeButton = SidePanels.Button(panel, "Surcharge", "Alchemist/Surcharge", "coins", "", exchange.Surcharge);
        surchargeButton.Key = Key.B;
        surchargeButton.Area.Place(Side.Bottom, 0, Gap.Inside + Sizes.Button + 12, RequestPanels.Inner, Sizes.Button);
        exchange.Repainted += Repaint;
        // The reward's picture starts from the cell that showed it sealed.
        exchange.Rewarded += reward => RequestPanels.FlyToTheBag(rewardCell.Area, reward);
    }

    protected override void Frame()
    {
        // Text is set only when the time changes. This also keeps UpdateData below from being
        // called in each frame while the time stays at 0.
        if (exchange.TimeLeft == shownTime) return;
        shownTime = exchange.TimeLeft;
        timeLeft.Text = exchange.TimeLeftText;
        if (shownTime <= 0) exchange.UpdateData();
    }

    private Slot Cell(string name, float left)
    {
        var slot = panel.Put<Slot>(name, slot => { slot.Ghost = "lock"; slot.TakesFocus = false; });
        slot.Area.At(left, CellsTop, Sizes.Slot, Sizes.Slot);
        return slot;
    }

    private void Repaint()
    {
        var wanted = exchange.Requested;
        panel.Term = exchange.IsAlchemist ? "Alchemist/Name" : "Alchemist/Medic/Title";
        role.Term = exchange.IsAlchemist ? "Alchemist/Title" : "Alchemist/Medic/Name";
        npc.Image = Speakers.PictureOf(exchange.IsAlchemist ? TypeCharacter.Alchemist : TypeCharacter.Medic);
        message.Text = exchange.Message;
        // Cells beyond the list are emptied, so nothing stays from a longer one: with two items
        // wanted, the last two cells get null.
        foreach (var (i, cell) in questItemCells.Index())
            cell.Item = i < wanted.Count ? QuestItemsJournalController.FaceOf(wanted[i], wanted[i].currentStackSize) : null;
        string parcel = exchange.IsAlchemist ? "crate" : "small-parcel";
        // Shows only a closed parcel, of a kind that depends on who asks; what is in it arrives
        // with Rewarded.
        rewardCell.Item = wanted.Count == 0 ? null : new(parcel, "");
        // Both buttons have the same place and key, so exactly one of them may be active.
        exchangeButton.Object.SetActive(!exchange.IsNextListDue);
        nextListButton.Object.SetActive(exchange.IsNextListDue);
        exchangeButton.IsUsable = exchange.CanExchange;
        exchangeButton.WhyNot = Shortage.InBag(wanted.Select(ItemAmountRow.Whole));
        surchargeButton.IsUsable = exchange.CanPaySurcharge;
        // Without a surcharge on offer the reason is the missing items, taken from the exchange
        // button; that one has to be set first.
        surchargeButton.WhyNot = exchange.OffersSurcharge ? "Inventory/NotEnoughGold_Label" : exchangeButton.WhyNot;
        // Three wordings: the bare term without an offer, the surcharge with a plus when it can be
        // paid, and otherwise gold minus surcharge. With 120 gold and a surcharge of 200 the last
        // reads -80; without a GameManager no number follows.
        if (!exchange.OffersSurcharge) surchargeButton.Text = Translations.Format("Alchemist/Surcharge");
        else if (exchange.CanPaySurcharge)
            surchargeButton.Text = $"{Translations.Format("Alchemist/Surcharge")}  +{exchange.surchargeValue}";
        else surchargeButton.Text = $"{Translations.Format("Alchemist/Surcharge")}  {GameManager.Instance?.gold - exchange.surchargeValue:0}";
    }
}
