namespace Tavrel.Engine.Animation;

/// <summary>A clip being played: it goes on, and calls each event once, however long a frame is.</summary>
[Serializable]
internal sealed class Playhead
{
    private bool isAtStart;
    private int begun;

    public Clip? Clip { get; private set; }

    /// <summary>Seconds since the beginning of this round.</summary>
    public float Time { get; private set; }
    public int Rounds { get; private set; }

    public bool HasEnded => Clip is not { Loops: true } && Time >= (Clip?.Seconds ?? 0);

    public void Begin(Clip? clip)
    {
        Clip = clip;
        Time = 0;
        Rounds = 0;
        isAtStart = true;
        begun++;
    }

    /// <returns>The seconds that are left after the end of a clip that doesn't loop.</returns>
    public float GoOn(Component player, float seconds)
    {
        if (Clip is not { Seconds: > 0 } clip || HasEnded && !isAtStart) return seconds;
        int now = begun;
        while (true)
        {
            float from = Time, to = MathF.Min(from + seconds, clip.Seconds);
            bool fromStart = isAtStart;
            seconds -= to - from;
            Time = to;
            isAtStart = false;
            clip.Moves?.Invoke(player.Object, to / clip.Seconds);
            foreach (var e in clip.Events)
            {
                float at = MathF.Min(e.Time, clip.Seconds);
                if (at > to || at < from || at == from && !fromStart) continue;
                player.Object.Call(e.Name, e.Argument);
                // A listener may have ended the clip, or switched the player off.
                if (begun != now || !player.IsActive) return 0;
            }
            if (to < clip.Seconds) return 0;
            if (!clip.Loops) return seconds;
            Time = 0;
            isAtStart = true;
            Rounds++;
            if (seconds <= 0) return 0;
        }
    }
}
