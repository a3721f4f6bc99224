using Kestrin.General;

namespace Tavrel.Game.Core;

/// <summary>Finds a sound by the name of its recipe.</summary>
public static class Audio
{
    public static string Key(string name) => "Audio/" + name;

    public static SoundClip? Clip(string name)
    {
        var clip = Catalogue.Find<SoundClip>(Key(name));
        if (clip is null) Log.Warn($"There is no sound {name}.");
        return clip;
    }

    /// <summary>As the <see cref="AudioManager"/> plays it.</summary>
    public static AudioClipInfo Info(string name, float volume = 1) => new() { audioClip = Clip(name), volume = volume };
}
