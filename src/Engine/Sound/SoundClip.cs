namespace Tavrel.Engine.Sound;

/// <summary>
/// A sound that can be played: one thing heard in several takes, each time another one. Its length is known
/// without its files, so that a game without ears keeps the same time.
/// </summary>
public sealed class SoundClip(string name, float length, float loudness = -25, params SoundSamples[] takes)
{
    private int last = -1;

    /// <summary>Several sounds that play together, such as music with the wind behind it.</summary>
    public SoundClip(string name, SoundClip[] layers)
        : this(name, layers.Max(layer => layer.Length), layers.Max(layer => layer.Loudness)) => Layers = layers;

    public string Name => name;

    /// <summary>Seconds at its ordinary pitch.</summary>
    public float Length => length;

    /// <summary>In LUFS, as its recipe made it.</summary>
    public float Loudness => loudness;

    /// <summary>Where a tune was when it was last heard, in frames.</summary>
    internal double HeardUntil { get; set; }

    /// <summary>What sounds when it is played; ordinarily itself alone.</summary>
    internal SoundClip[] Layers { get => field ?? (field = [this]); init; }

    internal bool IsVaried => takes.Length > 1;

    /// <summary>Metres at which it is lost in the air. Loud things carry further; nobody has to say so.</summary>
    internal float Reach { get; } = SourceOutput.FullWithin * MathF.Pow(10, (loudness + 52) / (20 * SourceOutput.Fading));

    /// <summary>Any take but the one just heard; none if there is no file.</summary>
    internal SoundSamples? Next(Random chance)
    {
        if (takes.Length == 0) return null;
        int next = chance.Next(last < 0 ? takes.Length : Math.Max(1, takes.Length - 1));
        if (next >= last && last >= 0 && takes.Length > 1) next++;
        takes[next].Fetch();
        return takes[last = next];
    }

    public override string ToString() => name;
}
