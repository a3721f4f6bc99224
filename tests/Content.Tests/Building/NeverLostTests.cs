/*
 * Checks that buildings and their contents survive damaged records, full bags, restarts and
 * crashes. The game runs on disk here, so that Crash and Restart have stored data to come back to.
 * Tests change the house, save or deliberately don't, bring the game down and compare what stands
 * afterwards with what they noted before.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Building;

public sealed class NeverLostTests() : AtHome(onDisk: true)
{
    [Fact]
    public void An_unreadable_record_comes_back_from_the_copy_and_one_without_a_blueprint_is_kept()
    {
        Put("Box", 18, 3);
        PlayerPrefsExtend.Save();
        var stored = BuildingCollection.Load();
        // No blueprint has this name, so the record can't be built. It goes into the stored
        // collection directly, past Builder.
        stored.buildingItems.Add(new() { blueprintName = "Gone", uniqueName = "Gone 1", cellI = 3, cellJ = 3 });
        stored.Save();
        game.Restart();
        // Saving after the restart writes back what the game has loaded. Had the loader dropped
        // the unknown record, it would be lost now; so one more building stands than in the first
        // house, but two more records are stored.
        PlayerPrefsExtend.Save();
        Assert.Equal(FirstHouse + 1, Builder.GetAllBuldingsCount());
        Assert.Equal(FirstHouse + 2, BuildingCollection.Load().buildingItems.Count);

        // Overwrites the stored text and flushes it, so that the crash can't undo the damage. The
        // next start must report the error and still find the added box.
        Preferences.SetText(BuildingCollection.StoredUnder, "rubbish");
        Preferences.Flush();
        game.Crash();
        game.ExpectError("buildingCollection_Damaged");
        Assert.Equal(FirstHouse + 1, Builder.GetAllBuldingsCount());
    }

    [Fact]
    public void A_kit_that_is_taken_up_gives_back_what_was_laid_into_it_if_the_bag_has_room()
    {
        var kit = Put(InventoryManager.GetFurnitureBlueprints().First(kit => kit.resultItem!.ID == (uint)Mechanism_GreenhouseKit).name, 24, 24);
        var built = Builder.Drawn(kit)!;
        var ring = built.buildingItemGO.Need<MechanismTrigger>().craftingItemsCollection;
        ring.SetItem(0, ItemPieces.Of(Resources_Glass, 3));
        Builder.currentBuildingItemGameObject = built;
        // AddItem returns false once nothing more fits, which ends the loop with a full bag.
        // Taking up the kit must then leave the glass in its ring.
        while (InventoryManager.AddItem(Resources_Rope)) { }
        Builder.PutBackInInventoryCurrentBuildingItemGameObject();
        Assert.Equal(3u, ring.GetItemCount((uint)Resources_Glass));

        InventoryManager.RemoveAllItemsInventory();
        Builder.PutBackInInventoryCurrentBuildingItemGameObject();
        Assert.Equal(1, Playthrough.Count(Mechanism_GreenhouseKit));
        Assert.Equal(3, Playthrough.Count(Resources_Glass));

        game.Restart();
        Assert.Equal(3, Playthrough.Count(Resources_Glass));
        // A new kit on the same cell must start empty; otherwise the three pieces of glass would
        // exist both in the bag and in the kit.
        kit = Put(InventoryManager.GetFurnitureBlueprints().First(kit => kit.resultItem!.ID == (uint)Mechanism_GreenhouseKit).name, 24, 24);
        Assert.Empty(Builder.Drawn(kit)!.buildingItemGO.Need<MechanismTrigger>().craftingItemsCollection.Held);
    }

    [Fact]
    public void The_card_of_a_part_says_how_much_of_it_a_kit_at_home_has_also_elsewhere()
    {
        var kit = Put(InventoryManager.GetFurnitureBlueprints().First(kit => kit.resultItem!.ID == (uint)Mechanism_GreenhouseKit).name, 24, 24);
        var thing = Builder.Drawn(kit)!.buildingItemGO;
        thing.Need<MechanismTrigger>().craftingItemsCollection.SetItem(0, ItemPieces.Of(Resources_Glass, 3));
        // Stores the ring's contents now, because after the restart in another level the card has
        // to count them without the kit being drawn. The 4 of 40 are 3 in the kit and 1 in the
        // bag.
        thing.Need<ObjectSaverLoader>().Save(anyway: true);
        Playthrough.Give(Resources_Glass);
        Assert.Contains("Greenhouse 4/40", PartUses.Of(ItemManager.database[Resources_Glass]));

        game.Restart("LevelRocksEasy");
        Assert.Contains("Greenhouse 4/40", PartUses.Of(ItemManager.database[Resources_Glass]));
        Assert.True(OpenKits.Lack((uint)Resources_Glass));
    }

    [Fact]
    public void Whatever_is_done_to_the_house_and_whenever_the_power_fails_every_box_keeps_its_contents()
    {
        // The fixed seed repeats the same sequence of actions on every run, so a failing step can
        // be reached again.
        var random = new Random(14);
        // The expected state: the unique name of each stocked box with the number of ropes in its
        // first slot. The actions below must not change it, so entries are added but not removed.
        var ropes = new Dictionary<string, uint>();
        for (int step = 0; step < 90; step++)
        {
            if (!Builder.isBuildingMode) UIAssistant.Instance!.OpenBuildingWnd(false, BuildingInventoryType.BuildingInventoryTypes.Furniture);
            Builder.ResetCurrentBuildingItem();
            var boxes = Home.GetBuiltFurniture().FindAll(item => item.BuildingInventoryItem.improveName == "Box");
            var box = Builder.currentBuildingItemGameObject = Builder.Drawn(boxes[random.Next(boxes.Count)])!;
            switch (random.Next(7))
            {
                case 0:
                    Builder.currentBuildingItemGameObject = null;
                    // Gives the step a floor cell of its own: step 25 yields column 2 + 1 = 3 and
                    // row 2 + 2 = 4. The last step, 89, reaches column 7 and row 9.
                    Put("Floor", 2 + step % 12, 2 + step / 12);
                    Playthrough.Give(Furniture_Box);
                    Builder.SetCurrentBuildingItem(Blueprint("Box"), true, BuildingAssistant.BuildingModes.Create);
                    // Placing may fail. Only after a success is the last item of the list the new
                    // box, and only then may it be stocked and recorded.
                    if (Builder.PlaceBuildingItem()) Stock(Home.GetAllBuildingItems()[^1]);
                    break;
                case 1 or 2:
                    Builder.MoveCurrentBuildingItemGameObject();
                    Builder.InitCell(Builder.grid[random.Next(Builder.grid.Count)], true, false);
                    // In about half the cases the box is left hanging in mid-move, and the reset
                    // at the start of the next step has to bring it back with its contents.
                    if (random.Next(2) == 0) Builder.PlaceBuildingItem();
                    break;
                case 3:
                    // Tops up the materials so that a lack of them doesn't keep the upgrade from
                    // happening.
                    if (Playthrough.Count(Resources_WoodPlank) < 6) Playthrough.Give(Resources_WoodPlank, 6);
                    if (Playthrough.Count(Resources_Nails) < 4) Playthrough.Give(Resources_Nails, 4);
                    Builder.ImproveCurrentBuildingItemGameObject();
                    break;
                case 4:
                    if (!ropes.ContainsKey(box.buildingItem.uniqueName)) Stock(box.buildingItem);
                    Builder.DamageBuildings();
                    Builder.RepairBuildings();
                    break;
                case 5:
                    // Tried only on a box with recorded ropes. Its entry stays, so the check after
                    // the next crash demands that the box still stands with them.
                    if (ropes.ContainsKey(box.buildingItem.uniqueName)) Builder.PutBackInInventoryCurrentBuildingItemGameObject();
                    break;
                default:
                    Builder.RemoveBuildingItemGameObject(Home.GetAllConstructions().LastOrDefault() is { } wall ? Builder.Drawn(wall) : null);
                    break;
            }

            if (step % 10 != 9) game.Step();
            else
            {
                PlayerPrefsExtend.Save();
                Builder.ResetCurrentBuildingItem();
                // Picks up a stocked box, or the one in the hall while none is recorded, so that
                // the crash strikes during a move.
                Builder.currentBuildingItemGameObject = Builder.Drawn(Named(ropes.Keys.FirstOrDefault(HallBox)));
                Builder.MoveCurrentBuildingItemGameObject();
                // Alternates two cases: at steps 9, 29, 49, 69 and 89 the half-finished move is
                // itself saved before the crash, at 19, 39, 59 and 79 the last save precedes the
                // move.
                if (step % 20 == 9) PlayerPrefsExtend.Save();
                game.Crash();
                Assert.All(ropes, held => Assert.Equal(held.Value, BoxOf(Named(held.Key)).items[0]!.currentStackSize));
            }
        }
        // Guards against an empty success: with few boxes stocked, the checks after the crashes
        // would prove little.
        Assert.True(ropes.Count > 5);

        // Draws 2 to 14 ropes, as the upper bound is exclusive. The assignment inside the argument
        // records the number before Fill puts it into the box.
        void Stock(BuildingItem item) => Fill(BoxOf(item), Resources_Rope, ropes[item.uniqueName] = (uint)random.Next(2, 15));
    }
}
