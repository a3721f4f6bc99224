/*
 * Measures how fast the tournament server answers once its week is full. Print fills a Server
 * directly, puts it behind a web host, then has Time measure single requests and Load measure many
 * clients at once. Its result needs both kinds of request and the mixed throughput to keep their
 * bars.
 */
using System.Diagnostics;
using System.Net;
using Tavrel.Serve;
using Tavrel.Services;

namespace Tavrel.Bench;

/// <summary>Fills a week with players, and asks the real server over this machine's loopback.</summary>
internal static class ServerLoad
{
    private const int Players = 100_000, Singles = 2000, Clients = 16, Seconds = 5;
    private const double MostMilliseconds = 10, LeastPerSecond = 2000;

    /// <returns>Whether it holds the bars.</returns>
    public static async Task<bool> Print()
    {
        string folder = Directory.CreateTempSubdirectory("lull-bench-").FullName;
        try
        {
            using var server = new Server(folder, new());
            // Goes straight to the server object, without HTTP, and gives each player 1 to 5000
            // kills.
            for (int player = 0; player < Players; player++)
                server.Answer(
                    new(new("http://bench/api/tournament/submit_score.php"), ScoreOf(player, 1 + Random.Shared.Next(5000)), DateTime.UtcNow));
            // Port 0 lets the system pick a free one, which is read back from Urls. The base
            // address needs its final slash, or relative names would replace "tournament".
            await using var host = await WebHost.Start(server, new(IPAddress.Loopback, 0), TimeProvider.System);
            using var client = new HttpClient { BaseAddress = new(host.Urls.First() + "/api/tournament/") };
            Console.WriteLine($"{Players} players in the week");
            await Load(client, 1); // until the code is compiled
            // A single & on purpose: the leaderboard is timed and printed even if the scores miss
            // their bar.
            bool holds = await Time("score", () => Submit(client)) & await Time("leaderboard", () => Leaderboard(client));
            double perSecond = await Load(client, Seconds);
            Console.WriteLine($"  {"both, mixed",-12} {perSecond:0} requests a second from {Clients} clients");
            return holds && perSecond >= LeastPerSecond;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static string ScoreOf(int player, int kills) => $$"""{"player_id":"p{{player}}","kills":{{kills}}}""";

    private static async Task Submit(HttpClient client)
    {
        using var answer =
            await client.PostAsync("submit_score.php", new StringContent(ScoreOf(Random.Shared.Next(Players), Random.Shared.Next(1000))));
        // A refused request throws and ends the run, so it can't pass for a fast answer.
        answer.EnsureSuccessStatusCode();
    }

    private static Task Leaderboard(HttpClient client) =>
        client.GetByteArrayAsync($"leaderboard.php?player_id=p{Random.Shared.Next(Players)}&limit=100");

    private static async Task<bool> Time(string name, Func<Task> ask)
    {
        var times = new List<double>();
        while (times.Count < Singles)
        {
            long start = Stopwatch.GetTimestamp();
            await ask();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        // With 2000 sorted times these are indexes 1000 and 1980; 19 slower ones lie above the
        // second.
        Console.WriteLine($"  {name,-12} median {times[Singles / 2]:0.00} ms, 99 of 100 within {times[Singles * 99 / 100]:0.00} ms");
        return times[Singles * 99 / 100] <= MostMilliseconds;
    }

    private static async Task<double> Load(HttpClient client, int seconds)
    {
        var clock = Stopwatch.StartNew();
        int[] counts = await Task.WhenAll(Enumerable.Range(0, Clients).Select(async _ =>
        {
            int count = 0;
            while (clock.Elapsed.TotalSeconds < seconds) await (count++ % 2 == 0 ? Submit(client) : Leaderboard(client));
            return count;
        }));
        // Requests under way at the deadline are still finished and counted, so the sum is divided
        // by the time really taken: 12000 in 5.02 s make 2390.
        return counts.Sum() / clock.Elapsed.TotalSeconds;
    }
}
