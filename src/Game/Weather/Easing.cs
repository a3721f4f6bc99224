namespace Tavrel.Game.Weather;

/// <summary>The curve and the loop that all fades of light and weather share.</summary>
internal static class Easing
{
    public static float Smooth(float step)
    {
        float c = Math.Clamp(step, 0, 1);
        return c * c * (3 - 2 * c);
    }

    /// <summary>Rises from 0 to the length and falls again.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(value % (2 * length) - length);

    /// <summary>Gives each frame's step, from 0 until it passes 1.</summary>
    public static IEnumerator<Wait> Over(float seconds, Action<float> apply, Action? finish = null)
    {
        for (float step = 0; step <= 1; step += GameTime.Delta / seconds)
        {
            apply(step);
            yield return Wait.Frame;
        }
        finish?.Invoke();
    }
}
