namespace Tavrel.Content.Hazards;

/// <summary>What traps and zones are put together from.</summary>
internal static class HazardParts
{
    /// <summary>An upright box that notices who is in it.</summary>
    /// <param name="ahead">Of its middle.</param>
    public static SceneObject WithVolume(this SceneObject thing, float width, float length, float ahead = 0)
    {
        thing.Add<Collider>(volume => { volume.Size = new(width, 2, length); volume.Centre = new(0, 1, ahead); volume.IsVolume = true; });
        return thing;
    }

    public static SceneObject WithRoundVolume(this SceneObject thing, float radius)
    {
        thing.Add<Collider>(volume => { volume.Form = ColliderShape.Sphere(radius); volume.Centre = new(0, 0.4f, 0); volume.IsVolume = true; });
        return thing;
    }

    /// <summary>No key or click leads the hero in, as long as there is a way round.</summary>
    public static SceneObject KeepsHeroClear(this SceneObject thing)
    {
        const float Margin = 0.15f;
        var volume = thing.Need<Collider>();
        thing.Add<NavDetour>(detour =>
        {
            detour.FreeFor = NavQuery.Harmful;
            (detour.Size, detour.Centre) = (volume.Form.Extent + new Vector3(2 * Margin, 0, 2 * Margin), volume.Centre);
        });
        return thing;
    }

    /// <summary>A child that shows a model.</summary>
    public static SceneObject Shows(this SceneObject thing, Model model, Vector3? scale = null) =>
        new SceneObject("Model", thing) { LocalScale = scale ?? Vector3.One }.Add<Prop>(prop => prop.Model = model).Object;

    public static SoundSource Sounds(this SceneObject thing, string sound, bool loops = false, bool always = false) =>
        thing.Add<SoundSource>(source =>
    {
        source.Clip = EnemyTemplate.Sound(sound);
        source.Loop = loops || always;
        source.PlaysOnStart = always;
        source.SpatialBlend = 1;
        source.Far = 10;
    });

    /// <summary>A child that emits, from the start or when it is played.</summary>
    public static ParticleEmitter Emits(this SceneObject thing, ParticleStyle kind, float rate, Vector3 at, bool always = false,
        Vector3 push = default,
        Vector3 extent = default) => new SceneObject("Particles", thing) { LocalPosition = at }.Add<ParticleEmitter>(emitter =>
    {
        emitter.Kind = kind;
        emitter.Rate = rate;
        emitter.PlaysOnStart = always;
        emitter.Push = push;
        emitter.SpawnExtent = extent;
    });

    /// <summary>The root of a hazard. Nothing is laid out by chance on top of it.</summary>
    public static SceneObject Hazard(this Site site, string name, Vector2 at, float turn = 0)
    {
        site.Take(at.X, at.Y, 1.5f);
        var root = site.Point(name, at, turn);
        root.Tag = "Decorations";
        return root;
    }

    /// <summary>A clip of something without a body.</summary>
    public static Clip Move(float seconds, Action<SceneObject, float> move, params ClipEvent[] events) =>
        new() { Name = "move", Seconds = seconds, Moves = move, Events = events };
}
