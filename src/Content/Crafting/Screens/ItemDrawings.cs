/*
 * Gathers the figures of an item and paints them, and can also paint the item itself between
 * measuring lines. FiguresOf makes the rows from three sources: a bag's slots, a building piece's
 * traits, and the item's stats. Figures sets such rows out in a grid of cells, painting each value
 * before its title, because the title gets the width that is left.
 */
namespace Tavrel.Content.Crafting;

/// <summary>A thing as its maker sees it: measured on a sheet, and in figures.</summary>
internal static class ItemDrawings
{
    public const float FigureHeight = 46;
    private const float Apart = 8;

    /// <summary>
    /// Take cuts from the end, so the room and building rows outlast the stats when most is small.
    /// Stats without an icon or with a value of zero are dropped. Every row made here has an icon,
    /// which Figures relies on.
    /// </summary>
    public static ItemInfoRow[] FiguresOf(InventoryItemBase item, int most) => [.. RoomIn(item).Concat(OncePutUp(item)).Concat(item.stats
        .Where(own => own is { stat.icon: not null, floatValue: not 0 })
        .Select(own => new ItemInfoRow(own.stat!.statNameLocalize, own.value) { icon = own.stat.icon!.Replace("ui-", "") })).Take(most)];

    /// <summary>The slots that a bag adds.</summary>
    private static ItemInfoRow[] RoomIn(InventoryItemBase item) => item is EquippableInventoryItem { extendBySlots: > 0 and var room }
        ? [new(Translations.Format("Inventory/Room"), $"+{room}") { icon = "bag" }] : [];

    /// <summary>What a piece does for the home while it stands there.</summary>
    private static IEnumerable<ItemInfoRow> OncePutUp(InventoryItemBase item)
    {
        if (!BuildingTable.Pieces.TryGetValue((ItemName)item.ID, out var piece)) yield break;
        if (piece.Traits.Whole("box") is > 0 and var room) yield return new(Translations.Format("Inventory/Room"), $"{room}") { icon = "bag" };
        if (piece.Traits.Whole("hurts") is > 0 and var damage)
            yield return new(ItemManager.database.Hero.statDamage!.statNameLocalize, $"{damage}") { icon = "damage" };
        // The trait's text becomes part of a translation key, so a new need calls for a term of
        // its own.
        if (piece.Traits.Text("eases") is { Length: > 0 } need)
            yield return new(Translations.Format("Crafting/Eases_" + need), Translations.Format("Crafting/Slower")) { icon = need == "water" ? "water" : "food" };
    }

    /// <summary>The item with chalk lines for its width and height, which lie outside the box.</summary>
    public static void Measured(this Painter painter, InventoryItemBase item, SKRect thing)
    {
        var chalk = Palette.Chalk.Fade(.55f);
        // Each line runs through the middle of its end ticks. The ticks reach 26 below and 32 to
        // the right of the box, so a caller has to leave that much free.
        painter.Box(new(thing.Left, thing.Bottom + 17, thing.Right, thing.Bottom + 19), chalk);
        painter.Box(new(thing.Right + 23, thing.Top, thing.Right + 25, thing.Bottom), chalk);
        foreach (float x in (float[])[thing.Left, thing.Right]) painter.Box(SKRect.Create(x - 1, thing.Bottom + 10, 2, 16), chalk);
        foreach (float y in (float[])[thing.Top, thing.Bottom]) painter.Box(SKRect.Create(thing.Right + 16, y - 1, 16, 2), chalk);
        painter.ItemIcon(item.Picture, thing);
    }

    public static void Figures(this Painter painter, ItemInfoRow[] figures, SKRect box, int columns)
    {
        // One gap added to the width makes the last cell end flush with the box: 292 wide in 2
        // columns gives steps of 150 and cells of 142, and 150 + 142 = 292.
        float step = (box.Width + Apart) / columns;
        foreach (var (i, fact) in figures.Index())
        {
            var cell = SKRect.Create(box.Left + i % columns * step, box.Top + i / columns * (FigureHeight + Apart), step - Apart, FigureHeight);
            painter.Inset(cell);
            painter.Glyph(fact.icon!, cell.Left + 20, cell.MidY, 20, Palette.Thread);
            float taken = painter.Text(fact.text, cell with { Right = cell.Right - 10 }, TextStyle.Strong, Palette.Bone, Align.Right);
            PaintTitle(painter, fact.title, cell with { Left = cell.Left + 36, Right = cell.Right - 14 - taken });
        }
    }

    /// <summary>In two lines where one is too short, broken at the blank nearest the middle.</summary>
    private static void PaintTitle(Painter painter, string title, SKRect box)
    {
        var style = TextStyle.Caption with { Size = 15 };
        if (Painter.Measure(title, style) <= box.Width || !title.Contains(' '))
        {
            painter.Text(title, box, style, Palette.Dust);
            return;
        }
        // Doubling i avoids halves. In "Damage to all foes", 18 long, the blanks at 6, 9 and 13
        // score 6, 0 and 8, so it breaks after "to". Of two equals the first wins.
        int blank = Enumerable.Range(0, title.Length).Where(i => title[i] == ' ').MinBy(i => Math.Abs(2 * i - title.Length));
        painter.Text(title[..blank], box with { Top = box.MidY - 16, Bottom = box.MidY }, style with { Size = 14 }, Palette.Dust);
        painter.Text(title[(blank + 1)..], box with { Top = box.MidY, Bottom = box.MidY + 16 }, style with { Size = 14 }, Palette.Dust);
    }
}
