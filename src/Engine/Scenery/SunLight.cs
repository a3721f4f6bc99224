namespace Tavrel.Engine.Scenery;

/// <summary>The sun, or the moon: it shines the way its object looks. Its hue is that of the hour.</summary>
public sealed class SunLight : Component
{
    /// <summary>About 1.25 on a clear day.</summary>
    public float Intensity { get; set; } = 1;

    /// <summary>From 0, no shadows as under a closed sky, to 1.</summary>
    public float ShadowStrength { get; set; } = 1;
}
