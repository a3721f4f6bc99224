using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>A place on the hero's body where one worn thing is shown.</summary>
[Serializable]
public sealed class EquipmentBinder
{
    /// <summary>The slot whose item hangs here.</summary>
    public EquippableSlot? equippableSlot;
    public SceneObject? equipTransform;

    /// <summary>The object that is shown now.</summary>
    public SceneObject? currentItem;
}

/// <summary>Shows on the hero's body what he wears. What an item looks like there is the template "Worn/" with its name, if there is one.</summary>
public sealed class EquipmentHandler(InventoryPlayer player)
{
    public const string Templates = "Worn/";

    /// <summary>Something was put on or taken off: the slot, and the item that it holds now.</summary>
    public event Action<EquippableSlot, InventoryItemBase?>? Changed;

    public void EquipItemVisually(InventoryItemBase item, EquippableSlot slot) => Show(item, slot);
    public void UnEquipItemVisually(EquippableSlot slot) => Show(null, slot);

    private void Show(InventoryItemBase? item, EquippableSlot slot)
    {
        if (Array.Find(player.equipmentBinders, binder => binder.equippableSlot == slot) is { } place)
        {
            place.currentItem.OrNone()?.Destroy();
            place.currentItem =
                item != null && Catalogue.Has(Templates + item.name) ? Catalogue.Make(Templates + item.name, place.equipTransform.OrNone()) : null;
        }
        Changed?.Invoke(slot, item);
    }
}
