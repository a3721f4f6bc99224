using Kestrin.General;

namespace Tavrel.Game.Core;

/// <summary>Lets the button or toggle beside it be heard.</summary>
public sealed class SoundOnClick : Component
{
    public Button? button;
    public Toggle? toogle;
    public SoundClip? clip;

    /// <summary>The key of the sound, if no <see cref="clip"/> is set.</summary>
    public string pathClip = "";

    /// <summary>Without one of its own it uses those that all share.</summary>
    public SoundSource? audioSource;

    public void Click()
    {
        clip ??= Catalogue.Find<SoundClip>(pathClip);
        if (audioSource != null) audioSource.PlayOnce(clip);
        else AudioManager.AudioPlayOneShot(new() { audioClip = clip });
    }

    protected override void Created()
    {
        toogle ??= Object.Get<Toggle>();
        if (toogle == null) button ??= Object.Get<Button>();
    }

    protected override void SwitchedOn()
    {
        if (button != null) button.Clicked += Click;
        if (toogle != null) toogle.Changed += Change;
    }

    protected override void SwitchedOff()
    {
        if (button != null) button.Clicked -= Click;
        if (toogle != null) toogle.Changed -= Change;
    }

    private void Change(bool isOn)
    {
        if (isOn) Click();
    }
}
