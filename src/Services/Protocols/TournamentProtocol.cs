/*
 * Serves the weekly tournament: its settings, a player's standing, submitted totals, the
 * leaderboard, prizes and nicknames. Standings come from the shared Tournament, while prizes and
 * the week a player was last told of are in the database. Status records that week, and Submit
 * relies on it to tell whether a total still counts. The name cache has no lock of its own,
 * because the server runs these methods one at a time.
 */
using System.Text.Json;

namespace Tavrel.Services;

/// <summary>Each request is checked whole before it touches the tournament, whose standings in memory can't be rolled back.</summary>
internal sealed class TournamentProtocol(Database database, Players players, Tournament tournament, Settings settings)
{
    private const int MostKills = 1_000_000, MostRows = 100, ShortestNickname = 3, LongestNickname = 16, SecondsNamesAreKept = 60;

    /// <summary>Nobody keeps up a faster pace day and night, and a good hour has its head start.</summary>
    private const int SecondsPerKill = 5, HeadStart = 1000;

    /// <summary>Spares each leaderboard a hundred lookups.</summary>
    private readonly Dictionary<string, (string Nickname, string Shown)> names = [];
    /// <summary>
    /// When the cache was last emptied, in seconds since 1970. It starts at 0, so the first
    /// leaderboard empties it.
    /// </summary>
    private long namesReadAt;

    /// <summary>
    /// Status serializes these as they are, so the member names are what the game reads; renaming
    /// one changes the reply.
    /// </summary>
    private sealed record Prize(long id, string week_id, int final_rank, int kills, PrizeItem[] rewards);

    public Reply Config(Request request)
    {
        var week = Week.At(request.UtcNow);
        return Reply.Json(new
        {
            status = "ok",
            config = new
            {
                enabled = settings.TournamentEnabled, start_time = Seconds(week.Start), end_time = Seconds(week.End), duration_hours = Week.Hours,
                min_kills_to_qualify = settings.KillsToQualify, ai_rewards_enabled = false, rewards = new { tiers = settings.Prizes },
            },
        });

        static long Seconds(DateTime utc) => (long)(utc - DateTime.UnixEpoch).TotalSeconds;
    }

    public Reply Status(Request request)
    {
        string id = request.PlayerId;
        var standings = tournament.At(request.UtcNow);
        var week = standings.Week;
        players.See(id, request.Now);
        // IS NOT also holds for a player whose known_week is still NULL, where != would skip him.
        // If the week is already noted, no row is written.
        database.Run("UPDATE players SET known_week = $2 WHERE id = $1 AND known_week IS NOT $2", id, week.Id);
        int left = week.SecondsLeft(request.UtcNow);
        var prizes = PrizesOf(id);
        return Reply.Json(new
        {
            status = settings.TournamentEnabled && left > 0 ? "active" : "ended", tournament_name = settings.TournamentName, week_id = week.Id,
            time_left_seconds = left, week_ends = $"{week.End:u}", min_kills_to_qualify = settings.KillsToQualify, player = Standing(standings, id),
            has_pending_rewards = prizes.Count > 0, pending_rewards = prizes,
        });
    }

    /// <summary>A total names no week. It belongs to the one that the player was last told of, and is dropped if that is settled.</summary>
    public Reply Submit(Request request)
    {
        string id = request.PlayerId;
        int total = request.Json.Whole("kills", MostKills);
        var standings = tournament.At(request.UtcNow);
        // An hour into the week the limit is 1000 + 3600 / 5 = 1720 kills. This must throw before
        // Raise, because the server makes the tournament forget its standings after other errors,
        // but not after a BadRequest.
        if (total > HeadStart + (request.UtcNow - standings.Week.Start).TotalSeconds / SecondsPerKill)
            throw new BadRequest("The week has not been long enough for so many kills");
        // A player who was told of no week counts for the current one. One who was last told of
        // the previous week gets "ended" until he asks for Status again, so last week's total
        // can't slip into this one.
        bool counts = settings.TournamentEnabled
            && (database.Value<string>("SELECT known_week FROM players WHERE id = $1", id) ?? standings.Week.Id) == standings.Week.Id;
        if (counts) tournament.Raise(id, total);
        var (kills, rank) = standings.Of(id);
        return Reply.Json(
            new { status = counts ? "ok" : "ended", kills, qualified = kills >= settings.KillsToQualify, rank, week_id = standings.Week.Id });
    }

    public Reply Leaderboard(Request request)
    {
        string id = request.PlayerId;
        // Without a limit 100 rows are sent, and a higher one is cut to 100. With 0 the list is
        // empty, but the player's own standing still comes.
        if (!int.TryParse(request.Query["limit"] ?? $"{MostRows}", out int limit) || limit < 0) throw new BadRequest("limit must be a whole number");
        var standings = tournament.At(request.UtcNow);
        // Abs also empties the cache when the clock was set back; otherwise old names would stay
        // until it caught up.
        if (Math.Abs(request.Now - namesReadAt) > SecondsNamesAreKept)
        {
            names.Clear();
            namesReadAt = request.Now;
        }
        // Select makes the rows only while Reply.Json serializes them. That happens before this
        // method returns, so Row still fills the cache within the server's turn.
        return Reply.Json(new
        {
            status = "ok", week_id = standings.Week.Id, time_left_seconds = standings.Week.SecondsLeft(request.UtcNow),
            total_participants = standings.Order.Count, min_kills_to_qualify = settings.KillsToQualify, tiered_rewards = settings.Prizes,
            leaderboard = standings.Order.Take(Math.Min(limit, MostRows)).Select((score, index) => Row(score, index + 1)),
            player = Standing(standings, id),
        });
    }

    /// <summary>A claim names no week, and the game shows the oldest prize first. So one claim settles that one alone.</summary>
    public Reply Claim(Request request)
    {
        if (PrizesOf(request.PlayerId) is not [var prize, ..])
            return Reply.Json(new { status = "none", claimed_count = 0, message = "Nothing waits" });
        // The prize is already in memory, so the reply can be built after its row is gone. The
        // next claim finds the following prize, or "none".
        database.Run("DELETE FROM prizes WHERE id = $1", prize.id);
        var rewards = prize.rewards.Select(item => new { item.item_id, item.count, rank = prize.final_rank, prize.week_id, prize.kills });
        return Reply.Json(new { status = "ok", rewards, claimed_count = 1, message = "Claimed" });
    }

    public Reply SetNickname(Request request)
    {
        // Blanks at the ends go and runs of them shrink to one, so they can't pad a name to the
        // shortest length: "  Ann   Lee " becomes "Ann Lee", 7 characters.
        string id = request.PlayerId, nickname = string.Join(' ', request.Json.Text("nickname").Split(' ', StringSplitOptions.RemoveEmptyEntries));
        if (nickname.Length is < ShortestNickname or > LongestNickname || !Players.IsPlainName(nickname))
            return Reply.Error($"A nickname is {ShortestNickname} to {LongestNickname} letters, digits, blanks, dots, dashes or apostrophes.");
        players.See(id, request.Now);
        if (!players.SetNickname(id, nickname)) return Reply.Error("That name is taken.");
        // Without this the leaderboard could show the old name for up to a minute.
        names.Remove(id);
        return Reply.Json(new { status = "ok", nickname });
    }

    private object Row(Score score, int rank)
    {
        if (!names.TryGetValue(score.Player, out var name)) names[score.Player] = name = players.NamesOf(score.Player);
        bool qualified = score.Kills >= settings.KillsToQualify;
        // Too few kills win nothing, even in first place. A place that no tier covers gives null
        // as well, and the row then shows 0 gold and no items.
        var tier = qualified ? settings.PrizeFor(rank) : null;
        return new
        {
            rank, display_name = name.Shown, nickname = name.Nickname, kills = score.Kills, qualified, reward_gold = tier?.gold ?? 0,
            reward_items = tier?.items ?? [],
        };
    }

    /// <summary>
    /// Reads the names past the cache, so a player sees his own as they are now.
    /// </summary>
    private object Standing(Standings standings, string id)
    {
        var (kills, rank) = standings.Of(id);
        var (nickname, shown) = players.NamesOf(id);
        return new { kills, qualified = kills >= settings.KillsToQualify, rank, nickname, has_nickname = nickname != "", display_name = shown };
    }

    /// <summary>
    /// The order matters: Claim settles the first of these.
    /// </summary>
    private List<Prize> PrizesOf(string id) => database.Rows("SELECT id, week, rank, kills, items FROM prizes WHERE player = $1 ORDER BY week",
        row => new Prize(row.GetInt64(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3),
            JsonSerializer.Deserialize<PrizeItem[]>(row.GetString(4))!),
        id);
}
