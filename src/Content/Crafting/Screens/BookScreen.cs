namespace Tavrel.Content.Crafting;

/// <summary>The book and the desks' tables: the pages at the left, the blueprints in the middle, the chosen one at the right.</summary>
[ContentModule]
internal static class BookScreen
{
    public const float Height = 880, Top = SidePanels.Top;

    public static void Register() => ItemWindows.Register(Build);

    /// <summary>Makes the book and draws its first page unseen, so that it opens at once later.</summary>
    public static void Rehearse(bool isShown)
    {
        if (ItemWindows.Get<CraftingWindowStandard>() is not { window.isVisible: false } book || GameManager.Instance == null) return;
        if (isShown && book.currentCategory is null) book.OnCategoryButtonClicked(book.craftingCategories[0]);
        book.Object.Children[0].SetActive(isShown);
    }

    private static CraftingWindowStandard Build()
    {
        var root = new SceneObject("CraftingStandardWindow", InventoryMain.Instance!.Object);
        var canvas = root.Add<Canvas>(canvas => canvas.Order = BagCanvas.Order - 1);
        var veil = canvas.PutVeil("Book", .74f);
        veil.Object.SetActive(false);
        root.Add<UIWindow>(window =>
        {
            window.windowName = root.Name;
            window.resetPositionOnStart = false;
            window.blockPlayerInput = true;
            window.showAudioClip = Audio.Info(ItemSounds.Opened);
            window.hideAudioClip = Audio.Info(ItemSounds.Closed);
        });
        var book = root.Add<CraftingWindowStandard>(book =>
        {
            book._cancelCraftingOnWindowClose = false;
            book.craftingCategories = [.. Economy.Book.Select(page => ItemManager.database.Crafting(page)!).Where(page => page.Offered.Any())];
        });

        var amounts = BagFrame.Strap(veil.Object, "Inventory/Blueprints_Name", "blueprints", GameKeys.Blueprints, book.window.Hide);
        BagFrame.Amount(amounts, "Gold", "coins", Palette.AmberLit, game => (int)game.gold, Figures.Grouped, () =>
        {
            book.window.Hide();
            GameManager.Instance?.OpenStore("Gold button blueprints", "coins");
        });
        var panels = veil.Put<Row>("Panels", row => { row.Spacing = Gap.Between; row.Alignment = Side.Top; });
        panels.Pack();
        panels.Area.Place(Side.Center, 0, -26, 4000, Height);
        Part<BookPages>("Pages", 284);
        var cells = Part<BookCells>("Blueprints", 772);
        Part<BookDetails>("Details", 656);
        veil.Object.Add<ClosesWithEscape>(escape => { escape.Close = book.window.Hide; escape.First = cells.Chosen; });
        return book;

        T Part<T>(string name, float width) where T : BookPanel, new()
        {
            var panel = panels.Put<Panel>(name, panel => panel.Title = "");
            panel.Area.Size = new(width, Height);
            var part = panel.Object.Add<T>();
            part.Build(book, panel, width - 2 * Gap.Inside);
            return part;
        }
    }
}

/// <summary>One of the three panels. It is brought up to date once in a frame in which the window has changed.</summary>
internal abstract class BookPanel : Component
{
    private bool isStale = true;

    protected CraftingWindowStandard Book { get; private set; } = null!;
    protected Panel Panel { get; private set; } = null!;

    /// <summary>Between the panel's margins.</summary>
    protected float Width { get; private set; }

    public void Build(CraftingWindowStandard book, Panel panel, float width)
    {
        Book = book;
        Panel = panel;
        Width = width;
        book.Repainted += () => isStale = true;
        Build();
    }

    protected abstract void Build();
    protected abstract void Repaint();

    /// <summary>Called each frame, for what changes with the time.</summary>
    protected virtual void Tick() { }

    protected override void SwitchedOn()
    {
        if (Book is { currentCategory: not null, window.isVisible: false }) Repaint(); // a rehearsal has no frame
    }

    protected override void LateFrame()
    {
        if (isStale) Repaint();
        isStale = false;
        Tick();
    }
}
