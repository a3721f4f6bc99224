namespace Tavrel.Game.Locations.Minimap;

/// <summary>Paints the map, turned as the camera is: round about the hero, or the whole place in a rectangle.</summary>
public sealed class MapView : Face
{
    /// <summary>Painting more often than this can't be told from a smooth glide.</summary>
    private const float SecondsBetweenPaintings = 1 / 30f;
    private const float Rim = 9, MetresToTheRim = 19, Margin = 36, PulseSeconds = 2;

    private static readonly (string Term, float Yaw)[] compass = [("Hud/North", 0), ("Hud/East", 90), ("Hud/South", 180), ("Hud/West", 270)];

    private (GroundPlan? Plan, float Up, SKSize Size, Vector3 Centre, float Scale) fit;
    private int shown = -1;
    private double paintedAt;
    private bool pulses;

    public MapCanvasController map = null!;
    public bool ShowsAll;

    protected override float Bleed => ShowsAll ? 2 : 12;

    protected override void Frame()
    {
        if (map.Version == shown && !pulses || GameTime.RealNow - paintedAt < SecondsBetweenPaintings) return;
        (shown, paintedAt) = (map.Version, GameTime.RealNow);
        Redraw();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        var middle = new Vector2(box.MidX, box.MidY);
        float radius = box.Width / 2 - Rim;
        var (centre, scale) = ShowsAll ? Fit(box.Size) : (map.playerLastPosition, radius / MetresToTheRim);
        if (!ShowsAll) painter.Disc(box);
        PaintGround(painter.Canvas, box, centre, scale, radius);
        if (!ShowsAll) PaintCompass(painter, middle, radius - 13);

        pulses = false;
        for (int i = 0; i < map.AllMarkers.Count; i++)
        {
            var marker = map.AllMarkers[i];
            if (!marker.isVisible()) continue;
            var at = map.Offset(centre, marker.LastPosition) * scale;
            float reach = radius - marker.markerSize / 2 - 2;
            if (ShowsAll && !box.Contains(middle.X + at.X, middle.Y + at.Y)) continue;
            if (!ShowsAll && at.Length() > reach)
            {
                if (!marker.NotDisable) continue;
                at *= reach / at.Length();
            }
            PaintMarker(painter, marker, middle + at);
        }
        var hero = middle + map.Offset(centre, map.playerLastPosition) * scale;
        painter.MapArrow(hero.X, hero.Y, 24, map.Heading - map.Up);
    }

    private void PaintGround(SKCanvas canvas, SKRect box, Vector3 centre, float scale, float radius)
    {
        if (map.Ground is not { } ground) return;
        int before = canvas.Save();
        canvas.ClipRect(box);
        canvas.Translate(box.MidX, box.MidY);
        canvas.RotateDegrees(-map.Up);
        canvas.Scale(scale, -scale);
        canvas.Translate(-centre.X, -centre.Z);
        if (ShowsAll) canvas.DrawPaint(ground.Paint);
        else canvas.DrawCircle(centre.X, centre.Z, radius / scale, ground.Paint);
        canvas.RestoreToCount(before);
    }

    private void PaintMarker(Painter painter, MapMarker marker, Vector2 at)
    {
        if (marker.markerSprite is { } icon) painter.MapSign(icon, at.X, at.Y, marker.markerSize, marker.Color);
        else if (marker.markerSizeY > 0)
            painter.MapBar(at.X, at.Y, marker.markerSize, marker.markerSizeY, Turn.Yaw(marker.Object.Forward) - map.Up, marker.Color);
        else painter.MapDot(at.X, at.Y, marker.markerSize, marker.Color);
        if (!marker.isAnimated) return;
        pulses = true;
        float grown = (float)(GameTime.RealNow / PulseSeconds % 1), half = 5 + 10 * grown;
        painter.Frame(new(at.X - half, at.Y - half, at.X + half, at.Y + half), marker.Color.Fade(1 - grown), 2, half);
    }

    private void PaintCompass(Painter painter, Vector2 middle, float radius)
    {
        foreach (var (term, yaw) in compass)
        {
            var (sin, cos) = MathF.SinCos((yaw - map.Up) * Turn.Degree);
            float x = middle.X + sin * radius, baseline = Painter.Baseline(middle.Y - cos * radius, TextStyle.Key);
            painter.TextOnWorld(Translations.Find(term) ?? "", x, baseline, TextStyle.Key, yaw == 0 ? Palette.AmberLit : Palette.Dust, Align.Center);
        }
    }

    /// <summary>The middle and the scale at which all that can be reached is in sight.</summary>
    private (Vector3 Centre, float Scale) Fit(SKSize size)
    {
        if (map.Ground is not { Open.Count: > 0 } plan) return (map.playerLastPosition, 12);
        if (fit.Plan == plan && fit.Up == map.Up && fit.Size == size) return (fit.Centre, fit.Scale);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var at in plan.Open.Select(point => map.Offset(default, point))) (low, high) = (Vector2.Min(low, at), Vector2.Max(high, at));
        Vector2 middle = (low + high) / 2, scales = (new Vector2(size.Width, size.Height) - new Vector2(2 * Margin)) / (high - low + Vector2.One);
        var centre = Vector3.Transform(new Vector3(middle.X, 0, -middle.Y), Turn.Of(map.Up));
        fit = (plan, map.Up, size, centre, MathF.Min(16, MathF.Min(scales.X, scales.Y)));
        return (fit.Centre, fit.Scale);
    }
}
