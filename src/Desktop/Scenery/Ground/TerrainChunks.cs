/*
 * Cuts a terrain into squares of 8 metres and keeps up to four meshes for each: level ground,
 * slopes, water and grass. Collect must run first in a frame: it tests each square's ball against
 * the view, builds those seen for the first time and lists the visible ones. The Draw methods then
 * go through that list, each with its own part and program. Built squares stay until Unload, so
 * later changes to the land don't reach them.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>The surface, the water and the grass of a terrain in squares, each built when it first comes into view.</summary>
internal sealed class TerrainChunks
{
    private const int Size = 8, Block = 4;

    /// <summary>So many metres of open sea lie round the land, for views that look out over it.</summary>
    private const int OpenSea = 32;

    /// <summary>The height from which ground.glsl darkens the sand.</summary>
    private const float WetBelow = -0.118f;

    /// <summary>
    /// A part is null where the square has none of it, so that nothing is bound or drawn for it.
    /// </summary>
    private sealed record Chunk(Vector2 Corner, GpuMesh? Level, GpuMesh? Slopes, GpuMesh? Water, GpuMesh? Grass)
    {
        /// <summary>The atmosphere at its corners in this frame.</summary>
        public Vector3[] Air { get; } = new Vector3[4];
    }

    private readonly Terrain land;
    private readonly RegionMap open;
    private readonly float density;
    private readonly ThingsInWater standing;
    private readonly int across, beyond;
    private readonly Chunk?[] chunks;
    private readonly Vector4[] bounds;
    private readonly List<Chunk> visible = [];

    /// <param name="density">How much grass: 1 is rich, 0 is none.</param>
    public TerrainChunks(Terrain land, RegionMap open, float density, ThingsInWater standing)
    {
        this.standing = standing;
        this.land = land;
        this.open = open;
        this.density = land.Soil.Grows ? density : 0;
        beyond = land.Shore != null ? OpenSea : 0;
        // Rounds up, so that the squares cover the whole width: land of 100 with sea around it is
        // 164 wide and gets 21 squares, or 168.
        across = (land.Size + 2 * beyond + Size - 1) / Size;
        chunks = new Chunk?[across * across];
        bounds = [.. Enumerable.Range(0, chunks.Length).Select(BoundsOf)];
    }

    public bool ShowsSlopes { get; private set; }
    public bool ShowsWater { get; private set; }

    public void Collect(in Frustum frustum, Atmosphere air)
    {
        visible.Clear();
        ShowsSlopes = ShowsWater = false;
        for (int i = 0; i < chunks.Length; i++)
        {
            if (!frustum.Contains(bounds[i].AsVector3(), bounds[i].W)) continue;
            visible.Add(chunks[i] ??= Build(Corner(i)));
            var corner = Corner(i);
            // Renewed in each frame, unlike the meshes. The corners go along x first, then z: (0,
            // 0), (8, 0), (0, 8), (8, 8).
            for (int k = 0; k < 4; k++) visible[^1].Air[k] = air.At(new(corner.X + k % 2 * Size, 0, corner.Y + k / 2 * Size));
            ShowsSlopes |= visible[^1].Slopes != null;
            ShowsWater |= visible[^1].Water != null;
        }
    }

    public int DrawLevel(ShaderProgram program) => Draw(program, static chunk => chunk.Level);
    public int DrawSlopes(ShaderProgram program) => Draw(program, static chunk => chunk.Slopes);
    public int DrawWater(ShaderProgram program) => Draw(program, static chunk => chunk.Water);
    public int DrawGrass(ShaderProgram program) => Draw(program, static chunk => chunk.Grass);

    public void Unload()
    {
        foreach (var chunk in chunks)
        {
            chunk?.Level?.Unload();
            chunk?.Slopes?.Unload();
            chunk?.Water?.Unload();
            chunk?.Grass?.Unload();
        }
    }

    private int Draw(ShaderProgram program, Func<Chunk, GpuMesh?> part)
    {
        int triangles = 0;
        foreach (var chunk in visible)
        {
            if (part(chunk) is not { } mesh) continue;
            program.Set("chunk", new Vector3(chunk.Corner, Size));
            program.Set("chunkAir", (ReadOnlySpan<Vector3>)chunk.Air);
            triangles += mesh.Draw();
        }
        return triangles;
    }

    private Vector2 Corner(int index) => new Vector2(index % across, index / across) * Size - new Vector2(land.Size / 2f + beyond);

    private Vector4 BoundsOf(int index)
    {
        var corner = Corner(index);
        // Samples the ground at 5 by 5 points, 2 metres apart and including the edges. Multiplying
        // before dividing keeps the whole numbers exact.
        float[] heights = [.. Enumerable.Range(0, 25).Select(i => land.Height(corner.X + i % 5 * Size / 4, corner.Y + i / 5 * Size / 4))];
        float low = heights.Min(), high = heights.Max() + 0.4f;
        var middle = corner + new Vector2(Size / 2);
        // Outside the land a square counts only if all its samples lie at or below the water, so
        // the sea is shown there but no dry ground.
        bool isBeyond = MathF.Max(MathF.Abs(middle.X), MathF.Abs(middle.Y)) > land.Size / 2f;
        if (isBeyond && heights.Max() > Terrain.WaterLevel) return new(0, 0, 0, -1e6f); // in no view
        // The ball reaches from the middle of the box to its corners: flat ground, with 0.4 of
        // room above it, gets a radius of about 5.66.
        return new(corner.X + Size / 2, (low + high) / 2, corner.Y + Size / 2, new Vector3(Size, high - low, Size).Length() / 2);
    }

    private Chunk Build(Vector2 corner)
    {
        // The number for the grass kit comes from the corner alone, so a square is given the same
        // one whenever it is built.
        MeshKit level = new(), slopes = new(), water = new(), grass = new(1 + (int)corner.X * 31 + (int)corner.Y * 17);
        for (int z = 0; z < Size; z += Block)
            for (int x = 0; x < Size; x += Block) AddBlock(level, slopes, water, corner + new Vector2(x, z));
        if (water.Corners.Count > 0) standing.AddShores(water, corner, Size, at => DepthAt(new(at.X, land.Height(at.X, at.Y), at.Y)));
        // At a density of 1 this makes 320 attempts, many of which GrassBuilder may turn down; at
        // 0 it makes none.
        for (int i = 0; i < Size * Size * 5 * density; i++)
        {
            float x = corner.X + grass.Dice(0, Size), z = corner.Y + grass.Dice(0, Size);
            if (land.IsMown?.Invoke(x, z) != true) new GrassBuilder(grass, land, open).At(x, z);
        }
        return new(corner, Load(level), Load(slopes), Load(water), Load(grass));

        static GpuMesh? Load(MeshKit kit) => kit.Corners.Count > 0 ? new(new(() => kit, smallest: 0), placed: false) : null;
    }

    /// <summary>One square where the ground is flat, and small ones elsewhere.</summary>
    /// <param name="level">Gets what is neither steep nor wet, and so is drawn by the cheaper program.</param>
    private void AddBlock(MeshKit level, MeshKit slopes, MeshKit water, Vector2 corner)
    {
        const int steps = 6;
        const float step = Block / (float)steps;
        // The 7 by 7 corners of the block have a border of one more step on each side, hence the
        // shift by one in the indices. Normals at the edge can so take in the ground beyond it,
        // and neighbouring blocks agree on them without a seam.
        var heights = new float[steps + 3, steps + 3];
        bool isLevel = true;
        for (int z = 0; z < steps + 3; z++)
            for (int x = 0; x < steps + 3; x++)
                isLevel &= (heights[x, z] = land.Height(corner.X + (x - 1) * step, corner.Y + (z - 1) * step)) == heights[0, 0];

        // Flat means exactly equal heights, border included. Such a block takes 2 triangles, any
        // other 72.
        if (isLevel) AddSquare(0, 0, steps);
        else for (int i = 0; i < steps * steps; i++) AddSquare(i % steps, i / steps, 1);

        void AddSquare(int x, int z, int size)
        {
            // Two triangles, wound anticlockwise as seen from above, so that they face up.
            MeshKit.Corner[] square = [At(x, z), At(x, z + size), At(x + size, z + size), At(x, z), At(x + size, z + size), At(x + size, z)];
            (Array.TrueForAll(square, one => one.Place.Y > WetBelow && one.Normal.Y > 0.7f) ? level : slopes).Corners.AddRange(square);
            // Without a Shore the comparison with null is false, so such a land gets no water at
            // all. The 0.1 carries the water a little way under the banks.
            if (!Array.Exists(square, one => one.Place.Y < Terrain.WaterLevel + 0.1f && land.Shore?.Invoke(one.Place.X, one.Place.Z) > -1)) return;
            water.Corners.AddRange(square.Select(one => new MeshKit.Corner
            {
                Place = one.Place with { Y = Terrain.WaterLevel }, Normal = Vector3.UnitY, Colour = new((DepthAt(one.Place) + 0.2f) / 1.2f),
            }));
        }

        MeshKit.Corner At(int x, int z) => new()
        {
            Place = new(corner.X + x * step, heights[x + 1, z + 1], corner.Y + z * step), Colour = Vector3.One,
            Normal = Vector3.Normalize(new(heights[x, z + 1] - heights[x + 2, z + 1], step * 2, heights[x + 1, z] - heights[x + 1, z + 2])),
        };
    }

    /// <summary>From 0 at the water's edge to 1. The edge wanders by a hand or two, so that no shore is drawn with a ruler.</summary>
    private static float DepthAt(Vector3 ground) =>
        (Terrain.WaterLevel - ground.Y) / 1.2f - 0.12f * MathF.Max(0, GroundNoise.Sample(ground.X * 0.075f, ground.Z * 0.075f, 1) - 0.35f);
}
