using System.Globalization;

namespace Tavrel.Services;

/// <summary>Monday to Monday, UTC. IDs such as "2026-W07" sort as the weeks follow each other.</summary>
internal sealed record Week(DateTime Start)
{
    public const int Hours = 7 * 24;

    public string Id { get; } = $"{ISOWeek.GetYear(Start)}-W{ISOWeek.GetWeekOfYear(Start):00}";
    public DateTime End => Start.AddHours(Hours);

    public static Week At(DateTime utc) => new(utc.Date.AddDays(-((int)utc.DayOfWeek + 6) % 7));

    public static Week Parse(string id) => new(ISOWeek.ToDateTime(int.Parse(id[..4]), int.Parse(id[6..]), DayOfWeek.Monday));

    public int SecondsLeft(DateTime utc) => (int)Math.Max(0, Math.Ceiling((End - utc).TotalSeconds));
}
