using Kestrin.Holdfast;

namespace Tavrel.Game.Interaction;

/// <summary>An item and its number, as something in a place asks for it or hands it out.</summary>
public sealed record ItemSetup(ItemName itemName, int count = 1);
