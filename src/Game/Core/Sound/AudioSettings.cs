namespace Tavrel.Game.Core;

/// <summary>How loud the player wants effects and music, from 0 to 1, and the groups through which every source of the game is heard.</summary>
[CreationOrder(-10)]
public sealed class AudioSettings : Component
{
    /// <summary>In decibels. Music at its loudest stays behind the effects.</summary>
    public const float MUTE_DB = -80, MIN_Db = -45, MAX_DB_Sound = 0, MAX_DB_Music = -10;
    public const string AUDIOMIXER_PARAM_VOLUME_SOUND = "VolumeSound", AUDIOMIXER_PARAM_VOLUME_MUSIC = "VolumeMusic";
    public const string PARAM_VOLUME_SOUND = "VolumeSoundFloat", PARAM_VOLUME_MUSIC = "VolumeMusicFloat";

    private static readonly InstanceHolder<AudioSettings> only = new();

    public Mixer AudioMixer = World.System<SoundSystem>().Mixer;
    public SoundGroup? SoundMixerGroup, MusicMixerGroup;

    public AudioSettings()
    {
        SoundMixerGroup = AudioMixer.Effects;
        MusicMixerGroup = AudioMixer.Music;
    }

    public static AudioSettings? Instance => only.Value;

    public float SoundVolume01
    {
        get => PlayerPrefsExtend.GetFloat(PARAM_VOLUME_SOUND, 1);
        set
        {
            PlayerPrefsExtend.SetFloat(PARAM_VOLUME_SOUND, Math.Clamp(value, 0, 1));
            InitVolumeSound();
        }
    }

    public float MusicVolume01
    {
        get => PlayerPrefsExtend.GetFloat(PARAM_VOLUME_MUSIC, 1);
        set
        {
            PlayerPrefsExtend.SetFloat(PARAM_VOLUME_MUSIC, Math.Clamp(value, 0, 1));
            InitVolumeMusic();
        }
    }

    public void InitVolumeSound() => SetSoundMixerVolume(SoundVolume01);
    public void InitVolumeMusic() => SetMusicMixerVolume(MusicVolume01);

    public void SetSoundMixerVolume(float volume) => AudioMixer.Set(AUDIOMIXER_PARAM_VOLUME_SOUND, Decibels(volume, MAX_DB_Sound));
    public void SetMusicMixerVolume(float volume) => AudioMixer.Set(AUDIOMIXER_PARAM_VOLUME_MUSIC, Decibels(volume, MAX_DB_Music));

    /// <summary>The source is heard with the effects from now on. It comes back, so that it can be played at once.</summary>
    public SoundSource? SetMixerSound(SoundSource? source) => Route(source, SoundMixerGroup);
    public SoundSource? SetMixerMusic(SoundSource? source) => Route(source, MusicMixerGroup);

    /// <summary>For sources that may be there before the settings are.</summary>
    public static SoundSource? SetOutputMixerMusic(SoundSource? source) => Instance is { } settings ? settings.SetMixerMusic(source) : source;

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        InitVolumeSound(); // the title has its music before there is a game state
        InitVolumeMusic();
        if (AudioListenerController.listener == null) AudioListenerController.Init();
    }

    private static SoundSource? Route(SoundSource? source, SoundGroup? group)
    {
        if (source != null && group != null) source.Group = group;
        return source.OrNone();
    }

    private static float Decibels(float volume, float most) => volume > 0 ? volume * (most - MIN_Db) + MIN_Db : MUTE_DB;
}
