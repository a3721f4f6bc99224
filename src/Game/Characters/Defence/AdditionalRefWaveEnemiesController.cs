/*
 * Divides each HauntPlayer call between hero and box. The hunt for the hero is left to the base
 * class; for the box, the attack on him is called off and nextDeed spaces out blows and new paths.
 */
namespace Tavrel.Game.Characters;

/// <summary>Makes for the defended box and batters it. It hunts the hero only while he is near, or once the box is gone.</summary>
public sealed class AdditionalRefWaveEnemiesController : EnemyMovementController
{
    private const float AtTheBox = 2.4f, StopShort = 1, FloorWithin = 2, Damage = 5, SecondsBetweenBlows = 1.5f, SecondsBetweenPlans = 0.5f;

    private DefendBoxControler? defBoxScript;
    private double nextDeed;

    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        // A missing or destroyed box is enough by itself; while it stands, the hero must be both
        // in range and reachable.
        if (defBoxScript is not { destroyed: false } box || distanceToPlayer <= SearchRange && characterController.isPathToPlayerAvailable)
        {
            HeroSpotted();
            base.HauntPlayer(characterToHunt, distanceToHunt);
            return;
        }

        isHunting = false;
        EndAttack();
        CloseRangeAttack(false);
        if (!IsAtAThing) animator.SetBool("Dodged", true); // what was raised at the hero has missed him
        bool isThere = Vector3.Distance(Position, box.Position) < AtTheBox;
        if (isThere) TurnTowards(box.Position, TurnSpeed);
        else FaceWay(characterToHunt);
        if (GameTime.Now < nextDeed) return;
        // Turning goes on at each call, but deeds wait. With 5 damage every 1.5 seconds, one
        // attacker needs 400 blows for the box's default health of 2000.
        nextDeed = GameTime.Now + (isThere ? SecondsBetweenBlows : SecondsBetweenPlans);
        if (isThere) HitOnLoad(box);
        else if (IsFree) MoveToLoad(box.Position);
    }

    protected override void Started()
    {
        base.Started();
        defBoxScript = World.Find<DefendBoxControler>();
    }

    private void MoveToLoad(Vector3 point)
    {
        // Aims 1 short of the box on the side it comes from, within the 2.4 from which it strikes.
        var ownSide = point + Euler.Direction(point, Position) * StopShort;
        if (!NavQuery.Nearest(ownSide, FloorWithin, out var near, NavQuery.Walkable) || !MoveTo(near, StopShort / 2)) Stop();
    }

    private void HitOnLoad(DefendBoxControler box)
    {
        ChangeState(CharacterState.Attacking);
        Batter();
        box.TakeDamage(Damage);
    }
}
