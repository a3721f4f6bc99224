/*
 * Kills running games while they save and checks that their stored progress is whole and newer
 * than before. The test starts copies of its own program with the argument "save", which leads to
 * SaveForever, and kills each after a random moment. It then opens each folder itself, compares
 * the values and goes into the next round with the same folders. Preferences is static, so the
 * folders are checked one after another and closed before the next games need them.
 */
using System.Diagnostics;

namespace Tavrel.Engine.Tests.Storage;

public sealed class KilledWhileSaving : IDisposable
{
    private const int Keys = 300, GamesAtOnce = 5;

    private readonly TemporaryFolder folder = new();

    /// <summary>LULL_KILLS=300 tries harder.</summary>
    private static int Kills => int.TryParse(Environment.GetEnvironmentVariable("LULL_KILLS"), out int kills) ? kills : 50;

    /// <summary>Every flush holds one number under all keys. A mixture of two numbers is half-written progress.</summary>
    internal static void SaveForever(string folder)
    {
        Preferences.Open(folder);
        Save();
        // Opening again before the message makes sure that the first save is in storage when the
        // parent reads the line.
        Preferences.Open(folder);
        Console.WriteLine("saved once");
        while (true)
        {
            Save();
            Thread.Sleep(1);
        }
    }

    private static void Save()
    {
        // The number goes on from the stored one, so it rises over all the runs in a folder.
        int number = Preferences.GetInt("Key 0") + 1;
        for (int key = 0; key < Keys; key++) Preferences.SetInt($"Key {key}", number);
        // The length changes with each save, so the stored data grows by a little each time and
        // shrinks at every 5000th number.
        Preferences.SetText("Long", new string('x', number % 5000));
        Preferences.Flush();
    }

    [Fact]
    public async Task Progress_stays_whole_and_never_goes_back()
    {
        int[] last = new int[GamesAtOnce];
        for (int kills = 0; kills < Kills; kills += GamesAtOnce)
        {
            await Task.WhenAll(Enumerable.Range(0, GamesAtOnce).Select(game => SaveUntilKilled(folder[$"{game}"])));
            for (int game = 0; game < GamesAtOnce; game++)
            {
                Preferences.Open(folder[$"{game}"]);
                Assert.Equal(StorageTrouble.None, Preferences.Trouble);
                int number = Preferences.GetInt("Key 0");
                // Each run saved at least once before it was killed, so the number must have
                // risen. An equal or smaller one would mean that finished progress was lost.
                Assert.InRange(number, last[game] + 1, int.MaxValue);
                Assert.All(Enumerable.Range(0, Keys), key => Assert.Equal(number, Preferences.GetInt($"Key {key}")));
                Assert.Equal(number % 5000, Preferences.GetText("Long").Length);
                last[game] = number;
                Preferences.Close();
            }
        }
    }

    private static async Task SaveUntilKilled(string folder)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(KilledWhileSaving).Assembly.Location, "save", folder]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0"; // its pipes would outlive it
        using var game = Process.Start(start)!;
        // Waiting for this line keeps the kill from coming before the first save.
        Assert.Equal("saved once", await game.StandardOutput.ReadLineAsync());
        await Task.Delay(Random.Shared.Next(100));
        game.Kill();
        // The dying process may still hold the files, so its end is awaited before the folder is
        // opened here.
        await game.WaitForExitAsync();
    }

    public void Dispose()
    {
        Preferences.Close();
        folder.Dispose();
    }
}
