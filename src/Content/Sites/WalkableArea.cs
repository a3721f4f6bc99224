namespace Tavrel.Content.Sites;

/// <summary>Where one can walk in a place.</summary>
internal static class WalkableArea
{
    private const float Cell = 1;

    /// <summary>
    /// A floor over the middle of the land, with everything cut out where nobody should get: water, thickets, what lies beyond a fence.
    /// </summary>
    public static void Floor(this Site site, float size, Func<float, float, bool> isOpen)
    {
        site.Ground.Add<NavFloor>(floor => floor.Size = new(size, size));
        int cells = (int)(size / Cell);
        for (int row = 0; row < cells; row++)
        {
            float z = (row + 0.5f) * Cell - size / 2;
            int from = -1;
            for (int column = 0; column <= cells; column++)
            {
                bool isShut = column < cells && !isOpen((column + 0.5f) * Cell - size / 2, z);
                if (isShut && from < 0) from = column;
                if (isShut || from < 0) continue;
                site.Bar(new((from + column) * Cell / 2 - size / 2, z), new((column - from) * Cell, Cell));
                from = -1;
            }
        }
    }

    /// <summary>Nobody can walk there, though nothing can be touched.</summary>
    public static void Bar(this Site site, Vector2 at, Vector2 size) =>
        site.Ground.Add<NavWall>(wall => { wall.Size = new(size.X, 4, size.Y); wall.Centre = new(at.X, 1, at.Y); });
}
