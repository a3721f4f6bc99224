/*
 * Creates the interface of building mode and connects it to the game's controllers. Build is the
 * entry point: it makes a root that stays inactive, has one method make each window, and stores
 * the results in the fields of the builder, the UIController and the status before it turns the
 * root on. Confirm and Manage put their bars inside the window that List makes, and both get the
 * layout from Bar. The public helpers make single buttons, tabs, labels and rows. Player input
 * reaches the game through the callbacks and keys set here.
 */
using static Tavrel.Game.Building.BuildingInventoryType;

namespace Tavrel.Content.Building;

/// <summary>Lays out the windows of building mode: the list at the left, and a bar at the bottom for what is in hand or selected.</summary>
internal static class BuildingScreen
{
    private const float ListWidth = 440, BarWidth = 1000, BarHeight = 112, AboveTheEdge = 8, TileHeight = 92, Pad = 20;

    public static void Build(BuildingAssistant builder, Status status, BuildingCameraController camera)
    {
        var root = new SceneObject("BuildingUI");
        root.SetActive(false); // nothing begins before all is wired
        var canvas = root.Add<Canvas>(canvas => canvas.Order = 8).Object;
        // The HUD must exist before this runs, since its parts are looked up by name. The repair
        // button and both openers are added to it and not to the root, so switching the root on or
        // off does not touch them.
        var hud = status.Object.Child("UI")!;
        root.Add<UIAssistant>();
        var hub = root.Add<UIController>(hub => hub.UI = hud);
        // Must be set before List runs: Tabs makes one tab for each entry, in this order.
        builder.buildingInventoryTypes =
            [new(BuildingInventoryTypes.Building, "Building", "wall"), new(BuildingInventoryTypes.Furniture, "Furniture", "furniture")];

        builder.repairBuildingBtn = RepairScreen.Button(hud);
        var openers = hud.Child(HudScreen.Openers)!;
        hub.buldingBtn = HudScreen.Opener(openers, 7, GameKeys.Build, "build");
        hub.repairBuldingBtn = HudScreen.Opener(openers, 8, GameKeys.Repair, "repair");
        // This window comes first because the confirm and manage bars become its children and can
        // only be seen while it is open. The repair window hangs on the canvas instead, so it can
        // open once this one has closed.
        hub.buildingWnd = List(canvas, builder, hub).Object;
        hub.confirmBuildingWnd = Confirm(hub.buildingWnd, camera).Object;
        hub.manageBuildingWnd = Manage<ManageBuildingWndController>(hub.buildingWnd, "ManageBuilding", "Remove", "bin").Object;
        hub.manageFurnitureWnd = Manage<ManageFurnitureWndController>(hub.buildingWnd, "ManageFurniture", "PutInBag", "bag").Object;
        hub.repairBuildingWnd = RepairScreen.Build(canvas, builder).Object;
        builder.buildingHint = Hint(canvas);
        builder.exitLocationPopup = ExitPopup(canvas);
        // Tips get a canvas of their own, with order 200 against the 8 of the windows, to lie
        // above them.
        hub.resourceTip = Tip(root.Put<Canvas>("Tips", tips => tips.Order = 200).Object);
        status.energyBuff = HudScreen.EnergyBadge(status);
        root.SetActive(true);
        // Comes last, when the badge it may need has been assigned and the root is active.
        status.CheckEnergyBuff();
    }

    /// <summary>The arrows steer the preview, so every button has a key of its own.</summary>
    public static Button KeyButton(SceneObject parent, string name, string? icon, Key key, Key padKey, Action? clicked = null) =>
        parent.Put<Button>(name, button =>
        {
            // The name serves twice, as the name of the object and as the key of its text, so a
            // new name also needs a text under Building_Popup.
            button.Term = "Building_Popup/" + name;
            button.Icon = icon;
            button.Key = key;
            button.PadKey = padKey;
            button.Clicked = clicked;
            button.TakesFocus = false;
        });

    /// <summary>A tab for each of the builder's types, and the key that changes between them.</summary>
    public static Toggle[] Tabs(Panel panel, BuildingAssistant builder, float width, Action<BuildingInventoryTypes> choose, Action next)
    {
        const float keyWidth = 60;
        var row = panel.Put<Row>("Tabs", row => row.Spacing = 6);
        // In the list of 440 the row is 440 - 40 - 60 = 340 wide and ends at 360, where the button
        // for the next tab begins.
        row.Area.At(Pad, 88, width - 2 * Pad - keyWidth, Sizes.Button);
        var group = row.Object.Add<ToggleGroup>();
        var change = panel.Put<Button>("NextTab", button => { button.Key = Key.Tab; button.PadKey = Key.GamepadY; button.Clicked = next; });
        change.Kind = ButtonKind.Quiet;
        change.TakesFocus = false;
        change.Area.At(width - Pad - keyWidth, 88, keyWidth + 8, Sizes.Button);
        // The spread runs the query at once, so the tabs are made here, one time, and the array
        // has the order of the builder's types.
        return [.. builder.buildingInventoryTypes.Select(type => row.Put<Toggle>(type._title, tab =>
        {
            tab.Kind = ButtonKind.Tab;
            tab.Term = type.titleLocKey;
            tab.TakesFocus = false;
            tab.Group = group;
            // A change of tab reports twice, once for the tab that goes off and once for the one
            // that comes on; the test lets only the latter choose.
            tab.Changed = isOn => { if (isOn) choose(type.type); };
        }))];
    }

    public static Label Words(Component parent, string name, TextStyle style, Vector2 side, SKColor? color = null) =>
        parent.PutFittingLabel(name, style, color ?? Palette.Bone, side);

    /// <summary>A row whose children keep their own sizes.</summary>
    public static SceneObject CostRow(Component parent, Vector2 side, float spacing = 14)
    {
        var row = parent.Put<Row>("Cost", row => { row.Spacing = spacing; row.Alignment = side; });
        row.Pack();
        return row.Object;
    }

    /// <summary>A list that scrolls, whose rows keep their own sizes.</summary>
    public static ToggleGroup Rows(ScrollView scroll)
    {
        scroll.Content.Object.Add<Column>(column => column.Spacing = 6).Pack();
        // Callers keep this group as the container of their rows, so it has to sit on the same
        // object as the column that lays them out.
        return scroll.Content.Object.Add<ToggleGroup>();
    }

    private static BuildingWndController List(SceneObject canvas, BuildingAssistant builder, UIController hub)
    {
        var holder = new SceneObject("BuildingWnd", canvas).Area().Fill().Object;
        // Off while its parts are wired, and left off: turning the root on in Build does not open
        // this window.
        holder.SetActive(false);
        // Tile is passed as a method, not called: the controller gets a way to make a fresh row
        // under a given parent whenever it needs one.
        var window = holder.Add<BuildingWndController>(window => window.inventoryItemPrefab = Tile);
        holder.Add<ClosesWithEscape>(escape =>
        {
            // Close goes back a step, while CloseAtOnce leaves the window altogether. The camera
            // is looked up at each press, and steering does nothing if there is none.
            escape.Close = window.GoBack;
            escape.CloseAtOnce = window.OnCloseBtnClick;
            escape.Steer = way => BuildingCameraController.Instance?.Step(way);
        });
        holder.Add<EscapePriority>(first => { first.order = EscapePriority.BuildingMode; first.Close = window.GoBack; });

        var panel = holder.Put<Panel>("Pieces", panel => { panel.Term = "Building_Popup/Title"; panel.Icon = "build"; });
        panel.Area.Place(Side.TopLeft, Gap.Screen, -Gap.Screen, ListWidth, 886);
        window.tabs = Tabs(panel, builder, ListWidth, window.SelectItem, window.NextTab);
        window.inventoryScrollRect = panel.Put<ScrollView>("Scroll");
        // Leaves 148 above for the title and tabs, and 196 below for the three rows of buttons.
        window.inventoryScrollRect.Area.Fill(Pad, 148, 8, 196);
        window.inventoryItemsContainer = Rows(window.inventoryScrollRect);
        var empty = Words(panel, "Empty", TextStyle.Body, Side.Top, Palette.Dust);
        empty.Wraps = true;
        empty.Area.Fill(Pad * 2, 180, Pad * 2, 140);
        window.inventoryInfoText = empty;

        // Two buttons and a gap of 8 fill the width between the margins: (440 - 40 - 8) / 2 = 196.
        const float half = (ListWidth - 2 * Pad - 8) / 2;
        Quiet("Previous", Key.Q, Key.GamepadLeftBumper, () => window.StepTile(-1)).Place(Side.BottomLeft, Pad, 136, half, Sizes.Button);
        Quiet("Next", Key.C, Key.GamepadRightBumper, () => window.StepTile(1)).Place(Side.BottomRight, -Pad, 136, half, Sizes.Button);
        Quiet("Select", Key.F, Key.GamepadLeftStick, Select).Place(Side.BottomLeft, Pad, 80, half, Sizes.Button);
        Quiet("RepairTitle", Key.H, Key.GamepadBack, Repair).Place(Side.BottomRight, -Pad, 80, half, Sizes.Button);
        KeyButton(panel.Object, "Done", null, Key.G, Key.GamepadStart, window.OnCloseBtnClick)
            .Area.Place(Side.Bottom, 0, Pad + 4, ListWidth - 2 * Pad, Sizes.Button);

        // Takes no pointer, so that a click on the advice is not caught by the plate.
        var plate = holder.Put<Surface>("Advice", plate => { plate.Kind = SurfaceKind.Plate; plate.TakesPointer = false; });
        plate.Area.Place(Side.TopRight, -Gap.Screen, -Gap.Screen, 720, 44);
        var advice = Words(plate, "Words", TextStyle.Body, Side.Center);
        advice.Term = "Building_Popup/Advice";
        advice.Area.Fill(left: 12, right: 12);
        return window;

        // Hands back the area and not the button, so that each call above can go straight on to
        // its place in the panel.
        Area Quiet(string name, Key key, Key padKey, Action clicked)
        {
            var button = KeyButton(panel.Object, name, null, key, padKey, clicked);
            button.Kind = ButtonKind.Quiet;
            return button.Area;
        }

        // A gamepad has no button left for repairs outside of this window.
        void Repair()
        {
            // The window is read from the hub at the press and not when List runs, because Build
            // assigns it only after List has returned.
            window.OnCloseBtnClick();
            hub.repairBuildingWnd.SetActive(true);
        }

        void Select()
        {
            // A blueprint that is still current is reset before the camera moves on to the next
            // piece, so the two do not overlap.
            if (builder.currentBlueprint != null) builder.ResetCurrentBuildingItem();
            BuildingCameraController.Instance?.SelectNext();
        }
    }

    private static InventoryToggleController Tile(SceneObject list)
    {
        var toggle = list.Put<Toggle>("Tile", toggle => { toggle.Kind = ButtonKind.Row; toggle.TakesFocus = false; });
        // The size is set here because the column made by Rows leaves its children as they are.
        // The width, 400, is that of the list without its margins.
        toggle.Area.Size = new(ListWidth - 2 * Pad, TileHeight);
        var tile = toggle.Object.Add<InventoryToggleController>(tile => tile.toggle = toggle);
        var recess = toggle.Put<Surface>("Recess", surface => { surface.Kind = SurfaceKind.Inset; surface.TakesPointer = false; });
        // The picture's square is 92 - 6 = 86 and ends at 90, so the texts to its right start at
        // 94 or 96.
        recess.Area.Place(Side.Left, 4, 0, TileHeight - 6, TileHeight - 6);
        tile.resultItemIcon = recess.Put<Picture>("Icon", picture => picture.Style = PictureStyle.Item);
        tile.resultItemIcon.Area.Fill(4, 4, 4, 4);
        tile.resultItemName = Words(toggle, "Name", TextStyle.Strong, Side.Left);
        tile.resultItemName.Area.At(96, 12, 250, 28);
        tile.furnitureInf = Words(toggle, "Needs", TextStyle.Caption, Side.Left, Palette.Dust);
        tile.furnitureInf.Area.At(96, 48, 280, 26);
        tile.furniturePlaced = Words(toggle, "Placed", TextStyle.Count, Side.Right, Palette.Dust);
        tile.furniturePlaced.Area.Place(Side.TopRight, -14, -10, 60, 28);
        // Lies on the same strip as the Needs label above, so a tile can show one or the other but
        // not both legibly.
        tile.constructionInf = CostRow(toggle, Side.Left, spacing: 6).Area().At(94, 44, 290, BuildingResourceController.Height).Object;
        return tile;
    }

    /// <summary>
    /// Makes the layout that the confirm and manage bars share and returns the parts for the caller
    /// to hand to its controller. All these bars have the same place at the bottom, so they are
    /// meant to be shown one at a time.
    /// </summary>
    private static (Surface Plate, Label Title, Label Note, SceneObject Cost, SceneObject Buttons) Bar(SceneObject window, string name)
    {
        var plate = window.Put<Surface>(name, plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = 0.9f; });
        // Off before any controller is added, so the caller can fill in the controller's fields
        // first; it is left off for others to show.
        plate.Object.SetActive(false);
        plate.Area.Place(Side.Bottom, 0, AboveTheEdge, BarWidth, BarHeight); // as low as it can be: it lies on ground that is built on
        // Without stretching, the note follows 16 after the end of the title, however long that
        // is.
        var words = plate.Put<Row>("Words", row => { row.Spacing = 16; row.StretchesWidth = false; row.Alignment = Side.Left; });
        words.Area.At(Pad + 4, 10, 620, 32);
        var title = Words(words, "Name", TextStyle.Heading, Side.Left);
        var note = Words(words, "Note", TextStyle.Body, Side.Left, Palette.Dust);
        var cost = CostRow(plate, Side.Right).Area().Place(Side.TopRight, -Pad, -8, 320, BuildingResourceController.Height).Object;
        var buttons = plate.Put<Row>("Buttons", row => row.Spacing = 10).Area.Place(Side.Bottom, 0, 12, BarWidth - 2 * Pad, Sizes.Button).Object;
        return (plate, title, note, cost, buttons);
    }

    private static ConfirmBuildingWndController Confirm(SceneObject window, BuildingCameraController camera)
    {
        var (plate, title, note, cost, buttons) = Bar(window, "ConfirmBuilding");
        var confirm = plate.Object.Add<ConfirmBuildingWndController>();
        confirm.title = title;
        confirm.verdict = note;
        confirm.cost = cost;
        // Has no fixed key of its own, as the next line ties it to the Interact action instead.
        confirm.confirmBtn = KeyButton(buttons, "Build", "check", Key.None, Key.None);
        confirm.confirmBtn.Action = GameKeys.Interact;
        confirm.confirmBtn.Kind = ButtonKind.Main;
        // Only the object is renamed. The text was already chosen by KeyButton and stays that of
        // "Build".
        confirm.confirmBtn.Object.Name = "Confirm";
        confirm.rotateBtn = KeyButton(buttons, "Turn", "rotate", Key.R, Key.GamepadX);
        confirm.closeBtn = KeyButton(buttons, "Cancel", "cross", Key.Escape, Key.GamepadB);
        confirm.closeBtn.OnlyShowsKey = true;
        // Gives the camera the handler itself, so it can confirm a placement without going through
        // the button.
        camera.Confirm = confirm.OnConfirmBtnClick;
        return confirm;
    }

    /// <summary>
    /// Fills the fields that both manage windows inherit from ManageWndController, so one method
    /// serves both. They differ in the type, the name and the last button, whose name also picks
    /// its text. Turning has the same keys as in Confirm, which relies on only one bar being
    /// active.
    /// </summary>
    private static T Manage<T>(SceneObject window, string name, string remove, string removeIcon) where T : ManageWndController, new()
    {
        var (plate, title, note, cost, buttons) = Bar(window, name);
        var manage = plate.Object.Add<T>();
        manage.title = title;
        manage.note = note;
        manage.improveContainer = cost;
        manage.improveBtn = KeyButton(buttons, "Upgrade", "level-up", Key.U, Key.GamepadRightTrigger);
        manage.moveBtn = KeyButton(buttons, "Move", "swap", Key.E, Key.GamepadA);
        manage.rotateBtn = KeyButton(buttons, "Turn", "rotate", Key.R, Key.GamepadX);
        manage.removeBtn = KeyButton(buttons, remove, removeIcon, Key.X, Key.GamepadLeftTrigger);
        return manage;
    }

    private static BuildingHintController Hint(SceneObject canvas)
    {
        var hint = new SceneObject("BuildingHint", canvas).Area().Fill().Object.Add<BuildingHintController>();
        var plate = hint.Put<Surface>("Plate", plate => { plate.Kind = SurfaceKind.Plate; plate.TakesPointer = false; });
        // The plate starts at 8 + 112 + 16 = 136 from the bottom, so it stays clear of a bar shown
        // at the same time.
        hint.plate = plate.Area.Place(Side.Bottom, 0, AboveTheEdge + BarHeight + 16, 600, 52).Object;
        hint.hintText = Words(plate, "Words", TextStyle.Speech, Side.Center, Palette.Amber);
        hint.hintText.Area.Fill();
        // Called once the plate and text are assigned, so the hint starts hidden.
        hint.HideBuildingHint();
        return hint;
    }

    private static BuildingResourceTipController Tip(SceneObject canvas)
    {
        var plate = canvas.Put<Surface>("ResourceTip", plate =>
            { plate.Kind = SurfaceKind.Plate; plate.Opacity = 0.96f; plate.TakesPointer = false; });
        plate.Object.SetActive(false);
        plate.Area.Place(Side.BottomLeft, 0, 0, 380, 124);
        // The controller sits on the plate that was just turned off, so the tip stays out of sight
        // until something turns that object on.
        var tip = plate.Object.Add<BuildingResourceTipController>();
        tip.resourceName = Words(plate, "Name", TextStyle.Strong, Side.Left);
        tip.resourceName.Area.At(16, 10, 348, 28);
        tip.resourceDescription = Words(plate, "Description", TextStyle.Caption, Side.TopLeft, Palette.Dust);
        tip.resourceDescription.Wraps = true;
        // Starts at 42, under the name, which ends at 38, and leaves 348 by 76 for the wrapped
        // text.
        tip.resourceDescription.Area.Fill(16, 42, 16, 6);
        return tip;
    }

    private static ExitLocationPopupController ExitPopup(SceneObject canvas)
    {
        var panel = Dialogs.Make(canvas, "ExitLocationPopup", "Building_Popup/StayTitle", "home", 620, 280);
        // The controller goes on the parent of the panel, so it belongs to the dialog as a whole
        // and not just to its inner panel. It is made before the button, which needs its OnHide.
        var popup = panel.Object.Parent!.Add<ExitLocationPopupController>();
        panel.Words("Building_Popup/StayWords");
        panel.Buttons().MainButton("Stay", "Building_Popup/Stay", popup.OnHide);
        return popup;
    }
}
