/*
 * Adds the sections for attacks and rooms to a window for the home, and holds the route by which
 * its buttons reach the building code. AddTool wraps an action in AtHome, which looks up
 * BuildingAssistant.Instance at the press and shows an error if there is none. The tools that list
 * rooms or branches pass them to ListBranches, which makes a button for each, and that button
 * calls MarkRoomBranch with its cells. SwitchedOn uses roomBtn and branches, so a subclass that
 * overrides Build must call base.Build.
 */
using System.Diagnostics;

namespace Tavrel.Debug;

/// <summary>What the two windows for the home share: attacks, rooms and roofs.</summary>
public abstract class HomeToolsWindow : DebugWindow
{
    private Button roomBtn = null!;
    private SceneObject branches = null!;

    public static void RunZombieWave() => World.Find<ZombieWaveControl>()?.startSpawnZombies = true;

    public static void MarkRoomBranch(BuildingAssistant builder, List<Cell> cells)
    {
        Log.Info("MarkRoomBranch");
        var walls = builder.buildedItemsGO.FindAll(built => built.buildingItem.Kind == CraftingBlueprint.ConstructionTypes.Construction);
        // Clears the marks of the branch shown before, so that only this one stands out.
        walls.ForEach(BuildingAssistant.SetUnmarkMaterial);
        foreach (var cell in cells) Log.Info($"{cell.mapJ},{cell.mapI}_{cell.position}");
        Log.Info($"Branch count: {cells.Count}");
        foreach (var cell in cells)
        {
            // Marks the first construction that stands on the cell; a cell without one is logged
            // with leading dashes.
            if (walls.Find(wall => wall.buildingItem.StandsOn(cell)) is { } found) BuildingAssistant.SetMarkMaterial(found);
            else Log.Info($"---{cell.mapJ},{cell.mapI}{cell.position}");
        }
    }

    public void CheckRaiderAttack(BuildingAssistant builder)
    {
        var watch = Stopwatch.StartNew();
        try
        {
            // Judged only by whether it throws: the status line shows the time in milliseconds or
            // the exception's message.
            builder.TestRaiderAttack();
            Report($"OK {watch.ElapsedMilliseconds}");
        }
        catch (Exception error)
        {
            DebugLogError("Error: " + error.Message);
        }
    }

    public void RoomTest(BuildingAssistant builder)
    {
        // In building mode a roof that is off stays off, while one that is on can still be taken
        // off.
        if (!builder.IsRoofOn && builder.isBuildingMode) return;
        builder.IsRoofOn = !builder.IsRoofOn;
        roomBtn.Text = $"Room:{builder.IsRoofOn}";
    }

    protected override void Build()
    {
        Section("Attacks");
        AddButton("runZombieWaveBtn", "Zombie wave", RunZombieWave);
        AddTool("runRaiderAttackBtn", "Raiders have been", builder => Timed(() => builder.IsRaiderAttackPassed = true));
        AddTool("checkRaiderAttackBtn", "Check raiders' way", CheckRaiderAttack);
        // The builder is looked up only after the prompt is confirmed.
        AddDestructiveButton("resetBuildingsBtn", "Clear the buildings", () => AtHome(builder => builder.ResetBuildingData()));

        Section("Rooms");
        AddTool("calculateRoomBranches", "Branches", builder =>
        {
            Log.Info("CalculateRoofBranches");
            ListBranches(builder.GetRoomBranches());
        });
        AddTool("calculateRooms", "Rooms", builder => Timed(() => ListBranches(builder.GetAllRooms())));
        AddTool("showRoofs", "Show roofs", builder => Timed(() => builder.DrawRoofs()));
        AddTool("hideRoofs", "Hide roofs", builder => builder.HideRoofs());
        roomBtn = AddTool("roomBtn", "Roof:", RoomTest);
        branches = PutGrid(Body, "Branches", 3).Object;
    }

    protected override void SwitchedOn()
    {
        if (BuildingAssistant.Instance is { } builder) roomBtn.Text = $"Roof:{builder.IsRoofOn}";
        // The buttons of an earlier showing hold the cells as they were listed then.
        DestroyChildren(branches);
    }

    /// <summary>A button that needs the builder.</summary>
    protected Button AddTool(string name, string text, Action<BuildingAssistant> use) => AddButton(name, text, () => AtHome(use));

    protected static void DecreaseDLV(BuildingAssistant builder) => builder.DateLastVisit = builder.DateLastVisit.AddDays(-1);

    /// <summary>
    /// The time is logged only if the work returns; an exception passes on to the caller.
    /// </summary>
    private static void Timed(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        Log.Info($"{watch.Elapsed}");
    }

    private void AtHome(Action<BuildingAssistant> use)
    {
        if (BuildingAssistant.Instance is { } builder) use(builder);
        else DebugLogError("This works only at home.");
    }

    private void ListBranches(IEnumerable<KeyValuePair<string, List<Cell>>> rooms)
    {
        DestroyChildren(branches);
        foreach (var (key, cells) in rooms)
            branches.Put<Button>("Branch:" + key, button =>
            {
                button.Text = "Branch:" + key;
                button.Clicked = () => AtHome(builder => MarkRoomBranch(builder, cells));
            });
    }
}
