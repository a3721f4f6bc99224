namespace Tavrel.Game.Characters;

public enum WaveDisplay { Dark, Pause, Enemies, Done }

/// <summary>The display on a defended cargo: seconds until the next wave, how many of it are left, and at the end that the cargo may go.</summary>
public sealed class ViewRefWave : Component
{
    public ReflectionWaveControl refWaveScript = null!;

    /// <summary>The display shows something else than before.</summary>
    public event Action<WaveDisplay, int>? Changed;

    public (WaveDisplay Sign, int Number) Shown { get; private set; }

    protected override void Frame()
    {
        var now = Read();
        if (now == Shown) return;
        Shown = now;
        Changed?.Invoke(Shown.Sign, Shown.Number);
    }

    private (WaveDisplay, int) Read()
    {
        if (refWaveScript.DefendCompleted) return (WaveDisplay.Done, 0);
        if (refWaveScript.SecondsToWave > 0) return (WaveDisplay.Pause, refWaveScript.SecondsToWave);
        int left = refWaveScript.spawnedEnemies;
        return left > 0 ? (WaveDisplay.Enemies, left) : default;
    }
}
