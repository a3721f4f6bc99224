namespace Tavrel.Content.Sites;

/// <summary>
/// What closes a place in, so that the hero is never stopped by nothing. An edge is a function that tells how far a point lies beyond it;
/// give the same one to <see cref="WalkableArea.Floor"/>. Call these last: they grow around what stands.
/// </summary>
internal static class Outskirts
{
    /// <summary>Metres beyond the edge that are seen in a wide window.</summary>
    private const float Sight = 19;

    /// <summary>The edge of a box with round corners, which bulges here and there by up to two metres.</summary>
    public static float Beyond(float x, float z, Vector2 southWest, Vector2 northEast)
    {
        const float corner = 9;
        var away = Vector2.Abs(new Vector2(x, z) - (southWest + northEast) / 2) - (northEast - southWest) / 2 + new Vector2(corner);
        float beyond = Vector2.Max(away, Vector2.Zero).Length() + MathF.Min(MathF.Max(away.X, away.Y), 0) - corner;
        return beyond - 1 - 0.6f * MathF.Sin((x + z) * 0.31f) - 0.4f * MathF.Sin((x - z) * 0.47f);
    }

    /// <summary>Brambles and rocks without a gap along the edge, and the wood behind them.</summary>
    public static void Thicket(this Site site, Func<float, float, float> beyond)
    {
        var random = new Random(3);
        List<Vector2> hedge = [];
        foreach (var (line, apart) in new[] { (1.2f, 1.45f), (2.8f, 1.9f) })
            foreach (var at in Grid(site, 0.5f))
            {
                if (MathF.Abs(beyond(at.X, at.Y) - line) > 0.3f || hedge.Exists(other => Vector2.Distance(other, at) < apart)) continue;
                if (site.HasRoom(at.X, at.Y, 0)) hedge.Add(at);
            }
        foreach (var at in hedge)
        {
            bool isRock = random.Next(8) == 0;
            var kind = random.OneOf(isRock ? Stock.Boulders : Stock.Brambles);
            site.Put(kind, at.X, at.Y, random.Next(360), random.Between(0.85f, 1.15f) * (isRock ? 1.5f : 1), random.Between(-0.1f, 0.14f));
        }
        site.Wood(beyond);
    }

    /// <summary>Trees as far as he can see, on a floor of leaves. On the viewer's side they keep back, or he would walk beneath them.</summary>
    public static void Wood(this Site site, Func<float, float, float> beyond)
    {
        var random = new Random(4);
        foreach (var spot in Grid(site, 2.9f))
        {
            float x = spot.X + random.Between(-1, 1), z = spot.Y + random.Between(-1, 1), depth = beyond(x, z);
            if (depth is < 1.8f or > Sight || !site.Land.IsFree(x, z)) continue;
            if (depth > 2.6f) site.Land.Woodland(new(x, z), 3.2f);
            if (!site.HasRoom(x, z, 0.2f)) continue;

            float grove = GroundNoise.Sample(x * 0.013f, z * 0.013f) + random.Between(-0.2f, 0.2f);
            bool isLow = beyond(x - 2, z + 2) < 1 || random.Next(5) == 0;
            Model[] kinds;
            if (isLow) kinds = random.Next(3) == 0 ? Stock.Ferns : Stock.Bushes;
            else if (grove < 0.55f) kinds = Stock.Spruces;
            else if (grove < 0.72f) kinds = Stock.Oaks;
            else kinds = Stock.Birches;
            site.Put(random.OneOf(kinds), x, z, random.Next(360), random.Between(0.75f, 1.15f), random.Between(-0.14f, 0.08f));
        }
    }

    /// <summary>Reeds in beds and a few stones along fresh water, and lilies on it if it stands still.</summary>
    /// <param name="water">How far a point lies beyond its edge.</param>
    public static void Banks(this Site site, Func<float, float, float> water, bool isStill)
    {
        var random = new Random(5);
        foreach (var spot in Grid(site, 0.8f))
        {
            float x = spot.X + random.Between(-0.3f, 0.3f), z = spot.Y + random.Between(-0.3f, 0.3f), depth = water(x, z);
            if (depth is < -1.7f or > 2.6f || !site.HasRoom(x, z, 0.3f)) continue;
            bool isBed = MathF.Sin(x * 0.7f + z * 0.2f) + MathF.Sin(z * 0.9f - x * 0.23f) > 0.35f;
            Model[]? kinds = null;
            if (depth > 0.7f) kinds = isStill && random.Next(7) == 0 ? Stock.Lilies : null;
            else if (isBed) kinds = depth > -1.3f ? Stock.Reeds : null;
            else if (random.Next(14) == 0) kinds = Stock.Boulders;
            else if (random.Next(8) == 0) kinds = Stock.Pebbles;
            if (kinds is null) continue;
            site.Put(random.OneOf(kinds), x, z, random.Next(360), random.Between(0.8f, 1.15f) * (kinds == Stock.Boulders ? 0.6f : 1),
                lift: kinds == Stock.Lilies ? Terrain.WaterLevel - site.Land.Height(x, z) : 0);
        }
    }

    private static IEnumerable<Vector2> Grid(Site site, float step)
    {
        float half = site.Land.Size / 2f - 1;
        for (float z = -half; z <= half; z += step)
            for (float x = -half; x <= half; x += step)
                yield return new(x, z);
    }
}
