namespace GlobalMap;

/// <summary>Something on its way over the map. Its object moves along the path between its two cells.</summary>
public sealed class Route : Component
{
    private Vector3[] points = [];
    private float _routDuration, speed;
    private int next;

    public MovingObjects movingObject { get; private set; }
    public WaysToTravel wayToTravel { get; private set; }

    public event Action<Route>? OnArrivalRouteEvent;

    public void Init(long startTime, long arrivalTime, int startPoint, int targetPoint, MovingObjects movingObject, WaysToTravel wayToTravel)
    {
        this.movingObject = movingObject;
        this.wayToTravel = wayToTravel;
        points = GlobalMap.Instance!.Pathfinding.CreatePathByCellNumbers(startPoint, targetPoint);
        _routDuration = arrivalTime - startTime;
        speed = Polyline.Length(points) / Math.Max(1, _routDuration);
        Position = points.FirstOrDefault();
    }

    /// <summary>Lets so many of its seconds pass.</summary>
    public void Pass(float seconds)
    {
        _routDuration -= seconds;
        Position = Polyline.Advance(points, ref next, Position, speed * seconds);
    }

    protected override void Frame()
    {
        if (_routDuration > 0) Pass(GameTime.Delta);
        else OnArrivalRouteEvent?.Invoke(this);
    }
}
