namespace Tavrel.Game.Building;

/// <summary>A sign for a box at home. One that is read from a box's record has only its two ids.</summary>
public sealed record BoxStickerData(int styleID, int stickerID)
{
    public string title { get; init; } = "";

    /// <summary>The sticker's picture, row by row from the top; '#' is ink.</summary>
    public string[] sticker { get; init; } = [];
}

/// <param name="price">In gold.</param>
/// <param name="key">"Game" for a style that is always offered; else the key of the stored flag that unlocks it.</param>
public sealed record BoxStickerStyle(int styleID, string title, int price, string key, Vector3 paper, Vector3 ink, BoxStickerData[] stickers)
{
    /// <summary>The catalogue's key of the array of all styles.</summary>
    public const string All = "BoxStickers";

    public static BoxStickerStyle[] Styles => Catalogue.Find<BoxStickerStyle[]>(All) ?? [];

    public static BoxStickerStyle? Find(int styleID) => Array.Find(Styles, style => style.styleID == styleID);

    public BoxStickerData? Sticker(int stickerID) => Array.Find(stickers, sticker => sticker.stickerID == stickerID);
}
