namespace Tavrel.Engine.Scenery;

/// <summary>
/// Sees what lies ahead of its object. The last one switched on is the main one.
/// Screen points are pixels from the lower left corner, as the pointer's; view points go from there (0, 0) to (1, 1).
/// </summary>
public sealed class Camera : Component
{
    private static readonly PerRun<List<Camera>> all = new(() => []);

    public static Camera? Main => all.Value is { Count: > 0 } cameras ? cameras[^1] : null;

    /// <summary>Size of the picture in pixels: it fills the window.</summary>
    public static Vector2 Screen => InterfaceSystem.Current.WindowSize;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <summary>Height of what it sees, without any perspective; 0 for an ordinary lens.</summary>
    public float ParallelHeight { get; set; }
    public float Near { get; set; } = 1;
    public float Far { get; set; } = 120;

    /// <summary>From 0 to 1: how red the edges of its picture are.</summary>
    public float Alarm { get; set; }

    /// <summary>Reddens the edge that it points to from the middle of the picture; the longer, up to 1, the more.</summary>
    public Vector2 AlarmAt { get; set; }

    /// <summary>The edges are not red, but of the colour of something spoilt.</summary>
    public bool IsAlarmSickly { get; set; }

    /// <summary>From 0 to 1: how much colour has gone out of its picture.</summary>
    public float Drained { get; set; }

    public Vector3 Forward => Object.Forward;
    public static float Aspect => Screen.X / MathF.Max(Screen.Y, 1);

    /// <summary>From the world to the picture: x and y from -1 to 1, y up, z from -1 (near) to 1.</summary>
    public Matrix4x4 Matrix(float aspect) => View * (ParallelHeight > 0
        ? Projections.Parallel(ParallelHeight * aspect, ParallelHeight, Near, Far)
        : Projections.Perspective(FieldOfView * Euler.Degree, aspect, Near, Far));

    /// <summary>From the world to the camera's own space: x right, y up, z ahead.</summary>
    public Matrix4x4 View => Matrix4x4.CreateTranslation(-Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Object.Rotation));

    public Vector2 ToView(Vector3 world)
    {
        var p = Vector4.Transform(new Vector4(world, 1), Matrix(Aspect));
        float w = MathF.Abs(p.W) < 1e-5f ? 1e-5f : p.W;
        return new(p.X / w * 0.5f + 0.5f, p.Y / w * 0.5f + 0.5f);
    }

    public Vector2 ToScreen(Vector3 world) => ToView(world) * Screen;

    /// <summary>From the eye through a point of the screen.</summary>
    public (Vector3 From, Vector3 Way) Ray(Vector2 screen) => ViewRay(screen / Screen);

    public (Vector3 From, Vector3 Way) ViewRay(Vector2 view)
    {
        float x = (view.X * 2 - 1) * Aspect, y = view.Y * 2 - 1;
        if (ParallelHeight > 0)
            return (Position + (Object.Right * x + Object.Up * y) * (ParallelHeight / 2), Forward);
        float tall = MathF.Tan(FieldOfView / 2 * Euler.Degree);
        return (Position, Vector3.Normalize(Forward + (Object.Right * x + Object.Up * y) * tall));
    }

    protected internal override void SwitchedOn() => all.Value.Add(this);
    protected internal override void SwitchedOff() => all.Value.Remove(this);
}
