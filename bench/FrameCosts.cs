/*
 * Runs the game as a process of its own and prints the line of figures it ends with. Each public
 * Print method makes one FrameCosts, whose temporary folder holds the game's data and the script
 * of keys, and Dispose deletes it when the runs are over. Script writes the keys to press, Play
 * starts the game and waits for its end, and FirstPicture times a start through Play. Runs of one
 * FrameCosts share their data, so a later one finds what an earlier one saved.
 */
using System.Diagnostics;
using Tavrel.Content;

namespace Tavrel.Bench;

/// <summary>Starts the real game with a folder of its own, and prints what it says its frames cost.</summary>
internal sealed class FrameCosts : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lull-bench-").FullName;

    private string Data => Path.Combine(folder, "data");

    public static void Print(string scene, int seconds)
    {
        using var run = new FrameCosts();
        // In MobTest sixty enemies hunt the hero. He keeps running, so that their ways change all the time.
        string flight = run.Script(Enumerable.Range(0, 200).Select(leg => $"{leg * 3} hold {"WASD"[leg % 4]} 2.9"));
        Console.WriteLine($"{scene}, {seconds} seconds of the game");
        Console.WriteLine($"  headless       {run.Play(scene, "--headless", "--input", flight, "--end", $"{seconds}", "--stats")}");
        // The flight has 200 legs of 3 seconds, so its keys last for just these 600 seconds.
        Console.WriteLine($"  ten minutes    {run.Play(scene, "--headless", "--input", flight, "--end", "600", "--stats")}");
        Console.WriteLine($"  window         {run.Play(scene, "--input", flight, "--end", $"{seconds}", "--stats")}");
        Console.WriteLine($"  first picture  after {run.FirstPicture(scene)} ms; of the title after {run.FirstPicture(GameContent.FirstScene)} ms");
    }

    public static void PrintFullHome()
    {
        using var run = new FrameCosts();
        // The building camera is steered into the middle of the grid, where nothing but house is in sight.
        string tour = run.Script(["12 press G", .. Enumerable.Range(0, 20).Select(step => $"{13 + step * 0.4:0.0} press {"WA"[step % 2]}")]);
        // The home must lie in the data folder before the game starts. Prepare closes the
        // preferences again, so the two do not hold the folder at once.
        FullHome.Prepare(run.Data);
        Console.WriteLine($"  playing        {run.Play("Home", "--end", "25", "--stats")}");
        Console.WriteLine($"  building       {run.Play("Home", "--input", tour, "--end", "25", "--stats")}");
    }

    public static void PrintRobbery()
    {
        using var run = new FrameCosts();
        RaidBuildings.PrepareRobbery(run.Data);
        // Both keys are held over the same five seconds, so he runs slantwise.
        string north = run.Script(["3 hold W 5", "3 hold D 5"]);
        Console.WriteLine($"  in a wave      {run.Play(RaidBuildings.Store, "--input", north, "--end", "25", "--stats")}");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// There is one file for each FrameCosts, so a second script would replace the first.
    /// </summary>
    private string Script(IEnumerable<string> lines)
    {
        string file = Path.Combine(folder, "input.txt");
        File.WriteAllLines(file, lines);
        return file;
    }

    private long FirstPicture(string scene)
    {
        string picture = Path.Combine(folder, scene + ".png");
        var clock = Stopwatch.StartNew();
        // Play returns only when the game has ended, so another task watches for the picture,
        // every 5 ms. The clock includes the start of the process. If no picture comes, the watch
        // gives up after 60 seconds.
        var shown = Task.Run(() =>
        {
            while (!File.Exists(picture) && clock.Elapsed.TotalSeconds < 60) Thread.Sleep(5);
            return clock.ElapsedMilliseconds;
        });
        Play(scene, "--picture", "0", picture, "--end", "0");
        return shown.Result;
    }

    private string Play(string scene, params string[] options)
    {
        string[] arguments = [Path.Combine(AppContext.BaseDirectory, "Lull.dll"), "--scene", scene, "--data", Data, .. options];
        using var game = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // Read to the end before waiting for the exit: a game that filled the pipe with nobody
        // reading would never end.
        string said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        // Without a line of figures the exit code is given instead, so a failed run shows in the
        // printed table.
        return said.Split('\n').LastOrDefault(line => line.StartsWith("frames ")) ?? $"ended with code {game.ExitCode}";
    }
}
