using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>The centre of the map scene: its places, the one where the hero stands, and the start and end of journeys.</summary>
public sealed partial class GlobalMap : OpenMap
{
    public const string CurrentLocationKey = "CurrentLocation", UndergroundKey = "IsUndergroundLocation";

    private static readonly PerRun<(BaseMapLocationConfiguration? Past, BaseMapLocationConfiguration? Current)> places = new(() => default);

    /// <summary>None outside of the map scene.</summary>
    public static new GlobalMap? Instance => OpenMap.Instance as GlobalMap;

    public MapPathfinding Pathfinding => field ??= World.Find<MapPathfinding>()!;
    public MapPath Journey => field ??= World.Find<MapPath>()!;
    public DynamicLocationController DynamicLocationController => field ??= World.Find<DynamicLocationController>()!;
    public override BaseLocation? Destination => Journey.IsWorking ? Journey.targetLocation : null;

    private static string StoredLocation => PlayerPrefsExtend.GetString(CurrentLocationKey, nameof(LocationNameKey.Home));

    private BaseLocation? currentLocation
    {
        get;
        set
        {
            field.OrNone()?.CurrentLocationMarker?.SetActive(false);
            field = value;
            value?.CurrentLocationMarker?.SetActive(true);
            if (value != null) places.Value = (places.Value.Past, value.GetConfiguration);
            TellCurrentLocation(value);
        }
    }

    public static BaseMapLocationConfiguration? GetCurrentLocationInfo() => places.Value.Current;
    public static BaseMapLocationConfiguration? GetPastLocationInfo() => places.Value.Past;

    /// <summary>The current place becomes the past one.</summary>
    public static void SetCurrentLocationInfo(BaseMapLocationConfiguration? configuration) => places.Value = (places.Value.Current, configuration);

    /// <summary>Whether the hero is at that place or on his way there. Works in every scene.</summary>
    public static bool CheckCurrentLocation(LocationNameKey key) =>
        StoredLocation == key.ToString() || MapPath.LoadPath()?.targetLocation == key.ToString();

    public override BaseLocation? GetCurrentLocation() => currentLocation;

    /// <summary>Starts a journey of so many seconds from the current place.</summary>
    public void CreatePath(BaseLocation target, int time, PlayerPathType type)
    {
        UpdateLocations();
        long now = GameManager.CurrentDate;
        Journey.Init(target, PathBetween(currentLocation!, target, type), now, now + time, 0, type);
        Journey.playerMarker.TakeTheViewAlong();
        currentLocation = null;
    }

    /// <summary>At least two points.</summary>
    public Vector3[] PathBetween(BaseLocation start, BaseLocation target, PlayerPathType type) =>
        type == PlayerPathType.Boat ? Pathfinding.CreateSeaPath(start, target) : Pathfinding.CreatePath(start, target);

    public void OnArrival(BaseLocation location)
    {
        currentLocation = location;
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(location.Key);
        GameAnaliticsManager.Instance?.MapLocationReach($"{location.Key}");
        DynamicLocationController.CheckDynamicLocation();
        MiniQuestsController.Instance?.CheckScenesActivity();
    }

    /// <summary>Lets the places whose time has come begin anew.</summary>
    public void UpdateLocations()
    {
        foreach (var location in AllLocations)
            if (location.GetConfiguration is StaticMapLocationConfiguration { canUpdate: true } place) UpdateLocation(location, place);
    }

    internal void UpdateLocation(BaseLocation location, StaticMapLocationConfiguration place)
    {
        if (place.IsDue && GetCurrentLocationInfo()?.nameKey != place.nameKey && StoredLocation != place.nameKey.ToString())
        {
            place.Renew();
            place.UpdateDate = GameManager.CurrentDate + place.updateDelay;
        }
        // A place that the hero has not been to since it grew anew has nothing to refill, and one that is kept for a task follows no clock.
        GlobalMapMarkers.GetMarker(location).Timer.Init(place.UpdateDate, isTold: LocationManager.IsSaveOf(place.sceneToLoad) && !place.IsKept);
    }

    protected override void SwitchedOff() => MapPath.OnArrivalEvent -= OnArrival;
}
