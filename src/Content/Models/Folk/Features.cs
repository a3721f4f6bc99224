namespace Tavrel.Content.Models;

public enum Haircut { Short, Crop, Side, Fringe, Bald, Curly, Wild, Bob, Long, Bun }

public enum Whiskers { None, Stubble, Moustache, Goatee, Full, Long }

public enum Mood { Calm, Smile, Grim, Worried, Tired }

/// <summary>What tells one living face from another.</summary>
public sealed record Features(Haircut Cut = Haircut.Short, Whiskers Whiskers = Whiskers.None, Mood Mood = Mood.Calm)
{
    /// <summary>A finer jaw, nose and brow.</summary>
    public bool IsFine { get; init; }
    public bool IsOld { get; init; }
    public bool HasLipstick { get; init; }

    /// <summary>The hair keeps close to the skull, so that a hat fits over it.</summary>
    public bool IsUnderHat { get; init; }
}
