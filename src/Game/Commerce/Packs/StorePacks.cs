namespace Tavrel.Game.Commerce;

/// <summary>Every pack by its key, and the price of every product. The content makes it when it is first wanted.</summary>
public sealed class StorePacks
{
    public const string Key = "Store/Packs", PromoPrefix = "pack_promo_";
    public static readonly string[] first_aid_packs = ["pack_24", "pack_100", "pack_101"];
    public static readonly string[] second_chance_packs = ["pack_25", "pack_95", "pack_96", "pack_97", "pack_98", "pack_99"];
    private static readonly PerRun<StorePacks> instance = new(() => Catalogue.Find<StorePacks>(Key)!.WithPrices());

    public static StorePacks Instance => instance.Value;
    public required IReadOnlyDictionary<string, PackData> packs { get; init; }
    public required StorePacksConfig storePacksConfig { get; init; }

    /// <summary>The prizes of the wheel. The first is always on it.</summary>
    public required IReadOnlyList<StoreItem> pack0 { get; init; }

    /// <summary>By product, as the player reads it and as a number in the same currency. What is sold for gold has none.</summary>
    public Dictionary<string, string> prices { get; } = [];
    public Dictionary<string, float> prices_numbers { get; } = [];

    /// <summary>The key of a product's pack. A promotion is sold under its key.</summary>
    public static string KeyOf(string product) => product.Length < 3 || product.StartsWith(PromoPrefix) ? product : product[..^2];

    public void FillPrices()
    {
        foreach (var config in storePacksConfig.packs.Where(config => !config.isPriceGold))
            SetPrice(config.idLong, FormattableString.Invariant($"{config.priceUSD:0.00}  $"), config.priceUSD);
    }

    public void SetPrice(string product, string text, float number)
    {
        prices[product] = text;
        prices_numbers[product] = number;
    }

    private StorePacks WithPrices()
    {
        FillPrices();
        return this;
    }
}
