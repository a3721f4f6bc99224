/*
 * Plays the crafting book through the keys, clicks and waits of a scripted game, then checks the
 * bag, the hand, the boxes and the state of the book. The base class empties bag and boxes first,
 * so each test gives the hero just the parts it counts on. The usual path is Give, the Blueprints
 * key, Choose, then TakeAll or a click to begin, and Until to let game time run. Book.handiwork
 * and Book.progressContainer tell of work under way, Book.offer of what the main button would do.
 * Other tests put their questions straight to TipsPartsController, Workplaces, Guide and
 * PlansToLearn.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

public sealed class BookTests : InTheWorkshop
{
    [Fact]
    public void A_tool_is_made_from_the_bag_and_the_box_and_goes_into_the_hand()
    {
        // The hammer takes three wood. One is in the bag and five are in the box, so the bag's one
        // and two of the box are used, which leaves the 0 and 3 asserted below.
        Give((Resources_Wood, 1), (Resources_Sandstone, 3), (Resources_Rope, 1));
        StartBox.AddItem((int)Resources_Wood, 5);
        game.Craft(Weapons_BoneHammer);
        Assert.Equal((uint)Weapons_BoneHammer, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID);
        Assert.Equal(1, PlayerPrefsExtend.GetInt("Inventory_HintCraft_20"));
        // The wood is counted only after a restart, so the spending must have reached the saved
        // state and not just the running game.
        game.Restart();
        Assert.Equal(0, Count(Resources_Wood));
        Assert.Equal(3u, HomeStock.Count((uint)Resources_Wood));
    }

    [Fact]
    public void A_double_press_does_not_stop_what_it_has_begun()
    {
        Give((Resources_Wood, 3), (Resources_Sandstone, 3), (Resources_Rope, 1));
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneHammer);
        game.Wait(0.5f);
        game.Press(GameKeys.TakeAll);
        // This press follows the first with no game time between them, so it must count as the
        // same double press and leave the work alone. After the 0.4 seconds below, the same key is
        // taken as a wish to stop, and handiwork becomes null.
        game.Press(GameKeys.TakeAll);
        Assert.NotNull(Book.handiwork);
        game.Wait(0.4f);
        game.Press(GameKeys.TakeAll);
        Assert.Null(Book.handiwork);
    }

    [Fact]
    public void What_was_begun_from_the_boxes_waits_aside_until_he_is_home_again()
    {
        // The bag has everything for the hammer but wood, which lies only in the box at home. The
        // three fibres are for the rope that he makes while he is away.
        Give((Resources_Sandstone, 3), (Resources_Rope, 1), (Resources_SweetPotatoFiber, 3));
        StartBox.AddItem((int)Resources_Wood, 5);
        StartBox.saveableObject!.Save();
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneHammer);
        game.Click("Details/Craft");
        GameManager.Instance!.LoadScene("LevelJungleEasy"); // before it is made
        game.Arrive("LevelJungleEasy");
        // The box is out of reach in the new place, so the hammer may not stay in work there. It
        // has to be laid aside within a second, with nothing put into the hand.
        game.Until(static () => Book.handiwork == null, 1); // he is told at once
        Assert.Null(InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon));
        game.Craft(Resources_Rope);
        // The rope he was given plus the one just made. A count of two also shows that the hammer
        // laid aside has not used up its own rope.
        Assert.Equal(2, Count(Resources_Rope));
        game.Travel("Home", "Home");
        // Nothing is pressed after the return: the hammer must be taken up again and finished by
        // itself, now that the wood in the box can be reached.
        game.Until(() => InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID == (uint)Weapons_BoneHammer, 8);
    }

    [Fact]
    public void The_key_of_building_leaves_the_book_with_the_shown_piece_in_hand()
    {
        Give((Furniture_Bonfire, 1));
        game.Press(GameKeys.Blueprints);
        // The page is looked up by what it holds, so the test doesn't depend on the name of the
        // page that lists the bonfire. It must be open before Choose can pick the plan there.
        game.Click("Pages/" + Book.craftingCategories.First(page => Book.Page(page).Any(static plan => plan.resultItem!.ID == (uint)Furniture_Bonfire)).name);
        game.Choose(Furniture_Bonfire);
        game.Press(GameKeys.Build);
        game.Step();
        Assert.False(Book.window.isVisible);
        // Closing the book isn't enough: the plan that was shown must have been handed to the
        // BuildingAssistant as the piece to place.
        Assert.Equal((uint)Furniture_Bonfire, BuildingAssistant.Instance!.currentBlueprint?.resultItem?.ID);
    }

    [Fact]
    public void In_a_full_bag_something_cheap_goes_into_a_box_for_what_he_makes()
    {
        Playthrough.Wear(Clothes_HospitalSlippers);
        // A second pair of the slippers he already wears, and so spare. Its durability is lowered
        // to four fifths below, so it is a used piece and still has to be the one that is put
        // away.
        Give((Resources_Bamboo, 4), (Resources_AnimalBones, 4), (Resources_Rope, 4), (Clothes_HospitalSlippers, 1));
        var slippers = InventoryManager.FindItemInventory(Clothes_HospitalSlippers)!;
        slippers.durability = slippers.MaxDurability * 4 / 5;
        Playthrough.Give(Weapons_BoneHammer).Use();
        FillBag();
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneAx);
        game.Click("Details/Craft");
        game.Until(() => Count(Weapons_BoneAx) == 1, 8);
        // The base class has emptied the boxes, so the single item found here can only be what was
        // moved to make room for the ax.
        var putAway = Assert.Single(HomeStock.InBoxes);
        Assert.Equal((uint)Clothes_HospitalSlippers, putAway.ID); // spare gear comes first
        Assert.Contains(Said, text => text.Contains(putAway.nameLocalize) && text.Contains("make room"));
    }

    [Fact]
    public void What_he_has_begun_is_finished_though_the_bag_has_filled_up_since()
    {
        Give((Resources_Bamboo, 4), (Resources_AnimalBones, 4), (Resources_Rope, 4), (Clothes_HospitalSlippers, 1));
        Playthrough.Give(Weapons_BoneHammer).Use();
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneAx);
        game.Click("Details/Craft");
        // The same key closes the book again. The bag is filled only now, after the work was begun
        // with room to spare, so the ax must be finished without relying on the room there was at
        // the start.
        game.Press(GameKeys.Blueprints);
        FillBag();
        game.Until(() => Count(Weapons_BoneAx) == 1, 8);
    }

    [Fact]
    public void A_refusal_names_what_is_lacking_and_work_goes_on_behind_a_closed_book()
    {
        Give((Resources_Wood, 1), (Resources_Sandstone, 3), (Resources_Rope, 1));
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneHammer);
        game.Click("Details/Craft");
        // The hammer needs three wood and he has one, hence "2 more". Single also demands that the
        // refusal is said just once.
        Assert.Contains("2 more", Said.Single());

        Give((Resources_Wood, 2));
        game.Press(GameKeys.TakeAll);
        Assert.True(Book.progressContainer.isCrafting);
        game.Click("Pages/Resources");
        game.Press(GameKeys.Blueprints);
        Assert.False(Book.window.isVisible);
        // Parts stay in the bag while the work goes on and are taken when it is done: all three
        // wood are still here, and the Until below sees them drop to 0.
        Assert.Equal(3, Count(Resources_Wood));
        game.Until(() => Count(Resources_Wood) == 0, 8);
        Assert.Equal((uint)Weapons_BoneHammer, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID);
    }

    [Fact]
    public void Other_work_in_hand_is_ended_by_a_key_of_its_own_and_then_the_main_key_begins_what_is_shown()
    {
        Give((Resources_SweetPotatoFiber, 3), (Resources_Wood, 3), (Resources_Sandstone, 3), (Resources_Rope, 1));
        game.Press(GameKeys.Blueprints);
        game.Click("Pages/Resources");
        game.Choose(Resources_Rope);
        game.Press(GameKeys.TakeAll);
        game.Click("Pages/Weapons");
        game.Choose(Weapons_BoneHammer);
        game.Press(GameKeys.TakeAll);
        // With rope in work and the hammer shown, the main key neither stops the rope nor begins
        // the hammer. DropItem has to end the rope first, and only then does the same key start
        // the plan on the page.
        Assert.Equal((uint)Resources_Rope, Book.handiwork?.blueprint.resultItem!.ID);
        game.Press(GameKeys.DropItem);
        Assert.Null(Book.handiwork);
        game.Press(GameKeys.TakeAll);
        Assert.Equal((uint)Weapons_BoneHammer, Book.handiwork?.blueprint.resultItem!.ID);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Medicine_that_he_makes_joins_its_like_in_the_pocket(bool isBagFull)
    {
        Give((Resources_Cloth, 20));
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(Heal_Bandages));
        // Without boxes nothing can be moved out of the full bag, so the new bandage fits only if
        // it joins the one in the pocket. Both cases must end with a stack of two there.
        if (isBagFull) FillBagWithoutBoxes();
        game.Craft(Heal_Bandages);
        Assert.Equal(2u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
    }

    [Fact]
    public void Dressings_in_the_pocket_serve_as_parts()
    {
        State.SaveLVL(3, fireEvents: false);
        State.ChangePoints(5);
        Give((Resources_Ethanol, 1));
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(Heal_Bandages, 5));
        game.Craft(Heal_FirstAidKit);
        Assert.Equal(1, Count(Heal_FirstAidKit));
        // The kit takes two bandages, and the bag has none, so they must come out of the pocket: 5
        // - 2 = 3.
        Assert.Equal(3u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
    }

    [Fact]
    public void The_book_makes_room_in_a_full_bag_and_goes_on()
    {
        Give((Resources_SweetPotatoFiber, 6));
        // With the boxes gone the game can't put anything away by itself, so the player has to be
        // asked what to do.
        FillBagWithoutBoxes();
        game.Press(GameKeys.Blueprints);
        game.Click("Pages/Resources");
        game.Choose(Resources_Rope);
        Assert.True(game.Sees("Bag full. Make room"));
        Book.craftAmount = 2;
        game.Press(GameKeys.TakeAll);
        game.Wait(.5f);
        // The key may not begin work whose result has no place. It opens a dialog instead, and
        // once Enter confirms it, the whole batch of two goes on without another press on the
        // book.
        Assert.False(Book.progressContainer.isCrafting);
        Assert.NotNull(World.Find<ItemDialog>());
        game.Press(Key.Enter);
        game.Until(() => Count(Resources_Rope) == 2, 10);
    }

    [Fact]
    public void The_number_goes_up_one_by_one_to_what_there_are_parts_for()
    {
        Give((Resources_SweetPotatoFiber, 11), (Resources_Rope, 1));
        // Turned to rope with a 5, the book must still open with the number at 1.
        CraftingAdvice.TurnBookTo(Resources_Rope, 5);
        game.Press(GameKeys.Blueprints);
        Assert.Equal(1, Book.craftAmount);
        // A rope takes three fibres, so eleven are enough for three ropes with two fibres left
        // over. The third "More" therefore stays at 3, and "Fewer" then goes down to 2.
        foreach (var (button, amount) in new[] { ("More", 2), ("More", 3), ("More", 3), ("Fewer", 2) })
        {
            game.Click("Stepper/" + button);
            Assert.Equal(amount, Book.craftAmount);
        }
        game.Press(GameKeys.TakeAll);
        // Two ropes made, plus the one he had from the start.
        game.Until(() => Count(Resources_Rope) == 3, 10);
    }

    [Fact]
    public void It_opens_on_no_plan_that_is_for_much_later()
    {
        Quests.TestQuests.StartAt(HomeOfTheFirstDays.Stash, "OpenStash"); // he is to find a rifle
        game.Wait(1);
        game.Press(GameKeys.Blueprints);
        Assert.NotEqual(CraftAction.NeedLevel, Book.offer.Action);
    }

    [Fact]
    public void A_batch_ends_when_the_parts_do_and_the_next_can_begin()
    {
        Give((Resources_SweetPotatoFiber, 9));
        game.Press(GameKeys.Blueprints);
        game.Click("Pages/Resources");
        Book.craftAmount = 3;
        game.Press(GameKeys.TakeAll);
        game.Until(() => Count(Resources_Rope) == 1);
        // Nine fibres were enough for all three ropes. After the first, six are left, and taking
        // three away leaves parts for only one of the two still due, so the batch can't run to its
        // end.
        InventoryManager.RemoveItem(Resources_SweetPotatoFiber, 3);
        game.Until(() => !Book.progressContainer.isCrafting, 4);
        Book.craftAmount = 1;
        game.Press(GameKeys.TakeAll);
        game.Until(() => Count(Resources_Rope) == 2, 4);
    }

    [Fact]
    public void The_number_on_the_button_is_faint_after_a_look_into_the_book_until_a_level_brings_more()
    {
        GrowTo(3);
        // The button takes its number over as the game runs, so one step is needed before Badge is
        // read.
        game.Step();
        var button = Status.Instance!.BlueprintsButton!;
        int learnable = button.Badge;
        Assert.NotEqual(0, learnable);
        Assert.False(button.IsBadgeSeen);
        game.Press(GameKeys.Blueprints);
        game.Press(Key.Escape);
        // A look into the book changes only whether the number counts as seen. The number itself
        // stays, since nothing has been learned. Reaching level 9 must then make it unseen again.
        Assert.Equal(learnable, button.Badge);
        Assert.True(button.IsBadgeSeen);
        GrowTo(9);
        Assert.False(button.IsBadgeSeen);
    }

    [Fact]
    public void Points_are_spent_once_and_come_back_for_gold()
    {
        State.SaveLVL(3, fireEvents: false);
        State.SaveGold(5);
        game.Step();
        int learnable = Status.Instance!.BlueprintsButton!.Badge, points = State.points;
        game.Press(GameKeys.Blueprints);
        var reset = Book.Object.FindDescendant("Reset")!.Need<Button>();
        // As long as no plan has been learned there is nothing to give back, so the reset can't be
        // used.
        Assert.False(reset.IsUsable);
        game.Click("Pages/Clothes");
        game.Choose(Clothes_RegularBackpack);
        game.Press(GameKeys.TakeAll); // nobody has seen the price yet
        Assert.Equal(points, State.points);
        // Two quick clicks may spend only one point. The first turns the offer from Learn into
        // Craft, and the second must not begin making the backpack or bring up a notice, which the
        // empty Said confirms.
        game.Do("double Details/Learn");
        Assert.Equal(points - 1, State.points);
        Assert.Equal(CraftAction.Craft, Book.offer.Action);
        Assert.Equal(learnable - 1, Status.Instance.BlueprintsButton.Badge);
        Assert.Empty(Said);

        game.Click("Reset");
        game.Wait(.4f);
        // Again a double click: the reset gives back the one point and takes the five gold, which
        // is all he has.
        game.Do("double Confirm");
        Assert.Equal(points, State.points);
        Assert.Equal(0f, State.gold);
        Assert.Equal(CraftAction.Learn, Book.offer.Action);
    }

    [Theory]
    [InlineData(Weapons_IronAx, "Inventory/CraftingWeaponNeeded_Name")]
    [InlineData(Clothes_FootballHelmet, "Inventory/CraftingArmorNeeded_Name")]
    [InlineData(Heal_Sanitizer, "Inventory/CraftingMedicalNeeded_Name")]
    public void Better_things_need_a_level_and_then_a_bench(ItemName name, string term)
    {
        var blueprint = Book.craftingCategories.Select(page => page.Making((uint)name)).First(found => found != null);
        // The level is checked before the bench. Below it the offer is NeedLevel, and only at
        // level 10 does it become a notice whose term names the kind of bench that is wanting.
        Assert.Equal(CraftAction.NeedLevel, CraftingWindowStandard.BookOffer(blueprint).Action);
        GrowTo(10);
        Assert.Equal((CraftAction.Notice, term), CraftingWindowStandard.BookOffer(blueprint));
    }

    [Fact]
    public void A_found_plan_puts_its_blueprint_into_the_book()
    {
        Assert.Empty(Pages());
        Assert.Equal(1, Playthrough.Give(Resources_BlueprintDistiller).Use());
        Assert.Equal(["Furniture", "Found"], Pages());

        // Looks through the pages anew at each call, in the order of the categories, so the two
        // calls compare the book before and after the plan is used.
        static string[] Pages() =>
            [.. Book.craftingCategories.Where(page => Book.Page(page).Any(plan => plan.resultItem!.ID == (uint)Furniture_Distiller))
                .Select(page => page.name)];
    }

    [Fact]
    public void Each_part_says_where_it_comes_from()
    {
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneAx);
        game.Click("WhereFrom");
        game.Wait(.3f);
        string[] tips = [.. World.Find<TipsPartsPopup>()!.Object.GetAllInChildren<Label>().Where(label => label.Name == "Where")
            .Select(label => label.Text)];
        // One label for each part in the order of the plan. Assert.Collection also fixes the
        // number of parts at three, so a missing or an extra line fails too.
        Assert.Collection(tips, bamboo => Assert.StartsWith("Gathered", bamboo), bones => Assert.NotEmpty(bones),
            rope => Assert.Contains("Made by hand", rope));
        Assert.StartsWith("Made once you have found", TipsPartsController.WhereFrom((uint)Resources_MillWheel));
    }

    [Fact]
    public void A_bench_counts_what_it_has_made_while_the_hero_was_away()
    {
        var table = Stand(Furniture_CarpentryTable).Need<CraftingLayout>();
        table.craftingRewardItemsCollection!.Receive([ItemPieces.Of(Resources_WoodPlank, 1)]);
        // Work begun 100 seconds ago at 30 seconds a piece has made three whole planks, and the
        // ten seconds over count for nothing. With the one already lying there that makes 4,
        // though the bench hasn't yet handed the three out.
        table.Object.Need<CraftingEffect>().State = new()
        {
            timeStart = GameManager.CurrentDate - 100, durationOneCraft = 30,
            itemsForCraft = [new((uint)Resources_Wood, 20, 1, 20)], rewardsForCraft = [new((uint)Resources_WoodPlank, 1, 1, 20)],
        };
        Assert.Equal(4u, table.CountDone((uint)Resources_WoodPlank));
    }

    [Fact]
    public void Parts_that_lie_done_at_a_bench_are_named_below_those_that_are_missing()
    {
        var table = Stand(Furniture_CarpentryTable).Need<CraftingLayout>();
        // The planks lie at the table and not in the bag, so the plan still counts them as missing
        // while the line below it says where they can be fetched.
        table.craftingRewardItemsCollection!.Receive([ItemPieces.Of(Resources_WoodPlank, 13)]);
        game.Press(GameKeys.Blueprints);
        game.Click("Pages/" + Book.craftingCategories.First(page => Book.Page(page).Any(static plan => plan.resultItem!.ID == (uint)Furniture_MiddleBox)).name);
        game.Choose(Furniture_MiddleBox);
        Assert.Contains("Done at the carpentry table: 13", World.FindObject("Finished")!.Need<Label>().Text);
    }

    [Fact]
    public void The_arrow_to_a_part_says_what_it_leads_to()
    {
        game.Press(GameKeys.Blueprints);
        game.Choose(Weapons_BoneAx);
        game.Click("WhereFrom");
        game.Wait(.3f);
        game.Click("ShowTheWay");
        game.Wait(1);
        // He has none of the ax's parts, so the way leads to the first of them.
        Assert.Equal("Bamboo", Guide.Thing);
        Assert.Equal("", Guide.Followed);
    }

    [Fact]
    public void Nobody_is_sent_to_a_rock_without_a_pickaxe()
    {
        string rock = Translations.Format("Thing/Sandstone");
        Assert.DoesNotContain(rock, TipsPartsController.WhereFrom((uint)Resources_Sandstone), StringComparison.OrdinalIgnoreCase);
        Assert.DoesNotContain(ThingsAtTheSource(), static thing => thing.RequiresTool);
        // The hammer is tool enough for this rock, so from now on the rock may be named as a
        // source.
        Give((Weapons_BoneHammer, 1));
        Assert.Contains(rock, TipsPartsController.WhereFrom((uint)Resources_Sandstone), StringComparison.OrdinalIgnoreCase);

        // If no source is known the list is empty, and that satisfies the check as well: the rule
        // is only that he isn't sent to something he has no tool for.
        static IEnumerable<InteractionObject> ThingsAtTheSource() => Workplaces.SourceOf(Resources_Sandstone) is not { } place ? []
            : LocationSettings.Instance!.Interactables.Where(thing => thing.Gives((uint)Resources_Sandstone) && thing.Position == place);
    }

    [Fact]
    public void From_every_page_what_a_task_asks_for_is_one_press_away()
    {
        game.Press(GameKeys.Blueprints);
        Book.wanted = (Book.PlanOf((uint)Furniture_FishingNet), 1);
        foreach (var page in (Key[])[Key.Digit1, Key.Digit5])
        {
            // Turning to a page shows its first plan, so the second round starts away from the
            // fishing net again and the suggestion has to lead there anew.
            game.Press(page);
            Assert.Same(Book.entries[0].blueprint, Book.shownBlueprint);
            game.Click("Suggestion 1");
            Assert.Equal((uint)Furniture_FishingNet, Book.shownBlueprint?.resultItem?.ID);
        }
    }

    [Fact]
    public void The_book_proposes_plans_that_the_hero_could_use_at_once()
    {
        GrowTo(6);
        State.ChangePoints(5);
        var garment = PlansToLearn.Suggested(Book).Single(static one => one.Why == WorthLearning.IsBetter).Plan;
        Assert.Equal(CraftAction.Learn, CraftingWindowStandard.BookOffer(garment).Action);
        game.Press(GameKeys.Blueprints);
        game.Click("Suggestion 1");
        Assert.Same(garment, Book.shownBlueprint);
        // Takes away exactly the points he has. With none left he couldn't learn any plan at once,
        // so nothing may be proposed.
        State.ChangePoints(-State.points);
        Assert.Empty(PlansToLearn.Suggested(Book));
    }

    [Fact]
    public void The_arrow_leads_on_until_he_has_all_that_he_asked_for()
    {
        // Wood comes from standing pines and from logs, and either may be the nearest.
        string?[] trees = ["Pine", "Log"];
        Guide.LeadTo(Resources_Wood, 4);
        game.Wait(1);
        Assert.Contains(Guide.Thing, trees);
        game.PutHero(Workplaces.SourceOf(Resources_Wood)!.Value + new Vector3(1, 0, 0));
        game.Wait(1);
        Give((Resources_Wood, 3));
        // Three of the four asked for are in the bag, so the arrow must still point at a tree once
        // he has stepped away from this one.
        game.PutHero(Workplaces.SourceOf(Resources_Wood)!.Value + new Vector3(5, 0, 0));
        game.Wait(1);
        Assert.Contains(Guide.Thing, trees);
        Give((Resources_Wood, 1));
        game.Wait(1);
        Assert.DoesNotContain(Guide.Thing, trees);
        InventoryManager.RemoveItem((uint)Resources_Wood, 4, false); // he has used them
        game.Wait(1);
        // Having reached the four once ends the guidance for good: using the wood up doesn't bring
        // the arrow back.
        Assert.DoesNotContain(Guide.Thing, trees);
    }

    [Fact]
    public void No_way_leads_to_a_bench_that_lacks_the_same_part()
    {
        Stand(Furniture_Garden);
        Assert.NotNull(Workplaces.BenchFor(Resources_SweetPotatoFiber));
        // The garden yields this fibre but needs some to begin with. With none in the bag the way
        // would lead from the fibre to itself, so there is no answer; a single one in the bag is
        // enough to get one.
        Assert.Null(Workplaces.FirstFor(Resources_SweetPotatoFiber, 2));
        Give((Resources_SweetPotatoFiber, 1));
        Assert.Equal((Resources_SweetPotatoFiber, 2u), Workplaces.FirstFor(Resources_SweetPotatoFiber, 2));
    }

    [Fact]
    public void A_way_to_what_a_bench_lacks_is_shown_only_where_all_of_it_is_found()
    {
        Stand(Furniture_MeltingPlant);
        Assert.Null(Workplaces.FirstFor(Resources_IronBar, 1)); // wood grows here, but there is no ore
        Give((Resources_Sandstone, 3));
        // The sandstone for the glass is in the bag, so wood is the only thing still lacking, and
        // that can be found here.
        Assert.Equal(Resources_Wood, Workplaces.FirstFor(Resources_Glass, 1)?.Item);
    }

    [Fact]
    public void A_beginner_is_sent_to_no_event_and_to_no_place_above_his_level()
    {
        // Written straight into the saved values and read back by the restart, because GrowTo goes
        // through the running game and can only raise a level.
        PlayerPrefsExtend.SetFloat("LVL", 1);
        game.Restart();
        Assert.DoesNotContain("Found at", TipsPartsController.WhereFrom((uint)Resources_Cloth));
        Assert.DoesNotContain("The Yawn", TipsPartsController.WhereFrom((uint)Resources_IronOre));
        PlayerPrefsExtend.SetFloat("LVL", 8);
        game.Restart();
        Assert.Contains("The Yawn", TipsPartsController.WhereFrom((uint)Resources_IronOre));
    }

    [Fact]
    public void What_lies_in_boxes_is_said_to_be_where_the_nearest_such_boxes_are()
    {
        Assert.EndsWith("Nearest: The Steps, Prop Wood.", TipsPartsController.WhereFrom((uint)Resources_Nails));
    }

    [Fact]
    public void A_plan_has_the_sign_of_the_task_that_asks_for_it()
    {
        Assert.Null(QuestBook.WhoHasHimMake(Furniture_SignalJammer));
        new LaunchQuestQuestAction("OperationSignalJammer").Execute();
        Assert.NotNull(QuestBook.WhoHasHimMake(Furniture_SignalJammer));
    }
}
