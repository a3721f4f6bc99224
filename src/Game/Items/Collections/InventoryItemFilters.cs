/*
 * Decides whether an item may lie in a collection by asking its filters in turn until one settles
 * the answer.
 */
namespace Kestrin.Holdfast;

public enum FiltersMatchType { MatchAll, MatchAny }

/// <summary>What a collection is willing to hold.</summary>
public sealed class InventoryItemFilters
{
    public ItemFilter[] filters { get; set; } = [];
    public FiltersMatchType matchType { get; set; }

    public bool IsItemAbidingFilters(InventoryItemBase item)
    {
        // Without this, MatchAny would refuse any item here.
        if (filters.Length == 0) return true;
        bool isAny = matchType == FiltersMatchType.MatchAny;
        foreach (var filter in filters) if (filter.IsItemAbidingFilter(item) == isAny) return isAny;
        return !isAny;
    }
}
