using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>The side panel of an open box. It follows the box's size and the shape of the screen.</summary>
public sealed class BoxPanel : Component
{
    private const int FewestRows = 2;

    private (Vector2 Window, uint Size)? arranged;

    public Panel panel = null!;
    public SlotGrid slots = null!;
    public ScrollView scroll = null!;
    public Button upgradeButton = null!, stickerButton = null!;
    public Button takeAll = null!, putAll = null!, putAway = null!;
    public Func<Ratio, BagLayout> layouts = null!;

    private BoxUI Box => (BoxUI)slots.collection;

    public void OnUpgradeButton() => UpgradeDialog.Open(Box.window, Box.uniqueName, Box.itemID);

    public void OnStickerButton() => BoxStickerManager.Instance?.OpenWindow(Box.oSL!, Box.itemID);

    protected override void SwitchedOn()
    {
        scroll.ScrollPosition = 1;
        stickerButton.Object.Parent!.SetActive(Box.isBox);

        upgradeButton.Object.SetActive(Box.isBox && UpgradeDialog.NextLevel(Box.itemID) != null);
        LateFrame();
    }

    protected override void LateFrame()
    {
        if (panel.Term != Box.title) panel.Term = Box.title;

        // Nobody who says yes means to empty his stores at home. Where nothing is left, he means to go on.
        bool isStore = Scenes.Active.Name == nameof(SceneName.Home) && !Box.isLoot && Box.takesThings;
        (takeAll.Kind, takeAll.Action) = isStore && Box.HasSomething ? (ButtonKind.Plain, "") : (ButtonKind.Main, GameKeys.TakeAll);
        string term = Box.HasSomething ? "Bag/TakeAll" : "Hud/Close";
        if (takeAll.Term != term) takeAll.Term = term;
        putAll.IsUsable = putAway.IsUsable = !Box.isLoot && Box.takesThings && !InventoryManager.IsInventoryEmpty;
        var now = (InterfaceSystem.Current.WindowSize, Box.collectionSize);
        if (arranged == now) return;
        arranged = now;
        var layout = layouts(GameManager.GetRatio());
        int size = (int)Box.collectionSize;
        int columns = size > BagLayout.Columns * layout.BoxRows ? layout.MostBoxColumns : BagLayout.Columns;
        slots.Object.Need<Grid>().Columns = columns;
        int rows = Math.Clamp((size + columns - 1) / columns, FewestRows, layout.BoxRows);
        panel.Area.Size = new(Sizes.Slots(columns) + 2 * Gap.Inside, Sizes.Slots(rows) + BagLayout.AroundBoxSlots);
    }
}
