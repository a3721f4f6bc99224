/*
 * Builds the tournament's popups from code and registers each builder under its popup's template
 * key. A builder makes the popup, places captions, values and buttons by fixed coordinates, and
 * stores in the popup's fields whatever the popup has to change later. Where the number of rows or
 * prizes isn't known yet, it stores a delegate such as addRow or addItem, which puts in one more
 * each time the popup calls it. Leaderboard serves both the main window and the separate list,
 * while Text, Figure, PutPrizes and Icon keep captions, values and prizes alike across the
 * windows.
 */
using static Tavrel.Content.Online.OnlineServices;

namespace Tavrel.Content.Online;

/// <summary>Lays out the Rest List: the invitation, the list, the nickname and the prize.</summary>
[ContentModule]
internal static class TournamentWindows
{
    private const float Top = 92, RowHeight = 50;

    /// <summary>Of the list: term, where it begins and how wide it is as parts of a row, and its alignment.</summary>
    private static readonly (string Term, float From, float Width, Vector2 Side)[] columns =
    [
        ("Place", 0, .1f, Side.Center), ("Player", .12f, .33f, Side.Left), ("Kills", .45f, .15f, Side.Center), ("Rewards", .64f, .3f, Side.Left),
    ];

    public static void Register()
    {
        Catalogue.Add(TournamentWelcomePopup.Template, Welcome);
        Catalogue.Add(TournamentMainPopup.Template, MainWindow);
        Catalogue.Add(TournamentLeaderboardPopup.ListTemplate, ListWindow);
        Catalogue.Add(TournamentNicknamePopup.Template, Nickname);
        Catalogue.Add(TournamentCompletionPopup.Template, Completion);
        Catalogue.Add(TournamentRewardsPopup.Template, Receipt);
    }

    private static SceneObject Welcome()
    {
        const float width = 900, inner = width - 100;
        var popup = Popup.Make<TournamentWelcomePopup>("TournamentWelcomePopup", "Tournament/Title", "trophy", width, 800);
        Text(popup, "WelcomeTitle", TextStyle.Display with { Size = 34 }, Palette.AmberLit, 50, 110, inner, 50);
        Text(popup, "WelcomeDescription", TextStyle.Speech, Palette.Bone, 50, 168, inner, 104).Wraps = true;
        popup.minKillsText = Text(popup, "MinKills", TextStyle.Heading, Palette.AmberLit, 50, 276, inner, 36);
        popup.timerText = Figure(popup, "TimeLeft", Palette.Good, 50, 330, inner);
        Text(popup, "RewardsTop3", TextStyle.Overline, Palette.Thread, 50, 430, inner, 28);
        // Three previews fit without scrolling: 3 * 68 for the rows and 2 * 3 between them make
        // 210, which is the height of 222 less the list's margins of 6 above and below.
        var preview = List(popup, "RewardsContainer", 200, 464, 500, 222);
        // The popup supplies the places as finished text, and its colour applies to that text
        // alone. The closure keeps the list, so each call adds a row below the earlier ones and
        // none is replaced.
        popup.addPreview = (places, color, prizes) =>
        {
            var row = ListRow(preview, "RewardPreview", 68, Palette.Canvas);
            Line(row, "Place", TextStyle.Figure, color, Side.Center, 12, 0, 120, 68).Text = places;
            PutPrizes(row, prizes, 160, 68, most: 3);
        };
        var buttons = popup.Object.Need<Panel>().Buttons();
        buttons.MainButton("ParticipateBtn", "Tournament/Participate", popup.OnParticipateClick);
        buttons.Button("CloseBtn", "Tournament/Cancel", popup.OnClose, Key.Escape);
        return popup.Object;
    }

    private static SceneObject MainWindow()
    {
        const float width = 1400, inner = width - 2 * Gap.Inside;
        var popup = Popup.Make<TournamentMainPopup>("TournamentMainPopup", "Tournament/Title", "trophy", width, 950);
        // The three figures are 250 wide with their centres at 370, 700 and 1030, evenly spaced
        // about the middle of the window.
        popup.timerText = Figure(popup, "TimeLeft", Palette.AmberLit, 245, Top, 250);
        popup.participantsText = Figure(popup, "Participants", Palette.Water, 575, Top, 250);
        popup.minKillsText = Figure(popup, "MinKillsLabel", Palette.Bad, 905, Top, 250);

        // What is put into the recess is placed relative to it. A Figure is 26 + 46 = 72 high, so
        // at 8 from the top it leaves 8 below in a height of 88.
        var own = Recess(popup, "PlayerSection", Gap.Inside, 174, inner, 88);
        Text(own, "YourResult", TextStyle.Title, Palette.Thread, 20, 0, 280, 88);
        popup.playerRankText = Figure(own, "Place", Palette.Bone, 400, 8, 160);
        popup.playerKillsText = Figure(own, "Kills", Palette.Bone, 592, 8, 160);
        popup.playerNicknameText = Figure(own, "Nickname", Palette.Bone, 790, 8, 340);
        // Figure gives its values the style of numbers, but this one holds a name, so the style is
        // replaced.
        popup.playerNicknameText.Style = TextStyle.Heading;
        // A nickname is typed by a player, so it is shown as it stands and not read as markup.
        popup.playerNicknameText.HasMarkup = false;
        own.Put<Button>("EditNickButton",
            button => { button.Icon = "pencil"; button.Term = "Tournament/Rename"; button.Clicked = popup.ShowNicknamePopup; })
            .Area.Place(Side.Right, -20, 0, 170, Sizes.Button);

        // The term serves as object name and as translation key, so both variants need an entry
        // under "Tournament/".
        Text(popup, BackEnd.IsRemote ? "TopPlayers" : "TopStaff", TextStyle.Overline, Palette.AmberLit, Gap.Inside, 270, inner, 26);
        Leaderboard(popup, 294, inner, 392);

        Text(popup, "RewardsTop3", TextStyle.Overline, Palette.AmberLit, Gap.Inside, 694, inner, 26);
        // The array goes by place, so podium[0] is the winner's, while on screen the second place
        // stands on the left, the first in the middle and the third on the right. The steps begin
        // at 55, 490 and 925 and are 420 wide, which leaves 15 between them and 55 at either side.
        popup.podium = [Step(1, 490, 198), Step(2, 55, 172), Step(3, 925, 156)];
        return popup.Object;

        // Makes one step of the podium and returns its cells for the popup to fill. The top is
        // reckoned from the height so that all steps stand on the line at 922: the first begins at
        // 724, the second at 750, the third at 766.
        Item[] Step(int place, float left, float height)
        {
            var step = Recess(popup, $"Place{place}", left, 922 - height, 420, height);
            Text(step, $"Place{place}", TextStyle.Title, TournamentPopup.GetRankColor(place), 0, 10, 420, 36);
            var cells = step.Put<Row>("ItemsContainer", row => { row.Pack(); row.Spacing = Sizes.SlotGap; row.Alignment = Side.Center; });
            cells.Area.Fill(top: 46, bottom: 8);
            // There are four cells whatever the prize, so a place can show four kinds of item at
            // most.
            return [.. Enumerable.Range(1, 4).Select(number => StoreTiles.PutCell(cells, $"Cell {number}", Sizes.Slot))];
        }
    }

    private static SceneObject ListWindow()
    {
        var popup = Popup.Make<TournamentLeaderboardPopup>("TournamentLeaderboardPopup", "Tournament/Title", "trophy", 1000, 760);
        // Four figures of 230 fill the width from 40 to 960, leaving equal margins in a window of
        // 1000.
        popup.playerRankText = Figure(popup, "Place", Palette.Bone, 40, Top, 230);
        popup.playerKillsText = Figure(popup, "Kills", Palette.Bone, 270, Top, 230);
        popup.participantsText = Figure(popup, "Participants", Palette.Water, 500, Top, 230);
        popup.timerText = Figure(popup, "TimeLeft", Palette.AmberLit, 730, Top, 230);
        Leaderboard(popup, 184, 1000 - 2 * Gap.Inside, 548);
        return popup.Object;
    }

    /// <summary>
    /// Puts the headings, the list and its two notices into either window; the main popup can be
    /// passed because it also counts as a TournamentLeaderboardPopup. Of the height, the first 30
    /// go to the headings and the rest to the list.
    /// </summary>
    private static void Leaderboard(TournamentLeaderboardPopup popup, float top, float width, float height)
    {
        // The extra 6 is the margin that List puts around its rows. Without it the headings would
        // stand left of their columns, as the cells are placed from the same shares of the same
        // width, but inside that margin.
        foreach (var (term, from, part, side) in columns)
            Text(popup, term, TextStyle.Overline, Palette.Ash, Gap.Inside + 6 + from * width, top, part * width, 28).Alignment = side;
        var list = popup.leaderboardContainer = List(popup, "Leaderboard", Gap.Inside, top + 30, width, height - 30);
        // The notice and the retry button lie over the middle of the list, one above the other.
        // Both are handed to the popup, and nothing here hides either.
        popup.loadingIndicator = Text(popup, "Loading", TextStyle.Speech, Palette.Dust, Gap.Inside, top + height / 2 - 50, width, 50);
        popup.retryButton = popup.Put<Button>("Retry", button => { button.Term = "Online/Retry"; button.Icon = "undo"; });
        popup.retryButton.Area.At(Gap.Inside + width / 2 - 110, top + height / 2 + 10, 220, Sizes.Button);
        popup.addRow = (entry, name, prizes, isOwn) =>
        {
            var color = TournamentPopup.GetRankColor(entry.rank);
            SKColor plate;
            // The order matters: the player's own row keeps its plate even among the first three.
            // Otherwise ranks up to 3 get a plate with a tenth of the rank's colour mixed in, and
            // the others the plain one.
            if (isOwn) plate = Palette.Webbing;
            else if (entry.rank <= 3) plate = Palette.Canvas.Mix(color, .1f);
            else plate = Palette.Canvas;
            var row = ListRow(list, $"LeaderboardEntry_{entry.rank}", RowHeight, plate);
            Cell(0, TextStyle.Count, color, $"#{entry.rank}");
            // Names come from players, so markup in them is switched off here too.
            Cell(1, TextStyle.Strong, Palette.Bone, name).HasMarkup = false;
            Cell(2, TextStyle.Count, entry.qualified ? Palette.Good : Palette.Ash, $"{entry.kills}");
            PutPrizes(row, prizes, columns[3].From * width, RowHeight, most: 3);

            // Places a text by the shares in columns, the same that the headings use, so a column
            // is moved in one place for both. With a width of 1000, column 2 begins at 450 and is
            // 150 wide.
            Label Cell(int column, TextStyle style, SKColor ink, string text)
            {
                var (term, from, part, side) = columns[column];
                var label = Line(row, term, style, ink, side, from * width, 0, part * width, RowHeight);
                label.Text = text;
                return label;
            }
        };
    }

    private static SceneObject Nickname()
    {
        var popup = Popup.Make<TournamentNicknamePopup>("NicknameOverlay", "Tournament/EnterNickname", "pencil", 560, 320);
        popup.nicknameInput =
            popup.Put<InputField>("NicknameInput", field => field.Placeholder = Translations.Format("Tournament/NicknamePlaceholder"));
        popup.nicknameInput.Area.At(Gap.Inside, 104, 560 - 2 * Gap.Inside, 50);
        popup.errorText = Line(popup, "Error", TextStyle.Caption, Palette.Bad, Side.Left, Gap.Inside, 160, 560 - 2 * Gap.Inside, 70);
        popup.errorText.Wraps = true;
        // The message is shown literally, so characters that look like markup don't alter it.
        popup.errorText.HasMarkup = false;
        var buttons = popup.Object.Need<Panel>().Buttons();
        // Escape and Enter are bound to the two buttons and so take the same path as a click:
        // OnClose or OnConfirmClick.
        buttons.Button("Cancel", "Tournament/Cancel", popup.OnClose, Key.Escape);
        popup.confirmButton = buttons.Button("Save", "Tournament/Save", popup.OnConfirmClick, Key.Enter);
        popup.confirmButton.Kind = ButtonKind.Main;
        return popup.Object;
    }

    private static SceneObject Completion()
    {
        const float width = 700, inner = width - 2 * Gap.Inside;
        var popup = Popup.Make<TournamentCompletionPopup>("TournamentCompletionPopup", "Tournament/CompletionTitle", "trophy", width, 750);
        popup.rankText = Line(popup, "Rank", TextStyle.Figure with { Size = 96 }, Palette.Bone, Side.Center, Gap.Inside, 96, inner, 120);
        popup.killsText = Text(popup, "KillsOfWeek", TextStyle.Speech, Palette.Bone, Gap.Inside, 218, inner, 40);
        Text(popup, "YourRewards", TextStyle.Overline, Palette.Thread, Gap.Inside, 278, inner, 28);
        // Four prizes fit without scrolling: 4 * 70 + 3 * 3 = 289, within the 304 - 12 = 292 that
        // the list shows. A fifth has to be scrolled to.
        var list = List(popup, "RewardsContainer", Gap.Inside, 310, inner, 304);
        popup.addRow = prize =>
        {
            var row = ListRow(list, "RewardItem", 70, Palette.Canvas);
            Icon(row, prize, 14, 70, 56);
            // The name is set as Text, not as Term, since Face() already gives the wording to
            // show.
            Line(row, "Name", TextStyle.Heading, Palette.Bone, Side.Left, 88, 0, 380, 70).Text = prize.Definition.Face().Name;
            Line(row, "Count", TextStyle.Figure with { Size = 28 }, Palette.AmberLit, Side.Right, 470, 0, 130, 70).Text = Amount(prize);
        };
        popup.note = Text(popup, "WhereTo", TextStyle.Caption, Palette.Dust, Gap.Inside, 622, inner, 40);
        popup.claimButton = popup.Object.Need<Panel>().Buttons().MainButton("ClaimButton", "Tournament/ClaimRewards", popup.OnClaimClick);
        return popup.Object;
    }

    private static SceneObject Receipt()
    {
        const float width = 700, inner = width - 2 * Gap.Inside, cell = 112;
        var popup = Popup.Make<TournamentRewardsPopup>("TournamentRewardsPopup", "Tournament/YourRewards", "trophy", width, 420);
        popup.rankText = Line(popup, "Rank", TextStyle.Display, Palette.Bone, Side.Center, Gap.Inside, 100, inner, 60);
        // The row is centred, so the prizes stay in the middle however many are added. Four of
        // them take 4 * 112 + 3 * 10 = 478.
        var row = popup.Put<Row>("RewardsContainer", row => { row.Spacing = 10; row.Alignment = Side.Center; });
        row.Pack();
        row.Area.At(Gap.Inside, 190, inner, cell);
        popup.addItem = prize => StoreTiles.PutCell(row, "RewardItem", cell).Show(prize);
        popup.Object.Need<Panel>().Buttons().MainButton("CloseButton", "Tournament/Close", popup.OnClose);
        return popup.Object;
    }

    /// <summary>
    /// Draws the first prizes side by side, each as an icon with its amount, and sums up the rest
    /// as a number. With five prizes and most at 3, three are drawn and "+2" follows. An empty list
    /// draws nothing.
    /// </summary>
    private static void PutPrizes(Component row, List<StoreItem> prizes, float left, float height, int most)
    {
        // A step holds the icon of 38, a gap of 6 and an amount 56 wide, which makes 100 and
        // leaves 4 before the next icon.
        const float step = 104, size = 38;
        foreach (var (index, prize) in prizes.Take(most).Index())
        {
            Icon(row, prize, left + index * step, height, size);
            Line(row, "Count", TextStyle.Count, Palette.AmberLit, Side.Left, left + index * step + size + 6, 0, 56, height).Text = Amount(prize);
        }
        if (prizes.Count > most)
            Line(row, "MoreItems", TextStyle.Count, Palette.Dust, Side.Left, left + most * step - 16, 0, 36, height).Text = $"+{prizes.Count - most}";
    }

    /// <summary>
    /// Gold goes through the tournament's own number format; other items show a plain count, such
    /// as "x3".
    /// </summary>
    private static string Amount(StoreItem prize) =>
        prize.item == ItemName.Resources_Gold ? TournamentPopup.FormatGold(prize.number) : $"x{prize.number}";

    /// <summary>
    /// Centres the picture in the height of its row: an icon of 56 in a row of 70 begins 7 from the
    /// top.
    /// </summary>
    private static void Icon(Component row, StoreItem prize, float left, float height, float size) => row
        .Put<Picture>("Icon", picture => { picture.Image = prize.Definition.icon; picture.Style = PictureStyle.Item; picture.TakesPointer = false; })
        .Area.At(left, (height - size) / 2, size, size);

    private static Surface Recess(Component parent, string name, float left, float top, float width, float height)
    {
        var recess = parent.Put<Surface>(name, inset => inset.Kind = SurfaceKind.Inset);
        recess.Area.At(left, top, width, height);
        return recess;
    }

    /// <summary>
    /// One word gives both the object's name and its translation: "MinKills" becomes
    /// "Tournament/MinKills". Renaming a caption therefore needs the matching translation key.
    /// </summary>
    private static Label Text(Component parent, string term, TextStyle style, SKColor color, float left, float top, float width, float height)
    {
        var label = Line(parent, term, style, color, Side.Center, left, top, width, height);
        label.Term = "Tournament/" + term;
        return label;
    }

    /// <summary>A value below its caption.</summary>
    private static Label Figure(Component parent, string term, SKColor color, float left, float top, float width)
    {
        Text(parent, term, TextStyle.Overline, Palette.Ash, left, top, width, 26);
        var value = Line(parent, term + "Value", TextStyle.Figure, color, Side.Center, left, top + 26, width, 46);
        // The dash stands there until the popup writes a value, so a figure that hasn't been
        // loaded doesn't look like zero.
        value.Text = "-";
        return value;
    }
}
