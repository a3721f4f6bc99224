/*
 * Shows what the next level of a built piece costs and carries out the upgrade. Open finds the
 * next blueprint, stores the piece's name and item id, and fills the window; Upgrade checks again,
 * swaps the piece through BuildingAssistant and opens the new one after a short wait. The static
 * CanUpgrade gives the same test for a piece without opening the dialog. The piece is looked up by
 * its unique name at each use, so the dialog notices when it is gone.
 */
using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>Raises a built box or bench to its next level, from its own window, and opens the new one.</summary>
public sealed class UpgradeDialog : Component
{
    private const float SecondsToReopen = 0.5f;

    public Label title = null!, description = null!;
    public Button upgradeButton = null!;

    /// <summary>The row of what it takes.</summary>
    public SceneObject container = null!;

    /// <summary>The window that has asked for it.</summary>
    public UIWindow? wndUI;
    public string uniqueName = "";
    public int itemID = -1;

    /// <summary>The blueprint of the next level.</summary>
    public CraftingBlueprint? currentBlueprint;

    private static BuildingAssistant? Builder => BuildingAssistant.Instance;
    /// <summary>
    /// Null without a builder or when no built piece has the name, and then CanUpgrade is false.
    /// </summary>
    private BuildingItemGameObject? Built => Builder?.buildedItemsGO.Find(built => built.buildingItem.uniqueName == uniqueName);

    /// <summary>The blueprint of the level after that item; none for the last one.</summary>
    public static CraftingBlueprint? NextLevel(int itemID) =>
        BlueprintOf(itemID) is { isCanImproved: true } now ? GameManager.Instance?.BuildingDataModel.GetNextLevelBuildingBleprint(now) : null;

    public static void Open(UIWindow window, string uniqueName, int itemID)
    {
        // The last level has no next blueprint, so the dialog doesn't open for it.
        if (NextLevel(itemID) is not { } next || ItemWindows.Get<UpgradeDialog>() is not { } dialog) return;
        dialog.wndUI = window;
        dialog.uniqueName = uniqueName;
        dialog.itemID = itemID;
        dialog.currentBlueprint = next;
        dialog.Object.SetActive(true);
        dialog.OnWindowShown(next);
    }

    public void Hide() => Object.SetActive(false);

    public bool CanUpgrade() => currentBlueprint is { } next && Built is { buildingItem: var item } && CanBecome(next, item);

    /// <summary>Whether the home has the parts and the room for the next level of that piece.</summary>
    public static bool CanUpgrade(BuildingItem built) =>
        built.BuildingInventoryItem.resultItem is { } item && NextLevel((int)item.ID) is { } next && CanBecome(next, built);

    /// <summary>
    /// Without a builder the first comparison is null against null, so the answer is false.
    /// </summary>
    private static bool CanBecome(CraftingBlueprint next, BuildingItem built) =>
        Builder?.CellForUpgrade(built, next) != null && HomeStock.Has(BuildingModel.UpgradeCost(built.BuildingInventoryItem, next));

    public void Upgrade()
    {
        if (!CanUpgrade()) return;
        // Keeps a second click from starting another upgrade during the wait; OnWindowShown sets
        // the button anew at the next opening.
        upgradeButton.IsUsable = false;
        // Taken before the piece is improved, because the lines below still need the old object.
        var old = Built!;
        GameManager.Instance!.SaveInventory();
        // The flags are set before DoUnUse, so they are already true when the old piece is
        // released. A piece has only some of these components, hence the null checks.
        old.buildingItemGO.Get<BoxTrigger>()?.upgradeBox = true;
        old.buildingItemGO.Get<ICraftingTable>()?.upgradeBox = true;
        old.buildingItemGO.Get<Trigger>()?.DoUnUse(PlayerManager.instance?.currentPlayer);
        var improved = Builder!.ImproveBuildingItemGameObject(old);
        Builder.After(SecondsToReopen, () =>
        {
            // Both windows are closed before the new piece is used, so its own window opens after
            // the old ones are gone. The old window or the new object may be missing by then.
            Hide();
            wndUI.OrNone()?.Hide();
            improved?.buildingItemGO.OrNone()?.Get<TriggerBase>()?.Use();
        });
    }

    /// <summary>
    /// Null when no furniture blueprint results in that item, which makes NextLevel null as well.
    /// </summary>
    private static CraftingBlueprint? BlueprintOf(int itemID) =>
        InventoryManager.GetFurnitureBlueprints().FirstOrDefault(blueprint => blueprint.resultItem?.ID == itemID);

    private void OnWindowShown(CraftingBlueprint next)
    {
        var box = Catalogue.Template(BuildingAssistant.TemplateKey(next))?.Get<BoxTrigger>();
        // A box is titled with the size from its next level's template, anything else with the
        // number of the level.
        title.Text = string.Format(Translations.Format(box != null ? "Inventory/Upgrade_Title" : "Inventory/Upgrade_Title2"), box?.BoxSize
            ?? next.level);
        description.Text = next.hintLocalize;
        // The blueprint can't be null here: Open got this far only because NextLevel found it.
        var cost = BuildingModel.UpgradeCost(BlueprintOf(itemID)!, next);
        BuildingResourceController.ShowCost(container, cost);
        upgradeButton.IsUsable = CanUpgrade();
        // Missing parts are named first. If nothing is short, the blueprint's hint is shown.
        upgradeButton.WhyNot = Shortage.AtHome(cost) is { Length: > 0 } missing ? missing : next.hintLocalize;
    }
}
