/*
 * Keeps a start and an end date in the preferences and takes their difference as the length of a
 * run. Created first settles the previous run from both, then resets them. A timer renews the end
 * every 30 seconds, so a run that stops without notice is still measured to its last stamp. Paused
 * moves the start forward instead of storing the pauses.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Measures how long the runs of the game last, without their pauses. A run is counted at the start of the next.</summary>
public sealed class SessionManager : Component
{
    private const string START_SESSION = "StartSessionInSeconds", END_SESSION = "EndSessionInSeconds",
        ALL_TIME_SESSION = "AllTimeSessionInSeconds", ALL_COUNT_SESSION = "AllCountSession";
    private const int LongestUncounted = 120, StampSeconds = 30;

    private long? pausedAt;

    protected override void Created()
    {
        long length = PlayerPrefsExtend.GetDate(END_SESSION) - PlayerPrefsExtend.GetDate(START_SESSION);
        // The end stamp is missing on a first launch, or when the last run was over before its
        // first stamp.
        if (PlayerPrefsExtend.HasKey(END_SESSION) && length > LongestUncounted)
        {
            int total = PlayerPrefsExtend.GetInt(ALL_TIME_SESSION) + (int)length, count = PlayerPrefsExtend.GetInt(ALL_COUNT_SESSION) + 1;
            Log.Detail($"Average Time of Session {total / Math.Max(1, count)}(sec)");
            PlayerPrefsExtend.SetInt(ALL_TIME_SESSION, total);
            PlayerPrefsExtend.SetInt(ALL_COUNT_SESSION, count);
        }
        PlayerPrefsExtend.DeleteKey(END_SESSION);
        PlayerPrefsExtend.SetDate(START_SESSION, GameManager.CurrentDate);
        Every(StampSeconds, () => PlayerPrefsExtend.SetDate(END_SESSION, GameManager.CurrentDate), first: StampSeconds + 1);
    }

    protected override void Paused(bool isPaused)
    {
        // Keeps the first moment if a pause is announced twice.
        if (isPaused) pausedAt ??= GameManager.CurrentDate;
        else if (pausedAt is { } since)
        {
            // Started at 1000 and paused from 1100 to 1400, a run gets the start 1300; an end
            // stamp at 1500 then gives 200 seconds.
            PlayerPrefsExtend.SetDate(START_SESSION, PlayerPrefsExtend.GetDate(START_SESSION) + GameManager.CurrentDate - since);
            pausedAt = null;
        }
    }
}
