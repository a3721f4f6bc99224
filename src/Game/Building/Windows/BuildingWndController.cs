/*
 * Runs the list from which the player picks what to build, while BuildingAssistant holds the
 * blueprint in hand, the selection and the open tab. Switching on notes the walls, picks a tab and
 * fills the list; switching off stops listening and, if building mode has been left, restores the
 * home and saves. In between, bus messages and LateFrame keep the tiles in step with the builder.
 * The tabs and the builder's buildingInventoryTypes are matched by index, so both need the same
 * order.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;
using static Tavrel.Game.Building.BuildingInventoryType;

namespace Tavrel.Game.Building;

/// <summary>The window of building mode: two tabs over a list of what can be placed. Closing it saves.</summary>
public sealed class BuildingWndController : Component
{
    private readonly List<InventoryToggleController> tiles = [];
    /// <summary>
    /// Keys of the walls at opening, compared with those at closing.
    /// </summary>
    private string[] wallsBefore = [];
    /// <summary>
    /// The handiwork when the list was last filled; LateFrame looks for a difference.
    /// </summary>
    private CraftingBlueprint? beingMade;

    /// <summary>In the order of the builder's types.</summary>
    public Toggle[] tabs = [];
    public ScrollView inventoryScrollRect = null!;
    public ToggleGroup inventoryItemsContainer = null!;

    /// <summary>Shown while the hero carries no furniture.</summary>
    public Label inventoryInfoText = null!;
    public Func<SceneObject, InventoryToggleController> inventoryItemPrefab = null!;

    /// <summary>The furniture that the hero is making by hand.</summary>
    private static CraftingBlueprint? Handiwork =>
        ItemWindows.Existing<CraftingWindowStandard>()?.handiwork is { blueprint: { IsFurnitureLike: true } piece } ? piece : null;

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;
    private static string[] Walls => [.. Builder.BuildingDataModel.GetAllConstructions().Select(wall => wall.CellItem.Key)];

    public void OnCloseBtnClick() => Builder.LeaveBuildingMode();

    /// <summary>Escape: puts away what is in hand, or lets go of what is selected, or else leaves.</summary>
    public void GoBack()
    {
        if (Builder.currentBlueprint != null) Builder.ResetCurrentBuildingItem();
        else if (Builder.selectIndicator.IsActiveSelf) Builder.Deselect();
        else OnCloseBtnClick();
    }

    /// <summary>
    /// Wraps round: with two tabs and the second on, (1 + 1) % 2 gives the first.
    /// </summary>
    public void NextTab() => tabs[(Array.FindIndex(tabs, tab => tab.IsOn) + 1) % tabs.Length].IsOn = true;

    /// <summary>Takes the next or the previous piece in hand, passing over those that can't be paid for.</summary>
    public void StepTile(int step)
    {
        int at = tiles.FindIndex(tile => tile.blueprint == Builder.currentBlueprint);
        // With nothing in hand at is -1, and a step forward lands on 0. A step back has to start
        // from 0, so that it lands on the last tile and not on the one before it.
        if (at < 0 && step < 0) at = 0;
        // For a step of 1 or -1 this lists the tiles in the order of stepping, the present one
        // last. A remainder can be negative in C#, hence the second %: from 0 back among three
        // tiles, -1 % 3 + 3 gives 2.
        var choices = Enumerable.Range(1, tiles.Count).Select(count => tiles[((at + count * step) % tiles.Count + tiles.Count) % tiles.Count])
            .ToList();
        // If no other piece can be paid for, the nearest is taken all the same; only an empty list
        // ends here.
        if ((choices.Find(tile => tile.IsAffordable && tile.blueprint != Builder.currentBlueprint) ?? choices.FirstOrDefault()) is not { } next)
            return;
        next.toggle.IsOn = true;
        inventoryScrollRect.Show(next.toggle.Area);
    }

    public void SelectItem(BuildingInventoryTypes type)
    {
        if (Builder.currentBuildingType == type) return;
        Builder.currentBuildingType = type;
        Builder.ResetCurrentBuildingItem();
        FillInventoryItemsContainer(type);
        Builder.HideSelectedIndicator();
        Builder.HideSomeBuildings();
    }

    /// <summary>What is put up comes out of the bag. Some of it may lie in a box.</summary>
    private static string WhereFurnitureIs
    {
        get
        {
            var boxed = HomeStock.InBoxes.Where(static item => item.categoryName is nameof(ItemNameCategory.Furniture) or nameof(ItemNameCategory.HomeFurniture));
            // One entry per kind: two alike in different boxes are named once, with the first box.
            string[] things = [.. boxed.DistinctBy(static item => item.ID).Select(static item => $"{item.nameLocalize} ({HomeStock.BoxesWith(item.ID).First()})")];
            return things.Length == 0 ? Translations.Format("Building_Popup/NoFurniture")
                : Translations.Fill(Translations.Format("Building_Popup/BoxedFurniture"), ("things", BoxUI.Listed(things)));
        }
    }

    public void FillInventoryItemsContainer(BuildingInventoryTypes type)
    {
        // Fetched for either tab, since the badge counts the furniture even while the other list
        // is shown.
        var furniture = BuildingAssistant.GetFurnitureBlueprint();
        var blueprints = type == BuildingInventoryTypes.Furniture ? furniture : Builder.GetBuildingBlueprintsFirstLevel();
        for (int i = 0; i < tabs.Length; i++)
            tabs[i].Badge = Builder.buildingInventoryTypes[i].type == BuildingInventoryTypes.Furniture ? furniture.Count : 0;
        beingMade = Handiwork;
        inventoryInfoText.Object.SetActive(blueprints.Count == 0);
        inventoryInfoText.Text = beingMade == null ? WhereFurnitureIs
            : Translations.Fill(Translations.Format("Building_Popup/BeingMade"), ("item", beingMade.nameLocalize));
        BuildingAssistant.DestroyChildren(inventoryItemsContainer.Object);
        tiles.Clear();
        foreach (var blueprint in blueprints)
        {
            var tile = inventoryItemPrefab(inventoryItemsContainer.Object);
            tile.toggle.Group = inventoryItemsContainer;
            tile.FillItemInfo(blueprint);
            tiles.Add(tile);
        }
    }

    protected override void SwitchedOn()
    {
        PlayerMainCharacterController.Instance?.StartBuilding();
        wallsBefore = Walls;
        // Cleared so that SelectItem below does not take the wanted tab for the one already open
        // and return without filling the list.
        Builder.currentBuildingType = null;
        // A type that no tab has gives -1, which becomes the first tab.
        int wanted = Math.Max(0, Builder.buildingInventoryTypes.FindIndex(tab => tab.type == Builder.autoBuildingType));
        tabs[wanted].IsOn = true;
        SelectItem(Builder.buildingInventoryTypes[wanted].type);
        Builder.ChangeInventoryTriggerForAllBuilding(false);
        Builder.repairBuildingBtn?.Hide();
        TypedBus.Listen(UIEvent.UNCHECK_ALL_INVENTORY_ITEM_TOGGLE, UncheckAllInventoryItemToggle);
        TypedBus.Listen(BuildingEvent.UPDATE_FURNITURE_ITEMS, OnUpdateFurnitureItems);
        TypedBus.Listen<CraftingBlueprint>(BuildingEvent.UPDATE_REQUIRED_INVENTORY_ITEM, OnResourcesSpent);
    }

    protected override void SwitchedOff()
    {
        TypedBus.Leave(UIEvent.UNCHECK_ALL_INVENTORY_ITEM_TOGGLE, UncheckAllInventoryItemToggle);
        TypedBus.Leave(BuildingEvent.UPDATE_FURNITURE_ITEMS, OnUpdateFurnitureItems);
        TypedBus.Leave<CraftingBlueprint>(BuildingEvent.UPDATE_REQUIRED_INVENTORY_ITEM, OnResourcesSpent);
        PlayerMainCharacterController.Instance?.EndBuilding();
        // Leaving the bus and EndBuilding happen in any case; the rest needs an active builder
        // whose isBuildingMode is already false.
        if (BuildingAssistant.Instance is not { IsActive: true, isBuildingMode: false } builder) return; // the scene ends
        builder.ChangeInventoryTriggerForAllBuilding(true);
        builder.HideRoofs();
        builder.UpdateNavMesh();
        // Compared as sets of keys, so order does not count: A, B against B, A keeps the ground,
        // while an added C has it forgotten.
        if (!wallsBefore.ToHashSet().SetEquals(Walls)) World.Find<MapCanvasController>(inactiveToo: true)?.ForgetGround();
        GameManager.Instance?.SaveInventory();
        Status.Instance?.CheckEnergyBuff();
    }

    /// <summary>The tile of what is in hand is lit, however it came there.</summary>
    protected override void LateFrame()
    {
        // Waits until nothing is in hand, as a refill destroys the tiles. The refill also renews
        // beingMade, so one change brings one refill.
        if (Handiwork != beingMade && Builder.currentBuildingType == BuildingInventoryTypes.Furniture && Builder.currentBlueprint == null)
            FillInventoryItemsContainer(BuildingInventoryTypes.Furniture); // what is done joins the list
        OfferFurniture();
        if (Builder.currentBuildingMode != BuildingAssistant.BuildingModes.Create || tiles.Exists(static tile => tile.toggle.IsOn)) return;
        // Nothing is lit if the piece in hand has no tile in this list.
        tiles.Find(static tile => tile.blueprint == Builder.currentBlueprint)?.toggle.IsOn = true;
    }

    /// <summary>While nothing is in hand or selected, the use key turns to what he carries, and then takes the first of it in hand. Tab and tile say so.</summary>
    private void OfferFurniture()
    {
        string key = Builder is { currentBlueprint: null, currentBuildingItemGameObject: null } ? GameKeys.Interact : "";
        var tab = tabs[Builder.buildingInventoryTypes.FindIndex(static tab => tab.type == BuildingInventoryTypes.Furniture)];
        tab.Action = !tab.IsOn && tab.Badge > 0 ? key : "";
        // The key is empty once something is in hand or selected, which clears the hint again.
        if (tab.IsOn && tiles.Count > 0) tiles[0].toggle.Action = key;
    }

    private void UncheckAllInventoryItemToggle() => inventoryItemsContainer.SwitchAllOff();

    /// <summary>
    /// Refreshes all tiles whatever was paid for, since others may need the same resources.
    /// </summary>
    private void OnResourcesSpent(CraftingBlueprint paidFor) => tiles.ForEach(tile => tile.FillRequiredItemInfo());

    private void OnUpdateFurnitureItems()
    {
        FillInventoryItemsContainer(BuildingInventoryTypes.Furniture);
        // Once the hero carries no furniture, the builder lets go of what is in hand.
        if (!Builder.IsFurnitureInInventory()) Builder.ResetCurrentBuildingItem();
    }
}
