namespace Tavrel.Content.Sites;

/// <summary>
/// Makes the edge of the walkable ground plain to see. Where a fence, a wall or a hedge stands a little beyond it, one can walk up to that;
/// where nothing does, something is put there in the manner of the place.
/// </summary>
internal static class Verge
{
    /// <summary>Metres beyond the edge in which something may stand that already marks it.</summary>
    private const float Reach = 2.2f;

    /// <summary>What stands no further off than this shows it well enough.</summary>
    private const float Close = 0.5f;

    private const float Apart = 0.8f, HalfStrip = 0.5f, Knee = 0.4f, BeforeAWayOut = 7, HalfAGap = 0.3f, Deep = 1.6f;

    private static readonly Dictionary<Model, float> girths = [];

    /// <returns>The walkable ground, with what was added to it.</returns>
    public static Region Show(Site site, Flora? flora)
    {
        var open = site.Open;
        if (!site.Land.Soil.Grows && !site.Land.Soil.IsCavern) return open; // rooms have walls
        var (things, feet) = Things(site);
        var exits = site.Ground.GetAllInChildren<LocationExit>();
        var random = new Random(12);
        List<(Vector2 At, Region Ground)> strips = [];
        List<Vector2> bare = [];
        foreach (var at in site.Along(open, Apart))
        {
            if (site.Land.Open[at.X, at.Y] < 0.5f) continue;
            var outwards = open.Outwards(at);
            if (FirstSeen(site, things, at, outwards) is { } away)
            {
                if (away > Close) strips.Add((at, Region.Line(2 * HalfStrip, at - outwards, at + outwards * (away - HalfStrip - 0.3f))));
            }
            else if (!exits.Exists(exit => Vector2.Distance(new(exit.Position.X, exit.Position.Z), at) < BeforeAWayOut)) bare.Add(at + outwards * 0.7f);
        }
        if (flora != null) foreach (var at in bare) Plant(site, flora, things, feet, at, random);
        var ground = strips.Count == 0 ? open : (open + Joined(strips)).Cached;
        if (flora != null) ShutGaps(site, flora, ground, exits, feet, random);
        return ground;
    }

    /// <summary>Where free ground leads on between what stands at the edge, as wide as the hero, he would run against nothing. A plant shuts it.</summary>
    private static void ShutGaps(Site site, Flora flora, Region ground, List<LocationExit> exits, TakenSpots feet, Random random)
    {
        const float Beyond = 0.8f, Widest = 45, Grain = 15;
        foreach (var at in site.Along(ground, Apart / 2))
        {
            if (exits.Exists(exit => Vector2.Distance(new(exit.Position.X, exit.Position.Z), at) < BeforeAWayOut)) continue;
            var outwards = ground.Outwards(at);
            for (float turn = -Widest; turn <= Widest; turn += Grain)
            {
                var way = Vector2.Transform(outwards, Matrix3x2.CreateRotation(turn * MathF.PI / 180));
                if (LooksOpen(site, feet, at, way)) Plant(site, flora, feet, feet, at + way * Beyond, random);
            }
        }
    }

    private static bool LooksOpen(Site site, TakenSpots feet, Vector2 at, Vector2 way)
    {
        float height = site.Land.Height(at.X, at.Y);
        for (float away = 0.2f; away < Deep; away += 0.3f)
        {
            var place = at + way * away;
            if (!feet.IsFree(place, HalfAGap) || site.Land.Open[place.X, place.Y] < 0.5f || MathF.Abs(site.Land.Height(place.X, place.Y) - height) > 0.2f) return false;
        }
        return true;
    }

    /// <summary>How far off, seen from the edge, something as high as the knee stands or the land falls or rises.</summary>
    private static float? FirstSeen(Site site, TakenSpots things, Vector2 at, Vector2 outwards)
    {
        float height = site.Land.Height(at.X, at.Y);
        for (float away = 0; away < Reach; away += 0.2f)
        {
            var place = at + outwards * away;
            if (!things.IsFree(place, 0.15f)) return away;
            if (site.Land.Open[place.X, place.Y] < 0.5f) return 0; // a house, perhaps its open door
            if (MathF.Abs(site.Land.Height(place.X, place.Y) - height) > 0.2f) return 0;
        }
        return null;
    }

    private static void Plant(Site site, Flora flora, TakenSpots things, TakenSpots feet, Vector2 at, Random random)
    {
        var kinds = flora.Hedge is [] ? Stock.Boulders : flora.Hedge;
        if (!things.IsFree(at, 0.3f) || !site.Land.IsUntrodden(at.X, at.Y) || site.Land.IsWater(at.X, at.Y)) return; // beside a pier is the sea
        var prop = site.Decorate(random.OneOf(kinds), at, flora.Turn(random), random.Between(0.75f, 0.95f), random.Between(-0.16f, 0.12f));
        if (Stock.IsRock(prop.Model!)) prop.Paint = site.RockPaint(random);
        things.Add(at, 0.6f);
        feet.Add(at, Girth(prop.Model!) * prop.Object.Scale.X);
    }

    /// <summary>Whatever stands near the edge and is higher than the knee, with its leaves and without.</summary>
    private static (TakenSpots Seen, TakenSpots Feet) Things(Site site)
    {
        TakenSpots things = new(), feet = new();
        foreach (var prop in site.Ground.GetAllInChildren<Prop>())
        {
            if (!IsShown(prop.Object) || prop.Model is not { } model || MathF.Abs(site.Open.Distance(prop.Position.X, prop.Position.Z)) > 8) continue;
            float scale = prop.Object.Scale.X;
            var boxes = Solids.Of(model);
            if (boxes.Length == 0 && model.Shade >= 0.9f)
            {
                things.Add(new(prop.Position.X, prop.Position.Z), model.Shade * 0.95f * scale);
                feet.Add(new(prop.Position.X, prop.Position.Z), Girth(model) * scale);
            }
            foreach (var (size, centre) in boxes)
            {
                if (size.Y * scale < Knee) continue;
                bool isRound = MathF.Abs(size.X - size.Z) < 0.3f; // leaves reach further than the stem
                float grain = MathF.Max(0.3f, MathF.Min(size.X, size.Z));
                int across = (int)MathF.Ceiling(size.X / grain), along = (int)MathF.Ceiling(size.Z / grain);
                for (int i = 0; i < across; i++)
                    for (int k = 0; k < along; k++)
                    {
                        var spot = prop.Object.ToWorld(centre + new Vector3(((i + 0.5f) / across - 0.5f) * size.X, 0, ((k + 0.5f) / along - 0.5f) * size.Z));
                        things.Add(new(spot.X, spot.Z), (isRound ? grain / 2 + 0.3f : grain * 0.55f) * scale);
                        feet.Add(new(spot.X, spot.Z), grain * 0.55f * scale);
                    }
            }
        }
        return (things, feet);
    }

    /// <summary>How far it reaches at the height of the hero's legs, where the player looks for a way through.</summary>
    private static float Girth(Model model)
    {
        const float Low = 0.3f, High = 0.9f, Grain = 0.125f;
        if (girths.TryGetValue(model, out float known)) return known;
        Span<float> reaches = stackalloc float[8];
        reaches.Clear();
        var corners = model.Mesh.Corners;
        for (int i = 0; i + 2 < corners.Length; i += 3)
            for (int k = 0; k < 3; k++)
                for (float share = 0; share < 1; share += Grain)
                {
                    var point = Vector3.Lerp(corners[i + k].Place, corners[i + (k + 1) % 3].Place, share);
                    if (point.Y is < Low or > High) continue;
                    ref float reach = ref reaches[(int)((MathF.Atan2(point.Z, point.X) / MathF.Tau + 1) * reaches.Length) % reaches.Length];
                    reach = MathF.Max(reach, new Vector2(point.X, point.Z).Length());
                }
        float sum = 0;
        foreach (float reach in reaches) sum += reach;
        return girths[model] = sum / reaches.Length;
    }

    /// <summary>Nothing is active before the whole scene is.</summary>
    private static bool IsShown(SceneObject thing) => thing.IsActiveSelf && (thing.Parent is not { } above || IsShown(above));

    private static Region Joined(List<(Vector2 At, Region Ground)> strips) => new((x, z) =>
    {
        float nearest = 2 * Reach;
        foreach (var (at, ground) in strips)
            if (Vector2.DistanceSquared(at, new(x, z)) < 4 * Reach * Reach) nearest = MathF.Min(nearest, ground.Distance(x, z));
        return nearest;
    });
}
