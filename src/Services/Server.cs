namespace Tavrel.Services;

/// <summary>
/// The other end of the game's protocols, without any transport. Requests are answered one at a time, each in one transaction
/// that is committed before its reply leaves.
/// </summary>
public sealed class Server : IDisposable
{
    /// <summary>Characters. A copy of the progress is the largest thing that a game sends.</summary>
    public const int LongestBody = 4 << 20;
    public const int LongestOrdinaryBody = 256 << 10;
    private const string GamePath = "/api/index.php";

    private readonly Lock turn = new();
    private readonly Database database;
    private readonly Database? reading;
    private readonly Tournament tournament;
    private readonly Dictionary<(bool IsPost, string Path), Func<Request, Reply>> routes;

    /// <param name="folder">None keeps everything in memory.</param>
    public Server(string? folder, Settings settings)
    {
        database = new(folder);
        var players = new Players(database);
        var records = new Records(database);
        var seasons = new SeasonProtocol(settings);
        var game = new GameProtocol(database, players, records, settings);
        var events = new EventProtocol(players, records, settings);
        var friends = new FriendsProtocol(database, reading = database.OpenReading(), players);
        var list = new TournamentProtocol(database, players, tournament = new(database, settings), settings);
        var payments = new PaymentProtocol(database, settings);
        if (settings.PracticeRivals) PracticeRivals.Enrol(players);
        routes = new()
        {
            [(false, "/parameters.json")] = seasons.StartParameters,
            [(false, "/api/battlepass/get_config.php")] = seasons.Season,
            [(true, GamePath)] = game.Answer,
            [(false, "/api/index2.php")] = game.Login,
            [(true, "/api/receive_events.php")] = events.Receive,
            [(false, "/api/get_config.php")] = events.Tuning,
            [(false, "/log")] = events.Log,
            [(false, "/api/friends/index.php")] = friends.Ask,
            [(true, "/api/friends/index.php")] = friends.Act,
            [(false, "/api/tournament/get_config.php")] = list.Config,
            [(false, "/api/tournament/status.php")] = list.Status,
            [(false, "/api/tournament/leaderboard.php")] = list.Leaderboard,
            [(true, "/api/tournament/submit_score.php")] = list.Submit,
            [(true, "/api/tournament/claim_rewards.php")] = list.Claim,
            [(true, "/api/tournament/set_nickname.php")] = list.SetNickname,
            [(true, "/api/payments/create")] = payments.Create,
            [(false, "/api/payments/status")] = payments.Status,
            [(false, PaymentProtocol.PagePath)] = payments.Page,
            [(true, PaymentProtocol.PagePath)] = payments.Decide,
        };
    }

    /// <returns>0 where nothing is taken.</returns>
    public int LongestBodyAt(string path)
    {
        if (!routes.ContainsKey((true, path))) return 0;
        return path == GamePath ? LongestBody : LongestOrdinaryBody;
    }

    /// <summary>May be called from any thread. It throws only for a fault of the server itself, such as a full disk.</summary>
    public Reply Answer(Request request)
    {
        string path = request.Address.AbsolutePath;
        if (!routes.TryGetValue((request.Body != null, path), out var route)) return Reply.Error("There is nothing at this address", 404);
        if (request.Body?.Length > LongestBodyAt(path)) return Reply.Error("The body is too large", 413);
        try
        {
            if (path == GamePath) _ = request.Content; // a whole progress takes its time to read, so nobody waits for that
            Reply reply;
            lock (turn) reply = Answer(route, request);
            return reply.Later?.Invoke() ?? reply;
        }
        catch (BadRequest refusal)
        {
            return Reply.Error(refusal.Message, refusal.Status);
        }
    }

    private Reply Answer(Func<Request, Reply> route, Request request)
    {
        try
        {
            return database.InTransaction(() => route(request));
        }
        catch (Exception error) when (error is not BadRequest)
        {
            tournament.Forget();
            throw;
        }
    }

    public void Dispose()
    {
        if (reading != null)
            lock (reading) reading.Dispose();
        lock (turn) database.Dispose();
    }
}
