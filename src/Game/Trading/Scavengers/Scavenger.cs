using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

public enum ScavengerRow { Closed, Open, Used }

/// <summary>The books of one of the two who buy from the hero: the state of his three rows, and how much he can still pay.</summary>
public sealed class Scavenger(bool isCapCoins)
{
    public const int Rows = 3;

    /// <summary>With no more than this left, the period begins after which the allowance is full again.</summary>
    private const int LowAllowance = 50;
    private const float TrashCoins = 0.2f;

    public bool IsCapCoins => isCapCoins;

    public int AllowanceLeft => PlayerPrefsExtend.GetInt(SumKey, limitData);
    public long SecondsToRefill => Math.Max(0, PeriodStart + Interval - GameManager.CurrentDate);
    public long SecondsToDeparture =>
        Math.Max(0, PlayerPrefsExtend.GetDate(isCapCoins ? "SaltyWitchDeathTime" : "LarsonShopDeathTime") - GameManager.CurrentDate);

    private static GameManager Game => GameManager.Instance!;
    private static InventoryMain Settings => InventoryMain.Instance!;

    private string SumKey => isCapCoins ? "ScavengerCapSum" : "ScavengerCreditSum";
    private string TimeKey => isCapCoins ? "ScavengerCapTime" : "ScavengerCreditTime";
    private long PeriodStart => PlayerPrefsExtend.GetDate(TimeKey);
    private int Interval => isCapCoins ? Settings.SCAVENGER_TIME_INTERVAL : Settings.CREDIT_SCAVENGER_TIME_INTERVAL;
    private TimedSale? Sale => isCapCoins && TimedSale.Current is { Number: ShareManager.ScavengerSale, IsTaskDone: true } sale ? sale : null;
    private int limitData
    {
        get
        {
            if (Sale is { Weight: not 0 } sale) return sale.Weight;
            if (isCapCoins) return Settings.SCAVENGER_CAP_LIMIT;
            return Settings.SCAVENGER_CREDIT_LIMIT;
        }
    }

    /// <summary>Whether a scavenger buys the item: he takes nothing that a task needs, and no home furniture.</summary>
    public static bool Takes(InventoryItemBase item) => !item.isUniqueQuestItem && item.category?.ID != (uint)ItemNameCategory.HomeFurniture;

    public static float GetKoef(InventoryItemBase item) => (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Weapons => item.rarity?.ID switch { 2 => 2.1f, 3 or 4 or 5 => 4.2f, 9 => 4.9f, _ => 0.7f },
        ItemNameCategory.Clothes => Math.Max(1, item.rarity?.ID ?? 0),
        ItemNameCategory.Resources => 0.6f,
        ItemNameCategory.Heal => 0.2f,
        _ => 1,
    };

    /// <summary>What he pays for the whole stack. What doesn't wear counts as new.</summary>
    public static float GetCoins(InventoryItemBase item) => (item.category?.ID == (uint)ItemNameCategory.Trash ? TrashCoins : item.Coins)
        * GetKoef(item) * item.DurabilityPercentage * item.currentStackSize;

    /// <param name="line">From 1.</param>
    public ScavengerRow this[int line]
    {
        get => (ScavengerRow)Stored(line) is var state && state == ScavengerRow.Closed && Sale != null ? ScavengerRow.Open : state;
        set
        {
            Stored(line) = (int)value;
            Game.SaveScavenger(isCapCoins ? 0 : 1);
        }
    }

    /// <returns>Whether the allowance has just been refilled.</returns>
    public bool CheckPeriod()
    {
        long now = GameManager.CurrentDate;
        if (now < PeriodStart) PlayerPrefsExtend.SetDate(TimeKey, now);
        if (PeriodStart == 0 || now - PeriodStart <= Interval) return false;
        Refill();
        return true;
    }

    public void Refill()
    {
        PlayerPrefsExtend.SetDate(TimeKey, 0);
        PlayerPrefsExtend.SetInt(SumKey, limitData);
    }

    public void Pay(int amount)
    {
        if (isCapCoins) Game.Cap += amount;
        else Game.Credit += amount;
        PlayerPrefsExtend.SetInt(SumKey, AllowanceLeft - amount);
        if (AllowanceLeft <= LowAllowance && PeriodStart == 0) PlayerPrefsExtend.SetDate(TimeKey, GameManager.CurrentDate);
    }

    private ref int Stored(int line)
    {
        switch (line)
        {
            case 1: return ref isCapCoins ? ref Game.scavengerLine1 : ref Game.creditScavengerLine1;
            case 2: return ref isCapCoins ? ref Game.scavengerLine2 : ref Game.creditScavengerLine2;
            default: return ref isCapCoins ? ref Game.scavengerLine3 : ref Game.creditScavengerLine3;
        }
    }
}
