using Tavrel.Game.Core;

namespace Tavrel.Game.WorldMap;

/// <summary>Times in which running costs no energy: a player's first two hours, and the first Sunday of each month on which he travels.</summary>
public static class FreeEnergyController
{
    public const int FreeEnergyTime = 7200;
    public const string PopupShownKey = "FreeEnergyPopupShowed";

    private const string EnabledKey = "FreeEnergyEnabled", EndKey = "FreeEnergyTimeLife", OldPlayersKey = "FreeEnergyForOldPlayers",
        SundayKey = "FreeEnergyLastSunday";

    /// <summary>The date at which the present window ends.</summary>
    public static long End => PlayerPrefsExtend.GetDate(EndKey, GameManager.CurrentDate);

    public static void EnableFreeEnergyForNewPlayers()
    {
        PlayerPrefsExtend.SetInt(EnabledKey, 1);
        Open(GameManager.CurrentDate + FreeEnergyTime, forOldPlayers: 0);
    }

    /// <summary>Asking also opens a window that is due.</summary>
    public static bool IsEnergyFree()
    {
        long now = GameManager.CurrentDate, end = End;
        if (end > now + GameManager.SECONDS_IN_DAY) PlayerPrefsExtend.SetDate(EndKey, now + GameManager.SECONDS_IN_DAY);
        if (PlayerPrefsExtend.GetInt(EnabledKey) == 1 && now < end) return true;
        if (!PlayerPrefsExtend.HasKey(OldPlayersKey))
        {
            Open(now + FreeEnergyTime, forOldPlayers: 1);
            return true;
        }
        return PlayerPrefsExtend.GetInt(OldPlayersKey) == 1 && now < end || OpenSunday(now);
    }

    public static void EndWindow()
    {
        PlayerPrefsExtend.SetInt(EnabledKey, 0);
        PlayerPrefsExtend.DeleteKey(EndKey);
    }

    /// <summary>Begins a Sunday of free energy, until the end of the player's own day.</summary>
    private static bool OpenSunday(long now)
    {
        var today = TrustedClock.Now;
        if (today.DayOfWeek != DayOfWeek.Sunday || LastSunday() >= new DateTime(today.Year, today.Month, 1)) return false;
        Open(now + GameManager.SECONDS_IN_DAY - 1 - (int)today.TimeOfDay.TotalSeconds, forOldPlayers: 1);
        UtilityDateTime.SetDateTimeToPrefs(SundayKey, DateTime.SpecifyKind(today, DateTimeKind.Unspecified));
        PlayerPrefsExtend.DeleteKey(PopupShownKey);
        return true;
    }

    private static DateTime LastSunday() =>
        long.TryParse(PlayerPrefsExtend.GetString(SundayKey), out long ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? new(ticks) : default;

    private static void Open(long end, int forOldPlayers)
    {
        PlayerPrefsExtend.SetDate(EndKey, end);
        PlayerPrefsExtend.SetInt(OldPlayersKey, forOldPlayers);
    }
}
