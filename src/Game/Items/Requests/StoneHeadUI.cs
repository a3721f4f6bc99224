namespace Kestrin.Holdfast;

/// <summary>Takes the items that a quest wants laid down somewhere, and counts them into the quest's counters.</summary>
public sealed class StoneHeadUI : ItemRequestUI
{
    public const int Slots = 4;

    /// <summary>How many of each item are still missing.</summary>
    private readonly List<ItemAmountRow> correctIDs = [];

    public StoneHeadUI() => initialCollectionSize = Slots;

    public string QuestName { get; private set; } = "";

    /// <summary>The picture of the stone heads is not shown.</summary>
    public bool HidesFon { get; private set; }

    public bool HoldsSomethingWanted => Held.Any(item => IndexOf(item) >= 0);

    /// <summary>Called before the window opens.</summary>
    public void SetCorrectID(IEnumerable<ItemAmountRow> reqItems, string questName, bool hideFon)
    {
        QuestName = questName;
        HidesFon = hideFon;
        correctIDs.Clear();
        correctIDs.AddRange(reqItems.Where(row => row.amount > 0));
        ShowWanted();
    }

    public override uint SlotFor(InventoryItemBase item) => Find(item.ID)?.index ?? (uint)Math.Clamp(IndexOf(item), 0, Slots - 1);

    /// <summary>Hands in what is wanted, and keeps the surplus. When nothing is missing any more, the window closes.</summary>
    public void Check()
    {
        foreach (var item in Held.ToArray())
        {
            int index = IndexOf(item);
            if (index < 0) continue;
            uint id = item.ID, offered = item.currentStackSize, taken = Math.Min(offered, correctIDs[index].amount);
            correctIDs[index] = correctIDs[index] with { amount = correctIDs[index].amount - taken };
            UseUp(item, taken);
            QuestBus.Send(this, $"{QuestMessages.IncrementCounter}:{QuestName}_{id}:{offered}");
        }
        ShowWanted();
        if (correctIDs.TrueForAll(row => row.amount == 0)) window.Hide();
    }

    private int IndexOf(InventoryItemBase item) => correctIDs.FindIndex(row => row.item.ID == item.ID && row.amount > 0);

    private void ShowWanted()
    {
        for (int i = 0; i < Slots; i++) this[(uint)i].wanted = i < correctIDs.Count && correctIDs[i].amount > 0 ? correctIDs[i] : null;
        Repaint();
    }
}
