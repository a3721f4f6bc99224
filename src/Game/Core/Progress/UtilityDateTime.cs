using System.Globalization;

namespace Tavrel.Game.Core;

/// <summary>Stored dates, and the time left as the player reads it.</summary>
public static class UtilityDateTime
{
    public static void SetDateTimeToPrefs(string key, DateTime date) => PlayerPrefsExtend.SetString(key, ToText(date));

    /// <summary>The earliest of all dates when none is stored, or none that can be read.</summary>
    public static DateTime GetDateTimeFromPrefs(string key) =>
        StoredRecord.Read<object>(key, text => FromText(text)) as DateTime? ?? DateTime.MinValue;

    public static string FormatDateTime(double seconds) => Format(seconds, @"hh\:mm\:ss\ ");

    /// <summary>
    /// How long something still takes, as a clock that runs: 12:40. So is real time written wherever the player reads it, since hours of the game's day are
    /// shorter, and are said as a time of day.
    /// </summary>
    public static string Clock(double seconds) => FormatDateTime(seconds).TrimEnd();

    public static string FormatDateTime4Digits(double seconds) => Format(seconds, @"hh\:mm");

    /// <summary>Instant and kind (unspecified, universal or local) in one number.</summary>
    internal static string ToText(DateTime date) => date.ToBinary().ToString(CultureInfo.InvariantCulture);

    internal static DateTime FromText(string text) => DateTime.FromBinary(long.Parse(text, CultureInfo.InvariantCulture));

    private static string Format(double seconds, string withHours)
    {
        if (!(seconds > 0)) return "";
        var left = TimeSpan.FromSeconds(Math.Min(seconds, int.MaxValue));
        if (left.TotalHours < 1) return left.ToString(@"mm\:ss\ ", CultureInfo.InvariantCulture);
        if (left.TotalDays < 1) return left.ToString(withHours, CultureInfo.InvariantCulture);
        return $"{left.Days}{Letter("Day", "d")} {left.Hours:00}{Letter("Hour", "h")} {left.Minutes:00}{Letter("Minute", "m")} ";
    }

    private static string Letter(string unit, string otherwise) => Translations.Find($"DefaultPattern/{unit}_Char") ?? otherwise;
}
