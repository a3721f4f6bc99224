/*
 * Counts, adds and takes currencies across the hero's registered bags that can contain them, while
 * banks enter only into counts and checks. Adding and removing first compare the amount with the
 * total over those bags and return false before touching any if it falls short. Then they walk the
 * bags in order of registration, each handling its share. The decorator overloads end in the ones
 * by ID.
 */
namespace Kestrin.Holdfast;

/// <summary>Money lies in the hero's bags too, beside their slots.</summary>
public sealed partial class InventoryManager
{
    /// <summary>
    /// Runs anew at each use, so no bag may be registered or removed while a loop goes over it.
    /// </summary>
    private static IEnumerable<ItemCollectionBase> Purses => GetLootToCollections().Where(collection => collection.canContainCurrencies);

    public static float GetCurrencyCount(uint currencyID, bool checkBank = false) =>
        Everywhere(checkBank).Sum(collection => collection.GetCurrencyByID(currencyID)?.amount ?? 0);

    public static bool CanAddCurrency(uint currencyID, float amount) => Purses.Sum(purse => (double)purse.CanAddCurrencyCount(currencyID)) >= amount;
    public static bool CanAddCurrency(CurrencyDecorator decorator) => CanAddCurrency(decorator.currency!.ID, decorator.amount);

    public static bool AddCurrency(uint currencyID, float amount)
    {
        if (!CanAddCurrency(currencyID, amount)) return false;
        foreach (var purse in Purses)
        {
            // With 100 to add and room for 60 and 80, the first purse gets 60 and the second the
            // remaining 40; later ones get a part of 0 and are skipped.
            float part = Math.Min(amount, purse.CanAddCurrencyCount(currencyID));
            if (part > 0) purse.AddCurrency(currencyID, part);
            amount -= part;
        }
        return true;
    }

    public static bool AddCurrency(CurrencyDefinition currency, float amount) => AddCurrency(currency.ID, amount);
    public static bool AddCurrency(CurrencyDecorator decorator, float multiplier = 1) =>
        AddCurrency(decorator.currency!.ID, decorator.amount * multiplier);

    public static float CanRemoveCurrencyCountInventories(uint currencyID, bool allowConversions) =>
        Purses.Sum(purse => purse.CanRemoveCurrencyCount(currencyID, allowConversions));

    public static float CanRemoveCurrencyCountBanks(uint currencyID, bool allowConversions) =>
        GetBankCollections().Sum(bank => bank.CanRemoveCurrencyCount(currencyID, allowConversions));

    /// <summary>
    /// Banks count here on request, but RemoveCurrency takes from the bags alone.
    /// </summary>
    public static bool CanRemoveCurrency(uint currencyID, float amount, bool allowConversion, bool checkBank = false) =>
        CanRemoveCurrencyCountInventories(currencyID, allowConversion)
        + (checkBank ? CanRemoveCurrencyCountBanks(currencyID, allowConversion) : 0) >= amount;

    /// <summary>
    /// A price of zero or less passes before the currency is read, so it may be null then.
    /// </summary>
    public static bool CanRemoveCurrency(CurrencyDecorator decorator, bool allowConversion, bool checkBank = false) =>
        decorator.amount <= 0 || CanRemoveCurrency(decorator.currency!.ID, decorator.amount, allowConversion, checkBank);

    public static bool RemoveCurrency(uint currencyID, float amount)
    {
        if (!CanRemoveCurrency(currencyID, amount, allowConversion: true)) return false;
        foreach (var purse in Purses)
        {
            float part = Math.Min(amount, purse.CanRemoveCurrencyCount(currencyID));
            if (part > 0) purse.RemoveCurrency(currencyID, part);
            amount -= part;
        }
        return true;
    }

    public static bool RemoveCurrency(CurrencyDecorator decorator, float multiplier = 1) =>
        decorator.amount <= 0 || RemoveCurrency(decorator.currency!.ID, decorator.amount * multiplier);
}
