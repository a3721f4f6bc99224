using Kestrin.General;
using Kestrin.Holdfast;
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

    /// <summary>What else gets him up, for a hero who has none of that: better medicine, from the plainest.</summary>
    public List<QuestDealItemBase>[] BetterRemedies = [];

    /// <summary>Terms: what he says once his quest is over.</summary>
    public List<string> noTasksDialogueItems = [];

    public NPC_FollowerInteractable()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        IgnoreAuto = true;
    }

    /// <summary>In a fight the hero helps him up, and doesn't look through his things. A dog has none.</summary>
    public override bool CanInteract
    {
        get => base.CanInteract && (IsErrand || characterController is { isDied: true } or { FollowerState: FollowerControlState.QuestControl }
            || characterController.CanUseItems && !PlayerMainCharacterController.HasHunters);
        set => base.CanInteract = value;
    }

    public override bool CanBeHelpedUp =>
        characterController is { isDied: true, DeathState: FollowerDeathState.Injured } && (Remedy(withPocket: false) ?? Remedy(withPocket: true)) != null;

    /// <summary>Whoever has nothing to say for a quest is given a weapon, and told to wait or to come along.</summary>
    protected internal override string Verb => characterController switch
    {
        { isDied: true } => "Verb/HelpUp",
        { FollowerState: FollowerControlState.General } => "Verb/Equip",
        _ => "Verb/TalkTo",
    };

    protected override void Used()
    {
        var follower = characterController;
        if (follower is { IsDead: true, isReanimating: false }) HelpUp(follower);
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

    private void HelpUp(FollowerCharacterController follower)
    {
        var remedy = Remedy(withPocket: false);
        if (remedy == null && (remedy = Remedy(withPocket: true)) != null)
            QuestItems.TakeOutOfPocket(remedy.Select(static wanted => new ItemSet((ItemName)wanted.item.ID, wanted.amount)));
        NpcUIController.Instance?.ShowNpcDealPopup(follower.npcID, "", remedy ?? ReanimateItemsList, 0);
    }

    /// <summary>The first that the hero has with him.</summary>
    private List<QuestDealItemBase>? Remedy(bool withPocket)
    {
        if (Has(ReanimateItemsList, withPocket)) return ReanimateItemsList;
        foreach (var remedy in BetterRemedies) if (Has(remedy, withPocket)) return remedy;
        return null;
    }

    private static bool Has(List<QuestDealItemBase> items, bool withPocket)
    {
        var pocketed = withPocket ? InventoryManager.GetCurrentSkillbarItem() : null;
        foreach (var wanted in items)
        {
            uint count = InventoryManager.GetItemCount(wanted.item.ID) + (pocketed?.ID == wanted.item.ID ? pocketed.currentStackSize : 0);
            if (count < wanted.amount) return false;
        }
        return true;
    }

    private void TellQuest(FollowerCharacterController follower)
    {
        int? talks = QuestAlertUI.Instance?.Talks;
        DoActionsOnApplyInteraction();
        QuestBus.Send(this, NpcEvents.NPC_PLAYER_INTERACTED, follower.npcID);
        if (QuestAlertUI.Instance?.Talks == talks && follower.quest?.State != QuestState.Active) QuestHelper.MakeSmallTalk(noTasksDialogueItems);
    }
}
