using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>
/// Says once of each task that its time is running out, when the player has an eye for it, and if there are minutes left, when he stands still. If its card is
/// in view with a clock, that is enough until he has done a part of it, or is where it goes on. Of the other island's tasks only the journal tells.
/// </summary>
public sealed class WarnsOfDeadlines : Component
{
    /// <summary>Behind the name of a step: the counter of the seconds of play that it has left.</summary>
    public const string Timer = ".Timer";

    private const string ToldTag = "ToldOfDeadline";
    private const float SecondsBetweenLooks = 2, SecondsOfRest = 0.8f;

    public static bool IsNearlyUp(QuestCounter left) => left.Value * 5 <= left.Max;

    protected override void Started() => Every(SecondsBetweenLooks, Look);

    private static void Look()
    {
        if (Status.Instance is not { IsSayingNothing: true } hud || TrackQuestHUDController.Instance is not { HasAnEyeForIt: true }) return;
        bool isAtRest = QuestAlertUI.Instance is not { Attention.SecondsAtRest: < SecondsOfRest };
        foreach (var quest in QuestJournal.Instance?.Quests ?? [])
        {
            if (quest is not { State: QuestState.Active, Title.Length: > 0 } || !isAtRest && !IsTimedByPlay(quest)) continue;
            string? left = LastTimeOf(quest);
            bool isTold = quest.GetTag(ToldTag).Length > 0;
            if (left == null && isTold) quest.SetTag(ToldTag, ""); // it may have been given again
            if (left == null || isTold || !IsHisBusiness(quest)) continue;
            quest.SetTag(ToldTag, "told");
            string? place = QuestUtilities.GetPlaceName(quest);
            hud.AddQuestMessage(Translations.Fill(Translations.Format(place == null ? "Quest/TimeLeft" : "Quest/TimeLeftAt"),
                ("task", quest.Title), ("place", place ?? ""), ("time", left)));
            return;
        }
    }

    /// <summary>None while there is enough of it.</summary>
    private static string? LastTimeOf(Quest quest)
    {
        foreach (var node in quest.Nodes)
            if (TimerOf(quest, node) is { } timer)
                return IsNearlyUp(timer) ? UtilityDateTime.Clock(timer.Value) : null;
        var schedule = MiniQuestsController.Instance;
        double left = schedule?.GetTimeLeft(quest.Id) ?? 0;
        return left > 0 && left <= schedule!.GetLastSeconds(quest.Id) ? UtilityDateTime.Clock(left) : null;
    }

    private static bool IsHisBusiness(Quest quest) => IsTimedByPlay(quest)
        || !QuestUtilities.IsOnTheOtherIsland(quest) && (TrackQuestHUDController.Instance?.IsClockInView(quest) != true
            || QuestUtilities.GetPlaceName(quest) == null || QuestUtilities.HasBegun(quest) || QuestUtilities.HasStepHere(quest));

    /// <summary>Whether the quest has a timer of seconds, not minutes.</summary>
    private static bool IsTimedByPlay(Quest quest) => quest.Nodes.Exists(node => TimerOf(quest, node) != null);

    private static QuestCounter? TimerOf(Quest quest, QuestNode node) => node.State == QuestNodeState.Active ? quest.GetCounter(node.Id + Timer) : null;
}
