namespace Kestrin.General;

/// <summary>A sound and how it is to be played.</summary>
[Serializable]
public sealed class AudioClipInfo
{
    public SoundClip? audioClip;
    public float volume = 1, pitch = 1;
    public bool loop;
}
