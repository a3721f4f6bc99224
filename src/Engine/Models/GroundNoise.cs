namespace Tavrel.Engine.Models;

/// <summary>
/// A picture of four noises that repeats without a seam, read by shaders and by C# alike. Its values are spread evenly:
/// a threshold of 0.7 always leaves three tenths.
/// Red, green: broad and fine clouds; blue: specks; alpha: painted blades of grass, lighter or darker than a half.
/// </summary>
public static class GroundNoise
{
    public const int Size = 512;
    private static readonly float[][] clouds = [Even(Clouds(4, 1)), Even(Clouds(5, 2))];

    /// <summary>Four bytes a pixel.</summary>
    public static byte[] Pixels()
    {
        float[][] channels = [.. clouds, Specks(3), Blades(4)];
        var pixels = new byte[Size * Size * 4];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = (byte)(channels[i % 4][i / 4] * 255);
        return pixels;
    }

    /// <summary>The value that a shader gets from texture(noise, vec2(u, v)), in red (0) or green (1).</summary>
    public static float Sample(float u, float v, int channel = 0)
    {
        float x = u * Size - 0.5f, y = v * Size - 0.5f;
        int x0 = (int)MathF.Floor(x), y0 = (int)MathF.Floor(y);
        float fx = x - x0, fy = y - y0;
        float At(int i, int j) => clouds[channel][(j & (Size - 1)) * Size + (i & (Size - 1))];
        return float.Lerp(float.Lerp(At(x0, y0), At(x0 + 1, y0), fx), float.Lerp(At(x0, y0 + 1), At(x0 + 1, y0 + 1), fx), fy);
    }

    private static float[] Clouds(int cells, int seed)
    {
        var field = new float[Size * Size];
        float strength = 1;
        for (int octave = 0; octave < 4; octave++, cells *= 2, strength *= 0.5f)
        {
            var random = new Random(seed * 100 + octave);
            var lattice = new float[cells * cells];
            for (int i = 0; i < lattice.Length; i++) lattice[i] = random.NextSingle();
            for (int i = 0; i < field.Length; i++)
            {
                float x = i % Size * cells / (float)Size, y = i / Size * cells / (float)Size;
                int x0 = (int)x, y0 = (int)y, x1 = (x0 + 1) % cells, y1 = (y0 + 1) % cells;
                float fx = Ease(x - x0), fy = Ease(y - y0);
                field[i] += strength * float.Lerp(
                    float.Lerp(lattice[y0 * cells + x0], lattice[y0 * cells + x1], fx),
                    float.Lerp(lattice[y1 * cells + x0], lattice[y1 * cells + x1], fx), fy);
            }
        }
        return field;
        static float Ease(float t) => t * t * (3 - 2 * t);
    }

    /// <summary>Small spots of many sizes, brightest in the middle: pebbles and fallen leaves.</summary>
    private static float[] Specks(int seed)
    {
        var field = new float[Size * Size];
        var random = new Random(seed);
        for (int n = 0; n < 300; n++)
        {
            float radius = 3 + 11 * MathF.Pow(random.NextSingle(), 3), flat = 0.6f + 0.8f * random.NextSingle();
            Stamp(field, random.Next(Size), random.Next(Size), (int)(radius * 1.8f), (x, y, old) =>
                MathF.Max(old, Math.Clamp(1.4f - MathF.Sqrt(x * x * flat + y * y / flat) / radius, 0, 1)));
        }
        return field;
    }

    /// <summary>Tufts of three strokes with a dark foot. They lean to the north-west: up, as the camera sees them.</summary>
    private static float[] Blades(int seed)
    {
        var field = new float[Size * Size];
        Array.Fill(field, 0.5f);
        var random = new Random(seed);
        for (int n = 0; n < 330; n++)
        {
            int cx = random.Next(Size), cy = random.Next(Size);
            float size = 9 + 9 * random.NextSingle();
            Stamp(field, cx, cy, 6, (x, y, old) => MathF.Min(old, 0.30f + 0.05f * MathF.Sqrt(x * x + y * y)));
            for (int blade = -1; blade <= 1; blade++)
            {
                var (dy, dx) = MathF.SinCos(2.356f + blade * (0.45f + 0.2f * random.NextSingle()));
                float length = size * (blade == 0 ? 1.15f : 0.8f);
                Stamp(field, cx, cy, (int)length + 2, (x, y, old) =>
                {
                    float along = (x * dx + y * dy) / length, aside = MathF.Abs(x * dy - y * dx);
                    float inside = along is < 0 or > 1 ? 0 : Math.Clamp(1.9f * (1 - along) + 0.5f - aside, 0, 1);
                    return old + (0.62f + 0.38f * along - old) * inside;
                });
            }
        }
        return field;
    }

    private static void Stamp(float[] field, int cx, int cy, int reach, Func<float, float, float, float> change)
    {
        for (int y = -reach; y <= reach; y++)
            for (int x = -reach; x <= reach; x++)
            {
                int i = ((cy + y) & (Size - 1)) * Size + ((cx + x) & (Size - 1));
                field[i] = change(x, y, field[i]);
            }
    }

    /// <summary>Replaces each value by its rank, so that all values are equally common.</summary>
    private static float[] Even(float[] field)
    {
        var order = Enumerable.Range(0, field.Length).ToArray();
        Array.Sort([.. field], order);
        for (int rank = 0; rank < order.Length; rank++) field[order[rank]] = rank / (float)order.Length;
        return field;
    }
}
