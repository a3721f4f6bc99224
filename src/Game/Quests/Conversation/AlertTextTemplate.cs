/*
 * Builds log entries from the catalogue template, one for each spoken line. Fill clears the log
 * and calls Add for each line, and Add sets an entry's term, text and colours before SetState
 * paints it.
 */
namespace Tavrel.Game.Quests;

/// <summary>One line of a log of what was said: the speaker's name, and his words below it.</summary>
public sealed class AlertTextTemplate : Component
{
    public const string Template = "UI/Quests/SpokenLine";

    public Label headerText = null!, bodyText = null!;
    public string headerTextLocalize = "";
    public SKColor colorHeaderTextActive, colorHeaderTextInactive, colorBodyTextActive, colorBodyTextInactive;

    public bool isActive { get; private set; }

    /// <summary>Replaces the children of a log by these lines.</summary>
    public static void Fill(SceneObject log, IEnumerable<SpokenLine> lines, bool isActive)
    {
        log.DestroyChildren();
        foreach (var line in lines) Add(log, line, isActive);
    }

    public static void Add(SceneObject log, SpokenLine line, bool isActive, bool isOnPaper = false)
    {
        var entry = Catalogue.Make(Template, log)!.Need<AlertTextTemplate>();
        // Only the active colours change, so an inactive line on paper looks like any other.
        if (isOnPaper) (entry.colorHeaderTextActive, entry.colorBodyTextActive) = (Palette.RedPencil, Palette.Print);
        entry.headerTextLocalize = line.NameTerm;
        entry.bodyText.Text = line.Text;
        entry.SetState(isActive);
    }

    public void SetState(bool _active)
    {
        isActive = _active;
        // The name is looked up anew at each change of state. This one colour tag is cut out so
        // that the label's own colour shows; a missing name leaves the header empty.
        headerText.Text = (SpokenLine.NameUnder(headerTextLocalize) ?? "").Replace("<color=#62C6DCFF>", "").Replace("</color>", "");
        headerText.Color = isActive ? colorHeaderTextActive : colorHeaderTextInactive;
        bodyText.Color = isActive ? colorBodyTextActive : colorBodyTextInactive;
    }
}
