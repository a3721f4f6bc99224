using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The lights that count: all lamps that light what is in view, the hero's beam, and a faint one that stays with him. They are summed once a
/// frame into a small map of the ground, so that a pixel reads one texel in place of going through all of them.
/// </summary>
internal sealed class LightList
{
    private const int Limit = 16, MapPixels = 320;

    /// <summary>In metres. Things up to this height may be in view where the ground below them isn't.</summary>
    private const float Tallest = 10, WidestHalo = 2;

    /// <summary>Where there are more lamps than that, the furthest fade in and out over so many metres.</summary>
    private const float FadesOver = 3;

    /// <summary>The light that stays with the hero: metres that it reaches, and its colour.</summary>
    private const float Near = 6, NearInRain = 7;
    private static readonly Vector3 faint = new(0.74f, 0.72f, 0.74f), faintInRain = new(0.60f, 0.58f, 0.58f);

    private readonly List<PointLight> lamps = [];
    private readonly Vector4[] places = new Vector4[Limit];
    private readonly Vector3[] lights = new Vector3[Limit];
    private readonly RenderTarget map = new(MapPixels, MapPixels, colour: true, depth: false);
    private readonly TileMask lit = new();
    private readonly TorchReach torchReach = new();
    private readonly WindowLight windows = new();
    private ShaderProgram? mapProgram;
    private Vector3 area, torchLight;
    private int count, firstMirrored;

    /// <summary>All in view round which the air glows, with the light of this moment.</summary>
    public List<(Vector3 Place, Vector3 Light, float Strength)> Halos { get; } = [];

    /// <summary>Flames that outshine the day, with how far and how brightly they do so now.</summary>
    public List<(Vector3 Place, float Reach, Vector3 Light)> Fires { get; } = [];

    public SpotLight? Torch { get; private set; }
    public bool AnyLit { get; private set; }

    /// <summary>Metres from the hero's lamp to the wall ahead.</summary>
    public float TorchLength => torchReach.Ahead;

    /// <param name="people">Those in sight, whose faces no glow may hide.</param>
    /// <param name="houses">Things with lit windows.</param>
    /// <param name="night">How much lamps matter, from 0 to 1.</param>
    /// <param name="rain">How wet all is, from 0 to 1.</param>
    public void Collect(in CameraView view, Creature? hero, List<Creature> people, List<PropInstance> houses, DryRooms rooms, float time, float night, float rain)
    {
        count = 0;
        torchLight = default;
        Halos.Clear();
        World.FindAll(lamps);
        FindFires(view, time, 1 - night);
        AnyLit = night > 0.1f;
        Torch = AnyLit && World.Find<SpotLight>() is { Intensity: > 0 } beam ? beam : null;
        if (!AnyLit) return;
        night = (night - 0.1f) / 0.9f;
        windows.Collect(houses, rooms, night);
        torchLight = Torch is { } torch ? torch.Light * (torch.Intensity * night) : default;

        // A faint light stays with the hero, so that neither he nor whoever is at his throat is lost in the dark.
        if (hero != null) Add(hero.Position - view.Look * 2 + Vector3.UnitY, float.Lerp(Near, NearInRain, rain), Vector3.Lerp(faint, faintInRain, rain) * night);
        firstMirrored = rain > 0 ? count : Limit;
        foreach (var lamp in lamps)
        {
            if (lamp is not { Halo: > 0, Intensity: > 0 } || !view.Frustum.Contains(lamp.Position, WidestHalo)) continue;
            var glass = lamp.Position + Vector3.UnitY * lamp.GlassAbove;
            float bare = hero == null ? 1 : BesideFace(hero, glass, view.Look);
            foreach (var one in people) bare = MathF.Min(bare, BesideFace(one, glass, view.Look));
            Halos.Add((glass, lamp.Light, lamp.Halo * MathF.Min(lamp.Intensity, 1) * Flicker(lamp, time) * night * bare));
        }
        while (count < Limit && TakeNearest(view) is { } lamp)
            Add(lamp.Position, lamp.Reach, lamp.Light * (lamp.Intensity * Flicker(lamp, time) * night));
        if (TakeNearest(view) is { } leftOut) FadeTowards(Vector3.Distance(leftOut.Position, view.Focus), view.Focus);
        PlaceMap(view);
    }

    /// <summary>How much is left of a glow that would lie over somebody's face: all of it as soon as it is seen beside him, or behind him.</summary>
    private static float BesideFace(Creature one, Vector3 glass, Vector3 look)
    {
        const float Left = 0.12f, Over = 0.45f, Beside = 1.2f, Behind = 0.8f;
        if (Vector3.DistanceSquared(one.Position, glass) > 25) return 1;
        var way = glass - one.Joint(Bone.Head);
        float further = Vector3.Dot(way, look);
        if (further > Behind) return 1;
        return float.Lerp(Left, 1, Math.Clamp(((way - look * further).Length() - Over) / (Beside - Over), 0, 1));
    }

    private void FindFires(in CameraView view, float time, float day)
    {
        Fires.Clear();
        if (day < 0.05f) return;
        foreach (var lamp in lamps)
            if (lamp is { ByDay: > 0, Intensity: > 0 } && view.Frustum.Contains(lamp.Position, lamp.Reach))
                Fires.Add((lamp.Position, lamp.Reach, lamp.Light / MathF.Max(lamp.Light.X, 1) * (lamp.ByDay * lamp.Intensity * Flicker(lamp, time) * day)));
    }

    private static float Flicker(PointLight lamp, float time) =>
        1 - lamp.Flicker * (0.5f + 0.25f * MathF.Sin(time * 11 + lamp.Position.X) + 0.25f * MathF.Sin(time * 17.3f));

    public void DrawMap(in CameraView view)
    {
        if (Torch != null) torchReach.Measure(Torch);
        MarkTiles(view.Frustum);
        Rlgl.ClearColor(0, 0, 0, 0);
        map.Bind();
        (mapProgram ??= new("screen", ["lamps", "lampmap"], "LAMPS")).Use();
        SetLights(mapProgram);
        mapProgram.Set("away", new Vector2(view.Look.X, view.Look.Z) / MathF.Max(-view.Look.Y, 0.1f));
        mapProgram.Set("firstMirrored", firstMirrored);
        mapProgram.SetTexture("torchReach", torchReach.Texture, 6);
        lit.Fill(map, marked: true);
        windows.Draw(area);
    }

    public void Set(ShaderProgram program)
    {
        SetLights(program);
        program.SetTexture("lampMap", map.Colour, 6);
    }

    private void SetLights(ShaderProgram program)
    {
        program.Set("lampPlace", (ReadOnlySpan<Vector4>)places.AsSpan(0, count));
        program.Set("lampLight", (ReadOnlySpan<Vector3>)lights.AsSpan(0, count));
        program.Set("lamps", count);
        program.Set("lampArea", area);
        program.Set("torchPlace", Torch?.Origin ?? Vector3.UnitY * 50);
        program.Set("torchWay", Torch?.Direction is { } way ? Vector2.Normalize(new(way.X, way.Z)) : Vector2.UnitX);
        program.Set("torchLight", torchLight);
    }

    /// <summary>What all lamps but the hero's beam bring to a place in the air.</summary>
    public Vector3 At(Vector3 place)
    {
        var sum = Vector3.Zero;
        for (int i = 0; i < count; i++)
        {
            float near = 1 - Vector3.DistanceSquared(places[i].AsVector3(), place) * places[i].W;
            if (near > 0) sum += lights[i] * (near * near);
        }
        return sum;
    }

    private void Add(Vector3 place, float reach, Vector3 light)
    {
        places[count] = new(place, 1 / (reach * reach));
        lights[count++] = light;
    }

    /// <summary>No lamp comes or goes at once: the last that counts is as dark as the first that doesn't.</summary>
    private void FadeTowards(float end, Vector3 focus)
    {
        for (int i = 0; i < count; i++)
            lights[i] *= Math.Clamp((end - Vector3.Distance(places[i].AsVector3(), focus)) / FadesOver, 0, 1);
    }

    private PointLight? TakeNearest(in CameraView view)
    {
        PointLight? nearest = null;
        foreach (var lamp in lamps)
            if (lamp.Intensity > 0 && view.Frustum.Contains(lamp.Position, lamp.Reach) && (nearest is null
                || Vector3.DistanceSquared(lamp.Position, view.Focus) < Vector3.DistanceSquared(nearest.Position, view.Focus))) nearest = lamp;
        if (nearest != null) lamps.Remove(nearest);
        return nearest;
    }

    /// <summary>Only what is in view, and has light on it, is worked out.</summary>
    private void MarkTiles(in Frustum frustum)
    {
        lit.Clear();
        float tile = area.Z / TileMask.Across, radius = tile * 0.71f + 2 * area.Z / MapPixels;
        for (int i = 0; i < TileMask.Across * TileMask.Across; i++)
        {
            var part = new Vector2(i % TileMask.Across + 0.5f, i / TileMask.Across + 0.5f) / TileMask.Across;
            var centre = new Vector2(area.X, area.Y) + part * area.Z;
            if (frustum.Contains(new(centre.X, Tallest / 2, centre.Y), Tallest / 2 + radius / 2) && IsLit(centre, radius)) lit.Add(part, part);
        }
    }

    private bool IsLit(Vector2 centre, float radius)
    {
        for (int i = 0; i < count; i++)
        {
            float reach = MathF.Sqrt(MathF.Max(1 / places[i].W - places[i].Y * places[i].Y, 0));
            if (Vector2.Distance(new(places[i].X, places[i].Z), centre) < reach + radius) return true;
        }
        return Torch != null && torchReach.Touches(centre, radius);
    }

    /// <summary>Over all ground in view, and on whole texels, so that light doesn't crawl as the camera moves.</summary>
    private void PlaceMap(in CameraView view)
    {
        var (a, b, c, d) = view.Ground;
        Vector3 low = Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), high = Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d));
        float size = MathF.Ceiling(MathF.Max(high.X - low.X, high.Z - low.Z) / 4) * 4 + 2, texel = size / MapPixels;
        area = new(MathF.Floor((low.X - 1) / texel) * texel, MathF.Floor((low.Z - 1) / texel) * texel, size);
    }
}
