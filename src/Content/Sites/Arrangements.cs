namespace Tavrel.Content.Sites;

/// <summary>Groups of things that belong together, for any place.</summary>
internal static class Arrangements
{
    /// <summary>A fence along a line of posts; leave a gap for a gate by beginning a new one.</summary>
    public static void Fence(this Site site, params ReadOnlySpan<Vector2> posts)
    {
        const float piece = 1.9f;
        for (int i = 1; i < posts.Length; i++)
        {
            Vector2 from = posts[i - 1], along = posts[i] - from;
            int count = Math.Max(1, (int)MathF.Round(along.Length() / piece));
            for (int k = 0; k < count; k++)
            {
                var at = from + along * ((k + 0.5f) / count);
                site.Put(Stock.Fences[(i + k) % 2], at.X, at.Y, Euler.Yaw(new(along.X, 0, along.Y)) - 90);
            }
        }
    }

    /// <summary>A lantern on a post, and its light.</summary>
    public static void LampPost(this Site site, float x, float z, float turn = 180)
    {
        var post = site.Put(Stock.LampPost, x, z, turn);
        new SceneObject("Light", post) { LocalPosition = new(0.46f, 1.7f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(4.6f, 2.9f, 1.1f); lamp.Reach = 6.5f; lamp.Flicker = 0.05f; });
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
