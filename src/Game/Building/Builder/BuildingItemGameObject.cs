namespace Tavrel.Game.Building;

/// <summary>A record, and the scene object that shows it.</summary>
public sealed class BuildingItemGameObject
{
    private readonly Vector3[] defaultPaints;

    public readonly BuildingItem buildingItem;
    public readonly SceneObject buildingItemGO;

    public BuildingItemGameObject(BuildingItem item, SceneObject thing)
    {
        buildingItem = item;
        buildingItemGO = thing;
        Controller = thing.GetInChildren<BuildingController>()!;
        Parts = buildingItemModel.GetAllInChildren<Prop>();
        defaultPaints = [.. Parts.Select(part => part.Paint)];
    }

    public BuildingController Controller { get; }
    public SceneObject buildingItemModel => Controller.buildingModel;

    /// <summary>What its intact model is drawn with.</summary>
    public List<Prop> Parts { get; }

    /// <param name="paint">None for its own colours.</param>
    internal void Show(float fade, Vector3? paint)
    {
        for (int i = 0; i < Parts.Count; i++)
        {
            Parts[i].Fade = fade;
            Parts[i].Paint = paint ?? defaultPaints[i];
        }
    }
}
