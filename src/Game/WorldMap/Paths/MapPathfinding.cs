using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>What a journey takes by each way: seconds, energy and fuel.</summary>
public readonly record struct TravelInfo(int EnergyRun, int WalkTime, int RunTime, int DriveFuel, int DriveTime);

/// <summary>Finds the way between places, and says what a distance in map units costs.</summary>
public sealed class MapPathfinding : Component
{
    /// <summary>Units of the map that are run in a second.</summary>
    public const int RunToDevide = 10;

    /// <summary>Units that are run for one point of energy.</summary>
    public const int CalculateEnergyRun = 15;

    private const int BoatFuel = 30;

    /// <summary>Seconds that are walked for a unit. The map of the scene sets a pace of its own.</summary>
    public float WalkToDevide = 6;

    public Cell[] cells = [];

    /// <summary>The straight line where the two share a cell or no way joins them.</summary>
    public Vector3[] CreatePath(BaseLocation start, BaseLocation target) =>
        CreatePathByCellNumbers(start.GridCellId, target.GridCellId) is { Length: > 1 } path ? path : [start.Position, target.Position];

    /// <summary>Around the coasts.</summary>
    public Vector3[] CreateSeaPath(BaseLocation start, BaseLocation target) =>
        PathSmoother.SmoothPath([start.Position, .. Pathfinding.FindPath(cells, start.SeaCellId, target.SeaCellId), target.Position]);

    /// <summary>Empty where there is no way.</summary>
    public Vector3[] CreatePathByCellNumbers(int startCell, int targetCell) =>
        PathSmoother.SmoothPath(Pathfinding.FindPath(cells, startCell, targetCell));

    public TravelInfo GetTravelInfo(BaseLocation current, BaseLocation target) => GetTravelInfo(Polyline.Length(CreatePath(current, target)));

    public TravelInfo GetTravelInfo(float length)
    {
        int energy = (int)MathF.Round(length) / CalculateEnergyRun, runTime = GetRunningTime(length);
        if (energy >= 100) energy = 95;
        return new(energy, GetTimeWalking(length), runTime, GameManager.Instance?.travelTransport == Transport.Boat ? BoatFuel : energy, runTime / 2);
    }

    public int GetTimeWalking(float distance) => (int)(distance * WalkToDevide);
    public static int GetRunningTime(float distance) => (int)(distance / RunToDevide);

    /// <summary>The energy that running so far takes, for the rest of a walk.</summary>
    public static int GetEnergy(float distance) => distance / CalculateEnergyRun is var energy && energy >= 100 ? 93 : Math.Max(1, (int)energy);
}
