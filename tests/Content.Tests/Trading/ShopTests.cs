/*
 * Checks the shops for caps, credits, gold and reputation: how their stock is made and stored,
 * what a purchase costs, and what happens when money or room runs short. Most purchases go through
 * Choose, which replaces the stock and double-clicks each offer into the basket; the take-all key
 * then pays. The tests compare purse, bag and remaining stock, which must agree. Limits by the day
 * are tried by passing time on the game's own clock.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Trading;

public sealed class ShopTests : AtTheCounter
{
    /// <summary>
    /// The usual goods of these tests. Ten canisters cost 110 caps, or 88 credits for each single
    /// one, and the sums below rest on that.
    /// </summary>
    private static readonly CapShopItem canisters = new((int)Resources_GasCanister, 10), machete = new((int)Machete, 1);

    /// <summary>
    /// Eight offers are due at each level tried, but weapons with durability only from the higher
    /// ones: none at level 1, some at level 6.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(6, true)]
    [InlineData(40, true)]
    public void The_stocks_are_full_at_any_level_and_survive_a_restart(int level, bool hasWeapons)
    {
        PlayerPrefsExtend.SetFloat("LVL", level);
        // The level was written to the stored progress, so a restart is needed before the stock is
        // made for it.
        game.Restart();
        State.GenarateTheShop(State.capShop);
        State.GenarateTheShop(State.creditShop);
        State.GenarateReputationShop();
        // Copied into arrays, so that the stock after the restart is compared with what was there
        // and not with itself.
        var (caps, credits, reputation) = (State.capShop.Values.ToArray(), State.creditShop.Values.ToArray(), State.reputationShop.Values.ToArray());
        Assert.Equal(8, caps.Length);
        Assert.Equal(8, credits.Length);
        Assert.Equal(8, reputation.Distinct().Count());
        var weapons = caps
            .Where(offer => ItemManager.database.items[offer.ID].weaponType != WeaponType.None && offer.durability > 0).ToArray();
        Assert.Equal(hasWeapons, weapons.Length > 0);
        // Slot 6 holds canisters in both shops, whatever the level.
        Assert.Equal((int)Resources_GasCanister, State.capShop[6].ID);
        Assert.Equal((int)Resources_GasCanister, State.creditShop[6].ID);

        game.Restart();
        Assert.Equal(caps, State.capShop.Values);
        Assert.Equal(credits, State.creditShop.Values);
        Assert.Equal(reputation, State.reputationShop.Values);
    }

    [Fact]
    public void An_offer_is_marked_while_a_kit_at_home_lacks_it()
    {
        var greenhouse = InventoryManager.GetFurnitureBlueprints().First(static kit => kit.resultItem!.ID == (uint)Mechanism_GreenhouseKit);
        // A greenhouse that is begun but not finished lacks glass, so the glass is marked and the
        // canisters are not.
        State.BuildingDataModel.AddItemToCollection(new("Greenhouse 1", greenhouse, new(24, 24, Tavrel.Game.Building.Cell.Positions.Left), 0, 400));
        State.capShop.Clear();
        (State.capShop[0], State.capShop[1]) = (new((int)Resources_Glass, 5), canisters);
        Shop.Show(TypeShop.CapShop);
        game.Until(() => game.Sees("Offers/Slot 1"), 1);
        Assert.Equal("mechanism", Mark(0));
        Assert.Null(Mark(1));

        static string? Mark(int offer) => World.FindObject("Offers")!.GetAllInChildren<Slot>()[offer].Item?.AskedFor;
    }

    [Fact]
    public void The_alchemists_item_is_put_back_alone()
    {
        // The finished quest adds the alchemist's item, which comes last in the stock.
        Quests.TestQuests.Journal.AddQuest(new("Alchemy_2"))!.SetState(QuestState.Successful);
        Shop.Show(TypeShop.CreditShop);
        var stock = State.creditShop.Values.ToArray();
        Assert.Equal(ShopStock.AlchemyItems[1], stock[^1].ID);
        State.RemoveItemShop(State.creditShop, stock[^1].ID, 1);
        State.RemoveItemShop(State.creditShop, stock[0].ID, stock[0].amount);
        Shop.Show(TypeShop.CreditShop);
        // Both the first offer and the alchemist's item were removed. Showing the shop again
        // brings back only the latter, so the stock is the old one without its first entry.
        Assert.Equal(stock[1..], State.creditShop.Values);
    }

    [Fact]
    public void The_alchemists_first_item_and_the_poison_come_into_old_stock_too()
    {
        // Shown once before the quest is done, so that there is old stock into which the item has
        // to be fitted.
        Shop.Show(TypeShop.CreditShop);
        Quests.TestQuests.Journal.AddQuest(new("Alchemy_1"))!.SetState(QuestState.Successful);
        Shop.Show(TypeShop.CreditShop);
        Assert.Equal([(int)Trash_RatPoison, (int)Heal_PainkillerSyringe], [State.creditShop[5].ID, State.creditShop[7].ID]);
    }

    [Fact]
    public void Whoever_tries_to_sell_at_a_counter_that_only_sells_is_told_so()
    {
        Put(1, Wood, 5);
        Choose(TypeShop.CapShop, machete);
        game.Do("double Inventory/Slot 1");
        // The wood stays in its slot, and the refusal is the last thing said.
        Assert.Equal((Wood, 5u), In(Bag, 1));
        Assert.Contains("only hands things out", Said[^1]);
    }

    /// <summary>
    /// Lots of 3 and 10 of the same thing are on offer. Ten bought match the second lot and leave
    /// the 3. Two come off the first and leave 1 and 10. Twelve reach into both, and 13 - 12 = 1 is
    /// left.
    /// </summary>
    [Theory]
    [InlineData(10, new[] { 3 })]
    [InlineData(2, new[] { 1, 10 })]
    [InlineData(12, new[] { 1 })]
    public void What_is_on_offer_twice_loses_just_what_was_bought(int bought, int[] left)
    {
        State.capShop.Clear();
        State.capShop[3] = canisters with { amount = 3 };
        State.capShop[6] = canisters;
        State.RemoveItemShop(State.capShop, canisters.ID, bought);
        Assert.Equal(left, State.capShop.Values.Select(offer => offer.amount));
    }

    [Fact]
    public void A_damaged_entry_leaves_only_its_own_slot_empty()
    {
        // Five entries parted by semicolons: the second is empty and the third has no number, so
        // slots 1 and 2 stay free while the others keep their places. The last has an ID but no
        // item to show, hence two things in the window for three keys.
        PlayerPrefsExtend.SetString(GameManager.CapShopKey, "ID=84&amount=2;;ID=x;ID=22&amount=1;ID=99999&amount=1");
        game.Restart();
        Assert.Equal([0, 3, 4], State.capShop.Keys);
        Shop.Show(TypeShop.CapShop);
        Assert.Equal(2, Shop.shopCollection.Held.Count());
    }

    [Fact]
    public void Buying_twice_pays_once_and_nothing_crosses_the_counter_unpaid()
    {
        State.Cap = 200;
        Choose(TypeShop.CapShop, canisters);
        // Goods in the basket aren't paid for yet, so dragging them into the bag must fail.
        game.Do("drag Basket/Slot 1 to Inventory/Slot 1");
        Assert.Equal(0, Count(Resources_GasCanister));
        game.Press(GameKeys.TakeAll);
        // The second press finds an empty basket: 200 - 110 = 90 is taken off once.
        game.Press(GameKeys.TakeAll);
        Assert.Equal(90, State.Cap);
        Assert.Equal(10, Count(Resources_GasCanister));
        Assert.Empty(State.capShop);
    }

    /// <summary>
    /// The lot costs 110 caps. One cap short takes all 10 gold, 110 short take 40 of the 45. With
    /// 39 gold the purchase fails and the gold is left alone.
    /// </summary>
    [Theory]
    [InlineData(109, 10, true, 0)] // the least surcharge
    [InlineData(0, 45, true, 5)] // all of it, at twice the worth
    [InlineData(0, 39, false, 39)]
    public void Gold_makes_up_for_missing_caps(int caps, int gold, bool isBought, int goldLeft)
    {
        State.Cap = caps;
        State.SaveGold(gold);
        Choose(TypeShop.CapShop, canisters);
        var shortfall = World.FindAll<Label>().Find(label => label.Name == "Shortfall")!;
        Assert.StartsWith($"You are {110 - caps} caps short.", shortfall.Text);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(isBought ? 10 : 0, Count(Resources_GasCanister));
        // Holds in each case: the caps were either spent or zero from the start.
        Assert.Equal(0, State.Cap);
        Assert.Equal(goldLeft, (int)State.gold);
    }

    [Fact]
    public void A_full_bag_pays_only_for_what_fits_and_a_reanimator_needs_no_room()
    {
        State.Cap = 1000;
        // A stack already begun, onto which the ten canisters can go though no slot is free.
        Put(1, Resources_GasCanister, 5);
        FillBag();
        Choose(TypeShop.CapShop, machete, canisters, new((int)Heal_Reanimator, 1));
        // Read before paying, while the machete is still in the basket beside the rest.
        int machetePrice = Shop.PriceOf(Shop.selectedItemsCollection[0].item!), total = Shop.Total;
        game.Press(GameKeys.TakeAll);
        // The machete finds no room, so its price is not charged and it stays in the stock.
        Assert.Equal(1000 - total + machetePrice, State.Cap);
        Assert.Equal(15, Count(Resources_GasCanister));
        Assert.Equal(0, Count(Machete));
        // A reanimator is added to a counter of its own and not to the bag; one was there before.
        Assert.Equal(2, State.reanimator);
        Assert.Equal([machete], State.capShop.Values);
    }

    [Fact]
    public void From_the_fourth_purchase_of_a_day_credits_buy_less()
    {
        List<int> extras = [];
        for (int purchase = 0; purchase < 6; purchase++)
        {
            if (purchase == 5) game.Date.Pass(86400);
            // Filled up each time, so that the difference shows this purchase alone. Two canisters
            // cost 176, and whatever is missing beyond that is the surcharge: 25 for the fourth,
            // 30 for the fifth, none after a day.
            State.Credit = 1000;
            Choose(TypeShop.CreditShop, canisters with { amount = 2 });
            game.Press(GameKeys.TakeAll);
            extras.Add(1000 - 176 - State.Credit);
        }
        Assert.Equal([0, 0, 0, 25, 30, 0], extras);
    }

    [Fact]
    public void The_bar_takes_gold_and_changes_its_menu_for_nothing()
    {
        State.SaveGold(50);
        Shop.Show(TypeShop.Bar);
        int[] first = [.. State.bar.Values.Select(dish => dish.ID)];
        game.Wait(0.5f);
        game.Click("Restock");
        // No dish of the first menu may come back at once.
        Assert.Empty(first.Intersect(State.bar.Values.Select(dish => dish.ID)));
        // With 3 given here, one purchase brings three of the dish, and Total covers them all.
        Shop.ClickOnButtonUpdateBar(3);
        game.Do("double Offers/Slot 1");
        var (dish, price) = ((ItemName)State.bar[0].ID, Shop.Total);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(3, Count(dish));
        // Also shows that the new menu was free, since only the price of the dish is missing from
        // the 50.
        Assert.Equal(50f - price, State.gold);
        Assert.True(price > 0);
    }

    [Fact]
    public void Eight_adverts_pay_in_a_day_three_minutes_apart()
    {
        State.SaveGold(0);
        for (int advert = 0; advert < 8; advert++)
        {
            Assert.True(Shop.CanWatchAdvert);
            AdManager.Reward(AdManager.RewardType.AddCoins4Ads);
            Assert.False(Shop.CanWatchAdvert);
            // One second more than the three minutes between adverts.
            game.Date.Pass(181);
            game.Step();
        }
        Assert.Equal(40f, State.gold);
        // The wait is over here as well, so it is the limit of eight that holds; they paid 5 gold
        // each. Only another day lifts it.
        Assert.False(Shop.CanWatchAdvert);
        game.Date.Pass(86400);
        game.Step();
        Assert.True(Shop.CanWatchAdvert);
    }

    /// <summary>
    /// The cigars cost 20: exactly enough buys them, one less buys nothing and leaves both
    /// reputation and stock as they were.
    /// </summary>
    [Theory]
    [InlineData(20, 1)]
    [InlineData(19, 0)]
    public void Reputation_buys_only_what_it_covers(int reputation, int bought)
    {
        State.Reputation = reputation;
        // Stored under 3 but shown as the first offer, because the window leaves no gaps.
        State.reputationShop[3] = (int)Resources_Cigars;
        InventoryManager.instance!.reputationShop!.window.Show();
        game.Wait(0.5f);
        game.Do("double Offers/Slot 1");
        game.Press(GameKeys.TakeAll);
        Assert.Equal(bought, Count(Resources_Cigars));
        Assert.Equal(reputation - 20 * bought, State.Reputation);
        Assert.Equal(1 - bought, State.reputationShop.Count);
    }
}
