namespace Tavrel.Engine.Interface;

/// <summary>Paints whatever a function draws, for what no other face can show: a small map, a wheel of fortune.</summary>
/// <remarks>Call <see cref="Graphic.Redraw"/> when it would draw something else.</remarks>
public sealed class CustomGraphic : Graphic
{
    /// <summary>Gets the rectangle from the upper left corner of the canvas.</summary>
    public Action<Painter, SKRect>? Draw { get; set; }

    /// <summary>How far the drawing reaches beyond the rectangle.</summary>
    public float Reach
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Object != null) Area.Redraw();
        }
    } = 12;

    protected internal override float Bleed => Reach;

    protected internal override void Paint(Painter painter, SKRect box) => Draw?.Invoke(painter, box);
}
