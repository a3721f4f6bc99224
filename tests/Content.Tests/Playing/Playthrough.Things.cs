namespace Tavrel.Content.Tests.Playing;

/// <summary>Saves the search, where finding a thing is not the point.</summary>
internal sealed partial class Playthrough
{
    /// <summary>Puts them into the bag one by one.</summary>
    /// <returns>The last of them, or the stack that it has joined.</returns>
    public static InventoryItemBase Give(ItemName name, int count = 1)
    {
        var stored = new List<InventoryItemBase>();
        for (int i = 0; i < count; i++) Assert.True(InventoryManager.AddItem(ItemPieces.Of(name, 1), stored));
        return stored[^1];
    }

    public static int Count(ItemName name) => (int)InventoryManager.GetItemCount(name);

    /// <summary>A weapon or a garment.</summary>
    public static InventoryItemBase Wear(ItemName name, params WeaponModification[] mods)
    {
        var item = Give(name);
        item.InstalledWeaponModifications = mods;
        Assert.True(item.Use() == 1, $"{name} can't be put on");
        return item;
    }
}
