/*
 * Plays the quest tracker, the completion pop-ups and the journal window with its tasks, diary and
 * notes, in a small clearing scene. Start puts a simple quest into the journal, a message with the
 * quest's id finishes its step, and stepping or waiting lets the interface catch up before it is
 * read. Timing is part of most checks: Until sets the longest delay allowed, and a plain Wait
 * followed by an assertion shows that something did not happen. Each test has its own game, which
 * Dispose ends.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>The tracker on the HUD, and the journal's three tabs.</summary>
public sealed class JournalWindowTests : IDisposable
{
    private readonly Playthrough game = Gathering.Clearing.With();

    private static QuestJournalUI Window => QuestJournalUI.Instance!;
    private static TrackQuestHUDController Tracker => TrackQuestHUDController.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_tracker_keeps_counts_current_and_glows_for_what_is_new()
    {
        // Only the first placeholder can be filled. The unknown item and the one without a closing
        // brace must come through as written, which the text compared further down shows.
        Start("First", "Main", "{InventoryItemCount_Food_Bananas} of 3 {InventoryItemCount_Nothing} {InventoryItemCount_");
        Start("Errand", "Side");
        Start("Other", "LocationQuest").Nodes[0].Place = game.Here;
        game.Step();
        var sides = Tracker.sideTrackQuestPanel.scrollSnap;
        Assert.False(Tracker.mainQuestGlow.IsActive);
        Assert.True(Tracker.sideQuestsGlow.IsActive);
        // The quest labelled LocationQuest shares the side panel with the Side errand, which makes
        // two pages.
        Assert.Equal(2, sides.Count);
        Assert.Equal("Other", sides[sides.Selected].Need<TrackQuestPanel>().questID); // its step is to be done here
        // A new task comes to the front even before one that can be done here. Far is newer still,
        // but its step lies in another scene, so Fresh stays in view.
        Start("Fresh", "Side");
        game.Step();
        Assert.Equal("Fresh", sides[sides.Selected].Need<TrackQuestPanel>().questID);
        Start("Far", "Side").Nodes[0].Place = GameManager.Scenes[SceneName.Second_Isle_Behind_the_bridge];
        game.Step();
        Assert.Equal("Fresh", sides[sides.Selected].Need<TrackQuestPanel>().questID);

        // The step is to be done elsewhere, yet its count is filled in all the same, with 0 for an
        // item the hero does not have.
        Start("Abroad", "Callboard", "Ask {InventoryItemCount_Food_Bananas} goats.").Nodes[0].Place = GameManager.Scenes[SceneName.Second_Isle_Behind_the_bridge];
        game.Step();
        Assert.Equal("Ask 0 goats.", Tracker.callboardTrackQuestPanel.DescriptionText.Text);

        Playthrough.Give(Food_Bananas, 2);
        QuestBus.Send(this, "GetResource");
        game.Step();
        Assert.Equal("2 of 3 {InventoryItemCount_Nothing} {InventoryItemCount_", Tracker.mainTrackQuestPanel.DescriptionText.Text);

        // Second starts while First still holds the main card. It takes the card over once First
        // is done and the hero has come back to the scene, and it glows as news.
        Start("Second", "Main");
        QuestBus.Send(this, "First");
        Gathering.Clearing.ComeBack(game);
        Assert.Equal("Second", Tracker.mainTrackQuestPanel.questID);
        Assert.True(Tracker.mainQuestGlow.IsActive);
        game.Do("double MainQuest/Open");
        Assert.True(Window.IsVisible);
        Assert.Equal("Second", Window.tasks.Selected?.Id);
        Assert.False(Tracker.mainQuestGlow.IsActive);
        Assert.False(Tracker.sideQuestsGlow.IsActive); // the list has shown them too
    }

    [Fact]
    public void What_is_done_keeps_its_card_with_a_tick_until_it_has_been_read()
    {
        Start("First", "Main", "Feed the goat.");
        game.Step();
        QuestBus.Send(this, "First");
        game.Step();
        var card = Tracker.mainTrackQuestPanel;
        Assert.True(card.IsActive);
        Assert.Equal("✓ Feed the goat.", card.DoneText.Text);
        Assert.Equal(-2, card.LinesBeyond(QuestTracker.Width)); // the tick has its line
        // With no other main task waiting, the ticked card stays for a while but has to be gone
        // within four seconds.
        game.Until(() => !card.IsActive, 4);

        Start("Second", "Main");
        game.Step();
        // Third is already waiting when Second ends, so the card changes within one step and shows
        // no tick.
        Start("Third", "Main", "Look for the goat.");
        QuestBus.Send(this, "Second");
        game.Step();
        Assert.Equal(("Third", "Look for the goat."), (card.questID, card.DescriptionText.Text)); // that one waits for nobody to read
    }

    [Fact]
    public void What_is_done_for_an_errand_comes_into_view_until_it_has_been_read()
    {
        Start("Sheet", "Side").Nodes[0].Place = game.Here;
        var bamboo = Define("Bamboo");
        bamboo.TitleTerm = "Bamboo";
        bamboo.Labels.Add("Side");
        bamboo.Nodes[0].Place = game.Here;
        bamboo.Nodes[0].Next[0] = "Home";
        bamboo.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent("Pick 8 bamboo."));
        // The second step lies in another scene. Once the bamboo is picked, nothing of that errand
        // is left to do here, and Sheet is the page to return to.
        bamboo.Nodes.Insert(1, new("Home") { Place = GameManager.Scenes[SceneName.LevelRocksEasy], Conditions = { new MessageQuestCondition("Home") }, Next = { "Success" } });
        Journal.StartQuest(bamboo);
        game.Step();
        var pages = Tracker.sideTrackQuestPanel;
        // There are two pages, 0 and 1, so taking the selected one from 1 turns to the other.
        // Sheet must be in front first, or Bamboo coming into view would prove nothing.
        if (pages.HasBehind("Sheet")) pages.scrollSnap.Selected = 1 - pages.scrollSnap.Selected;
        QuestBus.Send(this, "Bamboo");
        game.Step();
        Assert.Equal("Bamboo", pages.Shown);
        Assert.True(pages.HasNews);
        game.Until(() => pages.Shown == "Sheet", 4);
    }

    [Fact]
    public void Every_task_that_is_done_is_named_also_those_done_together()
    {
        Start("First", "Side");
        Start("Second", "Side");
        game.Step();
        QuestBus.Send(this, "First");
        QuestBus.Send(this, "Second");
        // Both quests end before the next frame. The pop-ups must follow one another in the order
        // of the messages, each within eight seconds.
        foreach (string title in (string[])["First", "Second"]) game.Until(() => World.Find<DiaryPopUp>()?.goalLocalize.Text == title, 8);
    }

    [Fact]
    public void A_task_that_ends_with_a_film_is_named_after_it()
    {
        Start("First", "Side");
        game.Step();
        var hud = Tracker.Object;
        // The HUD is off while the quest ends, as during a film. The news must be kept and shown
        // once the HUD is back.
        hud.SetActive(false);
        QuestBus.Send(this, "First");
        hud.SetActive(true);
        game.Until(() => World.Find<DiaryPopUp>()?.goalLocalize.Text == "First", 8);
    }

    [Fact]
    public void Nobody_is_told_that_a_task_is_done_of_which_he_has_never_heard()
    {
        Start("First", "Side");
        // No frame passes between start and end, so the tracker never had a chance to show the
        // task. Eight seconds is the time in which the other tests expect a pop-up.
        QuestBus.Send(this, "First");
        game.Wait(8);
        Assert.Null(World.Find<DiaryPopUp>());
    }

    [Fact]
    public void The_card_of_a_task_that_is_done_shows_what_was_given_for_it()
    {
        // Of these three entries only the spanner becomes a slot on the card. The heading and the
        // experience must not, or the single child asked for below would not be single.
        Start("First", "Side").Nodes[0][QuestNodeState.True].Journal.AddRange(
            [new HeadingContent("Quest/Reward"), new IconContent("level-up", 700, "Quest/Experience"), new IconContent("wrench", 2, "Spanner")]);
        game.Step();
        QuestBus.Send(this, "First");
        game.Until(() => World.Find<DiaryPopUp>() != null, 8);
        var shown = Assert.Single(World.Find<DiaryPopUp>()!.rewards.Object.Children).Need<Slot>().Item!;
        Assert.Equal("Spanner", shown.Name);
        Assert.Equal(2, shown.Count);
    }

    [Fact]
    public void The_card_of_a_new_task_says_what_to_do_while_somebody_has_yet_to_tell_of_it()
    {
        const string Task = "Main_adv_RedFlag_1";
        var talk = QuestAlertUI.Instance!;
        talk.ShowAlert("Quest/NotEnough"); // somebody else speaks first
        new LaunchQuestQuestAction(Task).Execute();
        game.Step();
        Assert.True(talk.HasYetToTell(QuestJournal.Instance!.FindQuest(Task)!));
        Assert.True(Tracker.mainTrackQuestPanel is { questID: Task, DescriptionText: { IsActive: true, Text.Length: > 0 } });
    }

    /// <summary>
    /// A quest with a title ends with the sound quest-done, one with an empty title ends in
    /// silence.
    /// </summary>
    [Theory]
    [InlineData("The lost umbrella", "quest-done"), InlineData("", null)]
    public void The_end_of_a_quest_with_a_title_is_heard_once(string title, string? sound)
    {
        Start("Errand", "Side").TitleTerm = title;
        game.Wait(1);
        QuestBus.Send(this, "Errand");
        var heard = new HashSet<string>();
        // The sources are sampled after each of ten frames, and every clip whose name begins with
        // quest- is gathered, so a different quest sound would fail the comparison too.
        for (int frame = 0; frame < 10; frame++)
        {
            game.Step();
            foreach (var source in AudioManager.instance!.Object.GetAllInChildren<SoundSource>())
                if (source is { IsPlaying: true, Clip: { } clip } && clip.Name.StartsWith("quest-")) heard.Add(clip.Name);
        }
        Assert.Equal(sound is null ? [] : [sound], heard);
    }

    [Fact]
    public void The_journal_lists_what_is_unfinished_and_a_task_is_given_up_only_after_a_day()
    {
        Start("Done", "Side").SetState(QuestState.Successful);
        var errand = Start("Errand", "Side");
        // Being abandonable is not enough: the button stays hidden until the date under the
        // abandon tag has passed. Moving that date to one second ago brings it out, and the task
        // is given up only after a confirmation.
        errand.IsAbandonable = true;
        game.Press(GameKeys.Journal);
        Assert.False(game.Sees("QuestName_Done"));
        Assert.True(game.Sees("QuestName_Errand"));
        Assert.False(game.Sees("Abandon"));
        game.Press(Key.Escape);
        Assert.False(Window.IsVisible);
        // Closing the journal must leave time running at its normal speed.
        Assert.Equal(1f, GameTime.Scale);

        errand.SetDate(QuestJournal.AbandonTag, TrustedClock.UtcNow.AddSeconds(-1));
        game.Press(GameKeys.Journal);
        game.Click("Abandon");
        game.Click("Confirm");
        Assert.Equal(QuestState.Abandoned, errand.State);
    }

    [Fact]
    public void What_somebody_is_about_to_tell_of_can_be_read_and_its_counts_stay_current()
    {
        Start("Errand", "Main", "{InventoryItemCount_Food_Bananas} of 3");
        game.Step();
        var words = Tracker.mainTrackQuestPanel.DescriptionText;
        var lit = words.Color;
        // The talk is now waiting or running for the same quest. The card must neither stop
        // counting nor change the colour of its words.
        QuestAlertUI.Instance!.ShowAlert("Errand", [new BodyContent("<Hero>Three, she said.")]);
        Playthrough.Give(Food_Bananas, 2);
        QuestBus.Send(this, "GetResource");
        game.Step();
        Assert.Equal("2 of 3", words.Text);
        Assert.Equal(lit, words.Color);
    }

    [Theory]
    [InlineData(QuestState.Failed)]
    [InlineData(QuestState.Abandoned)]
    public void A_task_that_came_to_nothing_keeps_its_page(QuestState end)
    {
        var quest = Journal.StartQuest(QuestBook.Find("Main_adv_RedFlag_1")!.Definition)!;
        quest.SetState(end);
        Window.ShowQuest(quest);
        game.Step();
        // Only active labels named Body are compared, so the page must hold exactly two texts: the
        // summary, then the words for how it ended.
        var words = Window.tasks.contents.Object.GetAllInChildren<Label>(activeOnly: true).Where(static label => label.Object.Name == "Body").Select(static label => label.Text);
        Assert.Equal([Translations.Find("Quest/Main_adv_RedFlag_1/Summary"), Translations.Find("Quest/" + end)], words);
    }

    [Fact]
    public void A_task_whose_time_runs_out_is_named_once_the_hero_stands_still()
    {
        var errand = Start("Errand", "Side");
        errand.SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddSeconds(5));
        // Six seconds pass on a limit of five, so the time is up before the hero starts walking.
        game.Date.Pass(6);
        // The key stays down through the check and the two seconds after it. The message must wait
        // all that time and appear within two seconds of the release.
        Controls.Press(Key.W);
        game.Wait(0.5f);
        MiniQuestsController.Instance!.CheckScenesActivity();
        game.Wait(2);
        Assert.False(IsNamed());
        Controls.Release(Key.W);
        game.Until(IsNamed, 2);
        // The message goes away by itself and must not return, while the journal still lists the
        // task.
        game.Until(() => !IsNamed(), 5);
        game.Wait(2);
        Assert.False(IsNamed());
        game.Press(GameKeys.Journal);
        Assert.Contains("Errand", World.Find<QuestTasksTab>()!.list.Content.Object.GetInChildren<Label>()!.Text);

        static bool IsNamed() => Status.Instance!.QuestMessageText is { Object.IsActive: true, News.Text: var words } && words.Contains("Errand");
    }

    [Fact]
    public void Of_a_task_that_is_about_to_run_out_the_player_is_told_once()
    {
        Start("Errand", "Side").SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddHours(2));
        int told = Status.Instance!.QuestMessagesAdded;
        game.Wait(5);
        Assert.Equal(told, Status.Instance.QuestMessagesAdded);
        // This passes 6600 of the 7200 seconds and leaves about ten minutes, which is when the
        // warning is due. Ten seconds later there must still be just one, and the countdown reads
        // nine minutes and some seconds.
        game.Date.Pass(2 * 3600 - 600);
        game.Until(() => Status.Instance.QuestMessagesAdded == told + 1, 10);
        game.Wait(10);
        Assert.Equal(told + 1, Status.Instance.QuestMessagesAdded);
        game.Press(GameKeys.Journal);
        Assert.Contains(World.FindAll<QuestNameButton>(), static line => line.countdown.timeLeftText.Text.StartsWith("09:"));
    }

    [Fact]
    public void The_journal_lists_the_story_before_the_errands()
    {
        // The two Main tasks are started second and last but come first in the list, in the order
        // they were started.
        foreach (var (id, label) in new[] { ("Errand", "Side"), ("Story", "Main"), ("Parcel", "Event"), ("Next", "Main") }) Start(id, label);
        game.Press(GameKeys.Journal);
        Assert.Equal(["QuestName_Story", "QuestName_Next", "QuestName_Errand", "QuestName_Parcel"],
            Window.tasks.list.Content.Object.Children.Select(line => line.Name));
    }

    [Fact]
    public void The_journal_opens_on_the_map_too()
    {
        game.Restart("MapScene");
        game.Wait(1);
        game.Press(GameKeys.Journal);
        Assert.True(Window.IsVisible);
    }

    /// <summary>
    /// Nine gold is less than the price, so nothing is taken and the errand goes on. From 25 gold
    /// ten are taken, which leaves 15.
    /// </summary>
    [Theory]
    [InlineData(9, 9, QuestState.Active)]
    [InlineData(25, 15, QuestState.Successful)]
    public void An_errand_for_the_boat_is_settled_for_ten_gold_once(int gold, int left, QuestState state)
    {
        GameManager.Instance!.SaveGold(gold);
        var errand = Start("JohnnyBoat2WayAdditional01", "Side");
        game.Press(GameKeys.Journal);
        game.Click("Skip");
        // The second call skips the button and asks again at once. With 25 gold it must leave 15,
        // not 5.
        Window.tasks.SkipQuestBtn.SkipQuest();
        Assert.Equal(left, (int)GameManager.Instance.gold);
        Assert.Equal(state, errand.State);
    }

    [Fact]
    public void A_chapter_opens_the_diary_when_it_begins_follows_its_quests_and_is_stored()
    {
        var quests = Array.ConvertAll(["A", "B", "C"], id => Define(id));
        // The chapter's own quests make way for these three, so its order and its share of
        // finished quests are known.
        QuestSchedule.Current.Main.RemoveAll(option => option.chapterDiaryID == "07");
        QuestSchedule.Current.Main.AddRange(quests.Select(quest => new QuestStartOption(quest, 99) { chapterDiaryID = "07" }));
        // The talk is asked for before the chapter begins. The diary must stay shut while somebody
        // speaks and open within 0.2 seconds of the end, even with the hero walking.
        QuestHelper.ShowAllert("First a word. And then a few more, so that he has to stand still and listen to them.");
        Journal.StartQuest(quests[0]);
        game.Until(() => QuestAlertUI.Instance!.IsVisible, 5);
        game.Wait(2);
        Assert.False(Window.IsVisible);
        Controls.Press(Key.W); // he is already going on
        game.Press(GameKeys.Interact);
        game.Until(() => Window.IsVisible, 0.2f);
        Controls.Release(Key.W);
        Assert.Equal("Air Mail", DiaryWindow.Instance!.chapterPage.chapterGoal.Text);

        // C is started before A is finished and B is not started at all. The list puts the started
        // ones first, A, C, B, and one of three is done.
        Journal.StartQuest(quests[2]);
        QuestBus.Send(this, "A");
        Assert.Equal(["A", "C", "B"], QuestDataHelper.GetUnitedQuestListForGoal("07", toUnite: true).Select(quest => quest.Id));
        Assert.Equal(1 / 3f, QuestDataHelper.GetComplitedPercentForGoal("07"));
        Assert.Equal(DiaryState.Active, DiaryController.Instance!.GetState("07"));

        // The chapter is stored with state 2 once C is done, although B was never started.
        QuestBus.Send(this, "C");
        Assert.Contains("{\"id\":\"07\",\"state\":2}", PlayerPrefsExtend.GetString("DiarySave"));
        game.Press(Key.Escape);
        game.Until(() => World.Find<DiaryPopUp>()?.goalLocalize.Text == "Air Mail", 1);
        game.Until(() => World.Find<DiaryPopUp>() == null, 5);
    }

    [Theory]
    [InlineData(0.08f, "Feed the goat", 0)]
    [InlineData(0.2f, "Feed the goat", 0.5f)]
    [InlineData(0.95f, "Feed the goat", 1)]
    [InlineData(0.12f, "Feed the goat, and then all the others on the other side", 0.5f)]
    [InlineData(0.88f, "Feed the goat, and then all the others on the other side", 0.5f)]
    public void A_title_on_the_line_of_a_chapter_stands_over_its_point_and_never_leaves_the_line(float percent, string title, float side)
    {
        game.Press(GameKeys.Journal);
        var line = new SceneObject("Line", Window.Object).Area().At(300, 300, 840, 10);
        var point = Catalogue.Make(QuestPointController.Template, line.Object)!.Need<QuestPointController>();
        var quest = Journal.StartQuest(Define("Goat"))!;
        quest.TitleTerm = title;
        point.FillPoint(quest, DiaryState.Active, percent);
        point.SwitchToggle(true);
        game.Step();
        var words = point.rectTransform.BoxIn(line);
        Assert.Equal(side, point.rectTransform.Pivot.X);
        // The title may stand out by up to 21 beyond either end of the line.
        Assert.InRange(words.Left, -21, line.Width);
        Assert.InRange(words.Right, 0, line.Width + 21);
        // A long title may be pushed aside to stay on the line, so only the short centred one must
        // stand over its point, here at 168 give or take 1.
        if (title.Length < 20 && side == 0.5f) Assert.Equal(line.Width * percent, words.MidX, 1f);
    }

    [Fact]
    public void A_chapter_that_begins_in_a_fight_is_announced_and_opens_the_diary_after_the_next_talk()
    {
        game.Wait(20); // he has looked round
        // The rat stands one unit from the origin, and the chapter begins only after the hero has
        // been pressed, so the fight is on by then.
        var foe = Catalogue.Template(Bestiary.Key(Breed.Rat))!.Copy(new Vector3(0, 0, 1)).Need<EnemyCharacterController>();
        game.Until(() => Gathering.Clearing.TheHero.IsPressed, 5);
        game.Wait(0.2f);
        DiaryController.Instance!.ChapterActivate("07");
        game.Wait(0.2f);
        // The rat's death ends the fight. The news then comes as a line in the feed, and the diary
        // stays shut for the next 20 seconds until a talk has ended.
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => Status.Instance!.ItemFeed!.Lines.Contains("New in the diary: Air Mail"), 5);
        game.Wait(20);
        Assert.False(Window.IsVisible); // it would lie over the game

        QuestHelper.ShowAllert("First a word. And then a few more, so that he has to stand still and listen to them.");
        game.Until(() => QuestAlertUI.Instance!.IsVisible, 30);
        game.Wait(2);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.IsVisible, 0.2f);
        Assert.Equal("Air Mail", DiaryWindow.Instance!.chapterPage.chapterGoal.Text);
    }

    [Fact]
    public void A_found_note_opens_the_journal_at_its_pages_even_when_that_is_open()
    {
        Status.Instance!.OnNote(3);
        game.Until(() => Window.IsVisible, 1);
        game.Step();
        var pages = NoteWindow.Instance!.noteScroll;
        Assert.Equal(6, pages.Count);
        Assert.Equal("Page 5", pages[0].Need<NotePage>().chapterNumber.Text);
        Assert.False(pages[1].Need<NotePage>().head.IsActiveSelf);
        // Notes are counted from 0 inside and from 1 in the list, so note 3 is the row "Note - 4",
        // and it is the only one that can be used.
        Assert.Equal(["Note - 4"],
            NoteWindow.Instance.toggleScroll.Object.GetAllInChildren<Button>().Where(row => row.IsUsable).Select(row => row.Name));

        PlayerPrefsX.SetBool("NoteStatus_31", true);
        PlayerPrefsExtend.SetInt("CurrentNote", 31);
        // The window is still open from the first note. Showing note 31 must replace the six pages
        // with its single one instead of closing the window.
        Window.ShowNote();
        Assert.True(Window.IsVisible);
        Assert.Equal(1, pages.Count);
        Assert.True(game.Sees("Note - 32"));

        Window.ShowNote();
        // With two pages the first press turns to the second page, index 1, and leaves the window
        // open. The next press finds no further page and closes it.
        NoteWindow.Instance.CreateNotes(2);
        game.Press(GameKeys.Interact);
        Assert.Equal((2, 1, true), (pages.Count, pages.Selected, Window.IsVisible));
        game.Press(GameKeys.Interact);
        game.Until(() => !Window.IsVisible, 1);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_key_pressed_as_soon_as_a_page_opens_closes_it_once_it_has_been_noticed(bool isAsked)
    {
        Status.Instance!.OnNote(31, isAsked);
        game.Until(() => Window.IsVisible, 2);
        // The key comes 0.4 seconds after the page, too early to close it. The press is
        // remembered, and the page closes within the next 0.6 seconds without another.
        game.Wait(0.4f);
        game.Press(GameKeys.Interact);
        Assert.True(Window.IsVisible);
        game.Wait(0.6f);
        Assert.False(Window.IsVisible);
    }

    [Fact]
    public void A_note_is_read_where_it_lies_and_then_lies_there_no_more()
    {
        game.Restart("LevelRocksEasy");
        game.SendEnemiesHome();
        var note = World.Find<LetterObject>()!;
        game.PutHero(note.Position + Vector3.UnitX);
        game.Use(note, () => Window.IsVisible);
        Assert.Equal("Survey Book", NoteWindow.Instance!.noteScroll[0].Need<NotePage>().chapterName.Text);
        // The restart shows that the taken note is remembered and not put back into the scene.
        game.Restart();
        Assert.Null(World.Find<LetterObject>());
    }

    [Fact]
    public void All_notes_and_chapters_have_their_words()
    {
        // Without this check an empty list of pages would let the page terms below pass unseen.
        Assert.NotEmpty(NoteWindow.pages);
        // Each term must have a translation of 1 to 450 characters. Those that do not are what is
        // left in the sequence, so a failure names them.
        Assert.Empty(NoteWindow.pages.SelectMany(page => new[] { page.keyChapterName, page.keyDescription, page.keyLocationName })
            .Concat(DiaryPage.Chapters().SelectMany(chapter => new[] { "Diary/Chapter" + chapter.id, "Diary/ChapterGoal" + chapter.id }))
            .Where(term => Translations.Find(term) is not { Length: > 0 and <= 450 }).Distinct());
    }

    /// <summary>
    /// Title, label and objective are set before the quest starts, so the tracker finds them from
    /// the first step on. The label decides which panel shows the task. Callers set places, dates
    /// and states on the quest returned.
    /// </summary>
    private static Quest Start(string id, string label, string objective = "Do it.")
    {
        var quest = Define(id);
        quest.TitleTerm = id;
        quest.Labels.Add(label);
        quest.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent(objective));
        return Journal.StartQuest(quest)!;
    }
}
