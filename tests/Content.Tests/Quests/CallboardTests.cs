/*
 * Checks what the callboard offers, how a sheet is taken, and what becomes of Mr Abel. The first
 * test furnishes its own announcements so that each rule has a sheet that breaks it; the other two
 * run with the story on. A sheet is taken through the window as a player would, and the outcome is
 * read from the offers and the journal.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public class CallboardTests
{
    private static string Sheet => World.Find<AnnouncementPanel>()!.DescriptionText.Term!;

    [Fact]
    public void The_board_offers_two_a_day_and_one_at_a_time()
    {
        using var game = new Playthrough(furnish: () =>
        {
            Define("Main_NoticeBoard");
            // A, B and C can be offered. TooHigh asks for level 9, Stopped ends once
            // Main_NoticeBoard has started, and Later waits for its success.
            foreach (string id in (string[])["A", "B", "C", "TooHigh", "Stopped", "Later"])
                QuestSchedule.Current.Announcements.Add(new(Define(id).Id, AnnouncementType.Red, id, id, id)
                {
                    runOnce = true, heroLVL = id == "TooHigh" ? 9 : 0, stopAfterQuestStart = id == "Stopped" ? "Main_NoticeBoard" : null,
                    startAfterQuestSuccessful = id == "Later" ? "Main_NoticeBoard" : null,
                });
        });
        Read();
        Assert.Equal("Callboard/NoticeBoard_lvl", Sheet);
        game.Press(Key.Escape);

        Controller.AddQuest("Main_NoticeBoard");
        Read();
        string[] offers = [.. CallboardController.Offers.Select(offer => offer.questId)];
        Assert.Equal(2, offers.Length);
        // The longer names aren't substrings of "ABC", so any of them among the offers would fail
        // this.
        Assert.True(offers.All("ABC".Contains));
        game.Click("2");
        game.Click("Take it down");
        game.Wait(1);
        Assert.Equal("Main_NoticeBoard " + offers[1], Active);

        Read();
        Assert.Equal("Callboard/Description_need_done", Sheet);
        game.Press(Key.Escape);
        QuestBus.Send(null, offers[1]);
        // The finished sheet leaves a gap for the rest of the day: one offer remains and no third
        // one moves up.
        Assert.Equal(offers[..1], CallboardController.Offers.Select(offer => offer.questId));

        // One second more than a day brings the number back to two, but runOnce keeps the finished
        // sheet away.
        game.Date.Pass(86401);
        game.Restart();
        Assert.Equal(2, CallboardController.Offers.Count());
        Assert.DoesNotContain(offers[1], CallboardController.Offers.Select(offer => offer.questId));

        void Read()
        {
            game.Use(World.Find<Callboard_IteractionObject>()!, () => World.Find<CallboardUI>() != null);
            game.Wait(0.5f);
        }
    }

    [Fact]
    public void Whoever_reads_the_board_at_its_level_opens_it_though_the_story_is_busy()
    {
        using var game = new Playthrough(story: true);
        GameManager.Instance!.SaveLVL(CallboardDynamicContent.LevelNamed);
        var board = World.Find<Callboard_IteractionObject>()!;
        game.Use(board, () => World.Find<CallboardUI>() != null);
        game.Wait(0.5f);
        Assert.Equal(2, World.FindAll<AnnouncementPanel>().Count(sheet => sheet.questID.Length > 0));
        game.Click("Take it down");
        game.Wait(1);
        Assert.Equal(1, CallboardController.GetCountActiveQuests());
        game.Use(board, () => World.Find<CallboardUI>() != null);
        Assert.Equal(QuestState.Successful, Controller.GetJournalQuestState(CallboardController.OpeningQuest));
    }

    [Fact]
    public void Mr_Abel_sits_down_to_his_lunch_and_is_gone()
    {
        using var game = new Playthrough("LevelRocksEasy", story: true);
        new LaunchQuestQuestAction("Callboard_HeNeverEats").Execute();
        game.Wait(1);
        Assert.Equal(1, Playthrough.Count(ItemName.Food_Sandwich));
        var abel = World.FindObject("Mr Abel")!;
        QuestBus.Send(null, "MrAbelHasHisLunch");
        game.Wait(10);
        var figure = Assert.Single(abel.GetAllInChildren<Creature>(activeOnly: true));
        // A value between the ends shows that he is caught halfway through fading.
        Assert.InRange(figure.Fade, 0.1f, 0.9f);
        // The variable is never reassigned, so this turns true only through the type's own
        // comparison with null, once the figure is gone.
        game.Until(() => figure == null, 5);
    }
}
