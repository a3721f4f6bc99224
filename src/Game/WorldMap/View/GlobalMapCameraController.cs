namespace GlobalMap;

/// <summary>
/// Which part of the flat map is seen, and how large. It stands <see cref="cameraOffset"/> from the point in the middle of the screen.
/// A move that would leave the bounds is dropped.
/// </summary>
public sealed class GlobalMapCameraController : Component
{
    public static readonly Vector3 cameraOffset = new(0, 0, 91);

    /// <summary>How quickly the map gets to a new size: the share of what is left in a second is e to minus this.</summary>
    private const float Zooming = 16;

    private Vector3? glideTarget;
    private SceneObject? followed;
    private Vector2 followedWithin, zoomedAround;

    /// <summary>The factor that is left of a zoom.</summary>
    private float zoomLeft = 1;

    /// <summary>Limits of the <see cref="Zoom"/>.</summary>
    public float MinZoom = 1, MaxZoom = 1;

    /// <summary>In units of the map a second.</summary>
    public float GlideSpeed = 400;

    /// <summary>Whether the view is so wide that the signs on the map are drawn smaller.</summary>
    public bool IsFarAway => Zoom < MinZoom + (MaxZoom - MinZoom) / 4;

    /// <summary>Units of the canvas to a unit of the map.</summary>
    public float Zoom { get; set => field = Math.Clamp(value, MinZoom, MaxZoom); } = 1;

    /// <summary>The point of the map in the middle of the screen.</summary>
    public Vector3 Focus => Position - cameraOffset;
    public bool IsGliding => glideTarget != null;

    /// <summary>Where a point of the map lies, from the middle of the canvas with y up.</summary>
    public Vector2 ToCanvas(Vector3 point) => new Vector2(point.X - Focus.X, point.Z - Focus.Z) * Zoom;

    /// <summary>Jumps to a point, or as near to it as the bounds allow.</summary>
    public void LookAt(Vector3 point)
    {
        glideTarget = null;
        Position = InBounds(point + cameraOffset);
    }

    public void MoveSmoothlyCameraToPosition(Vector3 position)
    {
        followed = null;
        glideTarget = InBounds(position + cameraOffset);
    }

    /// <summary>Ends a glide at once, where nobody has seen it begin.</summary>
    public void EndGlide()
    {
        if (glideTarget is { } target) Position = target;
        glideTarget = null;
    }

    /// <summary>Goes along with somebody, until he is switched off or the player moves the map.</summary>
    /// <param name="within">How far from the middle of the canvas he may go before the view does.</param>
    public void Follow(SceneObject traveller, Vector2 within) => (followed, followedWithin) = (traveller, within);

    /// <summary>Pulls the map along by so many units of the canvas.</summary>
    public void Drag(Vector2 way)
    {
        followed = null;
        var moved = Position - new Vector3(way.X, 0, way.Y) / Zoom;
        if (!IsGliding && GlobalMapCameraBoundsController.Instance?.IsPositionInBounds(moved) == true) Position = moved;
    }

    /// <summary>First along and then across, so that the map slides on at its edge in place of stopping dead.</summary>
    public void Pull(Vector2 way)
    {
        Drag(way with { Y = 0 });
        Drag(way with { X = 0 });
    }

    /// <summary>As <see cref="ZoomBy"/>, begun at once and done within a moment.</summary>
    public void ZoomSoftly(float factor, Vector2 around)
    {
        zoomLeft = Math.Clamp(zoomLeft * factor, MinZoom / Zoom, MaxZoom / Zoom);
        zoomedAround = around;
    }

    /// <summary>Zooming in keeps what lies at that point of the canvas there. Zooming out ends with the whole map in the middle.</summary>
    public void ZoomBy(float factor, Vector2 around = default)
    {
        followed = null;
        float before = Zoom;
        Zoom *= factor;
        if (Zoom >= before) Drag(around * (1 - Zoom / before));
        else if (GlobalMapCameraBoundsController.Instance is { } bounds)
            Position = Vector3.Lerp(bounds.BoundCircleCenter, Position, (Zoom - MinZoom) / (before - MinZoom));
    }

    protected override void Frame()
    {
        ZoomOn();
        if (followed is { IsActive: true }) KeepInThePicture(followed.Position);
        if (glideTarget is not { } target) return;
        Position = MoveTowards(Position, target, GlideSpeed * GameTime.RealDelta);
        if (Position == target) glideTarget = null;
    }

    private void KeepInThePicture(Vector3 traveller)
    {
        var at = ToCanvas(traveller);
        var beyond = (at - Vector2.Clamp(at, -followedWithin, followedWithin)) / Zoom;
        if (beyond != default) glideTarget = InBounds(Position + new Vector3(beyond.X, 0, beyond.Y));
    }

    private void ZoomOn()
    {
        const float Done = .002f;
        if (zoomLeft == 1) return;
        float step = MathF.Abs(zoomLeft - 1) < Done ? zoomLeft : MathF.Pow(zoomLeft, 1 - MathF.Exp(-Zooming * GameTime.RealDelta));
        zoomLeft = step == zoomLeft ? 1 : zoomLeft / step;
        ZoomBy(step, zoomedAround);
    }

    private static Vector3 InBounds(Vector3 position)
    {
        if (GlobalMapCameraBoundsController.Instance is not { } bounds) return position;
        while (position != bounds.BoundCircleCenter && !bounds.IsPositionInBounds(position))
            position = MoveTowards(position, bounds.BoundCircleCenter, 5);
        return position;
    }

    private static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) =>
        Vector3.Distance(from, to) is var distance && distance <= step ? to : Vector3.Lerp(from, to, step / distance);
}
