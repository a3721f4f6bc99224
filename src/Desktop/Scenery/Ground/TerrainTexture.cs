using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The colours of the ground in sight, painted cell by cell as they come into view. The picture repeats like a wallpaper:
/// each cell of the land has its slot in it, and a cell far away uses the same slot later. Its rows run across the screen
/// of the usual camera, which reads them fastest.
/// </summary>
internal sealed class TerrainTexture
{
    private const int MostSlots = 48;
    private const float Cell = 2;

    /// <summary>Texels for each metre, seen from near.</summary>
    private const int Fine = 64;

    /// <summary>Texels for each metre from far above, where a pixel covers more than so many fine ones.</summary>
    private const int Coarse = 44;

    private const float FineEnough = 1.6f;

    /// <summary>
    /// Texels along each side of the whole picture. A long view over more land than that holds is painted in fewer for each metre, or the land far away would
    /// repeat what is near.
    /// </summary>
    private const int LongestSide = 2816;

    /// <summary>
    /// How many squares must be to spare before the ground is painted finer again. Otherwise a view that sways would have all of it painted anew each
    /// time.
    /// </summary>
    private const int SlotsToSpare = 2;

    /// <summary>From so many texels a pixel on, blending four of them only costs time. The lens of a fight is just above it.</summary>
    private const float NoBlending = 1.05f;

    /// <summary>Metres painted beyond the level ground in view, since hills and chasms show more.</summary>
    private const float Margin = 3;

    private readonly ShaderProgram program = new("screen", ["paint"]);
    private readonly (int X, int Z, bool IsPainted)[] owners = new (int, int, bool)[MostSlots * MostSlots];
    private RenderTarget? canvas;
    private int columns, rows, pixels, filter;

    public uint Texture => canvas!.Colour;

    /// <summary>Metres after which the picture repeats.</summary>
    public Vector2 Size => new Vector2(columns, rows) * Cell;

    /// <summary>From the ground to the turned grid of the cells.</summary>
    private static Vector2 Turned(Vector3 p) => new Vector2(p.X + p.Z, p.X - p.Z) * 0.70710678f;

    /// <param name="pictureHeight">In pixels.</param>
    public void Update(TerrainMesh land, in CameraView view, uint noise, int pictureHeight)
    {
        var (a, b, c, d) = view.Ground;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        bool isFarInView = false;
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c, d])
        {
            isFarInView |= corner.Y > Margin;
            var p = Turned(corner);
            low = Vector2.Min(low, p);
            high = Vector2.Max(high, p);
        }
        low -= new Vector2(Margin);
        high += new Vector2(Margin);
        float metresAPixel = Vector3.Distance(view.Ground.A, view.Ground.D) / pictureHeight;
        Fit(high - low, metresAPixel * Fine > FineEnough ? Coarse : Fine);

        int wanted = metresAPixel * pixels / Cell > NoBlending ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        if (filter != wanted)
        {
            Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, filter = wanted);
            Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, filter);
            Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
            Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
        }

        bool entered = false;
        // Towards the horizon the picture repeats, and all of it is seen.
        int lastRow = Index(low.Y) + rows - 1, lastColumn = Index(low.X) + columns - 1;
        for (int z = Index(low.Y); z <= (isFarInView ? lastRow : Math.Min(Index(high.Y), lastRow)); z++)
            for (int x = Index(low.X); x <= (isFarInView ? lastColumn : Math.Min(Index(high.X), lastColumn)); x++)
            {
                int column = (x % columns + columns) % columns, row = (z % rows + rows) % rows;
                ref var owner = ref owners[row * columns + column];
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
    public void Reset() => columns = rows = 0;

    /// <summary>The picture is as large as the widest view of this land has needed so far, at this sharpness.</summary>
    private void Fit(Vector2 metres, int texelsAMetre)
    {
        var slots = Vector2.Min(metres / Cell + new Vector2(2), new(MostSlots));
        int longest = (int)MathF.Max(slots.X, slots.Y), pixelsACell = (int)(Cell * texelsAMetre);
        while (longest * pixelsACell > LongestSide) pixelsACell = pixelsACell * 2 / 3;
        if (pixelsACell > pixels && (longest + SlotsToSpare) * pixelsACell > LongestSide && pixels > 0) pixelsACell = pixels;
        if (pixels != pixelsACell) Reset();
        pixels = pixelsACell;
        if ((int)slots.X <= columns && (int)slots.Y <= rows) return;
        columns = Math.Max(columns, (int)slots.X);
        rows = Math.Max(rows, (int)slots.Y);
        RenderTarget.Fit(ref canvas, columns * pixels, rows * pixels, depth: false);
        Array.Clear(owners);
        filter = 0;
    }

    private static int Index(float x) => (int)MathF.Floor(x / Cell);

    private void Begin(TerrainMesh ground, uint noise)
    {
        var soil = ground.Land.Soil;
        canvas!.Bind(clear: false);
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
        program.Set("section", ground.Land.Depth is null ? 0f : Terrain.Section);
    }
}
