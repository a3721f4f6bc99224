using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>By their own order, then bases before the rest, then by tier, then by the level that they need.</summary>
public sealed class BlueprintComparer : IComparer<CraftingBlueprint>
{
    public int Compare(CraftingBlueprint? x, CraftingBlueprint? y) => Key(x!).CompareTo(Key(y!));

    private static long Key(CraftingBlueprint blueprint) => (blueprint.orderBy == 0 ? 99 : blueprint.orderBy) * 1_000_000L
        + (blueprint.resultItem is { baseForCraft: true } ? 100_000 : 200_000)
        + (blueprint.resultItem?.rarity?.ID ?? 0) * 1000 + blueprint.accessLevel;
}
