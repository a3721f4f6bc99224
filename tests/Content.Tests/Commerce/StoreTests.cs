/*
 * Checks the store from its table of packs to the goods that arrive: buying for gold and for
 * money, loot boxes, the prize wheel, adverts and the item card. Purchases are made either by
 * clicks, with a DebugPrompt standing for the payment, or by handing a receipt straight to
 * Purchaser.Deliver. Goods are then looked for in GameManager or in the mails of StoreSaver, where
 * they lie until they are taken. Tests that call game.Crash() begin with onDisk: true, because
 * what they assert afterwards must come from what was stored before the crash.
 */
using Tavrel.Debug;

namespace Tavrel.Content.Tests.Commerce;

public class StoreTests
{
    /// <summary>
    /// Looked up at each use, so that assertions after a restart or a crash read the current state
    /// and not an object kept from before.
    /// </summary>
    private static GameManager Game => GameManager.Instance!;

    /// <summary>
    /// Adds up all mails with the item, as its pieces may be spread over several; 0 if there is
    /// none.
    /// </summary>
    private static int Mailed(ItemName item) => StoreSaver.Current.mails.Where(mail => mail.idItem == (int)item).Sum(mail => mail.count);

    [Fact]
    public void The_table_has_every_pack_with_its_words_and_each_tab_opens()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        var packs = StorePacks.Instance.packs;
        // The packs are held by key, so equal counts show that no row of the table was lost on the
        // way.
        Assert.Equal(Table.ReadAll("packs.tsv").Count(), packs.Count);
        // Two rows may describe the same pack: both entries must lead to one object, not to two
        // equal ones.
        Assert.Same(packs["pack_33"].pack, packs["pack_162"].pack);
        foreach (var pack in packs.Values.Where(pack => pack.group != Group.Promo))
        {
            Assert.True(Translations.Find(pack.namePack) != null, pack.namePack);
            Assert.True(Translations.Find(pack.description) != null, pack.description);
        }
        // The text is in capitals while the members of Pack used here are in small letters, so the
        // conversion must not depend on case. This line and the next also pin the numbers behind
        // the names.
        Assert.Equal(3, (int)EnumUtil.ToPack("PACK_2_3"));
        Assert.Equal(178, (int)Pack.pack_167_1);
        Assert.Equal("4.99  $", StorePacks.Instance.prices["pack_21_1"]);
        // Nothing is asserted in the loop: a tab passes if opening it and running one step raises
        // no error.
        foreach (int tab in Enumerable.Range(0, Store.Instance!.categories.Count))
        {
            Store.Instance.OpenShop(null, tab);
            game.Step();
        }
    }

    /// <summary>
    /// The price is 75, and owning exactly 75 is not enough. With 75.5 the purchase goes through
    /// and leaves 0.5.
    /// </summary>
    [Theory]
    [InlineData(75, 75, 0), InlineData(75.5f, 0.5f, 10)]
    public void Fuel_takes_more_gold_than_its_price_and_a_double_click_buys_once(float gold, float left, int canisters)
    {
        using var game = new Playthrough();
        Game.SaveGold(gold);
        Store.Instance!.OnTransport();
        game.Step();
        game.Do("double pack_8/Buy");
        Assert.Equal(left, Game.gold);
        Assert.Equal(canisters, Mailed(ItemName.Resources_GasCanister));
        // The notice also tells on the second click: with 0.5 gold left, a second attempt would
        // bring up NotEnoughGold, so its absence shows that the attempt was not made.
        Assert.Equal(canisters == 0, World.Find<NotEnoughGold>() != null);
    }

    [Theory]
    [InlineData("Buy", 1), InlineData("Fail", 0), InlineData("Cancel", 0)]
    public void A_pack_is_delivered_only_when_it_is_paid(string answer, int bought)
    {
        using var game = new Playthrough(onDisk: true, furnish: Development.Enable);
        // Taken before the purchase, so that the test doesn't depend on how many the player starts
        // with.
        int before = Game.reanimator;
        Game.OpenStore(null, "medicine");
        game.Click("pack_26/Buy");
        game.Click("BuyPack");
        game.Click("DebugPrompt/" + answer);
        game.Step();
        // Only a failed payment is told to the player; cancelling is his own choice and brings no
        // notice.
        Assert.Equal(answer == "Fail", World.Find<StoreNotice>() != null);
        game.Crash();
        // One pack is delivered by two ways: the reanimator is added to the player at once, the
        // two bandages come by mail. Both must have been stored before the crash.
        Assert.Equal(before + bought, Game.reanimator);
        Assert.Equal(2 * bought, Mailed(ItemName.Heal_Bandages));
        Assert.Equal(bought, Store.PurchasersCountHaveBought);
    }

    [Fact]
    public void A_payment_reported_twice_is_delivered_once_and_an_unknown_product_stays_unconfirmed()
    {
        using var game = new Playthrough();
        float gold = Game.gold;
        Assert.True(Purchaser.Deliver(new("pack_20_1", "a", 1, "USD")));
        game.Restart();
        // The same receipt again, after a restart. It is answered with true, like the first, but
        // gold rises by 50 once, so the record of delivered payments has to outlast the session.
        Assert.True(Purchaser.Deliver(new("pack_20_1", "a", 1, "USD")));
        Assert.Equal(gold + 50, Game.gold);

        // False leaves the payment open. The error logged along with it is part of the expected
        // result and is therefore announced to the game.
        Assert.False(Purchaser.Deliver(new("pack_74_1", "b", 1, "USD")));
        game.ExpectError("Unrecognized product");
    }

    [Fact]
    public void Booster_days_bought_for_money_wait_until_they_are_applied()
    {
        using var game = new Playthrough();
        Purchaser.Deliver(new("pack_17_1", "a", 1, "USD"));
        Purchaser.Deliver(new("pack_160_1", "offer", 1, "USD"));
        // Delivery alone starts nothing: the booster's end still lies in the past.
        Assert.True(Game.ExperienceTime < TrustedClock.Now);
        Store.Instance!.OpenShop(null, 3);
        game.Click("Start now");
        // One click applies the days of both packs, 6 in all, and the button goes away with them.
        Assert.Equal(6, (Game.ExperienceTime - TrustedClock.Now).TotalDays, 0.01);
        Assert.False(game.Sees("Start now"));

        Purchaser.Deliver(new("pack_19_1", "b", 1, "USD"));
        game.Click("Start now");
        // The next click moves the end from 6 to 14 days ahead, and 6 days stay noted under
        // pack_19 for later.
        Assert.Equal(14, (Game.ExperienceTime - TrustedClock.Now).TotalDays, 0.01);
        Assert.Equal(6, PlayerPrefsExtend.GetInt(Store.Days + "pack_19"));

        Game.SaveGold(500);
        // Refused although 500 gold is far more than the pack costs, so the reason isn't the
        // price; the gold must stay untouched.
        Assert.False(Store.BuyPackForGold("pack_65", isOffer: true));
        Assert.Equal(500, Game.gold);
    }

    [Fact]
    public void A_loot_box_mails_three_different_items_and_is_counted_off_before_the_show()
    {
        using var game = new Playthrough(onDisk: true);
        Purchaser.Deliver(new("pack_5_2", "a", 1, "USD"));
        Store.Instance!.OpenShop(null, 1);
        game.Click("pack_5/Buy");
        game.Click("BuyPack");
        // Crashes right after the click, before the box could be shown to its end. The three mails
        // and the lowered count must already be stored, or the player would lose his prize or get
        // the box back.
        game.Crash();
        Assert.Equal(3, StoreSaver.Current.mails.Count);
        Assert.Equal(4, StoreSaver.Current.GetLootBoxNumber("Store_pack_5"));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_wheel_pays_once_whether_it_is_watched_or_closed_and_then_waits(bool isWatched)
    {
        using var game = new Playthrough();
        for (int turn = 1; turn <= 2; turn++)
        {
            // A prize is either a coin or an item in the mail, so both are summed; whichever it
            // is, the sum grows by exactly 1.
            float before = Game.gold + StoreSaver.Current.mails.Sum(mail => mail.count);
            Store.Instance!.OnOpenSecretBoxExpress();
            game.Click("Free");
            game.Click("Turn it");
            // If it isn't watched, Escape comes while the wheel is still turning. Both ways must
            // pay the same.
            if (isWatched) game.Until(() => game.Sees("Take"));
            game.Press(Key.Escape);
            game.Wait(1);
            Assert.Equal(before + 1, Game.gold + StoreSaver.Current.mails.Sum(mail => mail.count));
            Assert.Equal(turn, StoreSaver.SecretBoxSpinNumber);
            Assert.True(StoreSecretBox.GetTimeToReadyReward() > 550);
            // Passes the waiting time, which is checked above to be more than 550 seconds, so that
            // the second turn finds the wheel ready.
            game.Date.Pass(601);
        }
    }

    [Fact]
    public void A_prize_that_he_didnt_wait_for_is_told_of_at_home()
    {
        using var game = new Playthrough("Home");
        // Spins until a prize lands in the mail. The time is passed after each turn, as the wheel
        // has to be ready again for the next.
        for (int mails = StoreSaver.Current.mails.Count; StoreSaver.Current.mails.Count == mails; game.Date.Pass(601)) // it may be a coin
        {
            Store.Instance!.OnOpenSecretBoxExpress();
            game.Click("Free");
            game.Click("Turn it");
            game.Press(Key.Escape);
            game.Wait(1);
        }
        Store.Instance!.CloseStoreWindow();
        game.Until(() => Status.Instance!.ItemFeed!.Lines.Any(line => line.Contains("in your letterbox")), 10);
    }

    [Fact]
    public void A_gun_from_the_wheel_is_worn_and_stays_apart_from_a_new_one()
    {
        using var game = new Playthrough(onDisk: true);
        StoreSaver.Current.AddMail((int)ItemName.Weapons_SVD, 1, null);
        // Each draw has a single candidate with a chance of 1, so the outcome is certain.
        foreach (var prize in (ItemName[])[ItemName.Weapons_SVD, ItemName.Weapons_Shovel]) StoreSecretBox.GetPrize([new(prize, chanceWin: 1)]);
        game.Crash();
        // The rifle mailed first is new, the one from the wheel is worn, the shovel from the wheel
        // is not. Three entries show that the two rifles were not merged into one mail.
        Assert.Equal([false, true, false], StoreSaver.Current.mails.Select(static mail => mail.worn > 0));
        Store.Instance!.OpenShop(null, Store.MAILLIST_INDEX_TAB);
        game.Wait(0.3f);
        foreach (var row in World.FindAll<MailItem>()) row.takeItem();
        // Both rifles are in the inventory now; the minimum picks out the worn one, which keeps
        // between 20 and 40 per cent.
        Assert.InRange(InventoryManager.GetItemInventory().Where(static item => item.ID == (uint)ItemName.Weapons_SVD).Min(static item => item.DurabilityPercentage), 0.2f, 0.4f);
    }

    [Fact]
    public void With_adverts_the_spin_needs_one_watched_to_its_end()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        Store.Instance!.OnOpenSecretBoxExpress();
        game.Click("Free");
        // With Development.Enable, "Free" leads to this prompt for the advert first; in the wheel
        // tests without it, "Turn it" follows at once.
        game.Click("DebugPrompt/Skip");
        game.Wait(1);
        // Below zero means that the wheel is still ready: a skipped advert costs the player
        // nothing, but opens no wheel either.
        Assert.True(StoreSecretBox.GetTimeToReadyReward() < 0);
        Assert.True(World.Find<SecretBoxWheel>() == null);
        StoreSecretBox.ShowAds();
        game.Until(() => World.Find<SecretBoxWheel>() != null, 6);
    }

    [Fact]
    public void Interstitials_keep_their_delay_and_their_distance()
    {
        using var game = new Playthrough("Clean_scene", furnish: Development.Enable);
        var manager = AdManager.Instance!;
        // The clock runs on between the attempts. 120 seconds after the start is too early, 320 is
        // late enough. The next attempt comes 380 seconds after the advert shown, which is too
        // soon, and the last 530 after it, which is enough. A refused attempt does not start the
        // distance anew.
        Assert.Equal([false, true, false, true], new[] { 120, 200, 380, 150 }.Select(seconds =>
        {
            for (int second = 0; second < seconds * 4; second++) World.Advance(.25f);
            return manager.TryShowInterstitial();
        }).ToArray());
    }

    [Fact]
    public void The_card_of_an_item_has_the_whole_screen_and_lies_above_the_store()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Store);
        var cards = InfoBox.Instance!.Area;
        Assert.True(cards.Canvas!.Order > Store.Instance!.Object.Need<Canvas>().Order);
        Assert.Equal(cards.Canvas.Area.Size, cards.Size);
    }
}
