/*
 * Builds a closable panel of ten slots, the first four filled. Each slot carries a Place, which
 * takes part in both ends of a drag: it offers its item when the drag begins and swaps items when
 * something is dropped on it.
 */
namespace Tavrel.Content.Places;

/// <summary>A window with slots whose things can be dragged about.</summary>
internal static class SlotWindow
{
    private sealed class Place : Component, IDragSource, IDropTarget
    {
        private Slot Slot => Object.Need<Slot>();

        public void DragBegan(PointerEvent pointer) => pointer.Carried = Slot.Item;
        public void Dragged(PointerEvent pointer) { }
        public void DragEnded(PointerEvent pointer) { }

        public void Dropped(PointerEvent pointer)
        {
            // Both items are read before either is written, so nothing is lost. An empty slot
            // simply receives the item and leaves null behind, and a drag that did not start at a
            // slot is ignored.
            if (pointer.Dragged?.Get<Slot>() is { } other) (other.Item, Slot.Item) = (Slot.Item, other.Item);
        }
    }

    public static void Build()
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var window = canvas.Put<Panel>("SlotWindow", panel => panel.Title = "Things to drag");
        window.Area.Place(Side.TopLeft, 32, -150, 528, 330);
        window.AddClose(() => window.Object.SetActive(false));
        var grid = window.Put<Grid>("Slots", grid => grid.Columns = 5);
        grid.Object.Area().Fill(left: 28, top: 96, right: 28, bottom: 28);
        ItemFace?[] things = [new("axe", "Axe", Tier: 2, Wear: 0.6f), new("log", "Logs", Count: 20), new("bandage", "Bandage", Count: 3),
            new("boiled-water", "Water")];
        // Slots 5 to 10 lie past the end of the array and get null.
        for (int i = 0; i < 10; i++)
            grid.Put<Slot>($"Slot {i + 1}", slot => slot.Item = things.ElementAtOrDefault(i)).Object.Add<Place>();
    }
}
