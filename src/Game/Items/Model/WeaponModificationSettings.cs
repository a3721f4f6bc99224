namespace Kestrin.Holdfast;

/// <summary>A modification that a weapon accepts, and what it changes.</summary>
public sealed partial record WeaponModificationSettings
{
    public WeaponModification WeaponMod { get; init; } = WeaponModification.None;
    public WeaponModificationSlot ModificationSlot { get; init; }
    public int Damage { get; init; }
    public float AttackSpeed { get; init; }
    public float Range { get; init; }

    /// <summary>Added to the weapon's durability when it is installed.</summary>
    public int Durability { get; init; }
    public bool SwitchWeaponType { get; init; }
    public string NewWeaponType { get; init; } = "";
    public WeaponSubtype NewWeaponSubtype { get; init; } = WeaponSubtype.None;
    public Vector3 NewWeaponRotation { get; init; }
}
