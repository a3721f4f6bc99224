using System.Diagnostics;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Draws the world as the main camera sees it: shadows first, then the scene into a canvas, then the finished picture into the window.
/// The game's space is left-handed. Its projections stay so; all that this border has to do is to count faces the other way round.
/// </summary>
public sealed partial class WorldRenderer
{
    private const int Front = 0, Back = 1;

    /// <summary>How much brighter a night is in a film, whose pictures are wide and shown once.</summary>
    private const float NightInFilms = 0.45f;

    /// <summary>The same for what is seen from near by, which lies in the light of the hero's lamp.</summary>
    private const float NightInCloseUps = -0.55f;

    /// <summary>By night water has little colour of its own and mirrors the dark sky: how much of it does, and what part of that by day, under thick clouds.</summary>
    private const float DarkWater = 0.7f, UnderClouds = 0.8f;

    private static readonly Vector3 NightWater = new(0.2f, 0.25f, 0.3f);

    private readonly LitPrograms day = new(), night = new("LAMPS");
    private readonly ShaderProgram depthProps = new("vertex", [], "PLACED"), depthCreatures = new("vertex", [], "CREATURE");
    private readonly ShaderProgram silhouette = new("vertex", ["silhouette"], "CREATURE"), clouds = new("film lamps clouds", ["cloud"], "LAMPS");
    private readonly PostProcess finish = new();
    private readonly DryRooms rooms = new();
    private readonly Atmosphere air;
    private readonly SunShadows sun = new(1024);
    private readonly TerrainTexture paint = new();
    private readonly PropRenderer props = new();
    private readonly LightList lamps = new();
    private readonly CreatureRenderer creatures = new();
    private readonly ParticleRenderer particles = new();
    private readonly DynamicResolution quality = new();
    private readonly uint noise = LoadNoise();
    private readonly List<Terrain> lands = [];
    private readonly List<(Vector2 Low, Vector2 High)> outlines = [];
    private readonly List<Vector4> casters = [];
    private RenderTarget? canvas;
    private (int Width, int Height) size;
    private TerrainMesh? ground;
    private Sky sky;
    private CameraView view;
    private int shadedVersion;
    private float time;
    private double lastDrawn;
    private bool isDrawn;
    private long lastPicture = Stopwatch.GetTimestamp();

    public WorldRenderer() => air = new(rooms);

    public int Triangles { get; private set; }

    /// <summary>To be called between the window's beginning and end of drawing, and <see cref="Show"/> after it. Sizes are in pixels.</summary>
    public void Draw(int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        size = (width, height);
        isDrawn = Camera.Main != null;
        if (Camera.Main is not { } camera)
        {
            // To clear the window would clear its depth too, which nobody uses and a software renderer would then keep in memory.
            Raylib.DrawRectangle(0, 0, width, height, new(20, 22, 27));
            return;
        }
        float passed = (float)Math.Clamp(GameTime.SceneryNow - lastDrawn, 0, 1), seconds = MathF.Min(passed, 0.1f); // slow machines have weather too
        lastDrawn = GameTime.SceneryNow;
        time = (float)(GameTime.SceneryNow % 3600);
        Triangles = 0;
        quality.Measure((float)Stopwatch.GetElapsedTime(lastPicture).TotalSeconds);
        lastPicture = Stopwatch.GetTimestamp();
        RenderTarget.Fit(ref canvas, (int)(width * quality.Scale), (int)(height * quality.Scale), depth: true);

        var daylight = World.Find<Daylight>();
        sky = daylight?.Sky ?? Sky.At(10.5f);
        view = new(camera, width / (float)height, canvas!.Height);
        if (CutScene.IsPlaying) sky = sky with { Exposure = sky.Exposure * (1 + (view.IsCloseUp ? NightInCloseUps : NightInFilms) * sky.Night) };
        outlines.Clear();
        casters.Clear();
        air.Update(view, sky, time, passed, isRaining: daylight?.Rain > 0);
        creatures.Collect(view, seconds, casters);
        props.Night = sky.Night;
        props.Collect(view, creatures.Hero, creatures.Sight, creatures.Silhouetted, seconds, outlines, casters);
        rooms.Follow();
        lamps.Collect(view, creatures.Hero, creatures.Whole, props.LitHouses, rooms, time, sky.Night, air.Wetness);
        particles.Update(seconds, view, daylight?.Rain ?? 0);
        FollowLand();
        creatures.Prepare(view, air, sky.LightDirection);

        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.SetCullFace(Front);
        if (ground != null) paint.Update(ground, view, noise, canvas!.Height);
        DrawShadows();
        if (lamps.AnyLit) lamps.DrawMap(view);
        SoftwarePainters.KeepOwnCore(isDrawing: true);
        DrawScene();
        SoftwarePainters.Send();
        SoftwarePainters.KeepOwnCore(isDrawing: false);
    }

    /// <summary>Brings what was drawn into the window, once it is painted. Until then there is time for other work.</summary>
    public void Show()
    {
        if (!isDrawn) return;
        creatures.AddOutlines(outlines);
        finish.Draw(canvas!, size.Width, size.Height, outlines, quality.IsSmooth);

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
            paint.Reset();
            particles.Clear();
            quality.Reset();
            air.Reset();
        }
        if (land != null && ground == null)
        {
            props.UnloadUnused();
            creatures.UnloadUnused();
            ground = new(land, props.Still, 1);
        }
        else if (shadedVersion != props.Version) ground?.Follow(props.Still, paint);
        shadedVersion = props.Version;
        ground?.Chunks.Collect(view.Frustum, air);
    }

    // ---- Shadows ----

    private void DrawShadows()
    {
        if (sun.Begin(view, sky, props.Version))
        {
            Cast(depthProps, sun.View);
            Triangles += props.DrawStillShadows(new(sun.View));
        }
        sun.AddMoving(casters);
        Cast(depthProps, sun.View);
        Triangles += props.DrawMovingShadows();
        Cast(depthCreatures, sun.View);
        Triangles += creatures.DrawShadows();
        SoftwarePainters.Send();
        creatures.Send(); // while the shadows are painted, which the next pass waits for
        sun.Finish();
    }

    private static void Cast(ShaderProgram program, in Matrix4x4 light)
    {
        program.Use();
        program.Set("camera", light);
    }

    // ---- The scene ----

    private void DrawScene()
    {
        var fog = Vector3.SquareRoot(sky.Fog * 0.3f) * 255;
        Rlgl.ClearColor((byte)fog.X, (byte)fog.Y, (byte)fog.Z, 255);
        canvas!.Bind();
        var set = lamps.AnyLit ? night : day;
        DrawOpened(set);
        for (var pass = PropPass.Foliage; pass <= PropPass.Solid; pass++)
        {
            if (!props.Has(pass)) continue;
            Light(pass == PropPass.Foliage ? set.Foliage : set.Props);
            Triangles += props.Draw(pass, air);
            SoftwarePainters.Send();
        }
        if (creatures.Silhouetted.Count > 0) DrawSilhouettes(set);
        if (ground != null && ground.Land.Soil != TerrainPalette.Nothing) DrawGround(set, ground);

        DrawMarksOfPanes(set);

        // A crowd takes long to prepare. By then most of the picture has been painted, where painters are slow.
        Light(set.Creatures);
        Triangles += creatures.Draw();
        SoftwarePainters.Send();
        Rlgl.DisableBackfaceCulling();
        Light(set.Creatures);
        Triangles += creatures.DrawHero();
        if (!creatures.Hiding.IsEmpty) DrawBeforeHero(set);

        // What lets light through comes last and keeps the marks in the alpha channel.
        Rlgl.EnableColorBlend();
        BlendOver();
        if (ground is { Chunks.ShowsWater: true }) DrawWater(set, ground);
        particles.Draw(view, sky, rooms, creatures.Hero, creatures.Fighters, lamps, air.Dampness, creatures.Shaded, Light(clouds));
        BlendOver(); // the glow of lamps was added to the picture
        Rlgl.EnableBackfaceCulling();
        DrawGlass(set);
        if (props.Warnings.Count > 0) DrawWarnings(set);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableColorBlend();
    }

    private static void BlendOver()
    {
        Rlgl.SetBlendFactorsSeparate(Rlgl.SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    private void DrawGround(LitPrograms set, TerrainMesh land)
    {
        bool isWet = air.Wetness > 0;
        Rlgl.DisableBackfaceCulling();
        Triangles += land.Chunks.DrawGrass(Light(set.Growth));
        Triangles += land.Chunks.DrawLevel(Painted(isWet ? set.WetLevel : set.Level));
        if (land.Chunks.ShowsSlopes) Triangles += land.Chunks.DrawSlopes(Painted(isWet ? set.WetSlopes : set.Slopes));
        Rlgl.EnableBackfaceCulling();
        SoftwarePainters.Send();

        ShaderProgram Painted(ShaderProgram program)
        {
            Light(program);
            program.SetTexture("painted", paint.Texture, 7);
            program.Set("rock", land.Land.Soil.Rock);
            program.Set("paintedSize", paint.Size);
            program.Set("texel", 1f / canvas!.Height);
            program.SetTexture("sunMap", sun.Shade, 8);
            return program;
        }
    }

    private void DrawWater(LitPrograms set, TerrainMesh land)
    {
        var program = Light(set.Water);
        program.SetTexture("sunMap", sun.Shade, 8);
        var water = land.Land.Soil.Water;
        float dark = World.Find<Daylight>() is { Indoors: null } ? MathF.Max(sky.Night, (1 - sky.ShadowStrength) * UnderClouds) * DarkWater : 0;
        program.Set("waterColours", [Vector3.Lerp(water.Shallow, NightWater, dark), Vector3.Lerp(water.Middle, NightWater, dark), Vector3.Lerp(water.Deep, NightWater, dark)]);
        Triangles += land.Chunks.DrawWater(program);
    }

    /// <summary>Takes a program into use, in the light of this moment.</summary>
    private ShaderProgram Light(ShaderProgram p)
    {
        Cast(p, view.Matrix);
        p.Set("time", time);
        p.Set("look", view.Look);
        p.Set("sunWay", sky.LightDirection);
        p.Set("sunLight", sky.Sun);
        p.Set("skyLight", sky.Above);
        p.Set("earthLight", sky.Below);
        p.Set("fogColour", air.FogColour);
        p.Set("fogGlow", air.FogGlow);
        p.Set("fogWay", air.FogWay);
        p.Set("lying", air.Lying);
        p.Set("wetness", air.Wetness);
        p.Set("cloudDepth", air.CloudDepth);
        p.Set("cloudWaves", air.CloudWaves);
        p.Set("gleam", Vector3.Normalize(Vector3.Normalize(sky.LightDirection + Vector3.UnitY * 0.5f) - view.Look));
        p.Set("shadowStrength", sky.ShadowStrength);
        p.Set("exposure", sky.Exposure);
        p.Set("saturation", sky.Saturation);
        p.Set("darks", new Vector3(-0.035f, 0, 0.07f) * sky.CoolDarks);
        p.Set("lights", new Vector3(0.07f, 0.025f, -0.06f) * sky.WarmLights);
        p.Set("sunView", sun.View);
        p.SetTexture("noise", noise, 4);
        p.SetTexture("sunMap", sun.Depth, 5);
        if (lamps.AnyLit) lamps.Set(p);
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
