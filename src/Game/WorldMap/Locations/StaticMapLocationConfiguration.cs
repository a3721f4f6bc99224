using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>A place that is always on the map.</summary>
public sealed class StaticMapLocationConfiguration : BaseMapLocationConfiguration
{
    /// <summary>Whether it grows anew by itself, and after how many seconds.</summary>
    public bool canUpdate = true;
    public int updateDelay;

    /// <summary>For so many seconds a task that leads back there keeps the place as it is, though it begins anew with each journey.</summary>
    public int keptFor;

    /// <summary>What else happens when it grows anew.</summary>
    public AdditionalStepForUpdating[] AdditionalStepsForUpdating = [];

    /// <summary>When it grows anew, whichever map shows it. A clock that was put back keeps it no longer than the delay.</summary>
    public long UpdateDate
    {
        get
        {
            long due = PlayerPrefsExtend.GetDate(UpdateTimeKey), latest = GameManager.CurrentDate + updateDelay;
            if (due > latest) UpdateDate = due = latest;
            return due;
        }
        set => PlayerPrefsExtend.SetDate(UpdateTimeKey, value);
    }

    private string UpdateTimeKey => "LocationUpdateTime_" + sceneToLoad;

    /// <summary>
    /// The tasks that lead back there. Whoever comes back in the course of one finds the place as he left it, and nobody stands again whom he has defeated.
    /// </summary>
    public IEnumerable<Quest> TasksBack => QuestJournal.Instance?.ActiveQuests.Where(LeadsBack) ?? [];

    public bool IsKept => TasksBack.Any();

    /// <summary>No journey lets it begin anew.</summary>
    public bool IsHeld => GameManager.CurrentDate <= UpdateDate + keptFor && keptFor > 0 && IsKept;

    /// <summary>A task that leads back holds it up, but no longer than it takes to grow anew once more.</summary>
    public bool IsDue => UpdateDate + (IsKept ? updateDelay : 0) < GameManager.CurrentDate;

    /// <summary>The hero sets off over the map. The first time that he leaves in the middle of a task, the time begins for which that keeps the place.</summary>
    /// <returns>Whether it stays as it is.</returns>
    public bool StaysFor(IReadOnlyCollection<Quest> tasks)
    {
        if (UpdateDate == 0) UpdateDate = GameManager.CurrentDate;
        bool stays = tasks.Count > 0 && GameManager.CurrentDate <= UpdateDate + keptFor;
        if (!stays) UpdateDate = 0;
        return stays;
    }

    public void Renew()
    {
        foreach (var step in AdditionalStepsForUpdating) step.StepAction();
        ClearRecords();
    }

    private bool LeadsBack(Quest quest) => QuestUtilities.LeadsBackTo(quest, GameManager.Scenes[sceneToLoad])
        || nestedLocation is { } below && QuestUtilities.LeadsBackTo(quest, GameManager.Scenes[below.sceneToLoad])
        || placesBehind.Exists(place => QuestUtilities.LeadsBackTo(quest, GameManager.Scenes[place.sceneToLoad]));
}
