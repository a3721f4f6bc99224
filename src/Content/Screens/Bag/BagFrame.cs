/*
 * Put builds the bag's surroundings: Strap makes the upper band and returns a row, Amount fills
 * that row with figures, and PutKeys lays two rows of key hints below. What changes in play goes
 * through Reading components, whose read turns the state into a pair of numbers and whose write
 * shows them. Texts and yes-or-no states are therefore passed as numbers too.
 */
namespace Tavrel.Content.Screens;

/// <summary>What lies around the panels: the strap above with time and money, the row of keys below.</summary>
internal static class BagFrame
{
    /// <summary>From the upper edge of the screen to the strap, which goes on beyond both sides of it.</summary>
    public const float StrapTop = 12, BeyondTheScreen = 70;

    public static void Put(SceneObject screen, InventoryWindow bag)
    {
        var amounts = Strap(screen, "Bag/Title", "bag", GameKeys.Bag, bag.Hide);
        // Minutes since midnight, with -1 for a clock that stands still, since 0 is a real time.
        // 9:05 becomes 545, which is split into 545 / 60 = 9 and 545 % 60 = 5 and shown as
        // "09:05".
        Amount(amounts, "Clock", "clock", Palette.Dust, game => DayClock.StandsStill ? -1 : game.LocalTime.Hours * 60 + game.LocalTime.Minutes,
            time => time < 0 ? "–" : $"{time / 60:00}:{time % 60:00}");
        // The cast drops any fraction, so the figure never shows more gold than there is.
        Amount(amounts, "Gold", "coins", Palette.AmberLit, game => (int)game.gold, Figures.Grouped, OpenCoins);
        Amount(amounts, "Caps", "bottle-cap", Palette.Food, game => game.Cap, Figures.Grouped, OpenCoins);
        Amount(amounts, "Credits", "voucher", Palette.Water, game => game.Credit, Figures.Grouped, OpenCoins);
        Amount(amounts, "Reanimators", "medicine", Palette.Bad, game => game.reanimator, Figures.Grouped);
        Amount(amounts, "Energy", "run", Palette.Energy, game => game.EnergyInt, energy => $"{energy} / 100");
        PutKeys(screen);
    }

    /// <summary>The strap across the top of a full-screen window: its name with its key, and its close button.</summary>
    /// <returns>The row for amounts.</returns>
    public static Row Strap(SceneObject screen, string term, string icon, string action, Action hide)
    {
        var strap = screen.Put<Surface>("Strap", strap => strap.Kind = SurfaceKind.Strap);
        strap.Area.AnchorMin = Side.TopLeft;
        strap.Area.AnchorMax = Side.TopRight;
        // Anchored to both upper corners, the strap grows with the screen and goes 70 beyond each
        // side. Whatever is placed from its ends must add BeyondTheScreen first: 70 + 84 puts the
        // tab 84 inside the screen.
        strap.Area.OffsetMin = new(-BeyondTheScreen, -StrapTop - Sizes.Strap);
        strap.Area.OffsetMax = new(BeyondTheScreen, -StrapTop);

        var tab = strap.Put<Button>(action, tab =>
        {
            tab.Kind = ButtonKind.Tab;
            tab.Term = term;
            tab.Icon = icon;
            tab.Action = action;
        });
        tab.IsSelected = true;
        tab.TakesFocus = false;
        // The tab is already the selected one, so a click on it closes the window, just as the
        // cross does.
        tab.Clicked = hide;
        tab.Area.At(BeyondTheScreen + 84, 2, 170, 52).FitsWidth = true;

        var close = strap.Put<Button>("Close", close =>
        {
            close.Kind = ButtonKind.Round;
            close.Icon = "cross";
            close.TakesFocus = false;
            close.Clicked = hide;
        });
        close.Area.Place(Side.Right, -BeyondTheScreen - 84, 0, 38, 38);

        var amounts = strap.Put<Row>("Amounts", row => { row.Spacing = 30; row.Alignment = Side.Right; row.StretchesWidth = false; });
        // The row ends 152 inside the screen's edge, which keeps the amounts off the close button.
        amounts.Area.Fill(right: BeyondTheScreen + 152);
        return amounts;
    }

    /// <summary>
    /// The name does three jobs: it names the object, and with "Bag/" before it the tooltip's term,
    /// so a new amount needs a text under that term. The icon is drawn by hand into the 28 of
    /// padding on the left and takes no place in the row. Without clicked the amount is only shown.
    /// </summary>
    public static Area Amount(Row row, string name, string icon, SKColor color, Func<GameManager, int> read, Func<int, string> words,
        Action? clicked = null)
    {
        var amount = row.Put<Row>(name, pair => { pair.Padding = new(28, 0, 0, 0); pair.StretchesWidth = false; });
        amount.Object.Add<CustomGraphic>(sign => sign.Draw = (painter, box) => painter.Glyph(icon, box.Left + 10, box.MidY, 20, color));
        var figure = amount.Put<Label>("Figure", label => { label.Style = TextStyle.Count; label.Alignment = Side.Left; });
        amount.Object.Add<Tooltip>(tip => tip.Text = "Bag/" + name);
        amount.Object.Add<Reading>(reading =>
        {
            reading.read = game => (read(game), 0);
            reading.write = (now, _) => figure.Text = words((int)now);
        });
        if (clicked == null) return amount.Area;
        var button = amount.Put<Button>("More", more => { more.Kind = ButtonKind.Bare; more.TakesFocus = false; more.Clicked = clicked; });
        // The button covers icon and figure together. If it took part in the layout, the row would
        // give it a place of its own beside the figure.
        button.Area.Fill().IgnoresLayout = true;
        return amount.Area;
    }

    private static void OpenCoins()
    {
        // The item windows are told to hide before the store opens. Without a GameManager they are
        // still hidden, but no store follows.
        GameManager.HideInventoryWindows();
        GameManager.Instance?.OpenStore("Bagpack", "coins");
    }

    private static void PutKeys(SceneObject screen)
    {
        var mouse = Keys(screen, "MouseKeys", (Key.MouseLeft, "Drag"), (Key.MouseRight, "Use"), (Key.Shift, "Shift"), (Key.Enter, "Lift"),
            (Key.Escape, "Close"));
        var pad = Keys(screen, "PadKeys", (Key.GamepadA, "Lift"), (Key.GamepadB, "Close"));
        // Both plates lie in the same place, so exactly one may be active: 1 stands for the
        // gamepad, 0 for mouse and keyboard.
        screen.Add<Reading>(reading => (reading.read, reading.write) = (_ => (Controls.UsesGamepad ? 1 : 0, 0), (usesPad, _) =>
        {
            mouse.SetActive(usesPad == 0);
            pad.SetActive(usesPad == 1);
        }));

        // Keys names each hint after its term, so "Use" becomes "UseHint". Renaming the term there
        // without changing it here makes the lookup fail.
        var use = mouse.Child("UseHint")!.Need<KeyHint>();
        // Holds every text that Deed may return, because the reading passes only its index:
        // "Bag/HintPutOn" travels as 2 and is looked up again. A text that isn't listed would give
        // -1, which is no valid index, so a new deed of a slot has to be added here.
        string[] deeds = ["Bag/HintUse", "Bag/HintPutIn", "Bag/HintPutOn", "Bag/Take"];
        screen.Add<Reading>(reading => (reading.read, reading.write) = (_ => (Array.IndexOf(deeds, Deed), 0), (deed, _) => use.Term = deeds[(int)deed]));
        var close = mouse.Child("CloseHint")!.Need<KeyHint>();
        // The hint names the key of interaction only while the open box closes by use. With no
        // manager or no box the read gives 0.
        screen.Add<Reading>(reading => (reading.read, reading.write) = (static _ => (InventoryManager.instance?.box is { ClosesByUse: true } ? 1 : 0, 0),
            (byUse, _) => close.Action = byUse == 1 ? GameKeys.Interact : ""));
    }

    /// <summary>What a right click does with the thing under the pointer, or else with what is in the bag.</summary>
    private static string Deed => ItemCollectionSlotUI.currentlyHoveringSlot is ItemCollectionSlot { isEmpty: false } slot ? slot.Deed
        : InventoryWindow.Instance?.Beside is { TakesItems: true } ? "Bag/HintPutIn" : "Bag/HintUse";

    /// <summary>
    /// Each term is used twice, in opposite order: "Drag" gives the object "DragHint" and the text
    /// "Bag/HintDrag". The plate starts with width 0 and takes its real width from the hints.
    /// </summary>
    private static SceneObject Keys(SceneObject screen, string name, params (Key Key, string Term)[] keys)
    {
        var plate = screen.Put<Surface>(name, plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = .72f; });
        plate.Area.Place(Side.Bottom, 0, 22, 0, 44).FitsWidth = true;
        plate.Object.Add<Row>(row => { row.Padding = new(20, 0, 20, 0); row.Spacing = 28; });
        foreach (var (key, term) in keys) plate.Put<KeyHint>(term + "Hint", hint => { hint.Key = key; hint.Term = "Bag/Hint" + term; });
        return plate.Object;
    }
}
