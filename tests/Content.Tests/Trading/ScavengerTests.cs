/*
 * Checks the scavenger, who buys what is laid on the trays of his rows, for caps or for credits,
 * up to a daily allowance. Offer moves gold bars from the bag to a tray, a row's button sells
 * them, and Answer accepts the question that some steps raise. A row is used after one sale, and
 * the tests follow the purse, the allowance and the rows through selling, closing, restarting and
 * the passing of a day.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Trading;

public sealed class ScavengerTests : AtTheCounter
{
    private static ScavengerUI Rows => InventoryManager.instance!.scavenger!;

    /// <summary>
    /// A bar brings 72 caps, so two bring 144 and leave 56 of the 200. The third is worth more than
    /// is left: he asks first, then pays just 56, which makes 200 caps in all.
    /// </summary>
    [Fact]
    public void The_allowance_runs_out_and_is_full_again_a_day_later()
    {
        // Just what unlocking the second row costs; the purse is empty at the end.
        State.SaveGold(10);
        Offer(forCaps: true, bars: 2);
        Assert.Contains(World.FindAll<Label>(), static label => label.Text == "144 in all. Magpie pays whole caps.");
        game.Click("Row 1/Sell");
        Assert.Equal(144, State.Cap);
        Assert.Equal(56, Rows.Buyer.AllowanceLeft);
        Assert.Equal(ScavengerRow.Used, Rows.Buyer[1]);

        game.Click("Row 2/Unlock");
        Answer();
        Offer(forCaps: true, bars: 1);
        game.Click("Row 2/Sell");
        // Nothing is paid until the question is answered.
        Assert.Equal(144, State.Cap);
        Answer();
        Assert.Equal(200, State.Cap);
        Assert.Equal(0, Rows.Buyer.AllowanceLeft);
        Assert.Equal(0f, State.gold);
        // The last bar is gone entirely, though it was not paid in full.
        Assert.Equal(0, Count(Resources_GoldBar) + Rows.Held.Count());

        Window.Hide();
        game.Date.Pass(86402);
        game.Step();
        Rows.Show(isCapCoins: true);
        Assert.Equal(200, Rows.Buyer.AllowanceLeft);
    }

    /// <summary>
    /// Bars on the tray have left the bag, so they must return both when the window closes and when
    /// the game ends with it open.
    /// </summary>
    [Fact]
    public void What_is_not_sold_comes_back_also_when_the_game_ends()
    {
        Offer(forCaps: true, bars: 3);
        game.Press(Key.Escape);
        Assert.Equal(3, Count(Resources_GoldBar));
        Offer(forCaps: true, bars: 3);
        game.Restart();
        game.Step();
        Assert.Equal(3, Count(Resources_GoldBar));
    }

    [Fact]
    public void The_use_key_sells_the_first_lot_that_is_worth_something()
    {
        Offer(forCaps: true, bars: 1);
        game.Press(Key.E);
        Assert.Equal(72, State.Cap);
        Assert.Equal(ScavengerRow.Used, Rows.Buyer[1]);
    }

    [Fact]
    public void A_right_click_lays_what_he_buys_on_the_tray_and_eats_nothing()
    {
        Rows.Show(isCapCoins: true);
        Put(1, Food_CannedMeat, 3);
        game.Until(() => game.Sees("Inventory/Slot 1"), 2);
        game.Do("right Inventory/Slot 1");
        Assert.Equal((Food_CannedMeat, 3u), In(Rows, 1));
    }

    [Fact]
    public void A_right_click_on_the_tray_takes_a_weapon_back()
    {
        Rows.Show(isCapCoins: true);
        Put(1, Weapons_Cutter);
        game.Until(() => game.Sees("Inventory/Slot 1"), 2);
        game.Do("right Inventory/Slot 1");
        Assert.Equal((Weapons_Cutter, 1u), In(Rows, 1));
        Pause();
        game.Do("right Row 1/Open/Slot 1");
        Assert.Equal(1, Count(Weapons_Cutter));
    }

    /// <summary>
    /// Prices are cut, not rounded: 23.97 shows as 23.9, since 24 would be too much. Below a tenth
    /// a second decimal is kept, so that 0.04 isn't shown as nothing.
    /// </summary>
    [Theory, InlineData(23.97f, "23.9"), InlineData(9.6f, "9.6"), InlineData(24f, "24"), InlineData(0.04f, "0.04")]
    public void No_price_promises_more_than_is_paid(float coins, string shown) => Assert.Equal(shown, ScavengerRules.InCoins(coins));

    [Fact]
    public void New_stock_for_credits_reopens_the_used_row()
    {
        Offer(forCaps: false, bars: 1);
        game.Click("Row 1/Sell");
        Assert.Equal(72, State.Credit);
        Assert.Equal(0, State.Cap);
        Assert.Equal(ScavengerRow.Used, Rows.Buyer[1]);
        // Only the stock for credits is made anew here, and no time passes; that alone reopens the
        // row.
        State.GenarateTheShop(State.creditShop);
        Assert.Equal(ScavengerRow.Open, Rows.Buyer[1]);
    }

    [Fact]
    public void What_a_task_would_replace_is_not_bought()
    {
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(TheOtherHalf.QuestId));
        var quest = QuestJournal.Instance.FindQuest(TheOtherHalf.QuestId)!;
        // With this step done the girder counts as something the running quest would replace, so
        // the tray refuses it while gold is still accepted. Once the quest has succeeded the
        // girder can be sold.
        quest.GetNode("Girders")!.SetState(QuestNodeState.True);
        game.Wait(0.5f);
        Rows.Show(isCapCoins: true);
        var girder = Put(1, Resources_BridgeGirder);
        Assert.False(Rows.CanHold(0, girder));
        Assert.True(Rows.CanHold(0, Put(2, Resources_GoldBar)));
        quest.SetState(QuestState.Successful);
        Assert.True(Rows.CanHold(0, girder));
    }

    private void Offer(bool forCaps, uint bars)
    {
        Put(1, Resources_GoldBar, bars);
        Rows.Show(forCaps);
        game.Wait(0.5f);
        game.Do("double Inventory/Slot 1");
        // Makes sure that the bars really lie on the tray; otherwise the later counts would
        // mislead.
        Assert.Equal(0, Count(Resources_GoldBar));
    }

    private void Answer()
    {
        Pause();
        game.Click("Buttons/Deal");
        Pause();
    }
}
