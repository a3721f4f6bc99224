using System.Diagnostics;
using Tavrel.Content;
using Tavrel.Bench;

// What the game costs on this machine: dotnet run -c Release --project bench [scene] [seconds]
// Where there is no screen: .ci/screen dotnet run -c Release --project bench
// What the places give:                dotnet run -c Release --project bench loot [trips] [level]
// All items on one sheet:              dotnet run -c Release --project bench items [picture.png] [first id] [count]
// Only the line for each place:        dotnet run -c Release --project bench costs
// Memory over many journeys:           dotnet run -c Release --project bench journeys [count]
// What reading and saving cost:        dotnet run -c Release --project bench data
// Nine views of places, day and night: dotnet run -c Release --project bench places [scene ...] [x,z ...]
// All models of the stock:             dotnet run -c Release --project bench models [name ...]
// A wave, a companion and ten traps:   dotnet run -c Release --project bench siege
// A grid that is built full:           dotnet run -c Release --project bench home
// The server with 100,000 players:     dotnet run -c Release --project bench services
if (args is ["services"]) Environment.Exit(await ServerLoad.Print() ? 0 : 1);
if (args is ["siege"]) Environment.Exit(Siege.Print() ? 0 : 1);
// Pictures for the loading screen:     dotnet run -c Release --project bench postcards [scene ...]
if (args is ["postcards", .. var scenes])
{
    Postcards.Draw(scenes);
    return;
}
if (args is ["places", .. var words])
{
    PlaceSheets.DrawPlaces(words);
    return;
}
if (args is ["models", .. var names])
{
    PlaceSheets.DrawModels(names);
    return;
}
if (args is ["items", ..])
{
    ItemSheet.Draw(args.ElementAtOrDefault(1) ?? "artifacts/items.png", int.Parse(args.ElementAtOrDefault(2) ?? "0"),
        int.Parse(args.ElementAtOrDefault(3) ?? $"{int.MaxValue}"));
    return;
}
if (args is ["journeys", ..])
{
    PlaceCosts.PrintJourneys(int.Parse(args.ElementAtOrDefault(1) ?? "100"));
    return;
}
if (args is ["data"])
{
    DataCosts.Print();
    return;
}
if (args is ["loot", ..])
{
    Trips.Print(int.Parse(args.ElementAtOrDefault(1) ?? "100"), int.Parse(args.ElementAtOrDefault(2) ?? "1"));
    return;
}

if (args is ["costs"])
{
    PlaceCosts.Print();
    return;
}

string scene = args.ElementAtOrDefault(0) ?? "MobTest", seconds = args.ElementAtOrDefault(1) ?? "20";
string folder = Directory.CreateTempSubdirectory("lull-bench-").FullName;

if (scene == "home")
{
    // The building camera is steered into the middle of the grid, where nothing but house is in sight.
    string tour = Path.Combine(folder, "tour.txt");
    File.WriteAllLines(tour, ["12 press G", .. Enumerable.Range(0, 20).Select(step => $"{13 + step * 0.4:0.0} press {"WA"[step % 2]}")]);
    FullHome.Prepare(Path.Combine(folder, "data"));
    Console.WriteLine($"  playing        {Play("Home", "--end", "25", "--stats")}");
    Console.WriteLine($"  building       {Play("Home", "--input", tour, "--end", "25", "--stats")}");
    Directory.Delete(folder, recursive: true);
    return;
}

// In MobTest sixty enemies hunt the hero. He keeps running, so that their ways change all the time.
string flight = Path.Combine(folder, "flight.txt");
File.WriteAllLines(flight, Enumerable.Range(0, 200).Select(leg => $"{leg * 3} hold {"WASD"[leg % 4]} 2.9"));

Console.WriteLine($"{scene}, {seconds} seconds of the game");
Console.WriteLine($"  headless       {Play(scene, "--headless", "--input", flight, "--end", seconds, "--stats")}");
Console.WriteLine($"  ten minutes    {Play(scene, "--headless", "--input", flight, "--end", "600", "--stats")}");
Console.WriteLine($"  window         {Play(scene, "--input", flight, "--end", seconds, "--stats")}");

Console.WriteLine($"  first picture  after {FirstPicture(scene)} ms; of the game's title after {FirstPicture(GameContent.FirstScene)} ms");
Directory.Delete(folder, recursive: true);
if (args is []) PlaceCosts.Print();

long FirstPicture(string scene)
{
    string picture = Path.Combine(folder, scene + ".png");
    var clock = Stopwatch.StartNew();
    var shown = Task.Run(() =>
    {
        while (!File.Exists(picture) && clock.Elapsed.TotalSeconds < 60) Thread.Sleep(5);
        return clock.ElapsedMilliseconds;
    });
    Play(scene, "--picture", "0", picture, "--end", "0");
    return shown.Result;
}

string Play(string scene, params string[] options)
{
    using var game = Process.Start(new ProcessStartInfo("dotnet",
        [Path.Combine(AppContext.BaseDirectory, "Lull.dll"), "--scene", scene, "--data", Path.Combine(folder, "data"), .. options])
        { RedirectStandardOutput = true })!;
    string said = game.StandardOutput.ReadToEnd();
    game.WaitForExit();
    return said.Split('\n').LastOrDefault(line => line.StartsWith("frames ")) ?? $"ended with code {game.ExitCode}";
}
