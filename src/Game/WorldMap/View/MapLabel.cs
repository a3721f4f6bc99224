namespace GlobalMap;

/// <summary>Keeps its rectangle on a point of the map. It hangs on the middle of a parent that fills the canvas.</summary>
public class MapLabel : Component
{
    /// <summary>The object whose position it follows, in place of a fixed <see cref="Point"/>.</summary>
    public SceneObject? Follows;
    public Vector3 Point;

    /// <summary>A place that turns up later would be drawn once in the middle of the map.</summary>
    protected override void SwitchedOn() => Align();

    protected override void LateFrame() => Align();

    private void Align()
    {
        if (OpenMap.Instance is not { } map) return;
        var at = map.GlobalMapCameraController.ToCanvas(Follows?.Position ?? Point);
        Object.Area().AnchoredPosition = new(MathF.Round(at.X), MathF.Round(at.Y));
    }
}
