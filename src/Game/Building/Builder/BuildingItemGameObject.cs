namespace Tavrel.Game.Building;

/// <summary>A record, and the scene object that shows it.</summary>
public sealed class BuildingItemGameObject
{
    private readonly Vector3[] defaultPaints;
    private GroundLine? footprint;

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
    internal void Show(Vector3? paint)
    {
        footprint.OrNone()?.Object.SetActive(false);
        Smoke(true);
        for (int i = 0; i < Parts.Count; i++)
        {
            Parts[i].Fade = 0;
            Parts[i].Paint = paint ?? defaultPaints[i];
        }
    }

    /// <summary>Only its outline on the floor, as on a plan.</summary>
    internal void ShowFootprint()
    {
        foreach (var part in Parts) part.Fade = 1;
        Smoke(false);
        footprint = footprint.OrNone() ?? new SceneObject("Footprint", buildingItemGO)
            .Add<GroundLine>(line => { line.Colour = Paints.Linen; line.Width = 0.06f; line.Alpha = 0.9f; });
        footprint.Points.Clear();
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1), (-1, -1)])
            footprint.Points.Add(buildingItemModel.ToWorld(Controller.selectSize * new Vector3(x, 0, z) / 2 + Vector3.UnitY * 0.04f));
        footprint.Object.SetActive(true);
    }

    /// <summary>A flame would hang in the air without its fire.</summary>
    private void Smoke(bool isOn)
    {
        foreach (var fume in buildingItemGO.GetAllInChildren<ParticleEmitter>()) fume.Emits = isOn;
    }
}
