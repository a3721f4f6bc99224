namespace Tavrel.Game.Core;

/// <summary>A sound of a character, by its key.</summary>
[Serializable]
public sealed class SoundData
{
    public string _clipResource = "";
    public SoundType type;
    public float volume = 1;

    public SoundClip? clip
    {
        get => field ??= Catalogue.Find<SoundClip>(_clipResource);
        set;
    }
}
