using Tavrel.Game.Locations;
using Tavrel.Game.Raids;

namespace Neighbor;

/// <summary>Builds the abandoned building, and numbers its furniture and walls in the order in which they are made.</summary>
public sealed class AbandonedBuildingBuilderBehaviour : NeighborLocationBuilder
{
    public new const string Folder = "AbandonedBuildingPrefabs/";

    public Vector3 offsetPosition = new(1, 0, 1);

    public List<SceneObject> Parts { get; } = [];

    protected override string Templates => Folder;
    protected override Vector3 Offset => offsetPosition;

    protected override void Placed(SceneObject part)
    {
        part.Get<AbandonedBuildingObjectBehaviour>()?.ID = Parts.Count;
        Parts.Add(part);
    }
}

/// <summary>Keeps the state of a part of the abandoned building, under its number.</summary>
public sealed class AbandonedBuildingObjectBehaviour : Component, ISavingObject
{
    public int ID { get; set; }

    public void SetSavedState(string? dataJson) => AbandonedBuildingManagerBehaviour.Instance?.SetSave(ID, dataJson ?? "");
    public string GetSavedState() => AbandonedBuildingManagerBehaviour.GetSave(ID);

    /// <summary>A wall that has been broken is remembered as broken: it is built again on every visit.</summary>
    public void RemoveSavedState() => Object.Need<RaidEmptyObject>().Save();
}
