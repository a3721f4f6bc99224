using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>
/// Keeps the hero's stats and the game state alike. The values are the game state's. Food, doses, clothes and bad air change his stats, and
/// from there the change is handed to the game state. It lives as long as the game.
/// </summary>
public sealed partial class HeroStats : Component
{
    private static readonly InstanceHolder<HeroStats> only = new();

    private StatsCollection? stats;
    private float shownMaximum;

    public static HeroStats? Instance => only.Value;

    /// <summary>The stats hold what is stored; until then they are those of a new hero.</summary>
    public bool IsConnected => stats != null;

    /// <summary>The currency in his bag that mirrors his gold.</summary>
    private static CurrencyDefinition? currencyGold => ItemManager.database.currencies.FirstOrDefault();

    private static HeroStatDefinitions Stats => ItemManager.database.Hero;

    protected override void Created()
    {
        if (!only.Claim(this)) Destroy();
    }

    protected override void Started() => StartRoutine(Connect());

    protected override void Frame() => CountBoostersDown();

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
        stats = PlayerManager.instance!.currentPlayer!.inventoryPlayer!.stats;
        if (stats.Get(Stats.statHP) is { } health)
        {
            game.HealthMaximum = () => health.currentMaxValue;
            if (game.isFirstHP && game.HP > 100)
            {
                game.isFirstHP = false;
                health.SetMaxValueRaw(game.HP + game.radiation, andIncreaseCurrentValue: false, fireEvents: false); // it lowers the ceiling
            }
            health.OnValueChanged += HealthChanged;
        }
        FollowNeeds(game);
        FollowBoosters();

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

    /// <summary>The health itself is followed by his body, <see cref="PlayerMainCharacterController.StatHPChanged"/>.</summary>
    private void HealthChanged(Stat health)
    {
        if (shownMaximum == health.currentMaxValue) return;
        shownMaximum = health.currentMaxValue;
        GameManager.Instance?.AnnounceMaximum();
    }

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
}
