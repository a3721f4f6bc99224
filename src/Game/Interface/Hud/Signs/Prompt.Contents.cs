using Kestrin.Holdfast;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Interface;

/// <summary>Below the words, the best of what lies in a box of the hero's own, so that he needn't open one after the other.</summary>
public sealed partial class Prompt
{
    private const int MostShown = 5;
    private const float Cell = 44;

    private readonly List<ItemFace> contents = [];
    private SceneObject? looked;
    private BoxTrigger? box;
    private int seen;

    private float RoomForContents => box == null ? 0 : Cell + 6;

    private float WidthOfContents => box == null ? 0 : Math.Min(contents.Count, MostShown + 1) * Cell;

    /// <summary>One picture for each kind, the dearest first.</summary>
    private void LookInto(SceneObject thing)
    {
        if (looked != thing)
        {
            looked = thing;
            box = thing.GetInChildren<BoxTrigger>() is { } found && HomeStock.IsOwn(found) ? found : null;
            seen = 0;
        }
        if (box.OrNone() is not { } open) return;
        var sum = new HashCode();
        foreach (var item in open.items) sum.Add(item?.ID ?? uint.MaxValue);
        if (!Show(ref seen, sum.ToHashCode())) return;
        contents.Clear();
        foreach (var item in open.items.OfType<InventoryItemBase>().OrderByDescending(static item => item.Worth()))
            if (item.Face() is var face && !contents.Exists(one => one.Icon == face.Icon && one.Tier == face.Tier)) contents.Add(face);
    }

    private void PaintContents(Painter painter, SKRect room)
    {
        if (contents.Count == 0)
        {
            painter.Text(Translations.Format("Hud/EmptyBox"), room, TextStyle.Caption, Palette.Ash, Align.Center);
            return;
        }
        int shown = contents.Count > MostShown + 1 ? MostShown : contents.Count; // a number takes as much room as one more picture
        var cell = SKRect.Create(room.MidX - WidthOfContents / 2, room.Top, Cell, Cell);
        for (int i = 0; i < shown; i++, cell.Offset(Cell, 0))
            painter.ItemIcon(InterfaceAssets.Pictures.InTier(contents[i].Icon, contents[i].Tier), SKRect.Inflate(cell, -3, -3));
        if (shown < contents.Count) painter.Text($"+{contents.Count - shown}", cell, TextStyle.Key, Palette.Dust, Align.Center);
    }
}
