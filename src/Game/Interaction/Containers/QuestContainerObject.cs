using Kestrin.Holdfast;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>A spot where a quest wants items laid down. The quest counts each in a counter named after itself and the item's id.</summary>
public sealed class QuestContainerObject : InteractionObject
{
    public ItemName[] QuestItems = [];

    /// <summary>The window shows no stone heads.</summary>
    public bool HideFon;

    protected override void Used()
    {
        if (QuestJournal.Instance is not { } journal || InventoryManager.instance?.stoneHead is not { } window) return;
        if (journal.FindQuest(QuestName) is not { } quest)
        {
            Log.Error($"{Name}: the journal has no quest {QuestName}");
            return;
        }

        List<ItemAmountRow> missing = [];
        foreach (var item in QuestItems)
        {
            if (quest.GetCounter($"{QuestName}_{(int)item}") is not { } counter)
            {
                Log.Error($"{Name}: the quest {QuestName} has no counter for {item}");
                return;
            }
            missing.Add(new(ItemManager.database[item], (uint)(counter.Max - counter.Value)));
        }
        window.SetCorrectID(missing, QuestName, HideFon);
        window.window.Show();
    }
}
