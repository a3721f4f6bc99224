namespace Tavrel.Engine.Sound;

/// <summary>Sources that are turned up and down together.</summary>
/// <param name="name">What it holds.</param>
/// <param name="parameter">The name under which its volume is set; see <see cref="Mixer.Set"/>.</param>
public sealed class SoundGroup(string name, string parameter)
{
    public string Name => name;
    public string Parameter => parameter;

    /// <summary>0 leaves the sounds as they are; -80 is silence.</summary>
    public float Decibels { get; set; }

    /// <summary>Added to the volume, for a group whose highest setting lies below 0.</summary>
    public float Lift { get; init; }

    /// <summary>Whether the group grows quieter while something else is loud at the ear.</summary>
    public bool IsDucked { get; init; }

    internal readonly float[] Mix = new float[Mixer.Block * 2];
    internal float Before = 1;
    internal float Gain => Decibels <= -80 ? 0 : MathF.Pow(10, (Decibels + Lift) / 20);
}
