/*
 * Pins down what the use key is for once the hero has dealt with something: which thing becomes
 * his target next, and how far a held key carries him on. Among lays out a small scene from a line
 * of text, and the tests then tap or hold the key and read the target, the prompt, the box window
 * or what is left in the boxes. Bandages put into a crate serve as the mark of whether it was
 * emptied. Waits before a press let the target and prompt settle, and limits on Until and Hold
 * bound how long he may take.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

public sealed class AfterAFindTests : AmongThings
{
    [Theory]
    [InlineData("own 0 3"), InlineData("person 0 3.4")]
    public void What_is_new_within_a_few_steps_comes_before_what_he_is_done_with(string scenery)
    {
        using var game = Among(scenery);
        var thing = game.Nearest<InteractionObject>();
        game.Wait(0.5f);
        // A person counts as done with only after a talk, while a box of his own needs nothing
        // done to it first.
        if (thing is NPC_InteractionObject) TalkToJohnny(game);
        game.PutHero(default, thing.Object);
        game.Wait(2);
        Assert.Equal(thing.Object, TheHero.interactionTarget);
        Assert.NotEmpty(Prompted);
        // Eight units off is too far to draw him away. At 3.2 the sticks win, even over the box,
        // which at 3 is nearer.
        game.Grow(Gatherables.Sticks, 0, -8);
        game.Wait(0.5f);
        Assert.Equal(thing.Object, TheHero.interactionTarget);
        game.Grow(Gatherables.Sticks, 0, -3.2f);
        game.Until(() => TheHero.interactionTarget != thing.Object, 1);
        // From here the thing is 1.2 away and the sticks at least 5, so being done with it no
        // longer counts against it.
        game.PutHero(thing.Position - 1.2f * Vector3.UnitZ, thing.Object);
        game.Until(() => TheHero.interactionTarget == thing.Object, 1);
    }

    [Fact]
    public void One_hold_takes_what_lies_within_a_few_steps_and_leaves_the_rest_to_the_next()
    {
        using var game = Among("sticks 0 1, sticks 0 6.5, sticks 0 14.5");
        game.Wait(0.5f);
        game.Do("hold E 8");
        // The steps between the plants are 5.5 and then 8 units; the hold covers the first but not
        // the second. Single also fails if more than one plant is left or none.
        Assert.Equal(14.5f, World.FindAll<InteractionObject>().Single(static thing => thing is { IsGathered: true, CanInteract: true }).Position.Z, 0.5f);
    }

    [Fact]
    public void Whoever_has_closed_an_empty_box_of_his_own_means_the_one_beside_it()
    {
        using var game = Among("own crate -0.8 0.8, own crate 0.8 0.9");
        game.Wait(0.5f);
        // The crates are almost equally near, about 1.13 and 1.20 units, so the test takes
        // whichever is chosen and asks only that the other follows.
        var first = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        game.Until(static () => InventoryManager.instance!.box!.Shown != null, 5);
        game.Press(Key.Escape);
        game.Until(() => TheHero.interactionTarget is { } other && other != first, 3);
    }

    /// <summary>A tap would lead him to each.</summary>
    [Fact]
    public void One_hold_searches_all_who_have_fallen_however_far_from_the_first()
    {
        // The last body lies 11 units from the first. Unlike plants and crates, bodies are not
        // bound to the neighbourhood of the first find.
        using var game = Among("dead 0 1, dead 0 6, dead 0 12");
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => World.FindAll<MonsterLootObject>().TrueForAll(static body => body.IsCheked), 20);
    }

    [Fact]
    public void Whoever_lets_go_late_in_a_search_takes_all_and_whoever_has_only_tapped_sees_it_first()
    {
        foreach (float seconds in (float[])[0.1f, 1])
        {
            // Made inside the loop so that each length of press meets a fresh, unsearched crate.
            using var game = Among("crate 0 1");
            var box = World.Find<ContainerObject>()!;
            box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
            game.Wait(0.5f);
            game.Do($"hold E {seconds}");
            game.Until(static () => !TheHero.IsSearching, 5);
            game.Wait(0.3f);
            // With 0.1 seconds the bandages must still be in the box after the search; with 1
            // second they must be gone.
            Assert.Equal(seconds == 1, box.boxTrigger!.IsEmpty);
        }
    }

    [Fact]
    public void The_key_that_takes_an_open_find_is_held_on_for_the_next()
    {
        using var game = Among("crate 0 1.2, crate -2.6 1");
        var boxes = World.FindAll<ContainerObject>();
        foreach (var box in boxes) box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Press(GameKeys.Interact);
        game.Until(static () => InventoryManager.instance!.box!.Shown != null, 5);
        // The first crate is already open when this second press begins, so the same hold has to
        // empty it, close in on the other crate and search that too.
        game.Hold(GameKeys.Interact, () => boxes.TrueForAll(static box => box.boxTrigger!.IsEmpty), 8);
    }

    [Fact]
    public void One_hold_leads_him_no_farther_from_the_first_find_however_many_follow()
    {
        using var game = Among("crate 0 1.2, crate 0 5.6, crate 0 10");
        var boxes = World.FindAll<ContainerObject>();
        foreach (var box in boxes) box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        // The key is pressed and released by hand because the prompt has to be read while it is
        // still down.
        Controls.Press(Key.E);
        game.Wait(14);
        Assert.Empty(Prompted); // the key is down already
        Controls.Release(Key.E);
        game.Until(static () => Prompted == "Search supply crate", 1);
        // Measured from the first crate the others stand 4.4 and 8.8 units away. The limit counts
        // from the first find, not the latest, or the third, only 4.4 beyond the second, would be
        // emptied as well.
        Assert.Equal([true, true, false], boxes.OrderBy(static box => box.Position.Z).Select(static box => box.boxTrigger!.IsEmpty));
    }

    [Fact]
    public void An_emptied_find_opens_at_a_tap_after_a_moment_and_never_for_a_held_key()
    {
        using var game = Among("crate 0 1");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 4);
        // The second and third taps come 0.4 seconds apart, too soon to open the emptied crate
        // again; they guard against an impatient player reopening it.
        for (int tap = 0; tap < 3; tap++)
        {
            game.Press(GameKeys.Interact); // the first takes all
            game.Wait(0.4f);
            Assert.False(IsOpen());
        }
        game.Until(static () => Prompted.StartsWith("Open empty"), 2);
        // Counted before the hold, so that the check below shows the held key earns exactly one
        // message instead of the window.
        int said = Status.Instance!.QuestMessagesAdded;
        game.Do("hold E 1.5");
        Assert.False(IsOpen());
        Assert.Equal(said + 1, Status.Instance.QuestMessagesAdded);
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 1);

        static bool IsOpen() => InventoryManager.instance!.box!.Shown != null;
    }

    [Fact]
    public void A_key_held_at_an_emptied_find_goes_on_to_the_next_one()
    {
        using var game = Among("emptied crate 0 1.2, crate -2.6 1");
        var next = World.FindAll<ContainerObject>().Find(static box => !box.IsCheked)!;
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        // The emptied crate is about 1.2 units from here and the full one about 3.1, so the hold
        // begins at the empty one.
        game.PutHero(new(0.3f, 0, 0));
        game.Hold(GameKeys.Interact, () => next.boxTrigger!.IsEmpty, 6);
        game.Until(static () => InventoryManager.instance!.box!.Shown == null, 1);
    }

    [Fact]
    public void What_he_keeps_in_a_find_comes_out_at_a_press_and_never_for_a_held_key()
    {
        using var game = Among("emptied crate 0 1.2, crate -2.6 1");
        var boxes = World.FindAll<ContainerObject>();
        var (locker, next) = (boxes.Find(static box => box.IsCheked)!, boxes.Find(static box => !box.IsCheked)!);
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        Playthrough.Give(ItemName.Resources_Rope);
        // Opens the searched crate directly, without the key, so that the rope can be stored
        // before the key is tested.
        locker.ApplyInteraction();
        var window = InventoryManager.instance!.box!;
        game.Until(() => window.Shown == locker.boxTrigger, 4);
        var rope = InventoryManager.FindItemInventory(ItemName.Resources_Rope)!;
        rope.itemCollection!.SwapOrMerge(rope.index, window, 0);
        game.Press(Key.Escape);
        // Beside the unsearched crate, so the hold begins with a proper find. Eight seconds leave
        // time to go on to the locker, whose rope must stay where it is.
        game.PutHero(new(-2.4f, 0, -0.2f), next.Object);
        game.Wait(0.5f);
        game.Do("hold E 8");
        Assert.True(next.boxTrigger!.IsEmpty);
        Assert.False(locker.boxTrigger!.IsEmpty);

        game.PutHero(new(0, 0, 0.1f), locker.Object);
        game.Wait(0.5f);
        game.Do("hold E 2");
        Assert.Null(window.Shown);
        // A fresh press opens the locker and a second one, with the window open, takes the rope;
        // the hold just before must do neither.
        game.Press(GameKeys.Interact);
        game.Until(() => window.Shown == locker.boxTrigger, 1);
        game.Press(GameKeys.Interact);
        Assert.True(locker.boxTrigger.IsEmpty);
    }

    [Fact]
    public void A_held_key_takes_what_a_task_asks_for_with_the_rest()
    {
        using var game = Among("crate 0 1.2, crate -2.6 1");
        var boxes = World.FindAll<ContainerObject>();
        foreach (var box in boxes) box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        // Marked only after the scene has settled. Whichever crate comes second in the list, the
        // one hold must empty both.
        boxes[1].IsErrand = true;
        game.Hold(GameKeys.Interact, () => boxes.TrueForAll(static box => box.boxTrigger!.IsEmpty), 8);
    }

    [Theory]
    [InlineData("dead 0 1, dead 2 1, sticks 1.6 -1, sticks 3 0", 0, 2)]
    [InlineData("sticks 0 1, sticks 2 0, dead 1 -2", 2, 1)]
    [InlineData("bell 0 1, dead 1 -4, sticks 1.6 -1", 0, 1)]
    public void A_held_key_goes_on_to_bodies_and_then_to_more_of_the_kind_with_which_it_began(string scenery, int plants, int bodies)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        // Counted before the hold, since the checks compare how many have gone, not how many
        // remain.
        int grown = Growing(), lying = Lying();
        game.Do("hold E 12");
        Assert.Equal(plants, grown - Growing());
        Assert.Equal(bodies, lying - Lying());
        Assert.False(QuestWindows.IsAnyVisible);

        static int Lying() => World.FindAll<MonsterLootObject>().Count(static body => body.IsFreshBody);
        static int Growing() => World.FindAll<InteractionObject>().Count(static thing => thing is { IsGathered: true, CanInteract: true });
    }

    [Fact]
    public void A_key_that_went_down_at_nothing_leads_to_no_lock()
    {
        using var game = Among("strongbox 0 14");
        game.PutHero(default);
        game.Wait(1);
        Controls.Press(Key.E);
        game.Wait(1);
        // This brings the strongbox from 14 to 5 units away while the key stays down. He may drift
        // 0.2 at most, so the old press must not set him walking to it.
        game.PutHero(new(0, 0, 9));
        game.Wait(2);
        Controls.Release(Key.E);
        Assert.InRange(Vector3.Distance(new(0, 0, 9), game.HeroObject.Position), 0, 0.2f);
    }

    [Fact]
    public void A_key_held_from_before_the_end_of_a_fight_is_for_who_falls_though_it_went_down_beside_a_bell()
    {
        using var game = Among("bell 0 1");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -3.8f)).Need<EnemyCharacterController>();
        // The rope is the mark that this body was searched, as the hero starts the wait below
        // without one.
        foe.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);
        game.Step();
        game.Until(() => foe.movementController!.isHunting, 5);
        // Goes down while the foe is hunting and the bell stands one unit away. It stays down
        // through the killing blow, so the rope can come only from that same press.
        Controls.Press(Key.E);
        game.Wait(0.6f);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(static () => InventoryManager.GetItemCount((uint)ItemName.Resources_Rope) > 0, 8);
        Controls.Release(Key.E);
    }

    [Fact]
    public void What_he_has_left_in_a_find_a_held_key_takes_before_it_goes_on()
    {
        using var game = Among("left crate 0 1.2, crate -2 3.6");
        var boxes = World.FindAll<ContainerObject>();
        var next = boxes.Find(static box => !box.IsCheked)!;
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => InventoryManager.instance!.box!.Shown != null, 0.4f);
        game.Press(Key.Escape);
        // A short step to the side lets the prompt return; it must read Open, not Search, as the
        // crate was searched but still holds the bandages.
        game.Do("hold D 0.1");
        game.Wait(0.5f);
        Assert.StartsWith("Open supply crate", Prompted);
        game.Hold(GameKeys.Interact, () => next.boxTrigger!.IsEmpty, 8);
        Assert.DoesNotContain(boxes, static box => !box.boxTrigger!.IsEmpty);
    }

    [Theory]
    [InlineData("emptied crate 0 1.2, sticks 2.6 0")]
    [InlineData("fire 0 1.2, crate 3 0")]
    public void A_key_held_at_what_is_empty_or_only_to_be_looked_at_goes_on_to_whatever_there_is_to_take(string scenery)
    {
        using var game = Among(scenery);
        var box = World.FindAll<ContainerObject>().Find(static box => !box.IsCheked);
        // In the first scene the only crate is already searched, so box is null and nothing is
        // filled; the sticks are then what there is to take.
        box?.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        int had = InventoryManager.GetItemInventory().Count();
        game.Hold(GameKeys.Interact, () => InventoryManager.GetItemInventory().Count() > had, 6);
    }

    [Fact]
    public void After_a_find_no_seat_is_offered_until_he_takes_a_step()
    {
        using var game = Among("crate 0 1.2, seat 1.4 0");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => InventoryManager.GetItemCount((uint)ItemName.Heal_Bandages) > 0, 5);
        game.Wait(1);
        // Also holds when he has no target at all, since the null passes through the whole
        // expression.
        Assert.False(TheHero.interactionTarget?.Get<SitObject>() != null);
        game.Do("hold D 0.25");
        game.Until(static () => Prompted.StartsWith("Sit"), 1);
    }

    [Fact]
    public void Whoever_has_closed_it_with_another_key_opens_it_again_at_once()
    {
        using var game = Among("luggage 0 1.2");
        game.Wait(0.5f);
        // The second round is the real test: it presses 0.1 seconds after the window has closed
        // and must open it again within 2 seconds.
        for (int time = 0; time < 2; time++)
        {
            game.Press(GameKeys.Interact);
            game.Until(static () => Controls.IsInWindow, 2);
            game.Press(Key.Escape);
            game.Until(static () => !Controls.IsInWindow, 1);
            game.Wait(0.1f);
        }
    }

    [Fact]
    public void A_press_during_a_search_is_for_what_he_finds_whatever_a_task_asks_for_by_now()
    {
        using var game = Among("crate 0 1.2, crate 0 -4");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.IsSearching, 2);
        // The farther crate becomes the errand only once the search of the nearer one is under
        // way. If the later press were for the errand, the search would break off and the last
        // check fail.
        World.FindAll<ContainerObject>().MaxBy(box => Vector3.Distance(box.Position, TheHero.Position))!.IsErrand = true;
        game.Wait(0.7f);
        game.Press(GameKeys.Interact);
        game.Wait(0.2f);
        Assert.True(TheHero.IsSearching);
    }
}
