using System.Text.Json;

namespace Tavrel.Services;

/// <summary>Keeps the running week's scores, and turns those of a finished week into prizes, once.</summary>
internal sealed class Tournament(Database database, Settings settings)
{
    /// <summary>A week still takes scores this long after its end, so that the games' last ones arrive. The next begins after that.</summary>
    private static readonly TimeSpan grace = TimeSpan.FromMinutes(1);

    /// <summary>A clock that is put back by less doesn't begin a settled week again.</summary>
    private static readonly TimeSpan longestStepBack = TimeSpan.FromDays(1);

    private Standings? standings;

    /// <summary>The week that takes scores now. One that lies ahead was begun by a wrong clock, and is dropped.</summary>
    public Standings At(DateTime utc)
    {
        var week = Week.At(utc - grace);
        if (standings == null)
        {
            string id = database.Value<string>("SELECT value FROM state WHERE key = 'week'") ?? Begin(week).Week.Id;
            standings = new(Week.Parse(id), database.Rows("SELECT player, kills, arrival FROM scores WHERE week = $1",
                row => new Score(row.GetString(0), row.GetInt32(1), row.GetInt64(2)), id));
        }
        if (standings.Week.Start - utc > longestStepBack)
        {
            DropScores(standings.Week);
            standings = Begin(week);
        }
        if (settings.PracticeRivals)
            foreach (var (rival, kills) in PracticeRivals.At(standings.Week, utc)) Raise(rival, kills);
        if (standings.Week.Start >= week.Start) return standings;
        Settle(standings);
        standings = Begin(week);
        return At(utc);
    }

    /// <summary>Sets a player's total in the week that <see cref="At"/> gave last. A total never falls.</summary>
    public void Raise(string player, int kills)
    {
        if (standings!.Raise(player, kills) is { } score)
            database.Run("REPLACE INTO scores VALUES ($1, $2, $3, $4)", standings.Week.Id, player, kills, score.Arrival);
    }

    /// <summary>A transaction has failed: what is in memory may be ahead of the file.</summary>
    public void Forget() => standings = null;

    private Standings Begin(Week week)
    {
        database.Run("REPLACE INTO state VALUES ('week', $1)", week.Id);
        return new(week, []);
    }

    private void Settle(Standings ended)
    {
        foreach (var (index, score) in ended.Order.TakeWhile(score => score.Kills >= settings.KillsToQualify).Index())
        {
            if (settings.PrizeFor(index + 1) is not { } tier || PracticeRivals.Includes(score.Player)) continue;
            PrizeItem[] items = tier.gold > 0 ? [new(0, tier.gold, "Gold"), .. tier.items] : tier.items;
            database.Run("INSERT OR IGNORE INTO prizes (player, week, rank, kills, items) VALUES ($1, $2, $3, $4, $5)",
                score.Player, ended.Week.Id, index + 1, score.Kills, JsonSerializer.Serialize(items));
        }
        DropScores(ended.Week);
    }

    private void DropScores(Week week) => database.Run("DELETE FROM scores WHERE week = $1", week.Id);
}
