namespace Kestrin.Holdfast;

/// <summary>One line of what the player reads about an item.</summary>
public sealed record ItemInfoRow(string title, string text = "")
{
    public string? icon { get; init; }
    public bool isTitle { get; init; }

    /// <summary>The stat that it tells of, and its value as a number, by which items are compared.</summary>
    public StatDefinition? stat { get; init; }
    public float amount { get; init; }
}
