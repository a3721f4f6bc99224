using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>On the travelling trader, who deals for half of each day.</summary>
public sealed class TraderTrigger : CounterTrigger<TraderUI>
{
    protected override string Kind => "Trader";

    protected override void Open(TraderUI counter)
    {
        var game = GameManager.Instance!;
        var state = game.GetTrader(TraderUI.TraderKind);
        if (state == TraderState.NewDealDue || state == TraderState.OnOffer && TraderUI.StoredDeal() == null)
            game.GenerateTrader(TraderUI.TraderKind);
        if (state > TraderState.None && TraderUI.StoredDeal() is { } deal) counter.Show(TraderUI.TraderKind, deal);
        else QuestHelper.ShowAllert("Trader_NoTrade");
    }
}

/// <summary>Beside Jill's errand board, which names the item. Using the trigger itself opens nothing.</summary>
public sealed class QuestTrigger : CounterTrigger<TraderUI>, IErrandTrade
{
    protected override string Kind => "Trader";

    public void ShowWindow(int itemID)
    {
        var deals = InventoryManager.GetBlueprints(BlueprintCategory.Adventurer);
        if (deals.FirstOrDefault(deal => deal.requiredItems.Any(row => row.item.ID == itemID)) is { } found) Counter?.Show(TraderUI.QuestKind, found);
    }

    protected override void Open(TraderUI counter) { }
}

/// <summary>The travelling trader's deal of the day, to be laid into a grid. Once it is made, there is none until the next is due.</summary>
public sealed class TraderTriggerC : CounterTrigger<TraderUIC>
{
    /// <summary>Who deals.</summary>
    public TypeCharacter keeper = TypeCharacter.Penny;

    /// <summary>The term of what he says while there is no deal.</summary>
    public string closed = "Trader_NoTrade";

    protected override string Kind => "Trader";

    protected override void Open(TraderUIC counter)
    {
        var game = GameManager.Instance!;
        if (game.GetTrader(TraderUI.TraderKind) == TraderState.NewDealDue) game.GenerateTrader(TraderUI.TraderKind);
        counter.Keeper = keeper;
        bool hasDeal = game.GetTrader(TraderUI.TraderKind) == TraderState.OnOffer && counter.Show(TraderUI.TraderKind, TraderUI.StoredDeal());
        if (!hasDeal) QuestHelper.ShowAllert(closed);
    }
}

/// <summary>An errand's deal, to be laid into a grid. The errand itself names the deal.</summary>
public sealed class QuestTriggerC : CounterTrigger<TraderUIC>
{
    protected override string Kind => "Trader";

    public void ShowWindow(int blueprintID) => Counter?.Show(TraderUI.QuestKind,
        InventoryManager.GetBlueprints(BlueprintCategory.Adventurer).FirstOrDefault(deal => deal._ID == blueprintID));

    protected override void Open(TraderUIC counter) { }
}
