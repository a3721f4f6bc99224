/*
 * Reactions to a completed use that send quest messages, start quests or switch objects off. The
 * work sits in SendMessageOnApplyInteraction.OnApply and in the static helpers Start and
 * SwitchOff, and BaseEventOnApplyInteraction chains these three. The step reactions differ only in
 * the message they hand to QuestStepReaction.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>Tells the quests.</summary>
public class SendMessageOnApplyInteraction : EventOnApplyInteraction
{
    public string[] sendMessages = [];

    public override void OnApply()
    {
        // Messages go out in the order of the array; an empty entry is skipped and doesn't end the
        // loop.
        foreach (string message in sendMessages)
            if (message.Length > 0) QuestBus.Send(this, message);
    }
}

public sealed class DeactiveObjectOnApplyInteraction : EventOnApplyInteraction
{
    public SceneObject?[] deactiveObjects = [];

    public override void OnApply() => SwitchOff(deactiveObjects);

    internal static void SwitchOff(SceneObject?[] things)
    {
        // A slot left empty is passed over, and the rest are still switched off.
        foreach (var thing in things) thing.OrNone()?.SetActive(false);
    }
}

public sealed class QuestStartOnApplyInteraction : EventOnApplyInteraction
{
    /// <summary>The ids of the quests.</summary>
    public string[] questsStart = [];

    public override void OnApply() => Start(questsStart);

    internal static void Start(string[] quests)
    {
        // The check matters because BaseEventOnApplyInteraction calls this even with no quests,
        // and then no answer may be expected.
        if (quests.Length > 0) QuestAlertUI.Instance?.ExpectAnswer(); // whoever picks up a letter reads it now
        foreach (string id in quests) MiniQuestsController.Instance?.AddQuest(id);
    }
}

/// <summary>Starts quests, tells the quests, then switches things off.</summary>
public class BaseEventOnApplyInteraction : SendMessageOnApplyInteraction
{
    public string[] questsStart = [];
    public SceneObject?[] deactiveObjects = [];

    public override void OnApply()
    {
        QuestStartOnApplyInteraction.Start(questsStart);
        base.OnApply();
        // Comes last because the list may hold the very object this component sits on, and the
        // quests and messages should be through before that goes off.
        DeactiveObjectOnApplyInteraction.SwitchOff(deactiveObjects);
    }
}

/// <summary>Always sends the same: the step of one quest.</summary>
public abstract class QuestStepReaction(string message) : EventOnApplyInteraction
{
    public override void OnApply() => QuestBus.Send(this, message);
}

public sealed class DroneHunt1OnApplyInteraction() : QuestStepReaction("ScrewdriverUsed");

public sealed class DroneHunt2OnApplyInteraction() : QuestStepReaction("DroneRepaired");

public sealed class DroneHunt3OnApplyInteraction() : QuestStepReaction("DroneBroken");

public sealed class RepairReactorInteraction() : QuestStepReaction("ReactorRepaired");

public sealed class ToTheBottomOnApplayInteraction() : QuestStepReaction("ToTheBottom:StartPump");

public sealed class ToTheBottomOnApplayInteraction_2() : QuestStepReaction("ToTheBottom:Done")
{
    public override void OnApply()
    {
        base.OnApply();
        // Set after the message, so whatever handles it during Send still reads the old step.
        PlayerPrefsExtend.SetInt(ToTheBottomHelper.StepKey, 0);
    }
}
