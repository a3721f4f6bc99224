namespace Tavrel.Game.Characters;

/// <summary>Runs through its time again and again, for whoever acts by it.</summary>
public sealed class TimelineDirector : Component
{
    /// <summary>Seconds of one round.</summary>
    public float Duration = 1;

    /// <summary>Called each frame with the time, but not while it is paused.</summary>
    public event Action<float>? Played;

    public float Time { get; private set; }
    public bool IsPaused { get; private set; }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    protected override void Frame()
    {
        if (IsPaused) return;
        Time = (Time + GameTime.Delta) % Duration;
        Played?.Invoke(Time);
    }
}
