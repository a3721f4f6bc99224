/*
 * Reads and changes the money held in currenciesGroup, finding each decorator by currency ID. The
 * overloads that take a definition or a decorator end in the ID versions, where adding and
 * removing first ask how much the decorator can take or give. None of this sets isDirty, because
 * the slots are not touched.
 */
namespace Kestrin.Holdfast;

/// <summary>The money that lies beside the slots.</summary>
public partial class ItemCollectionBase
{
    public CurrencyDecorator? GetCurrencyByID(uint id) => currenciesGroup.lookups.Find(decorator => decorator.currency?.ID == id);
    public CurrencyDecorator? GetCurrency(CurrencyDefinition definition) => GetCurrencyByID(definition.ID);

    /// <summary>
    /// Zero means no room, an unknown currency or a collection that holds no money; callers can't
    /// tell these apart.
    /// </summary>
    public float CanAddCurrencyCount(uint id) => canContainCurrencies ? GetCurrencyByID(id)?.CanAddCount() ?? 0 : 0;
    public float CanRemoveCurrencyCount(uint id, bool allowConversions = true) => GetCurrencyByID(id)?.CanRemoveCount(allowConversions) ?? 0;
    public bool CanAddCurrency(uint id, float amount) => CanAddCurrencyCount(id) >= amount;

    public bool CanRemoveCurrency(uint id, float amount, bool allowConversions = true) =>
        canContainCurrencies && CanRemoveCurrencyCount(id, allowConversions) >= amount;

    public bool AddCurrency(uint id, float amount)
    {
        if (CanAddCurrencyCount(id) < amount) return false;
        // An unknown currency has room for 0, so a positive amount has already failed above; only
        // an amount of zero or less can arrive here without a decorator.
        if (GetCurrencyByID(id) is not { } decorator)
        {
            Log.Detail("Can't add that currency to this colleciton...");
            return false;
        }
        decorator.amount += amount;
        return true;
    }

    public bool AddCurrency(CurrencyDefinition definition, float amount) => AddCurrency(definition.ID, amount);
    /// <summary>
    /// An amount of zero or less counts as done before currency is read; a positive one needs a
    /// currency that is not null.
    /// </summary>
    public bool AddCurrency(CurrencyDecorator added) => added.amount <= 0 || AddCurrency(added.currency!.ID, added.amount);

    public bool RemoveCurrency(uint id, float amount, bool allowConversions = true)
    {
        if (!CanRemoveCurrency(id, amount, allowConversions)) return false;
        if (GetCurrencyByID(id) is not { } decorator)
        {
            Log.Detail("Can't remove that currency from this colleciton...");
            return false;
        }
        // allowConversions matters only to the check above; the full amount is subtracted from
        // this one decorator.
        decorator.amount -= amount;
        return true;
    }

    public bool RemoveCurrency(CurrencyDefinition definition, float amount, bool allowConversions = true) =>
        RemoveCurrency(definition.ID, amount, allowConversions);

    public bool RemoveCurrency(CurrencyDecorator removed, bool allowConversions = true) =>
        removed.amount <= 0 || RemoveCurrency(removed.currency!.ID, removed.amount, allowConversions);

    public bool SetCurrencyAmount(uint id, float amount)
    {
        // The amount is replaced outright, without asking how much fits as AddCurrency does.
        if (!canContainCurrencies || GetCurrencyByID(id) is not { } decorator) return false;
        decorator.amount = amount;
        return true;
    }

    public bool SetCurrencyAmount(CurrencyDefinition definition, float amount) => SetCurrencyAmount(definition.ID, amount);
}
