namespace Tavrel.Inventory;

/// <summary>Flies its object over the screen in real time, shrinking it on the way, and destroys it at the end.</summary>
public sealed class MoveScaleEffect : Component
{
    private const float Near = 5, ScalePerSecond = 1;

    private Vector2 end;
    private float speed;

    public float endScale = .8f;

    public event Action? Arrived;

    /// <param name="to">In window pixels.</param>
    /// <param name="unitsPerSecond">In the measures of its canvas.</param>
    public void StartEffect(Vector2 to, float unitsPerSecond)
    {
        end = to;
        speed = unitsPerSecond;
    }

    protected override void Frame()
    {
        var area = this.Area;
        float pixels = area.Canvas?.Factor ?? 1, step = speed * pixels * GameTime.RealDelta;
        var way = end - area.ScreenPosition;
        if (way.Length() > step + Near * pixels)
        {
            area.ScreenPosition += Vector2.Normalize(way) * step;
            area.Scale = MathF.Max(endScale, area.Scale - ScalePerSecond * GameTime.RealDelta);
            return;
        }
        Arrived.Call(this);
        Object.Destroy();
    }
}
