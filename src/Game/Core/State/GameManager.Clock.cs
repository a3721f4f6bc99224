using GlobalMap;

namespace Tavrel.Game.Core;

/// <summary>The time of day in the game, and the date that timers are stored in.</summary>
public sealed partial class GameManager
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    /// <summary>Real seconds of a day in the game while the map is open.</summary>
    public int SecondsInFullDayInMap = 2880;

    /// <summary>How many seconds a day of the game lasts everywhere else.</summary>
    public int SecondsInFullDayInLocation = 1440;

    private float _currentTimeOfDay = 0.47f;

    /// <summary>
    /// Whole seconds since 1970, which setting the device's clock doesn't move. Stored with <see cref="PlayerPrefsExtend.SetDate"/>.
    /// </summary>
    public static long CurrentDate => (long)TrustedClock.UtcNow.TotalSeconds();

    /// <summary>The present date by the player's own clock.</summary>
    public static long CurrentDateLocal => (long)TrustedClock.Now.TotalSeconds();

    /// <summary>0 and 1 are midnight, 0.5 is noon. Stored as it moves, so that every save holds the hour that it was made at.</summary>
    public float CurrentTimeOfDay
    {
        get => Math.Clamp(_currentTimeOfDay, 0, 1);
        set => PlayerPrefsExtend.SetFloat("LocalTime", _currentTimeOfDay = value);
    }

    public WorldTime LocalTime { get; private set; }

    public long GetCurrentDate() => CurrentDate;

    public void UpdateWorldTime()
    {
        float hours = _currentTimeOfDay * 24;
        LocalTime = new((int)hours, (int)((hours - MathF.Floor(hours)) * 60));
    }

    public float WorldTimeToInt(WorldTime time) => (time.Hours + time.Minutes / 60f) / 24;

    private void StartClock()
    {
        _currentTimeOfDay = Math.Clamp(StoredRecord.ReadNumber("LocalTime", _currentTimeOfDay), 0, 1);
        UpdateWorldTime();
    }

    private void MoveClock(float seconds)
    {
        if (CurrentSceneName == SceneName.MainMenu) return;
        float time = _currentTimeOfDay + seconds / (OpenMap.IsMap(CurrentSceneName) ? SecondsInFullDayInMap : SecondsInFullDayInLocation);
        CurrentTimeOfDay = time >= 1 ? 0 : time;
        UpdateWorldTime();
    }
}
