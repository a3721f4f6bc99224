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

    /// <summary>How long something still takes, in real time: the days of the game are shorter.</summary>
    public static string LeftInWords(double seconds) => Translations.Fill(Translations.Format("Time/ByTheWatch"), ("time", LeftInBrief(seconds)));

    /// <summary>Where it is plain whose time that is. It promises no single minutes.</summary>
    public static string LeftInBrief(double seconds) => Translations.Fill(Translations.Format(seconds switch
    {
        < 4 * 60 => "Time/Minutes",
        < 50 * 60 => "Time/AboutMinutes",
        < 90 * 60 => "Time/Hour",
        < 36 * 3600 => "Time/Hours",
        _ => "Time/Days",
    }), ("minutes", Math.Round(seconds / 300) * 5), ("hours", Math.Round(seconds / 3600)), ("days", Math.Round(seconds / 86400)));

    /// <summary>When something comes, as one says it of the post.</summary>
    public static string WhenInWords(double seconds) => Translations.Format(seconds switch
    {
        < 2 * 3600 => "Time/Soon",
        < 12 * 3600 => "Time/InHours",
        < 36 * 3600 => "Time/Tomorrow",
        < 9 * 86400 => "Time/InDays",
        _ => "Time/InWeeks",
    });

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
