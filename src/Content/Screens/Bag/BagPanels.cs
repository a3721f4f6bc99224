/*
 * Builds the controls of the bag and of the open box, and hands them to the objects that drive
 * them later: BagScreen, BagButtons and BoxPanel receive the slots, labels and buttons that are
 * laid out here. PutBag works from the window and the screen alone, while PutBox also needs
 * InventoryManager.instance with its box, whose questions about tasks it wires to QuestBook.
 * PutBox sets view.panel before it calls PutFind, which adds the controls of a small find to that
 * same panel. Several controls share one spot at the panel's foot, so which of them is visible has
 * to be settled after the building.
 */
namespace Tavrel.Content.Screens;

/// <summary>The two panels of slots: the hero's bag with its buttons, and the open box.</summary>
internal static class BagPanels
{
    /// <summary>Room for the largest bag that there is.</summary>
    private const int Columns = 6, Rows = 5;
    private const float Top = SidePanels.Top, Between = 12;

    /// <summary>Room for the frames of the outermost slots, inside what is scrolled.</summary>
    private const float Rim = 8;

    /// <summary>
    /// The widths of a full row of slots. The buttons take shares of them, so a change in the
    /// number of columns carries the buttons along.
    /// </summary>
    private static readonly float inner = Sizes.Slots(Columns), boxInner = Sizes.Slots(BagLayout.Columns);

    public static void PutBag(InventoryWindow bag, BagScreen screen)
    {
        var panel = screen.panels.Put<Panel>("Inventory", panel => { panel.Term = "Bag/Title"; panel.Icon = "bag"; });
        panel.Area.Size = new(inner + 2 * Gap.Inside, BagCanvas.PanelHeight);
        screen.bagPanel = panel.Object;
        // The bag marks what WhoHasUseFor names, whereas the box asks WhoLacks. Where either gives
        // null, WantedSlot falls back on WhoHasHimSell.
        screen.bagSlots = SidePanels.Slots(panel, "Slots", bag.inventory, Columns, Rows, Gap.Inside, Top, place => place.Add<WantedSlot>(slot => slot.WhoWants = QuestBook.WhoHasUseFor));
        screen.bagSlots.Most = Columns * Rows;
        screen.bagSlots.counter = panel;

        var chosen = panel.Put<Surface>("Chosen", slip => slip.Kind = SurfaceKind.Slip);
        chosen.Area.At(Gap.Inside, Top + Sizes.Slots(Rows) + 16, inner, 120);
        var buttons = panel.Object.Add<BagButtons>();
        buttons.title = chosen.Put<Label>("Title", label => { label.Style = TextStyle.Heading; label.Alignment = Side.Left; label.Smallest = 15; });
        buttons.title.Area.At(18, 12, inner - 36, 32);
        buttons.text = chosen.Put<Label>("Text", label => { label.Style = TextStyle.Caption; label.Color = Palette.Dust; label.Wraps = true; });
        buttons.text.Alignment = Side.TopLeft;
        buttons.text.Area.Fill(18, 46, 18, 4);
        buttons.stowButton = SidePanels.Button(chosen, "Stow", "Bag/Stow", "container", GameKeys.PutAway, bag.RoomButton);
        buttons.stowButton.Area.Place(Side.TopRight, -6, -6, 186, 40);
        // Gets no text here; stowWords keeps it for whoever sets the words.
        buttons.stowWords = buttons.stowButton.Object.Add<Tooltip>();

        buttons.chooseButton = Button("Use", null, GameKeys.UseItem, bag.ChooseButton, line: 1, 0, of: 2);
        buttons.chooseButton.PadKey = Key.GamepadX;
        buttons.moveButton = Button("Move", "swap", GameKeys.MoveItem, bag.MoveButton, line: 1, 1, of: 2);
        Button("Sort", "sort", GameKeys.Sort, bag.SortButton, line: 0, 0, of: 3);
        buttons.separateButton = Button("Split", "split", GameKeys.SplitItem, bag.SeparateButton, line: 0, 1, of: 3);
        buttons.dropButton = Button("Drop", "bin", GameKeys.DropItem, bag.DropButton, line: 0, 2, of: 3);

        // Lines count from the bottom, numbers from the left. Adding one gap before the division
        // lets the last button end flush with the slots: were inner 600, three buttons would give
        // 612 / 3 = 204, so each is 192 wide, at 0, 204 and 408, and the last ends at 600. The
        // name also makes the term, so "Bag/" + name needs a translation.
        Button Button(string name, string? icon, string key, Action deed, int line, int number, int of)
        {
            float width = (inner + Between) / of, bottom = Gap.Inside + line * (Sizes.Button + Between);
            var button = SidePanels.Button(panel, name, "Bag/" + name, icon, key, deed);
            button.Area.Place(Side.BottomLeft, Gap.Inside + number * width, bottom, width - Between, Sizes.Button);
            return button;
        }
    }

    /// <summary>Puts the panel of the open box beside the bag. Its size is up to the box and the shape of the window.</summary>
    public static void PutBox(InventoryWindow bag, BagScreen screen)
    {
        // The manager and its box must exist by now. The closures below keep this box and don't
        // look it up again.
        var box = InventoryManager.instance!.box!;
        box.IsAskedFor = static item => QuestBook.WhoAsksFor(item) != null;
        box.IsWanted = static item => QuestBook.WhoWants(item) != null;
        // One yes of the three is enough, and the later ones are not asked after it.
        box.HasUseFor = static item => QuestBook.WhoHasUseFor(item) != null || QuestBook.WillAskFor(item) || Repairs.IsPartFor(item);
        box.TaskFor = QuestBook.NameOfTaskFor;
        box.IsDoneWith = QuestBook.IsDoneWith;
        box.IsToBeUsed = QuestBook.AsksToUse;
        box.HasHimSell = static () => QuestBook.HasHimSell;
        box.IsSentFor = QuestBook.SendsFor;
        box.Provisions = Provisions.Needed;
        // Exactly Narrow and not wider, so hidesHero stays false for this panel.
        var side = SidePanels.Put(screen, "Box", "", "container", SidePanels.Narrow);
        var view = side.Object.Add<BoxPanel>(view => view.layouts = screen.layouts);
        var panel = view.panel = side.Object.Need<Panel>();
        panel.Title = "";
        view.scroll = panel.Put<ScrollView>("Scroll");
        // Reaches one Rim past the slots at the left and the top, and the grid's padding of one
        // Rim brings them back to Gap.Inside and Top. Both must use the same Rim, or the slots no
        // longer line up with the rest of the panel.
        view.scroll.Area.Fill(Gap.Inside - Rim, Top - Rim, Gap.Inside - 2 * Rim, BagLayout.AroundBoxSlots - Top - Rim);
        var grid = view.scroll.Content.Object;
        grid.Add<Grid>(grid => grid.Padding = new(Rim));
        view.slots = grid.Add<SlotGrid>(slots =>
        {
            slots.collection = box;
            slots.counter = panel;
            slots.addSlot = place => place.Add<WantedSlot>(slot => slot.WhoWants = QuestBook.WhoLacks);
        });
        side.window = box.window;
        // Looked up at each call, and null as long as the grid has no slot.
        side.first = () => view.slots.First?.face;

        view.useKey = panel.Put<Button>("UseKey", key => { key.Kind = ButtonKind.Bare; key.TakesFocus = false; key.Clicked = bag.Close; });
        view.useKey.Area.Place(Side.Top, 0, 0, 0, 0);
        var takeAll = SidePanels.Button(panel, "TakeAll", "Bag/TakeAll", "take", "", bag.TakeAllButton);
        takeAll.Kind = ButtonKind.Main;
        takeAll.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, boxInner * 0.36f, Sizes.Button);
        view.close = SidePanels.Button(panel, "CloseBox", "Hud/Close", null, GameKeys.Interact, bag.Close);
        // The very spot of TakeAll, so only one of the two may be visible at a time.
        view.close.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, boxInner * 0.36f, Sizes.Button);
        // GiveAll is handed over uncalled: it is PutButton that runs it.
        var putAll = panel.Put<Button>("PutAll", button => { button.Term = "Bag/PutAll"; button.Clicked = () => bag.PutButton(box.GiveAll); });
        // In shares of boxInner, PutAll takes 0 to 0.2, PutAway 0.22 to 0.62 and TakeAll 0.64 to
        // 1, with 0.02 between them. To widen one, move its neighbour too.
        putAll.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, boxInner * 0.2f, Sizes.Button);
        var putAway = SidePanels.Button(panel, "PutAway", "Bag/Stow", null, GameKeys.PutAway, () => bag.PutButton(box.PutAway));
        putAway.Object.Add<Tooltip>(tip => tip.Text = "Bag/StowWords");
        putAway.Area.Place(Side.BottomLeft, Gap.Inside + boxInner * 0.22f, Gap.Inside, boxInner * 0.4f, Sizes.Button);
        PutFind(view, bag);
        view.takeAll = takeAll;
        view.nothing = panel.Put<Label>("Nothing", label =>
        {
            (label.Term, label.Style, label.Color, label.Alignment) = ("Bag/NothingInIt", TextStyle.Caption, Palette.Dust, Side.Left);
        });
        // Lies across PutAll and PutAway, so it is readable only while those are hidden. It ends
        // at 0.6, before TakeAll begins.
        view.nothing.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, boxInner * 0.6f, Sizes.Button);

        view.putAll = putAll;
        view.putAway = putAway;

        // What only his own boxes have stands between their slots and the other buttons.
        var built = view.built = panel.Put<Row>("Built", row => row.Spacing = 12);
        built.Area.Place(Side.Bottom, 0, Gap.Inside + BoxPanel.RoomForButtons, boxInner, Sizes.Button);
        view.upgradeButton = SidePanels.Button(built, "Upgrade", "Bag/Upgrade", "level-up", GameKeys.UpgradeBuilt, view.OnUpgradeButton);
        view.stickerButton = SidePanels.Button(built, "Sticker", "Bag/Sticker", "pencil", GameKeys.Sticker, view.OnStickerButton);
    }
    /// <summary>What only a small find has: the names of the things, and the way to all the rest.</summary>
    private static void PutFind(BoxPanel view, InventoryWindow bag)
    {
        var panel = view.panel;
        view.names = panel.Put<Label>("Names", label => { label.Style = TextStyle.Caption; label.Color = Palette.Dust; label.Wraps = true; label.Smallest = 14; });
        view.names.Alignment = Side.TopLeft;
        // Anchored to both ends of the bottom edge, so the label grows with the panel, less
        // Gap.Inside at either side. The offsets start it 6 above the buttons and make it 56 - 6 =
        // 50 high.
        view.names.Area.AnchorMin = Vector2.Zero;
        view.names.Area.AnchorMax = Side.BottomRight;
        view.names.Area.OffsetMin = new(Gap.Inside, Gap.Inside + Sizes.Button + 6);
        view.names.Area.OffsetMax = new(-Gap.Inside, Gap.Inside + Sizes.Button + 56);
        view.openBag = SidePanels.Button(panel, "OpenBag", "Bag/Title", null, GameKeys.Bag, bag.ShowAll);
        view.openBag.Area.Place(Side.BottomLeft, Gap.Inside, Gap.Inside, 140, Sizes.Button);
        view.wear = Above("Wear", GameKeys.Wear, bag.WearButton);
        view.wear.PadKey = Key.GamepadX;
        // Has the key and the deed of the bag's Stow button, under a term of its own.
        view.leave = Above("Leave", GameKeys.PutAway, bag.RoomButton);
        view.leave.Kind = ButtonKind.Main;

        // Makes a button that is switched off and has only its anchors, along the bottom edge. Its
        // offsets and its showing are left to whoever uses view.wear and view.leave.
        Button Above(string name, string key, Action deed)
        {
            var button = SidePanels.Button(panel, name, "Bag/" + name, null, key, deed);
            button.Area.AnchorMin = Vector2.Zero;
            button.Area.AnchorMax = Side.BottomRight;
            button.Object.SetActive(false);
            return button;
        }
    }
}
