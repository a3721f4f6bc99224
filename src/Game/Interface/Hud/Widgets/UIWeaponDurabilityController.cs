/*
 * Chooses the sign by the kind of weapon and leaves the bar and colours to its base class; Unarmed
 * is shown as State.None, whatever value and setNone say.
 */
namespace Tavrel.Game.Interface;

/// <summary>The wear of the weapon, whose sign tells its kind.</summary>
public sealed class UIWeaponDurabilityController : UIArmorDurabilityController
{
    public enum WeaponType { Unarmed, Melee, Range }

    public UIWeaponDurabilityController() => Icon = "fist";

    public void SetWeaponState(float value, WeaponType type, bool setNone)
    {
        Icon = type switch { WeaponType.Range => "gun", WeaponType.Melee => "attack", _ => "fist" };
        SetArmorState(value, setNone || type == WeaponType.Unarmed);
    }
}
