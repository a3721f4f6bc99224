/*
 * Builds the tasks tab, the template of a line in its list and the question asked before a task is
 * given up. Build puts a QuestTasksTab on the page and wires to it the list on the left, the
 * delivery form with the details on the right, and the buttons at the foot. Two small components
 * then keep the foot in order while the page runs: OffersToFollow switches the follow button by
 * the chosen task, and ReachesTheFoot fits the paper to whatever stands below it.
 */
namespace Tavrel.Content.Screens;

/// <summary>The journal's first tab.</summary>
internal static class TasksPage
{
    public static readonly QuestLabel[] Labels =
    [
        new("Main", "ui-star"), new("Event", "ui-hourglass"), new("Adventurer", "ui-boat"), new("Callboard", "ui-calendar"), new("Side", "ui-flag"),
        new("LocationQuest", "ui-place"),
    ];

    public static QuestTasksTab Build(Area page)
    {
        // The tab gets a collection of its own, so changes to it leave the shared Labels as they
        // are.
        var tab = page.Object.Add<QuestTasksTab>(tab => tab.questLabelsList = [.. Labels]);
        tab.list = JournalScreen.List(page);
        // Both are functions, so the tab reads the story as it stands when it asks, not as it
        // stood when the journal was built.
        tab.Ahead = static () => StoryAhead.Announced;
        tab.AboutAhead = static () => StoryAhead.Summary;
        tab.emptyNotice = JournalScreen.EmptyNotice(page, "Journal/NoTasks");
        var form = DeliveryForm.Put(page, tab);
        var foot = form.Object.Add<ReachesTheFoot>();
        tab.details = form.ScrolledStack("Details", 14);
        tab.details.Area.Fill(DeliveryForm.Margin, DeliveryForm.HeadHeight, 40, 32);
        var content = tab.details.Content;
        // The three parts below share one stack and appear in the order in which they are made:
        // contents, requested items, talk.
        tab.contents = content.ContentList("Contents");
        tab.questItems = new SceneObject("QuestItems", content.Object).Area().Object.Stack(0).Object.Add<QuestItemsJournalController>();
        tab.talk = content.ContentList("Talk");
        tab.contents.IsOnPaper = tab.talk.IsOnPaper = true;

        var robbery = tab.toRobberyLeftPanel = page.Put<ToRobberyLeftPanel>("ToRobbery");
        robbery.Area.Place(Side.BottomLeft, JournalScreen.PageLeft + 12, 0, 420, Sizes.Button);
        robbery.Icon("Warning", "ui-warning", Palette.Bad).Area.Place(Side.Left, 0, 0, 24, 24);
        robbery.Text("Caption", TextStyle.Body, Palette.Dust, "Journal/ToRobbery").Area.Fill(left: 34);
        robbery.timeLeftText = robbery.Text("Time", TextStyle.Count, Palette.Bad);
        robbery.timeLeftText.Area.Fill(left: 260);

        var buttons = page.Put<Row>("Buttons", row => { row.Spacing = 12; row.StretchesWidth = false; row.Alignment = Side.Right; });
        buttons.Area.Place(Side.BottomRight, 0, 0, 560, Sizes.Button);
        // Selected is taken to be set: OffersToFollow hides this button while no task is chosen.
        var follow = buttons.Button("Follow", "Journal/Follow", () => Guide.Choose(tab.Selected!.Id));
        follow.Action = GameKeys.Follow;
        follow.Icon = "north";
        buttons.Object.Add<OffersToFollow>(offers => (offers.tab, offers.button) = (tab, follow.Object));
        tab.abandonButton = buttons.Button("Abandon", "Journal/Abandon", tab.Abandon, Key.X);
        tab.abandonButton.PadKey = Key.GamepadY;
        var skip = buttons.Button("Skip", "Journal/Skip", key: Key.R);
        skip.Icon = "coins";
        skip.PadKey = Key.GamepadX;
        skip.IgnoresSecondClick = true;
        // The button is made without a handler, because the handler belongs to a part that can be
        // added only once the button exists.
        tab.SkipQuestBtn = skip.Object.Add<ButtonSkipQuest>();
        skip.Clicked = tab.SkipQuestBtn.SkipQuest;
        var away = JournalScreen.PutsAway(page, static () => QuestJournalUI.Instance?.PutAway()); // unseen: the corner belongs to the others
        away.Kind = ButtonKind.Bare;
        // Replaces the corner and the size that PutsAway gave. With no width or height nothing is
        // seen, and the button serves for its key.
        away.Area.Place(Side.Top, 0, 0, 0, 0);
        // The unseen button must stay out of this list: nothing here switches it off, so it would
        // keep the paper short.
        foot.below = [robbery.Object, follow.Object, tab.abandonButton.Object, skip.Object];
        return tab;
    }

    public static SceneObject QuestName()
    {
        var line = new SceneObject("QuestName").Area().Object.Add<QuestNameButton>();
        line.Area.Preferred = new(-1, 56);
        line.button = line.Object.Add<Button>(button => button.Kind = ButtonKind.Row);
        line.gold = line.Put<Picture>("Gold", glow =>
        {
            glow.Color = Palette.Amber.Fade(.22f);
            glow.Corner = Corner.Small;
            glow.TakesPointer = false;
        }).Area.Fill().Object;
        line.iconQuestLabel = line.Icon("Label", null, Palette.Thread);
        line.iconQuestLabel.Area.Place(Side.Left, 16, 0, 22, 22);

        var row = line.Put<Row>("Row", row => { row.Spacing = 8; row.StretchesWidth = row.StretchesHeight = false; row.Alignment = Side.Left; });
        row.Area.Fill(left: 50, right: 10);
        line.caption = row.Text("Caption", TextStyle.Strong, Palette.Bone);
        // The caption takes the width that is left over, which pushes the arrow, the time and the
        // signs to the right end.
        line.caption.Area.Flexible = new(1, 0);
        // The template has no quest yet, so the arrow gets a function to ask, which gives null as
        // long as there is none.
        QuestTracker.PutArrow(row.Object, () => line.Quest?.Id);
        var time = row.Text("Time", TextStyle.Count with { Size = 16 }, Palette.Bad);
        time.Overflows = true;
        line.countdown = line.Object.Add<QuestCountdown>(countdown => countdown.timeLeftText = time);
        line.iconeWarning = row.Icon("Warning", "ui-warning", Palette.Bad).Object;
        // The minimum equals the preferred size, so a long caption cannot squeeze the sign.
        line.iconeWarning.Area().Minimum = line.iconeWarning.Area().Preferred = new(22);
        line.icon = row.Icon("Icon", null);
        line.icon.Area.Minimum = line.icon.Area.Preferred = new(40);
        return line.Object;
    }

    public static SceneObject AbandonQuestion()
    {
        var popup = Popup.Make<AbandonQuestPopup>("AbandonQuest", "Journal/Abandon", "bin", 620, 270);
        var panel = popup.Object.Need<Panel>();
        panel.Words("Journal/AbandonQuestion");
        var buttons = panel.Buttons();
        buttons.Button("Keep", "Journal/Keep", popup.OnClose, Key.Escape);
        var yes = buttons.Button("Confirm", "Journal/Abandon", popup.Confirm);
        (yes.Kind, yes.Action) = (ButtonKind.Danger, GameKeys.Interact);
        return popup.Object;
    }

    /// <summary>The arrow leads to the task that is read only when the player says so.</summary>
    private sealed class OffersToFollow : Component
    {
        public QuestTasksTab tab = null!;
        public SceneObject button = null!;

        /// <summary>
        /// Shown when a task is chosen, is not the one already followed, and can be followed. With
        /// nothing selected the pattern fails first, so the other two tests get a real quest. The
        /// component sits on the row, since on the button it would go off together with it.
        /// </summary>
        protected override void Frame() => button.SetActive(tab.Selected is { } quest && quest.Id != Guide.Followed && Guide.CanFollow(quest));
    }

    /// <summary>The paper is shorter while buttons stand below it.</summary>
    private sealed class ReachesTheFoot : Component
    {
        /// <summary>
        /// Null before the first pass, which equals neither true nor false, so the paper is laid
        /// out once even if nothing has changed.
        /// </summary>
        private bool? isShort;

        public SceneObject[] below = [];

        protected override void LateFrame()
        {
            bool isNeeded = Array.Exists(below, static thing => thing.IsActive);
            // Lays the paper out again only when the answer changes, not in each frame.
            if (isNeeded == isShort) return;
            isShort = isNeeded;
            // With something below, the paper ends a button's height and 16 more above the foot of
            // the page; otherwise it reaches the foot.
            Object.Area().Fill(JournalScreen.PageLeft, 0, 0, isNeeded ? Sizes.Button + 16 : 0);
        }
    }
}
