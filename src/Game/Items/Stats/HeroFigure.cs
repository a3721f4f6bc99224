using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Items;

/// <summary>A number of an item as windows show it: what it does in the hero's hand or stomach, so that card, sheet and outcome agree.</summary>
public readonly record struct HeroFigure(float Amount)
{
    public string Text => Amount.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>None for stats that mean the same for everybody.</summary>
    public static HeroFigure? Of(InventoryItemBase item, StatDefinition? stat)
    {
        if (item.Decorator(stat) is not { } own) return null;
        return item switch
        {
            ConsumableInventoryItem meal when !own.isFactor => OfMeal(meal, stat!),
            EquippableInventoryItem { equipmentType.equipmentName: EquipmentName.Weapon } => OfWeapon(item, stat!),
            _ => null,
        };
    }

    private static HeroFigure? OfMeal(ConsumableInventoryItem meal, StatDefinition stat)
    {
        var stats = ItemManager.database.Hero;
        bool depends = stat == stats.statHP || stat == stats.statHunger || stat == stats.statWater || stat == stats.statRadiation;
        return depends && meal.EffectOnHero(stat) is { } amount ? new(MathF.Round(amount, 1)) : null;
    }

    private static HeroFigure? OfWeapon(InventoryItemBase weapon, StatDefinition stat)
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return null;
        var stats = ItemManager.database.Hero;
        var held = hero.InHand(weapon);
        if (stat == stats.statDamage) return new(held.Damage);
        if (stat == stats.statStealthDamage) return new(held.StealthDamage);
        if (stat == stats.statAttackSpeed) return new(held.AttackSpeed);
        return stat == stats.statAttackRange ? new(held.Range) : null;
    }
}
