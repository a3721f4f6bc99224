using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Smoke, fire, blood, chips and rain, drawn in one go as squares that face the camera or lie on the ground. Lines too.
/// </summary>
internal sealed unsafe class ParticleRenderer
{
    /// <summary>How often a bolt takes another form.</summary>
    private const float LeapsASecond = 22;

    /// <summary>How far a flame reaches down and up, against its width, and how fast it licks about.</summary>
    private const float Foot = 0.6f, Tip = 2.2f, Flickers = 9;

    private const int Capacity = ParticleLife.Limit * 6 + 15000;

    /// <summary>A puff of smoke of more than this size isn't drawn at less than this share of the way from the lens, where it would cover people.</summary>
    private const float Large = 0.2f, TooNear = 0.45f;

    /// <summary>Smoke, dust and gas that drift before the hero are so thin, out to the second distance from his middle.</summary>
    private const float ThinBeforeHim = 0.12f, HalfABody = 0.5f, BesideHim = 1.3f;

    /// <summary>The same for rain, which also leaves those clear whom he fights.</summary>
    private const float RainBeforeHim = 0.3f, RoundAFight = 4.5f;

    /// <summary>How much of the ground the film on a stain hides, and the least light that it is seen in.</summary>
    private const float FilmCovers = 0.5f, DimmestFilm = 0.3f;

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

    /// <param name="dampness">Of the air: lamps have wider halos in fog and rain.</param>
    public void Draw(in CameraView view, in Sky sky, DryRooms rooms, Creature? hero, LightList lamps, float dampness, List<LyingBody> lying)
    {
        corners = 0;
        foreach (var (place, reach, light) in lamps.Fires) AddFirelight(place, reach, light, view);
        int fires = corners;
        this.hero = hero?.Joint(Bone.Chest);
        if (lamps.Torch is { } torch) AddBeam(torch, sky.Night, MathF.Min(lamps.TorchLength, 5));
        float daylight = Math.Clamp(sky.Sun.Y * 0.35f + sky.Above.Y * 0.8f, 0.5f, 1);
        float shade = Math.Clamp(sky.Sun.Y * 0.35f + sky.Above.Y * 0.8f, 0.12f, 1);
        World.FindAll(lines);
        foreach (var line in lines) AddLine(line, MathF.Max(shade, 0.35f));
        World.FindAll(edges);
        foreach (var edge in edges) AddEdge(edge);
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive))
            p.Depth = p.Kind.Flat > 0 ? 999 : Vector3.Dot(p.Place, view.Look);
        life.Alive.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
        int soaked = corners;
        foreach (var body in lying) AddShadow(body);
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive)) if (p.Kind.Soaks) Add(p, view, 1);
        int dry = corners;
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive)) if (p.Kind.Soaks) Add(p, view, MathF.Max(shade, DimmestFilm), isFilm: true);
        foreach (ref var p in CollectionsMarshal.AsSpan(life.Alive))
        {
            if (p.Kind.Soaks || p.Kind.IsWeather && rooms.IsSeenBehind(p.Place, view.Eye)) continue;
            float light = p.Kind is { Flat: > 0, Ring: 0 } ? shade : daylight;
            Add(p, view, p.Kind.Glows ? 1 : light);
        }
        int glowing = corners;
        foreach (var (place, light, strength) in lamps.Halos) AddHalo(place, light, strength, dampness, view);
        if (corners == 0) return;

        fixed (Corner* data = vertices) Rlgl.UpdateVertexBuffer(buffer, data, corners * sizeof(Corner), 0);
        Rlgl.DisableDepthMask();
        if (fires > 0) Send(view, 0, fires, Rlgl.DST_COLOR, Rlgl.ONE, soaks: true); // it brightens each thing in its own colours
        if (dry > soaked) Send(view, soaked, dry, Rlgl.DST_COLOR, soaks: true);
        if (soaked > fires) Send(view, fires, soaked);
        if (glowing > dry) Send(view, dry, glowing, Rlgl.ONE, soaks: true); // flames add more than they hide
        if (corners > glowing) Send(view, glowing, corners, Rlgl.SRC_ALPHA, Rlgl.ONE);
        Rlgl.EnableDepthMask();
    }

    /// <summary>The marks in the alpha channel stay.</summary>
    private void Send(in CameraView view, int from, int to, int share = Rlgl.SRC_ALPHA, int left = Rlgl.ONE_MINUS_SRC_ALPHA, bool soaks = false)
    {
        Rlgl.SetBlendFactorsSeparate(share, left, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate); // lets go of the program and the array
        program.Use();
        program.Set("camera", view.Matrix);
        program.Set("soaks", soaks ? 1f : 0);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(from, to - from);
    }

    private void Add(in Particle p, in CameraView view, float light, bool isFilm = false)
    {
        float t = p.Age / p.Kind.Life, size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, p.Kind is { Flat: > 0, Ring: 0 } ? MathF.Min(1, t * 8) : t) * p.Size;
        float opacity = p.Kind.Alpha * MathF.Min(1, (1 - t) * 3) * MathF.Min(1, t * 8 + 0.3f);
        float burnt = t;
        if (p.Kind.Steps > 1)
        {
            burnt = MathF.Floor(t * p.Kind.Steps) / (p.Kind.Steps - 1);
            opacity = p.Kind.Alpha;
        }
        float thin = p.Kind.ThinsAtNight && !p.Kind.Glows ? float.Lerp(0.33f, 1, light * 2 - 1) : 1; // by day light is 1, by night a half
        if (p.Kind.Shape == ParticleShape.Puff)
        {
            size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, t * (2 - t)) * p.Size;
            opacity = p.Kind.Alpha * MathF.Min(1, t * 8 + 0.3f) * MathF.Min(1, (1 - t) * 1.4f);
        }
        if (p.Kind.Shape == ParticleShape.Billow) size = float.Lerp(p.Kind.SizeFrom, p.Kind.SizeTo, t * (2 - t)) * p.Size;
        if (p.Kind.Shape is ParticleShape.Lump or ParticleShape.Billow)
        {
            size *= MathF.Min(1, (1 - t) * 3);
            opacity = p.Kind.Alpha;
        }
        if (p.Kind.Shape != ParticleShape.Spot) light = MathF.Max(light, 0.75f); // at night it hangs over a fire, or flies through the beam of a lamp
        if (p.Kind.Flat == 0 && size > Large) opacity *= Math.Clamp((Nearness(p.Depth, view) - TooNear) * 4, 0, 1);
        if (p.Kind is { Flat: 0, Alpha: < 1, Glows: false, IsWeather: false }) opacity *= ThicknessBeforeHero(p.Place, view.Look, ThinBeforeHim, BesideHim);
        if (p.Kind is { IsWeather: true, Streak: > 0 }) opacity *= ThicknessBeforeHero(p.Place, view.Look, RainBeforeHim, RoundAFight);
        var colour = new Vector4(Vector3.Lerp(p.Kind.From, p.Kind.To, MathF.Min(burnt, 1)) * light, opacity * thin);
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
                y = Vector3.Normalize(flight) * (size + flight.Length() * p.Kind.Streak);
                x = Vector3.Normalize(Vector3.Cross(y, view.Look)) * size;
            }
        }
        if (p.Kind.Shape == ParticleShape.Leaf)
        {
            var (sine, cosine) = MathF.SinCos(p.Form * MathF.Tau + p.Age * 1.3f);
            (x, y) = ((x * cosine + y * sine) * MathF.Cos(p.Form * 9 + p.Age * 3.1f), y * cosine - x * sine);
        }
        if (p.Kind.Shape == ParticleShape.Flame)
        {
            Vector3 foot = place - LyingDown(y, view.Look) * Foot, tip = place + Standing(y, view.Look) * Tip;
            Square(foot - x, foot + x, tip + x, tip - x, 0, colour, -1 - p.Form * 6 - p.Age * Flickers);
        }
        else if (p.Kind.Shape == ParticleShape.Spot)
            Square(place - x - y, place + x - y, place + x + y, place - x + y, p.Kind.Ring > 0 ? 1 + p.Kind.Ring : p.Kind.Soft, colour, p.Kind.Ragged, p.Form);
        else
        {
            var below = p.Kind.Shape == ParticleShape.Puff ? LyingDown(y, view.Look) : y;
            float form = p.Kind.Shape == ParticleShape.Bolt ? (p.Form + MathF.Floor(p.Age * LeapsASecond) * 0.37f) % 1 : p.Form;
            AddFacets(ParticleFacets.Of(p.Kind.Shape, form), place, x, y, colour, below);
        }
    }

    /// <summary>Where little light comes under a body, also where there is no sun.</summary>
    private void AddShadow(in LyingBody body)
    {
        const float PastTheEnds = 0.3f, HalfAsWide = 0.5f, Above = 0.025f;
        float half = body.Along.Length();
        if (half < 0.1f) return;
        Vector3 along = body.Along * (1 + PastTheEnds / half), aside = Vector3.Cross(Vector3.UnitY, body.Along / half) * HalfAsWide;
        var middle = body.Middle + Vector3.UnitY * Above;
        Square(middle - along - aside, middle + along - aside, middle + along + aside, middle - along + aside, 1, new(underABody, 0.75f * body.Share));
    }

    private float ThicknessBeforeHero(Vector3 place, Vector3 look, float thinnest, float beside)
    {
        if (hero is not { } middle) return 1;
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

    /// <summary>Of what is upright before the camera: the same in the picture, but level, so that the ground doesn't cut dust off in a line.</summary>
    private static Vector3 LyingDown(Vector3 up, Vector3 look) => look.Y < -0.25f ? up - look * (up.Y / look.Y) : up;

    /// <summary>Of what points upwards before the camera: the same in the picture, but upright, or whoever stands in a fire would hide it.</summary>
    private static Vector3 Standing(Vector3 up, Vector3 look)
    {
        float level = look.X * look.X + look.Z * look.Z;
        return level > 0.25f ? up - look * ((up.X * look.X + up.Z * look.Z) / level) : up;
    }

    /// <param name="below">What y is for its lower half.</param>
    private void AddFacets(ReadOnlySpan<ParticleFacets.Corner> shape, Vector3 place, Vector3 x, Vector3 y, Vector4 colour, Vector3 below)
    {
        if (corners + shape.Length > Capacity) return;
        foreach (var (at, tone, cover) in shape)
            vertices[corners++] = new() { Place = place + x * at.X + (at.Y < 0 ? below : y) * at.Y, Colour = new(colour.AsVector3() * tone, colour.W * cover) };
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

    private void AddLine(GroundLine line, float light)
    {
        var colour = new Vector4(line.Colour * light, line.Alpha);
        float done = 0, shift = line.Dash > 0 ? (float)(GameTime.RealNow * line.Speed % 1) * line.Dash : 0;
        for (int i = 1; i < line.Points.Count; i++)
        {
            Vector3 a = line.Points[i - 1], b = line.Points[i];
            float length = Vector3.Distance(a, b);
            if (length < 1e-4f) continue;
            var along = (b - a) / length;
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along)) * (line.Width / 2);
            if (line.Dash <= 0) Stretch(0, length);
            else for (float at = shift - done % line.Dash - line.Dash; at < length; at += line.Dash)
                if (at + line.Dash * 0.55f > 0) Stretch(MathF.Max(at, 0), MathF.Min(at + line.Dash * 0.55f, length));
            done += length;

            void Stretch(float from, float to)
            {
                Vector3 p = a + along * from, q = a + along * to;
                Square(p - side, p + side, q + side, q - side, 0.25f, colour, endless: 0);
            }
        }
    }

    /// <summary>A crescent: widest where the edge is now, and pointed at the other end. Its rim is solid, and melts away inwards.</summary>
    private void AddEdge(EdgeTrail trail)
    {
        const int Steps = 4;
        const float Rim = 0.3f;
        var points = trail.Points;
        if (points.Count < 3 || corners + (points.Count - 1) * Steps * 12 > Capacity) return;
        Vector3 lastTip = Smooth(0), lastRim = lastTip, lastInner = lastTip;
        float lastShare = 0, age = (float)(GameTime.Now - points[^1].Born) / EdgeTrail.Seconds;
        for (int i = 0; i < points.Count - 1; i++)
        {
            Vector3 a = Smooth(i - 1), b = Smooth(i), c = Smooth(i + 1), d = Smooth(i + 2);
            for (int step = 1; step <= Steps; step++)
            {
                float part = step / (float)Steps, share = (i + part) / (points.Count - 1);
                var tip = Between(a, b, c, d, part);
                var inwards = Vector3.Lerp(points[i].Inwards, points[i + 1].Inwards, part) * (trail.Width * share);
                Vector3 rim = tip + inwards * Rim, inner = tip + inwards;
                Band(lastTip, tip, rim, lastRim, 1);
                Band(lastRim, rim, inner, lastInner, 0);
                (lastTip, lastRim, lastInner, lastShare) = (tip, rim, inner, share);

                void Band(Vector3 from, Vector3 to, Vector3 toInside, Vector3 fromInside, float inside)
                {
                    Put(from, lastShare, 1); Put(to, share, 1); Put(toInside, share, inside);
                    Put(from, lastShare, 1); Put(toInside, share, inside); Put(fromInside, lastShare, inside);
                }
            }
        }

        // The arm jerks, and a band that did would look broken.
        Vector3 Smooth(int i)
        {
            i = Math.Clamp(i, 0, points.Count - 1);
            int reach = Math.Min(3, Math.Min(i, points.Count - 1 - i));
            var sum = points[i].Tip;
            for (int away = 1; away <= reach; away++) sum += points[i - away].Tip + points[i + away].Tip;
            return sum / (1 + 2 * reach);
        }

        void Put(Vector3 place, float share, float cover) => vertices[corners++] =
            new() { Place = place, Colour = new(trail.Colour, 0.95f * cover * MathF.Min(1, share * 1.6f) * Math.Clamp(1.3f - age * 1.3f, 0, 1)) };

        static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }

    /// <summary>On whatever is seen near a fire: wider than high, since most of that is ground.</summary>
    private void AddFirelight(Vector3 place, float reach, Vector3 light, in CameraView view)
    {
        const float Flat = 0.75f;
        Vector3 x = view.Right * reach, y = view.Up * (reach * Flat), middle = place - view.Look * reach; // before all that it shines on
        Square(middle - x - y, middle + x - y, middle + x + y, middle - x + y, 1, new(light * light, 1));
    }

    /// <summary>Bright glass, and a faint glow round it that droplets carry further.</summary>
    private void AddHalo(Vector3 place, Vector3 light, float strength, float dampness, in CameraView view)
    {
        const float Glass = 0.34f, Dry = 1.05f, Damp = 1.75f;
        var hue = light / MathF.Max(light.X, MathF.Max(light.Y, light.Z));
        Add(Glass, Vector3.Lerp(hue, Vector3.One, 0.35f), 0.75f, view);
        Add(float.Lerp(Dry, Damp, dampness), hue, float.Lerp(0.26f, 0.36f, dampness), view);

        void Add(float radius, Vector3 colour, float cover, in CameraView view)
        {
            Vector3 x = view.Right * radius, y = view.Up * radius, middle = place - view.Look * (radius * 0.7f); // clear of the post
            Half(y, 1);
            Half(-LyingDown(y, view.Look), -1);

            void Half(Vector3 end, float side)
            {
                if (corners + 6 > Capacity) return;
                Corner from = A(-1, 0), to = A(1, 1);
                (vertices[corners], vertices[corners + 1], vertices[corners + 2]) = (from, A(1, 0), to);
                (vertices[corners + 3], vertices[corners + 4], vertices[corners + 5]) = (from, to, A(-1, 1));
                corners += 6;

                Corner A(float across, float up) =>
                    new() { Place = middle + x * across + end * up, Shape = new(across, up * side, 1, 0), Colour = new(colour, cover * strength) };
            }
        }
    }

    /// <summary>The air in the beam of a torch, as a fan that fades to its end and its sides.</summary>
    private void AddBeam(SpotLight torch, float strength, float length)
    {
        var colour = new Vector4(Paints.LampLight, 0.20f * strength * MathF.Min(torch.Intensity, 1));
        var side = Vector3.Normalize(Vector3.Cross(torch.Direction, Vector3.UnitY));
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 near = torch.Origin, far = near + torch.Direction * length;
            Vector3 nearEdge = near + side * 0.08f * s, farEdge = far + side * length * 0.34f * s;
            Vector4 a = new(0, 0, 1, 0), b = new(0, 1, 1, 0), c = new(1, 0, 1, 0), d = new(1, 1, 1, 0);
            Put(near, a); Put(far, b); Put(farEdge, d);
            Put(near, a); Put(farEdge, d); Put(nearEdge, c);
        }
        void Put(Vector3 place, Vector4 shape) => vertices[corners++] = new() { Place = place, Shape = shape, Colour = colour };
    }
}
