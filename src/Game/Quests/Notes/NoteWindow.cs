using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>The notes tab: the titles of all notes. Those that are found come first, and can be read.</summary>
public sealed class NoteWindow : Component
{
    public const int NOTES_MAX = 32;

    /// <summary>The first letter of this key is a Cyrillic one.</summary>
    private const string Plateau = "\u0412ridgeSidePlateau";

    /// <summary>For each note: its pages, the key of its place, and the index of its photo.</summary>
    private static readonly (int Pages, string Place, int Photo)[] notes =
    [
        (1, "Home", 0), (1, "Forest", 1), (2, "Forest", 1), (6, "Forest", 1), (6, "Cave", 2), (3, "RainForests", 3), (1, "RainForests", 3),
        (2, "RainForests", 3), (6, "Cave", 2), (2, "SingingCaves", 4), (6, "Cave", 2), (2, "RainForests", 3), (1, "SingingCaves", 13),
        (5, "MilitaryBunker", 12), (5, "Rocks", 11), (1, "RainForests", 3), (2, "Cave", 2), (2, "Cave", 2), (2, "SingingCaves", 5),
        (2, "RottenRocks", 7), (2, "SingingCaves", 5), (1, Plateau, 6), (1, Plateau, 6), (1, "SmugglersCache", 8), (2, "Hospital", 9),
        (2, "KarstCave", 10), (1, "RainForests", 3), (1, "CurveRock", 14), (1, "FarCaves", 5), (1, "SingingCaves", 13), (2, Plateau, 6),
        (1, "HospitalTutorial", 15),
    ];

    private static readonly InstanceHolder<NoteWindow> only = new();

    private readonly List<Button> toggles = [];

    private bool HasMore => noteScroll.Selected < noteScroll.Count - 1;

    public ScrollView toggleScroll = null!;
    public PageView noteScroll = null!;
    public SceneObject emptyNotice = null!;
    public Label foundCount = null!;
    public Button goOn = null!;
    public string[] resourcesIcons = [];

    public static NoteWindow? Instance => only.Value;

    /// <summary>The pages of all notes, in order. They are numbered through.</summary>
    public static IReadOnlyList<NotePageData> pages { get; } =
    [
        .. notes.SelectMany((note, group) => Enumerable.Range(1, note.Pages).Select(page => new NotePageData(
            group, $"Journal/Title_{group + 1}", note.Pages > 1 ? $"Journal/Note_{group + 1}_{page}" : $"Journal/Note_{group + 1}",
            "Destinations_Name/" + note.Place, note.Photo))),
    ];

    /// <param name="note">From 0.</param>
    public static bool IsFound(int note) => PlayerPrefsX.GetBool("NoteStatus_" + note);

    /// <summary>Unlocks the found notes, and shows the one that was found last.</summary>
    public void OnCurrentNote()
    {
        int currentNote = PlayerPrefsExtend.GetInt("CurrentNote", -1);
        foreach (var (note, toggle) in toggles.Index())
        {
            toggle.IsUsable = IsFound(note);
            toggle.Icon = toggle.IsUsable ? "mail" : "lock";
        }
        // Sorting keeps the order of those that are alike.
        foreach (var (place, toggle) in toggles.OrderBy(toggle => !toggle.IsUsable).Index()) toggle.Object.Order = place;
        foundCount.SetValue("found", toggles.Count(toggle => toggle.IsUsable));
        foundCount.SetValue("all", NOTES_MAX);

        bool isFound = currentNote is >= 0 and < NOTES_MAX && IsFound(currentNote);
        CreateNotes(isFound ? currentNote : -1);
        toggleScroll.Content.Object.Need<LayoutGroup>().Refresh();
        toggleScroll.ScrollPosition = 1;
        if (isFound) toggleScroll.Show(toggles[currentNote].Area);
    }

    /// <summary>Shows the pages of a note.</summary>
    public void CreateNotes(int _group)
    {
        foreach (var (note, toggle) in toggles.Index()) toggle.IsSelected = note == _group;
        while (noteScroll.Count > 0) noteScroll.Remove(0);
        foreach (var (index, data) in pages.Index())
        {
            if (data.group != _group) continue;
            var page = noteScroll.Add(Catalogue.Template(NotePage.Template)!).Need<NotePage>();
            page.PageInfo(data, index + 1, resourcesIcons[data.photo]);
            if (noteScroll.Count > 1) page.PageRewrite();
        }
        noteScroll.Selected = 0;
        noteScroll.Pagination.SetActive(noteScroll.Count > 1);
        emptyNotice.SetActive(noteScroll.Count == 0);
    }

    /// <summary>Turns the page. After the last it closes the journal.</summary>
    public void GoOn()
    {
        if (HasMore) noteScroll.Selected++;
        else if (noteScroll.Count > 1) QuestJournalUI.Instance?.Hide(); // whoever has turned pages has noticed them
        else QuestJournalUI.Instance?.PutAway();
    }

    protected override void LateFrame() => goOn.Term = HasMore ? "Journal/GoOn" : "Hud/Close";

    protected override void Created()
    {
        only.Value = this;
        foreach (int note in Enumerable.Range(0, NOTES_MAX))
            toggles.Add(toggleScroll.Content.Put<Button>($"Note - {note + 1}", toggle =>
            {
                toggle.Kind = ButtonKind.Row;
                toggle.Term = $"Journal/Title_{note + 1}";
                toggle.Clicked = () => CreateNotes(note);
            }));
    }

    /// <summary>The page view is created after this window, so the note is shown at the end of the frame.</summary>
    protected override void SwitchedOn() => StartRoutine(FocusSoon());

    private IEnumerator<Wait> FocusSoon()
    {
        yield return Wait.EndOfFrame;
        OnCurrentNote();
    }
}

public sealed class NoteInit : JournalTab
{
    /// <summary>Shows the note that was found last, also when the tab is open already.</summary>
    public void NoteActive()
    {
        Tab.IsOn = true;
        NoteWindow.Instance?.OnCurrentNote();
    }
}
