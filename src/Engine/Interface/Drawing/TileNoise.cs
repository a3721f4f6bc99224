namespace Tavrel.Engine.Interface;

/// <summary>Repeatable randomness for textures and maps.</summary>
public static class TileNoise
{
    /// <summary>Smooth noise from 0 to 1 whose cells are <paramref name="cell"/> pixels wide; repeats after <paramref name="period"/>.</summary>
    public static float Smooth(float x, float y, int cell, int period, int seed)
    {
        int cells = period / cell;
        float gx = x / cell + cells, gy = y / cell + cells;
        int cx = (int)gx, cy = (int)gy;
        float fx = Ease(gx - cx), fy = Ease(gy - cy);
        float At(int i, int j) => Value(i % cells, j % cells, seed);
        float top = At(cx, cy) + (At(cx + 1, cy) - At(cx, cy)) * fx;
        float bottom = At(cx, cy + 1) + (At(cx + 1, cy + 1) - At(cx, cy + 1)) * fx;
        return top + (bottom - top) * fy;
    }

    /// <summary>One random value from 0 to 1 for a cell.</summary>
    public static float Value(int x, int y, int seed)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        h = (h ^ (h >> 13)) * 1274126177;
        return ((h ^ (h >> 16)) & 0xFFFF) / 65535f;
    }

    private static float Ease(float t) => t * t * (3 - 2 * t);
}
