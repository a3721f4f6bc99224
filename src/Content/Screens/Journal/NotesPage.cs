/*
 * Builds the notes tab and the template of a single sheet. Build puts a NoteWindow on the page
 * itself, wires the list, the count, the notice and the page view to it, and returns the page's
 * object for the tab button to show. Sheet leaves its labels and its photo empty and hands them to
 * NotePage, through whose fields they can be filled.
 */
namespace Tavrel.Content.Screens;

/// <summary>The journal's third tab.</summary>
internal static class NotesPage
{
    private const float Margin = 56;

    /// <summary>
    /// Build turns "yawn" into "photo-yawn" and keeps the order, so moving a name here changes its
    /// index in resourcesIcons.
    /// </summary>
    private static readonly string[] photos =
    [
        "post-office", "prop-wood", "yawn", "wet-valley", "organ-pipes", "black-lake", "toll", "altar", "store", "ward", "karst", "steps", "archive",
        "still", "crook", "morgue",
    ];

    public static SceneObject Build(Area tab)
    {
        var window = tab.Object.Add<NoteWindow>(window => window.resourcesIcons = [.. photos.Select(name => "photo-" + name)]);
        // The 36 left free below the list holds the count, which is 28 high.
        window.toggleScroll = JournalScreen.List(tab, bottom: 36);
        window.foundCount = tab.Text("Found", TextStyle.Caption, Palette.Ash, "Journal/NotesFound");
        window.foundCount.Area.Place(Side.BottomLeft, 12, 0, JournalScreen.ListWidth, 28);
        window.emptyNotice = JournalScreen.EmptyNotice(tab, "Journal/NoNotes", isBesideTheList: true);
        window.noteScroll = tab.Put<PageView>("PageContent");
        window.noteScroll.Area.Fill(left: JournalScreen.PageLeft);

        window.goOn = JournalScreen.PutsAway(tab, window.GoOn);
        return tab.Object;
    }

    public static SceneObject Sheet()
    {
        var page = new SceneObject("NotePage").Area().Object.Add<NotePage>();
        var sheet = page.Put<Surface>("Sheet", surface => { surface.Kind = SurfaceKind.Letter; surface.TakesPointer = false; });
        sheet.Area.Fill(60, 4, 60, 16);
        // Title, place and photo hang on Head, the text and the number on the sheet. Switching
        // head off therefore leaves those two standing.
        var head = new SceneObject("Head", sheet.Object).Area().Fill();
        page.head = head.Object;
        page.chapterName = head.Text("Title", TextStyle.Display with { Size = 34 }, Palette.Print, wraps: true);
        page.chapterName.Alignment = Side.BottomLeft;
        page.chapterName.Area.At(Margin, 60, 450, 104);
        head.Icon("MapIcon", "ui-place", Palette.RedPencil).Area.At(Margin, 176, 22, 22);
        page.locationName = head.Text("Place", TextStyle.Strong, Palette.RedPencil);
        // Starts past the sign, which is 22 wide, with 8 between them.
        page.locationName.Area.At(Margin + 30, 172, 400, 30);

        var border = head.Put<Picture>("Photo", white => { white.Color = Palette.Bone; white.TakesPointer = false; });
        border.Area.Place(Side.TopRight, -44, -36, 290, 200).Angle = 3;
        page.locationPhoto = border.Put<Picture>("Picture", photo => photo.TakesPointer = false);
        page.locationPhoto.Area.Fill(10, 10, 10, 10);

        page.description = sheet.Text("Text", TextStyle.Speech with { Size = 26 }, Palette.Print, wraps: true);
        // A long text shrinks from 26 to no less than 17 to fit its box.
        page.description.Smallest = 17;
        page.description.Area.Fill(Margin, 262, Margin, 56);
        page.chapterNumber = sheet.Text("Number", TextStyle.Caption, Palette.Print.Fade(.6f));
        page.chapterNumber.Alignment = Side.Center;
        page.chapterNumber.Area.Place(Side.Bottom, 0, 18, 200, 26);
        return page.Object;
    }
}
