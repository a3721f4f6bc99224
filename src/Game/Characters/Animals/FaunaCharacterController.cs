/*
 * Runs a shy animal's life from start to corpse. Frame and TakeDamage decide when it flees, and
 * FaunaMovementController picks the refuge and holds the state by which IsDead is judged. The
 * distance routine starts only after the base start, which resets the distance and settles the
 * position.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>A harmless animal. It runs from every blow, and from a hero who doesn't walk low.</summary>
public sealed class FaunaCharacterController : CreatureCharacterController
{
    private const float Shyness = 2.5f;

    private FaunaMovementController movementController = null!;

    public override string Name => KindName;
    public override bool CanWait => true;

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        // May fall below zero until Die sets it to 0. With 5 left, a blow of 20 still returns the
        // full 20.
        Health -= damage;
        ShowBlow(damage, tDamage, isPlayerHit);
        if (Health < 1) Die();
        else movementController.RunAway();
        Save();
        return damage;
    }

    public override void Die()
    {
        if (IsDead) return;
        Health = 0;
        movementController.Die();
        BecomeCorpse();
        Object.Get<EnemyAudioController>()?.PlayDie();
        // Comes last, so that whoever hears of the death finds the health at 0 and the corpse
        // made.
        base.Die();
    }

    protected override void Created()
    {
        base.Created();
        movementController = Object.Need<FaunaMovementController>();
    }

    protected override void Started()
    {
        base.Started();
        StartRoutine(CalculateDistanceToPlayer());
        JoinRecord();
    }

    protected override void Frame()
    {
        if (IsDead || PlayerMainCharacterController.Instance is not { } hero) return;
        StandAside(hero);
        // Only an idle animal takes fright, so one on the run isn't given a new refuge in each
        // frame.
        if (movementController.State == BaseMovementController.CharacterState.Idle && !hero.movementController.isSneaking
            && Vector3.Distance(Position, hero.Position) < Shyness) movementController.RunAway();
    }
}
