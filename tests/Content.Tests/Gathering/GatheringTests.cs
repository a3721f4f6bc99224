/*
 * Has the hero gather plants, trees, rocks and boxes in a bare clearing and checks what he takes,
 * when he stops and what the label tells him. With starts him at the origin with the items named,
 * and Grow puts a thing in once the scene is there. From then on the tests drive keys: Tap and
 * Finish wait until he is free again, whereas Controls.Press keeps a key down until it is
 * released, which lets a test act in between. Wear in durability counts up from 0, while HitCount
 * counts down, from 12 for a fresh pine.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Gathering;

public sealed class GatheringTests
{
    [Fact]
    public void Every_kind_can_be_walked_to_and_gives_what_its_line_says()
    {
        using var game = With();
        foreach (var row in Gatherables.Rows)
        {
            // Filled anew for each row, so neither a full bag nor a worn tool carries over to the
            // next.
            InventoryManager.RemoveAllItemsInventory();
            InventoryManager.AddItem(Weapons_IronAx);
            InventoryManager.AddItem(Weapons_Copperpickaxe);
            var place = TheHero.Position + Vector3.Transform(Vector3.UnitZ * 3, Euler.Of(row.Line * 137));
            int experience = GameManager.Instance!.Experience;

            game.Finish(game.Grow(Gatherables.KeyOf(row), place.X, place.Z));

            int got = Count(Enum.Parse<ItemName>(row["gives"].Split(';')[0]));
            // A Find only has to give its first item at all; for the other kinds the count of the
            // line must match exactly.
            Assert.True(row["kind"] == "Find" ? got >= 1 : got == row.Whole("count"), $"{row["name"]} gave {got}");
            Assert.NotEqual(experience, GameManager.Instance.Experience);
        }
    }

    [Fact]
    public void No_first_tool_is_made_of_what_only_it_can_gather()
    {
        using var game = new Playthrough();
        foreach (var tool in (ItemName[])[Weapons_BoneAx, Weapons_BoneHammer])
        foreach (var part in ItemSources.PartsOf(ItemSources.Blueprints(tool, int.MaxValue).First()))
        {
            var sources = Array.FindAll(Gatherables.Rows, row => row["gives"].Split(' ', ';').Contains($"{part.item}"));
            // A part passes if no row gives it, or if at least one row that gives it asks for no
            // tier.
            Assert.True(sources.Length == 0 || Array.Exists(sources, static row => row["tier"] is ""), $"{tool} takes {part.item}, which nobody can gather without it");
        }
    }

    [Theory]
    [InlineData(Gatherables.Pine, "Chop"), InlineData(Gatherables.Sandstone, "Mine"), InlineData(Gatherables.Stones, "Pick up")]
    public void He_walks_away_as_soon_as_he_has_what_he_came_for(string key, string state)
    {
        using var game = With(null, Weapons_BoneAx, Weapons_IronPickaxe);
        // At 1.2 he is within reach, so the press starts the work at once, without a walk first.
        game.Grow(key, 0, 1.2f);
        int experience = GameManager.Instance!.Experience;
        game.Press(GameKeys.Interact);
        Assert.Equal(state, TheHero.animator.StateName);
        double began = GameTime.Now;
        var from = TheHero.Position;
        Controls.Press(Key.S);
        game.Until(() => Vector3.Distance(TheHero.Position, from) > 0.05f, 2);
        Controls.Release(Key.S);
        Assert.InRange(GameTime.Now - began, 0, 0.55f);
        Assert.DoesNotContain(TheHero.Instruments, tool => tool.InstrumentObject!.IsActive);
        Assert.True(state != "Pick up" || GameManager.Instance.Experience > experience);
    }

    [Fact]
    public void Whoever_is_struck_at_his_work_goes_on_while_the_key_is_held()
    {
        using var game = With(null, Weapons_IronPickaxe);
        var rock = game.Grow(Gatherables.Sandstone, 0, 1.2f);
        Controls.Press(Key.E);
        game.Until(() => TheHero.animator.StateName == "Mine", 1);
        // The key stays down from before the blow to the end, so he has to take up the work again
        // without a new press.
        TheHero.TakeDamage(1, DamageType.Hit);
        game.Until(() => !rock.CanInteract, 15);
        Controls.ReleaseAll();
    }

    [Fact]
    public void A_held_key_doesnt_keep_him_at_his_work_when_he_is_steered_away()
    {
        using var game = With(null, Weapons_BoneAx);
        game.Grow(Gatherables.Pine, 0, 1.2f);
        Controls.Press(Key.E);
        game.Until(() => TheHero.animator.StateName == "Chop", 1);
        game.Wait(0.6f);
        Controls.Press(Key.S);
        // E is still down here, so S has to win over it and bring him behind his starting point.
        game.Until(() => TheHero.Position.Z < -0.5f, 1.2f);
        Controls.ReleaseAll();
    }

    [Fact]
    public void One_hold_is_for_boxes_and_all_that_grows_around_him_and_not_for_work_with_a_tool()
    {
        using var game = With(site => site.Container(Containers.SupplyCrate, 3, 5, "Crate"), Weapons_BoneAx);
        var crate = World.Find<ContainerObject>()!;
        // Gives the crate something to be emptied of, since IsSpent is checked below.
        crate.boxTrigger!.FillUpTo(new(Heal_Bandages, 1));
        InteractionObject[] plants = [game.Grow(Gatherables.Bamboo, 0, 1.2f), game.Grow(Gatherables.FibrePlant, 2, 3), game.Grow(Gatherables.Stones, -0.5f, 4)];
        var tree = game.Grow(Gatherables.Pine, 0, 8);
        game.Tap();
        game.Until(() => Prompted.EndsWith("hold for more"), 1);
        Controls.Press(Key.E);
        game.Until(() => !Array.Exists(plants, static plant => plant.CanInteract), 40);
        // Time enough to set off for the pine while the key is still down, if the hold did include
        // work with a tool.
        game.Wait(4);
        Assert.True(tree.CanInteract);
        Assert.True(crate.IsSpent);
        Assert.Equal(BaseMovementController.CharacterState.Idle, TheHero.movementController.State);
        Controls.Release(Key.E);
    }

    [Fact]
    public void A_key_held_on_takes_until_nothing_fits_any_more()
    {
        using var game = With();
        while (InventoryManager.GetCountEmptySlotsInventory() > 2) InventoryManager.AddItem(Weapons_Cutter);
        InteractionObject[] bamboo = [game.Grow(Gatherables.Bamboo, 0, 1.2f), game.Grow(Gatherables.Bamboo, 2, 4)];
        InteractionObject[] others = [game.Grow(Gatherables.Stones, 1, 2.5f), game.Grow(Gatherables.FibrePlant, -4, 4)];
        game.Do("hold E 12");
        Assert.DoesNotContain(bamboo, static plant => plant.CanInteract);
        Assert.Equal(0, InventoryManager.GetCountEmptySlotsInventory());
        // The two free slots go to the bamboo and to one other kind. The second bamboo stacks on
        // the first, so both are taken, while the last kind finds no slot and stays.
        Assert.Single(others, static plant => plant.CanInteract);
    }

    [Fact]
    public void Held_on_the_key_fells_the_next_tree_too()
    {
        using var game = With(null, Weapons_BoneAx);
        InteractionObject[] trees = [game.Grow(Gatherables.Pine, 0, 2), game.Grow(Gatherables.Pine, 3, 4)];
        game.Hold(GameKeys.Interact, () => !Array.Exists(trees, static tree => tree.CanInteract), 40);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_key_held_with_a_tool_in_his_hand_is_for_more_of_the_same_and_only_for_what_a_task_wants(bool isEnough)
    {
        using var game = With(null, Weapons_BoneAx);
        InteractionObject[] trees = [game.Grow(Gatherables.Pine, 0, 1.2f), game.Grow(Gatherables.Pine, 3, 2)];
        var bamboo = game.Grow(Gatherables.Bamboo, 0, 4);
        trees[0].IsSought = isEnough; // and the other no more
        Controls.Press(Key.E);
        game.Until(() => !trees[0].CanInteract, 20);
        // Long enough to fell the second pine, which has to happen only when the first was not
        // sought for a task.
        game.Wait(10);
        Controls.Release(Key.E);
        Assert.Equal(isEnough, trees[1].CanInteract);
        Assert.True(bamboo.CanInteract);
    }

    [Fact]
    public void A_blow_ends_his_gathering_on_though_whoever_struck_has_hidden()
    {
        using var game = With();
        InteractionObject[] bamboo = [game.Grow(Gatherables.Bamboo, 0, 1.2f), game.Grow(Gatherables.Bamboo, 2, 3)];
        Controls.Press(Key.E);
        game.Wait(0.3f);
        // No enemy is in the scene, so the blow itself, and not the sight of one, has to end the
        // gathering.
        TheHero.TakeDamage(5, DamageType.Hit);
        game.Wait(6);
        Controls.Release(Key.E);
        Assert.True(bamboo[1].CanInteract);
    }

    [Fact]
    public void Two_quick_taps_pick_up_two_things()
    {
        using var game = With();
        InteractionObject[] stones = [game.Grow(Gatherables.Stones, 0.5f, 1), game.Grow(Gatherables.Stones, -0.5f, 1)];
        for (int tap = 0; tap < 2; tap++)
        {
            // The second press comes 0.2 seconds after the first and must not be lost if the first
            // pick-up is still going on.
            Controls.Press(Key.E);
            game.Wait(0.1f);
            Controls.Release(Key.E);
            game.Wait(0.1f);
        }
        game.Wait(1);
        Assert.DoesNotContain(stones, thing => thing.CanInteract);
    }

    [Fact]
    public void A_tap_from_afar_is_one_blow_with_the_best_axe_in_his_hand_and_holding_fells()
    {
        using var game = With(null, Weapons_BoneAx, Weapons_IronAx);
        var heard = game.Overhear("GetResourceID");
        var tree = (FellingObject)game.Grow(Gatherables.Pine, 0, 5);
        // The test watches the model of the iron axe, the better of the two, to see which tool he
        // takes.
        var model = TheHero.Instruments.Find(tool => tool.RInstrument == RequiredInstrument.IronAxe)!.InstrumentObject!;
        Assert.True(tree.Object.Need<Prop>().IsMarked);

        game.Press(GameKeys.Interact);
        game.Until(() => model.IsActive, 3);
        game.Rest();
        // One blow of the iron axe takes 6 of the pine's 12, so the next one fells it.
        Assert.Equal(6, tree.HitCount);
        Assert.False(model.IsActive);
        Assert.Equal("Hold to chop pine", Prompted);

        game.Finish(tree);
        Assert.Equal(0, InventoryManager.FindItemInventory(Weapons_BoneAx)!.durability);
        // Two blows, two points of wear; the bone axe above stays at 0, unused.
        Assert.Equal(2, InventoryManager.FindItemInventory(Weapons_IronAx)!.durability);
        Assert.Equal([$"GetResourceID:{(int)Resources_Wood}:3"], heard);
        game.Until(() => tree.ObjectDestroy == null, 3);
    }

    [Fact]
    public void A_hatchet_fells_too_but_only_where_no_axe_is_at_hand()
    {
        using var game = With(null, Weapons_Hatchet);
        var hatchet = InventoryManager.FindItemInventory(Weapons_Hatchet)!;
        game.Finish((FellingObject)game.Grow(Gatherables.Pine, 0, 1.2f));
        int worn = hatchet.durability;
        Assert.InRange(worn, 1, 5);

        Give(Weapons_BoneAx);
        game.Finish((FellingObject)game.Grow(Gatherables.Pine, 2, 1.2f));
        // The same wear as before shows that the bone axe did the second tree.
        Assert.Equal(worn, hatchet.durability);
    }

    [Fact]
    public void A_tool_that_breaks_ends_the_work_and_the_refusal_names_what_is_missing()
    {
        using var game = With(null, Weapons_BoneAx);
        var axe = InventoryManager.FindItemInventory(Weapons_BoneAx)!;
        // Wear counts up, so this leaves the axe two blows.
        axe.durability = axe.MaxDurability - 2;
        // Puts the axe in his hand, so that the check for null below shows that breaking took it
        // away.
        axe.Use();
        var tree = (FellingObject)game.Grow(Gatherables.Pine, 0, 1.2f);

        game.Hold(GameKeys.Interact, () => Prompted.EndsWith("needed"), 4);

        // Two blows of 4 each from 12.
        Assert.Equal(4, tree.HitCount);
        Assert.Equal("Bone axe or better needed", Prompted);
        Assert.Null(InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon));
        Assert.Null(TheHero.interactionTarget);
    }

    [Fact]
    public void At_a_chained_chest_he_says_what_is_missing_and_shows_where_he_goes_instead()
    {
        using var game = With(site => site.Container(Containers.SealedChest, 0, 1.3f, "Chest"));
        game.Grow(Gatherables.Sticks, 0, -7);
        Assert.Equal("Bone pickaxe or better needed", Prompted);

        // The press is refused, but it also moves the target on to the sticks, 7 behind him.
        game.Press(GameKeys.Interact);

        Assert.Equal("Take branches", Prompted);
        Assert.Equal("Bone pickaxe or better needed. To make it (B) you lack 3 × log, 3 × sandstone, 1 × rope.", Status.Instance!.QuestMessageText!.News.Text);
        game.Press(GameKeys.Blueprints);
        // The label calls it a bone pickaxe, in code the item is Weapons_BoneHammer.
        Assert.Equal((uint)Weapons_BoneHammer, InventoryManager.instance!.craftingStandard!.shownBlueprint?.resultItem?.ID);
    }

    [Theory]
    [InlineData(3.5f)]
    [InlineData(7)]
    public void Every_key_leads_him_round_the_view_of_a_camera(float away)
    {
        using var game = With();
        var beyond = game.Grow(Gatherables.Bamboo, 0, away);
        // Covers z 0.9 to 2.7 on the straight line, so neither the start nor the bamboo at 3.5 or
        // 7 lies inside it.
        var view = Watch(new(0, 0, 1.8f), radius: 0.9f);
        game.Wait(0.6f);
        // Set before he starts, so the view is checked all along the way and not only at its end.
        game.Stepped = () => Assert.False(view.Holds(TheHero.Position));
        game.Hold(GameKeys.Interact, () => !beyond.CanInteract, 8);
    }

    [Fact]
    public void Where_only_the_view_of_a_camera_leads_to_a_thing_the_label_says_so_and_he_goes()
    {
        using var game = With(static _ =>
        {
            // Each wall is 50 long and centred 26.5 from the middle, so it ends at 1.5 and leaves
            // a gap of 3. A view of radius 1.6 fills that gap, so no way leads round it.
            foreach (float x in (float[])[-26.5f, 26.5f])
                new SceneObject("Wall") { Position = new(x, 0, 2.2f) }.Add<NavWall>(static wall => wall.Size = new(50, 3, 0.4f));
        });
        var beyond = game.Grow(Gatherables.Bamboo, 0, 4);
        Watch(new(0, 0, 2.2f), radius: 1.6f);
        game.Until(static () => Prompted.EndsWith("would notice"), 1);
        game.Hold(GameKeys.Interact, () => !beyond.CanInteract, 6);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_walks_low_is_warned_of_who_stands_a_few_steps_beyond_too(bool isLow)
    {
        using var game = With();
        game.Grow(Gatherables.Bamboo, 0, 4);
        // The walker gets the same setting in both cases, so only sneaking can bring on the
        // warning.
        Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(0, 0, 8.5f)).Need<EnemyMovementController>().searchMultiplayer = 0.3f;
        if (isLow) game.Press(GameKeys.Sneak);
        game.Wait(0.6f);
        Assert.Equal(isLow, Prompted.EndsWith(World.Find<EnemyCharacterController>()!.KindName + " would notice"));
    }

    [Fact]
    public void Whoever_creeps_up_to_a_find_for_a_task_is_warned_of_who_sleeps_beside_it()
    {
        using var game = With(static site => site.Container(Containers.SupplyCrate, 0, 4, "For a task").Holding());
        World.Find<ContainerObject>()!.IsErrand = true;
        Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(0, 0, 8.5f)).Need<EnemyMovementController>().searchMultiplayer = 0.3f;
        game.Wait(0.6f);
        Assert.Equal("Search supply crate", Prompted);
        game.Press(GameKeys.Sneak);
        game.Wait(0.6f);
        Assert.EndsWith("would notice", Prompted);
    }

    [Fact]
    public void The_label_names_who_would_notice_him_and_whoever_has_read_that_goes_with_one_press()
    {
        using var game = With();
        game.Grow(Gatherables.Bamboo, 0, 8);
        Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(new Vector3(0, 0, 11.5f));
        game.Wait(1);
        Assert.EndsWith("would notice", Prompted);
        game.Press(GameKeys.Interact);
        // A warning that was shown must not cost a second press; more than 2 from the origin he is
        // surely under way.
        game.Until(static () => TheHero.Position.Length() > 2, 4);
    }

    private static WatchedGround Watch(Vector3 place, float radius) =>
        new SceneObject("View") { Position = place }.Add<WatchedGround>(ground => ground.Radius = radius);

    [Fact]
    public void A_key_that_was_refused_is_for_nothing_else_until_it_is_let_go()
    {
        using var game = With(site => site.Container(Containers.SealedChest, 0, 1.3f, "Chest"));
        var sticks = game.Grow(Gatherables.Sticks, 0, -4);
        // Held on after the refusal, the key must not take the sticks, though a new press does so
        // below.
        game.Do("hold E 3");
        Assert.True(sticks.CanInteract);
        game.Hold(GameKeys.Interact, () => !sticks.CanInteract, 6);
    }

    [Fact]
    public void The_nearest_comes_first_and_a_seat_last()
    {
        using var game = With(site => site.Seat(0, 2));
        // The sticks are about 2.08 away and the seat 2, so they win only because a seat ranks
        // last.
        var sticks = game.Grow(Gatherables.Sticks, -1.2f, 1.7f);
        Assert.Equal(sticks.Object, TheHero.interactionTarget);
        var berries = game.Grow(Gatherables.Berries, 1.2f, 0);
        Assert.Equal(berries.Object, TheHero.interactionTarget);
    }

    [Fact]
    public void Whoever_stops_for_what_he_reads_gets_just_that()
    {
        using var game = With();
        game.Grow(Gatherables.Stones, 2, 1.4f);
        game.Grow(Gatherables.Sticks, -2, 0.6f);
        // The two things are equally near at z 1. He stops a little past that, where the stones at
        // about 2.01 are barely nearer than the sticks at 2.09 and the choice could still tip
        // over.
        game.WalkTo(new(0, 0, 1.2f), 0.1f);
        game.Do("hold W 0.1");
        string read = Prompted;
        Assert.NotEqual("", read);
        game.Wait(0.5f);
        Assert.Equal(read, Prompted);
    }

    [Theory]
    [InlineData("survivalPerk_AdvancedFruitGather", Gatherables.Berries, Food_Berries)]
    [InlineData("survivalPerk_AdvancedFelling", Gatherables.Pine, Resources_Wood)]
    [InlineData("survivalPerk_AdvancedMining", Gatherables.Sandstone, Resources_Sandstone)]
    public void A_practised_hand_finds_one_more(string skill, string kind, ItemName found)
    {
        using var game = With(null, Weapons_IronAx, Weapons_IronPickaxe);
        ItemUser.Stats!.Get(ItemManager.database.statDefinitions.Single(stat => stat.statName == skill))!.SetCurrentValueRaw(100);
        game.Finish(game.Grow(kind, 0, 1.2f));
        // Without the skill a pine gives three wood, so four shows the extra one.
        Assert.Equal(4, Count(found));
    }

    [Fact]
    public void A_full_bag_spares_the_tree_and_a_nearly_full_one_takes_what_fits()
    {
        using var game = With(null, Weapons_IronAx);
        var heard = game.Overhear("GetResourceID");
        // Leaves room for two of the three wood that a pine gives.
        LeaveRoom(Resources_Wood, 2);
        game.Finish(game.Grow(Gatherables.Pine, 0, 1.2f));
        Assert.Equal([$"GetResourceID:{(int)Resources_Wood}:2"], heard);

        var second = (FellingObject)game.Grow(Gatherables.Pine, 1.2f, 0);
        game.Tap();
        // 12 is the count of an untouched pine: with no room left he strikes no blow.
        Assert.Equal(12, second.HitCount);
        Assert.Equal("Bag full. Tab to make room", Prompted);
    }

    [Fact]
    public void From_some_steps_off_a_rock_says_that_the_bag_is_full_and_the_key_leads_nowhere()
    {
        using var game = With(null, Weapons_IronPickaxe);
        game.Grow(Gatherables.Sandstone, 0, 3);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) InventoryManager.AddItem(Weapons_Machete);
        game.Wait(0.5f);
        Assert.Equal("Bag full. Tab to make room", Prompted);
        var from = TheHero.Position;
        game.Do("hold E 2");
        // He may not set off for a rock whose yield he can't carry, even with the key held down.
        Assert.InRange(Vector3.Distance(from, TheHero.Position), 0, 0.1f);
        Assert.StartsWith("Bag full", Status.Instance!.QuestMessageText!.News.Text);
    }

    [Fact]
    public void With_a_full_bag_a_click_leads_to_a_rock_which_says_how_to_make_room()
    {
        using var game = With(null, Weapons_IronPickaxe);
        var rock = game.Grow(Gatherables.Sandstone, 0, 12);
        rock.IsSought = true; // so the map marks it
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) InventoryManager.AddItem(Weapons_Machete);
        TheHero.GoAllTheWayTo(rock.Position);
        // Unlike the held key, being sent there does lead him to the rock, full bag or not.
        game.Until(() => rock.IsNear && Prompted == "Bag full. Tab to make room", 6);
    }

    [Fact]
    public void What_was_gathered_is_gone_on_return_and_what_did_not_fit_is_still_there()
    {
        // This rock belongs to the scene and would be laid out again on return, so its absence
        // from the list below shows that the gathering was remembered.
        using var game = With(site => site.Gatherable(Gatherables.Sandstone, -1.5f, 0), Weapons_IronAx, Weapons_IronPickaxe);
        game.Finish(World.Find<MiningObject>()!);
        game.Finish(game.Grow(Gatherables.Pine, 0, 1.2f));
        game.Grow(Gatherables.Pine, 15, 15);
        // One of the plant's three fibres fits, and the two left over are gathered after the
        // return.
        LeaveRoom(Resources_SweetPotatoFiber, 1);
        game.Grow(Gatherables.FibrePlant, 1.2f, 0);
        game.Tap();

        game.ComeBack();

        // Sorted by name, since the order of the list is not under test.
        Assert.Equal(["FibrePlant(Clone) <1.2, 0, 0>", "Pine(Clone) <15, 0, 15>"],
            LocationSettings.Instance!.Interactables.Select(thing => $"{thing.Name} {thing.Position}").Order());
        InventoryManager.RemoveAllItemsInventory();
        game.Finish(World.Find<BushObject>()!);
        Assert.Equal(2, Count(Resources_SweetPotatoFiber));
    }

    [Fact]
    public void By_himself_he_gathers_all_that_he_has_a_tool_for_and_then_stops()
    {
        using var game = With(site => site.Seat(2, 2), Weapons_BoneAx);
        string[] keys = [Gatherables.Pine, Gatherables.Stones, Gatherables.Hardwood, Gatherables.Oranges, Gatherables.Pine, Gatherables.Coal];
        // Lays the six in two rows, x from -14 to 11 in steps of 5 and z at -4 and 5 in turn.
        var things = keys.Select((key, i) => game.Grow(key, i * 5 - 14, i % 2 * 9 - 4)).ToArray();

        game.Press(GameKeys.Auto);
        game.Until(() => !TheHero.AutoFlag, 40);

        // Hardwood and coal are left because a bone axe is no tool for them; the seat must not
        // catch him either.
        Assert.Equal([false, false, true, false, false, true], things.Select(thing => thing.CanInteract));
    }

    [Fact]
    public void By_himself_he_leaves_the_house_for_what_grows_outside()
    {
        using var game = new Playthrough();
        // Puts him 1.5 behind the door with the lowest z, which is inside the house.
        game.PutHero(World.FindAll<BuildingDoorController>().MinBy(static door => door.Position.Z)!.Position + new Vector3(0, 0, 1.5f));
        game.Wait(1.5f); // the door shuts again
        game.Press(GameKeys.Auto);
        game.Until(() => TheHero.InteractionFlag || TheHero.IsMovingToInteract, 8);
    }

    [Fact]
    public void By_himself_he_stops_at_a_full_bag_which_he_is_told()
    {
        using var game = With();
        var left = game.Grow(Gatherables.Stones, 0, 3);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) InventoryManager.AddItem(Weapons_Machete);
        game.Press(GameKeys.Auto);
        game.Until(() => !TheHero.AutoFlag, 5);
        Assert.True(left.CanInteract);
        game.Until(() => Status.Instance!.QuestMessageText!.IsActive, 1);
        Assert.Equal("Bag full. Tab to make room", Status.Instance!.QuestMessageText!.News.Text);
    }

    [Fact]
    public void The_key_of_auto_mode_does_nothing_while_he_is_busy()
    {
        using var game = With();
        game.Grow(Gatherables.Stones, 0, 5);
        Controls.Press(Key.S);
        game.Wait(0.5f);
        // Pressed while he walks, this must be ignored and not saved up for when he stands, hence
        // the second wait before the check.
        game.Press(GameKeys.Auto);
        Controls.Release(Key.S);
        game.Wait(0.5f);
        Assert.False(TheHero.AutoFlag);
        game.Press(GameKeys.Auto);
        Assert.True(TheHero.AutoFlag);
    }

    [Fact]
    public void Who_has_felled_by_hand_is_told_once_that_he_can_go_on_by_himself()
    {
        // The trigger is laid with the scene, so coming back sets it up once more and the last
        // check proves that he isn't told twice.
        using var game = With(_ => HintTrigger.ToLetHimWork(), Weapons_BoneAx);
        var advice = Status.Instance!.AutoTutorial!;
        game.Wait(0.5f);
        Assert.False(advice.IsActive);

        for (int log = 0; log < 4; log++) InventoryManager.AddItem(Resources_Wood);
        game.Until(() => advice.IsActive, 2);
        game.Press(GameKeys.Auto);
        Assert.False(advice.IsActive);

        game.ComeBack();
        game.Wait(0.5f);
        Assert.False(Status.Instance!.AutoTutorial!.IsActive);
    }

    [Fact]
    public void No_mashing_of_keys_leaves_him_stuck_or_with_a_tool_in_his_hand()
    {
        using var game = With(site => site.Seat(0, 2));
        // A fixed seed gives the same keys and places in every run, so a round that fails can be
        // played again.
        var random = new Random(4);
        // Named twice, so the use key is drawn twice as often.
        string[] actions = [GameKeys.Interact, GameKeys.Interact, GameKeys.Attack, GameKeys.Sneak, GameKeys.Auto];
        Key[] keys = [Key.W, Key.S, .. actions.Select(action => Controls.Actions[action][0])];
        for (int round = 0; round < 40; round++)
        {
            InventoryManager.RemoveAllItemsInventory();
            InventoryManager.AddItem(round % 2 == 0 ? Weapons_BoneAx : Weapons_BoneHammer);
            game.PutHero(default);
            game.Grow(Gatherables.KeyOf(Gatherables.Rows[round % Gatherables.Rows.Length]),
                random.Next(2, 5) * (round % 3 == 0 ? 1 : -1), random.Next(-4, 1));
            // Key times run from 0.1 to 0.5 seconds. The invariant format keeps the decimal point
            // whatever the culture of the machine.
            for (int i = 0; i < 8; i++) game.Do(FormattableString.Invariant($"hold {keys[random.Next(keys.Length)]} {random.Next(1, 6) * 0.1:0.0}"));

            // Auto mode would start new work and keep him from coming to rest, so it ends before
            // the step back that breaks off what he is doing.
            TheHero.DisableAuto();
            game.Wait(1);
            game.Do("hold S 0.2");
            game.Rest();
            game.Wait(0.5f);
            Assert.False(TheHero.LockInteractionTarget, $"round {round}");
            Assert.False(TheHero.Instruments.Exists(tool => tool.InstrumentObject!.IsActive), $"round {round}");
        }
    }

    [Fact]
    public void A_find_keeps_what_does_not_fit_and_a_quest_parcel_is_taken_whole_or_not_at_all()
    {
        using var game = With();
        var rope = ItemManager.database[Resources_Rope];
        var nails = ItemManager.database[Resources_Nails];
        LeaveRoom(Resources_Wood, 0);
        // One free slot for two different items is the case where the two classes part.
        InventoryManager.RemoveItem(Weapons_Cutter, 1);
        var parcel = new SceneObject("Parcel").Add<PickUpQuestObject>(parcel => parcel.pickUpQuestItems = [new(rope), new(nails)]);
        var find = new SceneObject("Find").Add<PickUpObject>(find => find.PickUpItems = [new(rope), new(nails)]);

        parcel.ApplyInteraction();
        Assert.Equal(0, Count(Resources_Rope));
        Assert.True(parcel.CanInteract);
        // Takes the rope into the one slot and keeps the nails for later.
        find.ApplyInteraction();
        Assert.Equal(1, Count(Resources_Rope));
        Assert.Equal(0, Count(Resources_Nails));
        Assert.True(find.CanInteract);

        InventoryManager.RemoveItem(Weapons_Cutter, 1);
        find.ApplyInteraction();
        // By now rope and nails both lie in the bag, so the parcel's pair stacks on them and needs
        // no slot of its own.
        parcel.ApplyInteraction();
        Assert.Equal(2, Count(Resources_Rope));
        Assert.Equal(2, Count(Resources_Nails));
        Assert.False(find.CanInteract);
        Assert.False(parcel.CanInteract);
    }

    [Fact]
    public void A_key_held_before_there_is_anything_to_use_begins_it_as_soon_as_there_is()
    {
        using var game = With();
        Controls.Press(Key.E);
        // The key goes down over bare ground, and the plant must be begun without a second press.
        game.Wait(0.6f);
        var sticks = game.Grow(Gatherables.Bamboo, 0, 1.2f);
        game.Until(() => !sticks.CanInteract, 5);
        Controls.Release(Key.E);
    }
}
