/*
 * Builds a full home of 26 by 29 cells, stores it in a folder and times how long the running game
 * takes to save it. The home must be saved before GameContent.Begin, which enters the place it
 * belongs to. The loop of Advance then waits until the place is shown and the building assistant
 * exists, for Save needs it.
 */
using System.Diagnostics;
using Tavrel.Content;
using Cell = Tavrel.Game.Building.Cell;

namespace Tavrel.Bench;

/// <summary>A home whose every cell has a floor and a piece of furniture, in rooms of two cells by two.</summary>
internal static class FullHome
{
    /// <summary>Leaves such a home in the folder, and says what saving it costs.</summary>
    public static void Prepare(string folder)
    {
        string[] furniture = ["Box", "Bed", "Round Table", "Corner sofa Provence", "Makeshift Cabinet", "Chair"];
        var home = new BuildingCollection();
        for (int j = 1; j <= 29; j++)
            for (int i = 1; i <= 26; i++)
            {
                // Blocks of four cells share a level: at i = 5, j = 9 the sum is 1 + 2 = 3, which
                // gives " (level 4)". A remainder of 0 adds nothing to the name.
                string level = (i / 4 + j / 4) % 5 is > 0 and var above ? $" (level {above + 1})" : "";
                Add("Floor" + level, i, j);
                Add(furniture[(i + j * 2) % furniture.Length], i, j);
                // Walls only on odd columns and rows make the rooms two cells wide. In all this
                // gives 754 floors, 754 pieces of furniture, 377 left sides and 390 bottom sides,
                // or 2275 things.
                if (i % 2 == 1) Add((j % 2 == 0 ? "Door" : "Wall") + level, i, j, Cell.Positions.Left);
                if (j % 2 == 1) Add((i % 2 == 0 ? "Window" : "Wall") + level, i, j, Cell.Positions.Bottom);
            }

        Preferences.Open(folder);
        home.Save();
        World.Begin();
        GameContent.Register();
        GameContent.Begin("Home");
        while (LocationLoader.Instance is not { IsShown: false } || BuildingAssistant.Instance == null) World.Advance(1 / 30f);
        // Nine saves in order of time, of which the middle one is printed, so a single slow one
        // does not count.
        double[] saves = [.. Enumerable.Range(0, 9).Select(_ => Save()).Order()];
        Console.WriteLine($"  {home.buildingItems.Count} things built; saving them takes {saves[saves.Length / 2]:0.0} ms, the bar is 50 ms");
        World.Quit();
        Preferences.Close();

        void Add(string name, int i, int j, Cell.Positions side = Cell.Positions.Left) => home.buildingItems.Add(
            new() { blueprintName = name, uniqueName = $"{name} {i * 100 + j}", cellI = i, cellJ = j, position = side, durability = 9999 });
    }

    private static double Save()
    {
        // Done before the clock starts, so only PlayerPrefsExtend.Save is timed.
        BuildingAssistant.Instance!.BuildingDataModel.SaveCollection();
        long start = Stopwatch.GetTimestamp();
        PlayerPrefsExtend.Save();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
