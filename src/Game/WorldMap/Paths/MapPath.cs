/*
 * Carries the hero's marker along a row of points at a speed chosen so that the journey ends on a
 * set date. Init takes in target and path, then Schedule derives the speed and stores the record.
 * From there each frame advances the marker until its index has passed the last point, and Arrive
 * ends the journey. Speeding up only runs Schedule again with new dates. After a pause the dates,
 * not the frames, decide where the marker stands.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace GlobalMap;

/// <summary>The journey that is under way: it moves the hero's point along the path in real time, and is stored until he arrives.</summary>
public sealed class MapPath : Component, IJourney
{
    private const int WalkNotification = 1000;

    private static readonly PerRun<Callbacks<Action<BaseLocation>>> started = new(() => new()), arrived = new(() => new());

    private Vector3[] points = [];
    private long startTime, arrivalTime;
    private float _markerSpeed;
    /// <summary>
    /// Index of the point that the marker moves towards, or stands on right after a jump. It equals
    /// points.Length once the last point is reached.
    /// </summary>
    private int _currentIndex;

    public MapLine lineRenderer = null!;
    public PlayerMarker playerMarker = null!;

    static MapPath() => XMLHelper.Prepare(new PathToSave());

    public bool IsWorking { get; private set; }
    public BaseLocation? targetLocation { get; private set; }
    public PlayerPathType Type { get; private set; }
    public SceneObject markerPoint { get; set; } = null!;
    /// <summary>
    /// At 15 units for a point, 300 units left give 20, and 5 units still give 1.
    /// </summary>
    public int EnergyForTheRest => MapPathfinding.GetEnergy(RemainingDistance);

    /// <summary>From the hero's point to the end.</summary>
    public float RemainingDistance => _currentIndex >= points.Length ? 0
        : Vector3.Distance(markerPoint.Position, points[_currentIndex]) + Polyline.Length(points, _currentIndex);

    public int SecondsLeft => (int)(RemainingDistance / _markerSpeed);

    public static event Action<BaseLocation> OnStartTravelEvent
    {
        add => started.Value.Add(value);
        remove => started.Value.Remove(value);
    }

    public static event Action<BaseLocation> OnArrivalEvent
    {
        add => arrived.Value.Add(value);
        remove => arrived.Value.Remove(value);
    }

    public static PathToSave? LoadPath() => GameManager.Instance != null ? PathToSave.Load() : null;

    public static void ClearSave() => PlayerPrefsExtend.DeleteKey(PathToSave.Key);

    /// <summary>How much of the time between two dates has passed.</summary>
    internal static float ShareOfTime(long start, long end) => end > start ? (GameManager.CurrentDate - start) / (float)(end - start) : 1;

    /// <summary>
    /// The order matters: Schedule measures the remaining distance and stores the target's key, so
    /// target, points and marker position must be set before it. Start listeners run earlier still,
    /// while IsWorking and the points are those from before this call.
    /// </summary>
    public void Init(BaseLocation target, Vector3[] points, long startTime, long arrivalTime, int startIndex, PlayerPathType type)
    {
        targetLocation = target;
        started.Value.Call(listener => listener(target), "A journey starts");
        this.points = points;
        markerPoint.SetActive(true);
        JumpTo(startIndex);
        lineRenderer.Points = points;
        IsWorking = true;
        Schedule(startTime, arrivalTime, type);
        playerMarker.StartWorkMarker(this);
    }

    public void SpeedUp() => SpeedUpRoute(RemainingDistance);

    /// <summary>Turns the journey into a run. The stored start lies so far back that running the whole path would end at the same time.</summary>
    public void SpeedUpRoute(float distance)
    {
        // With 300 of 600 units left at 10 a second, arrival is 30 seconds ahead and the start 30
        // seconds back. ShareOfTime then gives one half, which matches the marker's place after a
        // pause.
        long arrival = GameManager.CurrentDate + MapPathfinding.GetRunningTime(distance);
        Schedule(arrival - MapPathfinding.GetRunningTime(Polyline.Length(points)), arrival, PlayerPathType.Run);
    }

    protected override void Started() => PlatformServices.Notifications.CancelAll();

    protected override void Frame()
    {
        if (!IsWorking) return;
        if (_currentIndex >= points.Length) Arrive();
        else markerPoint.Position = Polyline.Advance(points, ref _currentIndex, markerPoint.Position, _markerSpeed * GameTime.RealDelta);
    }

    protected override void Paused(bool isPaused)
    {
        if (!IsWorking) return;
        if (isPaused)
        {
            Reminders.Schedule(WalkNotification, arrivalTime - GameManager.CurrentDate, "Walk_Message", "Walk_Title");
            return;
        }
        PlatformServices.Notifications.CancelAll();
        PlayerPrefsExtend.Save();
        // IndexAt rounds forward to a whole point, so the marker may land slightly ahead of the
        // clock.
        if (GameManager.CurrentDate >= arrivalTime) Arrive();
        else JumpTo(Polyline.IndexAt(points, ShareOfTime(startTime, arrivalTime)));
    }

    private void JumpTo(int index) => markerPoint.Position = points[_currentIndex = index];

    /// <summary>Chooses the speed that ends the journey at that date, and stores it.</summary>
    private void Schedule(long start, long arrival, PlayerPathType type)
    {
        startTime = start;
        arrivalTime = arrival;
        Type = type;
        long seconds = arrival - GameManager.CurrentDate;
        // With no seconds left the division would fail to give a usable speed; an infinite one
        // makes SecondsLeft 0 and lets Polyline.Advance finish point by point.
        _markerSpeed = seconds > 0 ? RemainingDistance / seconds : float.PositiveInfinity;
        new PathToSave
        {
            // PathToSave.Load drops a record whose target is no LocationNameKey, whose start isn't
            // positive, or whose arrival precedes the start or lies seven days or more after it.
            startTime = start, arrivalTime = arrival, targetLocation = targetLocation!.Key.ToString(), type = type,
            pathPoints = [.. points.Select(point => new PathToSave.Point(point.X, point.Y, point.Z))],
        }.Save();
    }

    private void Arrive()
    {
        var target = targetLocation!;
        ClearSave();
        lineRenderer.Points = [];
        markerPoint.SetActive(false);
        arrived.Value.Call(listener => listener(target), "The hero has arrived");
        // Arrival listeners still see IsWorking as true, and a journey begun by one of them would
        // be halted here. The target stays set afterwards, so only IsWorking tells whether a
        // journey runs.
        IsWorking = false;
        AudioManager.AudioPlayOneShot(Audio.Info("message"));
        MapStatus.Instance?.ShowWhenFree(target);
    }
}
