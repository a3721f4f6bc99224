namespace Tavrel.Content.Sites;

/// <summary>Day, night and weather for a place in the open, and the lamps that follow them.</summary>
internal static class Skies
{
    /// <param name="climate">One of <see cref="Climates"/>; temperate without one.</param>
    public static Daylight OpenSky(this Site site, WeatherType[]? climate = null)
    {
        climate ??= Climates.Temperate;
        var sky = site.Ground;
        var sun = new SceneObject("Sun", sky) { LocalPosition = new(0, 20, 0), LocalAngles = new(50, 30, 0) }.Add<SunLight>();
        var daylight = sky.Add<Daylight>(light => light.Sun = sun);
        sky.Add<EnvironmentController>(environment =>
        {
            environment.light = sun;
            environment.center = new(12, 8, 9); // the sun passes in the south, low in the morning and in the evening; the camera looks from the south-east
            environment.minNightLightAngle = environment.maxNightLightAngle = 105;
            environment.DawnAmbience = new(0.28f, 0.35f, 0.47f);
            environment.DayAmbience = new(0.42f, 0.49f, 0.62f);
            environment.DuskAmbience = new(0.24f, 0.21f, 0.35f);
            environment.NightAmbience = new(0.058f, 0.086f, 0.158f);
            environment.weatherTypes = climate;
            environment.defaultWeather = climate[0];
            environment.cloudShadow = new SceneObject("Clouds", sky).Add<CloudShadow>();
            environment.seagullFlock = new SceneObject("Gulls", sky).Add<BirdFlock>(flock => flock.Bird = WeatherEffects.Gull);
        });
        sky.Add<WeatherHelper>(helper => { helper.Weather = Climates.Storm; helper.WeatherDuration = 3; });
        new SceneObject("Day and night", sky).Add<DayNightController>();
        new SceneObject("Sounds", sky).Add<Wildlife>().Object.Add<SetAudioSourse>();
        return daylight;
    }

    /// <summary>Under an open sky it burns at night only; elsewhere always.</summary>
    public static void LitAtNight(this Site site, PointLight light, bool isInGroup = false)
    {
        if (site.Ground.Get<EnvironmentController>() == null) return;
        var lantern = light.Object.Add<LanternController>(lantern => lantern.light = light);
        if (isInGroup) site.Ground.GetOrAdd<LanternGroupController>().lanterns.Add(lantern);
        else light.Object.Add<SingleLanternController>();
    }

    /// <summary>A torch on a pole, which is put out for the day.</summary>
    public static void Torch(this Site site, float x, float z)
    {
        site.Put(Stock.WallTorch, x, z);
        site.Fire(x + 0.05f, 1.6f, z, new(5, 2.2f, 0.7f), 6).Add<TorchlightsController>();
    }

    /// <summary>Fireflies that come out at night.</summary>
    public static void Fireflies(this Site site, params Vector2[] swarms)
    {
        var group = new SceneObject("Fireflies", site.Ground);
        group.Add<WoodHoleLitEffect>(effect => effect.woodHoleLitEffects = Array.ConvertAll(swarms, at =>
        {
            var swarm = new SceneObject("Swarm", group) { LocalPosition = new(at.X, site.Land.Height(at.X, at.Y) + 0.7f, at.Y) };
            swarm.Emits(WeatherEffects.Firefly, 2.2f, default, always: true, extent: new(6, 0.9f, 6));
            return swarm.Off();
        }));
        group.Add<ByNight>();
    }

    /// <summary>A sound from there, every so many seconds or up to twice as many.</summary>
    public static void NowAndThen(this Site site, string sound, float x, float z, int seconds, float far = 24)
    {
        var source = new SceneObject(sound, site.Ground) { LocalPosition = new(x, 2, z) }
            .Add<SoundSource>(source => { source.Clip = Audio.Clip(sound); source.SpatialBlend = 1; source.Far = far; });
        source.Object.Add<Background_Sound>(repeat =>
        {
            repeat.Background_Sound_Audio = source;
            repeat.MinSeconds = seconds;
            repeat.MaxSeconds = seconds * 2;
        });
    }

    /// <summary>The sea, heard from there. It comes in with the music, and as loud.</summary>
    public static void Surf(this Site site, float x, float z)
    {
        var sea = site.Ground.GetOrAdd<SeaMusicManager>();
        sea.seaPoints = [.. sea.seaPoints, site.Hum("surf", x, 1, z, far: 30)];
    }

    /// <summary>A drone that is faint everywhere, and swells while the hero is within a square of that size.</summary>
    public static void Swell(this Site site, string sound, Vector2 middle, float size)
    {
        var room = new SceneObject(sound, site.Ground) { LocalPosition = new(middle.X, 0, middle.Y) };
        var source = WeatherEffects.Loop(room, sound, 0.05f);
        room.WithVolume(size, size).Add<LavaPlay>(swell => swell.audioSource = source);
    }

    /// <summary>Shows the effects beside it from nightfall to dawn.</summary>
    private sealed class ByNight : Component
    {
        protected override void SwitchedOn() => DayNightController.OnChangedDayStage += Follow;

        protected override void SwitchedOff() => DayNightController.OnChangedDayStage -= Follow;

        private void Follow(DayStages stage)
        {
            var effects = Object.Need<WoodHoleLitEffect>();
            if (stage == DayStages.Night) effects.StartWoodHoleLitEffect();
            else effects.StopWoodHoleLitEffect();
        }
    }

    /// <summary>Birds by day in fair weather, crickets by night.</summary>
    private sealed class Wildlife : Component
    {
        private Daylight light = null!;
        private SoundSource birds = null!, crickets = null!;

        protected override void Created()
        {
            light = Object.GetInParent<Daylight>()!;
            birds = WeatherEffects.Loop(Object, "birds", 0);
            crickets = WeatherEffects.Loop(Object, "crickets", 0);
        }

        protected override void Frame()
        {
            float night = Sky.At(light.Hour).Night, fair = light.Sun!.ShadowStrength * light.Sun.ShadowStrength;
            birds.Volume = (1 - night) * fair * 0.6f;
            crickets.Volume = night * fair * 0.6f;
        }
    }
}
