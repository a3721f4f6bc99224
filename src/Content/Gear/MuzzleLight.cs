namespace Tavrel.Content.Gear;

/// <summary>Lights the dark for the moment of a shot.</summary>
internal sealed class MuzzleLight : Component
{
    private const float Seconds = 0.16f;

    private PointLight light = null!;

    /// <summary>1 for a pistol.</summary>
    public float Strength = 1;

    public void Flash() => light.Intensity = Strength;

    protected override void Created()
    {
        light = Object.GetOrAdd<PointLight>();
        light.Light = new(9, 5.6f, 2.2f);
        light.Reach = 6;
        light.Intensity = 0;
    }

    protected override void LateFrame()
    {
        if (light.Intensity > 0) light.Intensity = MathF.Max(0, light.Intensity - Strength * GameTime.Delta / Seconds);
    }
}
