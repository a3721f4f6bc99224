using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Goes for the hero when a way leads to him, and otherwise tries the doors. He leaves at dawn, or when the hero is dead.</summary>
public sealed class AdditionalControllerNightGuests : EnemyMovementController
{
    private const float GoneWithin = 2, GoneUnseenFrom = 20, LeavingSpeed = 2.5f, AtTheDoor = 5, AtThePoint = 3.5f, SecondsBetweenPlans = 0.5f;
    private const float Roams = 8, LeastFromDoor = 2, MostFromDoor = 10, LeastFromOrigin = 5, BeforeTheDoor = 0.7f;
    private const int PatrolDraws = 500;

    private NightGuestsControl ngScript = null!;
    private List<SceneObject> doors = [];
    private Vector3 tmpPathToDoor;
    private Vector3? patrolPoint;
    private int doorIndex;
    private double nextPlan;

    /// <summary>Sends him away.</summary>
    public bool destroyNG;

    public bool isPatroling { get; private set; }

    /// <summary>Whoever only tries the doors leaves the hero in peace.</summary>
    public override bool IsOnHunt => isHunting && characterController.isPathToPlayerAvailable;

    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        EndAttack();
        if (characterController.isPathToPlayerAvailable || !IsFree)
        {
            isPatroling = false;
            TurnSpeed = 10;
            base.HauntPlayer(characterToHunt, distanceToHunt);
        }
        else if (doors.Count > 0 && IsTimeToPlan())
        {
            CloseRangeAttack(false);
            isPatroling |= doorIndex >= doors.Count || Vector3.Distance(Position, tmpPathToDoor) <= AtTheDoor;
            if (isPatroling) Patroling();
            else MoveToDoor();
        }
    }

    protected override void Started()
    {
        base.Started();
        ngScript = Object.GetInParent<NightGuestsControl>()!;
        doors = NightGuestsControl.FindDoorInBuildings();
        FindDoor();
    }

    protected override void Think(PlayerMainCharacterController hero)
    {
        characterToHunt = hero;
        distanceToPlayer = distanceToHunt = Vector3.Distance(Position, hero.Position);

        // A hero who is only knocked down is no reason to leave.
        isHunting = !(ngScript.morning || destroyNG || hero is { IsDead: true, Health: < 1 });
        if (!isHunting) ReturnToDeath();
        else if (!hero.IsDead && !PlayerMainCharacterController.IsArriving) HauntPlayer(hero, distanceToPlayer);
    }

    private void ReturnToDeath()
    {
        var exit = ngScript.destroyPoints[0].Position;
        if (Vector3.Distance(Position, exit) <= GoneWithin || distanceToPlayer >= GoneUnseenFrom) Object.Destroy();
        else if (IsTimeToPlan())
        {
            SetPace(LeavingSpeed / MovingSpeed);
            CloseRangeAttack(false);
            animator.SetBool("Dodged", true);
            MoveTo(exit, 0.3f);
        }
    }

    private void FindDoor()
    {
        if (doors.ElementAtOrDefault(doorIndex).OrNone()?.GetInChildren<Prop>() is { } door) tmpPathToDoor = door.Position;
    }

    /// <summary>To his own side of it; a door that he can't get to gives way to the next.</summary>
    private void MoveToDoor()
    {
        var before = tmpPathToDoor + Euler.Direction(tmpPathToDoor, Position) * BeforeTheDoor;
        if (NavQuery.Nearest(before, 1, out var step, NavQuery.Walkable) && MoveTo(step, 0.3f)) return;
        doorIndex++;
        FindDoor();
    }

    private void Patroling()
    {
        TurnSpeed = 4;
        if (patrolPoint is not { } point || !MoveTo(point, 1) || Vector3.Distance(Position, point) < AtThePoint) patrolPoint = FindPointForPatrol();
    }

    private Vector3? FindPointForPatrol()
    {
        for (int i = 0; i < PatrolDraws; i++)
        {
            var wanted = tmpPathToDoor with { Y = 0 } + new Vector3(Chance.Range(-Roams, Roams), 0, Chance.Range(-Roams, Roams));
            if (Vector3.Distance(wanted, tmpPathToDoor) is >= LeastFromDoor and <= MostFromDoor && wanted.Length() > LeastFromOrigin
                && NavQuery.Nearest(wanted, 0.5f, out var point, NavQuery.Walkable)) return point;
        }
        ChangeState(CharacterState.Idle);
        return null;
    }

    /// <summary>A search that finds no way costs much, so the guest doesn't search in each frame.</summary>
    private bool IsTimeToPlan()
    {
        if (GameTime.Now < nextPlan) return false;
        nextPlan = GameTime.Now + SecondsBetweenPlans;
        return true;
    }
}
