/*
 * Works out from the node states what the quest has given and not taken back, and hands over what
 * the hero no longer has of it. The stage calls this on arrival for each active quest.
 */
namespace Tavrel.Content.Quests;

/// <summary>Replaces what a quest has handed to the hero and he has lost, once a step asks for it.</summary>
internal static class QuestSpares
{
    public static void Hand(Quest quest)
    {
        var asked = quest.Nodes.Where(node => node.State == QuestNodeState.Active).SelectMany(node => (node.Objective as Objective)?.Needs ?? []);
        foreach (var (item, amount) in asked.ToList())
        {
            // Unclaimed mail counts as owned, or another arrival would hand out the same again.
            long inMail = StoreSaver.Current.mails.Where(mail => mail.idItem == (int)item).Sum(mail => (long)mail.count);
            // Needs beyond the quest's own gifts stay the hero's task: 3 asked, 2 given, 1 still
            // owned and none in the mail makes 1.
            long lacking = Math.Min(amount, Balance(quest, item)) - QuestItems.Count((int)item, withHome: true) - inMail;
            // Without room for the whole amount nothing is given, and a later arrival tries again.
            if (lacking < 1 || !InventoryManager.CanAddItem(new ItemAmountRow(ItemManager.database[item], (uint)lacking))) continue;
            HoldfastUtility.AddItem($"{(int)item}", lacking);
            Status.Instance?.AddQuestMessage("Quest/Spare");
        }
    }

    /// <summary>How many the quest has given so far, less those that it has taken again.</summary>
    private static int Balance(Quest quest, ItemName item)
    {
        int balance = Given(quest[QuestState.Active].Actions);
        foreach (var node in quest.Nodes)
        {
            // A finished node was active before, so both its sets of gifts count.
            if (node.State != QuestNodeState.Inactive) balance += Given(node[QuestNodeState.Active].Actions);
            if (node.State != QuestNodeState.True) continue;
            balance += Given(node[QuestNodeState.True].Actions);
            if (node.Objective is Objective.Use or Objective.Answer)
                balance -= ((Objective)node.Objective).Needs.Where(set => set.item == item).Sum(set => set.amount);
        }
        return balance;

        // A name that matches no item gives null and adds nothing.
        int Given(IEnumerable<QuestAction> actions) => actions.OfType<HoldfastItemQuestAction>()
            .Where(action => HoldfastUtility.GetItemFromID(action.ItemName)?.ID == (uint)item).Sum(action => action.Amount.ValueFor(quest));
    }
}
