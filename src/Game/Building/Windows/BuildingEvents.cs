/*
 * Names the messages that the building windows exchange over TypedBus, and describes a tab. A
 * constant's value is its own name, so renaming one changes the message for senders and listeners
 * alike. What a message carries is not declared here, so both ends must agree on it.
 */
namespace Tavrel.Game.Building;

/// <summary>Messages that open and close the windows of the home scene.</summary>
public static class UIEvent
{
    /// <summary>
    /// SHOW_RESOURCE_INF is sent with the item and a place on the screen, HIDE_RESOURCE_INF with
    /// nothing.
    /// </summary>
    public const string OPEN_WINDOW = nameof(OPEN_WINDOW), CLOSE_WINDOW = nameof(CLOSE_WINDOW),
        OPEN_BUILDING_WND = nameof(OPEN_BUILDING_WND), CLOSE_BUILDING_WND = nameof(CLOSE_BUILDING_WND),
        OPEN_CONFIRM_BUILDING_WND = nameof(OPEN_CONFIRM_BUILDING_WND), CLOSE_CONFIRM_BUILDING_WND = nameof(CLOSE_CONFIRM_BUILDING_WND),
        OPEN_MANAGE_BUILDING_WND = nameof(OPEN_MANAGE_BUILDING_WND), CLOSE_MANAGE_BUILDING_WND = nameof(CLOSE_MANAGE_BUILDING_WND),
        OPEN_MANAGE_FURNITURE_WND = nameof(OPEN_MANAGE_FURNITURE_WND), CLOSE_MANAGE_FURNITURE_WND = nameof(CLOSE_MANAGE_FURNITURE_WND),
        OPEN_REPAIR_BUILDING_WND = nameof(OPEN_REPAIR_BUILDING_WND), CLOSE_REPAIR_BUILDING_WND = nameof(CLOSE_REPAIR_BUILDING_WND),
        UNCHECK_ALL_INVENTORY_ITEM_TOGGLE = nameof(UNCHECK_ALL_INVENTORY_ITEM_TOGGLE), UPDATE_BUILDING_HINT = nameof(UPDATE_BUILDING_HINT),
        SHOW_UI = nameof(SHOW_UI), HIDE_UI = nameof(HIDE_UI),
        SHOW_RESOURCE_INF = nameof(SHOW_RESOURCE_INF), HIDE_RESOURCE_INF = nameof(HIDE_RESOURCE_INF);
}

/// <summary>Messages that refresh what those windows show.</summary>
public static class BuildingEvent
{
    /// <summary>
    /// BuildingWndController listens for the first with a CraftingBlueprint and for
    /// UPDATE_FURNITURE_ITEMS with nothing.
    /// </summary>
    public const string UPDATE_REQUIRED_INVENTORY_ITEM = nameof(UPDATE_REQUIRED_INVENTORY_ITEM), UPDATE_FURNITURE_ITEMS =
        nameof(UPDATE_FURNITURE_ITEMS),
        UPDATE_BUILDING_IMPROVE_INF = nameof(UPDATE_BUILDING_IMPROVE_INF), UPDATE_REPAIR_BUILDING_WND = nameof(UPDATE_REPAIR_BUILDING_WND);
}

/// <summary>A tab of the building window and of the repair window.</summary>
public sealed record BuildingInventoryType(BuildingInventoryType.BuildingInventoryTypes type, string _title, string icon)
{
    public enum BuildingInventoryTypes { Building, Furniture }

    /// <summary>
    /// A _title of "Furniture" gives the term "Building_Popup/Furniture".
    /// </summary>
    public string titleLocKey => "Building_Popup/" + _title;
}
