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
}
