namespace Kestrin.Holdfast;

/// <summary>One line of what the player reads about an item.</summary>
public sealed record ItemInfoRow(string title, string text = "")
{
    public string? icon { get; init; }
    public bool isTitle { get; init; }
}
