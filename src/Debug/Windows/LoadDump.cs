using System.Text;

namespace Tavrel.Debug;

/// <summary>Moves a whole progress through the file game.sav in the data folder, so that a developer can play what a player reported.</summary>
public static class LoadDump
{
    public static string pathFile => Path.Combine(PlatformServices.Device.DataFolder, "game.sav");

    /// <returns>What came of it.</returns>
    public static string SaveGameToFile() => Guarded(() =>
    {
        File.WriteAllText(pathFile, DataPlayerPerfs.CreateCurrentState(true).SerializeToXML(), Encoding.UTF8);
        return "Saved to " + pathFile;
    });

    /// <summary>The game starts again with it. A file that is not a whole copy changes nothing.</summary>
    public static string Test() => Guarded(() =>
    {
        if (DataPlayerPerfs.CreateFromXML(File.ReadAllText(pathFile)) is not { } snapshot) return pathFile + " is no copy of a progress.";
        Session.AskToRestart(snapshot.RewritePlayerPerfs);
        return "Loaded " + pathFile;
    });

    private static string Guarded(Func<string> work)
    {
        try
        {
            return work();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return error.Message;
        }
    }
}
