/*
 * Checks when people who speak up unasked may do so: not over a window, not to a hero who sneaks
 * or walks, and not too soon after the last talk. Simple callers are queued with Call and leave
 * their names in heard; story quests and errands are started with Begin and watched through
 * QuestAlertUI. Most tests prove a silence with a fixed Wait and then a limit with Until, so the
 * two numbers together enclose the delay. IsLeftAlone clicks talks away, and Attention decides how
 * long the next one waits.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>Whoever calls without being asked finds a quiet moment.</summary>
public sealed class CallersTests : IDisposable
{
    private readonly Playthrough game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void They_wait_until_the_hero_has_settled_and_come_one_at_a_time()
    {
        Call("Nan");
        Call("The Alchemist");
        game.Wait(25);
        Assert.Empty(heard);
        game.Until(() => heard.Count > 0, 20);
        // Both called at the same moment, yet the second must still be silent 100 seconds after
        // the first.
        game.Wait(100);
        Assert.Equal(["Nan"], heard);
        game.Until(() => heard.Count > 1, 100);
    }

    /// <summary>The first press opens a window or takes him down, the second undoes it.</summary>
    [Theory, InlineData(GameKeys.Journal), InlineData(GameKeys.Sneak)]
    public void Nobody_speaks_over_an_open_window_or_to_a_hero_who_sneaks(string key)
    {
        // After 40 seconds the quiet at the start is nearly used up, so the silence checked below
        // comes from the window or the sneaking.
        game.Wait(40);
        game.Press(key);
        Call("Nan");
        game.Wait(20);
        Assert.Empty(heard);
        game.Press(key);
        game.Until(() => heard.Count > 0, 10);
    }

    [Fact]
    public void A_call_that_comes_up_in_the_moment_after_a_fight_waits_too()
    {
        game.Wait(40);
        Call("Nan");
        // Even in a quiet moment a call takes between 4 and 9 seconds to be heard.
        game.Wait(4);
        Assert.Empty(heard);
        game.Until(() => heard.Count > 0, 5);
    }

    [Fact]
    public void Nobody_calls_a_hero_on_his_way()
    {
        game.Wait(40);
        Call("Nan");
        var start = game.HeroObject.Position;
        // Eight legs lead 5 units away and back by turns and end at the start. The call becomes
        // due on the way but is held until he stands still.
        for (int i = 0; i < 8; i++) game.WalkTo(start + new Vector3(i % 2 == 0 ? -5 : 0, 0, 0));
        Assert.Empty(heard);
        game.Until(() => heard.Count > 0, 5);
    }

    [Fact]
    public void What_strikes_him_about_his_house_is_not_said_on_the_map()
    {
        Begin("Main_ThirstForEternalLife");
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        game.Until(IsLeftAlone, 10);
        game.Wait(3);
        Begin("Main_04_CraftFishingNet");
        game.Leave("Exit to MapScene", "MapScene");
        game.Wait(70);
        // Comparing the text instead of the flag lets a failure show what was said.
        Assert.Equal("", QuestWindows.IsAnyVisible ? QuestAlertUI.Instance!.view.messageText.Text : "");
        game.Travel("Home", "Home");
        game.Until(() => QuestWindows.IsAnyVisible, 80);
        Assert.Contains("in the bay", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Fact]
    public void Where_the_story_goes_on_in_the_same_place_the_hero_hears_of_it_before_he_leaves()
    {
        game.Restart(nameof(SceneName.Second_Isle_Behind_the_bridge));
        game.SendEnemiesHome();
        game.Until(() => IsLeftAlone() && !QuestAlertUI.Instance!.Attention.IsAtPeace, 90);
        Begin("Main_ThirstForEternalLife");
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        game.Until(IsLeftAlone, 10);
        Begin("Main_HelpForOwen");
        // The next step of the story stays silent for 8 seconds and must come by 18.
        game.Wait(8);
        Assert.False(QuestWindows.IsAnyVisible);
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        Assert.Contains("card", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Fact]
    public void A_new_task_waits_for_a_while_after_the_last_unless_the_hero_begins_it()
    {
        Begin("Main_ThirstForEternalLife");
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        Begin("Main_HelpForOwen");
        game.Until(IsLeftAlone, 10);
        // The second quest began while the first was still talking. Its wait is measured from the
        // end of that talk, between 9 and 19 seconds.
        game.Wait(9);
        Assert.False(QuestWindows.IsAnyVisible);
        game.Until(() => QuestWindows.IsAnyVisible, 10);

        Begin("BadSignal");
        game.Until(IsLeftAlone, 10);
        QuestAlertUI.Instance!.ShowAlert("BadSignal", [new BodyContent("<Hero>Done.")]);
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        // The quest's opening words are still waiting when "Done." is added, and they must come
        // first.
        Assert.NotEqual("Done.", QuestAlertUI.Instance.view.messageText.Text);
    }

    [Fact]
    public void An_errand_doesnt_keep_the_story_waiting()
    {
        Begin("Main_04_CraftFishingNet");
        game.Until(() => QuestWindows.IsAnyVisible, 60);
        game.Until(IsLeftAlone, 10);
        Begin("Main_MeetJill");
        // After an errand the story speaks within 8 seconds, whereas after another step of the
        // story it is still silent at 9.
        game.Until(() => QuestWindows.IsAnyVisible, 8);
        Assert.Contains("account book", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Fact]
    public void An_errand_waits_while_the_story_goes_on_but_two_minutes_at_most()
    {
        const string Errand = "OperationDistiller";
        HearOutTheStory();
        var alert = QuestAlertUI.Instance!;
        game.Wait(45);
        QuestJournal.Instance!.FindQuest("Main_BigHorde")!.GetNode("Errands")!.SetState(QuestNodeState.True);
        Begin(Errand);
        for (int second = 0; second < 90; second++)
        {
            // Renewing this every 30 seconds keeps the story going, so the errand has no pause to
            // slip into for the whole 90 seconds.
            if (second % 30 == 0) alert.Attention.GoOnWithTheStory();
            IsLeftAlone();
            game.Wait(1);
            Assert.NotEqual(Errand, alert.About?.Id);
        }
        game.Until(() =>
        {
            alert.Attention.GoOnWithTheStory();
            // IsLeftAlone is called here only for its key press. The "&& false" discards its
            // result, so the wait ends on the errand alone. It has 60 seconds on top of the 90,
            // which encloses the two minutes.
            return alert.About?.Id == Errand || IsLeftAlone() && false;
        }, 60);
    }

    [Fact]
    public void What_goes_on_from_his_own_errand_waits_only_for_a_breath_after_a_step_of_the_story()
    {
        const string Errand = "OperationDistiller";
        HearOutTheStory();
        var alert = QuestAlertUI.Instance!;
        game.Until(() => IsLeftAlone() && !alert.Attention.IsInTheStory, 120);
        alert.Attention.GoOnWithTheStory();
        Begin(Errand);
        // The story has just moved on, which would hold a fresh errand back for up to two minutes.
        // Being announced this way, it must come within 20 seconds.
        alert.TellSoonOf(Errand);
        game.Until(() => alert.About?.Id == Errand, 20);
    }

    [Fact]
    public void The_journal_doesnt_give_away_what_is_still_to_be_said()
    {
        Begin("Main_ThirstForEternalLife");
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        Begin("Main_HelpForOwen");
        game.Until(IsLeftAlone, 10);
        game.Wait(3);
        QuestJournalUI.Instance!.ShowQuest(QuestJournal.Instance!.FindQuest("Main_HelpForOwen"));
        var talk = World.Find<QuestTasksTab>()!.talk;
        game.Wait(2);
        // The quest is in the journal, but its opening words haven't been spoken, so the list of
        // what was said must be empty.
        Assert.Empty(talk.Object.Children);
        game.Press(Key.Escape);
        game.Until(() => QuestAlertUI.Instance!.About?.Id == "Main_HelpForOwen", 4); // he has seen its name
        game.Until(IsLeftAlone, 10);
        QuestJournalUI.Instance.ShowQuest(QuestJournal.Instance.FindQuest("Main_HelpForOwen"));
        Assert.NotEmpty(talk.Object.Children);
    }

    [Fact]
    public void What_the_hero_has_just_read_comes_before_a_task_that_nobody_asked_about()
    {
        Begin("Main_ThirstForEternalLife");
        game.Until(() => QuestWindows.IsAnyVisible, 10);
        game.Until(IsLeftAlone, 10);
        game.Wait(45);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Begin("Main_HelpForOwen");
        game.Wait(1);
        game.Press(GameKeys.Bag);
        game.Until(() => !QuestAlertUI.IsWindowOpen, 2);
        game.Wait(0.5f);
        // This lets the next alert through at once. It arrives within a second and overtakes the
        // quest begun earlier, which follows later.
        QuestAlertUI.Instance!.ExpectAnswer();
        QuestAlertUI.Instance.ShowAlert("Dry, just.");
        game.Until(() => QuestWindows.IsAnyVisible, 1);
        Assert.Equal("Dry, just.", QuestAlertUI.Instance.view.messageText.Text);
        game.Until(IsLeftAlone, 10);
        game.Until(() => QuestWindows.IsAnyVisible, 60);
        Assert.Contains("roundabout", QuestAlertUI.Instance.view.messageText.Text);
    }

    [Fact]
    public void Whoever_has_closed_one_window_has_time_to_open_the_next()
    {
        game.Wait(1);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestAlertUI.Instance!.ShowAlert("", [new BodyContent("<Pell>One."), new BodyContent("<Pell>Two.")]);
        game.Press(GameKeys.Bag);
        // The alert was waiting while the bag was open. It holds off for at least 1.2 seconds
        // after closing and must come by 2.7.
        game.Wait(1.2f);
        Assert.False(QuestWindows.IsAnyVisible);
        game.Until(() => QuestWindows.IsAnyVisible, 1.5f);
    }

    [Fact]
    public void Nobody_has_to_read_two_lines_at_once()
    {
        var hud = Status.Instance!;
        var talk = hud.PassingTalk!.line;
        hud.PassingTalk.Show(SpokenLine.Read("<Rick>Mind the step."), "", static () => { });
        game.Wait(1);
        hud.AddQuestMessage("A sign.");
        game.Until(() => hud.QuestMessageText!.IsActive, 2);
        game.Wait(0.5f);
        // The passing line is only made invisible while the sign is read. It isn't ended, so it
        // shows again afterwards.
        Assert.Equal(0, talk.Object.Need<ElementGroup>().Opacity);
        game.Until(() => !hud.QuestMessageText!.IsActive, 6);
        game.Wait(0.5f);
        Assert.Equal(1, talk.Object.Need<ElementGroup>().Opacity);
    }

    [Fact]
    public void The_end_of_a_task_is_read_before_an_errand_speaks_up_that_has_waited_long()
    {
        const string Errand = "OperationDistiller";
        HearOutTheStory();
        var alert = QuestAlertUI.Instance!;
        game.Wait(45);
        Begin(Errand);
        // The loop stops a second short of the two minutes, so the errand is about to force its
        // way in when the story's quest ends.
        for (int second = 0; second < 119; second++)
        {
            alert.Attention.GoOnWithTheStory();
            game.Wait(1);
        }
        // Setting one step may change others, so the loop runs over a copy and checks each state
        // afresh.
        foreach (var step in QuestJournal.Instance!.FindQuest("Main_BigHorde")!.Nodes.ToArray())
            if (step.State != QuestNodeState.True) step.SetState(QuestNodeState.True);
        game.Until(() => IsLeftAlone() && World.Find<DiaryPopUp>() != null, 40);
        Assert.Equal("All Shifts at Once", World.Find<DiaryPopUp>()!.goalLocalize.Text);
        game.Wait(10);
        Assert.Null(alert.About);
        game.Until(() =>
        {
            // This is read before IsLeftAlone presses the key; otherwise the press could close the
            // errand's talk before it was noticed.
            bool isTold = alert.About?.Id == Errand;
            if (!isTold) IsLeftAlone();
            return isTold;
        }, 40);
    }

    /// <summary>
    /// Afterwards Main_BigHorde is running and its opening words are over, so later waits count
    /// from a talk that has just ended.
    /// </summary>
    private void HearOutTheStory()
    {
        Begin("Main_BigHorde");
        game.Until(() => QuestWindows.IsAnyVisible, 20);
        game.Until(IsLeftAlone, 10);
    }

    private static void Begin(string quest) => QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(quest));

    /// <summary>
    /// Not a mere question: while a window is visible, each call presses the use key once and then
    /// tells whether the window is gone. Within game.Until it therefore clicks through a whole
    /// talk, and some callers use it for the press alone.
    /// </summary>
    private bool IsLeftAlone()
    {
        if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        return !QuestWindows.IsAnyVisible;
    }

    /// <summary>
    /// The name is added only when the caller is let through, so heard keeps the order in which
    /// they spoke.
    /// </summary>
    private void Call(string who) => Callers.Add(() => heard.Add(who));
}
