using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Where the hero arrives while he is on a certain quest.</summary>
public sealed record PlayerSpawnPositionData(string QuestName, SceneObject? PlayerSpawnPosition, SceneObject? PlayerSpawnLookAt = null);

public sealed partial class LocationSettings
{
    /// <summary>Under this and the scene's name stands the road by which the hero went out to the map. A journey there removes it.</summary>
    private static string RoadKey => "ExitName" + Instance?.Object.Scene.Name;

    /// <summary>Where a way from here leads to the place that the hero has just left, he comes back in by it, and from the map by the road that he took.</summary>
    internal static SceneObject? Doorstep
    {
        get
        {
            if (PlayerPrefsExtend.GetString(RoadKey) is { Length: > 0 } road && World.FindAll<LocationExit>().Find(way => way.ExitName == road)?.returnPoint is { } inside)
                return inside;
            if (GlobalMap.GlobalMap.GetPastLocationInfo()?.sceneToLoad is not { } before) return null;
            return World.FindAll<LocationExit>().Find(way => way.SceneNameTo == GameManager.Scenes[before])?.returnPoint
                ?? World.FindAll<LocationTransition>().Find(way => way.moveToLocation?.sceneToLoad == before)?.returnPoint;
        }
    }

    /// <summary>From the middle of the quad bike to somebody who lies beside it.</summary>
    private const float RoomToPark = 3;

    /// <summary>If somebody fell where the quad bike stops, he is found beside it.</summary>
    public Vector3 ClearOfQuadBike(Vector3 body)
    {
        if (TransportTypes.Find(landing => landing.TransportType == Transport.ATV)?.defautSpawnPosition is not { } stop) return body;
        if (Vector3.Distance(body, stop.Position) >= RoomToPark) return body;
        var beside = stop.Position + Euler.Direction(stop.Position, body) * RoomToPark;
        return NavQuery.Nearest(beside, RoomToPark, out var free) ? free : body;
    }

    /// <summary>Where a vehicle stops, and what stands there meanwhile.</summary>
    public sealed class TransportSettigns
    {
        public Transport TransportType;
        public SceneObject? defautSpawnPosition, defaultArriveObstacle;
        public List<LevelTransportSettigns> levelTransportSettigns = [];

        /// <summary>The first entry, when none is for that level.</summary>
        public LevelTransportSettigns? ForLevel(int level) =>
            levelTransportSettigns.Find(entry => entry.level == level) ?? levelTransportSettigns.FirstOrDefault();
    }

    /// <summary>Where one level of the vehicle arrives, and how.</summary>
    public sealed class LevelTransportSettigns
    {
        public int level;
        public SceneObject? defautSpawnPosition, arriveObstacle, ArriveStartPosition, ArriveEndPosition;
        public float ArriveDriveTime = 2, ArriveWalkTime = 8;
    }
}
