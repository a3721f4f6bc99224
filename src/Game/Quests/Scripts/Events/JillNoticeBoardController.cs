using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Opens the notice board to a hero of its level, whatever the story has in hand. An empty board stays shut.</summary>
public sealed class JillNoticeBoardController : QuestScript
{
    /// <summary>The id of the quest with which it opens.</summary>
    public string secondOptionalQuest = "";

    protected override void Describe() => AtStart.Wait(2.5f)
        .If(() => GameManager.Instance?.LVL >= CallboardDynamicContent.LevelNamed && QuestSchedule.Current.Announcements.Count > 0)
        .Add(secondOptionalQuest);
}
