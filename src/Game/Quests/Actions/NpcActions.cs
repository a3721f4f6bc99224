using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using static Tavrel.Game.Characters.FollowerCharacterController;

namespace Tavrel.Game.Quests;

/// <summary>Brings a follower. Without a location he is only put there, and belongs to no quest.</summary>
public sealed class InstantiateResourceNpcQuestAction(string resourcePath, string locationTransform, string npc_ID, string npc_LocalizationNameKey)
    : InstantiateQuestAction(resourcePath, locationTransform)
{
    public int npc_StartHealth = 150;
    public FollowerDeathState npc_DeathState = FollowerDeathState.Injured;
    public bool npc_UseRagdoll = true, savePosition;
    public string[] noQuestMessages = [];

    protected override bool SnapsToLocation => false;

    protected override void Configure(SceneObject made, bool hasLocation)
    {
        if (!hasLocation) return;
        made.Get<FollowerCharacterController>()?.SetQuestReference(
            Quest, npc_ID, npc_LocalizationNameKey, npc_StartHealth, npc_DeathState, npc_UseRagdoll, savePosition, noQuestMessages);
    }
}

/// <summary>Brings what holds a follower in a pose. Without a location it is only put there, and holds nobody.</summary>
public sealed class InstantiateResourceNpcStateDecoratorAction(
    string resourcePath, string locationTransform, string decorator_ID, string decorated_Npc_ID, string decorator_Action)
    : InstantiateQuestAction(resourcePath, locationTransform)
{
    protected override bool SnapsToLocation => false;

    protected override void Configure(SceneObject made, bool hasLocation)
    {
        if (hasLocation) made.Get<NpcStateDecorator>()?.SetQuestReference(Quest, decorator_ID, decorated_Npc_ID, decorator_Action);
    }
}

/// <summary>Sends a follower round these points.</summary>
public sealed class SetNpcPatrollingQuestAction(string npc_ID, params string[] patrolPointsList) : QuestAction
{
    public override void Execute() => QuestBus.Send(this, NpcEvents.SET_NPC_PATROLL, npc_ID, patrolPointsList.ToList(), 0);
}

/// <summary>Gives somebody of the scene his points to walk round.</summary>
public sealed class SetNpcPatrolPointsQuestAction(string npc, bool startPatrolling, params string[] points) : QuestAction
{
    public override void Execute() => Quest_NpcController.SetPatrolPointsExecuteAction(Quest.Id, npc, startPatrolling, points);
}

/// <param name="popupTitle">A term.</param>
public sealed class ShowNpcDealPopupQuestAction(string popupTitle, int dealID, params ItemSet[] questDealItemBase) : QuestAction
{
    public override void Execute() => NpcUIController.Instance?.ShowNpcDealPopup(
        Quest.Id, popupTitle, questDealItemBase.Select(set => new QuestDealItemBase(ItemManager.database[set.item], set.amount)), dealID);
}
