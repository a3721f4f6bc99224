/*
 * Base for tests that play on the building plot: it starts a Playthrough for the test, ends it on
 * Dispose and offers short ways to pieces, boxes and the pointer. A piece exists twice, as a
 * BuildingItem in Home and as an object in the scene, which Builder.Drawn finds. Builder and Home
 * are looked up at each use, so they do not cling to an instance from before a restart.
 */
using Cell = Tavrel.Game.Building.Cell;

namespace Tavrel.Content.Tests.Building;

public abstract class AtHome : IDisposable
{
    protected const string HallBox = "Simple Box 1616514671720";

    /// <summary>How many pieces stand at the start of a new game.</summary>
    protected static readonly int FirstHouse = Table.ReadAll("first-house.tsv").Count();

    private protected readonly Playthrough game;

    protected AtHome(bool onDisk = false) => game = new(onDisk: onDisk);

    protected static BuildingAssistant Builder => BuildingAssistant.Instance!;
    protected static BuildingModel Home => Builder.BuildingDataModel;

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static CraftingBlueprint Blueprint(string name) => InventoryManager.GetBuildingBlueprint(name)!;

    /// <summary>
    /// Single throws when no piece or more than one bears the name.
    /// </summary>
    protected static BuildingItem Named(string uniqueName) => Home.GetAllBuildingItems().Single(item => item.uniqueName == uniqueName);

    protected static BoxTrigger BoxOf(BuildingItem item) => Builder.Drawn(item)!.buildingItemGO.Need<BoxTrigger>();

    protected static void Fill(BoxTrigger box, ItemName item, uint amount)
    {
        box.AddItem((int)item, amount);
        box.ChangedBoxCollection();
    }

    /// <summary>Without the window, and without paying.</summary>
    protected static BuildingItem Put(string name, int i, int j, Cell.Positions side = Cell.Positions.Left)
    {
        // The unique name joins name and cell: a Bed at 17, 8 becomes "Bed 178". The side is left
        // out, so several walls on one cell share a name and cannot be found with Named.
        var item = new BuildingItem($"{name} {i}{j}", Blueprint(name), new(i, j, side), 0, 9999);
        Home.AddItemToCollection(item);
        Builder.DrawBuildedItem(item);
        return item;
    }

    protected void Open(BuildingItem item)
    {
        var thing = Builder.Drawn(item)!.buildingItemGO;
        // The hero is set down one unit in front of the piece, so that using it needs no long
        // walk.
        game.PutHero(thing.Position + new Vector3(0, 0, -1), thing);
        game.Use(thing.Need<InteractionObject>(), () => InventoryWindow.Instance!.window.isVisible);
    }

    protected void PointAt(Vector3 place)
    {
        Controls.MovePointer(Camera.Main!.ToScreen(place));
        // Gives the game time to notice where the pointer is; ClickAt relies on this before it
        // presses the button.
        game.Wait(0.1f);
    }

    protected void ClickAt(Vector3 place)
    {
        PointAt(place);
        game.Press(Key.MouseLeft);
    }
}
