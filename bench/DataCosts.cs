/*
 * Measures three waits and prints them; the 50 ms are left for the reader to compare. All data
 * goes to a temporary folder, which is deleted at the end.
 */
using System.Diagnostics;
using Tavrel.Content;

namespace Tavrel.Bench;

/// <summary>Times what the player waits for: reading the items at the start, and saving. Each has 50 ms.</summary>
internal static class DataCosts
{
    private const int Keys = 5000;
    private const string Place = "LevelJungleEasy";

    public static void Print()
    {
        string folder = Directory.CreateTempSubdirectory("lull-bench-").FullName;
        Log.MinimumLevel = LogLevel.Warning;
        Preferences.Open(folder);
        World.Begin(seed: 1);
        GameContent.Register();
        // Reading the property is the work itself. It comes before GameContent.Begin, which might
        // otherwise have read the items first.
        Time("reading all items", () => _ = ItemManager.database);

        GameContent.Begin(Place);
        for (int round = 0; round < 3; round++)
        {
            // 100 frames, or 3.3 seconds of play, go by before each save.
            for (int frame = 0; frame < 100; frame++) World.Advance(1 / 30f);
            Time($"the frame's share of a save in {Place}", PlayerPrefsExtend.Save);
        }

        for (int round = 0; round < 3; round++)
        {
            Preferences.Open(folder);
            Preferences.Flush(); // the first of a run also makes the copy
            Thread.Sleep(300);
            // The round is part of the value, so each round changes all 5000 keys. Setting them is
            // not timed, only Flush and Close.
            for (int key = 0; key < Keys; key++) PlayerPrefsExtend.SetString($"Key {key}", $"Value {key} of round {round}");
            Time($"{Keys} changed keys, until they are on the disk", () =>
            {
                Preferences.Flush();
                Preferences.Close();
            });
        }
        Directory.Delete(folder, recursive: true);
    }

    private static void Time(string what, Action work)
    {
        long begun = Stopwatch.GetTimestamp();
        work();
        Console.WriteLine($"{Stopwatch.GetElapsedTime(begun).TotalMilliseconds,7:0.0} ms  {what}");
    }
}
