namespace Tavrel.Desktop.Scenery;

/// <summary>What stands in the water has a narrow shore of its own: the water around it gets shallow, and so the foam of all shores laps at it.</summary>
internal sealed class ThingsInWater
{
    /// <summary>How far the shallows reach, and how deep they are at the thing itself, where the foam ends, and beyond: see water.glsl.</summary>
    private const float ToTheFoam = 0.17f, ToTheEnd = 0.36f, AtTheThing = 0.02f, BeyondTheFoam = 0.2f;

    /// <summary>Lines that end so near to each other go round one post.</summary>
    private const float Joined = 0.06f;

    /// <summary>Over the water itself.</summary>
    private const float Above = 0.006f;

    private readonly List<(Vector2 Middle, Vector2[] Outline)> outlines = [];

    public ThingsInWater(Terrain land, List<Prop> things)
    {
        List<(Vector2 From, Vector2 To)> lines = [];
        foreach (var thing in things)
        {
            if (thing.Model?.Mesh is not { } mesh || land.Height(thing.Position.X, thing.Position.Z) > Terrain.WaterLevel) continue;
            var (low, high) = thing.Bounds;
            if (low.Y > Terrain.WaterLevel || high.Y < Terrain.WaterLevel) continue;
            lines.Clear();
            mesh.CutAt(Terrain.WaterLevel, thing.Object.Matrix, lines);
            while (lines.Count > 0) if (Around(TakeJoined(lines)) is { Length: > 2 } outline) outlines.Add((outline[0], outline));
        }
    }

    /// <param name="corner">Of the square that gets what stands in it.</param>
    /// <param name="depthAt">From 0 at the water's edge to 1.</param>
    public void AddShores(MeshKit water, Vector2 corner, float size, Func<Vector2, float> depthAt)
    {
        foreach (var (at, outline) in outlines)
        {
            if (at.X < corner.X || at.Y < corner.Y || at.X >= corner.X + size || at.Y >= corner.Y + size || depthAt(at) < BeyondTheFoam) continue;
            var ways = WaysOut(outline);
            for (int i = 0; i < ways.Count; i++)
            {
                var (a, outA) = ways[i];
                var (b, outB) = ways[(i + 1) % ways.Count];
                Strip(a, b, a + outA * ToTheFoam, b + outB * ToTheFoam, static _ => AtTheThing, static _ => BeyondTheFoam);
                Strip(a + outA * ToTheFoam, b + outB * ToTheFoam, a + outA * ToTheEnd, b + outB * ToTheEnd, static _ => BeyondTheFoam, depthAt);
            }
        }

        void Strip(Vector2 a, Vector2 b, Vector2 outerA, Vector2 outerB, Func<Vector2, float> inner, Func<Vector2, float> outer)
        {
            MeshKit.Corner nearA = At(a, inner), nearB = At(b, inner), farA = At(outerA, outer), farB = At(outerB, outer);
            water.Corners.AddRange([nearA, nearB, farB, nearA, farB, farA]);
        }

        static MeshKit.Corner At(Vector2 place, Func<Vector2, float> depth) => new()
        {
            Place = new(place.X, Terrain.WaterLevel + Above, place.Y), Normal = Vector3.UnitY, Colour = new((depth(place) + 0.2f) / 1.2f),
        };
    }

    /// <summary>From each corner several, from square to the one side to square to the next, so that the shallows are round there.</summary>
    private static List<(Vector2 Corner, Vector2 Way)> WaysOut(Vector2[] outline)
    {
        const int Steps = 3;
        List<(Vector2, Vector2)> ways = [];
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 here = outline[i], before = outline[(i + outline.Length - 1) % outline.Length], after = outline[(i + 1) % outline.Length];
            for (int step = 0; step <= Steps; step++)
                ways.Add((here, Vector2.Normalize(Vector2.Lerp(Side(before, here), Side(here, after), step / (float)Steps))));
        }
        return ways;

        static Vector2 Side(Vector2 from, Vector2 to) => Vector2.Normalize(new(to.Y - from.Y, from.X - to.X));
    }

    /// <summary>Takes the first line, and all that hang together with it.</summary>
    private static List<Vector2> TakeJoined(List<(Vector2 From, Vector2 To)> lines)
    {
        List<Vector2> ends = [lines[0].From, lines[0].To];
        lines.RemoveAt(0);
        for (int known = 0; known < ends.Count; known++)
            for (int i = lines.Count - 1; i >= 0; i--)
            {
                if (Vector2.Distance(lines[i].From, ends[known]) > Joined && Vector2.Distance(lines[i].To, ends[known]) > Joined) continue;
                ends.Add(lines[i].From);
                ends.Add(lines[i].To);
                lines.RemoveAt(i);
            }
        return ends;
    }

    /// <summary>The outline that a string would have around these points, anticlockwise.</summary>
    private static Vector2[] Around(List<Vector2> points)
    {
        const float Shortest = 0.03f;
        for (int i = points.Count - 1; i > 0; i--) if (points.FindIndex(other => Vector2.Distance(other, points[i]) < Shortest) < i) points.RemoveAt(i);
        points.Sort(static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        List<Vector2> outline = [];
        for (int way = 0; way < 2; way++)
        {
            int first = outline.Count;
            foreach (var point in points)
            {
                while (outline.Count > first + 1 && Turn(outline[^2], outline[^1], point) <= 0) outline.RemoveAt(outline.Count - 1);
                outline.Add(point);
            }
            outline.RemoveAt(outline.Count - 1); // the other way begins with it
            points.Reverse();
        }
        return [.. outline];

        static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
