namespace Tavrel.Content.Tests.Playing;

/// <summary>Saves the search, where finding a thing is not the point.</summary>
internal sealed partial class Playthrough
{
    public static InventoryItemBase Give(ItemName name)
    {
        var item = ItemCollectionBase.Piece(ItemManager.database[name], 1);
        Assert.True(InventoryManager.AddItem(item));
        return item;
    }

    /// <summary>A weapon or a garment.</summary>
    public static InventoryItemBase Wear(ItemName name, params WeaponModification[] mods)
    {
        var item = Give(name);
        item.InstalledWeaponModifications = mods;
        Assert.Equal(1, item.Use());
        return item;
    }
}
