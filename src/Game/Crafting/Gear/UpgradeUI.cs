using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>The upgrade bench's window. It lists what could be upgraded; no upgrade exists, so its button is off and says so.</summary>
public sealed class UpgradeUI : GearServiceWindow
{
    protected override void OnWindowShown()
    {
        InventoryItemBase?[] owned =
        [
            .. InventoryManager.GetItemInventory(),
            InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon),
            InventoryManager.GetCurrentSkillbarItem(),
        ];
        Offer(owned.Where(item => !IsOf(item, ItemNameCategory.Weapons) || item!.weaponType != WeaponType.Range));
    }
}
