using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>One dose at work.</summary>
public sealed class HPData
{
    /// <summary>What the dose still has to give.</summary>
    public float HP;

    /// <summary>How much of that it gives at each tick.</summary>
    public float increment;

    /// <summary>The date of its last tick, or of its start.</summary>
    public long dat;

    /// <summary>The same in the game's own time, which stands still in a pause.</summary>
    public double tickedAt;
    public DelayedCall? regenerator;
}

/// <summary>
/// Gives health and energy back bit by bit, one dose of each item at a time. It also applies two perks: health that comes back at home, and a higher
/// maximum.
/// </summary>
public sealed partial class HPManager : Component, IRegenerators
{
    /// <summary>Seconds between two ticks of energy. All else ticks once a second.</summary>
    public const float CHANGE_INTERVAL = 30;

    private const float BaseHealth = 100, Soon = 6;

    private static readonly InstanceHolder<HPManager> only = new();

    private readonly Dictionary<uint, HPData> healthRegenerator = [], energyRegenerator = [], radiationRegenerator = [];
    private DelayedCall? homeHealthRecovery;
    private StatsCollection? stats;

    public static HPManager? Instance => only.Value;

    /// <summary>The hero's stats hold what was stored, and the stored doses are running again.</summary>
    public bool objectWasLoader { get; private set; }

    /// <summary>2 while he sits.</summary>
    public float sittingMultiplier = 1;

    /// <summary>What all doses still have to give, and how long the slowest takes for it.</summary>
    public (float Health, float Seconds) HealthToCome
    {
        get
        {
            float health = 0f;
            float seconds = 0f;
            foreach (var dose in healthRegenerator.Values)
            {
                health = health + dose.HP;
                seconds = MathF.Max(seconds, dose.HP / dose.increment);
            }
            return (health, seconds);
        }
    }

    /// <summary>What they give within the next few seconds.</summary>
    public float HealthSoon
    {
        get
        {
            float health = 0f;
            foreach (var dose in healthRegenerator.Values) health = health + MathF.Min(dose.HP, dose.increment * Soon);
            return health;
        }
    }

    private static HeroStatDefinitions Known => ItemManager.database.Hero;
    private static bool IsHeroDead => PlayerMovementController.Instance is { IsDead: true };

    protected override void Created() => only.Keep(this);

    protected override void Started() => StartRoutine(Connect());

    protected override void SwitchedOn() => Scenes.ActiveChanged += SceneChanged;

    protected override void SwitchedOff() => Scenes.ActiveChanged -= SceneChanged;

    public bool EnableHealthRegenerator(uint itemID) => healthRegenerator.ContainsKey(itemID);
    public bool EnableEnergyRegenerator(uint itemID) => energyRegenerator.ContainsKey(itemID);
    public bool EnableRadiationRegenerator(uint itemID) => radiationRegenerator.ContainsKey(itemID);

    public float SecondsOfHealth(uint itemID)
    {
        if (!healthRegenerator.TryGetValue(itemID, out var dose)) return 0;
        float sinceTick = (float)(GameTime.Now - dose.tickedAt);
        return MathF.Max(dose.HP / dose.increment - sinceTick, 0.01f); // it ends with its last tick
    }

    public void StartHealthRegenerator(uint itemID, float health, float duration)
    {
        if (duration > 0 && health > 0 && !EnableHealthRegenerator(itemID)) RunHealth(itemID, health, health / duration);
        Save();
    }

    public void StartEnergyRegenerator(uint itemID, float energy, float duration)
    {
        if (duration > 0 && energy > 0 && !EnableEnergyRegenerator(itemID)) RunEnergy(itemID, energy, energy / (duration / CHANGE_INTERVAL));
        Save();
    }

    /// <summary>Changes the radiation by so much each second, until it is stopped.</summary>
    public void StartRadiationRegenerator(uint itemID, float recoveryPerSecond)
    {
        if (recoveryPerSecond == 0 || EnableRadiationRegenerator(itemID)) return;
        radiationRegenerator[itemID] = new() { regenerator = Every(1, () => Give(Known.statRadiation, recoveryPerSecond)) };
    }

    public void StopRadiationRegenerator(uint itemID) => End(radiationRegenerator, itemID);

    /// <summary>At home he gains as many points of health a minute as the perk says.</summary>
    public void HomeHealthRecovery(Stat? stat = null)
    {
        homeHealthRecovery?.Cancel();
        float perMinute = (stats?.Get(Known.survivalPerk_HomeHealthRecovery)?.currentValue ?? 0) * sittingMultiplier;
        homeHealthRecovery = perMinute > 0 && Scenes.Active.Name == "Home" ? Every(60 / perMinute, () => Give(Known.statHP, 1)) : null;
    }

    public void MaximumHitpointsIncrease(Stat stat) =>
        stats?.Get(Known.statHP)?.SetMaxValueRaw(BaseHealth + MathF.Round(stat.currentValue), andIncreaseCurrentValue: false);

    /// <summary>A dose writes its numbers into two of the hero's stats. They mean nothing there, so they are set back to 0.</summary>
    public void HealthRegenerator(Stat stat)
    {
        if (stat.currentValue <= 0) return;
        stat.SetCurrentValueRaw(0);
        stats?.Get(Known.statHealthRegeneratorDuration)?.SetCurrentValueRaw(0);
    }

    /// <summary>A change of the health stat is stored, so nothing may touch it before it holds what was stored last.</summary>
    private IEnumerator<Wait> Connect()
    {
        while (HeroStats.Instance is not { IsConnected: true }) yield return Wait.Frame;
        stats = ItemUser.Stats!;
        stats.Get(Known.survivalPerk_HomeHealthRecovery)?.OnValueChanged += HomeHealthRecovery;
        stats.Get(Known.endurancePerk_MaximumHitpointsIncrease)?.OnValueChanged += MaximumHitpointsIncrease;
        stats.Get(Known.statHealthRegenerator)?.OnValueChanged += HealthRegenerator;
        Load();
    }

    private void SceneChanged(Scene from, Scene to) => HomeHealthRecovery();

    private void RunHealth(uint itemID, float amount, float increment) => Run(healthRegenerator, itemID, amount, increment, 1, Known.statHP);

    private void RunEnergy(uint itemID, float amount, float increment) =>
        Run(energyRegenerator, itemID, amount, increment, CHANGE_INTERVAL, Known.statEnergy);

    private void Run(Dictionary<uint, HPData> doses, uint itemID, float amount, float increment, float interval, StatDefinition? stat)
    {
        End(doses, itemID);
        var dose = doses[itemID] = new() { HP = amount, increment = increment, dat = GameManager.CurrentDate, tickedAt = GameTime.Now };
        dose.regenerator = Every(interval, () =>
        {
            float left = dose.HP - increment;
            if (stat == Known.statHP) Heal(MathF.Round(dose.HP) - MathF.Round(left)); // his health knows whole points only
            else Give(stat, increment);
            dose.HP = left;
            dose.dat = GameManager.CurrentDate;
            dose.tickedAt = GameTime.Now;
            if (MathF.Round(dose.HP) < 1 || IsHeroDead) End(doses, itemID);
            Save();
        });
    }

    /// <summary>Radiation keeps its share from what works slowly, too.</summary>
    private void Heal(float amount)
    {
        float room = GameManager.Instance is { } game ? MathF.Floor(game.MostAfterEating) - game.HP : 0;
        if (room > 0) Give(Known.statHP, MathF.Min(amount, room));
    }

    private void Give(StatDefinition? stat, float amount)
    {
        if (!IsHeroDead) stats?.Get(stat)?.ChangeCurrentValueRaw(amount);
    }

    private static void End(Dictionary<uint, HPData> doses, uint itemID)
    {
        if (doses.Remove(itemID, out var dose)) dose.regenerator?.Cancel();
    }
}
