/*
 * Moves the pointer, presses buttons and keys, and steps the game to see whom or what the hero
 * turns to: an enemy, a box, a plant, a label or bare ground. The tests set up the ring first, aim
 * with PointAt, press, and then wait for the outcome with a time limit. Landed blows are counted
 * in the inherited Blows, so a test that goes on after a first blow compares with the count so
 * far. PointAt fixes a place on the screen, not in the world, so a new aim is needed once the
 * target or the view has moved.
 */
namespace Tavrel.Content.Tests.Fight;

/// <summary>What the mouse means in the world, and what the camera makes of a fight.</summary>
public sealed class MouseInTheWorldTests : InTheRing
{
    private static CameraController Rig => CameraController.Instance!;

    [Fact]
    public void A_click_strikes_whom_it_points_at_and_the_key_the_nearest()
    {
        var near = Dummy(1.3f);
        var pointed = Dummy(1.3f);
        // Both dummies start to the north. This one goes to the other side, 1.7 away against 1.3,
        // so that the nearest and the one pointed at are not the same.
        pointed.navAgent.Warp(Hero.Position - Vector3.UnitZ * 1.7f);
        game.Wait(0.5f);
        PointAt(pointed.Position + Vector3.UnitY);
        game.Press(Key.MouseLeft);
        game.Until(() => Blows.Count == 1, 2);
        UntilIdle(2);
        Assert.False(IsHurt(near));
        Assert.True(IsHurt(pointed));

        game.Wait(4); // until he is no longer busy with that one
        // The pointer hasn't been moved since the click, so a blow on the nearer one shows that
        // the key doesn't go by the pointer once the old target is forgotten.
        game.Hold(GameKeys.Attack, () => Blows.Count == 2, 3);
        Assert.True(IsHurt(near));

        static bool IsHurt(EnemyCharacterController foe) => foe.Health < foe.StartHealth;
    }

    [Fact]
    public void A_click_strikes_whom_it_points_at_also_past_one_who_stands_in_front_of_him_and_so_do_the_next_blows_of_the_key()
    {
        EnemyCharacterController front = Dummy(1.3f), pointed = Dummy(1.3f);
        // The direction runs from the camera to the hero. Both dummies stand further along it, at
        // 0.9 and 1.5 from him, so the front one is in the way of both the blow and the view.
        var view = Euler.Direction(Camera.Main!.Position, Hero.Position);
        front.navAgent.Warp(Hero.Position + view * 0.9f);
        pointed.navAgent.Warp(Hero.Position + view * 1.5f);
        game.Wait(0.5f);
        PointAt(pointed.Position + Vector3.UnitY * 1.2f);
        game.Press(Key.MouseLeft);
        game.Until(() => Blows.Count == 1, 2);
        UntilIdle(2);
        // This blow comes from the key, which by itself would take the nearer one; it has to stay
        // with the one clicked before.
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 2, 2);
        UntilIdle(2);
        Assert.Equal(front.StartHealth, front.Health);

        // The pointer goes to the camera's side of the hero, away from both dummies, so that after
        // the wait only nearness is left to decide.
        PointAt(Hero.Position - view * 3);
        game.Wait(4); // until he is no longer busy with that one
        game.Press(GameKeys.Attack);
        game.Until(() => Blows.Count == 3, 2);
        Assert.True(front.Health < front.StartHealth);
    }

    [Fact]
    public void A_held_button_goes_on_with_whom_it_was_pressed_on_though_another_runs_under_the_pointer()
    {
        EnemyCharacterController chosen = Dummy(1.4f), stray = Dummy(4);
        game.Wait(0.5f);
        PointAt(chosen.Position + Vector3.UnitY);
        // Controls.Press leaves the button down until the Release below, so the later blows all
        // come from this one press.
        Controls.Press(Key.MouseLeft);
        game.Until(() => Blows.Count == 1, 2);
        var place = chosen.Position;
        // The two change roles after the first blow: the chosen one goes to the hero's side, and
        // the stray one takes the spot where the pointer still rests.
        chosen.navAgent.Warp(Hero.Position - Vector3.UnitX * 1.4f);
        stray.navAgent.Warp(place);
        // Three more blows have to land after the swap. The stray one's full health then shows
        // that none of them followed the pointer.
        game.Until(() => Blows.Count == 4, 8);
        Controls.Release(Key.MouseLeft);
        Assert.Equal(stray.StartHealth, stray.Health);
    }

    [Fact]
    public void A_click_beside_whom_he_has_just_struck_is_for_him_and_not_for_one_who_is_nearer()
    {
        EnemyCharacterController chosen = Dummy(2.2f), near = Dummy(4);
        // At 0.9 on both axes this one is about 1.27 away, against 2.2 for the chosen one, so a
        // choice by distance alone would pick him.
        near.navAgent.Warp(Hero.Position + new Vector3(-0.9f, 0, 0.9f));
        game.Wait(0.5f);
        for (int click = 1; click <= 2; click++)
        {
            // The first click is on the body. The second lands 1.1 further along Z, beside him,
            // and has to count for him all the same.
            PointAt(chosen.Position + new Vector3(0, 1, click == 1 ? 0 : 1.1f));
            game.Press(Key.MouseLeft);
            game.Until(() => Blows.Count == click, 3);
            // The brackets are read before he is idle again, while the target of this blow still
            // holds.
            Assert.Same(chosen.Object, World.Find<TargetBrackets>()!.Thing);
            UntilIdle(2);
        }
        Assert.Equal(near.StartHealth, near.Health);
    }

    [Theory, InlineData(2.5f), InlineData(8)]
    public void A_click_breaks_what_is_there_to_be_smashed_however_many_blows_that_takes_unless_he_is_steered_away(float away)
    {
        // The factor 1 - 2 * i is 1 for the first and -1 for the second, so with 2.5 they stand at
        // -2.5 and 2.5, on either side of him.
        StationaryDeviceCharacterController[] devices = [.. Enumerable.Range(0, 2).Select(i => new Site().Device(new(-away * (1 - 2 * i), 0), $"Device {i}"))];
        game.Wait(4);
        PointAt(devices[0].Position + Vector3.UnitY * 0.6f);
        game.Press(Key.MouseLeft);
        game.Until(() => devices[0].isBroken, 20);
        // There was a single press, so more than one blow means that he went on by himself until
        // the thing broke.
        Assert.True(Blows.Count > 1);

        game.PutHero(devices[1].Position - Vector3.UnitX * 2);
        game.Wait(1);
        PointAt(devices[1].Position + Vector3.UnitY * 0.6f);
        game.Press(Key.MouseLeft);
        // The count already holds the blows on the first device, so only what comes on top of it
        // matters from here.
        int before = Blows.Count;
        game.Until(() => Blows.Count > before, 3);
        game.Do("hold A 0.5");
        game.Wait(3);
        // Exactly one more blow: the half second of steering has ended the job, and three seconds
        // later he hasn't taken it up again.
        Assert.Equal(before + 1, Blows.Count);
    }

    [Fact]
    public void A_click_opens_a_box_but_not_in_a_fight()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(3, 0, 1));
        game.Wait(4);
        box.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        var foe = Enemy(4);
        // This is how these tests bring an enemy into the fight; other tests here see
        // HuntingEnemiesCount rise after it.
        foe.movementController!.HasTakenDamage = true;
        game.Wait(0.2f);
        PointAt(box.Position + Vector3.UnitY * 0.4f);
        game.Press(Key.MouseLeft);
        // Checked straight after the press, because a hero on his way to the box would show it at
        // once.
        Assert.False(Hero.IsMovingToInteract);

        // With the enemy gone, and after a pause, the same click at the same box has to work. That
        // rules out a bad aim as the reason for the refusal above.
        foe.Object.Destroy();
        UntilIdle(3);
        game.Wait(4);
        PointAt(box.Position + Vector3.UnitY * 0.4f);
        game.Press(Key.MouseLeft);
        game.Until(() => InventoryManager.instance!.box!.Shown != null, 5);
    }

    [Fact]
    public void A_button_held_on_a_box_takes_all_that_is_in_it_and_goes_on_to_the_next()
    {
        SceneObject[] boxes = [.. new Vector3[] { new(2.2f, 0, 1), new(-2, 0, 1) }.Select(static place => Catalogue.Template(Containers.SupplyCrate)!.Copy(place))];
        game.Wait(4);
        // Each box gets one rope; without it, IsEmpty could hold from the start and the wait below
        // would prove nothing.
        foreach (var box in boxes) box.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        PointAt(boxes[0].Position + Vector3.UnitY * 0.4f);
        Controls.Press(Key.MouseLeft);
        // The pointer stays on the first box and the button stays down, so he has to find the
        // second one by himself.
        game.Until(() => Array.TrueForAll(boxes, static box => box.Need<BoxTrigger>().IsEmpty), 15);
        Controls.Release(Key.MouseLeft);
    }

    [Fact]
    public void A_click_on_open_ground_walks_there_past_whoever_is_calm_and_while_it_is_held_after_the_pointer()
    {
        var calm = Dummy(4);
        calm.movementController!.isHunting = false;
        game.Wait(4);
        var place = Hero.Position + new Vector3(4, 0, 2.4f);
        PointAt(place);
        game.Press(Key.MouseLeft);
        game.Until(() => Vector3.Distance(Hero.Position, place) < 0.5f, 4);
        Assert.Equal(calm.StartHealth, calm.Health);

        PointAt(Hero.Position + Vector3.UnitZ * 3);
        Controls.Press(Key.MouseLeft);
        game.Wait(0.3f);
        // The place is taken from where he is after 0.3 seconds of walking north. Pointing there
        // without letting go has to turn him round.
        place = Hero.Position - Vector3.UnitZ * 3;
        PointAt(place);
        // It is enough that he has come at least 1.5 of the 3 back; the button is still down, so
        // he needn't stop there.
        game.Until(() => Hero.Position.Z < place.Z + 1.5f, 4);
        Controls.Release(Key.MouseLeft);
        UntilIdle(0.1f, "once the button is let go");
    }

    [Fact]
    public void A_click_on_the_ground_beside_an_open_find_leaves_it_and_walks_there()
    {
        OpenFind();
        // The crate lies 1.5 to one side, and this place is 4 to the other, so the walk leads away
        // from it.
        var place = Hero.Position - Vector3.UnitX * 4;
        PointAt(place);
        game.Press(Key.MouseLeft);
        game.Until(() => Vector3.Distance(Hero.Position, place) < 0.5f, 4);
        Assert.False(InventoryWindow.Instance!.window.isVisible);
    }

    [Fact]
    public void He_crouches_beside_an_open_find()
    {
        OpenFind();
        game.Press(GameKeys.Sneak);
        game.Wait(0.2f);
        Assert.True(Hero.IsSneaking);
        // The window has to outlast the key: crouching must not count as leaving the find.
        Assert.True(InventoryWindow.Instance!.window.isVisible);
    }

    /// <summary>
    /// Opens a crate with one rope in it by the use key. It returns only once the window is visible
    /// and half a second has passed, so a caller may act on an open find right away.
    /// </summary>
    private void OpenFind()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(1.5f, 0, 0));
        game.Wait(4);
        box.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        game.Press(GameKeys.Interact);
        game.Until(() => InventoryWindow.Instance!.window.isVisible, 5);
        game.Wait(0.5f);
    }

    [Fact]
    public void In_a_fight_a_click_on_the_ground_leads_away_out_of_a_blow_too_and_one_beside_an_enemy_strikes()
    {
        var foe = Enemy(1.6f, Breed.Bruiser);
        // So much health lets him outlive the blows further down, which need him alive as a
        // target.
        foe.Health = foe.StartHealth = 10_000;
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "WindUp", 6);
        Controls.Press(Key.Space);
        game.Wait(0.1f);
        Controls.Release(Key.Space);
        // Read while the blow is already on its way, so that equal health at the end means it has
        // missed.
        float health = State.HP;
        // Four away from the enemy, on the hero's far side, so the walk leads straight out of
        // reach.
        var place = Hero.Position + Euler.Direction(foe.Position, Hero.Position) * 4;
        PointAt(place);
        game.Press(Key.MouseLeft);
        game.Until(() => Vector3.Distance(Hero.Position, place) < 0.5f, 2);
        Assert.Equal(health, State.HP);
        // The click on the ground must not have been taken for an attack, though an enemy was
        // close.
        Assert.Empty(Blows);

        // Aimed 1.1 to the right of him as the camera sees it, at chest height: beside the body,
        // yet near enough to mean him.
        PointAt(foe.Position + Vector3.UnitY + Vector3.Normalize(Camera.Main!.Object.Right) * 1.1f);
        game.Press(Key.MouseLeft);
        game.Until(() => Blows.Count > 0, 4);

        UntilIdle(4);
        // Counted after he is idle, so that a blow still under way from the click before isn't
        // taken for the next one.
        int blows = Blows.Count;
        PointAt(foe.Position + Euler.Direction(Hero.Position, foe.Position) * 3); // where he has just stood
        game.Press(Key.MouseLeft);
        game.Until(() => Blows.Count > blows, 4);
    }

    [Fact]
    public void The_key_spares_a_harmless_animal_in_a_fight_and_after_it_until_he_has_come_to_rest()
    {
        var goat = Catalogue.Template(Bestiary.Key(Breed.Goat))!.Copy(new Vector3(0, 0, 3)).Need<FaunaCharacterController>();
        var foe = Enemy(6);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => Hero.HuntingEnemiesCount > 0 && Hero.enemyTargetCharacterController == foe, 2);
        // Without this the test would be empty: the goat has to be nearer than the enemy and still
        // not be the target.
        Assert.True(goat.DistanceToPlayer < foe.DistanceToPlayer);
        foe.Die();
        game.Wait(0.8f);
        // Once the enemy is dead the goat becomes the target at once, so from here only the hero's
        // restraint protects it.
        Assert.Equal(goat, Hero.enemyTargetCharacterController);
        game.Press(GameKeys.Attack);
        // The key isn't ignored; he does swing. The goat's full health below is therefore due to
        // the blow sparing it.
        Assert.True(Hero.movementController.IsSwinging);
        game.Wait(1.6f); // that press was still for the fight
        Assert.Equal(goat.StartHealth, goat.Health);
        // After the pause the same key does hurt the goat, so it is spared for a time and not for
        // good.
        game.Hold(GameKeys.Attack, () => goat.Health < goat.StartHealth, 4);
    }

    [Fact]
    public void In_a_fight_the_use_key_opens_a_box_at_once_though_no_label_lies_over_the_enemy()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(1.6f, 0, 1));
        // The label has to have been there first, so that its absence below comes from the fight.
        game.Until(() => Gathering.Clearing.Prompted != "", 2);
        box.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        Enemy(4).movementController!.HasTakenDamage = true;
        game.Until(() => Hero.IsPressed && QuestAlertUI.Instance!.Attention.IsInAFight, 2);
        Assert.Empty(Gathering.Clearing.Prompted);
        game.Press(GameKeys.Interact);
        // There is no wait after the press: he has to be at the box in that very moment.
        Assert.True(Hero.IsOccupied);
    }

    [Fact]
    public void With_an_enemy_after_him_the_use_key_leads_him_nowhere()
    {
        var stones = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(2.6f, 0, 0));
        // He has the stones as his target before the enemy comes, so the empty target at the end
        // is a change.
        game.Until(() => Hero.interactionTarget == stones, 2);
        var foe = Enemy(4);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => Hero.HuntingEnemiesCount > 0, 2);
        game.Step();
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        // The stones lie 2.6 away, while the box in the test before was about 1.9 away and could
        // be used in a fight.
        Assert.False(Hero.IsOccupied);
        Assert.Null(Hero.interactionTarget);
        Assert.Empty(Gathering.Clearing.Prompted);
    }

    [Fact]
    public void Beside_a_body_with_nothing_on_it_the_use_key_leads_to_no_plant_over_there()
    {
        var stones = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(5, 0, 0));
        game.Until(() => Hero.interactionTarget == stones, 2);
        var foe = Enemy(1.2f);
        // Emptied while he is still alive, so that the body has nothing on it from the moment he
        // falls.
        foe.LootContainer!.Need<BoxTrigger>().items = [];
        foe.TakeDamage(9999, DamageType.Hit);
        // For a while the body keeps the stones from being the target, though they lie in reach of
        // his choice.
        game.Until(() => Hero.interactionTarget == null, 1);
        game.Press(GameKeys.Interact);
        Assert.False(Hero.IsOccupied);
        Assert.Contains(WorldSpaceNotifications.Instance!.notificationsPoolList, text => text.IsActive && text.TextField.Text == "Nothing on this one");
        // The hold is only for a time: within four seconds the stones are on offer again.
        game.Until(() => Hero.interactionTarget == stones, 4);
    }

    [Fact]
    public void One_tap_too_many_at_a_find_leads_nowhere()
    {
        var stones = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(4.5f, 0, 0));
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(0, 0, 1));
        game.Step();
        box.Need<BoxTrigger>().AddItem((int)ItemName.Resources_Rope, 1);
        game.Until(() => Gathering.Clearing.Prompted != "", 2);
        game.Press(GameKeys.Interact);
        game.Until(() => game.Sees("Box/Slot 1"), 5);
        game.Press(GameKeys.Interact);
        // Taken away by hand so that the stones are all that is left for the third tap, which
        // follows 0.1 seconds later.
        box.Destroy();
        game.Wait(0.1f);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.False(Hero.IsOccupied);
        // The stones are already his target, so the tap was turned down and didn't merely find
        // nothing.
        Assert.Equal(stones, Hero.interactionTarget);
    }

    [Fact]
    public void A_click_means_what_was_seen_there_before_the_view_changed()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(3, 0, 1));
        game.Wait(4);
        PointAt(box.Position + Vector3.UnitY * 0.4f);
        // The view changes after the aim with no step between, so the box is no longer under the
        // pointer by the new view. The click has to go by the old one.
        Camera.Main!.FieldOfView *= 2;
        game.Press(Key.MouseLeft);
        Assert.True(Hero.IsOccupied);
    }

    [Fact]
    public void A_click_while_the_view_draws_back_hits_what_was_aimed_at_and_not_its_neighbour()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(3, 0, 1));
        game.Wait(4);
        PointAt(box.Position + Vector3.UnitY * 0.4f);
        float wide = Camera.Main!.FieldOfView * 1.4f;
        var (from, way) = Ray(wide);
        // Follows the ray down to height 0. From a height of 10 with a slope of -0.5 the factor is
        // -20, and 10 - 20 * 0.5 is 0. The second crate thus stands where the same pointer will
        // point in the wide view.
        Catalogue.Template(Containers.SupplyCrate)!.Copy(from - way * (from.Y / way.Y));
        game.Step();
        Camera.Main.FieldOfView = wide;
        game.Press(Key.MouseLeft);
        Assert.Equal(box, Hero.interactionTarget);

        // Borrows the camera for one ray and puts its own field of view back, so the caller's view
        // is unchanged.
        static (Vector3 From, Vector3 Way) Ray(float fieldOfView)
        {
            float own = Camera.Main!.FieldOfView;
            Camera.Main.FieldOfView = fieldOfView;
            var ray = Camera.Main.Ray(Controls.Pointer);
            Camera.Main.FieldOfView = own;
            return ray;
        }
    }

    [Fact]
    public void A_click_on_a_box_means_the_box_though_the_label_names_what_is_nearer()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(3, 0, 1));
        Catalogue.Template(Gatherables.Pine)!.Copy(new Vector3(0, 0, 1.4f));
        Assert.True(InventoryManager.AddItem(ItemName.Weapons_IronAx));
        game.Wait(4);
        // Before the click his target must be something else, or the last line would hold without
        // any click.
        Assert.NotEqual(box, Hero.interactionTarget);
        PointAt(box.Position + Vector3.UnitY * 0.4f);
        game.Press(Key.MouseLeft);
        Assert.Equal(box, Hero.interactionTarget);
    }

    [Fact]
    public void A_click_on_a_label_does_what_it_says()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(3, 0, 1));
        game.Until(() => Gathering.Clearing.Prompted != "", 4);
        // The pointer goes to the label on the screen and not to the box, so only the label can
        // lead him there.
        Controls.MovePointer(Status.Instance!.UsePrompt!.Area.ScreenPosition);
        game.Press(Key.MouseLeft);
        Assert.Equal(box, Hero.interactionTarget);
        Assert.True(Hero.IsOccupied);
    }

    [Fact]
    public void A_click_on_a_task_s_mark_is_for_what_it_hangs_over()
    {
        var crate = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(5, 0, 1));
        var mark = QuestMarks.Over(() => crate.Position, "talk");
        game.Wait(4);
        // Aimed at the mark's own prop, a little above its origin, and not at the crate under it.
        PointAt(mark.GetInChildren<Prop>()!.Position + Vector3.UnitY * 0.3f);
        game.Press(Key.MouseLeft);
        Assert.Equal(crate, Hero.interactionTarget);
        Assert.True(Hero.IsOccupied);
    }

    [Fact]
    public void A_click_on_a_crown_leads_to_the_tree()
    {
        var tree = Catalogue.Template(Gatherables.Pine)!.Copy(new Vector3(4, 0, 2));
        Assert.True(InventoryManager.AddItem(ItemName.Weapons_IronAx));
        game.Wait(4);
        // A height of 2.4 is far above the foot of the tree, where he has to end up all the same.
        PointAt(tree.Position + Vector3.UnitY * 2.4f);
        game.Press(Key.MouseLeft);
        game.Until(() => Hero.movementController.State == BaseMovementController.CharacterState.Interacting, 4);
        Assert.InRange(Vector3.Distance(Hero.Position, tree.Position), 0, 2);
        game.Until(() => !tree.Need<InteractionObject>().CanInteract, 20, "the tree has fallen");
    }

    [Fact]
    public void Whoever_was_set_to_work_by_a_click_leaves_it_when_he_is_steered()
    {
        var tree = Catalogue.Template(Gatherables.Pine)!.Copy(new Vector3(1.2f, 0, 0));
        Assert.True(InventoryManager.AddItem(ItemName.Weapons_IronAx));
        game.Wait(4);
        PointAt(tree.Position + Vector3.UnitY);
        game.Press(Key.MouseLeft);
        game.Until(() => Hero.movementController.State == BaseMovementController.CharacterState.Interacting, 4);
        game.Do("hold S 2");
        UntilIdle(2);
        // The tree can still be worked on, so he left before it fell.
        Assert.True(tree.Need<InteractionObject>().CanInteract);
    }

    [Fact]
    public void What_a_task_asks_for_comes_first_at_arms_length()
    {
        var near = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(0.6f, 0, 0));
        var errand = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(-0.9f, 0, 0));
        game.Until(() => Hero.interactionTarget == near, 2);
        // The errand lies at 0.9 and the other at 0.6. Nothing has changed but this flag, and it
        // outweighs the distance.
        errand.GetInChildren<InteractionObject>()!.IsErrand = true;
        game.Until(() => Hero.interactionTarget == errand, 2);
    }

    [Fact]
    public void An_emptied_crate_gives_way_to_what_lies_beside_it()
    {
        var emptied = Catalogue.Template(Containers.SupplyCrate)!.Copy(new Vector3(1.1f, 0, 0));
        game.Until(() => Hero.interactionTarget == emptied, 2);
        // The crate is nearer, 1.1 against 1.4, and still loses once it is marked as searched.
        emptied.Need<ContainerObject>().MarkSearched();
        var other = Catalogue.Template(Gatherables.Stones)!.Copy(new Vector3(-1.4f, 0, 0));
        game.Until(() => Hero.interactionTarget == other, 2);
        other.Destroy();
        // It only ranks lower: with nothing else about, he turns to it again.
        game.Until(() => Hero.interactionTarget == emptied, 2);
    }

    [Fact]
    public void Through_a_whole_fight_the_view_stays_as_it_is_whoever_comes_and_falls_in_sight()
    {
        Dummy(1.5f).movementController!.HasTakenDamage = true;
        game.Wait(5);
        var lens = Rig.Present;
        // Kept relative to the hero, so that his own steps don't count as a change of view.
        var off = Rig.Position - Hero.Position;
        foreach (int side in (int[])[-1, 1])
        {
            // A negative distance puts the first one behind him to the south; the second comes
            // from the north.
            var comer = Enemy(3.5f * side, Breed.Guard);
            comer.movementController!.HasTakenDamage = true;
            game.Wait(1.5f);
            Assert.Equal(lens, Rig.Present);
            comer.Die();
            game.Wait(3.5f);
            Assert.InRange(Vector3.Distance(off, Rig.Position - Hero.Position), 0, 0.05f);
        }
    }

    /// <summary>
    /// Uses the camera as it is at this moment. The pointer then stays at that spot on the screen,
    /// even if the camera or the target moves.
    /// </summary>
    private static void PointAt(Vector3 place) => Controls.MovePointer(Camera.Main!.ToScreen(place));
}
