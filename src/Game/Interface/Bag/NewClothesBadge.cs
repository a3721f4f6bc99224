using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>On the bag's button: how many clothes in the bag are better than those he wears. The bag puts them on at one press.</summary>
public sealed class NewClothesBadge : Component
{
    private InventoryUI? bag;

    protected override void SwitchedOn()
    {
        bag = InventoryWindow.Instance?.inventory;
        bag?.Changed += Refresh;
        Refresh();
    }

    protected override void SwitchedOff() => bag.OrNone()?.Changed -= Refresh;

    private void Refresh() => Object.Need<Button>().Badge = BoxUI.BetterAmong(InventoryManager.GetItemInventory()).Count(InventoryManager.IsBetterThanWorn);
}
