/*
 * Drives a light's reach, intensity and colour from the game clock in each frame, but only those
 * whose change flag is set. Started must find the light first.
 */
namespace Tavrel.Game.Weather;

/// <summary>Lets the range, the intensity or the colour of a light swell, once or again and again.</summary>
public sealed class LightForTest : Component
{
    private PointLight light = null!;
    private float startTime;

    public bool changeRange, repeatRange, changeIntensity, repeatIntensity, changeColors, repeatColor;
    public float rangeSpeed = 1, maxRange = 10, intensitySpeed = 1, maxIntensity = 10, colorSpeed = 1;
    public Vector3 startColor, endColor;

    protected override void Started()
    {
        light = Object.Need<PointLight>();
        startTime = (float)GameTime.Now;
    }

    protected override void Frame()
    {
        float time = (float)GameTime.Now, blend = time - startTime * colorSpeed;
        if (changeRange) light.Reach = Swell(time * rangeSpeed, maxRange, repeatRange, ref changeRange);
        if (changeIntensity) light.Intensity = Swell(time * intensitySpeed, maxIntensity, repeatIntensity, ref changeIntensity);
        // Clamping the sine holds startColor through its negative half; without repeatColor the
        // colour stays at endColor once blend passes 1.
        if (changeColors) light.Light = Vector3.Lerp(startColor, endColor, Math.Clamp(repeatColor ? MathF.Sin(blend) : blend, 0, 1));
    }

    /// <summary>
    /// With most at 10, a value of 12 gives 10 and clears the caller's change flag, so the property
    /// is then left alone. A repeating one keeps its flag.
    /// </summary>
    private static float Swell(float value, float most, bool repeats, ref bool goesOn)
    {
        if (repeats) return Easing.PingPong(value, most);
        goesOn = value < most;
        return MathF.Min(value, most);
    }
}
