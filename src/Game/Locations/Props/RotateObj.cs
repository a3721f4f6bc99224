namespace Tavrel.Game.Locations;

/// <summary>Turns for ever about an axis of its own.</summary>
public sealed class RotateObj : Component
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed;
    public Vector3 Axis = Vector3.UnitY;

    protected override void Frame() => Object.LocalRotation = Quaternion.Normalize(
        Object.LocalRotation * Quaternion.CreateFromAxisAngle(Vector3.Normalize(Axis), RotationSpeed * GameTime.Delta * Euler.Degree));
}
