using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window. A small one is finished at its own size and enlarged afterwards, which is the cheaper order.</summary>
internal sealed class PostProcess
{
    private readonly ShaderProgram plain = new("screen", ["finish"]), outlined = new("screen", ["finish"], "MARK");
    private readonly ShaderProgram enlarge = new("screen", ["enlarge"]);
    private RenderTarget? small;

    /// <param name="marked">A ball around each thing that gets an outline. Looking for one costs time, so it is done only there.</param>
    public void Draw(RenderTarget canvas, int width, int height, in CameraView view, List<Vector4> marked)
    {
        bool isSmall = canvas.Width != width;
        if (isSmall) RenderTarget.Fit(ref small, canvas.Width, canvas.Height).Bind(clear: false);
        else RenderTarget.Unbind(width, height);

        Prepare(plain, canvas);
        RenderTarget.Fill();
        if (marked.Count > 0)
        {
            Prepare(outlined, canvas);
            FillAround(marked, view, new(canvas.Width, canvas.Height));
        }
        if (!isSmall) return;

        RenderTarget.Unbind(width, height);
        enlarge.Use();
        enlarge.SetTexture("scene", small!.Colour, 4);
        RenderTarget.Fill();
    }

    private static void Prepare(ShaderProgram program, RenderTarget canvas)
    {
        program.Use();
        program.SetTexture("scene", canvas.Colour, 4);
        program.Set("markColour", new Vector3(1.0f, 0.86f, 0.45f));
        program.Set("alarm", Camera.Main?.Alarm ?? 0);
    }

    private static void FillAround(List<Vector4> balls, in CameraView view, Vector2 size)
    {
        const float rim = 6;
        Rlgl.EnableScissorTest();
        foreach (var ball in balls)
        {
            Vector3 middle = ball.AsVector3(), corner = (view.Right + view.Up) * ball.W * 1.1f;
            var low = Vector2.Max(view.ToViewport(middle - corner) * size - new Vector2(rim), Vector2.Zero);
            var extent = Vector2.Min(view.ToViewport(middle + corner) * size + new Vector2(rim), size) - low;
            if (extent.X < 1 || extent.Y < 1) continue;
            Rlgl.Scissor((int)low.X, (int)low.Y, (int)extent.X, (int)extent.Y);
            RenderTarget.Fill();
        }
        Rlgl.DisableScissorTest();
    }
}
