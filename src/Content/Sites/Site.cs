namespace Tavrel.Content.Sites;

/// <summary>
/// A place that is being set: its land, and what stands on it. North (+z) and west are at the top of the picture,
/// so leave the south-east corner low.
/// </summary>
public sealed partial class Site
{
    /// <summary>The name of what marks a spot that is reserved.</summary>
    public const string ReservedSpot = "Reserved spot";

    /// <summary>Whoever fights behind a fire is seen through it.</summary>
    private static readonly ParticleStyle thinSmoke = ParticleStyle.Smoke with { Alpha = 0.4f, SizeTo = 0.3f, Life = 2.4f };

    private readonly TakenSpots taken = new();
    private int people;

    public Terrain Land { get; }
    public SceneObject Ground { get; }

    /// <summary>The island on which the place lies.</summary>
    internal Islands Island => Atlas.IslandOf(Ground.Scene);

    public Site(TerrainPalette? soil = null, Func<float, float, float>? shore = null, float growth = 1, int size = 96)
    {
        Ground = new SceneObject("Land");
        Land = Ground.Add<Terrain>(land =>
        {
            land.Soil = soil ?? TerrainPalette.Country;
            land.Shore = shore;
            land.Growth = growth;
            land.Size = size;
        });
        if (Land.Soil.IsCavern) Ground.Add<EchoingPlace>();

        // What falls has to land on something.
        new SceneObject("Bedrock", Ground) { Layer = PhysicsQuery.HiddenLayer }
            .Add<Collider>(rock => { rock.Size = new(size, 2, size); rock.Centre = new(0, -1, 0); });
    }

    private const float Sunset = 18.5f;

    /// <summary>One hour and one weather for ever. Most places in the open have an <see cref="Skies.OpenSky"/> instead.</summary>
    public Daylight Light(float hour, float overcast = 0, float rain = 0)
    {
        var light = Ground.Add<Daylight>(d => { d.Hour = hour; d.Overcast = overcast; d.Rain = rain; });
        Ground.Add<HeroLightsByHour>();
        if (hour > Sunset) WonderAtTheHour();
        return light;
    }

    /// <summary>Whoever comes by day to a place where it is always evening has something to say of it, once.</summary>
    private void WonderAtTheHour()
    {
        const float SecondsToLookRound = 8;
        const string Key = "HasWonderedAtTheHour";
        Cues.Put(new SceneObject("Always late", Ground), static cues => cues.AtStart.If(static () => !PlayerPrefsX.GetBool(Key)
            && GameManager.Instance is { LocalTime.Hours: >= 7 and < 17 }).Wait(SecondsToLookRound).SetFlag(Key).Say("Remark/AlwaysLate"));
    }

    /// <summary>The faint light of rooms and caves. The hero carries his lamp there.</summary>
    public Daylight Light(Vector3 indoors)
    {
        Ground.Add<UndegroundHeroLightControll>();
        Ground.Add<GGLightsOn>();
        Ground.Add<NearestLights>(nearest => nearest.NeedDistance = 28);
        return Ground.Add<Daylight>(d => d.Indoors = indoors);
    }

    /// <param name="turn">The way it faces, clockwise from the north; 180 is towards the viewer's side.</param>
    /// <param name="lift">Height above the ground, for things on tables and stumps.</param>
    public SceneObject Put(Model model, float x, float z, float turn = 180, float scale = 1, float tint = 0, float lift = 0)
    {
        if (model.Shade > 0) Take(x, z, model.Shade * 0.8f * scale);
        var thing = Ground.Stand(model, new(x, Land.Height(x, z) + lift, z), turn, scale, tint);
        if (Searchables.Of(model) is { } kind) searchables.Add((thing, kind));
        return thing;
    }

    /// <summary>Only seen: for what stands where nobody walks, or is too small to be in the way.</summary>
    public Prop Decorate(Model model, Vector2 at, float turn, float scale = 1, float tint = 0, float lift = 0)
    {
        var thing = new SceneObject("Thing", Ground)
        {
            LocalPosition = new(at.X, Land.Height(at.X, at.Y) + lift, at.Y), LocalRotation = Euler.Of(turn), LocalScale = new(scale),
        };
        return thing.Add<Prop>(prop => { prop.Model = model; prop.Paint = new(1 + tint); });
    }

    /// <summary>Somebody who stays there and keeps doing one thing. Whoever comes after him is not his twin.</summary>
    public Creature Put(CreatureModel model, float x, float z, float turn, Clip clip, Model? tool = null)
    {
        var actor = new SceneObject("Somebody", Ground) { LocalPosition = new(x, Land.Height(x, z), z), LocalRotation = Euler.Of(turn) };
        actor.Add<ClipPlayer>(player => player.Add(clip, clip.Name));
        return actor.Add<Creature>(creature => { creature.Model = model.Look(people++); creature.Tool = tool; }).AtPeace();
    }

    public PointLight Lamp(float x, float y, float z, Vector3 light, float reach, float flicker = 0) =>
        new SceneObject("Lamp", Ground) { LocalPosition = new(x, y, z), Tag = NearestLights.LightTag }
            .Add<PointLight>(lamp => { lamp.Light = light; lamp.Reach = reach; lamp.Flicker = flicker; });

    /// <summary>Something that hums, drips or crackles there on and on.</summary>
    /// <param name="far">Metres from which nobody hears it.</param>
    public SoundSource Hum(string sound, float x, float y, float z, float far = 12) =>
        Hum(new SceneObject("Hum", Ground) { LocalPosition = new(x, y, z) }, sound, far);

    private static SoundSource Hum(SceneObject thing, string sound, float far) => thing.Add<SoundSource>(source =>
    {
        source.Clip = Audio.Clip(sound);
        source.Loop = true;
        source.PlaysOnStart = true;
        source.SpatialBlend = 1;
        source.Far = far;
    });

    /// <summary>Flames, smoke and sparks, with the light and the crackle that they give.</summary>
    public SceneObject Fire(float x, float y, float z, Vector3? light = null, float reach = 6.5f)
    {
        var fire = new SceneObject("Fire", Ground) { LocalPosition = new(x, y, z) };
        fire.Add<ParticleEmitter>(e => { e.Kind = ParticleStyle.Fire; e.Rate = 48; });
        new SceneObject("Smoke", fire) { LocalPosition = new(0, 0.8f, 0) }.Add<ParticleEmitter>(e => { e.Kind = thinSmoke; e.Rate = 4.5f; });
        fire.Add<ParticleEmitter>(e => { e.Kind = ParticleStyle.Spark; e.Rate = 7; });
        var glow = new SceneObject("Light", fire) { LocalPosition = new(0, 0.5f, 0) }
            .Add<PointLight>(lamp => { lamp.Light = light ?? new(7.5f, 3.1f, 0.9f); lamp.Reach = reach; lamp.Intensity = 0.85f; lamp.ByDay = 0.5f; });
        glow.Object.Add<FireLightController>(flicker => { flicker._light = glow; flicker._maxStepTime = 0.22f; flicker._dMaxIntensity = 0.14f; });
        Hum(fire, "fire", far: 12);
        return fire;
    }

    /// <summary>Nothing stands within that distance, whatever the ground is.</summary>
    public bool HasRoom(float x, float z, float room) => taken.IsFree(new(x, z), room);

    /// <summary>Where people stand: no plant grows between their legs.</summary>
    internal TakenSpots People { get; } = new();

    /// <summary>Where a boss is fought, or a film looks: no low plant grows there that would hide anything.</summary>
    public void Arena(Vector2 middle, float radius) => People.Add(middle, radius);

    /// <summary>Keeps a spot free.</summary>
    public void Take(float x, float z, float room) => taken.Add(new(x, z), room);

    /// <summary>Keeps a spot free for something that a quest may show, also of what the place's plan lays out by chance.</summary>
    public void Reserve(Vector2 at, float room)
    {
        Take(at.X, at.Y, room);
        _ = new SceneObject(ReservedSpot, Ground) { LocalPosition = new(at.X, Land.Height(at.X, at.Y), at.Y), Tag = "Decorations" };
    }

    /// <summary>Strews small things where they are wanted and there is room, whatever the ground is.</summary>
    public void Scatter(Model[] kinds, int count, Func<float, float, bool> where, int seed = 7)
    {
        var random = new Random(seed);
        for (int tries = 0; tries < count * 20 && count > 0; tries++)
        {
            float x = (random.NextSingle() - 0.5f) * Land.Size, z = (random.NextSingle() - 0.5f) * Land.Size;
            var kind = random.OneOf(kinds);
            if (!where(x, z) || !HasRoom(x, z, MathF.Max(0.6f, kind.Shade))) continue;
            Put(kind, x, z, random.Next(360), random.Between(0.85f, 1.25f));
            count--;
        }
    }
}
