/*
 * Times the keys around a conversation: presses left over from a fight, too quick a reader, and
 * the first action after the last page. ReadOut turns the pages at a given rhythm, and
 * InATalkBesideABox provides a talk with a box in reach, so that a key let through too early shows
 * as a search. Most checks are spans of time, so the waits are part of what is tested.
 */
namespace Tavrel.Content.Tests.Quests;

public class HastyReaderTests
{
    private static QuestAlertUI Talk => QuestAlertUI.Instance!;

    [Fact]
    public void No_key_of_the_fight_before_it_turns_a_page()
    {
        using var game = new Playthrough();
        Talk.ShowAlert("", [new BodyContent("One."), new BodyContent("Two.")]);
        game.Until(() => Talk.IsVisible, 2);
        // The first entry is the moment of opening; one more follows for each turned page. Two
        // pages give 3 entries, as closing the last one changes the index too.
        List<double> turned = [GameTime.RealNow];
        while (Talk.IsVisible)
        {
            int page = Talk.indexCurrentTextDialogue;
            // Pressed about every tenth of a second, far faster than the pages may turn. The spans
            // below show that each page holds for at least 0.75 seconds.
            game.Press(Key.Space);
            game.Wait(0.1f);
            if (Talk.indexCurrentTextDialogue != page) turned.Add(GameTime.RealNow);
        }
        Assert.Equal(3, turned.Count);
        Assert.InRange(turned[1] - turned[0], 0.75, 1.4);
        Assert.InRange(turned[2] - turned[0], 1.5, 2.6);
    }

    /// <summary>
    /// The second number is the least time between the blow and the opening. Ordinary talk keeps
    /// more than 1 second away from it; where an answer is expected it may open sooner.
    /// </summary>
    [Theory]
    [InlineData(false, 1), InlineData(true, 0)]
    public void Whoever_strikes_on_after_his_last_blow_doesnt_strike_the_first_words_away(bool hasAsked, float after)
    {
        using var game = new Playthrough();
        Talk.ShowAlert("", [new BodyContent("One."), new BodyContent("Two.")]);
        if (hasAsked) Talk.ExpectAnswer();
        game.Press(GameKeys.Attack);
        double struck = GameTime.RealNow;
        game.Until(() => Talk.IsVisible, 4);
        Assert.True(GameTime.RealNow - struck > after);
        double opened = GameTime.RealNow;
        // Gives up after 5 seconds, so that a page that never turns fails the check below instead
        // of running for ever.
        while (Talk.indexCurrentTextDialogue == 0 && GameTime.RealNow - opened < 5)
        {
            game.Press(Key.Space);
            game.Wait(0.2f);
        }
        // Somebody who keeps tapping after a blow is held on the first page for at least 2.4
        // seconds, much longer than the 0.75 asked for where no blow came first.
        Assert.InRange(GameTime.RealNow - opened, 2.4, 3.2);
    }

    [Fact]
    public void After_a_fight_beside_the_notice_board_the_use_key_means_who_has_fallen()
    {
        using var game = new Playthrough();
        var board = World.Find<Callboard_IteractionObject>()!;
        game.PutHero(board.Position + 1.3f * board.Object.Forward, board.Object);
        var hero = PlayerMainCharacterController.Instance!;
        game.Wait(0.3f);
        Assert.Equal(board.Object, hero.interactionTarget);
        // He falls 2 away from the hero, while the board is only 1.3 away. The use key must choose
        // his loot although the board is nearer.
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(hero.Position + 2 * board.Object.Forward).Need<EnemyCharacterController>();
        foe.RollLoot();
        game.Wait(0.2f);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => hero.interactionTarget?.Get<MonsterLootObject>() != null, 3);
    }

    [Theory]
    [InlineData(0.9f, false), InlineData(0.9f, true), InlineData(2.2f, false)]
    public void The_use_key_works_soon_after_the_last_page_is_gone(float rhythm, bool isHunted)
    {
        using var game = InATalkBesideABox();
        var hero = PlayerMainCharacterController.Instance!;
        if (isHunted)
        {
            var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(hero.Position + new Vector3(6, 0, 4)).Need<EnemyCharacterController>();
            // Marked as hurt, the foe is after the hero, which must not delay the use key once the
            // talk is over.
            foe.movementController!.HasTakenDamage = true;
        }
        ReadOut(game, rhythm);
        // The pause separates a meant press from a double tap: after 0.4 seconds the key must
        // work, and the search has to begin within 0.3 more.
        game.Wait(0.4f);
        if (!isHunted) Assert.False(Status.Instance!.UsePrompt!.IsHeldBack);
        game.Press(GameKeys.Interact);
        game.Until(() => hero.IsSearching, 0.3f);
    }

    [Fact]
    public void A_double_tap_on_the_last_page_opens_nothing()
    {
        using var game = InATalkBesideABox();
        ReadOut(game);
        // Follows at once on the press that closed the last page, so it counts as part of that
        // one. The wait after it would reveal a search that only began late.
        game.Press(GameKeys.Interact);
        game.Wait(0.4f);
        Assert.False(PlayerMainCharacterController.Instance!.IsSearching);
    }

    [Fact]
    public void The_button_says_which_page_is_the_last()
    {
        using var game = InATalkBesideABox();
        game.Wait(0.1f);
        Assert.Equal(Translations.Format("Journal/GoOn"), Talk.view.CloseBtn.Text);
        // Together with the wait before it this makes a full second, enough for the first page to
        // accept the key.
        game.Wait(0.9f);
        game.Press(GameKeys.Interact);
        game.Wait(0.1f);
        Assert.Equal(Translations.Format("Journal/Done"), Talk.view.CloseBtn.Text);
    }

    [Fact]
    public void One_click_too_many_sends_nobody_off_and_the_next_does()
    {
        using var game = InATalkBesideABox();
        var hero = PlayerMainCharacterController.Instance!;
        ReadOut(game);
        // Both clicks go to the same spot, 2 beside the hero. The first is swallowed as one too
        // many for the talk, the second sends him there.
        Controls.MovePointer(Camera.Main!.ToScreen(hero.Position + new Vector3(2, 0, 0)));
        game.Press(Key.MouseLeft);
        game.Wait(0.3f);
        Assert.Equal(BaseMovementController.CharacterState.Idle, hero.movementController.State);
        game.Press(Key.MouseLeft);
        game.Until(() => hero.movementController.State == BaseMovementController.CharacterState.Moving, 0.5f);
    }

    [Fact]
    public void Medicine_asked_for_at_the_end_of_a_talk_is_taken_right_after_it_and_none_unseen()
    {
        using var game = InATalkBesideABox();
        GameManager.Instance!.SaveHP(30);
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(ItemName.Heal_Bandages, 2));
        // Asked for on the first of two pages. It must be forgotten when the page turns, so the
        // health is still 30 on the last one.
        game.Press(GameKeys.Pocket);
        game.Wait(1);
        game.Press(GameKeys.Interact);
        game.Wait(0.9f);
        Assert.Equal(30, GameManager.Instance.HP);
        // On the last page the wish is kept and carried out as soon as the next press has closed
        // the talk.
        game.Press(GameKeys.Pocket);
        game.Press(GameKeys.Interact);
        game.Until(() => GameManager.Instance.HP > 30, 0.5f);

        GameManager.Instance.SaveHP(30);
        game.Press(GameKeys.Journal);
        game.Until(() => QuestWindows.IsAnyVisible, 1);
        game.Press(GameKeys.Pocket); // in a window of his own he can close that first
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(30, GameManager.Instance.HP);
    }

    [Fact]
    public void Nobody_talks_over_an_open_window_or_in_a_fight()
    {
        using var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        game.Press(GameKeys.Bag);
        // The bag is open, so the talk has to wait. Closing the bag below doesn't release it
        // either, as a foe is by then after the hero; only his fall does.
        Talk.ShowAlert("Quest/NotEnough");
        game.Wait(2);
        Assert.False(Talk.IsVisible);

        var hero = PlayerMainCharacterController.Instance!;
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.False(Talk.IsVisible);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => Talk.IsVisible, 2);
    }

    private static void ReadOut(Playthrough game, float rhythm = 0.9f)
    {
        // Waits before each press, because a page refuses the key at first; the usual 0.9 seconds
        // are enough for that. Returns straight after the closing press, so callers decide how
        // soon the next key comes.
        while (Talk.IsVisible)
        {
            game.Wait(rhythm);
            game.Press(GameKeys.Interact);
        }
    }

    private static Playthrough InATalkBesideABox()
    {
        var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        var box = game.Nearest<ContainerObject>();
        game.PutHero(box.Position, box.Object);
        // The box must already be the target before the talk begins. Otherwise a test that expects
        // no search could pass merely because nothing was in reach.
        game.Until(() => PlayerMainCharacterController.Instance!.interactionTarget == box.Object, 3);
        Talk.ShowAlert("", [new BodyContent("<Rick>One."), new BodyContent("<Rick>Two.")]);
        game.Until(() => Talk.IsVisible, 4);
        return game;
    }
}
