using Kestrin.Holdfast;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Interface;

/// <summary>Below the words, what lies in a box of the hero's own, so that he needn't open one after the other.</summary>
public sealed partial class Prompt
{
    private const int Columns = 9, MostRows = 3;
    private const float Cell = 38;

    private readonly List<ItemFace> contents = [];
    private SceneObject? looked;
    private BoxTrigger? box;
    private int seen;

    private int Rows => box == null ? 0 : Math.Clamp((contents.Count + Columns - 1) / Columns, 1, MostRows);

    private float RoomForContents => Rows == 0 ? 0 : Rows * Cell + 6;

    private float WidthOfContents => box == null || contents.Count == 0 ? 0 : Math.Min(contents.Count, Columns) * Cell;

    /// <summary>One picture for each kind, in the order of the slots.</summary>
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
        foreach (var item in open.items)
            if (item != null && item.Face() is var face && !contents.Exists(one => one.Icon == face.Icon && one.Tier == face.Tier)) contents.Add(face);
    }

    private void PaintContents(Painter painter, SKRect room)
    {
        if (contents.Count == 0)
        {
            painter.Text(Translations.Format("Hud/EmptyBox"), room, TextStyle.Caption, Palette.Ash, Align.Center);
            return;
        }
        int places = Columns * MostRows, shown = contents.Count > places ? places - 1 : contents.Count;
        float left = room.MidX - WidthOfContents / 2;
        for (int i = 0; i <= shown; i++)
        {
            var cell = SKRect.Create(left + i % Columns * Cell, room.Top + i / Columns * Cell, Cell, Cell);
            if (i < shown) painter.ItemIcon(InterfaceAssets.Pictures.InTier(contents[i].Icon, contents[i].Tier), SKRect.Inflate(cell, -3, -3));
            else if (shown < contents.Count) painter.Text($"+{contents.Count - shown}", cell, TextStyle.Key, Palette.Dust, Align.Center);
        }
    }
}
