using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>A number of a weapon as windows show it: what it does in the hero's hand, so that card, sheet and blow agree.</summary>
public readonly record struct HeldFigure(float Amount)
{
    public string Text => Amount.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>None for what is no weapon, and for stats that are the same in every hand.</summary>
    public static HeldFigure? Of(InventoryItemBase item, StatDefinition? stat)
    {
        if (item is not EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon }) return null;
        if (item.Decorator(stat) is null || PlayerMainCharacterController.Instance is not { } hero) return null;
        var stats = ItemManager.database.Hero;
        var held = hero.InHand(item);
        if (stat == stats.statDamage) return new(held.Damage);
        if (stat == stats.statStealthDamage) return new(held.StealthDamage);
        if (stat == stats.statAttackSpeed) return new(held.AttackSpeed);
        return stat == stats.statAttackRange ? new(held.Range) : null;
    }
}
