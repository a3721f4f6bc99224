/*
 * Puts up a roof for each room and keeps a saved list of those still standing. The dictionary
 * holds the scene objects and roofSave the numbers and positions needed to make them again, so
 * creating and destroying a roof changes both and then saves. Loading goes the other way: Read
 * takes the list from the record and rebuilds the objects from it.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

public sealed class RoofData
{
    public int number;
    public Vector3[] positions = [];
}

public sealed class RoofSave
{
    public List<RoofData> Roofs = [];
}

/// <summary>The roofs of a building, each of which hides a room until one of its walls is broken.</summary>
public sealed class RoofManagerBehaviour : RaidSceneRecord<RaidBuildingRoofObject_DataSO>
{
    public const string Template = "NeighborPrefabs/Roof";

    private readonly Dictionary<int, SceneObject> roofs = [];
    private RoofSave roofSave = new();

    /// <summary>Adds to the looks of a room's roof, given the middles of its cells.</summary>
    public Action<SceneObject, Vector3[]>? Trim;

    public static RoofManagerBehaviour? instance => World.Find<RoofManagerBehaviour>();

    public IReadOnlyCollection<int> Standing => roofs.Keys;

    public void CreateRoof(int number, Vector3[] positions)
    {
        RestoreRoof(number, positions);
        // Kept out of RestoreRoof because Read calls that while looping over this same list, and
        // adding to it there would throw.
        roofSave.Roofs.Add(new() { number = number, positions = positions });
        Save();
    }

    public void DestroyRoof(int number)
    {
        // A number with no standing roof is ignored, so a second call for the same room changes
        // and saves nothing.
        if (!roofs.Remove(number, out var holder)) return;
        holder.Destroy();
        roofSave.Roofs.RemoveAll(roof => roof.number == number);
        Save();
    }

    public void DestroyAll()
    {
        // Copies the numbers first, since DestroyRoof removes each from the dictionary being
        // walked.
        foreach (int number in roofs.Keys.ToArray()) DestroyRoof(number);
    }

    protected override RaidBuildingRoofObject_DataSO CreateSaveState() => new() { roofData = JsonHelper.WriteRecord(roofSave) };

    protected override void Read(RaidBuildingRoofObject_DataSO record)
    {
        roofSave = JsonHelper.ReadRecord<RoofSave>(record.roofData);
        foreach (var roof in roofSave.Roofs) RestoreRoof(roof.number, roof.positions);
    }

    private void RestoreRoof(int number, Vector3[] positions)
    {
        var holder = roofs[number] = new SceneObject("Roof_" + number, Object);
        foreach (var position in positions) Catalogue.Template(Template)?.Copy(position, null, holder);
        Trim?.Invoke(holder, positions);
    }
}
