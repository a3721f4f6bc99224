namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Fog and wind, which change slowly over the ground, so they are worked out for each object and not for each vertex. And the shadows of clouds, which
/// vertex.glsl draws.
/// </summary>
internal sealed class Atmosphere(DryRooms rooms)
{
    private const float SecondsToThicken = 4, SecondsToLift = 15;

    /// <summary>In which the ground is soaked, and dry again. Where it rains on arrival it has been raining.</summary>
    private const float SecondsToSoak = 7, SecondsToDry = 50, Arriving = 2;

    /// <summary>
    /// Metres around the hero that are free of fog, usually and in the thickest; then those over which it reaches its full depth, in the
    /// thickest and in the thinnest.
    /// </summary>
    private const float ClearAround = 6.5f, ClearInTheThickest = 2, DeepensWithin = 5, DeepensOver = 26;

    /// <summary>The same under the low clouds of a storm, which drift by at the edge of the picture.</summary>
    private const float ClearUnderClouds = 9;

    /// <summary>How much thinner fog is before bodies: those up to so many metres from the hero, and from where on the others.</summary>
    private const float ThinnerBeforeBodies = 0.8f, ThinnerFarOff = 0.55f, InAFight = 7, OutOfIt = 13;

    /// <summary>What fog hides at most. The thickest hides nearly all; through any other, the colours of what stands in it are seen.</summary>
    private const float HidesAtMost = 0.9f, HidesByDensity = 1.15f;

    /// <summary>How much of the sun the thickest fog keeps off, and with it of all shadows.</summary>
    private const float Sunless = 0.75f;

    /// <summary>How much of the sun fog throws on, and over how many metres that grows towards the sun.</summary>
    private const float SunInFog = 0.3f, GlowAtHero = 0.3f, Glowing = 20;

    /// <summary>
    /// By night fog is lightest round the hero: how much darker it is far ahead of him, how much of that lightness is left where he stands, and over
    /// how many metres it goes.
    /// </summary>
    private const float Darkens = 0.5f, LightAtHero = 0.7f, DarkensOver = 13;

    /// <summary>How much more is seen between its banks by night, and of things: they stand in it as silhouettes.</summary>
    private const float SeenBetweenBanks = 0.34f, Silhouettes = 0.16f;

    private readonly List<FogEffect> fogs = [];
    private readonly List<CloudsEffect> lowClouds = [];
    private readonly List<Downpour> rains = [];
    private readonly List<Gust> gusts = [];
    private Vector3 eye, focus, ahead, tint = Vector3.One;
    private float time, here, fogStart, thickness, wind = 1, fogPart, fogDensity, lowCloud, dark;
    private FogEffect? fog;
    private Vector2 lowCloudWay;

    /// <summary>In the light of this moment.</summary>
    public Vector3 FogColour { get; private set; }

    /// <summary>What the sun adds to it on its own side of the picture.</summary>
    public Vector3 FogGlow { get; private set; }

    /// <summary>X and Z of the way to the sun: how much of that there is more after a metre. And how much there is in the middle of the world.</summary>
    public Vector3 FogWay { get; private set; }

    /// <summary>From haze, which is as thick at any height, 0, to fog that lies on the ground and leaves what is tall clear, 1.</summary>
    public float Lying => fogPart;

    /// <summary>How much of the sun clouds take.</summary>
    public float CloudDepth { get; private set; }

    /// <summary>Two waves make their pattern: how narrow both are, how far each has come, and below which sum of them the ground lies in shadow.</summary>
    public Vector4 CloudWaves { get; private set; }

    /// <summary>From dry ground, 0, to puddles, 1.</summary>
    public float Wetness { get; private set; }

    /// <summary>How many droplets hang in the air for lamps to light: none, 0, to fog, 1.</summary>
    public float Dampness => MathF.Max(fogPart, Wetness * 0.6f);

    public void Update(in CameraView view, in Sky sky, float time, float seconds, bool isRaining)
    {
        eye = view.Eye;
        focus = view.Focus;
        ahead = Vector3.Normalize(view.Look with { Y = 0 });
        fogStart = Vector3.Distance(eye, focus) - 4;
        this.time = time;
        thickness = sky.Thickness;
        var clouds = World.Find<CloudShadow>();
        CloudDepth = clouds?.IntensityMultiplier ?? 0;
        if (clouds != null)
        {
            float scale = MathF.Tau / clouds.Pattern.Size, drift = clouds.Drift * scale;
            CloudWaves = new(scale, drift % MathF.Tau, drift * 1.135f % MathF.Tau, (clouds.Pattern.Cover - 0.5f) * 2.6f);
        }
        float step = seconds / SecondsToThicken;
        wind = Approach(wind, 0.8f + (clouds?.SpeedMultiplier ?? 0.5f) * 0.35f, step);

        // Effects come and go at once; the air follows them slowly.
        World.FindAll(fogs);
        World.FindAll(lowClouds);
        World.FindAll(rains);
        World.FindAll(gusts);
        gusts.RemoveAll(static gust => gust.IsOver);
        here += seconds;
        if (rains.Count > 0 || isRaining) Wetness = here < Arriving ? 1 : MathF.Min(1, Wetness + seconds / SecondsToSoak);
        else Wetness = MathF.Max(0, Wetness - seconds / SecondsToDry);
        if (fogs.Count > 0)
        {
            fog = fogs[0];
            fogDensity = 1 - fog.fogTransparency;
            fogPart = Approach(fogPart, 1, here < Arriving ? 1 : step);
        }
        else fogPart = Approach(fogPart, 0, here < Arriving ? 1 : seconds / SecondsToLift);
        lowCloud = Approach(lowCloud, lowClouds.Count > 0 ? lowClouds[0].color.W : 0, step * 0.3f);
        if (lowClouds.Count > 0)
        {
            tint = lowClouds[0].color.AsVector3();
            (lowCloudWay.X, lowCloudWay.Y) = MathF.SinCos(lowClouds[0].cloudMapRotation * Euler.Degree);
        }
        else if (fogs.Count > 0) tint = fogs[0].fogColor;
        FogColour = Vector3.Lerp(sky.Fog, tint * (Mist(sky) * 0.8f), MathF.Min(1, fogPart + lowCloud * 3));
        FogGlow = sky.Sun * (SunInFog * fogPart * (1 - sky.Night) * MathF.Min(1, 2.5f * (1 - fogDensity)));
        dark = fogPart * sky.Night;
        FogGlow += FogColour * (Darkens * dark);
        FogColour *= 1 - Darkens * dark;
        var lighter = Vector3.Lerp(Vector3.Normalize(sky.LightDirection with { Y = 0 }) / Glowing, -ahead / DarkensOver, dark);
        FogWay = new(lighter.X, lighter.Z, float.Lerp(GlowAtHero, LightAtHero, dark) - Vector3.Dot(lighter, focus));
    }

    /// <summary>The last place's weather doesn't linger in the next.</summary>
    public void Reset() => fogPart = lowCloud = Wetness = here = 0;

    /// <summary>The same as <see cref="At"/>, and in W how wet a thing is that stands there.</summary>
    public Vector4 Around(Vector3 place)
    {
        var here = At(place);
        return new(here with { X = here.X * (1 - Silhouettes * dark) }, Wetness == 0 || rooms.Holds(place) ? 0 : Wetness);
    }

    /// <summary>The same for a body: it stands out from what lies behind it, and most of all near the hero.</summary>
    public Vector3 AtBody(Vector3 place)
    {
        var here = At(place);
        float near = RegionMap.Falloff(Vector3.Distance(place, focus), InAFight, OutOfIt);
        return here with { X = here.X * (1 - float.Lerp(ThinnerFarOff, ThinnerBeforeBodies, near)) };
    }

    /// <summary>X: the fog before that point. Y: how much sun the fog lets through. Z: the gust.</summary>
    public Vector3 At(Vector3 place)
    {
        float far = MathF.Max(Vector3.Distance(place, eye) - fogStart, 0);
        float swirl = MathF.Sin(place.X * 0.21f + time * 0.1f) * MathF.Sin(place.Z * 0.17f - time * 0.07f);
        float clear = MathF.Exp(-thickness * far * (1 + 0.5f * swirl)), sun = 1;
        if (fogPart > 0)
        {
            // Banks drift by. What is near stays clear, and what lies behind it is deeper in the fog than what lies before it.
            float density = fog.OrNone()?.DensityAt(place) ?? fogDensity, packed = MathF.Pow(density, 4);
            var from = (place - focus) with { Y = 0 };
            float clearAround = float.Lerp(ClearAround, ClearInTheThickest, packed), deepest = clearAround + float.Lerp(DeepensOver, DeepensWithin, density);
            float deep = RegionMap.Falloff(from.Length() + Vector3.Dot(from, ahead) * 0.6f, deepest, clearAround);
            float bank = 0.5f + 0.25f * (MathF.Sin(place.X * 0.23f + place.Z * 0.11f - time * 0.16f) + MathF.Sin(place.Z * 0.27f - place.X * 0.13f + time * 0.11f));
            bank *= bank * (3 - 2 * bank); // with edges, so that one sees them lie one behind another
            float most = MathF.Min(HidesAtMost, density * HidesByDensity) * (1 - SeenBetweenBanks * dark * (1 - bank));
            clear *= 1 - MathF.Min(most, fogPart * density * deep * (float.Lerp(0.25f, 1, packed) + 1.1f * bank));
            sun -= Sunless * fogPart * packed; // thin fog hardly dims it
        }
        if (lowCloud > 0)
        {
            var from = (place - focus) with { Y = 0 };
            float deep = RegionMap.Falloff(from.Length() + Vector3.Dot(from, ahead) * 0.6f, ClearUnderClouds + DeepensOver, ClearUnderClouds);
            clear *= 1 - lowCloud * deep * (0.7f + 0.3f * MathF.Sin((place.X * lowCloudWay.X + place.Z * lowCloudWay.Y) * 0.25f - time * 0.3f));
        }

        float gust = MathF.Sin(time * 1.3f + place.X * 0.35f + place.Z * 0.2f) + 0.5f * MathF.Sin(time * 3.1f + place.X * 1.3f);
        gust *= wind;
        foreach (var blast in gusts) gust += blast.At(place);
        return new(1 - clear, sun, gust);
    }

    /// <summary>Droplets scatter every colour alike: the darker the sky, the greyer they are than it. A foggy night is still a blue one.</summary>
    private static Vector3 Mist(in Sky sky)
    {
        float night = sky.Night * sky.Night * sky.Night * sky.Night; // dawn and dusk keep their colours
        float low = Math.Clamp(1 - sky.Sun.X / 1.6f, 0, 1) * (1 - night); // and the sky is brighter than what lies under it
        var light = sky.Above * (1 - 0.5f * low) + sky.Sun * (0.1f + 0.1f * low);
        return Vector3.Lerp(light, new(Vector3.Dot(light, new(0.3f, 0.5f, 0.2f))), 0.5f - 0.2f * night) * (1 + 0.2f * night);
    }

    private static float Approach(float value, float goal, float step) => value + Math.Clamp(goal - value, -step, step);
}
