namespace Tavrel.Content.Hero;

/// <summary>The hero strikes the ground as heavily as anybody.</summary>
internal sealed class FallsHeavily : Component
{
    /// <summary>Seconds from the word of his death until he lies.</summary>
    private const float UntilHeLies = 0.2f;

    protected override void Started() =>
        Object.Need<PlayerMainCharacterController>().OnDeath += _ => After(UntilHeLies, () => FallenBody.Strike(Position));
}
