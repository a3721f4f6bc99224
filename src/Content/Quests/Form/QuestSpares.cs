namespace Tavrel.Content.Quests;

/// <summary>Replaces what a quest has handed to the hero and he has lost, once a step asks for it.</summary>
internal static class QuestSpares
{
    public static void Hand(Quest quest)
    {
        var asked = quest.Nodes.Where(node => node.State == QuestNodeState.Active).SelectMany(node => (node.Objective as Objective)?.Needs ?? []);
        foreach (var (item, amount) in asked.ToList())
        {
            long lacking = Math.Min(amount, Balance(quest, item)) - QuestItems.Count((int)item, withHome: true);
            if (lacking < 1 || !InventoryManager.CanAddItem(new ItemAmountRow(ItemManager.database[item], (uint)lacking))) continue;
            HoldfastUtility.AddItem($"{(int)item}", lacking);
            Status.Instance?.AddQuestMessage("Quest/Spare");
        }
    }

    /// <summary>How many the quest has given so far, less those that it has taken again.</summary>
    private static int Balance(Quest quest, ItemName item)
    {
        var done = quest.Nodes.FindAll(node => node.State == QuestNodeState.True);
        int given = quest.Nodes.Where(node => node.State != QuestNodeState.Inactive).Select(node => node[QuestNodeState.Active])
            .Concat(done.Select(node => node[QuestNodeState.True])).Append(quest[QuestState.Active])
            .SelectMany(state => state.Actions).OfType<HoldfastItemQuestAction>()
            .Where(action => HoldfastUtility.GetItemFromID(action.ItemName)?.ID == (uint)item).Sum(action => action.Amount.ValueFor(quest));
        int taken = done.Select(node => node.Objective).OfType<Objective>().Where(objective => objective is Objective.Use or Objective.Answer)
            .SelectMany(objective => objective.Needs).Where(set => set.item == item).Sum(set => set.amount);
        return given - taken;
    }
}
