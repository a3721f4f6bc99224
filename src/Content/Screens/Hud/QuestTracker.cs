namespace Tavrel.Content.Screens;

/// <summary>The button of the journal, and below it the active quests.</summary>
internal static class QuestTracker
{
    public const float Width = 352;

    /// <summary>All but the journal's button, and what the cards of it cover.</summary>
    public const string Cards = "Folding", Covered = "Covered";

    /// <summary>Room for a panel of each group with all their lines.</summary>
    private const float Height = 760;

    /// <summary>The height of the journal's button, and of the one that folds the cards.</summary>
    private const float Heads = 38;

    /// <summary>From the top of the journal's button to that of the first card.</summary>
    private const float AboveTheCards = Heads + 8;
    private const float PageHeight = 116, LineHeight = 23, DotsHeight = 14;

    /// <summary>A second click would be for what has opened under the pointer.</summary>
    private const float SecondsToClickAgain = 0.45f;

    private const string EventPage = "UI/Quests/TrackedEvent", SidePage = "UI/Quests/TrackedSide";

    public static void Register()
    {
        Catalogue.Add(EventPage, () => Panel(new SceneObject("Event"), QuestUtilities.EventIcon, "eventQuest").Object);
        Catalogue.Add(SidePage, () => Panel(new SceneObject("Side"), QuestUtilities.SideIcon, "sideQuests").Object);
    }

    /// <param name="side">The upper corner of the screen that it leans against.</param>
    /// <param name="inset">From that corner towards the middle.</param>
    /// <returns>The journal's button, the button that unfolds the quests, and the quests.</returns>
    public static (Button Journal, SceneObject Unfold, SceneObject Panel) Build(
        SceneObject ui, Vector2 side, Vector2 inset, Action show, Action hide)
    {
        float inwards = side == Side.TopLeft ? 1 : -1;
        var corner = new SceneObject("Quests", ui).Area().Place(side, inset.X * inwards, -inset.Y, Width, Height);
        var journal = JournalButton(corner);
        journal.Area.Place(side, 0, 0, 192, Heads);
        new SceneObject(Covered, corner.Object).Area().Place(side, 0, -AboveTheCards, Width, 0);
        var folding = new SceneObject(Cards, corner.Object).Area().Fill();
        var unfold = Fold("Unfold", "down", show);
        unfold.SetActive(false);

        var panels = new SceneObject("Tracked", folding.Object).Area().Fill();
        Fold("Fold", "up", hide).SetParent(panels.Object, keepPlace: false);
        var column = new SceneObject("Panels", panels.Object).Area().Fill(top: AboveTheCards).Object.Stack(8);
        var next = new SceneObject("NextChapter", column.Object);
        var (_, nextTitle) = Head(next, QuestUtilities.MainIcon, static () => Guide.NextChapter);
        var nextWords = next.Need<Column>().Text("Words", TextStyle.Caption with { Size = 17 }, Palette.Bone, wraps: true);
        corner.Object.Add<BetweenTheChapters>(between => (between.sign, between.title, between.words) = (next, nextTitle, nextWords));
        corner.Object.Add<WarnsOfDeadlines>();
        corner.Object.Add<ExpectsTheJournal>();
        corner.Object.Add<TrackQuestHUDController>(tracker =>
        {
            tracker.mainTrackQuestPanel = Panel(new("MainQuest", column.Object), QuestUtilities.MainIcon, "mainQuest");
            tracker.eventTrackQuestPanel = Pages(column, "EventQuests", EventPage);
            tracker.sideTrackQuestPanel = Pages(column, "SideQuests", SidePage);
            tracker.callboardTrackQuestPanel = Panel(new("CallboardQuest", column.Object), QuestUtilities.NoticeIcon, "callboardQuests");
            tracker.mainQuestGlow = Glow(tracker.mainTrackQuestPanel);
            tracker.eventQuestGlow = Glow(tracker.eventTrackQuestPanel);
            tracker.sideQuestsGlow = Glow(tracker.sideTrackQuestPanel);
        });
        foreach (var panel in column.Object.Children) panel.SetActive(false);
        return (journal, unfold, panels.Object);

        SceneObject Fold(string name, string icon, Action clicked) => folding.Put<Button>(name, button =>
        {
            button.Icon = icon;
            button.TakesFocus = false;
            button.Clicked = clicked;
        }).Area.Place(side, 200 * inwards, 0, Heads, Heads).Object;
    }

    /// <summary>The button of the journal, with its key and the number of active quests.</summary>
    public static Button JournalButton(Component parent)
    {
        var button = parent.Put<Button>("QuestButton", button =>
        {
            button.Term = "Hud/Journal";
            button.Icon = "journal";
            button.Action = GameKeys.Journal;
            button.TakesFocus = false;
        });
        button.Object.Add<ActiveQuestsCounter>(counter =>
        {
            counter.typeCounter = ActiveQuestsCounter.TypeCounter.Quests;
            counter.imageGlow = button.Put<CustomGraphic>("Glow", glow =>
            {
                glow.Draw = static (painter, box) => painter.Frame(box, Palette.Amber, 3, Corner.Button);
                glow.TakesPointer = false;
            }).Area.Fill().Object;
            counter.imageGlow.SetActive(false);

            // Only what is new glows. The count itself is no call to read again, so it has no badge.
            counter.textCounter = button.Text("Count", TextStyle.Count, Palette.Dust);
            counter.textCounter.Alignment = Side.Center;
            counter.imageBack = counter.textCounter.Area.Place(Side.Left, 3, 0, 26, 30).Object;
        });
        return button;
    }

    private static TrackQuestPanel Panel(SceneObject holder, string icon, string glow)
    {
        var (head, title) = Head(holder, icon, () => holder.Need<TrackQuestPanel>().questID);
        var panel = holder.Add<TrackQuestPanel>();
        panel.TitleText = title;
        var time = head.Text("Time", TextStyle.Count with { Size = 16 }, Palette.Bad);
        time.Overflows = true;
        var unit = head.Text("Unit", TextStyle.Caption, Palette.Dust);
        unit.Overflows = true;
        panel.countdown = holder.Add<QuestCountdown>(countdown => (countdown.timeLeftText, countdown.unitText, countdown.isShort) = (time, unit, true));
        panel.DescriptionText = panel.Text("Description", TextStyle.Caption with { Size = 17 }, Palette.Bone, wraps: true);
        panel.OthersText = panel.Text("Others", panel.DescriptionText.Style, Palette.Bone, wraps: true);
        panel.PlaceText = Line(holder, "Place", "place", Palette.Ash).Text("Name", TextStyle.Caption, Palette.Dust);
        panel.PlaceText.Smallest = 13;
        panel.PlaceText.Area.Flexible = new(1, 0);
        panel.DoneText = panel.Text("Done", panel.DescriptionText.Style, Palette.Good, wraps: true); // what is to be done now comes first, and stays where it is when the tick goes

        var button = panel.Put<Button>("Open", button =>
        {
            button.Kind = ButtonKind.Bare;
            button.TakesFocus = false;
            button.Object.Add<ButtonDoubleClickListener>(listener => listener.onDoubleClick = panel.OnDoubleClick);
            button.Clicked = () =>
            {
                TrackQuestHUDController.Instance?.HideGlow(glow);
                panel.After(SecondsToClickAgain, () => { if (!QuestWindows.IsAnyVisible) panel.OnDoubleClick(); });
            };
        });
        button.Area.Fill().IgnoresLayout = true;
        return panel;
    }

    /// <summary>The arrow round the hero leads to one task. That one's line has the same arrow, here, in the journal and on the maps, and it turns with it.</summary>
    public static Area PutArrow(SceneObject line, Func<string?> task)
    {
        var arrow = line.Put<CustomGraphic>("Arrow");
        arrow.TakesPointer = false;
        arrow.Area.Place(Side.TopRight, -12, -8, 20, 20);
        arrow.Area.Minimum = arrow.Area.Preferred = new(20);
        var shown = line.Add<HasTheArrow>(shown => (shown.task, shown.sign) = (task, arrow));
        arrow.Draw = (painter, box) => painter.MapArrow(box.MidX, box.MidY, 20, shown.Angle, Palette.Energy);
        return arrow.Area;
    }

    /// <summary>In a place, the arrow of a card shows the way that the one on the ground shows; where that rests, it would point anywhere.</summary>
    private static bool HasAWay => Guide.Led != null || !PlayerMainCharacterController.IsInPlace;

    /// <summary>The plate of a task and its first line. The followed one has an amber edge and title, also while the arrow rests.</summary>
    private static (Row Line, Label Title) Head(SceneObject card, string icon, Func<string?> task)
    {
        card.Area();
        card.Add<Surface>(plate => { plate.Kind = SurfaceKind.Plate; plate.Opacity = .86f; });
        card.Stack(2, new(14, 8, 14, 10));
        var line = Line(card, "Head", icon, icon == QuestUtilities.MainIcon ? Palette.Amber : Palette.Thread);
        var title = line.Text("Title", TextStyle.Strong, Palette.Dust);
        title.Smallest = 15;
        title.Area.Flexible = new(1, 0);
        PutArrow(line.Object, () => HasAWay ? task() : null);
        var edge = card.Put<Picture>("Edge", edge => { edge.Color = Palette.Amber; edge.Corner = 3; edge.TakesPointer = false; }).Area.Fill(top: 4, bottom: 4);
        edge.IgnoresLayout = true;
        edge.AnchorMax = Side.TopLeft;
        edge.SizeDelta = new(5, -8);
        edge.AnchoredPosition = new(4, 0);
        card.Add<IsMarkedIfFollowed>(mark => (mark.task, mark.edge, mark.title) = (task, edge.Object, title));
        return (line, title);
    }

    private static Row Line(SceneObject card, string name, string icon, SKColor color)
    {
        var row = card.Put<Row>(name, row => { row.Spacing = 8; row.StretchesWidth = row.StretchesHeight = false; row.Alignment = Side.Left; });
        var sign = row.Icon("Icon", "ui-" + icon, color).Area;
        sign.Minimum = sign.Preferred = new(18);
        return row;
    }

    private static TrackQuestDynamicContent Pages(Column column, string name, string template)
    {
        var pages = column.Put<TrackQuestDynamicContent>(name, pages =>
        {
            pages.panelPrefab = template;
            pages.pageHeight = PageHeight;
            pages.lineHeight = LineHeight;
            pages.dotsHeight = DotsHeight;
        });
        pages.scrollSnap = pages.Put<PageView>("Pages", view => (view.HasDots, view.NumberSize) = (true, DotsHeight));
        pages.scrollSnap.Area.At(0, 0, Width, PageHeight);
        pages.Object.Add<TurnsToTheArrow>(turns => (turns.group, turns.pages) = (pages, pages.scrollSnap));
        return pages;
    }

    private static SceneObject Glow(Component group)
    {
        var glow = group.Put<CustomGraphic>("Glow", drawn => drawn.Draw = static (painter, box) => painter.Dot(box.MidX, box.MidY));
        glow.TakesPointer = false;
        glow.Area.Place(Side.TopLeft, -4, 4, 12, 12).IgnoresLayout = true;
        return glow.Object;
    }

    /// <summary>The journal may be opened as soon as the place is there: by then the stamps on its forms are drawn.</summary>
    private sealed class ExpectsTheJournal : Component
    {
        protected override void Started() => DeliveryForm.DrawAhead();
    }

    private sealed class IsMarkedIfFollowed : Component
    {
        public Func<string?> task = null!;
        public SceneObject edge = null!;
        public Label title = null!;

        protected override void Frame()
        {
            bool isFollowed = Guide.Followed is { } followed && followed == task();
            edge.SetActive(isFollowed);
            title.Color = isFollowed ? Palette.AmberLit : Palette.Dust;
        }
    }

    private sealed class HasTheArrow : Component
    {
        /// <summary>Of so many degrees. With a finer one it would be painted in every frame while he walks.</summary>
        private const float Step = 5;

        public Func<string?> task = null!;
        public CustomGraphic sign = null!;

        public float Angle { get; private set; }

        protected override void Frame()
        {
            sign.Object.SetActive(Guide.Followed is { } followed && followed == task());
            float angle = MathF.Round(PointerArrow.Angle / Step) * Step;
            if (!sign.IsActive || Angle == angle) return;
            Angle = angle;
            sign.Redraw();
        }
    }

    /// <summary>
    /// The page of the task to which the arrow leads is the one that is seen, once what has just been done has been read. Whoever turns to another has
    /// time to read that.
    /// </summary>
    private sealed class TurnsToTheArrow : Component
    {
        private const float SecondsToRead = 8;

        private string? led;
        private int page;
        private float read;

        public TrackQuestDynamicContent group = null!;
        public PageView pages = null!;

        protected override void Frame()
        {
            if (Guide.Led is not { } task || group.HasNews) return;
            bool isNew = task != led;
            if (page != pages.Selected || pages.Area.Contains(Controls.Pointer)) read = 0;
            else read += GameTime.RealDelta;
            page = pages.Selected;
            if (!isNew && read < SecondsToRead) return;
            led = task;
            for (int i = 0; i < pages.Count; i++)
                if (pages[i].Need<TrackQuestPanel>().questID == task) page = pages.Selected = i;
        }
    }

    /// <summary>
    /// While no main quest is active, it says where the story goes on. Most of them follow the last by themselves, in a moment, but what it has said once it
    /// says in the next place from the start.
    /// </summary>
    private sealed class BetweenTheChapters : Component
    {
        private const float SecondsBetweenLooks = 1;
        private const int LooksUntilSaid = 6;

        private static readonly PerRun<string?> said = new(() => null);

        private float untilLook;
        private int looks;

        public SceneObject sign = null!;
        public Label title = null!, words = null!;

        protected override void Frame()
        {
            if ((untilLook -= GameTime.RealDelta) > 0) return;
            untilLook = SecondsBetweenLooks;
            var next = StoryAhead.Announced;
            looks = next == null ? 0 : looks + 1;
            bool isSaid = next is { Title: var ahead } && (looks >= LooksUntilSaid || ahead == said.Value);
            sign.SetActive(isSaid);
            if (next is not var (name, where)) return;
            if (isSaid) said.Value = name;
            if (MiniQuestsController.Instance is { SendsHome: true } && PlayerMainCharacterController.Instance is { } hero && Atlas.WayOut(nameof(SceneName.Home)) is { } way)
                where += " " + Translations.Fill(Translations.Format("Quest/WayHome"), ("wind", Winds.Of(way.Position - hero.Position)));
            (title.Text, words.Text) = (name, where);
        }
    }
}
