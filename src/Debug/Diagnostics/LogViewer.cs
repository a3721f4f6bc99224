/*
 * Rebuilds its list from LogRecorder, but only in frames where the recorder's version has changed.
 */
namespace Tavrel.Debug;

/// <summary>The last lines of the log, newest first.</summary>
public sealed class LogViewer : DebugWindow
{
    /// <summary>
    /// The recorder's version starts at 0, so -1 makes the first frame draw.
    /// </summary>
    private int shownVersion = -1;

    public override string Title => "Log";

    protected override void Build() { }

    protected override void Frame()
    {
        if (shownVersion == LogRecorder.Version) return;
        // Noted before the lines are read, so one that another thread adds in between causes
        // another redraw.
        shownVersion = LogRecorder.Version;
        DestroyChildren(Body);
        foreach (var (level, text) in LogRecorder.Lines().Reverse())
        {
            var line = AddLine("Line");
            line.HasMarkup = false;
            line.Text = text;
            line.Color = level switch { LogLevel.Error => Palette.Bad, LogLevel.Warning => Palette.Amber, _ => Palette.Dust };
        }
    }
}
