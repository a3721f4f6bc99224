namespace Tavrel.Content.Screens;

/// <summary>The table, and on it the part of the <see cref="PaperMap"/> that the camera sees, with the names that are printed on it.</summary>
internal sealed class MapSheet : Graphic
{
    /// <summary>Pixels of the finished picture to a measure of the paper.</summary>
    private const float Resolution = 1.4f;

    /// <summary>How broad a plank of the table is.</summary>
    private const int Plank = 210;

    private static readonly Lazy<SKImage> paper = new(Print);
    private static readonly SKColor wood = SKColor.Parse("#4A3021"), gap = SKColor.Parse("#24170F");
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private static readonly TextStyle island = TextStyle.Display with { Size = 34 };

    private static readonly (string Term, Vector2 At, TextStyle Style, float Ink)[] names =
    [
        ("Map/LittleLull", new(560, 270), island, .55f), ("Map/GreatLull", new(1690, 205), island, .55f),
        ("Map/Rift", new(1530, 330), TextStyle.Overline, .8f), ("Map/Ferry", new(1010, 1316), TextStyle.Overline, .8f),
        ("Map/Bay", new(1480, 1120), TextStyle.Overline, .8f), ("Map/Sheet", new(1800, 1330), TextStyle.Title, .9f),
    ];

    private static readonly (string Term, string Icon, Vector2 At)[] landmarks =
        [.. Chart.Spots.Where(spot => spot.Kind == "printed").Select(spot => ("Destinations_Name/" + spot.Key, spot.Row["icon"], spot.Points[0]))];

    /// <summary>The paper's upper left corner from the middle of the canvas, and its scale.</summary>
    private (Vector2 Corner, float Scale) view;

    /// <summary>Units of the canvas to a measure of the paper.</summary>
    public static float PaperScale => GlobalMap.GlobalMap.Instance!.GlobalMapCameraController.Zoom / Chart.PaperPerUnit;

    /// <summary>The paper takes a second to print. Other cores do it behind the loading screen; without a screen, nobody does.</summary>
    public static void PrintAhead() => InterfaceSystem.Current.Prewarm(static _ =>
    {
        if (!paper.IsValueCreated) Task.Run(static () => paper.Value);
    });

    /// <summary>Whether the paper is there to be cut up.</summary>
    public static bool IsPrinted => paper.IsValueCreated;

    /// <summary>What the paper shows round a place, which is ringed in red, with the names of its neighbours.</summary>
    public static void DrawPart(Painter painter, SKRect box, Vector2 middle)
    {
        const float Rim = 44;
        Vector2 size = new(box.Width, box.Height), whole = new(Relief.Width, Relief.Height);
        var corner = Vector2.Clamp(middle - size / 2, Vector2.Zero, whole - size);
        var part = SKRect.Create(corner.X * Resolution, corner.Y * Resolution, size.X * Resolution, size.Y * Resolution);
        using var cut = new SKPaint { IsAntialias = true };
        painter.Canvas.DrawImage(paper.Value, part, box, smooth, cut);
        foreach (var spot in Chart.Spots)
        {
            var at = spot.Points[0] - corner;
            bool isSeen = at.X > Rim && at.Y > Rim && at.X < size.X - Rim && at.Y < size.Y - Rim;
            if (spot.Points[0] != middle && !(isSeen && spot is { Kind: "fixed", Quests: [] })) continue;
            at += new Vector2(box.Left, box.Top);
            painter.Glyph(spot.Row["icon"], at.X, at.Y, 24, Palette.Print);
            string name = Translations.Format("Destinations_Name/" + spot.Key);
            painter.Text(name, at.X, at.Y + 42, TextStyle.Caption with { Slanted = true }, Palette.Print, Align.Center);
        }
        var place = new Vector2(box.Left, box.Top) + middle - corner;
        foreach (float aside in (ReadOnlySpan<float>)[0, 3])
            painter.Frame(SKRect.Create(place.X - 34 + aside, place.Y - 26 - aside, 68, 52), Palette.RedPencil.Fade(.85f), 3, 26);
    }

    /// <summary>Planks from bank to bank, or only from the western one.</summary>
    public static void DrawBridge(Painter painter, SKRect box, bool isWhole)
    {
        float scale = PaperScale, half = 48 * scale;
        var deck = new SKRect(box.MidX - half, box.MidY - 6 * scale, box.MidX + (isWhole ? half : 0), box.MidY + 6 * scale);
        painter.Canvas.Save();
        painter.Canvas.RotateDegrees(-5, box.MidX, box.MidY);
        painter.Box(SKRect.Inflate(deck, 0, 2), Palette.Print);
        for (float x = deck.Left + scale; x < deck.Right - 4 * scale; x += 8 * scale)
            painter.Box(new(x, deck.Top, x + 6 * scale, deck.Bottom), Palette.Paper);
        painter.Canvas.Restore();
    }

    protected override void LateFrame() =>
        Show(ref view, (GlobalMap.GlobalMap.Instance!.GlobalMapCameraController.ToCanvas(Chart.OnMap(Vector2.Zero)), PaperScale));

    protected override void Paint(Painter painter, SKRect box)
    {
        var corner = new Vector2(box.MidX + view.Corner.X, box.MidY - view.Corner.Y);
        var sheet = SKRect.Create(corner.X, corner.Y, Relief.Width * view.Scale, Relief.Height * view.Scale);
        if (!sheet.Contains(box))
        {
            Table(painter, box, corner, view.Scale);
            painter.Frame(sheet, Palette.Ink.Fade(.35f), 22, 6);
            painter.Frame(sheet, Palette.Ink.Fade(.5f), 10, 4);
        }
        painter.Canvas.DrawImage(paper.Value, sheet, smooth);
        foreach (var (term, point, style, ink) in names)
        {
            var at = corner + point * view.Scale;
            if (at.Y - style.Size < box.Top + MapHud.UnderTheStrap || at.Y + style.Size > box.Bottom - MapHud.Shelf) continue; // half a name is none
            painter.Text(Translations.Format(term), at.X, at.Y, style, Palette.Print.Fade(ink), Align.Center);
        }
        foreach (var (term, icon, point) in landmarks)
        {
            var at = corner + point * view.Scale;
            painter.Glyph(icon, at.X, at.Y, 22, Palette.Print.Fade(.8f));
            painter.Text(Translations.Format(term), at.X, at.Y + 30, TextStyle.Caption with { Slanted = true }, Palette.Print, Align.Center);
        }
        var rose = corner + new Vector2(1800, 1330) * view.Scale;
        painter.Glyph("north", rose.X + 210, rose.Y - 12, 64, Palette.Print);
    }

    /// <summary>The planks of the counter that the map lies on. They move along with it.</summary>
    private static void Table(Painter painter, SKRect box, Vector2 corner, float scale)
    {
        int first = (int)MathF.Floor((box.Top - corner.Y) / (Plank * scale)), last = (int)MathF.Floor((box.Bottom - corner.Y) / (Plank * scale));
        for (int i = first; i <= last; i++)
        {
            float top = corner.Y + i * Plank * scale, height = Plank * scale;
            int kind = i & 3;
            painter.Box(SKRect.Create(box.Left, top, box.Width, height + 1), wood.Mix(gap, kind * .11f));
            for (int grain = 1; grain < 6; grain++)
                painter.Box(SKRect.Create(box.Left, top + height * (grain + kind * .13f) / 6.5f, box.Width, 1 + (grain + kind) % 3), gap.Fade(.22f));
            painter.Box(SKRect.Create(box.Left, top, box.Width, 3), gap);
        }
    }

    private static SKImage Print()
    {
        var size = new SKImageInfo((int)(Relief.Width * Resolution), (int)(Relief.Height * Resolution)).WithAlphaType(SKAlphaType.Opaque);
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(Resolution);
        PaperMap.Draw(surface.Canvas);
        return surface.Snapshot();
    }
}
