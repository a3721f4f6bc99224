/*
 * Keeps the hero's values in fields and in the preferences. LoadHero fills the fields from the
 * store without telling anyone; after that the Save methods set a field, then go through Keep,
 * which stores the value and raises HeroValueChange by way of Show. Skill points, credit and
 * reanimators have no field and are read from the store each time. Radiation lowers the ceiling
 * that SaveHP holds health to.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.WorldMap;

namespace Tavrel.Game.Core;

/// <summary>How the hero fares, what was learnt, and what is in the purse.</summary>
public sealed partial class GameManager
{
    private const int HighestListedLevel = 100;

    /// <summary>Levels that bring three blueprint points; every other one brings one.</summary>
    private static readonly int[] richLevels = [2, 6, 10, 14, 16, 18, 22, 28, 32, 34, 40, 46, 52, 58, 64, 70, 76, 82, 88];

    private float goldAmount;
    private int reputation, cap;

    /// <summary>Blueprint points for reaching each level.</summary>
    public static readonly int[] pointsArray =
        [.. Enumerable.Range(0, HighestListedLevel).Select(level => level == 0 ? 0 : richLevels.Contains(level) ? 3 : 1)];

    /// <summary>From the survival perk.</summary>
    public float perk_ExperienceBoost = 1;
    public bool isFirstHP = true;

    /// <summary>How much was added, with all that multiplies it.</summary>
    public event Action<int>? ExperienceAdded;

    /// <summary>The present maximum of the hero's health. Whoever keeps the stats hands it in.</summary>
    public Func<float> HealthMaximum { get; set; } = () => 100;

    public float HP { get; private set; }
    public int LVL { get; private set; }
    public int Experience { get; private set; }
    public float radiation { get; private set; }
    public float hunger { get; private set; }
    public float water { get; private set; }
    public int points { get; private set; }

    /// <summary>
    /// Setting it changes only the field and sends the message; SaveGold is what stores it.
    /// </summary>
    public float gold
    {
        get => goldAmount;
        set
        {
            goldAmount = value;
            TypedBus.Send(MapEvents.UPDATE_COIN_ENERGY);
        }
    }

    public int skill_points
    {
        // Until a number is stored it follows the level, so level 5 reads as 4.
        get => PlayerPrefsExtend.GetInt("SkillPoints", LVL - 1);
        set => PlayerPrefsExtend.SetInt("SkillPoints", value);
    }

    public int Reputation
    {
        get => reputation;
        set => PlayerPrefsExtend.SetInt("Reputation", reputation = Math.Max(0, value));
    }

    public int Cap
    {
        get => cap;
        set => PlayerPrefsExtend.SetInt("Cap", cap = Math.Max(0, value));
    }

    public int Credit
    {
        get => PlayerPrefsExtend.GetInt("Credit");
        set => PlayerPrefsExtend.SetInt("Credit", Math.Max(0, value));
    }

    public int reanimator
    {
        get => PlayerPrefsExtend.GetInt("Reanimator", 1);
        set
        {
            PlayerPrefsExtend.SetInt("Reanimator", value);
            Show(HeroValue.Reanimator, value);
        }
    }

    public Tier Tier => LVL switch
    {
        < 6 => Tier.T0,
        < 13 => Tier.T1,
        < 23 => Tier.T2,
        < 33 => Tier.T3,
        < 43 => Tier.T4,
        < 53 => Tier.T5,
        _ => Tier.T6,
    };

    public int GetMaxHP() => (int)MathF.Round(HealthMaximum());

    /// <summary>Radiation lowers the ceiling of health point by point.</summary>
    public int GetMaxEHP() => GetMaxHP() - (int)MathF.Round(radiation);

    public void SaveGold(float value)
    {
        gold = value;
        Keep(HeroValue.Gold, "Gold", value);
    }

    /// <summary>
    /// With a maximum of 100 and radiation of 30, a value of 90 becomes 70. The inner Max matters
    /// because Math.Clamp throws when the upper bound lies below the lower one.
    /// </summary>
    public void SaveHP(float value, bool fireEvents = true) =>
        Keep(HeroValue.HP, "HP", HP = Math.Clamp(value, 0, Math.Max(0, GetMaxEHP())), fireEvents);

    /// <summary>
    /// Leaves HP as it is; the new ceiling counts from the next SaveHP.
    /// </summary>
    public void SaveRadiation(float value, bool fireEvents = true) => Keep(HeroValue.Radiation, "Radiation", radiation = value, fireEvents);

    public void SaveHunger(float value, bool fireEvents = true) => Keep(HeroValue.Hunger, "Hunger", hunger = value, fireEvents);

    public void SaveWater(float value, bool fireEvents = true) => Keep(HeroValue.Water, "Water", water = value, fireEvents);

    public void SaveReanimator(int value) => reanimator = value;

    public void SaveExperience(float value, bool fireEvents = true)
    {
        Experience = (int)value;
        Keep(HeroValue.Experience, "Experience", value, fireEvents);
    }

    /// <summary>A new level brings blueprint points.</summary>
    public void SaveLVL(float level, bool fireEvents = true)
    {
        LVL = (int)level;
        Keep(HeroValue.LVL, "LVL", level, fireEvents);
        // Level 6 brings 3 points, level 7 brings 1, and so does each from 100 on. Every call pays
        // out, even for the level already held, so call it once per level gained.
        ChangePoints(LVL < HighestListedLevel ? pointsArray[Math.Max(0, LVL)] : 1);
        EventManager.TriggerEvent("ChangeCountBlueprintsNotLearning");
        GameAnaliticsManager.Instance?.LevelUp(LVL);
    }

    public void AddExperience(float deltaExp)
    {
        if (deltaExp < 0) return;
        float factor = TrustedClock.Now < ExperienceTime ? 2 : 1;
        // Fractions are dropped after multiplying: 5 with a boost of 1.5 in double time is 15,
        // without double time 7.
        int added = (int)(perk_ExperienceBoost * (deltaExp * factor));
        SaveExperience(Experience + added);
        ExperienceAdded?.Invoke(added);
    }

    public void ChangePoints(int delta)
    {
        points = Math.Max(0, points + delta);
        PlayerPrefsExtend.SetInt("Points", points);
        Show(HeroValue.Points, points);
        // A negative delta is subtracted, so spending 3 points raises points_spent by 3.
        if (delta < 0) GameAnaliticsManager.points_spent -= delta;
        else GameAnaliticsManager.points_earned += delta;
    }

    /// <summary>
    /// Sets the fields directly, since SaveLVL would grant the level's blueprint points again on
    /// each load.
    /// </summary>
    private void LoadHero()
    {
        goldAmount = StoredRecord.ReadNumber("Gold", 25);
        HP = StoredRecord.ReadNumber("HP", 100);
        LVL = (int)MathF.Round(StoredRecord.ReadNumber("LVL", 1, least: 1, most: 1000));
        Experience = (int)MathF.Round(StoredRecord.ReadNumber("Experience", 0, least: 0, most: 1e9f));
        radiation = StoredRecord.ReadNumber("Radiation", 0);
        hunger = StoredRecord.ReadNumber("Hunger", 100);
        water = StoredRecord.ReadNumber("Water", 100);
        points = PlayerPrefsExtend.GetInt("Points", 1);
        reputation = Math.Max(0, PlayerPrefsExtend.GetInt("Reputation"));
        cap = Math.Max(0, PlayerPrefsExtend.GetInt("Cap"));
    }

    private void Keep(HeroValue kind, string key, float value, bool fireEvents = true)
    {
        // Stored before it is announced, so a listener that reads the preferences finds the new
        // value.
        PlayerPrefsExtend.SetFloat(key, value);
        Show(kind, value, fireEvents);
    }

    /// <summary>
    /// The flag doesn't hold the event back: it is raised either way, and listeners get the flag to
    /// decide by.
    /// </summary>
    private void Show(HeroValue kind, float value, bool fireEvents = true) => HeroValueChange?.Invoke(kind, value, fireEvents);
}
