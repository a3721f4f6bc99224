using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>Tells whoever looks at worn gear which kit mends it, and where he has or gets one.</summary>
public static class MendingTip
{
    /// <summary>Before that, a repair would cost more than it brings.</summary>
    private const float Worn = 0.5f;

    /// <summary>Whether it will soon break, and a kit can still do something for it.</summary>
    public static bool IsDue(InventoryItemBase? item) =>
        item is EquippableInventoryItem { extendBySlots: 0, DurabilityPercentage: <= BoxUI.NearlyBroken } && RepairKitUI.IsWorthAKit(item);

    /// <summary>Whether he carries the kit for it, or at home has one in a box.</summary>
    public static bool CanFollow(InventoryItemBase item) => HomeStock.Count((uint)RepairKitUI.KitFor(item)) > 0;

    /// <summary>Empty for what is sound, or what a kit does little for.</summary>
    public static string Of(InventoryItemBase item)
    {
        if (item is not EquippableInventoryItem { extendBySlots: 0 } || item.DurabilityPercentage > Worn || !RepairKitUI.IsWorthAKit(item)) return "";
        var kit = RepairKitUI.KitFor(item);
        return Translations.Fill(Translations.Format("Inventory/MendWith"),
            ("kit", Translations.InSentence(ItemManager.database[kit]!.nameLocalize)), ("from", WhereIs((uint)kit)));
    }

    private static string WhereIs(uint kit)
    {
        if (InventoryManager.GetItemCount(kit) is > 0 and var carried) return Translations.Fill(Translations.Format("Inventory/Carried"), ("count", carried));
        return HomeStock.WhereStored(kit) ?? TipsPartsController.BestWay(kit);
    }
}
