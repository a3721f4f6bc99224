namespace Tavrel.Content.Gear;

/// <summary>Lights the dark for the moment of a shot.</summary>
internal sealed class MuzzleLight : Component
{
    private const float Seconds = 0.24f;

    private PointLight light = null!;
    private float left;

    /// <summary>1 for a pistol.</summary>
    public float Strength = 1;

    public void Flash() => (left, light.Intensity) = (1, Strength);

    protected override void Created()
    {
        light = Object.GetOrAdd<PointLight>();
        light.Light = new(11.5f, 7.4f, 3.2f);
        light.Reach = 8;
        light.Intensity = 0;
    }

    protected override void LateFrame()
    {
        if (left <= 0) return;
        left = MathF.Max(0, left - GameTime.Delta / Seconds);
        light.Intensity = Strength * left * (2 - left); // bright for some frames, then gone
    }
}
