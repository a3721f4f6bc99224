using System.Globalization;

namespace Tavrel.Game.Quests;

/// <summary>Deadlines in the tags of a quest, in UTC and in a form that no language setting changes.</summary>
public static class QuestDates
{
    /// <summary>When it has passed, the quest goes back to waiting.</summary>
    public const string TimeExpired = "TimeExpired";

    /// <summary>Shown like <see cref="TimeExpired"/>, but it ends nothing.</summary>
    public const string TimeExpiredWithoutDelete = "TimeExpiredWithoutDelete";

    public static string ToText(DateTime utc) => DateTime.SpecifyKind(utc, DateTimeKind.Utc).ToString("O", CultureInfo.InvariantCulture);

    /// <returns>Null for a text that is no date: there is no deadline then.</returns>
    public static DateTime? FromText(string text) =>
        DateTime.TryParseExact(text, "O", CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : null;

    public static void SetDate(this Quest quest, string tag, DateTime utc) => quest.SetTag(tag, ToText(utc));

    public static DateTime? GetDate(this Quest quest, string tag) => quest.HasTag(tag) ? FromText(quest.GetTag(tag)) : null;
}
