namespace Tavrel.Content.Commerce;

/// <summary>Lays out the store: the strap with the purse, the tabs at the left, and what each tab lists at the right.</summary>
[ContentModule]
internal static class StoreScreen
{
    /// <summary>Above the death screen, from which reanimators are bought, and below the popups.</summary>
    private const int Order = 450;
    private const float TabsWidth = 330, ListWidth = 1366, Height = 900, Top = 96, Rim = 8;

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
        Catalogue.Add(OfferPreview.Template, StoreTiles.Offer);
        Catalogue.Add(StoreMailBox.RowTemplate, StoreTiles.Mail);
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("StoreMain");
        root.SetActive(false); // nothing begins before all is wired
        root.Add<Canvas>(canvas => canvas.Order = Order);
        var store = root.Add<Store>();
        var veil = root.Put<Surface>("Store", veil => { veil.Kind = SurfaceKind.Veil; veil.Opacity = .8f; });
        store.mainMenuStore = veil.Area.Fill().Object;
        store.mainMenuStore.SetActive(false);
        store.mainMenuStore.Add<HurtWarning>();
        store.mainMenuStore.Add<WindowSounds>();
        store.mainMenuStore.Add<ClosesWithEscape>(escape =>
        {
            escape.Close = store.CloseStoreWindow;
            escape.First = () => store.categories.Find(category => category.IsOn)?.Object.Need<Button>();
        });
        PutStrap(store, veil);
        PutTabs(store, veil);
        root.SetActive(true);
        return root;
    }

    private static void PutStrap(Store store, Surface veil)
    {
        var amounts = BagFrame.Strap(veil.Object, "Store/Title", "store", GameKeys.Store, store.CloseStoreWindow);
        store.gold_icon = BagFrame.Amount(amounts, "Gold", "coins", Palette.AmberLit, game => (int)game.gold, Figures.Grouped, () => Store.OfferCoins());
        store.reanimator_icon =
            BagFrame.Amount(amounts, "Reanimators", "medicine", Palette.Bad, game => game.reanimator, Figures.Grouped, store.OpenMedicineWindow);
        var closed = veil.Put<Label>("Closed", label => { label.Term = "Store/Closed"; label.Color = Palette.Dust; label.Alignment = Side.Center; });
        closed.Area.Place(Side.Center, 0, -Height / 2 - 44, 1600, 32);
        closed.Object.Add<Reading>(reading =>
        {
            reading.read = _ => (Store.storeLock ? 1 : 0, 0);
            reading.write = (isLocked, _) => closed.Enabled = isLocked == 1;
        });
    }

    private static void PutTabs(Store store, Surface veil)
    {
        var counter = veil.Put<Panel>("Counter", panel => { panel.Term = "Store/Counter"; panel.Icon = "store"; });
        counter.Area.Place(Side.Center, -(ListWidth + Gap.Between) / 2, -12, TabsWidth, Height);
        var shelf = veil.Put<Panel>("Shelf");
        shelf.Area.Place(Side.Center, (TabsWidth + Gap.Between) / 2, -12, ListWidth, Height);
        var column = counter.Put<Column>("Tabs", column => { column.Spacing = 5; column.StretchesHeight = false; });
        column.Area.Fill(20, Top - 6, 20, 20);
        foreach (var (index, (icon, shelves)) in tabs.Index())
        {
            var category = PutTab(column, $"Tab{index}", $"Store/Tab{index}", ButtonKind.Row, () => store.OpenShop(null, index));
            category.Object.Need<Button>().Icon = icon;
            category.categoryList = new SceneObject($"List{index}", shelf.Object).Area()
                .Fill(Gap.Inside - Rim, Top - Rim, Gap.Inside - 2 * Rim, Gap.Inside).Object;
            category.categoryList.SetActive(false);
            category.categoryList.Add<Reading>(title =>
            {
                title.read = _ => default;
                title.write = (_, _) => { shelf.Term = $"Store/Tab{index}"; shelf.Icon = icon; };
            });
            if (index == Store.OFFER_INDEX_TAB) store.offerContent = PutGrid(category.categoryList, 0, StoreTiles.Size, 5);
            else if (index == Store.MAILLIST_INDEX_TAB) PutMailbox(category);
            else if (shelves is [var only]) category.fill = () => PutTiles(category.categoryList, 0, only, hasWheel: index == Store.BEST_INDEX_TAB);
            else category.fill = () => PutPages(category.categoryList, shelves);
            store.categories.Add(category);
        }
        store.categories[Store.MAILLIST_INDEX_TAB].Object.Order = 0;
    }

    private static StoreCategory PutTab(Component parent, string name, string term, ButtonKind kind, Action clicked) =>
        parent.Put<Button>(name, button => { button.Term = term; button.Kind = kind; button.Clicked = clicked; }).Object.Add<StoreCategory>();

    private static void PutMailbox(StoreCategory tab)
    {
        tab.Object.Add<MailBadge>();
        tab.categoryList.Add<StoreMailBox>(mailbox =>
        {
            mailbox.mailContentRect = PutGrid(tab.categoryList, 0, StoreTiles.MailSize, 2);
            mailbox.emptyNote = tab.categoryList.Put<Label>("Empty", label => { label.Term = "Store/MailEmpty"; label.Color = Palette.Dust; });
            mailbox.emptyNote.Area.At(Rim, Rim, 1200, 32);
        });
    }

    private static void PutPages(SceneObject list, string[] shelves)
    {
        var control = list.Add<StoreSubcategoriesControll>();
        var row = list.Put<Row>("Pages", row => { row.Spacing = 8; row.StretchesWidth = false; });
        row.Area.At(Rim, 0, 800, 52);
        foreach (var (index, name) in shelves.Index())
        {
            var page = PutTab(row, name, "Store/Page" + name, ButtonKind.Tab, () => control.OnSubcategory(index));
            page.categoryList = new SceneObject(name + "List", list).Area().Fill().Object;
            page.fill = () => PutTiles(page.categoryList, 60, name);
            control.subcategories.Add(page);
            if (name == "Shepherd") list.Add<SetActivePanelForShepherd>(gate => gate.button = page.Object);
        }
    }

    private static void PutTiles(SceneObject list, float top, string shelf, bool hasWheel = false)
    {
        var grid = PutGrid(list, top, StoreTiles.Size, 5);
        if (hasWheel) StoreTiles.PutWheel(grid);
        foreach (var row in Table.ReadAll("packs.tsv").Where(row => row["shelf"] == shelf)) StoreTiles.Put(grid, row["key"]);
    }

    private static SceneObject PutGrid(SceneObject list, float top, Vector2 cell, int columns)
    {
        var scroll = list.Put<ScrollView>("Scroll");
        scroll.Area.Fill(top: top);
        scroll.Content.FitsHeight = true;
        return scroll.Content.Object.Add<Grid>(grid =>
        {
            grid.Columns = columns;
            grid.CellSize = cell;
            grid.Spacing = new(15);
            grid.Padding = new(Rim);
        }).Object;
    }
}
