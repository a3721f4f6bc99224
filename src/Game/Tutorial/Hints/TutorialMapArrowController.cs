namespace Tavrel.Game.Tutorial;

/// <summary>Keeps its area over a thing of the world. The area hangs on the lower left corner of its parent.</summary>
public sealed class TutorialMapArrowController : Component
{
    public SceneObject? target;
    public Vector2 dPos;

    protected override void LateFrame()
    {
        if (target != null && Camera.Main is { } camera)
            Object.Area().AnchoredPosition = Object.Parent!.Area().ToLocal(camera.ToScreen(target.Position)) + dPos;
    }
}
