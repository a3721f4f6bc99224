namespace Tavrel.Game.Building;

/// <summary>
/// Drives the camera in building mode, in place of the hero's: a raised view that is dragged, and that glides to what is worked on.
/// </summary>
public sealed partial class BuildingCameraController : Component
{
    private const float SecondsToRise = 0.5f, SecondsToGlide = 0.2f;

    private static readonly InstanceHolder<BuildingCameraController> only = new();

    private Routine? glide;
    private bool isTakingInHand;

    /// <summary>Where it is, or will be when its glide has ended.</summary>
    private Vector3 goal;
    private Quaternion goalRotation;

    /// <summary>Added to the place and the angles of the hero's camera.</summary>
    public Vector3 buildingOffsetPos, buildingOffsetRotation;
    public float maxPosX = 30, minPosX = -20, maxPosZ = 20, minPosZ = -30;

    /// <summary>From what it looks at to where it is.</summary>
    public float cameraMoverDeltaX, cameraMoverDeltaZ;

    /// <summary>Where a task says that something is to be built. The view opens on the hero and goes on to there, unless the player is quicker.</summary>
    public Vector3? site;

    public static BuildingCameraController? Instance => only.Value;

    /// <summary>The point of the ground in the middle of the view.</summary>
    public Vector3 Focus => new(goal.X - cameraMoverDeltaX, 0, goal.Z - cameraMoverDeltaZ);

    public Vector3 FixCameraPosition(Vector3 place) => new(Math.Clamp(place.X, minPosX, maxPosX), place.Y, Math.Clamp(place.Z, minPosZ, maxPosZ));

    public void SetCameraPosition(Vector3 place)
    {
        glide?.Stop();
        Position = goal = FixCameraPosition(place);
        Object.Rotation = goalRotation;
    }

    public void MoveCameraToPosition(Vector3 point) => Glide(new(point.X + cameraMoverDeltaX, goal.Y, point.Z + cameraMoverDeltaZ), SecondsToGlide);

    /// <summary>
    /// Glides to what is worked on. While the mouse is used the picture stays still under it, and so it does when something is taken in hand that is in
    /// sight anyway: the player may have an eye on its place already.
    /// </summary>
    public void Show(Vector3 point)
    {
        if (IsActive && !followsPointer && !(isTakingInHand && IsInSight(point))) MoveCameraToPosition(point);
    }

    /// <summary>Neither below the list nor behind the buttons, once a glide has ended.</summary>
    private bool IsInSight(Vector3 point)
    {
        var seen = Vector3.Transform(point - goal, Quaternion.Conjugate(goalRotation));
        float half = seen.Z * MathF.Tan((Hero.CameraController.Instance?.OwnFieldOfView ?? 30) / 2 * Euler.Degree);
        return seen.X / (half * Camera.Aspect) is > -0.44f and < 0.9f && seen.Y / half is > -0.56f and < 0.8f;
    }

    protected override void Created()
    {
        only.Claim(this);
        Enabled = false;
    }

    protected override void SwitchedOn()
    {
        var hero = Hero.CameraController.Instance;
        cursor = null;
        followsPointer = isMouseDown = false;
        lastPointer = Controls.Pointer; // the mouse lies somewhere also when nobody uses it
        goalRotation = Euler.Of((hero?.Rotation ?? Object.Angles) + buildingOffsetRotation);
        Glide((hero?.target is { } target ? target.Position + hero.offset : Position) + buildingOffsetPos, SecondsToRise, goesOnTo: site);
    }

    protected override void SwitchedOff()
    {
        glide?.Stop();
        PointAt(null);
    }

    private void Glide(Vector3 place, float seconds, Vector3? goesOnTo = null)
    {
        glide?.Stop();
        goal = FixCameraPosition(place);
        glide = StartRoutine(ChangeCameraView(seconds, goesOnTo));
    }

    private IEnumerator<Wait> ChangeCameraView(float seconds, Vector3? goesOnTo)
    {
        var from = Position;
        var turn = Object.Rotation;

        // The hero's camera may have been in the middle of an arrival or a talk, and seen much less at once.
        var eye = Object.Get<Camera>();
        float width = eye?.FieldOfView ?? 0, ownWidth = Hero.CameraController.Instance?.OwnFieldOfView ?? width;
        for (float part = 0; part < 1;)
        {
            yield return Wait.Frame;
            part = MathF.Min(1, part + GameTime.RealDelta / seconds);
            Position = Vector3.Lerp(from, goal, part);
            Object.Rotation = Quaternion.Slerp(turn, goalRotation, part);
            eye?.FieldOfView = float.Lerp(width, ownWidth, part);
        }
        if (goesOnTo is { } next && Builder.currentBlueprint == null) MoveCameraToPosition(next);
    }
}
