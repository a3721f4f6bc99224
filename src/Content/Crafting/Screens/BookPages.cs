/*
 * Builds both faces of the crafting window's left panel once, then only switches and refills them.
 * Build makes two sibling trees: the tabs with the points box, and the desk with its picture,
 * description and bottom buttons. Repaint, which BookPanel calls when the book has changed, shows
 * one tree according to Book.table and updates that one alone. The suggestion buttons are pooled
 * and look into the shared suggested array by index, so the array has to be set before they are
 * shown or redrawn.
 */
using static Tavrel.Content.Crafting.CraftingViews;

namespace Tavrel.Content.Crafting;

/// <summary>The left panel: the pages of the book and the hero's points, or the desk that he stands at.</summary>
internal sealed class BookPages : BookPanel
{
    private const float PurseHeight = 262, Suggestion = 58;

    private readonly List<(CraftingCategory Page, Button Tab)> tabs = [];
    private SceneObject pages = null!, desk = null!;
    private Label points = null!, choice = null!, about = null!;
    private Picture picture = null!;
    /// <summary>
    /// Grows to the largest number of suggestions met so far and never shrinks; Show hides the
    /// surplus, so a button's index here stays the index it reads in suggested.
    /// </summary>
    private readonly List<Button> suggestions = [];
    private (CraftingBlueprint Plan, WorthLearning Why)[] suggested = [];
    private SceneObject purse = null!;
    private Button reset = null!, upgrade = null!, info = null!;

    protected override void Build()
    {
        pages = new SceneObject("Tabs", Object).Area().Fill().Object;
        foreach (var (i, page) in Book.craftingCategories.Index())
        {
            var tab = pages.Put<Button>(page.name, tab =>
            {
                tab.Kind = ButtonKind.Row;
                tab.Term = page.nameTerm;
                tab.Icon = page.icon;
                // The index sets both key and place: the third page, i = 2, gets Digit3 and a top
                // edge at 92 + 120 = 212.
                tab.Key = Key.Digit1 + i;
                tab.Clicked = () => Book.OnCategoryButtonClicked(page);
            });
            tab.Area.At(20, 92 + i * 60, Width + 16, 54);
            tabs.Add((page, tab));
        }
        BuildPurse();
        BuildDesk();
    }

    protected override void Repaint()
    {
        var table = Book.table;
        pages.SetActive(table is null);
        desk.SetActive(table is not null);
        Panel.Term = table is null ? "Crafting/Book" : "Crafting/Desk";
        Panel.Icon = table is null ? "blueprints" : "craft";
        if (table is not null)
        {
            picture.Image = table.item.icon;
            about.Text = table.item.description;
            // A table with a negative itemID that doesn't disassemble gets neither button.
            upgrade.Object.SetActive(table.itemID >= 0 && table.tableType != TableType.Disassemble); // the two share a place and a key
            info.Object.SetActive(table.tableType == TableType.Disassemble);
            // The tabs and points keep their old values while hidden; the next repaint without a
            // table renews them.
            return;
        }
        var game = GameManager.Instance!;
        foreach (var (page, tab) in tabs)
        {
            tab.IsSelected = page == Book.currentCategory;
            tab.Badge = game.CountLearnable(page.ID);
            tab.IsUsable = Book.Page(page).Any();
            tab.WhyNot = "WhyNot/NoPlans";
        }
        points.Text = $"{game.points}";
        choice.Text = game.CountLearnable(-1) is > 0 and var count ? Words("PointsChoice", count) : Words("PointsHint");
        suggested = PlansToLearn.Suggested(Book);
        // A suggestion outranks both texts above, so this has to come after them.
        if (suggested.Length > 0) choice.Text = Words("WorthLearning");
        suggestions.Show(suggested.Length, MakeSuggestion);
        for (int i = 0; i < suggested.Length; i++)
        {
            var (plan, why) = suggested[i];
            // Centres the row whatever its length: with a step of 58 + 10 = 68, two buttons sit at
            // -34 and 34, three at -68, 0 and 68.
            suggestions[i].Area.Place(Side.Top, (i - (suggested.Length - 1) / 2f) * (Suggestion + 10), -132, Suggestion, Suggestion);
            suggestions[i].Object.Need<Tooltip>().Text = $"{plan.nameLocalize}. {Words($"Worth/{why}")}";
            // The icon is looked up only while drawing, so a reused button needs this to show its
            // new plan. It counts on the face being the button's first child.
            suggestions[i].Object.Children[0].Need<CustomGraphic>().Redraw();
        }
        reset.IsUsable = ResetPointsWindow.PointsSpent > 0;
        reset.WhyNot = "WhyNot/NoPoints";
    }

    private void BuildPurse()
    {
        var purse = pages.Put<Surface>("Purse", inset => inset.Kind = SurfaceKind.Inset);
        // The local name hides the field, hence "this". MakeSuggestion later puts its buttons into
        // this object.
        this.purse = purse.Object;
        purse.Area.Place(Side.Bottom, 0, Gap.Inside, Width + 8, PurseHeight);
        // The ring's middle is 44 below the top, the same as that of the number: 14 + 60 / 2 = 44.
        // Move them together.
        purse.Face((painter, box) => painter.Ring(box.MidX, box.Top + 44, 32, 6, 1, Palette.Experience));
        points = purse.Text("Points", TextStyle.Count with { Size = 28 }, Palette.Bone, Side.Center);
        points.Area.Place(Side.Top, 0, -14, 100, 60);
        purse.Text("Caption", TextStyle.Caption, Palette.Dust, Side.Center, "Crafting/Points").Area.Place(Side.Top, 0, -80, Width, 28);
        choice = purse.Text("Hint", TextStyle.Caption with { Size = 15 }, Palette.Ash, Side.Center);
        choice.Area.Place(Side.Top, 0, -103, Width, 24);
        reset = purse.Put<Button>("Reset", button =>
        {
            button.Term = "Crafting/Reset";
            button.Icon = "undo";
            button.Kind = ButtonKind.Quiet;
            button.Clicked = () => OfferController.Open(ResetPointsWindow.Template);
        });
        reset.Area.Place(Side.Bottom, 0, 14, Width - 20, Sizes.Button);
    }

    private Button MakeSuggestion(int i)
    {
        // Reads the array when clicked, not when made, so the button opens whichever plan it
        // stands for after the latest repaint.
        var button = purse.Put<Button>($"Suggestion {i + 1}", button => { button.Kind = ButtonKind.Sheet; button.Clicked = () => Book.Show(suggested[i].Plan._ID); });
        button.Face((painter, box) =>
        {
            if (i < suggested.Length) painter.ItemIcon(suggested[i].Plan.resultItem!.Picture, SKRect.Create(box.MidX - 23, box.MidY - 23, 46, 46));
        });
        button.Object.Add<Tooltip>();
        return button;
    }

    private void BuildDesk()
    {
        desk = new SceneObject("Desk", Object).Area().Fill().Object;
        var stage = desk.Put<Surface>("Stage", inset => inset.Kind = SurfaceKind.Inset);
        stage.Area.At(Gap.Inside, BookScreen.Top, Width, Width);
        picture = stage.Put<Picture>("Picture", picture => picture.Style = PictureStyle.Item);
        picture.Area.Fill(24, 24, 24, 24);
        about = desk.Area().Text("About", TextStyle.Body, Palette.Dust, Side.TopLeft);
        about.Wraps = true;
        about.Area.At(Gap.Inside, BookScreen.Top + Width + 18, Width, 240);
        upgrade = Bottom("Upgrade", "level-up", Book.OnUpgradeButtonClicked);
        info = Bottom("Info", null, () => OfferController.Open(CraftingPopups.DisassembleInfo));

        // The name serves as the object's name and, after "Crafting/", as the term for its text,
        // so changing it changes the text looked up.
        Button Bottom(string name, string? icon, Action clicked)
        {
            var button = SidePanels.Button(desk.Area(), name, "Crafting/" + name, icon, GameKeys.Sort, clicked);
            button.Area.Place(Side.Bottom, 0, Gap.Inside, Width, 56);
            return button;
        }
    }
}
