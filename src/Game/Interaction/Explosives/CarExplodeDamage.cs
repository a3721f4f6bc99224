using Tavrel.Game.Hero;

namespace Tavrel.Game.Interaction;

/// <summary>The volume of a blast. It hurts the hero once, when he first touches it, and is switched off then.</summary>
public class CarExplodeDamage : HeroTrigger
{
    public int damage = 30;

    protected override void HeroEntered()
    {
        if (!IsActive || PlayerMainCharacterController.Instance is not { } hero) return;
        hero.HurtBy("Blast", damage);
        Throw(hero);
        Object.SetActive(false);
    }

    protected virtual void Throw(PlayerMainCharacterController hero) { }
}

/// <summary>A blast that also knocks the hero down.</summary>
public sealed class KarstCaveExplodeDamage : CarExplodeDamage
{
    private const float Force = 500;

    protected override void VolumeStayed(Collider other) => VolumeEntered(other);

    protected override void Throw(PlayerMainCharacterController hero) => hero.ApplyForce(Euler.Direction(Position, hero.Position), Force);
}
