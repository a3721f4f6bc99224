/*
 * Builds everything that lies over the map under one canvas and hands the parts to the behaviours
 * that drive them. Build creates MapStatus first, then runs one helper for each region, and the
 * helpers store their buttons in its fields or attach small components to what they place.
 * Positions hang together through Shelf, Below, StrapTop and SquareStep, so a change to one of
 * these moves several regions. After building, FollowsTheCard and GoldFigure check their state
 * each frame and touch the screen only when it has changed.
 */
namespace Tavrel.Content.Screens;

/// <summary>Lays out what lies over the map and wires it to its <see cref="MapStatus"/>.</summary>
internal static partial class MapHud
{
    /// <summary>Height of the strap along the lower edge. Between it and the upper one lies nothing but the map.</summary>
    public const float Shelf = 84;

    /// <summary>From the upper edge to what hangs below the strap.</summary>
    public const float Below = StrapTop + Sizes.Strap + 20;

    /// <summary>From the upper edge to the map.</summary>
    public const float UnderTheStrap = StrapTop + Sizes.Strap;

    /// <summary>
    /// A step is one square of 48 and the gap of 14 after it.
    /// </summary>
    private const float StrapTop = BagFrame.StrapTop, SquareStep = 62;

    /// <returns>Its canvas.</returns>
    public static SceneObject Build<T>(SceneObject root, MapLine routePreview) where T : TravelWindow, new()
    {
        // The popup windows get canvases of their own beside this one, with order 1, so they lie
        // above it. They are put under this canvas's parent, which therefore has to exist.
        var ui = root.Put<Canvas>("MapHud", canvas => canvas.Order = -1).Object;
        ui.Add<GivesWayToWindows>();
        var status = ui.Add<MapStatus>();
        Arrow<LocationArrowBehaviour>(ui, "BackToHero", "hero").arrow.Action = GameKeys.Map;
        Arrow<StoryArrow>(ui, "ToStory", "star").arrow.Kind = ButtonKind.Main;
        Strap(status, ui);
        var shelf = ui.Put<Surface>("Shelf", surface => surface.Kind = SurfaceKind.Strap).Object;
        shelf.Area().Fill(left: -70, right: -70);
        // Fill stretches the shelf over the whole canvas; pulling the upper anchors down to the
        // lower edge makes its height come from SizeDelta alone. The 140 of width are the 70 by
        // which it sticks out on either side.
        shelf.Area().AnchorMax = Side.BottomRight;
        shelf.Area().SizeDelta = new(140, Shelf);
        shelf.Area().AnchoredPosition = new(0, Shelf / 2 - 6);
        Hints(ui);
        HudScreen.Vitals(ui, Shelf);
        Fuel(ui);
        Squares(status, ui);
        // Starts where the row of squares ends: four steps of 62 are 248 from the right margin.
        // Squares uses the same four steps for its width, so the two have to change together.
        OnlineHud.PutRow(ui, -Gap.Screen - 4 * SquareStep, (Shelf - 54) / 2 + 5);
        (status.questButton, status.trackQuestHUD_button, status.trackQuestHUD_panel) =
            QuestTracker.Build(ui, Side.TopRight, new(Gap.Screen, Below + 10), status.ShowTrackQuestHUDPanel, status.HideTrackQuestHUDPanel);
        // Needs the quest buttons, so it comes after QuestTracker.Build has returned them.
        var view = ui.Put<OpeningView>("OpeningView", view => view.Buttons = [status.questButton.Area, status.trackQuestHUD_button.Area()]);
        view.Area.Fill(top: UnderTheStrap, bottom: Shelf);
        status.LocationWindow = PlaceCard.Build<T>(ui, routePreview, Below);
        status.energyPopup = EnergyPopup<Popup_replenish_energy>(ui, "Map/NeedEnergyTitle");
        status.fuelPopup = FuelPopup(ui);
        ui.Put<StorageNotice>("Notices").Area.Fill(top: Sizes.Strap);
        return ui;
    }

    /// <summary>
    /// Takes no pointer, so a plate does not catch clicks or drags meant for what lies below it.
    /// </summary>
    public static Surface Plate(SceneObject parent, string name) =>
        parent.Put<Surface>(name, plate => { plate.Opacity = .92f; plate.TakesPointer = false; });

    /// <summary>A number behind an icon. Its parent holds the two, and is to be placed.</summary>
    public static Label Figure(SceneObject parent, string name, string icon, SKColor color)
    {
        // Callers get only the label and reach this pair through its parent, to place it or add to
        // it, so the label has to stay a direct child.
        var pair = new SceneObject(name, parent);
        Glyph(pair, icon, color).Area.Place(Side.Left, 0, 0, 20, 20);
        var figure = pair.Put<Label>("Amount", label => label.Style = TextStyle.Count);
        figure.Area.Fill(left: 26);
        return figure;
    }

    /// <summary>
    /// The icon is named without its prefix: "coins" becomes the image "ui-coins".
    /// </summary>
    public static Picture Glyph(SceneObject parent, string icon, SKColor color) =>
        parent.Put<Picture>("Icon", picture => { picture.Image = "ui-" + icon; picture.Color = color; picture.TakesPointer = false; });

    private static void Strap(MapStatus status, SceneObject ui)
    {
        var strap = ui.Put<Surface>("Strap", surface => surface.Kind = SurfaceKind.Strap).Object;
        strap.Area().Fill(left: -70, right: -70);
        // The shelf's layout mirrored: the lower anchors go up to the upper edge, and SizeDelta
        // then gives the height.
        strap.Area().AnchorMin = Side.TopLeft;
        strap.Area().SizeDelta = new(140, Sizes.Strap);
        strap.Area().AnchoredPosition = new(0, -StrapTop - Sizes.Strap / 2);
        var tabs = strap.Put<Row>("Windows", row => { row.Pack(); row.Spacing = 6; row.Alignment = Side.Left; });
        // The strap sticks out 70 beyond the screen, so 70 is added to reach the visible margin;
        // the purse on the right does the same. The four tabs and their gaps take 630 + 18 = 648
        // of the 800.
        tabs.Area.Place(Side.Left, 70 + Gap.Screen, 0, 800, Sizes.Strap);
        status.bagButton = Tab(GameKeys.Bag, "bag", 150);
        status.craftButton = Tab(GameKeys.Blueprints, "blueprints", 200);
        status.craftButton.Object.Add<CraftCounterBehaviour>();
        status.skillsButton = Tab(GameKeys.Skills, "level-up", 150);
        status.shopButton = Tab(GameKeys.Store, "mail", 130);
        status.shopButton.Object.Add<MailBadge>();

        var name = strap.Put<Label>("CurrentLocation", label => { label.Style = TextStyle.Title; label.Alignment = Side.Center; });
        name.Area.Place(Side.Center, 20, 0, 400, Sizes.Strap);
        strap.Add<CurrentLocUI>().locationNameText = name;

        var right = new SceneObject("Purse", strap).Area().Place(Side.Right, -70 - Gap.Screen, 0, 680, Sizes.Strap).Object;
        // Measured from the right edge of the purse, the parts must not overlap: menu 0 to 36,
        // gold 50 to 140, clock 160 to 238, energy 270 to 550.
        right.Put<DayClock>("Clock").Area.Place(Side.Right, -160, 0, 78, 24);
        var gold = Figure(right, "Gold", "coins", Palette.Energy);
        gold.Object.Parent!.Area().Place(Side.Right, -50, 0, 90, 36);
        gold.Object.Add<GoldFigure>();
        // The button sits on the pair and not on the label, so icon and number are one target.
        status.coinsButton = gold.Object.Parent!.Add<Button>(button => { button.Kind = ButtonKind.Bare; button.TakesFocus = false; });
        Energy(ui, new SceneObject("Energy", right).Area().Place(Side.Right, -270, 0, 280, Sizes.Strap).Object);
        status.settingsButton = Round(right, "Menu", "menu");

        // The action gives the tab its key, its object name and its text under "Map/", so a new
        // action needs a text of that name too.
        Button Tab(string action, string icon, float width)
        {
            var tab = tabs.Put<Button>(action + "Button", button =>
            {
                button.Kind = ButtonKind.Tab;
                button.Term = "Map/" + action;
                button.Icon = icon;
                button.Action = action;
                button.TakesFocus = false;
            });
            tab.Area.At(0, 0, width, Sizes.Strap);
            return tab;
        }
    }

    private static Button Round(SceneObject parent, string name, string icon)
    {
        var button = parent.Put<Button>(name, button => { button.Kind = ButtonKind.Round; button.Icon = icon; button.TakesFocus = false; });
        button.Area.Place(Side.Right, 0, 0, 36, 36);
        return button;
    }

    /// <summary>What he runs on. While running is free there is nothing to see. The gauge opens the refill.</summary>
    private static void Energy(SceneObject ui, SceneObject both)
    {
        // The manager is handed two panels that share one spot, the free one and the normal one.
        // Both are left hidden here, so neither shows until something activates it.
        var panels = both.Add<EnergyPanelManagerBehaviour>();
        panels.freeEnergyPanel = new SceneObject("FreeEnergy", both);
        panels.freeEnergyPanel.Add<FreeEnergyTimer>();
        panels.freeEnergyPanel.SetActive(false);

        // Built before the gauge, because the gauge opens this window and the countdown below is
        // put inside it.
        var refill = EnergyPopup<CoinEnergyPlus>(ui, "Map/MoreEnergyTitle");
        var normal = panels.energyPanel = new SceneObject("NormalEnergy", both).Area().Fill().Object;
        var widget = normal.Add<EnergyTimer>();
        var gauge = normal.Put<Button>("MoreEnergy", button => { button.Kind = ButtonKind.Bare; button.TakesFocus = false; });
        gauge.Area.Fill();
        gauge.Clicked = refill.ShowWindow;
        gauge.Object.Add<Tooltip>(tip => tip.Text = "Hud/Energy");
        widget.refill = gauge;
        widget.reText = Figure(gauge.Object, "Points", "run", Palette.Energy);
        widget.reText.Object.Parent!.Area().Place(Side.Left, 0, 0, 70, 36);
        widget.slider = gauge.Put<Gauge>("Bar", bar => { bar.Color = Palette.Energy; bar.Max = 100; bar.TakesPointer = false; });
        // Begins 4 after the 70 of the figure and ends at 274, within the 280 that the strap
        // grants.
        widget.slider.Area.Place(Side.Left, 74, 0, 200, 12);
        // EnergyTimer sits in the strap, but its countdown hangs under the words of the refill
        // window, so it is seen only while that window is open.
        widget.timer = refill.words.Put<ClockFace>("Next", face => face.Style = TextStyle.Caption);
        widget.timer.Color = Palette.Dust;
        widget.timer.Before = Translations.Format("Map/EnergyNext");
        widget.timer.Area.Place(Side.Bottom, 0, 4, 500, 26);
        normal.SetActive(false);
    }

    private static void Fuel(SceneObject ui)
    {
        // The row places its children one after another, so the button for the other map comes
        // first and the fuel plate follows it.
        var corner = ui.Put<Row>("Corner", row => { row.Spacing = 10; row.Alignment = Side.Left; row.StretchesWidth = false; });
        corner.Area.At(Gap.Screen, Below, 800, 44);
        OtherMap.PutButton(corner);
        var plate = Plate(corner.Object, "Fuel");
        plate.Area.Preferred = new(150, 40);
        // Sits on the canvas and not on the plate it is given, so hiding the plate does not switch
        // off the behaviour as well.
        var fuel = ui.Add<FuelPanelBehaviour>(fuel => fuel.fuelPanel = plate.Object);
        fuel.fuelText = Figure(plate.Object, "Tank", "fuel", Palette.Food);
        fuel.fuelText.Object.Parent!.Area().Fill(left: 12);
    }

    private static void Squares(MapStatus status, SceneObject ui)
    {
        const float size = 48, RoomForKeys = 7;
        var row = ui.Put<Row>("Squares", row => { row.Pack(); row.Spacing = SquareStep - size; row.Alignment = Side.Right; });
        // The squares stand (84 - 48) / 2 + 7 = 25 above the lower edge, which is 7 higher than
        // the middle of the shelf.
        row.Area.Place(Side.BottomRight, -Gap.Screen, (Shelf - size) / 2 + RoomForKeys, 4 * SquareStep, size);
        status.chanceBoxButton = Square("ChanceBox", "rotate");
        // Only this square gets its click here. The chance box is handed to MapStatus, and the
        // season square works through its action.
        Square("News", "info").Clicked = () => OfferController.Open(WhatIsNewPopup.Template);
        var season = Square("Season", "calendar");
        season.Action = GameKeys.Season;
        season.Object.Add<BP_RewardCounter>();

        // The name is also the key of the tooltip under "Map/", so renaming a square changes which
        // text it looks up.
        Button Square(string name, string icon)
        {
            var button = row.Put<Button>(name, button => { button.Icon = icon; button.TakesFocus = false; });
            button.Area.Size = new(size);
            button.Object.Add<Tooltip>(tip => tip.Text = "Map/" + name);
            return button;
        }
    }

    /// <summary>Waits at the edge of the screen while its place lies outside of it.</summary>
    public static T Arrow<T>(SceneObject ui, string name, string icon) where T : EdgeArrow, new()
    {
        var frame = ui.Put<T>(name + "Frame");
        frame.Object.Order = 0; // below all cards
        // The frame keeps clear of the strap above and, with 84 + 16 = 100, of the shelf below, so
        // an arrow held inside it covers neither.
        frame.Area.Fill(Gap.Screen, Below, Gap.Screen, Shelf + 16);
        frame.arrow = frame.Put<Button>(name, button => { button.Icon = icon; button.TakesFocus = false; });
        frame.arrow.Area.Place(Side.Center, 0, 0, 54, 54);
        // Starts hidden; the EdgeArrow that owns it has to show it.
        frame.arrow.Object.SetActive(false);
        return frame;
    }

    private static void Hints(SceneObject ui)
    {
        var hints = ui.Put<CustomGraphic>("Hints", drawn => { drawn.TakesPointer = false; drawn.Draw = Draw; });
        // Set 14 further left than the margin, which Draw adds again, so the first key lines up
        // with the margin.
        hints.Area.Place(Side.BottomLeft, Gap.Screen - 14, (Shelf - 44) / 2, 700, 44);
        // Has to be on the same object as the graphic, which it looks up there to redraw it.
        hints.Object.Add<FollowsTheCard>();

        static void Draw(Painter painter, SKRect box)
        {
            // The pen position, shared by all calls of Hint: each one moves it past what it drew,
            // so the order of the calls is the order on screen.
            float x = box.Left + 14;
            Hint(Controls.UsesGamepad ? Key.GamepadLeftStick : Key.MouseLeft, Key.None, "Map/Move");
            Hint(Controls.Actions.Shown(GameKeys.ZoomOut), Controls.Actions.Shown(GameKeys.ZoomIn), "Map/Zoom");
            Hint(Controls.Actions.Shown(GameKeys.PreviousPlace), Controls.Actions.Shown(GameKeys.NextPlace), "Map/Choose");
            if (FollowsTheCard.IsForTheCard) Hint(Controls.Actions.Shown(GameKeys.Interact), Key.None, "Map/Look");

            // Draws up to two keys and then their words; Key.None takes no room. A key moves the
            // pen by its width and 5, the words by their width and 26.
            void Hint(Key first, Key second, string term)
            {
                foreach (var key in (ReadOnlySpan<Key>)[first, second])
                {
                    if (key == Key.None) continue;
                    painter.Key(key.Cap(), x, box.MidY - Sizes.Key / 2);
                    x += Painter.KeyWidth(key.Cap()) + 5;
                }
                string words = Translations.Format(term);
                painter.Text(words, x + 3, Painter.Baseline(box.MidY, TextStyle.Caption), TextStyle.Caption, Palette.Dust);
                x += Painter.Measure(words, TextStyle.Caption) + 26;
            }
        }
    }

    /// <summary>The card has keys of its own, and on the way no card opens, so the foot names one key less then.</summary>
    private sealed class FollowsTheCard : Component
    {
        /// <summary>
        /// Draw asks IsForTheCard itself, so a wrong first guess costs one redraw and nothing else.
        /// </summary>
        private bool wasForTheCard = true;

        /// <summary>
        /// Both patterns fail on null, so the hint is left out while either the status or the map
        /// is missing.
        /// </summary>
        public static bool IsForTheCard => MapStatus.Instance is { MapUiActive: false } && OpenMap.Instance is { Destination: null };

        protected override void Frame()
        {
            if (IsForTheCard == wasForTheCard) return;
            wasForTheCard = IsForTheCard;
            Object.Need<CustomGraphic>().Redraw();
        }
    }

    private sealed class GoldFigure : Component
    {
        /// <summary>
        /// No amount of gold shown so far; -1 makes the first frame write the text even when the
        /// hero has 0.
        /// </summary>
        private int shown = -1;

        protected override void Frame()
        {
            // The pattern always matches and only names the value, so the comparison alone
            // decides. Fractions are cut off first, and a missing GameManager counts as 0. The
            // assignment inside the call remembers what was written, which keeps the text from
            // being set again each frame.
            if ((int)(GameManager.Instance?.gold ?? 0) is var gold && gold != shown) Object.Need<Label>().Text = Figures.Grouped(shown = gold);
        }
    }
}
