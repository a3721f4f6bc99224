using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hazards;

/// <summary>
/// Beams that come and go, and strike the hero once for each stay in their volume. Their animator shows and hides them, and reports which it is.
/// </summary>
public abstract class LazerBarrier : Component, IHurtsHero
{
    public const string ShownState = "ShowLazer", HiddenState = "HideLazer";

    private const int Strike = 100;

    private Routine? lazerCoroutine, lazerCoroutineDead;

    /// <summary>The beams go on coming and going.</summary>
    public bool IsWork = true;

    /// <summary>Is told of the hero when they strike him.</summary>
    public Action<SceneObject>? Strikes;

    public bool isShown { get; private set; }

    /// <summary>Whether they flicker before they come back.</summary>
    public bool IsComing { get; private set; }

    bool IHurtsHero.IsArmed => isShown || IsComing;

    public void SetLazerShown() => (isShown, IsComing) = (true, false);

    public void SetLazerHidden() => (isShown, IsComing) = (false, false);

    public void SetLazerComing() => IsComing = true;

    /// <summary>The beams stay until <see cref="LazerReset"/>.</summary>
    public void LazerShow()
    {
        lazerCoroutine?.Stop();
        Play(ShownState);
    }

    public void LazerReset()
    {
        lazerCoroutine?.Stop();
        lazerCoroutine = StartRoutine(LazerWork());
    }

    protected abstract IEnumerator<Wait> LazerWork();

    /// <summary>In each frame in which the hero stands between hidden beams.</summary>
    protected virtual void HoldsHero() { }

    protected void Play(string state) => Object.Need<Animator>().Play(state);

    protected override void Started() => LazerReset();

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == "Player") lazerCoroutineDead = StartRoutine(LazerBringDead());
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == "Player") lazerCoroutineDead?.Stop();
    }

    private IEnumerator<Wait> LazerBringDead()
    {
        while (!isShown)
        {
            HoldsHero();
            yield return Wait.Frame;
        }
        if (PlayerMainCharacterController.Instance is not { } hero) yield break;
        hero.HurtBy("Laser", Strike);
        Strikes?.Invoke(hero.Object);
    }
}

/// <summary>The plain kind: five seconds of beams, three without.</summary>
public sealed class LazerController : LazerBarrier
{
    private const float SecondsShown = 5, SecondsHidden = 3;

    protected override IEnumerator<Wait> LazerWork()
    {
        while (IsWork)
        {
            Play(ShownState);
            yield return Wait.Seconds(SecondsShown);
            Play(HiddenState);
            yield return Wait.Seconds(SecondsHidden);
        }
    }
}

/// <summary>Around a barrier: whoever comes near is told what a touch costs.</summary>
public sealed class LazerWarning : HeroTrigger
{
    protected override void HeroEntered() => PlayerMainCharacterController.Instance?.Tell("Laser");
}

/// <summary>Switches a barrier on when the hero comes, and never off.</summary>
public sealed class LazerTrigger : HeroTrigger
{
    public SceneObject lazer = null!;

    protected override void HeroEntered() => lazer.OrNone()?.SetActive(true);
}
