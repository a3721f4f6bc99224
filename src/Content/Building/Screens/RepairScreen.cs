/*
 * Builds the repair window: a list of furniture on the left, the details of one entry on the
 * right, and a second dialog that asks before mending. Build makes the controller first and then
 * fills its fields, because the tabs, the details and the buttons are wired to it. Row is handed
 * over as a factory for the list's entries. The question hangs beside the window on the same
 * canvas, not inside it. Button is independent of Build and makes the HUD's shortcut to a repair.
 */
using static Tavrel.Content.Building.BuildingScreen;

namespace Tavrel.Content.Building;

/// <summary>Lays out the repair window, its question, and the button over worn furniture.</summary>
internal static class RepairScreen
{
    private const float ListWidth = 460, Width = 1080, Height = 680;

    public static RepairBuildingWndController Build(SceneObject canvas, BuildingAssistant builder)
    {
        // Make wants the close action before the window exists. The lambda captures the variable,
        // not its value, so it finds the window assigned below, and it must not run before that.
        RepairBuildingWndController window = null!;
        var panel = Dialogs.Make(canvas, "RepairBuildingWnd", "Building_Popup/RepairTitle", "repair", Width, Height, () => window.Close());
        // The same action as on the button over worn furniture, so one binding serves both.
        panel.Object.Child("Close")!.Need<Button>().Action = GameKeys.Repair;
        window = panel.Object.Parent!.Add<RepairBuildingWndController>(window => window.rowPrefab = Row);
        // The question has a veil of its own and would stay up if only the window closed, so it is
        // switched off first. repairConfirmWnd is set at the end of Build, and this must not run
        // earlier.
        window.Object.Add<GivesWayToBlows>(gives => gives.Close = () =>
        {
            window.repairConfirmWnd.Object.SetActive(false);
            window.Close();
        });
        // Counts on five consecutive ids from Building_BambooWall on: level 1 takes that id
        // itself, level 5 the one four further. An item put in between would give a level the
        // wrong icon.
        window.constructionLevelList =
            [.. Enumerable.Range(1, 5)
                .Select(level => new ConstructionLevel(level, "Level" + level, ItemManager.database[ItemName.Building_BambooWall + level - 1].icon))];
        window.tabs = Tabs(panel, builder, ListWidth, window.ChooseTab, window.NextTab);
        var scroll = panel.Put<ScrollView>("Scroll");
        // 680 - 176 makes it 504 high, so from 148 it reaches down to 652 and leaves 28 below. In
        // width it ends at 452, short of the details, which begin at 468.
        scroll.Area.At(20, 148, ListWidth - 28, Height - 176);
        window.rows = Rows(scroll);
        var empty = Words(panel, "Empty", TextStyle.Body, Side.Center, Palette.Dust);
        empty.Term = "Building_Popup/NothingToRepair";
        window.emptyFurnitureText = empty.Area.Fill().Object;
        Details(panel, window);
        window.repairConfirmWnd = Question(canvas);
        return window;
    }

    public static RepairBuildingBtnController Button(SceneObject hud)
    {
        var button = hud.Put<Button>("RepairThis", button => { button.Icon = "repair"; button.Action = GameKeys.Repair; button.TakesFocus = false; });
        button.Object.SetActive(false);
        button.Area.Place(Side.BottomLeft, 0, 0, 54, 54);
        // The button is placed by its lower left corner, and 27 is half its width of 54, so this
        // shift to the left centres it.
        var over = button.Object.Add<RepairBuildingBtnController>(over => over.dPos = new(-27, 110));
        button.Clicked = over.RepairBuilding;
        return over;
    }

    private static void Details(Panel panel, RepairBuildingWndController window)
    {
        // 1080 - 460 leaves 620 beside the list, less a gap on either side.
        const float inner = Width - ListWidth - 2 * Gap.Inside;
        var details = panel.Put<Surface>("Details", slip => slip.Kind = SurfaceKind.Slip);
        window.details = details.Area.Fill(ListWidth + 8, 88, Gap.Inside, Gap.Inside).Object;
        window.title = Words(details, "Title", TextStyle.Heading, Side.Center);
        window.title.Area.Place(Side.Top, 0, -56, inner, 34);
        window.addGoldBtn = details.Put<Button>("AddGold", button => { button.Icon = "coins"; button.Kind = ButtonKind.Quiet; });
        window.addGoldBtn.Area.Place(Side.TopRight, -8, -8, 130, 44);
        window.mainIcon = details.Put<Picture>("Picture", picture => picture.Style = PictureStyle.Item);
        window.mainIcon.Area.Place(Side.Top, 0, -104, 200, 200);
        window.durabilityText = Words(details, "Durability", TextStyle.Heading, Side.Center);
        window.durabilityText.Term = "Building_Popup/Durability";
        window.durabilityText.Area.Place(Side.Top, 0, -320, inner, 32);
        // This block and the offers below share the same place at the foot of the slip, so only
        // one of them may be switched on at a time.
        var sound = new SceneObject("Sound", details.Object).Area().Place(Side.Bottom, 0, 20, inner, 130);
        window.repairNotNessText = sound.Object;
        var words = Words(sound, "Words", TextStyle.Body, Side.Center, Palette.Dust);
        words.Term = "Building_Popup/RepairNotNeeded";
        words.Area.Place(Side.Top, 0, 0, inner, 32);
        var done = KeyButton(sound.Object, "Done", "check", Key.None, Key.None, window.Close);
        done.Kind = ButtonKind.Main;
        // The button for resources has the same action, so one binding answers whichever block is
        // showing.
        done.Action = GameKeys.TakeAll;
        done.Area.Place(Side.Bottom, 0, 0, inner / 2, Sizes.Button);

        var offers = new SceneObject("Offers", details.Object).Area().Place(Side.Bottom, 0, 20, inner - 20, 166);
        window.repairInfContBtns = offers.Object;
        window.resourcesContainer = CostRow(offers, Side.Center).Area().Place(Side.Top, 0, 0, inner - 20, BuildingResourceController.Height).Object;
        // The buttons for resources, gold and fetching get their keys and places here but no click
        // action. They are handed to the window through its fields, while Done closes the window
        // directly.
        window.repairForResouresBtn = KeyButton(offers.Object, "ForResources", "resources", Key.R, Key.GamepadX);
        window.repairForResouresBtn.Kind = ButtonKind.Main;
        window.repairForResouresBtn.Action = GameKeys.TakeAll;
        window.repairForResouresBtn.Area.Place(Side.BottomLeft, 0, 0, inner / 2, Sizes.Button);
        window.repairForGoldBtn = KeyButton(offers.Object, "ForGold", "coins", Key.G, Key.GamepadRightBumper);
        // The block is inner - 20 wide. The button on the left takes inner / 2 and this one inner
        // / 2 - 30, which leaves 10 between them.
        window.repairForGoldBtn.Area.Place(Side.BottomRight, 0, 0, inner / 2 - 30, Sizes.Button);
        window.fetchBtn = KeyButton(offers.Object, "Fetch", "take", Key.V, Key.GamepadLeftBumper);
        // Raised by a button's height and 8 more, to stand clear of the button for resources
        // underneath. The price is raised likewise over the button for gold.
        window.fetchBtn.Area.Place(Side.BottomLeft, 0, Sizes.Button + 8, inner / 2, Sizes.Button);
        var price = offers.Put<Row>("Price", row =>
        {
            row.Spacing = 6;
            // Without stretching, coin and amount keep their own sizes and are centred as a pair.
            row.StretchesWidth = row.StretchesHeight = false;
            row.Alignment = Side.Center;
        });
        price.Area.Place(Side.BottomRight, 0, Sizes.Button + 6, inner * 0.3f, 26);
        var coins = price.Icon("Coins", "ui-coins", Palette.Energy).Area;
        coins.Minimum = coins.Preferred = new(20);
        window.repairPriceText = price.Text("Amount", TextStyle.Count, Palette.Energy);
    }

    private static RepairRow Row(SceneObject list)
    {
        var toggle = list.Put<Toggle>("Row", toggle => toggle.Kind = ButtonKind.Row);
        // The row is 460 - 40 = 420 wide, against 432 for the scroll view. The name runs from 84
        // to 344, just where the count begins: 420 - 16 - 60 = 344. Widening either makes them
        // overlap.
        toggle.Area.Size = new(ListWidth - 40, 76);
        var row = toggle.Object.Add<RepairRow>(row => row.toggle = toggle);
        row.icon = toggle.Put<Picture>("Icon", picture => picture.Style = PictureStyle.Item);
        row.icon.Area.Place(Side.Left, 10, 0, 60, 60);
        row.title = Words(toggle, "Name", TextStyle.Strong, Side.Left);
        row.title.Area.At(84, 10, 260, 28);
        row.countItems = Words(toggle, "Count", TextStyle.Count, Side.Right, Palette.Dust);
        row.countItems.Area.Place(Side.TopRight, -16, -10, 60, 28);
        row.durability = toggle.Put<Gauge>("Durability", gauge => gauge.TakesPointer = false);
        // 84 + 320 = 404, so the gauge ends flush with the count, which stands 16 from the right
        // edge.
        row.durability.Area.At(84, 46, ListWidth - 140, 12);
        return row;
    }

    private static ConfirmRepairBuildingWndController Question(SceneObject canvas)
    {
        const float leastHeight = 320;
        var panel = Dialogs.Make(canvas, "ConfirmRepair", "Building_Popup/RepairTitle", "repair", 520, leastHeight);
        var question = panel.Object.Parent!.Add<ConfirmRepairBuildingWndController>();
        question.words = Words(panel, "Words", TextStyle.Body, Side.Center, Palette.Dust);
        question.words.Area.Place(Side.Top, 0, -104, 460, 28);
        question.newDurabilityText = Words(panel, "Gain", TextStyle.Figure, Side.Center, Palette.Good);
        question.newDurabilityText.Area.Place(Side.Top, 0, -144, 460, 56);
        // The same constant the panel was made with. The two have to agree, so change it only
        // where it is declared.
        question.leastHeight = leastHeight;
        question.spent = panel.Put<Grid>("Spent", grid => grid.Alignment = Side.Center)
            .Area.Place(Side.Top, 0, -216, 460, Sizes.Slot).Object;
        question.taskWarning = Words(panel, "TaskWarning", TextStyle.Body, Side.Center, Palette.AmberLit);
        question.taskWarning.Term = "Building_Popup/TaskWantsIt";
        // Reckoned from Sizes.Slot, so that the warning stays 8 below the first row of spent items
        // if the size of slots changes.
        question.taskWarning.Area.Place(Side.Top, 0, -216 - Sizes.Slot - 8, 460, 28);
        // Both are passed as methods, so the quest book is asked when the question needs an
        // answer, not when the window is built.
        question.WhoWants = QuestBook.WhoHasUseFor;
        question.IsTask = QuestBook.AsksToMend;
        question.confirmBtn = panel.Buttons().MainButton("Mend", "Building_Popup/Mend", question.ConfirmRepair);
        return question;
    }
}
