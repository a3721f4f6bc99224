/*
 * Sets the stage for tests of the bag: a running game, a hero stripped of his belongings, and
 * short helpers to put things into slots, wear them, open boxes and read back what lies where.
 * Slots count from 1 in the helpers and from 0 in the collections beneath, and the helpers
 * convert. Some helpers call the game's classes directly, others go through keys and the pointer
 * by way of the playthrough.
 */
namespace Tavrel.Content.Tests.Bag;

/// <summary>A hero at home with nothing on, and a player in front of his bag.</summary>
public abstract class AtTheBag : IDisposable
{
    protected const ItemName Wood = ItemName.Resources_Wood, Rope = ItemName.Resources_Rope, Bananas = ItemName.Food_Bananas,
        Axe = ItemName.Weapons_FireAxe, Machete = ItemName.Weapons_Machete, Mask = ItemName.Clothes_GasMask, MilitaryHelmet = ItemName.Clothes_MilitaryHelmet,
        SmallPack = ItemName.Clothes_RegularBackpack, LargePack = ItemName.Clothes_MilitaryBackpack;

    /// <summary>
    /// Created before the constructor's body runs, so the game already stands when the belongings
    /// are taken away.
    /// </summary>
    private protected readonly Playthrough game = new();

    protected AtTheBag()
    {
        Belongings.LoseAll();
        // Notices are kept in the order shown, so Said[^1] is the latest.
        InventoryNoticeMessage.Shown += notice => Said.Add(notice.text);
    }

    protected static InventoryWindow Window => InventoryWindow.Instance!;
    protected static InventoryUI Bag => Window.inventory;
    protected static BoxUI Box => InventoryManager.instance!.box!;
    protected List<string> Said { get; } = [];

    public void Dispose() => game.Dispose();

    protected static ItemName? Worn(EquipmentName place) => (ItemName?)InventoryManager.GetCurrentEquippableItem(place)?.ID;

    /// <param name="slot">From 1, as the slots on the screen are named.</param>
    protected static InventoryItemBase Put(uint slot, ItemName name, uint count = 1)
    {
        var item = ItemPieces.Of(name, count);
        Assert.True(Bag.SetItem(slot - 1, item));
        return item;
    }

    /// <summary>
    /// Goes by way of slot 1, so tests wear things before they put anything there.
    /// </summary>
    protected static void Wear(ItemName name) => Assert.Equal(1, Put(1, name).Use());

    /// <summary>The places that a worn pack adds.</summary>
    protected static uint RoomOf(ItemName pack) => ((EquippableInventoryItem)ItemManager.database[pack]).extendBySlots;

    /// <summary>
    /// Fills only the empty slots, with full stacks, so that what already lies in the bag stays and
    /// no more rope fits on top.
    /// </summary>
    protected static void FillBag()
    {
        for (uint i = 0; i < Bag.collectionSize; i++)
            if (Bag[i].item is null) Put(i + 1, Rope, ItemManager.database[Rope].maxStackSize);
    }

    /// <summary>
    /// Null means an empty slot, which lets a test compare thing and count in one assertion.
    /// </summary>
    protected static (ItemName, uint)? In(ItemCollectionBase collection, uint slot) =>
        collection[slot - 1].item is { } item ? ((ItemName)item.ID, item.currentStackSize) : null;

    protected void Open()
    {
        game.Press(GameKeys.Bag);
        Assert.True(game.Sees("Inventory/Slot 1"));
    }

    protected BoxTrigger OpenBox(int size, params (ItemName Name, uint Count)[] things) => OpenBox(size, isLoot: false, things);

    protected BoxTrigger Find(params (ItemName Name, uint Count)[] things) => OpenBox(10, isLoot: true, things);

    /// <summary>
    /// Stocks the box before it is used, then waits until its first slot can be seen, so a test may
    /// click at once.
    /// </summary>
    private BoxTrigger OpenBox(int size, bool isLoot, (ItemName Name, uint Count)[] things)
    {
        var box = new SceneObject("Crate").Add<BoxTrigger>(box => (box.BoxSize, box.isLoot, box.FirstCheck) = (size, isLoot, true));
        foreach (var (name, count) in things) box.AddItem((int)name, count);
        game.Step();
        box.OnTriggerUsed(null);
        game.Until(() => game.Sees("Box/Slot 1"), 1);
        return box;
    }

    /// <summary>Long enough for the next click to be no second one, and for a dialog to come or go.</summary>
    protected void Pause() => game.Wait(.4f);

    protected void WithShift(string deed)
    {
        Controls.Press(Key.Shift);
        game.Do(deed);
        Controls.Release(Key.Shift);
    }
}
