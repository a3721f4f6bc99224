namespace Tavrel.Content.Sites;

/// <summary>Groups of things that belong together, for any place.</summary>
internal static class Arrangements
{
    /// <summary>A fence along a line of posts; leave a gap for a gate by beginning a new one.</summary>
    public static void Fence(this Site site, params Vector2[] posts) => site.Row(Stock.Fences, 1.9f, posts);

    /// <summary>Pieces end to end along a line: walls, wire, pipes, sandbags, poles. Each piece runs along its X.</summary>
    public static void Row(this Site site, Model[] kinds, float length, params Vector2[] points)
    {
        foreach (var (index, (at, turn)) in Pieces(length, points).Index()) site.Put(kinds[(index * 5 + index / 3) % kinds.Length], at.X, at.Y, turn);
    }

    public static void Track(this Site site, params Vector2[] points)
    {
        foreach (var (at, turn) in Pieces(2, points))
        {
            site.Put(Stock.Rails, at.X, at.Y, turn + 90);
            site.Take(at.X, at.Y, 1);
        }
    }

    /// <summary>The middle and the turn of each piece of about that length.</summary>
    public static IEnumerable<(Vector2 At, float Turn)> Pieces(float length, Vector2[] points)
    {
        for (int i = 1; i < points.Length; i++)
        {
            var along = points[i] - points[i - 1];
            int count = Math.Max(1, (int)MathF.Round(along.Length() / length));
            for (int k = 0; k < count; k++) yield return (points[i - 1] + along * ((k + 0.5f) / count), Euler.Yaw(new(along.X, 0, along.Y)) - 90);
        }
    }

    /// <summary>What is left of a house: walls that are high at the back and broken in front, a way in, and rubble.</summary>
    public static void Ruin(this Site site, float x, float z, float width, float depth)
    {
        Vector2 northWest = new(x - width / 2, z + depth / 2), southEast = new(x + width / 2, z - depth / 2);
        Vector2 northEast = new(southEast.X, northWest.Y), southWest = new(northWest.X, southEast.Y);
        site.Paint(GroundCover.Paving, Region.Box(x, z, width, depth) - Region.Patches(3, 0.25f));
        site.Row(Stock.RuinedWalls, 2, southWest, northWest, northEast);
        site.Row(Stock.BrokenWalls, 2, northEast, southEast + new Vector2(0, 2));
        site.Row(Stock.BrokenWalls, 2, southEast - new Vector2(2, 0), southWest);
        site.Put(Stock.Rubble[0], northWest.X + 1, northWest.Y - 1);
        site.Put(Stock.Rubble[1], northEast.X + 1, z + 0.6f, 70);
    }

    /// <summary>A street lamp, and its light.</summary>
    public static void StreetLamp(this Site site, float x, float z, float turn = 180) =>
        site.LitAtNight(new SceneObject("Light", site.Put(Stock.StreetLamp, x, z, turn)) { LocalPosition = new(0, 2.8f, 0.8f) }
            .Add<PointLight>(lamp => { lamp.Light = new(3.6f, 2.9f, 1.6f); lamp.Reach = 7.5f; }), isInGroup: true);

    /// <summary>A lantern on a post, and its light.</summary>
    public static void LampPost(this Site site, float x, float z, float turn = 180)
    {
        var post = site.Put(Stock.LampPost, x, z, turn);
        site.LitAtNight(new SceneObject("Light", post) { LocalPosition = new(0.46f, 1.7f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(4.6f, 2.9f, 1.1f); lamp.Reach = 6.5f; lamp.Flicker = 0.05f; }));
    }

    /// <summary>A lantern on the ground, or on something.</summary>
    public static void Lantern(this Site site, float x, float z, float lift = 0, float reach = 4.5f)
    {
        site.Put(Stock.Lantern, x, z, lift: lift);
        site.Lamp(x, lift + 0.7f, z, new(3.0f, 2.0f, 0.8f), reach, 0.05f);
    }

    /// <summary>A fire to sit around: a log on either side and wood in reach.</summary>
    public static void Hearth(this Site site, float x, float z)
    {
        site.Land.Earth(new(x, z), 2.2f);
        site.Put(Stock.Campfire, x, z);
        site.Fire(x, 0.25f, z);
        site.Put(Stock.Log, x - 0.3f, z + 1.9f, 10, 0.85f);
        site.Put(Stock.Stump, x + 1.9f, z - 0.3f);
        site.Put(Stock.Firewood, x - 2.2f, z - 0.7f, 75);
    }
}
