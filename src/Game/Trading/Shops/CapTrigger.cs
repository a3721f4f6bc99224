/*
 * Opens the shared shop window for the counter named by typeShop, and picks the hint and the
 * greeting check by that same field; the bar has no stored greeting flag and counts as greeted.
 */
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>On Jill, Larson or the barman.</summary>
public sealed class CapTrigger : CounterTrigger<CapUI>
{
    public TypeShop typeShop;

    protected override string Kind => "CapShop";
    protected override string HintKey => typeShop switch { TypeShop.CapShop => "CapHint", TypeShop.CreditShop => "CreditHint", _ => "BarHint" };

    protected override bool HasGreeted =>
        typeShop == TypeShop.Bar || PlayerPrefsX.GetBool(typeShop == TypeShop.CapShop ? GreetingFlags.Jill : GreetingFlags.Larson);

    public static void OpenShop(TypeShop typeShop) => Counter?.Show(typeShop);

    protected override void Open(CapUI counter) => counter.Show(typeShop);
}
