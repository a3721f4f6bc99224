using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>Stimulants and their time.</summary>
public sealed partial class HeroStats
{
    /// <summary>One has been started, has become stronger or is over.</summary>
    public event Action<Booster>? BoosterChanged;

    /// <summary>By <see cref="BoosterKind"/>.</summary>
    public Booster[] Boosters { get; } = Booster.All(Stats);

    /// <summary>What is stored of the boosters goes to the hero's stats.</summary>
    public void SetBoosterStats()
    {
        if (GameManager.Instance == null) return;
        foreach (var booster in Boosters)
            if (!booster.isCountedElsewhere) Set(booster.strengthStat, booster.strength, fireEvents: true);
    }

    /// <summary>What is left of each, by the date until which it lasts.</summary>
    public void RestartTinctureTimers()
    {
        foreach (var booster in Boosters)
        {
            booster.totalTime = booster.date - GameManager.CurrentDate;
            if (booster.totalTime < 1) booster.End();
            else booster.isCounting = true;
        }
        SetBoosterStats();
    }

    /// <summary>Ends invisibility: the hero has struck or shot.</summary>
    public void StopInvisibleGenomTimer() => End(Boosters[(int)BoosterKind.Invisibility]);

    /// <summary>A stronger dose works on for the time that was left of the weaker one.</summary>
    public void Strengthen(Booster booster, float strength)
    {
        booster.strength = strength;
        BoosterChanged?.Invoke(booster);
        SetBoosterStats();
    }

    private void FollowBoosters()
    {
        foreach (var booster in Boosters)
            if (!booster.isCountedElsewhere) Follow(booster.strengthStat, stat => StartBooster(booster, stat));
    }

    /// <summary>One that runs already is not started anew.</summary>
    private void StartBooster(Booster booster, Stat stat)
    {
        if (booster.isRunning || stat.currentValue <= 0) return;
        booster.strength = stat.currentValue;
        Set(booster.durationStat, 0, fireEvents: false);
        booster.date = GameManager.CurrentDate + (int)booster.totalTime;
        booster.isCounting = true;
        BoosterChanged?.Invoke(booster);
    }

    private void CountBoostersDown()
    {
        foreach (var booster in Boosters)
        {
            if (!booster.isCounting || booster.isCountedElsewhere) continue;
            booster.totalTime -= GameTime.Delta;
            if (booster.totalTime <= 0) End(booster);
        }
    }

    private void End(Booster booster)
    {
        booster.End();
        Set(booster.strengthStat, 0, fireEvents: true);
        BoosterChanged?.Invoke(booster);
    }
}
