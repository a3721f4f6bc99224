/*
 * Plays the first quests of the game in order with a simulated newcomer, from the first scene to
 * the mended fence. The game begins with a schedule of just these stories; then, for each one, the
 * player goes home, waits for it to begin and plays it. A diary gathers what happens and any
 * snags, and decides the result at the end. An environment variable can change the player, the
 * seed and the length.
 */
namespace Tavrel.Content.Tests.FirstHour;

public class FirstHourTests
{
    /// <summary>
    /// Kept apart because a player who declines the training skips exactly these.
    /// </summary>
    private static readonly string[] training = ["NewMain_CraftFirstAid", "Main_CraftNewAxe", "Main_OperationStakes"];

    private static readonly string[] firstDays =
    [
        "New_Main_000_Start_Dialogue", "Main_YourDefenseSecond", .. training,
        "New_Main_CacheOfTheDeadSergeant", "New_Main_08_FallPoint", "Main_OperationCleaning", "NewMain_RepairCarpentry", "Main_RepairWeapon",
        "Main_adv_HuntTheHunters_I", "Main_RepairFence",
    ];

    /// <summary>Who comes from the plane makes a fire first, and his axe has a quest of its own.</summary>
    private static readonly string[] planeDays =
        [firstDays[0], "New_Main_CraftBonfire", .. firstDays[1..].Select(id => id == "Main_CraftNewAxe" ? "NewMain_CraftAxe" : id)];

    /// <summary>
    /// To tune the game by whole hours, name a player, a seed, a file for his diary and the minutes for which he makes trips afterwards:
    /// <c>LULL_HOUR="rash 7 /tmp/diary.txt 60" dotnet test tests/Content.Tests --filter FirstHour</c>
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false), InlineData(true, true)]
    public void A_newcomer_who_is_handed_nothing_gets_from_the_morgue_to_the_mended_fence_and_is_never_without_a_task(
        bool wantsTraining, bool isAboard = false)
    {
        // Null in an ordinary run, which then uses seed 1 and a careful player. When it is set,
        // the seed must be there as the second word and the file as the third; only the minutes
        // may be left out, and count as 0.
        string[]? asked = Environment.GetEnvironmentVariable("LULL_HOUR")?.Split(' ');
        using var game = new Playthrough(GameContent.FirstScene, int.Parse(asked?[1] ?? "1"), story: true, furnish: () =>
        {
            QuestSchedule.Current = new();
            // The two lists share most of their stories, and Union keeps one of each. All are
            // enlisted whichever way he comes, in the order that the stories themselves give.
            foreach (var story in firstDays.Union(planeDays).Select(id => QuestBook.Find(id)!).OrderBy(story => story.Order))
                story.Enlist(QuestSchedule.Current);
        });
        var player = new Newcomer(game, isCareful: asked?[0] != "rash");
        if (!wantsTraining) player.answer = Translations.Format("DefaultPattern/No");
        player.Woken = player.KeepHouse;
        var diary = player.Diary;
        try
        {
            player.Begin(isAboard);
            foreach (var story in (isAboard ? planeDays : firstDays).Except(wantsTraining ? [] : training).Select(id => QuestBook.Find(id)!))
            {
                // The journey is made for each story, but the house is kept only if he arrives and
                // the next story begins by itself.
                if (player.TravelTo("Home") && story.Start == QuestStart.Story) player.KeepHouse();
                // This is the check that he is never without a task: the next story has to be
                // running within the limit.
                player.Linger(8, () => story.Running != null);
                Assert.True(story.Running != null, $"{story.Id} doesn't follow, at {player.Condition}\n{diary}");
                player.Play(story);
                diary.Note(player.Condition);
            }
            while (diary.Minutes < int.Parse(asked?.ElementAtOrDefault(3) ?? "0")) player.Trip();
        }
        finally
        {
            // Written in the finally block, so a run that fails leaves its diary too. Only one of
            // the three cases writes, or they would overwrite each other's file.
            if (asked != null && wantsTraining && !isAboard) File.WriteAllText(asked[2], diary + "\n");
        }

        Assert.True(diary.Snags.Count == 0, diary.ToString());
        Assert.DoesNotContain(GameManager.Instance!.BuildingDataModel.GetAllBuildingItems(), piece => piece.Durability <= 0);
        Assert.True(PlayerPrefsX.GetBool("Hint_Attack"), "he was told how to strike");
        Assert.True(PlayerPrefsX.GetBool("Hint_Sneak"), "he was told how to walk low");
    }
}
