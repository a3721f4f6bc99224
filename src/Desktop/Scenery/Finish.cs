using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>Brings the canvas into the window, whatever size it has.</summary>
internal sealed class Finish
{
    private readonly GpuProgram[] programs = [Make(), Make("MARK"), Make("SCALED"), Make("SCALED", "MARK")];

    public void Draw(Canvas canvas, int width, int height, bool isMarked)
    {
        Canvas.Leave(width, height);
        var program = programs[(isMarked ? 1 : 0) + (canvas.Width != width ? 2 : 0)];
        program.Use();
        program.SetTexture("scene", canvas.Colour, 4);
        program.Set("markColour", new Vector3(1.0f, 0.86f, 0.45f));
        program.Set("alarm", Tavrel.Engine.Scenery.Camera.Main?.Alarm ?? 0);
        Canvas.Fill();
    }

    private static GpuProgram Make(params string[] switches) => new("screen", ["finish"], switches);
}
