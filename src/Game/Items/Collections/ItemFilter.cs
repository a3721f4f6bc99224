/*
 * Checks one condition on an item: the restriction picks the property, the filter type how it is
 * compared. IsItemAbidingFilter sends plain comparisons through Is and stats through HasStat, and
 * reads only the value properties that belong to the restriction.
 */
namespace Kestrin.Holdfast;

public enum RestrictionType { Type, Category, Rarity, Stat, Droppable, Sellable, Storable, Weight }

/// <summary>One condition on an item.</summary>
public sealed record ItemFilter(RestrictionType restrictionType, ItemFilter.FilterType filterType)
{
    public enum FilterType { Equal, NotEqual, GreatherThan, LessThan }

    public ItemCategory? categoryValue { get; init; }
    public StatDefinition? statDefinitionValue { get; init; }
    public ItemRarity? rarityValue { get; init; }

    /// <summary>For <see cref="RestrictionType.Type"/>: the name of the class.</summary>
    public string stringValue { get; init; } = "";
    public bool boolValue { get; init; }
    public float floatValue { get; init; }

    /// <summary>
    /// Category and rarity must be the same object, and null equals null: without a categoryValue,
    /// Equal passes items that have no category.
    /// </summary>
    public bool IsItemAbidingFilter(InventoryItemBase item) => restrictionType switch
    {
        RestrictionType.Type => Is(item.GetType().Name == stringValue || item.GetType().FullName == stringValue),
        RestrictionType.Category => Is(ReferenceEquals(item.category, categoryValue)),
        RestrictionType.Rarity => Is(ReferenceEquals(item.rarity, rarityValue)),
        RestrictionType.Droppable => Is(item.isDroppable == boolValue),
        RestrictionType.Sellable => Is(item.isSellable == boolValue),
        RestrictionType.Storable => Is(item.isStorable == boolValue),
        RestrictionType.Weight => Is(item.weight == floatValue),
        RestrictionType.Stat => HasStat(item),
        _ => Unknown(),
    };

    /// <summary>
    /// The two order comparisons give false here; only HasStat answers them.
    /// </summary>
    private bool Is(bool isEqual) => filterType switch { FilterType.Equal => isEqual, FilterType.NotEqual => !isEqual, _ => false };

    private bool HasStat(InventoryItemBase item)
    {
        // Without a statDefinitionValue nothing is found, since no ID equals null.
        var decorator = Array.Find(item.stats, own => own.stat != null && own.stat.ID == statDefinitionValue?.ID);
        // Equal and NotEqual ask only whether the item has the stat. One that is missing passes as
        // less, never as greater; a value equal to floatValue is neither.
        return filterType switch
        {
            FilterType.Equal => decorator != null,
            FilterType.NotEqual => decorator == null,
            FilterType.GreatherThan => decorator?.floatValue > floatValue,
            _ => decorator == null || decorator.floatValue < floatValue,
        };
    }

    private bool Unknown()
    {
        Log.Warn($"Type {restrictionType} not found");
        return false;
    }
}
