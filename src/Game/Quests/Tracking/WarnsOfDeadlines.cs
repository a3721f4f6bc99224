using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Says once of each task that its time is running out, when the player has an eye for it.</summary>
public sealed class WarnsOfDeadlines : Component
{
    private const string ToldTag = "ToldOfDeadline";
    private const float SecondsBetweenLooks = 2;

    protected override void Started() => Every(SecondsBetweenLooks, Look);

    private static void Look()
    {
        if (Status.Instance is not { StateHeroList.Count: 0 } hud || MiniQuestsController.Instance is not { } schedule
            || TrackQuestHUDController.Instance is not { HasAnEyeForIt: true }) return;
        foreach (var quest in QuestJournal.Instance?.Quests ?? [])
        {
            if (quest is not { State: QuestState.Active, Title.Length: > 0 } || quest.HasTag(ToldTag)) continue;
            double left = schedule.GetTimeLeft(quest.Id);
            if (left <= 0 || left > schedule.GetLastSeconds(quest.Id)) continue;
            quest.SetTag(ToldTag, ToldTag);
            hud.AddQuestMessage(Translations.Fill(Translations.Format("Quest/TimeLeft"), ("task", quest.Title), ("time", UtilityDateTime.LeftInWords(left))));
            return;
        }
    }
}
