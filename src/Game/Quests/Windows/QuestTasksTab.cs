/*
 * Draws the journal's quest list and the page beside it. Repaint rebuilds the lines from the
 * quests, then ends in Select for a quest or ShowAhead for the main quest to come, and both fill
 * the same page. Quest messages only set a flag, which LateFrame turns into one Repaint. To open
 * on a certain quest, callers name it through SetFirstSelectedQuest before the drawing, since
 * Repaint uses that wish once and drops it. Abandoning goes through a popup that changes the
 * quest's state itself.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Somebody whose orders are quests. He lays out what he wants with <see cref="QuestItemsJournalController.DisplayQuestItems"/>.</summary>
public interface IShowsQuestItems
{
    void ShowQuestItemsInJournal(string questID);
}

/// <summary>The journal's list of unfinished quests, and the details of the one that is selected.</summary>
public sealed class QuestTasksTab : Component, IQuestListener
{
    private readonly List<QuestNameButton> buttons = [];
    private readonly HashSet<string> foldedGroups = [];
    private Quest? firstQuest;
    /// <summary>
    /// Repaint destroys the button but leaves this reference, so it is read through OrNone.
    /// </summary>
    private Button? aheadButton;
    private bool needsRepaint;

    public ScrollView list = null!, details = null!;
    public Label title = null!;
    public SceneObject emptyNotice = null!;
    public QuestContentList contents = null!, talk = null!;
    public QuestItemsJournalController questItems = null!;
    public Button abandonButton = null!;
    public ButtonSkipQuest SkipQuestBtn = null!;
    public ToRobberyLeftPanel toRobberyLeftPanel = null!;
    public List<QuestLabel> questLabelsList = [];

    /// <summary>Title and whereabouts of the main quest that comes next, while none is active.</summary>
    public Func<(string Title, string Where)?>? Ahead;

    /// <summary>What that one will be about.</summary>
    public Func<string?>? AboutAhead;

    public Quest? Selected { get; private set; }

    /// <summary>The page tells of the main quest that comes next.</summary>
    public bool IsAhead { get; private set; }

    /// <summary>
    /// Null while the page tells of the next main quest: Selected is null then, and no line has a
    /// null quest.
    /// </summary>
    public Control? FirstControl => buttons.Find(line => line.Quest == Selected)?.button;

    /// <summary>The quest to select when the list is next drawn.</summary>
    public void SetFirstSelectedQuest(Quest? quest) => firstQuest = quest;

    public void Repaint()
    {
        // Comes before the quests are read, so that those whose time is up are drawn in their new
        // state. The flag is cleared after it, as this drawing covers such changes.
        MiniQuestsController.Instance?.CheckScenesActivity();
        needsRepaint = false;
        buttons.Clear();
        list.Content.Object.DestroyChildren();
        List<Quest> listed = [.. QuestJournal.Instance?.Quests.Where(IsListed) ?? []];
        var ahead = Ahead?.Invoke();
        if (ahead is { } next) AddAhead(next.Title, next.Where);
        // False sorts before true, so quests without a group come last; the named groups keep the
        // order in which they first appear.
        foreach (var group in listed.GroupBy(quest => quest.Group).OrderBy(group => group.Key.Length == 0))
        {
            if (group.Key.Length > 0) AddGroup(group.Key);
            // A folded group still opens for the quest that is to be selected, which would
            // otherwise have no line to mark. It stays in the set and folds again on a later
            // drawing without such a wish.
            if (foldedGroups.Contains(group.Key) && !group.Contains(firstQuest)) continue;
            foreach (var quest in group) AddQuest(quest);
        }

        foreach (string lapsed in LapsedTasks.Titles) AddLapsed(lapsed);
        emptyNotice.SetActive(listed.Count == 0 && ahead == null);
        // A wished quest that is no longer listed gives null. Then the next main quest, if there
        // is one, is shown when its page was open or nothing is listed; otherwise the top line is
        // taken. With three quests, no wish and IsAhead false, that is the first one drawn.
        // IsAhead has to be read before Select, which resets it.
        var wanted = listed.Find(quest => quest == firstQuest);
        if (wanted == null && (IsAhead || listed.Count == 0) && ahead is { } first) ShowAhead(first.Title, first.Where);
        else Select(wanted ?? buttons.FirstOrDefault()?.Quest);
        firstQuest = null;
        list.Content.Object.Need<LayoutGroup>().Refresh();
        if (FirstControl is { } chosen) list.Show(chosen.Area);
    }

    public void Select(Quest? quest)
    {
        Selected = quest;
        IsAhead = false;
        aheadButton.OrNone()?.IsSelected = false;
        foreach (var line in buttons) line.button.IsSelected = line.Quest == quest;
        title.Text = quest?.Title ?? "";
        contents.Clear();
        talk.Clear();
        questItems.Object.DestroyChildren();
        // Hidden too while the date kept under AbandonTag still lies ahead.
        abandonButton.Object.SetActive(quest is { State: QuestState.Active, IsAbandonable: true }
            && !(quest.GetDate(QuestJournal.AbandonTag) > TrustedClock.UtcNow));
        SkipQuestBtn.ShowFor(quest);
        toRobberyLeftPanel.ShowFor(quest);
        details.ScrollPosition = 1;
        if (quest == null) return;

        var entries = quest.GetContents(QuestContentCategory.Journal);
        QuestUtilities.UpdateTagItemInventoryFromContents(quest, entries);
        contents.AddPlace(quest);
        contents.AddTime(quest);
        contents.Add(entries.Where(entry => entry is not HeadingContent heading || heading.Text != quest.Title));
        foreach (var owner in World.FindAll<IShowsQuestItems>()) owner.ShowQuestItemsInJournal(quest.Id);
        if (QuestAlertUI.Instance?.HasYetToTell(quest) != true) talk.AddTalk(quest); // or he would soon be stopped for words that he has just read
    }

    /// <summary>Asks first.</summary>
    public void Abandon()
    {
        if (Selected is { } quest) OfferController.Open(AbandonQuestPopup.Template)?.Need<AbandonQuestPopup>().quest = quest;
    }

    /// <summary>
    /// Several messages in a frame cost one drawing, and no line is destroyed in the midst of the
    /// code that sent them.
    /// </summary>
    void IQuestListener.Heard(QuestMessage message) => needsRepaint = true;

    protected override void SwitchedOn()
    {
        firstQuest ??= Nearest();
        IsAhead = firstQuest == null; // rather than any errand elsewhere
        Repaint();
        foreach (string group in TrackQuestHUDController.Glows) TrackQuestHUDController.Instance?.HideGlow(group); // the list has them all
        // Listening ends in SwitchedOff; what changes while the tab is off is caught by the
        // Repaint above at the next opening.
        QuestBus.Listen(this, QuestMessages.StateChanged);
        QuestBus.Listen(this, QuestMessages.Deleted);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void LateFrame()
    {
        if (!needsRepaint || Controls.PointerIsHeld) return; // a line that is being clicked stays until then
        // Keeps the selection over the redraw, unless another quest has been asked for.
        firstQuest ??= Selected;
        Repaint();
    }

    /// <summary>The story, or else what is to be done in this place.</summary>
    private static Quest? Nearest() =>
        QuestJournal.Instance is { } journal ? journal.StoryTask ?? journal.ActiveQuests.FirstOrDefault(QuestUtilities.HasStepHere) : null;

    /// <summary>
    /// Abandoned quests stay listed, and their captions tell their state.
    /// </summary>
    private static bool IsListed(Quest quest) => quest.State is not (QuestState.WaitingToStart or QuestState.Successful);

    private void AddAhead(string name, string where) => list.Content.Put<Button>("Ahead", button =>
    {
        button.Kind = ButtonKind.Row;
        button.Text = name;
        button.Icon = QuestUtilities.MainIcon;
        aheadButton = button;
        button.Clicked = () => ShowAhead(name, where);
    });

    private void ShowAhead(string name, string where)
    {
        // Has to come first: it empties the page and resets IsAhead, which is set again below.
        Select(null);
        IsAhead = true;
        aheadButton.OrNone()?.IsSelected = true;
        title.Text = name;
        if (AboutAhead?.Invoke() is { } about) contents.AddBody(about);
        contents.AddBody(where);
    }

    private void AddGroup(string name) => list.Content.Put<Button>("Group_" + name, button =>
    {
        button.Kind = ButtonKind.Row;
        button.Text = name;
        button.Icon = foldedGroups.Contains(name) ? "right" : "down";
        button.Clicked = () =>
        {
            // Remove returns false for an open group, which is then folded; the next click finds
            // it in the set and opens it.
            if (!foldedGroups.Remove(name)) foldedGroups.Add(name);
            Repaint();
        };
    });

    /// <summary>So that nobody looks for it. There is nothing to choose in it.</summary>
    private void AddLapsed(string name)
    {
        var line = new SceneObject("Lapsed", list.Content.Object).Area();
        line.Preferred = new(-1, 44);
        line.Object.Put<Label>("Caption", label =>
        {
            label.Text = Translations.Fill(Translations.Format("Journal/TimeIsUp"), ("title", name));
            label.Style = TextStyle.Caption;
            label.Color = Palette.Ash;
            label.Smallest = 13;
        }).Area.Fill(left: 50, right: 10);
    }

    private void AddQuest(Quest quest)
    {
        var line = Catalogue.Make(QuestNameButton.Template, list.Content.Object)!.Need<QuestNameButton>();
        line.Object.Name = "QuestName_" + quest.Id;
        line.Assign(quest, questLabelsList);
        line.button.Clicked = () => Select(quest);
        buttons.Add(line);
    }
}

public sealed class AbandonQuestPopup : BasePopup
{
    public const string Template = "UI/Quests/Abandon";

    public Quest? quest;

    public void Confirm()
    {
        // Checked again, as the quest may have run out while the popup was open, and its outcome
        // must not be overwritten.
        if (IsOpen && quest is { State: QuestState.Active }) quest.SetState(QuestState.Abandoned);
        OnClose();
    }
}
