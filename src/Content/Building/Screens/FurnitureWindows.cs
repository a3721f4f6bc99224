/*
 * Builds three windows for furniture and gives their controllers the widgets, delegates and
 * actions they work with. Register only passes on the builders: the stand goes to SidePanels, the
 * upgrade and sticker windows to ItemWindows. The last two come from Dialogs.Make on canvases
 * above the bag, and their controllers sit on a veil that starts switched off. Places and sizes
 * are settled here, while what is shown arrives later through the callbacks.
 */
using static Tavrel.Content.Building.BuildingScreen;

namespace Tavrel.Content.Building;

/// <summary>Lays out what opens from built furniture: the stand beside the bag, the upgrade dialog, and the stickers.</summary>
[ContentModule]
internal static class FurnitureWindows
{
    /// <summary>
    /// In the order of the stand's slots. Ghost picks by slot number, so moving a name moves its
    /// outline to another slot.
    /// </summary>
    private static readonly string[] armourGhosts = ["helmet", "shirt", "trousers", "boots"];

    public static void Register()
    {
        SidePanels.Register<StandUI>("Stand", "", "armour", SidePanels.Narrow, Stand);
        // The builders are passed on uncalled, since OverTheBag needs InventoryMain.Instance to
        // exist by the time a dialog is built.
        ItemWindows.Register(Upgrade);
        ItemWindows.Register(StickerWindow);
    }

    private static WindowRules Stand(StandUI stand, Panel panel)
    {
        stand.collectionName = "Stand";
        stand.initialCollectionSize = 0;
        stand.ignoreItemLayoutSizes = true;
        var back = panel.Put<Picture>("Background", picture => { picture.Style = PictureStyle.Item; picture.TakesPointer = false; });
        back.Area.At(Gap.Inside, SidePanels.Top + 60, 280, 280);
        // Set against the right side: the panel's width less the gap and the width of two slots,
        // which leaves the left to the picture.
        var slots = SidePanels.Slots(panel, "Slots", stand, 2, 4, SidePanels.Narrow - Gap.Inside - Sizes.Slots(2), SidePanels.Top);
        int made = 0;
        List<Slot> faces = [];
        slots.addSlot = place =>
        {
            faces.Add(place.Need<Slot>());
            // The index on the left is evaluated before made++ on the right, so both mean the slot
            // just added: the first call gives faces[0] the result of Ghost(0) and leaves made at
            // 1.
            faces[made].Ghost = Ghost(made++);
            return place.Add<ItemCollectionSlot>();
        };
        // One panel serves both kinds of stand, so whatever depends on the kind is set anew at
        // each opening. The ghosts given when the slots were made may belong to the other kind,
        // hence the loop over faces.
        stand.Opened += (type, name) =>
        {
            panel.Term = name;
            back.Image = ItemManager.database[type == StandType.Armor ? ItemName.Furniture_ArmorStand : ItemName.Furniture_ShootingStand].icon;
            slots.Object.Need<Grid>().Columns = type == StandType.Armor ? 1 : 2;
            for (int i = 0; i < faces.Count; i++) faces[i].Ghost = Ghost(i);
        };
        var buttons = panel.Buttons();
        SidePanels.Button(buttons, "GiveAll", "Building_Popup/GiveAll", null, GameKeys.PutAway, stand.GiveAll);
        var takeAll = SidePanels.Button(buttons, "TakeAll", "Bag/TakeAll", "take", "", stand.TakeAll);
        (takeAll.Kind, takeAll.Key, takeAll.PadKey) = (ButtonKind.Main, Key.R, Key.GamepadRightTrigger);
        return new StandRules(stand);

        // The remainder keeps the place within the four names: place 1 is the shirt, and so is
        // place 5, as 5 % 4 = 1. A stand that isn't for armour shows a gun in every slot.
        string Ghost(int place) => stand.standType == StandType.Armor ? armourGhosts[place % armourGhosts.Length] : "gun";
    }

    /// <summary>A canvas over the bag's, for as long as the game runs.</summary>
    private static SceneObject OverTheBag(string name) =>
        new SceneObject(name, InventoryMain.Instance!.Object).Add<Canvas>(canvas => canvas.Order = BagCanvas.Order + 10).Object;

    private static UpgradeDialog Upgrade()
    {
        var panel = Dialogs.Make(OverTheBag("UpgradeCanvas"), "UpgradeDialog", "Building_Popup/Upgrade", "level-up", 680, 360);
        // The controller goes on the panel's parent, the veil that Make switched off, so switching
        // its object shows or hides veil and panel together.
        var dialog = panel.Object.Parent!.Add<UpgradeDialog>();
        dialog.title = Words(panel, "Title", TextStyle.Heading, Side.Center);
        dialog.title.Area.Place(Side.Top, 0, -104, 620, 34);
        dialog.description = Words(panel, "Description", TextStyle.Body, Side.Center, Palette.Dust);
        dialog.description.Area.Place(Side.Top, 0, -144, 620, 28);
        dialog.container = CostRow(panel, Side.Center).Area().Place(Side.Top, 0, -204, 620, BuildingResourceController.Height).Object;
        dialog.upgradeButton = panel.Buttons().MainButton("UpgradeNow", "Building_Popup/Upgrade", dialog.Upgrade);
        ItemWindows.CloseWithOthers(dialog, dialog.Hide);
        return dialog;
    }

    private static BoxStickerManager StickerWindow()
    {
        var canvas = OverTheBag("StickerCanvas");
        var panel = Dialogs.Make(canvas, "Stickers", "UI_In_Game/Stickers", "pencil", 940, 480);
        var window = panel.Object.Parent!.Add<BoxStickerManager>();
        window.boxIcon = panel.Put<Picture>("Box", picture => picture.Style = PictureStyle.Item);
        window.boxIcon.Area.At(Gap.Inside, 110, 250, 250);
        var preview = window.boxIcon.Put<CustomGraphic>("Preview");
        preview.Area.Place(Side.Center, 0, -10, 96, 96);
        // Each call swaps in a drawing delegate that holds the given sticker. For null,
        // Stickers.Draw returns at once and the preview stays empty.
        window.showPreview = sticker => preview.Draw = (painter, box) => Stickers.Draw(painter, box, sticker);
        window.styleSlider = panel.Put<Row>("Styles", row => row.Spacing = 6).Area.At(310, 96, 600, Sizes.Button).Object.Add<ToggleGroup>();
        window.stickerSlider = panel.Put<Grid>("Choices", grid => grid.Columns = 6).Area.At(326, 166, Sizes.Slots(6), Sizes.Slots(2))
            .Object.Add<ToggleGroup>();
        // The term ends in the style's number, not its title: style 2, AirMail, gets
        // BoxStickersStyle_2. A style added to the catalogue needs a term to match.
        window.styleButtonPrefab = (row, style) =>
            row.Put<Toggle>(style.title, tab => { tab.Kind = ButtonKind.Tab; tab.Term = "UI_In_Game/BoxStickersStyle_" + style.styleID; });
        window.stickerButtonPrefab = (grid, sticker) =>
        {
            var toggle = grid.Put<Toggle>(sticker.title, toggle => toggle.Kind = ButtonKind.Row);
            // The delegate captures the sticker of this call, so each toggle goes on drawing its
            // own.
            toggle.Put<CustomGraphic>("Picture", picture => picture.Draw = (painter, box) => Stickers.Draw(painter, box, sticker))
                .Area.Fill(12, 12, 12, 12);
            return toggle;
        };
        var buttons = panel.Buttons();
        window.deleteButton = buttons.Button("Delete", "UI_In_Game/StickerRemoval", window.OnDeleteButton, Key.X);
        window.deleteButton.PadKey = Key.GamepadLeftTrigger;
        window.buyButton =
            buttons.Put<Button>("Apply", button => { button.Kind = ButtonKind.Main; button.Action = GameKeys.TakeAll; button.PadKey = Key.GamepadX; });
        window.buyButton.Clicked = window.OnBuyButton;

        // The question gets a second veil on the same canvas, not inside the window, so it can be
        // switched on and off while the window stays open.
        var asking = Dialogs.Make(canvas, "StickerQuestion", "UI_In_Game/StickerRemoval", "pencil", 600, 280);
        var question = window.confirmWindow = asking.Object.Parent!.Add<BoxStickerConfirmation>(question => question.title = asking);
        question.message = asking.Words("UI_In_Game/StickerRemovalConfirmation");
        var answers = asking.Buttons();
        // Refusing only switches off the question's veil and leaves the sticker window as it was.
        answers.Button("No", "Building_Popup/Cancel", () => question.Object.SetActive(false));
        question.positiveButton = answers.MainButton("Yes", "UI_In_Game/StickerYes");
        ItemWindows.CloseWithOthers(window, window.Hide);
        return window;
    }
}
