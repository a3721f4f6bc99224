/*
 * Steers a raider towards the hero and decides when he hacks at a building instead. HauntPlayer
 * faces a hero who is in range and in sight, strikes an obstruction if the path is only partial,
 * and otherwise walks on. A repeated check keeps the list of touched parts fresh, and Obstruction
 * picks from it both for the swing here and for the damage in the raider's Hit.
 */
namespace Tavrel.Game.Characters;

/// <summary>Walks as near to the hero as it can, and hacks through what is built in between.</summary>
public sealed class RaiderMovementController : SurvivorMovementController
{
    private const float StopShort = 0.2f;

    /// <summary>
    /// Filled by the repeated check in Started, so it can lag behind by up to one interval.
    /// </summary>
    private readonly List<SceneObject> CollidedDestructableObjects = [];

    /// <summary>The first thing that he touches and can break.</summary>
    public SceneObject? Obstruction => CollidedDestructableObjects.Find(static part => Destructibles.Breakable(part) != null);

    private RaiderCharacterController raiderController => (RaiderCharacterController)survivorController;

    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        if (!attacking) FaceWay(characterToHunt);
        if (distanceToHunt <= Range && Sees(characterToHunt)) Face(characterToHunt);
        else if (characterController.PathToPlayer.Status == NavPathStatus.Partial && Obstruction != null) PerformWreckingHit();
        else MoveToPlayer(StopShort);
        isHunting = true;
    }

    public override void PerformAttack()
    {
        // Puts the wrecking weapon away first, as it may still be in his hand from the last swing.
        raiderController.DeactivateWreckingWeapon();
        base.PerformAttack();
    }

    /// <summary>A path that ends short of the hero will do.</summary>
    public override bool MoveToPlayer(float stoppingDistance)
    {
        if (State == CharacterState.Dead || attacking) return false;
        // Measures to the last corner of the path, not to the hero. If a partial path ends 0.1
        // away with a stopping distance of 0.2, he idles there.
        if (characterController.PathToPlayer is { Status: not NavPathStatus.Invalid, Corners: [.., var end] } path
            && Vector3.Distance(Position, end.Position) >= stoppingDistance) return Run(path, stoppingDistance);
        ChangeState(CharacterState.Idle);
        return false;
    }

    public void PerformWreckingHit()
    {
        // Keeps the part found here, so that he turns towards the same thing that allowed the
        // swing.
        if (attacking || Obstruction is not { } part) return;
        BeginAttack();
        raiderController.ActivateWreckingWeapon();
        animator.SetTrigger("AxeWreckingTrigger");
        Object.Yaw = Euler.Yaw(part.Position - Position);
    }

    protected override void Started()
    {
        base.Started();
        // He knows of the hero from the start and doesn't have to notice him first.
        HeroSpotted();
        Every(Destructibles.LookEvery, () => Destructibles.UpdateTouched(Position, CollidedDestructableObjects));
    }

    protected override void StandDown()
    {
        isHunting = false;
        ChangeState(CharacterState.Idle);
    }
}
