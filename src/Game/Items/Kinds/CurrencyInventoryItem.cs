/*
 * Adds its amount to the purse when picked up, and leaves the object where it is if the currency
 * is missing or not accepted.
 */
using Tavrel.Game.Core;

namespace Kestrin.Holdfast;

/// <summary>Money that lies about. It goes into the purse, never into a slot.</summary>
public sealed class CurrencyInventoryItem : InventoryItemBase, IPicksItselfUp
{
    public float amount { get; set; } = 1;
    public CurrencyDefinition? currency { get; set; }

    /// <summary>
    /// Fractions are cut off: an amount of 2.7 reads as 2.
    /// </summary>
    public override uint currentStackSize { get => (uint)amount; set => amount = value; }

    public override bool CanPickupItem() => currency != null && InventoryManager.CanAddCurrency(currency.ID, amount);

    public override bool PickupItem()
    {
        if (currency is null || !InventoryManager.AddCurrency(currency.ID, amount)) return false;
        // Saves the new total, not the amount found.
        if (currency == ItemManager.database.currencies[0]) GameManager.Instance?.SaveGold(InventoryManager.GetCurrencyCount(currency.ID));
        if (IsInstanceObject()) Object.Destroy();
        return true;
    }

    public override int Use() => Refused;
}
