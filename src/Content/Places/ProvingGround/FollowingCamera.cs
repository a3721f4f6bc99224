/*
 * Hangs a camera at a fixed angle 20 units back from its target and places it again in every
 * LateFrame.
 */
namespace Tavrel.Content.Places.ProvingGround;

/// <summary>Keeps somebody in the middle of the picture. The wheel brings him nearer.</summary>
internal sealed class FollowingCamera : Component
{
    private const float Distance = 20;

    public SceneObject Target = null!;

    public static void On(SceneObject target)
    {
        var camera = new SceneObject("Camera") { Angles = new(45, 315, 0) };
        camera.Add<Camera>();
        camera.Add<FollowingCamera>(follow => follow.Target = target).Look();
    }

    protected override void LateFrame()
    {
        var camera = Object.Need<Camera>();
        // The wheel narrows the view between 16 and 40; the camera itself comes no nearer.
        camera.FieldOfView = Math.Clamp(camera.FieldOfView - Controls.Wheel * 2, 16, 40);
        Look();
    }

    /// <summary>
    /// Pitched 45 degrees down, it stands 20 * 0.707 + 0.6 = 14.7 above the target.
    /// </summary>
    public void Look() => Position = Target.Position + Vector3.UnitY * 0.6f - Object.Forward * Distance;
}
