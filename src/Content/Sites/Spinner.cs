namespace Tavrel.Content.Sites;

/// <summary>Goes round its own axle for ever.</summary>
internal sealed class Spinner : Component
{
    public float DegreesPerSecond;

    protected override void Frame() =>
        Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, DegreesPerSecond * GameTime.Delta * Euler.Degree);
}
