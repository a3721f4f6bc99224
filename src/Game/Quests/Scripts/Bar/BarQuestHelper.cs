using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>
/// One of the four in the bar who want one thing after another. At each talk he goes through his quests from the first, and speaks of the
/// one that isn't done. When all are, most of them begin again, and he remembers that they were done.
/// </summary>
/// <param name="parameter">That of the message that the hero speaks with him.</param>
/// <param name="firstRepeated">From that place on, his quests begin again.</param>
/// <param name="isGated">Whether the quest at that place waits for a dish.</param>
/// <param name="conversations">What each talk is called, by the place of its quest. The first has no name.</param>
public abstract class BarQuestHelper(string parameter, int firstRepeated, Func<int, bool> isGated, string conversations) : QuestScript
{
    public const string MESSAGE_BAR_QUESTS = "BarQuests", Reminder = "Quest_Popup/BarQuests/Message";

    private const string DoneKey = "BarQuestsDone";

    /// <summary>The ids of his quests, in their order.</summary>
    public string[] quests = [];

    /// <summary>The ids of the barman's: one of his dishes opens each wish of the others.</summary>
    public string[] dishes = [];

    /// <summary>A term: what he says first when he wants something again.</summary>
    public string Again = "";

    /// <summary>Shown while he has a wish that he hasn't told.</summary>
    public SceneObject? exclamationNote;

    public string Parameter => parameter;

    /// <summary>Whether that quest has ever been done, in this round or an earlier one.</summary>
    public static bool WasDone(string quest) => Journal(quest).Successful.Holds || PlayerPrefsX.GetStringArray(DoneKey).Contains(quest);

    protected override void Describe()
    {
        AtStart.Do(ReactivateQuests).Do(ShowNote);
        On(MESSAGE_BAR_QUESTS, parameter).Fix(quests).Do(Speak).Starts.AddRange(quests);
        On(QuestMessages.StateChanged).Do(ShowNote);
    }

    private void ReactivateQuests()
    {
        if (quests.Length == 0 || !Journal(quests[^1]).Successful.Holds) return;
        PlayerPrefsX.SetStringArray(DoneKey, [.. PlayerPrefsX.GetStringArray(DoneKey).Union(quests)]);
        foreach (string quest in quests.Skip(firstRepeated)) QuestJournal.Instance!.DeleteQuest(quest);
    }

    private void Speak()
    {
        int place = Next();
        if (place < 0 || !IsOpen(place))
        {
            Status.Instance?.AddQuestMessage(Reminder);
            return;
        }

        string quest = quests[place];
        if (!Journal(quest).Active.Holds)
        {
            if (WasDone(quest)) QuestHelper.ShowAllert(Again);
            new LaunchQuestQuestAction(quest).Execute();
        }
        string[] names = conversations.Split(' ');
        if (place > 0 && place <= names.Length) Object.GetInChildren<NPC_BarObject>()?.questID = names[place - 1];
    }

    /// <summary>The place of the first that isn't done, or -1.</summary>
    private int Next() => Array.FindIndex(quests, quest => !Journal(quest).Successful.Holds);

    /// <summary>A dish that was served once has been eaten, also when the barman begins again.</summary>
    private bool IsOpen(int place) =>
        Journal(quests[place]).Active.Holds || !isGated(place) || dishes.Length == 0 || WasDone(dishes[Math.Clamp(place - 1, 0, dishes.Length - 1)]);

    private void ShowNote()
    {
        int place = Next();
        exclamationNote.OrNone()?.SetActive(place >= 0 && !Journal(quests[place]).Active.Holds && IsOpen(place));
    }
}
