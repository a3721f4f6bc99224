/*
 * Follows the things that are repaired or built by filling them with parts, such as the watermill,
 * the pier, the boat, the quad bike and the greenhouse, and checks what each turns into. Visit
 * walks the hero to a station and opens its window, FillRing gives him what the slots lack and
 * puts it in, and Finish completes the work and expects the window to close. Window and Vehicle
 * are the two windows that the tests read. StayAway restarts the game in between, so parts, stages
 * and cargo must come back from the save.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

public sealed class MechanismTests() : InTheWorkshop(onDisk: true)
{
    private static MechanismUI Window => InventoryManager.instance!.mechanism!;
    private static TransportUI Vehicle => InventoryManager.instance!.transport!;
    /// <summary>
    /// Sorted, so that the lists compared below don't depend on the order in which the scene yields
    /// its triggers.
    /// </summary>
    private static string[] Usable => [.. World.FindAll<MechanismTrigger>().Where(one => one.Object.IsActive && one.loadsItself)
        .Select(one => one.uniqueName).Order()];

    [Fact]
    public void Parts_stay_in_over_a_restart_and_the_finished_mill_is_a_bench()
    {
        Give((Resources_WoodPlank, 25), (Resources_Wood, 3));
        OpenMechanism(MechanismTrigger.Watermill);
        game.Click("Fill");
        // The mill takes twenty of the 25 planks, and the wood, which "Fill" has no place for,
        // stays in the bag.
        Assert.Equal(5, Count(Resources_WoodPlank));
        Assert.Equal(3, Count(Resources_Wood));
        // Called directly, past the button on the screen: even then a mill that still lacks parts
        // must not count as repaired.
        Window.OnCraftButtonClicked();
        Assert.Equal(0, PlayerPrefsExtend.GetInt("Watermill1Repaired"));

        StayAway(60);
        OpenMechanism(MechanismTrigger.Watermill);
        Assert.Equal(20u, Window.mainItemsCollection.GetItemCount((uint)Resources_WoodPlank));
        Finish();
        Assert.Equal(5, Count(Resources_WoodPlank));

        // Two visits with a restart after each, so the mill must still be a turning bench when it
        // is loaded again and not only just after the repair.
        for (int visit = 0; visit < 2; visit++, StayAway(60))
        {
            game.Wait(.3f);
            Assert.DoesNotContain(MechanismTrigger.Watermill, Usable);
            Assert.Equal("Turning", World.Find<WaterMillController>()!.anim.StateName);
            game.PutHero(new(3.6f, 0, 4.6f));
            Open(game.Nearest<CraftingLayout>(bench => bench.uniqueName == "Watermill 1000").Object);
        }
    }

    [Fact]
    public void What_it_lacks_is_named_with_its_number_and_marked_in_boxes()
    {
        Give((Mechanism_GreenhouseKit, 1), (Resources_Glass, 15));
        string kit = game.Build(Mechanism_GreenhouseKit).uniqueName;
        Assert.NotNull(QuestBook.WhoLacks(Resources_Glass));
        OpenMechanism(kit);
        game.Click("Fill");
        string missing = World.FindObject("Finish")!.Need<Button>().WhyNot;
        // The fifteen panes already put in are taken off the forty needed.
        Assert.Contains($"{ItemManager.database[Resources_Glass].nameLocalize} × 25", missing);
        Give((Resources_Glass, 25));
        Assert.Null(QuestBook.WhoLacks(Resources_Glass));
    }

    [Fact]
    public void What_the_bag_lacks_for_it_is_fetched_from_the_boxes()
    {
        Give((Resources_WoodPlank, 5));
        StartBox.AddItem((int)Resources_WoodPlank, 20);
        OpenMechanism(MechanismTrigger.Watermill);
        game.Click("Fill");
        Assert.Equal(5u, Window.mainItemsCollection.GetItemCount((uint)Resources_WoodPlank));
        game.Wait(.5f); // another button has come up under the pointer
        game.Click("Fetch");
        // Only the fifteen still lacking are taken out of the twenty in the box, which leaves the
        // five checked next.
        Assert.Equal(20u, Window.mainItemsCollection.GetItemCount((uint)Resources_WoodPlank));
        Assert.Equal(5u, HomeStock.Stored((uint)Resources_WoodPlank));
    }

    [Fact]
    public void The_pier_waits_for_permission_and_each_stage_of_the_boat_for_the_pier()
    {
        Assert.DoesNotContain("Pier 1", Usable);
        PlayerPrefsExtend.SetInt(HomePierController.AllowedKey, 1);
        BoatController.CanRepairBoat = 1;
        // The permissions are set as saved values, and the restart lets the scene be built with
        // them.
        StayAway(1);
        game.Wait(.3f);
        Assert.Equal(["Boat 1", "FishingSpider 1", "Pier 1", "Watermill 1"], Usable);

        OpenMechanism("Boat 1");
        FillRing();
        Assert.Equal(1, Window.NeededPier);
        // Every slot is full, so only the pier can be what holds the boat back.
        Assert.False(Window.CanCraft());
        var heard = game.Overhear("Repaied:HomeWraf", "Repaied");
        OpenMechanism("Pier 1");
        Finish();
        OpenMechanism("Boat 1");
        Finish();
        Assert.Equal(1, MechanismTrigger.PierRepaired);
        Assert.Equal(1, MechanismTrigger.BoatRepaired);
        // The repaired pier gives way to its next stage. The next stage of the boat isn't among
        // these; it is reached through "Upgrade" from the boat itself.
        Assert.Equal(["FishingSpider 1", "Pier 2", "Watermill 1"], Usable);
        Assert.NotEmpty(heard);

        Board(TransportTrigger.BoatName);
        game.Click("Upgrade");
        game.Until(() => Window.window.isVisible);
        Assert.Equal("Boat 2", Window.mechanism!.uniqueName);
        Assert.Equal(2, Window.NeededPier);
        game.Press(Key.Escape);
        Board(TransportTrigger.BoatName);
    }

    [Fact]
    public void A_kit_becomes_the_quad_bike_which_is_fuelled_loaded_and_driven_off()
    {
        Visit(game.Nearest<MechanismTrigger>(kit => kit.uniqueName.StartsWith("ATV")));
        Finish();
        Assert.DoesNotContain(BuildingAssistant.Instance!.BuildingDataModel.GetAllBuildingItems(), built => built.blueprintName == "ATV");

        Give((Resources_GasCanister, 1), (Resources_Wood, 3));
        Board(TransportTrigger.AtvName);
        // Empties the whole bag into the vehicle, so the canister is there for "FillUp" and the
        // wood is there to be found again after the restart.
        foreach (var item in InventoryManager.GetItemInventory().ToArray()) Assert.True(new TransportRules(Vehicle).Receive(item));
        float before = Vehicle.Fuel;
        game.Click("FillUp");
        // A canister is worth 40, but the tank never holds more than its size.
        Assert.Equal(Math.Min(before + 40, Vehicle.Tank), Vehicle.Fuel);
        Give((Resources_Ethanol, 1));
        before = Vehicle.Fuel;
        Assert.False(Vehicle.CanFillUp); // its slot is empty
        game.Click("FromBag");
        Assert.Equal(before + 10, Vehicle.Fuel);
        Assert.Equal(0u, InventoryManager.GetItemCount(Resources_Ethanol));

        StayAway(60);
        game.Wait(.3f);
        Board(TransportTrigger.AtvName);
        Assert.Equal(3u, Vehicle.mainItemsCollection.GetItemCount((uint)Resources_Wood));
        bool hasLeft = false;
        LocationExit.PlayerLeftTheLocation += () => hasLeft = true;
        game.Click("Travel");
        game.Until(() => game.Here == "MapScene");
        Assert.Equal(Transport.ATV, State.travelTransport);
        Assert.True(hasLeft); // whoever drives away from what is left of his things has been back too
    }

    [Fact]
    public void A_kit_becomes_its_furniture()
    {
        Give((Mechanism_GreenhouseKit, 1));
        OpenMechanism(game.Build(Mechanism_GreenhouseKit).uniqueName);
        Finish();
        StayAway(60);
        // The last in the list is the one built latest, so the finished greenhouse is looked for
        // at the end.
        Assert.Equal((uint)FurnitureCompleted_Greenhouse,
            BuildingAssistant.Instance!.BuildingDataModel.GetAllBuildingItems()[^1].BuildingInventoryItem.resultItem!.ID);
        Assert.NotNull(World.Find<CraftingLayoutGarden>());
    }

    /// <summary>
    /// Picks out the parts whose amount is larger than one stack, which a single slot couldn't
    /// hold. If any are found, the failure lists them with their numbers.
    /// </summary>
    [Fact]
    public void No_slot_of_a_mechanism_asks_for_more_than_a_stack() => Assert.Empty(
        from blueprint in ItemManager.database.Crafting(BlueprintCategory.Mechanism)!.blueprints
        from part in blueprint.requiredItems
        where part.amount > part.item.maxStackSize
        select $"{part.item.name} {part.amount} > {part.item.maxStackSize}");

    private void OpenMechanism(string name) => Visit(game.Nearest<MechanismTrigger>(one => one.uniqueName == name));

    private void Board(string name) => Visit(game.Nearest<TransportTrigger>(one => one.uniqueName == name));

    /// <summary>From where he can really stand.</summary>
    private void Visit(CraftingLayoutTrigger station)
    {
        GameManager.HideInventoryWindows();
        game.Wait(.2f);
        // A station's own position may lie where nobody can walk, so the nearest walkable spot
        // within 3 is taken, and the test fails here if there is none.
        Assert.True(NavQuery.Nearest(station.Position, 3, out var spot, NavQuery.Walkable));
        game.PutHero(spot, station.Object);
        game.Use(station.Object.Need<InteractionObject>(), () => station.isInWindow);
        game.Wait(.2f);
    }

    private void FillRing()
    {
        // Gives only what each slot still lacks, so parts already put in aren't given twice and
        // the counts taken afterwards stay exact.
        foreach (var (slot, part) in Window.currentBlueprintItems.Index())
            if (Window.Lacking(slot) > 0) Give(((ItemName)part.item.ID, (int)Window.Lacking(slot)));
        game.Click("Fill");
    }

    private void Finish()
    {
        FillRing();
        game.Click("Finish");
        game.Wait(.5f);
        Assert.False(Window.window.isVisible);
    }
}
