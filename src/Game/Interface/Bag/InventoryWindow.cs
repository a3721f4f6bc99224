using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>The bag: opened by its key, with what stands beside it. It lives as long as the game, whether it is open or not.</summary>
public sealed partial class InventoryWindow : Component
{
    private static readonly InstanceHolder<InventoryWindow> only = new();
    private static readonly string[] steps = ["Left", "Right", "Up", "Down"];

    public static InventoryWindow? Instance => only.Value;

    protected override void Created()
    {
        if (only.Claim(this)) JoinWindows();
        else Destroy();
    }

    protected override void Frame()
    {
        if (Controls.WasPressed(GameKeys.Bag) && (window.isVisible || MayOpenByKey)) Toggle();
        if (window.isVisible && Controls.WasPressed(GameKeys.Blueprints)) TurnToBook();
        if (ShowsFind && Array.Exists(steps, Controls.WasPressed)) Hide();
    }

    /// <summary>The blueprints' key works over the bag as well, wherever its button would.</summary>
    private void TurnToBook()
    {
        if (Status.Instance is { BlueprintsButton.Object.IsActiveSelf: true } hud)
        {
            Hide();
            hud.OnCrafting();
        }
        else if (GlobalMap.MapStatus.Instance is { } map)
        {
            Hide();
            map.OnCraftWnd();
        }
    }
}
