using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Smoke, fire, blood, chips and rain, drawn in one go as squares that face the camera or lie on the ground. Lines too.
/// </summary>
internal sealed unsafe partial class ParticleRenderer
{
    /// <summary>How often a bolt takes another form.</summary>
    private const float LeapsASecond = 22;

    /// <summary>How far a flame reaches down and up, against its width, and how fast it licks about.</summary>
    private const float Foot = 0.6f, Tip = 2.2f, Flickers = 9;

    /// <summary>
    /// A flame, its core and its heart: how far inside each begins, its colour at birth and at its end, and until which part of the flame's life
    /// it is there. The flame's own colours are those of its kind.
    /// </summary>
    private static readonly (float Within, Vector3 Young, Vector3 Old, float Until)[] inFlames =
    [
        (0, default, default, 1),
        (0.4f, new(1, 0.86f, 0.26f), new(1, 0.5f, 0.06f), 0.9f),
        (0.65f, new(1.5f, 1.45f, 1.05f), new(1.2f, 0.95f, 0.3f), 0.75f),
    ];

    private const int Capacity = ParticleLife.Limit * 6 + 30000;

    /// <summary>
    /// The share of the rain that is left before the hero, and the metres from him at which it is whole again, so that whom he fights is clear too.
    /// </summary>
    private const float RainBeforeHim = 0.3f, RoundAFight = 4.5f;

    /// <summary>How large a drop is drawn in a close-up, where it would be as thick as a finger.</summary>
    private const float DropInACloseUp = 0.35f;

    /// <summary>How much of a lamp's light rain and leaves throw back in the air, and the rings of drops on the ground.</summary>
    private const float LampOnRain = 0.6f, LampOnRings = 0.2f;

    /// <summary>The same for fog that drifts by: many of its banks lie over each other, and over whoever stands in the light.</summary>
    private const float LampOnMist = 0.25f;

    /// <summary>How much of the ground the film on a stain hides, and the least light that it is seen in.</summary>
    private const float FilmCovers = 0.65f, DimmestFilm = 0.5f;

    /// <summary>What is left of the light there.</summary>
    private static readonly Vector3 underABody = new(0.16f, 0.16f, 0.24f);

    [StructLayout(LayoutKind.Sequential)]
    private struct Corner
    {
        public Vector3 Place;
        public Vector4 Shape, Colour;
    }

    private readonly ParticleLife life = new();
    private readonly Corner[] vertices = new Corner[Capacity];
    private readonly ShaderProgram program = new("vertex", ["particle"], "PLAIN");
    private readonly List<GroundLine> lines = [];
    private readonly List<EdgeTrail> edges = [];
    private readonly uint array, buffer;
    private int corners;
    private Vector3? hero;
    private List<Vector3> fighters = [];

    public ParticleRenderer()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, vertices.Length * sizeof(Corner), true);
        GpuMesh.Attribute(0, 3, 0x1406, false, sizeof(Corner), 0);
        GpuMesh.Attribute(1, 4, 0x1406, false, sizeof(Corner), 12);
        GpuMesh.Attribute(2, 4, 0x1406, false, sizeof(Corner), 28);
        Rlgl.DisableVertexArray();
    }

    public void Clear() => life.Alive.Clear();

    public void Update(float seconds, in CameraView view, float rain) => life.Update(seconds, view.Focus, rain);

    /// <param name="fighters">Their middles: the hero and whoever hunts him. Smoke thins out before them.</param>
    /// <param name="dampness">Of the air: lamps have wider halos in fog and rain.</param>
    /// <param name="clouds">The program for smoke and dust, in the light of this moment.</param>
    public void Draw(in CameraView view, in Sky sky, DryRooms rooms, Creature? hero, List<Vector3> fighters, LightList lamps, float dampness, List<ShadedGround> shaded, ShaderProgram clouds)
    {
        corners = 0;
        foreach (var (place, reach, light) in lamps.Fires) AddFirelight(place, reach, light, view);
        int fires = corners;
        this.hero = hero?.Joint(Bone.Chest);
        this.fighters = fighters;
        if (lamps.Torch is { } torch) AddBeam(torch, sky.Night, MathF.Min(lamps.TorchLength, 5));
        float daylight = Math.Clamp(sky.Sun.Y * 0.35f + sky.Above.Y * 0.8f, 0.5f, 1);
        float shade = Math.Clamp(sky.Sun.Y * 0.35f + sky.Above.Y * 0.8f, 0.12f, 1);
        World.FindAll(lines);
        foreach (var line in lines) AddLine(line, MathF.Max(shade, 0.35f));
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive))
            p.Depth = p.Kind.Flat > 0 ? 999 : Vector3.Dot(p.Place, view.Look);
        life.Alive.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        int soaked = corners;
        foreach (var body in shaded) AddShadow(body, view);
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive)) if (p.Kind.Soaks) Add(p, view, 1);
        int dry = corners;
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive)) if (p.Kind.Soaks) Add(p, view, MathF.Max(shade, DimmestFilm), isFilm: true);
        AddOthers(view, rooms, lamps, shade, daylight, lying: true);
        int low = corners;
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive)) if (p.Kind.Shape == ParticleShape.Puff) AddCloud(p, view);
        int cloudy = corners;
        AddOthers(view, rooms, lamps, shade, daylight, lying: false);
        for (int layer = 0; layer < inFlames.Length; layer++)
            foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive))
                if (p.Kind.Shape == ParticleShape.Flame && p.Age <= inFlames[layer].Until * p.Kind.Life) Add(p, view, 1, layer: layer);
        int glowing = corners;
        foreach (var (place, light, strength) in lamps.Halos) AddHalo(place, light, strength, dampness, view);
        int halos = corners;
        World.FindAll(edges);
        foreach (var edge in edges) AddEdge(edge, view.Look);
        if (corners == 0) return;

        fixed (Corner* data = vertices) Rlgl.UpdateVertexBuffer(buffer, data, corners * sizeof(Corner), 0);
        Rlgl.DisableDepthMask();
        if (fires > 0) Send(view, 0, fires, Rlgl.DST_COLOR, Rlgl.ONE, soaks: true); // it brightens each thing in its own colours
        if (dry > soaked) Send(view, soaked, dry, Rlgl.DST_COLOR, soaks: true);
        if (soaked > fires) Send(view, fires, soaked);
        if (low > dry) Send(view, dry, low, Rlgl.ONE, soaks: true);
        if (cloudy > low) SendClouds(clouds, lamps, low, cloudy);
        if (glowing > cloudy) Send(view, cloudy, glowing, Rlgl.ONE, soaks: true); // flames add more than they hide
        if (halos > glowing) Send(view, glowing, halos, Rlgl.SRC_ALPHA, Rlgl.ONE);
        if (corners > halos) Send(view, halos, corners); // light that is only added would be lost on sand and grass in the sun
        Rlgl.EnableDepthMask();
    }

    /// <param name="lying">Marks on the ground, which lie under the smoke; or else what flies before it.</param>
    private void AddOthers(in CameraView view, DryRooms rooms, LightList lamps, float shade, float daylight, bool lying)
    {
        float thrownBack = lying ? LampOnRings : LampOnRain;
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive))
        {
            if (p.Kind.Flat > 0 != lying || p.Kind.Soaks || p.Kind.Shape is ParticleShape.Flame or ParticleShape.Puff) continue;
            if (p.Kind.IsWeather && (rooms.IsSeenBehind(p.Place, view.Eye) || view.IsCloseUp && p.Kind.Shape == ParticleShape.Leaf)) continue;
            float light = p.Kind is { Flat: > 0, Ring: 0 } ? shade : daylight;
            if (p.Kind.Shape == ParticleShape.Blaze)
            {
                AddBlaze(p, view);
                continue;
            }
            Add(p, view, p.Kind.Glows ? 1 : light, lamp: p.Kind.IsWeather ? ThrownBack(lamps.At(p.Place) * thrownBack) : default);
        }
    }

    /// <summary>However many lamps shine on it, it keeps their colour.</summary>
    private static Vector3 ThrownBack(Vector3 light) => light / MathF.Max(1, MathF.Max(light.X, MathF.Max(light.Y, light.Z)));

    private void Send(in CameraView view, int from, int to, int share = Rlgl.SRC_ALPHA, int left = Rlgl.ONE_MINUS_SRC_ALPHA, bool soaks = false)
    {
        Blend(share, left);
        program.Use();
        program.Set("camera", view.Matrix);
        program.Set("soaks", soaks ? 1f : 0);
        Paint(from, to);
    }

    /// <summary>The marks in the alpha channel stay.</summary>
    private static void Blend(int share, int left)
    {
        Rlgl.SetBlendFactorsSeparate(share, left, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate); // lets go of the program and the array
    }

    private void Paint(int from, int to)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(from, to - from);
    }

    private static bool IsMist(ParticleStyle kind) => kind is { IsWeather: true, Shape: ParticleShape.Spot, Flat: 0, Streak: 0 };

    private void Add(in Particle p, in CameraView view, float light, Vector3 lamp = default, bool isFilm = false, int layer = 0)
    {
        float t = p.Age / p.Kind.Life, size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, p.Kind is { Flat: > 0, Ring: 0 } ? MathF.Min(1, t * 8) : t) * p.Size;
        float opacity = p.Kind.Alpha * MathF.Min(1, (1 - t) * 3) * MathF.Min(1, t * 8 + 0.3f);
        float burnt = t;
        if (p.Kind.Steps > 1)
        {
            burnt = MathF.Floor(t * p.Kind.Steps) / (p.Kind.Steps - 1);
            opacity = p.Kind.Alpha;
        }
        if (p.Kind.Shape is ParticleShape.Lump or ParticleShape.Flame or ParticleShape.Tracer)
        {
            size *= MathF.Min(1, (1 - t) * 2.5f);
            opacity = p.Kind.Alpha;
        }
        if (p.Kind.Shape != ParticleShape.Spot) light = MathF.Max(light, 0.75f); // at night it hangs over a fire, or flies through the beam of a lamp
        bool isRain = p.Kind is { IsWeather: true, Streak: > 0 }, isNearRain = isRain && view.IsCloseUp;
        if (p.Kind.Flat == 0 && (size > Large || isNearRain)) opacity *= Math.Clamp((Nearness(p.Depth, view) - TooNear) * 4, 0, 1);
        if (isRain) opacity *= ThicknessBeforeHero(p.Place, view.Look, RainBeforeHim, RoundAFight);
        if (IsMist(p.Kind)) lamp *= LampOnMist;
        else opacity = MathF.Min(1, opacity * (1 + lamp.X)); // drops are seen where a lamp lights them
        if (p.Kind.Shape == ParticleShape.Glint) size *= MathF.Sin(t * MathF.PI);
        var colour = new Vector4(Vector3.Lerp(p.Kind.From, p.Kind.To, MathF.Min(burnt, 1)) * (new Vector3(light) + lamp), opacity);
        if (isFilm) colour = new(p.Kind.Film * light, opacity * FilmCovers);
        Vector3 x = view.Right * size, y = view.Up * size, place = p.Place;
        if (p.Kind.Flat > 0)
        {
            var ahead = p.Speed with { Y = 0 };
            ahead = ahead.LengthSquared() > 1e-6f ? Vector3.Normalize(ahead) : Vector3.UnitZ;
            x = new Vector3(ahead.Z, 0, -ahead.X) * size;
            y = ahead * size * p.Kind.Flat;
            place = place + new Vector3(0, 0.012f, 0);
        }
        else if ((p.Kind.Streak > 0 || p.Kind.Shape is ParticleShape.Tongue or ParticleShape.Flame) && p.Speed.LengthSquared() > 0.1f)
        {
            var flight = view.Right * Vector3.Dot(p.Speed, view.Right) + view.Up * Vector3.Dot(p.Speed, view.Up);
            if (flight.LengthSquared() > 1e-4f)
            {
                float drawn = isNearRain ? DropInACloseUp : 1;
                y = Vector3.Normalize(flight) * (size + flight.Length() * p.Kind.Streak) * drawn;
                x = Vector3.Normalize(Vector3.Cross(y, view.Look)) * size * drawn;
            }
        }
        if (p.Kind.Shape is ParticleShape.Leaf or ParticleShape.Glint)
        {
            bool drifts = p.Kind.Shape == ParticleShape.Leaf;
            var (sine, cosine) = MathF.SinCos(drifts ? p.Form * MathF.Tau + p.Age * 1.3f : p.Age * 0.7f);
            (x, y) = ((x * cosine + y * sine) * (drifts ? MathF.Cos(p.Form * 9 + p.Age * 3.1f) : 1), y * cosine - x * sine);
        }
        if (p.Kind.Shape == ParticleShape.Flame)
        {
            Vector3 foot = place - LyingDown(y, view.Look) * Foot, tip = place + Standing(y, view.Look) * Tip;
            var (within, young, old, until) = inFlames[layer];
            if (layer > 0) colour = new(Vector3.Lerp(young, old, t / until), opacity * MathF.Min(1, 2 - 2 * t / until));
            Square(foot - x, foot + x, tip + x, tip - x, within, colour, -1 - p.Form * 6 - p.Age * Flickers);
        }
        else if (p.Kind is { Shape: ParticleShape.Spot, Flat: 0, Streak: 0 } && size > Large)
            Round(place, x, y, view, new(1, 1, p.Kind.Soft, 0), colour);
        else if (p.Kind.Shape == ParticleShape.Spot)
            Square(place - x - y, place + x - y, place + x + y, place - x + y, p.Kind.Ring > 0 ? 1 + p.Kind.Ring : p.Kind.Soft, colour, p.Kind.Ragged, p.Form);
        else
        {
            float form = p.Kind.Shape == ParticleShape.Bolt ? (p.Form + MathF.Floor(p.Age * LeapsASecond) * 0.37f) % 1 : p.Form;
            AddFacets(ParticleFacets.Of(p.Kind.Shape, form), place, x, y, colour);
        }
    }

    /// <summary>Where little light comes under a body, also where there is no sun. A floor of boards may lie a little higher than his place.</summary>
    private void AddShadow(in ShadedGround body, in CameraView view)
    {
        const float Higher = 0.1f;
        var eye = view.Eye;
        Vector3 along = body.Along, aside = Vector3.Cross(Vector3.UnitY, Vector3.Normalize(along)) * body.HalfWide, middle = body.Middle;
        Square(At(-along - aside), At(along - aside), At(along + aside), At(aside - along), 1, new(underABody, 0.75f * body.Share));

        // It stays where it is in the picture. All of it rises alike, or a flat view would see it dip into the floor.
        Vector3 At(Vector3 corner) => Vector3.Lerp(middle + corner, eye, MathF.Min(Higher / MathF.Max(eye.Y - middle.Y - corner.Y, Higher), 0.5f));
    }

    private float ThicknessBeforeHero(Vector3 place, Vector3 look, float thinnest, float beside) =>
        hero is { } middle ? ThicknessBefore(middle, place, look, thinnest, beside) : 1;

    private float ThicknessBeforeFighters(Vector3 place, Vector3 look, float thinnest, float beside)
    {
        float least = 1;
        foreach (var middle in fighters) least = MathF.Min(least, ThicknessBefore(middle, place, look, thinnest, beside));
        return least;
    }

    private static float ThicknessBefore(Vector3 middle, Vector3 place, Vector3 look, float thinnest, float beside)
    {
        var away = place - middle;
        float behind = Vector3.Dot(away, look);
        return behind > 0 ? 1 : float.Lerp(thinnest, 1, Math.Clamp(((away - look * behind).Length() - HalfABody) / (beside - HalfABody), 0, 1));
    }

    /// <summary>How far that depth is on the way from the lens (0) to what is looked at (1).</summary>
    private static float Nearness(float depth, in CameraView view)
    {
        float eye = Vector3.Dot(view.Eye, view.Look);
        return (depth - eye) / MathF.Max(Vector3.Dot(view.Focus, view.Look) - eye, 1);
    }

    /// <summary>Something large and round in the air. Its lower half lies level, or the ground would cut it off in a line.</summary>
    /// <param name="shape">Of its upper right corner.</param>
    private void Round(Vector3 place, Vector3 x, Vector3 y, in CameraView view, Vector4 shape, Vector4 colour)
    {
        if (corners + 12 > Capacity) return;
        Half(y, 1);
        Half(-LyingDown(y, view.Look), -1);

        void Half(Vector3 end, float side)
        {
            Corner from = A(-1, 0), to = A(1, 1);
            (vertices[corners], vertices[corners + 1], vertices[corners + 2]) = (from, A(1, 0), to);
            (vertices[corners + 3], vertices[corners + 4], vertices[corners + 5]) = (from, to, A(-1, 1));
            corners += 6;

            Corner A(float across, float up) => new() { Place = place + x * across + end * up, Shape = shape * new Vector4(across, up * side, 1, 1), Colour = colour };
        }
    }

    /// <summary>Of what is upright before the camera: the same in the picture, but level.</summary>
    private static Vector3 LyingDown(Vector3 up, Vector3 look) => look.Y < -0.25f ? up - look * (up.Y / look.Y) : up;

    /// <summary>Of what points upwards before the camera: the same in the picture, but upright, or whoever stands in a fire would hide it.</summary>
    private static Vector3 Standing(Vector3 up, Vector3 look)
    {
        float level = look.X * look.X + look.Z * look.Z;
        return level > 0.25f ? up - look * ((up.X * look.X + up.Z * look.Z) / level) : up;
    }

    private void AddFacets(ReadOnlySpan<ParticleFacets.Corner> shape, Vector3 place, Vector3 x, Vector3 y, Vector4 colour)
    {
        if (corners + shape.Length > Capacity) return;
        foreach (var (at, tone, cover) in shape)
            vertices[corners++] = new() { Place = place + x * at.X + y * at.Y, Colour = new(colour.AsVector3() * tone, colour.W * cover) };
    }

    private void Square(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float soft, Vector4 colour, float ragged = 0, float form = 0, float endless = 1)
    {
        Corner A(Vector3 place, float x, float y) =>
            new() { Place = place, Shape = new(x, y * endless, soft, ragged > 0 ? ragged + MathF.Floor(form * 64) : ragged), Colour = colour };
        if (corners + 6 > Capacity) return;
        vertices[corners++] = A(a, -1, -1);
        vertices[corners++] = A(b, 1, -1);
        vertices[corners++] = A(c, 1, 1);
        vertices[corners++] = A(a, -1, -1);
        vertices[corners++] = A(c, 1, 1);
        vertices[corners++] = A(d, -1, 1);
    }
}
