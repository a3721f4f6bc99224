/*
 * Moves its object through the points in order: StartMoving begins again at the first, and each
 * Frame then takes one step until the last is reached.
 */
namespace Tavrel.Engine.Scenery;

/// <summary>Carries its object along a line of points, facing the way it goes.</summary>
public sealed class PathMover : Component
{
    private int next;

    public Vector3[] Points { get; set; } = [];
    public float Speed { get; set; } = 1.4f;
    public bool IsMoving { get; private set; }

    public void StartMoving()
    {
        IsMoving = Points.Length > 0;
        next = 0;
    }

    protected internal override void Frame()
    {
        if (!IsMoving) return;
        var way = Points[next] - Position;
        float step = Speed * GameTime.Delta;
        if (way.Length() > step)
        {
            Object.Position += Vector3.Normalize(way) * step;
            Object.Yaw = Euler.Yaw(way);
            return;
        }
        // With a step of 0.14 and 0.1 left, it lands exactly on the point, and the spare 0.04 is
        // lost.
        Object.Position = Points[next];
        IsMoving = ++next < Points.Length;
    }
}
