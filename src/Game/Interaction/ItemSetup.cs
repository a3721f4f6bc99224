using Kestrin.Holdfast;

namespace Tavrel.Game.Interaction;

/// <summary>So many of an item, as things of a place ask for them or hand them out.</summary>
public sealed record ItemSetup(ItemName itemName, int count = 1);
