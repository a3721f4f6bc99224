namespace Tavrel.Game.Hero;

/// <summary>What the camera saw a moment ago. Whoever clicks while it moves has aimed at that picture.</summary>
public sealed class SeenViews
{
    private const float SecondsApart = 0.05f;

    /// <summary>The last to be kept lies at <see cref="last"/>, and those before it follow backwards, round the end.</summary>
    private readonly (double At, Matrix4x4 View)[] views = new (double, Matrix4x4)[12];
    private int last;

    /// <summary>To be called in every frame.</summary>
    public void Keep()
    {
        if (GameTime.RealNow - views[last].At < SecondsApart || Camera.Main is not { } camera) return;
        last = (last + 1) % views.Length;
        views[last] = (GameTime.RealNow, camera.Matrix(Camera.Aspect));
    }

    /// <summary>The way through a point of the screen, as the camera stood so many seconds ago. None before it has stood anywhere.</summary>
    public (Vector3 From, Vector3 Way)? Ray(Vector2 screen, float secondsAgo)
    {
        int back = 0;
        while (back < views.Length - 1 && GameTime.RealNow - At(back).At < secondsAgo) back++;
        if (!Matrix4x4.Invert(At(back).View, out var toWorld)) return null;
        var view = screen / Camera.Screen * 2 - Vector2.One;
        Vector3 from = Through(-1), to = Through(1);
        return (from, Vector3.Normalize(to - from));

        (double At, Matrix4x4 View) At(int steps) => views[(last - steps + views.Length) % views.Length];

        Vector3 Through(float depth)
        {
            var point = Vector4.Transform(new Vector4(view, depth, 1), toWorld);
            return new Vector3(point.X, point.Y, point.Z) / point.W;
        }
    }
}
