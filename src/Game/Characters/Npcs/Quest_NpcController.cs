/*
 * Lets quest messages steer one person in a scene. While he is switched on he listens for a fixed
 * set of commands, and Heard turns those that carry his name into calls on his
 * NpcMovementController, his animator or his saved record. Where he goes and in what state is kept
 * by the movement controller; this class reads it back when it writes the record. At his start he
 * joins the record first and checks his quest afterwards, because leaving also removes the record.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Characters;

/// <summary>Somebody who belongs to a quest and obeys its messages. He doesn't fight, and the place remembers where he stands.</summary>
public sealed class Quest_NpcController : Component, IQuestListener, ISaveable
{
    /// <summary>
    /// SwitchedOn subscribes to these names, so a new case in Heard needs its entry here as well.
    /// </summary>
    private static readonly string[] commands =
    [
        LYING, DESTROY_NPC, DIE_NPC, SAVE_NPC_DATA, CLEAR_SAVE_NPC_DATA, MOVEMENT_RUN_TO_POINT, MOVEMENT_MOVE_TO_POINT, MOVEMENT_STOP,
        MOVEMENT_PATROLLING, MOVEMENT_FOLLOW_FOR_MAIN_CHARACTER,
    ];

    /// <summary>The parameter of the messages that are meant for him.</summary>
    public string npcName = "";
    public bool isDied;
    public int itemEqupNum;
    public List<SaveItem> lootItems = [];

    public Animator? anim;
    public NPC_InteractionObject? npcInteractionObject;
    public NpcMovementController npcMovement = null!;
    public LocationSavingObject? iSO;

    /// <summary>The person is only there while this quest is active. Empty: always.</summary>
    public string QuestID { get; set; } = "";

    /// <summary>The record that was read last.</summary>
    public NPC_questSO? npcSO { get; private set; }

    /// <summary>Gives more points to the NPC of that quest and name, wherever he stands.</summary>
    public static void SetPatrolPointsExecuteAction(string questID, string npcName, bool startPatrolling, IReadOnlyList<string> points)
    {
        foreach (var npc in World.FindAll<Quest_NpcController>())
            if (npc.IsActive) npc.SetPatrolPoints(questID, npcName, startPatrolling, points);
    }

    public void SetPatrolPoints(string questID, string npcName, bool startPatrolling, IReadOnlyList<string> points)
    {
        // Both the quest and the name must match, since the static method above offers the points
        // to every active NPC.
        if (questID != QuestID || npcName != this.npcName) return;
        // The points are appended to those he has, and names that the scene lacks are dropped.
        // Starting the patrol replaces one that is already running.
        npcMovement.SetPatrolPoints(points);
        if (startPatrolling) npcMovement.Patrolling(0);
    }

    public void Heard(QuestMessage message)
    {
        if (message.Parameter != npcName) return;
        // A value that can't be read makes its pattern fail, so the command does nothing: DIE_NPC
        // with "soon" is logged and he lives on.
        switch (message.Name)
        {
            case LYING when message.Whole() is { } state: OnLyingNpc(state); break;
            case DESTROY_NPC when message.Whole() is { } delay: OnDestroyNPC(delay); break;
            case DIE_NPC when message.Whole() is { } delay: OnDieNPC(delay); break;
            case SAVE_NPC_DATA: Save(); break;
            case CLEAR_SAVE_NPC_DATA: Remove(); break;
            case MOVEMENT_RUN_TO_POINT when message.Point() is { } point: npcMovement.RunToPoint(point); break;
            case MOVEMENT_MOVE_TO_POINT when message.Point() is { } point: npcMovement.MoveToPoint(point); break;
            case MOVEMENT_PATROLLING when message.Real() is { } delay: npcMovement.Patrolling(delay); break;
            case MOVEMENT_FOLLOW_FOR_MAIN_CHARACTER: npcMovement.FollowForMainCharacter(); break;
            case MOVEMENT_STOP: npcMovement.Stop(); break;
        }
    }

    public void OnLyingNpc(int state) => npcMovement.SetLaying(state != 0);

    public void OnDestroyNPC(int delay) => After(delay, Leave);

    public void OnDieNPC(int delay) => After(delay, () =>
    {
        // Stopping sets the state to Idle, which also ends a patrol loop at its next step;
        // otherwise it could send the body off again.
        npcMovement.Stop();
        anim?.SetTrigger("Die");
        npcInteractionObject.OrNone()?.Close();
    });

    public void Save() => iSO?.SetSavedState(CreateSaveState());

    public void Remove() => iSO?.RemoveSavedState();

    public string CreateSaveState() => JsonHelper.WriteRecord(new NPC_questSO
    {
        ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", position = Position, rotation = Object.Rotation, lootItems = lootItems,
        itemEqupNum = itemEqupNum, isDied = isDied, movmentState = npcMovement.CurrMovmentState,
        movementTarget = npcMovement.targetPoint.OrNone()?.Name ?? "",
    });

    /// <summary>Only the place is taken from the record. If the entry was cleared, the person stays where the scene has put him.</summary>
    public void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson)) return;
        npcSO = JsonHelper.ReadRecord<NPC_questSO>(dataJson);
        iSO?.ID = npcSO.ID;
        npcSO.Place(Object);
        // The agent is moved to the same spot as the object, so that both agree on where he
        // stands.
        Object.Get<NavAgent>()?.Warp(npcSO.position);
    }

    protected override void Created()
    {
        npcInteractionObject = Object.Get<NPC_InteractionObject>();
        npcMovement = Object.Need<NpcMovementController>();
        iSO = Object.Get<LocationSavingObject>();
        anim = Object.Get<Animator>();
    }

    protected override void SwitchedOn()
    {
        foreach (string command in commands) QuestBus.Listen(this, command);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        // This has to come before the quest check: Leave removes the record, and joining
        // afterwards could write it anew.
        iSO?.DoFirstInit(this);
        // Without a journal he stays. A quest that the journal doesn't find gives null, which
        // isn't Active either, so he leaves.
        if (QuestID.Length > 0 && QuestJournal.Instance is { } journal && journal.FindQuest(QuestID)?.State != QuestState.Active) Leave();
    }

    private void Leave()
    {
        // Destroying the object alone would leave his record behind in the place.
        Remove();
        Object.Destroy();
    }
}
