/*
 * Keeps the server's price entries by product id and answers questions about them. A product
 * without an entry has multiplier 1 and discount 0.
 */
namespace Tavrel.Game.Backend;

/// <summary>Changes the prices of the payment service, product by product.</summary>
public static class YooKassaPriceManager
{
    public const float MIN_PRICE_MULTIPLIER = 0.5f, MAX_PRICE_MULTIPLIER = 1.5f;

    private static readonly PerRun<Dictionary<string, ShopPriceEntry>> priceSettings = new(() => []);

    public static void SetPriceSettings(ShopPriceEntry?[] entries)
    {
        priceSettings.Value.Clear();
        foreach (var entry in entries)
            if (entry is { productId.Length: > 0, priceMultiplier: not float.NaN }) priceSettings.Value[entry.productId] = entry;
    }

    /// <summary>
    /// Gives the number as the server sent it; only GetAdjustedPrice brings it into range. A
    /// multiplier of 0.2 is returned as 0.2, yet a price of 100 becomes 50.
    /// </summary>
    public static float GetPriceMultiplier(string productId) => priceSettings.Value.GetValueOrDefault(productId)?.priceMultiplier ?? 1;

    public static float GetAdjustedPrice(string productId, float basePrice) =>
        basePrice * Math.Clamp(GetPriceMultiplier(productId), MIN_PRICE_MULTIPLIER, MAX_PRICE_MULTIPLIER);

    public static int GetDiscountPercent(string productId) => priceSettings.Value.GetValueOrDefault(productId)?.discountPercent ?? 0;

    public static bool HasDiscount(string productId) => GetPriceMultiplier(productId) < 1;
}
