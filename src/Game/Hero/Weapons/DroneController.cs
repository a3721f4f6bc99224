namespace Tavrel.Game.Hero;

public enum DroneState { None, MoveToPlayer, Reanimation, MoveFromPlayer }

/// <summary>Flies to the dead hero, brings him back and flies away.</summary>
public sealed class DroneController : Component
{
    public const string Template = "Gear/ReviveDrone";

    private Vector3 _startPos, _endPos;
    private float timer;

    public SceneObject? target;

    /// <summary>Where it hovers, seen from the hero.</summary>
    public Vector3 offset;

    /// <summary>Where it leaves to, seen from there.</summary>
    public Vector3 offsetOut = new(10, 0, 10);

    public float translationTime = 3, reanimationTime = 1.2f, translationOutTime = 3;

    /// <summary>Shown while it is at work.</summary>
    public SceneObject? effect;
    public DroneState droneState = DroneState.MoveToPlayer;

    protected override void Started()
    {
        target = PlayerMainCharacterController.Instance?.Object;
        if (target == null) Object.Destroy();
        else
        {
            _startPos = Position;
            _endPos = target.Position + offset;
        }
    }

    protected override void Frame()
    {
        timer += GameTime.Delta;
        switch (droneState)
        {
            case DroneState.MoveToPlayer when Fly(translationTime):
                Begin(DroneState.Reanimation);
                break;
            case DroneState.Reanimation when timer > reanimationTime:
                Begin(DroneState.MoveFromPlayer);
                _startPos = Position;
                _endPos = Position + offsetOut;
                if (PlayerMainCharacterController.Instance is not { Health: < 1 } hero) break; // he has used a reanimator meanwhile
                hero.Reanimate();
                hero.DisableReanimationEffect(); // it shows a drone of its own
                break;
            case DroneState.MoveFromPlayer when Fly(translationOutTime):
                Object.Destroy();
                break;
        }
    }

    private void Begin(DroneState state)
    {
        droneState = state;
        timer = 0;
        effect?.SetActive(state == DroneState.Reanimation);
    }

    /// <returns>Whether it is there.</returns>
    private bool Fly(float seconds)
    {
        float done = MathF.Min(timer / seconds, 1);
        Position = Vector3.Lerp(_startPos, _endPos, done * done * (3 - 2 * done));
        Object.Yaw = Euler.Yaw(_endPos - _startPos);
        return done >= 1;
    }
}
