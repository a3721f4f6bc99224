using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>One of a raid or a wave of noise: it heals by itself, and only the hero's own blow can kill it.</summary>
public class EnemySpecialCharacterController : EnemyCharacterController
{
    private const int Healing = 10;
    private const float SecondsBetweenHealings = 10;

    private Routine? healing;

    /// <summary>Below its least health it is whole again.</summary>
    public bool isImmortal;
    public int minHealth;

    public bool isHealing { get; private set; }

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        damage -= ArmorPart(Armor, damage);
        Health -= damage;
        if (isImmortal && Health < minHealth) Health = StartHealth;
        ShowBlow(damage, tDamage, isPlayerHit);
        if (isPlayerHit) DismemberEnemy(tDamage, damage);

        if (isPlayerHit && Health <= 0)
        {
            Die();
            dismemberController?.DismemberPartsActiveOnDie();

            // Or its place would remember it alive.
            Save();
        }
        else enemyAudioController?.PlayTakeDamage();
        return damage;
    }

    public void StartPeriodicityHealing()
    {
        isHealing = true;
        if (healing is not { IsRunning: true }) healing = StartRoutine(PeriodicityHealing());
    }

    public void StopPeriodicityHealing() => isHealing = false;

    private IEnumerator<Wait> PeriodicityHealing()
    {
        yield return Wait.Frame;
        while (isHealing &= Health >= 1)
        {
            if (Math.Min(StartHealth - Health, Healing) is > 0 and var healed)
            {
                Health += healed;
                FloatingTextController.CreateFloatingText($"+ {healed}", Object);
            }
            yield return Wait.Seconds(SecondsBetweenHealings);
        }
    }
}
