namespace Tavrel.Debug;

/// <summary>Starts and ends the search for the smith, and tries her counter from anywhere.</summary>
public sealed class DebugSmithController : DebugListWindow
{
    public override string Title => "Smith";

    protected override IEnumerable<DebugEntry> Entries() => SmithOrders.Instance is not { } smith ? [] :
    [
        new("Start the search", smith.StartFindQuest),
        new("End the search", smith.CompliteFindQuestAndAlert),
        new("Open her window", smith.Show),
        new("Put the parts in the bag", () => HandParts(smith)),
        new("Delete the order's quest", () => QuestJournal.Instance?.DeleteQuest(SmithOrders.smithOrderQuest)),
        Destructive("Empty the bag", InventoryManager.RemoveAllItemsInventory),
    ];

    /// <summary>Those of what is chosen at her counter, as far as there is room.</summary>
    private static void HandParts(SmithOrders smith)
    {
        var plan = ItemWindows.Get<SmithWindowUI>()?.activeItem ?? smith.Ordered;
        foreach (var row in plan?.requiredItems ?? [])
            if (InventoryManager.CanAddItem(row)) HoldfastUtility.AddItem($"{row.item.ID}", row.amount);
    }
}
