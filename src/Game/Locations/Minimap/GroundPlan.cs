namespace Tavrel.Game.Locations;

/// <summary>
/// A place seen from above, with the north up: its land, what stands in the way, and in shadow where nobody can go.
/// It is read from the scene, so whoever builds a place has nothing to add. What has a marker of its own is left to that.
/// </summary>
public sealed class GroundPlan : IDisposable
{
    /// <summary>The picture has so many pixels from edge to edge.</summary>
    private const int Side = 1024;

    /// <summary>Pixels along a side of the layer with the blurred colours of the land.</summary>
    private const int SoilSide = 384;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    private static readonly SKColor crown = new(0x2F, 0x52, 0x36), crownLit = new(0x47, 0x70, 0x45);
    private static readonly SKColor thing = new(0x57, 0x52, 0x46), pier = new(0x7A, 0x5A, 0x3A);

    private readonly SKImage image, shut;
    private readonly SKMatrix toWorld;
    private readonly float shadow;
    private readonly List<Vector3> open = [];
    private readonly (float Low, float High) storey;
    private readonly SKRect? part;
    private readonly float[] away;
    private readonly List<Solid> solids = [];
    private readonly List<(Vector2 At, float Radius, bool IsBroad)> trees = [];
    private readonly List<(Vector2[] Foot, float Height)> cliffs = [];

    /// <param name="storey">The heights between which floors and walls belong to it.</param>
    /// <param name="part">What of the land belongs to it, if not all.</param>
    public GroundPlan(Terrain land, (float Low, float High) storey, SKRect? part = null)
    {
        this.storey = storey;
        this.part = part;
        Land = land;
        IsIndoors = World.Find<Daylight>()?.Indoors != null;
        float metres = land.Size / (float)Side;
        toWorld = SKMatrix.CreateScaleTranslation(metres, -metres, -land.Size / 2f, land.Size / 2f);
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        var canvas = surface.Canvas;
        using (var soil = Soil(land)) canvas.DrawImage(soil, SKRect.Create(Side, Side), smooth);
        canvas.Concat(toWorld.Invert());
        var walls = World.FindAll<NavWall>().FindAll(wall => IsInStorey(wall) && wall.Object.GetInParent<MapMarker>() == null);
        (shut, away) = Shut(land, walls);
        if (!IsIndoors) DrawPiersAndWoods(canvas, land);
        foreach (var wall in walls.Where(IsSeen).OrderBy(IsTree)) DrawSolid(canvas, wall);
        image = surface.Snapshot();
        shadow = IsIndoors ? .92f : .5f;
    }

    public Terrain Land { get; }
    public bool IsIndoors { get; }
    public IReadOnlyList<Solid> Solids => solids;
    public IReadOnlyList<(Vector2 At, float Radius, bool IsBroad)> Trees => trees;

    /// <summary>The pieces of which rock faces are built, each with its height.</summary>
    public IReadOnlyList<(Vector2[] Foot, float Height)> Cliffs => cliffs;

    /// <summary>A point for each square metre on which one can stand.</summary>
    public IReadOnlyList<Vector3> Open => open;

    /// <summary>Metres to where somebody can stand.</summary>
    public float Away(float x, float z)
    {
        int size = Land.Size;
        float u = x + size / 2f - .5f, v = size / 2f - z - .5f, beyond = 0;
        if (u < 0 || v < 0 || u > size - 1.01f || v > size - 1.01f)
        {
            var (inU, inV) = (Math.Clamp(u, 0, size - 1.01f), Math.Clamp(v, 0, size - 1.01f));
            beyond = Vector2.Distance(new(u, v), new(inU, inV));
            (u, v) = (inU, inV);
        }
        int at = (int)v * size + (int)u;
        return beyond + float.Lerp(float.Lerp(away[at], away[at + 1], u % 1), float.Lerp(away[at + size], away[at + size + 1], u % 1), v % 1);
    }

    public void Dispose()
    {
        image.Dispose();
        shut.Dispose();
    }

    /// <summary>Draws it for the small map, on a canvas whose x and y are the world's x and z.</summary>
    public void Draw(SKCanvas canvas)
    {
        Cover(image, null);
        Cover(shut, Sharpening(Palette.Ink, .95f, shadow));

        void Cover(SKImage layer, SKColorFilter? colours)
        {
            float size = image.Width / (float)layer.Width;
            using var shader = layer.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, smooth, SKMatrix.CreateScale(size, size).PostConcat(toWorld));
            using var paint = new SKPaint { IsAntialias = true, Shader = shader, ColorFilter = colours };
            canvas.DrawPaint(paint);
            colours?.Dispose();
        }
    }

    private static SKImage Soil(Terrain land)
    {
        var soil = land.Soil;
        var pixels = new SKColor[SoilSide * SoilSide];
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = ((i % SoilSide + .5f) / SoilSide - .5f) * land.Size, z = (.5f - (i / SoilSide + .5f) / SoilSide) * land.Size;
            var colour = Vector3.Lerp(soil.Grass, soil.GrassLush * .9f, Cut(land.Wood[x, z]));
            colour = Vector3.Lerp(colour, soil.Sand, Cut(land.Sand(x, z)));
            colour = Vector3.Lerp(colour, soil.Rock, Cut(land.Amount(GroundCover.Gravel, x, z)));
            colour = Vector3.Lerp(colour, soil.Trodden, Cut(land.Bare.Smooth(x, z)));
            colour = Vector3.Lerp(colour, soil.Paving, Cut(land.Amount(GroundCover.Paving, x, z)));
            colour = Vector3.Lerp(soil.Grows || soil.IsBeaten ? Paints.PlankDark : soil.Grass, colour, Cut(land.Open[x, z]));
            if (land.Height(x, z) < Terrain.WaterLevel) colour = land.HasSeaBelow || land.IsWater(x, z) ? soil.Water.Middle : Paints.Charcoal;
            colour = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 235;
            pixels[i] = new((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
        }
        using var bitmap = new SKBitmap(SoilSide, SoilSide) { Pixels = pixels };
        return SKImage.FromBitmap(bitmap);

        static float Cut(float amount) => Math.Clamp((amount - .4f) * 5, 0, 1);
    }

    /// <summary>Turns the steps of a metre, with which the shut land ends, into a smooth, sharp edge with a line along it.</summary>
    private static SKColorFilter Sharpening(SKColor colour, float line, float beyond)
    {
        byte[] alphas = [.. Enumerable.Range(0, 256).Select(alpha =>
            (byte)(255 * Math.Clamp((alpha - 100) / 24f, 0, 1) * float.Lerp(line, beyond, Math.Clamp((alpha - 175) / 24f, 0, 1))))];
        return SKColorFilter.CreateTable(alphas, All(colour.Red), All(colour.Green), All(colour.Blue));

        static byte[] All(byte value) => [.. Enumerable.Repeat(value, 256)];
    }

    /// <summary>Shadow on all but the floors, and on what bars the way there unseen.</summary>
    private (SKImage Shadow, float[] Away) Shut(Terrain land, List<NavWall> walls)
    {
        float half = land.Size / 2f;
        using var bitmap = new SKBitmap(land.Size, land.Size);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src, Color = SKColors.Empty };
        canvas.Clear(SKColors.Black);
        canvas.Concat(SKMatrix.CreateScaleTranslation(1, -1, half, half));
        if (part is { } shown) canvas.ClipRect(shown);
        foreach (var floor in World.FindAll<NavFloor>().Where(IsInStorey)) Fill(canvas, floor.Object, floor.Outline, paint);
        paint.Color = SKColors.Black;
        foreach (var wall in walls.Where(wall => !IsSeen(wall))) Fill(canvas, wall.Object, Foot(wall), paint);

        var pixels = bitmap.Pixels;
        for (int i = 0; i < pixels.Length; i++)
            if (pixels[i].Alpha == 0) open.Add(new(i % land.Size + .5f - half, 0, half - i / land.Size - .5f));
        return (SKImage.FromBitmap(bitmap), Distances(land.Size, [.. pixels.Select(pixel => pixel.Alpha / 255f)]));
    }

    /// <summary>From each square metre to the nearest that isn't shut: once from the first to the last, and once back.</summary>
    private static float[] Distances(int size, float[] away)
    {
        for (int i = 0; i < away.Length; i++)
            if (away[i] > .95f) away[i] = 1000;
        for (int way = -1; way <= 1; way += 2)
            for (int k = 0; k < away.Length; k++)
            {
                int i = way < 0 ? k : away.Length - 1 - k;
                foreach (int step in (ReadOnlySpan<int>)[1, size - 1, size, size + 1])
                {
                    int next = i + way * step;
                    if (next < 0 || next >= away.Length || Math.Abs(next % size - i % size) > 1) continue;
                    away[i] = MathF.Min(away[i], away[next] + (step is 1 || step == size ? 1 : 1.4f));
                }
            }
        return away;
    }

    /// <summary>A floor above the water is a pier. The trees of a wood are only seen, so they are not among the solids.</summary>
    private void DrawPiersAndWoods(SKCanvas canvas, Terrain land)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = pier };
        foreach (var point in open.Where(point => land.Height(point.X, point.Z) < Terrain.WaterLevel))
            canvas.DrawRect(point.X - .6f, point.Z - .6f, 1.2f, 1.2f, paint);
        foreach (var prop in World.FindAll<Prop>())
            if (prop.Model is { Tall: true, Shade: > 1 } && land.Wood[prop.Position.X, prop.Position.Z] > .9f && prop.Object.Get<NavWall>() == null)
                DrawCrown(canvas, prop.Object, paint);
    }

    private void DrawCrown(SKCanvas canvas, SceneObject tree, SKPaint paint)
    {
        float radius = .95f * tree.Scale.X;
        trees.Add((new(tree.Position.X, tree.Position.Z), radius, IsBroad(tree)));
        paint.Color = crown;
        canvas.DrawCircle(tree.Position.X, tree.Position.Z, radius, paint);
        paint.Color = crownLit;
        canvas.DrawCircle(tree.Position.X - radius * .25f, tree.Position.Z + radius * .1f, radius * .55f, paint);
    }

    /// <summary>Whether it spreads, as oaks and palms do.</summary>
    private static bool IsBroad(SceneObject tree)
    {
        const float OfItsHeight = 0.62f;
        return tree.GetInChildren<Prop>()?.Model?.Mesh is { } mesh && mesh.High.X - mesh.Low.X > mesh.High.Y * OfItsHeight;
    }

    private void DrawSolid(SKCanvas canvas, NavWall wall)
    {
        using var paint = new SKPaint { IsAntialias = true };
        if (IsTree(wall))
        {
            DrawCrown(canvas, wall.Object, paint);
            return;
        }
        var size = Box(wall).Size;
        bool isWall = MathF.Min(size.X, size.Z) < .3f;
        paint.Color = isWall ? Palette.Dust : thing;
        paint.Style = SKPaintStyle.StrokeAndFill;
        paint.StrokeWidth = .18f;
        paint.StrokeJoin = SKStrokeJoin.Round;
        var foot = Foot(wall);
        Fill(canvas, wall.Object, foot, paint);
        Vector2[] outline = [.. foot.Select(wall.Object.ToWorld).Select(corner => new Vector2(corner.X, corner.Z))];
        if (wall.Object.GetInChildren<Prop>()?.Model is { IsCliff: true }) cliffs.Add((outline, size.Y));
        else solids.Add(new(outline, MathF.Min(size.X, size.Z), isWall));
    }

    private bool IsInStorey(Component part) => part.Position.Y >= storey.Low && part.Position.Y < storey.High;

    private static bool IsSeen(NavWall wall) => wall.Object.Get<Terrain>() == null && wall.Object.GetInChildren<Prop>() != null;

    private static bool IsTree(NavWall wall) =>
        wall.Object.GetInChildren<Prop>()?.Model is { Tall: true, Shade: > 0 } && Box(wall).Size is { X: < .7f, Y: > 2.5f };

    private static (Vector3 Size, Vector3 Centre) Box(NavWall wall) =>
        wall.Size == default && wall.Object.Get<Collider>() is { } solid ? (solid.Size, solid.Centre) : (wall.Size, wall.Centre);

    private static Vector3[] Foot(NavWall wall)
    {
        if (wall.Outline is { } foot) return foot;
        var (size, centre) = Box(wall);
        return NavFloor.Rectangle(new(size.X, size.Z), centre);
    }

    private static void Fill(SKCanvas canvas, SceneObject of, Vector3[] outline, SKPaint paint)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. outline.Select(of.ToWorld).Select(corner => new SKPoint(corner.X, corner.Z))], true);
        using var shape = builder.Detach();
        canvas.DrawPath(shape, paint);
    }

    /// <param name="Foot">The corners of what it stands on, seen from above.</param>
    /// <param name="Extent">Its shorter side, in metres.</param>
    public sealed record Solid(Vector2[] Foot, float Extent, bool IsWall)
    {
        public bool IsHouse => IsWall || Extent > 3;
    }
}
