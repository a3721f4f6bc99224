/*
 * Builds the friends' window once the catalogue asks for its template. Build lays out the fixed
 * parts and hands them to the popup's own fields, through which FriendsPopup can reach them. Rows
 * come later: the popup gets addRow, which has PutRow turn one FriendEntry into a line of the
 * list.
 */
using static Tavrel.Content.Online.OnlineServices;

namespace Tavrel.Content.Online;

/// <summary>Lays out the friends' window: counters, three tabs, and one list that shows the chosen tab's rows.</summary>
[ContentModule]
internal static class FriendsWindow
{
    private const float Width = 1344, Height = 864, Inner = Width - 2 * Gap.Inside, RowHeight = 60;

    /// <summary>
    /// The order matters: a tab's place here is the index that its button passes to SwitchTab. The
    /// name also goes into the button's object name and its translation term.
    /// </summary>
    private static readonly (string Name, string Icon)[] tabs = [("Friends", "friends"), ("Requests", "mail"), ("Search", "search")];

    public static void Register() => Catalogue.Add(FriendsPopup.Template, Build);

    private static SceneObject Build()
    {
        var popup = Popup.Make<FriendsPopup>("FriendsPopup", "Friends/Friends", "friends", Width, Height);
        var row = popup.Put<Row>("Tabs", row => row.Spacing = 6);
        row.Area.At(Gap.Inside, 96, Inner, Sizes.Button);
        popup.tabButtons = [.. tabs.Select((tab, index) => row.Put<Button>(tab.Name + "TabButton", button =>
        {
            button.Kind = ButtonKind.Tab;
            button.Term = "Friends/" + tab.Name;
            button.Icon = tab.Icon;
            button.Clicked = () => popup.SwitchTab(index);
        }))];

        popup.friendsCountText = Line(popup, "FriendsCountText", TextStyle.Strong, Palette.Bone, Side.Left, Gap.Inside + 8, 158, 160, Sizes.Button);
        popup.friendsCountText.Term = "Friends/Count";
        popup.onlineCountText = Line(popup, "OnlineCountText", TextStyle.Strong, Palette.Good, Side.Left, 200, 158, 160, Sizes.Button);
        popup.onlineCountText.Term = "Friends/OnlineCount";

        popup.searchBar = new SceneObject("SearchBar", popup.Object).Area().At(400, 158, Width - Gap.Inside - 400, Sizes.Button).Object;
        popup.searchInput = popup.searchBar.Put<InputField>("SearchInput", field =>
        {
            field.Limit = 40;
            field.Placeholder = Translations.Format("Friends/Placeholder");
        });
        // Leaves 170 free at the right: 160 for the search button and a gap of 10.
        popup.searchInput.Area.Fill(right: 170);
        popup.searchBar.Put<Button>("SearchButton", button => { button.Term = "Friends/Find"; button.Clicked = popup.OnSearchClicked; })
            .Area.Place(Side.Right, 0, 0, 160, Sizes.Button);

        // Starts at 220 and is 568 high, so it ends at 788, 8 above the note.
        popup.list = List(popup, "List", Gap.Inside, 220, Inner, Height - 220 - 76);
        popup.addRow = entry => PutRow(popup.list, entry);
        popup.note = Line(popup, "Note", TextStyle.Body, Palette.Dust, Side.Center, Gap.Inside, Height - 68, Inner, 40);
        // The note is shown literally, whatever signs its text contains.
        popup.note.HasMarkup = false;
        return popup.Object;
    }

    private static void PutRow(SceneObject list, FriendEntry entry)
    {
        var row = ListRow(list, "FriendEntry", RowHeight, Palette.Canvas);
        // The dot is centred, as (60 - 12) / 2 = 24, and its corner of half its size makes it
        // round. Offline rows go without, yet names start at 42 in both, so they line up.
        if (entry.IsOnline) row.Put<Picture>("OnlineIndicator", dot => { dot.Color = Palette.Good; dot.Corner = 6; }).Area.At(16, 24, 12, 12);
        var name = Line(row, "NicknameText", TextStyle.Heading, Palette.Bone, Side.Left, 42, 0, 380, RowHeight);
        // Turned off before the nickname is set, so that signs in it that look like markup appear
        // as they are.
        name.HasMarkup = false;
        name.Text = entry.Nickname;
        var level = Line(row, "LevelText", TextStyle.Body, Palette.Dust, Side.Left, 440, 0, 140, RowHeight);
        level.Term = "Friends/Level";
        level.SetValue("level", entry.Level);
        // Status is a translation term, not finished text, unlike the nickname.
        Line(row, "StatusText", TextStyle.Body, entry.Color, Side.Left, 590, 0, 280, RowHeight).Term = entry.Status;
        // Buttons keep their order but are packed against the right edge, 150 wide and 8 apart.
        // With two, the first sits at -170 and the last at -12.
        foreach (var (index, (action, clicked)) in entry.Actions.Index())
            row.Put<Button>(action + "Button",
                button => { button.Term = "Friends/" + action; button.Clicked = clicked; button.IgnoresSecondClick = true; })
                .Area.Place(Side.Right, -12 - (entry.Actions.Length - 1 - index) * 158, 0, 150, 44);
    }
}
