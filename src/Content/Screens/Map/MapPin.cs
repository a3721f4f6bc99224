namespace Tavrel.Content.Screens;

/// <summary>A place on the paper, with its name printed beneath and a mark of its danger. It is smaller on a map that is zoomed out.</summary>
internal class MapPin : Button
{
    private static readonly TextStyle lettering = TextStyle.Heading with { Size = 21 };
    private static readonly SKColor passing = SKColor.Parse("#3F7596"), closed = SKColor.Parse("#77705C");

    public LocationMarker marker = null!;

    /// <summary>Whether the place is only there for a while.</summary>
    public bool IsPassing;

    protected override float Bleed => 90;

    /// <summary>Whether the hero stands there.</summary>
    private bool isHere;

    protected override void Frame()
    {
        Area.Scale = OpenMap.Instance!.GlobalMapCameraController.IsFarAway ? .7f : 1;
        bool wasHere = isHere;
        isHere = marker.location.CurrentLocationMarker is { IsActiveSelf: true };
        if (isHere != wasHere) Redraw();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        var place = marker.location.GetConfiguration;
        float radius = IsSelected || IsHovered ? 32 : 28;
        SKColor face;
        if (isHere) face = Palette.RedPencil;
        else if (place.nameKey == LocationNameKey.Home) face = Palette.AmberDeep;
        else if (IsPassing) face = passing;
        else if (place.enabled) face = Palette.Webbing;
        else face = closed;
        painter.MapPin(box.MidX, box.MidY, radius, Icon!, face, place.enabled ? Palette.Bone : Palette.Dust, IsSelected);
        painter.Printed(Text, box.MidX, box.MidY + 56, lettering);
        if (marker.Mark == LocationMarker.Complexity.None) return;
        var danger = marker.Mark switch
        {
            LocationMarker.Complexity.Easy => Palette.Good,
            LocationMarker.Complexity.Normal => Palette.Energy,
            _ => Palette.Bad,
        };
        painter.MapSign("skull", box.MidX + radius * .8f, box.MidY - radius * .7f, 18, danger);
    }
}
