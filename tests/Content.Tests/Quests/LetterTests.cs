/*
 * Starts a game in which Main_HelpForOwen already runs, uses the letter that begins
 * Side_UnderTheStone, and expects its text on the screen within two seconds.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class LetterTests
{
    [Fact]
    public void A_letter_with_which_a_task_begins_is_read_at_once_though_he_has_another()
    {
        using var game = new Playthrough("LevelRocksEasy", story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find("Side_UnderTheStone")!));
        game.SendEnemiesHome();
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_HelpForOwen"));
        new Newcomer(game, isCareful: true).Settle();
        var letter = World.FindObject("Good advice")!;
        // The hero is set down one unit from the letter, so that it is within reach.
        game.PutHero(letter.Position + Vector3.UnitX);
        game.Use(letter.Need<InteractionObject>(), () => QuestUtilities.IsQuestActive("Side_UnderTheStone"));
        game.Until(() => QuestWindows.IsAnyVisible, 2);
        Assert.Contains("Good advice", QuestAlertUI.Instance!.view.messageText.Text);
    }
}
