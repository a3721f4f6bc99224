using System.Globalization;
using Tavrel.Game.Backend;

namespace Tavrel.Game.Commerce;

/// <param name="priceRUB">Before the server's tuning.</param>
public sealed record YooKassaProduct(string id, float priceRUB);

/// <summary>What the payment service sells, and for how many roubles.</summary>
public static class YooKassaCatalog
{
    public const string ResourcePath = "YooKassa/products", Currency = "RUB";

    private static readonly NumberFormatInfo russian = new() { NumberDecimalSeparator = ",", NumberGroupSeparator = "\u00A0" };

    private static readonly PerRun<Dictionary<string, YooKassaProduct>> ProductsById =
        new(() => (Catalogue.Find<YooKassaProduct[]>(ResourcePath) ?? []).DistinctBy(product => product.id).ToDictionary(product => product.id));

    public static YooKassaProduct? GetById(string id) => ProductsById.Value.GetValueOrDefault(id);

    public static float GetAdjustedRubPrice(string productId) => YooKassaPriceManager.GetAdjustedPrice(productId, GetById(productId)?.priceRUB ?? 0);

    /// <summary>Writes the prices into the store's table, where the service is in use.</summary>
    public static void FillPrices()
    {
        if (!YooKassaPaymentService.IsAvailable) return;
        foreach (string id in ProductsById.Value.Keys)
            StorePacks.Instance.SetPrice(id, GetAdjustedRubPrice(id).ToString("N2", russian) + " ₽", GetAdjustedRubPrice(id));
    }
}
