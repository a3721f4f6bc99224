namespace Tavrel.Game.Hero;

/// <summary>Lights the flame of a cutter, and puts it out.</summary>
public sealed class FlameCutterController : Component
{
    public Animator? animator;

    public void StartCutting() => animator?.SetTrigger("Start");
    public void StopCutting() => animator?.SetTrigger("Stop");
}
