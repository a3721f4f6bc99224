namespace Tavrel.Content.Tests.Story;

/// <summary>What <c>./test story</c> was asked for, and the lines that it prints.</summary>
internal static class StoryReport
{
    public const string Whole = "whole";

    /// <summary>One quest's id, <see cref="Whole"/>, or null for every quest.</summary>
    public static string? Asked => Environment.GetEnvironmentVariable("LULL_STORY");

    /// <summary>The folder in which the progress is left at the start of each chapter.</summary>
    public static string? Keep => Environment.GetEnvironmentVariable("LULL_STORY_KEEP");

    /// <summary>A progress that the long run has kept, and goes on from.</summary>
    public static string? From => Environment.GetEnvironmentVariable("LULL_STORY_FROM");

    /// <summary>The quest with which the long run ends; none for the whole story.</summary>
    public static string? Until => Environment.GetEnvironmentVariable("LULL_STORY_UNTIL");

    /// <summary>The long run's player makes no trip that he isn't forced to, and searches no place on the way.</summary>
    public static bool Hurries => Environment.GetEnvironmentVariable("LULL_STORY_HURRY") != null;

    /// <summary>Of the long run's chance.</summary>
    public static int Seed => int.Parse(Environment.GetEnvironmentVariable("LULL_STORY_SEED") ?? "1");

    /// <summary>Plays, and reports whether that came to its end and how long it took in the game.</summary>
    public static void Record(string id, string way, Playthrough game, Action play)
    {
        var began = game.Date.GetUtcNow();
        try
        {
            play();
            Line(id, way, "finished", $"{(game.Date.GetUtcNow() - began).TotalMinutes:0.0} min");
        }
        catch (Exception error)
        {
            Line(id, way, "stuck", $"{error.Message.Split('\n')[0]}, after {(game.Date.GetUtcNow() - began).TotalMinutes:0.0} min");
            throw;
        }
    }

    public static void Line(string id, string way, string outcome, string rest)
    {
        if (Environment.GetEnvironmentVariable("LULL_STORY_REPORT") is not { } folder) return;
        File.AppendAllText(Path.Combine(Directory.CreateDirectory(folder).FullName, way == Whole ? way : $"{id}.{way}"),
            $"{id}\t{way}\t{outcome}\t{rest}\n");
    }

    /// <summary>A line of the transcript, which is left beside the progress.</summary>
    public static void Tell(string name, string line)
    {
        if (Keep is { } folder) File.AppendAllText(Path.Combine(Directory.CreateDirectory(folder).FullName, name + ".transcript.txt"), line + "\n");
    }

    /// <summary>Leaves the progress behind with which that quest begins, if it was asked for or is the first of its chapter.</summary>
    public static void KeepBeginning(Playthrough game, QuestStory story)
    {
        if (Keep is not { } folder) return;
        var chapters = QuestBook.Stories.Where(one => one.Chapter.Length > 0).DistinctBy(one => one.Chapter);
        if (Asked == story.Id) game.CopyProgress(Path.Combine(folder, story.Id));
        else if (chapters.Contains(story)) game.CopyProgress(Path.Combine(folder, "chapter-" + story.Chapter));
    }
}
