namespace Tavrel.Game.Raids;

/// <summary>The bar that shows for a moment after each noise, with a skull for each wave that it has brought.</summary>
public sealed class NoiseBarView : Component
{
    private const int Steps = 20;

    private Routine? filling;

    public SceneObject bar = null!;
    public Gauge slider = null!;
    public SceneObject[] skulls = [];

    /// <param name="value">From 0 to 1.</param>
    public void Show(float value)
    {
        filling?.Stop();
        filling = StartRoutine(Fill(slider.Value, value));
    }

    public void OnChangedValue(float value)
    {
        slider.Value = value;
        foreach (var (skull, wave) in skulls.Zip(NoiseController.Instance?.Waves ?? []))
            skull.SetActive(MathF.Ceiling(value * 100 - 0.001f) >= wave.startOnNoise);
    }

    private IEnumerator<Wait> Fill(float begin, float end)
    {
        bar.SetActive(true);
        for (int step = 1; step <= Steps; step++)
        {
            OnChangedValue(float.Lerp(begin, end, step / (float)Steps));
            yield return Wait.Seconds(0.1f);
        }
        yield return Wait.Seconds(1);
        bar.SetActive(false);
    }
}
