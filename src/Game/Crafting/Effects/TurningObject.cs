namespace Tavrel.Game.Crafting;

/// <summary>Turns about its own axes while it is switched on, and then goes back to how it stood.</summary>
public sealed class TurningObject : Component
{
    private Quaternion _rot;

    /// <summary>Degrees a second.</summary>
    public Vector3 rotation;

    protected override void SwitchedOn() => _rot = Object.LocalRotation;
    protected override void Frame() => Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Euler.Of(rotation * GameTime.Delta));
    protected override void SwitchedOff() => Object.LocalRotation = _rot;
}
