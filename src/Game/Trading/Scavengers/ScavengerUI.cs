using System.Globalization;
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Three rows of slots, each of which is sold as one lot. Rows count from 1.</summary>
public sealed class ScavengerUI : ItemRequestUI
{
    public const int RowSlots = 5;

    public ScavengerUI() => initialCollectionSize = Scavenger.Rows * RowSlots;

    /// <summary>The row of that number has been paid for.</summary>
    public event Action<int>? Sold;

    public Scavenger Buyer { get; private set; } = new(isCapCoins: true);

    /// <summary>A task needs it, and would replace it.</summary>
    public Func<InventoryItemBase, bool> IsSpokenFor { get; set; } = static _ => false;

    public static int RowOf(uint slot) => (int)slot / RowSlots + 1;

    public void Show(bool isCapCoins)
    {
        Buyer = new(isCapCoins);
        Buyer.CheckPeriod();
        window.Show();
    }

    /// <summary>Nothing goes into a row that is not open.</summary>
    public override bool CanHold(uint slot, InventoryItemBase item) =>
        base.CanHold(slot, item) && Scavenger.Takes(item) && !IsSpokenFor(item) && Buyer[RowOf(slot)] == ScavengerRow.Open;

    public float CalculateCapFloat(int numLine) => Lot(numLine).Sum(Scavenger.GetCoins);

    public int CalculateCap(int numLine) => (int)(CalculateCapFloat(numLine) + 1e-4f);

    /// <summary>Sells the row, or asks first when he can't pay all that it is worth.</summary>
    public void Click(int numLine)
    {
        Buyer.CheckPeriod();
        if (Buyer.AllowanceLeft <= 0) ScavengerCapDialog.ShowDialog(Buyer, ScavengerCapDialog.Mode.Waiting);
        else if (Buyer.AllowanceLeft >= CalculateCap(numLine)) Exchange(numLine);
        else ScavengerCapDialog.ShowDialog(Buyer, ScavengerCapDialog.Mode.PartPayment, () => Exchange(numLine));
    }

    public void OnDealButtonClicked(int line) => ScavengerDialog.Show(Buyer, line, Repaint);

    public void OnCapButtonClicked() =>
        ScavengerCapDialog.ShowDialog(Buyer, Buyer.AllowanceLeft <= 0 ? ScavengerCapDialog.Mode.Waiting : ScavengerCapDialog.Mode.Allowance);

    protected override void Started() => Every(1, () =>
    {
        if (window.isVisible && Buyer.CheckPeriod()) Repaint();
    });

    /// <summary>How many of the row's places are taken.</summary>
    public int CountIn(int numLine) => Lot(numLine).Count();

    private IEnumerable<InventoryItemBase> Lot(int numLine) => Held.Where(item => RowOf(item.index) == numLine);

    /// <summary>The row is valued anew, since the window may have given its things back while he asked.</summary>
    private void Exchange(int numLine)
    {
        int price = Math.Min(CalculateCap(numLine), Buyer.AllowanceLeft);
        if (price < 1 || Buyer[numLine] != ScavengerRow.Open) return;
        Sold?.Invoke(numLine);
        foreach (var item in Lot(numLine).ToArray())
        {
            GameAnaliticsManager.Instance?.ChangeItemsForCaps(item.name, (int)item.currentStackSize);
            UseUp(item, item.currentStackSize);
        }
        Buyer.Pay(price);
        Buyer[numLine] = ScavengerRow.Used;
        GameManager.Instance!.SaveInventory();
        Repaint();
    }
}

public sealed class ScavengerRules(ScavengerUI rows) : WindowRules(rows)
{
    /// <summary>
    /// Most things fetch a fraction, and the smallest must not look like nothing. Never more than the thing is worth, or the sum would promise a coin
    /// that nobody pays.
    /// </summary>
    public static string InCoins(float coins)
    {
        int parts = coins < 0.1f ? 100 : 10;
        return (MathF.Floor(coins * parts + 1e-3f) / parts).ToString("0.##", CultureInfo.InvariantCulture);
    }

    public override ItemFact? Fact(InventoryItemBase item) => Scavenger.Takes(item) && !rows.IsSpokenFor(item) ? Price(item, rows.Buyer.IsCapCoins) : null;

    /// <summary>What he pays for it.</summary>
    public static ItemFact Price(InventoryItemBase item, bool isCaps) =>
        new(isCaps ? "bottle-cap" : "voucher", Translations.Format("Trader/Scavenger/Pays" + (isCaps ? "Caps" : "Credits")), InCoins(Scavenger.GetCoins(item)));

    /// <summary>Into the first open row that has room.</summary>
    public override bool Receive(InventoryItemBase item)
    {
        if (rows.FirstOrDefault(slot => slot.item == null && rows.CanHold(slot.index, item)) is { } free)
            return InventoryWindow.Instance!.Move(new(item.itemCollection!, item.index, rows, free.index));
        ItemSounds.Refuse(item, "Inventory/NoRoomThere_Label");
        return false;
    }
}

/// <summary>The counter of somebody who buys. The one called "Scavenger" pays in caps, any other in credits.</summary>
public sealed class ScavengerTrigger : CounterTrigger<ScavengerUI>
{
    public const string CapsName = "Scavenger";

    protected override string Kind => "Scavenger";
    protected override string HintKey => isCapCoins ? "ScavengerHint" : "CreditScavengerHint";
    protected override bool HasGreeted => PlayerPrefsX.GetBool(isCapCoins ? GreetingFlags.Jill : GreetingFlags.Larson);

    private bool isCapCoins => uniqueName == CapsName;

    protected override void Open(ScavengerUI counter) => counter.Show(isCapCoins);
}
