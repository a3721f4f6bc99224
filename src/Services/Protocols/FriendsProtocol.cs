/*
 * Reads a player's friends, waiting requests and name searches through Ask, and changes them
 * through Act, both over the rows of one table. Each method takes the caller's ID from the request
 * and turns an alias that names another player into that player's ID before it queries. State
 * reads one direction between two players, and Befriend is the one place that writes accepted
 * rows. A search may leave Ask unfinished, as a reply whose Later runs it on the second
 * connection.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tavrel.Services;

/// <summary>
/// A request is one row from its sender to its receiver; a friendship is an accepted row in each direction. An ID is all that proves
/// who a player is, so others are told an alias, and name him by it.
/// </summary>
/// <param name="reading">Where searches run, so that nobody waits for them.</param>
internal sealed class FriendsProtocol(Database database, Database? reading, Players players)
{
    /// <summary>
    /// A player seen exactly 180 seconds ago still counts as online; at 181 he doesn't.
    /// </summary>
    private const int OnlineSeconds = 180, MostFound = 20, MostFriends = 200, LongestQuery = 64;
    /// <summary>
    /// Readers take these by position: 0 alias, 1 shown name, 2 level, 3 last seen. A query that
    /// appends time finds it at 4. Moving a column here breaks IsOnline, Found, Pending and the
    /// friend list, and also ORDER BY 2, which sorts by the shown name.
    /// </summary>
    private const string Columns = $"(SELECT alias FROM aliases WHERE player = id), {Players.ShownName}, level, last_seen";

    public Reply Ask(Request request)
    {
        string id = request.PlayerId;
        long now = request.Now;
        players.See(id, now);
        switch (request.Query["action"])
        {
            case "list":
                var friends =
                    database.Rows($"SELECT {Columns}, time FROM friends JOIN players ON id = friend WHERE player = $1 AND is_accepted ORDER BY 2",
                    row => new
                    {
                        friend_id = row.GetString(0), nickname = row.GetString(1), level = row.GetInt32(2), is_online = IsOnline(row),
                        last_seen = Date(row, 3), accepted_at = Date(row, 4),
                    }, id);
                return Reply.Json(new { status = "ok", friends, friends_count = friends.Count, pending_requests_count = Pending(id).Count });
            case "pending":
                var requests = Pending(id);
                return Reply.Json(new { status = "ok", requests, count = requests.Count });
            case "search":
                if (request.Query["query"] is not { Length: <= LongestQuery } query) throw new BadRequest("query is missing or too long");
                if (reading == null) return Search(database, query);
                // The empty body never leaves, since Server.Answer replaces it with what Later
                // returns. By then the server's own lock is released, so the searches take turns
                // on this connection by locking it, and Dispose takes the same lock before closing
                // it.
                return new Reply("") { Later = () => { lock (reading) return Search(reading, query); } };
            case "find":
                // State is asked from the caller's side only, so has_pending_request tells of a
                // request that he sent, not of one that he received.
                string other = PlayerOf(Request.Id(request.Query["id"], "id"));
                return database.Rows($"SELECT {Columns} FROM players WHERE id = $1", Found, other) is [var player]
                    ? Reply.Json(new { status = "ok", player, is_friend = State(id, other) == 1, has_pending_request = State(id, other) == 0 })
                    : Reply.Error("There is no such player");
            default: throw new BadRequest("There is no such action");
        }

        Reply Search(Database source, string query)
        {
            // Both sides are folded alike, and instr looks for plain text anywhere in the name, so
            // % and _ are no wildcards as they would be in LIKE.
            var found = source.Rows($"SELECT {Columns} FROM players WHERE id != $1 AND instr(fold({Players.ShownName}), fold($2)) LIMIT $3",
                Found, id, query, MostFound);
            return Reply.Json(new { status = "ok", players = found, count = found.Count });
        }

        bool IsOnline(SqliteDataReader row) => now - row.GetInt64(3) <= OnlineSeconds;

        object Found(SqliteDataReader row) =>
            new { player_id = row.GetString(0), nickname = row.GetString(1), level = row.GetInt32(2), is_online = IsOnline(row) };
    }

    public Reply Act(Request request)
    {
        string id = request.PlayerId;
        string? action = request.Query["action"];
        // Accept and reject name the sender of a request, the other actions a friend. In both
        // cases the ID is checked and resolved before the action is looked at.
        string member = action is "accept" or "reject" ? "from_player_id" : "friend_id",
            other = PlayerOf(Request.Id(request.Json.Text(member), member));
        players.See(id, request.Now);
        switch (action)
        {
            case "add":
                if (other == id || !players.Exists(other)) return Reply.Error("There is no such player");
                if (State(id, other) == 1) return Reply.Error("You are friends already");
                // Requests that he sent and that still wait are rows of his too, so they count:
                // 150 friends and 50 open requests refuse the next one.
                if (database.Value<long>("SELECT count(*) FROM friends WHERE player = $1", id) >= MostFriends)
                    return Reply.Error("Your list is full");
                // If the other has asked already, a second request would only cross his, so both
                // become friends at once. Practice rivals need no asking.
                if (State(other, id) == 0 || PracticeRivals.Includes(other)) return Befriend(id, other, request.Now);
                database.Run("INSERT OR IGNORE INTO friends VALUES ($1, $2, 0, $3)", id, other, request.Now);
                return Done("Request sent");
            case "accept": return State(other, id) == 0 ? Befriend(id, other, request.Now) : Reply.Error("There is no such request");
            case "reject":
                // The other player comes first here, because the row belongs to the sender. NOT
                // is_accepted keeps a friendship from being ended this way.
                return database.Run("DELETE FROM friends WHERE player = $1 AND friend = $2 AND NOT is_accepted", other, id) > 0
                    ? Done("Request rejected")
                    : Reply.Error("There is no such request");
            case "remove":
                // Both directions go together, or one player would keep a friend who no longer has
                // him. With no test of is_accepted, a waiting request is deleted too.
                return database.Run("DELETE FROM friends WHERE player = $1 AND friend = $2 OR player = $2 AND friend = $1", id, other) > 0
                    ? Done("Friend removed")
                    : Reply.Error("You are not friends");
            default: throw new BadRequest("There is no such action");
        }
    }

    private static Reply Done(string message) => Reply.Json(new { status = "ok", message });

    /// <summary>
    /// The text is in UTC but doesn't say so: 0 gives 1970-01-01 00:00:00.
    /// </summary>
    private static string Date(SqliteDataReader row, int column) =>
        DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(column)).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <returns>Nobody's ID when there is no such alias.</returns>
    private string PlayerOf(string alias) => database.Value<string>("SELECT player FROM aliases WHERE alias = $1", alias) ?? "";

    /// <returns>1 for friends, 0 for a request that waits, none for neither.</returns>
    private long? State(string from, string to) =>
        database.Value<long?>("SELECT is_accepted FROM friends WHERE player = $1 AND friend = $2", from, to);

    /// <summary>
    /// Looks from the receiver's side: friend is this player, and the join fetches the sender. The
    /// oldest come first, 200 at most, which also caps the count in the friend list.
    /// </summary>
    private List<object> Pending(string id) => database.Rows<object>(
        $"SELECT {Columns}, time FROM friends JOIN players ON id = player WHERE friend = $1 AND NOT is_accepted ORDER BY time LIMIT $2",
        row => new { from_player_id = row.GetString(0), to_player_id = id, nickname = row.GetString(1), level = row.GetInt32(2),
            request_time = Date(row, 4) },
        id, MostFriends);

    private Reply Befriend(string id, string other, long now)
    {
        // One statement writes both directions with the same time, so accepted_at is the moment of
        // acceptance and not that of the request.
        database.Run("REPLACE INTO friends VALUES ($1, $2, 1, $3), ($2, $1, 1, $3)", id, other, now);
        return Done("You are friends now");
    }
}
