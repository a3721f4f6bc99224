/*
 * Tests the quest of the first night: the talk with Rick, the customers who attack, the pause
 * between them and the woman with the key. Outfitter.Begin prepares the quest at a given step, and
 * Restart("Home") then enters the house with it. Other tests here run a TimeLapse without the
 * quest and check that the change of light waits for words, windows and fights. Time of day is a
 * fraction of a day, so a jump from 0.95 to 0.3 shows as a smaller number.
 */
using Tavrel.Content.Tests.Fight;
using Tavrel.Content.Tests.Quests;

namespace Tavrel.Content.Tests.FirstHour;

public class FirstNightTests
{
    private const string Id = "Main_YourDefenseSecond";

    [Theory]
    [InlineData("ComeToRick", true), InlineData("FirstCustomers", false), InlineData("KillAll", false)]
    public void Nobody_reads_the_notice_board_while_customers_come(string step, bool isOffered)
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, step);
        game.Restart("Home");
        game.Wait(1);
        // The board is there at all three steps; only whether it can be used depends on the step.
        Assert.Equal(isOffered, World.Find<Callboard_IteractionObject>()!.CanInteract);
    }

    [Theory, InlineData(0.1f), InlineData(0.6f), InlineData(1.2f)]
    public void Rick_asks_once_however_often_he_is_spoken_to_and_it_is_night_when_he_wakes_the_hero(float secondsToTheNextPress)
    {
        using var game = Outfitter.Begin(Id, "ComeToRick");
        game.Restart("Home");
        var rick = World.FindAll<NPC_InteractionObject>().Find(static one => one.IsErrand)!;
        game.PutHero(rick.Position + new Vector3(-1.2f, 0, -1.2f), facing: rick.Object);
        game.Wait(0.5f);
        var talk = QuestAlertUI.Instance!;
        List<string> said = [];
        // Notes a text when it differs from the last one noted, so words that stay up for many
        // steps count once. Being asked twice would show as extra entries.
        game.Stepped = () =>
        {
            if (talk.IsVisible && said.LastOrDefault() != talk.view.messageText.Text) said.Add(talk.view.messageText.Text);
        };
        game.Press(GameKeys.Interact);
        game.Wait(secondsToTheNextPress);
        game.Press(GameKeys.Interact);
        game.Until(() => talk.IsVisible, 5);
        game.Wait(3);
        // Depending on the delay, the second press has either turned the page already or come too
        // early. Only in the latter case is another one needed.
        if (said.Count == 1) game.Press(GameKeys.Interact);
        game.Until(() => said.Count == 2, 3);
        Assert.StartsWith("I'll shut my eyes", said[1]);
        game.Wait(5);
        Assert.True(TimeLapse.IsRunning, "he has shut his eyes");

        game.Press(GameKeys.Interact);
        game.Until(() => !TimeLapse.IsRunning, 4);
        Assert.StartsWith("Wake up", said[2]);
        Assert.Equal(3, said.Count);
        // The hook is taken off before the game is disposed, so it no longer looks at the talk.
        game.Stepped = null;
    }

    [Fact]
    public void It_gets_light_only_after_the_words_that_are_still_to_come()
    {
        const float Night = 0.95f, Morning = 0.3f;
        using var game = new Playthrough();
        GameManager.Instance!.CurrentTimeOfDay = Night;
        // The open bag holds the words back. They are thus still to come when the time lapse is
        // asked for, and it has to wait for both.
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestAlertUI.Instance!.ShowAlert("Quest_Popup/Rick/PastMe");
        new TimeLapse(Morning, isAfterAll: true).Execute();
        game.Wait(5);
        Assert.True(GameManager.Instance.CurrentTimeOfDay >= Night);

        game.Press(GameKeys.Bag);
        game.Until(() => QuestAlertUI.Instance.IsVisible, 5);
        Assert.True(GameManager.Instance.CurrentTimeOfDay >= Night);
        // Only when the words have been put away may the clock jump; as Morning is below Night, a
        // time below Night means that it has.
        QuestAlertUI.Instance.Next();
        game.Until(() => GameManager.Instance.CurrentTimeOfDay < Night, 5);
        var hero = PlayerMainCharacterController.Instance!;
        Assert.False(hero.TakesOrders, "he does nothing in the dark");
        game.Until(() => hero.TakesOrders, 5);
    }

    /// <summary>He has bandaged himself after the first customers, and does nothing for himself later on.</summary>
    [Theory, InlineData(true, 1, 55), InlineData(false, 75, 80)]
    public void The_woman_with_the_key_and_who_comes_behind_her_cost_a_held_key_dear_and_one_who_steps_aside_nothing(bool holds, int least, int most)
    {
        // He starts with 80. Holding the key must leave him 1 to 55, so it costs at least 25 but
        // does not kill him; stepping aside must leave 75 to 80, a loss of 5 at most.
        using var game = Outfitter.Begin(Id, "KillAll");
        Playthrough.Wear(ItemName.Weapons_Machete);
        Playthrough.Wear(ItemName.Clothes_ReinforcedTshirt);
        game.Restart("Home");
        GameManager.Instance!.SaveHP(80);
        EnemyCharacterController[] known = [];
        Fencer? fencer = null;
        var fight = QuestBook.Find(Id)!.Running!.GetNode("KillAll")!;
        game.Until(() =>
        {
            var foes = World.FindAll<EnemyCharacterController>().FindAll(static one => !one.IsDead && one.QuestName == Id).ToArray();
            // The fencer is made for a fixed set of foes, so a new one is needed whenever someone
            // joins or falls.
            if (!foes.SequenceEqual(known)) fencer = new(game, known = foes);
            // Words come before blows in both ways of playing, as the fight could otherwise stand
            // still behind an open message.
            if (QuestAlertUI.Instance!.IsVisible) QuestAlertUI.Instance.Next();
            else if (holds) Controls.Press(Controls.Actions[GameKeys.Attack][0]);
            else if (Array.Exists(foes, static foe => foe.DistanceToPlayer is > 0 and < 9)) fencer!.Decide();
            return fight.State != QuestNodeState.Active || PlayerMainCharacterController.Instance!.IsDead;
        }, 90);
        Assert.InRange(GameManager.Instance.HP, least, most);
    }

    [Fact]
    public void Whoever_goes_through_pockets_is_told_of_the_woman_with_the_key_before_she_comes()
    {
        using var game = AfterTheFirstCustomers(out var breath);
        game.Press(GameKeys.Bag);
        // Longer than the pause could need if it ran on behind the bag. The warning must still
        // come afterwards, with the pause not yet over.
        game.Wait(18);
        game.Press(GameKeys.Bag);
        game.Until(() => QuestAlertUI.Instance!.IsVisible, 15);
        Assert.Equal(QuestNodeState.Active, breath.State);
    }

    [Theory, InlineData(true, 3, 8), InlineData(false, 12, 20)]
    public void The_woman_with_the_key_comes_soon_once_all_pockets_have_been_searched(bool searches, int least, int most)
    {
        using var game = AfterTheFirstCustomers(out var breath);
        game.Until(() => QuestAlertUI.Instance!.IsVisible, 25);
        // Marks all pockets as searched without opening them, which is what should shorten the
        // pause from 12 to 20 seconds down to 3 to 8.
        if (searches)
            foreach (var pockets in LocationSettings.Instance!.Interactables.OfType<MonsterLootObject>()) pockets.IsCheked = true;
        game.Wait(1);
        QuestAlertUI.Instance!.Next();
        float passed = 0;
        // Counts whole seconds after the words are put away. It gives up at 30, which lies outside
        // both ranges and so fails the test.
        for (; breath.State == QuestNodeState.Active && passed < 30; passed++) game.Wait(1);
        Assert.InRange(passed, least, most);
    }

    [Fact]
    public void While_he_catches_his_breath_the_arrow_shows_where_the_next_come_from()
    {
        using var game = AfterTheFirstCustomers(out var breath);
        game.Until(() => Guide.Led == Id, 5);
        Assert.Equal(QuestNodeState.Active, breath.State);
    }

    /// <summary>
    /// Brings the quest to the pause after the first fight and hands back the node of that pause,
    /// which is active on return. The caller disposes of the game.
    /// </summary>
    private static Playthrough AfterTheFirstCustomers(out QuestNode breath)
    {
        var game = Outfitter.Begin(Id, "FirstCustomers");
        game.Restart("Home");
        // A lambda cannot capture an out parameter, so the node is also kept in a local variable.
        var pause = breath = QuestBook.Find(Id)!.Running!.GetNode("Breathe")!;
        game.Until(() =>
        {
            // Repeated at each poll, because customers may still be coming after the first have
            // fallen. Only those of this quest are struck.
            foreach (var one in World.FindAll<EnemyCharacterController>())
                if (one is { IsDead: false, Health: > 0 } && one.QuestName == Id) one.TakeDamage(9999, DamageType.Hit);
            return pause.State == QuestNodeState.Active;
        }, 60);
        return game;
    }

    [Fact]
    public void It_stays_dark_until_a_window_is_closed()
    {
        const float Night = 0.95f, Morning = 0.3f;
        using var game = new Playthrough();
        GameManager.Instance!.CurrentTimeOfDay = Night;
        game.Press(GameKeys.Skills);
        // The window must really be open before the time lapse is asked for, or there would be
        // nothing for it to wait for.
        game.Until(static () => Controls.IsInWindow, 3);
        new TimeLapse(Morning, isAfterAll: true).Execute();
        game.Wait(8);
        Assert.True(GameManager.Instance.CurrentTimeOfDay >= Night);

        game.Press(Key.Escape);
        game.Until(() => GameManager.Instance.CurrentTimeOfDay < Night, 8);
    }

    [Fact]
    public void Whoever_searches_the_woman_with_the_key_at_once_still_sees_it_in_her_hand()
    {
        using var game = Outfitter.Begin(Id, "KillAll");
        game.Restart("Home");
        EnemyCharacterController? guest = null;
        // Picks her out by her name key and waits until she has health, so that the blow below
        // counts.
        game.Until(() => (guest = World.FindAll<EnemyCharacterController>().Find(static one => one.LocalizationNameKey == nameof(Breed.NightGuest))) is { Health: > 0 }, 60);
        guest!.TakeDamage(9999, DamageType.Hit);
        game.Until(() => !guest.IsDeathUntold, 5);
        // Her pockets are emptied as soon as her death has been told. An emptied body must still
        // lie there eight seconds later.
        guest.boxTrigger!.FillItems([]);
        guest.Save();
        game.Wait(8);
        Assert.True(guest != null, "she has crumbled away");
    }

    [Fact]
    public void It_stays_light_until_a_fight_is_over()
    {
        const float Morning = 0.25f;
        using var game = new Playthrough();
        GameManager.Instance!.CurrentTimeOfDay = 0.5f;
        var hero = PlayerMainCharacterController.Instance!;
        // Four units away, close enough for a fight to be on while the time lapse waits.
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + 4 * Vector3.UnitX).Need<EnemyCharacterController>();
        new TimeLapse(Morning, isAfterAll: true).Execute();
        game.Wait(5);
        // The clock has moved on from 0.5 in its ordinary way, where a jump would have put it at
        // 0.25.
        Assert.True(GameManager.Instance.CurrentTimeOfDay > 0.5f, "nobody is struck in the dark");

        enemy.TakeDamage(9999, DamageType.Hit);
        // The narrow range up to 0.26 can only be met just after the jump, since the clock stood
        // above 0.5 until then.
        game.Until(() => GameManager.Instance.CurrentTimeOfDay is >= Morning and < Morning + 0.01f, 12);
    }
}
