namespace Tavrel.Game.Locations;

/// <summary>Paints the map, turned as the camera is: round about the hero, or the whole place in a rectangle.</summary>
public sealed class MapView : Graphic
{
    private const float Rim = 9, MetresToTheRim = 19, Margin = 40, LargestScale = 30, LargeSigns = 1.6f, PulseSeconds = 2, RoseSize = 76;

    /// <summary>The ranks of names: landmarks always have theirs, and all others only where they hide nothing.</summary>
    private const int Landmark = 0, Ranks = 5;

    private const int RoundsOfMakingWay = 3;

    /// <summary>How near to a sign the pointer has to be.</summary>
    private const float Pointed = 16;

    /// <summary>What matters at any distance waits so far from the edge of the sheet.</summary>
    private const float AtTheEdge = 24;

    /// <summary>Two of one name as near as this share it: a hut, and the way to look into it.</summary>
    private const float OneName = 110;

    private static readonly (string Term, float Yaw)[] compass = [("Hud/North", 0), ("Hud/East", 90), ("Hud/South", 180), ("Hud/West", 270)];

    /// <summary>Land that would be printed smaller than this is cut off where the sheet ends, which then follows the hero.</summary>
    private const float LeastScale = 7.2f;

    private static readonly TextStyle lettering = TextStyle.Heading with { Size = 21 };

    private readonly SKRoundRect window = new();
    private readonly List<(string Name, Vector2 At, int Rank)> named = [];
    private readonly List<SKRect> taken = [];
    private (GroundPlan? Plan, float Up, SKRect Box, float Pixels) fitted;
    private TurnedPlan? ground;

    /// <summary>Units of the canvas to a metre.</summary>
    private float scale;
    private int shown = -1;
    private double paintedAt;
    private Vector2 pointer;
    private bool pulses;

    public MapCanvasController map = null!;
    public bool ShowsAll;

    /// <summary>So much of the sheet's left side is kept free of the place, and shows what lies around it.</summary>
    public float Aside;

    protected override float Bleed => ShowsAll ? 2 : 12;

    /// <summary>The small one glides; on the large one little moves, and there is much to paint.</summary>
    private float SecondsBetweenPaintings => ShowsAll ? .1f : .03f;

    protected override void Destroyed()
    {
        ground?.Dispose();
        window.Dispose();
    }

    protected override void Frame()
    {
        bool isPointedAnew = ShowsAll && pointer != Controls.Pointer;
        if (map.Version == shown && !pulses && !isPointedAnew || GameTime.RealNow - paintedAt < SecondsBetweenPaintings) return;
        shown = map.Version;
        pointer = Controls.Pointer;
        paintedAt = GameTime.RealNow;
        Redraw();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        Fit(box, painter.Scale);
        var sheet = box;
        box.Left += Aside;
        var middle = new Vector2(box.MidX, box.MidY);
        float radius = box.Width / 2 - Rim;
        var centre = map.OnMap(map.playerLastPosition);
        if (ShowsAll && ground != null) centre = WithinTheLand(centre, new Vector2(box.Width, box.Height) / scale / 2, ground.Part);
        if (!ShowsAll) painter.Disc(box);
        ground?.Draw(painter.Canvas, middle + (new Vector2(ground.Part.Left, ground.Part.Top) - centre) * scale, window);
        if (!ShowsAll) PaintCompass(painter, middle, radius - 13);

        pulses = false;
        named.Clear();
        taken.Clear();
        (string Name, Vector2 At)? pointed = null;
        float nearest = Pointed;
        var point = Area.ToLocal(pointer);
        point = new(sheet.Left + point.X, sheet.Bottom - point.Y);
        for (int i = 0; i < map.AllMarkers.Count; i++)
        {
            var marker = map.AllMarkers[i];
            if (!marker.isVisible() || marker.title != null && !ShowsAll) continue;
            var at = (map.OnMap(marker.LastPosition) - centre) * scale;
            float reach = radius - marker.markerSize / 2 - 2;
            if (ShowsAll && !box.Contains(middle.X + at.X, middle.Y + at.Y))
            {
                if (!marker.NotDisable || marker.title != null) continue;
                var reached = new Vector2(box.Width, box.Height) / 2 - new Vector2(AtTheEdge);
                at = Vector2.Clamp(at, -reached, reached);
            }
            if (!ShowsAll && at.Length() > reach)
            {
                if (!marker.NotDisable) continue;
                at *= reach / at.Length();
            }
            at += middle;
            PaintMarker(painter, marker, at);
            if (marker.IsFollowed) PaintWayTo(painter, marker, at, middle + (map.OnMap(map.playerLastPosition) - centre) * scale);
            if (!ShowsAll || marker.title != null) continue;
            if (!marker.IsOneOfMany) Call(marker.Caption, at, marker.IsAlwaysNamed ? Landmark : RankOf(marker));
            if (Vector2.Distance(at, point) is var away && away < nearest && marker.Caption is { } name) (pointed, nearest) = ((name, at), away);
        }
        var hero = middle + (map.OnMap(map.playerLastPosition) - centre) * scale;
        Take(hero, 24);
        var rose = new Vector2(sheet.Right - RoseSize / 2 - 20, sheet.Top + RoseSize / 2 + 20);
        if (ShowsAll) Take(rose, RoseSize);
        if (pointed is { } its) named.RemoveAll(other => other.At == its.At);
        PaintLandmarks(painter, box);
        for (int rank = Landmark + 1; rank < Ranks; rank++)
            foreach (var (name, at, itsRank) in named) if (itsRank == rank) PaintName(painter, name, at, box);
        painter.MapArrow(hero.X, hero.Y, ShowsAll ? 46 : 24, map.Heading - map.Up);
        if (ShowsAll) PaintRose(painter, rose);
        if (pointed is { } one) PaintPointed(painter, one.Name, one.At, box);
    }

    /// <summary>In a corner of the sheet, and turned as the sheet is.</summary>
    private void PaintRose(Painter painter, Vector2 middle)
    {
        painter.Canvas.Save();
        painter.Box(SKRect.Create(middle.X - RoseSize / 2, middle.Y - RoseSize / 2, RoseSize, RoseSize), Palette.Paper.Fade(.5f), RoseSize / 2);
        painter.Canvas.RotateDegrees(-map.Up, middle.X, middle.Y);
        painter.Glyph("north", middle.X, middle.Y, RoseSize * .86f, Palette.Print);
        painter.Canvas.Restore();
    }

    /// <summary>As near to a point as the middle of the sheet can lie without showing what is beyond the land.</summary>
    private Vector2 WithinTheLand(Vector2 point, Vector2 half, SKRect land)
    {
        Vector2 low = new Vector2(land.Left + Aside / scale, land.Top) + half, high = new Vector2(land.Right, land.Bottom) - half;
        return Vector2.Max(low, Vector2.Min(point, high));
    }

    /// <summary>A small arrow on the hero's side of the mark, which points to it. Beside him there is no room for one.</summary>
    private void PaintWayTo(Painter painter, MapMarker marker, Vector2 at, Vector2 hero)
    {
        float size = ShowsAll ? 26 : 16, beside = (marker.markerSize * (ShowsAll ? LargeSigns : 1) + size) / 2 + 1;
        var way = at - hero;
        if (way.Length() < 2.5f * beside) return;
        var place = at - Vector2.Normalize(way) * beside;
        painter.MapArrow(place.X, place.Y, size, MathF.Atan2(way.X, -way.Y) / Euler.Degree, Palette.Energy);
    }

    private void PaintMarker(Painter painter, MapMarker marker, Vector2 at)
    {
        if (marker.title is { } term && Translations.Find(term) is { Length: > 0 } name)
        {
            Call(char.ToUpperInvariant(name[0]) + name[1..], at, Landmark);
            Take(at, 10);
        }
        float size = marker.markerSize * (ShowsAll ? LargeSigns : 1);
        if (marker.markerSprite is { } icon)
        {
            painter.MapSign(icon, at.X, at.Y, size, marker.Color);
            Take(at, size);
        }
        else if (marker.markerSizeY > 0)
        {
            float unit = marker.IsInMetres ? scale : 1;
            painter.MapBar(at.X, at.Y, marker.markerSize * unit, marker.markerSizeY * unit, marker.Heading - map.Up, marker.Color);
        }
        else if (marker.UpgrateRotation) painter.MapDot(at.X, at.Y, size, marker.Color, marker.Heading - map.Up);
        else painter.MapDot(at.X, at.Y, size, marker.Color);
        if (!marker.isAnimated) return;
        pulses = true;
        float grown = (float)(GameTime.RealNow / PulseSeconds % 1), half = 5 + 10 * grown;
        painter.Frame(new(at.X - half, at.Y - half, at.X + half, at.Y + half), marker.Color.Fade(1 - grown), 2, half);
    }

    private static int RankOf(MapMarker marker) => marker.markerCategory switch
    {
        MapMarker.CategoryOfMarkers.roof => 1,
        MapMarker.CategoryOfMarkers.zombie => 2,
        MapMarker.CategoryOfMarkers.machineTools => 3,
        _ => Ranks - 1,
    };

    private void Call(string? name, Vector2 at, int rank)
    {
        if (name != null && !named.Exists(other => other.Name == name && Vector2.Distance(other.At, at) < OneName)) named.Add((name, at, rank));
        if (rank != Landmark) Take(at, 14);
    }

    /// <summary>On a plate, over whatever lies there.</summary>
    private static void PaintPointed(Painter painter, string name, Vector2 at, SKRect sheet)
    {
        const float height = 36, margin = 10, away = 14;
        float width = Painter.Measure(name, lettering) + 2 * margin;
        float left = Math.Clamp(at.X - width / 2, sheet.Left, MathF.Max(sheet.Left, sheet.Right - width)), top = at.Y - away - height;
        var plate = SKRect.Create(left, top < sheet.Top ? at.Y + away : top, width, height);
        painter.Plate(plate, .94f);
        painter.Text(name, plate.Left + margin, Painter.Baseline(plate.MidY, lettering), lettering, Palette.Bone);
    }

    /// <summary>Keeps names off a sign.</summary>
    private void Take(Vector2 at, float size) => taken.Add(SKRect.Create(at.X - size / 2, at.Y - size / 2, size, size));

    /// <summary>Each makes way for the others: the first would otherwise take the only room that a later one has.</summary>
    private void PaintLandmarks(Painter painter, SKRect sheet)
    {
        int first = taken.Count;
        foreach (var one in named) if (one.Rank == Landmark) taken.Add(default);
        for (int round = 0; round <= RoundsOfMakingWay; round++)
        {
            int place = first;
            foreach (var (name, at, rank) in named)
            {
                if (rank != Landmark) continue;
                taken[place] = default;
                taken[place] = PlaceOf(name, at, sheet, new(3, 1)).Place;
                if (round == RoundsOfMakingWay) Print(painter, name, taken[place]);
                place++;
            }
        }
    }

    /// <summary>Names that only help don't crowd, and hide nothing.</summary>
    private void PaintName(Painter painter, string name, Vector2 at, SKRect sheet)
    {
        var (place, hidden) = PlaceOf(name, at, sheet, new(12, 7));
        if (hidden > 0) return;
        taken.Add(place);
        Print(painter, name, place);
    }

    private static void Print(Painter painter, string name, SKRect place) =>
        painter.Printed(name, place.MidX, Painter.Baseline(place.MidY, lettering), lettering, rim: .38f);

    /// <summary>Above its dot, or below, beside or across a corner of it where less is in the way, and how much that hides.</summary>
    private (SKRect Place, float Hidden) PlaceOf(string name, Vector2 at, SKRect sheet, Vector2 room)
    {
        const float away = 16, aside = 20;
        float width = Painter.Measure(name, lettering), line = lettering.Size, above = at.Y - away - line, below = at.Y + away;
        float left = Math.Clamp(at.X - width / 2, sheet.Left + 4, MathF.Max(sheet.Left + 4, sheet.Right - width - 4));
        ReadOnlySpan<Vector2> corners =
        [
            new(left, above), new(left, below), new(at.X + aside, at.Y - line / 2), new(at.X - aside - width, at.Y - line / 2),
            new(at.X, above), new(at.X - width, above), new(at.X, below), new(at.X - width, below),
        ];
        SKRect best = default;
        float least = float.MaxValue;
        foreach (var corner in corners)
        {
            var place = SKRect.Create(corner.X, corner.Y, width, line);
            float hidden = sheet.Contains(place) ? 0 : width * line;
            foreach (var other in taken) hidden += Shared(SKRect.Inflate(place, room.X, room.Y), other);
            if (hidden < least) (best, least) = (place, hidden);
        }
        return (best, least);
    }

    private static float Shared(SKRect one, SKRect other) =>
        MathF.Max(0, MathF.Min(one.Right, other.Right) - MathF.Max(one.Left, other.Left))
        * MathF.Max(0, MathF.Min(one.Bottom, other.Bottom) - MathF.Max(one.Top, other.Top));

    private void PaintCompass(Painter painter, Vector2 middle, float radius)
    {
        foreach (var (term, yaw) in compass)
        {
            var (sin, cos) = MathF.SinCos((yaw - map.Up) * Euler.Degree);
            float x = middle.X + sin * radius, baseline = Painter.Baseline(middle.Y - cos * radius, TextStyle.Key);
            painter.TextOnWorld(Translations.Find(term) ?? "", x, baseline, TextStyle.Key, yaw == 0 ? Palette.AmberLit : Palette.Dust, Align.Center);
        }
    }

    /// <summary>Chooses the scale and draws the ground in it: all that can be reached, and what is seen from there.</summary>
    private void Fit(SKRect box, float pixels)
    {
        if (fitted == (map.Ground, map.Up, box, pixels)) return;
        fitted = (map.Ground, map.Up, box, pixels);
        float radius = (box.Width - Aside) / 2 - Rim;
        window.SetRect(ShowsAll ? box : SKRect.Inflate(box, -Rim, -Rim), ShowsAll ? Corner.Small : radius, ShowsAll ? Corner.Small : radius);
        ground?.Dispose();
        ground = null;
        scale = radius / MetresToTheRim;
        if (map.Ground is not { Open.Count: > 0 } plan) return;

        Vector2 low = new(float.MaxValue), high = new(float.MinValue), size = new(box.Width - Aside, box.Height);
        foreach (var at in plan.Open.Select(map.OnMap))
        {
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        var land = high - low + Vector2.One;
        if (ShowsAll) scale = ScaleFor((size - new Vector2(2 * Margin)) / land);
        Vector2 middle = (low + high) / 2, half = (size / scale + high - low) / 2;
        if (ShowsAll) half = Vector2.Max(size / scale, land + new Vector2(2 * Margin / scale)) / 2;
        var part = new SKRect(middle.X - half.X - Aside / scale, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        ground = new(plan, part, map.Up, scale, pixels, isPrinted: ShowsAll);
    }

    /// <param name="filling">The scales in which the land would fill the sheet from side to side, and from top to bottom.</param>
    private static float ScaleFor(Vector2 filling) =>
        Math.Clamp(MathF.Min(filling.X, filling.Y), MathF.Min(LeastScale, MathF.Max(filling.X, filling.Y)), LargestScale);
}
