/*
 * Carries out the orders that quests send to one follower, picked out by his npcID. Heard passes
 * each message to Obey and then saves. FollowerState tells whether he acts on his own or under a
 * quest; orders to walk or patrol hand him to the quest first. The order that set him going stays
 * in latestCommandMessage until he arrives or another order replaces or clears it, and a delayed
 * retry compares itself with it to see whether it still counts.
 */
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Characters;

/// <summary>What quests tell a companion to do.</summary>
public sealed partial class FollowerCharacterController : IQuestListener
{
    private const float AtPoint = 0.5f;

    /// <summary>
    /// Obey gets from the bus only what is listed here, so a new case needs its name added.
    /// SAVE_NPC_DATA has no case of its own: the Save in Heard does its work.
    /// </summary>
    private static readonly string[] commands =
    [
        SET_NPC_CONTROL_STATE_GENERAL, SET_NPC_CONTROL_STATE_QUESTPACKAGE, CLEAR_SAVE_NPC_DATA, SAVE_NPC_DATA, GET_NPC_STATE, DESTROY_NPC,
            DESPAWN_NPC,
        SET_NPC_DEAD, SET_EXCLAMATION_SIGN, SET_NPC_INTERACTABLE, SET_NPC_FOLLOW_MAIN_CHARACTER, SET_NPC_MOVE_TO_POINT, SET_NPC_TELEPORT_TO_POINT,
        SET_NPC_PATROLL, SET_NPC_STOP, SET_NPC_TARGETABLE, SET_DEATH_STATE, SET_RAGDOLL_ENABLED,
    ];

    /// <summary>The last command that set him going; it is given again when he is restored.</summary>
    private QuestMessage? latestCommandMessage;
    private SceneObject? Movement_Run_TargetPoint;
    private int patrolStartingPoint;
    private bool TargetableFromMessage, isCanInteract = true;

    public void Heard(QuestMessage message)
    {
        if (message.Parameter != npcID) return;
        Obey(message);
        Save();
    }

    private void SubscribeToMessages()
    {
        // Leaving first keeps a repeated call from adding to the earlier subscriptions.
        QuestBus.Leave(this);
        foreach (string command in commands) QuestBus.Listen(this, command, npcID);
    }

    private void Obey(QuestMessage command)
    {
        // Cases with a Whole() condition are skipped when the message carries no whole number, so
        // such a message changes nothing.
        switch (command.Name)
        {
            case SET_NPC_CONTROL_STATE_GENERAL:
                latestCommandMessage = null;
                FollowerState = FollowerControlState.General;
                break;
            case SET_NPC_CONTROL_STATE_QUESTPACKAGE:
                latestCommandMessage = null;
                if (FollowerState != FollowerControlState.QuestControl) HandToQuest();
                break;
            case SET_NPC_FOLLOW_MAIN_CHARACTER:
                latestCommandMessage = command;
                FollowerState = FollowerControlState.General;
                if (!IsDead) movementController.Stop(); // an errand ends here, and is not reported
                StartFollowMainCharacter();
                break;
            case SET_NPC_STOP:
                latestCommandMessage = null;
                // Under quest control only the remembered order is dropped.
                if (FollowerState == FollowerControlState.General) StopFollowMainCharacter();
                break;
            case SET_NPC_MOVE_TO_POINT: GoToPoint(command); break;
            case SET_NPC_PATROLL: Patrol(command); break;
            case SET_NPC_TELEPORT_TO_POINT:
                latestCommandMessage = null;
                if (command.Point() is { } point) movementController.TeleportTo(point.Position);
                break;
            case SET_NPC_TARGETABLE when command.Whole() is { } value:
                TargetableFromMessage = value != 0;
                if (TargetableFromMessage) EnableAsTarget();
                else DisableAsTarget();
                break;
            case SET_DEATH_STATE when command.Whole() is { } value:
                DeathState = value != 0 ? FollowerDeathState.Injured : FollowerDeathState.Dead;
                break;
            case SET_RAGDOLL_ENABLED when command.Whole() is { } value: UseRagdollOnDeath = value != 0; break;
            case SET_EXCLAMATION_SIGN when command.Whole() is { } value: ExclamationSignObject?.SetActive(value != 0); break;
            case SET_NPC_INTERACTABLE when command.Whole() is { } value: SetInteractable(value != 0); break;
            case SET_NPC_DEAD:
                latestCommandMessage = null;
                Die();
                break;
            case GET_NPC_STATE:
                if (isDied) ReportDeath();
                else Report(NPC_ALIVE);
                // Sent for the living and the dead alike, after the report of which he is.
                Report(NPC_INSTANCE);
                break;
            case DESPAWN_NPC when command.Whole() is { } delay:
                isDespawned = true;
                Object.Destroy(delay);
                break;
            // Unlike DESPAWN_NPC, this calls Remove before the object goes; CLEAR_SAVE_NPC_DATA
            // calls Remove and leaves the object in place.
            case DESTROY_NPC when command.Whole() is { } delay:
                Remove();
                Object.Destroy(delay);
                break;
            case CLEAR_SAVE_NPC_DATA: Remove(); break;
        }
    }

    private void HandToQuest()
    {
        StopFollowMainCharacter();
        // Set last, so that it holds whatever StopFollowMainCharacter does to the state.
        FollowerState = FollowerControlState.QuestControl;
    }

    private void SetInteractable(bool value)
    {
        // Kept in a field as well, because there may be no interactable yet to take the value.
        isCanInteract = value;
        tmpFollowerInteractable?.CanInteract = value;
    }

    private void GoToPoint(QuestMessage command)
    {
        latestCommandMessage = command;
        HandToQuest();
        Movement_Run_TargetPoint = command.Point();
        // The order stays remembered even if its point is missing or he is dead.
        if (Movement_Run_TargetPoint is not { } point || IsDead) return;
        if (movementController.MoveTo(point.Position, AtPoint)) movementController.OnDestinationReached += OnMovementToDestinationReached;
        else After(0, () => ArriveWithoutWalk(command, point));
    }

    /// <summary>Tries the way once more, and otherwise puts the follower there: the quest waits for his arrival.</summary>
    private void ArriveWithoutWalk(QuestMessage command, SceneObject point)
    {
        // Compares the message object itself, so a newer order, even one with the same content,
        // makes this retry lapse. The point may also have gone in the meantime.
        if (!ReferenceEquals(latestCommandMessage, command) || IsDead || point == null) return;
        if (movementController.MoveTo(point.Position, AtPoint)) movementController.OnDestinationReached += OnMovementToDestinationReached;
        else if (Vector3.Distance(Position, point.Position) < AtPoint || movementController.TeleportTo(point.Position))
            OnMovementToDestinationReached();
    }

    private void OnMovementToDestinationReached()
    {
        // Each walk reports once. After a teleport no handler was added, and removing it then does
        // nothing.
        movementController.OnDestinationReached -= OnMovementToDestinationReached;
        // Cleared and saved before the message goes out, so that a new order given in answer to it
        // is not wiped here.
        latestCommandMessage = null;
        Save();
        // For an npcID "guard" and a point "Gate" the text ends in ":guard:Gate"; if the point no
        // longer exists, it ends in ":guard".
        QuestBus.Send(this, Movement_Run_TargetPoint == null
            ? $"{MOVEMENT_REACH_POINT}:{npcID}" : $"{MOVEMENT_REACH_POINT}:{npcID}:{Movement_Run_TargetPoint.Name}");
    }

    /// <summary>Without any point that exists he stands still.</summary>
    private void Patrol(QuestMessage command)
    {
        latestCommandMessage = command;
        HandToQuest();
        // Zero means not yet chosen; a start that is already set is kept over the one in the
        // order.
        if (patrolStartingPoint == 0) patrolStartingPoint = PatrolStart(command);
        List<Vector3> points = [.. PatrolNames(command).Select(name => World.FindObject(name)).OfType<SceneObject>().Select(point => point.Position)];
        // Names without an object drop out, so the start counts only points that were found: with
        // three names and one missing, a start of 2 falls back to 0.
        if (patrolStartingPoint >= points.Count) patrolStartingPoint = 0;
        // If he already stands at the start, he heads for the next point, and from the last one
        // back to the first. The count is tested first, so an empty list is never indexed.
        if (points.Count > 1 && Vector3.Distance(Position, points[patrolStartingPoint]) < AtPoint)
            patrolStartingPoint = (patrolStartingPoint + 1) % points.Count;
        movementController.StartPatrol(points, patrolStartingPoint);
    }

    /// <summary>
    /// A single string is not a sequence of strings, so it gives no names.
    /// </summary>
    private static List<string> PatrolNames(QuestMessage command) => command.Value is IEnumerable<string> names ? [.. names] : [];

    /// <summary>
    /// The start is the second value: 2 stays 2, -1 becomes 0, and a missing value or one that is
    /// not an int gives 0.
    /// </summary>
    private static int PatrolStart(QuestMessage command) => command.Values is [_, int start, ..] ? Math.Max(start, 0) : 0;
}
