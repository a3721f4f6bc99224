namespace Tavrel.Content.Tests.Quests;

/// <summary>People who wait for supplies, beside their counters.</summary>
public class SupplyTests
{
    [Theory]
    [InlineData(nameof(SceneName.Flooded_Village), TypeCharacter.Medic, nameof(TypeCharacter.Medic))]
    [InlineData(nameof(SceneName.Alchimist), TypeCharacter.Alchemist, TheAlchemist.Person)]
    public void Whoever_waits_for_supplies_takes_them_at_the_first_word(string scene, TypeCharacter who, string name)
    {
        using var game = Begin(scene, who);
        AlchimistQuestController.Instance!.SetQuestItemsInTheBag();
        game.Use(World.FindObject(name)!.Need<NPC_InteractionObject>(), IsOpen);
        game.Wait(0.1f);
        game.Press(GameKeys.TakeAll);
        Assert.Single(AlchimistQuestController.Instance.GotRewardID);
    }

    [Fact]
    public void While_supplies_are_missing_she_shows_her_list_and_talks_in_turn()
    {
        using var game = Begin(nameof(SceneName.Flooded_Village), TypeCharacter.Medic);
        var tamsin = World.FindObject(nameof(TypeCharacter.Medic))!.Need<NPC_InteractionObject>();
        game.Use(tamsin, IsOpen);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.False(IsOpen());
        game.Use(tamsin, () => QuestWindows.IsAnyVisible);
        Assert.False(IsOpen());
    }

    private static bool IsOpen() => ItemWindows.Existing<AlchimistUI>() is { window.isVisible: true };

    /// <summary>The place's own story is over, and his request has begun.</summary>
    private static Playthrough Begin(string scene, TypeCharacter who)
    {
        var game = new Playthrough(scene, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));
        TestQuests.Finish(AnyOtherBusiness.QuestId, informListeners: false);
        AlchimistQuestController.Instance!.StartSupplyQuest(who, broadcastAlert: false);
        for (game.Wait(3); QuestWindows.IsAnyVisible; game.Wait(0.5f)) game.Press(GameKeys.Interact);
        return game;
    }
}
