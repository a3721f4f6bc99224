/*
 * Checks which of several things around the hero the use key is offered for, and that a press does
 * what the prompt says. Among lays out a clearing from a list of kinds with x and z coordinates,
 * the hero starts at the origin, and the tests compare Prompted or interactionTarget with what
 * should win. After a change to the scene, Wait, Step or Until has to run before the prompt is
 * read again. The first theory fixes the ranking in pairs; the later tests cover what shifts it,
 * such as a full bag, an enemy, a finished talk or an imminent blast.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

public sealed class ChoiceTests : AmongThings
{
    /// <summary>
    /// Distance alone does not decide: an emptied crate at 1.2 loses to a body at 2.6, whereas a
    /// lever at 1.2 keeps the key from the same body. Some rows hold a limit from both sides. A
    /// body at (0.6, 0.8), 1 away, beats an errand crate at 4, but at (0.6, 2.8), about 2.9 away,
    /// it loses to it. After a change to the ranking, look at the partner of a failing row too.
    /// </summary>
    [Theory]
    [InlineData("person 0 1.4, crate 0 3.2", "Talk to Johnny")]
    [InlineData("person -0.7 1.15, crate 1.2 2.7", "Talk to Johnny")]
    [InlineData("dead -0.4 0.2, errand crate 0.6 1.9", "Search supply crate")]
    [InlineData("dead 1.5 0.3, errand crate -2.6 0.3", "Search supply crate")]
    [InlineData("dead 1.3 0, wanted 3.2 -2.5", "Talk to Johnny")]
    [InlineData("sticks -0.9 -1.5, wanted 1.8 1.1", "Talk to Johnny")]
    [InlineData("sticks -1.6 0.5, body -2.4 -0.4", "Search pockets")]
    [InlineData("sticks -2.1 -1.3, errand crate 3.8 1.6", "Search supply crate")]
    [InlineData("own crate -1.3 0.3, wanted -3.9 1.1", "Search supply crate")]
    [InlineData("crate 0 1.2, person 0 3.1", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, crate -2.4 0", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, person 2 1.4", "Talk to Johnny")]
    [InlineData("emptied crate 0 1.2, sticks 0 4.4", "Take")]
    [InlineData("tree 0 1.2, left crate 0 -2.4", "Open supply crate")]
    [InlineData("tree 0 1.2, body 0 -3.6", "Search pockets")]
    [InlineData("seat 0 1.6, person 3.2 0", "Sit")]
    [InlineData("seat 0 1.6, body 3 3.4", "Search pockets")]
    [InlineData("seat 0 4.6, crate 0 -7.4", "Sit")]
    [InlineData("emptied crate 0 1.2, body 0 -2.6", "Search pockets")]
    [InlineData("left crate 0 1.2, body 0 -2.6", "Open supply crate")]
    [InlineData("bystander 0 1, body 0 -2.6", "Search pockets")] // whom he has just killed
    [InlineData("sticks -1 0.3, body 0 2.4", "Take")]
    [InlineData("sought sticks 0 3.8, body -1.9 0", "Search pockets")]
    [InlineData("sought sticks 0 2.4, sticks -1.8 0", "Take")]
    [InlineData("lever 0 1.2, body 0 -2.6", "Turn")]
    [InlineData("lever 0 2.9, sticks 0 -3", "Take")]
    [InlineData("emptied crate 0 1.2, errand crate -1 -3.8", "Search supply crate")]
    [InlineData("crate 1 0.6, errand crate -2.4 -1.4", "Search supply crate")]
    [InlineData("person 0 1.2, errand crate -2.4 0", "Search supply crate")]
    [InlineData("body 0 1, wanted -1.8 3.8", "Search pockets")]
    [InlineData("sticks 1.5 1.9, wanted 0 4.2", "Talk to Johnny")]
    [InlineData("bystander 1.6 -0.4, wanted 1 3.6", "Talk to Johnny")]
    [InlineData("bystander 0 1, wanted -1.4 -4.6", "Talk to Joe")]
    [InlineData("sticks 0.6 0.6, errand crate 0 3.4", "Search supply crate")]
    [InlineData("person 0 1.4, errand crate -1.4 1.4", "Search supply crate")]
    [InlineData("left crate 0 1.2, sticks 0 3.6", "Open supply crate")]
    [InlineData("left crate 0 1.2, sticks -1 0.6", "Open supply crate")]
    [InlineData("crate 0 1.3, sticks -1 0.2", "Search supply crate")]
    [InlineData("companion -1.7 0, crate 2 2", "Search supply crate")]
    [InlineData("companion 0 1.3, left crate 0.9 0", "Open supply crate")]
    [InlineData("companion 0 1.35, sticks 0 4", "Equip")]
    [InlineData("fallen 0 3, body 1 1", "Help up")]
    [InlineData("note 0 3, sticks 0 1.2", "Take")]
    [InlineData("note 0 1.2, body -3.4 0", "Read")]
    [InlineData("fire 0.6 0.8, crate 0 3.2", "Look")]
    [InlineData("fire 0 2.6, crate 0 3.2", "Search supply crate")]
    [InlineData("fire 0.6 0.8, body 0 2.9", "Search pockets")]
    [InlineData("fire 0.6 0.8, sticks 0 3.2", "Look")]
    [InlineData("fire 0.6 0.8, errand crate 0 3.8", "Search supply crate")]
    [InlineData("sticks 0 3, errand crate 0 -6.5", "Take")]
    [InlineData("body 0.6 0.8, errand crate 0 -4", "Search pockets")]
    [InlineData("body 0.6 2.8, errand crate 0 -4", "Search supply crate")]
    [InlineData("body -2.4 -1, wanted 1 3", "Talk to Johnny")]
    [InlineData("person -1.6 0, crate 0 2.3", "Search supply crate")]
    [InlineData("seat 0 1, crate 1 2.6", "Sit")]
    [InlineData("seat 0 2.2, errand crate -2 -4", "Search supply crate")]
    [InlineData("crate 0 1.6, body 0 -1.9", "Search supply crate")] // though he has just killed him
    [InlineData("sought sticks -1 0.8, crate 0 1.4", "Search supply crate")]
    [InlineData("sought sticks 0.8 0.6, body 0 1.6", "Take")]
    [InlineData("crate 0 -1.6, body 1.5 -5.6", "Search supply crate")]
    [InlineData("fire 0 2.6, sticks -2.4 1.4", "Take")]
    [InlineData("emptied crate 0 1", "Open empty supply crate")]
    [InlineData("seat 0 1.6", "Sit")]
    [InlineData("own crate 0 2.2, person -1.6 1.2", "Talk to Johnny")]
    [InlineData("own crate 0 1.2, person -2.3 1.2", "Search supply crate")]
    [InlineData("own crate 0 1.2, wanted -1.6 -1.4", "Talk to Johnny")]
    [InlineData("fire 0 2.4", "Look")]
    [InlineData("person 0 0.05", "Talk to Johnny")] // he stands in him
    public void The_key_does_what_its_label_says(string scenery, string label)
    {
        using var game = Among(scenery);
        game.Wait(0.5f);
        Assert.StartsWith(label, Prompted);

        // The target is noted before the press, because the press may change it. The thing used
        // must be the very object that was named, not merely one with the same label.
        var named = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        Assert.Equal(named, TheHero.interactionObject!.Object);
    }

    /// <summary>
    /// The sticks lie at 3.2, beyond a thing at 1.2 that takes the first press. The bell keeps the
    /// prompt afterwards, while the fire gives it up to the sticks.
    /// </summary>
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

    /// <summary>
    /// In the first round the seat or companion is off the list, so the first press is sure to go
    /// to a body. It is put back while the box is open and competes from then on: the seat at (1.2,
    /// 0.6) is only about 1.3 away, yet the next prompt must be for another body.
    /// </summary>
    [Theory]
    [InlineData("seat 1.2 0.6"), InlineData("companion 1 0.6")]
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
        // There is just one round for each body, so a press wasted on one already searched would
        // leave another unchecked here.
        Assert.DoesNotContain(bodies, static body => !body.IsCheked);
    }

    /// <summary>
    /// The foe stands still 6 away, so the hero is still walking to it when the key is pressed. The
    /// crate, 2 away, must be both named and searched, so the press has to break off the attack.
    /// </summary>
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
        // Bamboo still fits into the bag after this, but stones do not, which is what brings up
        // the full bag prompt.
        LeaveRoom(ItemName.Resources_Bamboo, 4);
        game.Grow(Gatherables.Stones, 0, 1).IsSought = true;
        var bamboo = game.Grow(Gatherables.Bamboo, 1, 0);
        game.Until(static () => Prompted.StartsWith("Bag full"), 1);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        // The first press only delivers the message and uses nothing; once that is said, the
        // second goes to the bamboo.
        Assert.Null(TheHero.interactionObject);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.interactionObject == bamboo, 1);
    }

    /// <summary>
    /// The stones at 1 can't be taken, so the person wins although he is about 3.6 away, or 6.3 if
    /// he is wanted. The label may stand anywhere in the prompt here.
    /// </summary>
    [Theory]
    [InlineData("person -2 3"), InlineData("wanted -2 6")]
    public void With_a_full_bag_whom_he_needs_comes_before_what_he_cant_take(string person)
    {
        using var game = Among(person);
        LeaveRoom(ItemName.Resources_Bamboo, 4);
        game.Grow(Gatherables.Stones, 0, 1);
        game.Until(static () => Prompted.Contains("Talk to Johnny"), 1);
    }

    [Fact]
    public void With_a_full_bag_he_is_told_so_before_what_lies_two_steps_away_and_isnt_led_there()
    {
        using var game = With();
        LeaveRoom(ItemName.Resources_Bamboo, 4);
        game.Grow(Gatherables.Stones, 0, 1.9f);
        game.Until(static () => Prompted.StartsWith("Bag full"), 1);
        // The key is held so that a walk to the stones would have time to show. He started at the
        // origin, so the length of his position is how far he has strayed.
        game.Do("hold E 1");
        Assert.InRange(TheHero.Position.Length(), 0, 0.1f);
    }

    [Fact]
    public void Whoever_is_hunted_searches_before_he_talks_and_gets_but_a_word_in_passing()
    {
        using var game = Among("neighbour 0 1.4, crate 0 2.2");
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, -9)).Need<EnemyCharacterController>();
        // Marking the foe as hurt sets it hunting from 9 away without a blow. The test waits for
        // isHunting, since the crate at 2.2 beats the nearer neighbour only because of the hunt.
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.movementController.isHunting, 2);
        game.Step();
        var crate = World.FindAll<ContainerObject>().Single();
        Assert.Equal(crate.Object, TheHero.interactionTarget);
        // With the crate off the list the neighbour is what remains, and the step lets the hero
        // choose again before the press.
        crate.UnRegister();
        game.Step();
        game.Press(GameKeys.Interact);
        game.Until(() => Status.Instance!.PassingTalk!.line.IsActive, 2);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    /// <summary>
    /// Without an enemy the wanted man at 1.2 comes before the crate at about 1.7. A foe held at
    /// 3.5 by a speed of 0 turns that round, and the talk returns only when the crate is off the
    /// list.
    /// </summary>
    [Fact]
    public void With_an_enemy_at_his_throat_the_key_is_first_for_what_he_can_take()
    {
        using var game = Among("wanted 0 1.2, crate 1.2 1.2");
        Assert.StartsWith("Talk to Johnny", Prompted);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T1))!.Copy(new Vector3(0, 0, -3.5f)).Need<EnemyCharacterController>();
        foe.movementController!.MovingSpeed = 0;
        foe.movementController.HasTakenDamage = true;
        game.Until(static () => Prompted == "Search supply crate", 2);
        World.FindAll<ContainerObject>().Single().UnRegister();
        game.Until(static () => Prompted.StartsWith("Talk to Johnny"), 1);
        game.Press(GameKeys.Interact);
        game.Until(static () => QuestWindows.IsAnyVisible || Status.Instance!.PassingTalk!.line.IsActive, 3);
    }

    [Fact]
    public void Whoever_is_to_wait_is_offered_nothing_to_which_he_would_have_to_walk()
    {
        using var game = Among("sticks 0 2.4");
        // The wait ends 1 from now. The prompt is read at 0.5 and the press is judged at about
        // 0.8, both inside it; the last check then sees the offer come back.
        TheHero.WaitsUntil = GameTime.Now + 1;
        game.Wait(0.5f);
        Assert.Empty(Prompted);
        game.Press(GameKeys.Interact);
        game.Wait(0.3f);
        Assert.False(TheHero.IsMovingToInteract);
        game.Until(() => Prompted.StartsWith("Take"), 2);
    }

    /// <summary>
    /// The boat at 0.8 is nearer than the sticks at 1.8 and is offered first, so only its refusal
    /// can pass the key on to them.
    /// </summary>
    [Fact]
    public void What_has_just_said_no_gives_way_to_what_lies_beside_it()
    {
        using var game = Among("boat 0 0.8, sticks 0 -1.8");
        game.Until(() => Prompted.StartsWith("Try"), 2);
        game.Press(GameKeys.Interact);
        game.Until(() => Prompted.StartsWith("Take"), 1);
    }

    /// <summary>
    /// Johnny, at 1.35, is still the nearest after the talk, so a crate wins only because he has
    /// been spoken to. An errand crate does so from about 4.2 away, a plain one from about 2.7.
    /// </summary>
    [Theory]
    [InlineData("errand crate -3.4 2.4")]
    [InlineData("crate 1.9 1.9")]
    public void After_a_talk_the_key_is_for_what_lies_beside_or_a_task_asks_for(string crate)
    {
        using var game = Among("person 0 1.35, " + crate);
        TalkToJohnny(game);
        game.Until(() => Prompted.StartsWith("Search supply crate"), 4);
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

    /// <summary>
    /// The body at 4.2 lies straight behind the pyre at 3, so the way to it leads past the blast.
    /// It must stop being the target once the pyre is lit, and become it again within 2 after
    /// InteractionTime.
    /// </summary>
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
        // Destroying the body takes it out of the choice without a search, so the charge has to
        // become the target again.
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
        // The loot is cleared while the foe still lives, so the body is empty from the moment it
        // falls. It lies about 1.1 away and the charge 3, so a body that still counted would take
        // the press.
        foe.LootContainer!.Need<BoxTrigger>().items = [];
        foe.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => !charge.IsUntouched, 2);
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
        // The first press brought up the alert instead of the search. These two go through its two
        // texts, after which the search has to begin without a fourth press.
        foreach (int _ in (int[])[1, 2])
        {
            game.Wait(1);
            game.Press(GameKeys.Interact);
        }
        game.Until(static () => TheHero.IsSearching, 0.5f);
    }

    [Fact]
    public void He_goes_to_a_note_and_reads_it_without_getting_up()
    {
        using var game = Among("note 0 4");
        game.Press(GameKeys.Sneak);
        game.Wait(0.5f);
        // The assertion sits inside the condition, so sneaking is checked whenever that is
        // evaluated on the way, not just at the end.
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
}
