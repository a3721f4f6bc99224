using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Building;

/// <summary>The stickers for boxes. Each is a stencil of squares from stickers.tsv, drawn alike in the window and on the box.</summary>
[ContentModule]
internal static class Stickers
{
    private const float SizeOnBox = 0.44f;

    private static readonly Dictionary<(int Style, int Sticker), Model> models = [];

    public static void Register() => Catalogue.Add<BoxStickerStyle[]>(BoxStickerStyle.All, () =>
    [
        Style(1, "Stencil", 0, "Game", Paper, Charcoal), Style(2, "AirMail", 5, "Game", Navy, Linen), Style(3, "Registered", 10, "Game", Red, Flame),
        Style(4, "Paper", 0, "BP_S1_Stickers_Free", Sacking, Navy), Style(5, "Gold", 0, "BP_S1_Stickers_Premium", Brass, Charcoal),
    ]);

    public static void Draw(Painter painter, SKRect box, BoxStickerData? sticker)
    {
        if (sticker is null || BoxStickerStyle.Find(sticker.styleID) is not { } style) return;
        painter.Box(box, Colour(style.paper), Corner.Small);
        foreach (var (x, y, side) in Squares(sticker))
            painter.Box(SKRect.Create(box.Left + x * box.Width, box.Top + y * box.Height, side * box.Width + 0.5f, side * box.Height + 0.5f),
                Colour(style.ink));
    }

    /// <summary>The sticker's model, flat, with its top to the back of the box. None for one that no longer exists.</summary>
    public static Model? ModelOf(BoxStickerData? stored)
    {
        if (stored is null || BoxStickerStyle.Find(stored.styleID) is not { } style || style.Sticker(stored.stickerID) is not { } sticker)
            return null;
        if (models.TryGetValue((style.styleID, sticker.stickerID), out var known)) return known;
        return models[(style.styleID, sticker.stickerID)] = new(() =>
        {
            var kit = new MeshKit().Paint(style.paper, 0).Box(default, new(SizeOnBox, 0.012f, SizeOnBox)).Paint(style.ink, 0);
            foreach (var (x, y, side) in Squares(sticker))
                kit.Box(new Vector3(0.5f - x - side / 2, 0, y + side / 2 - 0.5f) * SizeOnBox, new(side * SizeOnBox, 0.02f, side * SizeOnBox));
            return kit;
        });
    }

    /// <summary>The inked squares from the upper left, as shares of the sticker, with a margin of one square.</summary>
    private static IEnumerable<(float X, float Y, float Side)> Squares(BoxStickerData sticker) =>
        from row in sticker.sticker.Index()
        from square in row.Item.Index()
        let side = 1f / (sticker.sticker.Length + 2)
        where square.Item == '#'
        select ((square.Index + 1) * side, (row.Index + 1) * side, side);

    private static BoxStickerStyle Style(int id, string title, int price, string key, Vector3 paper, Vector3 ink) =>
        new(id, title, price, key, paper, ink,
        [.. Table.ReadAll("stickers.tsv")
            .Select(row => new BoxStickerData(id, row.Whole("id")) { title = row["title"], sticker = row["picture"].Split(' ') })]);

    private static SKColor Colour(Vector3 paint) => new((byte)(paint.X * 255), (byte)(paint.Y * 255), (byte)(paint.Z * 255));
}

/// <summary>Keeps a box's sticker on its model.</summary>
internal sealed class StickerLook : Component
{
    private BoxStickerData? shown;

    public BoxTrigger Box = null!;
    public Prop Sticker = null!;

    protected override void Frame()
    {
        if (!ReferenceEquals(shown, Box.sticker)) Sticker.Model = Stickers.ModelOf(shown = Box.sticker);
    }
}
