using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>
/// The boosts that are at work, a row for each. Folded, a row keeps its sign and its time; unfolded, it says what it does.
/// It is only there while one runs, and keeps nothing: all is read from the game state.
/// </summary>
public sealed class BoosterMenu : Component
{
    private static readonly InstanceHolder<BoosterMenu> only = new();

    private (float Health, float Seconds) healing;

    /// <summary>What is seen of it: the rows and the button.</summary>
    public SceneObject menu = null!;
    public Button button = null!;

    /// <summary>By <see cref="BoosterKind"/>.</summary>
    public TinctureItem[] tinctures = [];
    public XpItem xpBooster = null!;

    public static BoosterMenu? Instance => only.Value;

    private static HeroStats? Hero => HeroStats.Instance;

    public bool open { get; private set; }

    private IEnumerable<BoosterRow> allBoosters => [xpBooster, .. tinctures];

    public void SwitchMenu()
    {
        open = !open;
        button.Term = open ? "Hud/FoldUp" : "Hud/Unfold";
        foreach (var row in allBoosters) row.IsOpen = open;
    }

    public void ShowMenu() => menu.SetActive(allBoosters.Any(row => row.Object.IsActiveSelf));

    public void CheckBoosters()
    {
        ShowMenu();
        CheckXpBooster();
        UpDamageColdWeapons();
        UpResistanceDamage();
        UpInvisibleGenom();
        UpHealthRegenerator();
        UpSpeedAccelerator();
        UpEnergyRecovery();
        UpUnarmedDamage();
        Hero?.RestartTinctureTimers();
    }

    public void UpResistanceDamage() => Up(BoosterKind.DamageResistance);
    public void UpDamageColdWeapons() => Up(BoosterKind.MeleeDamage);
    public void UpInvisibleGenom() => Up(BoosterKind.Invisibility);
    public void UpSpeedAccelerator() => Up(BoosterKind.Speed);
    public void UpUnarmedDamage() => Up(BoosterKind.UnarmedDamage);
    public void UpEnergyRecovery() => Up(BoosterKind.EnergyRecovery);

    /// <summary>
    /// Healing has no date: it runs dose by dose, and only while the game does. The row tells how much of him is still to mend.
    /// A bandage has done its work too soon for one.
    /// </summary>
    public void UpHealthRegenerator()
    {
        var toCome = HPManager.Instance?.HealthToCome ?? default;
        if (toCome == healing || Hero is not { } hero || GameManager.Instance is not { } game) return;
        healing = toCome;
        var booster = hero.Boosters[(int)BoosterKind.HealthRegenerator];
        bool isLong = toCome.Seconds > InventoryItemBase.MostSecondsToHeal || tinctures[(int)booster.kind].IsActive;
        if (toCome.Health > 0 && isLong) OnTincture(booster, MathF.Round(100 * toCome.Health / game.GetMaxHP()), toCome.Seconds);
        else Hide(booster);
    }

    public void CheckXpBooster()
    {
        if (GameManager.Instance is not { } game || game.ExperienceTime <= TrustedClock.Now) return;
        xpBooster.ShowBooster();
        ShowMenu();
    }

    /// <summary>Shows a booster that was started, or that has taken the place of a weaker one.</summary>
    public void Up(Booster booster)
    {
        int remaining = (int)(booster.date - GameManager.CurrentDate);
        if (remaining >= 1) OnTincture(booster, booster.strength, remaining);
    }

    public void TinctureTimer(Booster booster, float totalSeconds) => tinctures[(int)booster.kind].TinctureTimer(totalSeconds);

    public void Hide(Booster booster)
    {
        tinctures[(int)booster.kind].Object.SetActive(false);
        ShowMenu();
    }

    protected override void Created()
    {
        only.Value = this;
        button.Clicked += SwitchMenu;
    }

    protected override void Started() => Hero?.BoosterChanged += BoosterChanged;

    protected override void Destroyed() => Hero?.BoosterChanged -= BoosterChanged;

    protected override void Frame()
    {
        UpHealthRegenerator();
        foreach (var booster in Hero?.Boosters ?? [])
            if (booster.isCounting && !booster.isCountedElsewhere) TinctureTimer(booster, booster.totalTime);
        if (!menu.IsActiveSelf && !Controls.IsInWindow && Controls.WasPressed(GameKeys.Boosters)) Status.Instance?.AddQuestMessage("Hud/NoBoosters");
    }

    private void Up(BoosterKind kind)
    {
        if (Hero is { } hero) Up(hero.Boosters[(int)kind]);
    }

    private void BoosterChanged(Booster booster)
    {
        if (booster.isRunning) Up(booster);
        else Hide(booster);
    }

    private void OnTincture(Booster booster, float parameter, float time)
    {
        tinctures[(int)booster.kind].Show(booster, parameter, time);
        ShowMenu();
    }
}
