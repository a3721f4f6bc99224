using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>Somebody whom the hero can talk to. What is said is up to the <see cref="NpcTalk"/> beside it.</summary>
public sealed class NPC_InteractionObject : InteractionObject
{
    /// <summary>The last press came when he could answer.</summary>
    private bool isHeard;

    /// <summary>The hero has had a talk with him on this visit.</summary>
    private bool hasSpoken;

    public TriggerRangeHandler? qRangeHandler;

    public NPC_InteractionObject()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        ObjectVerb = "Verb/TalkTo";
        IgnoreAuto = true;
        MaximumInteractionDistance = 2;
    }

    /// <summary>A quest has blocked him, or he is dead: the end of a talk doesn't make him usable.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>A talk with him is just ending. Until it has, no other begins.</summary>
    public bool IsTakingLeave { get; set; }

    public override bool CanInteract
    {
        get => base.CanInteract && !IsTakingLeave;
        set => base.CanInteract = value;
    }

    public override bool IsSpent => hasSpoken && !HasNews && !IsErrand;

    public void Close()
    {
        IsClosed = true;
        CanInteract = false;
    }

    public void Open()
    {
        IsClosed = false;
        CanInteract = true;
    }

    /// <summary>
    /// Whoever presses once more before he hears the answer has asked once, unless enemies kept him from hearing any. Whoever is attacked on the way there hears
    /// it after the fight.
    /// </summary>
    protected override void Used()
    {
        if (isHeard && QuestAlertUI.Instance is { HasAnAnswer: true }) return;
        isHeard = PlayerMainCharacterController.Instance is not { IsPressed: true };
        hasSpoken = isHeard;
        if (QuestAlertUI.Instance is { Attention.IsHeldUp: false } words) words.ExpectAnswer();
        DoActionsOnApplyInteraction();
    }

    protected override void Created() => qRangeHandler?.UseRange = MaximumInteractionDistance * 1.25f;

    /// <summary>Registers the person again, who may have been switched off before his start.</summary>
    protected override void SwitchedOn() => Register();
}
