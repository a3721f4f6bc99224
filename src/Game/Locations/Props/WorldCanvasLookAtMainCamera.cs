namespace Tavrel.Game.Locations;

/// <summary>Keeps facing the way from which the camera looked at the start.</summary>
public sealed class WorldCanvasLookAtMainCamera : Component
{
    private Vector3 mainCameraBackward;

    protected override void Started() => mainCameraBackward = -Camera.Main?.Forward ?? default;

    protected override void LateFrame()
    {
        if (mainCameraBackward != default) Object.LookAt(Position + mainCameraBackward);
    }
}
