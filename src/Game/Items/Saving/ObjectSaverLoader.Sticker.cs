/*
 * Keeps a box's sticker in a small record beside that of its contents; SaveSticker writes it and
 * shows it at once, and ShowSticker reads it back through GetSticker.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>The sticker on a built box.</summary>
public partial class ObjectSaverLoader
{
    public string saveNameSticker => saveName + "_sticker";

    /// <param name="stickerID">-1 takes it off.</param>
    public void SaveSticker(int styleID, int stickerID)
    {
        if (container is null || saveName.Length == 0) return;
        Write(saveNameSticker, $"styleID={styleID}&stickerID={stickerID}");
        ShowSticker();
    }

    public BoxStickerData? GetSticker()
    {
        string record = PlayerPrefsExtend.GetString(saveNameSticker);
        // Without a record, styleID reads as -1 and the result is null; "styleID=2&stickerID=-1"
        // still gives data, which ShowSticker turns into null.
        return Field(record, "styleID") is >= 0 and var style ? new(style, Field(record, "stickerID")) : null;
    }

    public void ShowSticker() => Object.Get<BoxTrigger>()?.sticker = GetSticker() is { stickerID: >= 0 } chosen ? chosen : null;
}
