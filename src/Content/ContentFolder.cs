namespace Tavrel.Content;

/// <summary>Where the data files lie: beside the program, in folders as in this project.</summary>
public static class ContentFolder
{
    public static string Of(string room) => Path.Combine(AppContext.BaseDirectory, "Content", room);
}
