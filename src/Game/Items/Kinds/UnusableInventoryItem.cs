namespace Kestrin.Holdfast;

/// <summary>Something that can't be used by itself: materials, parts, keepsakes.</summary>
public sealed class UnusableInventoryItem : InventoryItemBase
{
    /// <summary>Whether the item is thrown at a target, never used from the bag.</summary>
    public bool isThrown { get; set; }

    public override int Use()
    {
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        var notice = isThrown ? InventoryManager.langDatabase.itemIsThrown : InventoryManager.langDatabase.itemCannotBeUsed;
        notice.Show(nameLocalize, description);
        return Refused;
    }
}
