using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>
/// Throws something down a lane at a hero who is out of its arm's reach. The lane lies still from the moment in which it is shown. Afterwards it has to
/// look for the next thing to throw.
/// </summary>
public sealed class ThrowAttack : SlamAttack
{
    /// <summary>Metres of the lane, and half of its width with the hero's own.</summary>
    public const float Length = 5.5f, HalfWidth = 0.6f;

    /// <summary>Whoever is nearer gets a blow. Whoever is further off might not have it in the picture.</summary>
    private const float Nearest = 2.4f, Farthest = 3.7f;

    private float armsReach;

    public ThrowAttack() => SlamMaxDistance = Farthest;

    public override bool Marks(Vector3 place) => isPerforming && characterController.animator.StateTag == "Slam" && IsOnLane(place, Length, HalfWidth);

    public override bool CanPerformAttack() => base.CanPerformAttack() && characterController.DistanceToPlayer >= Nearest
        && PlayerMainCharacterController.Instance is { IsDown: false } hero && characterController.movementController!.Sees(hero);

    public override void SlamPerformed()
    {
        if (isPerforming) StartRoutine(Fly(Object.Need<Spittle>()));
    }

    protected override void Started() => armsReach = characterController.movementController!.CloseAttackRange;

    /// <summary>While there is something to throw, its reach is that of the throw, so it attacks from there.</summary>
    protected override void Frame()
    {
        base.Frame();
        characterController.movementController!.CloseAttackRange = !isPerforming && CanPerformAttack() ? Farthest : armsReach;
    }

    private IEnumerator<Wait> Fly(Spittle thing)
    {
        var hero = PlayerMainCharacterController.Instance!;
        Vector3 from = Position, way = Object.Forward;
        NavQuery.IsClear(from, from + way * Length, out var end);
        thing.Throw(() => IsInItsWay() ? hero.Position : end);
        yield return Wait.Seconds(thing.flightSeconds);
        if (characterController.IsDead) yield break;
        if (IsInItsWay()) hero.HurtBy(characterController, SlamDamage, DamageType.Hit);
        else characterController.SayDodged();

        bool IsInItsWay() => !hero.IsDead && !hero.IsDown && IsOnLane(hero.Position, Length, HalfWidth);
    }
}
