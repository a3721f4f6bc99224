using System.Diagnostics;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Draws the world as the main camera sees it: shadows first, then the scene into a canvas, then the finished picture into the window.
/// The game's space is left-handed. Its projections stay so; all that this border has to do is to count faces the other way round.
/// </summary>
public sealed class WorldRenderer
{
    private const int Front = 0, Back = 1;

    /// <summary>All programs for one kind of light; lamps cost time, so the day does without them.</summary>
    private sealed class Programs(params string[] switches)
    {
        private ShaderProgram? props, tall, faded, creatures, fadedCreatures, growth, ground, water;

        private ShaderProgram Make(string fragment, params string[] more) => new("vertex", ["shadow", "light", fragment], [.. switches, .. more]);

        public ShaderProgram Props => props ??= Make("surface", "PLACED");
        public ShaderProgram Tall => tall ??= Make("surface", "PLACED", "TALL");
        public ShaderProgram Faded => faded ??= Make("surface", "PLACED", "FADED");
        public ShaderProgram Creatures => creatures ??= Make("surface", "CREATURE");
        public ShaderProgram FadedCreatures => fadedCreatures ??= Make("surface", "CREATURE", "FADED");
        public ShaderProgram Growth => growth ??= Make("surface");
        public ShaderProgram Ground => ground ??= Make("ground", "GROUND");
        public ShaderProgram Water => water ??= Make("water", "GROUND");
    }

    private readonly Programs day = new(), night = new("LAMPS");
    private readonly ShaderProgram depthProps = new("vertex", [], "PLACED"), depthCreatures = new("vertex", []);
    private readonly PostProcess finish = new();
    private readonly RenderTarget torchMap = new(512, 512, colour: false);
    private readonly SunShadows sun = new(1024);
    private readonly TerrainTexture paint = new(64);
    private readonly PropRenderer things = new();
    private readonly LightList lamps = new();
    private readonly CreatureRenderer creatures = new();
    private readonly ParticleRenderer particles = new();
    private readonly DynamicResolution quality = new();
    private readonly uint noise = LoadNoise();
    private readonly List<Terrain> lands = [];
    private readonly List<Vector4> marked = [];
    private RenderTarget? canvas;
    private TerrainMesh? ground;
    private Sky sky;
    private CameraView view;
    private Matrix4x4 torchView;
    private float time;
    private double lastDrawn;
    private long lastPicture = Stopwatch.GetTimestamp();

    public int Triangles { get; private set; }

    /// <summary>Into the window, between its beginning and end of drawing. Sizes are in pixels.</summary>
    public void Draw(int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        Camera.Screen = new(width, height);
        if (Camera.Main is not { } camera)
        {
            Rlgl.ClearColor(20, 22, 27, 255);
            Rlgl.ClearScreenBuffers();
            return;
        }
        float seconds = (float)Math.Clamp(GameTime.Now - lastDrawn, 0, 0.1);
        lastDrawn = GameTime.Now;
        time = (float)(GameTime.Now % 3600);
        Triangles = 0;
        quality.Measure((float)Stopwatch.GetElapsedTime(lastPicture).TotalSeconds);
        lastPicture = Stopwatch.GetTimestamp();
        RenderTarget.Fit(ref canvas, (int)(width * quality.Scale), (int)(height * quality.Scale));

        var daylight = World.Find<Daylight>();
        sky = daylight?.Sky ?? Sky.At(10.5f);
        view = new(camera, width / (float)height);
        marked.Clear();
        creatures.Collect(view, seconds, marked);
        things.Collect(seconds, marked);
        lamps.Collect(view, creatures.Hero);
        particles.Update(seconds, view, daylight?.Rain ?? 0);
        FollowLand();

        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.SetCullFace(Front);
        if (ground != null) paint.Update(ground, view, noise);
        DrawShadows();
        DrawScene();
        finish.Draw(canvas!, width, height, view, marked);

        Rlgl.EnableColorBlend();
        Rlgl.SetCullFace(Back);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableDepthTest();
    }

    private void FollowLand()
    {
        World.FindAll(lands);
        var land = lands.Count > 0 ? lands[^1] : null;
        if (ground != null && (ground.Land != land || ground.IsStale))
        {
            ground.Unload();
            ground = null;
            particles.Clear();
            quality.Reset();
        }
        if (land != null && ground == null) ground = new(land, things.Still, 1);
        else ground?.Follow(things.Still, paint);
        ground?.Chunks.Collect(view.Frustum);
    }

    // ---- Shadows ----

    private void DrawShadows()
    {
        if (sun.Begin(view, sky, things.Version))
        {
            Cast(depthProps, sun.View);
            Triangles += things.DrawShadows(new(sun.View), still: true);
        }
        sun.AddMoving();
        Cast(depthProps, sun.View);
        Triangles += things.DrawShadows(new(sun.View), still: false);
        Cast(depthCreatures, sun.View);
        Triangles += creatures.DrawShadows(new(sky.LightDirection, 0));
        sun.Finish();

        if (lamps.Torch is not { } torch || sky.Night <= 0) return;
        torchView = Matrix4x4.CreateLookAtLeftHanded(torch.Origin, torch.Origin + torch.Direction, Vector3.UnitY)
            * Projections.Perspective(62 * Euler.Degree, 1, 0.5f, 30);
        torchMap.Bind();
        Cast(depthProps, torchView);
        Triangles += things.DrawShadows(new(torchView), still: true) + things.DrawShadows(new(torchView), still: false);
        Cast(depthCreatures, torchView);
        Triangles += creatures.DrawShadows(new(torch.Origin, 1));
    }

    private void Cast(ShaderProgram program, in Matrix4x4 light)
    {
        program.Use();
        program.Set("camera", light);
        program.Set("time", time);
        program.Set("wind", 1f);
    }

    // ---- The scene ----

    private void DrawScene()
    {
        var fog = Vector3.SquareRoot(sky.Fog) * 255;
        Rlgl.ClearColor((byte)fog.X, (byte)fog.Y, (byte)fog.Z, 255);
        canvas!.Bind();
        var set = sky.Night > 0 ? night : day;
        Triangles += creatures.Draw(new(view.Eye, 1), Light(set.Creatures));
        Light(set.Props);
        Triangles += things.Draw(view.Frustum, tall: false, faded: false);
        Light(set.Tall);
        Triangles += things.Draw(view.Frustum, tall: true, faded: false);
        if (things.AnyFaded)
        {
            Light(set.Faded);
            Triangles += things.Draw(view.Frustum, tall: false, faded: true);
        }
        if (creatures.AnyFaded) Triangles += creatures.DrawFaded(new(view.Eye, 1), Light(set.FadedCreatures));
        Rlgl.DisableBackfaceCulling();
        if (ground != null) DrawGround(set, ground);

        // What lets light through comes last and keeps the marks in the alpha channel.
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(Rlgl.SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        if (ground is { Chunks.ShowsWater: true }) DrawWater(set, ground);
        particles.Draw(view, sky, sky.Night > 0 ? lamps.Torch : null);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
    }

    private void DrawGround(Programs set, TerrainMesh land)
    {
        Light(set.Growth);
        Triangles += land.Chunks.DrawGrass();
        var program = Light(set.Ground);
        program.SetTexture("painted", paint.Texture, 7);
        program.Set("rock", land.Land.Soil.Rock);
        program.Set("paintedSize", TerrainTexture.Size);
        program.SetTexture("sunMap", sun.Shade, 8);
        Triangles += land.Chunks.DrawSurface();
    }

    private void DrawWater(Programs set, TerrainMesh land)
    {
        var program = Light(set.Water);
        program.SetTexture("sunMap", sun.Shade, 8);
        program.Set("shallow", land.Land.Soil.Water.Shallow);
        program.Set("middle", land.Land.Soil.Water.Middle);
        program.Set("deep", land.Land.Soil.Water.Deep);
        Triangles += land.Chunks.DrawWater();
    }

    /// <summary>Takes a program into use, in the light of this moment.</summary>
    private ShaderProgram Light(ShaderProgram p)
    {
        Cast(p, view.Matrix);
        p.Set("eye", view.Eye);
        p.Set("look", view.Look);
        p.Set("hero", creatures.Hero is { } hero ? new Vector4(hero.Position + Vector3.UnitY * 0.9f, 1.5f) : new Vector4(0, -99, 0, 1.5f));
        p.Set("sunWay", sky.LightDirection);
        p.Set("sunLight", sky.Sun);
        p.Set("skyLight", sky.Above);
        p.Set("earthLight", sky.Below);
        p.Set("fogColour", sky.Fog);
        p.Set("thickness", sky.Thickness);
        p.Set("exposure", sky.Exposure);
        p.Set("saturation", sky.Saturation);
        p.Set("darks", new Vector3(-0.035f, 0, 0.07f) * sky.CoolDarks);
        p.Set("lights", new Vector3(0.07f, 0.025f, -0.06f) * sky.WarmLights);
        p.Set("sunView", sun.View);
        p.SetTexture("noise", noise, 4);
        p.SetTexture("sunMap", sun.Depth, 5);
        if (sky.Night <= 0) return p;
        lamps.Set(p, time, sky.Night);
        p.SetTexture("torchMap", torchMap.Depth, 6);
        p.Set("torchView", torchView);
        return p;
    }

    private static unsafe uint LoadNoise()
    {
        uint id;
        fixed (byte* data = GroundNoise.Pixels())
            id = Rlgl.LoadTexture(data, GroundNoise.Size, GroundNoise.Size, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return id;
    }
}
