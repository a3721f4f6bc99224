using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>
/// A barrier of beams that strikes the hero once for each stay in its volume. It only hides the beams: its animator brings them back,
/// and reports whether they are shown.
/// </summary>
public sealed class LazerHandler : Component
{
    public const string ShownState = "ShowLazer", HiddenState = "HideLazer";

    private const int Strike = 100;

    private Routine? lazerCoroutine, lazerCoroutineDead;

    public bool IsWork = true, isRandomHideShowPeriod;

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

    public bool isShown { get; private set; }

    public void SetLazerShown() => isShown = true;

    public void SetLazerHidden() => isShown = false;

    public void ShowLazarBeams()
    {
        Object.Need<Animator>().Play(ShownState);
        sound?.Play();
    }

    /// <summary>The beams stay until <see cref="LazerReset"/>.</summary>
    public void LazerShow()
    {
        lazerCoroutine?.Stop();
        Object.Need<Animator>().Play(ShownState);
    }

    public void LazerReset()
    {
        lazerCoroutine?.Stop();
        lazerCoroutine = StartRoutine(LazerWork());
    }

    protected override void Started()
    {
        sound?.Volume = 1;
        LazerReset();
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == "Player") lazerCoroutineDead = StartRoutine(LazerBringDead());
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == "Player") lazerCoroutineDead?.Stop();
    }

    private Wait Phase(float seconds) => Wait.Seconds(isRandomHideShowPeriod ? Chance.Range(minRangeValue, maxRangeValue) : seconds);

    private IEnumerator<Wait> LazerWork()
    {
        while (IsWork)
        {
            yield return Phase(showTimeLazer);
            Object.Need<Animator>().Play(HiddenState);
            sound?.Stop();
            yield return Phase(hideTimeLazer);
        }
    }

    private IEnumerator<Wait> LazerBringDead()
    {
        while (!isShown)
        {
            maxRangeValue = inTrapMaxRange;
            yield return Wait.Frame;
        }
        PlayerMainCharacterController.Instance?.TakeDamage(Strike, DamageType.None);
    }
}
