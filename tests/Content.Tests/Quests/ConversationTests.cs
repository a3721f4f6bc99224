using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public sealed class ConversationTests : IDisposable
{
    private readonly Playthrough game = Gathering.Clearing.With();

    private static QuestAlertUI Alerts => QuestAlertUI.Instance!;
    private static PassingLine Passing => Status.Instance!.PassingTalk!.line;
    private static string Said => Alerts.view.IsOpen ? $"{Alerts.view.nameText.Text}: {Alerts.view.messageText.Text}" : "";

    public void Dispose() => game.Dispose();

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
        Alerts.ShowAlert("", [new HeadingContent("No text at all")]);
        Alerts.ShowAlert("", talk);
        Alerts.ShowAlert("", talk);
        Alerts.ShowAlert("Three.");

        game.Until(() => Said == "Rick: One.", 2);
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
        Assert.Equal("Notice: Three.", Said);
        Assert.False(Alerts.view.talkerShade.IsActive);
        Assert.Equal(2, closed.Count);
        game.Press(Key.L);
        Assert.Equal(3, Alerts.view.historyLines.Content.Object.Children.Count);
    }

    /// <summary>They are short and many, and the picture would go in and out with each.</summary>
    [Fact]
    public void Words_from_afar_leave_the_view_as_it_is()
    {
        game.Wait(4);
        var (angles, width) = (Camera.Main!.Object.Angles, Camera.Main.FieldOfView);
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Hero>Two.")]);
        game.Until(() => Said != "", 5);
        game.Wait(1.5f);
        Assert.Equal(angles, Camera.Main.Object.Angles);
        Assert.Equal(width, Camera.Main.FieldOfView);
    }

    [Theory]
    [InlineData(0.1f, true, false), InlineData(0.45f, true, true), InlineData(0.45f, false, false)]
    public void A_key_pressed_while_a_line_is_new_goes_on_a_moment_later_unless_it_was_meant_for_what_was_there_before(float after, bool isAsked, bool goesOn)
    {
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Hero>Two.")]);
        if (isAsked) Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(after);
        game.Press(GameKeys.Interact);
        Assert.Equal("Rick: One.", Said);
        Assert.Equal(goesOn, Alerts.view.CloseBtn.IsSelected);
        game.Wait(1.2f);
        Assert.Equal(goesOn ? "You: Two." : "Rick: One.", Said);
    }

    [Theory]
    [InlineData("click Answer 1", 0.1f, 0), InlineData("click Answer 1", 0.5f, 1), InlineData("press Digit1", 0.1f, 1)]
    public void An_answer_counts_unless_the_click_was_for_the_page_before_it_and_a_number_always(string deed, float after, int count)
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>Ready?"), new ButtonContent("Yes", null, new MessageQuestAction("Yes"))]);
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(after);
        game.Do(deed);
        game.Wait(1);
        Assert.Equal(count, given.Count);
    }

    [Fact]
    public void Of_two_early_answers_the_later_one_is_marked_and_given()
    {
        var (yes, no) = (game.Overhear("Yes"), game.Overhear("No"));
        Alerts.ShowAlert("", [new BodyContent("<Rick>Ready?"), new ButtonContent("Yes", null, new MessageQuestAction("Yes")),
            new ButtonContent("No", null, new MessageQuestAction("No"))]);
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(0.4f);
        game.Do("click Answer 1");
        game.Do("click Answer 2");
        Assert.Equal([false, true], Alerts.view.answers.Children.Select(static answer => answer.Need<Button>().IsSelected));
        game.Wait(1);
        Assert.Empty(yes);
        Assert.Single(no);
    }

    [Theory]
    [InlineData("check"), InlineData(null)]
    public void Whoever_taps_his_way_to_a_question_hasnt_answered_it(string? picture)
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Rick>Two."), new BodyContent("<Rick>Ready?"),
            new ButtonContent("Yes", picture, new MessageQuestAction("Yes"))]);
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        for (int tap = 0; tap < 3; tap++)
        {
            game.Wait(0.8f);
            game.Press(GameKeys.Interact);
        }
        Assert.Equal("Rick: Ready?", Said);
        Assert.Empty(given);
        game.Wait(1.3f);
        game.Press(GameKeys.Interact);
        Assert.Single(given);
    }

    [Fact]
    public void Where_no_answer_says_yes_the_use_key_gives_the_first_once_that_is_marked()
    {
        var given = game.Overhear("Given");
        Alerts.ShowAlert("", [new BodyContent("<Rick>Now or later?"), Answer("Now"), Answer("Later")]);
        game.Until(() => Said != "", 2);
        Assert.False(Alerts.view.answers.Children[0].Need<Button>().IsSelected);
        game.Wait(1);
        Assert.True(Alerts.view.answers.Children[0].Need<Button>().IsSelected);
        game.Press(GameKeys.Interact);
        Assert.EndsWith("Now", Assert.Single(given));

        static ButtonContent Answer(string words) => new(words, null, new MessageQuestAction("Given", words));
    }

    [Fact]
    public void The_use_key_answers_a_long_question_only_once_it_can_have_been_read()
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 200)), new ButtonContent("Yes", null, new MessageQuestAction("Yes"))]);
        game.Until(() => Said != "", 2);
        for (int tap = 0; tap < 8; tap++)
        {
            if (tap == 4) Assert.Empty(given);
            game.Wait(0.6f);
            game.Press(GameKeys.Interact);
        }
        Assert.Single(given);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_opens_a_window_as_words_come_up_gets_it_unless_he_has_asked_for_them(bool isAsked)
    {
        game.Wait(2);
        Alerts.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Rick>Two.")]);
        if (isAsked) Alerts.ExpectAnswer();
        game.Until(() => Said != "", 4);
        game.Wait(0.2f);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.Equal(!isAsked, InventoryWindow.Instance!.window.isVisible);
        Assert.Equal(isAsked ? "Rick: One." : "", Said);
        if (isAsked) return;
        game.Press(GameKeys.Bag);
        game.Wait(0.3f);
        Assert.False(InventoryWindow.Instance.window.isVisible);
        game.Until(() => Said == "Rick: One.", 5);
        game.Press(Key.L);
        Assert.Single(Alerts.view.historyLines.Content.Object.Children);
    }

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
            if (presses < 5) last = GameTime.RealNow;
        }
        game.Until(() => Said != "", 2);
        Assert.InRange(GameTime.RealNow - last, least, most);
    }

    [Fact]
    public void Whoever_calls_from_afar_doesnt_stop_the_hero_on_his_way()
    {
        var hero = PlayerMainCharacterController.Instance!;
        hero.movementController.MoveTo(hero.Position + new Vector3(16, 0, 0), 0.1f);
        Alerts.ShowAlert("<Rick>Three.");
        game.Wait(2.5f);
        Assert.Equal("Run", hero.animator.StateName);
        Assert.Equal("", Said);
        hero.movementController.Stop();
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void What_the_hero_says_to_himself_between_two_steps_passes_by_and_is_an_alert_like_others()
    {
        const string Remark = "It is his, and it has been since the day on which he closed the booth.";
        var closed = game.Overhear("HideAlert");
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>" + Remark)]);
        Alerts.ShowAlert("Next.");
        game.Until(() => Passing.News.Text == Remark && Alerts.isShowed, 1);
        Assert.Contains("You", Passing.Heading);
        Assert.True(PlayerMainCharacterController.Instance!.TakesOrders);
        Status.Instance!.AddQuestMessage("Hud/Close");
        game.Wait(3);
        Assert.True(Passing.IsActive);
        Assert.Equal(("", 0), (Said, closed.Count));
        game.Until(() => Said == "Notice: Next.", 9);
        Assert.Single(closed);
        game.Press(Key.L);
        Assert.Equal(2, Alerts.view.historyLines.Content.Object.Children.Count);
    }

    [Fact]
    public void Whoever_is_spoken_to_answers_without_waiting_for_a_remark_to_pass_and_it_follows()
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>Dry, just.")]);
        game.Until(() => Passing.IsActive, 1);
        Alerts.ShowAlert("Next.");
        Alerts.ExpectAnswer();
        game.Until(() => Said == "Notice: Next.", 1.2f);
        Assert.False(Passing.IsActive);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.EndsWith("Dry, just.", Said);
        game.Press(Key.L);
        Assert.Equal(2, Alerts.view.historyLines.Content.Object.Children.Count);
    }

    [Fact]
    public void An_answer_in_the_same_quest_goes_on_from_a_remark_which_doesnt_come_again()
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>Dry, just.")]);
        game.Until(() => Passing.IsActive, 1);
        Alerts.ExpectAnswer();
        Alerts.ShowAlert("Errand", [new BodyContent("<Rick>So are the socks.")]);
        game.Until(() => Said != "", 1.2f);
        Assert.Equal("Dry, just.", Assert.Single(World.FindAll<AlertTextTemplate>()).bodyText.Text);
        game.Wait(1);
        game.Press(Key.Space);
        game.Wait(2);
        Assert.False(Passing.IsActive);
        Assert.Equal("", Said);
    }

    [Theory]
    [InlineData(3, "Here are the socks.")] // the hero has read a few words of it
    [InlineData(0.5f, "Dry, just.")]
    public void A_remark_that_has_been_noticed_doesnt_come_again_after_a_sign(float shown, string after)
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>Dry, just.")]);
        game.Until(() => Passing.IsActive, 1);
        game.Wait(shown);
        Status.Instance!.AddQuestMessage("A sign.");
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>Here are the socks.")]);
        game.Until(() => Status.Instance.QuestMessageText!.IsActive, 1);
        game.Until(() => !Status.Instance.QuestMessageText!.IsActive, 8);
        game.Until(() => Passing.IsActive && Passing.Object.Need<ElementGroup>().Opacity > 0, 2);
        Assert.Equal(after, Passing.News.Text);
    }

    [Fact]
    public void What_was_to_be_said_of_a_step_passes_by_quickly_once_the_next_is_done_too()
    {
        DoTwoStepsWithABagOpen("<Hero>He lies in the grass.", "<Hero>He has a case.");
        game.Until(() => Passing.IsActive, 3);
        Assert.Equal("He lies in the grass.", Passing.News.Text);
        game.Until(() => Passing.IsActive && Passing.News.Text == "He has a case.", 3.5f);
        game.Until(() => !Passing.IsActive, 8);
        game.Wait(1);
        Assert.False(Passing.IsActive);
    }

    [Fact]
    public void What_he_was_to_be_told_of_a_step_passes_by_once_he_has_done_the_next()
    {
        StartTwoSteps("<Rick>He lies in the grass.");
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 90))]);
        game.Until(() => Passing.IsActive, 2);
        QuestBus.Send(null, "Errand");
        game.Wait(1.5f);
        QuestBus.Send(null, "Next");
        game.Until(() => Passing is { IsActive: true, News.Text: "He lies in the grass." }, 12);
        Assert.Equal("", Said);
    }

    [Theory]
    [InlineData("<Rick>", false), InlineData("<Hero>", true)]
    public void Nobody_stops_him_for_what_has_happened_by_now_but_it_stands_above_the_next_words(string speaker, bool isAnswered)
    {
        DoTwoStepsWithABagOpen(speaker + "She is at the gate.", "<Rick><Grave>She had a key.", isAnswered);
        game.Until(() => Passing.IsActive || Said != "", 5);
        Assert.Contains("She had a key.", Said);
        Assert.Equal("She is at the gate.", Assert.Single(World.FindAll<AlertTextTemplate>()).bodyText.Text);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_the_hero_thinks_at_the_end_of_a_task_comes_with_its_reward_and_doesnt_stop_whoever_walks_on(bool walks)
    {
        if (walks) Controls.Press(Controls.Actions["Up"][0]);
        game.Wait(0.6f);
        FinishErrand("<Hero>Dry, just.");
        game.Until(() => Passing.IsActive || Said != "", 1);
        Assert.Equal(walks, Passing.IsActive);
    }

    [Fact]
    public void A_talk_at_the_end_of_a_task_comes_before_its_reward_and_waits_for_whoever_walks_on()
    {
        FinishErrand("<Hero>Dry, just.", "<Hero>So are the socks.");
        double begun = GameTime.RealNow;
        game.Hold("Up", () => Said != "" || GameTime.RealNow > begun + 3);
        Assert.Equal("", Said);
        Assert.Empty(Status.Instance!.EXPFeed!.Lines);
        game.Until(() => Said != "", 1);
    }

    [Theory]
    [InlineData("<Hero>Dry, just.", "Dry, just."), InlineData("<Hero><Grave>It is her writing.", null)]
    [InlineData("<Rick>She isn't queuing.", "She isn't queuing.")] // from afar
    [InlineData("<Rick>She isn't queuing.", "She isn't queuing.", "")]
    public void Only_a_mere_remark_passes_by(string words, string? shown, string quest = "Errand")
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert(quest, [new BodyContent(words)]);
        game.Until(() => Passing.IsActive || Said != "", 2);
        Assert.Equal(shown, Passing.IsActive ? Passing.News.Text : null);
    }

    [Fact]
    public void Who_is_on_his_way_stands_and_breathes_during_a_talk_and_then_goes_on()
    {
        var hero = PlayerMainCharacterController.Instance!;
        hero.movementController.MoveTo(hero.Position + new Vector3(6, 0, 0), 0.1f);
        game.Until(() => hero.animator.StateName == "Run", 1);
        Alerts.ShowAlert("Three.");
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 2);
        game.Wait(0.5f);
        Assert.Equal("Idle", hero.animator.StateName);
        Assert.False(hero.animator.IsInTransition);
        float breath = hero.animator.Progress;
        game.Wait(0.5f);
        Assert.True(hero.animator.Progress > breath + 0.05f);

        game.Press(Key.Space);
        game.Until(() => hero.animator.StateName == "Run", 0.5f);
    }

    [Fact]
    public void A_film_is_not_talked_over()
    {
        new SceneObject("Film").Add<CutScene>(film => film.Duration = 2).Play();
        Alerts.ShowAlert("Three.");
        game.Wait(2.5f);
        Assert.Equal("", Said);
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void A_film_that_waits_for_a_talk_comes_before_anybody_else_speaks()
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ExpectAnswer();
        Alerts.ShowAlert("", [new BodyContent("<Rick>One.")]);
        game.Until(() => Said != "", 2);
        new SceneObject("Film").Off().Add<CutScene>(film => (film.Duration, film.PlaysWhenShown) = (2, true)).Object.SetActive(true);
        Alerts.ShowAlert("Errand", [new BodyContent("<Rick>Two."), new BodyContent("<Rick>Three.")]);
        game.Wait(1);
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
        game.Until(() => hero.IsPressed, 10);
        Alerts.ShowAlert("Three.");
        game.Wait(1);
        Assert.Equal("", Said);
        Alerts.ExpectAnswer();
        game.Until(() => Said != "", 1);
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
        Assert.Equal(health, hero.Health);
        game.Until(() => hero.Health < health, 10);
    }

    [Fact]
    public void Answers_come_with_the_last_text_and_only_an_answer_ends_it()
    {
        var heard = game.Overhear("Crossing");
        QuestUtilities.ShowAllert(["<Johnny>Six trips.", "<Johnny>Now?"],
            [new AlertButtonData("Yes", null, "Crossing", "Yes"), new("No", null, "Crossing", "No")]);
        game.Until(() => Said != "", 1);
        Assert.False(game.Sees("Yes"));
        game.Wait(1);
        game.Press(Key.Space);
        game.Press(GameKeys.Interact);
        game.Press(Key.Escape);
        Assert.Equal("Johnny Fork: Now?", Said);
        game.Wait(1);
        game.Press(Key.Digit2);
        Assert.Equal("", Said);
        Assert.Equal("Crossing:No", Assert.Single(heard));
    }

    [Fact]
    public void An_offer_is_accepted_by_going_on_after_its_last_text()
    {
        Playthrough.Give(Food_Bananas, 2);
        Define("Errand").OfferContents.AddRange(
            [new BodyContent("<Jack>{InventoryItemCount_Food_Bananas} bananas."), new BodyContent("<QuestStart><Hero>Yes.")]);
        new SceneObject("Jack").Add<QuestGiver>(giver => giver.QuestIds = ["Errand"]).StartDialogueWithPlayer();
        Assert.Equal("Jack: 2 bananas.", Said);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.Equal("New task. Go on", Alerts.view.CloseBtn.Text);
        Assert.Equal("", Active);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.Equal("", Said);
        Assert.Equal("Errand", Active);
    }

    [Fact]
    public void Everybody_has_a_name_a_face_and_a_voice()
    {
        foreach (var who in Enum.GetValues<TypeCharacter>().Except([TypeCharacter.None, TypeCharacter.UNKnown]))
        {
            Assert.True(Translations.Find($"NPCs/{who}NameColor") != null, $"{who}");
            Assert.True(InterfaceAssets.Pictures.Has(Speakers.PictureOf(who)), $"{who}");
            Assert.NotNull(Catalogue.Template(DialogueModelsNPC.Folder + who)!.Need<SoundSource>().Clip);
        }
    }

    [Theory]
    [InlineData("<Rick><Glad>Three doors.", Expression.Glad)]
    [InlineData("<Rick>Three doors?", Expression.Asking)]
    [InlineData("<Rick><Worried>Three doors?", Expression.Worried)]
    [InlineData("<Rick>Three doors.", Expression.Own)]
    [InlineData("<Rick>Three doors, and all of them open. I counted.", Expression.Dry)]
    [InlineData("<Rick>Three doors. All of them stood open when we came in.", Expression.Own)]
    public void Who_speaks_looks_as_his_line_says(string text, Expression face)
    {
        var line = SpokenLine.Read(text);
        Assert.Equal(face, line.Face);
        string shown = Catalogue.Template(DialogueModelsNPC.KeyOf($"{line.Speaker}", line.Face))!.Need<Picture>().Image!;
        Assert.True(InterfaceAssets.Pictures.Has(shown), shown);
        Assert.Equal(face == Expression.Own, shown == Speakers.PictureOf(line.Speaker));
    }

    [Fact]
    public void The_heros_portrait_wears_what_he_wears()
    {
        string before = HeroPortrait.Now;
        Playthrough.Wear(Clothes_Cowboyhat);
        Assert.NotEqual(before, HeroPortrait.Now);
        Assert.True(InterfaceAssets.Pictures.Has(HeroPortrait.Now));
        Assert.Equal(Worn(before) + 1, Worn(HeroPortrait.Now));
    }

    [Fact]
    public void A_mask_is_left_out_of_the_heros_portrait()
    {
        int bare = Worn(HeroPortrait.Now);
        Playthrough.Wear(Clothes_RadiationHood);
        Assert.Equal(bare, Worn(HeroPortrait.Now));
    }

    private static int Worn(string portrait) => HeroPortrait.Outfit(portrait)!.Wear.Length;

    [Fact]
    public void A_hand_over_takes_all_or_nothing_and_completes_once()
    {
        int completed = 0;
        Playthrough.Give(Food_Bananas, 3);
        Playthrough.Give(Food_Beer);
        GiveQuestItemsPopup.Open([(Food_Bananas, 2), Food_Beer], () => completed++);
        game.Wait(0.3f);
        var popup = World.Find<GiveQuestItemsPopup>()!;
        Assert.False(PlayerMainCharacterController.Instance!.TakesOrders); // or he would ask for it a second time
        Assert.True(PausesThePlayer.IsAnyOn); // or he would be struck meanwhile
        InventoryManager.RemoveItem(Food_Beer, 1);
        game.Click("OK");
        Assert.Equal(0, completed);
        Assert.Equal(3, Playthrough.Count(Food_Bananas));
        Assert.True(game.Sees("Missing"));

        Playthrough.Give(Food_Beer);
        popup.OnOk();
        popup.OnOk();
        Assert.Equal(1, completed);
        Assert.Equal(1, Playthrough.Count(Food_Bananas));
        Assert.Equal(0, Playthrough.Count(Food_Beer));
    }

    [Fact]
    public void Whoever_wants_bandages_takes_the_better_kind_for_those_that_are_missing()
    {
        Playthrough.Give(Heal_Bandages);
        Playthrough.Give(Heal_DisinfectantBandages, 2);
        Assert.True(QuestItems.Serve([(Heal_Bandages, 2)]));
        QuestItems.Take((Heal_Bandages, 2));
        Assert.Equal(0, Playthrough.Count(Heal_Bandages));
        Assert.Equal(1, Playthrough.Count(Heal_DisinfectantBandages));
    }

    [Fact]
    public void What_somebody_asks_for_is_taken_only_when_he_has_asked()
    {
        Alerts.ShowAlert("<Rick>Have you any water?");
        GiveQuestItemsPopup.Open([Food_Beer], () => { });
        game.Until(() => Said == "Rick: Have you any water?", 2);
        Assert.Null(World.Find<GiveQuestItemsPopup>());
        game.Wait(1);
        game.Press(Key.Space);
        game.Until(() => World.Find<GiveQuestItemsPopup>() != null, 3);
    }

    [Fact]
    public void Nobody_asks_for_anything_while_he_searches_something()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(PlayerMainCharacterController.Instance!.Position + Vector3.UnitX);
        game.Wait(1);
        box.Need<BoxTrigger>().AddItem((int)Food_Beer, 1);
        game.Press(GameKeys.Interact);
        game.Until(static () => PlayerMainCharacterController.Instance!.IsSearching, 2);
        Alerts.ShowAlert("<Rick>Have you any water?");
        GiveQuestItemsPopup.Open([Food_Beer], () => { });
        game.Until(static () => InventoryWindow.Instance!.window.isVisible, 4);
        Assert.Equal("", Said);
        game.Press(GameKeys.TakeAll);
        game.Until(() => Said == "Rick: Have you any water?", 3);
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
        World.Find<ShowQuestRewardsToMail_Popup>()!.OnClickBuyItemForGold();
        Assert.Equal(35, GameManager.Instance.gold);
        Assert.Equal(3, StoreSaver.Current.mails.Single(mail => mail.idItem == (int)Heal_Bandages).count);
    }

    /// <summary>What is to be said of each has to wait until the bag is shut again.</summary>
    [Fact]
    public void The_list_names_the_next_step_only_after_the_words_on_the_last_one_however_long_a_window_is_open()
    {
        var errand = Define("Errand");
        errand.Nodes[0][QuestNodeState.True].Actions.Add(new AlertQuestAction(new BodyContent("<Hero>He lies in the grass.")));
        errand.Nodes[0].Next[0] = "Next";
        errand.Nodes.Add(new("Next") { Next = { "Success" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Next"));
        Journal.StartQuest(errand);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestBus.Send(null, "Errand");
        game.Wait(8);
        Assert.True(Alerts.HasNews);
        game.Press(GameKeys.Bag);
        game.Until(() => Passing.IsActive, 1);
        Assert.False(Alerts.HasNews);
    }

    private void FinishErrand(params string[] words)
    {
        var errand = Define("Errand");
        errand[QuestState.Successful].Actions.Add(new AlertQuestAction([.. words.Select(static line => new BodyContent(line))]));
        Journal.StartQuest(errand);
        QuestBus.Send(null, "Errand");
        Status.Instance!.AddExpInfo(20);
    }

    private void DoTwoStepsWithABagOpen(string ofTheFirst, string ofTheNext, bool isAnswered = false)
    {
        StartTwoSteps(ofTheFirst, new BodyContent(ofTheNext));
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestBus.Send(null, "Errand");
        game.Wait(3);
        if (isAnswered) Alerts.Attention.ExpectAnswer(fromNow: true);
        QuestBus.Send(null, "Next");
        game.Press(GameKeys.Bag);
    }

    private void StartTwoSteps(string ofTheFirst, params QuestContent[] ofTheNext)
    {
        var errand = Define("Errand");
        errand.Nodes[0][QuestNodeState.True].Actions.Add(new AlertQuestAction(new BodyContent(ofTheFirst)));
        errand.Nodes[0].Next[0] = "Next";
        errand.Nodes.Add(new("Next") { Next = { "Last" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Next"));
        errand.Nodes[^1][QuestNodeState.True].Actions.Add(new AlertQuestAction(ofTheNext));
        errand.Nodes.Add(new("Last") { Next = { "Success" } });
        errand.Nodes[^1].Conditions.Add(new MessageQuestCondition("Last"));
        Journal.StartQuest(errand);
    }
}
