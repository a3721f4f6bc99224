using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The shadows of the sun or the moon. Things that stand still are drawn into a map that is kept for as long as the view
/// stays inside it; each frame restores that map around all that moves, adds those, and blurs it there into soft shade for the ground.
/// </summary>
internal sealed class SunShadows(int size)
{
    /// <summary>How far the view can move before the still map is drawn again.</summary>
    private const float Margin = 5;

    /// <summary>Texels round the map on which nothing is drawn: what lies beyond the map is in the sun, or each shadow at its edge would go on for ever.</summary>
    private const int Rim = 5;

    private readonly RenderTarget still = new(size, size, colour: false, depth: true), map = new(size, size, colour: false, depth: true);
    private readonly RenderTarget shade = new(size / 2, size / 2, colour: true, depth: false, grey: true);
    private readonly ShaderProgram soften = new("screen", ["shadow", "soften"]);

    private readonly TileMask dirty = new(), moving = new();

    private Vector3 way, middle;
    private float span;
    private int changes = -1;

    /// <summary>From the world to the map.</summary>
    public Matrix4x4 View { get; private set; }
    public uint Depth => map.Depth;
    public uint Shade => shade.Colour;

    /// <summary>Begins the map of this frame.</summary>
    /// <param name="version">A number that changes when things come, go or move.</param>
    /// <returns>Whether the still things have to be drawn first; call <see cref="AddMoving"/> after them.</returns>
    public bool Begin(in CameraView view, in Sky sky, int version)
    {
        dirty.Clear();
        bool covers = Covers(view, sky);
        if (covers && version == changes) return false;
        changes = version;
        dirty.AddAll();
        still.Bind();
        LeaveRim();
        return true;
    }

    /// <param name="casters">A sphere around each thing that will be drawn next.</param>
    public void AddMoving(List<Vector4> casters)
    {
        dirty.Add(moving);
        moving.Clear();
        float east = way.X / way.Y, north = way.Z / way.Y;
        var widening = new Vector2(MathF.Sqrt(1 + east * east), MathF.Sqrt(1 + north * north));
        foreach (var sphere in casters)
        {
            var place = Vector3.Transform(sphere.AsVector3(), View);
            Vector2 centre = new(place.X * 0.5f + 0.5f, place.Y * 0.5f + 0.5f), radius = widening * ((sphere.W + 0.3f) / span);
            moving.Add(centre - radius, centre + radius);
        }
        dirty.Add(moving);

        Rlgl.DisableScissorTest();
        map.BindToCopy(still);
        dirty.Each(map, marked: true, RenderTarget.CopyDepth);
        map.Bind(clear: false);
        LeaveRim();
    }

    private void LeaveRim()
    {
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(Rim, Rim, map.Width - 2 * Rim, map.Height - 2 * Rim);
    }

    public void Finish()
    {
        Rlgl.DisableScissorTest();
        shade.Bind(clear: false);
        soften.Use();
        soften.SetTexture("sunMap", map.Depth, 4);
        dirty.Fill(shade, marked: true);
    }

    public void Unload()
    {
        still.Unload();
        map.Unload();
        shade.Unload();
    }

    /// <summary>
    /// Each thing where its shadow falls on level ground, and how far it is from the light. So the rows of the map run east and north as walls do,
    /// and the shadows of walls on roofs and floors have straight edges, not steps.
    /// </summary>
    private static Matrix4x4 AlongTheGround(Vector3 light) => new(
        1, 0, -light.X, 0,
        -light.X / light.Y, -light.Z / light.Y, -light.Y, 0,
        0, 1, -light.Z, 0,
        0, 0, 0, 1);

    /// <summary>Whether the kept map still holds all ground in sight; if not, places a new one around it.</summary>
    private bool Covers(in CameraView view, in Sky sky)
    {
        var turn = AlongTheGround(sky.LightDirection);
        var (a, b, c, d) = view.Ground;
        a = Vector3.Transform(a, turn);
        b = Vector3.Transform(b, turn);
        c = Vector3.Transform(c, turn);
        d = Vector3.Transform(d, turn);
        Vector3 low = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), high = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        var centre = (low + high) / 2;
        var extent = (high - low) / 2;
        float needed = MathF.Ceiling(MathF.Max(extent.X, extent.Y) * 2 + 1 + Margin);
        bool inside = MathF.Abs(centre.X - middle.X) + extent.X < span / 2 && MathF.Abs(centre.Y - middle.Y) + extent.Y < span / 2;
        if (inside && needed <= span && needed > span * 0.8f && Vector3.Dot(way, sky.LightDirection) > 0.99999f) return true;

        way = sky.LightDirection;
        middle = centre;
        span = needed;
        View = turn * Matrix4x4.CreateTranslation(-centre) * Projections.Parallel(span, span, -40, 40);
        return false;
    }
}
