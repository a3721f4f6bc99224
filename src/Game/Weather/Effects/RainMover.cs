using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>Keeps the rain over the hero, or over another target.</summary>
public sealed class RainMover : Component
{
    public SceneObject? target;
    public Vector3 offset;

    protected override void Started() => LateFrame();

    protected override void LateFrame()
    {
        target = target.OrNone() ?? PlayerMainCharacterController.Instance?.Object;
        if (target != null) Object.Position = target.Position + offset;
    }
}
