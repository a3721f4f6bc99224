namespace Tavrel.Game.Locations;

/// <summary>A sign that faces the camera and bobs, also while the game is paused.</summary>
public sealed class UpDownMotion : Component
{
    private float startHigh;
    private int direction = 1;

    public float speed, minHigh, maxHigh;

    protected override void Created() => startHigh = Object.LocalPosition.Y;

    protected override void Frame()
    {
        if (Camera.Main is { } camera) Object.Rotation = camera.Object.Rotation;
        float height = Object.LocalPosition.Y - startHigh;
        if (height < minHigh) direction = 1;
        else if (height > maxHigh) direction = -1;
        Object.LocalPosition += Vector3.UnitY * (speed * direction * GameTime.RealDelta);
    }
}
