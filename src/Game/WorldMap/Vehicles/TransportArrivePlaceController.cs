using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.WorldMap;

/// <summary>Parks the vehicles that the hero is not travelling with: the boat where it was left, and the quad bike at home.</summary>
public sealed class TransportArrivePlaceController : Component
{
    private const string BoatSceneKey = "TravelTransportScene_1";

    /// <summary>The keys of their templates.</summary>
    public string boatTemplate = "", atvTemplate = "";

    /// <summary>None in a place that no vehicle can reach.</summary>
    public static TransportArrivePlaceController? Instance => World.Find<TransportArrivePlaceController>();

    /// <summary>As when it has just been built.</summary>
    public void SpawnAtv(bool isMoveCamera) => SpawnTransportAtArrivePlace(atvTemplate, SettingsOf(Transport.ATV), 0, isMoveCamera);

    public void SpawnTransportInDefaultPlaces()
    {
        var game = GameManager.Instance!;
        int level = BoatController.Level;
        if (game.travelTransport != Transport.Boat)
        {
            // The wreck lies at Home's pier. A repaired boat is there too, unless it was left in the bay. From there it comes back by itself
            // while its owner, who has woken at home, has no other way to the bay.
            if (level == 0 || !BridgeManager.IsRepaired && GlobalMap.GlobalMap.CheckCurrentLocation(LocationNameKey.Home))
                PlayerPrefsExtend.SetInt(BoatSceneKey, (int)SceneName.Home);
            bool isInBay = PlayerPrefsExtend.GetInt(BoatSceneKey) == (int)SceneName.Second_Isle_Smugglers_bay;
            if (game.CurrentSceneName == (isInBay ? SceneName.Second_Isle_Smugglers_bay : SceneName.Home))
            {
                SpawnTransportAtArrivePlace(boatTemplate, SettingsOf(Transport.Boat), level, isMoveCamera: false);
                ControlTransportArriveObstacle(SettingsOf(Transport.Boat), level);
            }
        }
        else ControlTransportArriveObstacle(SettingsOf(Transport.Boat), level);

        if (game is { travelTransport: not Transport.ATV, CurrentSceneName: SceneName.Home } && PlayerPrefsX.GetBool("IsTrasportCompleted_ATV"))
            SpawnTransportAtArrivePlace(atvTemplate, SettingsOf(Transport.ATV), 1, isMoveCamera: false);
    }

    /// <summary>Where the place has no spot for it, it stands at this object.</summary>
    public void SpawnTransportAtArrivePlace(string template, LocationSettings.TransportSettigns? settings, int level, bool isMoveCamera)
    {
        var place = settings?.ForLevel(level)?.defautSpawnPosition ?? settings?.defautSpawnPosition ?? Object;
        if (Catalogue.Template(template)?.Copy(place.Position, place.Rotation) is not { } vehicle) return;
        vehicle.Need<VehicleController>().EnableObstacle();
        if (isMoveCamera) CameraController.Instance?.MoveCameraToPosition(vehicle.Position);
    }

    /// <summary>Leaves only the berth of that level free.</summary>
    public static void ControlTransportArriveObstacle(LocationSettings.TransportSettigns? settings, int level)
    {
        if (settings == null) return;
        var free = settings.ForLevel(level);
        settings.defaultArriveObstacle?.SetActive(free != null);
        foreach (var entry in settings.levelTransportSettigns) entry.arriveObstacle?.SetActive(entry != free);
    }

    protected override void Started() => StartRoutine(ParkWhenReady());

    private static LocationSettings.TransportSettigns? SettingsOf(Transport kind) =>
        LocationSettings.Instance?.TransportTypes.Find(settings => settings.TransportType == kind);

    private IEnumerator<Wait> ParkWhenReady()
    {
        yield return Wait.Frame;
        while (LocationManager.Instance is not { isInitializationCompleted: true }) yield return Wait.EndOfFrame;
        SpawnTransportInDefaultPlaces();
    }
}
