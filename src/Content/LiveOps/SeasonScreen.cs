/*
 * Builds the season's window once, with a roster of tabs at the left and a sheet at the right, and
 * leaves the changing part to a closure. A tab calls window.Show, and the window paints through
 * its repaint field: that updates the tabs, destroys the old page and has TaskPages or RewardsPage
 * fill a new one. The pages share Inner and Line with this class, and the popups use Line too.
 */
namespace Tavrel.Content.LiveOps;

/// <summary>Lays out the window of daily play: its pages at the left, and the shown one at the right.</summary>
[ContentModule]
internal static class SeasonScreen
{
    public const float Width = 1366, Inner = Width - 2 * Gap.Inside;
    private const int Order = 300;
    private const float TabsWidth = 330, Height = 780, Top = 96;
    /// <summary>
    /// Indexed by the value of BattlePassUI.Page, for the tabs and for the sheet's heading, so a
    /// new page needs its icon at the same place.
    /// </summary>
    private static readonly string[] icons = ["check", "season", "flag"];

    public static void Register() => Catalogue.Add(BattlePassUI.Template, Build);

    /// <summary>
    /// Puts a label into a fixed box, measured from the parent's upper left corner. The caller sets
    /// Term for a translated text or Text for a finished one.
    /// </summary>
    public static Label Line(Component parent, string name, TextStyle style, SKColor color, Vector2 side, SKRect box)
    {
        var label = parent.PutFittingLabel(name, style, color, side);
        label.Area.At(box.Left, box.Top, box.Width, box.Height);
        return label;
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("BattlePassCanvas");
        root.SetActive(false); // nothing begins before all is wired
        root.Add<Canvas>(canvas => canvas.Order = Order);
        var window = root.Add<BattlePassUI>();
        var veil = root.PutVeil("Season", .8f);
        window.screen = veil.Object;
        // The root is switched on at the end of Build, but the screen under it stays hidden until
        // the window is asked to show it.
        window.screen.SetActive(false);
        var amounts = BagFrame.Strap(window.screen, "BattlePass/Title", "calendar", GameKeys.Season, window.Hide);
        BagFrame.Amount(amounts, "Gold", "coins", Palette.AmberLit, game => (int)game.gold, Figures.Grouped);

        var roster = veil.Put<Panel>("Roster", panel => { panel.Term = "BattlePass/Duty"; panel.Icon = "calendar"; });
        // Each panel is moved from the centre by half the other's width and half the gap, here to
        // the left and the sheet to the right, so the pair is centred as a whole.
        roster.Area.Place(Side.Center, -(Width + Gap.Between) / 2, -12, TabsWidth, Height);
        var column = roster.Put<Column>("Tabs", column => { column.Spacing = 5; column.StretchesHeight = false; });
        column.Area.Fill(20, Top - 6, 20, 20);
        Button[] tabs = [.. Enum.GetValues<BattlePassUI.Page>().Select(page => Tab($"{page}", icons[(int)page], () => window.Show(page)))];
        // Not kept in tabs, because it opens a popup instead of a page: repaint never selects or
        // disables it.
        Tab("Calendar", "gift", () => DailyRewardController.Instance!.Show());
        var noSeason = Line(roster, "NoSeason", TextStyle.Caption, Palette.Dust, Side.Center, SKRect.Create(20, Height - 64, TabsWidth - 40, 32));
        noSeason.Term = "BattlePass/NoSeason";
        // First is a function, since the tab to begin with depends on the page shown at that time.
        window.screen.Add<ClosesWithEscape>(escape => { escape.Close = window.Hide; escape.First = () => tabs[(int)window.Shown]; });

        var sheet = veil.Put<Panel>("Sheet");
        sheet.Area.Place(Side.Center, (TabsWidth + Gap.Between) / 2, -12, Width, Height);
        window.repaint = () =>
        {
            // Must be set before the loop, which reads it: once the season is completed, only the
            // first tab, the daily tasks, stays usable.
            noSeason.Enabled = BattlePassController.GetBattlePassState() == BattlePassState.Completed;
            foreach (var (index, tab) in tabs.Index())
            {
                tab.IsSelected = index == (int)window.Shown;
                tab.IsUsable = index == 0 || !noSeason.Enabled;
            }
            // HasSeason is asked first, because without a season there may be no controller to
            // count with.
            tabs[(int)BattlePassUI.Page.Rewards].Badge = BattlePassUI.HasSeason ? BattlePassController.Instance!.WaitingLevels : 0;
            sheet.Term = $"BattlePass/{window.Shown}";
            sheet.Icon = icons[(int)window.Shown];
            // On the first paint there is no page yet, hence the question mark; later the old one
            // has to go, or pages would pile up.
            sheet.Object.Child("Page")?.Destroy();
            var page = new SceneObject("Page", sheet.Object).Area().Fill(Gap.Inside, Top, Gap.Inside, Gap.Inside);
            if (window.Shown == BattlePassUI.Page.DailyTasks) TaskPages.PutDaily(page);
            else if (window.Shown == BattlePassUI.Page.SeasonTasks) TaskPages.PutSeason(page);
            else RewardsPage.Put(page);
        };
        root.SetActive(true);
        return root;

        Button Tab(string name, string icon, Action clicked) => column.Put<Button>(name, button =>
        {
            button.Term = "BattlePass/" + name;
            button.Kind = ButtonKind.Row;
            button.Icon = icon;
            // The button already counts among the column's children, so the first gets Digit1 + 1
            // - 1. Keys follow the order in which tabs are made, and the calendar comes after the
            // pages.
            button.Key = Key.Digit1 + column.Object.Children.Count() - 1;
            button.Clicked = clicked;
        });
    }
}
