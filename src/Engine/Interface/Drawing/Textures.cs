namespace Tavrel.Engine.Interface;

/// <summary>Seamless tiles, computed once: the weave of canvas, the ribs of webbing, and the traces of long use.</summary>
public static class Textures
{
    private const int Size = 512;

    /// <summary>Twill: threads that climb to the right, a little uneven.</summary>
    public static readonly SKShader Weave = Tile((x, y) =>
        ((x + y * 2) % 8) switch { 0 or 1 or 2 => .045f, 3 => .01f, 6 or 7 => -.10f, _ => -.03f } + (TileNoise.Value(x, y, 1) - .5f) * .06f);

    /// <summary>The upright ribs of a strap.</summary>
    public static readonly SKShader Ribs = Tile((x, y) =>
        (x % 4) switch { 3 => -.20f, 1 => .06f, _ => 0 } + (y % 4 == 0 ? -.05f : 0) + (TileNoise.Value(x, y, 2) - .5f) * .07f);

    /// <summary>Broad stains that keep a large panel from looking empty.</summary>
    public static readonly SKShader Stains = Tile((x, y) =>
    {
        var (u, v) = Bend(x, y, 32, 46);
        return (TileNoise.Smooth(u, v, 128, Size, 3) * .55f + TileNoise.Smooth(u, v, 64, Size, 4) * .30f
            + TileNoise.Smooth(u, v, 32, Size, 5) * .15f - .5f) * .26f;
    });

    /// <summary>Small chips where paint or wax has rubbed off. Only edges get them, never the ground under text.</summary>
    public static readonly SKShader Scuffs = Tile((x, y) =>
    {
        var (u, v) = Bend(x, y, 16, 22);
        float chips = TileNoise.Smooth(u, v, 8, Size, 6) * .65f + TileNoise.Smooth(u, v, 4, Size, 7) * .35f;
        float patch = Math.Clamp((TileNoise.Smooth(x, y, 64, Size, 10) - .42f) * 4, 0, 1); // some stretches stay whole
        return Math.Clamp((chips - .5f) * .5f, 0, .12f) * patch;
    });

    /// <summary>Moves a point by another noise, which breaks up the square cells of the first.</summary>
    private static (float X, float Y) Bend(float x, float y, int cell, float reach) =>
        (x + (TileNoise.Smooth(x, y, cell, Size, 8) - .5f) * reach, y + (TileNoise.Smooth(x, y, cell, Size, 9) - .5f) * reach);

    /// <summary>A value above zero lightens and one below darkens; what lies beneath keeps its colour.</summary>
    private static SKShader Tile(Func<int, int, float> value)
    {
        var pixels = new SKColor[Size * Size];
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                float v = value(x, y);
                byte strength = (byte)(MathF.Abs(v) * 255);
                pixels[y * Size + x] = v > 0 ? new SKColor(255, 236, 196, strength) : new SKColor(8, 6, 2, strength);
            }
        });
        using var bitmap = new SKBitmap(Size, Size) { Pixels = pixels }; // the platform's own format tiles fastest
        return SKImage.FromBitmap(bitmap).ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
    }
}
