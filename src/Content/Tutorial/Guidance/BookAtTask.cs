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
    }

    /// <summary>What the hero is to make out of the book for that task: the thing itself, or a part that he has too few of.</summary>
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
                case Objective.Collect { Items: var parts }:
                    foreach (var part in parts)
                        if (Workplaces.IsMadeByHand(part.item) && QuestItems.Count((int)part.item, withHome: true) < part.amount) return part;
                    break;
            }
        }
        return null;
    }
}
