namespace Tavrel.Engine.Scenery;

/// <summary>
/// A part of the ground, given by the signed distance to its edge: negative inside. Regions are joined with +, cut with -, intersected
/// with &amp; and turned inside out with !.
/// </summary>
public sealed class Region(Func<float, float, float> distance)
{
    /// <summary>The cache covers this many metres to each side of the origin.</summary>
    private const int Reach = 80;

    /// <summary>Sampled points along one side of the grid, one for each metre.</summary>
    private const int Side = Reach * 2 + 1;

    private Region? cached;

    public static Region Everywhere { get; } = new((_, _) => -1000);
    public static Region Nowhere { get; } = new((_, _) => 1000);

    public float Distance(float x, float z) => distance(x, z);
    public float Distance(Vector2 place) => distance(place.X, place.Y);

    /// <param name="margin">How far inside the point has to be.</param>
    public bool Contains(float x, float z, float margin = 0) => distance(x, z) < -margin;

    public static Region Circle(float x, float z, float radius) => new((px, pz) => Vector2.Distance(new(px, pz), new(x, z)) - radius);

    /// <param name="turn">Degrees clockwise.</param>
    /// <param name="round">The radius of its corners.</param>
    public static Region Box(float x, float z, float width, float depth, float turn = 0, float round = 0)
    {
        var (sine, cosine) = MathF.SinCos(turn * Euler.Degree);
        return new((px, pz) =>
        {
            Vector2 local = new((px - x) * cosine - (pz - z) * sine, (px - x) * sine + (pz - z) * cosine);
            var away = Vector2.Abs(local) - new Vector2(width, depth) / 2 + new Vector2(round);
            return Vector2.Max(away, Vector2.Zero).Length() + MathF.Min(MathF.Max(away.X, away.Y), 0) - round;
        });
    }

    /// <summary>A band of straight pieces: a street, a corridor.</summary>
    public static Region Line(float width, params Vector2[] points) => new((x, z) =>
    {
        float nearest = float.MaxValue;
        for (int i = 1; i < points.Length; i++)
        {
            Vector2 along = points[i] - points[i - 1], to = new Vector2(x, z) - points[i - 1];
            nearest = MathF.Min(nearest, (to - along * Math.Clamp(Vector2.Dot(to, along) / along.LengthSquared(), 0, 1)).LengthSquared());
        }
        return MathF.Sqrt(nearest) - width / 2;
    });

    /// <summary>A band with rounded bends: a path, a river, a tunnel.</summary>
    public static Region Way(float width, params Vector2[] points) => Line(width, Rounded(Rounded(points)));

    /// <summary>Irregular patches all over the ground.</summary>
    /// <param name="size">Roughly the metres across one.</param>
    /// <param name="share">Roughly the part of the ground that they cover.</param>
    public static Region Patches(float size, float share, int seed = 1) =>
        new((x, z) => (0.5f + (0.5f - share) * 0.55f - Noise(x, z, size, seed)) * size * 1.2f);

    public static Region operator +(Region a, Region b) => new((x, z) => MathF.Min(a.Distance(x, z), b.Distance(x, z)));
    public static Region operator -(Region a, Region b) => new((x, z) => MathF.Max(a.Distance(x, z), -b.Distance(x, z)));
    public static Region operator &(Region a, Region b) => new((x, z) => MathF.Max(a.Distance(x, z), b.Distance(x, z)));
    public static Region operator !(Region a) => new((x, z) => -a.Distance(x, z));

    /// <summary>Larger by so many metres on all sides; smaller if negative.</summary>
    public Region Grown(float metres) => new((x, z) => distance(x, z) - metres);

    /// <summary>The same region with an edge that wanders in and out by up to so many metres.</summary>
    public Region Ragged(float metres = 1) => new((x, z) => distance(x, z) + (Noise(x, z, 4 + metres * 3, 9) - 0.5f) * 3 * metres);

    /// <summary>
    /// The same region, worked out once for each metre and interpolated between: much faster where it is made of many parts.
    /// A region in a static field keeps its cache from visit to visit.
    /// </summary>
    public Region Cached => cached ??= MakeCached();

    /// <summary>The direction that leads out of it most quickly.</summary>
    public Vector2 Outwards(Vector2 at)
    {
        Vector2 slope = new(distance(at.X + 0.5f, at.Y) - distance(at.X - 0.5f, at.Y), distance(at.X, at.Y + 0.5f) - distance(at.X, at.Y - 0.5f));
        return slope.LengthSquared() > 1e-8f ? Vector2.Normalize(slope) : Vector2.UnitX;
    }

    /// <summary>Smooth noise around 0.5.</summary>
    public static float Noise(float x, float z, float size, int seed) =>
        GroundNoise.Sample(x / (size * 7) + seed * 0.371f, z / (size * 7) + seed * 0.613f);

    private Region MakeCached()
    {
        var rows = new float[Side][]; // each made when first asked for: few places are that large
        var region = new Region((x, z) =>
        {
            if (MathF.Abs(x) >= Reach - 1 || MathF.Abs(z) >= Reach - 1) return distance(x, z);
            int column = (int)(x + Reach), row = (int)(z + Reach);
            float across = x + Reach - column, up = z + Reach - row;
            return float.Lerp(float.Lerp(At(column, row), At(column + 1, row), across),
                float.Lerp(At(column, row + 1), At(column + 1, row + 1), across), up);
        });
        return region.cached = region;

        float At(int column, int row)
        {
            var values = rows[row] ??= Unknown();
            float value = values[column];
            return float.IsNaN(value) ? values[column] = distance(column - Reach, row - Reach) : value;
        }

        static float[] Unknown()
        {
            var values = new float[Side];
            Array.Fill(values, float.NaN);
            return values;
        }
    }

    private static Vector2[] Rounded(Vector2[] points) =>
    [
        points[0],
        .. points.Zip(points.Skip(1)).SelectMany(piece => (Vector2[])
            [Vector2.Lerp(piece.First, piece.Second, 0.25f), Vector2.Lerp(piece.First, piece.Second, 0.75f)]),
        points[^1],
    ];
}
