/*
 * Measures places in two ways that share Measure's neighbour Megabytes, a Studio and a MemoryTrim.
 * Print enters one scene after another and times it, first as it opens and then in a storm at 23
 * o'clock. PrintJourneys stays in one running game and travels through LocationLoader instead, so
 * that memory which a journey leaves behind adds up and shows in the averages.
 */
using System.Diagnostics;
using Tavrel.Content.Places;
using Tavrel.Desktop;
using Tavrel.Desktop.Interface;

namespace Tavrel.Bench;

/// <summary>What each place costs without the interface, in turns in one run; and whether many journeys leave anything behind.</summary>
internal static class PlaceCosts
{
    private const int Frames = 30;

    private static string[] Places => [.. Atlas.Places.Select(place => GameManager.Scenes[place.Scene])];

    /// <param name="scenes">All where none is named. What is named twice shows what the first time has left behind.</param>
    public static void Print(params string[] scenes)
    {
        using var studio = new Studio(1280, 720);
        var memory = new MemoryTrim();
        PlaceSheets.Enter("MobTest"); // compiles the code and the shaders
        studio.Draw();
        Console.WriteLine($"{"place",-34}{"built ms",9}{"frame ms",10}{"all cores",11}{"in a storm at night",21}{"triangles",11}{"MB",6}");
        foreach (string scene in scenes is [] ? ["MobTest", .. Places] : scenes)
        {
            var clock = Stopwatch.StartNew();
            PlaceSheets.Enter(scene);
            studio.Draw();
            // Covers the frames that Enter advances until the place has settled, and the first
            // drawing, not the loading alone.
            long built = clock.ElapsedMilliseconds;
            var (frame, cores) = Measure(studio, memory);
            // Read before the weather and the hour change, so that the number belongs to the
            // ordinary view.
            int triangles = studio.Triangles;
            World.Find<EnvironmentController>()?.SetWeather("Storm", isToggleSmooth: false);
            PlaceSheets.SetHour(World.Find<Daylight>()!, 23);
            studio.Draw();
            memory.GiveBack();
            double night = Measure(studio, memory).Cores;
            Console.WriteLine($"{scene,-34}{built,9}{frame,10:0.0}{cores,11:0.0}{night,21:0.0}{triangles,11}{Megabytes,6}");
        }
    }

    public static void PrintJourneys(int count)
    {
        using var studio = new Studio(1280, 720);
        using var overlay = new OverlayTexture();
        var memory = new MemoryTrim();
        PlaceSheets.Enter("Home");
        List<(long Megabytes, string Scene)> seen = [];
        for (int journey = 1; journey <= count; journey++)
        {
            // Starts with the second place; the first has its turn when journey reaches
            // Places.Length.
            string scene = Places[journey % Places.Length];
            LocationLoader.Travel(scene);
            do Frame(1);
            while (LocationLoader.Instance!.IsWorked);
            do Frame(0.25f);
            while (LocationLoader.Instance.IsShown);
            seen.Add((Megabytes, scene));
            // Ten journeys make one line, so a count of 25 prints two and leaves the last five
            // out.
            if (journey % 10 != 0) continue;
            // Max compares the tuples by megabytes first, which is why its Scene is the one where
            // the most was used.
            Console.WriteLine($"{journey,4} journeys: {seen.Average(at => at.Megabytes):0} MB, most {seen.Max().Megabytes} in {seen.Max().Scene}");
            seen.Clear();
        }

        void Frame(float seconds)
        {
            // Long times are cut into steps of at most a quarter second: 1 makes four steps, and
            // still one drawing.
            for (; seconds > 0; seconds -= 0.25f) World.Advance(MathF.Min(seconds, 0.25f));
            studio.Draw();
            overlay.Update();
            overlay.Draw();
            Studio.Show();
            memory.Frame();
        }
    }

    private static long Megabytes => Environment.WorkingSet >> 20;

    /// <summary>Medians, in milliseconds.</summary>
    private static (double Frame, double Cores) Measure(Studio studio, MemoryTrim memory)
    {
        double[] frames = new double[Frames], cores = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long begun = Stopwatch.GetTimestamp();
            // Processor time of the whole process, summed over its threads, so it can exceed the
            // time on the clock.
            var used = Environment.CpuUsage.TotalTime;
            World.Advance(1 / 30f);
            studio.Draw();
            Studio.Show();
            frames[i] = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            cores[i] = (Environment.CpuUsage.TotalTime - used).TotalMilliseconds;
            // Comes after both readings, so that trimming isn't counted as part of the frame.
            memory.Frame();
        }
        // Of 30 sorted values this takes the sixteenth. The two medians are found apart and may
        // stem from different frames.
        return (frames.Order().ElementAt(Frames / 2), cores.Order().ElementAt(Frames / 2));
    }
}
