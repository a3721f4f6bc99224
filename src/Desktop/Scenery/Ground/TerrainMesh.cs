/*
 * Turns a terrain into two textures for the ground's shaders and into squares of mesh. The
 * constructor copies the land's openness, darkens it at the foot of things, and only then uploads
 * it and hands the same map to the chunks. Follow keeps map and texture in step as things come and
 * go, and has the painted ground redone where they changed. Changes to the land itself are not
 * followed but reported by IsStale.
 */
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>A land on the graphics card: its map of regions, its surface, the water, and the small growth that covers it.</summary>
internal sealed unsafe class TerrainMesh
{
    private readonly RegionMap open;
    /// <summary>
    /// The shades now worked into the map, and those that should be. As sets they hold a shade
    /// once, even if two things share place and radius, so it darkens the ground only once.
    /// </summary>
    private readonly HashSet<(Vector2 Place, float Radius)> shades = [], wanted = [];
    private readonly int changes;
    private readonly TerrainChunks chunks;

    public Terrain Land { get; }

    /// <summary>Bare earth; sand (1) to woodland floor (0); tone of the grass, or depth in the rock around a cave; openness to the sky.</summary>
    public uint Regions { get; }

    /// <summary>Gravel, mud, paving and moss.</summary>
    public uint Covers { get; }

    /// <param name="things">They leave a soft shade where they meet the ground, and nothing grows in it.</param>
    /// <param name="density">How much small growth: 1 is rich, 0 is none.</param>
    public TerrainMesh(Terrain land, List<Prop> things, float density)
    {
        Land = land;
        changes = land.Changes;
        open = new(land.Size * Terrain.Sharpness, land.Size, 1);
        land.Open.CopyTo(open);
        foreach (var thing in things) if (ShadeOf(thing) is { } shade && shades.Add(shade)) Shade(shade);
        Regions = Upload(open.Points, Write);
        // Half as many points along each side, so a quarter of the texels.
        Covers = Upload(open.Points / 2, WriteCovers);
        chunks = new(land, open, density * land.Growth, new(land, things));
    }

    public bool IsStale => Land == null || Land.Changes != changes;
    public TerrainChunks Chunks => chunks;

    public void Unload()
    {
        Rlgl.UnloadTexture(Regions);
        Rlgl.UnloadTexture(Covers);
        chunks.Unload();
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
        // Copied to an array first, because the loop changes the set it is taken from.
        foreach (var gone in shades.Except(wanted).ToArray())
        {
            shades.Remove(gone);
            // Shades are multiplied into the map and can't be divided out again, so the land's own
            // openness is put back in the whole circle. That also wipes the parts of other shades
            // within it, which are then laid again, but only there: outside they still hold, and
            // would be darkened twice.
            open.Change(gone.Place, gone.Radius, (p, _) => Land.Open[p.X, p.Y]);
            foreach (var near in shades)
                if (Vector2.Distance(near.Place, gone.Place) < near.Radius + gone.Radius) Shade(near, gone);
            // Comes last, since it uploads what the map holds by now.
            Renew(gone, paint);
        }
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
        // From metres around the middle of the land to a texel: on land of 100 with 200 points, 0
        // gives 100, and 50 gives 200, which is held to 199. Circles that reach over the edge are
        // cut off there.
        int Point(float x) => Math.Clamp((int)((x / Land.Size + 0.5f) * points), 0, points - 1);
        int left = Point(at.Place.X - at.Radius), top = Point(at.Place.Y - at.Radius);
        // Both end texels belong to the rectangle, hence the 1.
        int width = Point(at.Place.X + at.Radius) - left + 1, height = Point(at.Place.Y + at.Radius) - top + 1;
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < width * height; i++) Write(pixels.AsSpan(i * 4), left + i % width, top + i / width);
        fixed (byte* data = pixels) Rlgl.UpdateTexture(Regions, left, top, width, height, PixelFormat.UncompressedR8G8B8A8, data);
        // The painted cells were made from the old texels, so they have to be painted again.
        paint.Invalidate(at.Place, at.Radius);
    }

    // ---- The map ----

    private static uint Upload(int points, Action<Span<byte>, int, int> write)
    {
        var pixels = new byte[points * points * 4];
        // Rows are written on several threads, so the delegate may only read what they share and
        // write to its own pixel. The upload waits until all rows are done.
        Parallel.For(0, points, z =>
        {
            for (int x = 0; x < points; x++) write(pixels.AsSpan((z * points + x) * 4), x, z);
        });
        uint id;
        fixed (byte* data = pixels) id = Rlgl.LoadTexture(data, points, points, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return id;
    }

    private void Write(Span<byte> pixel, int x, int z)
    {
        // One index serves all these maps, so the land's Bare and Wood must have as many points
        // along a side as the open map.
        int i = z * open.Points + x;
        var place = open.Place(x, z);
        pixel[0] = Vertex.Unit(Land.Bare.Values[i]);
        // Two amounts share one channel: neither gives 0.5, full sand 1 and full wood 0. Equal
        // amounts of both cancel out to 0.5.
        pixel[1] = Vertex.Unit(0.5f + Land.Sand(place.X, place.Y) * 0.5f - Land.Wood.Values[i] * 0.5f);
        pixel[2] = Vertex.Unit(Land.Depth?.Smooth(place.X, place.Y) ?? Land.ToneAt(place.X, place.Y));
        pixel[3] = Vertex.Unit(open.Values[i]);
    }

    private void WriteCovers(Span<byte> pixel, int x, int z)
    {
        // The middle of the two by two points of the finer map that this texel stands for.
        var place = (open.Place(x * 2, z * 2) + open.Place(x * 2 + 1, z * 2 + 1)) / 2;
        ReadOnlySpan<GroundCover> covers = [GroundCover.Gravel, GroundCover.Mud, GroundCover.Paving, GroundCover.Moss];
        for (int i = 0; i < covers.Length; i++) pixel[i] = Vertex.Unit(Land.Amount(covers[i], place.X, place.Y));
    }
}
