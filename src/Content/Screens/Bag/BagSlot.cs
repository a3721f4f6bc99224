namespace Tavrel.Content.Screens;

/// <summary>A place in the hero's bag. What a task will yet want of him is marked with the task's icon, lest he bin it.</summary>
internal sealed class BagSlot : ItemCollectionSlot
{
    protected override ItemFace? Face()
    {
        var face = base.Face();
        if (face == null || item is not { } held) return face;
        return face with { AskedFor = QuestBook.WhoWants((ItemName)held.ID) };
    }
}
