/*
 * Checks when spoken words stop the hero as a talk and when they merely pass by as a line on the
 * screen. Said holds the words of an open talk and Passing is the passing line, so most tests tell
 * the two apart by asking which of them is filled. Alerts are shown for quests made with Define,
 * while signs, further alerts, finished steps or an expected answer compete for the same moment.
 * The short time limits matter, as they tell an answer that cuts in from one that waited its turn.
 */
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public sealed class RemarkTests : InAConversation
{
    [Fact]
    public void What_the_hero_says_to_himself_between_two_steps_passes_by_and_is_an_alert_like_others()
    {
        const string Remark = "It is his, and it has been since the day on which he closed the booth.";
        // Collects the "HideAlert" messages, so that the test can tell how many alerts have closed
        // and when.
        var closed = game.Overhear("HideAlert");
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>" + Remark)]);
        Alerts.ShowAlert("Next.");
        game.Until(() => Passing.News.Text == Remark && Alerts.isShowed, 1);
        Assert.Contains("You", Passing.Heading);
        Assert.True(PlayerMainCharacterController.Instance!.TakesOrders);
        // A sign added in the meantime has to wait: three seconds later the remark is still there.
        Status.Instance!.AddQuestMessage("Hud/Close");
        game.Wait(3);
        Assert.True(Passing.IsActive);
        // Up to now no talk has opened and no alert has closed, so "Next." is still queued behind
        // the remark.
        Assert.Equal(("", 0), (Said, closed.Count));
        game.Until(() => Said == "Notice: Next.", 9);
        Assert.Single(closed);
        game.Press(Key.L);
        // The history holds both the remark and "Next.", although the remark never opened a talk.
        Assert.Equal(2, Alerts.view.historyLines.Content.Object.Children.Count);
    }

    [Fact]
    public void Whoever_is_spoken_to_answers_without_waiting_for_a_remark_to_pass_and_it_follows()
    {
        Journal.StartQuest(Define("Errand"));
        Alerts.ShowAlert("Errand", [new BodyContent("<Hero>Dry, just.")]);
        game.Until(() => Passing.IsActive, 1);
        Alerts.ShowAlert("Next.");
        // The expected answer lets "Next." break in. The limit of 1.2 seconds is too short for the
        // remark to have run its course.
        Alerts.ExpectAnswer();
        game.Until(() => Said == "Notice: Next.", 1.2f);
        Assert.False(Passing.IsActive);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.EndsWith("Dry, just.", Said);
        game.Press(Key.L);
        // The remark was begun, broken off and shown again, yet it stands in the history once,
        // beside "Next.".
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
        // The remark is the one earlier line shown with the answer, so the talk reads on from it.
        // That is why it need not come again.
        Assert.Equal("Dry, just.", Assert.Single(World.FindAll<AlertTextTemplate>()).bodyText.Text);
        game.Wait(1);
        game.Press(Key.Space);
        game.Wait(2);
        Assert.False(Passing.IsActive);
        Assert.Equal("", Said);
    }

    /// <summary>
    /// After three seconds the remark counts as read and the one behind it follows the sign. After
    /// half a second it doesn't, and the same remark is shown again.
    /// </summary>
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
        // The line can be active while it is still invisible, so its opacity is asked for as well
        // before the text is read.
        game.Until(() => Passing.IsActive && Passing.Object.Need<ElementGroup>().Opacity > 0, 2);
        Assert.Equal(after, Passing.News.Text);
    }

    [Fact]
    public void What_was_to_be_said_of_a_step_passes_by_quickly_once_the_next_is_done_too()
    {
        DoTwoStepsWithABagOpen("<Hero>He lies in the grass.", "<Hero>He has a case.");
        game.Until(() => Passing.IsActive, 3);
        Assert.Equal("He lies in the grass.", Passing.News.Text);
        // The first remark has to make way within 3.5 seconds, because the step it speaks of is
        // already two steps back in the queue of words.
        game.Until(() => Passing.IsActive && Passing.News.Text == "He has a case.", 3.5f);
        game.Until(() => !Passing.IsActive, 8);
        game.Wait(1);
        Assert.False(Passing.IsActive);
    }

    [Fact]
    public void What_he_was_to_be_told_of_a_step_passes_by_once_he_has_done_the_next()
    {
        StartTwoSteps("<Rick>He lies in the grass.");
        // Ninety letters keep the passing line busy while both steps are done, so the words on the
        // first step are late when their turn comes.
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 90))]);
        game.Until(() => Passing.IsActive, 2);
        QuestBus.Send(null, "Errand");
        game.Wait(1.5f);
        QuestBus.Send(null, "Next");
        game.Until(() => Passing is { IsActive: true, News.Text: "He lies in the grass." }, 12);
        // They passed by and opened no talk, though a person other than the hero speaks them.
        Assert.Equal("", Said);
    }

    [Theory]
    [InlineData("<Rick>", false), InlineData("<Hero>", true)]
    public void Nobody_stops_him_for_what_has_happened_by_now_but_it_stands_above_the_next_words(string speaker, bool isAnswered)
    {
        DoTwoStepsWithABagOpen(speaker + "She is at the gate.", "<Rick><Grave>She had a key.", isAnswered);
        game.Until(() => Passing.IsActive || Said != "", 5);
        Assert.Contains("She had a key.", Said);
        // The outdated words stand above the new ones as the single earlier line, whoever spoke
        // them, so nothing is lost and he is stopped once.
        Assert.Equal("She is at the gate.", Assert.Single(World.FindAll<AlertTextTemplate>()).bodyText.Text);
    }

    [Fact]
    public void Whoever_calls_across_a_yard_after_the_heros_deed_doesnt_stop_him_for_one_line()
    {
        // Rick stands 12 units away, which is far enough for his single line to pass by although
        // an answer is expected.
        Npc.Person(TypeCharacter.Rick, game.HeroObject.Position + 12 * Vector3.UnitX);
        Journal.StartQuest(Define("Errand"));
        Alerts.ExpectAnswer();
        Alerts.ShowAlert("Errand", [new BodyContent("<Rick>That's a fire.")]);
        game.Until(() => Passing is { IsActive: true, News.Text: "That's a fire." }, 3);
        Assert.Equal("", Said);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_the_hero_thinks_at_the_end_of_a_task_stops_nobody(bool walks)
    {
        // The key is pressed and not let go, so in this case the hero is still walking when the
        // errand ends.
        if (walks) Controls.Press(Controls.Actions["Up"][0]);
        game.Wait(0.6f);
        FinishErrand("<Hero>Dry, just.");
        game.Until(() => Passing.IsActive, 1);
        Assert.Equal("", Said);
    }

    [Fact]
    public void A_talk_at_the_end_of_a_task_comes_before_its_reward_and_waits_for_whoever_walks_on()
    {
        FinishErrand("<Hero>Dry, just.", "<Hero>So are the socks.");
        double begun = GameTime.RealNow;
        // He walks on until a talk opens or three seconds of real time are over. The checks below
        // show that it was the time, and that the reward was held back with the talk.
        game.Hold("Up", () => Said != "" || GameTime.RealNow > begun + 3);
        Assert.Equal("", Said);
        Assert.Empty(Status.Instance!.EXPFeed!.Lines);
        // Once the key is let go, the talk opens within a second.
        game.Until(() => Said != "", 1);
    }

    [Fact]
    public void The_last_words_on_a_task_still_name_it()
    {
        FinishErrand("<Hero>Dry, just.", "<Hero>So are the socks.");
        // The title is given when the errand is already over but its words are not yet shown, and
        // the card that follows the talk must still carry it.
        Journal.FindQuest("Errand")!.TitleTerm = "Washing day";
        game.Until(() => Said != "", 3);
        game.Wait(1);
        game.Press(GameKeys.Interact);
        game.Until(static () => Alerts.view.card.Object.IsActive, 5);
        Assert.Equal("Washing day", Alerts.view.card.QuestNameText.Text);
    }

    /// <summary>
    /// The second value is the text expected to pass by; null means that the words open a talk
    /// instead, as the one marked &lt;Grave&gt; does. The last case belongs to no quest and passes
    /// by all the same.
    /// </summary>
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
}
