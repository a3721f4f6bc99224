/*
 * Confirming closes the popup, takes the gold, and only then cancels crafting, refunds the points
 * and announces the change.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>Asks whether all learned blueprints are to be forgotten for gold, and their points given back.</summary>
public sealed class ResetPointsWindow : BasePopup
{
    public const string Template = "UI/ResetPointsWindow";

    public static int PointsSpent => GameManager.Instance?.blueprintPoints.Values.Sum() ?? 0;

    public void ResetButton()
    {
        if (!IsOpen) return;
        OnClose();
        // Payment is tested last, so nobody is charged when no points are spent.
        if (PointsSpent == 0 || GameManager.Instance is not { } game
            || !CraftingTime.TryPay(game.costResetPoints, "Reset points blueprints", GameManager.HideInventoryWindows)) return;
        InventoryManager.instance?.craftingStandard?.progressContainer.CancelActiveCraftAndClearQueue();
        // PointsSpent sums the live dictionary, so the refund must precede the clearing;
        // afterwards it would be 0.
        game.ChangePoints(PointsSpent);
        game.ClearBlueprintPoints();
        EventManager.TriggerEvent(CraftingWindowStandard.LearnableChanged);
    }
}
