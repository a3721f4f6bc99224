using System.Globalization;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>Doses that are at work are stored. Doses of health wait while the game is closed; doses of energy go on.</summary>
public sealed partial class HPManager
{
    private const string HealthKey = "HealthRegenerators", EnergyKey = "EnergyRegenerators";

    protected override void Paused(bool isPaused)
    {
        if (isPaused) return;
        foreach (var (itemID, dose) in energyRegenerator.ToArray()) UpdateEnergyRegenerator(itemID, dose.HP, dose.increment, dose.dat);
        Save();
    }

    public void Load()
    {
        foreach (var (itemID, dose) in Read(HealthKey, "HP")) RunHealth(itemID, dose.HP, dose.increment);
        foreach (var (itemID, dose) in Read(EnergyKey, "energy")) UpdateEnergyRegenerator(itemID, dose.HP, dose.increment, dose.dat);
        objectWasLoader = true;
        Save();
    }

    /// <summary>After every change, so that the doses always fit the health and the bag that are written with them.</summary>
    public void Save()
    {
        if (!objectWasLoader) return;
        Write(HealthKey, healthRegenerator, (id, dose) => $"ID={id}&HP={dose.HP}&increment={dose.increment}");
        Write(EnergyKey, energyRegenerator, (id, dose) => $"ID={id}&energy={dose.HP}&increment={dose.increment}&dat={dose.dat}");
    }

    /// <summary>Gives at once what was due since the last tick, and goes on with the rest.</summary>
    private void UpdateEnergyRegenerator(uint itemID, float energy, float increment, long dat)
    {
        End(energyRegenerator, itemID);
        if (GameManager.CurrentDate < dat || GameManager.Instance is not { } game) return;
        float due = MathF.Min(energy, increment / CHANGE_INTERVAL * (GameManager.CurrentDate - dat));
        game.Energy += due;
        if (due < energy) RunEnergy(itemID, energy - due, increment);
    }

    private static void Write(string key, Dictionary<uint, HPData> doses, Func<uint, HPData, FormattableString> entry)
    {
        if (doses.Count == 0) PlayerPrefsExtend.DeleteKey(key);
        else PlayerPrefsExtend.SetString(key, string.Join(';', doses.Select(dose => FormattableString.Invariant(entry(dose.Key, dose.Value)))));
    }

    /// <summary>What can't be read is skipped.</summary>
    private static IEnumerable<(uint ItemID, HPData Dose)> Read(string key, string amountName)
    {
        foreach (string entry in PlayerPrefsExtend.GetString(key).Split(';'))
        {
            var numbers = new Dictionary<string, double>();
            foreach (string part in entry.Split('&'))
                if (part.Split('=') is [var name, var text, ..] && double.TryParse(text, CultureInfo.InvariantCulture, out double number)
                    && double.IsFinite(number))
                    numbers[name] = number;

            double id = numbers.GetValueOrDefault("ID", -1), amount = numbers.GetValueOrDefault(amountName);
            double increment = numbers.GetValueOrDefault("increment");
            if (id >= 0 && amount > 0 && increment > 0)
                yield return ((uint)id, new() { HP = (float)amount, increment = (float)increment, dat = (long)numbers.GetValueOrDefault("dat") });
        }
    }
}
