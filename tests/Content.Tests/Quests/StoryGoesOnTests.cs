namespace Tavrel.Content.Tests.Quests;

/// <summary>Where nothing calls the hero home, the next main quest begins where the last one ended.</summary>
public class StoryGoesOnTests
{
    private const string Next = "Main_StationGuide";

    [Theory, InlineData(24, true), InlineData(19, false)]
    public void The_next_errand_comes_by_radio_once_he_has_the_level_for_it(int level, bool comes)
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_observer_station), prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        TestQuests.Finish("Main_SearchForRebelsAbandonedStation");
        Assert.Equal(comes, QuestUtilities.IsQuestActive(Next));
    }
}
