namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window. A small one is finished at its own size and enlarged afterwards, which is the cheaper order.</summary>
internal sealed class PostProcess
{
    private readonly ShaderProgram plain = new("screen", ["finish"]), outlined = new("screen", ["finish"], "MARK");
    private readonly ShaderProgram enlarge = new("screen", ["enlarge"]);
    private readonly TileMask tiles = new();
    private RenderTarget? small;

    /// <param name="outlines">A sphere around each body and each marked thing. Looking for outlines costs time, so it is done only there.</param>
    public void Draw(RenderTarget canvas, int width, int height, in CameraView view, List<Vector4> outlines)
    {
        bool isSmall = canvas.Width != width;
        if (isSmall) RenderTarget.Fit(ref small, canvas.Width, canvas.Height, depth: false).Bind(clear: false);
        else RenderTarget.Unbind(width, height);

        tiles.Clear();
        foreach (var sphere in outlines)
        {
            var corner = (view.Right + view.Up) * (sphere.W + 0.1f);
            tiles.Add(view.ToViewport(sphere.AsVector3() - corner), view.ToViewport(sphere.AsVector3() + corner));
        }
        Prepare(plain, canvas);
        tiles.Fill(canvas, marked: false);
        Prepare(outlined, canvas);
        tiles.Fill(canvas, marked: true);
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
        program.Set("alarm", Camera.Main?.Alarm ?? 0);
        program.Set("alarmAt", Camera.Main?.AlarmAt ?? default);
        program.Set("drained", Camera.Main?.Drained ?? 0);
    }
}
