using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Stimulants and their time.</summary>
public sealed partial class InventoryWindow
{
    private readonly Booster[] boosters = Booster.All(Stats);

    public IReadOnlyList<Booster> Boosters => boosters;

    private static BoosterMenu? Menu => BoosterMenu.Instance;

    /// <summary>What is stored of the boosters goes to the hero's stats.</summary>
    public void SetBoosterStats()
    {
        if (GameManager.Instance == null) return;
        foreach (var booster in boosters) if (!booster.isCountedElsewhere) Set(booster.strengthStat, booster.strength, fireEvents: true);
    }

    /// <summary>What is left of each, by the date until which it lasts.</summary>
    public void RestartTinctureTimers()
    {
        foreach (var booster in boosters)
        {
            booster.totalTime = booster.date - GameManager.CurrentDate;
            if (booster.totalTime < 1) booster.End();
            else booster.isCounting = true;
        }
        SetBoosterStats();
    }

    /// <summary>Whoever strikes or shoots is seen.</summary>
    public void StopInvisibleGenomTimer() => End(boosters[(int)BoosterKind.Invisibility]);

    /// <summary>It has become stronger.</summary>
    public void Renew(Booster booster)
    {
        Menu?.Up(booster);
        SetBoosterStats();
    }

    /// <summary>One that runs already is not started anew.</summary>
    private void BoosterChanged(Booster booster, Stat stat)
    {
        if (booster.isRunning || stat.currentValue <= 0) return;
        booster.strength = stat.currentValue;
        Set(booster.durationStat, 0, fireEvents: false);
        booster.date = GameManager.CurrentDate + (int)booster.totalTime;
        booster.isCounting = true;
        Menu?.Up(booster);
    }

    private void CountBoostersDown()
    {
        foreach (var booster in boosters)
        {
            if (!booster.isCounting || booster.isCountedElsewhere) continue;
            booster.totalTime -= GameTime.Delta;
            if (booster.totalTime > 0) Menu?.TinctureTimer(booster, booster.totalTime);
            else End(booster);
        }
    }

    private void End(Booster booster)
    {
        booster.End();
        Set(booster.strengthStat, 0, fireEvents: true);
        Menu?.Hide(booster);
    }
}
