using System.Globalization;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>What the errand board needs of the adventurer's quests.</summary>
public interface IAdventurerQuests
{
    /// <summary>The item that the running errand asks for; -1 for none.</summary>
    int GetCurrentItemID();

    bool QuestExist();

    /// <summary>Gives a new errand when none is running.</summary>
    void OpenTaskWnd();

    void OpenDialogWnd(string term);
}

/// <summary>Stands beside the errand board and opens the window in which an errand's item is handed in.</summary>
public interface IErrandTrade
{
    void ShowWindow(int itemID);
}

/// <summary>The adventurer's errand board: six errands, then a wait.</summary>
public sealed class QuestObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    public const string NextKey = "AdveturerQuestNext", LimitKey = "AdveturerQuestLimit";
    private const int MostErrands = 6;

    public static QuestObject? Instance => World.Find<QuestObject>();

    protected override float UseRange => MaximumInteractionDistance * 1.25f;

    public void ChekQuestTask()
    {
        if (World.Find<IAdventurerQuests>() is not { } errands) return;
        if (errands.GetCurrentItemID() is >= 0 and var item)
        {
            Object.Get<IErrandTrade>()?.ShowWindow(item);
            return;
        }

        // If the date can't be read, the quest doesn't wait for it.
        string next = PlayerPrefsExtend.GetString(NextKey);
        bool waits = DateTime.TryParse(next, CultureInfo.InvariantCulture, out var date) && date >= TrustedClock.UtcNow;
        if (waits && PlayerPrefsExtend.GetInt(LimitKey) >= MostErrands) errands.OpenDialogWnd("Trader/Alert/NoQuestions");
        else if (waits && errands.QuestExist()) errands.OpenDialogWnd("Trader/Alert/CompleteCurrQuest");
        else
        {
            errands.OpenTaskWnd();
            if (!waits && next.Length > 0) PlayerPrefsExtend.SetInt(LimitKey, 0);
        }
    }

    protected override void Serve() => ChekQuestTask();
}

/// <summary>Where Dr Powderpill's assistant is patched up: it opens the repair window of the trigger beside it.</summary>
public sealed class QuestObjectAssistantRecklessExperiments3() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    public static QuestObjectAssistantRecklessExperiments3? Instance => World.Find<QuestObjectAssistantRecklessExperiments3>();

    protected override float UseRange => MaximumInteractionDistance * 1.25f;

    public void ChekQuestTask() => Serve();
}
