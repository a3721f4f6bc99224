using Kestrin.Holdfast;

namespace Tavrel.Game.Crafting;

/// <summary>One place on a weapon, as the modification window shows it.</summary>
public sealed class UI_ModificationSlot : Component
{
    /// <summary>What the player has chosen to fit here.</summary>
    public InventoryItemBase? choosenMod;

    public Slot face => field ??= Object.Need<Slot>();
}
