using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Hurts the hero through any armour. After his death it is still until he enters again.</summary>
public sealed class ElectricDamage : HeroZone
{
    public int Damage = 6;

    /// <summary>Seconds between two shocks.</summary>
    public float hitDamageFrequency = 1;

    /// <summary>Shows whom it strikes.</summary>
    public Action<SceneObject>? Strikes;

    public void ApplayDamage()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        using (hero.CountAsOne("Current")) hero.HurtBy("Current", Damage); // the word beside the number, for whoever didn't see the spark
        Strikes?.Invoke(hero.Object);
    }

    protected override IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero)
    {
        while (!hero.IsDead)
        {
            ApplayDamage();
            yield return Wait.Seconds(hitDamageFrequency);
        }
    }
}
