using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>On a fixed pin: some time after the hero has gone in there, the place is as new.</summary>
public sealed class LocationReloader : Component
{
    private const int Longest = 2 * GameManager.SECONDS_IN_DAY;

    public StaticMapLocationConfiguration place = null!;

    private string StartKey => Name + "LocationReloadTime";

    /// <summary>The hero goes in. While it is counting already, this changes nothing.</summary>
    public void TimeEnterWthrite()
    {
        if (!PlayerPrefsExtend.HasKey(StartKey)) GameManager.WriteTimestamp(StartKey, TrustedClock.UtcNow);
    }

    protected override void SwitchedOn()
    {
        if (PlayerPrefsExtend.HasKey(StartKey)) StartRoutine(CountDown());
    }

    private IEnumerator<Wait> CountDown()
    {
        var now = TrustedClock.UtcNow;
        double passed = (now - GameManager.ReadTimestamp(StartKey, now).ToUniversalTime()).TotalSeconds;
        if (passed < 0) GameManager.WriteTimestamp(StartKey, now); // the clock was put back
        long due = GameManager.CurrentDate + Math.Min(Longest, place.updateDelay - (long)Math.Max(0, passed));
        Object.Need<FindWayToLocation>().marker.Timer.Init(due);
        while (GameManager.CurrentDate < due) yield return Wait.RealSeconds(1);
        PlayerPrefsExtend.DeleteKey(StartKey);
        foreach (var step in place.AdditionalStepsForUpdating) step.StepAction();
        place.ClearRecords();
    }
}
