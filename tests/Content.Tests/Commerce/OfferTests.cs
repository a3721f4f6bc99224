/*
 * Plays the game's offers from start to effect: a Playthrough is begun, the counters in
 * OffersCondition are set, and an activation method of OfferController is called as if the player
 * had just arrived somewhere or died. What follows is checked on the screen, in the player's gold
 * and booster time, and in the counters themselves. The game is driven by keys, clicks and passed
 * time, so a step relies on the window that the step before it has opened.
 */
using Tavrel.Debug;

namespace Tavrel.Content.Tests.Commerce;

public class OfferTests
{
    /// <summary>
    /// Read anew at each use, so no test holds on to a controller from before game.Restart().
    /// </summary>
    private static OfferController Offers => OfferController.Instance!;

    private static Playthrough Begin() => new(prepare: () => OffersCondition.CountEnterOnGlobalMap = 2, furnish: Development.Enable);

    [Fact]
    public void An_offer_pops_up_stays_in_the_store_for_its_time_and_raises_the_tier_when_it_is_ignored()
    {
        using var game = Begin();
        Assert.True(Offers.ActivateOffersOnEnterGlobalMap());
        game.Until(() => OfferPopup.Active && game.Sees("OfferPopup_pack_53_1_conversion/BuyPack"), 1);
        game.Press(Key.Escape);
        Assert.False(OfferPopup.Active);
        game.Wait(2);
        game.Restart();
        game.Press(GameKeys.Store);
        Assert.True(game.Sees("Pack53/Buy"));
        Assert.Equal(1, Offers.GetTierLvlConversion());

        // Three days in seconds. Nothing is bought meanwhile, so the pack leaves the store and the
        // conversion tier goes from 1 to 2.
        game.Date.Pass(3 * 86400);
        game.Step();
        Assert.False(game.Sees("Pack53/Buy"));
        Assert.Equal(2, Offers.GetTierLvlConversion());
    }

    [Fact]
    public void What_costs_gold_comes_unannounced_and_is_bought_in_the_catalogue()
    {
        using var game = new Playthrough("Clean_scene", prepare: () => OffersCondition.CountEnterOnGlobalMap = 2);
        var state = GameManager.Instance!;
        state.SaveLVL(10);
        state.SaveGold(200);
        OffersCondition.WereHomesEnemiesKilled = 1;
        Assert.False(Offers.ActivateOffersOnEnterGlobalMap()); // no quest has to wait for it
        game.Wait(1);
        Assert.Equal(0, Offers.CountActivePopup);
        Assert.Empty(World.FindAll<BasePopup>());
        game.Press(GameKeys.Store); // the letterbox
        game.Press(Key.C);
        game.Click("Tab6");
        game.Click("Pack65/Buy");
        // 200 gold less the 125 that the pack costs.
        Assert.Equal(75f, state.gold);
        Assert.True(state.ExperienceTime > TrustedClock.Now.AddDays(2));
        Assert.Equal(2, OffersCondition.WereHomesEnemiesKilled);
        Assert.Equal(1, Offers.GetOfferWithLastShownPack(Pack.pack_65_1)!.CountBought);
    }

    [Fact]
    public void Booster_days_that_an_offer_sells_are_shown_where_they_can_be_started()
    {
        using var game = new Playthrough("Clean_scene", prepare: () => OffersCondition.CountEnterOnGlobalMap = 2);
        GameManager.Instance!.SaveLVL(10);
        GameManager.Instance.SaveGold(50);
        // The card is left 50 short of full and the player owns exactly 50 gold, so this one
        // purchase fills it and brings up the extra window that has to be clicked away below.
        PlayerPrefsExtend.SetInt("CompanyGoldSpent", CompanyStore.GoldPerCard - 50);
        OffersCondition.GetUnboughtPurchasers = $"{Group.SpeedUp}";
        Offers.ActivateOffersOnEnterGlobalMap();
        game.Wait(2);
        Store.Instance!.OpenShop(null, Store.OFFER_INDEX_TAB);
        game.Click("Pack160/Buy");
        game.Click("BuyPack");
        game.Wait(1);
        game.Click("Very well"); // the card of stamps is full, and he has time to read that
        game.Click("Start now");
        // The tolerance is in days: 0.01 is a little over 14 minutes.
        Assert.Equal(3, (GameManager.Instance.ExperienceTime - TrustedClock.Now).TotalDays, 0.01);
    }

    [Fact]
    public void A_charge_is_used_only_when_the_offer_is_shown()
    {
        using var game = Begin();
        OffersCondition.ChargeUnshackled = 2;
        Assert.True(Offers.ActivateOffersOnEnterHome());
        // The second call shows nothing and so must leave the charge alone: 2 becomes 1, not 0.
        Assert.False(Offers.ActivateOffersOnEnterHome());
        Assert.Equal(1, OffersCondition.ChargeUnshackled);
    }

    [Fact]
    public void Revenge_is_tried_at_every_third_death()
    {
        using var game = Begin();
        // The first death counts as a hit, then two are passed over and the fourth hits again. The
        // count has to outlast the restart before each death.
        Assert.Equal([true, false, false, true], Enumerable.Range(0, 4).Select(_ =>
        {
            game.Date.Pass(2 * 86400);
            game.Restart();
            return Offers.ActivateRevengeOfferOnDeath();
        }).ToArray());
    }

    /// <summary>
    /// The lower bound belongs to the higher tier: 1.99 is still tier 1 and 2 is tier 2, 7.99 is
    /// tier 4 and 8 is tier 5.
    /// </summary>
    [Theory]
    [InlineData(1.99f, 1), InlineData(2, 2), InlineData(7.99f, 4), InlineData(8, 5)]
    public void The_tier_of_a_payer_follows_what_he_has_paid(float paid, int tier) =>
        Assert.Equal(tier, OfferController.CalculateLvlProgressiveTier(paid));
}
