namespace GlobalMap;

public readonly record struct MapCameraBoundsData(Vector3 BoundCircleCenter, float BoundRadius);

/// <summary>The circles inside which the map's camera may stand.</summary>
public sealed class GlobalMapCameraBoundsController : Component
{
    private static readonly InstanceHolder<GlobalMapCameraBoundsController> only = new();

    public MapCameraBoundsData[] _cameraBoundsData = [];

    /// <summary>A camera that is out of bounds is brought towards this point.</summary>
    public Vector3 BoundCircleCenter;

    public static GlobalMapCameraBoundsController? Instance => only.Value;

    public bool IsPositionInBounds(Vector3 position)
    {
        foreach (var circle in _cameraBoundsData)
            if (Vector3.Distance(position with { Y = 0 }, circle.BoundCircleCenter) <= circle.BoundRadius) return true;
        return false;
    }

    protected override void Created() => only.Value = this;
}
