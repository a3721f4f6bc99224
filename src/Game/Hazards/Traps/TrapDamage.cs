using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Strikes whoever stays in its volume again and again while it is armed. The rhythm begins when he enters.</summary>
public sealed class TrapDamage : TrapBase
{
    /// <summary>Whether it is armed from the start. Otherwise a controller arms it.</summary>
    public bool RepitingDamage = true;

    /// <summary>Seconds between two strikes at the hero.</summary>
    public float PDamageDelay = 1;

    /// <summary>Seconds between two strikes at an enemy.</summary>
    public float EDamageDelay = 1;

    protected override void Created() => applyDamage |= RepitingDamage;

    protected override IEnumerator<Wait> HurtHero(PlayerMainCharacterController hero)
    {
        while (true)
        {
            if (applyDamage)
            {
                hero.HurtBy("Trap", PDamage, PDamageType);
                Strikes?.Invoke(hero.Object);
            }
            yield return Wait.Seconds(PDamageDelay);
        }
    }

    protected override IEnumerator<Wait> HurtEnemies()
    {
        while (true)
        {
            if (applyDamage) StrikeEnemies();
            yield return Wait.Seconds(EDamageDelay);
        }
    }
}
