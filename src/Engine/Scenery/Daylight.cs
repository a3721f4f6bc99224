namespace Tavrel.Engine.Scenery;

/// <summary>The light of a place: an hour under the sky, or what a room without one has.</summary>
public sealed class Daylight : Component
{
    /// <summary>From 0 to 24.</summary>
    public float Hour { get; set; } = 10.5f;

    /// <summary>Clouds, from 0 to 1.</summary>
    public float Overcast { get; set; }

    /// <summary>Strength of the rain that falls over all that is in sight, from 0 to 1.</summary>
    public float Rain { get; set; }

    /// <summary>A room without sky has this faint light of its own; all else comes from lamps.</summary>
    public Vector3? Indoors { get; set; }

    /// <summary>Multiplies all light that comes from above: weather, lightning, an eclipse.</summary>
    public Vector3 Paint { get; set; } = Vector3.One;

    /// <summary>With one, the direction and strength of the light are its, and <see cref="Ambient"/> is the light of the sky.</summary>
    public SunLight? Sun { get; set; }
    public Vector3 Ambient { get; set; } = Vector3.One;

    public Sky Sky
    {
        get
        {
            Sky sky;
            if (Indoors is { } light) sky = Sky.Indoors(light);
            else if (Sun is { } sun) sky = Sky.At(Hour).Overcast(1 - sun.ShadowStrength).LitBy(sun, Ambient);
            else sky = Sky.At(Hour).Overcast(Overcast);
            return Paint == Vector3.One ? sky : sky with { Sun = sky.Sun * Paint, Above = sky.Above * Paint, Below = sky.Below * Paint };
        }
    }
}
