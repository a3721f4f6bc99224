/*
 * Checks when spoken words come up, what holds them back and what the game does while they are on
 * the screen. The tests queue words with Alerts.ShowAlert, drive the running game with keys and
 * waits, and read Said, which is empty while nobody is speaking. Words that nobody asked for wait
 * for a film, a fight, a run or busy keys to end; Alerts.ExpectAnswer marks them as asked for and
 * lets them come sooner. Passing stands for words said during play, which leave Said empty.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public sealed class ConversationTests : InAConversation
{
    /// <summary>
    /// The first speaker counts: in the third case &lt;Hero&gt; comes later, is cut from the text
    /// and leaves Rick speaking. A ghost is no known character, so it shows in the prefix, where it
    /// wins over &lt;QuestStart&gt;.
    /// </summary>
    [Theory]
    [InlineData("<Rick>Three doors.", TypeCharacter.Rick, MessagePrefix.None)]
    [InlineData("<QuestStart><Ghost>Three doors.", TypeCharacter.UNKnown, MessagePrefix.Ghost)]
    [InlineData("<Rick><QuestEnd>Three <Hero>doors.", TypeCharacter.Rick, MessagePrefix.End)]
    public void Markers_name_the_speaker_and_leave_the_text(string text, TypeCharacter speaker, MessagePrefix prefix) =>
        Assert.Equal(new(speaker, "Three doors.", prefix), SpokenLine.Read(text));

    [Fact]
    public void Alerts_come_one_at_a_time_hold_the_game_and_end_the_interaction()
    {
        var closed = game.Overhear("HideAlert");
        int stopped = 0;
        TypedBus.Listen(NpcEvents.STOP_INTERACTION, () => stopped++);
        List<QuestContent> talk = [new BodyContent("<Rick>One."), new HeadingContent("Unseen"), new BodyContent("<Hero>Two.")];
        // An alert with nothing but a heading has nothing to say and must not open a window. The
        // talk is queued twice on purpose, to show that the copy is dropped.
        Alerts.ShowAlert("", [new HeadingContent("No text at all")]);
        Alerts.ShowAlert("", talk);
        Alerts.ShowAlert("", talk);
        Alerts.ShowAlert("Three.");

        game.Until(() => Said == "Rick: One.", 2);
        // The game is slowed to a hundredth and not stopped, and the speed must be back at 1 once
        // the talk is over.
        Assert.Equal(0.01f, GameTime.Scale);
        Assert.Equal("Rick", DialogueModelsNPC.Instance!.curentTypeCharacter.ToString());
        Assert.True(Alerts.view.talkerShade.IsActive);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.Equal("You: Two.", Said);
        Assert.False(Alerts.view.earlierLines.Object.GetInChildren<AlertTextTemplate>()!.isActive);
        game.Wait(1);
        game.Press(GameKeys.Interact);
        Assert.Equal("", Said);
        Assert.Equal(1f, GameTime.Scale);
        Assert.Equal(2, stopped);

        game.Until(() => Said != "", 1);
        // Words without a marker have no speaker, so they come as a notice and without the
        // talker's shade.
        Assert.Equal("Notice: Three.", Said);
        Assert.False(Alerts.view.talkerShade.IsActive);
        Assert.Equal(2, closed.Count);
        game.Press(Key.L);
        // One, Two and Three stand in the history once each, which shows that neither the second
        // copy of the talk nor the headings were taken for lines.
        Assert.Equal(3, Alerts.view.historyLines.Content.Object.Children.Count);
    }

    /// <summary>They are short and many, and the picture would go in and out with each.</summary>
    [Fact]
    public void Words_from_afar_leave_the_view_as_it_is()
    {
        game.Wait(4);
        // Noted before the words are queued and compared for equality while they are up, so even a
        // slight turn or zoom fails the test.
        var (angles, width) = (Camera.Main!.Object.Angles, Camera.Main.FieldOfView);
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Hero>Two.")]);
        game.Until(() => Said != "", 5);
        game.Wait(1.5f);
        Assert.Equal(angles, Camera.Main.Object.Angles);
        Assert.Equal(width, Camera.Main.FieldOfView);
    }

    /// <summary>
    /// A key counts only when the line has been up for a while, and the while depends on whether
    /// the words were asked for. Asked for, 0.1 s is too soon and 0.45 s is enough; unasked, 0.4 s
    /// is still too soon and 0.52 s is enough.
    /// </summary>
    [Theory]
    [InlineData(0.1f, true, false), InlineData(0.45f, true, true), InlineData(0.4f, false, false), InlineData(0.52f, false, true)]
    public void A_key_pressed_while_a_line_is_new_goes_on_a_moment_later_unless_it_was_meant_for_what_was_there_before(float after, bool isAsked, bool goesOn)
    {
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Hero>Two.")]);
        if (isAsked) Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(after);
        game.Press(GameKeys.Interact);
        // Even a key that counts doesn't turn the page at once: the button is first shown as
        // selected, and the next line follows within the 1.2 s below.
        Assert.Equal("Rick: One.", Said);
        Assert.Equal(goesOn, Alerts.view.CloseBtn.IsSelected);
        game.Wait(1.2f);
        Assert.Equal(goesOn ? "You: Two." : "Rick: One.", Said);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_opens_a_window_as_words_come_up_gets_it_unless_he_has_asked_for_them(bool isAsked)
    {
        game.Wait(2);
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Rick>Two.")]);
        if (isAsked) Alerts.ExpectAnswer();
        game.Until(() => Said != "", 4);
        game.Wait(0.2f);
        // The bag is opened 0.2 s after the words came up. Unasked words give way to it; words
        // that were asked for stay, and the bag stays shut.
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.Equal(!isAsked, InventoryWindow.Instance!.window.isVisible);
        Assert.Equal(isAsked ? "Rick: One." : "", Said);
        if (isAsked) return;
        game.Press(GameKeys.Bag);
        game.Wait(0.3f);
        Assert.False(InventoryWindow.Instance.window.isVisible);
        // The line was pushed aside before it could be read, so it comes again when the bag is
        // shut. The history must still hold it only once.
        game.Until(() => Said == "Rick: One.", 5);
        game.Press(Key.L);
        Assert.Single(Alerts.view.historyLines.Content.Object.Children);
    }

    [Fact]
    public void A_last_line_that_is_left_for_a_window_once_it_could_be_read_doesnt_come_again()
    {
        game.Wait(2);
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 101))]); // a shorter one would pass by
        game.Until(() => Said != "", 4);
        // After 0.85 s the line counts as read, unlike after the 0.2 s of the test above, so
        // shutting the bag must not bring it back in the six seconds that follow.
        game.Wait(0.85f);
        game.Press(GameKeys.Bag);
        game.Until(() => InventoryWindow.Instance!.window.isVisible, 1);
        game.Press(GameKeys.Bag);
        game.Wait(6);
        Assert.Equal("", Said);
    }

    /// <summary>
    /// With three presses the words come 0.3 to 1 s after the last one. Sixty presses, 0.2 s apart,
    /// leave no pause for about twelve seconds, and there the words come 11 to 13 s after the first
    /// press, pause or not.
    /// </summary>
    [Theory]
    [InlineData(3, 0.3f, 1), InlineData(60, 11, 13)]
    public void Whoever_speaks_up_unasked_waits_for_a_pause_between_two_keys_but_not_for_ever(int presses, float least, float most)
    {
        game.Wait(1);
        game.Press(GameKeys.Interact);
        Alerts.ShowAlert("Three.");
        double last = GameTime.RealNow, begun = last;
        for (int press = 0; press < presses && Said == ""; press++)
        {
            game.Wait(0.2f);
            game.Press(GameKeys.Interact);
            // Moved along only in the short case, where the pause after the last key is measured.
            // In the long case it stays at the start, so that the whole wait is measured.
            if (presses < 5) last = GameTime.RealNow;
        }
        game.Until(() => Said != "", 2);
        Assert.InRange(GameTime.RealNow - last, least, most);
    }

    [Fact]
    public void Whoever_calls_from_afar_doesnt_stop_the_hero_on_his_way()
    {
        var hero = PlayerMainCharacterController.Instance!;
        // Far enough that he is still running after the 2.5 s below. The words come because he is
        // stopped, not because he has arrived.
        hero.movementController.MoveTo(hero.Position + new Vector3(16, 0, 0), 0.1f);
        Alerts.ShowAlert("<Rick>Three.");
        game.Wait(2.5f);
        Assert.Equal("Run", hero.animator.StateName);
        Assert.Equal("", Said);
        hero.movementController.Stop();
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void Who_is_on_his_way_stands_and_breathes_during_a_talk_and_then_goes_on()
    {
        var hero = PlayerMainCharacterController.Instance!;
        hero.movementController.MoveTo(hero.Position + new Vector3(6, 0, 0), 0.1f);
        game.Until(() => hero.animator.StateName == "Run", 1);
        Alerts.ShowAlert("Three.");
        // Without this the words would wait until he stands still, as in the test above, and there
        // would be no talk on the way.
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(0.5f);
        Assert.Equal("Idle", hero.animator.StateName);
        Assert.False(hero.animator.IsInTransition);
        // The idle animation has to move on by more than 0.05 in half a second: he must not freeze
        // in his pose while the talk holds the game.
        float breath = hero.animator.Progress;
        game.Wait(0.5f);
        Assert.True(hero.animator.Progress > breath + 0.05f);

        game.Press(Key.Space);
        // Nobody sends him off a second time, so the order to move must have outlived the talk.
        game.Until(() => hero.animator.StateName == "Run", 0.5f);
    }

    [Fact]
    public void Who_makes_room_for_whoever_speaks_then_still_goes_where_he_was_sent()
    {
        var hero = PlayerMainCharacterController.Instance!;
        var goal = hero.Position + new Vector3(-6, 0, 4);
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(goal));
        game.Press(Key.MouseLeft);
        game.Wait(0.3f);
        // Put almost on top of the hero, 0.3 away, so that he has to step aside for the talk. That
        // step must not replace the goal he was given by the click.
        Npc.Person(TypeCharacter.Rick, hero.Position + new Vector3(0.3f, 0, 0));
        Alerts.ShowAlert("<Rick>Three.");
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(1.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => Vector3.Distance(hero.Position, goal) < 0.5f, 4);
    }

    [Fact]
    public void A_film_is_not_talked_over()
    {
        new SceneObject("Film").Add<CutScene>(film => film.Duration = 2).Play();
        Alerts.ShowAlert("Three.");
        // Just short of the film's two seconds: the words are still held back here and follow
        // within a second.
        game.Wait(1.8f);
        Assert.True(CutScene.IsPlaying);
        Assert.Equal("", Said);
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void A_film_that_waits_for_a_talk_comes_before_anybody_else_speaks()
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ExpectAnswer();
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 101))]); // a shorter one would pass by
        game.Until(() => Said != "", 2);
        // Switched off before the film is added and on again once its length and PlaysWhenShown
        // are set, as it is the showing that starts it. Words are up at that moment, so the film
        // has to wait for them.
        new SceneObject("Film").Off().Add<CutScene>(film => (film.Duration, film.PlaysWhenShown) = (2, true)).Object.SetActive(true);
        Alerts.ShowAlert("Errand", [new BodyContent("<Rick>Two."), new BodyContent("<Rick>Three.")]);
        game.Wait(1);
        // The order is to be: the words that are up, the film, then the Errand lines, though those
        // were queued before the film could begin.
        Assert.False(CutScene.IsPlaying);
        game.Press(Key.Space);
        game.Until(() => CutScene.IsPlaying, 2);
        Assert.Equal("", Said);
        game.Until(() => Said == "Rick: Two.", 60);
    }

    [Theory]
    [InlineData(Breed.Walker, 2)]
    [InlineData(Breed.Preacher, 7)] // he strikes from there
    public void Whoever_is_spoken_to_answers_at_once_and_all_others_wait_for_the_end_of_a_fight(Breed breed, float away)
    {
        var hero = PlayerMainCharacterController.Instance!;
        Bestiary.Place(Bestiary.Key(breed, Tier.T1), hero.Position.X + away, hero.Position.Z, 270, "Walker");
        // Waits until the hero counts as pressed, since unasked words are held back only from then
        // on.
        game.Until(() => hero.IsPressed, 10);
        Alerts.ShowAlert("Three.");
        game.Wait(1);
        Assert.Equal("", Said);
        // The same words, silent for a second, come up in the middle of the fight as soon as they
        // count as an answer.
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void Whoever_talks_to_the_hero_sees_his_face_and_no_mask()
    {
        Playthrough.Give(Clothes_CarnivalMask).Use();
        game.Wait(0.3f);
        var body = PlayerMainCharacterController.Instance!.Object.Need<Creature>();
        var masked = body.Model;
        Alerts.ShowAlert("Three.");
        game.Until(() => Said != "", 2);
        game.Wait(1);
        // During the talk the body wears another model. Afterwards the very same masked one must
        // be back, so it is put aside and not built anew.
        Assert.NotSame(masked, body.Model);
        game.Press(GameKeys.Interact);
        game.Until(() => body.Model == masked, 1);
    }

    [Fact]
    public void What_a_task_teaches_is_told_after_the_words_that_say_what_it_is_for()
    {
        // What was taught is looked for in the collected text, which must not hold it while
        // Brannoc's words are still on the screen.
        static bool IsTold() => InventoryManager.langDatabase.collectionFull.text.Contains("Now you know");
        Journal.StartQuest(QuestDatabase.FindAnywhere("OperationDistiller"));
        game.Until(() => Said.StartsWith("Brannoc"), 30);
        game.Wait(1);
        Assert.False(IsTold());
        game.Press(GameKeys.Interact);
        game.Until(IsTold, 1);
    }

    /// <summary>Something to see holds the words up, and meanwhile somebody comes for him.</summary>
    [Fact]
    public void Whoever_is_attacked_before_the_answer_comes_hears_it_after_the_fight()
    {
        var hero = PlayerMainCharacterController.Instance!;
        // Marked as hurt so that he goes for the hero from eight away. He needs the three seconds
        // of Witness below, which hold up the words, to get there.
        Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), hero.Position.X + 8, hero.Position.Z, 270, "Walker").Need<EnemyMovementController>().HasTakenDamage = true;
        CameraController.Instance!.Witness(hero.Position, stays: 3);
        Alerts.ShowAlert("<Rick>Three.");
        Alerts.ExpectAnswer();
        Alerts.AfterWords(static () => { });
        for (int i = 0; i < 20; i++)
        {
            game.Wait(1);
            // Keeps the hero alive through twenty seconds of blows, because his death would end
            // the wait for another reason.
            GameManager.Instance!.SaveHP(100);
            // ExpectAnswer doesn't help here, unlike in a fight that was on when the hero asked:
            // this one began while the answer was still held up.
            Assert.Equal("", Said);
        }
        Assert.True(hero.IsPressed);
        game.SendEnemiesHome();
        game.Until(() => Said != "", 10);
    }

    [Fact]
    public void A_hunter_who_never_comes_near_doesnt_hold_up_the_story()
    {
        var hero = PlayerMainCharacterController.Instance!;
        var hunter = Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), hero.Position.X + 11, hero.Position.Z, 270, "Walker");
        hunter.Need<EnemyMovementController>().HasTakenDamage = true;
        game.Until(static () => FightWatch.IsHunted, 5);
        Alerts.ShowAlert("Three.");
        int seconds = 0;
        for (; seconds < 30 && Said == ""; seconds++)
        {
            // Set back to eleven away each second, so that he hunts without ever reaching the
            // hero. The words must then come after 10 to 16 s, with the hunt still on.
            hunter.Position = hero.Position + 11 * Vector3.UnitX;
            game.Wait(1);
        }
        Assert.InRange(seconds, 10, 16);
        Assert.True(FightWatch.IsHunted);
    }

    [Theory]
    [InlineData("<Rick>She isn't queuing.", true), InlineData("<Hero>Dry, just.", false)]
    public void What_somebody_calls_into_a_fight_is_said_at_once_and_what_the_hero_thinks_after_it(string words, bool isAtOnce)
    {
        Journal.StartQuest(Define("Errand"));
        var hero = PlayerMainCharacterController.Instance!;
        Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), hero.Position.X + 2, hero.Position.Z, 270, "Walker");
        game.Until(() => hero.IsPressed, 10);
        Alerts.ShowAlert("Errand", [new BodyContent(words)]);
        game.Wait(1);
        // Rick's call is said in passing during the fight, and the hero's own thought waits. Said
        // is empty for both, since neither stops the game.
        Assert.Equal(isAtOnce, Passing.IsActive);
        Assert.Equal("", Said);
        Assert.True(hero.IsPressed);
        game.SendEnemiesHome();
        game.Until(() => Passing.IsActive, 2);
    }

    [Fact]
    public void Whoever_stands_near_lets_the_hero_come_back_from_a_talk_before_he_strikes()
    {
        var hero = PlayerMainCharacterController.Instance!;
        Bestiary.Place(Bestiary.Key(Breed.Walker, Tier.T1), hero.Position.X + 1, hero.Position.Z, 270, "Walker");
        Alerts.ShowAlert("<Rick>Behind you.");
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 1);
        game.Wait(1);
        int health = hero.Health;
        game.Press(GameKeys.Interact);
        game.Wait(1);
        // A second after the talk he is still unhurt, though the enemy stands one step away. The
        // line below shows that this respite ends.
        Assert.Equal(health, hero.Health);
        game.Until(() => hero.Health < health, 10);
    }

    [Fact]
    public void After_a_mailed_reward_one_extra_is_sold_once_and_none_without_a_list()
    {
        GameManager.Instance!.SaveGold(60);
        SendLootByMailQuestAction.lastLoot.Add(new((uint)Food_Beer, 2, []));
        SendLootByMailQuestAction.lastLootExtra.Add(new((uint)Heal_Bandages, 3, []));
        Alerts.ShowAlert("Thank you.");
        game.Until(() => Said != "", 1);
        game.Wait(1);
        game.Press(Key.Space);
        game.Wait(0.3f);
        Assert.False(game.Sees("ForAdvert"));
        game.Click("ForGold");
        // Called once more past the button, to show that a second purchase does nothing: 60 gold
        // less one price of 25 leaves 35, and there is one mail with the three bandages.
        World.Find<ShowQuestRewardsToMail_Popup>()!.OnClickBuyItemForGold();
        Assert.Equal(35, GameManager.Instance.gold);
        Assert.Equal(3, StoreSaver.Current.mails.Single(mail => mail.idItem == (int)Heal_Bandages).count);
    }

    [Fact]
    public void What_was_mailed_is_shown_after_the_last_word()
    {
        SendLootByMailQuestAction.lastLoot.Add(new((uint)Food_Beer, 2, []));
        // Two alerts of two equal pages each make four pages to turn. The reward must not show
        // after the first two, as Rick's second alert is still to come.
        foreach (string words in (string[])["<Rick>One.", "<Rick>Two."]) Alerts.ShowAlert("Task", [new BodyContent(words), new BodyContent(words)]);
        game.Until(() => Said == "Rick: One.", 2);
        TurnTwoPages();
        Assert.Equal("Rick: Two.", Said);
        Assert.Null(World.Find<ShowQuestRewardsToMail_Popup>());
        TurnTwoPages();
        Assert.NotNull(World.Find<ShowQuestRewardsToMail_Popup>());

        void TurnTwoPages()
        {
            for (int i = 0; i < 2; i++)
            {
                game.Wait(1);
                game.Press(Key.Space);
            }
            game.Wait(0.2f);
        }
    }

    /// <summary>What is to be said of each has to wait until the bag is shut again.</summary>
    [Fact]
    public void The_list_names_the_next_step_only_after_the_words_on_the_last_one_however_long_a_window_is_open()
    {
        var errand = Define("Errand");
        errand.Nodes[0][QuestNodeState.True].Actions.Add(new AlertQuestAction(new BodyContent("<Hero>He lies in the grass.")));
        // Puts a second step between the first and the success. Its message is never sent, so the
        // quest stays there and has a next step to name.
        errand.Nodes[0].Next[0] = "Next";
        errand.Nodes.Add(new("Next") { Next = { "Success" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Next"));
        Journal.StartQuest(errand);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestBus.Send(null, "Errand");
        game.Wait(8);
        // The words on the first step are still waiting after eight seconds under the open bag,
        // and so is the news of the next one.
        Assert.True(Alerts.HasNews);
        game.Press(GameKeys.Bag);
        game.Until(() => Passing.IsActive, 1);
        Assert.False(Alerts.HasNews);
    }
}
