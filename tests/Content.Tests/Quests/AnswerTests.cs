/*
 * Checks when a key or a click counts as an answer in the alert window, and when it only moves the
 * talk along. Most tests start listening with game.Overhear, show an alert whose buttons send a
 * message, wait until Said is filled and then press at measured moments. The messages collected
 * show which answer was given and how often. The waits are the substance of these tests: they
 * place a press before or after the moment from which it counts.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public sealed class AnswerTests : InAConversation
{
    /// <summary>
    /// A click 0.1 seconds after the question appears is ignored and one after 0.5 counts, so the
    /// limit lies between them. A digit counts even at 0.1.
    /// </summary>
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
        // An answer is given with a short delay, so the messages are counted only after a second.
        game.Wait(1);
        Assert.Equal(count, given.Count);
    }

    [Fact]
    public void A_number_pressed_while_a_question_comes_up_by_itself_is_its_answer()
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>Ready?"), new ButtonContent("Yes", null, new MessageQuestAction("Yes"))]);
        game.Until(() => Said != "", 20);
        game.Press(Key.Digit1);
        // The press is accepted but not yet passed on: nothing is heard right after it, and the
        // answer follows within a second.
        Assert.Empty(given);
        game.Until(() => given.Count == 1, 1);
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
        // The second click falls into the delay of the first, so it moves the mark and replaces
        // the answer instead of adding one.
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
        // Two taps go past "One." and "Two.", which leaves the third for the question, too early
        // to count. After another 1.3 seconds the same key answers.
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
        // Both buttons send "Given" and differ only in the words sent along, so the end of the
        // message heard tells which was chosen.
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
    public void The_use_key_answers_as_soon_as_the_answers_stand_out()
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 100)), new ButtonContent("Yes", null, new MessageQuestAction("Yes"))]);
        game.Until(() => Said != "", 2);
        game.Until(() => Alerts.view.answers.Need<ElementGroup>().Opacity == 1, 3);
        game.Press(GameKeys.Interact);
        Assert.Single(given);
    }

    [Fact]
    public void The_use_key_answers_a_long_question_only_once_it_can_have_been_read()
    {
        var given = game.Overhear("Yes");
        Alerts.ShowAlert("", [new BodyContent("<Rick>" + new string('o', 200)), new ButtonContent("Yes", null, new MessageQuestAction("Yes"))]);
        game.Until(() => Said != "", 2);
        for (int tap = 0; tap < 8; tap++)
        {
            // Four taps, the last 2.4 seconds in, must have given nothing. By the eighth, at 4.8
            // seconds, exactly one answer has been given, so the taps after it add no second one.
            if (tap == 4) Assert.Empty(given);
            game.Wait(0.6f);
            game.Press(GameKeys.Interact);
        }
        Assert.Single(given);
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
        // Space goes on to the last text. The use key and Escape right after it must neither
        // answer nor close the window.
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
        // The placeholder in braces is filled from the bag, hence "2 bananas." below.
        Define("Errand").OfferContents.AddRange(
            [new BodyContent("<Jack>{InventoryItemCount_Food_Bananas} bananas."), new BodyContent("<QuestStart><Hero>Yes.")]);
        new SceneObject("Jack").Add<QuestGiver>(giver => giver.QuestIds = ["Errand"]).StartDialogueWithPlayer();
        Assert.Equal("Jack: 2 bananas.", Said);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.Equal("New task. Go on", Alerts.view.CloseBtn.Text);
        // Reaching the last text doesn't start the quest yet; only going on from it does.
        Assert.Equal("", Active);
        game.Wait(1);
        game.Press(Key.Space);
        Assert.Equal("", Said);
        Assert.Equal("Errand", Active);
    }
}
