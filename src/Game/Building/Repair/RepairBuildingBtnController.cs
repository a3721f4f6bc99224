using Kestrin.Holdfast;

namespace Tavrel.Game.Building;

/// <summary>The button over a piece of furniture that is the hero's target and is worn to less than half.</summary>
public sealed class RepairBuildingBtnController : Component
{
    private const int MostPercent = 49;

    public BuildingItem? buildingItem;
    public SceneObject? buildingGO;

    /// <summary>From the thing's foot on the screen to the button.</summary>
    public Vector2 dPos;

    public bool isShowed => Object.IsActiveSelf;

    /// <summary>The hero's target has become that built thing, or none.</summary>
    public static void Follow(BuildingController? target)
    {
        if (BuildingAssistant.Instance is not { repairBuildingBtn: { } button } builder || button == null) return;
        if (target is { buildingItem: { Durability: > 0, Kind: not CraftingBlueprint.ConstructionTypes.Construction } item,
            DurabilityPercent: <= MostPercent }
            && builder is { isBuildingMode: false, isRepairMode: false }) button.Show(target.Object, item);
        else button.Hide();
    }

    public void Show(SceneObject thing, BuildingItem item)
    {
        buildingGO = thing;
        buildingItem = item;
        Object.SetActive(true);
    }

    public void Hide()
    {
        buildingGO = null;
        buildingItem = null;
        Object.SetActive(false);
    }

    public void RepairBuilding()
    {
        if (UIAssistant.Instance is not { } windows || buildingItem is not { } item) return;
        QuestBus.Send(this, "DeactivateCarpentryArrow");
        windows.OpenRepairBuildingWnd(item);
        Hide();
    }

    protected override void LateFrame()
    {
        if (buildingGO != null && Camera.Main is { } camera)
            Object.Area().AnchoredPosition = Object.Parent!.Area().ToLocal(camera.ToScreen(buildingGO.Position)) + dPos;
    }
}
