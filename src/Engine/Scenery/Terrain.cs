namespace Tavrel.Engine.Scenery;

/// <summary>
/// The ground of a place: soft regions of earth, wood and sand, which the picture cuts into crisp patches, and the slope to the water.
/// Its object stands in the middle. Draw the regions when the scene is built.
/// </summary>
public sealed class Terrain : Component
{
    /// <summary>Points of the region map for each metre.</summary>
    public const int Sharpness = 4;
    public const float WaterLevel = -0.32f;

    /// <summary>How deep into the rock around a cave its cut surface is drawn.</summary>
    public const int Section = 12;

    private RegionMap? bare, wood, open;
    private readonly RegionMap?[] covers = new RegionMap?[(int)GroundCover.Paving + 1];

    /// <summary>Metres from edge to edge.</summary>
    public int Size { get; set; } = 96;

    /// <summary>The ground's colours, and whether anything grows on it.</summary>
    public TerrainPalette Soil { get; set; } = TerrainPalette.Country;

    /// <summary>How far a place (x, z) lies beyond the water's edge; negative inland.</summary>
    public Func<float, float, float>? Shore { get; set; }

    /// <summary>Metres of sand between the grass and the water.</summary>
    public float Beach { get; set; } = 3.5f;

    /// <summary>The height of hills and plateaus, and the depth of chasms. It is 0 wherever somebody can walk.</summary>
    public Func<float, float, float>? Relief { get; set; }

    /// <summary>Small growth: 1 is rich, 0 is none.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>Where no tufts grow, because floors may be laid there at any time.</summary>
    public Func<float, float, bool>? IsMown { get; set; }

    /// <summary>From dry (0) to lush (1) grass, where somebody sees to it. Elsewhere it gives nothing.</summary>
    public Func<float, float, float?>? Tended { get; set; }

    /// <summary>From 0 at the walls of a cave to 1 so many metres into the rock as <see cref="Section"/> says.</summary>
    public RegionMap? Depth { get; private set; }

    /// <summary>Grows when the regions change, so that the picture can follow.</summary>
    public int Changes { get; private set; }

    /// <summary>The maps take megabytes, and are not left to whoever still refers to a place that is gone.</summary>
    protected internal override void Destroyed()
    {
        bare = wood = open = Depth = null;
        Array.Clear(covers);
        Shore = Relief = null;
        IsMown = null;
        Tended = null;
    }

    // ---- Drawing the regions ----

    /// <summary>Trodden earth along a line of points.</summary>
    public Terrain Path(float width, params ReadOnlySpan<Vector2> points)
    {
        for (int i = 1; i < points.Length; i++)
        {
            Vector2 a = points[i - 1], b = points[i], along = b - a;
            Bare.Change((a + b) / 2, along.Length() / 2 + width * 1.5f, (p, old) =>
            {
                float t = Math.Clamp(Vector2.Dot(p - a, along) / along.LengthSquared(), 0, 1);
                return MathF.Max(old, RegionMap.Falloff(Vector2.Distance(p, a + along * t), width * 0.25f, width * 0.95f));
            });
        }
        return Changed();
    }

    public Terrain Paint(GroundCover cover, Region region)
    {
        var map = cover switch
        {
            GroundCover.Earth => Bare,
            GroundCover.Litter => Wood,
            _ => covers[(int)cover] ??= new(Size * Sharpness / 2, Size, 0),
        };
        map.Fill(region, edge: cover == GroundCover.Paving ? 0.5f : 0.9f);
        return Changed();
    }

    public Terrain Earth(Vector2 centre, float radius) => Spot(Bare, centre, radius);
    public Terrain Woodland(Vector2 centre, float radius) => Spot(Wood, centre, radius);

    /// <summary>A floor lies here: nothing grows, and it is dark beneath.</summary>
    public Terrain Cover(Vector2 centre, Vector2 size)
    {
        var half = size / 2;
        Open.Change(centre, MathF.Max(half.X, half.Y) + 0.5f, (p, old) =>
        {
            var away = Vector2.Abs(p - centre) - half;
            return MathF.Min(old, 1 - RegionMap.Falloff(MathF.Max(away.X, away.Y), 0, 0.5f));
        });
        return Changed();
    }

    /// <summary>No light reaches the ground there: solid rock around a cave, which the picture shows cut open.</summary>
    public Terrain Darken(Region region)
    {
        var dark = new RegionMap(Open.Points, Size, 0);
        dark.Fill(region, edge: 1.4f);
        for (int i = 0; i < dark.Values.Length; i++) Open.Values[i] *= 1 - dark.Values[i];
        Depth = new(Size, Size, 0);
        Depth.Change(default, Size / 2f, (p, _) => Math.Clamp(-region.Distance(p) / Section, 0, 1));
        return Changed();
    }

    private Terrain Spot(RegionMap map, Vector2 centre, float radius)
    {
        map.Change(centre, radius * 1.4f, (p, old) => MathF.Max(old, RegionMap.Falloff(Vector2.Distance(p, centre), radius * 0.5f, radius * 1.4f)));
        return Changed();
    }

    private Terrain Changed()
    {
        Changes++;
        return this;
    }

    // ---- Reading the land ----

    public float Height(float x, float z)
    {
        float beyond = Shore?.Invoke(x, z) ?? -100;
        return (Relief?.Invoke(x, z) ?? 0) + (beyond < -3 ? 0 : -MathF.Min(1.5f, 0.035f * (beyond + 3) * (beyond + 3)));
    }

    /// <summary>From 0 to 1; it shows from about a half.</summary>
    public float Amount(GroundCover cover, float x, float z) =>
        (cover switch { GroundCover.Earth => Bare, GroundCover.Litter => Wood, _ => covers[(int)cover] })?.Smooth(x, z) ?? 0;

    /// <summary>Neither a path, a road nor a floor.</summary>
    public bool IsUntrodden(float x, float z) =>
        (Soil.IsBeaten || Bare[x, z] < 0.3f) && Open[x, z] > 0.9f && Amount(GroundCover.Paving, x, z) < 0.2f;

    /// <summary>The sea flows at the bottom of its chasms. Maps show it.</summary>
    public bool HasSeaBelow { get; set; }

    public bool IsWater(float x, float z) => Shore != null && Shore(x, z) > -0.6f && Height(x, z) < WaterLevel;

    /// <summary>Neither a path, a floor nor the beach.</summary>
    public bool IsFree(float x, float z) => Bare[x, z] < 0.3f && Open[x, z] > 0.9f && (Shore == null || Shore(x, z) < -8);

    /// <summary>From dry (0) to lush (1) grass, as it grows by itself.</summary>
    public static float Tone(float x, float z) => GroundNoise.Sample(x * 0.016f, z * 0.016f);

    /// <summary>The same for the grass of this land.</summary>
    public float ToneAt(float x, float z) => Tended?.Invoke(x, z) ?? Tone(x, z);

    // ---- For the picture ----

    /// <summary>From 0 (grass) to 1 (trodden earth).</summary>
    public RegionMap Bare => bare ??= new(Size * Sharpness, Size, Soil.IsBeaten ? 0.82f : 0);

    /// <summary>The floor of woodland.</summary>
    public RegionMap Wood => wood ??= new(Size * Sharpness, Size, 0);

    /// <summary>What the sky can see: 0 under floors.</summary>
    public RegionMap Open => open ??= new(Size * Sharpness, Size, 1);

    /// <summary>From 0 inland to 1 on the beach.</summary>
    public float Sand(float x, float z) => Shore == null ? 0 : 1 - RegionMap.Falloff(Shore(x, z), Beach * -1.57f, Beach * -0.43f);
}
