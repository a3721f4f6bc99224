namespace Tavrel.Content.Screens;

/// <summary>
/// A place on the paper, with its name printed beneath and its grade. It is smaller on a map that is zoomed out. Where the strap below would
/// hide the name, it stands above, and at the sides of the screen the name moves inwards. A pin that is itself under a strap or the open card has none.
/// </summary>
internal class MapPin : Button
{
    private static readonly TextStyle lettering = TextStyle.Heading with { Size = 21 };
    private static readonly SKColor passing = SKColor.Parse("#3F7596"), closed = SKColor.Parse("#77705C");

    public LocationMarker marker = null!;

    /// <summary>Its landmark, by the name of a <see cref="Sketches">drawing</see>.</summary>
    public string Landmark = "";

    /// <summary>Whether the place is only there for a while.</summary>
    public bool IsPassing;

    protected override float Bleed => 90 + MathF.Abs(inwards);

    private const float NameBelow = 56, NameAbove = 40, Letters = 8;

    /// <summary>Half the width of a name, or of the words below it, with some paper beside them.</summary>
    private const float HalfAName = 108;

    /// <summary>What is left of the grade's colour once nobody dangerous is there.</summary>
    private const float Past = .55f;

    /// <summary>From the pin's middle to the lower edge of the words on how long the place stays as it is.</summary>
    private const float WordsBelow = 113;

    /// <summary>Those words, which are gone where the strap would cut them.</summary>
    public ElementGroup? words;

    /// <summary>Whether the hero stands there.</summary>
    private bool isHere;

    /// <summary>From the pin's middle down to its name; none while there is no room for it.</summary>
    private float? name = NameBelow;

    /// <summary>From there to the right, for a pin near the side of the screen.</summary>
    private float inwards;

    protected override void Frame()
    {
        Area.Scale = OpenMap.Instance!.GlobalMapCameraController.IsFarAway ? .7f : 1;
        bool wasHere = isHere;
        isHere = marker.location.CurrentLocationMarker is { IsActiveSelf: true };
        if (isHere != wasHere) Redraw();
        Show(ref name, WhereNameFits());
        if (Show(ref inwards, WayInwards()) && words?.Object.Area() is { } below) below.AnchoredPosition = below.AnchoredPosition with { X = inwards };
        words?.Opacity = name == NameBelow && !IsCrowded && Area.BoxIn(Object.Parent!.Need<Area>()).MidY - WordsBelow * Area.Scale >= MapHud.Shelf ? 1 : 0;
    }

    private bool HasWordsAbove => isHere || marker.location.GetConfiguration.HoldsRemains || Object.Get<MapTaskSign>() is { Caption.IsActiveSelf: true };

    /// <summary>Another pin, or what stands over it, lies where those words would be.</summary>
    private bool IsCrowded
    {
        get
        {
            const float Aside = 180, BelowAPin = 140, BelowASign = 185;
            if (words is not { IsActive: true }) return false;
            var map = Object.Parent!.Need<Area>();
            var own = Area.BoxIn(map);
            var pins = Object.Parent!.Children;
            for (int i = 0; i < pins.Count; i++)
            {
                var neighbour = pins[i];
                if (neighbour == Object || !neighbour.IsActiveSelf || neighbour.Get<MapPin>() is not { } pin) continue;
                var other = pin.Area.BoxIn(map);
                float up = (own.MidY - other.MidY) / Area.Scale;
                if (up is <= 0 or > BelowASign || MathF.Abs(own.MidX - other.MidX) > Aside * Area.Scale) continue;
                if (up < BelowAPin || pin.HasWordsAbove) return true;
            }
            return false;
        }
    }

    private float? WhereNameFits()
    {
        if (Area.Canvas is not { } canvas || Object.Parent?.Get<Area>() is not { } map) return NameBelow;
        float up = Area.BoxIn(map).MidY;
        if (up < MapHud.Shelf || up > canvas.Room.Y - MapHud.UnderTheStrap) return null;
        float across = Area.BoxIn(map).MidX, half = Area.Size.X / 2;
        if (across < -half || across > canvas.Room.X + half) return null;
        if (MapStatus.Instance?.LocationWindow is { IsActive: true } card && card.Object.Area().Contains(Area.ToScreen(Area.Size / 2))) return null;
        if (up - (NameBelow + Letters) * Area.Scale >= MapHud.Shelf) return NameBelow;
        return HasWordsAbove ? null : -NameAbove;
    }

    private float WayInwards()
    {
        if (Area.Canvas is not { } canvas || Object.Parent?.Get<Area>() is not { } map) return 0;
        float at = Area.BoxIn(map).MidX, half = HalfAName * Area.Scale, way = Math.Clamp(at, half, canvas.Room.X - half) - at;
        return name == null ? 0 : MathF.Round(way / Area.Scale);
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        var place = marker.location.GetConfiguration;
        var rest = PlaceCard.RestIn(place);
        bool isFinished = rest is { Enemies: 0, Boxes: 0 };
        float radius = IsSelected || IsHovered ? 38 : 35;
        SKColor face;
        if (isHere) face = Palette.RedPencil;
        else if (place.nameKey == LocationNameKey.Home) face = Palette.AmberDeep;
        else if (isFinished) face = closed;
        else if (IsPassing) face = passing;
        else if (place.enabled) face = Palette.Webbing;
        else face = closed;
        painter.MapDisc(box.MidX, box.MidY, radius, face, IsSelected);
        painter.Baked((Landmark, IsFaint: isFinished || !place.enabled), SKRect.Create(box.MidX - radius, box.MidY - radius, radius * 2, radius * 2), 4, DrawLandmark);
        if (name is { } down) painter.Printed(Text, box.MidX + inwards, box.MidY + down, lettering);
        if (marker.Mark == LocationMarker.Complexity.None) return;
        var color = marker.Mark switch
        {
            LocationMarker.Complexity.Easy => Palette.Good,
            LocationMarker.Complexity.Normal => Palette.Energy,
            _ => Palette.Bad,
        };
        painter.MapFigure(GradeOf(marker.Mark), box.MidX + radius * .8f, box.MidY - radius * .7f, 22, rest is { Enemies: 0 } ? color.Fade(Past) : color);
    }

    /// <summary>In Roman figures. It belongs to the place; how dangerous that is for the hero as he is now, the card tells in hits.</summary>
    public static string GradeOf(LocationMarker.Complexity mark) => new('I', (int)mark);

    /// <summary>On pale paper within the rim, a little over it.</summary>
    private static void DrawLandmark(SKCanvas canvas, SKRect area, (string Drawing, bool IsFaint) look)
    {
        const float Rim = 4.5f, Size = 1 / 62f;
        float radius = area.Width / 2;
        using var paper = new SKPaint { IsAntialias = true, Color = Palette.Paper.Mix(Palette.Bone, .5f) };
        canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        canvas.DrawCircle(0, 0, radius - Rim, paper);
        canvas.Save();
        canvas.Scale(radius * Size);
        canvas.Translate(0, 3);
        Sketches.Draw(new(canvas), look.Drawing);
        canvas.Restore();
        paper.Color = closed.Fade(.55f);
        if (look.IsFaint) canvas.DrawCircle(0, 0, radius - Rim, paper);
        canvas.Restore();
    }
}
