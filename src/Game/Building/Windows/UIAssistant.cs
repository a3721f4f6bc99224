/*
 * Turns requests for windows into TypedBus messages, so that callers needn't know the component
 * that switches them. Created claims the shared Instance, and each request then sends one message
 * and returns nothing, so a caller isn't told whether a window opened. The arguments must keep the
 * types and order with which UIController listens.
 */
namespace Tavrel.Game.Building;

/// <summary>How the game asks for the home's windows. It only sends messages; the <see cref="UIController"/> switches the windows.</summary>
public sealed class UIAssistant : Component
{
    private static readonly InstanceHolder<UIAssistant> only = new();

    /// <summary>
    /// Null until a component has claimed the holder in Created, so callers have to check.
    /// </summary>
    public static UIAssistant? Instance => only.Value;

    public void ShowUI() => TypedBus.Send(UIEvent.SHOW_UI);
    public void HideUI() => TypedBus.Send(UIEvent.HIDE_UI);
    public void OpenWnd(SceneObject wnd, bool isCloseOthers) => TypedBus.Send(UIEvent.OPEN_WINDOW, wnd, isCloseOthers);
    public void CloseWnd(SceneObject wnd) => TypedBus.Send(UIEvent.CLOSE_WINDOW, wnd);

    /// <summary>
    /// The type may be null, for no particular kind; UIController stores it in the assistant's
    /// autoBuildingType.
    /// </summary>
    public void OpenBuildingWnd(bool isAutoBuild, BuildingInventoryType.BuildingInventoryTypes? buildingInventoryType) =>
        TypedBus.Send(UIEvent.OPEN_BUILDING_WND, isAutoBuild, buildingInventoryType);

    public void CloseBuildingWnd() => TypedBus.Send(UIEvent.CLOSE_BUILDING_WND);
    public void OpenConfirmBuildingWnd() => TypedBus.Send(UIEvent.OPEN_CONFIRM_BUILDING_WND);
    public void CloseConfirmBuildingWnd() => TypedBus.Send(UIEvent.CLOSE_CONFIRM_BUILDING_WND);
    public void OpenManageBuildingWnd() => TypedBus.Send(UIEvent.OPEN_MANAGE_BUILDING_WND);
    public void CloseManageBuildingWnd() => TypedBus.Send(UIEvent.CLOSE_MANAGE_BUILDING_WND);
    public void OpenManageFurnitureWnd() => TypedBus.Send(UIEvent.OPEN_MANAGE_FURNITURE_WND);
    public void CloseManageFurnitureWnd() => TypedBus.Send(UIEvent.CLOSE_MANAGE_FURNITURE_WND);
    public void OpenRepairBuildingWnd(BuildingItem bi) => TypedBus.Send(UIEvent.OPEN_REPAIR_BUILDING_WND, bi);
    public void CloseRepairBuildingEnd() => TypedBus.Send(UIEvent.CLOSE_REPAIR_BUILDING_WND);

    protected override void Created() => only.Claim(this);
}
