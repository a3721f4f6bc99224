namespace Tavrel.Content.Screens;

/// <summary>The sheet on its table, as far as the camera sees it.</summary>
internal sealed class RoundSheet : Graphic
{
    private static readonly SKColor table = SKColor.Parse("#2B1D15");

    private (Vector2 Middle, float Scale) view;

    protected override void LateFrame()
    {
        var camera = OpenMap.Instance!.GlobalMapCameraController;
        Show(ref view, (camera.ToCanvas(Vector3.Zero), camera.Zoom));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Canvas.DrawColor(table);
        Vector2 half = RoundScene.Half * view.Scale, middle = new(box.MidX + view.Middle.X, box.MidY - view.Middle.Y);
        painter.Box(new(middle.X - half.X, middle.Y - half.Y, middle.X + half.X, middle.Y + half.Y), Palette.Paper);
    }
}
