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

    /// <summary>Whether something in the bag can be put away; unknown after every change.</summary>
    private bool? hasToStore;

    /// <summary>A task asks for what lies in it, and nothing has been put in since it was opened.</summary>
    private bool comesToTake;

    public Panel panel = null!;
    public SlotGrid slots = null!;
    public ScrollView scroll = null!;
    public Button upgradeButton = null!, stickerButton = null!;
    public Button takeAll = null!, putAll = null!, putAway = null!;
    public Func<Ratio, BagLayout> layouts = null!;

    private BoxUI Box => (BoxUI)slots.collection;

    public void OnUpgradeButton() => UpgradeDialog.Open(Box.window, Box.uniqueName, Box.itemID);

    public void OnStickerButton() => BoxStickerManager.Instance?.OpenWindow(Box.oSL!, Box.itemID);

    protected override void Created()
    {
        Box.Changed += Forget;
        Box.OnAddedItem += (_, _, _) => comesToTake = false;
        foreach (var bag in InventoryManager.GetLootToCollections()) bag.Changed += Forget;

        void Forget() => hasToStore = null;
    }

    protected override void SwitchedOn()
    {
        hasToStore = null;
        comesToTake = Box.Held.Any(item => Box.IsAskedFor((ItemName)item.ID));
        scroll.ScrollPosition = 1;
        stickerButton.Object.Parent!.SetActive(Box.isBox);

        upgradeButton.Object.SetActive(Box.isBox && UpgradeDialog.NextLevel(Box.itemID) != null);
        LateFrame();
    }

    protected override void LateFrame()
    {
        if (panel.Term != Box.title) panel.Term = Box.title;

        putAll.IsUsable = !Box.isLoot && Box.takesThings && !InventoryManager.IsInventoryEmpty;
        if (Box.IsStore && !comesToTake) OfferToStore();
        else OfferToTake();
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

    /// <summary>Whoever says yes at his own box puts away what he can spare, and then goes on. To take all out has a key of its own.</summary>
    private void OfferToStore()
    {
        bool isNeeded = hasToStore ??= Box.CanPutAway;
        Offer(putAway, isNeeded ? "Bag/Stow" : "Hud/Close", ButtonKind.Main, GameKeys.Interact,
            isNeeded ? Controls.Actions.Shown(GameKeys.PutAway) : Key.None);
        putAway.Object.Need<Tooltip>().Enabled = isNeeded;
        Offer(takeAll, "Bag/TakeAll", ButtonKind.Plain, "", Key.R);
        putAway.IsUsable = true;
        takeAll.IsUsable = Box.HasSomething;
    }

    private void OfferToTake()
    {
        Offer(putAway, "Bag/Stow", ButtonKind.Plain, GameKeys.PutAway, Key.None);
        putAway.Object.Need<Tooltip>().Enabled = true;
        Offer(takeAll, Box.HasSomething ? "Bag/TakeAll" : "Hud/Close", ButtonKind.Main, GameKeys.TakeAll, Key.R);
        putAway.IsUsable = putAll.IsUsable;
        takeAll.IsUsable = true;
    }

    private static void Offer(Button button, string term, ButtonKind kind, string action, Key key)
    {
        if (button.Term != term) button.Term = term;
        (button.Kind, button.Action, button.Key) = (kind, action, key);
    }
}
