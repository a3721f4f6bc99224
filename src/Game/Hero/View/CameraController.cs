namespace Tavrel.Game.Hero;

/// <summary>Looks at the hero from a fixed side and height, shakes at blasts, and stoops where a place asks for it.</summary>
public sealed partial class CameraController : Component
{
    private const float ShakeStepsPerSecond = 30, ShakeReach = 0.2f;

    /// <summary>Of the offset's height in units, and of the pitch in degrees, a second.</summary>
    private const float RiseSpeed = 20, TiltSpeed = 50;

    /// <summary>A window that is narrower than this sees more above and below, and no less to the sides.</summary>
    private const float NarrowestAspect = 4 / 3f;

    private const float LensStep = 0.08f, ClosestLens = 0.6f;

    private static readonly InstanceHolder<CameraController> only = new();

    private Vector3 jitter;
    private float shakeSteps;

    /// <summary>The share of the field of view that the player has chosen with the wheel. It lasts from place to place.</summary>
    private static readonly PerRun<float> lens = new(() => 1);

    public static CameraController? Instance => only.Value;

    /// <summary>The hero, unless the scene says otherwise.</summary>
    public SceneObject? target;
    public Vector3 offset = new(8, 20, -8), Rotation = new(60, 315, 0);
    public float FOV = 16;
    public bool isFollowTarget = true;
    public Camera? mainCamera;

    public float offsetY_zoomIn = 8, rotationX_zoomIn = 30, offsetY_zoomOut = 20, rotationX_zoomOut = 60;

    /// <summary>1 on the way in, -1 on the way out, 0 at rest.</summary>
    public int zoomed;

    /// <summary>The intensity falls by the decay with each step of a shake.</summary>
    public float ShakeIntensity, ShakeDecay;

    public bool Shaking => ShakeIntensity > 0;

    protected override void Created()
    {
        only.Claim(this);
        mainCamera = Object.Get<Camera>() ?? Camera.Main;
    }

    protected override void Started()
    {
        target = target.OrNone() ?? PlayerMainCharacterController.Instance?.Object;
        zoomed = 0;
        isFollowTarget = true;
        if (Object.Scene.Name == "LarsonShop")
        {
            offset = new(11, 20, 0);
            Rotation = new(60, 270, 0);
        }
        Follow();
    }

    protected override void Frame()
    {
        Shake();
        if (zoomed != 0) Zoom();
        changed = MathF.Min(1, changed + GameTime.RealDelta / secondsOfChange);
        if (isFollowTarget && !Controls.IsInWindow) lens.Value = Math.Clamp(lens.Value - Controls.Wheel * LensStep, ClosestLens, 1);
    }

    protected override void LateFrame()
    {
        if (isFollowTarget) Follow();
    }

    public void DoShake() => DoShake(0.3f);

    public void DoShakeForTutorial() => DoShake(3);

    public void DoShake(float intensity)
    {
        ShakeDecay = 0.02f;
        ShakeIntensity = MathF.Max(intensity, ShakeIntensity);
        shakeSteps = 1;
    }

    public void ZoomCamera(bool zoom) => zoomed = zoom ? 1 : -1;

    private void Follow()
    {
        var present = Present;
        if (target != null) Position = target.Position + (HasOwnLens ? offset : present.Offset(Rotation.Y)) + jitter;
        Object.Angles = Rotation with { X = present.Pitch };
        Focus(present.FieldOfView);
    }

    private void Shake()
    {
        if (!Shaking) return;
        for (shakeSteps += GameTime.RealDelta * ShakeStepsPerSecond; shakeSteps >= 1 && Shaking; shakeSteps--)
        {
            ShakeIntensity -= ShakeDecay;
            jitter = Shaking ? new Vector3(Side(), Side(), Side()) * (ShakeIntensity * ShakeReach) : default;
        }

        // Not the game's chance: how often it is drawn depends on the frame rate.
        static float Side() => Random.Shared.NextSingle() * 2 - 1;
    }

    private void Zoom()
    {
        var (height, pitch) = zoomed > 0 ? (offsetY_zoomIn, rotationX_zoomIn) : (offsetY_zoomOut, rotationX_zoomOut);
        offset.Y = Approach(offset.Y, height, RiseSpeed);
        Rotation.X = Approach(Rotation.X, pitch, TiltSpeed);
        if (offset.Y == height && Rotation.X == pitch) zoomed = 0;

        static float Approach(float now, float goal, float speed) => Math.Clamp(goal, now - speed * GameTime.Delta, now + speed * GameTime.Delta);
    }
}
