/*
 * Adds up real frame time while the game isn't paused, and raises events as minutes and days pass.
 * Created and Paused open and close a session, and Frame counts only while one is open. The total
 * lives in memory during a session and in the preferences between sessions, so SessionStart loads
 * it before anything reads Minutes. Days are checked only when a new session is counted.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Counts playing time, sessions and days over all runs, and reports each minute of the first hour.</summary>
public sealed class AnalyticsTimerService : Component
{
    private const int SecondsPerMinute = 60, MinSessionPauseMin = 5, MinutesInDay = 1440, MaxTrackingMinutes = 60;
    private const string Prefix = "AnalyticsTimerService.", FirstRun = Prefix + "firstRunDate", TotalTime = Prefix + "totalTime",
        LastMinute = Prefix + "lastReportedMinutes", Sessions = Prefix + "numSessions", LastDay = Prefix + "lastReportedDay",
        LastSession = Prefix + "lastSessionTimeStorage";

    private double _totalTime;
    private int _lastReportedMinutes;
    private bool _isSessionActive;

    /// <summary>The minute and the session.</summary>
    public event Action<int, int>? OnMinutePassed;

    /// <summary>The day, the minutes played and the session.</summary>
    public event Action<int, int, int>? OnDayPassed;

    public static int SessionNumber => PlayerPrefsExtend.GetInt(Sessions);

    private int Minutes => (int)(_totalTime / SecondsPerMinute);

    protected override void Created()
    {
        // Set once, and before SessionStart, since ReportDays counts the days from this date.
        if (PlayerPrefsExtend.GetDate(FirstRun) == 0) PlayerPrefsExtend.SetDate(FirstRun, GameManager.CurrentDate);
        _lastReportedMinutes = PlayerPrefsExtend.GetInt(LastMinute);
        SessionStart();
    }

    protected override void Frame()
    {
        if (!_isSessionActive) return;
        _totalTime += GameTime.RealDelta;
        ReportMinutes();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) SessionEnd();
        else SessionStart();
    }

    private void SessionStart()
    {
        // An unpause without a pause before it must not reload the total, which would drop the
        // time counted since.
        if (_isSessionActive) return;
        _isSessionActive = true;
        _totalTime = PlayerPrefsExtend.GetInt(TotalTime);
        // A short pause continues the old session: after 299 s the number stays, after 300 s it
        // goes up by one.
        if ((GameManager.CurrentDate - PlayerPrefsExtend.GetDate(LastSession)) / SecondsPerMinute < MinSessionPauseMin) return;
        PlayerPrefsExtend.SetInt(Sessions, SessionNumber + 1);
        ReportDays();
    }

    private void SessionEnd()
    {
        if (!_isSessionActive) return;
        _isSessionActive = false;
        // Whole seconds are stored; 119.9 becomes 119, which is still minute 1.
        PlayerPrefsExtend.SetInt(TotalTime, (int)_totalTime);
        PlayerPrefsExtend.SetDate(LastSession, GameManager.CurrentDate);
    }

    private void ReportMinutes()
    {
        int minute = Minutes;
        // Minute 59 is the last to be reported.
        if (minute == _lastReportedMinutes || minute >= MaxTrackingMinutes) return;
        PlayerPrefsExtend.SetInt(LastMinute, _lastReportedMinutes = minute);
        OnMinutePassed?.Invoke(minute, SessionNumber);
        GameAnaliticsManager.Instance?.SessionTimer($"{minute}");
    }

    private void ReportDays()
    {
        // 200,000 s after the first run is day 2.
        int day = (int)((GameManager.CurrentDate - PlayerPrefsExtend.GetDate(FirstRun)) / SecondsPerMinute / MinutesInDay);
        if (PlayerPrefsExtend.GetInt(LastDay) >= day) return;
        PlayerPrefsExtend.SetInt(LastDay, day);
        OnDayPassed?.Invoke(day, Minutes, SessionNumber);
    }
}
