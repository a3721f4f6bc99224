/*
 * Checks how a purse changes one currency into another when an amount falls short or grows too
 * large, and how amounts are written. Currencies change into each other only within a collection,
 * so both decorators are added to it before an amount is set.
 */
namespace Tavrel.Game.Tests.Items;

public sealed class CurrencyTests
{
    private readonly CurrencyDefinition copper = new() { ID = 1, pluralName = "coppers", singleName = "copper", autoConvertFractions = false };
    private readonly CurrencyDefinition silver = new() { ID = 2, pluralName = "silvers", singleName = "silver", autoConvertFractions = false };

    [Fact]
    public void A_debt_is_settled_from_dearer_money()
    {
        silver.currencyConversions = [new(100, copper, true)];
        var purse = new CurrencyDecoratorCollection(false);
        CurrencyDecorator coppers = new(copper, 50), silvers = new(silver, 2);
        purse.AddCurrency(coppers);
        purse.AddCurrency(silvers);
        // The coppers can reach 50 + 2 * 100 = 250 with the silver changed, so 150 can be paid and
        // 251 cannot.
        Assert.True(coppers.CanRemove(150, allowConversions: true));
        Assert.False(coppers.CanRemove(251, allowConversions: true));
        // After the 50 coppers 100 are still owed, which is exactly one silver.
        coppers.amount -= 150;
        Assert.Equal(0, coppers.amount);
        Assert.Equal(1, silvers.amount);
    }

    [Fact]
    public void Money_spills_over_once_even_when_it_leads_back()
    {
        var coins = new CurrencyDefinition
            { ID = 1, autoConvertFractions = false, autoConvertOnMax = true, autoConvertOnMaxAmount = 100, autoConvertOnMaxCurrency = silver };
        // Each currency converts into the other, so a conversion that set off the next would go
        // round without end.
        coins.currencyConversions = [new(0.01f, silver, false)];
        silver.currencyConversions = [new(100, coins, true)];
        var purse = new CurrencyDecoratorCollection(false);
        CurrencyDecorator own = new(coins), silvers = new(silver);
        purse.AddCurrency(own);
        purse.AddCurrency(silvers);
        var told = new List<float>();
        own.OnCurrencyChanged += (before, _) => told.Add(before);
        // Two full hundreds become 2 silver and 50 remain. The listener hears of one change, from
        // 0, and not of the steps between.
        own.amount = 250;
        Assert.Equal(50, own.amount);
        Assert.Equal(2, silvers.amount);
        Assert.Equal([0f], told);
    }

    /// <summary>
    /// Only an amount of exactly one takes the single name here; 1.5 takes the plural.
    /// </summary>
    [Theory]
    [InlineData(1, "1 copper")]
    [InlineData(1.5f, "1.5 coppers")]
    public void Amounts_are_written_with_their_name(float amount, string text) => Assert.Equal(text, copper.ToString(amount, 0, 0));

    /// <summary>
    /// The format asks for an argument that is not handed over, and the caller gets a text instead
    /// of an exception.
    /// </summary>
    [Fact]
    public void A_wrong_format_is_told() => Assert.Equal("(Formatting not valid)", copper.ToString(1, 0, 0, "{9}"));
}
