namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window. A small one is finished at its own size and enlarged afterwards, which is the cheaper order.</summary>
internal sealed class PostProcess
{
    /// <summary>How far from a body its outline reaches, in pixels.</summary>
    private const float Line = 3;

    /// <summary>For the parts of a picture without outlines, and for those with them.</summary>
    private sealed class Programs(params string[] switches)
    {
        public readonly ShaderProgram Plain = new("screen", ["finish"], switches), Outlined = new("screen", ["finish"], [.. switches, "MARK"]);
    }

    /// <summary>Each with one for a picture that is reddened or has lost its colour. That costs time in every pixel, and so do smooth edges.</summary>
    private readonly Programs quick = new(), quickHurt = new("HURT"), smooth = new("SMOOTH"), smoothHurt = new("SMOOTH", "HURT");
    private readonly ShaderProgram enlarge = new("screen", ["enlarge"]);
    private readonly TileMask tiles = new();
    private RenderTarget? small;
    private int warmed;

    /// <param name="outlines">Low and high corners of a box around each body and each marked thing. Looking for outlines costs time, so it is done only there.</param>
    /// <param name="isSmooth">Whether there is time for smooth edges.</param>
    public void Draw(RenderTarget canvas, int width, int height, List<(Vector2 Low, Vector2 High)> outlines, bool isSmooth)
    {
        bool isSmall = canvas.Width != width;
        if (isSmall) RenderTarget.Fit(ref small, canvas.Width, canvas.Height, depth: false).Bind(clear: false);
        else RenderTarget.Unbind(width, height);

        tiles.Clear();
        var line = new Vector2(Line) / new Vector2(canvas.Width, canvas.Height);
        foreach (var (low, high) in outlines) tiles.Add(low - line, high + line);
        bool isHurt = Camera.Main is { } camera && (camera.Alarm > 0 || camera.AlarmAt != default || camera.Drained > 0);
        // Drivers prepare a program when it first draws, and the first wound should not wait for that.
        if (outlines.Count > 0 && warmed < 4) (isSmooth, isHurt) = (warmed % 2 == 1, warmed++ < 2);
        var programs = (isHurt, isSmooth) switch
        {
            (true, true) => smoothHurt,
            (true, false) => quickHurt,
            (false, true) => smooth,
            (false, false) => quick,
        };
        Prepare(programs.Plain, canvas, isHurt);
        tiles.Fill(canvas, marked: false);
        Prepare(programs.Outlined, canvas, isHurt);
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
        bool isShown = CutScene.IsPlaying || PlayerMainCharacterController.Instance is { IsDead: true };
        program.Set("gleaming", isShown ? 0f : 1); // nobody looks for the hero in a film, or where all looks at him
        if (!isHurt) return;
        program.Set("alarm", Camera.Main?.Alarm ?? 0);
        program.Set("alarmAt", Camera.Main?.AlarmAt ?? default);
        program.Set("sickly", Camera.Main is { IsAlarmSickly: true } ? 1 : 0f);
        program.Set("drained", Camera.Main?.Drained ?? 0);
    }
}
