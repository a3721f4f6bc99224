namespace Tavrel.Engine.Scenery;

/// <summary>A value from 0 to 1 for each point of a square of land, its middle at the origin.</summary>
public sealed class RegionMap(int points, float size, float start)
{
    private readonly float[] values = Filled(points * points, start);

    public int Points => points;
    public float[] Values => values;

    public float this[float x, float z] => values[Index(z) * points + Index(x)];

    /// <summary>Interpolated between the four nearest points.</summary>
    public float Smooth(float x, float z)
    {
        float u = Math.Clamp((x / size + 0.5f) * points - 0.5f, 0, points - 1.001f);
        float v = Math.Clamp((z / size + 0.5f) * points - 0.5f, 0, points - 1.001f);
        int at = (int)v * points + (int)u;
        return float.Lerp(float.Lerp(values[at], values[at + 1], u % 1), float.Lerp(values[at + points], values[at + points + 1], u % 1), v % 1);
    }

    /// <summary>Where a point of the map lies.</summary>
    public Vector2 Place(int x, int z) => new Vector2((x + 0.5f) / points - 0.5f, (z + 0.5f) / points - 0.5f) * size;

    public void Change(Vector2 centre, float reach, Func<Vector2, float, float> change)
    {
        for (int z = Index(centre.Y - reach); z <= Index(centre.Y + reach); z++)
            for (int x = Index(centre.X - reach); x <= Index(centre.X + reach); x++)
                values[z * points + x] = change(Place(x, z), values[z * points + x]);
    }

    /// <summary>Raises the values in a region to 1, over a soft edge of twice that width.</summary>
    public void Fill(Region region, float edge)
    {
        // Blocks that lie wholly inside or outside need one sample only.
        const int block = 4;
        float clear = edge + block * size / points * 1.2f;
        for (int top = 0; top < points; top += block)
            for (int left = 0; left < points; left += block)
            {
                float middle = region.Distance(Place(left + block / 2, top + block / 2));
                if (middle > clear) continue;
                for (int z = top; z < Math.Min(top + block, points); z++)
                    for (int x = left; x < Math.Min(left + block, points); x++)
                    {
                        ref float value = ref values[z * points + x];
                        value = middle < -clear ? 1 : MathF.Max(value, Falloff(region.Distance(Place(x, z)), -edge, edge));
                    }
            }
    }

    public void CopyTo(RegionMap other) => values.CopyTo(other.values, 0);

    /// <summary>1 up to the one distance, 0 from the other on, and a soft way between.</summary>
    public static float Falloff(float distance, float full, float none)
    {
        float t = Math.Clamp((none - distance) / (none - full), 0, 1);
        return t * t * (3 - 2 * t);
    }

    private int Index(float x) => Math.Clamp((int)((x / size + 0.5f) * points), 0, points - 1);

    private static float[] Filled(int count, float value)
    {
        var values = new float[count];
        if (value != 0) Array.Fill(values, value);
        return values;
    }
}
