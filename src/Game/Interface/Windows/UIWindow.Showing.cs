/*
 * Opens and closes a window by switching its children, graphics and escape handling, not its own
 * object. Show, Hide and Toggle lead to DoShow and DoHide, which return early when isVisible
 * already has the wanted value, so sound, input limits and listeners run once per change. Both
 * play their movement through PlayAnimation, which keeps one routine in _animationRoutine and
 * drops the earlier one with whatever was to follow it. HideFirst closes without movement, sound
 * or events.
 */
using Tavrel.Game.Core;

namespace Kestrin.General.UI;

/// <summary>Opening and closing.</summary>
public partial class UIWindow
{
    private Routine? _animationRoutine;

    public MotionInfo? _showAnimation, _hideAnimation;
    public AudioClipInfo? showAudioClip, hideAudioClip;

    public void Show() => DoShow(true);
    public void Hide() => DoHide();

    /// <summary>After real seconds; its first page is there at once.</summary>
    public void Show(float waitTime)
    {
        if (waitTime <= 0) DoShow(true);
        else if (!isVisible)
        {
            defaultPage?.Show();
            StartRoutine(Later(waitTime, () => DoShow(true)));
        }
    }

    public void Hide(float waitTime)
    {
        if (waitTime <= 0) DoHide();
        else if (isVisible) StartRoutine(Later(waitTime, DoHide));
    }

    public void Toggle()
    {
        if (isVisible) DoHide();
        else DoShow(true);
    }

    protected internal virtual void DoShow(bool resetCurrentPage)
    {
        if (isVisible) return;
        // Set before the page opens: the page reports to PageShown, which calls DoShow(false)
        // here, and that must find the window already open.
        isVisible = true;
        SetChildrenActive(true);
        // False when a page opened itself; PageShown has then set currentPage, and the default
        // page must not replace it.
        if (resetCurrentPage)
        {
            currentPage = defaultPage;
            currentPage?.DoShow(true);
        }
        PlayAnimation(_showAnimation);
        PlaySound(showAudioClip);
        if (blockUIInput) InputManager.LimitUIInputTo(Object);
        if (blockPlayerInput) InputManager.LimitPlayerInputTo(Object);
        onShowActions.Call(this);
        OnShow.Call(this);
    }

    protected internal virtual void DoHide()
    {
        if (!isVisible) return;
        isVisible = false;
        // The children stay on until the closing movement ends, or go off at once if there is
        // none.
        PlayAnimation(_hideAnimation, () =>
        {
            if (!isVisible) SetChildrenActive(false);
        });
        PlaySound(hideAudioClip);
        // Pages also listen to OnHide through JoinParent; hidden here already, they return early
        // when it comes.
        foreach (var page in _pages.ToArray()) page.Hide();
        ReleaseInput();
        onHideActions.Call(this);
        OnHide.Call(this);
    }

    /// <summary>Closed without a word, as if it had never been open.</summary>
    protected virtual void HideFirst()
    {
        isVisible = false;
        _animationRoutine?.Stop();
        foreach (var page in _pages) page.HideFirst();
        // A stopped routine never reaches the line in Move that switches the player off.
        if (Object.Get<ClipPlayer>() is { } player) player.Enabled = false;
        SetChildrenActive(false);
        ReleaseInput();
    }

    protected virtual void SetChildrenActive(bool active)
    {
        foreach (var child in Object.Children.ToArray()) child.SetActive(active);
        foreach (var face in Object.GetAll<Graphic>()) face.Enabled = active;
        if (Object.Get<ClosesWithEscape>() is { } escape) escape.Enabled = active;
    }

    private void ReleaseInput()
    {
        // Lifted whatever the block flags say now, so a flag changed while the window was open
        // leaves no limit behind.
        InputManager.RemoveUILimitInput(Object);
        InputManager.RemovePlayerLimitInput(Object);
    }

    /// <summary>Without a movement, what comes after it comes at once.</summary>
    private void PlayAnimation(MotionInfo? info, Action? completion = null)
    {
        _animationRoutine?.Stop();
        _animationRoutine = null;
        if (info?.motion is { } clip && IsActive) _animationRoutine = StartRoutine(Move(clip, info.speed, completion));
        else completion?.Invoke();
    }

    private IEnumerator<Wait> Move(Clip clip, float speed, Action? completion)
    {
        var player = Object.Get<ClipPlayer>() ?? Object.Add<ClipPlayer>(made => { made.PlaysOnStart = false; made.UsesRealTime = true; });
        yield return Wait.Frame;
        player.Enabled = true;
        player.Speed = speed;
        player.Add(clip, clip.Name);
        player.Play(clip.Name);
        // Real seconds, as the player uses real time: a clip of 0.5 s at speed 2 waits 0.25 + 0.1
        // = 0.35 s. The floor of 0.01 keeps a speed of zero from dividing by zero.
        yield return Wait.RealSeconds(clip.Seconds / Math.Max(speed, 0.01f) + 0.1f);
        player.Enabled = false;
        completion?.Invoke();
    }

    private void PlaySound(AudioClipInfo? clip)
    {
        if (clip?.audioClip is null) return;
        var source = Object.GetOrAdd<SoundSource>();
        source.Clip = clip.audioClip;
        source.Volume = clip.volume;
        source.Pitch = clip.pitch;
        source.Loop = clip.loop;
        (AudioSettings.Instance?.SetMixerSound(source) ?? source).Play();
    }

    private static IEnumerator<Wait> Later(float seconds, Action action)
    {
        yield return Wait.RealSeconds(seconds);
        action();
    }
}
