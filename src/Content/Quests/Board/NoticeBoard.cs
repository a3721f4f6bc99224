/*
 * Puts the notice board into Home and builds the window in which its notices are read and taken.
 * Register hands the window's builder to the catalogue and the board's to the atlas. Window lays
 * out the pages, the refresh line and the Take button, and stores them in the fields of
 * CallboardUI, through which that class reaches them.
 */
namespace Tavrel.Content.Quests;

/// <summary>The notice board at Home, and the sack beside it in which whatever the notices ask for is left.</summary>
[ContentModule]
internal static class NoticeBoard
{
    /// <summary>
    /// RoomOnTheBoard looks the board up in the scene by this name.
    /// </summary>
    public const string Name = "Notice board";

    /// <summary>
    /// The sack of NoticeStory.HandIn has its own numbers, (-7.8, -1.9), so moving the board
    /// doesn't move it along.
    /// </summary>
    private static readonly Vector2 at = new(-9.6f, -0.2f);

    public static void Register()
    {
        Catalogue.Add(CallboardUI.Template, Window);
        Atlas.AddTo(SceneName.Home, site =>
        {
            var board = site.Put(Stock.NoticeBoard, at.X, at.Y, 170);
            board.Name = Name;
            board.Add<CallboardController>();
            board.Usable<Callboard_IteractionObject>("Verb/Read", "Thing/NoticeBoard", use => use.MaximumInteractionDistance = 1.6f);
            board.Mark(MarkerKind.Friend);
        });
    }

    private static SceneObject Window()
    {
        var board = Popup.Make<CallboardUI>("Callboard", "Callboard/Title", "pencil", 760, 610);
        board.Object.Add<GivesWayToBlows>(window => window.Close = board.OnClose);
        board.content = board.Object.Add<CallboardDynamicContent>();
        var pages = board.content.scrollSnap = board.Put<PageView>("Notices");
        pages.Area.Fill(Gap.Inside, 96, Gap.Inside, 96);
        board.textRefresh = board.Text("Refresh", TextStyle.Caption, Palette.Ash, "Callboard/Refresh");
        board.textRefresh.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, 400, Sizes.Button);
        board.textRefresh.Object.SetActive(false);
        board.ButtonAgree = board.Put<Button>("Take", button =>
        {
            button.Term = "Callboard/Take";
            button.Kind = ButtonKind.Main;
            button.Action = GameKeys.TakeAll;
            button.Clicked = board.StartQuest;
        });
        board.ButtonAgree.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, 240, Sizes.Button);
        return board.Object;
    }
}
