/*
 * Keeps the panel beside a building preview in step with the BuildingAssistant, which holds the
 * blueprint in hand, the mode and the placing. Each late frame compares that blueprint with the
 * one last shown, runs Fill only if it has changed, and works out the verdict anew. The keys hand
 * their work back to the assistant, or to the building camera for a part that doesn't turn.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;

namespace Tavrel.Game.Building;

/// <summary>Shown with a preview: what is in hand, what it costs, whether it may stand there, and the keys to build, turn and cancel.</summary>
public sealed class ConfirmBuildingWndController : Component
{
    private CraftingBlueprint? shown;
    /// <summary>
    /// Worked out in Fill, so it dates from the last filling; a click on confirm asks CanPay again.
    /// </summary>
    private bool isAffordable;

    public Button confirmBtn = null!, rotateBtn = null!, closeBtn = null!;
    public Label title = null!, verdict = null!;
    public SceneObject cost = null!;

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;
    private static bool IsMoving => Builder.currentBuildingMode == BuildingAssistant.BuildingModes.Update;

    /// <summary>
    /// A move is free, furniture is paid for with the piece itself from the bag, and other parts
    /// need their required items.
    /// </summary>
    private static bool CanPay(CraftingBlueprint blueprint) =>
        IsMoving || (blueprint.IsFurnitureLike ? Builder.IsFurnitureInInventory() : Builder.IsRequiredInventoryEnough(blueprint, true));

    public void OnConfirmBtnClick()
    {
        if (Builder.currentBlueprint is not { } blueprint || Builder.currentBuildingType is null) OnCloseBtnClick();
        else if (CanPay(blueprint))
        {
            // Read before the placing, so that the report rests on the mode in which the key was
            // pressed. A moved piece isn't reported.
            bool isNew = !IsMoving;
            if (Builder.PlaceBuildingItem() && isNew)
                GameAnaliticsManager.Instance?.PlacingBuildingItem($"{Builder.currentBuildingType}", blueprint.name);
        }
        else Builder.buildingHint?.ShowBuildingHint("Building_Popup/ResourcesIsNotEnough", 0);
    }

    /// <summary>A wall goes on to the next side of its cell.</summary>
    public void OnRotateBtnClick()
    {
        if (Builder.currentBlueprint is { isRotate: true }) Builder.RotateInventoryItem();
        else BuildingCameraController.Instance?.NextSide();
    }

    public void OnCloseBtnClick()
    {
        // Must come before the reset, as it takes the position from the piece still selected.
        if (IsMoving) BuildingCameraController.Instance?.Show(Builder.currentBuildingItemGameObject!.buildingItemGO.Position);
        Builder.ResetCurrentBuildingItem();
    }

    protected override void Created()
    {
        confirmBtn.Clicked = OnConfirmBtnClick;
        rotateBtn.Clicked = OnRotateBtnClick;
        closeBtn.Clicked = OnCloseBtnClick;
    }

    protected override void SwitchedOn()
    {
        // Makes LateFrame fill the panel again even for the same blueprint, since what can be paid
        // for may have changed meanwhile.
        shown = null;
        LateFrame();
    }

    protected override void LateFrame()
    {
        if (Builder.currentBlueprint is not { } blueprint) return;
        if (shown != blueprint) Fill(shown = blueprint);
        (string words, verdict.Color) = Builder switch
        {
            { Refusal: { } reason } => (reason, Palette.Bad),
            _ when !isAffordable => (Translations.Format("Building_Popup/ResourcesIsNotEnough"), Palette.Bad),
            { WouldBarTheWay: true } => (Translations.Format("Building_Popup/WouldBarTheWay"), Palette.Amber),
            _ => (Translations.Format("Building_Popup/CanStandHere"), Palette.Good),
        };
        verdict.Text = words;
        // Amber is only a warning: the key turns plain, but a click still tries to place.
        confirmBtn.Kind = verdict.Color == Palette.Good ? ButtonKind.Main : ButtonKind.Plain;
    }

    private void Fill(CraftingBlueprint blueprint)
    {
        isAffordable = CanPay(blueprint);
        title.Term = blueprint.resultItem!.nameKeyLocalize;
        confirmBtn.Term = IsMoving || blueprint.IsFurnitureLike ? "Building_Popup/Place" : "Building_Popup/Build";
        rotateBtn.Object.SetActive(blueprint.isRotate || blueprint.constructionType == CraftingBlueprint.ConstructionTypes.Construction);
        BuildingResourceController.ShowCost(cost, IsMoving || blueprint.IsFurnitureLike ? [] : blueprint.requiredItems);
    }
}
