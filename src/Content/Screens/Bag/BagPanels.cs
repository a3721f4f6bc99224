namespace Tavrel.Content.Screens;

/// <summary>The two panels of slots: the hero's bag with its buttons, and the open box.</summary>
internal static class BagPanels
{
    private const int Columns = BagLayout.Columns, Rows = 5;
    private const float Top = 96, Between = 12;

    /// <summary>Room for the frames of the outermost slots, inside what is scrolled.</summary>
    private const float Rim = 8;

    private static readonly float inner = Sizes.Slots(Columns);

    public static void PutBag(SceneObject row, InventoryWindow bag, BagScreen screen)
    {
        var panel = screen.bagPanel = row.Put<Panel>("Inventory", panel => { panel.Term = "Bag/Title"; panel.Icon = "bag"; });
        panel.Area.Size = new(inner + 2 * Gap.Inside, BagCanvas.PanelHeight);
        var grid = panel.Put<Grid>("Slots", grid => grid.Columns = Columns);
        grid.Area.At(Gap.Inside, Top, inner, Sizes.Slots(Rows));
        screen.bagSlots = grid.Object.Add<SlotGrid>(slots =>
            (slots.collection, slots.Most, slots.addSlot) = (bag.inventory, Columns * Rows, place => place.Add<ItemCollectionSlot>()));

        var chosen = panel.Put<Surface>("Chosen", inset => inset.Kind = SurfaceKind.Inset);
        chosen.Area.At(Gap.Inside, Top + Sizes.Slots(Rows) + 16, inner, 120);
        var buttons = panel.Object.Add<BagButtons>();
        buttons.title = chosen.Put<Label>("Title", label => { label.Style = TextStyle.Heading; label.Alignment = Side.Left; });
        buttons.title.Area.At(18, 12, inner - 36, 32);
        buttons.text = chosen.Put<Label>("Text", label => { label.Style = TextStyle.Caption; label.Color = Palette.Dust; label.Wraps = true; });
        buttons.text.Alignment = Side.TopLeft;
        buttons.text.Area.Fill(18, 46, 18, 4);

        buttons.chooseButton = Button("Use", null, GameKeys.UseItem, bag.ChooseButton, line: 1, 0, of: 2);
        buttons.moveButton = Button("Move", "swap", GameKeys.MoveItem, bag.MoveButton, line: 1, 1, of: 2);
        Button("Sort", "sort", GameKeys.Sort, bag.SortButton, line: 0, 0, of: 3);
        buttons.separateButton = Button("Split", "split", GameKeys.SplitItem, bag.SeparateButton, line: 0, 1, of: 3);
        buttons.dropButton = Button("Drop", "bin", GameKeys.DropItem, bag.DropButton, line: 0, 2, of: 3);

        Button Button(string name, string? icon, string key, Action deed, int line, int number, int of)
        {
            float width = (inner + Between) / of, bottom = Gap.Inside + line * (Sizes.Button + Between);
            var button = Deed(panel, name, icon, key, deed);
            button.Area.Place(Side.BottomLeft, Gap.Inside + number * width, bottom, width - Between, Sizes.Button);
            return button;
        }
    }

    /// <summary>Its size is up to the box and the shape of the window.</summary>
    public static void PutBox(SceneObject row, InventoryWindow bag, BagScreen screen)
    {
        var panel = screen.boxPanel = row.Put<Panel>("Box", panel => { panel.Title = ""; panel.Icon = "container"; });
        screen.boxScroll = panel.Put<ScrollView>("Scroll");
        screen.boxScroll.Area.Fill(Gap.Inside - Rim, Top - Rim, Gap.Inside - 2 * Rim, BagLayout.AroundBoxSlots - Top - Rim);
        var grid = screen.boxScroll.Content.Object;
        grid.Add<Grid>(grid => grid.Padding = new(Rim));
        screen.boxSlots = grid.Add<SlotGrid>(slots =>
            (slots.collection, slots.addSlot) = (InventoryManager.instance!.box!, place => place.Add<ItemCollectionSlotUIBox>()));

        var takeAll = Deed(panel, "TakeAll", "take", GameKeys.TakeAll, bag.TakeAllButton);
        takeAll.Kind = ButtonKind.Main;
        takeAll.Area.Place(Side.Bottom, 0, Gap.Inside, inner, Sizes.Button);
    }

    /// <summary>The arrows stay among the slots, so that the chosen one remains so: every button has a key of its own.</summary>
    private static Button Deed(Panel panel, string name, string? icon, string key, Action deed) => panel.Put<Button>(name, button =>
    {
        button.Term = "Bag/" + name;
        button.Icon = icon;
        button.Action = key;
        button.Clicked = deed;
        button.TakesFocus = false;
        button.IgnoresSecondClick = true;
    });
}
