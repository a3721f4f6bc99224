/*
 * Checks how the journal stores, loads, starts and repairs quests, without its window. Most tests
 * define a small quest, drive it by sending a message with its name over the quest bus, and
 * compare the journal with the goods or states that should follow. Restarting or crashing the game
 * in between shows what was really stored.
 */
using System.Diagnostics;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public class JournalTests
{
    /// <summary>
    /// With 0 frames the crash comes before the step is stored, so the beer is still there and the
    /// quest active. With 2 frames everything is stored: no beer, two ropes, seven gold.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void When_the_power_fails_a_step_is_paid_and_charged_once_or_not_at_all(int framesLater)
    {
        using var game = new Playthrough(onDisk: true, furnish: () => Define("Pay")[QuestState.Successful].Actions.AddRange(
            [new HoldfastItemQuestAction(Food_Beer, -1), new CoinsQuestAction(7), new HoldfastItemQuestAction(Resources_Rope, 2)]));
        Give(Food_Beer);
        Controller.AddQuest("Pay");
        game.Wait(0.1f);
        // Gold is compared with this amount, so whatever the hero owned at the start does not
        // matter.
        float gold = GameManager.Instance!.gold;
        QuestBus.Send(null, "Pay");
        for (int frame = 0; frame < framesLater; frame++) game.Step();
        game.Crash();

        bool isPaid = framesLater > 0;
        Assert.Equal(isPaid ? "" : "Pay", Active);
        Assert.Equal(isPaid ? 0 : 1, Count(Food_Beer));
        Assert.Equal(isPaid ? 2 : 0, Count(Resources_Rope));
        Assert.Equal(isPaid ? 7f : 0, GameManager.Instance!.gold - gold);
        // The message is sent again after the crash. In the first case it pays now, in the second
        // it finds the quest finished and must change nothing, so both end with the same totals.
        QuestBus.Send(null, "Pay");
        Assert.Equal("", Active);
        Assert.Equal(0, Count(Food_Beer));
        Assert.Equal(2, Count(Resources_Rope));
        Assert.Equal(7f, GameManager.Instance.gold - gold);
    }

    [Fact]
    public void An_unreadable_quest_is_kept_aside_and_begins_again()
    {
        // The first line is whole, the second breaks off inside a key. Only the second may be
        // lost: Done keeps its state, while Torn starts anew and the whole text is kept under the
        // damaged key.
        const string Stored = """
            {"id":"Done","state":2,"nodes":{},"counters":{},"tags":{}}
            {"id":"Torn","state":2,"no
            """;
        using var game = new Playthrough(prepare: () => PlayerPrefsExtend.SetString(QuestJournal.Key, Stored), furnish: () =>
        {
            Define("Done");
            Define("Torn");
        });
        game.ExpectError(QuestJournal.Key);
        Assert.Equal(Stored, PlayerPrefsExtend.GetString(QuestJournal.Key + "_Damaged"));
        Assert.Equal("Torn", Active);
        Assert.Equal(QuestState.Successful, Controller.GetJournalQuestState("Done"));
        // The next start must find Torn active as well, so its new beginning has to outlast the
        // first load.
        game.Restart();
        Assert.Equal("Torn", Active);
    }

    [Fact]
    public void Three_hundred_quests_load_within_fifty_milliseconds()
    {
        using var game = new Playthrough();
        // All 300 quests share the nodes and counters of the story with the most nodes, which
        // makes each as long as the longest one.
        var longest = QuestBook.Stories.MaxBy(story => story.Definition.Nodes.Count)!.Definition;
        for (int i = 0; i < 300; i++)
        {
            var quest = new Quest($"Quest{i}");
            quest.Nodes.AddRange(longest.Nodes);
            quest.Counters.AddRange(longest.Counters);
            QuestDatabase.Registered[0].Add(quest);
            Journal.AddQuest(quest)!.SetState(QuestState.Successful, informListeners: false);
        }
        Journal.Save(anyway: true);

        // It has many tries, since other processes share the machine.
        double milliseconds = double.MaxValue;
        // The loop stops at the first load within 50 milliseconds. If none of the 60 is that fast,
        // the last time measured fails the range below.
        for (int tries = 0; tries < 60 && milliseconds > 50; tries++)
        {
            long start = Stopwatch.GetTimestamp();
            Journal.Load();
            milliseconds = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Assert.Equal(300, Journal.Quests.Count);
        Assert.InRange(milliseconds, 0, 50);
    }

    [Fact]
    public void A_quest_is_added_once_and_only_a_restart_or_a_launch_begins_it_again()
    {
        using var game = new Playthrough();
        var definition = Define("Q");
        var quest = Journal.RestartQuest(definition)!;
        Assert.Equal(TrustedClock.UtcNow.AddDays(1), quest.GetDate(QuestJournal.AbandonTag)!.Value, TimeSpan.FromSeconds(1));
        quest.SetState(QuestState.Failed);
        // Adding a failed quest leaves it failed, so nothing becomes active.
        Controller.AddQuest(definition);
        Assert.Equal("", Active);

        // A restart reuses the same quest object, so references held elsewhere stay valid.
        Assert.Same(quest, Journal.RestartQuest(definition));
        QuestBus.Send(null, "Q");
        Assert.Equal(QuestState.Successful, quest.State);
        new LaunchQuestQuestAction("Q").Execute();
        Assert.Equal("Q", Active);

        // A waiting quest in the journal is a broken state. Asking with fixState makes it active
        // and logs the error expected below.
        Journal.FindQuest("Q")!.SetState(QuestState.WaitingToStart);
        Assert.Equal(QuestState.Active, Controller.GetQuestFromJournal("Q", fixState: true)!.State);
        game.ExpectError("Quest Q was in journal as WaitingToStart");
    }

    [Fact]
    public void The_counter_glows_from_a_rise_until_the_journal_is_opened()
    {
        using var game = new Playthrough();
        // This quest runs before the counter exists, so the count the badge starts with is not a
        // rise.
        Run();
        var counter = new SceneObject("Counter").Add<ActiveQuestsCounter>(badge => badge.imageGlow = new("Glow"));
        game.Step();
        Assert.False(counter.imageGlow!.IsActive);
        // The second quest raises the count and fails at once. The glow has to stay although the
        // count has fallen back.
        Run().SetState(QuestState.Failed);
        Assert.True(counter.imageGlow.IsActive);
        counter.GlowStop();
        counter.RefreshCounter();
        Assert.False(counter.imageGlow.IsActive);
    }
}
