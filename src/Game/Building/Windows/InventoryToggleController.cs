/*
 * Fills one tile of the building window from a blueprint and turns a click on it into a preview.
 * FillItemInfo must run first, because IsAffordable, FillRequiredItemInfo and SelectItem read the
 * blueprint that it stores. A selection goes to the BuildingAssistant, which is given the
 * blueprint to place or, if items are short, is reset and shows a hint.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>A tile of the building window: a part with its cost, or a piece of furniture with the room that it needs.</summary>
public sealed class InventoryToggleController : Component
{
    public Toggle toggle = null!;
    public Picture resultItemIcon = null!;
    public Label resultItemName = null!, furnitureInf = null!, furniturePlaced = null!;

    /// <summary>The row of its cost.</summary>
    public SceneObject constructionInf = null!;

    public CraftingBlueprint blueprint { get; private set; } = null!;
    public bool IsAffordable => blueprint.IsFurnitureLike || Builder.IsRequiredInventoryEnough(blueprint, true);

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;

    public void FillItemInfo(CraftingBlueprint shown)
    {
        blueprint = shown;
        Object.Name = shown.name;
        resultItemIcon.Image = shown.resultItem!.icon;
        resultItemName.Term = shown.resultItem.nameKeyLocalize;
        toggle.Changed = SelectItem;
        FillRequiredItemInfo();
        // A part ends here, so the two labels below are only written for furniture.
        if (!shown.IsFurnitureLike) return;
        string ground = shown.needConstructionType switch
        {
            ConstructionTypes.Floor => string.Format(Translations.Format("Building_Popup/FLOOR_{0}_LVL"), shown.needConstructionLevel),
            ConstructionTypes.GroundOrFloor => Translations.Format("Building_Popup/GROUND_OR_FLOOR"),
            ConstructionTypes.Ground => Translations.Format("Building_Popup/GROUND"),
            _ => "",
        };
        furnitureInf.Text = $"{shown.row} x {shown.col}   {ground}";
        // With two placed of at most three this reads 2/3; without a limit it is blank.
        furniturePlaced.Text = shown.isLimitedCount ? $"{Builder.BuildingDataModel.GetCountBuildedBlueprint(shown)}/{shown.maxCount}" : "";
    }

    public void FillRequiredItemInfo()
    {
        if (!blueprint.IsFurnitureLike) BuildingResourceController.ShowCost(constructionInf, blueprint.requiredItems);
    }

    public void SelectItem(bool isOn)
    {
        // The toggle also reports being switched off, which must not touch the preview.
        if (!isOn) return;
        // Drops the selected piece whether or not the new one can be paid for. A blueprint already
        // in hand isn't set again, except in Update mode, where the piece being moved gives way to
        // a new one.
        Builder.Deselect();
        if (!IsAffordable)
        {
            Builder.ResetCurrentBuildingItem();
            Builder.buildingHint?.ShowBuildingHint(Shortage.ForBuilding(blueprint.requiredItems), 0);
        }
        else if (blueprint != Builder.currentBlueprint || Builder.currentBuildingMode == BuildingAssistant.BuildingModes.Update)
            Builder.SetCurrentBuildingItem(blueprint, true, BuildingAssistant.BuildingModes.Create);
    }
}
