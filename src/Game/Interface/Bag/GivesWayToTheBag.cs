using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>What is below it isn't seen while the bag, the book of blueprints or a quest window is open. It goes on working meanwhile.</summary>
public sealed class GivesWayToTheBag : Component
{
    private ElementGroup group = null!;

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void LateFrame() => group.Opacity = InventoryWindow.Instance is { window.isVisible: true }
        || ItemWindows.Existing<CraftingWindowStandard>() is { window.isVisible: true } || PausesThePlayer.IsAnyOn ? 0 : 1;
}
