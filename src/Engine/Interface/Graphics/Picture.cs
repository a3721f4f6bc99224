namespace Tavrel.Engine.Interface;

public enum PictureStyle
{
    /// <summary>As it is, or through a colour.</summary>
    Plain,

    /// <summary>With the rim, the light and the wear that all items share.</summary>
    Item,

    /// <summary>Only its shape.</summary>
    Silhouette,

    /// <summary>Cut out against the ground.</summary>
    Person,
}

/// <summary>A picture by its key, or a plain coloured field without one.</summary>
public sealed class Picture : Graphic
{
    private string? image;
    private SKColor? color;
    private PictureStyle style;
    private float filled = 1, corner;
    private bool keepsAspect = true, covers;

    /// <summary>The picture's key in <see cref="InterfaceAssets.Pictures"/>.</summary>
    public string? Image
    {
        get => image;
        set => Show(ref image, value);
    }

    /// <summary>Tints the picture; its opacity lets the ground shine through.</summary>
    public SKColor? Color
    {
        get => color;
        set => Show(ref color, value);
    }

    public PictureStyle Style
    {
        get => style;
        set => Show(ref style, value);
    }

    /// <summary>The part that is shown, from 0 to 1.</summary>
    public float Filled
    {
        get => filled;
        set => Show(ref filled, Math.Clamp(value, 0, 1));
    }

    /// <summary>Keeps its shape inside the rectangle instead of being stretched.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Show(ref keepsAspect, value);
    }

    /// <summary>Keeps its shape, but fills all of the rectangle and reaches beyond it where it must.</summary>
    public bool Covers
    {
        get => covers;
        set => Show(ref covers, value);
    }

    /// <summary>Rounds the corners of a plain field.</summary>
    public float Corner
    {
        get => corner;
        set => Show(ref corner, value);
    }

    protected internal override float Bleed => style is PictureStyle.Item or PictureStyle.Person ? 8 : 0;

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (filled <= 0 || image is null && color is null) return;
        painter.Canvas.Save();
        if (filled < 1)
            painter.Canvas.ClipRect(new(box.Left, box.Top, box.Left + box.Width * filled, box.Bottom));
        if (image is null) painter.Box(box, color!.Value, corner);
        else PaintImage(painter, image, keepsAspect ? Fitted(box, InterfaceAssets.Pictures.Shape(image)) : box);
        painter.Canvas.Restore();
    }

    private void PaintImage(Painter painter, string key, SKRect box)
    {
        float opacity = (color?.Alpha ?? 255) / 255f;
        switch (style)
        {
            case PictureStyle.Item: painter.ItemIcon(key, box, opacity); break;
            case PictureStyle.Person: painter.Person(key, box, color ?? SKColors.White); break;
            case PictureStyle.Silhouette: painter.Silhouette(key, box, color ?? Palette.Ink); break;
            case PictureStyle.Plain when color is { } tint && tint.WithAlpha(255) != SKColors.White: painter.Tinted(key, box, tint); break;
            default: painter.Picture(key, box, opacity); break;
        }
    }

    private SKRect Fitted(SKRect box, float shape)
    {
        float width = covers ? MathF.Max(box.Width, box.Height * shape) : MathF.Min(box.Width, box.Height * shape), height = width / shape;
        return SKRect.Create(box.MidX - width / 2, box.MidY - height / 2, width, height);
    }
}
