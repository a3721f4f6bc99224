/*
 * Builds the journal's window and hands its parts to QuestJournalUI, which sits on the canvas and
 * keeps them in its fields. Build makes the frame first, then the header, then for each tab a
 * page, filled by that tab's own builder, and a button that is told which page it belongs to.
 * List, EmptyNotice and PutsAway are the pieces that pages borrow, and ListWidth and PageLeft keep
 * the two sides of a page in step.
 */
namespace Tavrel.Content.Screens;

/// <summary>The journal's frame and tabs. Each tab has a list on the left and what is chosen from it on the right.</summary>
internal static class JournalScreen
{
    public const float ListWidth = 440, PageLeft = ListWidth + Gap.Between;

    public static void Build(SceneObject canvas)
    {
        var journal = canvas.Add<QuestJournalUI>();
        var window = new SceneObject("JournalWindow", canvas).Area().Fill();
        journal.window = window.Object;
        // The window starts shut. QuestJournalUI is on the canvas above it, not on the window, so
        // it does not go off together with it.
        window.Object.SetActive(false);
        window.Object.Add<PausesThePlayer>(pause => pause.IsTappedThrough = false);
        window.Object.Add<GivesWayToBlows>(gives => gives.Close = journal.Hide);
        window.Object.Add<EscapePriority>(escape => { escape.order = EscapePriority.Journal; escape.Close = journal.Hide; });
        window.Object.Add<WindowSounds>(sounds => sounds.Opened = "paper");
        window.PutVeil();

        var panel = window.Put<Panel>("Journal", panel => { panel.Term = "Hud/Journal"; panel.Icon = "journal"; });
        panel.Area.Place(Side.Center, 0, 0, 1520, 940);
        panel.AddClose(journal.Hide).Action = GameKeys.Journal;
        var header = panel.Put<ToggleGroup>("Header");
        header.Area.At(Gap.Inside, 92, 1464, Sizes.Button);

        journal.tasks = TasksPage.Build(Page("Tasks"));
        journal.taskTab = Tab<JournalTab>("TaskButton", "Journal/Tasks", "flag", journal.tasks.Object, Key.GamepadLeftBumper).Object.Need<Toggle>();
        journal.diaryTab = Tab<DiaryInit>("DiaryButton", "Journal/Diary", "pencil", DiaryPage.Build(Page("Diary")), Key.GamepadRightBumper);
        journal.noteTab = Tab<NoteInit>("NoteButton", "Journal/Notes", "mail", NotesPage.Build(Page("Notes")), Key.GamepadRightTrigger);
        // Chosen when all three tabs are wired to their pages, each of which Page has left
        // inactive.
        journal.taskTab.IsOn = true;
        // Asked anew at each call, and null while another tab's page is the one that is shown.
        panel.Object.Need<ClosesWithEscape>().First = () => journal.tasks.IsActive ? journal.tasks.FirstControl : null;
        Purse(journal, header);
        OlderTaskScreens.PutButton(journal, header);

        Area Page(string name)
        {
            // The 156 at the top keeps the page clear of the header, which starts at 92.
            var page = new SceneObject(name, panel.Object).Area().Fill(Gap.Inside, 156, Gap.Inside, Gap.Inside);
            page.Object.SetActive(false);
            return page;
        }

        T Tab<T>(string name, string term, string icon, SceneObject page, Key onPad) where T : JournalTab, new()
        {
            // Counted before this toggle is added, so the three calls get 0, 1 and 2: their keys
            // run on from Digit1 and their left edges are 0, 208 and 416, which leaves 8 between
            // buttons 200 wide. Reordering the calls in Build changes both key and place.
            int index = header.Toggles.Count;
            var tab = header.Put<Toggle>(name, tab =>
            {
                tab.Kind = ButtonKind.Tab;
                tab.Term = term;
                tab.Icon = icon;
                tab.Key = Key.Digit1 + index;
                tab.PadKey = onPad;
                tab.TakesFocus = false;
                tab.Group = header;
            });
            tab.Area.At(index * 208, 0, 200, Sizes.Button);
            return tab.Object.Add<T>(part => part.window = page);
        }
    }

    /// <summary>The recess on the left of a page.</summary>
    public static ScrollView List(Area page, float bottom = 0)
    {
        var recess = page.Put<Surface>("List", surface => surface.Kind = SurfaceKind.Inset);
        recess.Area.Fill(bottom: bottom);
        // Fill has tied the recess to all four sides. Moving its right anchor to the left edge and
        // then setting the offset gives it the fixed ListWidth, while its height still follows the
        // page.
        recess.Area.AnchorMax = new(0, 1);
        recess.Area.OffsetMax = new(ListWidth, 0);
        var list = recess.ScrolledStack("Scroll", 4);
        list.Area.Fill(8, 8, 4, 8);
        return list;
    }

    /// <summary>While there is nothing to read, a sheet of paper says so.</summary>
    /// <param name="isBesideTheList">Otherwise it lies over the list, which is empty then.</param>
    public static SceneObject EmptyNotice(Area page, string term, bool isBesideTheList = false)
    {
        var sheet = page.Put<Surface>("Empty", surface => { surface.Kind = SurfaceKind.Letter; surface.TakesPointer = false; });
        sheet.Area.Fill(left: isBesideTheList ? PageLeft : 0);
        var line = sheet.Text("Line", TextStyle.Written with { Size = 40 }, Palette.Print, term, wraps: true);
        line.Alignment = Side.Center;
        line.Area.Fill(60, 40, 60, 40);
        // The notice does not decide when it is seen; the caller keeps the object for its tab to
        // switch.
        return sheet.Object;
    }

    /// <summary>The key of use puts the page away, as it has opened it.</summary>
    public static Button PutsAway(Area tab, Action close)
    {
        var away = tab.Put<Button>("PutAway", button => { button.Term = "Hud/Close"; button.Action = GameKeys.Interact; button.TakesFocus = false; });
        away.Clicked = close;
        away.Area.Place(Side.BottomRight, 0, 0, 150, Sizes.Button);
        return away;
    }

    /// <summary>
    /// Puts the shop button and the coins at the header's right end. The count ends 46 from the
    /// edge: 36 for the button and 10 between them.
    /// </summary>
    private static void Purse(QuestJournalUI journal, ToggleGroup header)
    {
        var shop = header.Put<Button>("Store", button => { button.Kind = ButtonKind.Round; button.Icon = "coins"; button.TakesFocus = false; });
        shop.Area.Place(Side.Right, 0, 0, 36, 36);
        shop.Clicked = shop.Object.Add<OpenShopFromQuestJournal>().OpenStore;
        journal.coinsText = header.Text("Gold", TextStyle.Count, Palette.Bone);
        journal.coinsText.Alignment = Side.Right;
        journal.coinsText.Area.Place(Side.Right, -46, 0, 120, 32);
    }
}
