namespace Tavrel.Engine.Scenery;

/// <param name="Size">Metres from one cloud to the next.</param>
/// <param name="Cover">The part of the ground in shadow.</param>
public sealed record CloudPattern(float Size, float Cover);

/// <summary>The shadows of clouds, drifting over everything.</summary>
public sealed class CloudShadow : Component
{
    /// <summary>How much of the sun they take, from 0 to 1.</summary>
    public float IntensityMultiplier { get; set; } = 1;

    /// <summary>Metres a second.</summary>
    public float SpeedMultiplier { get; set; } = 1;
    public CloudPattern Pattern { get; set; } = new(40, 0.3f);

    /// <summary>How far they have drifted.</summary>
    public float Drift { get; private set; }

    protected internal override void Frame() => Drift += SpeedMultiplier * GameTime.SceneryDelta;
}
