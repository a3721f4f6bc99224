/*
 * Builds the diary's scene objects in code and lists the chapters they tell of. The methods only
 * create parts, place them and hand them to components such as DiaryWindow, DiaryChapterPage or
 * DiaryToggle, whose fields they fill; chapter names, goals and most pictures are left empty here.
 * Build makes the tab with one page on it, while ChapterLine and QuestPoint each return a single
 * loose piece without a parent. ChapterSign stands apart from the tab on a canvas of its own, and
 * its fading is driven by the one state machine held here.
 */
using static Tavrel.Game.Quests.QuestID;

namespace Tavrel.Content.Screens;

/// <summary>The journal's second tab, and the chapters of the story.</summary>
internal static class DiaryPage
{
    /// <summary>
    /// What lies below the sheet is measured from its height, so a change moves the gauge, its
    /// points, the percentage and the talk together. The margin is the pop-up's own, which keeps
    /// the text inset alike on both.
    /// </summary>
    private const float SheetHeight = 340, Margin = DiaryPopUp.Margin;

    /// <summary>
    /// With t going from 0 to 1, the opacity rises over the first tenth, 0.45 of the 4.5 seconds,
    /// and falls over the last: at t = 0.05 it is 0.5, and from 0.1 to 0.9 the cap holds it at 1.
    /// </summary>
    private static readonly StateMachine passing = new()
    {
        States =
        [
            new("Pass", new()
            {
                Name = "Pass", Seconds = 4.5f, Moves = (sign, t) => sign.Need<ElementGroup>().Opacity = MathF.Min(1, 10 * MathF.Min(t, 1 - t)),
            }),
        ],
    };

    /// <summary>
    /// Each call makes a new list. The numbers are labels and no positions: 05 stands before 03, 04
    /// after 07 and 14 before 12, so sorting by them would change the order.
    /// </summary>
    public static List<DiaryChapter> Chapters() =>
    [
        new("01", New_Main_CacheOfTheDeadSergeant, New_Main_08_FallPoint, "torn-suitcase"),
        new("02", New_Main_000_Start_Dialogue, Main_RepairFence, "post-counter"),
        new("05", Main_adv_HuntTheHunters_2, Main_DesperateUfology, "cage-key"),
        new("03", Main_adv_FollowInRicksWake, Main_HuneTheHunters_4_new, "wristwatch"),
        new("06", Island_Alchemy_1, AndNeverthelessItExists, "dubious-flask"),
        new("07", Main_SearchForRebelsAbandonedStation, Main_adv_Island_Alchemy_5, "radio-mast"),
        new("04", Main_RiftGuardian, Main_RepairBridge, "toll-barrier"),
        new("08", Main_ThirstForEternalLife, Main_BigHorde, "red-helmet"),
        new("09", Main_adv_WhoObservesTheObservers, Main_adv_LunchTime2, "policy-register"),
        new("10", Main_KeepYourEyesOpen, Main_DangerousDelicacies, "red-letterbox"),
        new("11", Main_CraftBonfire, Main_05_CraftSewingTable, "campfire"),
        new("14", Optional_ATVRepair, Optional_ATVUpgrade, "quad-bike"),
        new("12", TonyPickaxeQuest_Prologue, TonyPickaxeQuest_Motorhead, "shovel"),
        new("13", OperationSignalJammer, OperationElectricGenerator, "signal-jammer"),
    ];

    /// <summary>
    /// Returns the object of the tab it was given, now with the DiaryWindow on it.
    /// </summary>
    public static SceneObject Build(Area tab)
    {
        var window = tab.Object.Add<DiaryWindow>();
        window.toggleScroll = JournalScreen.List(tab);
        window.emptyNotice = JournalScreen.EmptyNotice(tab, "Diary/Empty");
        var page = window.chapterPage = tab.Put<DiaryChapterPage>("ChapterContent");
        page.Area.Fill(left: JournalScreen.PageLeft);

        var sheet = page.Put<Surface>("Sheet", surface => surface.Kind = SurfaceKind.Letter);
        sheet.Area.At(0, 0, 1000, SheetHeight);
        page.chapterNumber = sheet.Text("Number", TextStyle.Overline, Palette.RedPencil, "Diary/ChapterNumber");
        page.chapterNumber.Area.At(Margin, 26, 400, 22);
        page.chapterGoal = sheet.Text("Goal", TextStyle.Display with { Size = 36 }, Palette.Print, "Diary/Goal");
        page.chapterGoal.Area.At(Margin, 48, 700, 56);
        page.description = sheet.Text("Description", TextStyle.Body with { Size = 20 }, Palette.Print, wraps: true);
        // The sheet leaves it 340 - 112 - 20 = 208 in height, so a long text may shrink from 20 to
        // 16.
        page.description.Smallest = 16;
        page.description.Area.Fill(Margin, 112, 240, 20);
        page.icon = sheet.Icon("Icon", null);
        // Its 168 and the margin have to fit into the 240 that the description keeps free on the
        // right.
        page.icon.Area.Place(Side.TopRight, -Margin, -52, 168, 168);
        window.imageComplited = RubberStamp.Put(sheet, "Diary/Completed", 22).Place(Side.BottomRight, -32, 40, 184, 48).Object;

        // Progress is set as a share from 0 to 1, not as a percentage.
        page.slider = page.Put<Gauge>("Progress", gauge => { gauge.Color = Palette.Amber; gauge.Max = 1; });
        page.slider.Area.At(12, SheetHeight + 84, 840, 10);
        // It covers exactly the same rectangle as the gauge, so that a point placed along it lies
        // on the bar. Move or resize both together.
        page.questPointPanel = new SceneObject("Points", page.Object).Area().At(12, SheetHeight + 84, 840, 10).Object;
        // The gift and the percentage stand past the gauge's end at 12 + 840 = 852, and all three
        // share one middle line: 424 + 5, 415 + 14 and 413 + 16 each give 429.
        page.bonusImage = page.Icon("Bonus", "ui-gift", Palette.Amber);
        page.bonusImage.Area.At(884, SheetHeight + 75, 28, 28);
        page.percentGoalComplited = page.Text("Percent", TextStyle.Count with { Size = 22 }, Palette.Bone);
        page.percentGoalComplited.Alignment = Side.Right;
        page.percentGoalComplited.Area.At(910, SheetHeight + 73, 84, 32);

        var talk = page.ScrolledStack("Talk", 0);
        talk.Area.Fill(12, SheetHeight + 124, 170);
        page.talk = talk.Content.ContentList("Lines");
        page.WhyLocked = StoryAhead.WhyLocked;

        // It also opens by itself, right after a talk: the key that went on there puts it away.
        JournalScreen.PutsAway(tab, static () => QuestJournalUI.Instance?.PutAway());
        return tab.Object;
    }

    /// <summary>
    /// One row of the chapter list, its parts already handed to the DiaryToggle on it.
    /// </summary>
    public static SceneObject ChapterLine()
    {
        var line = new SceneObject("Chapter").Area().Object.Add<DiaryToggle>();
        line.Area.Preferred = new(-1, 60);
        line.button = line.Object.Add<Button>(button => button.Kind = ButtonKind.Row);
        line.icon = line.Icon("Icon", null);
        line.icon.Area.Place(Side.Left, 14, 0, 44, 44);
        line.chapterName = line.Text("Name", TextStyle.Strong, Palette.Bone);
        // The icon ends at 14 + 44 = 58, so the name starts 14 after it; the 80 on the right are
        // kept for the percentage or the tick.
        line.chapterName.Area.Fill(left: 72, right: 80);
        line.percentValue = line.Text("Percent", TextStyle.Count, Palette.AmberLit);
        line.percentValue.Alignment = Side.Right;
        line.percentValue.Area.Fill(right: 14);
        // It lies at the same right end as the percentage, so the two would overlap if both were
        // shown.
        line.iconComplited = line.Icon("Done", "ui-check", Palette.Good).Area.Place(Side.Right, -14, 0, 24, 24).Object;
        return line.Object;
    }

    /// <summary>
    /// One point of the progress line, 44 wide and high; the inset of 10 leaves its state icon 24.
    /// </summary>
    public static SceneObject QuestPoint()
    {
        var point = new SceneObject("Point").Area().Place(Side.Center, 0, 0, 44, 44).Object.Add<QuestPointController>();
        point.toggle = point.Object.Add<Button>(button => button.Kind = ButtonKind.Plain);
        point.pointImage = point.Icon("State", null, Palette.Ash);
        point.pointImage.Area.Fill(10, 10, 10, 10);
        point.bonusImage = point.Icon("Bonus", "ui-gift", Palette.Amber).Area.Place(Side.TopRight, 10, 10, 20, 20).Object;
        point.arrow = point.Icon("Arrow", "ui-drop", Palette.Water).Area.Place(Side.BottomRight, 8, -8, 18, 18).Object;
        // Keyed by characters, not numbers: '1' finds four pictures, the number 1 would not.
        point.alchemyIcons = new()
        {
            ['1'] = ["bone", "gas-canister", "rat-poison", "painkiller-syringe"], ['2'] = ["sensor-collar"], ['3'] = ["dubious-flask"],
            ['4'] = ["tempered-bottle"], ['5'] = ["devils-brew"],
        };

        var title = point.Put<Row>("Title", row => { row.Spacing = 6; row.StretchesWidth = row.StretchesHeight = false; row.Alignment = Side.Left; });
        // It starts with no width and grows with its text. Its middle is 46 above the point's, so
        // its lower edge, at 46 - 16 = 30, clears the point's upper edge at 22 by 8.
        point.rectTransform = title.Area.Place(Side.Center, 0, 46, 0, 32);
        title.Area.FitsWidth = true;
        point.questTitleText = title.Text("Text", TextStyle.Overline with { Size = 16 }, Palette.AmberLit);
        return point.Object;
    }

    /// <summary>An envelope's worth of paper at the top of the screen.</summary>
    public static SceneObject ChapterSign()
    {
        // One above the journal's order, so that it is drawn over an open journal.
        var canvas = new SceneObject("DiaryPopUp").Add<Canvas>(canvas => canvas.Order = QuestScreens.JournalOrder + 1);
        var sign = canvas.Object.Add<DiaryPopUp>();
        // Starts unseen, as the animation does at t = 0, so nothing flashes up before its first
        // step. The animation needs this group and fails without it.
        canvas.Object.Add<ElementGroup>(group => group.Opacity = 0);
        canvas.Object.Add<Animator>(animator => animator.Controller = passing);
        canvas.Object.Add<DestroyAfterAnimation>();
        // It takes no pointer, so a click on the paper reaches what lies below.
        var sheet = canvas.Put<Surface>("Sheet", surface => { surface.Kind = SurfaceKind.Letter; surface.TakesPointer = false; });
        sign.sheet = sheet.Area.Place(Side.Top, 0, -Gap.Screen, 520, 116);
        sheet.Object.Add<GivesWayToWindows>();
        sign.chapterLocalize = sheet.Text("Chapter", TextStyle.Overline, Palette.RedPencil);
        sign.chapterLocalize.Area.At(Margin, 20, 720, 22);
        sign.goalLocalize = sheet.Text("Goal", TextStyle.Display with { Size = 36 }, Palette.Print);
        // The goal has 116 - 42 - 18 = 58 in height, and a long one shrinks from 36 down to 22.
        sign.goalLocalize.Smallest = 22;
        sign.goalLocalize.Area.Fill(Margin, 42, Margin, 18);
        sign.rewards = sheet.Put<Row>("Rewards", static row => row.StretchesWidth = row.StretchesHeight = false);
        return canvas.Object;
    }
}
