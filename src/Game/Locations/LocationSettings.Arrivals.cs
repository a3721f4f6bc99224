using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Where the hero arrives while he is on a certain quest.</summary>
public sealed record PlayerSpawnPositionData(string QuestName, SceneObject? PlayerSpawnPosition, SceneObject? PlayerSpawnLookAt = null);

public sealed partial class LocationSettings
{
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

    /// <summary>The same for one level of the vehicle.</summary>
    public sealed class LevelTransportSettigns
    {
        public int level;
        public SceneObject? defautSpawnPosition, arriveObstacle, ArriveStartPosition, ArriveEndPosition;
        public float ArriveDriveTime = 2, ArriveWalkTime = 8;
    }
}
