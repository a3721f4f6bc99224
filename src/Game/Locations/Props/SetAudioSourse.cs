using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Routes a scene's sounds to the effects group, and moves them to where a following camera hears them.</summary>
public sealed class SetAudioSourse : Component
{
    protected override void Started()
    {
        Object.Position += FollowTarget.Instance?.offset ?? default;
        foreach (var source in Object.GetAllInChildren<SoundSource>()) AudioSettings.Instance?.SetMixerSound(source);
    }
}
