/*
 * Keeps an arrow near the hero on the screen, turned the way the pointer object faces. Build makes
 * the canvas layer and puts this component on the graphic, beside a TutorialMapArrowController
 * that follows the same pointer. LateFrame then gives that controller its offset and stores the
 * angle, and Draw reads the stored angle when the graphic is redrawn.
 */
namespace Tavrel.Content.Tutorial;

/// <summary>The pointer's arrow. It circles the hero on the screen, where no wall or tree can hide it.</summary>
internal sealed class PointerArrow : Component
{
    private const float Size = 92, Radius = 124, Lift = 46, LeastTurn = 2, Step = 8, Farthest = 320;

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
        // Without a main camera nothing can be projected, so the arrow keeps its last offset and
        // angle.
        if (Camera.Main is not { } camera) return;
        var tip = Object.Need<CustomGraphic>();
        tip.Enabled = PlayerMainCharacterController.Instance?.Object.Get<BlowByBlow>() is not { IsAtCloseQuarters: true }; // it would lie on who strikes
        // Both points are projected before they are subtracted, so the direction is the one seen
        // on the screen, whichever way the camera is turned.
        var way = Vector2.Normalize(camera.ToScreen(pointer.Position + pointer.Forward) - camera.ToScreen(pointer.Position));
        Object.Need<TutorialMapArrowController>().dPos = BesideThePrompt(camera, way);
        // X comes before Y, so the angle counts from straight up: (0, 1) gives 0 and (1, 0) a
        // quarter turn to the right.
        float now = MathF.Atan2(way.X, way.Y) / Euler.Degree;
        // The comparison is with the angle last drawn, not with that of the last frame, so a slow
        // turn adds up until it reaches LeastTurn.
        if (MathF.Abs(now - angle) < LeastTurn) return;
        angle = now;
        tip.Redraw();
    }

    /// <summary>The arrow goes as far out as it must not to cover the key of what is at hand.</summary>
    private Vector2 BesideThePrompt(Camera camera, Vector2 way)
    {
        var canvas = Object.Parent!.Area();
        var hero = canvas.ToLocal(camera.ToScreen(pointer.Position));
        var prompt = SKRect.Empty;
        if (Status.Instance?.UsePrompt is { IsActive: true, Area: var area })
        {
            Vector2 low = canvas.ToLocal(area.ToScreen(default)), high = canvas.ToLocal(area.ToScreen(area.Size));
            prompt = new(low.X, low.Y, high.X, high.Y);
        }
        // Tries 124, 132, 140 and so on until the arrow's square clears the prompt. The test
        // against Farthest ends the loop at 324 at the latest, even if the prompt is still
        // covered.
        for (float radius = Radius; ; radius += Step)
        {
            // The offset is that of the square's lower left corner, hence the half size taken off.
            // With way (1, 0) and radius 124 it is (78, 0).
            var place = new Vector2(way.X * radius - Size / 2, Lift + way.Y * radius - Size / 2);
            var at = hero + place;
            if (radius >= Farthest || !prompt.IntersectsWith(SKRect.Create(at.X, at.Y, Size, Size))) return place;
        }
    }

    private void Draw(Painter painter, SKRect box) => painter.MapArrow(box.MidX, box.MidY, Size * 0.72f, angle, Palette.Energy);
}
