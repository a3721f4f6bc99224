using Kestrin.Holdfast;
using Tavrel.Game.Raids;

namespace Neighbor;

/// <summary>Turns a step file into floors, walls, furniture and roofs, which the place remembers from then on.</summary>
public partial class NeighborLocationBuilder : Component
{
    public const string Folder = "StaticNeighborPrefabs/", BigBox = "Big Box";
    public const int Size = 30;

    /// <summary>The first letter is Cyrillic.</summary>
    public const string Carpet = "\u0421arpet";

    private const float FloorHeight = 0.06f;

    private readonly HashSet<(int Row, int Column)> floors = [];
    private readonly List<GeneratorSelection> bigBoxes = [];
    private readonly Dictionary<string, RaidEmptyObject?> _walls = [], _benches = [];
    private RaidFactions currentFaction;

    /// <summary>Whose building the hero is at. Neighbours, and whoever stocks the shelter, keep what smugglers keep.</summary>
    public static RaidFactions Owner => PrisonLocationBehaviour.Instance?.CurrentFaction
        ?? (NeighborLocationFromRaiders.Instance == null ? RaidFactions.Smuggler : NeighborLocationFromRaiders.CurrentFaction);

    /// <summary>Where the templates of its walls and furniture are.</summary>
    protected virtual string Templates => Folder;

    /// <summary>From the grid to where everything is put.</summary>
    protected virtual Vector3 Offset => default;

    public static Vector3 Centre(int row, int column) => row is < 0 or >= Size || column is < 0 or >= Size
        ? throw new InvalidDataException($"Row {row}, column {column} is outside the grid.") : new(2 * column - Size + 1, 0, 2 * row - Size + 1);

    /// <summary>Builds the house, in place of whatever stands there.</summary>
    public void BuildLocation(Location location, RaidFactions faction)
    {
        Clear();
        currentFaction = faction;
        foreach (var room in location.Rooms)
            RoofManagerBehaviour.instance?.CreateRoof(room.RoomNumber, [.. room.RoomCells.Select(cell => Centre(cell.cellJ, cell.cellI) + Offset)]);
        foreach (var floor in location.Floors)
        {
            floors.Add((floor.PosZ, floor.PosX));
            Catalogue.Template(Templates + floor.Name)?.Copy(Centre(floor.PosZ, floor.PosX) + Offset, null, Object);
        }
        foreach (var bench in location.Benches.Where(IsOnGround)) InstantiateBench(bench);
        foreach (var wall in location.Walls) InstantiateWall(wall);
        foreach (var bench in location.Benches.Where(bench => !IsOnGround(bench))) InstantiateBench(bench);
        if (bigBoxes.Count > 0 && Chance.Of(bigBoxes) is { LootOptions.Length: > 2 } best)
            best.BigBoxNumber = Chance.Range(2, best.LootOptions.Length);

        // At once, so that no save holds the building's number without the building.
        foreach (var part in Object.GetAllInChildren<RaidEmptyObject>()) part.JoinRecord();
        NavQuery.Refresh();
    }

    /// <summary>A wall or a piece of furniture stands. They come in a fixed order.</summary>
    protected virtual void Placed(SceneObject part) { }

    private static bool IsOnGround(Bench bench) => bench.Name is Carpet or "Garden" or "Ladder";

    /// <summary>A place that holds the hero's remains keeps its record, and with it the last building.</summary>
    private void Clear()
    {
        foreach (var part in World.FindAll<RaidEmptyObject>())
        {
            part.Remove();
            part.Object.SetParent(null);
            part.Object.SetActive(false);
            part.Object.Destroy();
        }
        RoofManagerBehaviour.instance?.DestroyAll();
        floors.Clear();
        bigBoxes.Clear();
        _walls.Clear();
        _benches.Clear();
        _grid.Clear();
    }

    private void InstantiateBench(Bench bench)
    {
        var place = Centre(bench.PosX, bench.PosZ) with { Y = floors.Contains((bench.PosX, bench.PosZ)) ? FloorHeight : 0 };
        _grid[(2 * bench.PosX, 2 * bench.PosZ)] = bench.UniqueName;
        if (Make(bench.Name, bench.UniqueName, _benches, place, bench.Rotation) is not { } made) return;
        made.Name = FormattableString.Invariant($"{bench.Name} {bench.Rotation} {bench.PosX} {bench.PosZ}");
        made.Get<RaidBenchObject>()?.GenerateLoot(currentFaction);
        if (bench.Name != BigBox || made.Get<GeneratorSelection>() is not { } selection) return;
        selection.BigBoxNumber = 1;
        bigBoxes.Add(selection);
    }

    private void InstantiateWall(Wall wall)
    {
        var (rows, columns, yaw) = wall.Rotation switch
        {
            "Top" => (1, 0, 180), "Left" => (0, -1, 90), "Right" => (0, 1, 270), "Bottom" => (-1, 0, 0), _ => (0, 0, 0),
        };
        var place = (Centre(wall.PosX, wall.PosZ) + Centre(wall.PosX + rows, wall.PosZ + columns)) / 2;
        if ((rows, columns) != (0, 0)) _grid[(2 * wall.PosX + rows, 2 * wall.PosZ + columns)] = wall.UniqueName;
        if (Make(wall.Name, wall.UniqueName, _walls, place, yaw) is not { } made) return;
        made.Name = $"{wall.Name} {wall.Rotation} {wall.PosX} {wall.PosZ}";
        made.Get<RaidBuildingObject>()?.RoofObjects = [.. wall.Roofs];
    }

    private SceneObject? Make(string name, string uniqueName, Dictionary<string, RaidEmptyObject?> known, Vector3 place, float yaw)
    {
        if (Catalogue.Template(Templates + name) is not { } template)
        {
            Log.Error(name);
            return null;
        }
        if (known.ContainsKey(uniqueName)) throw new InvalidDataException($"The step file names {uniqueName} twice.");
        var made = template.Copy(place + Offset, Euler.Of(yaw), Object);
        known[uniqueName] = made.Get<RaidEmptyObject>();
        Placed(made);
        return made;
    }
}
