namespace Kestrin.Holdfast;

/// <summary>The number is the item's tier.</summary>
public sealed record ItemRarity(uint ID, string name, uint color, string? dropObject = null);
