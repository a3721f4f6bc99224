namespace Kestrin.Holdfast;

/// <summary>The places on a weapon: in which order they are shown, and what is fitted where.</summary>
public static class SettingsForModificationWindow
{
    public static readonly IReadOnlyList<WeaponModificationSlot> sequenceSlots =
    [
        WeaponModificationSlot.Barrel, WeaponModificationSlot.Tactical, WeaponModificationSlot.Optics,
        WeaponModificationSlot.Receiver, WeaponModificationSlot.Stock, WeaponModificationSlot.Underbarrel,
    ];

    /// <summary>Kinds that share a place shut each other out.</summary>
    public static readonly IReadOnlyDictionary<WeaponModification, WeaponModificationSlot> matchModSlots =
        new Dictionary<WeaponModification, WeaponModificationSlot>
        {
            [WeaponModification.Barrel] = WeaponModificationSlot.Barrel,
            [WeaponModification.Silencer] = WeaponModificationSlot.Barrel,
            [WeaponModification.Optics] = WeaponModificationSlot.Optics,
            [WeaponModification.Collimator] = WeaponModificationSlot.Optics,
            [WeaponModification.Designator] = WeaponModificationSlot.Tactical,
            [WeaponModification.Receiver] = WeaponModificationSlot.Receiver,
            [WeaponModification.Stock] = WeaponModificationSlot.Stock,
        };
}
