using Tavrel.Game.Core;

namespace Kestrin.General;

/// <summary>
/// Plays the sounds of the interface on a few shared sources. One starts in each frame, and the same sound never waits twice,
/// so that ten items moved at once are heard as one.
/// </summary>
public sealed class AudioManager : ManagerBase<AudioManager>
{
    private static readonly PerRun<Queue<AudioClipInfo>?> queue = new(() => null);

    /// <summary>How many sources share the work.</summary>
    public int reserveAudioSources = 8;

    private SoundSource[] sources = [];
    private SceneObject? holder;
    private SoundSource? eating;
    private int rest = 5; // the first frames of a scene have enough to do

    public static SoundSource? EatingFoodAudioSource
    {
        get
        {
            if (instance is not { } manager) return null;
            if (manager.eating == null) manager.eating = manager.Make();
            return manager.eating;
        }
    }

    public static void AudioPlayOneShot(AudioClipInfo? clip)
    {
        if (clip?.audioClip is null || queue.Value is not { } waiting) return;
        if (instance == null) Log.Warn("AudioManager not found, yet trying to play an audio clip....");
        foreach (var other in waiting) if (other.audioClip == clip.audioClip) return;
        waiting.Enqueue(clip);
    }

    /// <returns>False while something is still being chewed.</returns>
    public static bool PlayEatingFood(SoundClip? clip, float volume)
    {
        if (EatingFoodAudioSource is not { IsPlaying: false } source) return false;
        (AudioSettings.Instance?.SetMixerSound(source) ?? source).PlayOnce(clip, Math.Clamp(volume, 0, 1));
        return true;
    }

    protected override void Created()
    {
        queue.Value = new();
        holder = new("_AudioSources", Object);
        sources = [.. Enumerable.Range(0, reserveAudioSources).Select(_ => Make())];
    }

    protected override void Frame()
    {
        if (rest-- > 0 || !queue.Value!.TryDequeue(out var clip)) return;
        if (Array.Find(sources, source => !source.IsPlaying) is not { } free)
        {
            Log.Warn("All sources taken, can't play audio clip...");
            return;
        }
        free.Clip = clip.audioClip;
        free.Volume = clip.volume;
        free.Pitch = clip.pitch;
        free.Loop = clip.loop;
        (AudioSettings.Instance?.SetMixerSound(free) ?? free).Play();
    }

    private SoundSource Make() => holder!.Add<SoundSource>();
}
