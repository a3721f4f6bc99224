using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Hurts the hero, through any armour, when a clip or a volume of the scene says so.</summary>
public sealed class DamagePlayer : Component
{
    public int damage = 1000;

    public void TakeDamage() => PlayerMainCharacterController.Instance?.TakeDamage(damage, DamageType.None);
}
