namespace Tavrel.Debug;

/// <summary>Lets the mouse drag the camera over a place, as far as places reach. Switched off, it leaves the camera to the hero.</summary>
public sealed class CameraMoverTest : Component
{
    private const float LeastSwipe = 5, ReachX = 380, ReachZ = 130;

    private Vector2 startTouch;
    private Vector3 startCameraPosition;
    private bool isMouseDown, isDraging;

    public Vector3 offset;

    /// <summary>Pixels to a unit of the place.</summary>
    public int dragSpeed = 100;

    private static bool IsOverInterface => InterfaceSystem.Current.Pointer.IsOverInterface;

    /// <summary>On the camera of the open place; none on the maps.</summary>
    public static CameraMoverTest? OfScene()
    {
        if (CameraController.Instance is not { } camera) return null;
        return camera.Object.Get<CameraMoverTest>() ?? camera.Object.Add<CameraMoverTest>(static mover => mover.Enabled = false);
    }

    public void MouseUp() => isDraging = false;

    protected override void SwitchedOn()
    {
        CameraController.Instance!.Enabled = false;
        startCameraPosition = Position += offset;
        isMouseDown = isDraging = false;
    }

    protected override void SwitchedOff() => CameraController.Instance?.Enabled = true;

    protected override void Frame()
    {
        if (Controls.PointerWasPressed && !IsOverInterface)
        {
            isMouseDown = true;
            isDraging = false;
            startTouch = Controls.Pointer;
            startCameraPosition = Position;
        }
        if (!Controls.PointerWasReleased) return;
        isMouseDown = false;
        MouseUp();
    }

    protected override void LateFrame()
    {
        var swipeDelta = Controls.Pointer - startTouch;
        if (isMouseDown && !IsOverInterface && swipeDelta.Length() > LeastSwipe) isDraging = true;
        if (!isDraging) return;
        float yaw = CameraController.Instance!.Rotation.Y;
        var way = Vector3.Transform(new Vector3(-swipeDelta.X, 0, -swipeDelta.Y) / dragSpeed, Euler.Of(new Vector3(0, yaw, 0)));
        var moved = startCameraPosition + way;
        Position = new(Math.Clamp(moved.X, -ReachX, ReachX), moved.Y, Math.Clamp(moved.Z, -ReachZ, ReachZ));
    }
}
