/*
 * Brings the map to its present state one frame after the scene starts. Init drops stale saves,
 * lets scenes without an active quest begin anew and starts the managers, then either resumes the
 * saved journey or stands the hero at his stored place. Only after that does it listen for
 * arrivals and renew places, since UpdateLocation passes over the place where he stands.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>What happens each time the map is opened.</summary>
public sealed partial class GlobalMap
{
    private const string CleaningFilledKey = "isOneTimeFilledLocationsForCleaningAfterCompletingQuests";

    /// <summary>
    /// Either scene of a group is kept while any one of the group's quests is active.
    /// </summary>
    private static readonly (string[] Scenes, string[] Quests)[] firstCleanings =
    [
        (["Old_Ross_Cave", "Flooded_Village"], ["Event_CampUnderFire", "Event_CampUnderFire2", "Event_CampInTrouble", "Event_CampInTrouble2"]),
        (["Smugglers_Cove_cave", "Second_Isle_Smugglers_bay"],
        [
            "Event_SmugglersCoveUnderFire", "Event_SmugglersCoveUnderFire2", "Event_SmugglersCoveInTrouble", "Event_SmugglersCoveInTrouble2",
        ]),
    ];

    /// <summary>When the map is the first scene, the game state and the journal are read during its first frame.</summary>
    protected override void Started() => StartRoutine(InitNextFrame());

    private IEnumerator<Wait> InitNextFrame()
    {
        yield return Wait.Frame;
        if (GameManager.Instance != null) Init();
    }

    private void Init()
    {
        ClearUnusedSaves();
        World.Find<LocationArrowBehaviour>()?.Init();
        CleanQuestScenes();
        var record = MapPath.LoadPath();
        // The managers run before the first lookup through Find, so Resume and PlaceHero see the
        // places as the managers leave them.
        StartManagers();
        // A journey due exactly now is still resumed. One due earlier is already over, so its
        // target becomes the stored place and PlaceHero finds the hero there.
        if (record != null && record.arrivalTime >= GameManager.CurrentDate) Resume(record);
        else
        {
            if (record != null)
            {
                MapPath.ClearSave();
                GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(record.targetLocation);
            }
            PlaceHero(Find(StoredLocation));
        }
        // The event is static, so SwitchedOff must take this handler off again or it would outlive
        // the scene.
        MapPath.OnArrivalEvent += OnArrival;
        UpdateLocations();
        Unfold();
    }

    private static void ClearUnusedSaves()
    {
        if (PlayerPrefsExtend.HasKey("UnusedSavesCleared")) return;
        BaseMapLocationConfiguration.ClearRecord(SceneName.Cave1);
        BaseMapLocationConfiguration.ClearRecord(SceneName.CaveEntrance2);
        PlayerPrefsExtend.SetInt("UnusedSavesCleared", 1);
        PlayerPrefsExtend.DeleteKey(UndergroundKey);
    }

    /// <summary>A scene that was kept for quests begins anew once none of them is active.</summary>
    private static void CleanQuestScenes()
    {
        var handle = GlobalMapHandle.Instance;
        if (!PlayerPrefsExtend.HasKey(CleaningFilledKey))
        {
            // The loop below judges these entries in the same pass, so those without an active
            // quest are cleared at once.
            foreach (var (scenes, quests) in firstCleanings)
                foreach (string scene in scenes)
                    foreach (string quest in quests) handle.AddSceneForCleaning(scene, quest);
            PlayerPrefsExtend.SetInt(CleaningFilledKey, 1);
        }
        foreach (var entry in handle.GetCleaningLocations().locationsList)
        {
            if (entry.questIDs.Exists(GlobalMapHandle.IsActiveQuest)) continue;
            // A name that doesn't parse clears nothing, but its entry is still dropped.
            if (Enum.TryParse(entry.sceneName, out SceneName scene)) BaseMapLocationConfiguration.ClearRecord(scene);
            handle.RemoveSceneForCleaning(entry.sceneName);
        }
    }

    private void StartManagers()
    {
        World.Find<CargoShipManager>()?.Init();
        DynamicLocationController.Init();
        foreach (var opened in World.FindAll<UnusualDynamicLocations>()) opened.Init();
        World.Find<SaltyWitchManager>()?.Init();
        World.Find<AgrRaiderCampManager>()?.CustomStart();
        World.Find<SmugglerRaiderCampManager>()?.CustomStart();
        World.Find<SmugglerLocationManager>()?.CustomStart();
        World.Find<AgrLocationManager>()?.CustomStart();
        World.Find<PrisonLocationManager>()?.Init();
        World.Find<TornadoMarker>()?.Init();
    }

    private void Resume(PathToSave record)
    {
        // CreatePath leaves the stored location untouched, so during a journey it still names the
        // start. If either end isn't on the map, the hero is put at home.
        if (Find(StoredLocation) is not { } start || Find(record.targetLocation) is not { } target)
        {
            PlaceHero(null);
            return;
        }
        long early = Math.Max(0, record.startTime - GameManager.CurrentDate); // the clock was put back, which makes no way longer
        // Both ends shift alike, which keeps the duration: start 1000, arrival 1600 and a clock at
        // 900 give 900 and 1500.
        var (set, due) = (record.startTime - early, record.arrivalTime - early);
        var points = PathBetween(start, target, record.type);
        int index = Polyline.IndexAt(points, MapPath.ShareOfTime(set, due));
        Journey.Init(target, points, set, due, index, record.type);
        GlobalMapCameraController.LookAt(points[index]);
    }

    /// <param name="location">None puts him at home.</param>
    private void PlaceHero(BaseLocation? location)
    {
        currentLocation = location ??= World.FindObject("HomeLocation")!.Need<BaseLocation>();
        GameAnaliticsManager.Instance?.MapLocationReach($"{location.Key}");
        // The setter above doesn't store the key, and the next opening reads it, also after a
        // fallback to home.
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(location.Key);
        World.Find<CurrentLocUI>()?.SetCurrentLocationName(location);
        GlobalMapCameraController.LookAt(location.Position);
    }

    /// <summary>
    /// Gives null for a key that no place on the map bears, which PlaceHero turns into home.
    /// </summary>
    private BaseLocation? Find(string key) => AllLocations.FindLast(location => location.Key.ToString() == key);
}
