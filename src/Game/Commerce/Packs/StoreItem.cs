using Kestrin.Holdfast;

namespace Tavrel.Game.Commerce;

/// <summary>One entry of a pack.</summary>
/// <param name="chanceBox">Its weight when a loot box is opened or the wheel is filled.</param>
/// <param name="chanceWin">Its weight when the wheel stops.</param>
public sealed record StoreItem(
    ItemName item, int number = 1, float chanceBox = StoreItem.Common, float chanceWin = 0, SecretItemGroup group = SecretItemGroup.none)
{
    public const float Common = 99;

    public InventoryItemBase Definition => ItemManager.database[item];
}
