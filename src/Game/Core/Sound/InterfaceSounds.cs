/*
 * Plays one of four shared sounds for each control pressed, through the queue of AudioManager. It
 * listens only while the component is switched on.
 */
using Kestrin.General;

namespace Tavrel.Game.Core;

/// <summary>Whatever the player presses is heard, unless it brings a sound of its own.</summary>
public sealed class InterfaceSounds : Component
{
    public SoundClip? button, tab, slot, refusal;

    protected override void SwitchedOn() => InterfaceSystem.Current.Pressed += Play;
    protected override void SwitchedOff() => InterfaceSystem.Current.Pressed -= Play;

    private void Play(Control control)
    {
        if (control.Object.Get<SoundOnClick>() != null) return;
        // The first match wins, so an unusable slot or tab gets the refusal sound and not its own.
        var sound = control switch
        {
            { IsUsable: false } => refusal,
            Slot => slot,
            Button { Kind: ButtonKind.Tab } => tab,
            _ => button,
        };
        AudioManager.AudioPlayOneShot(new() { audioClip = sound });
    }
}
