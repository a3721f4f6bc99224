namespace Tavrel.Content.Models;

/// <summary>Fringe is what a bald man has left. Island adds the last tuft over his brow.</summary>
public enum Haircut { Short, Crop, Flattop, Side, Fringe, Island, Cowlick, Bald, Quiff, Bowl, Curly, Wild, Bob, Long, Bun }

/// <summary>Chops reach from the ears to a moustache, with a bare chin. A curtain is a beard without one.</summary>
public enum Whiskers { None, Stubble, Moustache, Pencil, Handlebar, Walrus, Chops, Curtain, Goatee, Full, Long }

public enum Nose { Straight, Button, Long, Hooked, Broad, Bulb }

public enum Mood { Calm, Smile, Grim, Worried, Tired, Beaming }

/// <summary>
/// What is odd about somebody's eyes or brows in any mood. Arch: one brow is as high as it goes, and the mouth drawn to that side. Deep ones lie in
/// the shade of the brow, and beads are small, round and wide awake.
/// </summary>
public enum EyeShape { Usual, Arch, Squint, Heavy, Stare, Joined, Deep, Bead }

/// <summary>What is odd about somebody's mouth in any mood.</summary>
public enum MouthShape { Usual, Grin, Smirk, Buck, Underbite, Pout }

/// <summary>What tells one living face from another.</summary>
public sealed record Features(Haircut Cut = Haircut.Short, Whiskers Whiskers = Whiskers.None, Mood Mood = Mood.Calm)
{
    public HeadShape Head { get; init; }
    public Nose Nose { get; init; }
    public bool HasBigEars { get; init; }

    /// <summary>The brows are up and the eyes wide, in whatever mood.</summary>
    public bool IsAsking { get; init; }

    /// <summary>One brow stands higher than the other, and so does that corner of the mouth.</summary>
    public bool IsWry { get; init; }

    public EyeShape Eyes { get; init; }
    public MouthShape Mouth { get; init; }

    /// <summary>How far the eyes look aside, from -1 to 1.</summary>
    public float Glance { get; init; }

    /// <summary>The mouth opens wide at every syllable.</summary>
    public bool IsLoud { get; init; }

    /// <summary>A finer jaw and brow, and lashes.</summary>
    public bool IsFine { get; init; }
    public bool IsOld { get; init; }
    public bool HasLipstick { get; init; }

    /// <summary>The hair keeps close to the skull, so that a hat fits over it.</summary>
    public bool IsUnderHat { get; init; }
}
