/*
 * Shows the running tasks and offers new errands, leaving the changes of state to QuestOld.
 * QuestList.Open records whether the raider is being spoken to, refreshes what has been found and
 * only then builds the rows. That flag decides whether his tasks can be completed and is passed on
 * when one is skipped. QuestTask holds a single offered errand until the player agrees.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Raids;

/// <summary>The list of the older tasks. Items can only be handed to whoever has asked for them, in person.</summary>
public sealed class QuestList : BasePopup
{
    public const string Template = "UI/OlderTasks/List";

    /// <summary>Rebuilds the rows.</summary>
    public Action ShowQuestList = null!;

    public bool flagDialogueWithRaider { get; private set; }

    private static QuestOld Tasks => QuestOld.Instance!;

    public static void Open(bool withRaider)
    {
        if (OfferController.Open(Template)?.Need<QuestList>() is not { } list) return;
        list.flagDialogueWithRaider = withRaider;
        Tasks.CheckItems();
        list.ShowQuestList();
    }

    /// <summary>Such as "6d 05h". A deadline that was stored while the clock was ahead is pulled back.</summary>
    public static string TimeLeft(OlderTask task)
    {
        var now = TrustedClock.UtcNow;
        // A deadline more than seven days off can't come from AgreeQuest under the present clock,
        // so it becomes 3.5 days from now. The divisor is 2.0 because integer division would give
        // 3.
        if (task.Deadline > now.AddDays(QuestOld.questDayes)) task.Deadline = now.AddDays(QuestOld.questDayes / 2.0);
        return task.Deadline - now is { Ticks: > 0 } left ? $"{left.Days}d {left.Hours:00}h" : "";
    }

    /// <summary>
    /// A raider's task needs the conversation and the full count; an errand follows the rules of
    /// CanHandOver.
    /// </summary>
    public bool CanComplete(OlderTask task) => task.IsRaiders ? flagDialogueWithRaider && task.Have >= task.count : QuestOld.CanHandOver(task);

    public void Complete(OlderTask task)
    {
        if (!CanComplete(task)) return;
        if (task.IsRaiders) Tasks.RaiderQuestFinish(task, flagDialogueWithRaider: true);
        else Tasks.QuestFinish(task);
        ShowQuestList();
    }

    public void Skip(OlderTask task)
    {
        // With too little gold RaiderQuestSkip opens the store, so the list closes first.
        if (GameManager.Instance?.gold < task.price) OnClose();
        Tasks.RaiderQuestSkip(task, flagDialogueWithRaider);
        ShowQuestList();
    }

    public void RaidersQuestsReject()
    {
        Tasks.RaidersQuestsReject();
        OnClose();
    }
}

/// <summary>Jill's offer of an errand.</summary>
public sealed class QuestTask : BasePopup
{
    public const string Template = "UI/OlderTasks/Offer";

    private OlderTask task = null!;

    public Label description = null!;
    public Slot icon = null!;

    public static void Open(OlderTask task)
    {
        if (OfferController.Open(Template)?.Need<QuestTask>() is not { } offer) return;
        offer.task = task;
        offer.description.Text = $"{task.Fill(task.message)}\n\n{task.Fill("Quest_Popup/TaskConclusion")}\n"
            + Translations.Format("Quest_Popup/Terms");
        offer.icon.Item = task.Item!.Face();
    }

    public void OnAgreeQuest()
    {
        if (IsOpen) QuestOld.Instance?.AgreeQuest(task);
        OnClose();
    }
}

/// <summary>For a developer's button.</summary>
public static class ClearQuestsRaidersBtn
{
    public static void Clear() => QuestOld.Instance?.ClearQuestsRaiders();
}
