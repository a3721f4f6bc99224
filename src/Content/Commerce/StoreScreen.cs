/*
 * Builds the store window as one tree of scene objects and wires it to the Store component. Build
 * makes the veil, the strap with its amounts and then the tabs, and wakes the root last. The
 * position of an entry in the tabs table is its identity: it names the texts, is passed to
 * OpenShop and equals the index in store.categories. Tiles are not made with the tabs but by the
 * fill callback left on a category. The letterbox is laid out apart from the catalogue's page,
 * though its category stands in the same list.
 */
namespace Tavrel.Content.Commerce;

/// <summary>
/// Lays out the store, which is a mail-order catalogue: tabs along its edge, and a page for each. The mailbox and the wheel lie behind the
/// other tab of the strap, in the letterbox.
/// </summary>
[ContentModule]
internal static class StoreScreen
{
    /// <summary>Above the death screen, from which reanimators are bought, and below the popups.</summary>
    private const int Order = 450;
    /// <summary>
    /// Rim is the padding inside the grids. Lists are made wider by it on both sides, so that the
    /// tiles themselves still line up with Margin.
    /// </summary>
    private const float TabsWidth = 250, PageWidth = 1390, Height = 900, Margin = 44, Top = 112, Rim = 8, Space = 15;
    private const float PostHeight = 700;
    /// <summary>
    /// The width of a list on the page: 1390 - 88 + 16 = 1318, the same as the page less Margin -
    /// Rim on either side.
    /// </summary>
    private const float Inner = PageWidth - 2 * Margin + 2 * Rim;

    /// <summary>The icon of each tab, and the shelves of packs.tsv that it shows. Of two, each has a page; offers and mail have none.</summary>
    private static readonly (string Icon, string[] Shelves)[] tabs =
    [
        ("star", ["Best"]), ("gun", ["Weapons"]), ("quad", ["Parts", "Fuel"]), ("fast", ["Overtime"]), ("coins", ["Gold"]),
        ("medicine", ["Medicine"]), ("gift", []), ("door", ["HouseCalls"]), ("home", ["Building"]), ("repair", ["Repairs"]),
        ("gear", ["Materials", "Shepherd"]), ("mail", []), ("moon", ["Halloween"]), ("season", ["Christmas"]),
    ];

    public static void Register()
    {
        Catalogue.Add(Store.Template, Build);
        // The size must match the cells of the offer grid made in PutTabs, which also uses Fit(3).
        Catalogue.Add(OfferPreview.Template, () => StoreTiles.Offer(Fit(3)));
        Catalogue.Add(StoreMailBox.RowTemplate, StoreTiles.Mail);
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("StoreMain");
        root.SetActive(false); // nothing begins before all is wired
        root.Add<Canvas>(canvas => canvas.Order = Order);
        var store = root.Add<Store>();
        var veil = root.PutVeil("Store", .8f);
        store.mainMenuStore = veil.Object;
        // This stays off when the root is woken at the end, so the store exists but is hidden
        // until it is opened.
        store.mainMenuStore.SetActive(false);
        store.mainMenuStore.Add<WindowSounds>(sounds => sounds.Opened = "paper");
        store.mainMenuStore.Add<ClosesWithEscape>(escape =>
        {
            escape.Close = store.CloseStoreWindow;
            // Gives the button of the category that is on, or null if none is on or its tab takes
            // no focus, as with the letterbox.
            escape.First = () => store.categories.Find(category => category.IsOn) is { } category
                && category.Object.Need<Button>() is { TakesFocus: true } tab
                ? tab : null;
        });
        // Holds the tabs and the page but not the letterbox, which hangs beside it under
        // mainMenuStore; each can thus be shown without the other.
        store.catalogue = new SceneObject("Catalogue", store.mainMenuStore).Area().Fill().Object;
        // The strap must exist before the tabs, because the letterbox puts its tab on it.
        var strap = PutStrap(store, veil);
        PutTabs(store, strap);
        root.SetActive(true);
        return root;
    }

    /// <returns>The strap, on which the letterbox has its tab.</returns>
    private static SceneObject PutStrap(Store store, Surface veil)
    {
        var amounts = BagFrame.Strap(veil.Object, "Store/Title", "store", GameKeys.Store, store.CloseStoreWindow);
        store.gold_icon = BagFrame.Amount(amounts, "Gold", "coins", Palette.AmberLit, game => (int)game.gold, Figures.Grouped,
            () => Store.OfferCoins());
        store.reanimator_icon =
            BagFrame.Amount(amounts, "Reanimators", "medicine", Palette.Bad, game => game.reanimator, Figures.Grouped, store.OpenMedicineWindow);
        var strap = amounts.Object.Parent!;
        strap.Child("Close")!.Need<Button>().Action = GameKeys.Store; // whichever page it has opened
        // The close button has just been given GameKeys.Store, so the cover drops its own action
        // and gets separate keys.
        var cover = strap.Child(GameKeys.Store)!.Need<Button>();
        (cover.Action, cover.Key, cover.PadKey) = ("", Key.C, Key.GamepadLeftBumper);
        // With the catalogue in view it closes the store; from the letterbox it leads back to the
        // first shelf.
        cover.Clicked = () =>
        {
            if (store.catalogue.IsActiveSelf) store.CloseStoreWindow();
            else store.OpenShop(null, Store.BEST_INDEX_TAB);
        };
        // The selection is read from the catalogue's state rather than set on a click, so it is
        // right whichever way the page was changed.
        cover.Object.Add<Reading>(open => (open.read, open.write) = (_ => (store.catalogue.IsActiveSelf ? 1 : 0, 0),
            (isOpen, _) => cover.IsSelected = isOpen == 1));
        return strap;
    }

    private static void PutTabs(Store store, SceneObject strap)
    {
        var column = store.catalogue.Put<Column>("Tabs", column => { column.Spacing = 7; column.StretchesHeight = false; });
        // Centred 695 left of the middle and 250 wide, the tabs end at -570, which is where the
        // page, centred at 125, begins.
        column.Area.Place(Side.Center, -PageWidth / 2, -12, TabsWidth, Height - 2 * Margin);
        var page = store.catalogue.Put<Surface>("Page", page => page.Kind = SurfaceKind.Page);
        page.Area.Place(Side.Center, TabsWidth / 2, -12, PageWidth, Height);
        PutCard(page);
        // Inserting or moving an entry shifts every index after it, and with it the texts
        // Store/Tab and Store/Words, the index constants of Store and the literal 11 in
        // PutLetterbox.
        foreach (var (index, (icon, shelves)) in tabs.Index())
        {
            bool isMail = index == Store.MAILLIST_INDEX_TAB;
            var category = isMail
                ? PutLetterbox(store, strap) : PutTab(column, $"Tab{index}", $"Store/Tab{index}", () => store.OpenShop(null, index));
            // Added before the mail is skipped, so that the list has no gap and keeps the order of
            // the tabs.
            store.categories.Add(category);
            // PutLetterbox has already given this category its icon and its list.
            if (isMail) continue;
            category.Object.Need<Button>().Icon = icon;
            // The 46 at the bottom is kept free for the card's line, which reaches up to 38.
            category.categoryList = new SceneObject($"List{index}", page.Object).Area().Fill(Margin - Rim, 0, Margin - Rim, 46).Object;
            category.categoryList.SetActive(false);
            PutHeader(category.categoryList, index);
            // Offers are tested for first: their shelves are empty, and they would otherwise fall
            // through to PutPages. They get a bare grid that the store fills, while the others get
            // a callback that makes their tiles when it is called.
            if (index == Store.OFFER_INDEX_TAB) store.offerContent = PutGrid(category.categoryList, Top, Fit(3), 3);
            else if (shelves is [var only]) category.fill = () => PutTiles(category.categoryList, only);
            else category.fill = () => PutPages(category.categoryList, shelves);
        }
    }

    /// <summary>
    /// Serves both the tabs at the edge and the pages within a tab. The caller must still set
    /// categoryList and fill on the category it gets back.
    /// </summary>
    private static StoreCategory PutTab(Component parent, string name, string term, Action clicked) =>
        parent.Put<Button>(name, button =>
        {
            button.Term = term;
            button.Kind = ButtonKind.Index;
            button.Clicked = clicked;
        }).Object.Add<StoreCategory>();

    /// <summary>
    /// Every tab but the mail needs the two texts Store/Tab and Store/Words with its index. The
    /// lines end at 64 and 94, the rule lies at 100, and the grid starts at Top.
    /// </summary>
    private static void PutHeader(SceneObject list, int index)
    {
        Print("Title", TextStyle.Title, 28, 36).Term = $"Store/Tab{index}";
        var words = Print("Words", TextStyle.Body with { Slanted = true }, 66, 28);
        words.Term = $"Store/Words{index}";
        words.Color = Palette.Print.Fade(.75f);
        list.Put<Picture>("Rule", rule => rule.Color = Palette.Print.Fade(.5f)).Area.At(Rim, Top - 12, Inner - 2 * Rim, 2);

        Label Print(string name, TextStyle style, float top, float height)
        {
            var label = list.Put<Label>(name, label => { label.Style = style; label.Color = Palette.Print; });
            label.Area.At(Rim, top, 900, height);
            return label;
        }
    }

    /// <summary>Along the foot of each page, once a card has been begun: what is still lacking for the next gift.</summary>
    private static void PutCard(Surface page)
    {
        var card = page.Put<Label>("Card", label =>
        {
            label.Term = "Store/Card";
            label.Style = TextStyle.Caption;
            label.Color = Palette.Print.Fade(.75f);
        });
        card.Alignment = Side.Center;
        card.Area.Place(Side.Bottom, 0, 12, PageWidth - 2 * Margin, 26);
        // The full amount is set once; the reading below changes just the part already reached.
        card.SetValue("most", CompanyStore.GoldPerCard);
        card.Object.Add<Reading>(reading =>
        {
            // The second value is a flag: 0 hides the line while there is no company or nothing on
            // the card.
            reading.read = _ => (CompanyStore.OnCard, Purchaser.Company != null && CompanyStore.OnCard > 0 ? 1 : 0);
            reading.write = (gold, isOpen) =>
            {
                card.SetValue("value", (int)gold);
                // This switches off the label and not its object, which also carries this reading.
                card.Enabled = isOpen == 1;
            };
        });
    }

    /// <summary>
    /// Makes the tab on the strap and, under mainMenuStore, two panels: the mail, and the wheel
    /// beside it, which starts hidden. The order matters, as the opener needs both panels and the
    /// button "Take all" needs the opener.
    /// </summary>
    private static StoreCategory PutLetterbox(Store store, SceneObject strap)
    {
        const float drum = 430, list = 1210;
        var tab = strap.Put<Button>("Letterbox", tab =>
        {
            tab.Kind = ButtonKind.Tab;
            tab.Term = "Store/Tab11";
            tab.Icon = "mail";
            // For this reason the First callback in Build finds no tab to focus while the
            // letterbox is open.
            tab.TakesFocus = false;
            tab.Key = Key.L;
            tab.PadKey = Key.GamepadRightBumper;
            tab.Clicked = () => store.OpenShop(null, Store.MAILLIST_INDEX_TAB);
        });
        tab.Area.At(BagFrame.BeyondTheScreen + 280, 2, 170, 52).FitsWidth = true;
        tab.Object.Add<MailBadge>();
        var category = tab.Object.Add<StoreCategory>();
        category.categoryList = new SceneObject("Letterbox", store.mainMenuStore).Area().Fill().Object;
        category.categoryList.SetActive(false);

        var wheel = category.categoryList.Put<Panel>("Wheel", panel => { panel.Term = "Store/Wheel"; panel.Icon = "rotate"; });
        // With the mail moved right by half of drum and gap, the pair is 430 + 1210 + Gap.Between
        // wide and centred as a whole.
        wheel.Area.Place(Side.Center, -(list + Gap.Between) / 2, -12, drum, PostHeight);
        StoreTiles.PutWheel(wheel, drum);
        wheel.Object.SetActive(false);
        var mail = category.categoryList.Put<Panel>("Mail", panel => { panel.Term = "Store/Tab11"; panel.Icon = "mail"; });
        mail.Area.Place(Side.Center, 0, -12, list, PostHeight);
        var opener = PutDrumOpener(mail, wheel, besideIt: (drum + Gap.Between) / 2);
        var sender = mail.Text("Sender", TextStyle.Caption, Palette.Dust, wraps: true);
        sender.Term = "Store/Words11";
        sender.Alignment = Side.Center;
        sender.Area.Place(Side.Bottom, 40, Gap.Inside, 560, Sizes.Button);
        // The foot leaves room for the row of buttons and 4 more; the sides give Rim back to the
        // grid's padding.
        var inside = new SceneObject("Inside", mail.Object).Area()
            .Fill(Gap.Inside - Rim, 88, Gap.Inside - Rim, Gap.Inside + Sizes.Button + 4).Object;
        // The rack is a mere background, so it lets the pointer through to the mail.
        var rack = inside.Put<CustomGraphic>("Pigeonholes", holes => { holes.Draw = DrawPigeonholes; holes.TakesPointer = false; });
        rack.Area.Fill(-Rim, -Rim, -Rim, Rim);
        category.categoryList.Add<StoreMailBox>(mailbox =>
        {
            mailbox.mailContentRect = PutGrid(inside, 0, StoreTiles.MailSize, 2);
            mailbox.mailContentRect.Need<Grid>().KeepsPlaces = true;
            mailbox.rack = rack.Object;
            mailbox.emptyBox = PutEmptyBox(inside);
            var close = mailbox.emptyBox.Put<Button>("Close", button =>
            {
                button.Term = "Hud/Close";
                button.Action = GameKeys.Interact;
                button.Clicked = store.CloseStoreWindow;
            });
            // The offset undoes the bottom margin of "Inside", so the button stands Gap.Inside
            // above the foot of the panel.
            close.Area.Place(Side.BottomRight, -3 * Rim, -Sizes.Button - 4, 220, Sizes.Button); // where "Take all" was
            mailbox.takeAllButton = mail.Put<Button>("TakeAll", button =>
            {
                button.Term = "Bag/TakeAll";
                button.Icon = "take";
                (button.Action, button.Key, button.PadKey) = (GameKeys.TakeAll, Key.R, Key.GamepadRightTrigger);
                button.Clicked = mailbox.TakeAll;
                // Added after the opener's own handler, so it runs second and sees the wheel's new
                // state. While the drum is shown both actions are empty, but R and the right
                // trigger still take all.
                opener.Clicked += () => // the drum has the main key
                    (button.Action, close.Action) = wheel.Object.IsActiveSelf ? ("", "") : (GameKeys.TakeAll, GameKeys.Interact);
            });
            mailbox.takeAllButton.Area.Place(Side.BottomRight, -Gap.Inside - Rim, Gap.Inside, 220, Sizes.Button);
        });
        return category;
    }

    /// <summary>Whoever has come for his mail sees the drum only when he asks for it.</summary>
    private static Button PutDrumOpener(Panel mail, Panel wheel, float besideIt)
    {
        var opener = mail.Put<Button>("Drum", button => { button.Term = "Store/Wheel"; button.Icon = "rotate"; button.Kind = ButtonKind.Quiet; });
        opener.Area.Place(Side.BottomLeft, Gap.Inside + Rim, Gap.Inside, 300, Sizes.Button);
        // The wheel's own active flag is the state, so nothing else has to be kept in step. This
        // assignment replaces earlier handlers; callers must add theirs afterwards.
        opener.Clicked = () =>
        {
            bool isShown = !wheel.Object.IsActiveSelf;
            wheel.Object.SetActive(isShown);
            opener.IsSelected = isShown;
            // Passes the panel's own width back, so only the position changes: 0 alone, or
            // besideIt next to the drum.
            mail.Area.Place(Side.Center, isShown ? besideIt : 0, -12, mail.Area.Width, PostHeight);
        };
        return opener;
    }

    /// <summary>The box stands open, and there is only what the postmistress has pinned up in it.</summary>
    private static SceneObject PutEmptyBox(SceneObject inside)
    {
        // Both halves are set off by 250: the box covers -490 to -10, the note 35 to 465. The
        // note's lower edge is at -19 and the line below it starts at -41.
        const float aside = 250, wide = 430;
        var empty = new SceneObject("Empty", inside).Area().Fill().Object;
        empty.Put<Picture>("Box", box => box.Image = "empty-letterbox").Area.Place(Side.Center, -aside, 0, 480, 400);
        var note = empty.Put<Surface>("Note", note => note.Kind = SurfaceKind.Letter);
        note.Area.Place(Side.Center, aside, 56, wide, 150);
        note.Put<Label>("Words", label =>
        {
            label.Term = "Store/MailEmptyNote";
            label.Style = TextStyle.Heading with { Slanted = true };
            label.Color = Palette.Print;
            label.Wraps = true;
            label.Alignment = Side.Center;
        }).Area.Fill(24, 12, 24, 12);
        empty.Put<Label>("When", label => { label.Term = "Store/MailEmpty"; label.Color = Palette.Dust; label.Wraps = true; label.Alignment = Side.Top; })
            .Area.Place(Side.Center, aside, -76, wide, 70);
        return empty;
    }

    private static void DrawPigeonholes(Painter painter, SKRect box)
    {
        // The step from one hole to the next, with the same Space that PutGrid puts between its
        // cells.
        var (size, apart) = (StoreTiles.MailSize, StoreTiles.MailSize + new Vector2(Space));
        // Half of what two columns and one gap leave over centres the holes. The rack begins Rim
        // above the grid and the grid is padded by Rim, hence 2 * Rim. Cell size, columns or
        // spacing changed in one place must be changed in the other, or the mail no longer lies in
        // its holes.
        MailPictures.DrawRack(painter, box, SKRect.Create((box.Width - size.X - apart.X) / 2, 2 * Rim, size.X, size.Y), apart, columns: 2, rows: 4);
    }

    private static void PutPages(SceneObject list, string[] shelves)
    {
        // Lets one tab hold several shelves, each with a small tab of its own and a list that is
        // filled by callback.
        var control = list.Add<StoreSubcategoriesControll>();
        var row = list.Put<Row>("Pages", row => { row.Spacing = 8; row.Alignment = Side.Right; row.StretchesWidth = false; });
        // The row ends at 1310, flush with the rule, and at 96 in height, just above it.
        row.Area.At(Inner - Rim - 480, Top - 62, 480, 46);
        foreach (var (index, name) in shelves.Index())
        {
            var page = PutTab(row, name, "Store/Page" + name, () => control.OnSubcategory(index));
            page.categoryList = new SceneObject(name + "List", list).Area().Fill().Object;
            page.fill = () => PutTiles(page.categoryList, name);
            // Added in the order of the shelves, so the index each button passes to OnSubcategory
            // is its place here.
            control.subcategories.Add(page);
            // The gate sits on the list and is given the page's button, so it does not depend on
            // that button being active.
            if (name == "Shepherd") list.Add<SetActivePanelForShepherd>(gate => gate.button = page.Object);
        }
    }

    private static void PutTiles(SceneObject list, string shelf)
    {
        // Tiles follow the order of the rows in the table. A shelf name without rows gives an
        // empty grid, not an error.
        string[] packs = [.. Table.ReadAll("packs.tsv").Where(row => row["shelf"] == shelf).Select(row => row["key"])];
        var size = Fit(packs.Length);
        var grid = PutGrid(list, Top, size, Columns(packs.Length));
        foreach (string key in packs) StoreTiles.Put(grid, key, size);
    }

    /// <summary>
    /// Four are set two by two, since three columns would leave one alone in the second row; 4 must
    /// therefore be tested before the range up to 6.
    /// </summary>
    private static int Columns(int count) => count switch { 4 => 2, <= 6 => 3, _ => 4 };

    /// <summary>The few things of a short page are printed larger.</summary>
    private static Vector2 Fit(int count)
    {
        // Rows are capped at two, so a longer shelf keeps the size of two rows and scrolls.
        int columns = Columns(count), rows = count > columns ? 2 : 1;
        // Shares out what is left after padding and gaps. Three tiles get (1302 - 30) / 3 = 424 by
        // 726; four get 643.5 by 355.5.
        return new((Inner - 2 * Rim - (columns - 1) * Space) / columns, (Height - Top - 46 - 2 * Rim - (rows - 1) * Space) / rows);
    }

    /// <summary>
    /// Returns the object inside the scroll view, to which tiles are added, and not the view
    /// itself.
    /// </summary>
    private static SceneObject PutGrid(SceneObject list, float top, Vector2 cell, int columns)
    {
        var scroll = list.Put<ScrollView>("Scroll");
        scroll.Area.Fill(top: top);
        // The content grows with its rows, and what exceeds the view can be scrolled to.
        scroll.Content.FitsHeight = true;
        return scroll.Content.Object.Add<Grid>(grid =>
        {
            grid.Columns = columns;
            grid.CellSize = cell;
            grid.Spacing = new(Space);
            grid.Alignment = Side.Top;
            grid.Padding = new(Rim);
        }).Object;
    }
}
