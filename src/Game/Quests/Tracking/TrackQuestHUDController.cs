using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>The quests that the HUD showed last, and the groups that have had a new one since the player looked.</summary>
public sealed class TrackQuestSaveData
{
    public string mainQuestIDsav = "";
    public string[] eventQuestsListSav = [], sideQuestsListSav = [];
    public string callboardQuestIDsav = "";
    public bool mainQuestUpdated, eventQuestUpdated, sideQuestsListUpdated, callboardQuestsListUpdated;
}

/// <summary>Shows every active quest beside the game picture, in four groups by label.</summary>
public sealed class TrackQuestHUDController : Component, IQuestListener
{
    public const string _keySave = "TrackQuestSave";

    /// <summary>After a fight the cards take so long to be seen.</summary>
    private const float SecondsToSettle = 0.3f;

    /// <summary>So long, with nothing over the game picture, other news waits for that of a task that is done.</summary>
    private const float SecondsOfNews = 12;

    /// <summary>Only who stands still reads what he has missed.</summary>
    private const float SecondsOfRest = 0.8f;

    /// <summary>The groups that glow when something new is in them, as <see cref="HideGlow"/> names them.</summary>
    public static readonly string[] Glows = ["mainQuest", "eventQuest", "sideQuests"];

    private static readonly string[] timed = ["Event", "Adventurer"];
    private static readonly InstanceHolder<TrackQuestHUDController> only = new();
    private static readonly PerRun<object?> ledTo = new(() => null);
    private static readonly PerRun<string?> followed = new(() => null);
    private static readonly PerRun<bool> isAnywhere = new(() => false);

    /// <summary>Quests that have been done, and what was given for them, until the player has an eye for them, here or in the next place.</summary>
    private static readonly PerRun<Queue<(Quest Quest, List<ItemFace> Got)>> done = new(() => new());

    /// <summary>The quests that have been among those beside the game picture. Nobody is told that one is done of which he has never heard.</summary>
    private static readonly PerRun<HashSet<string>> everShown = new(() => []);

    private readonly DoneSteps doneSteps = new();

    private TrackQuestSaveData _saveData = new();
    private bool needRefresh;

    /// <summary>The one sound for all that has changed in this frame.</summary>
    private string? news;

    private float doneFor;

    /// <summary>What there is to say of a task whose time has run out, until then.</summary>
    private string? lapsed;
    private bool mayHaveLapsed;

    private readonly Func<string, bool> isSeen;

    public TrackQuestPanel mainTrackQuestPanel = null!, callboardTrackQuestPanel = null!;
    public TrackQuestDynamicContent eventTrackQuestPanel = null!, sideTrackQuestPanel = null!;
    public SceneObject mainQuestGlow = null!, eventQuestGlow = null!, sideQuestsGlow = null!;

    public TrackQuestHUDController() => isSeen = quest => !IsBehind(quest);

    public static TrackQuestHUDController? Instance => only.Value;

    /// <summary>Whether a quest has been done, and the player is about to hear of it. Right after a fight that takes a while.</summary>
    public static bool HasToTell => Instance is { doneFor: < SecondsOfNews } && done.Value.Count > 0 && !FightWatch.IsOn;

    /// <summary>The quests are about to come back after a fight, so nothing else should take their room.</summary>
    public static bool IsUnfolding => FightWatch.SecondsOfCalm < SecondsToSettle;

    /// <summary>Nobody speaks, nothing else is being read, the hero has his hands free, and no enemy is there or near.</summary>
    public bool HasAnEyeForIt => IsAtLeisure && QuestAlertUI.Instance is not { alertMessagesList.Count: > 0 };

    private static bool IsAtLeisure => !FightWatch.IsOn && !QuestWindows.IsAnyVisible && !DiaryPopUp.HasToWait
        && PlayerMainCharacterController.Instance is not { IsOccupied: true } && !Attention.IsThreatened;

    /// <summary>The objective to which the arrow leads. Of several that are open, the player reads that one first.</summary>
    public static object? LedTo
    {
        get => ledTo.Value;
        set
        {
            if (ReferenceEquals(value, ledTo.Value)) return;
            ledTo.Value = value;
            if (Instance is { } shown) shown.needRefresh = true;
        }
    }

    /// <summary>The quest that has the arrow. Of its group, its card is the one that is seen.</summary>
    public static string? Followed
    {
        get => followed.Value;
        set
        {
            if (value == followed.Value) return;
            followed.Value = value;
            if (Instance is { } shown) shown.needRefresh = true;
        }
    }

    /// <summary>What the followed quest asks for can be done wherever the hero stands, so no arrow leads there.</summary>
    public static bool IsAnywhere
    {
        get => isAnywhere.Value;
        set
        {
            if (value == isAnywhere.Value) return;
            isAnywhere.Value = value;
            if (Instance is { } shown) shown.needRefresh = true;
        }
    }

    /// <summary>The quest's texts for the HUD. Those of steps that can be done in this place come last, and behind them the one that the arrow leads to.</summary>
    public static List<BodyContent> GetTasks(Quest quest)
    {
        var next = QuestUtilities.NextSteps(quest);
        return [.. quest.GetContents(QuestContentCategory.HUD).OfType<BodyContent>().OrderBy(text => text.Node is { } step && next.Contains(step))
            .ThenBy(static text => LedTo != null && ReferenceEquals(text.Node?.Objective, LedTo))];
    }

    /// <summary>What the quest asks for now, in a sentence and without counts; none while it only waits.</summary>
    public static string? GetNextTask(Quest quest) => GetTasks(quest).LastOrDefault()?.Text.Split('\n')[0];

    /// <summary>The last text of the quest for the HUD, or else for the journal, or else its title.</summary>
    public static string GetDescription(Quest quest)
    {
        var hud = GetTasks(quest);
        var journal = quest.GetContents(QuestContentCategory.Journal);
        QuestUtilities.UpdateTagItemInventoryFromContents(quest, hud.Concat(journal));
        return (hud.LastOrDefault() ?? journal.OfType<BodyContent>().LastOrDefault())?.Text
            ?? (quest.Title.Length > 0 ? $"<size=12><color=#62C6DCFF>{quest.Title}</color></size>\n" : "");
    }

    public static void ShowQuestsJournal(string questID) => QuestJournalUI.Instance?.ShowQuest(QuestJournal.Instance?.FindQuest(questID));

    /// <summary>The bag holds more or less than it did, also while it is open.</summary>
    public void CountAnew() => needRefresh = true;

    public void Refresh()
    {
        if (QuestJournal.Instance is not { BeforeOnDestroy: false } journal) return;
        List<Quest> shown = [.. journal.Quests.Where(quest => quest.State == QuestState.Active || IsJustDone(quest))];
        everShown.Value.UnionWith(shown.Select(static quest => quest.Id));
        foreach (var quest in shown) doneSteps.Show(quest);
        var main = FirstWith("Main");
        var callboard = FirstWith("Callboard");
        var events = With(timed);
        var sides = With("Side", "LocationQuest");

        _saveData.mainQuestUpdated |= Replaces(main, ref _saveData.mainQuestIDsav);
        _saveData.callboardQuestsListUpdated |= Replaces(callboard, ref _saveData.callboardQuestIDsav);
        _saveData.eventQuestUpdated |= AddsTo(events, ref _saveData.eventQuestsListSav);
        _saveData.sideQuestsListUpdated |= AddsTo(sides, ref _saveData.sideQuestsListSav);

        mainTrackQuestPanel.RefreshTrackQuestPanel(main, onTimer: false);
        eventTrackQuestPanel.RefreshTrackQuestScrollSnap(events, onTimer: true);
        sideTrackQuestPanel.RefreshTrackQuestScrollSnap(sides, onTimer: false);
        callboardTrackQuestPanel.RefreshTrackQuestPanel(callboard, onTimer: false);
        UpdateGlow();

        // What can be done here comes first, then what runs out first, and what is done takes no other's place.
        List<Quest> With(params string[] labels) =>
            [.. shown.Where(quest => quest.Labels.Exists(labels.Contains)).OrderBy(IsJustDone).ThenBy(TrackQuestDynamicContent.LeadsElsewhere).ThenBy(SecondsLeft)];

        Quest? FirstWith(string label)
        {
            var quests = With(label);
            return quests.Find(static quest => quest.Id == Followed) ?? quests.FirstOrDefault();
        }
    }

    private static double SecondsLeft(Quest quest) => MiniQuestsController.Instance?.GetTimeLeft(quest.Id) is { } left and > 0 ? left : double.PositiveInfinity;

    /// <summary>What has just been done for that quest, with its tick; none when that has been read.</summary>
    public string? GetDoneStep(string questID) => doneSteps.Of(questID);

    /// <summary>What has been done a moment ago, with its tick: in a fight, which folds the cards, too.</summary>
    public string? JustDone => doneSteps.JustNow;

    /// <summary>The last step of a quest has its tick too.</summary>
    private bool IsJustDone(Quest quest) => quest.State == QuestState.Successful && doneSteps.Of(quest.Id) != null;

    /// <summary>Whether the quest's card is behind that of another one.</summary>
    public bool IsBehind(string quest) => eventTrackQuestPanel.HasBehind(quest) || sideTrackQuestPanel.HasBehind(quest);

    /// <summary>Whether the quest's card is in view and says how much time is left.</summary>
    public bool IsClockInView(Quest quest) => quest.Labels.Exists(timed.Contains) && eventTrackQuestPanel.Shown == quest.Id;

    public void HideGlow(string typeGlow)
    {
        if (typeGlow == "mainQuest") _saveData.mainQuestUpdated = false;
        if (typeGlow == "eventQuest") _saveData.eventQuestUpdated = false;
        if (typeGlow is "sideQuests" or "callboardQuests") _saveData.sideQuestsListUpdated = false;
        UpdateGlow();
    }

    public void UpdateGlow()
    {
        mainQuestGlow.SetActive(_saveData.mainQuestUpdated);
        eventQuestGlow.SetActive(_saveData.eventQuestUpdated);
        sideQuestsGlow.SetActive(_saveData.sideQuestsListUpdated);
    }

    void IQuestListener.Heard(QuestMessage message)
    {
        needRefresh = mayHaveLapsed = true;
        if (message is not { Name: QuestMessages.StateChanged, Sender: Quest { Title.Length: > 0 }, Values: [var node, string state] }) return;
        var quest = (Quest)message.Sender;
        if (node is null && state == nameof(QuestState.Successful) && everShown.Value.Contains(quest.Id))
        {
            news = "quest-done";
            if (!QuestDataHelper.EndsChapter(message.Parameter))
            {
                done.Value.Enqueue((quest, GivenFor(quest)));
                doneFor = 0;
            }
        }
        if (node is not string step || state != nameof(QuestNodeState.True)) return;
        news ??= "quest-step";
        doneSteps.Add(quest, step);
    }

    /// <summary>It also hears of what is done while a film hides the HUD.</summary>
    protected override void Created()
    {
        QuestBus.Listen(this, QuestMessages.StateChanged);
        QuestBus.Listen(this, QuestMessages.Deleted);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    protected override void SwitchedOn()
    {
        only.Value = this;
        _saveData = StoredRecord.Read(_keySave, JsonHelper.ReadRecord<TrackQuestSaveData>) ?? new();
        needRefresh = mayHaveLapsed = true;
    }

    protected override void LateFrame()
    {
        if (news != null) AudioManager.AudioPlayOneShot(Audio.Info(news));
        news = null;
        bool isFight = FightWatch.IsOn;
        if (!isFight && !QuestWindows.IsAnyVisible) doneFor += GameTime.Delta;
        if (mayHaveLapsed) lapsed = LapsedTasks.Untold;
        mayHaveLapsed = false;
        TellWhatBecameOfIt();
        bool areCardsSeen = !isFight && mainTrackQuestPanel.Object.Parent!.IsActive && !QuestWindows.IsAnyVisible;
        needRefresh |= areCardsSeen && doneSteps.Read(GameTime.RealDelta, isSeen);
        if (!needRefresh || !mainTrackQuestPanel.Object.Parent!.IsActive || QuestAlertUI.Instance is { HasAnAnswer: true } or { HasNews: true }) return; // the talk comes first
        needRefresh = false;
        Refresh();
    }

    protected override void Quitting() => Save();

    /// <summary>What its sheet in the journal shows as its reward, but for the experience, which is told by itself.</summary>
    private static List<ItemFace> GivenFor(Quest quest) =>
        [.. quest.GetContents(QuestContentCategory.Journal).SkipWhile(static part => part is not HeadingContent { Term: "Quest/Reward" }).OfType<IconContent>()
            .Where(static icon => icon.Term != "Quest/Experience").Select(static icon => new ItemFace(icon.Picture ?? "", icon.Text, Count: icon.Count))];

    /// <summary>The end of a task only waits for the words on it: whoever else has something to say speaks after that.</summary>
    private void TellWhatBecameOfIt()
    {
        if (done.Value.TryPeek(out var task))
        {
            if (!IsAtLeisure || QuestAlertUI.Instance?.IsAboutToTellOf(task.Quest.Id) == true) return;
            done.Value.Dequeue();
            Catalogue.Make(DiaryPopUp.Template)?.Need<DiaryPopUp>().ShowTask(task.Quest.Title, task.Got);
            return;
        }
        if (lapsed == null || !HasAnEyeForIt) return;
        if (QuestAlertUI.Instance is { Attention.SecondsAtRest: < SecondsOfRest } || Status.Instance is not { IsSayingNothing: true } hud) return;
        hud.AddQuestMessage(lapsed);
        LapsedTasks.Tell();
        lapsed = null;
        mayHaveLapsed = true; // another one
    }

    protected override void SwitchedOff() => Save();

    private void Save() => PlayerPrefsExtend.SetString(_keySave, JsonHelper.WriteRecord(_saveData));

    /// <summary>The first quest ever shown replaces none.</summary>
    private static bool Replaces(Quest? quest, ref string shown)
    {
        bool replaces = quest != null && !string.IsNullOrEmpty(shown) && quest.Id != shown;
        shown = quest?.Id ?? shown;
        return replaces;
    }

    private static bool AddsTo(List<Quest> quests, ref string[] shown)
    {
        var before = shown ?? [];
        shown = [.. quests.Select(quest => quest.Id)];
        return shown.Except(before).Any();
    }
}
