namespace Tavrel.Game.Locations;

/// <summary>Finds room on a map for the names of what lies there.</summary>
internal sealed class MapNames
{
    /// <summary>The ranks of names: landmarks always have theirs, and all others only where they hide nothing.</summary>
    public const int Landmark = 0;
    private const int Task = 1, Person = 2, Bench = 3, Other = 4, Ranks = 5;

    private const int RoundsOfMakingWay = 3;

    /// <summary>Two of one name as near as this share it: a hut, and the way to look into it.</summary>
    private const float OneName = 110;

    private const float OneSpot = 24;

    /// <summary>From the middle of a sign to where the line to its name begins.</summary>
    private const float SignOfATask = 25;

    /// <summary>Names that only help stand so far from others.</summary>
    private static readonly Vector2 room = new(12, 7);

    private static readonly TextStyle lettering = TextStyle.Heading with { Size = 21 };

    private readonly List<(string Name, Vector2 At, int Rank)> named = [];
    private readonly List<SKRect> taken = [];
    private (string Name, Vector2 At)? wayOut;
    private Vector2? onPlate;

    /// <summary>Tasks with no room beside them. Benches have their pictures: lines to their names would cross.</summary>
    private readonly List<(string Name, Vector2 At)> crowded = [];

    public static int RankOf(MapMarker marker) => marker.markerCategory switch
    {
        MapMarker.CategoryOfMarkers.roof => Task,
        MapMarker.CategoryOfMarkers.zombie => Person,
        MapMarker.CategoryOfMarkers.machineTools => Bench,
        _ => Other,
    };

    public void Clear()
    {
        named.Clear();
        taken.Clear();
        wayOut = null;
        crowded.Clear();
    }

    /// <summary>The way to a task has a name of its own, in place of that of the exit where it lies.</summary>
    public void CallWay(string? name, Vector2 at)
    {
        wayOut = name == null ? null : (name, at);
        Call(name, at, Landmark);
    }

    public void Call(string? name, Vector2 at, int rank)
    {
        int same = named.FindIndex(other => other.Name == name && Vector2.Distance(other.At, at) < OneName);
        if (name != null && same < 0) named.Add((name, at, rank));
        else if (same >= 0 && rank < named[same].Rank) named[same] = named[same] with { Rank = rank };
        if (rank != Landmark) Take(at, 14);
    }

    /// <summary>Keeps names off a sign.</summary>
    public void Take(Vector2 at, float size) => taken.Add(SKRect.Create(at.X - size / 2, at.Y - size / 2, size, size));

    /// <param name="except">Where the name is painted on a plate. Its room stays free, so that no other name moves.</param>
    public void Paint(Painter painter, SKRect sheet, Vector2? except)
    {
        onPlate = except;
        NumberTasks();
        if (wayOut is { } way) named.RemoveAll(other => other.Rank == Landmark && other.Name != way.Name && Vector2.Distance(other.At, way.At) < OneSpot);
        PaintLandmarks(painter, sheet);
        for (int rank = Landmark + 1; rank < Ranks; rank++)
        {
            foreach (var (name, at, itsRank) in named)
                if (itsRank == rank && !PaintName(painter, name, at, sheet) && rank == Task) crowded.Add((name, at));
            if (rank == Bench) foreach (var (name, at) in crowded) PaintFarther(painter, name, at, sheet);
        }
    }

    /// <summary>A task with several spots is named at the first, and the others have numbers.</summary>
    private void NumberTasks()
    {
        for (int i = named.Count - 1; i > 0; i--)
        {
            var one = named[i];
            if (one.Rank != Task) continue;
            int before = 0;
            for (int other = 0; other < i; other++) if (named[other].Rank == Task && named[other].Name == one.Name) before++;
            if (before > 0) named[i] = one with { Name = $"{before + 1}" };
        }
    }

    /// <summary>Over whatever lies there but the hero.</summary>
    public static void PaintOnPlate(Painter painter, string name, Vector2 at, SKRect sheet, Vector2 hero)
    {
        const float height = 36, margin = 10, away = 14, ofTheHero = 18;
        float width = Painter.Measure(name, lettering) + 2 * margin;
        float left = Math.Clamp(at.X - width / 2, sheet.Left, MathF.Max(sheet.Left, sheet.Right - width)), top = at.Y - away - height;
        var plate = SKRect.Create(left, top, width, height);
        if (top < sheet.Top || SKRect.Inflate(plate, ofTheHero, ofTheHero).Contains(hero.X, hero.Y)) plate.Offset(0, height + 2 * away);
        painter.Plate(plate, .94f);
        painter.Text(name, plate.Left + margin, Painter.Baseline(plate.MidY, lettering), lettering, Palette.Bone);
    }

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
                taken[place] = PlaceOf(name, at, sheet, new(9, 3)).Place;
                if (round == RoundsOfMakingWay) Print(painter, name, at, taken[place]);
                place++;
            }
        }
    }

    /// <summary>Names that only help don't crowd, and hide nothing.</summary>
    private bool PaintName(Painter painter, string name, Vector2 at, SKRect sheet)
    {
        var (place, hidden) = PlaceOf(name, at, sheet, room);
        if (hidden > 0) return false;
        taken.Add(place);
        Print(painter, name, at, place);
        return true;
    }

    /// <summary>At the end of a thin line, as near as there is room.</summary>
    private void PaintFarther(Painter painter, string name, Vector2 at, SKRect sheet)
    {
        const float Nearest = 17, Farthest = 175, Step = 12, Thick = 2, BeforeTheName = 4;
        const int Ways = 16;
        var size = new Vector2(Painter.Measure(name, lettering), lettering.Size);
        for (float away = SignOfATask + Nearest; away <= SignOfATask + Farthest; away += Step)
            for (int i = 0; i < Ways; i++)
            {
                float turn = i * MathF.Tau / Ways;
                var way = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
                if (RoomAt(at + way * away, way, size, sheet) is not { } place || !IsWayFree(at + way * SignOfATask, at + way * away)) continue;
                taken.Add(place);
                if (at == onPlate) return;
                float length = away - SignOfATask - BeforeTheName;
                var middle = at + way * (SignOfATask + length / 2);
                painter.MapBar(middle.X, middle.Y, length, Thick, turn / Euler.Degree, Palette.Print);
                Print(painter, name, at, place);
                return;
            }
    }

    /// <summary>Room for a name at the end of a line. One that comes from above or below may also end at a corner of it.</summary>
    private SKRect? RoomAt(Vector2 end, Vector2 way, Vector2 size, SKRect sheet)
    {
        const float Upright = 0.5f;
        foreach (float lean in (ReadOnlySpan<float>)[way.X, 1, -1])
        {
            if (lean != way.X && MathF.Abs(way.X) > Upright) break;
            var place = SKRect.Create(end.X + (lean - 1) * size.X / 2, end.Y + (way.Y - 1) * size.Y / 2, size.X, size.Y);
            if (sheet.Contains(SKRect.Inflate(place, room.X, room.Y)) && IsFree(SKRect.Inflate(place, room.X, room.Y / 2))) return place;
        }
        return null;
    }

    private bool IsFree(SKRect place)
    {
        foreach (var other in taken) if (other.IntersectsWith(place)) return false;
        return true;
    }

    /// <summary>Whether a line hides no sign and no name.</summary>
    private bool IsWayFree(Vector2 from, Vector2 to)
    {
        const float Step = 5, Clear = 2;
        int steps = (int)MathF.Ceiling(Vector2.Distance(from, to) / Step);
        for (int i = 0; i <= steps; i++)
        {
            var point = Vector2.Lerp(from, to, i / (float)steps);
            if (!IsFree(new(point.X - Clear, point.Y - Clear, point.X + Clear, point.Y + Clear))) return false;
        }
        return true;
    }

    private void Print(Painter painter, string name, Vector2 at, SKRect place)
    {
        if (at != onPlate) painter.Printed(name, place.MidX, Painter.Baseline(place.MidY, lettering), lettering, rim: .38f);
    }

    /// <summary>Above its dot, or below, beside or across a corner of it where less is in the way, and how much that hides.</summary>
    private (SKRect Place, float Hidden) PlaceOf(string name, Vector2 at, SKRect sheet, Vector2 room)
    {
        const float fromTheFrame = 14, ofATask = 10;
        float larger = wayOut?.At == at ? ofATask : 0, away = 16 + larger, aside = 20 + larger; // the sign there is that of a task
        sheet = SKRect.Inflate(sheet, -fromTheFrame, -fromTheFrame);
        float width = Painter.Measure(name, lettering), line = lettering.Size, above = at.Y - away - line, below = at.Y + away;
        float left = Math.Clamp(at.X - width / 2, sheet.Left, MathF.Max(sheet.Left, sheet.Right - width));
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
            var around = SKRect.Inflate(place, room.X, room.Y);
            foreach (var other in taken) hidden += Shared(other.Contains(at.X, at.Y) ? place : around, other); // its own sign is beside it anyway
            if (hidden < least) (best, least) = (place, hidden);
        }
        return (best, least);
    }

    private static float Shared(SKRect one, SKRect other) =>
        MathF.Max(0, MathF.Min(one.Right, other.Right) - MathF.Max(one.Left, other.Left))
        * MathF.Max(0, MathF.Min(one.Bottom, other.Bottom) - MathF.Max(one.Top, other.Top));
}
