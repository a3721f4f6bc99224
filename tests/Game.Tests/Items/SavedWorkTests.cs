using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Tests.Items;

public sealed class SavedWorkTests : IDisposable
{
    private sealed class Campfire : Component, ICraftingStation
    {
        public string uniqueName { get; set; } = "";
        public ItemCollectionBase? craftingItemsCollection { get; set; }
        public ItemCollectionBase? craftingRewardItemsCollection { get; set; }
        public uint GridSize { get; set; }
    }

    private sealed class Workbench : Component, ICraftingTable
    {
        public string uniqueName { get; set; } = "";
        public int AssemblyLines => 2;
    }

    private readonly Survivor hero = new();

    public void Dispose() => hero.Dispose();

    [Fact]
    public void A_station_keeps_its_slots_and_its_date_and_what_has_no_slot_today_waits_in_its_record()
    {
        var (fire, saver) = Fire("Camp fire", 4);
        string name = fire.uniqueName;
        // Loading a station with a bare name adds a number to it; that full name has to be passed
        // on to find the record again.
        Assert.Matches(@"^Camp fire \d{11,13}$", name);
        fire.craftingItemsCollection!.SetItem(1, ItemPieces.Restore((int)Food_RawMeat, 3, 0, 0, null));
        fire.craftingItemsCollection.SetItem(3, ItemPieces.Restore((int)Resources_Wood, 5, 0, 0, null));
        fire.craftingRewardItemsCollection!.SetItem(0, ItemPieces.Restore((int)Food_CookedMeat, 2, 0, 0, null));
        saver.SaveCraftingProgress(77);
        hero.Restart();
        Assert.Equal([3u, 5u, 2u], ObjectSaverLoader.GetSaved(name, box: false).Select(found => found.amount));
        Assert.Equal(77, PlayerPrefsExtend.GetInt(name + "_Dat"));

        (fire, saver) = Fire(name, 2);
        // With a grid of 2 the wood from slot 3 has no place. It must stay in the record through
        // the next restart, as the grid of 4 below gets it back.
        Assert.Equal([0u, 3u], Amounts(fire));
        hero.Restart();

        (fire, saver) = Fire(name, 4);
        // Fire has loaded once already, so this second load shows that the contents are not
        // doubled.
        saver.LoadBuiltObject(name);
        Assert.Equal([0u, 3u, 0u, 5u], Amounts(fire));
        Assert.Equal(77, saver.LoadCraftingProgress());
        Assert.Equal(2u, fire.craftingRewardItemsCollection!.Held.Single().currentStackSize);
        saver.Save(false);
        // Still three entries after saving: the one that had waited is not written beside its
        // restored copy.
        Assert.Equal(3, ObjectSaverLoader.GetSaved(name, box: false).Length);

        static IEnumerable<uint> Amounts(Campfire fire) => fire.craftingItemsCollection!.Select(slot => slot.item?.currentStackSize ?? 0);
    }

    [Theory]
    [InlineData("Old bench 1")]
    [InlineData("Old bench 2")]
    public void A_bench_that_is_moved_takes_the_work_of_its_lines_along(string newName)
    {
        var work = new AssemblyLine { num = 1, catID = 3, itemID = 57, dat = 1234 };
        var saver = Beside<Workbench>(bench => bench.uniqueName = "Old bench 1");
        // A line without an item does not make the bench busy.
        saver.SaveInventoryAssemblyProgress(new() { num = 0 });
        Assert.False(saver.BusyInventoryAssemblyProgress());
        saver.SaveInventoryAssemblyProgress(work);
        Assert.Equal("num=1&catID=3&ID=57&dat=1234", PlayerPrefsExtend.GetString("Old bench 1_AssemblyLine_1"));

        var moved = Beside<Workbench>(bench => bench.uniqueName = newName);
        // The old name comes with underscores and must still match "Old bench 1". The work moves
        // to the new bench's name.
        moved.RemoveInventoryAssemblyProgress("Old_bench_1");
        Assert.Equal(work, moved.LoadInventoryAssemblyProgress(1));
        Assert.True(moved.BusyInventoryAssemblyProgress());
        // When the name did not change, both savers read the same record, so the first is still
        // busy; otherwise its record has gone.
        Assert.Equal(newName == "Old bench 1", saver.BusyInventoryAssemblyProgress());
    }

    [Fact]
    public void A_sticker_stays_on_its_box_until_it_is_taken_off()
    {
        Box().SaveSticker(2, 5);
        Assert.Equal("styleID=2&stickerID=5", PlayerPrefsExtend.GetString("Container_Simple_Box_7_sticker"));
        var again = Box();
        Assert.Equal(new BoxStickerData(2, 5), again.Object.Need<BoxTrigger>().sticker);
        // A sticker ID of -1 takes the sticker off, whatever the style.
        again.SaveSticker(2, -1);
        Assert.Null(again.Object.Need<BoxTrigger>().sticker);

        static ObjectSaverLoader Box()
        {
            var saver = Beside<BoxTrigger>(box => box.uniqueName = "Simple Box 7");
            saver.LoadBuiltObject("Simple Box 7");
            return saver;
        }
    }

    /// <summary>
    /// The component is added and prepared first, so it has its name by the time the saver joins
    /// it.
    /// </summary>
    private static ObjectSaverLoader Beside<T>(Action<T> prepare) where T : Component, new() =>
        new SceneObject("Built").Add(prepare).Object.Add<ObjectSaverLoader>();

    private (Campfire, ObjectSaverLoader) Fire(string name, uint grid)
    {
        var saver = Beside<Campfire>(fire =>
        {
            fire.uniqueName = name;
            fire.GridSize = grid;
            fire.craftingItemsCollection = Slots(4);
            fire.craftingRewardItemsCollection = Slots(1);
        });
        saver.LoadBuiltObject(name);
        // One step of the world lets the station settle, which fits its four slots to the grid
        // size, before a test looks at them.
        hero.Pass(.1f);
        return (saver.Object.Need<Campfire>(), saver);

        static ItemCollectionBase Slots(uint size) =>
            new SceneObject("Slots").Add<ItemCollectionContainerCraft>(slots => slots.initialCollectionSize = size);
    }
}
