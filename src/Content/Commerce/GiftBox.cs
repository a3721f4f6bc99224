/*
 * Puts a factory into the catalogue under the popup's template; the factory builds the panel, its
 * row of cells and its button, and hands them to the popup it returns.
 */
namespace Tavrel.Content.Commerce;

/// <summary>What the airline sends to seat 14C.</summary>
[ContentModule]
internal static class GiftBox
{
    private const int Cells = 9;

    public static void Register() => Catalogue.Add(GiftBoxPopup.Template, () =>
    {
        // The width follows from the number of cells, so the row fits with Gap.Inside left on both
        // sides.
        float width = Sizes.Slots(Cells) + 2 * Gap.Inside;
        var popup = Popup.Make<GiftBoxPopup>("GiftBoxPopup", "GiftBox/Title", "gift", width, 380);
        popup.pack = Pack.pack_74_1;
        var panel = popup.Object.Need<Panel>();
        panel.Words("GiftBox/Words");
        var row = panel.Put<Row>("Items", row => { row.Spacing = Sizes.SlotGap; row.Alignment = Side.Center; });
        row.Pack();
        row.Area.At(Gap.Inside, 186, Sizes.Slots(Cells), Sizes.Slot);
        // Names count from 1, array places from 0: "Cell 1" is items_9[0].
        popup.items_9 = [.. Enumerable.Range(1, Cells).Select(cell => StoreTiles.PutCell(row, $"Cell {cell}", Sizes.Slot))];
        panel.Buttons().MainButton("Take", "Store/Take", popup.OnClickTake);
        return popup.Object;
    });
}
