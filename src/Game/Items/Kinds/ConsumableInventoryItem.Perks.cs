/*
 * Works out what one use of the item does to this hero and applies it. EffectsOn copies the item's
 * stats, leaves out those of running boosters and changes the rest by his perks. GivesHim reads
 * one value from that result and NotifyItemUsed applies it whole, so what is told and what is done
 * agree.
 */
using Tavrel.Game.Items;
using Tavrel.Game.Hero;

namespace Kestrin.Holdfast;

/// <summary>What the item does to the hero, with what he has learned about living off the land.</summary>
public sealed partial class ConsumableInventoryItem
{
    /// <summary>
    /// Each list belongs to one perk. No item is in two of them, so at most one of these three
    /// bonuses applies.
    /// </summary>
    private static readonly ItemName[]
        fruits = [ItemName.Food_Bananas, ItemName.Food_Oranges, ItemName.Food_Pineapple, ItemName.Food_Coconut],
        drinks = [ItemName.Food_WaterBottle, ItemName.Food_CoconutMilk, ItemName.Food_SodaBottle, ItemName.Food_OrangeJuice, ItemName.Food_Beer,
            ItemName.Food_PineappleJuice, ItemName.Food_RumBottle, ItemName.Food_Cocoa],
        tins = [ItemName.Food_CannedFish, ItemName.Food_CannedMeat];

    /// <summary>What raw meat does to those who know how to choose it.</summary>
    public float perk_FreshMeatHealthRecovery1_HP { get; set; } = 7;
    public float perk_FreshMeatHealthRecovery1_Hunger { get; set; } = 5;
    public float perk_FreshMeatHealthRecovery1_Water { get; set; } = 5;
    /// <summary>
    /// Like the three above, it replaces the item's own value, and only if the item has that stat
    /// at all.
    /// </summary>
    public float perk_FreshMeatHealthRecovery1_Radiation { get; set; } = 3;

    /// <summary>How much of that it gives this hero. What stands on the item is for anybody.</summary>
    public float GivesHim(StatDefinition stat) =>
        (ItemUser.Stats is { } hero ? Array.Find(EffectsOn(hero), effect => effect.stat?.ID == stat.ID) : Effect(stat))?.floatValue ?? 0;

    public override void NotifyItemUsed(uint amount, bool alsoNotifyCollection)
    {
        base.NotifyItemUsed(amount, alsoNotifyCollection);
        if (ItemUser.Stats is { } hero) hero.SetAll(EffectsOn(hero), 1);
    }

    /// <summary>Copies: the item keeps the values that stand on it. A stimulant that is at work doesn't add up with another.</summary>
    private StatDecorator[] EffectsOn(StatsCollection hero)
    {
        var known = ItemManager.database.Hero;
        // Without HeroStats nothing counts as running, and no stat is left out.
        var running = HeroStats.Instance?.Boosters.Where(booster => booster.isRunning).Select(booster => booster.strengthStat).ToArray() ?? [];
        StatDecorator[] effects = [.. stats.Where(decorator => !running.Contains(decorator.stat)).Select(decorator => new StatDecorator(decorator))];
        var name = (ItemName)ID;
        // The hunger bonus is reckoned from this value, not from one that another perk has raised.
        // A tin that counts as food, with hunger 30, tin perk 10 and recovery 20, gives 30 × 1.1 +
        // 30 × 0.2 = 39.
        float eatenHunger = Effect(known.statHunger)?.floatValue ?? 0;

        if (fruits.Contains(name) && Perk(known.survivalPerk_FruitsEfficiency) is > 0 and var fruit) Change(known.statHP, value => value + fruit);
        if (drinks.Contains(name) && Perk(known.survivalPerk_DrinkEfficiency) is > 0 and var drink)
            Change(known.statWater, value => value * (1 + drink / 100));
        if (tins.Contains(name) && Perk(known.survivalPerk_CannedFoodEfficiencyIncrease) is > 0 and var tin)
            foreach (var stat in new[] { known.statHP, known.statHunger, known.statWater }) Change(stat, value => value * (1 + tin / 100));
        // Having the perk is enough; its size doesn't matter here.
        if (name == ItemName.Food_RawMeat && Perk(known.survivalPerk_FreshMeatHealthRecovery) > 0)
        {
            Change(known.statHP, _ => perk_FreshMeatHealthRecovery1_HP);
            // The new value is also noted as eaten, so a recovery of 20 makes 5 + 5 × 0.2 = 6.
            Change(known.statHunger, _ => eatenHunger = perk_FreshMeatHealthRecovery1_Hunger);
            Change(known.statWater, _ => perk_FreshMeatHealthRecovery1_Water);
            Change(known.statRadiation, _ => perk_FreshMeatHealthRecovery1_Radiation);
        }
        if (IsFood && Perk(known.survivalPerk_HungerRecovery) is > 0 and var recovery)
            Change(known.statHunger, value => value + eatenHunger * recovery / 100);
        return effects;

        float Perk(StatDefinition? perk) => hero.Get(perk)?.currentValue ?? 0;

        void Change(StatDefinition? stat, Func<float, float> change)
        {
            // A stat that the item lacks, or that was left out above, isn't added. The value is
            // text, so the culture is fixed to keep a decimal point everywhere.
            if (stat != null && Array.Find(effects, effect => effect.stat?.ID == stat.ID) is { } effect)
                effect.value = change(effect.floatValue).ToString(System.Globalization.CultureInfo.InvariantCulture);
        }
    }
}
