namespace Tavrel.Content.Sites;

/// <summary>Where one can walk in a place.</summary>
internal static class WalkableArea
{
    private const float Cell = 1, Height = 4;

    /// <summary>Who walks is kept further off an edge than his feet are wide, so it is barred a little behind where it is seen.</summary>
    private const float Slack = 0.06f;

    /// <summary>
    /// A floor over the middle of the land, with everything cut out where nobody should get: water, thickets, what lies beyond a fence.
    /// Its edge is as smooth as that of the region, so that who walks into it slides along.
    /// </summary>
    /// <param name="beyond">How far a point lies beyond the edge; negative on this side of it. Without one, all is open.</param>
    public static void Floor(this Site site, float size, Func<float, float, float>? beyond = null)
    {
        site.Ground.Add<NavFloor>(floor => floor.Size = new(size, size));
        int cells = (int)(size / Cell);
        float[] near = Row(0), far;
        for (int row = 0; row < cells; row++, near = far)
        {
            far = Row(row + 1);
            int from = -1;
            for (int column = 0; column <= cells; column++)
            {
                bool isShut = column < cells && near[column] > 0 && near[column + 1] > 0 && far[column] > 0 && far[column + 1] > 0;
                if (isShut && from < 0) from = column;
                if (isShut) continue;
                if (from >= 0) site.Bar(At((from + column) / 2f, row + 0.5f), new((column - from) * Cell, Cell));
                from = -1;
                if (column < cells) Edge(column, row);
            }
        }

        float[] Row(int row) => [.. Enumerable.Range(0, cells + 1).Select(column => At(column, row) is var at ? (beyond?.Invoke(at.X, at.Y) ?? -1) - Slack : 0)];

        Vector2 At(float column, float row) => new Vector2(column, row) * Cell - new Vector2(size / 2);

        // The part of a cell that lies beyond.
        void Edge(int column, int row)
        {
            ReadOnlySpan<(Vector2 At, float Beyond)> corners =
            [
                (At(column, row), near[column]), (At(column + 1, row), near[column + 1]),
                (At(column + 1, row + 1), far[column + 1]), (At(column, row + 1), far[column]),
            ];
            List<Vector3> outline = [];
            for (int i = 0; i < 4; i++)
            {
                var (at, depth) = corners[i];
                var (next, nextDepth) = corners[(i + 1) % 4];
                if (depth > 0) outline.Add(new(at.X, 0, at.Y));
                if (depth > 0 != nextDepth > 0 && Vector2.Lerp(at, next, depth / (depth - nextDepth)) is var crossing) outline.Add(new(crossing.X, 0, crossing.Y));
            }
            if (outline.Count > 2) site.Bar(default, new(Cell), [.. outline]);
        }
    }

    /// <summary>Nobody can walk there, though nothing can be touched.</summary>
    /// <param name="outline">Its convex shape, if it isn't a rectangle.</param>
    public static void Bar(this Site site, Vector2 at, Vector2 size, Vector3[]? outline = null) => site.Ground.Add<NavWall>(wall =>
    {
        wall.Size = new(size.X, Height, size.Y);
        wall.Centre = new(at.X, 1, at.Y);
        wall.Outline = outline;
    });
}
