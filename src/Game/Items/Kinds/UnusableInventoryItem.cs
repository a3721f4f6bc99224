namespace Kestrin.Holdfast;

/// <summary>Something that is only good for others: materials, parts, keepsakes.</summary>
public sealed class UnusableInventoryItem : InventoryItemBase
{
    public override int Use()
    {
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        InventoryManager.langDatabase.itemCannotBeUsed.Show(nameLocalize, description);
        return Refused;
    }
}
