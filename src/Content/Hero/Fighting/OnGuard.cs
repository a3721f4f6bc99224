namespace Tavrel.Content.Hero;

/// <summary>While he lets an enemy come, he stands with his weapon raised.</summary>
internal sealed class OnGuard : Component
{
    /// <summary>A flag of his state machine.</summary>
    public const string Flag = "OnGuard";

    private PlayerMainCharacterController hero = null!;

    protected override void Started() => hero = Object.Need<PlayerMainCharacterController>();

    protected override void Frame() => hero.animator.SetBool(Flag, hero.AwaitsAnEnemy);
}
