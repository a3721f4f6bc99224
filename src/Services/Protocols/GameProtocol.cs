/*
 * Serves the game's own protocol: Answer picks the work by the method in the envelope, and Login
 * takes its values from the query. A save either replaces the player's stored copy through Keep or
 * is filed as a report. Both entries turn blocked players away before they store anything.
 */
namespace Tavrel.Services;

/// <summary>Logins, copies of the progress, reports and records of purchases. The answers are "key=value" pairs, or "block".</summary>
internal sealed class GameProtocol(Database database, Players players, Records records, Settings settings)
{
    private const int KeptReports = 100, LongestMessage = 2000;

    private static readonly Reply success = new("result=success"), block = new("block");

    public Reply Answer(Request request)
    {
        var content = request.Content;
        string method = request.Envelope.Text("method"), id = Request.Id(request.Envelope.Text("user_id"), "user_id");
        if (settings.BlockedPlayers.Contains(id)) return block;
        switch (method)
        {
            case "options": return new("timeOneEnergy=300&maxEnergy=100");
            case "info": return success;
            case "load": return new(database.Value<string>("SELECT snapshot FROM saves WHERE player = $1", id) ?? "");
            case "save":
                string snapshot = content.Text("save", Server.LongestBody);
                // Called only for its check: a missing or overlong message is refused before
                // anything is stored.
                content.Text("message", LongestMessage);
                if (content.Text("num") == "1") Keep(id, snapshot, request.Now);
                else records.Add("report", KeptReports, id, request.Now, content.Raw);
                return success;
            case "buy":
                if (content.Raw.Length > LongestMessage) throw new BadRequest("content is too long");
                // An ID can't hold a blank, so the first one ends it, and equal transactions of
                // two players still give different texts.
                records.Add("purchase", settings.KeptRecords, id, request.Now, content.Raw, $"{id} {content.Text("transaction")}");
                return success;
            default: throw new BadRequest("There is no such method");
        }
    }

    private void Keep(string id, string snapshot, long now)
    {
        // The player's own copy is left out, since the new one replaces it. The cast to long comes
        // before the shift because 2048 << 20 is 2147483648, one more than an int holds.
        long others = database.Value<long>("SELECT coalesce(sum(octet_length(snapshot)), 0) FROM saves WHERE player != $1", id);
        if (others + snapshot.Length > (long)settings.MegabytesOfSaves << 20) throw new BadRequest("There is no room for another copy", 507);
        database.Run("REPLACE INTO saves VALUES ($1, $2, $3)", id, snapshot, now);
    }

    public Reply Login(Request request)
    {
        if (request.Query["method"] != "login") throw new BadRequest("There is no such method");
        // A missing first or last name adds nothing, and Trim takes off the blank that is left
        // over.
        string id = Request.Id(request.Query["user_id"], "user_id"), name = $"{request.Query["firstname"]} {request.Query["lastname"]}".Trim();
        if (!Players.IsPlainName(name)) throw new BadRequest("A name holds only letters, digits, blanks, dots and dashes");
        if (settings.BlockedPlayers.Contains(id)) return block;
        players.See(id, request.Now);
        players.SetLoginName(id, name);
        return success;
    }
}
