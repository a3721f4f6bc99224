using Kestrin.Holdfast;

namespace Tavrel.Game.Crafting;

/// <summary>One place on a weapon, as the window for fitting shows it. The window sets its picture and answers its button.</summary>
public sealed class UI_ModificationSlot : Component
{
    public Picture? icon;
    public Button? button;

    /// <summary>What the player has chosen to fit here.</summary>
    public InventoryItemBase? choosenMod;
}
