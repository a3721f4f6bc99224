using Tavrel.Game.Hero;

namespace Tavrel.Game.Locations;

/// <summary>A plain camera rig for scenes without the game's own: keeps an offset from a target, by default the hero.</summary>
public sealed class FollowTarget : Component
{
    private static readonly PerRun<FollowTarget?> instance = new(() => null);

    private Vector3 velocity;

    public SceneObject? target;
    public Vector3 offset = new(0, 7.5f, 0);

    /// <summary>Holds the camera at these angles and this field of view.</summary>
    public bool flagSnap;
    public Vector3 _rotation;
    public float _field;

    public static FollowTarget? Instance => instance.Value.OrNone();

    public void LookAt(Vector3 position) => Object.Position = position + offset;

    protected override void Created()
    {
        instance.Value = this;
        target = PlayerMainCharacterController.Instance?.Object ?? target;
    }

    protected override void Frame()
    {
        if (!flagSnap) return;
        Object.Need<Camera>().FieldOfView = _field;
        Object.Angles = _rotation;
    }

    /// <summary>Critically damped, with a smoothing time of two frames.</summary>
    protected override void LateFrame()
    {
        if (target == null || GameTime.Delta <= 0) return;
        if (PlayerMainCharacterController.IsArriving && target == PlayerMainCharacterController.Instance?.Object) return;
        Vector3 goal = target.Position + offset, away = Position - goal, change = velocity * GameTime.Delta + away;
        velocity = (velocity - change / GameTime.Delta) / MathF.E;
        Object.Position = goal + (away + change) / MathF.E;
    }
}
