/*
 * Turns a Terrain into what the graphics card needs to draw it: a texture of regions, a surface
 * mesh, a water mesh where there is a shore, and growth meshes cell by cell. The constructor's
 * order matters, because the texture and the growth both read the map of openness after the things
 * have shaded it. Later, Follow compares the shades wanted with those already laid, mends the map
 * where they differ, rewrites that part of the texture and has TerrainTexture paint the ground
 * there again.
 */
using Raylib_cs;
using Mesh = Tavrel.Engine.Models.Mesh;

namespace Tavrel.Desktop.Scenery;

/// <summary>A land on the graphics card: its map of regions, its surface, the water, and the small growth that covers it.</summary>
internal sealed unsafe class TerrainMesh
{
    private const int GrowthCell = 12;

    /// <summary>
    /// A private copy of Land.Open with the shades multiplied in. Land.Open itself stays unshaded,
    /// and Follow takes the bare values from it when a shade goes.
    /// </summary>
    private readonly RegionMap open;
    /// <summary>
    /// Compared by exact place and radius, so a thing that moves or changes its scale counts as one
    /// shade gone and another come.
    /// </summary>
    private readonly HashSet<(Vector2 Place, float Radius)> shades = [], wanted = [];
    private readonly int changes;
    private readonly GpuMesh surface;
    private readonly GpuMesh? water;
    private readonly List<(GpuMesh Mesh, Vector3 Centre)> growth = [];

    public Terrain Land { get; }

    /// <summary>Bare earth; sand (1) to woodland floor (0); tone of the grass; openness to the sky.</summary>
    public uint Regions { get; }

    /// <param name="things">They leave a soft shade where they meet the ground, and nothing grows in it.</param>
    /// <param name="density">How much small growth: 1 is rich, 0 is none.</param>
    public TerrainMesh(Terrain land, List<Prop> things, float density)
    {
        Land = land;
        changes = land.Changes;
        open = new(land.Size * Terrain.Sharpness, land.Size, 1);
        land.Open.CopyTo(open);
        // Add is false for a shade already in the set, so two things with the same place and
        // radius darken the ground once, not twice.
        foreach (var thing in things) if (ShadeOf(thing) is { } shade && shades.Add(shade)) Shade(shade);
        Regions = Upload();
        surface = new GpuMesh(Sheet((x, z) => new Vector3(x, land.Height(x, z), z), _ => Vector3.One, _ => true), placed: false);
        // The tint is the depth divided by 1.2: 0 at the water line, 0.5 where the bed lies 0.6
        // below it.
        if (land.Shore != null)
            water = new GpuMesh(Sheet((x, z) => new Vector3(x, Terrain.WaterLevel, z),
                p => new Vector3((Terrain.WaterLevel - land.Height(p.X, p.Z)) / 1.2f),
                p => land.Height(p.X, p.Z) < Terrain.WaterLevel + 0.1f), placed: false);
        if (land.Soil.Grows && density * land.Growth > 0) Grow(density * land.Growth);
    }

    /// <summary>
    /// The count is taken once, in the constructor, and Follow doesn't renew it, so a stale mesh
    /// stays stale and has to be replaced by a new one.
    /// </summary>
    public bool IsStale => Land == null || Land.Changes != changes;
    public bool HasWater => water != null;
    public int DrawSurface() => surface.Draw();
    public int DrawWater() => water?.Draw() ?? 0;

    public int DrawGrowth(in Frustum frustum)
    {
        int triangles = 0;
        // From the middle of a cell of 12 to its corner it is about 8.5, so a radius of 9 covers
        // its square.
        foreach (var (mesh, centre) in growth) if (frustum.Contains(centre, 9)) triangles += mesh.Draw();
        return triangles;
    }

    public void Unload()
    {
        Rlgl.UnloadTexture(Regions);
        surface.Unload();
        water?.Unload();
        foreach (var (mesh, _) in growth) mesh.Unload();
    }

    // ---- The shade at the foot of things ----

    private static (Vector2, float)? ShadeOf(Prop thing) =>
        thing.Model is { Shade: > 0 } model ? (new(thing.Position.X, thing.Position.Z), model.Shade * thing.Object.Scale.X) : null;

    /// <summary>Things have come or gone: shades the ground anew where it matters.</summary>
    public void Follow(List<Prop> things, TerrainTexture paint)
    {
        wanted.Clear();
        foreach (var thing in things) if (ShadeOf(thing) is { } shade) wanted.Add(shade);
        if (wanted.SetEquals(shades)) return;
        // Copied to an array because the loop changes the set that the query reads.
        foreach (var gone in shades.Except(wanted).ToArray())
        {
            shades.Remove(gone);
            open.Change(gone.Place, gone.Radius, (p, _) => Land.Open[p.X, p.Y]);
            // Putting back the bare values also wiped out the neighbours' shades inside this
            // circle. They are laid again only there, since elsewhere they still stand and would
            // be darkened twice.
            foreach (var near in shades)
                if (Vector2.Distance(near.Place, gone.Place) < near.Radius + gone.Radius) Shade(near, gone);
            Renew(gone, paint);
        }
        // Shades multiply, so a new one can be laid over the others without restoring anything
        // first.
        foreach (var new_ in wanted.Except(shades).ToArray())
        {
            shades.Add(new_);
            Shade(new_);
            Renew(new_, paint);
        }
    }

    /// <param name="within">Only there.</param>
    private void Shade((Vector2 Place, float Radius) at, (Vector2 Place, float Radius)? within = null) => open.Change(at.Place, at.Radius, (p, old) =>
        within is { } area && Vector2.Distance(p, area.Place) > area.Radius ? old
            : old * (1 - 0.55f * RegionMap.Falloff(Vector2.Distance(p, at.Place), at.Radius * 0.2f, at.Radius)));

    private void Renew((Vector2 Place, float Radius) at, TerrainTexture paint)
    {
        int points = open.Points;
        // From metres, with 0 in the middle of the land, to a point of the map. On a land of 100
        // with 400 points, -50 gives 0, 0 gives 200, and 50 gives 400, clamped to 399.
        int Point(float x) => Math.Clamp((int)((x / Land.Size + 0.5f) * points), 0, points - 1);
        int left = Point(at.Place.X - at.Radius), top = Point(at.Place.Y - at.Radius);
        int width = Point(at.Place.X + at.Radius) - left + 1, height = Point(at.Place.Y + at.Radius) - top + 1;
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++) Write(pixels.AsSpan(i * 4), left + i % width, top + i / width);
        fixed (byte* data = pixels) Rlgl.UpdateTexture(Regions, left, top, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        // Comes after the texture is updated, as the cells are painted from it.
        paint.Invalidate(at.Place, at.Radius);
    }

    // ---- The map ----

    private uint Upload()
    {
        int points = open.Points;
        var pixels = new byte[points * points * 4];
        // Each row fills its own stretch of the array, so the cores need no lock. The upload waits
        // until all rows are done and stays on the calling thread.
        Parallel.For(0, points, z =>
        {
            for (int x = 0; x < points; x++) Write(pixels.AsSpan((z * points + x) * 4), x, z);
        });
        uint id;
        fixed (byte* data = pixels) id = Rlgl.LoadTexture(data, points, points, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return id;
    }

    private void Write(Span<byte> pixel, int x, int z)
    {
        // The same index serves Bare, Wood and open, so these maps must have equal numbers of
        // points.
        int i = z * open.Points + x;
        var place = open.Place(x, z);
        pixel[0] = Vertex.Unit(Land.Bare.Values[i]);
        // Sand alone gives 1, woodland alone 0, and neither gives 0.5; full sand and full wood
        // together cancel out to 0.5 as well.
        pixel[1] = Vertex.Unit(0.5f + Land.Sand(place.X, place.Y) * 0.5f - Land.Wood.Values[i] * 0.5f);
        pixel[2] = Vertex.Unit(Terrain.Tone(place.X, place.Y));
        pixel[3] = Vertex.Unit(open.Values[i]);
    }

    // ---- The surface ----

    /// <summary>A sheet over the land, of large squares where it is flat and small ones where it slopes.</summary>
    private Mesh Sheet(Func<float, float, Vector3> at, Func<Vector3, Vector3> colour, Func<Vector3, bool> where)
    {
        const float large = 4, small = 0.5f;
        float half = Land.Size / 2f;
        var kit = new MeshKit().Soften(1, new(0, -4000, 0)).Paint(Vector3.One, 0);
        for (float z = -half; z < half; z += large)
            for (float x = -half; x < half; x += large)
            {
                float a = Land.Height(x, z), b = Land.Height(x + large, z), c = Land.Height(x, z + large), d = Land.Height(x + large, z + large);
                // One large square is eight small ones wide, hence 64. For i = 10 the small square
                // lies 2 columns and 1 row in, at x + 1, z + 0.5.
                if (a == b && b == c && c == d) Square(x, z, large);
                else for (int i = 0; i < 64; i++) Square(x + i % 8 * small, z + i / 8 * small, small);
            }
        return new(kit.Recolour(c => colour(c.Place)), smallest: 0);

        void Square(float x, float z, float size)
        {
            Vector3 a = at(x, z), b = at(x, z + size), c = at(x + size, z + size), d = at(x + size, z);
            // One corner that passes is enough, so the water reaches a little under the banks and
            // leaves no gap at the shore.
            if (where(a) || where(b) || where(c) || where(d)) kit.Face(a, b, c, d);
        }
    }

    // ---- Small growth ----

    private void Grow(float density)
    {
        // Rounds up: a land of 100 gets 9 cells across, and the last reaches beyond the edge.
        int across = (Land.Size + GrowthCell - 1) / GrowthCell;
        var cells = new Mesh?[across * across];
        Parallel.For(0, cells.Length, i =>
        {
            var (x, z) = Corner(i);
            // The number depends only on the cell's corner, not on which core takes the cell or
            // when.
            var kit = new MeshKit(1 + (int)x * 31 + (int)z * 17);
            for (int k = 0; k < GrowthCell * GrowthCell * 5 * density; k++)
                new GrassBuilder(kit, Land, open).At(x + kit.Dice(0, GrowthCell), z + kit.Dice(0, GrowthCell));
            if (kit.Corners.Count > 0) cells[i] = new(kit, smallest: 0);
        });
        // Meshes go to the card here, one after the other, because graphics calls belong to the
        // thread that owns the context. Cells where nothing grew are null and skipped.
        for (int i = 0; i < cells.Length; i++)
            if (cells[i] is { } mesh)
            {
                var (x, z) = Corner(i);
                growth.Add((new(mesh, placed: false), new(x + GrowthCell / 2f, 0, z + GrowthCell / 2f)));
            }
        (float X, float Z) Corner(int i) => (i % across * GrowthCell - Land.Size / 2f, i / across * GrowthCell - Land.Size / 2f);
    }
}
