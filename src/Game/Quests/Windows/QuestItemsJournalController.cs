using Kestrin.Holdfast;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Quests;

/// <summary>Below a quest's text in the journal: the items that it asks for, and how many of each the hero carries.</summary>
public sealed class QuestItemsJournalController : Component
{
    /// <summary>The cell of something that is asked for: "held/needed" and, while some are missing, how many lie at home.</summary>
    public static ItemFace FaceOf(InventoryItemBase item, long needed)
    {
        uint held = InventoryManager.GetItemCount(item.ID);
        bool isMissing = held < needed;
        return item.Face() with { Amount = $"{held}/{needed}", IsMissing = isMissing, Note = isMissing ? HomeStock.NoteOf(item.ID) : null, Wears = false, Wear = 1 };
    }

    public static Slot AddCell(SceneObject parent, InventoryItemBase item, long needed)
    {
        var slot = parent.Put<Slot>("Item " + item.ID, slot => { slot.Item = FaceOf(item, needed); slot.TakesFocus = false; });
        slot.Object.Add<Tooltip>(tip => tip.Text = $"{item.nameLocalize}. {TipsPartsController.WhereFrom(item.ID)}");
        return slot;
    }

    /// <param name="questItems">Each with the needed amount as its stack size.</param>
    public void DisplayQuestItems(IReadOnlyList<InventoryItemBase>? questItems, string parentName)
    {
        Object.DestroyChildren();
        if (questItems is not { Count: > 0 })
        {
            Log.Warn("QuestItemsJournalController.DisplayQuestItems(questItems == null || questItems.Length == 0 )");
            return;
        }

        Display(questItems.Select(item => new ItemAmountRow(item, item.currentStackSize)), parentName);
    }

    public void Display(IEnumerable<ItemAmountRow> needed, string parentName)
    {
        Object.DestroyChildren();
        var grid = this.Put<Grid>(parentName).Object;
        foreach (var row in needed) AddCell(grid, row.item, row.amount);
    }
}
