namespace Tavrel.Engine.Scenery;

/// <summary>The light of one moment. Colours are linear; Night is how much lamps matter, from 0 to 1.</summary>
public readonly record struct Sky(
    float Hour, Vector3 Sun, Vector3 Above, Vector3 Below, Vector3 Fog, float Thickness,
    float Exposure, float Saturation, float WarmLights, float CoolDarks, float Height, float Night)
{
    /// <summary>One row for each light of the day; hours between two rows are mixed from both.</summary>
    private static readonly Sky[] day =
    [
        //  hour    sun                       sky above                   from the ground             fog                          thick   expose
        // colour warm  cool  height night
        new(4.1f,   new(0.11f, 0.16f, 0.29f), new(0.055f, 0.082f, 0.152f), new(0.023f, 0.032f, 0.056f),
            new(0.022f, 0.034f, 0.068f), 0.02f,  1.25f, 0.95f, 0f,   1f,   52f, 1f),
        new(4.9f,   new(1.0f, 0.46f, 0.4f),   new(0.14f, 0.12f, 0.25f),   new(0.09f, 0.055f, 0.075f),
            new(0.2f, 0.12f, 0.17f),     0.008f, 1.25f, 1.18f, 1f,   1.3f, 24f, 0.7f),
        new(6.0f,   new(1.7f, 1.22f, 0.7f),   new(0.33f, 0.32f, 0.4f),    new(0.19f, 0.17f, 0.15f),
            new(0.42f, 0.34f, 0.32f),    0.008f, 1.12f, 1.24f, 0.9f, 1.2f, 24f, 0.3f),
        new(9f,     new(2.1f, 1.75f, 1.25f),  new(0.4f, 0.47f, 0.6f),     new(0.23f, 0.21f, 0.16f),
            new(0.48f, 0.56f, 0.62f),    0.008f, 1f,    1.12f, 0.5f, 0.4f, 42f, 0f),
        new(14f,    new(2.25f, 1.95f, 1.45f), new(0.43f, 0.51f, 0.64f),   new(0.25f, 0.23f, 0.17f),
            new(0.5f, 0.59f, 0.66f),     0.006f, 0.98f, 1.12f, 0.5f, 0.3f, 52f, 0f),
        new(18.2f,  new(2.5f, 1.5f, 0.66f),   new(0.34f, 0.3f, 0.44f),    new(0.21f, 0.13f, 0.13f),
            new(0.7f, 0.4f, 0.28f),      0.005f, 1.08f, 1.16f, 1.2f, 0.9f, 24f, 0.15f),
        new(19.6f,  new(0.6f, 0.32f, 0.34f),  new(0.19f, 0.17f, 0.3f),    new(0.09f, 0.065f, 0.09f),
            new(0.2f, 0.14f, 0.2f),      0.01f,  1.2f,  1f,    0.5f, 1f,   24f, 0.8f),
        new(20.5f,  new(0.11f, 0.16f, 0.29f), new(0.055f, 0.082f, 0.152f), new(0.023f, 0.032f, 0.056f),
            new(0.022f, 0.034f, 0.068f), 0.014f, 1.25f, 0.95f, 0f,   1f,   52f, 1f),
    ];

    /// <summary>The colour of daylight through clouds, whatever colour the sky above them has.</summary>
    private static readonly Vector3 DayCloud = new(0.95f, 1, 1.04f);

    /// <summary>The same by night: still blue, but each colour can be told from the next.</summary>
    private static readonly Vector3 NightCloud = new(0.78f, 0.98f, 1.28f);

    private Vector3? SunWay { get; init; }

    /// <summary>From 0 to 1: how much of the sun a shadow takes away.</summary>
    public float ShadowStrength { get; private init; } = 1;

    /// <summary>The hue of this hour, with the strength and direction of that sun.</summary>
    public Sky LitBy(SunLight sun, Vector3 ambient)
    {
        const float lightPerIntensity = 1.8f, lowestSine = 0.36f;
        var way = -sun.Object.Forward;
        float clouds = 1 - sun.ShadowStrength, grey = MathF.Min(1.5f * clouds, 1);
        var cloud = Vector3.Lerp(DayCloud, NightCloud, Night);
        ambient = Vector3.Lerp(ambient, cloud * Vector3.Dot(ambient, new(0.25f, 0.5f, 0.25f)), grey);
        ambient *= 1 + clouds * Night; // rain would make a night too dark to fight in
        var hue = Vector3.Lerp(Sun / MathF.Max(Sun.X, Sun.Y * 1.1f), cloud * 0.9f, grey);
        return this with
        {
            Sun = hue * (sun.Intensity * lightPerIntensity), Above = ambient, Below = ambient * Below / Above,
            SunWay = Vector3.Normalize(way with { Y = MathF.Max(way.Y, lowestSine) }), ShadowStrength = sun.ShadowStrength,
        };
    }

    public static Sky At(float hour)
    {
        int next = 0;
        while (next < day.Length && day[next].Hour <= hour) next++;
        Sky b = day[next % day.Length], a = day[(next + day.Length - 1) % day.Length];
        float span = (b.Hour - a.Hour + 24) % 24, t = span == 0 ? 0 : (hour - a.Hour + 24) % 24 / span;
        float F(float x, float y) => x + (y - x) * t;
        Vector3 V(Vector3 x, Vector3 y) => Vector3.Lerp(x, y, t);
        return new(hour, V(a.Sun, b.Sun), V(a.Above, b.Above), V(a.Below, b.Below), V(a.Fog, b.Fog), F(a.Thickness, b.Thickness),
            F(a.Exposure, b.Exposure), F(a.Saturation, b.Saturation), F(a.WarmLights, b.WarmLights), F(a.CoolDarks, b.CoolDarks),
            F(a.Height, b.Height), F(a.Night, b.Night));
    }

    /// <summary>No sky at all: faint light from above, and whatever the lamps give.</summary>
    public static Sky Indoors(Vector3 light, float exposure = 1.25f) =>
        new(0, light * 2.4f, light * 0.75f, light * 0.45f, new(0.008f, 0.010f, 0.014f), 0.004f, exposure, 1.08f, 0.3f, 0.6f, 54, 1);

    /// <summary>This sky under clouds: little sun, much even light, thick air, and the deeper colours of all that is wet.</summary>
    public Sky Overcast(float amount) => amount == 0 ? this : this with
    {
        Sun = Sun * (1 - 0.85f * amount), Above = Vector3.Lerp(Above, new Vector3(0.9f, 1.0f, 1.1f) * (Above.Y + Sun.Y * 0.12f), amount),
        Fog = Vector3.Lerp(Fog, new(0.22f * (1 - Night) + 0.03f, 0.29f * (1 - Night) + 0.04f, 0.34f * (1 - Night) + 0.07f), amount),
        Thickness = Thickness + 0.008f * amount, Saturation = Saturation + 0.35f * amount,
        WarmLights = WarmLights * (1 - amount), CoolDarks = float.Lerp(CoolDarks, 0.8f - 0.3f * Night, amount),
    };

    /// <summary>Towards the sun; at night, towards the moon. It crosses behind the picture, so that things are lit from the side.</summary>
    public Vector3 LightDirection
    {
        get
        {
            if (SunWay is { } way) return way;
            float turn = (Night > 0.9f ? -20 : (Hour - 13) * 11 - 65) * Euler.Degree;
            var (up, flat) = MathF.SinCos(Height * Euler.Degree);
            return new(MathF.Sin(turn) * flat, up, MathF.Cos(turn) * flat);
        }
    }
}
