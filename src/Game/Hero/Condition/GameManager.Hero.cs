namespace Tavrel.Game.Core;

/// <summary>
/// The hero's health and needs. They live here alone: whoever changes one calls its Save method, which stores it and tells all who show it.
/// <see cref="Hero.HeroStats"/> does so for what items and bad air do to his stats.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>Until a hero with more than 100 health has been loaded.</summary>
    public bool isFirstHP = true;

    /// <summary>The present maximum of the hero's health, as his stats have it.</summary>
    public Func<float> HealthMaximum { get; set; } = () => 100;

    public float HP { get; private set; }
    public float radiation { get; private set; }

    /// <summary>100 when he is full.</summary>
    public float hunger { get; private set; }

    /// <summary>100 when he isn't thirsty at all.</summary>
    public float water { get; private set; }

    public int reanimator
    {
        get => PlayerPrefsExtend.GetInt("Reanimator", 1);
        set
        {
            PlayerPrefsExtend.SetInt("Reanimator", value);
            Announce(HeroValue.Reanimator, value);
        }
    }

    public int GetMaxHP() => (int)MathF.Round(HealthMaximum());

    /// <summary>Radiation lowers the ceiling of health point by point.</summary>
    public int GetMaxEHP() => GetMaxHP() - (int)MathF.Round(radiation);

    /// <summary>Whoever eats, drinks or takes medicine has no more than this afterwards: radiation then takes its part in a hundred.</summary>
    public float MostAfterEating => GetMaxHP() * (1 - radiation / 100);

    public void SaveHP(float value, bool fireEvents = true) =>
        Keep(HeroValue.HP, "HP", HP = Math.Clamp(value, 0, Math.Max(0, GetMaxEHP())), fireEvents);

    public void SaveRadiation(float value, bool fireEvents = true) => Keep(HeroValue.Radiation, "Radiation", radiation = value, fireEvents);

    public void SaveHunger(float value, bool fireEvents = true) => Keep(HeroValue.Hunger, "Hunger", hunger = value, fireEvents);

    public void SaveWater(float value, bool fireEvents = true) => Keep(HeroValue.Water, "Water", water = value, fireEvents);

    public void SaveReanimator(int value) => reanimator = value;

    /// <summary>As he comes back from a death, by whichever way.</summary>
    public void MakeHeroWhole()
    {
        SaveRadiation(0);
        SaveHP(GetMaxHP());
        SaveHunger(100);
        SaveWater(100);
    }

    /// <summary>A perk has changed the maximum of his health, which bars show beside the health itself.</summary>
    public void AnnounceMaximum() => Announce(HeroValue.HP, HP, fireEvents: false);

    private void LoadHealth()
    {
        HP = StoredRecord.ReadNumber("HP", 100);
        radiation = StoredRecord.ReadNumber("Radiation", 0);
        hunger = StoredRecord.ReadNumber("Hunger", 100);
        water = StoredRecord.ReadNumber("Water", 100);
    }

    private void Keep(HeroValue kind, string key, float value, bool fireEvents = true)
    {
        PlayerPrefsExtend.SetFloat(key, value);
        Announce(kind, value, fireEvents);
    }

    private void Announce(HeroValue kind, float value, bool fireEvents = true) => HeroValueChange?.Invoke(kind, value, fireEvents);
}
