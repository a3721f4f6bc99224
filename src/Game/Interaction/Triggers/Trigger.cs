/*
 * Ties the use of an object to a window, with animation and sound at both ends. Use and UnUse only
 * check whether it is allowed; DoUse and DoUnUse do the work. TriggerManager.currentActiveTrigger
 * holds the one trigger in use, so DoUse ends the previous use before it registers itself. While
 * in use, the window's OnHide event leads back to DoUnUse, which undoes everything.
 */
using Kestrin.General.UI;

namespace Kestrin.General;

/// <summary>Using it opens a window, and closing the window in any way ends the use.</summary>
public class Trigger : TriggerBase
{
    private ITriggerWindowContainer? container;
    private UIWindow? openWindow;

    /// <summary>The trigger's window, unless a component beside it names one.</summary>
    public UIWindowField _window = new();
    public MotionInfo? useAnimation, unUseAnimation;
    public AudioClipInfo? useAudioClip, unUseAudioClip;

    /// <summary>Plays the two animations.</summary>
    public ClipPlayer? animator;

    /// <summary>
    /// Kept once found. While there is none, each read looks again, so a container added later is
    /// still picked up.
    /// </summary>
    public ITriggerWindowContainer? windowContainer => container ??= Object.Get<ITriggerWindowContainer>();
    public UIWindow? window => windowContainer is { } own ? own.window.OrNone() : _window.window;

    public override bool Use(Player? player)
    {
        if (!CanUse(player)) return false;
        // A repeated Use reports success but neither shows the window nor notifies again.
        if (!isInUse) DoUse(player);
        return true;
    }

    public override bool UnUse(Player? player)
    {
        if (!CanUnUse(player)) return false;
        DoUnUse(player);
        return true;
    }

    public virtual void DoUse(Player? player)
    {
        // Must come before this trigger registers itself, since DoUnUse sets currentActiveTrigger
        // to null. Another Trigger is ended through DoUnUse directly, so its CanUnUse can't
        // refuse.
        if (TriggerManager.currentActiveTrigger is Trigger other) other.DoUnUse(player);
        else TriggerManager.currentActiveTrigger?.UnUse(player);
        // Remembered because the window property may give another window by the time the use ends,
        // and the handlers must come off the one they were added to.
        openWindow = window;
        if (openWindow != null)
        {
            openWindow.OnShow += WindowOnShow;
            openWindow.OnHide += WindowOnHide;
            // A container's window is only listened to; showing and hiding it is not done here.
            if (windowContainer is null) openWindow.Show();
        }
        DoVisuals();
        TriggerManager.currentActiveTrigger = this;
        NotifyTriggerUsed(player);
    }

    public virtual void DoUnUse(Player? player)
    {
        if (openWindow is not null)
        {
            // The handlers come off before Hide, or hiding would raise OnHide and run DoUnUse a
            // second time.
            openWindow.OnShow -= WindowOnShow;
            openWindow.OnHide -= WindowOnHide;
            if (windowContainer is null) openWindow.OrNone()?.Hide();
            openWindow = null;
        }
        UndoVisuals();
        TriggerManager.currentActiveTrigger = null;
        NotifyTriggerUnUsed(player);
    }

    /// <summary>As if somebody used it, without a window and beside whatever is in use.</summary>
    public virtual void ForceUseWithoutStateAndUI(Player? user = null)
    {
        DoVisuals();
        NotifyTriggerUsed(null);
    }

    public virtual void ForceUnUseWithoutStateAndUI(Player? user = null)
    {
        UndoVisuals();
        NotifyTriggerUnUsed(null);
    }

    public override void DoVisuals() => Play(useAnimation, useAudioClip);
    public override void UndoVisuals() => Play(unUseAnimation, unUseAudioClip);

    protected virtual void WindowOnShow() { }
    protected virtual void WindowOnHide() => DoUnUse(CurrentPlayer);

    protected override void Destroyed()
    {
        // Destroyed while in use, it still ends the use, unless the player manager is already
        // gone.
        if (isInUse && PlayerManager.instance != null) DoUnUse(CurrentPlayer);
        InputManager.RemovePlayerLimitInput(Object);
    }

    private void Play(MotionInfo? motion, AudioClipInfo? sound)
    {
        if (motion?.motion is { } clip && animator != null)
        {
            animator.Speed = motion.speed;
            animator.Add(clip, clip.Name);
            animator.Play(clip.Name);
        }
        AudioManager.AudioPlayOneShot(sound);
    }
}
