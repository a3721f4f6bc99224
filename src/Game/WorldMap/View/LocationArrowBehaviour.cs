namespace GlobalMap;

/// <summary>While the hero's place lies outside of its rectangle, a button waits at the nearest edge and brings the camera back.</summary>
public sealed class LocationArrowBehaviour : Component
{
    private OpenMap? map;
    private BaseLocation? _target;

    /// <summary>Hangs on the middle of this rectangle.</summary>
    public Button arrow = null!;

    public void Init()
    {
        map = OpenMap.Instance;
        map?.CurrentLocationChanged += OnCurrentLocationChanged;
        arrow.Clicked += MoveCamera;
    }

    public void OnCurrentLocationChanged(BaseLocation? location) => _target = location;

    public void MoveCamera()
    {
        if (_target != null) map!.GlobalMapCameraController.MoveSmoothlyCameraToPosition(_target.Position);
    }

    protected override void LateFrame()
    {
        var frame = Object.Area();
        Vector2 half = frame.Size / 2, inner = half - arrow.Area.Size / 2;
        var point = _target == null ? default : map!.GlobalMapCameraController.ToCanvas(_target.Position) - frame.AnchoredPosition;
        bool isOutside = MathF.Abs(point.X) >= half.X || MathF.Abs(point.Y) >= half.Y;
        arrow.Object.SetActive(isOutside);
        if (isOutside) arrow.Area.AnchoredPosition = Vector2.Clamp(point, -inner, inner);
    }
}
