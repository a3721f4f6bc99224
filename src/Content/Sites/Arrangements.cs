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

    /// <summary>Lays a row of pieces that one walks over or under: cables, planks, painted lines, strings of lamps.</summary>
    public static void Lay(this Site site, Model piece, float length, params Vector2[] points)
    {
        foreach (var (at, turn) in Pieces(length, points)) site.Mark(piece, at.X, at.Y, turn);
    }

    /// <summary>Something flat, which throws no shadow and keeps plants off its middle.</summary>
    public static void Mark(this Site site, Model flat, float x, float z, float turn = 180, float scale = 1, float lift = 0)
    {
        site.Decorate(flat, new(x, z), turn, scale, lift: lift).CastsShadow = false;
        site.Take(x, z, 0.4f * scale);
    }

    /// <summary>Points on a circle, from one bearing to another, each with the turn that faces the middle.</summary>
    public static IEnumerable<(float X, float Z, float Turn)> Arc(Vector2 middle, float radius, float from, float to, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float bearing = float.Lerp(from, to, i / (count - 1f));
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(bearing));
            yield return (middle.X + sine * radius, middle.Y + cosine * radius, bearing + 180);
        }
    }

    /// <summary>Daylight through a hole in the roof of a cave: a pool of it, rays, and dust that turns in them.</summary>
    public static void Sunbeam(this Site site, float x, float z, Vector3 light, float reach = 8, float width = 1.6f)
    {
        var colour = Vector3.SquareRoot(light / MathF.Max(light.X, MathF.Max(light.Y, light.Z)));
        ParticleStyle ray = new(colour, colour, 0.3f, 0.45f, 4) { Glows = true, Alpha = 0.17f, Soft = 0.9f, Spread = 0, Streak = 9 },
            mote = new(colour, Paints.Neon, 0.035f, 0.02f, 4) { Glows = true, Rise = 0.2f, Spread = 0.12f, Alpha = 0.8f };
        var lamp = site.Lamp(x, 3.2f, z, light, reach, 0.02f).Object;
        lamp.Emits(ray, 2, new(-0.7f, 0.2f, -0.3f), always: true, push: new(0.09f, -0.32f, 0.04f), extent: new(width, 0.3f, width));
        lamp.Emits(mote, 5, new(0, -2.6f, 0), always: true, extent: new(width * 1.6f, 0.8f, width * 1.6f));
    }

    /// <summary>Pieces along the edge of a region that is barred already: a fence around an airfield, a hedge around a lawn.</summary>
    public static void Edge(this Site site, Region region, Model[] kinds, float length, Region? where = null) => site.Later(() =>
    {
        region = region.Cached;
        foreach (var (index, at) in site.Along(region, length).Index())
        {
            if (where?.Distance(at) > 0 || !site.HasRoom(at.X, at.Y, 0)) continue;
            var outwards = region.Outwards(at);
            site.Decorate(kinds[index * 7 / 3 % kinds.Length], at, Euler.Yaw(new(-outwards.X, 0, -outwards.Y)));
        }
    });

    /// <summary>To and fro around where it stands, so far to either side.</summary>
    public static void Sways(this SceneObject thing, Vector3 reach, float seconds) => thing.Add<ShakeTheObject>(sway =>
    {
        sway.objectToShake = thing;
        sway.shakeDirections = reach;
        sway.period = seconds;
    });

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
            .Add<PointLight>(lamp => { lamp.Light = new(3.6f, 2.9f, 1.6f); lamp.Reach = 7.5f; lamp.Halo = 1; lamp.GlassAbove = 0.48f; }), isInGroup: true);

    /// <summary>A mast with a wheel that the wind turns: it is seen from afar, and never stands still.</summary>
    /// <param name="turn">Where the wind comes from.</param>
    public static void WindPump(this Site site, float x, float z, float turn)
    {
        var wheel = new SceneObject("Wheel", site.Put(Stock.WindMast, x, z, turn)) { LocalPosition = new(0, Industry.WindHub, 0.55f) };
        wheel.Add<Prop>(prop => { prop.Model = Stock.WindWheel; prop.CastsShadow = false; });
        wheel.Add<RotateObj>(turning => (turning.RotationSpeed, turning.Axis) = (50, Vector3.UnitZ));
    }

    /// <summary>Somebody is in: from dusk on the windows shine.</summary>
    public static void LitWithin(this SceneObject house, Model litPanes)
    {
        var within = new SceneObject("Within", house);
        within.Add<Prop>(prop => { prop.Model = litPanes; prop.CastsShadow = false; });
        house.Add<WindowGlow>(glow => glow.Panes = within);
    }

    /// <summary>A lantern on a post, and its light.</summary>
    public static void LampPost(this Site site, float x, float z, float turn = 180)
    {
        var post = site.Put(Stock.LampPost, x, z, turn);
        site.LitAtNight(new SceneObject("Light", post) { LocalPosition = new(0.46f, 1.7f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = new(4.4f, 2.7f, 1.0f); lamp.Reach = 4.8f; lamp.Flicker = 0.05f; lamp.Halo = 1; lamp.GlassAbove = 0.22f; }));
    }

    /// <summary>A lantern on the ground, or on something.</summary>
    public static void Lantern(this Site site, float x, float z, float lift = 0, float reach = 4.5f)
    {
        site.Put(Stock.Lantern, x, z, lift: lift);
        var light = site.Lamp(x, lift + 0.7f, z, new(3.0f, 2.0f, 0.8f), reach, 0.05f);
        light.Halo = 0.7f;
        light.GlassAbove = -0.55f;
    }

    /// <summary>A fire to sit around: a log on either side and wood in reach.</summary>
    /// <param name="burns">Otherwise only its place is left.</param>
    public static void Hearth(this Site site, float x, float z, bool burns = true)
    {
        site.Land.Earth(new(x, z), 2.2f);
        if (burns)
        {
            site.Put(Stock.Campfire, x, z);
            site.Fire(x, 0.25f, z);
        }
        site.Put(Stock.Log, x - 0.3f, z + 1.9f, 10, 0.85f);
        site.Put(Stock.Stump, x + 1.9f, z - 0.3f);
        site.Put(Stock.Firewood, x - 2.2f, z - 0.7f, 75);
    }
}
