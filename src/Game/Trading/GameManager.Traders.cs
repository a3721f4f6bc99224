using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>What the hero and the traders have agreed on.</summary>
public sealed partial class GameManager
{
    /// <summary>Seconds for which a deal stays on offer.</summary>
    public int traderDurability = SECONDS_IN_DAY / 2;

    /// <summary>Seconds from one deal to the next.</summary>
    public int traderInterval = SECONDS_IN_DAY;

    /// <summary>The date at which the present deal began.</summary>
    public long traderDat;

    /// <summary>What the present deal is about.</summary>
    public int traderBlueprintID;

    /// <summary>The rows of the scavenger who pays in caps: 0 is closed, 1 open, 2 used.</summary>
    public int scavengerLine1, scavengerLine2, scavengerLine3;

    /// <summary>The rows of the buyer who pays in credits.</summary>
    public int creditScavengerLine1, creditScavengerLine2, creditScavengerLine3;

    /// <summary>Gold for opening a row.</summary>
    public int costOpenScavenger = 10;

    /// <summary>Opens the first row of a scavenger again and closes the others: of the one who pays in caps when no currency is named.</summary>
    public void GenarateScavenger(string? currency)
    {
        string key = string.IsNullOrEmpty(currency) ? "ScavengerLine" : "CreditScavengerLine";
        for (int row = 1; row <= 3; row++) PlayerPrefsExtend.SetInt(key + row, row == 1 ? 1 : 0);
        LoadScavengers();
    }

    /// <param name="ind">0 for the one who pays in caps.</param>
    public void SaveScavenger(int ind)
    {
        int[] rows = ind == 0 ? [scavengerLine1, scavengerLine2, scavengerLine3] : [creditScavengerLine1, creditScavengerLine2, creditScavengerLine3];
        foreach (var (row, state) in rows.Index()) PlayerPrefsExtend.SetInt((ind == 0 ? "ScavengerLine" : "CreditScavengerLine") + (row + 1), state);
    }

    /// <summary>The state of the trader of that name. Only the one called "Trader" keeps a schedule.</summary>
    public TraderState GetTrader(string name)
    {
        if (name != TraderUI.TraderKind) return TraderState.None;
        if (CurrentDate < traderDat) PlayerPrefsExtend.SetDate("TraderDat", traderDat = CurrentDate);
        long passed = CurrentDate - traderDat;
        if (passed > traderInterval) return TraderState.NewDealDue;
        if (passed < traderDurability) return TraderState.OnOffer;
        if (passed > traderDurability && passed < traderInterval) return TraderState.Away;
        return TraderState.None;
    }

    public void SaveTrader(string name, int blueprintID)
    {
        if (name != TraderUI.TraderKind) return;
        PlayerPrefsExtend.SetDate("TraderDat", traderDat = CurrentDate);
        PlayerPrefsExtend.SetInt("TraderBlueprintID", traderBlueprintID = blueprintID);
    }

    /// <summary>Makes the trader's next deal due at once.</summary>
    public void CallTrader() => PlayerPrefsExtend.SetDate("TraderDat", traderDat = CurrentDate - traderInterval - 1);

    public void GenerateTrader(string name) =>
        SaveTrader(name, InventoryManager.GetBlueprints(BlueprintCategory.Trader) is [_, ..] deals ? Chance.Of(deals)._ID : 0);

    private void LoadTraders()
    {
        LoadStocks();
        traderDat = PlayerPrefsExtend.GetDate("TraderDat", CurrentDate - traderInterval);
        traderBlueprintID = PlayerPrefsExtend.GetInt("TraderBlueprintID");
        LoadScavengers();
    }

    private void LoadScavengers()
    {
        (scavengerLine1, scavengerLine2, scavengerLine3) = Rows("ScavengerLine");
        (creditScavengerLine1, creditScavengerLine2, creditScavengerLine3) = Rows("CreditScavengerLine");

        static (int, int, int) Rows(string key) =>
            (PlayerPrefsExtend.GetInt(key + 1, 1), PlayerPrefsExtend.GetInt(key + 2), PlayerPrefsExtend.GetInt(key + 3));
    }
}
