using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>The sale that runs at the traders, as far as it changes what items cost. Whoever keeps the calendar of sales sets it.</summary>
/// <param name="Percent">The share of the price that is still asked.</param>
public sealed record TimedSale(
    int Number, bool IsTaskDone, float Percent, int Weight, IReadOnlyDictionary<uint, int>? Items, IReadOnlyList<WeaponSubtype> Weapons)
{
    private static readonly PerRun<Func<TimedSale?>?> running = new(() => null);

    public static TimedSale? Current => running.Value?.Invoke();

    public static void From(Func<TimedSale?> source) => running.Value = source;

    public bool Has(uint id) => Items?.ContainsKey(id) == true;
    public float WeightOf(uint id) => Items?.GetValueOrDefault(id) ?? 0;
    public int Discounted(int worth) => (int)(Percent * worth / 100);
}
