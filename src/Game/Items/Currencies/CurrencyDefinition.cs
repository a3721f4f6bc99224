/*
 * Describes a currency by its formats and its direct conversions. ConversionTo finds the entry for
 * a target, ConvertTo applies it, and CurrencyDecorator reads the same list to settle debts and
 * pass amounts on. Two definitions count as the same if their IDs match.
 */
namespace Kestrin.Holdfast;

/// <summary>A kind of money: how amounts are written, and what they turn into.</summary>
public sealed class CurrencyDefinition : IEquatable<CurrencyDefinition>
{
    public uint ID { get; init; }
    public string singleName { get; init; } = "";
    public string pluralName { get; init; } = "";
    public string description { get; init; } = "";
    public string? icon { get; init; }

    /// <summary>{0} the amount, {1} the least, {2} the most, {3} the name.</summary>
    public string stringFormat { get; init; } = "{0} {3}";
    /// <summary>
    /// Settable after creation, since two currencies that turn into each other can't each be built
    /// after the other.
    /// </summary>
    public CurrencyConversion[] currencyConversions { get; set; } = [];
    public bool allowFractions { get; init; } = true;
    public bool autoConvertOnMax { get; init; }
    public float autoConvertOnMaxAmount { get; init; } = 1000;
    public CurrencyDefinition? autoConvertOnMaxCurrency { get; set; }
    public bool autoConvertFractions { get; init; } = true;
    public CurrencyDefinition? autoConvertFractionsToCurrency { get; set; }

    /// <summary>
    /// One direction and one step only: nothing is derived from the reverse entry or through a
    /// third currency. A null target finds nothing.
    /// </summary>
    public CurrencyConversion? ConversionTo(CurrencyDefinition? target) =>
        Array.Find(currencyConversions, conversion => conversion.currency.Equals(target));

    public float ConvertTo(float amount, CurrencyDefinition target)
    {
        if (ConversionTo(target) is { } conversion) return amount * conversion.factor;
        Log.Warn($"Conversion not possible no conversion found with currencyID {target.ID}");
        return 0;
    }

    public override string ToString() => pluralName;

    public string ToString(float amount, float min, float max, string? overrideFormat = null)
    {
        // Exactly 1, 0 and fractions between take the singular, 1.5 or -2 the plural.
        string name = amount is > 1 or < -1 ? pluralName : singleName;
        // string.Format throws for a malformed format or a placeholder above {3}.
        try
        {
            return string.Format(string.IsNullOrEmpty(overrideFormat) ? stringFormat : overrideFormat, amount, min, max, name);
        }
        catch (FormatException)
        {
            return "(Formatting not valid)";
        }
    }

    public bool Equals(CurrencyDefinition? other) => other is not null && other.ID == ID;
    public override bool Equals(object? other) => Equals(other as CurrencyDefinition);
    /// <summary>
    /// Must follow Equals, as definitions serve as dictionary keys when debts are settled.
    /// </summary>
    public override int GetHashCode() => (int)ID;
}

/// <param name="factor">What one unit of the owning currency is worth in the other.</param>
/// <param name="useInAutoConversion">The conversion may serve to settle a debt.</param>
public sealed record CurrencyConversion(float factor, CurrencyDefinition currency, bool useInAutoConversion);
