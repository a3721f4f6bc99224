/*
 * Runs the timed requests of the alchemist and the medic, from drawing a list of items to closing
 * it and waiting for the next. The state, start time, request and exchange count are those of the
 * current character, so a method sets character before it touches them, and puts the former one
 * back where an open window may depend on it. A request goes from TimeToStart to Active in
 * StartSupplyQuest, and to InActive in CompleteRequest. CheckSupplyQuestTimeLeft closes what has
 * run out and keeps the journal's countdown.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>A request lasts two hours, and the next is due four hours after its end.</summary>
public sealed partial class AlchimistQuestController : ISupplyRequests, ISupplyQuests, IShowsQuestItems
{
    public const string TimeLimitCounter = "TimeLimit", ItemsTag = "{questItems}";

    /// <summary>
    /// The wait is counted from the start of a request: 21600 seconds are its two hours and the
    /// four after them.
    /// </summary>
    private const int FirstLevel = 12, SecondsToNextRequest = 21600, DaysUntilMissed = 5;

    /// <summary>
    /// Once this is true, a missed visit brings a new request instead of the reminder.
    /// </summary>
    private bool isVizitShown;

    /// <summary>When a scene has loaded: starts the search, a reminder or the alchemist's next request, whichever is due.</summary>
    public void TimeToStartQuests()
    {
        if (GameManager.Instance is not { LVL: >= FirstLevel } || !QuestUtilities.IsQuestSuccessful(nameof(QuestID.BadSignal1Isle))) return;
        character = TypeCharacter.Alchemist;
        // The character has to be set first, since both the state read and the one written are
        // his. A wait that is over turns InActive into TimeToStart here.
        var state = SupplyQuestState = GetSupplyQuestState();
        if (saved.alchemistFindQuestState == FindAlchemistQuestState.Active || state == SupplyQuestState.Active) return;
        if (saved.alchemistFindQuestState != FindAlchemistQuestState.Done)
        {
            StartFindAlchemistQuest();
            return;
        }

        bool isMissed = DayPassedFromLastVizit > DaysUntilMissed;
        if (state == SupplyQuestState.None) return;
        // After the reminder has been shown, a missed visit starts a request even if the wait
        // since the last one isn't over.
        if (isMissed && !isVizitShown)
        {
            RemindOfVisit();
            GameAnaliticsManager.Instance?.EnyCustomEvent("Alchemist_NotVisited_6_Day");
        }
        else if (isMissed || state == SupplyQuestState.TimeToStart) StartSupplyQuest(TypeCharacter.Alchemist, broadcastAlert: true);
    }

    public void StartSupplyQuest(TypeCharacter who, bool broadcastAlert)
    {
        character = who;
        if (IsAlchemist)
        {
            // Whoever gets a request from the alchemist no longer has to look for him. The search
            // is dropped without CompleteFindQuest, so neither its alert nor its report is sent.
            DeleteTheQuest(alchemistFindQuest);
            saved.alchemistFindQuestState = FindAlchemistQuestState.Done;
        }

        // A list that is still open is kept, and only its time starts again.
        if (Request.Count == 0) QuestItemsGenerate();
        QuestStartTime = TimeNow;
        SupplyQuestState = SupplyQuestState.Active;
        Save();
        if (AddedQuestHowProcedure(SupplyQuest) is { } quest)
        {
            // The list and the time are written before the quest becomes active, so that it is
            // never active without them.
            WriteJournalData(quest);
            quest.SetState(QuestState.Active);
        }
        if (broadcastAlert) Callers.Add(() => Broadcast(who), () => StateOf(who) == SupplyQuestState.Active);
        GameAnaliticsManager.Instance?.BrannocQuestStart(AnaliticQuestName);
    }

    /// <summary>The other of the two may be the current one by the time that this is heard.</summary>
    private void Broadcast(TypeCharacter who)
    {
        var current = character;
        character = who;
        ShowAllert("Alchemist/Broadcasting_Request");
        character = current;
    }

    /// <summary>Ends the search or a request, and takes its quest out of the journal.</summary>
    public void CompleteQuest(string quest)
    {
        // Any name but those of the two requests counts as the search.
        if (SupplierOf(quest) is { } who) CompleteRequest(who);
        else CompleteFindQuest();
        // The quest is deleted last, because CompleteRequest still looks it up to add it to the
        // lapsed tasks.
        DeleteTheQuest(quest);
        Save();
    }

    public void SuccessefulExchange()
    {
        // The request stays active with an empty list until UpdateQuestItemsToContinueQuest draws
        // another, and its time runs on. The count makes CompleteRequest report success.
        Exchanges++;
        SetRequest([]);
        Save();
    }

    public void UpdateQuestItemsToContinueQuest(TypeCharacter who)
    {
        // The character stays changed after this call; a caller that needs the former one has to
        // restore it.
        character = who;
        if (SupplyQuestState != SupplyQuestState.Active || Request.Count > 0) return;
        QuestItemsGenerate();
        QuestJournal.Instance?.FindQuest(SupplyQuest)?.SetTag(ItemsTag, ListToRead(isInLine: false));
    }

    public void ShowQuestItemsInJournal(string questID)
    {
        if (SupplierOf(questID) is not { } who) return;
        character = who;
        if (Request.Count == 0) return;
        // A request whose time is up is closed here instead of being shown.
        if (TimeLeft <= 0) CompleteQuest(questID);
        else World.Find<QuestItemsJournalController>()?.DisplayQuestItems(Request, IsAlchemist ? "AlchemistQuestItems" : "MedicQuestItems");
    }

    /// <summary>A request whose exchange was the last thing before the game was closed goes on with a new list.</summary>
    public void RenewQuestDataInJournal()
    {
        if (QuestJournal.Instance?.FindQuest(alchemistFindQuest) is { } search) SetPictures(search, alchemstFlask, alchemstEnter);
        var current = character;
        foreach (var who in (TypeCharacter[])[TypeCharacter.Alchemist, TypeCharacter.Medic])
        {
            UpdateQuestItemsToContinueQuest(who);
            if (SupplyQuestState == SupplyQuestState.Active && QuestJournal.Instance?.FindQuest(SupplyQuest) is { } quest) WriteJournalData(quest);
        }
        character = current;
    }

    public string QuestItemsString(bool isInLine)
    {
        // In line, two items give "\nA (2);  B (1);  ", which ListToRead trims to "\nA (2);  B
        // (1)"; otherwise each has its own line.
        if (Request.Count > 0)
            return "\n" + string.Join(isInLine ? "" : "\n", Request.Select(item => $"{item.nameLocalize} ({item.currentStackSize});  "));
        Log.Error("###=> AlchimistQuestController.QuestElementsString() questItems==null");
        return "";
    }

    /// <summary>Without the semicolons at the ends of its lines.</summary>
    private string ListToRead(bool isInLine) => string.Join('\n', QuestItemsString(isInLine).Split('\n').Select(line => line.TrimEnd(' ', ';')));

    /// <summary>Refreshes the exchange window, if it is open.</summary>
    public static void UpdateData()
    {
        if (ItemWindows.Existing<AlchimistUI>() is { window.isVisible: true } exchange) exchange.UpdateData();
    }

    /// <summary>
    /// Also true between two requests, when the state is InActive or TimeToStart.
    /// </summary>
    public bool IsAsking(TypeCharacter who) => StateOf(who) != SupplyQuestState.None;

    /// <summary>What he has asked for and hasn't been given yet. Nobody but the two ever asks.</summary>
    public ItemSet[] Awaited(TypeCharacter who)
    {
        // The saved fields are read directly, so that asking about one supplier doesn't change the
        // current character.
        var (started, request) = who switch
        {
            TypeCharacter.Alchemist => (saved.alchemistQuestTimeStarted, alchemistQuestItems),
            TypeCharacter.Medic => (saved.medicQuestTimeStarted, medicQuestItems),
            _ => (0, []),
        };
        if (request.Count == 0 || StateOf(who) != SupplyQuestState.Active || SecondsLeft(started) <= 0) return [];
        return [.. request.Select(static item => new ItemSet((ItemName)item.ID, (int)item.currentStackSize))];
    }

    public void ShowWindow(TypeCharacter who)
    {
        if (InventoryManager.instance?.alchimist is not { } exchange) return;
        // The character is set before the window is shown, and stays current while it is open.
        character = who;
        exchange.controller = this;
        exchange.window.Show();
    }

    private static TypeCharacter? SupplierOf(string quest) =>
        quest switch { alchemistSupplyQuest => TypeCharacter.Alchemist, medicSupplyQuest => TypeCharacter.Medic, _ => null };

    /// <summary>
    /// Everybody but the alchemist gets the medic's state, so Awaited gives others an empty list
    /// before it asks here.
    /// </summary>
    private SupplyQuestState StateOf(TypeCharacter who) =>
        who == TypeCharacter.Alchemist ? saved.alchemistSupplyQuestState : saved.medicSupplyQuestState;

    private SupplyQuestState GetSupplyQuestState() =>
        SupplyQuestState == SupplyQuestState.InActive && TimeNow > QuestStartTime + SecondsToNextRequest
            ? SupplyQuestState.TimeToStart : SupplyQuestState;

    /// <summary>The window may be open for the other of the two, who stays the current one.</summary>
    private void CheckSupplyQuestTimeLeft()
    {
        var current = character;
        if (IsOver(saved.alchemistSupplyQuestState, saved.alchemistQuestTimeStarted)) CompleteQuest(alchemistSupplyQuest);
        if (IsOver(saved.medicSupplyQuestState, saved.medicQuestTimeStarted)) CompleteQuest(medicSupplyQuest);
        CountDown(alchemistSupplyQuest, saved.alchemistQuestTimeStarted);
        CountDown(medicSupplyQuest, saved.medicQuestTimeStarted);
        // Completing a request makes its supplier the current one and refreshes the window for
        // him. If that isn't who was current before, the window has to be filled again.
        if (character == current) return;
        character = current;
        UpdateData();

        static bool IsOver(SupplyQuestState state, long started) => state == SupplyQuestState.Active && SecondsLeft(started) <= 0;
    }

    /// <summary>By the minute, since each change has the HUD read the task again.</summary>
    private static void CountDown(string id, long started)
    {
        const int Step = 60;
        int seconds = SecondsLeft(started);
        // With 7200 in the counter, 7141 seconds left change nothing, and 7140 are written. A time
        // that has grown is not written here but by WriteJournalData.
        if (QuestJournal.Instance?.FindQuest(id) is { State: QuestState.Active } quest && quest.GetCounter(TimeLimitCounter) is { } left
            && left.Value - seconds >= Step)
            left.Value = seconds;
    }

    private void QuestItemsGenerate()
    {
        var drawn = Loot?.GetLoot() ?? [];
        SetRequest(drawn);
        // The drawn objects are destroyed only after SetRequest has had them. Without a loot table
        // the request is set to an empty list.
        drawn.ForEach(item => item.Object.Destroy());
        Save();
    }

    private void WriteJournalData(Quest quest)
    {
        SetPictures(quest, Logo, NpcIcon);
        // TimeLeft and the list are the current character's, so he must be the one whose quest
        // this is.
        quest.GetCounter(TimeLimitCounter)?.Value = TimeLeft;
        quest.SetDate(QuestDates.TimeExpired, TrustedClock.UtcNow.AddSeconds(TimeLeft));
        quest.SetTag(ItemsTag, ListToRead(isInLine: false));
    }

    /// <summary>Whoever has brought nothing is told again what it was, since the journal no longer has it.</summary>
    private void CompleteRequest(TypeCharacter who)
    {
        character = who;
        string over = Translations.Format(Terms + "Complete_SupplyQuest");
        bool isMissed = Request.Count > 0;
        // The list has to be read before SetRequest empties it. The text is finished here, so the
        // alert doesn't depend on who is current when it is shown.
        if (isMissed) over += $" {Translations.Format(Terms + "Missed")}{ListToRead(isInLine: true)}";
        SetRequest([]);
        // The start is moved back so that a request closed early also waits four hours: 21600 -
        // 7200 = 14400 seconds from now.
        QuestStartTime = TimeNow - questDuration;
        GameAnaliticsManager.Instance?.BrannocQuestFinish(AnaliticQuestName, Exchanges > 0 ? "Successful" : "Failed");
        Exchanges = 0;
        // The old state is checked before it is overwritten below, so closing a request that
        // wasn't active gives no alert and no lapsed task.
        if (SupplyQuestState == SupplyQuestState.Active)
        {
            if (isMissed && QuestJournal.Instance?.FindQuest(SupplyQuest) is { } quest) LapsedTasks.Add(quest);
            Callers.Add(() => QuestHelper.ShowAllert(over));
        }
        SupplyQuestState = SupplyQuestState.InActive;
        UpdateData();
    }
}
