namespace Tavrel.Game.Hero;

/// <summary>How a camera looks at its target: from how low, from how far, and how much of it at once. The side is always the scene's.</summary>
/// <param name="Height">Of the point that it looks at, above the target's feet.</param>
public readonly record struct Lens(float Pitch, float Distance, float FieldOfView, float Height = 0.9f)
{
    /// <summary>Where the camera stands, as seen from its target.</summary>
    public Vector3 Offset(float yaw) => Height * Vector3.UnitY - Vector3.Transform(Vector3.UnitZ, Euler.Of(new Vector3(Pitch, yaw, 0))) * Distance;

    public Lens Towards(Lens other, float share) => new(float.Lerp(Pitch, other.Pitch, share), float.Lerp(Distance, other.Distance, share),
        float.Lerp(FieldOfView, other.FieldOfView, share), float.Lerp(Height, other.Height, share));
}

/// <summary>A change of lens while it follows the hero. The scene's own lens is what remains when nothing else is wanted.</summary>
public sealed partial class CameraController
{
    /// <summary>None for the scene's own.</summary>
    private Lens? wanted;

    /// <summary>How it looked when the change began.</summary>
    private Lens from;

    /// <summary>The share of the change that is done.</summary>
    private float changed = 1;
    private float secondsOfChange = 1;
    private float lastFieldOfView;

    /// <summary>The lens of a talk, where the hero and whom he talks to are seen together.</summary>
    public Lens? TalkLens;

    private bool HasOwnLens => wanted == null && changed >= 1;

    private Lens Own
    {
        get
        {
            float distance = -Vector3.Dot(offset, Vector3.Transform(Vector3.UnitZ, Euler.Of(Rotation)));
            return new(Rotation.X, distance, FOV, offset.Y - distance * MathF.Sin(Rotation.X * Euler.Degree));
        }
    }

    private Lens Present => HasOwnLens ? Own : from.Towards(wanted ?? Own, changed * changed * (3 - 2 * changed));

    /// <param name="lens">None for the scene's own.</param>
    public void Use(Lens? lens, float seconds)
    {
        if (lens == wanted) return;
        from = Present;
        wanted = lens;
        changed = 0;
        secondsOfChange = seconds;
    }

    /// <summary>At once, for whoever takes the camera away from the hero.</summary>
    private void DropLens()
    {
        wanted = null;
        changed = 1;
    }

    /// <summary>What the player has chosen with the wheel counts for every lens.</summary>
    private void Focus(float fieldOfView)
    {
        lastFieldOfView = fieldOfView;
        if (mainCamera == null) return;
        float narrowness = MathF.Max(1, NarrowestAspect * Camera.Screen.Y / MathF.Max(Camera.Screen.X, 1));
        float width = narrowness * lens.Value;
        mainCamera.FieldOfView = width == 1 ? fieldOfView : 2 * MathF.Atan(MathF.Tan(fieldOfView / 2 * Euler.Degree) * width) / Euler.Degree;
    }
}
