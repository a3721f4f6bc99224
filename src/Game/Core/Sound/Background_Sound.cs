namespace Tavrel.Game.Core;

/// <summary>Plays a sound now and then: a gull, a creak, a drip.</summary>
public sealed class Background_Sound : Component
{
    public SoundSource? Background_Sound_Audio;

    /// <summary>The wait is a whole number of seconds, from this one on.</summary>
    public int MinSeconds;

    /// <summary>The wait is always shorter than this.</summary>
    public int MaxSeconds;

    protected override void Started() => StartRoutine(Repeat());

    private IEnumerator<Wait> Repeat()
    {
        while (true)
        {
            yield return Wait.Seconds(Random.Shared.Next(MinSeconds, MaxSeconds));
            if (Background_Sound_Audio == null) yield break;
            Background_Sound_Audio.Play();
        }
    }
}
