namespace Tavrel.Content.Tests.FirstHour;

/// <summary>Tests that begin at home, with a task of the first days.</summary>
public abstract class WithATask
{
    private protected static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    private protected static bool IsAt(string quest, string node) => new JournalQuest(quest).At(node).Holds;

    /// <summary>At home, with the quest just begun.</summary>
    private protected static Playthrough At(string id, out Newcomer player)
    {
        var game = new Playthrough(story: true, prepare: () =>
        {
            Outfitter.WriteProgress(QuestBook.Find(id)!);
            PlayerPrefsX.SetBool("Hint_Joystic", true);
        });
        player = new(game, isCareful: true);
        player.Settle();
        Assert.True(QuestUtilities.IsQuestActive(id));
        if (QuestJournal.Instance!.FindQuest(id)!.GetNode(HomeOfTheFirstDays.Summons) is not { } call) return game;
        call.SetState(QuestNodeState.True); // he has heard Rick out
        player.Settle();
        return game;
    }
}
