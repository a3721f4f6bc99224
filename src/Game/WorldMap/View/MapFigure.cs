namespace GlobalMap;

/// <summary>A counter that moves over the map. Its icon looks the way that its <see cref="MapLabel"/> is going.</summary>
public sealed class MapFigure : Graphic
{
    private float lastX;
    private bool facesLeft;

    public SKColor Face = Palette.Amber, Ink = Palette.Ink;

    public MapFigure() => TakesPointer = false;

    public string Icon { get; set => Show(ref field, value); } = "walk";

    protected override float Bleed => 16;

    protected override void Frame()
    {
        float x = Object.GetInParent<MapLabel>()?.Follows?.Position.X ?? 0;
        if (x != lastX) Show(ref facesLeft, x < lastX);
        lastX = x;
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Canvas.Save();
        if (facesLeft) painter.Canvas.Scale(-1, 1, box.MidX, box.MidY);
        painter.MapPin(box.MidX, box.MidY, box.Width / 2, Icon, Face, Ink, chosen: false);
        painter.Canvas.Restore();
    }
}
