using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Hurts the hero through any armour. After his death it is still until he enters again.</summary>
public sealed class ElectricDamage : HeroZone
{
    public int Damage = 6;

    /// <summary>Seconds between two shocks.</summary>
    public float hitDamageFrequency = 1;

    public void ApplayDamage() => PlayerMainCharacterController.Instance?.HurtBy("Current", Damage);

    protected override IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero)
    {
        while (!hero.IsDead)
        {
            ApplayDamage();
            yield return Wait.Seconds(hitDamageFrequency);
        }
    }
}
