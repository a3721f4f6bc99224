/*
 * Works out the season from the clock and the settings alone, so nothing is stored. Both replies
 * rest on At, which gives null before the first season: the start parameters then leave out the
 * season's keys, and Season answers "disabled".
 */
using System.Globalization;

namespace Tavrel.Services;

/// <summary>Tells which season runs: once among the start parameters, and again whenever the game asks.</summary>
internal sealed class SeasonProtocol(Settings settings)
{
    public Reply StartParameters(Request request)
    {
        List<(string Key, string Value)> values = [("min_ver_android", settings.MinimumVersion)];
        if (At(request.UtcNow) is var (name, start, end))
            values.AddRange(("BP_SeasonNumber_s2", name), ("BP_StartDate_s2", start), ("BP_EndDate_s2", end));
        return Reply.Json(new { items = values.Select(entry => new { key = entry.Key, value = entry.Value }) });
    }

    public Reply Season(Request request) => At(request.UtcNow) is var (name, start, end)
        ? Reply.Json(new { status = "ok", season_number = name, season_name = name, start_date = start, end_date = end })
        : Reply.Json(new { status = "disabled" });

    private (string Name, string Start, string End)? At(DateTime utc)
    {
        var now = TimeZoneInfo.ConvertTimeFromUtc(utc, settings.SeasonZone);
        if (now < settings.FirstSeason) return null;
        // Whole days are divided without remainder. With 35 days to a season, day 34 gives 0 and
        // "Season 1", day 35 gives 1 and "Season 2". Each season ends at the moment when the next
        // starts.
        int past = (now - settings.FirstSeason).Days / settings.SeasonDays;
        return ($"Season {past + 1}", Start(past), Start(past + 1));
    }

    private string Start(int past) =>
        settings.FirstSeason.AddDays(past * settings.SeasonDays).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
