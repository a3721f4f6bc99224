using System.Globalization;
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>Who and what stands near, and what the use key makes of it. The hero stands at the origin and looks north.</summary>
public sealed class ChoiceTests
{
    [Theory]
    [InlineData("person 0 1.4, crate 0 3.2", "Talk to Johnny")]
    [InlineData("person -0.6 1, crate 1 1.3", "Talk to Johnny")]
    [InlineData("crate 0 1.2, person 0 3.1", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, crate -2.4 0", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, person 2 1.4", "Talk to Johnny")]
    [InlineData("emptied crate 0 1.2, sticks 0 4.4", "Take")]
    [InlineData("tree 0 1.2, left crate 0 -2.4", "Open supply crate")]
    [InlineData("tree 0 1.2, body 0 -3.6", "Search pockets")]
    [InlineData("seat 0 1.6, person 2.6 0", "Talk to Johnny")]
    [InlineData("seat 0 1.6, body 3 3.4", "Search pockets")]
    [InlineData("emptied crate 0 1.2, body 0 -2.6", "Search pockets")]
    [InlineData("left crate 0 1.2, body 0 -2.6", "Search pockets")]
    [InlineData("sticks -1 0.3, body 0 2.4", "Search pockets")]
    [InlineData("sought sticks 0 3.8, body -1.9 0", "Search pockets")]
    [InlineData("sought sticks 0 2.4, body -3.2 0", "Take")]
    [InlineData("sought sticks 0 2.4, sticks -1.8 0", "Take")]
    [InlineData("lever 0 1.2, body 0 -2.6", "Turn")]
    [InlineData("lever 0 1, body -0.3 0", "Search pockets")]
    [InlineData("emptied crate 0 1.2, errand crate -1 -3.8", "Search supply crate")]
    [InlineData("crate 1 0.6, errand crate -2.4 -1.4", "Search supply crate")]
    [InlineData("person 0 1.2, errand crate -2.4 0", "Talk to Johnny")]
    [InlineData("body 0 1, wanted -1.8 2.4", "Talk to Johnny")]
    [InlineData("sticks 0.6 0.6, errand crate 0 3.4", "Search supply crate")]
    [InlineData("person 0 1.4, errand crate -1.4 1.4", "Search supply crate")]
    [InlineData("left crate 0 1.2, sticks 0 3.6", "Open supply crate")]
    [InlineData("left crate 0 1.2, sticks -1 0.6", "Take")]
    [InlineData("crate 0 1.3, sticks -1 0.2", "Search supply crate")]
    [InlineData("companion -1.2 0, crate 2 2", "Search supply crate")]
    [InlineData("companion 0 1.2, left crate 1.2 0", "Equip")]
    [InlineData("companion 0 1.2, sticks 0 4", "Equip")]
    [InlineData("fallen 0 3, body 1 1", "Help up")]
    [InlineData("note 0 3, sticks 0 1.6", "Read")]
    [InlineData("note 0 1.2, body -1.6 0", "Read")]
    [InlineData("fire 0.6 0.8, crate 0 3.2", "Look")]
    [InlineData("fire 0 2.6, crate 0 3.2", "Search supply crate")]
    [InlineData("fire 0.6 0.8, body 0 2.9", "Search pockets")]
    [InlineData("fire 0.6 0.8, sticks 0 3.2", "Look")]
    [InlineData("fire 0.6 0.8, errand crate 0 3.8", "Search supply crate")]
    [InlineData("sticks 0 3, errand crate 0 -6.5", "Take")]
    [InlineData("body 0.6 0.8, errand crate 0 -4", "Search pockets")]
    [InlineData("body 0.6 2.8, errand crate 0 -4", "Search pockets")]
    [InlineData("body -0.4 1.4, errand crate 1 2", "Search supply crate")]
    [InlineData("person -1.6 0, crate 0 2.3", "Search supply crate")]
    [InlineData("seat 0 1, crate 1.4 3", "Search supply crate")]
    [InlineData("crate 0 1.6, body 0 -1.9", "Search supply crate")] // though he has just killed him
    [InlineData("sought sticks -1 0.8, crate 0 1.4", "Search supply crate")]
    [InlineData("sought sticks 0.8 0.6, body 0 1.6", "Search pockets")]
    [InlineData("crate 0 -3.4, body 1.5 -5.6", "Search supply crate")]
    [InlineData("fire 0 2.6, sticks 0 4.4", "Take")]
    [InlineData("emptied crate 0 1.2", "Open empty supply crate")]
    [InlineData("seat 0 1.6", "Sit")]
    [InlineData("own crate 0 2.2, person -1.6 1.2", "Talk to Johnny")]
    [InlineData("own crate 0 1.2, person -2.3 1.2", "Search supply crate")]
    [InlineData("fire 0 2.4", "Look")]
    [InlineData("person 0 0.05", "Talk to Johnny")] // he stands in him
    public void The_key_does_what_its_label_says(string scenery, string label)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        Assert.StartsWith(label, Prompted);

        var named = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        Assert.Equal(named, TheHero.interactionObject!.Object);
    }

    [Theory]
    [InlineData("bell", "Ring")] // and whoever pulls in a plank can push it out again
    [InlineData("fire", "Take")]
    public void What_only_had_words_gives_way_once_they_are_said_and_what_works_does_not(string thing, string label)
    {
        using var game = Among(thing + " 0 1.2, sticks 0 3.2");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Wait(1);
        Assert.StartsWith(label, Prompted);
    }

    [Theory]
    [InlineData("sticks -1 -1"), InlineData("seat 1.2 0.6"), InlineData("companion 1 0.6")]
    public void After_one_body_the_next_press_is_for_the_next(string beside)
    {
        using var game = Among(beside + ", body 0 1, body 1.8 1.6, body -1.6 1.8");
        var bodies = World.FindAll<MonsterLootObject>();
        game.Wait(0.5f);
        var others = LocationSettings.Instance!.Interactables.FindAll(static thing => thing is not MonsterLootObject);
        others.ForEach(static other => other.UnRegister());
        foreach (var _ in bodies)
        {
            game.Wait(0.5f);
            Assert.Equal("Search pockets", Prompted);
            game.Press(GameKeys.Interact);
            game.Until(() => InventoryManager.instance!.box!.Shown != null, 5);
            others.ForEach(static other => other.Register());
            game.Press(GameKeys.TakeAll);
        }
        Assert.DoesNotContain(bodies, static body => !body.IsCheked);
    }

    [Theory]
    [InlineData("sticks 0 7")]
    [InlineData("sticks 0 -9")] // outside the picture
    public void A_tap_leads_nobody_far_away_and_a_held_key_does(string scenery)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        Assert.StartsWith("Hold: ", Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.False(TheHero.IsMovingToInteract);
        game.Hold(GameKeys.Interact, () => TheHero.IsMovingToInteract, 1);
        Assert.True(TheHero.IsMovingToInteract);
    }

    [Fact]
    public void With_somebody_coming_for_him_the_label_says_that_the_key_has_to_be_held()
    {
        using var game = Among("neighbour 0 4.6");
        Assert.StartsWith("Talk to ", Prompted);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        foe.movementController!.MovingSpeed = 0;
        foe.movementController.HasTakenDamage = true;
        game.Until(() => Prompted.StartsWith("Hold: "), 2);
    }

    [Fact]
    public void On_the_way_to_an_enemy_the_use_key_is_for_what_its_label_names()
    {
        using var game = Among("crate 1.2 -1.6");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -6)).Need<EnemyCharacterController>();
        foe.movementController!.MovingSpeed = 0;
        game.Wait(0.5f);
        game.Press(GameKeys.Attack);
        game.Until(static () => TheHero.IsMovingToAttack, 1);
        Assert.Equal("Search supply crate", Prompted);
        game.Press(GameKeys.Interact);
        game.Until(static () => TheHero.IsSearching, 4);
    }

    [Fact]
    public void Whoever_stands_at_what_a_task_asks_for_without_room_for_it_is_told_so_before_he_takes_anything_else()
    {
        using var game = With();
        LeaveRoom(ItemName.Resources_Bamboo, 4);
        game.Grow(Gatherables.Stones, 0, 1).IsSought = true;
        var bamboo = game.Grow(Gatherables.Bamboo, 1, 0);
        game.Until(static () => Prompted.StartsWith("Bag full"), 1);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionObject);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.interactionObject == bamboo, 1);
    }

    [Fact]
    public void With_a_full_bag_he_is_told_so_before_what_lies_two_steps_away_and_isnt_led_there()
    {
        using var game = With();
        LeaveRoom(ItemName.Resources_Bamboo, 4);
        game.Grow(Gatherables.Stones, 0, 1.9f);
        game.Until(static () => Prompted.StartsWith("Bag full"), 1);
        game.Do("hold E 1");
        Assert.InRange(TheHero.Position.Length(), 0, 0.1f);
    }

    [Fact]
    public void Whoever_is_hunted_searches_before_he_talks_and_gets_but_a_word_in_passing()
    {
        using var game = Among("neighbour 0 1.4, crate 0 2.6");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.isHunting, 2);
        game.Step();
        var crate = World.FindAll<ContainerObject>().Single();
        Assert.Equal(crate.Object, TheHero.interactionTarget);
        crate.UnRegister();
        game.Step();
        game.Press(GameKeys.Interact);
        game.Until(() => Status.Instance!.PassingTalk!.line.IsActive, 2);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void With_enemies_after_him_a_tap_doesnt_lead_him_off_to_what_a_task_is_about_either()
    {
        using var game = Among("errand 0 6");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.isHunting, 2);
        game.Press(GameKeys.Interact);
        game.Wait(0.1f);
        Assert.False(TheHero.IsMovingToInteract);
        game.Hold(GameKeys.Interact, () => TheHero.IsMovingToInteract, 1);
    }

    [Fact]
    public void Nobody_on_the_run_is_led_to_what_no_label_has_named()
    {
        using var game = Among("sticks 0 4.6");
        var sticks = TheHero.interactionTarget;
        game.Until(() =>
        {
            game.Steer(new(-5, 0, 0));
            return TheHero.movementController.State == BaseMovementController.CharacterState.Moving && Prompted.Length == 0;
        }, 1);
        string read = "";
        game.Hold(GameKeys.Interact, () =>
        {
            if (!TheHero.IsMovingToInteract) read = Prompted;
            return TheHero.IsMovingToInteract;
        }, 2);
        Assert.StartsWith("Hold: ", read);
    }

    [Fact]
    public void A_tap_in_the_instant_in_which_a_label_comes_up_leads_nowhere_and_the_next_does()
    {
        using var game = Among("sticks 0 4.6");
        var sticks = World.FindAll<InteractionObject>().Find(static thing => thing.IsGathered)!;
        sticks.UnRegister();
        game.Wait(0.5f);
        Assert.Empty(Prompted);
        sticks.Register();
        game.Press(GameKeys.Interact);
        Assert.False(TheHero.IsMovingToInteract);
        game.Press(GameKeys.Interact);
        Assert.True(TheHero.IsMovingToInteract);
    }

    [Fact]
    public void Whoever_is_to_wait_is_offered_nothing_to_which_he_would_have_to_walk()
    {
        using var game = Among("sticks 0 2.4");
        TheHero.WaitsUntil = GameTime.Now + 1;
        game.Wait(0.5f);
        Assert.Empty(Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        Assert.False(TheHero.IsMovingToInteract);
        game.Until(() => Prompted.StartsWith("Take"), 2);
    }

    [Fact]
    public void Whoever_stands_by_a_box_gets_what_its_label_says_though_a_task_begins_to_ask_for_another()
    {
        using var game = Among("crate 0 1.9, crate 0 -5");
        game.Wait(0.5f);
        var boxes = World.FindAll<ContainerObject>().OrderBy(box => Vector3.Distance(box.Position, TheHero.Position)).ToList();
        boxes[1].IsErrand = true;
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        Assert.Equal(boxes[0], TheHero.interactionObject);
    }

    [Fact]
    public void After_a_blow_at_nobody_one_tap_leads_to_what_the_label_names()
    {
        using var game = Among("crate 0 3.6");
        game.Press(GameKeys.Attack);
        game.Until(() => TheHero.movementController.State == BaseMovementController.CharacterState.Attacking, 1);
        game.Wait(0.1f);
        Assert.Equal("Search supply crate", Prompted);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.IsSearching, 4);
    }

    [Fact]
    public void What_has_just_said_no_gives_way_to_what_lies_beside_it()
    {
        using var game = Among("boat 0 0.8, sticks 0 -1.8");
        game.Until(() => Prompted.StartsWith("Try"), 2);
        game.Press(GameKeys.Interact);
        game.Until(() => Prompted.StartsWith("Take"), 1);
    }

    [Fact]
    public void When_what_the_label_named_goes_away_the_key_means_nothing_else_for_a_moment()
    {
        using var game = Among("person 0 1.4, crate 0 3.2");
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Wait(0.5f);
        World.Find<NPC_InteractionObject>()!.Object.Destroy();
        game.Wait(0.3f);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionObject);
        game.Press(GameKeys.Interact);
        game.Until(static () => TheHero.interactionObject is ContainerObject, 1);
    }

    [Fact]
    public void A_label_that_changes_under_the_finger_doesnt_count()
    {
        using var game = Among("left crate 0 1.2, person -1.2 1");
        var (crate, johnny) = (World.Find<ContainerObject>()!, World.Find<NPC_InteractionObject>()!);
        johnny.UnRegister();
        game.Until(() => Prompted.StartsWith("Open supply crate"), 2);
        game.Wait(0.5f);
        johnny.Register();
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Press(GameKeys.Interact);
        Assert.Equal(crate, TheHero.interactionObject);
    }

    [Fact]
    public void Whoever_has_had_time_to_read_the_new_label_gets_what_it_names()
    {
        using var game = Among("left crate 0 1.2, person -1.2 1");
        var johnny = World.Find<NPC_InteractionObject>()!;
        johnny.UnRegister();
        game.Until(() => Prompted.StartsWith("Open supply crate"), 2);
        johnny.Register();
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Wait(0.3f);
        game.Press(GameKeys.Interact);
        Assert.Equal(johnny, TheHero.interactionObject);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.25f)]
    public void Whoever_has_just_fallen_is_searched_as_the_label_says_though_there_is_something_to_read(float secondsToRead)
    {
        using var game = With(site => site.Put(Stock.Books[1], 1, 0.4f).Reusable("Verb/Read", "Thing/Books", seconds: 0));
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, 2)).Need<EnemyCharacterController>();
        foe.RollLoot();
        game.Step();
        foe.Health = 1;
        game.Hold(GameKeys.Attack, () => foe.IsDead, 6);
        game.Until(() => Prompted == "Search pockets", 2);
        game.Wait(secondsToRead);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.interactionObject != null, 2);
        Assert.IsType<MonsterLootObject>(TheHero.interactionObject);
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
        foe.boxTrigger!.AddItem((int)ItemName.Resources_Rope, 1);
        game.Step();
        foe.Health = 1;
        game.Hold(GameKeys.Attack, () => foe.IsDead, 6);
        TheHero.Position -= 2 * Vector3.UnitZ;
        game.Wait(seconds);
        game.Press(GameKeys.Interact);
        game.Until(() => InventoryManager.instance!.box!.Shown == foe.boxTrigger, 4);
    }

    [Fact]
    public void What_was_named_before_the_bag_was_open_is_still_meant_right_after_it()
    {
        using var game = Among("crate 0 2.4");
        var crate = World.Find<ContainerObject>()!;
        crate.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        LeaveRoom(ItemName.Resources_Rope, 0);
        game.Grow(Gatherables.Stones, 1.2f, 0);
        game.Press(GameKeys.Interact); // he says that they don't fit
        game.Until(() => Prompted == "Search supply crate", 2);
        game.Wait(0.5f);
        game.Press(GameKeys.Bag);
        InventoryManager.RemoveAllItemsInventory();
        game.Wait(1);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.Interact);
        Assert.Equal(crate, TheHero.interactionObject);
    }

    [Fact]
    public void Whoever_takes_half_a_step_to_something_else_gets_that_at_once()
    {
        using var game = Among("crate 0 1.8, crate 0 -1.9");
        game.Wait(0.5f);
        var north = TheHero.interactionTarget;
        game.Until(() =>
        {
            game.Steer(new(0, 0, -1.9f));
            return TheHero.interactionTarget != north;
        }, 1);
        game.Halt();
        Assert.InRange(TheHero.Position.Length(), 0, 0.2f);
        game.Press(GameKeys.Interact);
        Assert.Equal(-1.9f, TheHero.interactionObject!.Position.Z, 0.1f);
    }

    [Theory]
    [InlineData("errand crate -3.4 2.4")]
    [InlineData("crate 1.6 1.6")]
    public void After_a_talk_the_key_is_for_what_lies_beside_or_a_task_asks_for(string crate)
    {
        using var game = Among("person 0 1.2, " + crate);
        TalkToJohnny(game);
        game.Until(() => Prompted.StartsWith("Search supply crate"), 4);
    }

    [Theory]
    [InlineData("person 0 1.2")]
    [InlineData("person 0 1.2", 1.3f)]
    [InlineData("person 0 1.2, seat 1.4 0")]
    [InlineData("person 0 1.2, emptied crate -1.2 0")]
    public void A_habitual_tap_after_a_talk_begins_neither_that_again_nor_what_nobody_wants_but_holding_does(string scenery, float after = 0.8f)
    {
        using var game = Among(scenery);
        TalkToJohnny(game);
        game.Wait(after);
        game.Press(GameKeys.Interact);
        game.Wait(0.8f);
        Assert.False(IsBusy());
        game.Hold(GameKeys.Interact, IsBusy, 3);

        static bool IsBusy() => QuestWindows.IsAnyVisible || TheHero.movementController.State != BaseMovementController.CharacterState.Idle || Controls.IsInWindow;
    }

    [Fact]
    public void A_click_on_somebody_gets_him_up_from_his_seat_and_leads_there()
    {
        using var game = Among("seat 0 1.4, person 2.6 0");
        game.Until(static () => Prompted.Length > 0, 2);
        TheHero.movementController.Stop();
        game.Use(World.Find<SitObject>()!, static () => TheHero.isSitting);
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(World.Find<NPC_InteractionObject>()!.Position + Vector3.UnitY));
        game.Step();
        game.Press(Key.MouseLeft);
        game.Until(static () => QuestWindows.IsAnyVisible, 5);
    }

    [Fact]
    public void A_key_that_skips_a_film_opens_nothing_until_it_has_been_let_go()
    {
        using var game = Among("crate 0 8");
        new CutSceneBuilder(new SceneObject("Film").Off(), seconds: 1).Root.SetActive(true);
        game.Until(static () => CutScene.IsPlaying, 2);
        game.Wait(0.8f);
        Controls.Press(Key.E);
        game.Until(static () => !CutScene.IsPlaying, 2);
        game.Wait(1);
        Assert.False(TheHero.IsOccupied);
        Controls.Release(Key.E);
        game.Step();
        game.Hold(GameKeys.Interact, static () => TheHero.IsOccupied, 1.5f);
    }

    [Fact]
    public void An_empty_box_of_his_own_that_he_has_just_shut_gives_way_to_what_lies_beside_it()
    {
        using var game = Among("own crate 0 1.2, crate 2 2.4");
        game.Wait(0.5f);
        var own = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        game.Until(static () => Controls.IsInWindow, 4);
        game.Press(Key.Escape);
        game.Do("hold D 0.1");
        game.Wait(0.5f);
        Assert.NotEqual(own, TheHero.interactionTarget);
        Assert.NotNull(TheHero.interactionTarget);
    }

    [Fact]
    public void With_a_full_bag_an_empty_box_of_his_own_is_offered_as_any_other()
    {
        using var game = Among("own 0 3.4");
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionTarget);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Playthrough.Give(ItemName.Clothes_HospitalSlippers);
        game.Wait(0.5f);
        Assert.NotNull(TheHero.interactionTarget);
    }

    [Fact]
    public void An_emptied_find_opens_at_a_tap_after_a_moment_and_never_for_a_held_key()
    {
        using var game = Among("crate 0 1.2");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 4);
        for (int tap = 0; tap < 3; tap++)
        {
            game.Press(GameKeys.Interact); // the first takes all
            game.Wait(0.4f);
            Assert.False(IsOpen());
        }
        game.Until(static () => Prompted.StartsWith("Open empty"), 2);
        game.Do("hold E 1.5");
        Assert.False(IsOpen());
        game.Press(GameKeys.Interact);
        game.Until(IsOpen, 1);

        static bool IsOpen() => InventoryManager.instance!.box!.Shown != null;
    }

    [Fact]
    public void A_key_held_at_an_emptied_find_goes_on_to_the_next_one_also_if_that_was_opened_on_another_day()
    {
        using var game = Among("emptied crate 0 1.2, crate -2.6 1");
        var next = World.FindAll<ContainerObject>().Find(static box => !box.IsCheked)!;
        next.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        next.MarkSearched();
        game.PutHero(new(0.3f, 0, 0));
        game.Hold(GameKeys.Interact, () => next.boxTrigger!.IsEmpty, 6);
        game.Until(static () => InventoryManager.instance!.box!.Shown == null, 1);
    }

    [Fact]
    public void After_a_find_no_seat_is_offered_until_he_takes_a_step()
    {
        using var game = Among("crate 0 1.2, seat 1.4 0");
        World.Find<ContainerObject>()!.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, static () => InventoryManager.GetItemCount((uint)ItemName.Heal_Bandages) > 0, 5);
        game.Wait(1);
        Assert.False(TheHero.interactionTarget?.Get<SitObject>() != null);
        game.Do("hold D 0.1");
        game.Until(static () => Prompted.StartsWith("Sit"), 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_box_that_he_has_just_shut_comes_after_what_the_task_asks_for(bool holdsSomething)
    {
        using var game = Among("crate 0 1.2, errand crate -2.4 -3");
        var boxes = World.FindAll<ContainerObject>();
        var (own, errand) = (boxes.Find(box => !box.IsErrand)!, boxes.Find(box => box.IsErrand)!);
        own.boxTrigger!.isLoot = false; // like the chest at home
        if (holdsSomething) own.boxTrigger.FillUpTo(new(ItemName.Heal_Bandages, 1));
        game.Until(() => TheHero.interactionTarget == own.Object, 2);
        game.Press(GameKeys.Interact);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 8);
        game.Press(Key.Escape);
        game.Until(() => TheHero.interactionTarget == errand.Object, 2);
    }

    [Fact]
    public void A_press_during_a_search_is_for_what_he_finds_whatever_a_task_asks_for_by_now()
    {
        using var game = Among("crate 0 1.2, crate 0 -4");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.IsSearching, 2);
        World.FindAll<ContainerObject>().MaxBy(box => Vector3.Distance(box.Position, TheHero.Position))!.IsErrand = true;
        game.Wait(0.7f);
        game.Press(GameKeys.Interact);
        game.Wait(0.2f);
        Assert.True(TheHero.IsSearching);
    }

    [Fact]
    public void Nobody_is_led_where_something_is_about_to_blow_up()
    {
        using var game = With(site => site.BodyToBurn(new(0, 3), 0));
        Put(game, "body 0 4.2");
        var (pyre, pockets) = (World.Find<BurnBodyObject>()!, World.Find<MonsterLootObject>()!.Object);
        game.Until(() => TheHero.interactionTarget == pockets, 2);
        pyre.CanInteract = true;
        pyre.ApplyInteraction();
        game.Until(() => TheHero.interactionTarget != pockets, 1);
        game.Until(() => TheHero.interactionTarget == pockets, pyre.InteractionTime + 2);
    }

    [Fact]
    public void One_press_goes_to_what_blows_up_and_lights_it_once_the_dead_are_searched()
    {
        using var game = With(site => site.Rockfall(new(0, 6), 0));
        var charge = World.Find<KarstCaveExplodeObject>()!;
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionTarget);
        charge.IsErrand = true;
        game.Until(() => TheHero.interactionTarget == charge.Object, 2);
        Put(game, "body 2 2");
        game.Until(() => TheHero.interactionTarget?.Get<MonsterLootObject>() != null, 2);
        World.Find<MonsterLootObject>()!.Object.Destroy();
        game.Wait(0.6f); // until the key is no longer for the body
        Assert.Equal(charge.Object, TheHero.interactionTarget);
        game.Press(GameKeys.Interact);
        game.Until(() => !charge.IsUntouched, 3);
        Assert.StartsWith("Run", Status.Instance!.FuseSign!.Text);
    }

    [Fact]
    public void A_body_with_nothing_on_it_keeps_nobody_from_the_charge_that_a_task_wants_lit()
    {
        using var game = With(site => site.Rockfall(new(0, 3), 0));
        var charge = World.Find<KarstCaveExplodeObject>()!;
        charge.IsErrand = true;
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0.8f, 0, 0.8f)).Need<EnemyCharacterController>();
        game.Step();
        foe.LootContainer!.Need<BoxTrigger>().items = [];
        foe.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => !charge.IsUntouched, 2);
    }

    [Fact]
    public void Beside_a_lit_fuse_a_tap_searches_nothing_though_a_held_key_does()
    {
        using var game = Among("crate 0 1.2");
        new SceneObject("Charge").Add<BlastArea>(static blast => blast.Radius = 3);
        game.Wait(0.5f);
        Assert.Empty(Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        Assert.False(TheHero.IsSearching);
        game.Hold(GameKeys.Interact, static () => TheHero.IsSearching, 2);
        Assert.True(TheHero.IsSearching);
    }

    [Fact]
    public void What_there_is_to_say_of_a_task_comes_before_he_goes_on_with_it()
    {
        using var game = Among("crate 0 1.2");
        game.Wait(0.5f);
        game.Nearest<ContainerObject>().IsErrand = true;
        Quests.TestQuests.Journal.StartQuest(Quests.TestQuests.Define("Errand"));
        QuestAlertUI.Instance!.ShowAlert("Errand", [new BodyContent("<Rick>One."), new BodyContent("<Rick>Two.")]);
        game.Press(GameKeys.Interact);
        game.Until(static () => QuestAlertUI.Instance.IsVisible, 0.2f);
        Assert.False(TheHero.IsSearching);
        foreach (int _ in (int[])[1, 2])
        {
            game.Wait(1);
            game.Press(GameKeys.Interact);
        }
        game.Until(static () => TheHero.IsSearching, 0.5f);
    }

    [Theory, InlineData("crate 0 1.2"), InlineData("tree 0 1.2")]
    public void A_tap_too_many_isnt_for_a_companion_though_a_held_key_is(string used)
    {
        using var game = Among(used + ", companion -1 0.6");
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        if (used.StartsWith("crate")) game.Until(static () => InventoryManager.instance!.box!.Shown != null, 5);
        game.Press(GameKeys.TakeAll);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        Assert.False(TheHero.interactionObject is NPC_FollowerInteractable);
        game.Hold(GameKeys.Interact, static () => TheHero.interactionObject is NPC_FollowerInteractable, 2);
        Assert.True(TheHero.interactionObject is NPC_FollowerInteractable);
    }

    private static void TalkToJohnny(Playthrough game)
    {
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Press(GameKeys.Interact);
        game.Until(() => QuestWindows.IsAnyVisible, 3);
        game.Until(() =>
        {
            game.Press(GameKeys.Interact);
            return !QuestWindows.IsAnyVisible;
        }, 5);
    }

    [Fact]
    public void He_goes_to_a_note_and_reads_it_without_getting_up()
    {
        using var game = Among("note 0 4");
        game.Press(GameKeys.Sneak);
        game.Wait(0.5f);
        game.Hold(GameKeys.Interact, () =>
        {
            Assert.True(TheHero.IsSneaking);
            return QuestWindows.IsAnyVisible || QuestAlertUI.IsWindowOpen;
        }, 6);
        Assert.InRange(TheHero.Position.Z, 2, 4);
        game.Press(Key.Escape);
        game.Until(() => !QuestAlertUI.IsWindowOpen, 3);
        game.Hold("Up", () => TheHero.Position.Z > 5, 4);
        Assert.True(TheHero.IsSneaking);
    }

    private static Playthrough Among(string scenery)
    {
        string[] things = scenery.Split(", ");
        var game = With(site =>
        {
            foreach (string thing in things) Put(site, thing);
        });
        foreach (string thing in things) Put(game, thing);
        foreach (var box in World.FindAll<ContainerObject>())
        {
            if (box.Name is "emptied" or "left") box.MarkSearched();
            box.IsFamiliar = box.IsCheked;
            if (box.Name == "left") box.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
            if (box.Name == "errand") box.IsErrand = true;
            if (box.Name == "own") box.boxTrigger!.isLoot = false;
        }
        return game;
    }

    private static void Put(Site site, string thing)
    {
        var (kind, x, z) = Read(thing);
        switch (kind)
        {
            case "person": site.Person(TypeCharacter.Johnny, x, z).Chats(); break;
            case "wanted": site.Person(TypeCharacter.Johnny, x, z).Chats().GetInChildren<InteractionObject>()!.IsErrand = true; break;
            case "neighbour": site.Person(TypeCharacter.Johnny, x, z).Listens(); break;
            case "note": site.Note(2, x, z); break;
            case "seat": site.Seat(x, z); break;
            case "fire": site.Put(Stock.Campfire, x, z).Answers("Verb/LookNamed", "Thing/CultFire"); break;
            case "bell":
                var bell = site.Put(Stock.Books[1], x, z);
                bell.Answers("Verb/Ring", "Thing/CounterBell");
                bell.Add<SendMessageOnApplyInteraction>(ring => ring.sendMessages = ["Rung"]);
                break;
            case "boat": site.Put(Stock.Books[1], x, z).LaidUp("Boat", reach: 1.5f); break;
            case "lever": site.Put(Stock.Books[1], x, z).Reusable("Verb/Turn", "Thing/Books", seconds: 1); break;
            case "crate" or "emptied" or "left" or "errand" or "own": site.Container(Containers.SupplyCrate, x, z, kind).Holding().Name = kind; break;
        }
    }

    /// <summary>What comes into a place on the way.</summary>
    private static void Put(Playthrough game, string thing)
    {
        var (kind, x, z) = Read(thing);
        switch (kind)
        {
            case "sticks": game.Grow(Gatherables.Sticks, x, z); break;
            case "tree": game.Grow(Gatherables.Hardwood, x, z); break; // he has no axe
            case "sought": game.Grow(Gatherables.Sticks, x, z).IsSought = true; break;
            case "companion": Companion(x, z); break;
            case "fallen":
                Playthrough.Give(ItemName.Heal_FirstAidKit);
                Companion(x, z).Die();
                break;
            case "body":
                var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(x, 0, z)).Need<EnemyCharacterController>();
                foe.RollLoot();
                game.Step();
                foe.TakeDamage(9999, DamageType.Hit);
                game.Wait(1);
                break;
        }
    }

    private static FollowerCharacterController Companion(float x, float z) =>
        Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(x, 0, z)).Need<FollowerCharacterController>();

    private static (string Kind, float X, float Z) Read(string thing)
    {
        string[] words = thing.Split(' ');
        return (words[0], float.Parse(words[^2], CultureInfo.InvariantCulture), float.Parse(words[^1], CultureInfo.InvariantCulture));
    }
}
