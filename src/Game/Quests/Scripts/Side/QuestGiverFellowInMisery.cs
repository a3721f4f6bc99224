/*
 * Lets the hero talk to the stranger and tells the quest system which wanted items he has at hand.
 * The interaction finds the quest giver on its own object and drives it: Talk opens the dialogue
 * only while none of the giver's quests is active, then CheckQuestConditions sends its messages.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>The wounded stranger. While his quest runs he offers no other, and only looks at what the hero has brought.</summary>
public sealed class QuestGiverFellowInMisery : QuestGiver
{
    private const string LastQuest = "Side_1_SomeoneElse";

    private static readonly (string Parameter, ItemSet[] Items)[] gifts =
    [
        ("FirstAidKit", [ItemName.Heal_FirstAidKit]), ("WithWater", [ItemName.Food_WaterBottle]),
        ("BandagesAndBamboo", [ItemName.Heal_Bandages, ItemName.Resources_Bamboo]),
    ];

    public void Talk()
    {
        if (!QuestIds.Exists(QuestUtilities.IsQuestActive)) StartDialogueWithPlayer();
    }

    public void CheckQuestConditions()
    {
        // The sets are tested independently, so one use can send several messages, and a later use
        // sends them again while the items are still at hand.
        foreach (var (parameter, items) in gifts)
            if (QuestItems.AreAtHand(items)) QuestBus.Send(this, "HeroGoneToFellowInMisery:" + parameter);
    }

    protected override void Started() => After(0, () =>
    {
        // The changed pose needs both: this giver lists the last quest, and that quest has
        // succeeded.
        if (!QuestIds.Contains(LastQuest) || !QuestUtilities.IsQuestSuccessful(LastQuest)) return;
        if (Object.GetInChildren<Animator>() is not { } animator) return;
        animator.SetBool("FindAlcohol", true);
        animator.Play("Idle_Hero_01");
    });
}

public sealed class FellowInMiseryInteraction : InteractionObject
{
    public TriggerRangeHandler? qRangeHandler;

    public FellowInMiseryInteraction()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        ObjectVerb = "Verb/TalkTo";
    }

    protected override void Used()
    {
        if (Object.Get<QuestGiverFellowInMisery>() is not { } questGiver) return;
        // Read before Talk, so that a quest which the talk may start doesn't set off the reminder
        // within the same use.
        bool isHelped = questGiver.QuestIds.Exists(QuestUtilities.IsQuestActive);
        questGiver.Talk();
        if (isHelped) DoActionsOnApplyInteraction(); // the hero says what he lacks
        questGiver.CheckQuestConditions();
    }

    /// <summary>
    /// A quarter beyond the reach of the interaction: a distance of 4 gives a range of 5.
    /// </summary>
    protected override void Created() => qRangeHandler?.UseRange = MaximumInteractionDistance * 1.25f;
}
