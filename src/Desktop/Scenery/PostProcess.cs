namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window. A small one is finished at its own size and enlarged afterwards, which is the cheaper order.</summary>
internal sealed class PostProcess
{
    private readonly ShaderProgram plain = new("screen", ["finish"]), outlined = new("screen", ["finish"], "MARK");

    /// <summary>Shaders for a picture that is reddened or has lost its colour. That costs time in every pixel.</summary>
    private readonly ShaderProgram hurt = new("screen", ["finish"], "HURT"), hurtOutlined = new("screen", ["finish"], "HURT", "MARK");
    private readonly ShaderProgram enlarge = new("screen", ["enlarge"]);
    private readonly TileMask tiles = new();
    private RenderTarget? small;
    private bool isWarm;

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
        // Drivers prepare a program when it first draws, and the first wound should not wait for that.
        bool isHurt = !isWarm && outlines.Count > 0
            || Camera.Main is { } camera && (camera.Alarm > 0 || camera.AlarmAt != default || camera.Drained > 0);
        isWarm |= isHurt;
        Prepare(isHurt ? hurt : plain, canvas, isHurt);
        tiles.Fill(canvas, marked: false);
        Prepare(isHurt ? hurtOutlined : outlined, canvas, isHurt);
        tiles.Fill(canvas, marked: true);
        if (!isSmall) return;

        RenderTarget.Unbind(width, height);
        enlarge.Use();
        enlarge.SetTexture("scene", small!.Colour, 4);
        RenderTarget.Fill();
    }

    private static void Prepare(ShaderProgram program, RenderTarget canvas, bool isHurt)
    {
        program.Use();
        program.SetTexture("scene", canvas.Colour, 4);
        if (!isHurt) return;
        program.Set("alarm", Camera.Main?.Alarm ?? 0);
        program.Set("alarmAt", Camera.Main?.AlarmAt ?? default);
        program.Set("drained", Camera.Main?.Drained ?? 0);
    }
}
