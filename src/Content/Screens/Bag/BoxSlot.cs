namespace Tavrel.Content.Screens;

/// <summary>A place in the open box. What a task asks for is marked with the task's icon, so that nobody has to guess what to take out.</summary>
internal sealed class BoxSlot : ItemCollectionSlot
{
    protected override ItemFace? Face()
    {
        var face = base.Face();
        if (face == null || item is not { } held) return face;
        return face with { AskedFor = QuestBook.WhoAsksFor((ItemName)held.ID) };
    }
}
