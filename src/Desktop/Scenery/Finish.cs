using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window. A small one is finished at its own size and enlarged afterwards, which is the cheaper order.</summary>
internal sealed class Finish
{
    private readonly GpuProgram plain = new("screen", ["finish"]), outlined = new("screen", ["finish"], "MARK"), enlarge = new("screen", ["enlarge"]);
    private Canvas? small;

    /// <param name="marked">A ball around each thing that gets an outline. Looking for one costs time, so it is done only there.</param>
    public void Draw(Canvas canvas, int width, int height, in View view, List<Vector4> marked)
    {
        bool isSmall = canvas.Width != width;
        if (isSmall) Canvas.Fit(ref small, canvas.Width, canvas.Height).Enter(clear: false);
        else Canvas.Leave(width, height);

        Prepare(plain, canvas);
        Canvas.Fill();
        if (marked.Count > 0)
        {
            Prepare(outlined, canvas);
            FillAround(marked, view, new(canvas.Width, canvas.Height));
        }
        if (!isSmall) return;

        Canvas.Leave(width, height);
        enlarge.Use();
        enlarge.SetTexture("scene", small!.Colour, 4);
        Canvas.Fill();
    }

    private static void Prepare(GpuProgram program, Canvas canvas)
    {
        program.Use();
        program.SetTexture("scene", canvas.Colour, 4);
        program.Set("markColour", new Vector3(1.0f, 0.86f, 0.45f));
        program.Set("alarm", Camera.Main?.Alarm ?? 0);
    }

    private static void FillAround(List<Vector4> balls, in View view, Vector2 size)
    {
        const float rim = 6;
        Rlgl.EnableScissorTest();
        foreach (var ball in balls)
        {
            Vector3 middle = ball.AsVector3(), corner = (view.Right + view.Up) * ball.W * 1.1f;
            var low = Vector2.Max(view.ToPicture(middle - corner) * size - new Vector2(rim), Vector2.Zero);
            var extent = Vector2.Min(view.ToPicture(middle + corner) * size + new Vector2(rim), size) - low;
            if (extent.X < 1 || extent.Y < 1) continue;
            Rlgl.Scissor((int)low.X, (int)low.Y, (int)extent.X, (int)extent.Y);
            Canvas.Fill();
        }
        Rlgl.DisableScissorTest();
    }
}
