namespace Tavrel.Game.Core;

public enum MusicStatuc { fadeUp, fadeOut }

/// <summary>
/// A piece of music that fades in, repeats, and fades out. It fades by the game's time, so it stays as it is while the game is paused.
/// </summary>
public sealed class BackgroundMusic : Component
{
    public const float SECONDS_FADE_UP = 7, SECONDS_FADE_OUT = 5;

    private MusicStatuc _status;
    private SoundSource? _audioSource;

    public float CurrentVolume => _audioSource.OrNone()?.Volume ?? 0;

    /// <summary>Silent for now; it goes on playing and fading.</summary>
    public bool Mute
    {
        get => Source.Mute;
        set => Source.Mute = value;
    }

    private SoundSource Source
    {
        get
        {
            if (_audioSource == null)
            {
                _audioSource = Object.GetOrAdd<SoundSource>();
                AudioSettings.SetOutputMixerMusic(_audioSource);
                _audioSource.Loop = true;
            }
            return _audioSource;
        }
    }

    public void FadeUpAndPlay(SoundClip? clip, float volume)
    {
        Source.Clip = clip;
        Source.Volume = 0;
        Source.Play();
        _status = MusicStatuc.fadeUp;
        StartRoutine(Rise());

        IEnumerator<Wait> Rise()
        {
            for (float passed = 0; _status == MusicStatuc.fadeUp && passed < SECONDS_FADE_UP;)
            {
                passed += GameTime.Delta;
                Source.Volume = Math.Min(1, passed / SECONDS_FADE_UP) * volume;
                yield return Wait.Frame;
            }
        }
    }

    public void FadeOutAndDestroy()
    {
        _status = MusicStatuc.fadeOut;
        float start = Source.Volume;
        StartRoutine(Sink());

        IEnumerator<Wait> Sink()
        {
            for (float passed = 0; passed < SECONDS_FADE_OUT;)
            {
                passed += GameTime.Delta;
                Source.Volume = start * Math.Clamp((SECONDS_FADE_OUT - passed) / SECONDS_FADE_OUT, 0, 1);
                yield return Wait.Frame;
            }
            Source.Stop();
            Object.Destroy();
        }
    }
}
