using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>
/// Keeps the hero's stats and the game state in step: what is stored is shown in the stats, and what food, wounds and bad air do to the
/// stats is stored. It lives as long as the game, whether the bag is open or not.
/// </summary>
public sealed partial class InventoryWindow : Component
{
    private static readonly InstanceHolder<InventoryWindow> only = new();

    private StatsCollection? stats;
    private float radiation_save;

    public static InventoryWindow? Instance => only.Value;

    /// <summary>The stats that rules ask for by their meaning.</summary>
    public static HeroStatDefinitions Stats => ItemManager.database.Hero;

    /// <summary>The currency that mirrors the hero's gold.</summary>
    public static CurrencyDefinition? currencyGold => ItemManager.database.currencies.FirstOrDefault();

    public Player? player { get; private set; }

    private IHeroBody? Body => player.OrNone()?.Object.Get<IHeroBody>();

    protected override void Created()
    {
        if (only.Claim(this)) JoinWindows();
        else Destroy();
    }

    protected override void Started() => StartRoutine(Connect());

    protected override void Frame()
    {
        CountBoostersDown();
        if (Controls.WasPressed(GameKeys.Bag) && (window.isVisible || MayOpenByKey)) Toggle();
    }

    protected override void Destroyed()
    {
        if (GameManager.Instance is { } game) game.HeroValueChange -= ValueStored;
    }

    /// <summary>The hero and the game state come in any order.</summary>
    private IEnumerator<Wait> Connect()
    {
        while (GameManager.Instance == null || PlayerManager.instance?.currentPlayer?.inventoryPlayer is not { isInitialized: true })
            yield return Wait.Frame;
        yield return Wait.Frame; // until then the game state has read what is stored
        var game = GameManager.Instance!;
        player = PlayerManager.instance!.currentPlayer!;
        stats = player.inventoryPlayer!.stats;
        if (stats.Get(Stats.statHP) is { } health)
        {
            game.HealthMaximum = () => health.currentMaxValue;
            if (game.isFirstHP && game.HP > 100)
            {
                game.isFirstHP = false;
                health.SetMaxValueRaw(game.HP, andIncreaseCurrentValue: false, fireEvents: false);
            }
        }
        Follow(Stats.statEnergy, stat => game.Energy = stat.currentValue);
        Follow(Stats.statRadiation, RadiationChanged);
        Follow(Stats.statHunger, HungerChanged);
        Follow(Stats.statWater, WaterChanged);
        foreach (var booster in boosters)
            if (!booster.isCountedElsewhere) Follow(booster.strengthStat, stat => BoosterChanged(booster, stat));

        radiation_save = game.radiation;
        SetGold(game.gold);
        SetHP(game.HP);
        SetLVL(game.LVL);
        SetExperience(game.Experience);
        SetEnergy(game.Energy, fireEvents: false);
        SetRadiation(game.radiation, fireEvents: false);
        SetHunger(game.hunger);
        SetWater(game.water);
        RestartTinctureTimers();
        game.HeroValueChange += ValueStored;
        EventManager.TriggerEvent("ChangeCountBlueprintsNotLearning");
    }

    private void Follow(StatDefinition? definition, Action<Stat> changed)
    {
        if (stats!.Get(definition) is { } stat) stat.OnValueChanged += changed;
    }

    // ---- From the game state to the stats ----

    /// <summary>The purse holds exactly the hero's gold.</summary>
    public void SetGold(float gold)
    {
        if (currencyGold is not { } currency) return;
        InventoryManager.RemoveCurrency(currency.ID, InventoryManager.GetCurrencyCount(currency.ID));
        InventoryManager.AddCurrency(currency.ID, gold);
    }

    public void SetHP(float value, bool fireEvents = true) => Set(Stats.statHP, value, fireEvents);
    public void SetLVL(float value, bool fireEvents = true) => Set(Stats.statLVL, value, fireEvents);
    public void SetExperience(float value, bool fireEvents = true) => Set(Stats.statExperience, value, fireEvents);
    public void SetEnergy(float value, bool fireEvents = true) => Set(Stats.statEnergy, value, fireEvents);
    public void SetHunger(float value, bool fireEvents = true) => Set(Stats.statHunger, value, fireEvents);
    public void SetWater(float value, bool fireEvents = true) => Set(Stats.statWater, value, fireEvents);
    public void SetRadiation(float value, bool fireEvents = true) => Set(Stats.statRadiation, value, fireEvents);

    private void Set(StatDefinition? definition, float value, bool fireEvents) => stats?.Get(definition)?.SetCurrentValueRaw(value, fireEvents);

    private void ValueStored(HeroValue kind, float value, bool fireEvents)
    {
        switch (kind)
        {
            case HeroValue.Gold: SetGold(value); break;
            case HeroValue.HP: SetHP(value, fireEvents); break;
            case HeroValue.LVL: SetLVL(value, fireEvents); break;
            case HeroValue.Experience: SetExperience(value, fireEvents); break;
            case HeroValue.Energy: SetEnergy(value, fireEvents); break;
            case HeroValue.Radiation: SetRadiation(value, fireEvents); break;
            case HeroValue.Hunger: SetHunger(value, fireEvents); break;
            case HeroValue.Water: SetWater(value, fireEvents); break;
        }
    }

    // ---- From the stats to the game state ----

    private void RadiationChanged(Stat stat)
    {
        float now = Math.Max(0, stat.currentValue);
        GameManager.Instance?.SaveRadiation(now, fireEvents: stat.currentValue < 0);
        if (now > radiation_save) Suffer((int)(now - radiation_save));
        radiation_save = now;
    }

    private void HungerChanged(Stat stat)
    {
        if (GameManager.Instance is not { } game) return;
        bool isStarving = stat.currentValue < 0;
        game.SaveHunger(Math.Max(0, stat.currentValue), fireEvents: isStarving);
        if (isStarving) Suffer(game.water <= 0 ? 2 : 1);
    }

    /// <summary>Who is hungry as well is hurt by the hunger alone, twice.</summary>
    private void WaterChanged(Stat stat)
    {
        if (GameManager.Instance is not { } game) return;
        bool isParched = stat.currentValue < 0;
        game.SaveWater(Math.Max(0, stat.currentValue), fireEvents: isParched);
        if (isParched && game.hunger > 0) Suffer(1);
    }

    private void Suffer(int damage)
    {
        if (damage > 0) Body?.Suffer(damage);
    }
}
