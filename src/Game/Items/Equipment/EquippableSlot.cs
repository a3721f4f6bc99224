namespace Kestrin.Holdfast;

/// <summary>A place on the hero for something to wear: which kinds fit, and which slot of the character's collection it is.</summary>
public sealed class EquippableSlot(CharacterUI characterCollection, uint index, params EquipmentType[] equipmentTypes)
{
    public uint index { get; } = index;
    public CharacterUI characterCollection { get; } = characterCollection;
    public EquipmentType[] equipmentTypes { get; } = equipmentTypes;

    /// <summary>Its view in the window, or a plain slot.</summary>
    public ICollectionItem slot => characterCollection[index];
    public InventoryItemBase? item => slot.item;

    /// <summary>A view that is switched off takes its place away with it.</summary>
    public bool isActive => slot is not Component { IsActive: false };

    public bool Accepts(EquipmentType? type) => type != null && Array.Exists(equipmentTypes, own => own.name == type.name);
}
