using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.WorldMap;

/// <summary>The last stretch of a journey: a vehicle carries the hero in a straight line to where he gets out.</summary>
public sealed class VehicleController : Component
{
    private Vector3 start, end;
    private float seconds, passed;
    private bool isUnderWay;

    public event Action OnArriveStarted = delegate { }, OnArriveStopped = delegate { };

    /// <summary>Where the hero rides.</summary>
    public SceneObject PlayerParentNode = null!;

    /// <summary>Where he walks when it has no fuel.</summary>
    public SceneObject? PushingNode;

    /// <summary>Keeps people out of it once it stands.</summary>
    public NavWall? NavObstacle;

    /// <summary>The hero is seen getting out after driving.</summary>
    public bool UnmountDriveAnimation;

    /// <summary>Whether the hero is seen getting off after pushing.</summary>
    public bool UnmountPushAnimation;

    /// <summary>From home he sets out on foot again.</summary>
    public bool DisableArrivalOnHome = true;

    /// <summary>Whether the hero sets out on foot from wherever the vehicle has brought him, as from a ferry.</summary>
    public bool DisableArrivalOnEnd;

    /// <summary>Whether the vehicle arrives under its own power; otherwise the hero pushes it.</summary>
    public bool drive { get; private set; }

    public void Arrive(Vector3 startPosition, Vector3 endPosition, float arriveTime, bool drive)
    {
        start = startPosition;
        end = endPosition;
        seconds = arriveTime;
        passed = 0;
        this.drive = drive;
        isUnderWay = true;
        Object.Get<Animator>()?.SetTrigger("Move");
        Object.Get<Animator>()?.SetTrigger(drive ? "Drive" : "Push");
        OnArriveStarted();
        if (Vector3.Distance(Position, end) <= 0.1f) Stop();
    }

    public void EnableObstacle() => NavObstacle?.Enabled = true;

    protected override void Frame()
    {
        if (!isUnderWay) return;
        passed += GameTime.Delta;
        Position = passed < seconds ? Vector3.Lerp(start, end, passed / seconds) : end;
        if (passed >= seconds) Stop();
    }

    private void Stop()
    {
        isUnderWay = false;
        EnableObstacle();
        Object.Get<Animator>()?.SetTrigger("Idle");
        OnArriveStopped();
        PlayerMainCharacterController.Instance?.ArrivalCompleted(drive ? UnmountDriveAnimation : UnmountPushAnimation);
        if (DisableArrivalOnEnd || DisableArrivalOnHome && Object.Scene.Name == "Home") GameManager.Instance?.SaveTravelTransport(Transport.None, "");
    }
}
