using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Hero;

/// <summary>Of what the player points at behind a door, the hero opens the door first.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>He often stands right beside a hatch. So much less of him then covers it.</summary>
    private const float DoorBesideHim = 0.45f;

    /// <summary>Behind one door there may be another.</summary>
    private const int MostDoors = 3;

    /// <summary>He stands at what is so near, and gets no nearer.</summary>
    private const float AtHisFeet = 0.6f;

    private const float MostSecondsToADoor = 8, SecondsToOpenADoor = 1, SecondsBetweenLooks = 0.1f;

    private readonly NavPath wayToDoor = new();
    private Routine? wayThroughDoor;

    private bool HasWayTo(Vector3 ground) => NavQuery.Find(Position, ground, wayToDoor, navAgent.Areas);

    /// <summary>Somebody whom he sees, but can't strike before a door has opened, or before he has come nearer.</summary>
    private BaseCharacterController? EnemyOutOfReach(Pointing pointing) => LocationSettings.Instance!.EnemyBaseControllers.FindAll(enemy =>
        enemy is { IsDead: false } && EnemyTag.Contains(enemy.Object.Tag) && Vector3.Distance(enemy.Position, Position) <= Pointing.InSight
        && IsMeant(enemy, pointing)).MinBy(enemy => pointing.Away(enemy));

    private bool GoThroughDoor(InteractionObject thing) =>
        GoThroughDoor(thing, Reach.EdgeAbove(thing) ?? thing.Position, () => thing.CanInteract && Reach.HasWayTo(thing), () =>
        {
            if (!AutoFlag) UseNow(thing); // or else he looks round again
        });

    /// <returns>Whether he is on his way: to the door that leads there, or else as near as he can get.</returns>
    private bool GoThroughDoor(Component aim, Vector3 place, Func<bool> isInReach, Action act)
    {
        if (DoorTo(place) is not { } door) return false;
        wayThroughDoor = StartRoutine(ActBehindDoor(aim, place, door, isInReach, act));
        return true;
    }

    /// <summary>The next door on the way there, or else the place from which he gets no nearer. None if he stands at it.</summary>
    private Vector3? DoorTo(Vector3 place)
    {
        var door = PointerHandler.FindWay(Position, place, wayToDoor);
        if (wayToDoor.Corners.Count == 0) return null;
        if (wayToDoor.Status != NavPathStatus.Complete) door = wayToDoor.Corners[^1].Position;
        return Vector3.Distance(door, Position) < AtHisFeet ? null : door;
    }

    /// <summary>A door of the house opens only to whoever stands at it, and only then does a way lead on.</summary>
    private IEnumerator<Wait> ActBehindDoor(Component aim, Vector3 place, Vector3 door, Func<bool> isInReach, Action act)
    {
        if (!movementController.MoveTo(door, Reach.PreciseStop)) yield break;
        int doors = 1;
        double latest = GameTime.Now + MostSecondsToADoor;
        while (GameTime.Now < latest && !movementController.IsSteered && !IsAttacking && State is CharacterState.Idle or CharacterState.Moving)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (aim == null) yield break;
            if (isInReach())
            {
                act();
                yield break;
            }
            if (State != CharacterState.Idle) continue;
            if (DoorTo(place) is not { } next)
            {
                latest = Math.Min(latest, GameTime.Now + SecondsToOpenADoor);
                continue;
            }
            if (doors++ == MostDoors || !movementController.MoveTo(next, Reach.PreciseStop)) yield break;
            latest = GameTime.Now + MostSecondsToADoor;
        }
    }
}
