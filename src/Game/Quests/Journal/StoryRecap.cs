using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>
/// Whoever comes back after a pause is told once what the story's task is about: in a place by the hero in passing, on the map, where tasks are
/// folded up, by this notice. Between two of them it says where the next begins.
/// </summary>
public sealed class StoryRecap : BasePopup
{
    public const string Template = "UI/StoryRecap";

    private const long Pause = 3 * GameManager.SECONDS_IN_HOUR;

    private static readonly PerRun<bool> wasAsked = new(() => false);

    public Label title = null!, words = null!;

    /// <summary>To be called when a place or the map has been entered.</summary>
    /// <returns>Whether there is a notice.</returns>
    public static bool Tell(bool onMap)
    {
        if (wasAsked.Value) return false;
        wasAsked.Value = true;
        if (GameManager.Instance is not { IsNewcomer: false, SecondsAway: >= Pause }) return false;
        if (QuestJournal.Instance?.StoryTask is not { } task)
        {
            if (!onMap || QuestJournalUI.Instance?.tasks.Ahead?.Invoke() is not var (next, where)) return false;
            MapNotice.Open<StoryRecap>(Template).Show(next, where);
            return true;
        }
        if (task.GetContents(QuestContentCategory.Journal).OfType<BodyContent>().FirstOrDefault() is not { Text: var summary }) return false;
        if (onMap) MapNotice.Open<StoryRecap>(Template).Show(task.Title, $"{summary}\n{TrackQuestHUDController.GetNextTask(task)}".TrimEnd());
        else QuestAlertUI.Instance?.ShowAlert(task.Id, [new BodyContent("<Hero>" + summary)]);
        return onMap;
    }

    /// <summary>As tall as its words.</summary>
    private void Show(string task, string story)
    {
        title.Text = task;
        words.Text = story;
        var size = Object.Area().Size;
        float spare = size.Y - words.Area.Height;
        Object.Area().SizeDelta = new(size.X, MathF.Ceiling(spare + InterfaceAssets.Typesetter.Set(story, words.Style, words.Area.Width).Height + 8));
    }
}
