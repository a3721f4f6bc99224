using Kestrin.Holdfast;
using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Game.Hero;

/// <summary>When a weapon has broken and the pocket held no other, the HUD names one of the bag, which opens with that one chosen.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The kind of the weapon that has broken in his hand, which is empty since.</summary>
    private Arms? lost;

    /// <summary>What he could hold in its place.</summary>
    public InventoryItemBase? Spare { get; private set; }

    /// <summary>
    /// The strongest of the bag that no task wants. A gun comes in place of a gun, and otherwise only when there is nothing to strike with; a tool is
    /// spared as long as there is anything else.
    /// </summary>
    public void LookForSpare() => Spare = lost is not { } kind ? null : InventoryManager.GetItemInventory()
        .Where(static own => own is EquippableInventoryItem { weaponType: not WeaponType.None, DurabilityPercentage: > 0 }
            && InventoryManager.instance?.box?.IsWanted((ItemName)own.ID) != true)
        .Select(static own => (Item: own, Stats: WeaponStats.Of(own)))
        .OrderByDescending(own => own.Stats.IsRanged == (kind == Arms.Range))
        .ThenBy(own => Instruments.Exists(tool => tool.InstrumentBase.ID == own.Item.ID))
        .ThenByDescending(static own => own.Stats.Damage * own.Stats.AttackSpeed)
        .FirstOrDefault().Item;

    private void ForgetTheLost()
    {
        lost = null;
        Spare = null;
    }

    private void Draw(EquippableInventoryItem weapon)
    {
        if (iPlayer.characterUI is { } worn && Array.FindLast(worn.equippableSlots, slot => slot.Accepts(weapon.equipmentType)) is { } place)
            weapon.itemCollection!.SwapOrMerge(weapon.index, worn, place.index);
    }
}
