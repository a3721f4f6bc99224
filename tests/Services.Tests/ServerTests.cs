/*
 * Sends requests straight to Server.Answer, without a network, and reads the JSON that comes back;
 * Rows looks into the database file itself. Each test has its own temporary folder and its own
 * clock, the field now, which goes out with each request and which tests move to pass from one
 * week to another. A folder admits one server at a time, so a test that needs another on the same
 * folder disposes the first and puts the new one in the field for Dispose to close. The last test
 * starts the hosted program and speaks real HTTP.
 */
using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Tavrel.Services.Tests;

public sealed class ServerTests : IDisposable
{
    private const string Submit = "api/tournament/submit_score.php", Nickname = "api/tournament/set_nickname.php", Events = "api/receive_events.php";

    private readonly string folder = Directory.CreateTempSubdirectory("lull-server").FullName;
    private Server server;
    /// <summary>
    /// This Sunday belongs to week 2026-W10, and the week names expected below are counted from it.
    /// </summary>
    private DateTime now = new(2026, 3, 8, 23, 0, 0, DateTimeKind.Utc); // an hour before the week's end

    /// <summary>
    /// The small limit lets the event test reach it with few records.
    /// </summary>
    public ServerTests() => server = new(folder, new() { KeptRecords = 5 });

    public void Dispose()
    {
        // The server goes first, because an open database file can keep the folder from being
        // deleted.
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Several rows are wrong in one place only. In the Events row the first event is good and the
    /// second has a number as playerId: the whole batch must be refused, leaving no record of the
    /// good one.
    /// </summary>
    [Theory]
    [InlineData(Submit, "not json")]
    [InlineData(Submit, "[1]")]
    [InlineData(Submit, """{"player_id":"anna","kills":-1}""")]
    [InlineData(Submit, """{"player_id":"anna","kills":"7"}""")]
    [InlineData(Submit, """{"player_id":"anna","kills":1.5}""")]
    [InlineData(Submit, """{"player_id":"a' OR 1=1 --","kills":7}""")]
    [InlineData(Nickname, """{"player_id":"anna","nickname":"Ann\ud800"}""")]
    [InlineData(Events, """{"events":[{"playerId":"anna","eventName":"good","properties":{}},{"playerId":7}]}""")]
    [InlineData("api/index.php", "data=%7B")]
    [InlineData("api/friends/index.php?action=steal", """{"player_id":"anna","friend_id":"ben"}""")]
    [InlineData("api/payments/create", """{"product_id":"pack_20_1","product_name":"x","amount":"-5","currency":"RUB","player_id":"anna"}""")]
    [InlineData(Submit, """{"player_id":"anna","kills":900000}""")]
    [InlineData(Submit, "huge")]
    public void Bad_input_is_refused_and_nothing_of_it_is_stored(string path, string body)
    {
        // "huge" stands for a valid score behind 1,048,576 spaces, so that its size alone is the
        // reason for refusal.
        Assert.InRange(Ask(path, body == "huge" ? new string(' ', 1 << 20) + """{"player_id":"anna","kills":7}""" : body).Status, 400, 499);
        Assert.All((string[])["players", "scores", "records", "payments", "friends", "saves"], table => Assert.Equal(0, Rows(table)));
    }

    [Fact]
    public void A_week_ranks_by_kills_then_by_arrival_and_takes_last_scores_but_no_stale_ones()
    {
        foreach (var (player, kills) in new[] { ("anna", 20), ("ben", 20), ("cleo", 9), ("anna", 3) })
        {
            Status(player);
            Score(player, kills);
        }
        // Anna's 20 arrived before Ben's equal 20, and her later 3 costs her no place.
        Assert.Equal([1, 2, 3], ((string[])["anna", "ben", "cleo"]).Select(player => (int)Status(player)["player"]!["rank"]!));

        // It is now ten seconds past midnight: the week reads as ended, yet Ben's 21 still counts
        // and puts him first.
        now = now.AddSeconds(3610);
        Assert.Equal("ended", (string?)Status("anna")["status"]);
        Assert.Equal(1, (int)Score("ben", 21)["rank"]!);

        now = now.AddMinutes(2);
        // At 00:02:10 the old week takes nothing more. Anna has not asked for the new week's
        // status before sending, as the loop above does, and her 25 counts for neither week: she
        // has 0 kills now and keeps final rank 2.
        Assert.Equal(0, (int)Score("anna", 25)["kills"]!);
        Assert.Equal("2026-W11", (string?)Status("anna")["week_id"]);
        Assert.Equal(2, (int)Status("anna")["pending_rewards"]![0]!["final_rank"]!);
        Assert.False((bool)Status("cleo")["has_pending_rewards"]!, "nine kills don't qualify");
    }

    [Fact]
    public void Claims_at_the_same_moment_get_each_prize_once_and_the_oldest_first()
    {
        // The clock moves on after each round, so both weeks are over when the claims begin.
        for (int week = 0; week < 2; week++, now = now.AddDays(7))
        {
            Status("anna");
            Score("anna", 15);
        }
        Assert.Equal("2026-W10", (string?)Status("anna")["pending_rewards"]![0]!["week_id"]);
        // Nothing is sent yet: the query runs when ToArray reads it below. Of the 16 claims just
        // two may answer "ok", one for each week; Order is needed because parallel results come in
        // no fixed order.
        var claims = Enumerable.Range(0, 16).AsParallel().Select(_ => Json("api/tournament/claim_rewards.php", """{"player_id":"anna"}"""));
        Assert.Equal(["2026-W10", "2026-W11"],
            claims.Where(claim => (string?)claim["status"] == "ok").Select(claim => (string?)claim["rewards"]![0]!["week_id"]).ToArray().Order());
    }

    [Fact]
    public void A_payment_is_decided_once_and_its_page_shows_no_markup_of_the_sender()
    {
        var created =
            Json("api/payments/create", """{"product_id":"pack_20_1","product_name":"<script>","amount":"99.50","currency":"RUB","player_id":"a"}""");
        string page = new Uri((string)created["confirmation_url"]!).PathAndQuery[1..];
        Assert.DoesNotContain("<script>", Ask(page).Body);
        Ask(page, "action=cancel");
        // The payment is already canceled, so this later "pay" must change nothing.
        Ask(page, "action=pay");
        Assert.Equal("canceled", (string?)Json($"api/payments/status?payment_id={created["payment_id"]}")["status"]);
    }

    [Fact]
    public void An_event_is_kept_once_and_only_the_newest_are_kept()
    {
        foreach (int number in (int[])[1, 1, 2]) Ask(Events, Event(number));
        // Two identical events make one record, so three requests leave two rows.
        Assert.Equal(2, Rows("records"));
        for (int number = 3; number < 30; number++) Ask(Events, Event(number));
        // Of 29 different events, five stay, as KeptRecords demands.
        Assert.Equal(5, Rows("records"));

        // With three dollar signs only triple braces enclose a value, so the JSON's own braces
        // need no escaping.
        static string Event(int number) => $$$"""{"events":[{"playerId":"anna","eventName":"Death","properties":{"level":{{{number}}}}}]}""";
    }

    [Fact]
    public void Friends_are_made_without_ever_seeing_an_ID()
    {
        Status("anna-secret");
        Status("ben-secret");
        string found = Ask("api/friends/index.php?action=search&query=&player_id=anna-secret").Body;
        // The player_id in an answer is not the player's real ID but a substitute that the friend
        // actions accept. The real one must not appear in answers to others, and is refused as
        // friend_id below.
        string ben = (string)JsonNode.Parse(found)!["players"]![0]!["player_id"]!;
        Act("add", "anna-secret", "friend_id", ben);
        string asked = Ask("api/friends/index.php?action=pending&player_id=ben-secret").Body;
        string anna = (string)JsonNode.Parse(asked)!["requests"]![0]!["from_player_id"]!;
        Assert.Equal("ok", Act("accept", "ben-secret", "from_player_id", anna));
        string friends = Ask("api/friends/index.php?action=list&player_id=anna-secret").Body;
        Assert.Contains(ben, friends);
        Assert.DoesNotContain("ben-secret", found + friends);
        Assert.DoesNotContain("anna-secret", asked);
        Assert.Equal("error", Act("remove", "anna-secret", "friend_id", "ben-secret"));

        string? Act(string action, string player, string member, string other) =>
            (string?)Json("api/friends/index.php?action=" + action, $$"""{"player_id":"{{player}}","{{member}}":"{{other}}"}""")["status"];
    }

    [Fact]
    public void Names_of_all_scripts_are_taken_once_and_found_in_any_case()
    {
        // The length of the name serves as the player's number, which gives p4, p6 and p8, three
        // different players.
        foreach (string name in (string[])["Анна", "O'Neil", "สมชายดี่"]) Assert.Equal("ok", Rename(name, name.Length));
        // Another player asks for a name that differs only in case, so it counts as taken.
        Assert.Equal("error", Rename("анна", 99));
        Assert.Equal("error", Rename("<b>Anna</b>", 99));
        Assert.Equal("Анна", (string?)Json("api/friends/index.php?action=search&query=%D0%B0%D0%BD&player_id=ben")["players"]![0]!["nickname"]);

        string? Rename(string name, int player) => (string?)Json(Nickname, $$"""{"player_id":"p{{player}}","nickname":"{{name}}"}""")["status"];
    }

    [Fact]
    public void Saves_share_a_bounded_room()
    {
        using var small = new Server(null, new() { MegabytesOfSaves = 1 });
        string text = new('x', 600 << 10);
        // One save has 614,400 characters, so two exceed the megabyte and Ben gets 507. Anna's
        // second save replaces her first and fits.
        Assert.Equal([200, 507, 200], ((string[])["anna", "ben", "anna"]).Select(player => Save(player).Status));

        Reply Save(string player)
        {
            // The save is JSON inside a string of another JSON object, which then travels as an
            // escaped form field.
            string content = JsonSerializer.Serialize(new { num = "1", message = "", save = text });
            string data = JsonSerializer.Serialize(new { method = "save", user_id = player, content });
            return small.Answer(new(new("http://test/api/index.php"), "data=" + Uri.EscapeDataString(data), now));
        }
    }

    [Fact]
    public void A_week_that_a_wrong_clock_began_gives_way_to_the_present_one()
    {
        now = now.AddDays(35);
        Status("anna");
        Score("anna", 12);
        now = now.AddDays(-35);
        Assert.Equal("2026-W10", (string?)Status("anna")["week_id"]);
        Assert.Equal(40, (int)Score("anna", 40)["kills"]!);
        now = now.AddDays(7);
        // The pending reward shows the 40 kills of the present week, not the 12 sent while the
        // clock was 35 days ahead.
        Assert.Equal(40, (int)Status("anna")["pending_rewards"]![0]!["kills"]!);
    }

    [Fact]
    public void A_folder_is_refused_while_another_server_uses_it_and_when_its_file_is_damaged()
    {
        // The many players make the file large enough for its second half, overwritten below, to
        // hold data.
        for (int player = 0; player < 500; player++) Score($"player-{player}", 5);
        Assert.Throws<IOException>(() => new Server(folder, new()));
        // The running server has just kept a second one out; it must let go of the file before the
        // bytes are changed.
        server.Dispose();
        string file = Path.Combine(folder, "server.db");
        byte[] bytes = File.ReadAllBytes(file);
        bytes.AsSpan(bytes.Length / 2).Fill(0x5a);
        File.WriteAllBytes(file, bytes);
        Assert.Contains(file, Assert.Throws<SqliteException>(() => new Server(folder, new())).Message);
        File.Delete(file);
        // Once the damaged file is gone the folder can be used again, and Dispose finds a live
        // server.
        server = new(folder, new());
    }

    /// <summary>
    /// A misspelled name, a negative number, a null prize and an excessive length must each stop
    /// the loading instead of being passed over.
    /// </summary>
    [Theory]
    [InlineData("""{"KillsToQualfy":5}""")]
    [InlineData("""{"KillsToQualify":-5}""")]
    [InlineData("""{"Prizes":[null]}""")]
    [InlineData("""{"SeasonDays":2000000000}""")]
    public void Settings_with_a_mistake_are_refused_at_the_start(string text)
    {
        File.WriteAllText(Path.Combine(folder, "settings.json"), text);
        Assert.Throws<FormatException>(() => Settings.Load(folder));
    }

    [Fact]
    public async Task What_the_hosted_server_has_confirmed_survives_its_being_killed()
    {
        server.Dispose();
        // Port 0 lets the system choose a free port, so the address has to be read from the last
        // word of the program's first line.
        using (var process = Process.Start(new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Lull.Serve.dll"), "--port", "0", "--data", folder]) { RedirectStandardOutput = true })!)
        {
            try
            {
                using var client = new HttpClient { BaseAddress = new((await process.StandardOutput.ReadLineAsync())!.Split(' ')[^1]) };
                Assert.Equal("127.0.0.1", client.BaseAddress.Host);
                (await client.PostAsync(Submit, new StringContent("""{"player_id":"anna","kills":57}"""))).EnsureSuccessStatusCode();
            }
            finally
            {
                // Kill gives the program no chance to finish its writing, so only what was stored
                // before the answer can survive. Waiting for the exit frees the folder for the
                // next server, and the finally block ends the process even when an assertion
                // fails.
                process.Kill();
                await process.WaitForExitAsync();
            }
        }
        server = new(folder, new());
        // The hosted program went by the real clock, so the score lies in the present week and not
        // in that of the fixed date.
        now = DateTime.UtcNow;
        Assert.Equal(57, (int)Status("anna")["player"]!["kills"]!);
    }

    private Reply Ask(string path, string? body = null) => server.Answer(new(new("http://test/" + path), body, now));

    private JsonNode Json(string path, string? body = null) => JsonNode.Parse(Ask(path, body).Body)!;

    private JsonNode Status(string player) => Json("api/tournament/status.php?player_id=" + player);

    private JsonNode Score(string player, int kills) => Json(Submit, $$"""{"player_id":"{{player}}","kills":{{kills}}}""");

    private long Rows(string table)
    {
        // Without pooling the file is closed on disposal; a pooled connection would keep it open
        // and hinder its deletion.
        using var connection = new SqliteConnection($"Data Source={Path.Combine(folder, "server.db")};Pooling=false");
        connection.Open();
        // A table name cannot be an SQL parameter, so it goes into the text; callers pass names
        // written in this class.
        using var count = new SqliteCommand($"SELECT count(*) FROM {table}", connection);
        return (long)count.ExecuteScalar()!;
    }
}
