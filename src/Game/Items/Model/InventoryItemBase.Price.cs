using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>What it is worth, and to whom.</summary>
public partial class InventoryItemBase
{
    private const string CapShop = "Probability CapShop", CreditShop = "Probability CreditShop";

    /// <summary>Whatever works longer is a stimulant.</summary>
    public const float MostSecondsToHeal = 10;

    public virtual float Coins => Decorator(ItemManager.database.Hero.statCoins)?.floatValue ?? 0;

    /// <summary>
    /// The health that a medicine gives back, at once and in the seconds after; 0 for anything else, even if eating it does some good.
    /// What a stimulant goes on giving doesn't count.
    /// </summary>
    public float Healing
    {
        get
        {
            if (category?.ID != (uint)ItemNameCategory.Heal) return 0;
            var hero = ItemManager.database.Hero;
            return Of(hero.statHP) + (SecondsToHeal > 0 ? Of(hero.statHealthRegenerator) : 0);
        }
    }

    /// <summary>In which a medicine does its work; 0 for what does it at once, and for a stimulant.</summary>
    public float SecondsToHeal => Of(ItemManager.database.Hero.statHealthRegeneratorDuration) is <= MostSecondsToHeal and var seconds ? seconds : 0;

    public virtual int ReputationCoins => (int)(Decorator("Reputation Coins")?.floatValue ?? 0);
    public virtual int RepairCount => (int)(Decorator("Repair Count")?.floatValue ?? 0);
    public virtual float ProbabilityCreditShop => Decorator(CreditShop)?.floatValue ?? 0;
    public virtual int CapCoins => CoinsValueCalculation(CapShop);
    public virtual int CreditCoins => CoinsValueCalculation(CreditShop) * 8;

    /// <summary>How often the cap shop has it in stock.</summary>
    public virtual float ProbabilityCapShop
    {
        get
        {
            var kind = (ItemNameCategory?)category?.ID;
            var sale = TimedSale.Current;
            if (sale is { Number: 3, IsTaskDone: true } or { Number: 4 } && kind == ItemNameCategory.Weapons && sale.Items != null)
                return sale.WeightOf(ID);
            if (Decorator(CapShop) is not { } decorator) return 0;
            if (sale is { Number: 2, IsTaskDone: true, Items: not null } or { Number: 5, Items: not null } && kind == ItemNameCategory.Heal)
                return sale.WeightOf(ID);
            if (sale is { Number: 6 } && kind == ItemNameCategory.Weapons && sale.Weapons.Contains(WeaponSubtype)) return sale.Weight;
            return decorator.floatValue;
        }
    }

    private float Of(StatDefinition? stat) => Decorator(stat)?.floatValue ?? 0;

    /// <param name="gate">The stat that puts it on offer at all; its value doesn't scale the price.</param>
    protected int CoinsValueCalculation(string gate)
    {
        var sale = TimedSale.Current;
        if (sale is { Number: >= 2 and <= 5 } && sale.Has(ID)) return sale is { Number: >= 4, IsTaskDone: true } ? sale.Discounted(Worth()) : Worth();
        if (!(Decorator(gate)?.floatValue > 0)) return 0;
        int worth = Worth();
        return gate == CapShop && sale is { IsTaskDone: true } && Reduces(sale) ? sale.Discounted(worth) : worth;
    }

    /// <summary>The first sale is for all that is sold for caps, the sixth for some kinds of weapons.</summary>
    private bool Reduces(TimedSale sale)
    {
        if (sale.Number != 6) return sale.Number == 1;
        return category?.ID == (uint)ItemNameCategory.Weapons && sale.Weapons.Contains(WeaponSubtype);
    }

    /// <summary>Of the whole stack, as worn as it is.</summary>
    internal int Worth()
    {
        float worth = currentStackSize * ((ItemNameCategory?)category?.ID switch
        {
            ItemNameCategory.Food or ItemNameCategory.CollectiveFood or ItemNameCategory.CookedFood
                or ItemNameCategory.Heal or ItemNameCategory.Trash => Coins * 5.5f,
            ItemNameCategory.Weapons => Coins * 12 * DurabilityPercentage,
            ItemNameCategory.Clothes => Coins * 10 * DurabilityPercentage,
            _ => Coins * 5.5f * DurabilityPercentage,
        });
        float rebate = ItemUser.Stats?.Get(ItemManager.database.Hero.communicationPerk_TradersPrices)?.currentValue ?? 0;
        if (rebate > 0) worth += worth * rebate / -100;
        return (int)worth;
    }
}
