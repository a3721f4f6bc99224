/*
 * Builds what each weather looks and sounds like, from particle emitters, looping sounds and a few
 * components, and offers the results in the catalogue under the keys that Climates gives as
 * effectResource. Register stores builders only; a scene object comes into being when its builder
 * runs. Rain, wind, fog and storm pass through Around, which makes the root with a mover and a
 * sound and lets a callback add the rest. The tornado joins such a root with a funnel that moves
 * by itself. Emit and Loop do the small work for them all, and the meshes of funnel and gull are
 * computed here too.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Sites;

/// <summary>What is seen and heard of each weather.</summary>
[ContentModule]
internal static class WeatherEffects
{
    /// <summary>
    /// Climates refers to these same constants, so a weather and its builder stay matched when a
    /// key's text changes.
    /// </summary>
    public const string Wind = "Weather/Wind", Rain = "Weather/Rain", Fog = "Weather/Fog", Storm = "Weather/Storm", Tornado = "Weather/Tornado",
        Spark = "Effects/CableSpark";

    public static readonly Model Gull = new(BuildGull, loose: true);

    /// <summary>
    /// The order counts: the index chooses the spin in BuildTornado, so the dense core has to come
    /// first.
    /// </summary>
    private static readonly Model[] funnels = [new(() => Funnel(1), tall: true, loose: true), new(() => Funnel(2), tall: true, loose: true)];
    public static readonly ParticleStyle Firefly = new(Rgb(0xF0FF9C) * 1.3f, Rgb(0xB4F060) * 1.3f, 0.08f, 0.05f, 4.5f)
        { Alpha = 0.95f, Soft = 0.6f, Rise = 0.12f, Spread = 0.4f, Glows = true };

    private static readonly ParticleStyle leaves = new(Autumn, LeafLight, 0.08f, 0.08f, 3.5f)
        { Shape = ParticleShape.Leaf, Spread = 1, Rise = -0.3f, IsWeather = true };

    private static readonly ParticleStyle wisps = new(Linen, Linen, 0.9f, 1.7f, 6) { Alpha = 0.09f, Soft = 1, Spread = 0.2f, IsWeather = true };
    /// <summary>
    /// Keeps the colour, softness and slow spread of the wisps, but is larger, lasts longer and
    /// covers more.
    /// </summary>
    private static readonly ParticleStyle banks = wisps with { SizeFrom = 1.4f, SizeTo = 3, Life = 8, Alpha = 0.14f };
    private static readonly ParticleStyle dirt = new(Earth, Ash, 0.12f, 0.34f, 1.3f) { Shape = ParticleShape.Puff, Spread = 1.8f, Rise = 1.6f };

    public static void Register()
    {
        Catalogue.Add(Wind, () => Around("Wind", "wind", 0.7f, static effect => Emit(effect, leaves, 8, height: 2.5f, push: new(3.4f, 0, 0.8f))));
        Catalogue.Add(Rain, () => Around("Rain", "rain", 0.9f, effect => Pour(effect, 1000, slant: 1.5f)));
        Catalogue.Add(Fog, () => Fogged(new(0.92f, 1.03f, 1.04f), transparency: 0.7f, wisps, 1.5f));
        Catalogue.Add(Storm, () => Around("Storm", "storm", 1, effect =>
        {
            Loop(effect, "rain", 1);
            Pour(effect, 1300, slant: 5);
            // On starting it looks for the Daylight among its parents, so the storm has to hang
            // below the place's ground by then.
            effect.Add<Lightning>();
            effect.Add<CloudsEffect>(clouds => clouds.color = new(0.3f, 0.36f, 0.45f, 0.35f));
        }));
        Catalogue.Add(Tornado, BuildTornado);
        Catalogue.Add(Spark, () => new SceneObject("Spark").Add<ParticleEmitter>(sparks =>
        {
            sparks.Kind = ParticleStyle.Spark with { Rise = 0.3f, Fall = 6, Spread = 1.1f, Life = 0.7f };
            sparks.Burst = 9;
            sparks.Rate = 16;
        }).Object);
    }

    /// <summary>So thick that one needs a lamp to follow.</summary>
    public static SceneObject ThickFog() => Fogged(new(0.84f, 0.99f, 1.06f), transparency: 0.12f, banks, 5);

    /// <summary>
    /// Each call adds one more source, so a thing can carry several loops, as the storm does with
    /// its own sound and the rain. The source is returned for callers that tune it further: the
    /// tornado gives its roar a place and a reach, and Wildlife starts at volume 0 and sets it
    /// every frame.
    /// </summary>
    public static SoundSource Loop(SceneObject thing, string sound, float volume) => thing.Add<SoundSource>(source =>
    {
        source.Clip = Audio.Clip(sound);
        source.Loop = source.PlaysOnStart = true;
        source.Volume = volume;
    });

    /// <summary>An effect that goes where the hero goes.</summary>
    private static SceneObject Around(string name, string sound, float volume, Action<SceneObject> furnish)
    {
        var effect = new SceneObject(name);
        effect.Add<RainMover>(mover => mover.offset = new(-1, 0, 1));
        Loop(effect, sound, volume);
        furnish(effect);
        return effect;
    }

    /// <summary>
    /// A lower transparency gives a thicker fog: 0.7 for the ordinary weather, 0.12 for ThickFog.
    /// The block is stretched to 200 by 200, so that the hero, whom it follows, does not see its
    /// edge.
    /// </summary>
    private static SceneObject Fogged(Vector3 colour, float transparency, ParticleStyle drifting, float rate) => Around("Fog", "wind", 0.25f, effect =>
    {
        Emit(effect, drifting, rate, height: 1, push: new(0.4f, 0, 0.2f));
        effect.Add<FogEffect>(fog =>
        {
            fog.fogBlockList = [new("Bank", effect) { LocalScale = new(200, 1, 200) }];
            fog.fogColor = colour;
            fog.fogTransparency = transparency;
        });
    });

    /// <summary>
    /// The slant pushes the drops mostly along x, with two fifths of it along z: 5 gives (5, 0, 2).
    /// The rings lie just above the ground and get no push, at four fifths of the drops' rate, so
    /// 1000 drops go with 800 rings.
    /// </summary>
    private static void Pour(SceneObject effect, float drops, float slant)
    {
        effect.Add<Downpour>();
        Emit(effect, ParticleStyle.Rain, drops, height: 7, push: new(slant, 0, slant * 0.4f));
        Emit(effect, ParticleStyle.RainRing, drops * 0.8f, height: 0.08f);
    }

    /// <summary>
    /// Every emitter gets a child object of its own, so one effect can hold several styles at
    /// different heights. The spawn extent has no height: particles start in a flat sheet at the
    /// given height.
    /// </summary>
    private static ParticleEmitter Emit(SceneObject effect, ParticleStyle style, float rate, float height, Vector3 push = default,
        float across = 22) =>
        new SceneObject("Particles", effect) { LocalPosition = new(0, height, 0) }.Add<ParticleEmitter>(emitter =>
        {
            emitter.Kind = style;
            emitter.Rate = rate;
            emitter.Push = push;
            emitter.SpawnExtent = new(across, 0, across);
        });

    /// <summary>The tornado comes up Home's lane, wanders about the yard, and leaves the way it came.</summary>
    private static SceneObject BuildTornado()
    {
        // The root holds two separate things: a gale that goes with the hero, and a funnel that
        // keeps its own path. If the funnel were a child of the gale, it would be dragged along by
        // him.
        var effect = new SceneObject("Tornado weather");
        Around("Gale", "storm", 0.6f, gale => Emit(gale, leaves, 30, height: 2.5f, push: new(7, 0, 3))).SetParent(effect);
        var tornado = new SceneObject("Tornado", effect) { LocalPosition = new(-22, 0, -5) };
        tornado.Add<NavAgent>(agent => { agent.Enabled = false; agent.Speed = 2.2f; agent.Avoidance = Avoidance.None; agent.Priority = 0; });
        tornado.Add<Collider>(volume => { volume.Size = new(3.2f, 4, 3.2f); volume.Centre = new(0, 2, 0); volume.IsVolume = true; });
        tornado.Add<TornadoMovement>(movement =>
        {
            // Both ends are one and the same object, at the spot where the tornado is first set
            // down. The points between are visited as places of the yard, so the root has to stand
            // at the place's origin for them to fit.
            movement.spawnPoint = movement.diePoint = Point(new(-22, -5));
            movement.tornadoPoints = Array.ConvertAll((Vector2[])[new(-12, -14), new(0, -4), new(2, -17), new(-9, 14), new(-17, 6), new(-14, -4)],
                Point);
        });
        tornado.Add<TornadoController>(controller => { controller.damageToPlayer = 6; controller.damageToBuilding = 2; });
        // The gale plays the same clip at an even level around the hero; this one is heard from
        // the funnel, out to 26.
        var roar = Loop(tornado, "storm", 1);
        roar.SpatialBlend = 1;
        roar.Far = 26;
        var whirl = Emit(tornado, dirt, 22, height: 0.2f, across: 2);
        whirl.PlaysOnStart = false; // the funnel comes down first
        whirl.Object.Add<ActivateParticle>();
        Emit(tornado, ParticleStyle.Chip with { Rise = 6, Spread = 3, Life = 1.3f }, 30, height: 1, across: 2);
        foreach (var (index, model) in funnels.Index())
        {
            var funnel = new SceneObject("Funnel", tornado);
            funnel.Add<Prop>(prop => prop.Model = model);
            // The core turns at 430 and the veil at 280, so the two layers slide past each other.
            funnel.Add<RotateObj>(spin => spin.RotationSpeed = 430 - index * 150);
        }
        return effect;

        // The points hang on the root and not on the tornado, or they would move away with it as
        // it came near. The vector's Y becomes the scene's Z.
        SceneObject Point(Vector2 at) => new("Point", effect) { LocalPosition = new(at.X, 0, at.Y) };
    }

    /// <summary>Streaks of dust that wind upwards around a crooked axis: the dense core, or the loose veil around it.</summary>
    private static MeshKit Funnel(int layer)
    {
        var kit = new MeshKit(layer).Sway(0.2f).Soften(0.8f, new(0, -20, 0));
        // The core has 90 streaks and the veil 34, and the veil's are half as wide, since the
        // width is divided by the layer.
        for (int streak = 0; streak < (layer == 1 ? 90 : 34); streak++)
        {
            float height = kit.Dice(0, 5.6f), start = kit.Dice(0, MathF.Tau), width = kit.Dice(0.12f, 0.34f) / layer;
            // Scales the radius: 0.7 to 1.15 for the core, 0.98 to 1.61 for the veil, so the two
            // overlap a little.
            float swing = (0.6f + layer * 0.4f) * kit.Dice(0.7f, 1.15f);
            kit.Paint(Vector3.Lerp(layer == 1 ? Ash : Earth, layer == 1 ? Weathered : Sand, kit.Dice(0.1f, 0.9f)));
            for (int i = 0; i < 6; i++)
            {
                Vector3 a = At(i, -1), b = At(i + 1, -1), c = At(i + 1, 1), d = At(i, 1);
                // The same face is laid twice with opposite winding, so that a streak is seen from
                // inside the funnel as well as from outside.
                kit.Face(a, b, c, d).Face(d, c, b, a);
            }

            Vector3 At(int step, int side)
            {
                // The sine is zero at steps 0 and 6 and one at step 3, so a streak is widest in
                // the middle and runs to a point at both ends. It climbs 0.42 over its six steps.
                float y = height + step * 0.07f + side * width * MathF.Sin(step * MathF.PI / 6);
                // Widens faster the higher it gets: before the swing it is 0.25 at the ground and
                // 1.7 at a height of 5.
                float radius = (0.25f + y * 0.13f + y * y * 0.032f) * swing;
                var (sine, cosine) = MathF.SinCos(start + step * 0.5f);
                // The shift in x depends on the height alone, so all streaks of both layers bend
                // around the same crooked axis.
                return new(sine * radius + MathF.Sin(y * 0.9f) * 0.25f, y, cosine * radius);
            }
        }
        return kit;
    }

    private static MeshKit BuildGull()
    {
        var kit = new MeshKit().Paint(Linen * 1.08f).Tube(new(0, 0, 0.12f), new(0, 0, -0.22f), 0.055f, 0.015f, 4)
            .Paint(Mustard).Tube(new(0, 0, 0.12f), new(0, 0, 0.22f), 0.04f, 0, 4);
        // The wing is described on the side of positive x only, and Both supplies its counterpart.
        // Its blades share their corner points, so a point moved in one has to be moved in the
        // others or a gap opens.
        return kit.Both(() => kit.Paint(Linen * 1.08f).Blade(new(0, 0, 0.09f), new(0, 0, -0.08f), new(0.3f, 0.16f, 0.09f))
            .Blade(new(0.3f, 0.16f, 0.09f), new(0, 0, -0.08f), new(0.28f, 0.15f, -0.05f))
            .Paint(Iron).Blade(new(0.3f, 0.16f, 0.09f), new(0.28f, 0.15f, -0.05f), new(0.55f, 0.22f, -0.1f)));
    }
}
