using Tavrel.Content;

namespace Tavrel.Debug;

/// <summary>
/// Shows a text anew when its file is saved. A key starts the game again in the same place, with changed tables, pictures and code.
/// </summary>
public sealed class FreshFiles : Component
{
    public const Key RestartKey = Key.F5;

    private DateTime lastLook = DateTime.UtcNow;

    protected override void Frame()
    {
        if (Controls.WasPressed(RestartKey)) Session.AskToRestart(() => { }, Scenes.Active.Name);

        var now = DateTime.UtcNow;
        if (now - lastLook < TimeSpan.FromSeconds(1)) return;
        var before = lastLook;
        lastLook = now;
        foreach (string file in ContentFolder.Files)
            if (file.EndsWith(".tsv") && File.GetLastWriteTimeUtc(file) > before)
                Log.Info(Path.GetFileName(file)
                    + (GameContent.ShowTextsAnew(file) ? " is shown anew." : $" has changed: {RestartKey} starts the game with it."));
    }
}
