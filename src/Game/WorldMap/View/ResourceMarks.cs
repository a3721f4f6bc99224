/*
 * Paints the kinds in equal columns across the box, each a picture with its row of dots to the
 * right. The levels come in through Levels, and Paint reads them anew for each column, so nothing
 * else is kept between paintings.
 */
using Kestrin.Holdfast;

namespace GlobalMap;

/// <summary>What a place yields: a picture of each kind, with as many of three dots as there is of it.</summary>
public sealed class ResourceMarks : Graphic
{
    private const int Most = 3;
    private const float Picture = 40, Dot = 5, Step = 16;

    private static readonly ItemName[] kinds =
        [ItemName.Resources_Wood, ItemName.Resources_Sandstone, ItemName.Resources_SteelBar, ItemName.Furniture_Box];

    public ResourceMarks() => TakesPointer = false;

    /// <summary>
    /// The order matches kinds, since Paint pairs the two by index; a kind added there alone would
    /// show the level of Loot.
    /// </summary>
    public (int Wood, int Rock, int Steel, int Loot) Levels { get; set => Show(ref field, value); }

    protected override void Paint(Painter painter, SKRect box)
    {
        float width = box.Width / kinds.Length;
        for (int i = 0; i < kinds.Length; i++)
        {
            int level = i switch { 0 => Levels.Wood, 1 => Levels.Rock, 2 => Levels.Steel, _ => Levels.Loot };
            float left = box.Left + i * width;
            painter.ItemIcon(ItemManager.database[kinds[i]].icon, SKRect.Create(left, box.MidY - Picture / 2, Picture, Picture), level > 0 ? 1 : .3f);
            // With left at 0 the dots begin at 48, 64 and 80 and are 10 wide, so a column narrower
            // than 90 runs into the next.
            for (int n = 0; n < Most; n++)
                painter.Box(SKRect.Create(left + Picture + 8 + n * Step, box.MidY - Dot, 2 * Dot, 2 * Dot),
                    n < level ? Palette.AmberLit : Palette.Ash.Fade(.32f), Dot);
        }
    }
}
