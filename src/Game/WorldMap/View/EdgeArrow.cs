namespace GlobalMap;

/// <summary>While a place lies outside of its rectangle, a button waits at the nearest edge, which chooses it and brings the camera there.</summary>
public abstract class EdgeArrow : Component
{
    /// <summary>Hangs on the middle of this rectangle.</summary>
    public Button arrow = null!;

    /// <summary>None while there is nothing to point at.</summary>
    protected abstract BaseLocation? Target { get; }

    private static GlobalMapCameraController Camera => OpenMap.Instance!.GlobalMapCameraController;

    /// <summary>The keys act on what the player has asked to see.</summary>
    public void MoveCamera() => World.Find<MapControls>()?.Choose(Target);

    protected override void LateFrame()
    {
        var frame = Object.Area();
        Vector2 half = frame.Size / 2, inner = half - arrow.Area.Size / 2;
        var point = Target == null ? default : Camera.ToCanvas(Target.Position) - frame.AnchoredPosition;
        bool isOutside = MathF.Abs(point.X) >= half.X || MathF.Abs(point.Y) >= half.Y;
        arrow.Object.SetActive(isOutside);
        if (isOutside) arrow.Area.AnchoredPosition = Vector2.Clamp(point, -inner, inner);
    }
}
