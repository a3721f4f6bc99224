using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The colours of the ground in sight, painted cell by cell as they come into view. The picture repeats like a wallpaper:
/// each cell of the land has its slot in it, and a cell far away uses the same slot later. Its rows run across the screen
/// of the usual camera, which reads them fastest.
/// </summary>
internal sealed class TerrainTexture
{
    private const int Slots = 11;
    private const float Cell = 4;

    /// <summary>Metres painted beyond the level ground in view, since hills and chasms show more.</summary>
    private const float Margin = 3;

    private readonly int pixels;
    private readonly RenderTarget canvas;
    private readonly ShaderProgram program = new("screen", ["paint"]);
    private readonly (int X, int Z, bool IsPainted)[] owners = new (int, int, bool)[Slots * Slots];
    private int filter;

    public uint Texture => canvas.Colour;
    public static float Size => Slots * Cell;

    /// <param name="sharpness">Pixels for each metre.</param>
    public TerrainTexture(int sharpness)
    {
        pixels = (int)(sharpness * Cell);
        canvas = new(pixels * Slots, pixels * Slots, colour: true);
    }

    /// <summary>From the ground to the turned grid of the cells.</summary>
    private static Vector2 Turned(Vector3 p) => new Vector2(p.X + p.Z, p.X - p.Z) * 0.70710678f;

    /// <param name="pictureHeight">In pixels.</param>
    public void Update(TerrainMesh land, in CameraView view, uint noise, int pictureHeight)
    {
        // Where a texel is no larger than a pixel, blending four of them only costs time.
        float metresAPixel = Vector3.Distance(view.Ground.A, view.Ground.D) / pictureHeight;
        int wanted = metresAPixel * pixels / Cell > 1.2f ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        if (filter != wanted)
        {
            Rlgl.TextureParameters(canvas.Colour, Rlgl.TEXTURE_MAG_FILTER, filter = wanted);
            Rlgl.TextureParameters(canvas.Colour, Rlgl.TEXTURE_MIN_FILTER, filter);
            Rlgl.TextureParameters(canvas.Colour, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
            Rlgl.TextureParameters(canvas.Colour, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
        }

        var (a, b, c, d) = view.Ground;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c, d])
        {
            var p = Turned(corner);
            low = Vector2.Min(low, p);
            high = Vector2.Max(high, p);
        }
        low -= new Vector2(Margin);
        high += new Vector2(Margin);
        bool entered = false;
        for (int z = Index(low.Y); z <= Math.Min(Index(high.Y), Index(low.Y) + Slots - 1); z++)
            for (int x = Index(low.X); x <= Math.Min(Index(high.X), Index(low.X) + Slots - 1); x++)
            {
                int column = (x % Slots + Slots) % Slots, row = (z % Slots + Slots) % Slots;
                ref var owner = ref owners[row * Slots + column];
                if (owner.X == x && owner.Z == z && owner.IsPainted) continue;
                owner = (x, z, true);
                if (!entered) Begin(land, noise);
                entered = true;
                program.Set("cell", new Vector3(x * Cell, z * Cell, Cell));
                Rlgl.Viewport(column * pixels, row * pixels, pixels, pixels);
                RenderTarget.Fill();
            }
    }

    /// <summary>What lies near this place has changed.</summary>
    public void Invalidate(Vector2 centre, float radius)
    {
        var p = Turned(new(centre.X, 0, centre.Y));
        foreach (ref var owner in owners.AsSpan())
            if (MathF.Abs((owner.X + 0.5f) * Cell - p.X) < Cell / 2 + radius && MathF.Abs((owner.Z + 0.5f) * Cell - p.Y) < Cell / 2 + radius)
                owner.IsPainted = false;
    }

    /// <summary>Another land is to be painted.</summary>
    public void Reset() => Array.Clear(owners);

    public void Unload() => canvas.Unload();

    private static int Index(float x) => (int)MathF.Floor(x / Cell);

    private void Begin(TerrainMesh ground, uint noise)
    {
        var soil = ground.Land.Soil;
        canvas.Bind(clear: false);
        program.Use();
        program.SetTexture("noise", noise, 4);
        program.SetTexture("regions", ground.Regions, 5);
        program.Set("landSize", (float)ground.Land.Size);
        program.Set("grassDry", soil.GrassDry);
        program.Set("grass", soil.Grass);
        program.Set("grassLush", soil.GrassLush);
        program.Set("wood", soil.Litter);
        program.Set("earth", soil.Earth);
        program.Set("trodden", soil.Trodden);
        program.Set("sand", soil.Sand);
        program.SetTexture("covers", ground.Covers, 6);
        program.Set("rock", soil.Rock);
        program.Set("moss", soil.Moss);
        program.Set("mud", soil.Mud);
        program.Set("paving", soil.Paving);
        program.Set("water", soil.Water.Middle);
        program.Set("pavingStyle", (int)soil.PavingStyle);
    }
}
