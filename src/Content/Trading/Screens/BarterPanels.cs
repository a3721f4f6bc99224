/*
 * Fills a panel for a single trade in two ways: FromTheBag lists the wanted things in slots that
 * only show them, while IntoAGrid places cells that belong to the trade itself. Both create their
 * controls once and then refresh them in a handler of the trade's Repainted event, so the panel is
 * as current as the last such event. Headings and Shown make the parts that both use. Each method
 * returns the rules object for its window.
 */
namespace Tavrel.Content.Trading;

/// <summary>One deal: what the hero gives, above what he gets.</summary>
internal static class BarterPanels
{
    /// <summary>
    /// The tops of the two headings; the slots below each stand 28 lower, at 498 and 646.
    /// </summary>
    private const float Step = Sizes.Slot + Sizes.SlotGap, GivesTop = 470, GetsTop = 618;
    /// <summary>
    /// The number of slots made for wanted things, and so the most rows that FromTheBag can show.
    /// </summary>
    private const int Columns = 5;

    public static WindowRules FromTheBag(TraderUI trade, Panel panel)
    {
        var trader = new TraderCard(panel, RequestPanels.Inner);
        var (reward, name) = Headings(panel);
        Slot[] wanted =
            [.. Enumerable.Range(0, Columns).Select(index => Shown(panel, $"Wanted {index + 1}", Gap.Inside + index * Step, GivesTop + 28))];
        var button = RequestPanels.MainButton(panel, "Trade", "Trader/Trade", "swap", trade.Trade);
        var missing = panel.Words("Missing", TextStyle.Caption, Palette.Bad, Gap.Inside, GetsTop + Step + 34, RequestPanels.Inner);
        trade.PayingCaps += () => TradePanels.FlyCoins(reward, "Caps", toHero: true);
        trade.Repainted += () =>
        {
            var rows = trade.currentBlueprint?.requiredItems ?? [];
            // An errand with no blueprint counts as paid. The button then offers the next errand
            // and is usable whatever CanTrade says.
            bool isPaid = trade.IsErrand && trade.currentBlueprint == null;
            panel.Term = trade.IsErrand ? "Trader/Adventurer_Name" : "Trader/Trader_Name";
            trader.Show(trade.IsErrand ? TypeCharacter.Adventurer : TypeCharacter.Penny,
                Translations.Format(isPaid ? "Trader/Adventurer/Paid" : trade.MessageTerm));
            foreach (var (index, slot) in wanted.Index())
            {
                // At least one slot stays in view: with no rows the first is shown empty, with
                // three rows the slots 0 to 2 are shown.
                slot.Object.SetActive(index < Math.Max(1, rows.Length));
                slot.Item = index < rows.Length ? QuestItemsJournalController.FaceOf(rows[index].item, rows[index].amount) : null;
            }
            // The pattern doesn't match a null reward, so the slot is then emptied.
            reward.Item = trade.Reward is var (item, amount) ? item.Face() with { Count = (int)amount } : null;
            name.Text = trade.Reward?.item.nameLocalize ?? "";
            missing.Text = Shortage.InBag(rows);
            button.Term = isPaid ? "Trader/NextErrand" : "Trader/Trade";
            button.IsUsable = isPaid || trade.CanTrade();
            // Taken from the label, which therefore has to be set first.
            button.WhyNot = missing.Text;
        };
        return new TraderRules(trade);
    }

    public static WindowRules IntoAGrid(TraderUIC trade, Panel panel)
    {
        var trader = new TraderCard(panel, RequestPanels.Inner);
        var (reward, name) = Headings(panel);
        // Cells are made for the largest grid, and Repainted shows only the first trade.Cells of
        // them.
        ItemCollectionSlot[] cells =
            [.. Enumerable.Range(0, TraderUIC.MostCells)
                .Select(index => panel.Cell<ItemCollectionSlotTrader>(trade, index, Gap.Inside + index * Step, GivesTop + 28))];
        var button = RequestPanels.MainButton(panel, "Trade", "Trader/Trade", "swap", trade.OnCraftButtonClicked);
        trade.Repainted += () =>
        {
            bool isErrand = trade.uniqueName == TraderUI.QuestKind;
            panel.Term = "NPCs/" + Role.Of(isErrand ? TypeCharacter.Adventurer : trade.Keeper).NameKey;
            trader.Show(isErrand ? TypeCharacter.Adventurer : trade.Keeper, Translations.Format("Trader/LayOut"));
            foreach (var (index, cell) in cells.Index()) cell.Object.SetActive(index < trade.Cells);
            // The reward stays in view before the deal is possible, but marked as missing.
            reward.Item = trade.Reward.Face() with { IsMissing = !trade.CanTrade() };
            name.Text = trade.Reward.nameLocalize;
            button.IsUsable = trade.CanTrade();
            // OfType drops the cells that want nothing. What is at hand is counted by the trade's
            // own GetItemCount.
            button.WhyNot = Shortage.Of(trade.items.Select(static slot => slot.wanted).OfType<ItemAmountRow>(), trade.GetItemCount);
        };
        return new TraderGridRules(trade);
    }

    private static (Slot Reward, Label Name) Headings(Panel panel)
    {
        panel.Words("Gives", TextStyle.Overline, Palette.Dust, Gap.Inside, GivesTop, 300, "Trader/YouGive");
        panel.Words("Gets", TextStyle.Overline, Palette.Dust, Gap.Inside, GetsTop, 300, "Trader/YouGet");
        return (Shown(panel, "Reward", Gap.Inside, GetsTop + 28),
            panel.Words("RewardName", TextStyle.Strong, Palette.Bone, Gap.Inside + Step + 8, GetsTop + 58, 380));
    }

    /// <summary>
    /// Such a slot takes no focus, since it is only there to be looked at.
    /// </summary>
    private static Slot Shown(Panel panel, string name, float left, float top)
    {
        var slot = panel.Put<Slot>(name, slot => slot.TakesFocus = false);
        slot.Area.At(left, top, Sizes.Slot, Sizes.Slot);
        return slot;
    }
}
