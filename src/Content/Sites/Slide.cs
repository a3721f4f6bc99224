namespace Tavrel.Content.Sites;

/// <summary>Something large that moves along a line, and bars way and shots wherever it stands.</summary>
internal sealed class Slide : Component
{
    private const float Speed = 1.1f;

    private Vector3? goal;

    public bool IsMoving => goal != null;

    public void To(Vector3 place) => goal = place;

    protected override void Frame()
    {
        if (goal is not { } end) return;
        var way = end - Position;
        float step = Speed * GameTime.Delta;
        if (way.Length() > step) Position += Vector3.Normalize(way) * step;
        else
        {
            Position = end;
            goal = null;
        }
    }
}
