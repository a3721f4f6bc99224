using Kestrin.General;

namespace Kestrin.Holdfast;

/// <summary>Three things that the hero can learn, and a good chair at home, make hunger and thirst come more slowly.</summary>
public partial class AreaStatAffector
{
    private const string Home = "Home";

    /// <summary>Seconds that each perk adds at present. Each takes back its own before it adds anew.</summary>
    private readonly Dictionary<StatDefinition, float> added = [];
    private StatsCollection? hero;

    /// <summary>As it was built.</summary>
    public float onStayChangeIntervalBase { get; private set; }

    private bool IsHunger => stat != null && stat.ID == ItemManager.database.Hero.statHunger?.ID;
    private bool IsWater => stat != null && stat.ID == ItemManager.database.Hero.statWater?.ID;

    public void SetOnStayChangeInterval(float seconds) => onStayChangeInterval = seconds;

    /// <param name="additionalPercentage">0.25 is a quarter longer.</param>
    public void SetHungerStayReduction(float additionalPercentage)
    {
        SetOnStayChangeInterval(onStayChangeIntervalBase * (1 + additionalPercentage));
        added.Clear();
        AdjustAll();
    }

    protected override void Created() => onStayChangeIntervalBase = onStayChangeInterval;

    protected override void Started()
    {
        hero = PlayerManager.instance?.currentPlayer?.inventoryPlayer?.stats;
        if (hero is null || !IsHunger && !IsWater) return;
        hero.OnStatValueChanged += PerkChanged;
        AdjustAll();
    }

    protected override void SwitchedOn() => Scenes.ActiveChanged += SceneChanged;

    protected override void SwitchedOff()
    {
        Scenes.ActiveChanged -= SceneChanged;
        stays.Clear(); // their routines end with it
    }

    protected override void Destroyed()
    {
        if (hero is not null) hero.OnStatValueChanged -= PerkChanged;
    }

    private void SceneChanged(Scene from, Scene to) => Adjust(ItemManager.database.Hero.survivalPerk_HomeHungerReduction);

    private void PerkChanged(Stat changed) => Adjust(changed.definition);

    private void AdjustAll()
    {
        var known = ItemManager.database.Hero;
        Adjust(known.survivalPerk_HungerFrequencyReduction);
        Adjust(known.survivalPerk_HungerReduction);
        Adjust(known.survivalPerk_HomeHungerReduction);
    }

    /// <summary>A perk's value is a percentage of the interval as it was built.</summary>
    private void Adjust(StatDefinition? perk)
    {
        var known = ItemManager.database.Hero;
        if (perk is null || hero is null || !IsHunger && !IsWater) return;
        bool isAtHome = perk == known.survivalPerk_HomeHungerReduction;
        bool isForThirst = IsWater && perk == known.survivalPerk_HungerReduction;
        if (!isAtHome && !isForThirst && perk != known.survivalPerk_HungerFrequencyReduction) return;

        float before = added.GetValueOrDefault(perk), value = isAtHome && Scenes.Active.Name != Home ? 0 : hero.Get(perk)?.currentValue ?? 0;
        added[perk] = Math.Max(0, value) * onStayChangeIntervalBase / 100;
        SetOnStayChangeInterval(Math.Max(0, onStayChangeInterval - before) + added[perk]);
    }
}
