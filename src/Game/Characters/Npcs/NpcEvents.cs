namespace Tavrel.Game.Characters;

/// <summary>The names of the messages by which quests steer people, and of their answers. The parameter is the id or name of who is meant.</summary>
public static class NpcEvents
{
    // ---- Commands to a follower ----

    public const string SET_NPC_CONTROL_STATE_QUESTPACKAGE = "CONTROL_STATE_QUESTPACKAGE", SET_NPC_CONTROL_STATE_GENERAL = "CONTROL_STATE_GENERAL",
        SET_NPC_TARGETABLE = "SET_TARGETABLE", SET_DEATH_STATE = "SET_DEATH_STATE", SET_RAGDOLL_ENABLED = "SET_RAGDOLL_ENABLED",
        SET_EXCLAMATION_SIGN = "SET_EXCLAMATION_SIGN", SET_NPC_INTERACTABLE = "SET_INTERACTABLE",
        SET_NPC_FOLLOW_MAIN_CHARACTER = "FOLLOW_MAIN_CHARACTER", SET_NPC_MOVE_TO_POINT = "MOVE_TO_POINT",
        SET_NPC_TELEPORT_TO_POINT = "TELEPORT_TO_POINT", SET_NPC_PATROLL = "SET_PATROLLING", SET_NPC_STOP = "STOP", GET_NPC_STATE = "GET_STATE",
        SET_NPC_DEAD = "SET_NPC_DEAD", SET_NPC_REANIMATE = "REANIMATE", DESPAWN_NPC = "DESPAWN_NPC";

    // ---- Commands to a follower or a quest NPC ----

    public const string DESTROY_NPC = "DESTROY_NPC", SAVE_NPC_DATA = "SAVE_NPC_DATA", CLEAR_SAVE_NPC_DATA = "CLEAR_SAVE_NPC_DATA";

    // ---- Commands to a quest NPC ----

    public const string DIE_NPC = "DIE_NPC", LYING = "LYING", MOVEMENT_PATROLLING = "MOVEMENT_PATROLLING", MOVEMENT_STOP = "MOVEMENT_STOP",
        MOVEMENT_RUN_TO_POINT = "MOVEMENT_RUN_TO_POINT", MOVEMENT_WALK_TO_POINT = "MOVEMENT_WALK_TO_POINT",
        MOVEMENT_MOVE_TO_POINT = "MOVEMENT_MOVE_TO_POINT", MOVEMENT_CLEAR_PATROLLING_POINTS = "MOVEMENT_CLEAR_PATROLLING_POINTS",
        MOVEMENT_FOLLOW_FOR_MAIN_CHARACTER = "MOVEMENT_FOLLOW_FOR_MAIN_CHARACTER",
        BLOCK_INTERACTION = "NPC_BLOCK_INTERACTION", UNBLOCK_INTERACTION = "NPC_UNBLOCK_INTERACTION";

    // ---- What they report ----

    public const string NPC_ALIVE = "NPC_ALIVE", NPC_DIED = "NPC_DIED", NPC_INJURED = "NPC_INJURED", NPC_REANIMATED = "NPC_REANIMATED",
        NPC_REANIMATE_COMPLETED = "NPC_REANIMATE_COMPLETED", NPC_INSTANCE = "NPC_INSTANCE", NPC_REACHED_POINT = "NPC_REACHED_POINT",
        NPC_PLAYER_INTERACTED = "NPC_PLAYER_INTERACTED", MOVEMENT_REACH_POINT = "MOVEMENT_REACH_POINT";

    // ---- The decorator that holds a follower in a pose ----

    public const string SET_LYING = "SET_LYING", SET_STAND_TIED = "SET_STAND_TIED", SET_DECORATOR_DISABLED = "SET_DECORATOR_DISABLED",
        SET_DECORATOR_DESTROYED = "SET_DECORATOR_DESTROYED", SET_DECORATOR_STOP = "SET_DECORATOR_STOP",
        ON_DECORATOR_DISABLED = "ON_DECORATOR_DISABLED";

    // ---- Quest lines and popups ----

    public const string MESSAGE_LaunchQuestEssance = "LaunchQuestEssance", MESSAGE_ShowNpcDealPopup = "ShowNpcDealPopup",
        MESSAGE_ShowNpcTestPopup = "ShowNpcTestPopup", MESSAGE_ShowNpcPasswordPopup = "ShowNpcPasswordPopup",
        MESSAGE_NpcDealComplete = "NpcDealComplete", MESSAGE_NpcPasswordConfirm = "NpcPasswordConfirm";

    // ---- On the typed bus ----

    public const string START_INTERACTION = "START_INTERACTION", STOP_INTERACTION = "STOP_INTERACTION";

    /// <summary>With the name of a quest line, and whether its mark is shown.</summary>
    public const string TOGGLE_EXCLAMATION_NOTE = "TOGGLE_EXCLAMATION_NOTE";

    /// <summary>The commands to a follower that are offered to the authors of quests.</summary>
    public static string[] GetNpcCommands() =>
    [
        SET_NPC_CONTROL_STATE_QUESTPACKAGE, SET_NPC_CONTROL_STATE_GENERAL, SET_NPC_TARGETABLE, SET_NPC_FOLLOW_MAIN_CHARACTER, SET_NPC_MOVE_TO_POINT,
        SET_NPC_TELEPORT_TO_POINT, SET_NPC_PATROLL, SET_NPC_STOP, GET_NPC_STATE, SET_NPC_DEAD, SET_NPC_REANIMATE, DESTROY_NPC, SAVE_NPC_DATA,
        CLEAR_SAVE_NPC_DATA,
    ];
}
