namespace Tavrel.Content.Tutorial;

/// <summary>
/// Turns the book of blueprints to what a task asks for, from the moment that it does so, again wherever the hero arrives, and when he has all its parts.
/// </summary>
internal sealed class BookAtTask
{
    private (ItemSet? Item, bool HasParts, Scene? Scene) turnedTo;

    /// <param name="first">The task that goes before the others.</param>
    public void Turn(string? first)
    {
        var wanted = HandiworkOf(first);
        for (int i = 0; wanted == null && i < QuestJournal.Instance!.Quests.Count; i++) wanted = HandiworkOf(QuestJournal.Instance.Quests[i].Id);
        var now = (wanted, HasParts: wanted is { } item && CraftingAdvice.HasPartsFor(item.item), Scenes.Active);
        if (turnedTo == now) return;
        turnedTo = now;
        if (wanted is { } set) CraftingAdvice.TurnBookTo(set.item, set.amount);
        else InventoryManager.instance?.craftingStandard?.wanted = default;
    }

    /// <summary>What the hero is to make out of the book for that task: the thing itself, or what he is to have and has too few of.</summary>
    private static ItemSet? HandiworkOf(string? task)
    {
        if (task == null || QuestJournal.Instance?.FindQuest(task) is not { State: QuestState.Active } quest) return null;
        foreach (var node in quest.Nodes)
        {
            if (node.State != QuestNodeState.Active) continue;
            switch (node.Objective)
            {
                case Objective.Craft { Item: var made } when Workplaces.IsMadeByHand(made.item): return made;
                case Objective.Build { Item: var piece } when QuestItems.Count((int)piece.item) == 0 && Workplaces.IsMadeByHand(piece.item): return piece;
                case Objective.Finish { Quests: var errands }:
                    foreach (string errand in errands)
                        if (HandiworkOf(errand) is { } item) return item;
                    break;
                case Objective { Sought: var things }:
                    foreach (var thing in things) // a rifle that he is to find may have a plan, too, which is for much later
                        if (Workplaces.IsMadeByHand(thing.item) && !Workplaces.IsBeyondHisLevel(thing.item)
                            && QuestItems.Count((int)thing.item, withHome: true) < thing.amount) return thing;
                    break;
            }
        }
        return null;
    }
}
