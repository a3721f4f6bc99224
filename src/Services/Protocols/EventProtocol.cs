/*
 * Checks what the games send and files it in Records under a kind, each with its own limit on how
 * much is kept. Events also bring the player's level up to date in Players, while log lines are
 * stored without a player.
 */
namespace Tavrel.Services;

/// <summary>Takes the games' events and log lines, and hands out the operator's tuning.</summary>
internal sealed class EventProtocol(Players players, Records records, Settings settings)
{
    private const int LongestRecord = 4000, KeptLongLines = 20, HighestLevel = 1000;

    /// <summary>An urgent event arrives twice, alone and in its batch. It is kept once.</summary>
    public Reply Receive(Request request)
    {
        foreach (var sent in request.Json.Objects("events"))
        {
            string id = Request.Id(sent.Text("playerId"), "playerId"), text = sent.Raw;
            // The length is that of the raw JSON. A bad event ends the batch here, but those
            // before it are already stored.
            if (sent.Text("eventName") == "" || text.Length > LongestRecord) throw new BadRequest("An event needs a name, and must be short");
            if (sent.Object("properties") is var properties && properties.Has("level")) players.SetLevel(id, properties.Whole("level", HighestLevel));
            // The raw text is the identity, so both copies must match to the letter to count as
            // one.
            records.Add("event", settings.KeptRecords, id, request.Now, text, identity: text);
        }
        return Reply.Json(new { status = "ok" });
    }

    public Reply Tuning(Request request) => Reply.Json(new { status = "ok", segment_id = 0, variant = "default", config = settings.Tuning });

    public Reply Log(Request request)
    {
        // Four underscores part the lines: "a____b" becomes two records.
        foreach (string line in (request.Query["p"] ?? throw new BadRequest("p is missing")).Split("____"))
        {
            if (line.Length <= LongestRecord) records.Add("log", settings.KeptRecords, "", request.Now, line);
            else records.Add("long log", KeptLongLines, "", request.Now, line);
        }
        return new("ok");
    }
}
