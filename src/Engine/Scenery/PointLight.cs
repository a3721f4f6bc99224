namespace Tavrel.Engine.Scenery;

/// <summary>A light that a thing gives: a fire, a lantern, a lit window.</summary>
public sealed class PointLight : Component
{
    /// <summary>Linear light, at its middle. A lantern gives about (3, 2, 1), a camp fire three times that.</summary>
    public Vector3 Light { get; set; } = new(3.0f, 2.1f, 0.9f);
    public float Intensity { get; set; } = 1;
    public float Reach { get; set; } = 5;

    /// <summary>How much of it is seen by day too, from 0 to 1: flames and blasts outshine the sky.</summary>
    public float ByDay { get; set; }

    /// <summary>How much of it comes and goes, from 0 to 1.</summary>
    public float Flicker { get; set; }

    /// <summary>How much the air round its glass or flame glows, from 0 to 1.</summary>
    public float Halo { get; set; }

    /// <summary>By how many metres that glass is higher than the middle of the light.</summary>
    public float GlassAbove { get; set; }
}
