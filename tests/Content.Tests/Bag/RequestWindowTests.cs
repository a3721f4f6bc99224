/*
 * Plays the windows in which the hero hands things over: a door's card slot, a quest's stone heads
 * and the alchemist's list of wanted goods. The first two open when a scene object is interacted
 * with and are worked by dragging; the third is shown directly and gets its wanted items from the
 * nested Requests class, which also records what the window tells it. The tests check the outcome
 * mainly by counting the Ropes that the player still has, and in the last one also gold and
 * rewards.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Bag;

public sealed class RequestWindowTests : AtTheBag
{
    [Fact]
    public void A_wrong_card_leaves_the_door_shut_and_comes_back_also_when_the_game_ends()
    {
        var door = new SceneObject("Door")
            .Add<CardAccessObject>(door => { door.uniqueName = "Door"; door.accessKey = ItemManager.database[Resources_KeyCard]; });
        Put(1, Rope, 3);
        door.ApplyInteraction(default, out _);
        game.Until(() => game.Sees("CardAccess/Slot 1"), 1);
        // One Rope of the three goes into the card slot, which is why the count is 2 as long as
        // the slot holds it.
        game.Do("drag Inventory/Slot 1 to CardAccess/Slot 1");
        InventoryManager.instance!.cardAccess!.Open();
        Assert.False(door.IsOpen);
        Assert.Equal(2, Playthrough.Count(Rope));
        game.Press(Key.Escape);
        Assert.Equal(3, Playthrough.Count(Rope));
        game.Until(() => Status.Instance!.QuestMessageText!.IsActive, 1);

        door.ApplyInteraction(default, out _);
        game.Wait(0.5f);
        game.Do("double Inventory/Slot 1");
        Assert.Equal(2, Playthrough.Count(Rope));
        // The Rope still lies in the card slot when the game restarts. It must be back in the bag
        // afterwards, or ending the game would cost the player an item.
        game.Restart();
        game.Step();
        Assert.Equal(3, Playthrough.Count(Rope));
    }

    /// <summary>
    /// The counter stops at 3. Of five Ropes 3 are counted and 2 stay with the hero; of two Ropes
    /// both are counted and none is left.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 0)]
    [InlineData(5, 3, 2)]
    public void The_stone_heads_count_what_is_laid_down_and_give_back_the_surplus(uint carried, int counted, int kept)
    {
        var definition = Define("Heads");
        definition.Counters.Add(new($"Heads_{(int)Rope}", max: 3));
        var quest = Journal.StartQuest(definition)!;
        Put(1, Rope, carried);
        new SceneObject("Heads").Add<QuestContainerObject>(heads => { heads.QuestName = "Heads"; heads.QuestItems = [Rope]; })
            .ApplyInteraction(default, out _);
        game.Until(() => game.Sees("StoneHead/Slot 1"), 1);
        game.Do("drag Inventory/Slot 1 to StoneHead/Slot 1");
        Assert.Equal((int)carried - 1, Playthrough.Count(Rope));
        // The first drag laid down a single piece. The second has to bring more than one, as
        // otherwise the case with five Ropes could not reach a count of 3.
        game.Do("drag Inventory/Slot 1 to StoneHead/Slot 1");
        game.Click("Check");
        Window.Hide();
        Assert.Equal(counted, quest.Counters[0].Value);
        Assert.Equal(kept, Playthrough.Count(Rope));
    }

    [Fact]
    public void Gold_makes_up_for_a_part_of_the_alchemists_list_and_no_reward_comes_twice()
    {
        var requests = new Requests();
        var window = InventoryManager.instance!.alchimist!;
        window.controller = requests;
        GameManager.Instance!.SaveGold(10000);
        window.window.Show();
        Assert.False(window.OffersSurcharge);
        Assert.False(window.CanExchange);

        Put(1, Rope, 1);
        window.UpdateData();
        // Reward and price are read before the click, because the exchange renews the list and the
        // window may then offer something else.
        var reward = window.GetRewardItem()!;
        uint rewardId = reward.ID;
        // The cast cuts off the fraction and Max keeps the price at 1 or more: 100 coins give 75,
        // and 1 coin gives 0.75, cut to 0 and raised to 1.
        int price = Math.Max(1, (int)(reward.Coins * 0.75f));
        game.Click("Surcharge");
        Assert.Equal(10000f - price, GameManager.Instance.gold);
        Assert.Equal(0, Playthrough.Count(Rope));
        Assert.Equal(1u, InventoryManager.GetItemCount(rewardId));

        Window.Hide();
        Assert.Equal(["Alchemist/AfterExchange", "Alchemist/Quest"], requests.Said);
        // Four Ropes cover the whole list, so this exchange needs no gold.
        Put(5, Rope, 4);
        window.window.Show();
        game.Click("Exchange/Exchange");
        Assert.Equal(2, requests.GotRewardID.Distinct().Count());
        Assert.Equal(0, Playthrough.Count(Rope));

        // Emptied so that the check below cannot pass on the terms left over from the first
        // exchange.
        requests.Said = [];
        game.Wait(0.5f);
        game.Click("Exchange/NextList");
        Assert.Equal(["Alchemist/AfterExchange", "Alchemist/Quest"], requests.Said);
    }

    private sealed class Requests : ISupplyRequests
    {
        public string[] Said = [];

        public TypeCharacter character => TypeCharacter.Alchemist;
        public IReadOnlyList<InventoryItemBase> QuestItems { get; private set; } = [ItemPieces.Of(Rope, 4)];
        public int TimeLeft => 100;
        public List<uint> GotRewardID { get; } = [];

        /// <summary>
        /// A successful exchange leaves the list empty until UpdateQuestItemsToContinueQuest fills
        /// it with four Ropes again. The second exchange in the test depends on that refill.
        /// </summary>
        public void SuccessefulExchange() => QuestItems = [];
        public void UpdateQuestItemsToContinueQuest(TypeCharacter character) => QuestItems = [ItemPieces.Of(Rope, 4)];
        public void ShowAllert(params string[] terms) => Said = terms;
    }
}
