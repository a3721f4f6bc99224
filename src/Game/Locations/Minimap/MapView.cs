using Tavrel.Game.Building;
using Layer = Tavrel.Game.Locations.MapMarker.CategoryOfMarkers;

namespace Tavrel.Game.Locations;

/// <summary>Paints the map, turned as the camera is: round about the hero, or the whole place in a rectangle.</summary>
public sealed class MapView : Graphic
{
    private const float Rim = 9, MetresToTheRim = 19, Margin = 40, LargestScale = 30, LargeSigns = 1.6f, PulseSeconds = 2, RoseSize = 76;

    /// <summary>The least size of what gives what a task asks for.</summary>
    private const float OfATask = 7;

    /// <summary>How much larger the sign is that the arrow leads to.</summary>
    private const float Followed = 1.2f;

    /// <summary>How much smaller that of a task is whose card isn't in view.</summary>
    private const float OutOfView = 0.75f;

    /// <summary>How much smaller his own boxes are, of which many stand side by side.</summary>
    private const float OfHisHouse = 0.6f;

    /// <summary>The size of the picture of a bench in his house, of which there are many kinds.</summary>
    private const float OwnBench = 36;

    /// <summary>How near to a sign the pointer has to be, and to one that a click leads to: nobody need hit the star itself.</summary>
    private const float Pointed = 16, Meant = 32;

    /// <summary>What matters at any distance waits so far from the edge of the sheet.</summary>
    private const float AtTheEdge = 24;

    private static readonly (string Term, float Yaw)[] compass = [("Hud/North", 0), ("Hud/East", 90), ("Hud/South", 180), ("Hud/West", 270)];

    /// <summary>Land that would be printed smaller than this is cut off where the sheet ends, which then follows the hero.</summary>
    private const float LeastScale = 7.2f;

    /// <summary>Land that is cut off anyway is printed as large as this where most of it is bare, so that what stands together has room for its signs.</summary>
    private const float LargestScaleOfAPart = 15;

    /// <summary>Metres around what is marked.</summary>
    private const float Around = 8;

    private readonly SKRoundRect window = new();
    private readonly MapNames names = new();
    private (GroundPlan? Plan, float Up, SKRect Box, float Pixels) fitted;
    private TurnedPlan? ground;

    /// <summary>
    /// The large sheet takes half a second, and longer on a busy machine. Until then the paper is blank. It is taken between two
    /// paintings, never during one: that may be for a corner only, and the rest would stay as it was.
    /// </summary>
    private Task<TurnedPlan>? printing;

    /// <summary>In metres on the map: the land that is printed.</summary>
    private SKRect part;

    /// <summary>The part of the place in which they are.</summary>
    private (Vector2 Low, Vector2 High) signs;

    /// <summary>Units of the canvas to a metre.</summary>
    private float scale;
    private int shown = -1;
    private double paintedAt;
    private Vector2 pointer;
    private bool pulses;

    public MapCanvasController map = null!;
    public bool ShowsAll;

    /// <summary>Width of the strip on the sheet's left that shows the surroundings instead of the place.</summary>
    public float Aside;

    /// <summary>Under the pointer is the sign of a place or thing to which a click sends the hero.</summary>
    public MapMarker? PointedGoal { get; private set; }

    /// <summary>Where the pointer is, on ground that no sign stands for. A click sends him there too.</summary>
    public Vector3? PointedGround { get; private set; }

    /// <summary>
    /// That is the mark of a task which goes on down a road, and here the hero stops before it: nobody who clicks on a task's name has asked to leave.
    /// Down a hatch or stairs he goes. None if he stands there already.
    /// </summary>
    public Vector3? Halt { get; private set; }

    /// <summary>Where the pointer was when that was found.</summary>
    public Vector2 PointedFrom { get; private set; }

    protected override float Bleed => ShowsAll ? 2 : 12;

    /// <summary>The small one glides; on the large one little moves, and there is much to paint.</summary>
    private float SecondsBetweenPaintings => ShowsAll ? .1f : .03f;

    protected override void Destroyed()
    {
        Forget();
        window.Dispose();
    }

    private void Forget()
    {
        ground?.Dispose();
        printing?.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        (ground, printing, part) = (null, null, default);
    }

    protected override void Frame()
    {
        bool isChanged = map.Version != shown || pulses || ShowsAll && pointer != Controls.Pointer || printing is { IsCompleted: true };
        if (!isChanged || GameTime.RealNow - paintedAt < SecondsBetweenPaintings) return;
        shown = map.Version;
        pointer = Controls.Pointer;
        paintedAt = GameTime.RealNow;
        Redraw();
        if (printing is not { IsCompleted: true }) return;
        (var printed, printing) = (printing, null); // once, even if it has failed
        var sheet = printed.GetAwaiter().GetResult();
        ground?.Dispose();
        ground = sheet;
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        Fit(box, painter.Scale);
        var sheet = box;
        box.Left += Aside;
        var middle = new Vector2(box.MidX, box.MidY);
        float radius = box.Width / 2 - Rim;
        var centre = map.OnMap(map.playerLastPosition);
        if (ShowsAll && !part.IsEmpty)
        {
            var half = new Vector2(box.Width, box.Height) / scale / 2;
            centre = WithinTheLand(WithSigns(centre, half), half, part);
        }
        int before = painter.Canvas.SaveCount;
        painter.BeginPlate(SKRect.Inflate(box, Bleed, Bleed)); // the signs on it stay
        if (!ShowsAll) painter.Disc(box);
        if (!ShowsAll && !map.ShowsGround) PaintScope(painter, middle, radius);
        ground?.Draw(painter.Canvas, middle + (new Vector2(ground.Part.Left, ground.Part.Top) - centre) * scale, window);
        painter.Canvas.RestoreToCount(before);
        if (!ShowsAll) PaintCompass(painter, middle, radius - 13);

        pulses = false;
        names.Clear();
        var hero = middle + (map.OnMap(map.playerLastPosition) - centre) * scale;
        (MapMarker Marker, string Name, Vector2 At)? pointed = null;
        float nearest = Meant;
        var point = Area.ToLocal(pointer);
        point = new(sheet.Left + point.X, sheet.Bottom - point.Y);
        for (int i = 0; i < map.AllMarkers.Count; i++)
        {
            var marker = map.AllMarkers[i];
            var away = (map.OnMap(marker.LastPosition) - centre) * scale;
            if ((ShowsAll ? OnTheSheet(marker, away, box) : OnTheDisc(marker, away, radius)) is not { } place) continue;
            var at = middle + place;
            PaintMarker(painter, marker, at);
            if (marker.IsFollowed) PaintWayTo(painter, marker, at, hero);
            if (!ShowsAll) continue;
            if (marker.IsAlwaysNamed) names.CallWay(marker.Caption, at);
            else if (!marker.IsOneOfMany) names.Call(IsSmall(marker) ? null : marker.Caption, at, MapNames.RankOf(marker));
            float apart = Vector2.Distance(at, point);
            if (apart <= (LeadsThere(marker) ? nearest : MathF.Min(nearest, Pointed)) && marker.Caption is { } name) (pointed, nearest) = ((marker, name, at), apart);
        }
        names.Take(hero, 24);
        var rose = new Vector2(sheet.Right - RoseSize / 2 - 20, sheet.Top + RoseSize / 2 + 20);
        if (ShowsAll) names.Take(rose, RoseSize);
        names.Paint(painter, box, except: pointed?.At);
        if (ShowsAll) PaintRose(painter, rose);
        else if (!map.ShowsGround)
            painter.TextOnWorld(Translations.Find("Hud/NoSignal") ?? "", middle.X, middle.Y - radius * .4f, TextStyle.Key, Palette.Dust, Align.Center);
        PointedFrom = pointer;
        PointedGoal = pointed?.Marker is { } goal && LeadsThere(goal) ? goal : null;
        PointedGround = ShowsAll && PointedGoal == null && box.Contains(point.X, point.Y) ? map.GroundAt(centre + (point - middle) / scale) : null;
        Halt = PointedGoal is { Kind: MarkerKind.Quest, IsAlwaysNamed: false } task && Passage.Of(task.LastPosition) is { IsRoad: true } road
            ? road.Before(map.playerLastPosition) : null;
        if (pointed is { } one)
        {
            string? term = PointedGoal == null ? null : Halt != null ? "Hud/GoToExit" : "Hud/GoThere";
            MapNames.PaintOnPlate(painter, term != null ? Translations.Fill(Translations.Format(term), ("place", one.Name)) : one.Name, one.At, box, hero);
        }
        painter.MapArrow(hero.X, hero.Y, ShowsAll ? 46 : 24, map.Heading - map.Up);
    }

    /// <summary>Whether a click on its sign sends the hero there.</summary>
    private static bool LeadsThere(MapMarker marker) => marker.Kind is not (MarkerKind.Enemy or MarkerKind.Animal);

    /// <summary>Where the sign stands from the middle of the sheet, never half below its edge; none if it isn't on it.</summary>
    private static Vector2? OnTheSheet(MapMarker marker, Vector2 away, SKRect box)
    {
        if (!marker.IsOnTheSheet) return null;
        bool isInside = box.Contains(box.MidX + away.X, box.MidY + away.Y);
        if (marker.markerSprite == null && isInside) return away;
        if (!isInside && (!marker.NotDisable || marker.title != null)) return null;
        var reach = new Vector2(box.Width, box.Height) / 2 - new Vector2(AtTheEdge);
        return Vector2.Clamp(away, -reach, reach);
    }

    /// <summary>The same of the small round map, where names have no room.</summary>
    private static Vector2? OnTheDisc(MapMarker marker, Vector2 away, float radius)
    {
        if (!marker.isVisible() || marker.title != null || IsOfHisHouse(marker)) return null;
        float reach = radius - marker.markerSize / 2 - 2;
        if (away.Length() <= reach) return away;
        return marker.NotDisable ? away * (reach / away.Length()) : null;
    }

    /// <summary>Whether it marks a box or bench of the hero's own house. They would crowd the small map, and he knows where they stand.</summary>
    private static bool IsOfHisHouse(MapMarker marker) => marker is { Kind: MarkerKind.Loot or MarkerKind.Bench, IsOfQuest: false, IsFollowed: false }
        && marker.Object.GetInParent<BuildingController>() != null;

    private static string? PictureOf(MapMarker marker) => marker is { Kind: MarkerKind.Bench, IsOfQuest: false, IsFollowed: false }
        ? marker.Object.GetInParent<BuildingController>()?.buildingItem?.BuildingInventoryItem.resultItem?.icon : null;

    /// <summary>Boxes, and what there is only to look at: names of them all would cover the place, so each has its own only under the pointer.</summary>
    private static bool IsSmall(MapMarker marker) => marker.IsASight || marker is { Kind: MarkerKind.Loot, IsOfQuest: false };

    /// <summary>Rings of a radar that receives nothing. They tell nothing of the place.</summary>
    private static void PaintScope(Painter painter, Vector2 middle, float radius)
    {
        const int Rings = 3;
        var ink = Palette.Dust.Fade(.22f);
        painter.Box(new(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), Palette.Dust.Fade(.12f), radius);
        for (int ring = 1; ring < Rings; ring++)
        {
            float half = radius * ring / Rings;
            painter.Frame(new(middle.X - half, middle.Y - half, middle.X + half, middle.Y + half), ink, 1.5f, half);
        }
        painter.Box(new(middle.X - radius, middle.Y - .75f, middle.X + radius, middle.Y + .75f), ink);
        painter.Box(new(middle.X - .75f, middle.Y - radius, middle.X + .75f, middle.Y + radius), ink);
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

    /// <summary>As near to the hero as the middle of the sheet can lie with all boxes, benches and ways out on it, if there is room for them, and him.</summary>
    private Vector2 WithSigns(Vector2 hero, Vector2 half)
    {
        var near = half - new Vector2(AtTheEdge / scale);
        Vector2 least = signs.High - near, most = signs.Low + near;
        if (least.X > most.X || least.Y > most.Y) return hero;
        return Vector2.Clamp(Vector2.Clamp(hero, least, most), hero - near, hero + near);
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
        names.Take(place, size);
    }

    private void PaintMarker(Painter painter, MapMarker marker, Vector2 at)
    {
        if (marker.title != null)
        {
            if (!IsSmall(marker)) names.Call(marker.TitleWords, at, MapNames.Landmark);
            names.Take(at, 10);
        }
        float size = (marker.IsOfQuest ? MathF.Max(marker.markerSize, OfATask) : marker.markerSize) * (ShowsAll ? LargeSigns : 1);
        if (marker.Kind == MarkerKind.Loot && IsOfHisHouse(marker)) size *= OfHisHouse;
        if (ShowsAll && PictureOf(marker) is { } picture)
        {
            painter.ItemIcon(picture, SKRect.Create(at.X - OwnBench / 2, at.Y - OwnBench / 2, OwnBench, OwnBench));
            names.Take(at, OwnBench);
        }
        else if (marker.markerSprite is { } icon)
        {
            bool isPale = marker is { IsAside: true, IsFollowed: false } && !ShowsAll;
            if (marker.IsFollowed) size *= Followed;
            if (isPale) size *= OutOfView;
            painter.MapSign(icon, at.X, at.Y, size, isPale ? Palette.Ash : marker.Color, isLit: marker.IsFollowed);
            names.Take(at, size);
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
        signs = (new(float.MinValue), new(float.MaxValue));
        float radius = (box.Width - Aside) / 2 - Rim;
        window.SetRect(ShowsAll ? box : SKRect.Inflate(box, -Rim, -Rim), ShowsAll ? Corner.Small : radius, ShowsAll ? Corner.Small : radius);
        Forget();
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
        if (ShowsAll && scale <= LeastScale) scale = MathF.Max(scale, ScaleForSigns(size));
        Vector2 middle = (low + high) / 2, half = (size / scale + high - low) / 2;
        if (ShowsAll) half = Vector2.Max(size / scale, land + new Vector2(2 * Margin / scale)) / 2;
        part = new(middle.X - half.X - Aside / scale, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y);
        var (seen, up, metre) = (part, map.Up, scale); // the printer works beside the game
        if (ShowsAll) printing = Task.Run(() => new TurnedPlan(plan, seen, up, metre, pixels, isPrinted: true));
        else ground = new(plan, seen, up, metre, pixels, isPrinted: false);
    }

    /// <param name="filling">The scales in which the land would fill the sheet from side to side, and from top to bottom.</param>
    private static float ScaleFor(Vector2 filling) =>
        Math.Clamp(MathF.Min(filling.X, filling.Y), MathF.Min(LeastScale, MathF.Max(filling.X, filling.Y)), LargestScale);

    /// <summary>The scale in which all boxes, benches and ways out are on one sheet.</summary>
    private float ScaleForSigns(Vector2 sheet)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var marker in map.AllMarkers)
        {
            if (!marker.isActive || !marker.IsActive || marker.markerCategory is not (Layer.machineTools or Layer.loot or Layer.roof)) continue;
            var at = map.OnMap(marker.LastPosition);
            low = Vector2.Min(low, at);
            high = Vector2.Max(high, at);
        }
        signs = (low, high);
        var filling = sheet / Vector2.Max(high - low + new Vector2(2 * Around), Vector2.One);
        return MathF.Min(MathF.Min(filling.X, filling.Y), LargestScaleOfAPart);
    }
}
