using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

public enum BoosterKind { DamageResistance, MeleeDamage, Invisibility, HealthRegenerator, Speed, UnarmedDamage, EnergyRecovery }

/// <summary>
/// A stimulant of one kind: how strong it works, how long, and by which item. It is stored with the game state and runs on, by the date,
/// while the game is closed.
/// </summary>
public sealed class Booster(
    BoosterKind kind, StatDefinition? strengthStat, StatDefinition? durationStat,
    Func<GameManager, (float Strength, long Date, int Icon)> read,
    Action<GameManager, float> saveStrength, Action<GameManager, long> saveDate, Action<GameManager, int> saveIcon)
{
    private static GameManager Game => GameManager.Instance ?? throw new InvalidOperationException("There is no game state.");

    public BoosterKind kind { get; } = kind;
    public StatDefinition? strengthStat { get; } = strengthStat;
    public StatDefinition? durationStat { get; } = durationStat;

    /// <summary>Seconds that are left, or that the next one will last.</summary>
    public float totalTime { get; set; }

    /// <summary>Whether the booster's time is counted down.</summary>
    public bool isCounting { get; set; }

    /// <summary>Somebody else gives back the health, and says when it is over.</summary>
    public bool isCountedElsewhere => kind == BoosterKind.HealthRegenerator;

    /// <summary>0 when none is at work.</summary>
    public float strength { get => read(Game).Strength; set => saveStrength(Game, value); }

    /// <summary>Until when, in seconds since 1970.</summary>
    public long date { get => read(Game).Date; set => saveDate(Game, value); }

    /// <summary>The item that started it; -1 for none.</summary>
    public int icon { get => read(Game).Icon; set => saveIcon(Game, value); }

    public bool isRunning => strength > 0;

    public void End()
    {
        strength = 0;
        date = 0;
        icon = -1;
        totalTime = 0;
        isCounting = false;
    }

    /// <summary>In the order in which they are worked through.</summary>
    public static Booster[] All(HeroStatDefinitions hero) =>
    [
        new(BoosterKind.DamageResistance, hero.statDamageResistanceAmplification, hero.statDamageResistanceAmplificationDuration,
            game => (game.resistanceDamage, game.resistanceDamageDate, game.resistanceDamageIcon),
            (game, v) => game.SaveResistanceDamage(v), (game, v) => game.SaveResistanceDamageDate(v), (game, v) => game.SaveResistanceDamageIcon(v)),
        new(BoosterKind.MeleeDamage, hero.statMeleeWeaponDamageAmplification, hero.statMeleeWeaponDamageAmplificationDuration,
            game => (game.damageColdWeapons, game.damageColdWeaponsDate, game.damageColdWeaponsIcon),
            (game, v) => game.SaveDamageColdWeapons(v), (game, v) => game.SaveDamageColdWeaponsDate(v),
            (game, v) => game.SaveDamageColdWeaponsIcon(v)),
        new(BoosterKind.Invisibility, hero.statInvisibleGenom, hero.statInvisibleGenomDuration,
            game => (game.invisibleGenom, game.invisibleGenomDate, game.invisibleGenomIcon),
            (game, v) => game.SaveInvisibleGenom(v), (game, v) => game.SaveInvisibleGenomDate(v), (game, v) => game.SaveInvisibleGenomIcon(v)),
        new(BoosterKind.HealthRegenerator, hero.statHealthRegenerator, hero.statHealthRegeneratorDuration,
            game => (game.healthRegenerator, game.healthRegeneratorDate, game.healthRegeneratorIcon),
            (game, v) => game.SaveHealthRegenerator(v), (game, v) => game.SaveHealthRegeneratorDate(v),
            (game, v) => game.SaveHealthRegeneratorIcon(v)),
        new(BoosterKind.Speed, hero.statSpeedAccelerator, hero.statSpeedAcceleratorDuration,
            game => (game.speedAccelerator, game.speedAcceleratorDate, game.speedAcceleratorIcon),
            (game, v) => game.SaveSpeedAccelerator(v), (game, v) => game.SaveSpeedAcceleratorDate(v), (game, v) => game.SaveSpeedAcceleratorIcon(v)),
        new(BoosterKind.UnarmedDamage, hero.statUnarmedDamageAmplification, hero.statUnarmedDamageAmplificationDuration,
            game => (game.unarmedDamage, game.unarmedDamageDate, game.unarmedDamageIcon),
            (game, v) => game.SaveUnarmedDamage(v), (game, v) => game.SaveUnarmedDamageDate(v), (game, v) => game.SaveUnarmedDamageIcon(v)),
        new(BoosterKind.EnergyRecovery, hero.statEnergyRecovery, hero.statEnergyRecoveryDuration,
            game => (game.energyRecovery, game.energyRecoveryDate, game.energyRecoveryIcon),
            (game, v) => game.SaveEnergyRecovery(v), (game, v) => game.SaveEnergyRecoveryDate(v), (game, v) => game.SaveEnergyRecoveryIcon(v)),
    ];
}
