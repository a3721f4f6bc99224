namespace Tavrel.Content.Tutorial;

/// <summary>Nobody dies where he is still learning.</summary>
internal sealed class CannotFall : Component
{
    protected override void Started() => PlayerMainCharacterController.Instance?.isTutorial = true;

    protected override void Destroyed() => PlayerMainCharacterController.Instance?.isTutorial = false;
}
