/*
 * Buys from the store with the hero's gold and checks price, delivery and refusal. Orders go
 * through the store window or straight through Store.BuyWithMoney; goods arrive in the inventory,
 * the hero's counters or the mail kept by StoreSaver. The tests own their playthrough and dispose
 * of it, and those on disk crash it to show that payment and goods were saved together.
 */
namespace Tavrel.Content.Tests.Commerce;

public class CompanyStoreTests
{
    private static GameManager Game => GameManager.Instance!;
    /// <summary>
    /// The number of mails one parcel brings: entries of the promotional pack without the
    /// reanimator, which is left out of the count.
    /// </summary>
    private static int Parcels => StorePacks.Instance.packs["pack_promo_food_med_1"].pack.Count(entry => entry.item != ItemName.Heal_Reanimator);

    /// <summary>
    /// The price is 125. With 124 nothing is delivered and the gold stays; with exactly 125 one
    /// reanimator comes and 0 is left.
    /// </summary>
    [Theory]
    [InlineData(124, 0, 124), InlineData(125, 1, 0)]
    public void An_order_is_paid_in_gold_in_the_save_that_brings_the_goods(float gold, int delivered, float left)
    {
        var reports = new Reports();
        using var game = new Playthrough(onDisk: true, furnish: () => PlatformServices.Analytics = reports);
        int reanimators = Game.reanimator;
        Game.SaveGold(gold);
        PlayerPrefsExtend.Save();
        Game.OpenStore(null, "medicine");
        game.Click("pack_26/Buy");
        // The second click must neither order again nor, with the purse just emptied by the first,
        // bring up the notice of too little gold. Without a notice the Term below is null.
        game.Do("double BuyPack");
        game.Step();
        Assert.Equal(delivered == 0 ? "Store/NotEnoughGoldEarn" : null, World.Find<NotEnoughGold>()?.description.Term);
        Assert.DoesNotContain(reports.Names, name => name.Contains("ayment"));
        // No save is asked for after the order, so what survives the crash is what the order
        // itself has stored.
        game.Crash();
        Assert.Equal(left, Game.gold);
        Assert.Equal(reanimators + delivered, Game.reanimator);
    }

    [Fact]
    public void A_double_click_on_a_price_asks_how_many_and_orders_none()
    {
        using var game = new Playthrough();
        Game.SaveGold(500);
        Game.OpenStore(null, "medicine");
        game.Do("double pack_25/Buy");
        Assert.True(game.Sees("pack_25_1/Buy"));
        Assert.Equal(500, Game.gold);
    }

    [Fact]
    public void It_sells_neither_coins_nor_the_season()
    {
        using var game = new Playthrough();
        game.Step();
        string[] closed = ["pack_20_1", "pack_164_1", "pack_130_1", "pack_132_1", "pack_promo_armor_1"];
        Assert.DoesNotContain(closed, Purchaser.Sells);
        Game.OpenStore(null, "coins");
        Assert.True(World.Find<StoreNotice>() != null, "gold is earned");
        Assert.False(Store.Instance!.IsOpen, "gold is earned");
    }

    [Fact]
    public void A_discount_lowers_the_price_in_gold()
    {
        using var game = new Playthrough();
        // Thousands are set apart by a thin space, U+2009, so an ordinary space in the text would
        // fail the comparison.
        game.Step();
        Assert.Equal(["50", "25", "150", "390", "525", "2\u2009300"],
            new[] { "pack_25_1", "pack_161_1", "pack_95_1", "pack_99_1", "pack_2_2", "pack_138_1" }.Select(Store.PriceText));
    }

    [Fact]
    public void A_price_beyond_his_purse_is_only_the_price()
    {
        using var game = new Playthrough();
        game.Step();
        // 10 is far below the price of 190, yet the button must show the bare number.
        Game.SaveGold(10);
        Store.Instance!.OpenShop(null, Store.BEST_INDEX_TAB);
        Assert.Equal("190", World.FindAll<PackTile>().Single(static tile => tile.packID == "pack_152").buyButton.Text);
    }

    [Fact]
    public void A_forwarding_address_is_not_sold_while_it_leads_nowhere()
    {
        using var game = new Playthrough();
        game.Step();
        Game.SaveGold(500);
        Assert.False(Store.BuyWithMoney("pack_147_1"));
        Assert.Equal(500, Game.gold);
    }

    [Fact]
    public void Each_full_card_of_stamps_brings_one_parcel()
    {
        using var game = new Playthrough(onDisk: true);
        Game.SaveGold(2000);
        Assert.True(Store.BuyWithMoney("pack_34_1"));
        game.Step();
        int ordered = StorePacks.Instance.packs["pack_34"].pack.Count;
        // The order costs 2000 - 1475 = 525 gold, which fills one card and leaves 25 on the next.
        // So the mail holds the pack's own entries and those of a single parcel, and a crash must
        // not bring the parcel twice.
        Assert.Equal(ordered + Parcels, StoreSaver.Current.mails.Count);
        Assert.Equal(25, CompanyStore.OnCard);
        game.Crash();
        game.Step();
        Assert.Equal(ordered + Parcels, StoreSaver.Current.mails.Count);
        Assert.Equal(1475f, Game.gold);
    }

    private sealed class Reports : IAnalytics
    {
        /// <summary>
        /// Collects only the names of events. The test searches them for "ayment", which catches
        /// the word with a capital or a small first letter.
        /// </summary>
        public readonly List<string> Names = [];

        public void Start(AnalyticsService service) { }
        public void Report(AnalyticsService service, string name, IReadOnlyList<(string Key, object? Value)> parameters) => Names.Add(name);
    }
}
