namespace Tavrel.Game.Quests;

/// <summary>
/// One quest on the HUD: its title, what to do now and, if that is elsewhere, where. Its counts stay current; a double click opens the journal at it.
/// </summary>
public sealed class TrackQuestPanel : Component, IQuestListener
{
    /// <summary>Two of what is to be done, and its place.</summary>
    private const int UsualLines = 3;
    private const float Padding = 28;

    private static readonly string[] itemMessages = ["GetResource", "SaveInventory", "Craft"];

    private Quest? quest;
    private bool needRefresh, isTimed;

    /// <summary>Only its title is there, and what has been done for it.</summary>
    private bool isOver;

    public Label TitleText = null!, DoneText = null!, DescriptionText = null!, OthersText = null!, PlaceText = null!;
    public QuestCountdown countdown = null!;

    /// <summary>The card's words have changed by themselves, and may need more room.</summary>
    public Action? Changed;

    public string questID => quest?.Id ?? "";

    /// <summary>What was to be done when it was last given its quest.</summary>
    public string Steps { get; private set; } = "";

    /// <summary>
    /// What else can be done for it here, in any order. What leads elsewhere is only named when nothing can. Of several, the card says how many: the journal
    /// has them.
    /// </summary>
    public static string OthersOf(Quest quest)
    {
        var elsewhere = QuestUtilities.OpenSteps(quest).Except(QuestUtilities.NextSteps(quest)).ToList();
        var tasks = TrackQuestHUDController.GetTasks(quest);
        var others = tasks.SkipLast(1).Where(task => task.Node is not { } step || !elsewhere.Contains(step)).ToList();
        return others switch
        {
            [] => "",
            [var other] => Translations.Fill(Translations.Format(IsInPlaceOf(other, tasks[^1]) ? "Quest/OrElse" : "Quest/Also"), ("task", other.Text.Split('\n')[0])),
            _ => Translations.Fill(Translations.Format("Quest/AlsoSeveral"), ("count", $"{others.Count}")),
        };
    }

    private static bool IsInPlaceOf(BodyContent task, BodyContent other) =>
        (task.Node, other.Node) is ({ } step, { } instead) && step.Excludes.Contains(instead.Id);

    /// <summary>Where that is to be done.</summary>
    public static string? PlaceOf(Quest quest) => QuestUtilities.GetPlaceNames(QuestUtilities.NextSteps(quest));

    /// <param name="quest">None hides the panel.</param>
    public void RefreshTrackQuestPanel(Quest? quest, bool onTimer)
    {
        QuestBus.Leave(this);
        this.quest = quest;
        Steps = quest == null ? "" : QuestUtilities.ActiveSteps(quest);
        Object.SetActive(quest != null);
        if (quest == null) return;
        QuestBus.Listen(this, QuestMessages.CounterChanged, quest.Id);
        foreach (string message in itemMessages) QuestBus.Listen(this, message);
        isTimed = onTimer;
        StartTimer();
        Refresh();
    }

    public void Refresh()
    {
        if (quest == null) return;

        string? done = TrackQuestHUDController.Instance?.GetDoneStep(quest.Id);
        DoneText.Text = done ?? "";
        DoneText.Object.SetActive(done != null);
        isOver = quest.State != QuestState.Active;
        TitleText.Text = quest.Title;
        string task = isOver ? "" : TrackQuestHUDController.GetDescription(quest), first = task.Split('\n')[0];
        Put(task, DescriptionText);
        string others = isOver ? "" : OthersOf(quest);
        Put(others, OthersText);
        string? place = PlaceOf(quest);
        bool isHere = place != null && !TrackQuestDynamicContent.LeadsElsewhere(quest); // that needn't be said
        bool isNamed = others.Length > 0 && place?.Split(", ").All((first + others).Contains) == true;
        PlaceText.Text = isOver || isHere || isNamed ? "" : place ?? QuestUtilities.GetPlaceAhead(QuestUtilities.NextSteps(quest)) ?? "";
        if (!isOver && TrackQuestHUDController.IsAnywhere && quest.Id == TrackQuestHUDController.Followed) PlaceText.Text = Translations.Format("Quest/Anywhere");
        PlaceText.Object.Parent!.SetActive(PlaceText.Text.Length > 0);

        void Put(string words, Label into)
        {
            into.Text = words;
            into.MaxLines = 2 * (words.TrimEnd().Count('\n') + 1); // a count may tell where the rest lies
            into.Object.SetActive(words.Length > 0);
        }
    }

    /// <summary>The lines below its title by which it is longer than usual, or shorter.</summary>
    public int LinesBeyond(float width)
    {
        int task = isOver ? 0 : Math.Max(1, LinesOf(DescriptionText)) + LinesOf(OthersText);
        int place = PlaceText.Text.Length > 0 ? 1 : 0;
        return LinesOf(DoneText) + task + place - UsualLines;

        int LinesOf(Label label) => label.Text.Length == 0 ? 0
            : InterfaceAssets.Typesetter.Set(label.Text, label.Style, width - Padding, label.MaxLines > 0 ? label.MaxLines : int.MaxValue).Lines.Length;
    }

    public void OnDoubleClick()
    {
        if (quest != null) TrackQuestHUDController.ShowQuestsJournal(quest.Id);
    }

    void IQuestListener.Heard(QuestMessage message) => needRefresh = true;

    /// <summary>While the cards are folded, the time goes on.</summary>
    protected override void SwitchedOn() => StartTimer();

    protected override void LateFrame()
    {
        if (!needRefresh) return;
        needRefresh = false;
        Refresh();
        Changed?.Invoke();
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private void StartTimer()
    {
        if (quest != null && isTimed) countdown.Follow(quest, isCalm: QuestUtilities.IsOnTheOtherIsland(quest));
        else if (quest != null) countdown.StartTimer(0);
    }
}

/// <summary>The quests of one group on the HUD, a page each.</summary>
public sealed class TrackQuestDynamicContent : Component
{
    /// <summary>The key of a template with a <see cref="TrackQuestPanel"/>.</summary>
    public string panelPrefab = "";
    public PageView scrollSnap = null!;

    /// <summary>The height of a page.</summary>
    public float pageHeight;

    /// <summary>The height of each extra line on it.</summary>
    public float lineHeight;

    /// <summary>Room for the dots on each of several pages, below its words.</summary>
    public float dotsHeight;

    /// <summary>The quest whose page is in view.</summary>
    public string? Shown => scrollSnap.Count > 0 ? scrollSnap[scrollSnap.Selected].Need<TrackQuestPanel>().questID : null;

    /// <summary>Whether the card shows a step that has just been done, with a tick that the player has yet to see.</summary>
    public bool HasNews => Shown is { } quest && TrackQuestHUDController.Instance?.GetDoneStep(quest) != null;

    /// <summary>The quest has a page, and another is in view.</summary>
    public bool HasBehind(string quest)
    {
        if (!IsActive) return false; // it has never shown a page
        for (int i = 0; i < scrollSnap.Count; i++)
            if (i != scrollSnap.Selected && scrollSnap[i].Need<TrackQuestPanel>().questID == quest) return true;
        return false;
    }

    /// <summary>
    /// Brings the quest into view that has just begun or moved on. Otherwise the page stays, at first on a quest with a step in this place. A
    /// quest that leads elsewhere waits until the tick of one here has been read. Without quests all is hidden.
    /// </summary>
    public void RefreshTrackQuestScrollSnap(List<Quest> questList, bool onTimer)
    {
        Object.SetActive(true);
        (string Quest, string Steps)[] before =
            [.. Enumerable.Range(0, scrollSnap.Count).Select(index => scrollSnap[index].Need<TrackQuestPanel>()).Select(page => (page.questID, page.Steps))];
        string shown = before.ElementAtOrDefault(scrollSnap.Selected).Quest ?? "";
        while (scrollSnap.Count > questList.Count) scrollSnap.Remove(0);
        while (scrollSnap.Count < questList.Count) scrollSnap.Add(Catalogue.Template(panelPrefab)!);
        foreach (var (index, quest) in questList.Index())
        {
            var page = scrollSnap[index].Need<TrackQuestPanel>();
            page.RefreshTrackQuestPanel(quest, onTimer);
            page.Changed = FitToPage;
        }
        int news = before.Length > 0 ? questList.FindIndex(quest => !before.Contains((quest.Id, QuestUtilities.ActiveSteps(quest)))) : -1;
        int last = questList.FindIndex(quest => quest.Id == shown);
        int here = questList.FindIndex(QuestUtilities.HasStepHere);
        int done = questList.FindIndex(static quest => TrackQuestHUDController.Instance?.GetDoneStep(quest.Id) != null);
        if (done >= 0) scrollSnap.Selected = done;
        else if (news >= 0 && (here < 0 || !LeadsElsewhere(questList[news]))) scrollSnap.Selected = news;
        else if (last >= 0 && (here < 0 || !LeadsElsewhere(questList[last]))) scrollSnap.Selected = last;
        else scrollSnap.Selected = here;
        scrollSnap.Pagination.SetActive(questList.Count > 1);
        Object.SetActive(questList.Count > 0);
        scrollSnap.Turned = _ => FitToPage();
        FitToPage();
    }

    /// <summary>Nothing of it can be done in this place.</summary>
    public static bool LeadsElsewhere(Quest quest) =>
        QuestUtilities.OpenSteps(quest) is { Count: > 0 } steps && !steps.Exists(QuestUtilities.IsForHere);

    /// <summary>A short objective leaves no empty lines over the world.</summary>
    private void FitToPage()
    {
        if (scrollSnap.Count == 0) return;
        float width = scrollSnap.Area.Width;
        float height = pageHeight + lineHeight * scrollSnap[scrollSnap.Selected].Need<TrackQuestPanel>().LinesBeyond(width);
        if (scrollSnap.Count > 1) height += dotsHeight;
        scrollSnap.Area.At(0, 0, width, height);
        this.Area.Preferred = new(-1, height);
    }
}
