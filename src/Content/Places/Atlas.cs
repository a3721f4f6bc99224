namespace Tavrel.Content.Places;

/// <summary>All places that the hero can go to.</summary>
[ContentModule]
internal static class Atlas
{
    private static readonly Dictionary<SceneName, Place> places = ContentTypes.Instances<Place>().ToDictionary(place => place.Scene);
    private static readonly List<(SceneName Scene, Action<Site> Add)> additions = [];

    static Atlas()
    {
        foreach (var place in Places)
        {
            if (place.Inner is { } inner)
            {
                place.Entry.nestedLocation = Entry(inner);
                Entry(inner).reachedThrough = place.Entry;
            }
            if (place.Outer is { } outer)
            {
                Entry(outer).placesBehind.Add(place.Entry);
                place.Entry.reachedThrough = Entry(outer);
            }
            place.Entry.locatedOnAnIsland = IslandOf(place.Scene);
            place.Entry.neighbour = Neighbour(place.Scene);
        }
    }

    /// <summary>Of a place that comes and goes, the nearest that stays.</summary>
    private static BaseMapLocationConfiguration? Neighbour(SceneName scene) =>
        Chart.Spots.FirstOrDefault(spot => spot.Scene == scene) is not { Kind: "timed" } timed ? null
        : Entry(Chart.Spots.Where(spot => spot.Kind == "fixed" && spot.Island == timed.Island && places.ContainsKey(spot.Scene))
            .MinBy(spot => Vector2.Distance(spot.Points[0], timed.Points[0]))!.Scene);

    public static IEnumerable<Place> Places => places.Values;

    public static Place Of(SceneName scene) => places[scene];

    public static BaseMapLocationConfiguration Entry(SceneName scene) => places[scene].Entry;

    public static Islands IslandOf(SceneName scene) => Pin(scene)?.Island ?? Islands.First;

    public static Islands IslandOf(Scene scene) => IslandOf(scene.Name);

    public static Islands IslandOf(string scene) => IslandOf(GameManager.Scenes.FirstOrDefault(known => known.Value == scene).Key);

    /// <summary>
    /// The hero's way out to another place: the door that leads into it, or else where two roads leave, the one towards it. On the bridge no road leads to the map, but an exit to either
    /// island: whoever has something to do on one isn't led to the other.
    /// </summary>
    /// <param name="chosen">The one that he has been shown.</param>
    public static LocationExit? WayOut(string? to = null, LocationExit? chosen = null)
    {
        if (to != null && World.FindAll<LocationExit>().Find(exit => exit.SceneNameTo == to) is { } door) return door;
        var way = LocationExit.WayOut(PlayerMainCharacterController.Instance!.Position, Direction(Scenes.Active.Name, to), chosen);
        if (to == null || way == null || OpenMap.IsMap(way.SceneNameTo) || !BridgeManager.IsRepaired) return way;
        var island = IslandOf(to);
        if (IslandOf(way.SceneNameTo) == island) return way;
        return World.FindAll<LocationExit>().Find(other => !other.GotoSubScene && IslandOf(other.SceneNameTo) == island) ?? way;
    }

    /// <summary>From one place towards another, as they lie on the map. Zero if either isn't on it.</summary>
    private static Vector3 Direction(string from, string? to)
    {
        if (Pin(from) is not { } here || Pin(to) is not { } there || here.Key == there.Key) return default;
        return Vector3.Normalize(Chart.OnMap(there.Points[0]) - Chart.OnMap(here.Points[0]));
    }

    /// <summary>Where the map shows a hero who is in that place: at its own pin, or at that of the place through which it is reached.</summary>
    public static ChartEntry? Pin(SceneName scene) =>
        Chart.Spots.FirstOrDefault(spot => spot.Scene == scene) ?? (Above(scene) is { } outer ? Pin(outer.Scene) : null);

    public static ChartEntry? Pin(string? scene) => Pin(GameManager.Scenes.FirstOrDefault(known => known.Value == scene).Key);

    /// <summary>The places that are reached through that one.</summary>
    public static IEnumerable<Place> Below(SceneName scene) => Places.Where(place => Above(place.Scene)?.Scene == scene);

    /// <summary>The place through which that one is reached, if it is not on the map itself.</summary>
    public static Place? Above(SceneName scene) =>
        Places.FirstOrDefault(outer => outer.Inner == scene || outer.Scene == places.GetValueOrDefault(scene)?.Outer);

    /// <summary>Whether the hero gets there by travelling.</summary>
    public static bool Knows(string scene) =>
        OpenMap.IsMap(scene) || GameManager.Scenes.Any(known =>
            known.Value == scene && GlobalSettingsLocations.Instance!.GetTypeSceneName(known.Key) != TypeScene._unknow);

    /// <summary>Lets other content, such as a quest, put something into a place whenever it is built. Called while registering.</summary>
    public static void AddTo(SceneName scene, Action<Site> add) => additions.Add((scene, add));

    public static IEnumerable<Action<Site>> AdditionsTo(SceneName scene) => additions.Where(one => one.Scene == scene).Select(one => one.Add);

    public static void ForgetAdditions() => additions.Clear();

    public static void Register()
    {
        Catalogue.Add("GlobalSettingsLocations", () => new GlobalSettingsLocations
        {
            staticKeySaveTemplate = "LocationSave_{0}",
            locationsOnceGenerate = Settings<SettingLocationOneGenerate>(TypeScene.onceGenerate),
            locationsAfterPastTime = Settings<SettingLocationAfterPastTime>(TypeScene.afterPastTime),
            locationsAfterMoving = Settings<SettingLocationAfterMoving>(TypeScene.afterMoving),
        });
        Catalogue.AddScene("IntermediateScene", LoadingScene.Build);
        foreach (var place in Places) place.Register();
    }

    private static T[] Settings<T>(TypeScene renewal) where T : SettingLocation, new() =>
        [.. Places.Where(place => place.Renewal == renewal).Select(place => place.Setting<T>())];
}
