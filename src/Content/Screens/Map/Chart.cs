using Cell = GlobalMap.Cell;

namespace Tavrel.Content.Screens;

/// <summary>A line of spots.tsv: a place with a map key, and where it lies on the paper.</summary>
internal sealed record ChartEntry(TableRow Row)
{
    public string Kind => Row["kind"];
    public LocationNameKey Key => Row.Word<LocationNameKey>("key");
    public SceneName Scene => Row.Word<SceneName>("scene");
    public Islands Island => Row.Word<Islands>("island");
    public Vector2[] Points { get; } = Chart.Points(Row["spots"]);

    /// <summary>The quests with one of which the place opens; always open if there are none.</summary>
    public string[] Quests { get; } = Row["quests"].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The line, and what the place says of itself once it is built.</summary>
    public StaticMapLocationConfiguration Configuration()
    {
        var place = Atlas.Places.FirstOrDefault(place => place.Scene == Scene);
        var own = place?.Entry as StaticMapLocationConfiguration;
        var danger = Row.Word<DifficultyLevels>("danger");
        bool renewsByTime = place?.Renewal == TypeScene.afterPastTime && own is { updateDelay: > 0 };
        return new()
        {
            name = place?.Entry.name ?? "", nameKey = Key, sceneToLoad = Scene, enabled = place != null, locatedOnAnIsland = Island,
            descriptionKey = Row.Word<LocationDescriptionKey>("description"), locationIcon = Row["icon"], isCanGoByBoat = Row["boat"].Length > 0,
            difficulty = danger == DifficultyLevels.None ? danger : place?.Entry.difficulty ?? danger,
            LocationPreview = "place-" + (place?.Scene ?? SceneName.MapScene), nestedLocation = place?.Entry.nestedLocation,
            placesBehind = place?.Entry.placesBehind ?? [],
            _iconsItems = place?.Entry._iconsItems ?? [], AdditionalStepsForUpdating = own?.AdditionalStepsForUpdating ?? [],
            canUpdate = renewsByTime && Kind == "fixed", updateDelay = renewsByTime ? own!.updateDelay : 0, keptFor = own?.keptFor ?? 0,
        };
    }
}

internal sealed record Road(string Kind, Vector2[] Points)
{
    public bool IsWalked => Kind is "road" or "track" or "bridge";
}

/// <summary>What lies where on the map: its places, its roads, and the grid of cells that they make.</summary>
internal static class Chart
{
    /// <summary>Measures of the paper to a map unit. The fewer units there are between places, the less breath and time every journey takes.</summary>
    public const float PaperPerUnit = 10;

    public static ChartEntry[] Spots { get; } = [.. Table.Read(ContentFolder.Of("Screens/Map/spots.tsv")).Select(row => new ChartEntry(row))];

    public static Road[] Roads { get; } =
        [.. Table.Read(ContentFolder.Of("Screens/Map/roads.tsv")).Select(row => new Road(row["kind"], Points(row["points"])))];

    /// <summary>The point of each cell.</summary>
    private static readonly List<Vector2> nodes = [.. Roads.SelectMany(road => road.Points).Union(Spots.SelectMany(spot => spot.Points))];

    public static Vector3 OnMap(Vector2 paper) => new Vector3(paper.X, 0, Relief.Height - paper.Y) / PaperPerUnit;

    public static int CellOf(Vector2 paper) => nodes.IndexOf(paper);

    public static Vector2 Nearest(Vector2 paper, IEnumerable<Road> roads) =>
        roads.SelectMany(road => road.Points).MinBy(point => Vector2.Distance(point, paper));

    public static IEnumerable<Road> All(string kind) => Roads.Where(road => road.Kind == kind);

    public static Cell[] Cells()
    {
        Cell[] cells = [.. nodes.Select((point, id) => new Cell(id, OnMap(point)))];
        foreach (var road in Roads)
            foreach (var (from, to) in road.Points.Zip(road.Points.Skip(1)))
            {
                Link(from, to);
                if (road.Kind != "tornado") Link(to, from);
            }
        foreach (var spot in Spots)
            foreach (var point in spot.Points.Where(point => cells[CellOf(point)].neighbors.Count == 0))
            {
                var nearest = Nearest(point, Roads.Where(road => road.IsWalked));
                Link(point, nearest);
                Link(nearest, point);
            }
        return cells;

        void Link(Vector2 from, Vector2 to) => cells[CellOf(from)].neighbors.Add(CellOf(to));
    }

    /// <param name="text">"10,20 30,40".</param>
    public static Vector2[] Points(string text) =>
        [.. text.Split(' ').Select(pair => pair.Split(',')).Select(pair => new Vector2(int.Parse(pair[0]), int.Parse(pair[1])))];
}
