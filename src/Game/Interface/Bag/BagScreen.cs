using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>
/// The bag as the player sees it: the hero at the left, his things in the middle, an open box at the right.
/// It follows the windows of the collections, and the shape of the screen.
/// </summary>
public sealed class BagScreen : Component
{
    private const int FewestBoxRows = 2;

    private (Vector2 Window, uint BoxSize) arranged;
    private (int Filled, int Places) bagCount, boxCount;

    /// <summary>All of it; on while the bag is open.</summary>
    public SceneObject content = null!;
    public Panel bagPanel = null!, boxPanel = null!;
    public SlotGrid bagSlots = null!, boxSlots = null!;
    public ScrollView boxScroll = null!;
    public Func<Ratio, BagLayout> layouts = null!;

    private static InventoryWindow Bag => InventoryWindow.Instance!;
    private BoxUI Box => (BoxUI)boxSlots.collection;

    /// <summary>Where the keys begin: at what is chosen, or else at what was opened.</summary>
    public Control? First() => (Bag.selected ?? (Box.window.isVisible ? boxSlots : bagSlots).First)?.face;

    protected override void Started() => InterfaceSystem.Current.Prewarm(isShown =>
    {
        if (Bag.window.isVisible) return;
        boxPanel.Object.SetActive(isShown);
        content.SetActive(isShown);
        Arrange(Box.collectionSize); // without a box it is as small as the boxes of the wild
    });

    protected override void LateFrame()
    {
        bool isOpen = Bag.window.isVisible, isNew = isOpen && !content.IsActiveSelf;
        if (isOpen != content.IsActiveSelf) ItemSounds.Play(isOpen ? ItemSounds.Opened : ItemSounds.Closed);
        if (isNew) boxScroll.ScrollPosition = 1;
        boxPanel.Object.SetActive(Box.window.isVisible);
        content.SetActive(isOpen);
        if (!isOpen) return;
        if (isNew || arranged != (InterfaceSystem.Current.WindowSize, Box.collectionSize)) Arrange(Box.collectionSize);
        if (boxPanel.Term != Box.title) boxPanel.Term = Box.title;
        Count(bagPanel, bagSlots.collection, ref bagCount);
        Count(boxPanel, Box, ref boxCount);
        if (Controls.UsesGamepad && InterfaceSystem.Current.Focus is { Current: null } focus && focus.TopWindow == content) First()?.Focus();
    }

    private void Arrange(uint boxSize)
    {
        arranged = (InterfaceSystem.Current.WindowSize, boxSize);
        var layout = layouts(GameManager.GetRatio());
        Object.Need<Canvas>().Reference = layout.Reference;
        int columns = boxSlots.Object.Need<Grid>().Columns = boxSize > BagLayout.Columns * layout.BoxRows ? layout.MostBoxColumns : BagLayout.Columns;
        int rows = Math.Clamp(((int)boxSize + columns - 1) / columns, FewestBoxRows, layout.BoxRows);
        boxPanel.Area.Size = new(Sizes.Slots(columns) + 2 * Gap.Inside, Sizes.Slots(rows) + BagLayout.AroundBoxSlots);
    }

    private static void Count(Panel panel, ItemCollectionBase collection, ref (int Filled, int Places) shown)
    {
        var now = (Filled: 0, Places: (int)collection.collectionSize);
        for (uint i = 0; i < now.Places; i++)
            if (collection[i].item != null) now.Filled++;
        if (now != shown) panel.Note = $"{now.Filled} / {now.Places}";
        shown = now;
    }
}

/// <summary>How the bag's screen uses a window of one shape.</summary>
/// <param name="Reference">The measures that always fit.</param>
/// <param name="MostBoxColumns">For a box that would otherwise have to be scrolled.</param>
/// <param name="BoxRows">As many are in sight at once; the rest is scrolled to.</param>
public readonly record struct BagLayout(Vector2 Reference, int MostBoxColumns, int BoxRows)
{
    public const int Columns = 5;

    /// <summary>The strap above the box's slots and the button below them.</summary>
    public const float AroundBoxSlots = 96 + 20 + Sizes.Button + Gap.Inside;
}
