/*
 * Chooses and carries out the turret's attacks while the battle is on. Frame counts time up to
 * attackDelay, draws an attack by weight and hands it to the Perform routine. Perform sets
 * isAttacking, which holds Frame back until the attack is over, and leaves behind the next delay
 * and a lowered weight. Rocket attacks put strike areas where the hero stands, while the gun
 * wounds him directly.
 */
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>The turret's attacks: drawn by weight, and each grows rarer with use.</summary>
public sealed partial class TurretBossCharacterController
{
    public enum Attack { None, One, Two, Four, Line, Gun }

    public const float GunRange = 10;

    private const float RocketRange = 30;
    private const int GunDamage = 40;

    /// <summary>
    /// Indexed by the value of Attack, and filled in that order by Started.
    /// </summary>
    private float[] attackWeight = [];
    private float attackDelay, time;
    private bool isAttacking;

    /// <summary>Seconds between the strikes of a series.</summary>
    private float delay = 0.8f;

    /// <summary>The key of a template with <see cref="AttackPointSettings"/>.</summary>
    public string StrikeArea = "";
    public float NoShootAttackWeight = 5, OneShootAttackWeight = 10, TwoShootsAttackWeight = 20, FourShootsAttackWeight = 20,
        LineShootAttackWeight = 15, GunShootAttackWeight = 5, AfterShootMultiplayer = 0.5f;

    /// <summary>Seconds until the next attack is drawn. Infinite while an attack is under way, or while there is nobody to fire at.</summary>
    public float SecondsToNextAttack => IsFighting && !isAttacking ? attackDelay - time : float.MaxValue;

    private bool IsFighting => encounterState == Encounter.Battle && MovementController.distanceToPlayer <= RocketRange;

    /// <summary>
    /// Takes each weight off the drawn number until it falls inside one. With the default weights,
    /// which add up to 75, a draw of 20 goes to 15, then to 5, which is below the 20 of Two. The
    /// last return catches a draw that rounding has carried past the end.
    /// </summary>
    public Attack GetRandomAttack()
    {
        float drawn = Chance.Unit * attackWeight.Sum();
        for (int i = 0; i < attackWeight.Length; drawn -= attackWeight[i++])
            if (drawn < attackWeight[i]) return (Attack)i;
        return Attack.Gun;
    }

    protected override void Frame()
    {
        ((StationaryMovementController)MovementController).IsFighting = IsFighting;
        if (encounterState != Encounter.Battle || isAttacking || PlayerMainCharacterController.Instance is not { } hero) return;
        if (time < attackDelay)
        {
            time += GameTime.Delta;
            return;
        }
        time = 0;
        float distance = Vector3.Distance(Position, hero.Position);
        // The time is already back at zero, so a hero out of range is looked for again only after
        // another full delay.
        if (distance > RocketRange) return;
        var attack = GetRandomAttack();
        // An idle draw, or the gun at a hero too far off, costs one second and leaves the weights
        // as they are.
        if (attack == Attack.None || attack == Attack.Gun && distance >= GunRange) attackDelay = 1;
        else StartRoutine(Perform(attack, hero));
    }

    private IEnumerator<Wait> Perform(Attack attack, PlayerMainCharacterController hero)
    {
        var (trigger, strikes, rest) = attack switch
        {
            Attack.One => ("1Shoot", 1, 6), Attack.Two => ("2Shoot", 2, 6), Attack.Four => ("4Shoot", 4, 7), Attack.Line => ("LineAttack", 1, 6),
            _ => ("GunShoot", 0, 3),
        };
        isAttacking = true;
        TurretAnimator.SetTrigger(trigger);
        if (attack == Attack.Four) delay = 0.6f;
        List<SceneObject> areas = [];
        for (int i = 0; i < strikes && !IsDead; i++)
        {
            // The hero's place is read anew for each strike, so a series follows him as he moves.
            areas.Add(Catalogue.Template(StrikeArea)!.Copy(hero.Position, Quaternion.Identity));
            // None has no shape, so One, with the value 1, takes shape 0, and Line takes shape 3.
            areas[^1].Need<AttackPointSettings>().ShowAttackArea((int)attack - 1);
            if (strikes > 1) yield return Wait.Seconds(delay);
        }
        attackDelay = rest;
        // Halves the weight by default, so One goes from 10 to 5 and then to 2.5, and the other
        // attacks become likelier.
        attackWeight[(int)attack] *= AfterShootMultiplayer;
        yield return Wait.Seconds(1);
        if (attack == Attack.Gun && !IsDead) hero.HurtBy(this, GunDamage);
        isAttacking = false;
        foreach (var area in areas) area.Destroy();
    }
}
