using Tavrel.Game.Characters;

namespace Tavrel.Game.Interaction;

/// <summary>The prison guard names his price.</summary>
public sealed class PrisonSecurityShowWndBehaviour : EventOnApplyInteraction
{
    public override void OnApply() => PrisonSecurityWndControllerBehaviour.Instance?.ShowSecurityWnd();
}
