/*
 * Overrides the change that the base makes on entering, staying and leaving, so a listed helmet
 * stops the radiation amount, sound and effect together, while OnEnter, OnStay and OnExit are
 * still raised.
 */
using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>An area whose radiation doesn't get through certain helmets.</summary>
public sealed class AreaStatAffectorExtention : AreaStatAffector
{
    public ItemName[] excludEquippableItems = [];

    public override void ChangeStat(Stat stat, Collider collider, float amount)
    {
        bool isShielded = stat.definition == ItemManager.database.Hero.statRadiation
            && InventoryManager.GetCurrentEquippableItem(EquipmentName.Head) is { } helmet && excludEquippableItems.Contains((ItemName)helmet.ID);
        if (!isShielded) base.ChangeStat(stat, collider, amount);
    }
}
