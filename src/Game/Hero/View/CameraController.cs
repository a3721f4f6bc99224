namespace Tavrel.Game.Hero;

/// <summary>Looks at the hero from a fixed side and height, shakes at blasts, and stoops where a place asks for it.</summary>
public sealed partial class CameraController : Component
{
    private const float ShakeStepsPerSecond = 30;

    /// <summary>Above this intensity the steps are so much faster: after a great blast the player soon sees again who comes at him.</summary>
    private const float GreatShake = 0.5f, FasterSteps = 2;

    /// <summary>How far a shake of intensity 1 throws the camera, in units.</summary>
    private const float ShakeReach = 0.2f;

    /// <summary>Units a second, while it comes lower or goes back up.</summary>
    private const float RiseSpeed = 20;

    /// <summary>Degrees a second, meanwhile.</summary>
    private const float TiltSpeed = 50;

    /// <summary>A window that is narrower than this sees more above and below, and no less to the sides.</summary>
    private const float NarrowestAspect = 4 / 3f;

    /// <summary>By how much a step of the wheel changes <see cref="lens"/>.</summary>
    private const float LensStep = 0.08f;
    private const float ClosestLens = 0.6f;

    private const float SecondsToWiden = 0.6f;

    /// <summary>A change of breadth that nobody sees.</summary>
    private const float LessThanAPixel = 0.001f;

    private static readonly InstanceHolder<CameraController> only = new();

    /// <summary>Where the shake has thrown the camera at this moment.</summary>
    private Vector3 jitter;

    /// <summary>Steps of the shake that are due; a frame can hold none or several.</summary>
    private float shakeSteps;

    /// <summary>The share of the field of view that the player has chosen with the wheel. It lasts from place to place.</summary>
    private static readonly PerRun<float> lens = new(() => 1);

    public static CameraController? Instance => only.Value;

    /// <summary>The hero, unless the scene says otherwise.</summary>
    public SceneObject? target;

    /// <summary>From the target to the camera.</summary>
    public Vector3 offset = new(8, 20, -8);

    /// <summary>In degrees: pitch, yaw and roll.</summary>
    public Vector3 Rotation = new(60, 315, 0);
    public float FOV = 16;
    public bool isFollowTarget = true;
    public Camera? mainCamera;

    /// <summary>The height of the offset once it has zoomed in.</summary>
    public float offsetY_zoomIn = 8;

    /// <summary>The pitch once it has zoomed in.</summary>
    public float rotationX_zoomIn = 30;

    /// <summary>The height of the offset once it has zoomed out again.</summary>
    public float offsetY_zoomOut = 20;

    /// <summary>The pitch once it has zoomed out again.</summary>
    public float rotationX_zoomOut = 60;

    /// <summary>1 on the way in, -1 on the way out, 0 at rest.</summary>
    public int zoomed;

    /// <summary>How hard it shakes; 0 at rest.</summary>
    public float ShakeIntensity;

    /// <summary>What the intensity loses with each step of the shake.</summary>
    public float ShakeDecay;

    public bool Shaking => ShakeIntensity > 0;

    /// <summary>The ground in the middle of the picture, while that doesn't follow the hero.</summary>
    public Vector3? Elsewhere => isFollowTarget ? null : Position + Object.Forward * (Position.Y / MathF.Max(-Object.Forward.Y, 0.2f));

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
        shownBreadth = MathF.Abs(Breadth - shownBreadth) < LessThanAPixel ? Breadth
            : float.Lerp(Breadth, shownBreadth, MathF.Exp(-GameTime.RealDelta / SecondsToWiden));
        if (!IsHeldStill) changed = MathF.Min(1, changed + GameTime.RealDelta / secondsOfChange);
        if (isFollowTarget && !Controls.IsInWindow) lens.Value = Math.Clamp(lens.Value - Controls.Wheel * LensStep, ClosestLens, 1);
    }

    protected override void LateFrame()
    {
        if (isFollowTarget) Follow();
        KeepHero();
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
        Object.Angles = Rotation with { X = present.Pitch, Y = Rotation.Y + present.Turn };
        Focus(present.FieldOfView);
    }

    private void Shake()
    {
        if (!Shaking) return;
        for (shakeSteps += GameTime.RealDelta * ShakeStepsPerSecond * (ShakeIntensity > GreatShake ? FasterSteps : 1); shakeSteps >= 1 && Shaking; shakeSteps--)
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
