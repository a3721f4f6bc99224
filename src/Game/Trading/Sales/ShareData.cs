using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>One kind of sale. Its number says what it does: see <see cref="TimedSale"/> and those who read it.</summary>
/// <param name="duration">In seconds.</param>
/// <param name="percent">The share of the price that is still asked.</param>
/// <param name="weight">How often its weapons are in stock, or the scavenger's allowance.</param>
public sealed record ShareData(int ID, int duration, float percent = 0, int weight = 0)
{
    /// <summary>How often each of its items is in stock, by the item's id.</summary>
    public Dictionary<uint, int>? items { get; init; }
    public WeaponSubtype[] weapons { get; init; } = [];
}
