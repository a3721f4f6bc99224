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

    private static CraftingWindowStandard? Book => InventoryManager.instance?.craftingStandard;

    /// <summary>Whether he carries the kit for it, or at home has one in a box.</summary>
    private static bool HasKit(InventoryItemBase item) => HomeStock.Count((uint)RepairKitUI.KitFor(item)) > 0;

    /// <summary>Whether he has the kit for it, or his book has a plan for one.</summary>
    public static bool CanFollow(InventoryItemBase item) => HasKit(item) || Book?.OfferOf((uint)RepairKitUI.KitFor(item)) is CraftAction.Learn or CraftAction.Craft;

    /// <summary>To the kit, or to its page in the book.</summary>
    public static void Follow(InventoryItemBase item)
    {
        if (HasKit(item))
        {
            InventoryManager.instance!.repairKit!.OpenFor(item);
            return;
        }
        Book?.TurnTo((uint)RepairKitUI.KitFor(item));
        Book?.window.Show();
    }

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
        return TipsPartsController.BestWay(kit);
    }
}
