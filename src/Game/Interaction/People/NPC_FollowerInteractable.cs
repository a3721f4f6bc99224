using Kestrin.General;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;
using static Tavrel.Game.Characters.FollowerCharacterController;

namespace Tavrel.Game.Interaction;

/// <summary>Using a follower opens his window, helps him up, or tells the quest that has him in hand.</summary>
public sealed class NPC_FollowerInteractable : InteractionObject
{
    public Trigger? NPCWindowTrigger;
    public FollowerCharacterController characterController = null!;

    /// <summary>What it takes to get him back on his feet.</summary>
    public List<QuestDealItemBase> ReanimateItemsList = [];

    /// <summary>Terms: what he says once his quest is over.</summary>
    public List<string> noTasksDialogueItems = [];

    public NPC_FollowerInteractable()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        IgnoreAuto = true;
    }

    /// <summary>In a fight the hero helps him up, and doesn't look through his things.</summary>
    public override bool CanInteract
    {
        get => base.CanInteract && (IsErrand || characterController is { isDied: true } or { FollowerState: FollowerControlState.QuestControl }
            || PlayerMainCharacterController.Instance is not { HuntingEnemiesCount: > 0 });
        set => base.CanInteract = value;
    }

    protected internal override string Verb => characterController is { isDied: true } ? "Verb/HelpUp" : "Verb/TalkTo";

    protected override void Used()
    {
        var follower = characterController;
        if (follower is { IsDead: true, isReanimating: false }) NpcUIController.Instance?.ShowNpcDealPopup(follower.npcID, "", ReanimateItemsList, 0);
        else if (follower.FollowerState == FollowerControlState.QuestControl) TellQuest(follower);
        else if (follower is { IsDead: false, CanUseItems: true }) NPCWindowTrigger?.Use();
    }

    public void DisableInteraction()
    {
        characterController.StopFollowMainCharacter();
        CanInteract = false;
    }

    protected override void Created()
    {
        Object.Tag = "Bench";
        NPCWindowTrigger = Object.Get<Trigger>();
        Object.GetInChildren<TriggerRangeHandler>()?.UseRange = MaximumInteractionDistance + 0.25f;
        characterController ??= Object.GetInParent<FollowerCharacterController>()!;
    }

    protected override void Started()
    {
        base.Started();
        ObjectName = "NPCs/" + characterController.localizationNameKey;
    }

    private void TellQuest(FollowerCharacterController follower)
    {
        int? talks = QuestAlertUI.Instance?.Talks;
        DoActionsOnApplyInteraction();
        QuestBus.Send(this, NpcEvents.NPC_PLAYER_INTERACTED, follower.npcID);
        if (QuestAlertUI.Instance?.Talks == talks && follower.quest?.State != QuestState.Active && noTasksDialogueItems.Count > 0) QuestHelper.ShowAllert(Chance.Of(noTasksDialogueItems));
    }
}
