/*
 * Sets doors, seats, benches and the like in a bare clearing, has the hero use them by key and
 * checks what state they end in. With lays the scene through its callback, puts the named items in
 * the bag and returns a playthrough that lives as long as the test. Finish holds the use key until
 * the thing can't be used any more, Tap presses it once, and both then wait until the hero stands
 * free. Served equips benches and traders with the trigger whose isInUse tells whether their
 * window is open.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Gathering;

/// <summary>Doors, seats, benches and switches.</summary>
public sealed class FixtureTests
{
    private static readonly Vector3 inside = new(0, 0, 4);

    [Theory]
    [InlineData("plain", null)]
    [InlineData("locked", Resources_KeyCard)]
    [InlineData("boarded", Weapons_Steelax2)]
    public void A_door_bars_the_way_until_he_has_what_it_takes_and_what_has_cost_him_something_stays_open(string kind, ItemName? needed)
    {
        using var game = With(site =>
        {
            var doorway = new House(site, Timber.Parts, -1, 5, "+-+", "|.|", "+D+").Doorways[0];
            _ = kind switch
            {
                "plain" => Doors.Plain(doorway, "Door"),
                "locked" => Doors.Locked(doorway, "Door", Resources_KeyCard),
                _ => (InteractionObject)Doors.Boarded(doorway, "Door"),
            };
        });
        game.Wait(0.5f);
        if (kind == "locked") Assert.Empty(Prompted); // nobody is led there in vain
        if (kind == "plain") Assert.NotEmpty(Prompted);
        game.WalkTo(new(0, 0, 2));
        // First he tries without the item, so that the check below also proves that a tap with
        // empty hands opens nothing.
        if (needed is { } item)
        {
            if (kind == "locked") game.Until(static () => Prompted.StartsWith("Locked: "), 1);
            game.Tap();
            game.Wait(1);
            InventoryManager.AddItem(item);
        }
        Assert.False(LeadsTo(inside));

        if (kind == "locked")
        {
            // The card is used from the bag and not by holding the key, so this door is opened
            // through its own window.
            game.Do("double Inventory/Slot 1");
            game.Click("CardAccess/Open");
            game.Rest();
        }
        else game.Finish(World.Find<InteractionObject>()!);
        Assert.Equal(0, Count(Resources_KeyCard));
        game.WalkTo(inside);

        game.ComeBack();
        // After the scene is loaded anew the plain door is shut again, while the two that took a
        // card or an axe still let him through.
        Assert.Equal(kind != "plain", LeadsTo(inside));
    }

    [Fact]
    public void A_bunker_door_wakes_when_he_comes_near_and_falls_shut_behind_him()
    {
        DoorObject door = null!;
        using var game = With(site =>
        {
            var frame = site.Point("Door", new(0, 5));
            // The volume reaches 1.5 to each side of the frame at z 5, so z 4 lies within it, and
            // the start and z 7.4 outside.
            frame.Add<Collider>(volume => { volume.Size = new(3); volume.IsVolume = true; });
            door = frame.Add<DoorObjectUnableToFixAfterPassing>(door => door.uniqueName = "Door");
            frame.Add<OpenDoorTrigger>();
        });
        Assert.Null(TheHero.interactionTarget);

        game.WalkTo(inside);
        game.Finish(door);
        Assert.Equal("DoorOpen", door.Object.Tag);

        game.WalkTo(new(0, 0, 7.4f));
        Assert.False(door.IsOpen);
        Assert.Equal(door.Object, TheHero.interactionTarget);
    }

    [Fact]
    public void What_is_left_at_a_luggage_counter_is_there_after_a_restart()
    {
        using var game = With(site => site.LeftLuggage(0, 1.4f, 180), Resources_Rope);
        game.Until(() => TheHero.interactionTarget != null, 2);
        game.Press(GameKeys.Interact);
        game.Until(() => game.Sees("Bank/Sort"), 4);
        game.Wait(0.5f);
        game.Press(GameKeys.PutAway);
        Assert.Equal(0, Count(Resources_Rope));

        game.Restart();
        // A rope in the bag here would mean that it was saved in both places.
        Assert.Equal(0, Count(Resources_Rope));
        var bank = ItemWindows.Get<BankUI>()!;
        game.Step();
        // Single also fails if anything but the rope is kept; Use moves it back into the bag.
        bank.Held.Single().Use();
        Assert.Equal(1, Count(Resources_Rope));
    }

    [Fact]
    public void A_device_that_was_repaired_breaks_again()
    {
        InteractionPrefab device = null!;
        using var game = With(site => device = site.Point("Device", new(0, 1)).Add<InteractionPrefab>(device => device.uniqueName = "Device"));
        // One round would not show that BrakeAgain makes the device usable again; the second
        // repairs it once more.
        for (int repair = 0; repair < 2; repair++)
        {
            game.Until(() => TheHero.interactionTarget == device.Object, 2);
            game.Tap();
            game.Until(() => device.IsOpen, 5);
            device.BrakeAgain();
            Assert.False(device.IsOpen);
            Assert.True(device.CanInteract);
        }
    }

    [Theory]
    [InlineData("press E")]
    [InlineData("hold S 0.2")]
    public void He_sits_down_and_gets_up_again(string deed)
    {
        using var game = With(site => site.Seat(1, 3));
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.animator.StateName == "Sit", 3);
        // No key is held during these five seconds, so he has to stay seated without one.
        game.Wait(5);
        Assert.Equal("Sit", TheHero.animator.StateName);
        Assert.InRange(TheHero.Object.Yaw, 175, 185);
        // The same argument is passed again once he is up, so only the sitting can account for the
        // different answer.
        Assert.True(Tavrel.Inventory.HPManager.Instance!.EnableRadiationRegenerator(471));

        game.Do(deed);
        game.Rest();
        Assert.False(TheHero.isSitting);
        Assert.False(Tavrel.Inventory.HPManager.Instance.EnableRadiationRegenerator(471));
    }

    [Fact]
    public void A_timed_use_that_he_walks_away_from_begins_anew_and_reacts_only_at_its_end()
    {
        SceneObject pit = null!;
        using var game = With(site =>
        {
            var grave = site.Point("Grave", new(0, 1));
            pit = new("Pit", grave);
            grave.Add<SimpleInteractionObject>(dig => { dig.interactionType = InteractionType.Chest; dig.InteractionTime = 2; });
            grave.Add<ExcavationPitOnDuringInteraction>(dug =>
            {
                dug.pit = pit;
                dug.enemy = new("Sleeper", grave);
                // The pit sinks by one over the 2 seconds, so after one second about -0.5 is
                // expected.
                dug.moveToPointPit = -Vector3.UnitY;
            });
            // The empty message and the null object have to be passed over, or the entries behind
            // them would be lost.
            grave.Add<BaseEventOnApplyInteraction>(then => { then.sendMessages = ["", "Dug:1"]; then.deactiveObjects = [null, pit]; });
        });
        var heard = game.Overhear("Dug");

        game.Press(GameKeys.Interact);
        game.Wait(1);
        Assert.InRange(pit.LocalPosition.Y, -0.7f, -0.4f);
        game.Do("hold W 0.1");
        Assert.Equal(0, pit.LocalPosition.Y);

        game.Press(GameKeys.Interact);
        // Had the first second still counted, 2.5 seconds would be over by now and the message
        // heard.
        game.Wait(1.5f);
        Assert.Empty(heard);
        game.Press(GameKeys.Interact); // impatience doesn't set him back
        // 1.5 and 0.6 make 2.1 seconds; if the second press had begun anew, only 0.6 would have
        // passed.
        game.Wait(0.6f);
        Assert.Equal(["Dug:1"], heard);
        Assert.False(pit.IsActive);
    }

    [Theory]
    [InlineData(0.11f, true)]
    [InlineData(0.109f, false)]
    public void A_bench_opens_its_window_unless_it_is_worn_down(float condition, bool opens)
    {
        Trigger trigger = null!;
        using var game = With(site =>
        {
            var bench = site.Point("Workbench", new(0, 2));
            trigger = Served<CraftObject>(bench);
            var blueprint = InventoryManager.GetBuildingBlueprint("Carpentry Workbench")!;
            // The limit lies between 0.109 and 0.11 of full durability. The added 0.01 keeps
            // rounding from pushing the upper case below it: for a maximum of 100 the two values
            // would be 10.91 and 11.01.
            bench.Add<BuildingController>(built =>
                built.buildingItem = new("", blueprint, new(1, 1), 0, condition * blueprint.maxDurability + 0.01f));
        });
        var heard = game.Overhear("Workbench");

        game.Tap();

        Assert.Single(heard);
        Assert.Equal(opens, trigger.isInUse);
    }

    [Fact]
    public void A_broken_door_asks_for_its_repair()
    {
        using var game = With(site => site.Point("Door", new(0, 2)).NeedsRepair(RepairOptions.Set1, "wrench").Object
            .Add<DoorObject>(door => door.uniqueName = "Door"));
        var door = World.Find<DoorObject>()!;

        game.Tap();
        Assert.False(door.IsOpen);
        Assert.Equal(door, InventoryManager.instance!.repair!.interactable);
        game.Press(Key.Escape);
        door.Repaired();
        Assert.True(door.IsOpen);
        // IsBroken stays true after the repair, so IsOpen is what tells whether the way is free.
        Assert.True(door.IsBroken);
    }

    [Fact]
    public void A_trader_opens_his_counter_until_the_hero_walks_away()
    {
        Trigger counter = null!;
        using var game = With(site => counter = Served<TraderObject>(site.Point("Trader", new(0, 3))));
        game.Tap();
        Assert.True(counter.isInUse);
        game.Do("hold S 1");
        Assert.False(counter.isInUse);
    }

    [Theory]
    [InlineData(InteractionType.WreckingWalls, Weapons_CircularSaw, 1)]
    [InlineData(InteractionType.WreckingInterior, Weapons_FlameCutter, 1)]
    [InlineData(InteractionType.WreckingInterior, Weapons_IronAx, 1)]
    [InlineData(InteractionType.Throw, Resources_DevilsBrew, 0)]
    public void Every_way_of_wrecking_lands_its_blow_and_ends(InteractionType work, ItemName item, int left)
    {
        using var game = With(null, item);
        var wall = (MiningObject)game.Grow(Gatherables.Sandstone, 0, 3);
        wall.interactionType = work;
        wall.Instruments = [new(WorkTools.All.Single(line => line.Item == item).Tool, 5)];
        game.Step();

        game.Tap();

        Assert.Equal(7, wall.HitCount);
        // Thrown brew is used up, the tools stay in the bag.
        Assert.Equal(left, Count(item));
        Assert.DoesNotContain(TheHero.Instruments, tool => tool.InstrumentObject!.IsActive);
    }

    [Fact]
    public void He_reads_his_plan_once_he_stands_and_walks_on_afterwards()
    {
        using var game = With();
        TheHero.StartBuilding();
        game.Until(() => TheHero.animator.StateName == "Read plan", 1);
        Assert.True(TheHero.currentBodyController!.BuildingBlueprintPosition!.IsActive);
        TheHero.EndBuilding();
        game.Until(() => TheHero.animator.StateName == "Idle", 1);
        // Walking shows that EndBuilding has given him back his freedom to move, which the
        // animation alone would not.
        game.WalkTo(inside);
    }

    /// <summary>
    /// Returns the trigger and not the interaction object, because the tests read isInUse from it.
    /// </summary>
    private static Trigger Served<T>(SceneObject thing, Action<T>? setup = null) where T : InteractionObject, new()
    {
        var trigger = thing.Add<Trigger>();
        new SceneObject("Range", thing).Add<TriggerRangeHandler>();
        thing.Add(setup);
        return trigger;
    }
}
