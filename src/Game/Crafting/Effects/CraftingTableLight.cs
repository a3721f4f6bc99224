/*
 * One routine, begun in Started, blinks until isBroken returns false, then sets the steady light
 * once and ends.
 */
namespace Tavrel.Game.Crafting;

/// <summary>The lamps of a bench blink while it is broken, and burn steadily once it is repaired.</summary>
public sealed class CraftingTableLight : Component
{
    public Func<bool> isBroken = () => false;
    public PointLight[] lightArray = [];
    public float blinkingTime = .5f, delayTime = 1, minIntensity, maxIntensity = 1, constIntensity = 1;
    public Vector3 blinkingColor = new(3, 1.5f, .3f), repareColor = new(.8f, 2.6f, .8f);

    protected override void Started() => StartRoutine(LerpLightRepeat());

    private IEnumerator<Wait> LerpLightRepeat()
    {
        // The question is asked only between whole blinks, so with the default times a repair can
        // take about 2 seconds to show: 1 of delay and .5 each for rising and fading.
        while (isBroken())
        {
            yield return Wait.Seconds(delayTime);
            yield return Wait.For(LerpLight(minIntensity, maxIntensity));
            yield return Wait.For(LerpLight(maxIntensity, minIntensity));
        }
        Set(constIntensity, repareColor);
    }

    private IEnumerator<Wait> LerpLight(float from, float to)
    {
        for (float elapsed = 0; elapsed < blinkingTime;)
        {
            elapsed += GameTime.Delta;
            // The last step may overshoot, say .55 of .5 seconds; the cap at 1 makes the light end
            // exactly on the target.
            Set(float.Lerp(from, to, Math.Min(1, elapsed / blinkingTime)), blinkingColor);
            yield return Wait.Frame;
        }
    }

    private void Set(float intensity, Vector3 color)
    {
        foreach (var light in lightArray)
        {
            light.Intensity = intensity;
            light.Light = color;
        }
    }
}
