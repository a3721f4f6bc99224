using GlobalMap;
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Interface;

/// <summary>
/// A popup below <see cref="OfferController.transformParent"/>. Unless it is a <see cref="MapNotice"/>, it counts as open from its creation until it
/// is closed; its opening clip plays its sound, and the end of its closing clip destroys it.
/// </summary>
public class BasePopup : Component
{
    public const string OpenState = "OfferPopupOpen", CloseState = "OfferPopupClose";

    /// <summary>The controller that counts this popup as open.</summary>
    private OfferController? counter;
    private bool isClosing;

    public Animator? animator;
    public SoundSource? audioSource;

    /// <summary>False already while its closing clip runs.</summary>
    public bool IsOpen => !isClosing;

    /// <summary>A second call, as by a double click, does nothing.</summary>
    public void OnClose()
    {
        if (isClosing) return;
        isClosing = true;
        Object.Get<ElementGroup>()?.IsUsable = false;
        Object.Get<ClosesWithEscape>()?.Enabled = false;
        Uncount();
        if (audioSource != null) AudioManager.AudioPlayOneShot(Audio.Info("window-close")); // who comes silently also goes so
        Closed();
        if (animator.OrNone()?.Play(CloseState) != true) OnEndClosePopupAnimation();
    }

    public void OnOpenPopupAnimation() => AudioSettings.Instance?.SetMixerSound(audioSource)?.Play();

    public virtual void OnEndClosePopupAnimation()
    {
        GameManager.Instance?.StartEventsQuests();
        Object.Destroy();
    }

    /// <summary>Called when the popup has just been closed, in whichever way.</summary>
    protected virtual void Closed() { }

    protected override void Created()
    {
        counter = Object.Get<MapNotice>() == null ? OfferController.Instance : null;
        counter?.CountActivePopup += 1;
        animator.OrNone()?.Play(OpenState);
    }

    protected override void Destroyed() => Uncount();

    private void Uncount()
    {
        counter.OrNone()?.CountActivePopup -= 1;
        counter = null;
    }
}
