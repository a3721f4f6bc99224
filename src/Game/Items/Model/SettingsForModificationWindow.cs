namespace Kestrin.Holdfast;

/// <summary>The places on a weapon, what is fitted where, and how the window for fitting looks and sounds.</summary>
public sealed class SettingsForModificationWindow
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

    /// <summary>The template of the camera that looks at the weapon.</summary>
    public SceneObject? cameraPrefab;

    /// <summary>Keys of pictures.</summary>
    public string? emptyContainerIcon, fillContainerIcon, activeButtonIcon, inactiveButtonIcon;

    /// <summary>For each of the <see cref="sequenceSlots"/>, its picture while there is nothing to fit there.</summary>
    public string[] weaponModificationSlotDisable = [];

    /// <summary>For a number that gets better.</summary>
    public SKColor greenColor;

    /// <summary>For a number that gets worse.</summary>
    public SKColor redColor;

    public SoundClip? clipChooseWeapon, clipShowWeapons, clipShowModifications;
    public SoundClip? clipChooseModification, clipCancelModification, clipnIstallModification;
}
