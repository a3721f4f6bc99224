/*
 * Drives the game by key, gamepad and pointer and checks what the hero, the HUD and the windows
 * make of it. A test sets the scene with SaveHP, Pocket, Give or Make, sends its input, and lets
 * game time pass with Step, Wait or Until before it asserts, since fades, healing and blows take
 * time. A walker marked HasTakenDamage sets off a fight; a SearchRange of 0.1 keeps one quiet.
 * CardOfATask supplies a story card, and PlaceBehind a spot that the camera shows behind a given
 * panel.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class ControlTests : AtTheHud
{
    [Fact]
    public void Key_button_and_gamepad_each_switch_once_and_not_through_a_window()
    {
        // Three inputs lead to one toggle: key on, button off, stick on. An input handled twice
        // would leave the state as it was and fail the next assertion.
        game.Press(GameKeys.Sneak);
        Assert.True(Hero.IsSneaking);
        Assert.True(Hud.SneakButton!.IsSelected);
        game.Click("Hide");
        Assert.False(Hero.IsSneaking);
        game.Press(Key.GamepadLeftStick);
        Assert.True(Hero.IsSneaking);

        game.Press(GameKeys.Map);
        game.Press(GameKeys.Sneak);
        Assert.True(game.Sees("MapWindow"));
        Assert.True(Hero.IsSneaking);
        game.Press(GameKeys.Map);
        Assert.False(game.Sees("MapWindow"));
    }

    [Fact]
    public void Whoever_walks_on_puts_the_map_away()
    {
        game.Press(GameKeys.Map);
        Assert.True(game.Sees("MapWindow"));
        game.Press(Key.W);
        Assert.False(game.Sees("MapWindow"));
    }

    [Fact]
    public void The_key_of_another_window_turns_to_that()
    {
        // Bag and Journal come twice, so they are also reached from another neighbour. The right
        // window is on top and holds an active button whose Action is the key just pressed; having
        // no window at all counts as not yet.
        foreach (string key in new[] { GameKeys.Map, GameKeys.Journal, GameKeys.Bag, GameKeys.Skills, GameKeys.Blueprints, GameKeys.Store, GameKeys.Bag, GameKeys.Journal })
        {
            game.Press(key);
            game.Until(() => InterfaceSystem.Current.Focus.TopWindow?.GetAllInChildren<Button>(activeOnly: true).Exists(button => button.Action == key) == true, 1, key);
            game.Wait(0.3f);
        }
        // One Escape has to be enough: were the windows stacked rather than exchanged, another
        // would now be on top.
        game.Press(Key.Escape);
        Assert.Null(InterfaceSystem.Current.Focus.TopWindow);
    }

    [Fact]
    public void A_key_pressed_again_before_its_window_could_be_seen_doesnt_close_it()
    {
        for (int i = 0; i < 3; i++)
        {
            Controls.Press(Key.M);
            Controls.Release(Key.M);
            game.Step();
        }
        Assert.True(game.Sees("MapWindow"));
        game.Press(Key.M);
        Assert.False(game.Sees("MapWindow"));
    }

    [Fact]
    public void The_pocket_uses_a_bandage()
    {
        State.SaveHP(10);
        Pocket(ItemName.Heal_Bandages, 3);
        game.Press(GameKeys.Pocket);
        Assert.Equal(2, Hud.PocketButton!.Item!.Count);
        game.Until(() => State.HP > 10, 3);
    }

    [Fact]
    public void A_bandage_helps_a_little_at_once_and_more_in_the_seconds_after_and_a_press_waits_for_its_end()
    {
        // A bandage gives 24 in all: 8 at once and 16 over about four seconds. Three quick presses
        // spend only two bandages, the first now and one more when its effect ends.
        State.SaveHP(10);
        Pocket(ItemName.Heal_Bandages, 4);
        for (int i = 0; i < 3; i++) game.Press(GameKeys.Pocket);
        Assert.Equal(10 + 8, State.HP);
        Assert.InRange(Hud.PocketButton!.Item!.Cooldown, 0.8f, 1);
        game.Wait(1);
        Assert.Equal(10 + 8 + 4, State.HP);
        Assert.Equal(12, Hud.HeroHP!.HPGlobe.Coming);
        Assert.False(BoosterMenu.Instance!.menu.IsActive);
        // About 4.1 seconds after the first: 10 + 24 from the finished bandage and the 8 that the
        // waiting one gives at once. Another 4.5 seconds end that too, at 58.
        game.Wait(3.1f);
        Assert.Equal(10 + 24 + 8, State.HP);
        game.Wait(4.5f);
        Assert.Equal(10 + 24 + 24, State.HP);
        Assert.Equal(2, Hud.PocketButton.Item!.Count);
        Assert.Equal(0, Hud.PocketButton.Item.Cooldown);
    }

    [Fact]
    public void Whoever_holds_the_pockets_key_is_dressed_until_he_is_well()
    {
        // 50 + 24 + 24 = 98. Twenty seconds are time for more and two bandages are left, so it is
        // the small rest of the wound that stops the held key, not the supply.
        State.SaveHP(50);
        Pocket(ItemName.Heal_Bandages, 4);
        Controls.Press(Controls.Actions[GameKeys.Pocket][0]);
        game.Wait(20);
        Assert.Equal(98, State.HP);
        Assert.Equal(2, Hud.PocketButton!.Item!.Count);
    }

    [Fact]
    public void A_held_key_leaves_the_last_one_to_the_task_that_wants_it()
    {
        // Two of the three bandages bring him from 10 to 58, so he is still wounded, and there is
        // time for a third. Only IsWanted holds the last one back.
        InventoryManager.instance!.box!.IsWanted = static item => item == ItemName.Heal_Bandages;
        State.SaveHP(10);
        Pocket(ItemName.Heal_Bandages, 3);
        Controls.Press(Controls.Actions[GameKeys.Pocket][0]);
        game.Wait(15);
        Assert.Equal(1, Hud.PocketButton!.Item!.Count);
    }

    [Fact]
    public void An_empty_pocket_is_not_refilled_with_what_a_task_counts_in_the_bag()
    {
        // The task counts two bandages and exactly two lie in the bag. The wait of 6 outlasts the
        // effect of the one from the pocket, so the second press is not merely held back by the
        // cooldown.
        var box = InventoryManager.instance!.box!;
        box.IsWanted = static item => item == ItemName.Heal_Bandages;
        box.Provisions = static () => new Dictionary<ItemName, int> { [ItemName.Heal_Bandages] = 2 };
        State.SaveHP(10);
        Pocket(ItemName.Heal_Bandages);
        Give(ItemName.Heal_Bandages, 2);
        game.Press(GameKeys.Pocket);
        game.Wait(6);
        game.Press(GameKeys.Pocket);
        Assert.Equal(2u, InventoryManager.GetItemCount((uint)ItemName.Heal_Bandages));
    }

    [Fact]
    public void A_repair_kit_in_the_pocket_opens_its_window()
    {
        Pocket(ItemName.Resources_WeaponRepairKit);
        game.Press(GameKeys.Pocket);
        game.Until(static () => World.Find<RepairKitUI>() is { window.isVisible: true }, 1);
    }

    /// <summary>
    /// A bandage at full health takes a second press; these pills are spent by the first.
    /// </summary>
    [Fact]
    public void Pills_that_also_strengthen_are_taken_at_full_health_at_once()
    {
        Pocket(ItemName.Heal_Buffout, 2);
        game.Press(GameKeys.Pocket);
        Assert.Equal(1, Hud.PocketButton!.Item!.Count);
    }

    [Fact]
    public void An_empty_pocket_shows_and_uses_what_suits_the_wound_from_the_bag_and_leaves_what_is_rare()
    {
        // Neither the Buffout nor the Hyperstimulator is offered by itself, even at 10 health. The
        // short waits give the button time to look into the bag again.
        State.SaveHP(10);
        Give(ItemName.Heal_Buffout, 2);
        game.Wait(0.1f);
        Give(ItemName.Heal_Hyperstimulator);
        game.Wait(0.1f);
        Assert.Null(Hud.PocketButton!.Item);
        Give(ItemName.Heal_FirstAidKit);
        game.Wait(0.1f);
        Assert.Equal(ItemManager.database[ItemName.Heal_FirstAidKit]!.icon, Hud.PocketButton.Item!.Icon);
        // The choice goes by the wound and not by what came last: at 10 health the first aid kit
        // stays although bandages are there, at 70 the bandages replace it.
        Give(ItemName.Heal_Bandages, 3);
        game.Wait(0.1f);
        Assert.Equal(ItemManager.database[ItemName.Heal_FirstAidKit]!.icon, Hud.PocketButton.Item!.Icon);
        State.SaveHP(70);
        game.Wait(0.1f);
        Assert.Equal(ItemManager.database[ItemName.Heal_Bandages]!.icon, Hud.PocketButton!.Item!.Icon);
        Assert.Equal("bag", Hud.PocketButton.Item.ComesFrom);
        game.Press(GameKeys.Pocket);
        game.Until(() => State.HP > 70, 3);
        Assert.Equal(2, Hud.PocketButton.Item!.Count);
    }

    [Fact]
    public void The_pockets_key_asks_before_it_wastes_medicine_and_its_button_does_not()
    {
        // Health is full here, so the first press only asks and leaves three; the second confirms
        // and leaves two.
        Pocket(ItemName.Heal_Bandages, 3);
        game.Press(GameKeys.Pocket);
        Assert.Equal(3, Hud.PocketButton!.Item!.Count);
        game.Press(GameKeys.Pocket);
        Assert.Equal(2, Hud.PocketButton.Item.Count);
        // A use during the effect of the last bandage would be put off, so its four seconds are
        // waited out. Then one call of the button's method has to spend one without a question.
        game.Wait(4.1f);
        Hud.OnPocketUse();
        game.Step();
        Assert.Equal(1, Hud.PocketButton.Item!.Count);
    }

    [Fact]
    public void More_of_the_same_follows_into_the_pocket()
    {
        // The kit enters the bag before the bandages and would suit 10 health, so a pocket filled
        // by order or by wound would end with the kit. It is refilled by kind.
        State.SaveHP(10);
        Pocket(ItemName.Heal_Bandages);
        Give(ItemName.Heal_FirstAidKit);
        Give(ItemName.Heal_Bandages, 2);
        game.Press(GameKeys.Pocket);
        Assert.Equal((uint)ItemName.Heal_Bandages, InventoryManager.GetCurrentSkillbarItem()?.ID);
        Assert.Equal(2, Hud.PocketButton!.Item!.Count);
    }

    [Fact]
    public void A_task_to_dress_his_wound_takes_no_second_press()
    {
        // The only bandage lies in the bag and not in the pocket; with this step of the quest
        // active, one press must still use it.
        var quest = QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Tutorial_Hospital"))!;
        quest.GetNode("BandagesUsed")!.SetState(QuestNodeState.Active);
        State.SaveHP(10);
        Give(ItemName.Heal_Bandages);
        game.Press(GameKeys.Pocket);
        game.Until(() => State.HP > 10, 3);
    }

    [Fact]
    public void What_the_number_on_a_button_counts_is_said_once()
    {
        Hud.DisableJoysticHint();
        Hud.ShopButton!.Badge = 1;
        // The badge stays at 1 to the end, so the hint has cause to return, and yet it may not be
        // the current one 90 seconds after it went.
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_CountsParcels", 20);
        game.Until(() => TutorialHint.Current == null, 10);
        game.Wait(90);
        Assert.NotEqual("Tutorial/Hint_CountsParcels", TutorialHint.Current?.Term);
    }

    [Fact]
    public void A_hat_in_the_pocket_changes_places_with_the_worn_one()
    {
        Give(ItemName.Clothes_FlatCap).Use();
        Pocket(ItemName.Clothes_FootballHelmet);
        game.Click("Belt/Pocket");
        Assert.Equal((uint)ItemName.Clothes_FootballHelmet, InventoryManager.GetCurrentEquippableItem(EquipmentName.Head)!.ID);
        Assert.Equal(ItemManager.database[ItemName.Clothes_FlatCap]!.icon, Hud.PocketButton!.Item!.Icon);
    }

    [Theory]
    [InlineData(5, ItemName.Clothes_MilitaryBackpack)]
    [InlineData(6, ItemName.Clothes_RegularBackpack)]
    public void A_smaller_bag_from_the_pocket_needs_room_for_everything(int free, ItemName worn)
    {
        Give(ItemName.Clothes_MilitaryBackpack).Use();
        Pocket(ItemName.Clothes_RegularBackpack);
        // Caps fill the bag until only the chosen number of slots is empty. With 6 free the
        // smaller backpack goes on, with 5 the bigger one stays. The caps are counted in both
        // cases, so that none is lost in the exchange.
        int hats = InventoryManager.GetCountEmptySlotsInventory() - free;
        Give(ItemName.Clothes_FlatCap, hats);
        game.Wait(1.1f);
        game.Press(GameKeys.Pocket);
        Assert.Equal((uint)worn, InventoryManager.GetCurrentEquippableItem(EquipmentName.Bag)!.ID);
        Assert.Equal((uint)hats, InventoryManager.GetItemCount(ItemName.Clothes_FlatCap));
    }

    [Fact]
    public void The_attack_button_strikes_while_it_is_held()
    {
        Controls.MovePointer(InterfaceSystem.Current.FindPoint("Attack")!.Value);
        Controls.Press(Key.MouseLeft);
        game.Wait(1.5f);
        Assert.True(Hero.AttackFlag);
        Controls.Release(Key.MouseLeft);
        game.Until(() => !Hero.AttackFlag, 2);
    }

    [Theory, InlineData("BagBtn"), InlineData("Minimap"), InlineData(GameKeys.Blueprints + "Button")]
    public void A_button_held_over_ground_walks_there_and_clicks_nothing(string button)
    {
        game.Wait(2);
        var from = Hero.Position;
        Controls.MovePointer(InterfaceSystem.Current.FindPoint(button)!.Value);
        Controls.Press(Key.MouseLeft);
        // Once he has moved more than 1, the press has become a walk, and its release may not
        // click the button it began on. The second press, of 0.6 seconds, still has to click.
        game.Until(() => Vector3.Distance(Hero.Position, from) > 1, 3);
        game.Wait(0.5f);
        Controls.Release(Key.MouseLeft);
        game.Wait(0.5f);
        Assert.Equal(BaseMovementController.CharacterState.Idle, Hero.movementController.State);
        Assert.Null(InterfaceSystem.Current.Focus.TopWindow);
        Controls.MovePointer(InterfaceSystem.Current.FindPoint(button)!.Value);
        Controls.Press(Key.MouseLeft);
        game.Wait(0.6f); // a slow finger
        Controls.Release(Key.MouseLeft);
        game.Until(static () => InterfaceSystem.Current.Focus.TopWindow != null, 1);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(0.8f, true)]
    public void The_attack_key_right_after_a_talk_counts_only_if_it_is_held(float seconds, bool strikes)
    {
        // Any object with PausesThePlayer does for a talk; destroying it and taking one step ends
        // the pause just before the key goes down.
        var talk = new SceneObject("Talk");
        talk.Add<PausesThePlayer>();
        game.Wait(0.1f);
        talk.Destroy();
        game.Step();
        Controls.Press(Controls.Actions[GameKeys.Attack][0]);
        game.Wait(seconds);
        Controls.Release(Controls.Actions[GameKeys.Attack][0]);
        // Read right at the release: no blow after 0.1 seconds, a blow after 0.8. The later check
        // for Idle makes sure that the short tap was not saved up.
        Assert.Equal(strikes, Hero.movementController.State == BaseMovementController.CharacterState.Attacking);
        game.Wait(0.5f);
        if (!strikes) Assert.Equal(BaseMovementController.CharacterState.Idle, Hero.movementController.State);
    }

    [Fact]
    public void Right_after_the_journal_a_tap_of_the_use_key_counts()
    {
        // Something to use has to be in reach first, or the tap would have nothing to act on. No
        // wait parts the closing of the journal from the tap, which must count although it is
        // short.
        game.Until(() => Hero.interactionTarget != null, 3);
        game.Press(GameKeys.Journal);
        game.Wait(0.5f);
        game.Press(GameKeys.Journal);
        game.Press(GameKeys.Interact);
        game.Until(() => Hero.interactionObject != null, 0.5f);
    }

    [Fact]
    public void Nobody_speaks_until_the_hero_has_stopped_striking()
    {
        // The alert is asked for before the first blow. Eight taps, each followed by 0.4 seconds,
        // keep him striking for over three seconds; it has to stay hidden throughout and then
        // appear without being asked for again.
        QuestAlertUI.Instance!.ShowAlert("Thank you.");
        for (int taps = 0; taps < 8; taps++)
        {
            game.Press(GameKeys.Attack);
            game.Wait(0.4f);
            Assert.False(QuestAlertUI.Instance.IsVisible);
        }
        game.Until(() => QuestAlertUI.Instance.IsVisible, 3);
    }

    [Fact]
    public void The_use_key_during_a_blow_counts_when_that_has_ended()
    {
        // The state is asserted so that the use key surely falls into the blow. It is pressed only
        // once, so the game has to remember it.
        game.Until(() => Hero.interactionTarget != null, 3);
        game.Press(GameKeys.Attack);
        Assert.Equal(BaseMovementController.CharacterState.Attacking, Hero.movementController.State);
        game.Press(GameKeys.Interact);
        game.Until(() => Hero.interactionObject != null, 5);
    }

    [Fact]
    public void The_next_place_shows_the_same_weapon_with_its_modifications_and_the_same_wear()
    {
        // Takes the first item with three or more modifications; an entry may be null, hence the
        // ?. in the search. One is added, so one pip is lit among as many as there are slots.
        var rifle = Give((ItemName)ItemManager.database.items.First(item => item?.WeaponModifications.Count >= 3)!.ID);
        rifle.AddWeaponModification(rifle.WeaponModifications[0].WeaponMod);
        rifle.Use();
        var hat = Give(ItemName.Clothes_FootballHelmet);
        hat.durability = hat.MaxDurability * 4 / 5;
        hat.Use();
        State.LoadScene("Small_Cave_1_T1");
        game.Arrive("Small_Cave_1_T1");

        Assert.Equal(rifle.icon, Hud.AttackButton!.Item!.Icon);
        Assert.Equal(1, Hud.AttackButton.Ring);
        Assert.Equal("gun", Hud.WeaponDurability!.Icon);
        var pips = Hud.ModificationVisuals!.Pips;
        Assert.Equal(rifle.AvailableWeaponModificationSlots.Count, pips.Count);
        Assert.Equal(1, pips.Count(isLit => isLit));
        Assert.Equal(UIArmorDurabilityController.State.Red, Hud.HeadArmor!.state);
        Assert.Equal(UIArmorDurabilityController.State.None, Hud.BootsArmor!.state);
    }

    [Fact]
    public void The_target_is_shown_with_how_many_of_its_blows_kill_the_hero()
    {
        var enemy = Make(Bestiary.Key(Breed.Walker), new(2, 0, 0)).Need<EnemyCharacterController>();
        game.Until(Hud.IsEnemyTargetVisible, 3);
        // The largest number in the line is the count of blows; a word that begins with a digit
        // must be a whole number, or int.Parse throws. Told 5, the loop strikes 4 times, and the
        // health left must be at least 1 and no more than one blow takes.
        int told = Hud.EnemyPanel!.dangerLine.Text.Split(' ').Where(static word => char.IsDigit(word[0])).Max(int.Parse);
        for (int i = 1; i < told; i++) Hero.TakeDamage(enemy.HitDamage, DamageType.Hit);
        Assert.InRange(Hero.Health, 1, enemy.HitDamage);
        game.Step();
        Assert.Equal("Kills you in 1 hit", Hud.EnemyPanel.dangerLine.Text);
    }

    [Fact]
    public void The_target_is_shown_with_its_health_until_it_dies()
    {
        var enemy = Make(Bestiary.Key(Breed.Walker), new(2, 0, 0)).Need<EnemyCharacterController>();
        game.Until(Hud.IsEnemyTargetVisible, 3);
        game.Step();
        game.Until(() => Cards.Opacity == 0, 0.5f);
        enemy.TakeDamage(7, DamageType.None);
        game.Step();
        Assert.Equal($"{enemy.StartHealth - 7}/{enemy.StartHealth}", Hud.EnemyPanel!.textHpEnemy.Text);
        Assert.Same(enemy.Object, Hud.EnemyPanel.brackets.Thing);

        enemy.TakeDamage(999, DamageType.None);
        game.Step();
        Assert.False(Hud.IsEnemyTargetVisible());
        Assert.False(Hud.EnemyPanel.brackets.IsActive);
        // The cards do not return with the death itself: they are still hidden after 1 second and
        // back after 5.
        game.Wait(1);
        Assert.Equal(0, Cards.Opacity); // the next one may come at once
        game.Wait(4);
        Assert.Equal(1, Cards.Opacity);
    }

    [Fact]
    public void A_fight_leaves_what_is_needed_in_it_and_the_other_keys_still_work()
    {
        game.Wait(0.5f);
        ElementGroup[] others = [.. ((string[])[HudScreen.Openers, QuestTracker.Cards, "QuestButton"]).Select(static name => Hud.Object.FindDescendant(name)!.Need<ElementGroup>())];
        Assert.All(others, static part => Assert.Equal(1, part.Opacity));
        Make(Bestiary.Key(Breed.Walker), new(8, 0, 0)).Need<EnemyMovementController>().HasTakenDamage = true;
        game.Until(() => Array.TrueForAll(others, static part => part.Opacity == 0), 3);
        Assert.Equal(1, Hud.HeroHP!.Object.Need<ElementGroup>().Opacity);
        // The button for the bag is hidden by now, and its key must not depend on that.
        game.Press(GameKeys.Bag);
        game.Until(() => InventoryWindow.Instance!.window.isVisible, 1);
    }

    [Fact]
    public void The_round_buttons_rest_once_the_hero_is_no_newcomer_and_come_back_lit_or_to_be_clicked()
    {
        var button = Hud.SneakButton!.Object.Need<ElementGroup>();
        game.Wait(0.5f);
        Assert.Equal(1, button.Opacity);
        // At level 10 the button fades when it is not in use. Sneaking brings it back, and the end
        // of sneaking lets it fade again.
        State.SaveLVL(10);
        game.Until(() => button.Opacity == 0, 15);
        game.Press(GameKeys.Sneak);
        game.Wait(1);
        Assert.Equal(1, button.Opacity);
        game.Press(GameKeys.Sneak);
        game.Until(() => button.Opacity == 0, 15);
        // Half the size is the middle of the button: the pointer over it has to be enough to make
        // the faded button clickable.
        Controls.MovePointer(Hud.SneakButton.Area.ToScreen(Hud.SneakButton.Area.Size / 2));
        game.Click("Hide");
        Assert.True(Hero.IsSneaking);
    }

    [Fact]
    public void Whoever_walks_on_sees_the_world_in_place_of_the_menu_until_he_stands()
    {
        var menu = Hud.Object.FindDescendant(HudScreen.Openers)!.Need<ElementGroup>();
        // Four times there and back, 6 each way, give the menu time to fade. Its opacity is read
        // as soon as he arrives, before standing still can bring it back.
        Vector3 here = game.HeroObject.Position, there = here + new Vector3(6, 0, 0);
        for (int i = 0; i < 4; i++)
        {
            game.WalkTo(there, near: 1);
            game.WalkTo(here, near: 1);
        }
        Assert.Equal(0, menu.Opacity);
        game.Wait(2);
        Assert.Equal(1, menu.Opacity);
    }

    [Fact]
    public void In_a_fight_the_step_of_the_story_can_still_be_read()
    {
        var story = Quests.TestQuests.Define("Story");
        story.TitleTerm = "Story";
        story.Labels.Add("Main");
        // Of these two lines only the first may appear in the fight, without the count of blows.
        story.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent("Wait for the blow.\nBlows 0/1"));
        QuestJournal.Instance!.StartQuest(story);
        // The line is inactive outside fights, so it is only found with inactiveToo.
        var line = World.FindObject(TaskInAFight.Line, inactiveToo: true)!;
        game.Wait(0.5f); // until it stands on its card
        Assert.False(line.IsActive);
        Make(Bestiary.Key(Breed.Walker), new(2, 0, 0));
        game.Until(() => line.IsActive, 4);
        Assert.Equal("Wait for the blow.", line.GetInChildren<Label>()!.Text);
        QuestJournal.Instance!.FindQuest("Story")!.Nodes[0].SetState(QuestNodeState.True);
        game.Until(() => line.GetInChildren<Label>()!.Text == "✓ Wait for the blow.", 1);
    }

    [Fact]
    public void In_a_fight_an_errand_for_which_any_enemy_counts_leaves_the_story_its_line()
    {
        var story = Quests.TestQuests.Define("Story");
        story.Labels.Add("Main");
        story.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent("Read the menu."));
        QuestJournal.Instance!.StartQuest(story);
        var hunt = Quests.TestQuests.Define("Hunt");
        // A Hunt for null names no kind of enemy, so the attacking walker would count for it. The
        // story must keep the line all the same; the half second gives a wrong text time to show.
        hunt.Nodes[0].Objective = new Objective.Hunt(null);
        hunt.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent("Stop the walkers.  1/3"));
        QuestJournal.Instance.StartQuest(hunt);
        var line = World.FindObject(TaskInAFight.Line, inactiveToo: true)!;
        Make(Bestiary.Key(Breed.Walker), new(2, 0, 0));
        game.Until(() => line.IsActive, 4);
        game.Wait(0.5f);
        Assert.Equal("Read the menu.", line.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void A_click_on_a_task_opens_the_journal_at_it_and_leaves_the_arrow_alone()
    {
        CardOfATask();
        Quests.TestQuests.Define("Errand").Labels.Add("Side");
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Errand"));
        game.Wait(1);
        // Read before the click, because opening the journal at Errand selects it there but may
        // not change which task is followed.
        string? followed = Guide.Followed;
        game.Do("click SideQuests/Open");
        game.Until(() => QuestJournalUI.Instance!.IsVisible, 1);
        Assert.Equal("Errand", QuestJournalUI.Instance!.tasks.Selected?.Id);
        Assert.Equal(followed, Guide.Followed);
    }

    [Fact]
    public void Whoever_holds_the_mouse_on_a_task_walks_and_chooses_nothing()
    {
        var card = CardOfATask();
        string? followed = Guide.Followed;
        var from = game.HeroObject.Position;
        // A click on the middle of the card would be for the task. As he has walked more than 1 by
        // the release, the press belongs to the ground.
        Controls.MovePointer(card.ToScreen(card.Size / 2));
        Controls.Press(Key.MouseLeft);
        game.Until(() => Vector3.Distance(game.HeroObject.Position, from) > 1, 5);
        Controls.Release(Key.MouseLeft);
        game.Wait(0.5f);
        Assert.Equal(followed, Guide.Followed);
    }

    /// <summary>
    /// The first name is the part the enemy is put behind, the second the group whose fading is
    /// measured; for the minimap they are the same.
    /// </summary>
    [Theory]
    [InlineData(QuestTracker.Covered, QuestTracker.Cards), InlineData("Minimap", "Minimap")]
    public void Outside_fights_a_panel_keeps_its_plate_over_an_enemy_unless_his_name_is_shown(string seen, string name)
    {
        CardOfATask();
        var area = Hud.Object.FindDescendant(seen)!.Area();
        var panel = Hud.Object.FindDescendant(name)!.Need<ElementGroup>();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(14, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.SearchRange = 0.1f;
        game.Until(() => panel.Opacity == 1, 4);
        enemy.movementController.TeleportTo(PlaceBehind(area));
        game.Wait(1);
        Assert.False(FightWatch.IsOn);
        Assert.Equal(1, panel.Opacity);
        // Both outcomes are allowed: the plate is thinner than 1 exactly when the walker is the
        // hero's Opponent.
        Assert.Equal(Hero.Opponent == enemy, panel.Backs < 1);
    }

    [Fact]
    public void In_a_fight_the_line_of_the_task_goes_from_over_an_enemy_and_comes_back()
    {
        CardOfATask();
        var line = World.FindObject(TaskInAFight.Line, inactiveToo: true)!.Need<ElementGroup>();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(8, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        // PlaceBehind works from the area of the line, so the line has to be up before the walker
        // is moved.
        game.Until(() => line.Object.IsActive && line.Opacity == 1, 5);
        enemy.movementController.TeleportTo(PlaceBehind(line.Object.Area()));
        enemy.movementController.TeleportTo(Hero.Position + new Vector3(2, 0, 0));
        game.Until(() => line.Opacity == 1, 5);
    }

    [Fact]
    public void A_click_where_the_tasks_come_back_after_a_fight_is_still_for_the_ground()
    {
        var card = CardOfATask();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(8, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => Cards.Opacity == 0, 3);
        Controls.MovePointer(card.ToScreen(card.Size / 2));
        game.Wait(0.5f);
        Assert.Equal(0, Cards.Opacity);
        enemy.TakeDamage(9999, DamageType.Hit);
        game.Until(() => Cards.Opacity == 1, 7);
        // The cards are fully visible first and take the pointer up to a second later, so a click
        // in that moment still goes to the ground.
        Assert.False(Cards.TakesPointer);
        game.Until(() => Cards.TakesPointer, 1);
    }

    [Theory]
    [InlineData("Health"), InlineData("Target")]
    public void What_is_read_in_fights_stays_whole_before_an_enemy(string name)
    {
        var part = Hud.Object.FindDescendant(name)!.Need<ElementGroup>();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(3, 0, -1)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => FightWatch.IsOn, 3);
        // These two may not fade, stop taking the pointer or leave the screen to make room for the
        // enemy; the last check keeps the area's origin between 0 and the screen's height.
        enemy.movementController.TeleportTo(PlaceBehind(part.Object.Area()));
        game.Wait(1);
        Assert.Equal(1, part.Opacity);
        Assert.True(part.TakesPointer);
        Assert.InRange(part.Object.Area().ToScreen(default).Y, 0, Camera.Screen.Y);
    }

    [Fact]
    public void Whoever_creeps_up_to_somebody_keeps_his_tasks_and_sees_him_through_their_plates()
    {
        CardOfATask();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(6, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.SearchRange = 0.1f;
        game.Until(() => Cards.Opacity == 1, 4);
        enemy.movementController.TeleportTo(PlaceBehind(Hud.Object.FindDescendant(QuestTracker.Covered)!.Area()));
        // The walker is already behind the cards when sneaking begins. Only their plates thin, to
        // between 0.7 and 0.8, and with FightWatch off no fight can be the cause.
        game.Press(GameKeys.Sneak);
        game.Until(() => Cards.Backs < 1, 1);
        game.Wait(0.5f);
        Assert.InRange(Cards.Backs, 0.7f, 0.8f); // their words stay readable
        Assert.False(FightWatch.IsOn);
        Assert.Equal(1, Cards.Opacity);
        game.Press(GameKeys.Sneak);
        game.Until(() => Cards.Backs == 1, 5);
    }

    [Fact]
    public void In_a_fight_the_pocket_stays_before_an_enemy_who_is_seen_through_its_plate()
    {
        var part = Hud.Object.FindDescendant("Belt")!.Need<ElementGroup>();
        var enemy = Make(Bestiary.Key(Breed.Walker), new(14, 0, 0)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => FightWatch.IsOn, 3);
        enemy.movementController.TeleportTo(PlaceBehind(part.Object.Area()));
        // The belt's plate goes below 0.5, thinner than those of the cards, while its Opacity
        // stays 1 so that the pocket can still be read.
        game.Until(() => part.Backs < 0.5f, 1);
        Assert.Equal(1, part.Opacity);
    }

    private static ElementGroup Cards => Hud.Object.FindDescendant(QuestTracker.Cards)!.Need<ElementGroup>();

    /// <summary>The nearest where one can stand.</summary>
    private static Vector3 PlaceBehind(Area card)
    {
        // Offsets from -32 to 32, halved, make a grid of 16 each way around the hero in steps of
        // 0.5: x = 3, z = 4 becomes (1.5, 0, 2), 2.5 away. Sorted by length, the first is taken
        // whose point 1 above the ground falls on the card and which has walkable ground within
        // 0.2. The result holds for the present camera and hero, and First throws if nothing fits.
        int[] steps = [.. Enumerable.Range(-32, 65)];
        return Hero.Position + steps.SelectMany(x => steps.Select(z => new Vector3(x, 0, z) / 2)).OrderBy(static way => way.Length())
            .First(way => card.IsNear(Camera.Main!.ToScreen(Hero.Position + way + Vector3.UnitY), 0) && NavQuery.Nearest(Hero.Position + way, 0.2f, out _));
    }

    /// <summary>On the HUD, as soon as the story has begun.</summary>
    private Area CardOfATask()
    {
        // The story appears on the panel whose area is returned. The second of waiting lets the
        // card get its place, because callers measure it at once.
        var story = Quests.TestQuests.Define("Story");
        story.Labels.Add("Main");
        story.Nodes[0][QuestNodeState.Active].HUD.Add(new BodyContent("Wait until somebody comes to the door."));
        QuestJournal.Instance!.StartQuest(story);
        game.Wait(1);
        return TrackQuestHUDController.Instance!.mainTrackQuestPanel.Object.Area();
    }
}
