/*
 * Plays the request for supplies that AlchimistQuestController runs for a chosen character, here
 * the Medic and the Alchemist. Begin opens the flooded village, ends the place's own quest, starts
 * the Medic's request and presses away the talk that follows, so each test sets out with no quest
 * window in the way. The controller belongs to the running game, so its Instance is asked for only
 * after Begin has returned.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>Tamsin waits for supplies, beside her counter.</summary>
public class SupplyTests
{
    [Fact]
    public void Whoever_waits_for_supplies_takes_them_at_the_first_word()
    {
        using var game = Begin();
        AlchimistQuestController.Instance!.SetQuestItemsInTheBag();
        game.Use(World.FindObject(nameof(TypeCharacter.Medic))!.Need<NPC_InteractionObject>(), IsOpen);
        game.Wait(0.1f);
        game.Press(GameKeys.TakeAll);
        Assert.Single(AlchimistQuestController.Instance.GotRewardID);
    }

    [Fact]
    public void While_supplies_are_missing_she_shows_her_list_each_time()
    {
        using var game = Begin();
        var tamsin = World.FindObject(nameof(TypeCharacter.Medic))!.Need<NPC_InteractionObject>();
        game.Use(tamsin, IsOpen);
        // Closes her list and gives it half a second to go, so that the second Use has to open it
        // again and can't pass on a window still up.
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.False(IsOpen());
        game.Use(tamsin, IsOpen);
    }

    [Fact]
    public void What_she_asks_for_is_taken_out_of_his_pocket()
    {
        using var game = Begin();
        AlchimistQuestController.Instance!.SetQuestItemsInTheBag();
        var pocketed = InventoryManager.FindItemInventory(AlchimistQuestController.Instance.QuestItems[0].ID)!;
        // The piece now lies in the skillbar's current slot, and the exchange must still count it
        // among what he has brought.
        InventoryManager.SetCurrentSkillbarItem(pocketed);
        Assert.Same(pocketed, InventoryManager.GetCurrentSkillbarItem());
        game.Use(World.FindObject(nameof(TypeCharacter.Medic))!.Need<NPC_InteractionObject>(), IsOpen);
        Assert.True(ItemWindows.Existing<AlchimistUI>()!.CanExchange);
    }

    [Fact]
    public void A_request_that_a_developer_starts_with_15_seconds_left_has_no_more()
    {
        using var game = Begin();
        var requests = AlchimistQuestController.Instance!;
        // Begin has started only the Medic's request, so the Alchemist's time is set first and he
        // is then made the current character, whose state and time are read below.
        requests.Set_15secunds_Left(TypeCharacter.Alchemist);
        requests.character = TypeCharacter.Alchemist;
        Assert.Equal(SupplyQuestState.Active, requests.SupplyQuestState);
        Assert.InRange(requests.TimeLeft, 1, 15);
    }

    [Fact]
    public void Her_reward_is_not_the_one_that_the_alchemist_has_on_offer()
    {
        using var game = Begin();
        var requests = AlchimistQuestController.Instance!;
        var exchange = InventoryManager.instance!.alchimist!;
        exchange.controller = requests;
        requests.character = TypeCharacter.Alchemist;
        var his = exchange.GetRewardItem();
        requests.character = TypeCharacter.Medic;
        Assert.NotSame(his, exchange.GetRewardItem());
        // Going back to him must give the same object again: a reward drawn anew at each call
        // would fail here.
        requests.character = TypeCharacter.Alchemist;
        Assert.Same(his, exchange.GetRewardItem());
    }

    private static bool IsOpen() => ItemWindows.Existing<AlchimistUI>() is { window.isVisible: true };

    /// <summary>The place's own story is over, and her request has begun.</summary>
    private static Playthrough Begin()
    {
        var game = new Playthrough(nameof(SceneName.Flooded_Village), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));
        TestQuests.Finish(AnyOtherBusiness.QuestId, informListeners: false);
        AlchimistQuestController.Instance!.StartSupplyQuest(TypeCharacter.Medic, broadcastAlert: false);
        // The first three seconds let the talk come up; after that one press each half second goes
        // on until no quest window is left.
        for (game.Wait(3); QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);
        return game;
    }
}
