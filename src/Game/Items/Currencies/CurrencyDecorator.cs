/*
 * Holds amounts of money and balances the currencies of a group. Writing amount starts it: a debt
 * is paid from other currencies, then what exceeds the maximum and then the fraction move on.
 * These steps write the other decorator's amount, which settles in the same way, so one assignment
 * can run through several currencies. isSettling keeps a decorator from starting again during its
 * own turn. AddCurrency gives a decorator its group; without one, amount is a plain number with an
 * event.
 */
namespace Kestrin.Holdfast;

/// <summary>An amount of one currency. Inside a group, amounts settle debts, spill over and pass on fractions by themselves.</summary>
[Serializable]
public sealed class CurrencyDecorator(CurrencyDefinition? currency = null, float amount = 0)
{
    private float held = amount;
    private bool isSettling;

    /// <summary>The amount before, and this.</summary>
    public event Action<float, CurrencyDecorator>? OnCurrencyChanged;

    public CurrencyDecoratorCollection? parentGroup { get; internal set; }
    public CurrencyDefinition? currency { get; } = currency;

    public float amount
    {
        get => held;
        set
        {
            float before = held;
            held = value;

            // Conversions that lead back here find the amount as it is: they must not go round for ever.
            if (!isSettling && parentGroup != null && currency != null)
            {
                isSettling = true;
                TryAutoRefillCurrency();
                TryAutoConvertCurrency();
                TryAutoConvertFractions();
                isSettling = false;
            }
            if (held != before) OnCurrencyChanged?.Invoke(before, this);
        }
    }

    public float CanAddCount() => float.MaxValue - held;
    public bool CanAdd(float amount) => CanAddCount() >= amount;
    public bool CanRemove(float amount, bool allowConversions) => CanRemoveCount(allowConversions) >= amount;

    public float CanRemoveCount(bool allowConversions)
    {
        if (!allowConversions) return held;
        if (parentGroup is null || currency is null)
        {
            Log.Warn("Can't convert currency because this lookup is not in a container. (can't grab other currency amounts)");
            return held;
        }
        float sum = held;
        // Copper 50 with silver 3 at a factor of 0.01 gives 50 + 3 / 0.01 = 350. The currency
        // itself is skipped, since a ring of conversions can bring it into the chain.
        foreach (var (other, factor) in Chain())
            if (!other.Equals(currency)) sum += (parentGroup.GetCurrency(other)?.held ?? 0) / factor;
        return sum;
    }

    public override string ToString() => ToString(1, "");

    public string ToString(float multiplier, string overrideFormat) =>
        currency?.ToString(held * multiplier, -float.MaxValue, float.MaxValue, overrideFormat) ?? "";

    /// <summary>The currencies that can be turned into this one, each with how many of its units one unit of this is worth.</summary>
    private Dictionary<CurrencyDefinition, float> Chain()
    {
        // Climbs step by step from a currency to one that converts into it, taking the first in
        // the order of lookups. If silver is worth 100 copper and gold 100 silver, copper gets
        // silver at 0.01 and gold at 0.0001. A currency enters once, so rings come to an end.
        var chain = new Dictionary<CurrencyDefinition, float>();
        float factor = 1f;
        var target = currency!;
        while (true)
        {
            CurrencyDefinition? next = null;
            foreach (var decorator in parentGroup!.lookups)
            {
                if (decorator.currency is not { } candidate || chain.ContainsKey(candidate)) continue;
                if (Array.Find(candidate.currencyConversions, c => c.useInAutoConversion && c.currency.Equals(target)) is not { } conversion)
                    continue;
                factor /= conversion.factor;
                chain[candidate] = factor;
                next = candidate;
                break;
            }
            if (next is null) return chain;
            target = next;
        }
    }

    private void TryAutoRefillCurrency()
    {
        if (held >= 0) return;
        var chain = Chain();
        float debt = -held;
        // First choice is one currency that can pay the whole debt. At 30 copper short and 2
        // silver, silver drops to 1.7; if silver passes fractions on to copper, 1 silver and 70
        // copper remain.
        foreach (var other in parentGroup!.lookups)
        {
            if (other == this || other.currency is null || !chain.TryGetValue(other.currency, out float factor) || other.held < debt * factor)
                continue;
            // Zeroed before the other is written, because that may already pay change back into
            // this amount.
            held = 0;
            other.amount = other.held - debt * factor;
            return;
        }
        // None could pay alone, so the debt moves to a currency that converts directly, even below
        // zero: 250 copper short with 1 silver makes silver -1.5, which it then tries to settle
        // itself. One that is already settling is skipped, or the debt could circle.
        foreach (var other in parentGroup.lookups)
        {
            if (other == this || other.isSettling) continue;
            if (other.currency?.ConversionTo(currency) is not { useInAutoConversion: true } conversion) continue;
            held = 0;
            other.amount = other.held - debt / conversion.factor;
            return;
        }
    }

    private void TryAutoConvertCurrency()
    {
        float most = currency!.autoConvertOnMaxAmount;
        if (!currency.autoConvertOnMax || most <= 0 || held < most) return;
        if (parentGroup!.GetCurrency(currency.autoConvertOnMaxCurrency) is not { } target)
        {
            Log.Warn("Can't convert currency, container doesn't accept currency type.");
            return;
        }
        if (Conversion(currency.autoConvertOnMaxCurrency) is not { } conversion) return;
        // Whole multiples only: 2350 with a maximum of 1000 keeps 350 and sends on 2000, which is
        // 20 at a factor of 0.01.
        float spilled = MathF.Floor(held / most) * most;
        held -= spilled;
        target.amount += spilled * conversion.factor;
    }

    private void TryAutoConvertFractions()
    {
        if (!currency!.autoConvertFractions) return;
        // Rounding takes up float noise: 2.99999 becomes 2 with a fraction of 1 to pass on. A
        // negative amount gives a negative fraction and stops at the next line.
        float fraction = MathF.Round(held % 1, 4);
        if (fraction <= 0.00001f) return;
        if (parentGroup!.GetCurrency(currency.autoConvertFractionsToCurrency) is not { } target)
        {
            Log.Warn("Can't convert fractions, container doesn't accept currency type.");
            return;
        }
        if (Conversion(currency.autoConvertFractionsToCurrency) is not { } conversion) return;
        held = MathF.Floor(held);
        target.amount += fraction * conversion.factor;
    }

    private CurrencyConversion? Conversion(CurrencyDefinition? target)
    {
        var conversion = currency!.ConversionTo(target);
        if (conversion is null) Log.Error("Can't convert to this type, conversion is not set in conversion list.");
        return conversion;
    }
}

/// <summary>The money of one collection: an amount of each currency.</summary>
public sealed class CurrencyDecoratorCollection
{
    public CurrencyDecoratorCollection(bool loadAllCurrencies)
    {
        if (!loadAllCurrencies) return;
        foreach (var currency in ItemManager.database.currencies) AddCurrency(new(currency));
    }

    public List<CurrencyDecorator> lookups { get; } = [];

    public void AddCurrency(CurrencyDecorator decorator)
    {
        // From here on writes to amount settle; an amount it already holds is not settled by
        // adding.
        decorator.parentGroup = this;
        lookups.Add(decorator);
    }

    public void RemoveCurrency(CurrencyDecorator decorator) => lookups.Remove(decorator);

    public CurrencyDecorator? GetCurrency(CurrencyDefinition? definition) =>
        definition is null ? null : lookups.Find(decorator => definition.Equals(decorator.currency));
}
