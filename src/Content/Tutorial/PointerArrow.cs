namespace Tavrel.Content.Screens;

/// <summary>The pointer's arrow. It circles the hero on the screen, where no wall or tree can hide it.</summary>
internal sealed class PointerArrow : Component
{
    private const float Size = 92, Radius = 124, Lift = 46, LeastTurn = 2;

    private SceneObject pointer = null!;
    private float angle;

    /// <returns>Switched off.</returns>
    public static SceneObject Build(SceneObject pointer)
    {
        var layer = new SceneObject("Arrow").Off();
        var graphic = layer.Add<Canvas>(canvas => canvas.Order = -2).Put<CustomGraphic>("Tip", tip => tip.TakesPointer = false);
        graphic.Area.Place(Side.BottomLeft, 0, 0, Size, Size);
        graphic.Draw = graphic.Object.Add<PointerArrow>(arrow => arrow.pointer = pointer).Draw;
        graphic.Object.Add<TutorialMapArrowController>(follower => follower.target = pointer);
        return layer;
    }

    protected override void LateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var way = Vector2.Normalize(camera.ToScreen(pointer.Position + pointer.Forward) - camera.ToScreen(pointer.Position));
        Object.Need<TutorialMapArrowController>().dPos = new(way.X * Radius - Size / 2, Lift + way.Y * Radius - Size / 2);
        float now = MathF.Atan2(way.X, way.Y) / Euler.Degree;
        if (MathF.Abs(now - angle) < LeastTurn) return;
        angle = now;
        Object.Need<CustomGraphic>().Redraw();
    }

    private void Draw(Painter painter, SKRect box) => painter.MapArrow(box.MidX, box.MidY, Size * 0.72f, angle, Palette.Energy);
}
