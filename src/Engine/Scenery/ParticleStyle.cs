namespace Tavrel.Engine.Scenery;

/// <summary>What a kind of particle looks like and does. Colours and sizes go from the first to the second over its life.</summary>
public sealed record ParticleStyle(Vector3 From, Vector3 To, float SizeFrom, float SizeTo, float Life)
{
    public ParticleShape Shape { get; init; }
    public float Alpha { get; init; } = 1;

    /// <summary>Width of the faded edge: 0 is cut out, 1 is all haze.</summary>
    public float Soft { get; init; } = 0.1f;

    /// <summary>Speed upwards at birth, pull downwards after, and random speed to all sides.</summary>
    public float Rise { get; init; }
    public float Fall { get; init; }
    public float Spread { get; init; } = 0.3f;

    /// <summary>How fast the air slows it: after one second a speed of 1 is left as e to the power of minus this.</summary>
    public float Drag { get; init; }

    /// <summary>Drawn out along its flight, in seconds of flight.</summary>
    public float Streak { get; init; }

    /// <summary>Gives light, and so keeps its colour at night.</summary>
    public bool Glows { get; init; }

    /// <summary>Lives by the player's time: slow motion doesn't hold it before whoever it shines on.</summary>
    public bool IsFlash { get; init; }

    /// <summary>Seconds for which a blaze burns, from white to a dull red, before it is gone.</summary>
    public float Burns { get; init; }

    /// <summary>Only its edge is seen, of such a part of its size, and it widens for as long as it lives.</summary>
    public float Ring { get; init; }

    /// <summary>Lies on the ground as a mark so many times as long as it is wide, along the way it was pushed: prints, stains.</summary>
    public float Flat { get; init; }

    /// <summary>How far the edge runs in and out, as a part of the size: 0 is round. No two are alike.</summary>
    public float Ragged { get; init; }

    /// <summary>Burns down in so many flat colours and then is gone, instead of fading.</summary>
    public int Steps { get; init; }

    /// <summary>Colours the ground in whatever light that has, instead of covering it: what has dried there. Its colours are tints.</summary>
    public bool Soaks { get; init; }

    /// <summary>What soaks in also lies on top as a thin film of this colour: a red tint alone would be black on grass.</summary>
    public Vector3 Film { get; init; }

    /// <summary>Falls or drifts out of doors only, and isn't seen in rooms.</summary>
    public bool IsWeather { get; init; }

    public static readonly ParticleStyle Fire = new(Paints.Ember * 1.1f, Paints.Rgb(0xD8381A), 0.25f, 0.07f, 0.7f)
        { Shape = ParticleShape.Flame, Rise = 1.5f, Spread = 0.16f, Glows = true };
    public static readonly ParticleStyle Spark = new(Paints.LampLight * 1.6f, Paints.Ember * 1.2f, 0.014f, 0.008f, 1.6f)
        { Soft = 0.4f, Rise = 1.5f, Spread = 0.6f, Streak = 0.05f, Glows = true };
    public static readonly ParticleStyle Smoke = new(Paints.StoneDark, Paints.Stone, 0.1f, 0.42f, 3.2f)
    {
        Shape = ParticleShape.Puff, Rise = 0.85f, Spread = 0.15f,
    };
    public static readonly ParticleStyle Steam = Smoke with { From = Paints.Linen, To = Paints.Paper };
    public static readonly ParticleStyle Blood = new(Paints.Rgb(0xA41C18), Paints.Rgb(0x7C1614), 0.048f, 0.04f, 0.8f)
        { Shape = ParticleShape.Drop, Rise = 1.6f, Fall = 10, Spread = 1.2f, Streak = 0.025f };
    public static readonly ParticleStyle Chip = new(Paints.Heartwood, Paints.Plank, 0.05f, 0.04f, 0.8f)
        { Shape = ParticleShape.Lump, Rise = 2.4f, Fall = 8, Spread = 1.8f, Streak = 0.01f };
    public static readonly ParticleStyle Splinter = new(Paints.Stone, Paints.StoneDark, 0.045f, 0.035f, 0.8f)
        { Shape = ParticleShape.Lump, Rise = 2.6f, Fall = 9, Spread = 1.6f, Streak = 0.01f };
    public static readonly ParticleStyle Dust = new(Paints.Trodden, Paints.Trodden, 0.1f, 0.36f, 0.8f)
        { Shape = ParticleShape.Puff, Alpha = 0.7f, Rise = 0.3f, Spread = 0.6f, Drag = 2.5f };

    /// <summary>What a blow or a heel throws up: torn, flung the way it went, and gone before it hides anybody.</summary>
    public static readonly ParticleStyle Scuff = Dust with { Alpha = 0.4f, SizeFrom = 0.1f, SizeTo = 0.42f, Life = 0.4f, Rise = 0.3f, Spread = 0.9f, Drag = 5 };
    public static readonly ParticleStyle Shot = new(Paints.LampLight * 1.2f, Paints.Ember, 0.14f, 0.05f, 0.09f) { Soft = 0.3f, Spread = 0.5f,
        Glows = true };
    public static readonly ParticleStyle Poison = new(Paints.Slime, Paints.Moss, 0.12f, 0.45f, 2.4f) { Shape = ParticleShape.Puff, Rise = 0.4f, Spread = 0.5f };
    public static readonly ParticleStyle Footprint = new(Paints.Humus * 0.7f, Paints.Humus * 0.7f, 0.055f, 0.055f, 6)
    {
        Alpha = 0.28f, Soft = 0.35f, Flat = 2.2f, Spread = 0,
    };
    public static readonly ParticleStyle Stain = new(Paints.Rgb(0xD88C84), Paints.Rgb(0xC87C74), 0.18f, 0.38f, 14)
    {
        Film = Paints.Rgb(0x8A1C1C),
        Alpha = 0.85f, Soft = 0.12f, Flat = 1.1f, Spread = 0.2f, Ragged = 0.5f, Soaks = true,
    };
    public static readonly ParticleStyle Specks = Stain with { SizeFrom = 0.01f, SizeTo = 0.09f, Life = 10, Spread = 1.6f };
    public static readonly ParticleStyle Rain = new(Paints.Rgb(0xC4D6E4), Paints.Rgb(0xC4D6E4), 0.021f, 0.021f, 0.6f)
        { Alpha = 0.6f, Soft = 0.7f, Rise = -13, Spread = 0.4f, Streak = 0.055f, IsWeather = true };
    public static readonly ParticleStyle Splash = new(Paints.Rgb(0xD4E0E6) * 1.5f, Paints.Rgb(0xD4E0E6) * 1.5f, 0.03f, 0.13f, 0.3f)
    {
        Alpha = 0.6f, Soft = 0.5f, Spread = 0, IsWeather = true,
    };

    /// <summary>Where a drop of rain has struck: a little ring on the ground. Whatever is round and white in the air passes for snow.</summary>
    public static readonly ParticleStyle RainRing = Splash with { SizeTo = 0.12f, Alpha = 0.5f, Flat = 1, Ring = 0.3f };
}
