namespace Tavrel.Content.Quests;

/// <summary>Sell something to Magpie, such as what the hero has been given for it.</summary>
internal sealed record SellObjective(ItemSet Given) : Objective
{
    public override ItemSet[] Expected => [Given];
    public override Vector3? Target => World.Find<ScavengerTrigger>()?.Position;
}

/// <summary>Buy something from Jill.</summary>
internal sealed record BuyObjective : Objective
{
    public override Vector3? Target => World.Find<CapTrigger>()?.Position;
}

/// <summary>Take an errand from Jill's board, or go on with the running one.</summary>
internal sealed record ErrandObjective(ErrandObjective.Stage Step) : Objective
{
    public enum Stage { Travel, Search, Board }

    /// <summary>What holds the errand's item in the open place.</summary>
    public static AdventurerQuestsItemsSpawner.Box? Hiding =>
        AdventurerGiverController.ItemOf(AdventurerGiverController.Instance?.Errand) is >= 0 and var item ? AdventurerQuestsItemsSpawner.HolderOf(item) : null;

    public override SceneName? NextPlace => Step != Stage.Board
        && Enum.TryParse(AdventurerGiverController.Instance?.Errand?.GetTag(AdventurerGiverController.PlaceTag), out SceneName place) ? place : null;

    public override Vector3? Target => Step switch
    {
        Stage.Search => Hiding?.boxTrigger.Position,
        Stage.Board => QuestObject.Instance?.Position,
        _ => null,
    };
}

internal sealed class CapsQuestAction(int caps) : QuestAction
{
    public override void Execute() => GameManager.Instance?.Cap += caps;
}

internal sealed class CreditsQuestAction(int credits) : QuestAction
{
    public override void Execute() => GameManager.Instance?.Credit += credits;
}

/// <summary>Decides nothing. While the step lasts, Jill's boat comes back for whoever opens the map after it has left.</summary>
internal sealed class CallsTheWitchCondition : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (new Scavenger(isCapCoins: true).SecondsToDeparture == 0) QuestBus.Send(this, "ShowLocation:SaltyWitch");
    }

    protected override void Start()
    {
        QuestBus.Listen(this, "Location", nameof(SceneName.MapScene));
        if (!Node!.NeedsAny) SetTrue();
    }
}

internal static class TradeSteps
{
    /// <summary>The step is also done when this comes true.</summary>
    public static Step Or(this Step step, QuestCondition condition)
    {
        step.Node.NeedsAny = true;
        step.Node.Conditions.Add(condition);
        return step;
    }

    /// <summary>The story doesn't wait for the boat's timetable.</summary>
    public static Step WithTheWitch(this Step step)
    {
        step.Node.Conditions.Add(new CallsTheWitchCondition());
        return step;
    }
}

internal abstract partial class QuestStory
{
    /// <summary>Buy anything at a shop.</summary>
    protected Step Purchase(string node) => Step(node, new BuyObjective(), On(ShopWindow.PurchaseMessage));

    /// <summary>The calendar of sales starts it, with any of these.</summary>
    protected void StartsWithSales(ShareData[] sales, int level) =>
        Starts(QuestStart.Script, "Adventurer", 0, schedule => schedule.Sales.AddRange(sales), level);
}
