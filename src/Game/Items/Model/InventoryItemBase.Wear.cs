namespace Kestrin.Holdfast;

/// <summary>Wear counts up: 0 is new, the maximum is broken.</summary>
public partial class InventoryItemBase
{
    private int additionalModificationDurability, storedMaxDurability = 100;

    public virtual int durability { get; set; }
    public virtual int repair { get; set; }
    public virtual int maxRepair { get; set; } = 100;
    public int AdditionalDurability => additionalModificationDurability;

    public virtual int MaxDurability
    {
        get
        {
            if (Decorator(ItemManager.database.Hero.statDurability) is { } decorator)
                storedMaxDurability = (int)MathF.Round(decorator.floatValue) + additionalModificationDurability;
            return storedMaxDurability;
        }
        set => storedMaxDurability = value;
    }

    public virtual float DurabilityPercentage => MaxDurability is var max and > 0 ? (max - durability) / (float)max : 1;

    /// <param name="value">-1 for a blow; a positive value mends.</param>
    /// <returns>Whether it broke; it has left its collection then.</returns>
    public bool ChangeDurability(int value)
    {
        int max = MaxDurability;
        if (max < 1) return false;
        durability = Math.Max(0, durability - value);
        bool isBroken = durability >= max;
        var holder = itemCollection;
        var slot = index;
        if (isBroken) NotifyItemDropped(null, false);
        if (holder != null) holder[slot].Repaint();
        return isBroken;
    }
}
