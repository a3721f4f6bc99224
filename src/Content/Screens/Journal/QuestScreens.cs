/*
 * Registers the templates of the quest windows, builds the windows that stay for the whole run,
 * and offers the small extension methods from which the journal's pages and other screens are put
 * together. Place hangs the conversation, the floating texts, the journal and their controllers on
 * one root, which stays inactive until they are wired to each other.
 */
namespace Tavrel.Content.Screens;

/// <summary>The quest windows that outlive the scenes, and the small parts that they share.</summary>
[ContentModule]
internal static class QuestScreens
{
    /// <summary>Above the bag, below the death screen and the popups.</summary>
    public const int JournalOrder = 200, ConversationOrder = 300;

    public static void Register()
    {
        Catalogue.Add(AlertTextTemplate.Template, ConversationScreen.SpokenLine);
        Catalogue.Add(QuestNameButton.Template, TasksPage.QuestName);
        Catalogue.Add(AbandonQuestPopup.Template, TasksPage.AbandonQuestion);
        Catalogue.Add(DiaryToggle.Template, DiaryPage.ChapterLine);
        Catalogue.Add(QuestPointController.Template, DiaryPage.QuestPoint);
        Catalogue.Add(DiaryPopUp.Template, DiaryPage.ChapterSign);
        Catalogue.Add(NotePage.Template, NotesPage.Sheet);
        QuestTracker.Register();
    }

    /// <summary>The first scene makes them; later ones find them there.</summary>
    public static void Place()
    {
        // QuestAlertUI answers for the whole set: its companions are made here together with it,
        // so if it is there, nothing is built twice.
        if (QuestAlertUI.Instance != null) return;
        var root = new SceneObject("QuestWindows");
        root.SetActive(false); // nothing begins before all is wired
        // Alerts and offers speak through this same view, so it has to exist before either of
        // them.
        var view = ConversationScreen.Build(root.Put<Canvas>("Conversation", canvas => canvas.Order = ConversationOrder).Object);
        root.Add<QuestAlertUI>(alerts => alerts.view = view);
        root.Add<Callers>();
        root.Add<QuestDialogueUI>(offers => offers.view = view);
        root.Add<DiaryController>(diary => diary.diaryChapterList = DiaryPage.Chapters());
        root.Add<RequestedItemsKeeper>();
        root.Put<Canvas>("WorldTexts", canvas => canvas.Order = -2).Object.Add<GivesWayToWindows>()
            .Object.Add<WorldSpaceNotifications>(texts => texts.NotificationPreferences =
        [
            new(NotificationType.Damage, Palette.Bone, 1), new(NotificationType.Heal, Palette.Good, 1),
            new(NotificationType.Text, Palette.Bone, 1.5f),
        ]);
        JournalScreen.Build(root.Put<Canvas>("Journal", canvas => canvas.Order = JournalOrder).Object);
        // New windows and controllers belong above this line, or they would join a root that is
        // already running.
        root.SetActive(true);
    }

    /// <summary>
    /// Wrapped text begins at the top left, a single line halfway up the left side. A caller that
    /// wants another side sets Alignment afterwards.
    /// </summary>
    public static Label Text(this Component parent, string name, TextStyle style, SKColor color, string? term = null, bool wraps = false) =>
        parent.PutLabel(name, style, color, wraps ? Side.TopLeft : Side.Left, term, label => label.Wraps = wraps);

    /// <param name="color">None for the picture of an item.</param>
    public static Picture Icon(this Component parent, string name, string? image, SKColor? color = null) => parent.Put<Picture>(name, picture =>
    {
        // The image may be null, to be set later. The style hangs on the colour alone: null gives
        // Item, any colour Plain, so leaving the colour out for a sign changes how it is drawn.
        picture.Image = image;
        picture.Color = color;
        picture.Style = color == null ? PictureStyle.Item : PictureStyle.Plain;
        picture.TakesPointer = false;
    });

    /// <summary>Stacks the holder's children one below the other, each as high as it needs.</summary>
    public static Column Stack(this SceneObject holder, float spacing, Edges padding = default) => holder.Add<Column>(column =>
    {
        column.Spacing = spacing;
        column.Padding = padding;
        column.StretchesHeight = false;
    });

    public static ScrollView ScrolledStack(this Component parent, string name, float spacing)
    {
        var view = parent.Put<ScrollView>(name);
        // The stack belongs on the content, which is what scrolls, not on the view. Its rows keep
        // 16 clear on the right.
        view.Content.Object.Stack(spacing, new(0, 0, 16, 0));
        view.Viewport.FadesAtEnds = true;
        return view;
    }

    /// <summary>
    /// The list stacks its own children and can itself be a row in another stack, as Contents and
    /// Talk are on the tasks page.
    /// </summary>
    public static QuestContentList ContentList(this Component parent, string name) =>
        new SceneObject(name, parent.Object).Area().Object.Stack(10).Object.Add<QuestContentList>();
}
