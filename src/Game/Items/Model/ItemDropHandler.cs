using Kestrin.General;

namespace Kestrin.Holdfast;

/// <summary>Puts an item on the ground, where it can be picked up again.</summary>
public static class ItemDropHandler
{
    private const float Reach = 2;

    /// <returns>None when it may not be dropped.</returns>
    public static SceneObject? Drop(InventoryItemBase item, Vector3 position, Quaternion rotation)
    {
        if (!item.isDroppable)
        {
            InventoryManager.langDatabase.itemCannotBeDropped.Show(item.nameLocalize, item.description);
            return null;
        }
        string? looks = item.overrideDropObjectPrefab ?? item.rarity?.dropObject;
        var dropped = Catalogue.Has(looks) ? Catalogue.Make(looks)! : new SceneObject(item.name);
        dropped.Position = position;
        dropped.Rotation = rotation;
        dropped.Add<ItemTrigger>(trigger => trigger.itemPrefab = item);
        new SceneObject("Range", dropped).Add<TriggerRangeHandler>(range => range._useRange = Reach);
        item.NotifyItemDropped(dropped);
        item.Object.SetParent(dropped, keepPlace: false);
        return dropped;
    }
}

/// <summary>An item that lies in the world. Using it picks it up.</summary>
public sealed class ItemTrigger : TriggerBase
{
    public InventoryItemBase? itemPrefab;

    public override bool Use(Player? player)
    {
        if (!CanUse(player) || itemPrefab == null || !itemPrefab.PickupItem()) return false;
        Object.Destroy();
        return true;
    }

    public override bool UnUse(Player? player) => false;
    public override void DoVisuals() { }
    public override void UndoVisuals() { }
}
