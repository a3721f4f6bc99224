namespace Kestrin.Holdfast;

/// <summary>A place on the hero for something to wear: which kinds fit, and which slot of the character's collection it is.</summary>
public sealed class EquippableSlot(CharacterUI characterCollection, uint index, params EquipmentType[] equipmentTypes)
{
    public uint index { get; } = index;
    public CharacterUI characterCollection { get; } = characterCollection;
    public EquipmentType[] equipmentTypes { get; } = equipmentTypes;

    public ICollectionItem slot => characterCollection[index];
    public InventoryItemBase? item => slot.item;

    public bool Accepts(EquipmentType? type) => type != null && Array.Exists(equipmentTypes, own => own.name == type.name);
}
