using static Tavrel.Game.Building.BuildingInventoryType;

namespace Tavrel.Game.Building;

/// <summary>
/// On the root of every built object: its intact model, its collapse and its ruin. What blocks the way belongs to the intact model.
/// Other people's houses have it too, without a record.
/// </summary>
public sealed class BuildingController : Component
{
    public SceneObject buildingModel = null!;

    /// <summary>Holders that are switched off until they are needed; each may be missing.</summary>
    public SceneObject? destroyingModel, destroyedModel, destroyingParticles;

    /// <summary>Fills the holder of the collapse, the first time that it is shown.</summary>
    public Action<SceneObject>? destroyingModelPrefab;

    /// <summary>Fills the holder of the ruin, the first time that it is shown.</summary>
    public Action<SceneObject>? destroyedModelPrefab;

    public float destroyingTime = 1.5f;

    /// <summary>The box that is pointed at to select it, standing on the foot of its model.</summary>
    public Vector3 selectSize = Vector3.One;
    public BuildingItem? buildingItem;

    /// <summary>From 100 for a new one to 0, rounded down.</summary>
    public int DurabilityPercent => buildingItem is null ? 100 : BuildingAssistant.GetDurabilityPercent([buildingItem]);

    /// <summary>The object is no ruin, and the tab that is shown handles its kind.</summary>
    public bool IsSelectable => buildingItem is { IsRuin: false } item && BuildingAssistant.Instance?.currentBuildingType is { } tab
        && item.BuildingInventoryItem.IsFurnitureLike == (tab == BuildingInventoryTypes.Furniture);

    public void SelectObject()
    {
        if (IsSelectable) SetSelectedObject();
    }

    public void SetSelectedObject()
    {
        if (buildingItem is not { IsRuin: false } item) return;
        var size = Vector3.Abs(Vector3.Transform(selectSize, buildingModel.Rotation));
        BuildingAssistant.Instance?.SelectBuildedItem(item, buildingModel.Position, size);
    }

    /// <summary>How far along the ray its box is met; none when it is missed.</summary>
    public float? Hit(Vector3 from, Vector3 way)
    {
        var start = buildingModel.ToLocal(from);
        var step = buildingModel.ToLocal(from + way) - start;
        Vector3 low = new(-selectSize.X / 2, 0, -selectSize.Z / 2), first = (low - start) / step, second = (low + selectSize - start) / step;
        Vector3 enter = Vector3.Min(first, second), leave = Vector3.Max(first, second);
        float near = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), far = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
        return near <= far && near >= 0 ? near : null;
    }

    public void PlayDesoroyingAnim()
    {
        buildingModel.SetActive(false);
        if (destroyingModel == null)
        {
            ShowDestroyedModel();
            return;
        }

        Open(destroyingModel, destroyingModelPrefab);
        destroyingParticles?.SetActive(true);
        After(destroyingTime, ShowDestroyedModel);
    }

    public void ShowDestroyedModel()
    {
        buildingModel.SetActive(false);
        destroyingModel?.SetActive(false);
        destroyingParticles?.SetActive(false);
        if (destroyedModel != null) Open(destroyedModel, destroyedModelPrefab);
    }

    public void ShowBuildingModel()
    {
        buildingModel.SetActive(true);
        destroyingModel?.SetActive(false);
        destroyedModel?.SetActive(false);
    }

    private static void Open(SceneObject holder, Action<SceneObject>? fill)
    {
        if (holder.Children.Count == 0) fill?.Invoke(holder);
        holder.SetActive(true);
    }
}
