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

    /// <summary>Whoever uses it while no errand is running has one.</summary>
    protected internal override string Verb =>
        World.Find<IAdventurerQuests>() is { } errands && !errands.QuestExist() && !IsOutOfErrands ? "Verb/TakeErrand" : base.Verb;

    /// <summary>If the date can't be read, the quest doesn't wait for it.</summary>
    private static bool Waits =>
        DateTime.TryParse(PlayerPrefsExtend.GetString(NextKey), CultureInfo.InvariantCulture, out var date) && date >= TrustedClock.UtcNow;

    private static bool IsOutOfErrands => Waits && PlayerPrefsExtend.GetInt(LimitKey) >= MostErrands;

    public void ChekQuestTask()
    {
        if (World.Find<IAdventurerQuests>() is not { } errands) return;
        if (errands.GetCurrentItemID() is >= 0 and var item)
        {
            Object.Get<IErrandTrade>()?.ShowWindow(item);
            return;
        }

        bool waits = Waits, hasGivenAny = PlayerPrefsExtend.GetString(NextKey).Length > 0;
        if (IsOutOfErrands) errands.OpenDialogWnd("Trader/Alert/NoQuestions");
        else if (waits && errands.QuestExist()) errands.OpenDialogWnd("Trader/Alert/CompleteCurrQuest");
        else
        {
            errands.OpenTaskWnd();
            if (!waits && hasGivenAny) PlayerPrefsExtend.SetInt(LimitKey, 0);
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
