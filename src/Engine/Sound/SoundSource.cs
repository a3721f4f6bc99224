namespace Tavrel.Engine.Sound;

/// <summary>
/// Something that can be heard. Whether it is playing depends on the game's clock alone, so rules that wait for the end
/// of a sound work without a device, and at any speed.
/// </summary>
public sealed class SoundSource : Component
{
    private SourceOutput? outlet;
    private SoundClip? playing;
    private float volume = 1, pitch = 1;
    private double startedAt, onceEndsAt;
    private bool loop;

    public SoundClip? Clip { get; set; }

    /// <summary>Plays whenever it is switched on.</summary>
    public bool PlaysOnStart { get; set; }
    public bool Mute { get; set; }

    /// <summary>The group with which it is turned up and down; without one it goes with the effects.</summary>
    public SoundGroup? Group { get; set; }

    /// <summary>0 is heard everywhere, 1 from where the object is.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Full loudness up to here, then less and less until <see cref="Far"/>.</summary>
    public float Near { get; set; } = 1;

    /// <summary>Silence from here on. 0 lets it fade by nature: the louder the sound, the further it carries.</summary>
    public float Far { get; set; } = 12;

    /// <summary>From 0 to 1; anything else is clamped.</summary>
    public float Volume
    {
        get => volume;
        set => volume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Speed and pitch at once: 2 is an octave higher and half as long.</summary>
    public float Pitch
    {
        get => pitch;
        set
        {
            double at = At;
            pitch = Math.Max(0.01f, value);
            startedAt = Now - at / pitch;
        }
    }

    /// <summary>Can be changed while it plays: without it, the turn that has begun is the last.</summary>
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop == value) return;
            if (!IsSounding) playing = null;
            if (playing is { Length: > 0 } clip && !value) startedAt = Now - At % clip.Length / pitch;
            loop = value;
        }
    }

    public bool IsPlaying => IsSounding || onceEndsAt > Now;

    /// <summary>Seconds of the clip that have been heard.</summary>
    private double At => (Now - startedAt) * pitch;
    private bool IsSounding => playing is not null && (loop || At < playing.Length);

    private static double Now => GameTime.RealNow;
    private static SoundSystem System => World.System<SoundSystem>();

    /// <summary>From the beginning, whatever it was playing before.</summary>
    public void Play()
    {
        Stop();
        if (!IsActive || Clip is null) return;
        playing = Clip;
        startedAt = Now;
        Sound(Clip, 1, once: false);
    }

    /// <summary>Once, over what it is playing already.</summary>
    public void PlayOnce(SoundClip? clip, float scale = 1)
    {
        if (!IsActive || clip is null) return;
        onceEndsAt = Math.Max(onceEndsAt, Now + clip.Length / pitch);
        Sound(clip, Math.Max(0, scale), once: true);
    }

    /// <summary>Once at a point of the world; nobody has to keep a source for it.</summary>
    public static void PlayAt(SoundClip? clip, Vector3 place, float volume = 1)
    {
        if (clip is not null) System.Mixer.PlayAt(clip, place, Math.Clamp(volume, 0, 1));
    }

    public void Stop()
    {
        playing = null;
        onceEndsAt = 0;
        if (outlet is not null) System.Mixer.Stop(outlet);
    }

    /// <summary>A copy starts in silence, with a voice of its own.</summary>
    protected internal override void Created()
    {
        outlet = null;
        playing = null;
        onceEndsAt = 0;
    }

    protected internal override void SwitchedOn()
    {
        if (PlaysOnStart) Play();
    }

    protected internal override void SwitchedOff() => Stop();

    private void Sound(SoundClip clip, float scale, bool once)
    {
        if (!System.Mixer.IsHeard) return;
        TellMixer();
        System.Mixer.Play(clip, outlet!, scale, once);
        System.Follow(this);
    }

    internal void TellMixer()
    {
        outlet ??= new();
        outlet.Volume = Mute ? 0 : volume;
        outlet.Pitch = pitch;
        outlet.Loop = loop;
        outlet.Group = Group;
        outlet.SpatialBlend = SpatialBlend;
        outlet.Near = Near;
        outlet.Far = Far;
        if (SpatialBlend > 0) outlet.Place = Position;
    }
}
