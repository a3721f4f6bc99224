/*
 * Looks up each window through ItemWindows at every access and keeps no reference here, so callers
 * must allow for null, as RepairTrigger does before it fills the repair window.
 */
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>The windows that repair and improve things.</summary>
public sealed partial class InventoryManager
{
    public RepairUI? repair => ItemWindows.Get<RepairUI>();
    public RepairKitUI? repairKit => ItemWindows.Get<RepairKitUI>();
    public UpgradeUI? upgrade => ItemWindows.Get<UpgradeUI>();
    public MechanismUI? mechanism => ItemWindows.Get<MechanismUI>();
    public TransportUI? transport => ItemWindows.Get<TransportUI>();

    public ModificationWindowUI? GetModificationWindowUI() => ItemWindows.Get<ModificationWindowUI>();
}
