namespace Tavrel.Services;

/// <summary>Logins, copies of the progress, reports and records of purchases. The answers are "key=value" pairs, or "block".</summary>
internal sealed class GameProtocol(Database database, Players players, Records records, Settings settings)
{
    private const int KeptReports = 100, LongestMessage = 2000;

    private static readonly Reply success = new("result=success"), block = new("block");

    public Reply Answer(Request request)
    {
        var envelope = Members.Parse(request.Form["data"]);
        string method = envelope.Text("method"), id = Request.Id(envelope.Text("user_id"), "user_id");
        var content = Members.Parse(envelope.Text("content", Server.LongestBody));
        if (settings.BlockedPlayers.Contains(id)) return block;
        switch (method)
        {
            case "options": return new("timeOneEnergy=300&maxEnergy=100");
            case "info": return success;
            case "load": return new(database.Value<string>("SELECT snapshot FROM saves WHERE player = $1", id) ?? "");
            case "save":
                string snapshot = content.Text("save", Server.LongestBody);
                content.Text("message", LongestMessage);
                if (content.Text("num") == "1") database.Run("REPLACE INTO saves VALUES ($1, $2, $3)", id, snapshot, request.Now);
                else records.Add("report", KeptReports, id, request.Now, content.Raw);
                return success;
            case "buy":
                if (content.Raw.Length > LongestMessage) throw new BadRequest("content is too long");
                records.Add("purchase", settings.KeptRecords, id, request.Now, content.Raw, $"{id} {content.Text("transaction")}");
                return success;
            default: throw new BadRequest("There is no such method");
        }
    }

    public Reply Login(Request request)
    {
        if (request.Query["method"] != "login") throw new BadRequest("There is no such method");
        string id = Request.Id(request.Query["user_id"], "user_id"), name = $"{request.Query["firstname"]} {request.Query["lastname"]}".Trim();
        if (!Players.IsPlainName(name)) throw new BadRequest("A name holds only letters, digits, blanks, dots and dashes");
        if (settings.BlockedPlayers.Contains(id)) return block;
        players.See(id, request.Now);
        players.SetLoginName(id, name);
        return success;
    }
}
