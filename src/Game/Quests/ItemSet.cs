using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>An item that is asked for or given, and how many of it.</summary>
public sealed record ItemSet(ItemName item, int amount = 1)
{
    public static implicit operator ItemSet(ItemName item) => new(item);

    public static implicit operator ItemSet((ItemName Item, int Amount) set) => new(set.Item, set.Amount);
}
