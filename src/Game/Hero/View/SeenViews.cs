namespace Tavrel.Game.Hero;

/// <summary>What the camera saw a moment ago. Whoever clicks while it moves has aimed at that picture.</summary>
public sealed class SeenViews
{
    /// <summary>Between two views that are kept. The earlier one is once to twice as old.</summary>
    private const float SecondsApart = 0.3f;

    private Matrix4x4 earlier, later;
    private double keptAt = double.NegativeInfinity;

    /// <summary>To be called in every frame.</summary>
    public void Keep()
    {
        if (GameTime.RealNow - keptAt < SecondsApart || Camera.Main is not { } camera) return;
        keptAt = GameTime.RealNow;
        (earlier, later) = (later, camera.Matrix(Camera.Aspect));
    }

    /// <summary>The way through a point of the screen, as the camera stood then. None before it has stood anywhere.</summary>
    public (Vector3 From, Vector3 Way)? Ray(Vector2 screen)
    {
        if (!Matrix4x4.Invert(earlier, out var toWorld)) return null;
        var view = screen / Camera.Screen * 2 - Vector2.One;
        Vector3 from = At(-1), to = At(1);
        return (from, Vector3.Normalize(to - from));

        Vector3 At(float depth)
        {
            var point = Vector4.Transform(new Vector4(view, depth, 1), toWorld);
            return new Vector3(point.X, point.Y, point.Z) / point.W;
        }
    }
}
