/*
 * Checks what a tap and a held use key do in small scenes laid out around the hero: walking to the
 * named thing, searching, talking, skipping a film. Each test waits for the label, presses or
 * holds the key, and then reads the hero's target, his state or the open window. Controls.Press
 * leaves a key down until Controls.Release, whereas game.Press makes a tap, and several tests rest
 * on that difference. Where enemies matter they are copied in and set to hunt, so that the test
 * needn't wait for them to notice him.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

public sealed class TapTests : AmongThings
{
    [Theory]
    [InlineData("sticks 0 7")]
    [InlineData("lever 0 3.4")]
    public void A_tap_leads_to_what_the_label_names_however_far_away_that_is(string scenery)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        Assert.Equal(TheHero.Named!.Prompt, Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.1f);
        // After a tenth of a second he can't have arrived, so being on the way is what shows that
        // the tap was taken.
        Assert.True(TheHero.IsMovingToInteract);
    }

    [Theory]
    [InlineData("strongbox 0 1.3, dead 3 3")]
    [InlineData("wanted 0 4, crate 2 3")]
    [InlineData("person 0 1.3, crate 2 3")]
    public void A_held_key_begins_with_what_the_label_names(string scenery)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        // Noted before the key goes down, since the named thing may change while he acts.
        var named = TheHero.Named;
        Controls.Press(Key.E);
        game.Until(static () => QuestWindows.IsAnyVisible || Controls.IsInWindow, 8);
        Assert.Same(named, TheHero.interactionObject);
    }

    [Theory]
    [InlineData("crate 0 1.3, strongbox 3 3")]
    [InlineData("crate 2 3, crate 0 2, errand 0 -6")]
    public void A_held_key_clears_up_and_leaves_locks_and_the_tasks_to_a_tap(string scenery)
    {
        using var game = Among(scenery);
        foreach (var box in World.FindAll<ContainerObject>()) box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        // What a held key has to pass by: boxes that a task is about, and those with a lock.
        bool IsLeft(ContainerObject box) => box.IsErrand || box is PasswordContainerObject;
        Controls.Press(Key.E);
        game.Until(() => World.FindAll<ContainerObject>().TrueForAll(box => IsLeft(box) || box.boxTrigger!.IsEmpty), 20);
        // The key stays down for three more seconds after the last ordinary box is empty. If
        // holding it went on to the boxes left over, a window or IsCheked would tell.
        game.Wait(3);
        Assert.False(QuestWindows.IsAnyVisible || Controls.IsInWindow);
        Assert.DoesNotContain(World.FindAll<ContainerObject>(), box => IsLeft(box) && box.IsCheked);
        Controls.Release(Key.E);
        game.Wait(0.5f);
        // A fresh tap must open what the held key has passed by.
        game.Press(GameKeys.Interact);
        game.Until(static () => QuestWindows.IsAnyVisible || Controls.IsInWindow || InventoryManager.instance!.box!.Shown != null, 8);
    }

    [Fact]
    public void Whoever_stands_right_before_somebody_of_a_task_speaks_to_him_as_soon_as_the_key_goes_down()
    {
        using var game = Among("wanted 0 1.3, crate 2 3");
        game.Wait(0.5f);
        Controls.Press(Key.E);
        // The key is still down here, so the talk can't be waiting for its release.
        game.Until(static () => QuestWindows.IsAnyVisible, 1.5f);
    }

    [Fact]
    public void With_somebody_coming_for_him_no_label_leads_him_away()
    {
        using var game = Among("neighbour 0 4.6");
        Assert.StartsWith("Talk to ", Prompted);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        // Standing still, the enemy remains a threat that never reaches him, so no blow can be the
        // reason for the label's going.
        foe.movementController!.MovingSpeed = 0;
        foe.movementController.HasTakenDamage = true;
        game.Until(static () => Prompted.Length == 0 && TheHero.interactionTarget == null, 2);
    }

    [Fact]
    public void With_enemies_after_him_only_a_key_held_on_leads_him_off_to_what_a_task_is_about()
    {
        using var game = Among("errand 0 6");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        // The tap must come while he is hunted, as that is what makes it too little to lead him
        // away.
        game.Until(() => foe.movementController.isHunting, 2);
        game.Press(GameKeys.Interact);
        game.Wait(0.1f);
        Assert.False(TheHero.IsMovingToInteract);
        // The same key, held for at most 0.6 seconds, does what the tap didn't.
        game.Hold(GameKeys.Interact, static () => TheHero.IsMovingToInteract, 0.6f);
    }

    [Fact]
    public void Nobody_on_the_run_is_led_to_what_no_label_has_named()
    {
        using var game = Among("sticks 0 4.6");
        game.Until(() =>
        {
            game.Steer(new(-5, 0, 0));
            // Waits for the moment when he runs and no label stands, and the press follows at
            // once.
            return TheHero.movementController.State == BaseMovementController.CharacterState.Moving && Prompted.Length == 0;
        }, 1);
        game.Press(GameKeys.Interact);
        Assert.False(TheHero.IsMovingToInteract);
        game.Halt();
        // Having stopped, he gets the label again, and now the same tap leads him there.
        game.Until(static () => Prompted.Length > 0, 1);
        game.Press(GameKeys.Interact);
        game.Until(static () => TheHero.IsMovingToInteract, 0.2f);
    }

    [Fact]
    public void After_a_blow_at_nobody_one_tap_leads_to_what_the_label_names()
    {
        using var game = Among("crate 0 3.6");
        game.Press(GameKeys.Attack);
        game.Until(() => TheHero.movementController.State == BaseMovementController.CharacterState.Attacking, 1);
        // He is still in the blow when the tap comes. That one tap has to last until he can walk
        // the 3.6 metres, for no other follows.
        game.Wait(0.1f);
        Assert.Equal("Search supply crate", Prompted);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.IsSearching, 4);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2f)]
    [InlineData(0.5f)]
    public void A_tap_right_after_a_kill_leads_to_the_body_however_far_it_has_been_thrown(float seconds)
    {
        using var game = With();
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, 2)).Need<EnemyCharacterController>();
        foe.RollLoot();
        // Makes sure that the body holds something, whatever RollLoot has drawn.
        foe.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);
        game.Step();
        foe.Health = 1;
        game.Hold(GameKeys.Attack, () => foe.IsDead, 6);
        // Moves him 2 metres back, which puts as much more ground between him and the body as a
        // long throw would.
        TheHero.Position -= 2 * Vector3.UnitZ;
        game.Wait(seconds);
        game.Press(GameKeys.Interact);
        game.Until(() => InventoryManager.instance!.box!.Shown == foe.boxTrigger, 4);
    }

    /// <summary>
    /// The second number is the pause between the end of the talk and the tap; 0.8 seconds if none
    /// is given.
    /// </summary>
    [Theory]
    [InlineData("person 0 1.2")]
    [InlineData("person 0 1.2", 1.3f)]
    [InlineData("person 0 1.2, seat 1.4 0")]
    [InlineData("person 0 1.2, emptied crate -1.2 0")]
    [InlineData("person 0 1.2, sticks 0 7", 1.3f)]
    public void A_habitual_tap_after_a_talk_begins_neither_that_again_nor_what_nobody_wants_and_a_later_one_does(string scenery, float after = 0.8f)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        TalkToJohnny(game);
        game.Wait(after);
        game.Press(GameKeys.Interact);
        game.Wait(0.8f);
        // The early tap must start nothing at all: no window and no step. The later one, more than
        // two seconds on, must start something.
        Assert.False(IsBusy());
        game.Wait(2);
        game.Press(GameKeys.Interact);
        game.Until(IsBusy, 1);

        // Any state but Idle counts, so setting out towards the sticks is noticed as well as a
        // talk.
        static bool IsBusy() => QuestWindows.IsAnyVisible || TheHero.movementController.State != BaseMovementController.CharacterState.Idle || Controls.IsInWindow;
    }

    [Fact]
    public void A_key_that_was_held_for_something_else_skips_no_film_and_one_that_does_opens_nothing_until_it_has_been_let_go()
    {
        using var game = Among("crate 0 8");
        Controls.Press(Key.E);
        // Lets the game see the key go down before the film begins, so that it counts as held for
        // something else.
        game.Step();
        // The film is far longer than the waits up to the skip, which come to less than 7 seconds,
        // so its end shows that the key has worked.
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 20).Root.SetActive(true);
        game.Wait(3);
        Controls.Release(Key.E);
        game.Wait(0.8f);
        game.HoldToSkip(Key.E);
        Assert.True(CutScene.IsPlaying);
        game.Wait(1);
        Controls.Press(Key.E);
        game.Until(static () => !CutScene.IsPlaying, 2);
        // The key that skipped the film is still down. It mustn't start on the crate until it has
        // been let go and pressed anew.
        game.Wait(1);
        Assert.False(TheHero.IsOccupied);
        Controls.Release(Key.E);
        game.Step();
        game.Hold(GameKeys.Interact, static () => TheHero.IsOccupied, 1.5f);
    }

    [Fact]
    public void Beside_a_lit_fuse_nobody_searches()
    {
        using var game = Among("crate 0 1.2");
        // A radius of 3 metres takes in both the hero and the crate at 1.2.
        new SceneObject("Charge").Add<BlastArea>(static blast => blast.Radius = 3);
        game.Wait(0.5f);
        Assert.Empty(Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        Assert.False(TheHero.IsSearching);
    }

    [Fact]
    public void A_companion_who_comes_along_is_there_for_whoever_turns_to_him()
    {
        using var game = Among("companion -1 3");
        var companion = World.Find<FollowerCharacterController>()!;
        companion.StartFollowMainCharacter();
        game.Do("hold D 1.5");
        game.Wait(1);
        // While the companion merely follows, no label offers him and a tap opens nothing.
        Assert.Empty(Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.False(Controls.IsInWindow);
        // His position is read anew at each step, because he moves about too. Turning towards him
        // brings the label.
        game.Until(() =>
        {
            game.Steer(companion.Position);
            return Prompted.StartsWith("Equip");
        }, 2);
        game.Halt();
        game.Press(GameKeys.Interact);
        game.Until(static () => Controls.IsInWindow, 1);
    }

    [Theory, InlineData("crate 0 1.2"), InlineData("tree 0 1.2")]
    public void A_tap_too_many_isnt_for_a_companion(string used)
    {
        using var game = Among(used + ", companion -1 0.6");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        // Only the crate opens a box to wait for; a tree shows none.
        if (used.StartsWith("crate")) game.Until(static () => InventoryManager.instance!.box!.Shown != null, 5);
        game.Press(GameKeys.TakeAll);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        // This also holds when nothing has been begun, as null is no companion.
        Assert.False(TheHero.interactionObject is NPC_FollowerInteractable);
    }

    [Fact]
    public void A_talk_that_he_asks_for_under_a_blow_begins_once_that_has_landed()
    {
        using var game = Among("wanted 0 1.2");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(new Vector3(0, 0, -1.3f)).Need<EnemyCharacterController>();
        // Set directly, so that the enemy at his back goes over to the attack without having to
        // discover him first.
        foe.movementController!.isHunting = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 5);
        game.Press(GameKeys.Interact);
        // The tap must fall within the wind-up, or the loop below would end before checking
        // anything.
        Assert.Equal("WindUp", foe.animator.StateTag);
        // Looks at each frame until the blow is let go; the talk may open only after that.
        for (; foe.animator.StateTag == "WindUp"; game.Step()) Assert.False(QuestWindows.IsAnyVisible);
        game.Until(() => QuestWindows.IsAnyVisible, 3);
    }
}
