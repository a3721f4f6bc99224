using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Game.Hero;

/// <summary>The numbers of a weapon item and the clips that go with it, for whoever holds it: the hero, a follower, a bot.</summary>
/// <param name="FirstType">With the second, the animation type pair; -1 is bare hands.</param>
public readonly record struct WeaponStats(
    int Damage, float AttackSpeed, float Range, int FirstType = -1, int SecondType = 0, WeaponSubtype Subtype = WeaponSubtype.None)
{
    private const float LeastShare = 0.15f;

    public int StealthDamage { get; init; }

    /// <summary>How many modifications are counted in.</summary>
    public int Modifications { get; init; }

    public bool IsRanged => FirstType is 6 or 8;

    /// <summary>The share of a gun's damage that reaches so far. Beyond its own range it falls, until twice that range.</summary>
    public float ShareAt(float away) => 1 + (LeastShare - 1) * Math.Clamp((away - Range) / Range, 0, 1);

    /// <summary>The item with all that is installed on it.</summary>
    /// <param name="missing">Gives the numbers that the item lacks.</param>
    public static WeaponStats Of(InventoryItemBase weapon, WeaponStats missing = default)
    {
        var stats = Unmodified(weapon, missing);
        foreach (var mod in WeaponModificationSettings.InstalledOn(weapon)) stats = stats.With(mod);
        return stats;
    }

    public static WeaponStats Unmodified(InventoryItemBase weapon, WeaponStats missing = default)
    {
        var stats = new WeaponStats(
            (int)(weapon.Decorator(Stats.statDamage)?.floatValue ?? missing.Damage),
            weapon.Decorator(Stats.statAttackSpeed)?.floatValue ?? missing.AttackSpeed,
            weapon.Decorator(Stats.statAttackRange)?.floatValue ?? missing.Range,
            Subtype: weapon.WeaponSubtype) { StealthDamage = weapon.Decorator(Stats.statStealthDamage)?.intValue ?? 0 };
        return stats.WithTypes(weapon.Decorator(Stats.statWeaponType)?.value ?? "") ?? stats;
    }

    /// <summary>Shows the installed modifications on a held model, and turns it for the grip that one of them asks for.</summary>
    public static void ShowModifications(InventoryItemBase weapon, SceneObject held)
    {
        held.Get<IWeapon>()?.EnableModificationVisuals(weapon.InstalledWeaponModifications);
        foreach (var mod in WeaponModificationSettings.InstalledOn(weapon))
            if (mod.SwitchWeaponType && held.Children is [var model, ..]) model.LocalAngles = mod.NewWeaponRotation;
    }

    private static HeroStatDefinitions Stats => ItemManager.database.Hero;

    private WeaponStats With(WeaponModificationSettings mod)
    {
        var stats = this with
        {
            Damage = Damage + mod.Damage, AttackSpeed = AttackSpeed + mod.AttackSpeed, Range = Range + mod.Range, Modifications = Modifications + 1,
        };
        return mod.SwitchWeaponType && stats.WithTypes(mod.NewWeaponType) is { } switched ? switched with { Subtype = mod.NewWeaponSubtype } : stats;
    }

    /// <param name="text">"8", or a pair: "7-11".</param>
    /// <returns>None for any other text.</returns>
    private WeaponStats? WithTypes(string text)
    {
        string[] parts = text.Split('-');
        if (parts.Length > 2 || !int.TryParse(parts[0], out int first)) return null;
        int second = parts.Length == 2 && int.TryParse(parts[1], out int given) ? given : SecondType;
        return this with { FirstType = first == 0 ? -1 : first, SecondType = second };
    }
}
