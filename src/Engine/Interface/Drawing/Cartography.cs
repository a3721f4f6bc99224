namespace Tavrel.Engine.Interface;

/// <summary>What printed maps have in common: their inks, their woods, and the wear of a sheet that has been in a pocket.</summary>
public static class Cartography
{
    public static readonly SKColor Lowland = SKColor.Parse("#B9A67A"), Upland = SKColor.Parse("#CDBD94"), Wood = SKColor.Parse("#989A66"),
        Water = SKColor.Parse("#7C9A96"), Deep = SKColor.Parse("#57787D"), Shore = SKColor.Parse("#2E474C"), Brown = SKColor.Parse("#6B4E2C"),
        Pine = SKColor.Parse("#4F5A34");

    private static readonly SKPath conifer = SKPath.ParseSvgPathData("M0-9L5 3H-5Z"), litConifer = SKPath.ParseSvgPathData("M0-9L0 3H-5Z"),
        crown = SKPath.ParseSvgPathData("M-.8 0V4H.8V0Q6 0 5.6-4T0-9-5.6-4-.8 0Z"), litCrown = SKPath.ParseSvgPathData("M0-9Q-5.6-8-5.6-4T-.8 0Q-2-5 0-9Z");

    /// <summary>An ink of the same strength, with some of the colour that something has in the world.</summary>
    public static SKColor Tinted(this SKColor ink, Vector3 colour)
    {
        const float Share = .5f;
        var lightness = new Vector3(.3f, .59f, .11f);
        var plain = new Vector3(ink.Red, ink.Green, ink.Blue);
        var coloured = colour * (Vector3.Dot(plain, lightness) / MathF.Max(Vector3.Dot(colour, lightness), .05f));
        var mixed = Vector3.Clamp(Vector3.Lerp(plain, coloured, Share), Vector3.Zero, new(255));
        return new((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z);
    }

    /// <summary>A tree of twelve lines' height.</summary>
    /// <param name="leaves">Their ink; without one, that of pines.</param>
    public static void Tree(SKCanvas c, float x, float y, float scale, SKPaint paint, float ink = .72f, SKColor? leaves = null, bool isBroad = false)
    {
        var (tree, litHalf) = isBroad ? (crown, litCrown) : (conifer, litConifer);
        var pine = leaves ?? Pine;
        c.Save();
        c.Translate(x, y);
        c.Scale(scale);
        paint.Color = pine.Mix(Brown, .2f).Fade(ink);
        c.DrawPath(tree, paint);
        paint.Color = pine.Mix(Lowland, .5f).Fade(ink + .08f);
        c.DrawPath(litHalf, paint);
        c.Restore();
    }

    /// <summary>A sheet of which nothing is known yet.</summary>
    public static void Blank(Painter painter, SKRect box) => painter.Baked("blank map", box, 0, static (c, area, _) =>
    {
        c.DrawColor(Upland);
        Grid(c, area.Width, area.Height, 160);
        Wear(c, area.Width, area.Height, area.Width / 3, area.Width / 3);
    });

    /// <summary>A survey grid.</summary>
    public static void Grid(SKCanvas c, float width, float height, float step)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Brown.Fade(.16f) };
        for (float x = step; x < width; x += step) c.DrawRect(SKRect.Create(x, 0, 1, height), paint);
        for (float y = step / 2; y < height; y += step) c.DrawRect(SKRect.Create(0, y, width, 1), paint);
    }

    /// <summary>Creases, stains, and edges that have darkened.</summary>
    public static void Wear(SKCanvas c, float width, float height, float firstFold, float foldStep)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Black };
        for (float x = firstFold; x < width; x += foldStep) Cover(new(x - 46, 0, x + 46, height), Fold(new(x - 46, 0), new(x + 46, 0)));
        Cover(new(0, height / 2 - 46, width, height / 2 + 46), Fold(new(0, height / 2 - 46), new(0, height / 2 + 46)));
        var whole = new SKRect(0, 0, width, height);
        Cover(whole, Textures.Stains.WithLocalMatrix(SKMatrix.CreateScale(2.3f, 2.3f)));
        Cover(whole, SKShader.CreateRadialGradient(new(width / 2, height / 2), MathF.Max(width, height) * .55f,
            [Palette.Clear, Palette.Print.Fade(.5f)], [.5f, 1], SKShaderTileMode.Clamp));

        void Cover(SKRect area, SKShader shader)
        {
            using (paint.Shader = shader) c.DrawRect(area, paint);
        }
    }

    private static SKShader Fold(SKPoint from, SKPoint to) => SKShader.CreateLinearGradient(from, to,
        [Brown.Fade(0), Brown.Fade(.20f), SKColors.White.Fade(.15f), SKColors.White.Fade(0)], [0, .485f, .515f, 1], SKShaderTileMode.Clamp);
}
