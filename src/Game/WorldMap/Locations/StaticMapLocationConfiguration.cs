using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>A place that is always on the map.</summary>
public sealed class StaticMapLocationConfiguration : BaseMapLocationConfiguration
{
    /// <summary>Whether it grows anew by itself, and after how many seconds.</summary>
    public bool canUpdate = true;
    public int updateDelay;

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

    /// <summary>It stays as it is for as long as it can.</summary>
    public void PutOff() => UpdateDate = GameManager.CurrentDate + updateDelay;

    public void Renew()
    {
        foreach (var step in AdditionalStepsForUpdating) step.StepAction();
        ClearRecords();
    }
}
