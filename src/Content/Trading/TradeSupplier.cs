/*
 * Lists where items can be had, as Supply entries made from item prices, shop stock and errand
 * wishes. Supplies joins them, and Sold turns each run of items into entries with one level and
 * place.
 */
namespace Tavrel.Content.Trading;

/// <summary>What the shops sell and the errands turn up. A stock is drawn by chance, so no blueprint of an early level may count on it.</summary>
internal sealed class TradeSupplier : Supplier
{
    private const int AtJills = 30, AtLarsons = 40;

    /// <summary>
    /// An item without a category yields null here, which matches none of the four, so it is left
    /// out.
    /// </summary>
    public static IEnumerable<InventoryItemBase> ForCaps => Economy.Items.Where(item => item.CapCoins > 0 && (ItemNameCategory?)item.category?.ID
        is ItemNameCategory.Weapons or ItemNameCategory.Clothes or ItemNameCategory.Heal or ItemNameCategory.Resources);

    /// <summary>
    /// Ids listed in several stocks come through once for each, and those without a credit price
    /// are dropped.
    /// </summary>
    public static IEnumerable<InventoryItemBase> ForCredits =>
        ((int[])[.. ShopStock.weaponID, .. ShopStock.buildingID, .. ShopStock.axesID, .. ShopStock.resourcesID, .. ShopStock.craftResourcesID,
            .. ShopStock.repareID, .. ShopStock.AlchemyItems]).Select(id => Economy.Items[id]).Where(item => item.CreditCoins > 0);

    public override IEnumerable<Supply> Supplies() =>
    [
        .. Sold(ForCaps, AtJills, "Destinations_Name/SaltyWitch"),
        .. Sold(ForCredits.Concat(Economy.Items.Where(item => item.ReputationCoins > 0)), AtLarsons, "Destinations_Name/RaiderCamp"),
        .. JillWantsOne.Wishes.Select(item => new Supply(item, 1, "TipsPartsFind/FoundAt", "Trader/OnErrands")),
        new(ItemName.Resources_Credit, 1, "TipsPartsFind/FoundAt", "Destinations_Name/RaiderCamp"),
    ];

    private static IEnumerable<Supply> Sold(IEnumerable<InventoryItemBase> items, int level, string place) =>
        items.Select(item => new Supply((ItemName)item.ID, level, "TipsPartsFind/SoldAt", place));
}
