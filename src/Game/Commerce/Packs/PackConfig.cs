namespace Tavrel.Game.Commerce;

/// <summary>How a product is sold.</summary>
/// <param name="priceGold">What the <see cref="CompanyStore"/> takes in place of dollars.</param>
public sealed record PackConfig(
    Pack pack, float priceUSD = 0, int discountPercent = 0, bool isOffer = false, bool isPriceGold = false, int priceGold = 0)
{
    /// <summary>The product's name, by which its price is found.</summary>
    public string idLong { get; } = pack == Pack._unknown ? "" : $"{pack}";

    /// <summary>The key of the pack that the product sells.</summary>
    public string idShort => StorePacks.KeyOf(idLong);

    /// <summary>The product's name in the platform's store.</summary>
    public string idGP => idLong;
}
