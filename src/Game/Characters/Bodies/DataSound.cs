using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>One thing that a character says or does aloud. It gets a source of its own when it is first heard.</summary>
[Serializable]
public sealed class DataSound
{
    private SoundSource? _source;

    public SceneObject? parent;
    public SoundClip? clip;
    public SoundClip[] addedClips = [];
    public float volume = 1, SoundChance = 1;

    public bool WasSourceCreated => _source != null;
    public bool isPlaying => _source != null && _source.IsPlaying;

    public SoundSource source => _source = _source.OrNone() ?? parent!.Add<SoundSource>(made =>
    {
        made.SpatialBlend = 1;
        made.Far = 12;
        AudioSettings.Instance?.SetMixerSound(made);
    });

    public void Play(SoundClip? which) => source.PlayOnce(which, volume);

    /// <summary>Plays the main clip or one of the added ones, by chance.</summary>
    public void PlayAny() => Play(Chance.Range(-1, addedClips.Length) is >= 0 and var added ? addedClips[added] : clip);

    public void Stop() => _source.OrNone()?.Stop();
}
