namespace Tavrel.Content.Screens;

/// <summary>A place in the bag or in a box. What a task wants is marked with the task's icon, so that nobody leaves it behind or bins it.</summary>
internal sealed class WantedSlot : ItemCollectionSlot
{
    /// <summary>The icon of the task that wants such an item, if any does.</summary>
    public Func<ItemName, string?> WhoWants = static _ => null;

    protected override ItemFace? Face()
    {
        var face = base.Face();
        return face == null || item is not { } held ? face : face with { AskedFor = WhoWants((ItemName)held.ID) ?? QuestBook.WhoHasHimSell(held) };
    }
}
