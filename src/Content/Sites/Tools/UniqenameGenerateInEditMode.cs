namespace Tavrel.Content.Sites;

/// <summary>
/// Numbers the boxes and doors of a place that have no name of their own. The numbers follow the order in which they were put down,
/// so it suits places that begin anew.
/// </summary>
internal sealed class UniqenameGenerateInEditMode(SceneObject loot, SceneObject doors)
{
    public List<string> lootNameList { get; } = [];
    public List<string> doorNameList { get; } = [];

    private List<BoxTrigger> Boxes => loot.GetAllInChildren<BoxTrigger>();
    private List<DoorObject> DoorObjects => doors.GetAllInChildren<DoorObject>();

    public void FillEmptyLootNames()
    {
        foreach (var box in Boxes.Where(box => string.IsNullOrEmpty(box.uniqueName))) box.uniqueName = Next(lootNameList, "loot_");
    }

    public void FillEmptyDoorNames()
    {
        foreach (var door in DoorObjects.Where(door => string.IsNullOrEmpty(door.uniqueName))) door.uniqueName = Next(doorNameList, "door_");
    }

    public void ClearAllLootNames()
    {
        lootNameList.Clear();
        foreach (var box in Boxes) box.uniqueName = "";
    }

    public void ClearAllDoorNames()
    {
        doorNameList.Clear();
        foreach (var door in DoorObjects) door.uniqueName = "";
    }

    public void ShowLootList()
    {
        lootNameList.AddRange(Boxes.Select(box => box.uniqueName));
        lootNameList.Sort(StringComparer.Ordinal);
        foreach (string name in lootNameList) Log.Info(name);
    }

    private static string Next(List<string> names, string prefix)
    {
        names.Add(prefix + (names.Count + 1));
        return names[^1];
    }
}
