namespace Tavrel.Content.Tests.Quests;

/// <summary>What the scripts of the side quests on Crooked Ridge do beyond what the story's run shows.</summary>
public class RidgeSideScriptTests
{
    private const string Ridge = "LevelRocksMedium";

    [Fact]
    public void The_second_letter_can_be_read_once_the_mailbag_over_it_has_fallen_to_pieces()
    {
        using var game = new Playthrough(Ridge);
        QuestBus.Send(this, WellWishersQuestHelper.MESSAGE, WellWishersQuestHelper.PARAMETR_StartQuest);
        QuestBus.Send(this, WellWishersQuestHelper.MESSAGE, WellWishersQuestHelper.PARAMETR_FIND_BAG);
        var letter = World.FindObject("Letter from the mailbag")!.Need<InteractionObject>();
        game.Wait(1.8f);
        Assert.False(letter.CanInteract);
        game.Until(() => letter.CanInteract, seconds: 1);
    }

    [Theory, InlineData(false, "Late assistant"), InlineData(true, "")]
    public void Only_assistants_who_still_have_their_key_are_in_the_cave_and_it_takes_both_to_open_the_container(bool hasBoth, string there)
    {
        using var game = new Playthrough("CaveEntrance2", prepare: () =>
        {
            var journal = new QuestListContainer();
            var quest = journal.AddQuest(QuestBook.Find("Side_ContainerOfDoom")!.Definition)!;
            quest.SetState(QuestState.Active, informListeners: false);
            quest.GetNode("Start")!.SetState(QuestNodeState.True, informListeners: false);
            foreach (string key in (string[])(hasBoth ? ["FoundKey1", "FoundKey2"] : ["FoundKey1"]))
                quest.GetNode(key)!.SetState(QuestNodeState.True, informListeners: false);
            PlayerPrefsExtend.SetString(QuestJournal.Key, journal.ToRecord());
        });
        game.Wait(1);
        Assert.Equal(there, string.Concat(new[] { "Assistant with a key", "Late assistant" }.Where(name => World.FindObject(name) != null)));
        Assert.Equal(hasBoth, World.FindObject("Container that hums")!.Need<UseInteractionObject>().CanInteract);
    }
}
