/*
 * Keeps the state of seven stimulants both in memory and in the stored preferences, as a strength,
 * an end date and an icon for each. Booster reads these fields and writes through the Save
 * methods, while HeroStats decides when a stimulant starts, counts down or ends. LoadBoosts brings
 * the stored values back under the same keys, and then converts an old form of the double
 * experience time once.
 */
namespace Tavrel.Game.Core;

/// <summary>What the hero drank lately: for each kind how strong it is, until which date it lasts, and which icon it has (-1: none runs).</summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Booster takes a strength above 0 to mean that the stimulant is running, so 0 switches it
    /// off.
    /// </summary>
    public float damageColdWeapons, resistanceDamage, invisibleGenom, healthRegenerator, speedAccelerator, unarmedDamage, energyRecovery;

    /// <summary>
    /// Seconds since 1970, so time goes on while the game is closed. With an end at 1000 and the
    /// present at 940, HeroStats restarts the timer with 60 seconds; with less than 1 left it ends
    /// the stimulant.
    /// </summary>
    public long damageColdWeaponsDate, resistanceDamageDate, invisibleGenomDate, healthRegeneratorDate, speedAcceleratorDate, unarmedDamageDate,
        energyRecoveryDate;

    public int damageColdWeaponsIcon = -1, resistanceDamageIcon = -1, invisibleGenomIcon = -1, healthRegeneratorIcon = -1, speedAcceleratorIcon = -1,
        unarmedDamageIcon = -1, energyRecoveryIcon = -1;

    /// <summary>
    /// The assignment inside the call changes field and store together, here and in the methods
    /// below. Setting the field alone would be lost at the next load.
    /// </summary>
    public void SaveDamageColdWeapons(float value) => PlayerPrefsExtend.SetFloat("DamageColdWeapons", damageColdWeapons = value);
    public void SaveDamageColdWeaponsDate(long date) => PlayerPrefsExtend.SetDate("DamageColdWeaponsDate", damageColdWeaponsDate = date);
    public void SaveDamageColdWeaponsIcon(int id) => PlayerPrefsExtend.SetInt("DamageColdWeaponsIcon", damageColdWeaponsIcon = id);

    public void SaveResistanceDamage(float value) => PlayerPrefsExtend.SetFloat("ResistanceDamage", resistanceDamage = value);
    public void SaveResistanceDamageDate(long date) => PlayerPrefsExtend.SetDate("ResistanceDamageDate", resistanceDamageDate = date);
    public void SaveResistanceDamageIcon(int id) => PlayerPrefsExtend.SetInt("ResistanceDamageIcon", resistanceDamageIcon = id);

    public void SaveInvisibleGenom(float value) => PlayerPrefsExtend.SetFloat("InvisibleGenom", invisibleGenom = value);
    public void SaveInvisibleGenomDate(long date) => PlayerPrefsExtend.SetDate("InvisibleGenomDate", invisibleGenomDate = date);
    public void SaveInvisibleGenomIcon(int id) => PlayerPrefsExtend.SetInt("InvisibleGenomIcon", invisibleGenomIcon = id);

    /// <summary>
    /// HeroStats neither counts this one down nor passes it to the stats, yet still ends it on
    /// restarting the timers if its date has passed.
    /// </summary>
    public void SaveHealthRegenerator(float value) => PlayerPrefsExtend.SetFloat("HealthRegenerator", healthRegenerator = value);
    public void SaveHealthRegeneratorDate(long date) => PlayerPrefsExtend.SetDate("HealthRegeneratorDate", healthRegeneratorDate = date);
    public void SaveHealthRegeneratorIcon(int id) => PlayerPrefsExtend.SetInt("HealthRegeneratorIcon", healthRegeneratorIcon = id);

    public void SaveSpeedAccelerator(float value) => PlayerPrefsExtend.SetFloat("SpeedAccelerator", speedAccelerator = value);
    public void SaveSpeedAcceleratorDate(long date) => PlayerPrefsExtend.SetDate("SpeedAcceleratorDate", speedAcceleratorDate = date);
    public void SaveSpeedAcceleratorIcon(int id) => PlayerPrefsExtend.SetInt("SpeedAcceleratorIcon", speedAcceleratorIcon = id);

    public void SaveUnarmedDamage(float value) => PlayerPrefsExtend.SetFloat("UnarmedDamage", unarmedDamage = value);
    public void SaveUnarmedDamageDate(long date) => PlayerPrefsExtend.SetDate("UnarmedDamageDate", unarmedDamageDate = date);
    public void SaveUnarmedDamageIcon(int id) => PlayerPrefsExtend.SetInt("UnarmedDamageIcon", unarmedDamageIcon = id);

    public void SaveEnergyRecovery(float value) => PlayerPrefsExtend.SetFloat("EnergyRecovery", energyRecovery = value);
    public void SaveEnergyRecoveryDate(long date) => PlayerPrefsExtend.SetDate("EnergyRecoveryDate", energyRecoveryDate = date);
    public void SaveEnergyRecoveryIcon(int id) => PlayerPrefsExtend.SetInt("EnergyRecoveryIcon", energyRecoveryIcon = id);

    private void LoadBoosts()
    {
        // Each key must equal the one its Save method uses; Load adds "Date" and "Icon" to it for
        // the other two values.
        Load("DamageColdWeapons", ref damageColdWeapons, ref damageColdWeaponsDate, ref damageColdWeaponsIcon);
        Load("ResistanceDamage", ref resistanceDamage, ref resistanceDamageDate, ref resistanceDamageIcon);
        Load("InvisibleGenom", ref invisibleGenom, ref invisibleGenomDate, ref invisibleGenomIcon);
        Load("HealthRegenerator", ref healthRegenerator, ref healthRegeneratorDate, ref healthRegeneratorIcon);
        Load("SpeedAccelerator", ref speedAccelerator, ref speedAcceleratorDate, ref speedAcceleratorIcon);
        Load("UnarmedDamage", ref unarmedDamage, ref unarmedDamageDate, ref unarmedDamageIcon);
        Load("EnergyRecovery", ref energyRecovery, ref energyRecoveryDate, ref energyRecoveryIcon);
        // Compares ExperienceTime with dateLiveInGame, so both must have been loaded by now.
        CorrectExperienceTime();

        static void Load(string key, ref float value, ref long date, ref int icon)
        {
            // The field's present value goes in as the fallback, so a new game keeps strength 0,
            // date 0 and icon -1.
            value = StoredRecord.ReadNumber(key, value);
            date = PlayerPrefsExtend.GetDate(key + "Date", date);
            icon = PlayerPrefsExtend.GetInt(key + "Icon", icon);
        }
    }

    /// <summary>Older progress counts the time of double experience from the beginning of the hero's life.</summary>
    private void CorrectExperienceTime()
    {
        // A second conversion would take a real date for a life time and push the end far into the
        // future.
        if (PlayerPrefsExtend.GetInt("ExperienceTimeUpdate") != 0) return;
        // Carries the remaining time over to the clock that AddExperience compares with. With a
        // life of 5000, an end at 5600 and the clock at 1000000, 600 are left and the new end is
        // 1000600. An end already reached is left alone.
        if (ExperienceTime > dateLiveInGame) ExperienceTime = TrustedClock.Now + (ExperienceTime - dateLiveInGame);
        // Set even when nothing was converted, so that later loads skip the check.
        PlayerPrefsExtend.SetInt("ExperienceTimeUpdate", 1);
    }
}
