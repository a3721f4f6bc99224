/*
 * Holds what the windows for a selected part and a selected piece of furniture share.
 * FillWindowInformation reads the selection from the BuildingAssistant and sets the texts, the
 * cost and the buttons on offer; it runs when the window is switched on and again at each
 * UPDATE_BUILDING_IMPROVE_INF message. The subclasses settle what may be moved or removed and how,
 * while the assistant does the work.
 */
using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>Shown with a selection: its name and state, and what can be done with it.</summary>
public abstract class ManageWndController : Component
{
    public Button improveBtn = null!, moveBtn = null!, rotateBtn = null!;

    /// <summary>Removes a part; puts a piece of furniture back into the bag.</summary>
    public Button removeBtn = null!;
    public Label title = null!, note = null!;

    /// <summary>The row with the cost of the next level.</summary>
    public SceneObject improveContainer = null!;
    /// <summary>
    /// Set from the item's normalized angle at each filling, then passed by reference, so the
    /// assistant can carry it on from click to click.
    /// </summary>
    public float rotateCurAngle;

    protected static BuildingAssistant Builder => BuildingAssistant.Instance!;

    public void FillWindowInformation()
    {
        // Without a selection the window keeps what it showed before.
        if (Builder.currentBuildingItemGameObject?.buildingItem is not { } item) return;
        var blueprint = item.BuildingInventoryItem;
        var next = Builder.GetNextLevelBuildingBleprint(blueprint);
        rotateCurAngle = BuildingAssistant.Normalized(item.rotateAngle);
        title.Text = blueprint.resultItem!.nameLocalize + (blueprint.isCanBeRuined ? $"   {BuildingAssistant.GetDurabilityPercent([item])}%" : "");
        // Without a next level the note is blank. If no cell is found for the upgrade, the next
        // level's hint is shown instead of its name, yet the improve button stays on offer.
        if (next is null) note.Text = "";
        else if (Builder.CellForUpgrade(item, next) is null) note.Text = next.hintLocalize;
        else note.Text = Translations.Fill(Translations.Format("Building_Popup/NextLevel"), ("name", next.resultItem!.nameLocalize));
        improveBtn.Object.SetActive(next != null);
        rotateBtn.Object.SetActive(blueprint.isRotate && blueprint.constructionType != ConstructionTypes.Ladder);
        moveBtn.Object.SetActive(MayMove(item));
        removeBtn.Object.SetActive(MayRemove(item));
        BuildingResourceController.ShowCost(improveContainer, next is null ? [] : BuildingModel.UpgradeCost(blueprint, next));
    }

    protected abstract bool MayMove(BuildingItem item);
    protected abstract bool MayRemove(BuildingItem item);
    protected abstract void Remove();

    protected override void Created()
    {
        improveBtn.Clicked = () => Builder.ImproveCurrentBuildingItemGameObject();
        moveBtn.Clicked = () => Builder.MoveCurrentBuildingItemGameObject();
        rotateBtn.Clicked = () => Builder.RotateCurrentBuildingItemGameObject(ref rotateCurAngle);
        removeBtn.Clicked = Remove;
    }

    protected override void SwitchedOn()
    {
        TypedBus.Listen(BuildingEvent.UPDATE_BUILDING_IMPROVE_INF, FillWindowInformation);
        FillWindowInformation();
    }

    /// <summary>
    /// Must mirror the Listen in SwitchedOn, or a hidden window would go on being filled.
    /// </summary>
    protected override void SwitchedOff() => TypedBus.Leave(BuildingEvent.UPDATE_BUILDING_IMPROVE_INF, FillWindowInformation);
}

/// <summary>The buttons beside a chosen floor, wall or ladder.</summary>
public sealed class ManageBuildingWndController : ManageWndController
{
    /// <summary>
    /// Only a floor can be held in place, as long as its cell is in use; a wall or ladder may go at
    /// once.
    /// </summary>
    protected override bool MayMove(BuildingItem item) => item.Kind != ConstructionTypes.Floor
        || !Builder.BuildingDataModel.IsFloorInUse(item.CellItem);
    protected override bool MayRemove(BuildingItem item) => MayMove(item);
    protected override void Remove() => Builder.RemoveCurrentBuildingItemGameObject();
}

/// <summary>
/// Here moving and removing are judged apart, by kind alone: a FurnitureFixed piece can't be moved,
/// yet may go back into the bag.
/// </summary>
public sealed class ManageFurnitureWndController : ManageWndController
{
    protected override bool MayMove(BuildingItem item) => item.Kind != ConstructionTypes.FurnitureFixed;

    /// <summary>The vehicle would be back on the next visit, beside the one in the bag.</summary>
    protected override bool MayRemove(BuildingItem item) => item.Kind is not (ConstructionTypes.FurnitureCompleted or ConstructionTypes.Vehicle);
    protected override void Remove() => Builder.PutBackInInventoryCurrentBuildingItemGameObject();
}
