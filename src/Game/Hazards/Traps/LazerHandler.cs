namespace Tavrel.Game.Hazards;

/// <summary>A barrier with a rhythm of its own. It only hides the beams: its animator brings them back.</summary>
public sealed class LazerHandler : LazerBarrier
{
    public bool isRandomHideShowPeriod;

    /// <summary>Seconds for which the beams are shown.</summary>
    public float showTimeLazer = 5;

    /// <summary>Seconds for which they are hidden.</summary>
    public float hideTimeLazer = 3;

    /// <summary>The shortest phase, where phases are drawn at random.</summary>
    public float minRangeValue;

    /// <summary>The longest phase.</summary>
    public float maxRangeValue;

    /// <summary>The longest phase once the hero has stood in the hidden beams.</summary>
    public float inTrapMaxRange;

    public SoundSource? sound;

    public void ShowLazarBeams()
    {
        Play(ShownState);
        sound?.Play();
    }

    protected override void Started()
    {
        sound?.Volume = 1;
        base.Started();
    }

    protected override void HoldsHero() => maxRangeValue = inTrapMaxRange;

    protected override IEnumerator<Wait> LazerWork()
    {
        while (IsWork)
        {
            yield return Phase(showTimeLazer);
            Play(HiddenState);
            sound?.Stop();
            yield return Phase(hideTimeLazer);
        }
    }

    private Wait Phase(float seconds) => Wait.Seconds(isRandomHideShowPeriod ? Chance.Range(minRangeValue, maxRangeValue) : seconds);
}
