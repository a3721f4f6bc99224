namespace Tavrel.Content.Sites;

/// <summary>Where one can walk, and the work that has to wait until everything placed by hand stands.</summary>
public sealed partial class Site
{
    /// <summary>Metres from the walkable ground that a wide window shows.</summary>
    public const float Sight = 17;

    private readonly List<Action> growth = [];
    private readonly List<(SceneObject Thing, Searchables.Kind Kind)> searchables = [];
    private Region? open;
    private Flora? hedge;
    private Region barred = Region.Nowhere, crossings = Region.Nowhere;

    /// <summary>The walkable ground, less water, cliffs and woods. Complete only for what is done <see cref="Later"/>.</summary>
    public Region Open { get; private set; } = Region.Everywhere;

    /// <summary>Adds to the ground on which one can walk.</summary>
    public void Walkable(Region region) => open = open is null ? region.Cached : open + region.Cached;

    /// <summary>Nobody can walk there.</summary>
    public void Bar(Region region) => barred += region;

    /// <summary>Walkable whatever lies below: a bridge, a pier.</summary>
    public void Crossing(Region region) => crossings += region;

    public void Paint(GroundCover cover, Region region) => Land.Paint(cover, region);

    /// <summary>Something of the place's own that holds things, as the usual ones do. Its terms are ObjectName/ and BoxTitle/ with its name.</summary>
    /// <param name="table">Of the loot that lies in it.</param>
    public void Searched(SceneObject thing, string name, string table) => searchables.Insert(0, (thing, new(name, table)));

    /// <summary>Of the parts that the map of the place names.</summary>
    internal List<Vector2> Landmarks { get; } = [];

    /// <summary>What marks the edge of the walkable ground wherever nothing else does.</summary>
    internal void Hedge(Flora flora) => hedge ??= flora;

    /// <summary>Runs when the place and all that quests add to it stand, so that it can grow around them.</summary>
    public void Later(Action grow) => growth.Add(grow);

    /// <summary>Called for a <see cref="Place"/> by itself.</summary>
    /// <param name="hasLoot">Whether things that look searchable are made so.</param>
    public void Finish(bool hasLoot)
    {
        if (open != null) Open = (open - barred + crossings).Cached;
        foreach (var grow in growth) grow();
        if (open != null)
        {
            Open = Verge.Show(this, hedge);
            this.Floor(Land.Size, Open.Distance);
        }
        if (hasLoot) Searchables.Fill(searchables.Where(one => Open.Contains(one.Thing.Position.X, one.Thing.Position.Z, -0.5f)), Landmarks);
    }

    /// <summary>Points all over the land in sight, about so far apart.</summary>
    public IEnumerable<Vector2> Spots(float apart, Random random, float jitter = 0.4f)
    {
        float half = Land.Size / 2f - 1;
        for (float z = -half; z <= half; z += apart)
            for (float x = -half; x <= half; x += apart)
            {
                var spot = new Vector2(x, z) + new Vector2(random.Between(-jitter, jitter), random.Between(-jitter, jitter)) * apart;
                if (Open.Distance(spot) < Sight) yield return spot;
            }
    }

    /// <summary>Points in sight along the edge of a region, so far apart.</summary>
    public List<Vector2> Along(Region region, float apart)
    {
        TakenSpots line = new();
        List<Vector2> points = [];
        float half = Land.Size / 2f - 1;
        for (float z = -half; z <= half; z += 0.5f)
            for (float x = -half; x <= half; x += 0.5f)
            {
                float distance = region.Distance(x, z);
                if (MathF.Abs(distance) > 0.4f)
                {
                    x += MathF.Min(MathF.Floor(MathF.Abs(distance) * 0.8f) * 0.5f, 4);
                    continue;
                }
                var point = new Vector2(x, z) - region.Outwards(new(x, z)) * distance;
                if (!line.IsFree(point, apart * 0.85f) || Open.Distance(point) > Sight) continue;
                line.Add(point, 0);
                points.Add(point);
            }
        return points;
    }

    /// <summary>Whether something of that height would stand between the camera and walkable ground.</summary>
    /// <param name="crown">The radius of what is wide at its top, and so hides ground on either side and further off.</param>
    public bool WouldHide(Vector2 at, float height, float crown = 0)
    {
        for (float behind = 1; behind < height * 0.62f + crown * 0.5f; behind++)
            if (Open.Distance(at + new Vector2(-0.707f, 0.707f) * behind) < crown * 0.6f) return true;
        return false;
    }
}
