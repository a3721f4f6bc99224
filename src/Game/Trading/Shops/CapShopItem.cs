using Tavrel.Game.Items;

namespace Tavrel.Inventory;

public enum TypeShopCurrency { Caps, Credits, Gold }

/// <summary>One offer of a shop.</summary>
/// <param name="durability">Its wear: 0 is new.</param>
public sealed record CapShopItem(int ID, int amount, int durability = 0, int repair = 0)
{
    /// <returns>Null for a text that names no item or can't be read.</returns>
    public static CapShopItem? Parse(string text)
    {
        try
        {
            return ItemEntry.Parse(text) is { ID: >= 0 } entry ? new(entry.ID, (int)entry.amount, entry.durability, entry.repair) : null;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public override string ToString() => FormattableString.Invariant($"ID={ID}&amount={amount}&durability={durability}&repair={repair}");
}
