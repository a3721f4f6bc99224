/*
 * Takes a range of items from the database and paints them in a grid, which is saved as one
 * picture. Draw sizes the sheet from the number of items, and the nested Paint fills it from the
 * start, each item with its slot, number and name. Paint runs on both sides of Decorations.Finish,
 * and what is saved is the second pass.
 */
using Tavrel.Content;

namespace Tavrel.Bench;

/// <summary>Draws every item as it lies in a slot, its picture 48 pixels wide: at that size it has to be told from its neighbours.</summary>
internal static class ItemSheet
{
    private const int CellWidth = 104, CellHeight = 100;
    /// <summary>
    /// Scaled so that the slot less 22 of its own units comes out at 48 pixels.
    /// </summary>
    private const float Slot = 48f / (Sizes.Slot - 22) * Sizes.Slot;

    private static readonly TextStyle small = new(11, FontWeight.Medium);

    public static void Draw(string file, int first, int count)
    {
        World.Begin();
        GameContent.Register();
        var items = ItemManager.database.items.Skip(first).Take(count).ToArray();
        int columns = (int)Math.Ceiling(Math.Sqrt(items.Length * 1.4));
        // Rows are rounded up: 100 items give 12 columns and (100 + 11) / 12 = 9 rows, so 1248 x
        // 900 pixels.
        var size = new SKImageInfo(columns * CellWidth, (items.Length + columns - 1) / columns * CellHeight);
        using var sheet = SKSurface.Create(size);
        Paint();
        InterfaceAssets.Decorations.Finish(); // the first time only orders the pictures
        Paint();

        // A bare file name has no directory part to create, hence the full path first.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var picture = sheet.Snapshot();
        File.WriteAllBytes(file, picture.Encode().ToArray());
        Console.WriteLine($"{items.Length} items: {file}");

        void Paint()
        {
            // Wipes the first pass, or the second would be blended over it.
            sheet.Canvas.Clear(Palette.Canvas);
            var painter = new Painter().On(sheet.Canvas, 1, size.Width, size.Height);
            foreach (var (place, item) in items.Index())
            {
                float middle = (place % columns + 0.5f) * CellWidth, top = place / columns * CellHeight + 8;
                painter.Slot(SKRect.Create(middle - Slot / 2, top, Slot, Slot), item.Face() with { Wears = false });
                painter.Text($"{item.ID}", middle - Slot / 2 - 2, top + 12, small with { Size = 9 }, Palette.Dust, Align.Right);
                var line = SKRect.Create(middle - CellWidth / 2 + 1, top + Slot + 2, CellWidth - 2, 16);
                painter.Text(item.nameLocalize, line, small, Palette.Bone, Align.Center);
            }
        }
    }
}
