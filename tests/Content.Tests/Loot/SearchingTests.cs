/*
 * Plays the hero through searching, emptying and leaving loot boxes, and through what cuts that
 * short: another window, a film, an enemy, a blow or his own steps. Each test but the last begins
 * with InYard and disposes its game when it ends. Most of them stand him before a box, press
 * Interact and watch Window.Shown, which holds the box whose window is open and is null otherwise;
 * game.Open serves where the search itself is not in question. The seconds waited belong to what
 * is proved, since they put a key before, into or after the search.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Loot.Looter;

namespace Tavrel.Content.Tests.Loot;

public sealed class SearchingTests
{
    [Fact]
    public void A_key_held_at_his_own_box_only_opens_it()
    {
        using var game = InYard();
        var chest = Box(FixedContainers.StartBoxName);
        HomeStock.Bring(ItemPieces.Of(ItemName.Resources_Rope, 1));
        game.StepUpTo(chest.Object);
        // The key goes down through Controls, and nothing in the test lets it go during the two
        // seconds that follow.
        Controls.Press(Key.E);
        game.Wait(2);
        Assert.Same(chest, Window.Shown);
        // The rope must still lie there: at other boxes a held or repeated key also takes what is
        // inside, at his own chest it must not.
        Assert.True(chest.ExistItem((int)ItemName.Resources_Rope));
    }

    [Fact]
    public void Whoever_is_bent_over_a_box_is_told_that_somebody_comes()
    {
        using var game = InYard();
        var box = Box(Containers.SupplyCrate);
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        // Counted only once he is bent over the box, so that messages of an earlier moment don't
        // count. Exactly one more is awaited; two in the same frame would step over the number and
        // time out.
        int said = Status.Instance!.QuestMessagesAdded;
        SendSomebody(game);
        game.Until(() => Status.Instance.QuestMessagesAdded == said + 1, 1);
    }

    [Fact]
    public void Who_walks_low_comes_low_gets_up_to_search_and_is_low_again_until_his_key()
    {
        using var game = InYard();
        var hero = PlayerMainCharacterController.Instance!;
        var box = Box(Containers.SupplyCrate);
        // Three units away he still has to walk to the box, which gives the loop below some frames
        // in which he must stay low.
        game.PutHero(box.Position - 3 * Vector3.UnitZ);
        game.Wait(0.2f);
        game.Press(GameKeys.Sneak);
        game.Press(GameKeys.Interact);
        // Goes on frame by frame instead of waiting, so that standing up even for one frame before
        // the search is noticed. The limit of 300 frames keeps a search that never begins from
        // looping for ever.
        for (int frame = 0; !hero.IsSearching; frame++)
        {
            Assert.InRange(frame, 0, 300);
            Assert.True(hero.IsSneaking, $"frame {frame}");
            game.Step();
        }
        Assert.False(hero.IsSneaking);
        // The button stays selected while he stands: his wish to walk low outlives the search, and
        // it brings him down again below, with the window still open.
        Assert.True(Status.Instance!.SneakButton!.IsSelected);
        game.Until(() => hero.IsSneaking, 6);
        Assert.NotNull(Window.Shown);

        game.Press(Key.Escape);
        game.Wait(0.3f);
        // This press ends the sneaking for good. Half a second later he must still be upright, so
        // nothing left over from the search may put him down again.
        game.Press(GameKeys.Sneak);
        game.Wait(0.5f);
        Assert.False(hero.IsSneaking);
    }

    /// <summary>
    /// The gap decides where the second tap falls. With 1 frame the search has hardly begun, with
    /// 12 he is already over the box; either way the tap must be remembered until the box opens.
    /// </summary>
    [Theory]
    [InlineData(1)] // on his way, or as he bends down
    [InlineData(12)] // over it
    public void Two_taps_open_a_find_and_take_it(int framesBetween)
    {
        using var game = InYard();
        var (closed, left) = (Box(Containers.SupplyCrate), Box(Offered));
        game.StepUpTo(closed.Object);
        TapTwice();
        game.Until(() => closed.IsEmpty, 6);

        // Opened and left once without taking anything, so that the next two taps meet a find he
        // has already looked into. One second is enough for it, where the closed crate above is
        // given 6.
        game.Open(left);
        game.Press(Key.Escape);
        game.Wait(0.3f);
        TapTwice();
        game.Until(() => left.IsEmpty, 1);

        void TapTwice()
        {
            game.Press(GameKeys.Interact);
            for (int i = 0; i < framesBetween; i++) game.Step();
            game.Press(GameKeys.Interact);
        }
    }

    [Fact]
    public void Whoever_opens_a_window_has_ended_his_search()
    {
        using var game = InYard();
        var crate = Box(Containers.SupplyCrate).Object;
        game.StepUpTo(crate);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.True(PlayerMainCharacterController.Instance!.IsSearching);
        game.Press(GameKeys.Skills);
        // Waits a second longer than a whole search takes. A search that had merely gone on under
        // the skills window would have opened the box by now, so null proves that it was ended.
        game.Wait(crate.Need<ContainerObject>().InteractionTime + 1);
        Assert.Null(Window.Shown);
        Assert.NotNull(PerksInit.Instance!.window);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        // The broken search must leave nothing behind that blocks the next one at the same crate.
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown != null, 4);
    }

    [Fact]
    public void A_film_closes_what_is_open_and_until_its_end_nothing_else_opens()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        // The object is switched off before the film is built on it, so the film begins only with
        // SetActive(true), when the find is already open.
        var film = new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).Scene;
        film.Object.SetActive(true);
        game.Wait(0.2f);
        Assert.Null(Window.Shown);
        game.Until(() => !CutScene.IsPlaying, 4);

        var crate = Box(Containers.SupplyCrate).Object;
        game.StepUpTo(crate);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.True(PlayerMainCharacterController.Instance!.IsSearching);
        // The film is only announced this time, without being switched on again, and that alone
        // must end the running search. The wait outlasts the crate's InteractionTime, so a search
        // that survived would show its window.
        film.Announce();
        game.Wait(crate.Need<ContainerObject>().InteractionTime + 1);
        Assert.Null(Window.Shown);
    }

    [Fact]
    public void No_map_lies_over_a_film()
    {
        using var game = InYard();
        game.Press(GameKeys.Map);
        game.Wait(0.3f);
        Assert.True(World.Find<BigMapController>()!.fullMap.IsActive);
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 3).Root.SetActive(true);
        game.Wait(0.2f);
        Assert.False(World.Find<BigMapController>()!.fullMap.IsActive);
        game.Press(GameKeys.Map);
        game.Wait(0.2f);
        // Makes sure that the film still runs; otherwise a closed map would say nothing about the
        // key being refused during a film.
        Assert.True(CutScene.IsPlaying);
        Assert.False(World.Find<BigMapController>()!.fullMap.IsActive);
    }

    [Fact]
    public void A_film_is_skipped_by_holding_the_key_and_neither_by_a_tap_nor_before_it_has_been_seen()
    {
        using var game = InYard();
        // Nine seconds are more than the test needs: 0.3 + 1 + 1 + 1 + 1.5 is under 5, so the film
        // can't reach its own end and pass for a skipped one.
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 9).Root.SetActive(true);
        game.Wait(0.3f);
        // The same hold as the one further down, only begun 0.3 seconds into the film. It must not
        // skip, and neither must the tap after it.
        game.Do("hold E 1");
        game.Press(GameKeys.Interact);
        game.Wait(1);
        Assert.True(CutScene.IsPlaying);
        game.Do("hold E 1");
        game.Until(() => !CutScene.IsPlaying, 1.5f);
    }

    [Fact]
    public void Escape_after_taking_all_opens_no_menu()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        game.Press(GameKeys.TakeAll);
        game.Until(() => Window.Shown == null, 1);
        // Pressed as soon as the window has closed by itself, when a player may still mean that
        // window. The key must be swallowed here, yet open the menu again once two more seconds
        // have passed.
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.Equal(0, OfferController.Instance!.CountActivePopup);
        game.Wait(1.5f);
        game.Press(Key.Escape);
        game.Until(() => OfferController.Instance!.CountActivePopup == 1, 1);
    }

    [Fact]
    public void Over_a_small_find_the_keys_of_the_hud_open_their_windows()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        Assert.True(InventoryWindow.Instance!.ShowsFind);
        game.Wait(0.5f);
        game.Press(GameKeys.Skills);
        Assert.NotNull(PerksInit.Instance!.window);
    }

    [Fact]
    public void Whoever_looks_at_a_small_find_is_told_that_somebody_comes_and_strikes_at_the_first_press()
    {
        using var game = InYard();
        game.Open(Box(Offered));
        Assert.True(InventoryWindow.Instance!.ShowsFind);
        int said = Status.Instance!.QuestMessagesAdded;
        SendSomebody(game);
        game.Until(() => Status.Instance!.QuestMessagesAdded == said + 1, 1);
        Assert.NotNull(Window.Shown);
        // One press has to do both: the window is gone at once, and the blow follows within a
        // second without a second press.
        game.Press(GameKeys.Attack);
        Assert.Null(Window.Shown);
        game.Until(() => PlayerMainCharacterController.Instance!.movementController.State == BaseMovementController.CharacterState.Attacking, 1);
    }

    [Fact]
    public void A_search_takes_its_time_begins_anew_when_given_up_and_is_needed_only_once()
    {
        using var game = InYard();
        var heard = game.Overhear("Loot");
        var box = Box(Containers.SupplyCrate);
        var crate = box.Object.Need<ContainerObject>();
        // The contents are kept as text, to show after the restart that the box holds the same
        // things and was not filled anew.
        string found = box.Contents();
        Assert.False(box.IsEmpty);

        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(1.2f);
        Assert.True(crate.isInteracting);
        game.Do("hold S 0.2");
        // With the 1.2 seconds before and the 0.2 of walking this makes 2.9, longer than the 2.8
        // in which the later search must be over. A search that had not been given up would show
        // its window here.
        game.Wait(1.5f);
        Assert.True(box.FirstCheck);
        Assert.True(Window.Shown == null);
        Assert.False(crate.isInteracting);

        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        // Had the first 1.2 seconds been credited, 1.6 more would make 2.8 and the box would be
        // open. It must still be shut, and then open within 1.2 seconds.
        game.Wait(1.6f);
        Assert.Null(Window.Shown);
        game.Until(() => Window.Shown == box, 1.2f);
        game.Wait(0.6f);
        Assert.Equal(["Loot:Cache", "Loot:" + Containers.SupplyCrate, "Loot:" + Containers.SupplyCrate], heard);
        game.Press(Key.Escape);
        Assert.Null(Window.Shown);

        game.Restart();
        // The restart builds the scene again, so the box has to be looked up afresh; the old
        // reference belongs to the scene that is gone.
        box = Box(Containers.SupplyCrate);
        Assert.Equal(found, box.Contents());
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        // 0.8 seconds is half of what the search above took at least, so only a box remembered as
        // searched can open in time.
        game.Until(() => Window.Shown == box, 0.8f);
    }

    [Theory]
    [InlineData(0.1f, "press Escape")]
    [InlineData(2, "press Escape")]
    [InlineData(2, "hold S 0.4")]
    public void However_he_leaves_a_find_what_is_still_in_it_is_there_for_a_held_key(float seconds, string leaves)
    {
        using var game = InYard();
        var box = Box(Containers.SupplyCrate);
        box.FillUpTo(new(Resources_Rope, 1));
        game.Open(box);
        game.Wait(seconds);
        game.Do(leaves);
        game.Until(() => Window.Shown == null, 1);
        game.StepUpTo(box.Object);
        game.Hold(GameKeys.Interact, () => box.IsEmpty, 30);
    }

    [Fact]
    public void Take_all_counts_while_the_hero_still_searches_unless_he_walks_off()
    {
        using var game = InYard();
        var box = Box(Containers.SupplyCrate);
        var crate = box.Object.Need<ContainerObject>();
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Wait(0.8f);
        // Asks for everything while the search still runs. Walking off must cancel the wish
        // together with the search, so the next search ends in an open window whose contents are
        // still there a second later.
        game.Press(Key.R);
        game.Do("hold S 0.2");
        game.StepUpTo(box.Object);
        game.Press(GameKeys.Interact);
        game.Until(() => Window.Shown == box, 2.5f);
        game.Wait(1);
        Assert.False(box.IsEmpty);
        game.Press(Key.Escape);

        foreach (var key in (Key[])[Key.R, Key.E])
        {
            box.AddItem((int)Resources_Rope, 1);
            // Both flags are set back, the one of the box and the one of the crate, so that the
            // same crate has to be searched again in each round. The rope gives it something to
            // take.
            box.FirstCheck = true;
            crate.IsCheked = false;
            game.Press(GameKeys.Interact);
            game.Wait(0.8f);
            game.Press(key);
            game.Until(() => box.IsEmpty && Window.Shown == null, 3);
        }

        // Another key follows at once, before the find has been seen.
        foreach (var next in (Key[])[Key.Q, Key.S])
        {
            box.AddItem((int)Resources_Rope, 1);
            box.FirstCheck = true;
            crate.IsCheked = false;
            // He is placed anew in each round because S, the last key tried, walks him away from
            // the box.
            game.StepUpTo(box.Object);
            game.Press(GameKeys.Interact);
            game.Wait(0.8f);
            game.Press(Key.R);
            // Waits just until the window appears, so the next key comes before the taking is
            // done. Neither Q nor S may lose it: the box must be empty and the window shut within
            // a second.
            game.Until(() => Window.Shown == box, 3);
            game.Press(next);
            game.Until(() => box.IsEmpty && Window.Shown == null, 1, next.ToString());
        }
    }

    [Fact]
    public void A_small_find_closes_when_somebody_raises_a_blow_and_keeps_what_is_in_it()
    {
        using var game = InYard();
        var find = Box(Offered);
        game.Open(find);
        // Placed 2.5 units off and told of the hero at once, so it soon comes to a blow.
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(game.HeroObject.Position + Vector3.UnitZ * 2.5f);
        enemy.Need<EnemyMovementController>().HeroSpotted();
        game.Until(static () => Window.Shown == null, 5);
        Assert.False(find.IsEmpty);
        // No wound yet: the window closed when the blow was raised and not when it landed, which
        // leaves him time to act.
        Assert.Null(PlayerMainCharacterController.Instance!.LastWoundFrom);
    }

    [Fact]
    public void Whoever_opens_an_empty_find_is_told_so_until_something_lies_in_it()
    {
        using var game = new Playthrough("LevelRocksEasy");
        var spent = new SceneObject("Crate").Add<BoxTrigger>(static box => box.isLoot = true);
        game.Wait(1);
        // Used directly, without a hero walking up or a search. Nothing was put into the box, so
        // its window opens empty.
        spent.OnTriggerUsed(null);
        game.Wait(0.3f);
        var panel = World.Find<BoxPanel>()!;
        Assert.True(panel.nothing.IsActive);
        // Put in while the window is open: the notice has to follow the contents and not only the
        // state at opening.
        Window.AddItem(ItemPieces.Of(Resources_Rope, 1));
        game.Wait(0.1f);
        Assert.False(panel.nothing.IsActive);
    }

    /// <summary>
    /// Sets a walker 4 units to the hero's side and calls HeroSpotted itself, so the warning
    /// doesn't depend on whether and when the enemy would notice him.
    /// </summary>
    private static void SendSomebody(Playthrough game) =>
        Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(game.HeroObject.Position + new Vector3(4, 0, 0)).Need<EnemyMovementController>().HeroSpotted();
}
